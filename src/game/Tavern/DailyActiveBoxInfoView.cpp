/*
 * Shows the rewards of one chest and the button that opens it. build() sets up what stays the same
 * and subscribes show() to news of chests and of requests. show() looks the chest up by its key
 * each time and derives title, button and rewards from its state, so the window follows changes
 * while it is open.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/Tavern/dailyActive.h"
#include "game/quest/rewardBox.h"
#include "screen/ListView.h"
#include "screen/game.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What a chest of the day's activity holds, and the way to open it: {"id", "index"}
class DailyActiveBoxInfoView : public PopupView {
 public:
  explicit DailyActiveBoxInfoView(const Value& arguments)
      : key(arguments["id"].text()), number(arguments["index"].text()) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    // On phones the content moves up by half the extra height: 100 more lifts it by 50.
    if (!CCCommonUtilsForLua::isIosAndroidPad()) {
      ui.m_mainNode->setPositionY(ui.m_mainNode->getPositionY() + getExtendHeight() / 2);
    }
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize(), QuestRewardInfoCell::size));
    // The key is copied because the request is made after closing, when the window's own fields
    // may be gone.
    ui.m_okBtn.on([this] { closeThen([key = key] { DailyActive::openChest(key); }); });
    closeOnTouchOutside(ui.m_touchNode, tapBeside);
    refreshOn({DailyActive::chestNews, askedNews}, [this] { show(); });
  }

 private:
  using List = ListView<QuestRewardInfoCell, Reward>;

  void show() {
    const ActivityChest chest = DailyActive::findChest(key);
    const bool isReady = chest.state == BOX_COMPLETE;
    const bool isTaken = chest.state == BOX_GET_REWARD;
    // Title and congratulation take turns: a chest that is ready shows only the latter.
    ui.m_titleTTF->setVisible(!isReady);
    ui.m_titleTTF->setString(isTaken ? getLang("133109") : getLang("133267", number));
    ui.m_okBtn->setTitle(getLang(isTaken ? "101312" : "137403"));
    // A ready chest cannot be asked for again while its request is under way, which is why show()
    // also listens to askedNews. For a chest not yet complete the button stays off.
    ui.m_okBtn->setEnabled(isTaken || (isReady && !isAsked(DailyActive::chestThing(key))));
    ui.m_congratureNode->setVisible(isReady);
    // show() runs again with each piece of news, but the window celebrates once. The flag is
    // touched only when the chest is ready, so one that becomes ready while the window is open is
    // still celebrated.
    if (isReady && !std::exchange(isCelebrated, true)) celebrate();
    list->show(readRewards(chest.reward), List::Offset::Keep);
  }

  void celebrate() {
    ui.m_congratuTTF->setString(getLang("107502"));
    for (int i = 1; i <= 6; ++i) {
      // Sparks 1 to 3 go to the first place and 4 to 6 to the second.
      Node& place = i <= 3 ? *ui.m_particleNode1 : *ui.m_particleNode2;
      const auto sparks = addParticle(place, "DailyActivity_" + std::to_string(i));
      // A burst that has ended removes itself, so the nodes do not pile up. Anything that is not a
      // particle system is left as it is.
      if (const auto ending = std::dynamic_pointer_cast<ParticleSystem>(sparks)) ending->setAutoRemoveOnFinish(true);
    }
    playSound("daily_active_effect");
  }

  RewardBoxLayout ui;
  const std::string key;
  const std::string number;  ///< of the chest on the page
  Ref<List> list;
  bool isCelebrated = false;
};

const RegisterScreen<DailyActiveBoxInfoView> screen{"game.Tavern.DailyActiveBoxInfoView"};

}  // namespace

}  // namespace kingdom
