// What civilizations ask of the game. The sample data's "player" has "civilizationType", "civilizationPrestige" and
// "civilizationScore"; "race" is the civilization whose pictures are loaded, counted from 0.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

HostOperation change(const char* name) {
  return [name](ReferenceHost&, const HostCall& call) -> Value {
    call.self->setProperty(name, call[0].integer());
    return {};
  };
}

const HostOperations player{"PlayerInfo",
                            {
                                {"getCivilizationPrestige", property("civilizationPrestige")},
                                {"getCivilizationScore", property("civilizationScore")},
                                {"getCivilizationType", property("civilizationType")},
                                {"setCivilizationPrestige", change("civilizationPrestige")},
                                {"setCivilizationScore", change("civilizationScore")},
                                {"setCivilizationType", change("civilizationType")},
                            }};

/// Changes the pictures at once, unless those of "race_1" and so on are among the "missingResources".
Value setRaceType(ReferenceHost& host, const HostCall& call) {
  enum Answer { StillToDownload = 0, Changed = 2 };
  if (host.data["missingResources"]["race_" + call[0].text()].flag()) return int{StillToDownload};
  host.data.set("race", call[0]);
  return int{Changed};
}

const HostOperations pictures{"DynamicUpdateController",
                              {
                                  {"GetProgress", entry("pictureProgress")},
                                  {"GetSingle", instance("DynamicUpdateController")},
                                  {"ReloadGame", heard},
                                  {"SetRaceType", setRaceType},
                              }};

const HostOperations utils{"CCCommonUtilsForLua", {{"setHardExitEnabled", heard}}};

const HostOperations guide{"GuideController", {{"getCurGuideID", entry("lesson")}, {"removeGuidView", heard}}};

const HostOperations city{"ImperialScene", {{"onSetCivilizationFinish", heard}}};

}  // namespace

}  // namespace kingdom
