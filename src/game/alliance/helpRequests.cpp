/*
 * Keeps the list of help requests in the alliance, puts them into words and talks to the server
 * about them. A request is read from the server's record, added to the list, and then counted up
 * or removed as helps come in. The commands don't touch a list themselves: they post
 * notifications, and whoever holds one must apply them. The number of requests the player can help
 * lives apart from the lists, in the game's alliance record.
 */
#include "game/alliance/helpRequests.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/alliance/membership.h"
#include "game/city/buildings.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/names.h"

namespace kingdom {

HelpRequest readHelpRequest(const Value& request) {
  HelpRequest read{.id = request["helpId"].text(),
                   .member = request["name"].text(),
                   .portrait = {.pic = request["pic"].text(),
                                .uid = request["senderId"].text(),
                                .picVer = request["picVer"].integer()},
                   .subject = nameById(request["itemId"].text()),
                   .queue = request["qType"].integer(),
                   .level = request["level"].integer(),
                   .stars = std::clamp<std::int64_t>(request["star"].integer(), 0, 1000),
                   .starProgress = request["progress"].integer(),
                   .received = request["nowcount"].integer(),
                   .wanted = request["maxcount"].integer(),
                   .isHelpable = request["stats"].integer() == 1};
  if (shouldForceChangePic(read.portrait.pic)) read.portrait.pic = "g003";
  return read;
}

namespace {

std::string describeBuilding(const HelpRequest& request) {
  constexpr std::int64_t highestLevel = 30;  // above it a building gains stars, each in ten stages
  // Up to level 30, or while stars aren't open, the level itself is named.
  if (request.level <= highestLevel || !areStarsOpen()) return getLang("115082", request.level, request.subject);
  if (request.starProgress < 0 || request.starProgress >= 100)
    return getLang("160031", request.stars + 1, request.subject);
  // The star being worked on is one above those reached, and ten points of progress make a stage:
  // 2 stars with a progress of 45 read as star 3, stage 5. Progress outside 0 to 99 names the star
  // without a stage.
  return getLang("115943", request.stars + 1, request.subject, request.starProgress / 10 + 1);
}

}  // namespace

std::string describe(const HelpRequest& request) {
  switch (request.queue) {
    case TYPE_BUILDING: return describeBuilding(request);
    case TYPE_SCIENCE:
    case TYPE_FORGE: return getLang("115080", request.subject);
    case TYPE_HOSPITAL: return getLang("115081");
    // A queue without a text of its own still gives a readable line, "type" and its number.
    default: return "type" + std::to_string(request.queue);
  }
}

void HelpRequests::add(HelpRequest request) {
  // Own requests go to the front, others to the end: own A, another's B, then own C stand as C, A,
  // B. std::move is just a cast here, so isHelpable is read before insert() empties the request.
  requests.insert(request.isHelpable ? requests.end() : requests.begin(), std::move(request));
}

void HelpRequests::removeHelped(const std::string& id) {
  const auto found =
      std::ranges::find_if(requests, [&](const HelpRequest& one) { return one.isHelpable && one.id == id; });
  if (found != requests.end()) requests.erase(found);
}

void HelpRequests::setReceived(const std::string& id, std::int64_t count) {
  const auto found = std::ranges::find(requests, id, &HelpRequest::id);
  if (found == requests.end()) return;
  // Of 10 wanted helps, a count of 9 is stored, while 10 takes a helpable request off the list. An
  // unknown id changes nothing.
  if (found->wanted > count) {
    found->received = count;
  } else if (found->isHelpable) {
    requests.erase(found);
  }
}

void HelpRequests::removeHelpable() { std::erase_if(requests, std::mem_fn(&HelpRequest::isHelpable)); }

void HelpRequests::holdBack() {
  // The requests keep their places but count as not helpable from here on, so helpable() gives 0
  // and removeHelpable() no longer takes them.
  for (auto& request : requests) request.isHelpable = false;
}

std::int64_t HelpRequests::helpable() const { return std::ranges::count(requests, true, &HelpRequest::isHelpable); }

void setHelpCount(std::int64_t count) {
  // Stored before the notification, so that whoever hears it reads the new number.
  allianceInfo().setProperty("helpcount", count);
  CCSafeNotificationCenter::postNotification("msg_alliance_help_num_change");
}

namespace {

class AllianceShowHelpCmd : public LuaCommandBase {
 public:
  AllianceShowHelpCmd() : LuaCommandBase("al.showhelp") {}

 private:
  void succeeded(const Value& params) override { CCSafeNotificationCenter::postNotification(helpListArrived, params); }
};

class AllianceRenderHelpCmd : public LuaCommandBase {
 public:
  explicit AllianceRenderHelpCmd(const std::string& helpId) : LuaCommandBase("al.renderhelp") {
    putParam("helpId", helpId);
  }

 private:
  void refused(const Value&) override { CCSafeNotificationCenter::postNotification(helpRefused); }
};

}  // namespace

void askForHelpRequests(std::function<void()> ended) {
  const auto command = make<AllianceShowHelpCmd>();
  // Set before sending, so that it is in place whenever the command ends.
  command->ended = std::move(ended);
  command->send();
}

void helpMember(const std::string& requestId) {
  make<AllianceRenderHelpCmd>(requestId)->send();
  // The answer isn't waited for. Raising the count to at least 1 first keeps it from going below
  // zero: 5 becomes 4, and 0 stays 0. A refusal is announced by the command, which doesn't put the
  // count back.
  setHelpCount(std::max<std::int64_t>(allianceInfo().getProperty("helpcount").integer(), 1) - 1);
  CCSafeNotificationCenter::postNotification(requestHelped, requestId);
}

}  // namespace kingdom
