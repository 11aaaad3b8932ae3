/*
 * Sends the requests to sweep the tower and to buy sweeps, and tells what a sweep takes at the
 * moment. Both share `TowerCommand`, which books the reply with the game's controllers and only
 * then posts the news, so listeners that call `towerSweeps` read the new state.
 */
#include "game/hero/NewHeroClean/towerSweeps.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/utility/tables.h"

namespace kingdom {

namespace {

Value tower() { return host("HeroTowerController").call("getInstance"); }

/// What was won belongs to the player, whatever is on the screen.
void bookRewardsOf(const Value& floors) {
  // Gathers the rewards of all floors into one list, so they are booked in a single call. A reply
  // without floors, as after a purchase, books nothing.
  Value won = Value::list();
  for (const auto& floor : floors.items()) {
    for (const auto& reward : floor["reward"].items()) won.add(reward);
  }
  if (!won.empty()) host("GCMRewardController").call("getInstance").call("retReward2", luaToArray(won), false);
}

class TowerCommand : public LuaCommandBase {
 public:
  using LuaCommandBase::LuaCommandBase;
  // The name of the command serves as the key too, so `isAsked` can be asked with `towerSweep` or
  // `sweepPurchase`.
  std::string paidFor() const override { return getName(); }

 private:
  void succeeded(const Value& reply) override {
    tower().call("updateHeroTowerData", reply);
    const Value world = host("WorldController").call("getInstance");
    // Each value is written only if the reply has it; a missing one must not reset the stamina to
    // 0.
    if (reply.has("stamina"))
      world.setProperty("currentStamine", std::max<std::int64_t>(reply["stamina"].integer(), 0));
    if (reply.has("lastStaminaTime")) world.setProperty("lastStamineTime", reply["lastStaminaTime"]);
    bookRewardsOf(reply["quickBattleLayerList"]);
    CCSafeNotificationCenter::postNotification(towerNews, reply);
    CCSafeNotificationCenter::postNotification("HTHV_OpenCallBack");
    CCSafeNotificationCenter::postNotification("msg_currentStamine");
  }
};

}  // namespace

TowerSweeps towerSweeps() {
  // Keeps both numbers between 0 and a billion, so that their product in `neededStamina` is at
  // most 10^18 and fits into 64 bits.
  const auto countable = [](const Value& told) { return std::clamp<std::int64_t>(told.integer(), 0, 1'000'000'000); };
  return {.floors = countable(tower().call("getCanCleanLayerNum")),
          .floorStamina = countable(tower().getProperty("cleanNeedEnerge"))};
}

// Sends no number of floors; how many were swept is known from the reply.
void sweepTower() { make<TowerCommand>(towerSweep)->send(); }

void buyTowerSweeps() { make<TowerCommand>(sweepPurchase)->send(); }

}  // namespace kingdom
