/*
 * Explains one activity item in a popup and offers the way to it. The item's record is looked up
 * once from the id in the arguments, and build() fills the layout from it in a single pass. No
 * news is listened for, so the texts stay as they were when the popup opened. The button hands the
 * id on to the game's controller.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/Tavern/dailyActive.h"
#include "game/quest/rewardBox.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// How something brings points today, with the way to it: {"id"}
class DailyActiveItemInfoView : public PopupView {
 public:
  explicit DailyActiveItemInfoView(const Value& arguments)
      : itemId(arguments["id"].text()), record(DailyActive::itemRecord(itemId)) {}

  void build() override {
    // Without a record there is nothing to show, so this has to come before anything reads a
    // property.
    if (!record) return giveUp();
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    ui.m_mainNode->setPositionY(ui.m_mainNode->getPositionY() + getExtendHeight() / 2);
    showItem();
    // The id is copied into the handler instead of reached through the view, because
    // closeAllPopups() runs first and the view need not outlive it.
    ui.m_goBtn.on([id = itemId] {
      closeAllPopups();
      DailyActive::controller().call("goActTarget", id);
    });
    closeOnTouchOutside(ui.m_touchNode, tapBeside);
  }

 private:
  std::int64_t number(const char* property) const { return record.getProperty(property).integer(); }
  std::string text(const char* property) const { return record.getProperty(property).text(); }

  void showItem() {
    constexpr const char* withoutWay = "5000004";
    const std::int64_t point = number("point");
    ui.m_titleTTF->setString(text("name"));
    ui.m_descripTTF->setString(getLang(text("desc")));
    ui.m_infoTTF1->setString(goal());
    ui.m_infoTTF11->setString(getLang("133252", text("times"), text("totalTimes")));
    // Points earned so far and points to be had in all: an item worth 5 points, done 2 of 4 times,
    // gives "10" and "20".
    ui.m_jinduTTF->setString(
        getLang("133253", std::to_string(point * number("times")), std::to_string(point * number("totalTimes"))));
    ui.m_goBtn->setTitle(getLang("108531"));
    ui.m_goBtn->setVisible(itemId != withoutWay);
    if (changePicture(*ui.m_infoImg, text("icon"))) {
      CCCommonUtilsForLua::setSpriteMaxSize(ui.m_infoImg, 240, true);
    }
  }

  /// The text says how much is to be done in all, how much at a time, or how often.
  std::string goal() const {
    const std::string target = text("target");
    const std::int64_t amount = number("totalNum");
    // With a totalNum of 10 and totalTimes of 3, case 1 passes "30" and "10" to the text, case 2
    // passes "10", and the default passes "3".
    switch (number("desc2")) {
      case 1: return getLang(target, std::to_string(amount * number("totalTimes")), std::to_string(amount));
      case 2: return getLang(target, std::to_string(amount));
      default: return getLang(target, text("totalTimes"));
    }
  }

  struct Ui : Layout {
    Ui() : Layout("DailyActiveItemInfoView_lua.ccbi") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleTTF);
    OUTLET(Label, m_descripTTF);
    OUTLET(Label, m_infoTTF1);
    OUTLET(Label, m_infoTTF11);
    OUTLET(Label, m_jinduTTF);
    OUTLET(Sprite, m_infoImg);
    OUTLET(ControlButton, m_goBtn, "onGoClick");
  } ui;
  // Has to be declared before the record, since members are initialised in this order and the
  // record is looked up with it.
  const std::string itemId;
  const Value record;
};

const RegisterScreen<DailyActiveItemInfoView> screen{"game.Tavern.DailyActiveItemInfoView"};

}  // namespace

}  // namespace kingdom
