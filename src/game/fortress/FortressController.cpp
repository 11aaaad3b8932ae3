/*
 * Keeps what the client knows of the expedition, asks the server for it and passes the answers on
 * as news. A request goes out with the method that will take its answer; that method stores what
 * was told and then posts a notification, upon which screens read the getters. Stages, milestones
 * and rank rewards are not told this way but read from configured rows, chosen by the current
 * stage. They are therefore right only once the stage has been told.
 */
#include "game/fortress/FortressController.h"

#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/print.h"
#include "game/controller/ActivityController.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/Reward.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"

namespace kingdom {

namespace {

using Answer = void (FortressController::*)(const Value& params);

// The answer is a pointer to a member and the controller is looked up when the reply arrives, so a
// request holds no object that could be gone by then.
std::function<void(const Value& params)> tellingOf(Answer answer) {
  return [answer](const Value& params) { (FortressController::getInstance().*answer)(params); };
}

/// Screens ask by themselves, so the player hears nothing of a refusal: he sees what was known before.
void ask(const char* name, Answer answer) {
  send({.name = name,
        .succeeded = tellingOf(answer),
        .isStrict = true,
        .showError = hideError,
        .refused = [name](const Value& reply) { Dprint(name, reply["errorCode"]); }});
}

/// Keeps what is known unless the server tells a number.
void take(std::int64_t& known, const Value& told) {
  // NAN marks a text that is no number. With 0 as the mark, a score that has really been told as 0
  // could not be told apart from one that was not told.
  const double number = toNumber(told.text(), NAN);
  if (!std::isnan(number)) known = toInteger(number);
}

Value stageRows() { return CCCommonUtilsForLua::getGroupByKey("new_wk_reward"); }

/// The stars of a city count beside its levels.
std::int64_t cityStars() { return host("FunBuildController").call("getMainCityHonorLv").integer(); }

}  // namespace

// The stages

const FortressStageData* FortressController::getCurStageData() {
  // A stage is read once and then kept. The pointers handed out stay valid when others are added,
  // since a std::map does not move its elements.
  const auto known = stageDatas.find(curStage);
  if (known != stageDatas.end()) return &known->second;
  // Reached the first time a stage is wanted, so its reward data is requested once and not at
  // every refresh. A stage that is not found is not remembered and is looked up again next time.
  const auto stage = findStage(stageRows(), curStage);
  if (!stage) return nullptr;
  // The screens will want to show them.
  for (const auto& band : readRankRewards(stage->rankreward, LonePlace::AndBeyond))
    if (!band.rwdId.empty()) requestRewardData(band.rwdId);
  return &stageDatas.emplace(curStage, *stage).first->second;
}

std::string FortressController::getFortressStageName(std::int64_t stage) {
  const auto found = findStage(stageRows(), stage);
  return found ? found->getName() : "";
}

// The time is stored with the activity and not here; endGetPointData puts the newest one there.
std::int64_t FortressController::getStageEnd() {
  const Value activity = ActivityController::getActObj(activityId);
  return activity ? activity.getProperty("endTime").integer() : 0;
}

// The player

bool FortressController::canJoinWKActivity() const {
  // Stars count at any level here: level 28 with 2 stars passes an openLevel of 30.
  return ActivityController::isActivityOpen(activityId) && cityLevel() + cityStars() >= config.openLevel;
}

std::vector<PointMilestone> FortressController::getPointArrayByType(PointMilestone::Type type) const {
  constexpr std::int64_t highestLevel = 30;
  const std::int64_t level = cityLevel();
  // Here the stars count only from the highest level on: level 30 with 2 stars is looked up as 32,
  // but level 29 as 29 whatever the stars are.
  return milestonesOf(CCCommonUtilsForLua::getGroupByKey("new_wk_person_reward"), type, curStage,
                      level >= highestLevel ? level + cityStars() : level);
}

bool FortressController::isHasGetReward(const std::string& id) const {
  return !id.empty() && std::ranges::count(rewardedList, id) > 0;
}

// True when some milestone of the current stage has been reached but its id is not among those
// taken. Each is measured by the score of its own type, and the alliance's are looked at only when
// none of the player's is waiting.
bool FortressController::isHasRewardNotGet() const {
  const auto isWaiting = [this](const PointMilestone& milestone) {
    return milestone.isReached(pointsOf(milestone.type)) && !isHasGetReward(milestone.id);
  };
  return std::ranges::any_of(getPointArrayByType(PointMilestone::Personal), isWaiting) ||
         std::ranges::any_of(getPointArrayByType(PointMilestone::Alliance), isWaiting);
}

std::string FortressController::getRwdIdByRankAndStage(std::int64_t rank, std::int64_t stage) {
  const auto found = findStage(stageRows(), stage);
  if (!found) return {};
  // The first band that contains the rank decides. A rank outside all bands gives "", like an
  // unknown stage.
  for (const auto& band : readRankRewards(found->rankreward, LonePlace::Alone))
    if (band.isContain(rank)) return band.rwdId;
  return {};
}

// The kingdoms

bool FortressController::isInThroneWar() { return host("CCCommonUtilsForLua").call("isKuaFuWangZhan").flag(); }

std::int64_t FortressController::getMyOwnServerId() {
  const Value player = playerRecord();
  if (!player) return 0;
  // Set to the home server while the player fights elsewhere, so it goes before selfServerId. A
  // value of 12 gives 12 whatever selfServerId says; 0 leaves the choice to selfServerId.
  const std::int64_t atWar = player.getProperty("crossFightSrcServerId").integer();
  return atWar > 0 ? atWar : player.getProperty("selfServerId").integer();
}

std::int64_t FortressController::getTargetServerId() const {
  const auto opponent = std::ranges::find_if(
      countryData, [own = getMyOwnServerId()](const ExpeditionKingdom& kingdom) { return kingdom.server != own; });
  return opponent == countryData.end() ? 0 : opponent->server;
}

// Two journeys are possible, both in the last stage only: back home from the war, or to a matched
// kingdom other than the server the player is on. With 12 and 40 matched, a player at home on 12
// may go to 40, but not to 12 or to 55.
bool FortressController::checkServerCanJoin(std::int64_t server) const {
  const Value player = playerRecord();
  if (curStage != throneStage || !player) return false;
  const bool isWayHome = server > 0 && player.getProperty("crossFightSrcServerId").integer() == server;
  if (isWayHome && isInThroneWar()) return true;
  return server != 0 && server != player.getProperty("selfServerId").integer() &&
         std::ranges::count(countryData, server, &ExpeditionKingdom::server) > 0;
}

// A group that is not in the login data leaves the earlier values, at first the defaults of
// FortressConfig.
void FortressController::parseConfig(const Value& loginData) {
  const Value groups = loginData["dataConfig"];
  if (const Value group = groups["17_wk"]) {
    config.openLevel = group["k8"].integer();
    config.m_maxAllot = group["k7"].integer();
    config.m_healEff = group["k9"].integer();
  }
  if (const Value group = groups["wk_info_new1"]) config.throneRate = group["k13"].number();
}

// Requests and what comes back

void FortressController::startGetPointData() {
  ask("newexpidition.activityinfo", &FortressController::endGetPointData);
}

// Nothing is marked as taken yet; that waits for the answer. The type decides the command and the
// answering method together, and through that method which news is posted. Unlike in ask, a
// refusal is shown to the player.
void FortressController::startGetReward(const PointMilestone& milestone) {
  const bool isPersonal = milestone.type == PointMilestone::Personal;
  const Answer answer = isPersonal ? &FortressController::endGetMyRwd : &FortressController::endGetAllRwd;
  send({.name = isPersonal ? "newexpidition.takepersonreward" : "newexpidition.takealliancereward",
        .params = {{"id", milestone.id}},
        .succeeded = tellingOf(answer),
        .paidFor = milestone.id,
        .isStrict = true,
        .showError = flyErrorText});
}

void FortressController::startGetHistoryData() {
  ask("newexpidition.rankinfo", &FortressController::endGetHistoryData);
}

namespace {

std::vector<std::string> readIds(const Value& list) {
  std::vector<std::string> ids;
  for (const auto& id : list.items()) ids.push_back(id.text());
  return ids;
}

std::vector<ExpeditionKingdom> readKingdoms(const Value& list) {
  std::vector<ExpeditionKingdom> kingdoms;
  for (const auto& kingdom : list.items()) kingdoms.push_back(readKingdom(kingdom));
  // Puts the player's kingdom first, as getCountryData promises: for a player of 12, the order 40,
  // 12 becomes 12, 40. Any other number of kingdoms keeps the order in which it was told.
  if (kingdoms.size() == 2 && kingdoms[0].server != FortressController::getMyOwnServerId())
    std::swap(kingdoms[0], kingdoms[1]);
  return kingdoms;
}

}  // namespace

// An answer may tell only a part. Numbers go through take and the rest is guarded by has, so what
// is left out stays as it was, while a list that is told replaces the old one.
void FortressController::endGetPointData(const Value& params) {
  if (!params.isDictionary()) return;
  take(curStage, params["state"]);
  host("ActivityController").call("setFortressStage", curStage);
  take(myPoint, params["score"]);
  take(myAllPoint, params["alliancescore"]);
  take(extCnt, params["count"]);
  take(myCurRank, params["rank"]);
  // A negative rank counts as no place, which the getter promises to give as 0.
  myCurRank = std::max<std::int64_t>(myCurRank, 0);
  if (params.has("kingdominfolist")) countryData = readKingdoms(params["kingdominfolist"]);
  if (params.has("rewardlist")) rewardedList = readIds(params["rewardlist"]);
  if (params.has("isMyThroneOccupy")) isMyThroneOccupy = params["isMyThroneOccupy"].integer() == 1;
  if (params.has("isOccupyOtherThrone")) isOccupyOtherThrone = params["isOccupyOtherThrone"].integer() == 1;
  const Value activity = ActivityController::getActObj(activityId);
  if (activity && params.has("endTime")) {
    // Told in milliseconds and kept in seconds: 90,000 goes into changeTime as 90. A result below
    // 0 is stored as 0.
    const std::int64_t end = GlobalDataCtr::changeTime(params["endTime"].integer() / 1000);
    activity.setProperty("endTime", std::max<std::int64_t>(end, 0));
  }
  // Posted last, so that whoever listens reads the new state as a whole.
  CCSafeNotificationCenter::postNotification(pointNews);
}

// The told list holds the ids taken so far and replaces the old one. It is stored before the news,
// so that a screen that refreshes finds the milestone taken already. An answer that is no
// dictionary changes nothing and posts nothing.
void FortressController::takeReward(const Value& params, const char* news) {
  if (!params.isDictionary()) return;
  grantRewards(params["rewardinfo"]);
  if (params.has("rewardlist")) rewardedList = readIds(params["rewardlist"]);
  CCSafeNotificationCenter::postNotification(news);
}

void FortressController::endGetHistoryData(const Value& params) {
  // Without a list the earlier history stays and no news is posted.
  if (!params.has("ranklist")) return;
  historyData = readHistory(params["ranklist"]);
  CCSafeNotificationCenter::postNotification(historyNews);
}

}  // namespace kingdom
