/*
 * Keeps one shared record of the neutral land and sends the requests about it. The login data
 * fills the record, two pushes change parts of it, and land() lets others read it. Requests don't
 * touch the record themselves: what they change arrives through the pushes.
 */
#include "game/NeutralLand/NeutralLandManager.h"

#include "CommonLib/Singleton.h"
#include "CommonLib/hostEvents.h"
#include "game/world/changeServer.h"

namespace kingdom {

namespace {

struct Known : Singleton<Known> {
  NeutralLand land;
};

/// {"state", "curLoad", "addLoad", "enterCD"}. What is left out has not changed.
void refreshData(const Value& told) {
  // Each field is tested by itself, so a push with only "curLoad" leaves the stage, the bonus and
  // the pause as they were.
  NeutralLand& land = Known::getInstance().land;
  if (told.has("state")) land.stage = static_cast<NeutralLandState>(told["state"].integer());
  if (told.has("curLoad")) land.load = told["curLoad"].integer();
  if (told.has("addLoad")) land.loadBonus = told["addLoad"].number();
  if (told.has("enterCD")) land.enterPause = told["enterCD"].integer();
}

void refreshMiracleData(const Value& told) {
  Value& miracle = Known::getInstance().land.miracle;
  // Merges field by field: a field that the push names is replaced, the others stay. So a push can
  // be partial, but can't take a field away.
  for (const auto& [field, value] : told.entries()) miracle.set(field, value);
}

/// The same as the pushes, under "neutralLand", with the "miracle" inside.
void initData(const Value& login) {
  refreshData(login["neutralLand"]);
  refreshMiracleData(login["neutralLand"]["miracle"]);
}

const HostFunction init{"NeutralLandManager.initData", initData};
const HostFunction purge{"NeutralLandManager.purge", [] { Known::purge(); }};
const PushEvent landChanged{"push.user.neutral.info", refreshData};
const PushEvent miracleChanged{"push.world.building", refreshMiracleData};

}  // namespace

const NeutralLand& NeutralLandManager::land() { return Known::getInstance().land; }

void NeutralLandManager::enterNeutralLand(std::int64_t server) {
  travel({.name = "neutral.enter", .params = {{"neutralServerId", server}}});
}

void NeutralLandManager::leaveNeutralLand() { travel({.name = "neutral.leave"}); }

void NeutralLandManager::getTowerDetail(std::int64_t world, const std::string& tower,
                                        std::function<void(const Value& detail)> told) {
  // The answer goes straight to the caller and is not kept in the shared record.
  send({.name = "neutral.tower.detail", .params = {{"worldid", world}, {"uuid", tower}}, .succeeded = std::move(told)});
}

}  // namespace kingdom
