/*
 * Draws the time left and both scores of the arena battle in a bar over the map. The node holds no
 * figures of its own: a ticker reads them from ArenaController again and again, so a pushed score
 * appears with the next tick. Whether the bar is shown is decided separately, by messages, and
 * depends on the kind of server.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/Arena/ArenaController.h"
#include "game/UIComponent/worldBar.h"
#include "game/city/buildQueues.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/Observer.h"
#include "screen/Ticker.h"

namespace kingdom {

namespace {

/// How the battle in the arena goes, over its map. The game makes the bar.
class ArenaPro : public Node {
 public:
  ArenaPro() {
    CustomUtility::LoadUi(ui, *this);
    if (CCCommonUtilsForLua::isIosAndroidPad()) ui.m_pNode10->setScale(2);
    refreshOn(*this, {"scene_changed", MSG_QUEUE_REMOVE},
              [this] { showInWorld(*this, ArenaController::isArenaServer()); });
    add(make<Ticker>(1, [this] { showBattle(); }));
  }

 private:
  void showBattle() {
    const auto& battle = ArenaController::getInstance().getBattle();
    // Both are whole seconds; the first drops below zero once the end has passed.
    const TimeLeft time(static_cast<double>(battle.endTime - getTimeStamp()), static_cast<double>(battle.totalTime));
    ui.m_time->setString(getLang("164056", time.text()));
    // The bar grows as the battle goes on: a remaining part of 0.25 puts it at 75.
    ui.m_timeProgress->setPercentage((1 - time.part()) * 100);
    ui.m_greenScore->setString(getLang("165266", CC_CMDITOA(battle.m_score)));
    ui.m_blueScore->setString(getLang("106235", CC_CMDITOA(battle.m_opponentScore)));
  }

  struct Ui : Layout {
    Ui() : Layout("ArenaPro.ccbi", {.groups = {305}}) {}
    OUTLET(Node, m_pNode10);
    OUTLET(Label, m_time);
    OUTLET(ProgressTimer, m_timeProgress);
    OUTLET(Label, m_greenScore);
    OUTLET(Label, m_blueScore);
  } ui;
};

const HostFunction maker{"ArenaPro.create", [] { return make<ArenaPro>(); }};

}  // namespace

}  // namespace kingdom
