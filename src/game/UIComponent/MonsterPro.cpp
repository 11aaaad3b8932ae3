#include <optional>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "game/UIComponent/WorldProgressBar.h"
#include "game/city/buildQueues.h"
#include "game/controller/ActivityController.h"
#include "game/controller/LuaActivityController.h"
#include "screen/Observer.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// A boss that comes out when enough monsters have been killed.
struct BossEvent {
  std::int64_t actProType;  ///< of the progress that counts for it
  const char* activity;
  std::int64_t bossType;
};
constexpr BossEvent bossEvents[] = {
    {1, "57170", 3}, {1, "57183", 11}, {1, "57184", 12}, {1, "57185", 13}, {2, "57128", 4},
};

const LuaActivityController::MonsterProgress& progress() {
  return LuaActivityController::getInstance().getMonsterProgress();
}

/// The first event of the running progress that the game holds, or null.
const BossEvent* currentEvent() {
  for (const auto& event : bossEvents) {
    if (event.actProType == progress().type && ActivityController::getActObj(event.activity)) return &event;
  }
  return nullptr;
}

struct Boss {
  bool isOut = false;  ///< on the map
  std::int64_t tile = 0;
};

bool knowsBosses() { return theHost().provides("WorldBossController"); }

Boss findBoss(std::int64_t bossType) {
  const Value boss = knowsBosses() ? host("WorldBossController").call("getBossInfoByType", bossType) : Value();
  const Value info = boss ? boss.getProperty("m_bossInfo") : Value();
  if (!info) return {};
  return {info.getProperty("m_BossState").integer() > 0, info.getProperty("m_BossIndex").integer()};
}

/// How many monsters have been killed for a boss to come out. A touch leads to the boss or, while it is not on the map,
/// to its event.
class MonsterPro : public WorldProgressBar {
 public:
  MonsterPro() {
    const auto refresh = [this](const Value&) { refreshSelf(); };
    add(make<Observer>("msg_act_value_pro_change", refresh));
    add(make<Observer>(MSG_QUEUE_REMOVE, refresh));
    add(make<Observer>("scene_changed", [this](const Value&) {
      if (isInWorld()) getRequestBossInfo(false);
      refreshSelf();
    }));
    add(make<Observer>("MSG_WORLD_BOSS_TIME_GET", [this](const Value& bossType) { takeAnswer(bossType); }));
  }

  void onTouched() override {
    if (isVisible() && !isPopupOpen()) getRequestBossInfo(true);
  }

 protected:
  void onEnter() override { refreshSelf(); }
  // The answer does not reach a bar that is off the stage.
  void onExit() override { endRequest(); }

 private:
  struct Request {
    const BossEvent* event;
    bool isTouched;  ///< the player waits to be taken there
  };

  void refreshSelf() {
    const auto& [now, max, type] = progress();
    if (max != 0) showProgress(getLang(type == 1 ? "152321" : "151919") + " ", now, max);
    showInWorld(max != 0 && !request && checkBShowInWorld());
  }

  static bool checkBShowInWorld() {
    const BossEvent* event = currentEvent();
    if (!event || !knowsBosses()) return false;
    return progress().value < progress().maxValue || findBoss(event->bossType).isOut;
  }

  void getRequestBossInfo(bool isTouched) {
    const BossEvent* event = currentEvent();
    if (request || !event) return;
    request = {event, isTouched};
    patience = runAction(sequence({delay(WaitGuard::longestWait), callFunc([this] {
                                     endRequest();
                                     refreshSelf();
                                   })}));
    host("ActivityController").call("startGetWorldBossTime", event->bossType);
  }

  void endRequest() {
    if (patience) stopAction(std::exchange(patience, nullptr));
    request.reset();
  }

  void takeAnswer(const Value& bossType) {
    if (!request || request->event->bossType != bossType.integer()) return;
    const auto [event, isTouched] = *request;
    endRequest();
    refreshSelf();
    if (isTouched && !isPopupOpen()) goTo(*event);
  }

  static void goTo(const BossEvent& event) {
    const Boss boss = findBoss(event.bossType);
    const bool isMapThere = isInWorld() && mapView();
    if (!boss.isOut || !isMapThere) return ActivityController::shouActUIById(event.activity);
    host("WorldController").call("getInstance").setProperty("openTargetIndex", boss.tile);
    goToTile(boss.tile);
  }

  std::optional<Request> request;  ///< for the state of a boss, until the game answers
  Ref<Action> patience;            ///< ends a request whose answer is lost
};
const HostFunction maker{"MonsterPro.new", [] { return make<MonsterPro>(); }};
/// The game's own bar hands its taps over too.
const HostEvent tapped{"on_UI_monster_pro_touched", [](Value& bar, const std::string&) {
                         if (const auto object = bar.object(); object && object->can("onTouched"))
                           object->call("onTouched", Arguments());
                       }};

}  // namespace

}  // namespace kingdom
