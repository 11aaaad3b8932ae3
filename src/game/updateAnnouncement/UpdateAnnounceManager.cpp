/*
 * Remembers which announcements the player has seen and picks those that are still due. The login
 * brings the seen ids by type, and unshownAnnounces leaves them out of the rows of the game's
 * table. ShowAnnounce reports ids to the server and adds them to the same record once that has
 * succeeded, so until then they are still given as unshown.
 */
#include "game/updateAnnouncement/UpdateAnnounceManager.h"

#include <map>
#include <set>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/Singleton.h"
#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/tables.h"
#include "screen/fields.h"

namespace kingdom::UpdateAnnounceManager {

namespace {

using Ids = std::set<std::string>;

struct Shown : Singleton<Shown> {
  std::map<std::string, Ids> ids;  ///< by type
};

const HostFunction init{"UpdateAnnounceManager.initConfig", [](const Value& login) {
                          // A login that says nothing about announcements leaves the record alone.
                          // One that does replaces it as a whole, so types that it doesn't name
                          // are forgotten.
                          if (!login.has("showArray")) return;
                          Shown::purge();
                          for (const auto& told : login["showArray"].items()) {
                            const auto ids = listOf(told["content"].text());
                            Shown::getInstance().ids[told["type"].text()] = Ids(ids.begin(), ids.end());
                          }
                        }};
const HostFunction purge{"UpdateAnnounceManager.purge", Shown::purge};

bool isCurrent(const Value& row) {
  const std::int64_t now = host("LuaController").call("getTimeStamp").integer();
  // Both ends belong to the period: from 100 to 200, an announcement is current at 100 and at 200
  // too.
  return row["start_time"].integer() <= now && now <= row["end_time"].integer() && checkVersion(row["version"].text());
}

/// A name or a number may be the same in all texts of a row.
std::vector<std::string> textsOf(const Value& row) {
  const std::string ready = row["para1"].text();
  const std::string id = row["para2"].text();
  // The finished text in para1 goes first; para2 is the id of a text and counts only when para1 is
  // empty.
  const std::string inside = ready.empty() && !id.empty() ? getLang(id) : ready;
  std::vector<std::string> texts;
  for (const auto& text : listOf(row["dialog"].text(), "|"))
    texts.push_back(inside.empty() ? getLang(text) : getLang(text, inside));
  return texts;
}

}  // namespace

std::vector<Announcement> unshownAnnounces(const std::string& type) {
  const auto& shown = Shown::getInstance().ids[type];
  std::vector<Announcement> news;
  for (const auto& [id, row] : ipairs4ScatteredT(CCCommonUtilsForLua::getGroupByKey("pve_update"))) {
    // The game is asked for the time only for rows that have passed the two cheaper tests.
    if (row["type"].text() == type && !shown.contains(id) && isCurrent(row)) news.push_back({id, textsOf(row)});
  }
  return news;
}

void ShowAnnounce(const std::string& type, const std::vector<std::string>& ids) {
  std::string joined;
  // The ids "7" and "9" are sent as "7;9".
  for (const auto& id : ids) joined += (joined.empty() ? "" : ";") + id;
  // Type and ids are captured by value, because the caller's strings may be gone when the answer
  // arrives.
  send({.name = "add.update.show", .params = {{"type", type}, {"content", joined}}, .succeeded = [=](const Value&) {
          Shown::getInstance().ids[type].insert(ids.begin(), ids.end());
        }});
}

}  // namespace kingdom::UpdateAnnounceManager
