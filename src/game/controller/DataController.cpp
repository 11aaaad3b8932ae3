/*
 * Takes the anti-addiction data that arrives with an event into the shared DataController. An
 * "android" message sets isAddict and isAuth, an "ios" one sets realName, and one from elsewhere
 * changes nothing; the remaining fields keep their values.
 */
#include "game/controller/DataController.h"

#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"

namespace kingdom {

namespace {

/// What the platform says of a player's age. Each tells its own part.
const HostEvent antiAddiction{"setAntiAddictionData", [](Value& data, const std::string&) {
                                auto& flags = DataController::getInstance();
                                const std::string platform = data["platform"].text();
                                if (platform == "android") {
                                  flags.isAddict = data["isAddict"].flag();
                                  // A missing isAuth counts as true; only one that is present and
                                  // false clears it.
                                  flags.isAuth = !data.has("isAuth") || data["isAuth"].flag();
                                } else if (platform == "ios") {
                                  flags.realName = static_cast<int>(data["realName"].integer());
                                }
                                MyPrint("setAntiAddictionData", flags.isAddict, flags.isAuth, flags.realName);
                              }};

}  // namespace

}  // namespace kingdom
