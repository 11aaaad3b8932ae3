/*
 * Answers for the alliance's sciences, which live in one entry of the sample data. The
 * controller's instance wraps each science in a record and adds the floors, and news from the
 * server is merged into the sciences field by field. A research is checked and given its times at
 * once, and its notice follows later.
 */
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// The alliance's sciences: {"points": 900, "floors": {"1": [101, 102]}, "sciences": {"101": {"level": 1, "maxLv": 5}}}.

Value sciences(const ReferenceHost& host) { return host.data["allianceScience"]["sciences"]; }

Value controller(ReferenceHost& host, const HostCall&) {
  Value records = Value::dictionary();
  for (const auto& [id, science] : sciences(host).entries())
    records.set(id, make<HostRecord>("AllianceScience", science));
  // The records are keyed by the science's id, and the floors list those same ids, so the layer
  // can go from a place on a floor to its science.
  return make<HostRecord>("ScienceController", Value{{"allianceScienceMap", records},
                                                     {"aScienceFloorMap", host.data["allianceScience"]["floors"]}});
}

/// Floor and place of the first that the alliance recommends.
Value firstRecommended(ReferenceHost& host, const HostCall&) {
  // The first floor with a hit wins, and on it the lowest place. Places count from 1: with floor
  // "1" holding [101, 102] and only 102 recommended, the answer is [1, 2].
  for (const auto& [number, floor] : host.data["allianceScience"]["floors"].entries()) {
    for (std::size_t i = 0; i < floor.size(); ++i) {
      if (sciences(host)[floor[i].text()]["isRecommended"].flag()) return Value::list({Value(number).integer(), i + 1});
    }
  }
  // Nothing, not an empty list, when no science is recommended.
  return {};
}

/// A research takes a minute.
Value startResearch(ReferenceHost& host, const HostCall& call) {
  Value science = sciences(host)[call[0].text()];
  // Refused for an unknown science, and as long as the stars are not full: 3 of 5 gives false and
  // leaves the times alone.
  if (!science || science["curStar"] != science["sumStars"]) return false;
  science.set("researchTime", host.clocks.worldSeconds());
  // Begun at second 1000, the research ends at 1060.
  science.set("finishTime", host.clocks.worldSeconds() + 60);
  answerLater([&host, id = call[0].integer()] { host.notifications.post("msg_al_science_push", id); });
  return true;
}

/// Sciences as the server sends them, each with its "id" and what has changed.
Value take(ReferenceHost& host, const HostCall& call) {
  for (const auto& news : call[0].items()) {
    Value science = sciences(host)[news["id"].text()];
    // Fields that the news leaves out keep their values: {"id": "101", "level": 2} changes the
    // level and not maxLv.
    for (const auto& [name, value] : news.entries()) science.set(name, value);
  }
  return {};
}

const HostOperations scienceController{"ScienceController",
                                       {
                                           {"getFirstRecScienceIdPos", firstRecommended},
                                           {"getInstance", controller},
                                           {"getRecommendedSciCnt",
                                            [](ReferenceHost& host, const HostCall&) -> Value {
                                              // The entries are copied into a dictionary of their
                                              // own, which lasts until the counting is done.
                                              return std::ranges::count_if(
                                                  Value::Dictionary(sciences(host).entries()),
                                                  [](const auto& row) { return row.second["isRecommended"].flag(); });
                                            }},
                                           {"getTotalAllScPoints", entry("allianceScience", "points")},
                                           {"initAllianceScienceData", take},
                                           {"startDonateRefresh", heard},
                                           {"startResearchAllSc", startResearch},
                                       }};

const HostOperations scienceInfo{"ScienceInfo",
                                 {
                                     {"initScienceState", heard},
                                     {"initSelf", heard},
                                 }};

}  // namespace

}  // namespace kingdom
