/*
 * Sends the requests of the cup and passes the results on to the screens. Where a reply changes
 * the stored data, that happens first and the news is posted afterwards, so listeners find the new
 * state. Some requests hand an empty value to the parser before they are sent, so that the former
 * reply isn't taken for the new one. The hall of fame uses send directly and the two journeys use
 * travel; the others go through ask, which settles how a refusal is told.
 */
#include "game/dragonWorldCup/worldCupRequests.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/alliance/membership.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/hallOfFame/famousAlliances.h"
#include "game/dragonWorldCup/matches.h"
#include "game/dragonWorldCup/members.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/utility/numberTexts.h"
#include "game/world/changeServer.h"
#include "screen/game.h"

namespace kingdom::WorldCupRequests {

namespace {

namespace Manager = DragonWorldCupManager;
namespace News = WorldCupNews;

void tell(const char* news, const Value& object = {}) { CCSafeNotificationCenter::postNotification(news, object); }

void flyRefusal(const Value& reply) { flyErrorText(reply["errorCode"].text()); }

/// A refusal rises as a text, unless the request has a way of its own to tell it.
void ask(Request request, Ended ended = {}) {
  // A refused handler shows its own text, so the general one is hidden to avoid telling the player
  // twice. What the caller has put into showError is overwritten; a request that needs something
  // else has to call send itself.
  request.showError = request.refused ? hideError : flyErrorText;
  send(std::move(request), std::move(ended));
}

/// The answer is kept, and told.
std::function<void(const Value& reply)> kept(void (*keep)(const Value& reply), const char* news) {
  // Copies both pointers, since the function runs after this call has ended. The news carries no
  // data, so keep has to come first.
  return [=](const Value& reply) {
    keep(reply);
    tell(news);
  };
}

/// The text of a refusal that has a figure of the reply in it.
void flyFigure(const Value& reply, const char* code, const std::string& figure) {
  // Only the expected code gets the figure. With "140173", refuseEntry names the time to wait;
  // another code gets its text without it.
  reply["errorCode"].text() == code ? flyText(getLang(code, figure)) : flyRefusal(reply);
}

std::string neededPower(const Value& reply) {
  constexpr double usual = 100'000'000;
  return CC_CMDITOA(toNumber(reply["applyPower"].text(), usual));
}

void refuseSignUp(const Value& reply) { flyFigure(reply, "5200021", neededPower(reply)); }

/// Who has just left may not enter again at once.
void refuseEntry(const Value& reply) { flyFigure(reply, "140173", format_time(reply["enterCdTime"].number())); }

std::int64_t currentSeason() {
  return host("ActivityController").call("getInstance").getProperty("dragonWorldCupSeason").integer();
}

void keepDeclaration(bool isOfAlliance, const std::string& text) {
  // Updates the stored hall, so that a new declaration can be seen without asking for the hall
  // again. If the player's alliance isn't in it, nothing changes.
  auto& hall = Manager::getHallOfFame();
  const auto own = std::ranges::find(hall, ownAllianceId(), &FamousAlliance::allianceId);
  if (own == hall.end()) return;
  if (isOfAlliance) own->alliAnnouncement = text;
  for (auto& member : own->battleMembers) {
    // A text of the alliance leaves the members alone; a player's text goes only to the entry with
    // the player's own uid.
    if (!isOfAlliance && member.uid == GlobalDataCtr::getUuid()) member.announcement = text;
  }
}

}  // namespace

void season(Ended ended) {
  ask({.name = "worldcup.info", .succeeded = kept(Manager::parseWorldCupData, News::data)}, std::move(ended));
}

void signUp() {
  const auto succeeded = [](const Value&) {
    hint(getLang("140155"));
    // The sign-up is noted before the news, so that listeners already find it.
    Manager::applySuccess();
    tell(News::signedUp);
  };
  ask({.name = "worldcup.apply", .succeeded = succeeded, .paidFor = "worldcup.apply", .refused = refuseSignUp});
}

void ranking(Ended ended) {
  ask({.name = "worldcup.rank", .succeeded = kept(Manager::parseRankData, News::ranking)}, std::move(ended));
}

void members(Ended ended) {
  // Done before asking, so that members of the former reply don't remain if this request fails.
  Manager::parseManagerData({});
  ask({.name = "worldcup.memberlist", .succeeded = kept(Manager::parseManagerData, News::members)}, std::move(ended));
}

// confirmed must hold a function, as it is called without a check and an empty one would throw.
void confirmMembers(const std::string& selected, const std::string& firstOn, std::function<void()> confirmed) {
  const auto succeeded = [confirmed = std::move(confirmed)](const Value&) {
    tell(News::membersConfirmed);
    hint(getLang("5200044"));
    confirmed();
  };
  ask({.name = "worldcup.memberconfirm",
       .params = {{"selected", selected}, {"firstOn", firstOn}},
       .succeeded = succeeded,
       .paidFor = "worldcup.memberconfirm"});
}

void sendMember(const std::string& uid, bool isFighting) {
  const auto succeeded = [=](const Value&) {
    // setFirst also recounts firstOnNum. A uid that is no longer in the list changes nothing, but
    // the news still goes out.
    Manager::getManagerData().setFirst(uid, isFighting);
    tell(News::memberSent, uid);
  };
  ask({.name = "worldcup.joinBattle",
       .params = {{"uid", uid}, {"join", isFighting}},
       .succeeded = succeeded,
       .paidFor = uid});
}

void rooms() { ask({.name = "worldcup.battleTimeInfo", .succeeded = kept(Manager::parseBattleRoomData, News::rooms)}); }

void chooseRoom(std::int64_t index, std::optional<std::int64_t> timeIndex, std::function<void()> chosen) {
  const auto succeeded = [=](const Value&) {
    // The choice is stored and the caller's own step done before the other listeners hear of it.
    // Like confirmed above, chosen must not be empty.
    Manager::chooseTimeSuccess(index);
    chosen();
    tell(News::roomChosen);
  };
  // Another officer may have been faster.
  const auto refused = [](const Value& reply) {
    // After the text the rooms are asked for again, since the stored ones may no longer be right.
    flyRefusal(reply);
    rooms();
  };
  Value params{{"index", index}};
  // Without a timeIndex the parameter is left out, not sent as 0.
  if (timeIndex) params.set("timeIndex", *timeIndex);
  ask({.name = roomChoice,
       .params = params,
       .succeeded = succeeded,
       .paidFor = roomChoice,
       .refused = refused,
       .lost = rooms});
}

void groupMatch() {
  Manager::parseMatchData({});
  ask({.name = "worldcup.matchInfo",
       .params = {{"allianceId", ownAllianceId()}},
       .succeeded = kept(Manager::parseMatchData, News::groupMatch)});
}

void knockoutMatch(Ended ended) {
  Manager::parseKpMatchData({});
  ask({.name = "worldcup.kpMatchInfo", .succeeded = kept(Manager::parseKpMatchData, News::knockoutMatch)},
      std::move(ended));
}

void championDetail(const std::string& allianceId, Ended ended) {
  // Details of the same alliance stay visible until the newer ones arrive. For another one they
  // are replaced by an entry with just the id, which the reply is compared with later.
  if (Manager::getChampionDetailData().allianceId != allianceId)
    Manager::getChampionDetailData() = {{.allianceId = allianceId}};
  // If the player opens A and then B, the reply for A finds the id of B, and is dropped without
  // any news.
  const auto succeeded = [=](const Value& reply) {
    // The player may look at another one by now.
    if (Manager::getChampionDetailData().allianceId != allianceId) return;
    Manager::parseChampionDetailData(reply);
    // Set once more after parsing, whatever the reply has in this field, because the comparison
    // above depends on it.
    Manager::getChampionDetailData().allianceId = allianceId;
    tell(News::championDetail);
  };
  ask({.name = "worldcup.championDetail",
       .params = {{"allianceId", allianceId}},
       .succeeded = succeeded,
       .isSentInTurn = true},
      std::move(ended));
}

void battles(const std::optional<std::string>& keyword, Ended ended) {
  Value params = Value::dictionary();
  // An empty keyword is still sent; only a missing one is left out.
  if (keyword) params.set("keyword", *keyword);
  ask({.name = "worldcup.obList", .params = params, .succeeded = toldAs(News::battles), .isSentInTurn = true},
      std::move(ended));
}

void support(const std::string& allianceId) {
  const auto succeeded = [=](const Value&) {
    // Looked up when the reply arrives and not before, because the groups may have been read anew
    // in between and an earlier pointer would be stale. The count is raised here without asking
    // for the season again: 41 becomes 42.
    if (auto* team = Manager::getWorldCupData().findTeam(allianceId)) {
      team->thumbUpState = true;
      ++team->thumbUps;
    }
    tell(News::supported, allianceId);
    hint(getLang("5200126"));
  };
  ask({.name = "worldcup.support",
       .params = {{"allianceId", allianceId}},
       .succeeded = succeeded,
       .paidFor = allianceId});
}

void supportReward(Ended ended) {
  ask({.name = "worldcup.getSupportReward", .succeeded = toldAs(News::supportReward)}, std::move(ended));
}

void share() { ask({.name = "worldcup.share"}); }

void shareReward(Ended ended) {
  ask({.name = "worldcup.getShareReward", .succeeded = toldAs(News::shareReward)}, std::move(ended));
}

void groupPrizes() {
  ask({.name = "worldcup.scoreReward", .succeeded = kept(Manager::parseGroupRewardData, News::groupPrizes)});
}

void knockoutPrizes(Ended ended) {
  ask({.name = "worldcup.turnsReward", .succeeded = kept(Manager::parseChampionRewardData, News::knockoutPrizes)},
      std::move(ended));
}

void playOffPrizes(Ended ended) {
  // Posts the same news as knockoutPrizes but fills its data through another parser, so a listener
  // has to know which of the two it has asked for.
  ask({.name = "worldcup.finalReward", .succeeded = kept(Manager::parsePlayOffRewardData, News::knockoutPrizes)},
      std::move(ended));
}

void hallOfFame() {
  const auto succeeded = [](const Value& reply) {
    Manager::parseHallOfFame(reply);
    tell(News::hallOfFame, reply);
  };
  Manager::parseHallOfFame({});
  // A hall without names needs no reason.
  send({.name = "worldcup.falloffame",
        .params = {{"season", currentSeason()}},
        .succeeded = succeeded,
        .showError = hideError});
}

void declare(bool isOfAlliance, const std::string& text, Ended ended) {
  const auto succeeded = [=](const Value& reply) {
    // Stores the text of the reply and not the one that was sent, so the hall shows what the
    // server has made of it.
    keepDeclaration(isOfAlliance, reply["infoDic"]["announcement"].text());
    tell(isOfAlliance ? News::allianceDeclared : News::playerDeclared, reply);
  };
  ask({.name = "worldcup.announce",
       .params = {{"season", currentSeason()}, {"alliance", isOfAlliance}, {"announcement", text}},
       .succeeded = succeeded},
      std::move(ended));
}

void enter(const std::string& allianceId, bool isOb, Ended stays) {
  // The server has taken the ticket, even if the journey fails.
  const auto succeeded = [=](const Value&) {
    // Without isOb no team is looked up, and no ticket is marked as paid.
    auto* team = isOb ? Manager::getWorldCupData().findTeam(allianceId) : nullptr;
    if (team) team->ticketPayed = true;
  };
  const auto refused = [stays = std::move(stays)](const Value& reply) {
    refuseEntry(reply);
    // Unlike confirmed and chosen, stays may be empty, so it is checked.
    if (stays) stays();
  };
  // The general error text is hidden because refuseEntry shows one, with the time to wait where
  // that is the reason.
  travel({.name = entry,
          .params = {{"allianceId", allianceId}, {"isOb", isOb}},
          .succeeded = succeeded,
          .showError = hideError,
          .refused = refused,
          .lost = [] { season(); }});
}

void leave(Ended stays) {
  const auto refused = [stays = std::move(stays)](const Value&) {
    if (stays) stays();
  };
  // Here flyErrorText tells of the refusal, so the handler ignores the reply and only calls stays.
  travel({.name = "dragon.battle.leave", .showError = flyErrorText, .refused = refused});
}

}  // namespace kingdom::WorldCupRequests
