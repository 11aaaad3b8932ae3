#include "engine/Label.h"
#include "game/utility/gameConst.h"
#include "screen/OpenEvent.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A puzzle of the anniversary: what it is, how many the player has, and the way to more.
class ActivityPintuView : public PopupView {
 public:
  /// {"id"}: of the puzzle, which is an item.
  explicit ActivityPintuView(const Value& arguments) : puzzle(arguments["id"].text()) {}

  void build() override {
    if (!getToolInfo(puzzle)) return giveUp();
    load(ui);
    closeOnTouchOutside(ui.m_touchNode);
    showItem(*ui.m_iconNode, puzzle, 160);
    ui.m_nameLabel->setString(itemText(puzzle, "name"));
    ui.m_desLabel->setString(itemText(puzzle, "description"));
    ui.m_getButton.on([this] { openItemSource(puzzle); });
    refreshOn({MSG_TOOL_CHANGE}, [this] { ui.m_numLabel->setString(std::to_string(itemCount(puzzle))); });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("ActivityPintuView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(ControlButton, m_getButton, "onGetButtonClick");
  } ui;
  const std::string puzzle;
};

const RegisterScreen<ActivityPintuView> screen{"game.ThreeYearsActivity.ActivityPintuView"};
const OpenEvent opener{"open_PintuView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
