/*
 * Reads the state of the mine from the game's SocialController into a plain Mine, and answers
 * whether the player is on Facebook. A Mine is a snapshot, so a caller has to read again to see a
 * change.
 */
#include "game/brotherhood/mine.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/command/mineCommands.h"
#include "screen/game.h"

namespace kingdom {

namespace {

Value service() { return host("SocialController").call("getInstance"); }

}  // namespace

std::string Mine::levelText() const { return getLang("107005", level); }

Mine readMine() {
  const Value record = service();
  const auto number = [&](const char* property) { return record.getProperty(property).integer(); };
  // The level is held between 1 and this setting: with a highest of 10, a level of 12 reads as 10
  // and one of 0 as 1.
  const std::int64_t highest = sharedData().getProperty("glodMine_fb_k4").integer();
  return {.helps = isDigging() ? 0 : number("miner"),
          .needed = number("xml_miner"),
          .restsUntil = number("mineTime"),
          .exp = number("exp"),
          .nextExp = number("xml_exp"),
          .level = std::max<std::int64_t>(std::min(highest, number("xml_lv")), 1),
          .shownItem = number("itemId")};
}

void noteHelpCall() { service().setProperty("call", 1); }

std::string facebookNote(const char* key) { return engine().defaults.getStringForKey(key); }

bool isOnFacebook() {
  // Both are needed: the id noted on the device and a login that holds now.
  return !facebookNote("facebookUserID").empty() && host("FBUtiliesInLua").call("fbIsLogin").flag();
}

}  // namespace kingdom
