/*
 * Shows the catalogue's single pieces for one place, whose number arrives in the opening
 * arguments. Building the screen makes an empty list, and the callback handed to refreshOn fills
 * it from the shared catalogue, so the list has to exist before that callback is registered.
 */
#include "CommonLib/externPlus.h"
#include "game/controller/EquipmentController.h"
#include "game/equipment/NewEquip/NewEquipListCell.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The best pieces for one place that the forge can make: {"WeapType"}, the place.
class NewEquipListView : public PopupView {
 public:
  explicit NewEquipListView(const Value& arguments) : site(arguments["WeapType"].integer()) {}

  void build() override {
    load(ui);
    setMainBar(MainBar::Plain);
    ui.m_titleLabel->setString(getLang("119012"));
    ui.m_helpBtn.on([] { LuaController::showFAQ("45202"); });
    list = ui.m_listTableView->add(make<Pieces>(ui.m_listTableView->getContentSize()));
    refreshOn({MSG_TOOL_CHANGE}, [this] { showPieces(); });
  }

 private:
  using Pieces = ListView<NewEquipListCell, CataloguePiece>;

  void showPieces() {
    const auto& single = EquipmentController::getInstance().catalogue().single;
    // A place outside the catalogue leaves the list untouched. The sign is tested before the cast
    // below, where a negative number would turn into a huge index.
    if (site < 0 || site >= std::ssize(single)) return;
    const auto& rows = single[static_cast<std::size_t>(site)];
    // Keep is asked for because this also runs when the player's items change, while the list may
    // be scrolled.
    list->show({rows.begin(), rows.end()}, Pieces::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("NewEquipListView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  const std::int64_t site;
  Ref<Pieces> list;
};

const RegisterScreen<NewEquipListView> screen{"game.equipment.NewEquip.NewEquipListView"};
const OpenEvent opener{"open_NewEquipListView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
