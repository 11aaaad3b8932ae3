/*
 * Reads buildings from the game's controller into Building values and forwards questions and
 * orders about them. Searches by key, by uuid and through the whole city all pass through
 * readBuilding(), so they fill the same fields. Nothing is cached here: a Building is a snapshot
 * that has to be fetched again after a change.
 */
#include "game/city/buildings.h"

#include "CommonLib/externPlus.h"
#include "host/Host.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

HostObject& controller() { return host("FunBuildController"); }
// Some calls go to the controller itself and others to its instance, which is fetched anew each
// time.
Value buildings() { return controller().call("getInstance"); }

// The key comes from the caller, since each search learns it in a different way. The record's name
// is the id of a text and is translated here; the record itself is kept beside the fields read
// from it.
Building readBuilding(std::int64_t key, const Value& record) {
  Building building{.key = key,
                    .type = record.getProperty("type").integer(),
                    .uuid = record.getProperty("uuid").text(),
                    .name = getLang(record.getProperty("name").text()),
                    .level = record.getProperty("level").integer(),
                    .stars = record.getProperty("starNum").integer(),
                    .starRate = record.getProperty("starRate").number(),
                    .state = static_cast<BuildingState>(record.getProperty("state").integer()),
                    .boostEnd = record.getProperty("effectTime").integer(),
                    .record = record};
  for (const auto& value : record.getProperty("para").items()) building.values.push_back(value.text());
  return building;
}

}  // namespace

std::optional<Building> findBuilding(std::int64_t key) {
  const Value record = controller().call("getFunbuildForLua", key);
  return record ? std::optional(readBuilding(key, record)) : std::nullopt;
}

std::optional<Building> findBuildingByUuid(const std::string& uuid) {
  const Value record = buildings().call("getFunBuildInfoByUuid", uuid);
  // The search was by uuid, so the key is taken from the record's itemId.
  return record ? std::optional(readBuilding(record.getProperty("itemId").integer(), record)) : std::nullopt;
}

std::vector<Building> cityBuildings() {
  std::vector<Building> all;
  // The key of each entry is the building's key and has to be turned into a number first.
  for (const auto& [key, record] : buildings().getProperty("curBuildsInfo").entries())
    all.push_back(readBuilding(wholeNumber(key), record));
  return all;
}

std::int64_t highestBuilding(std::int64_t type) { return controller().call("getMaxLvBuildByType", type).integer(); }

bool hasBuilding(std::int64_t type, std::int64_t level) {
  return controller().call("isExistBuildByTypeLv", type, level).flag();
}

// The rule works as a switch: 0 means closed, and any other value open.
bool areStarsOpen() { return buildingRule("building_Miracle_open") != 0; }

bool canGainStars(std::int64_t type) { return buildings().call("checkOpenUpstar", type).flag(); }

std::int64_t countBuildings(std::int64_t type, std::int64_t stars) {
  return buildings().call("getBuildNumByTypeStarnum", type, stars).integer();
}

std::int64_t buildingForStars(std::int64_t type, std::int64_t stars) {
  return buildings().call("getMaxStarnumBuildByType", type, stars).integer();
}

double buildingRule(std::string_view name) { return buildings().getProperty(name).number(); }

// Type, level and stars come from the snapshot, so an outdated Building is priced by its former
// state.
double starStepCost(const Building& building, int resType, double amount) {
  return buildings()
      .call("getBuildFinalResCost", amount, building.type, building.level, building.stars, resType)
      .number();
}

bool startStarStep(std::int64_t key, StarStep step, std::int64_t gold) {
  constexpr int forStar = 1;
  // Gold fills up a cost just when the step is queued: Queued with 50 gold gives true, while
  // Queued with 0 or another step with 50 gives false. The gold itself is passed on in either
  // case.
  const bool fillsUp = step == StarStep::Queued && gold > 0;
  return buildings().call("startUpFunBuild", key, gold, fillsUp, forStar).flag();
}

}  // namespace kingdom
