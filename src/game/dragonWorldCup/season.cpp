/*
 * Holds what the server says about the season and derives from it what it means at a given moment.
 * readWorldCupData builds the record with its groups and teams; seasonView and roundPhase then
 * decide from that record and the time passed in, and keep nothing themselves. The lookups by
 * alliance hand out pointers into the groups, so these pointers go stale once the groups are
 * replaced.
 */
#include "game/dragonWorldCup/season.h"

#include <algorithm>

namespace kingdom {

namespace {

WorldCupTeam readTeam(const Value& told) {
  // Filled by position, so the order here has to follow the fields of WorldCupTeam.
  return {readWorldCupAlliance(told),
          told["groupIndex"].integer(),
          {told["march1"].integer(), told["march2"].integer(), told["march3"].integer()},
          told["thumbUps"].integer(),
          told["thumbUpState"].flag(),
          told["ticketPayed"].flag(),
          told["battleStartTime"].integer(),
          told["battleEndTime"].integer()};
}

WorldCupGroup readGroup(const Value& told) {
  WorldCupGroup group{.groupIndex = told["groupIndex"].integer()};
  for (const auto& team : told["teamArr"].items()) group.teamArr.push_back(readTeam(team));
  return group;
}

SeasonView groupView(const WorldCupData& season, std::int64_t now) {
  switch (season.subStage) {
    case DRAGON_WORLDCUP_READY_SUBSTAGE: return SeasonView::TimeChoice;
    case DRAGON_WORLDCUP_MATCH_SUBSTAGE: return SeasonView::Paired;
    case DRAGON_WORLDCUP_BATTLE_SUBSTAGE: {
      // With a battle from 1000 to 2000 this is false at 1500 and true from 2000 on. While both
      // times are 0 it is true at once, which gives Rest.
      const bool isOver = now >= season.battleBeginTime && now >= season.battleEndTime;
      return isOver ? SeasonView::Rest : SeasonView::Battle;
    }
    default: return SeasonView::Unknown;
  }
}

}  // namespace

std::size_t WorldCupTeam::wins() const {
  // Stops at the first result that isn't a win, so later ones don't count: {1, 0, 0} and {1, -1,
  // 0} both give 1, and {1, 1, 1} gives 3. isFighting uses the number as the index of the next
  // round, and therefore compares it with rounds first.
  const auto next = std::ranges::find_if(march, [](std::int64_t result) { return result != 1; });
  return static_cast<std::size_t>(next - march.begin());
}

bool WorldCupTeam::isOut() const { return std::ranges::count(march, -1) > 0; }

std::string groupLetter(std::int64_t groupIndex) {
  // The range is checked before the arithmetic: 3 gives "C", while 0 and 27 give "" and not a
  // character beside the alphabet.
  return groupIndex < 1 || groupIndex > 26 ? "" : std::string(1, static_cast<char>('A' + groupIndex - 1));
}

const WorldCupGroup* WorldCupData::findGroup(const std::string& allianceId) const {
  // An empty id would otherwise match a team that has none either.
  if (allianceId.empty()) return nullptr;
  const auto found = std::ranges::find_if(groups, [&](const WorldCupGroup& group) {
    return std::ranges::count(group.teamArr, allianceId, &WorldCupTeam::allianceId) > 0;
  });
  return found == groups.end() ? nullptr : &*found;
}

const WorldCupTeam* WorldCupData::findTeam(const std::string& allianceId) const {
  const auto* group = findGroup(allianceId);
  // The inner search can't fail, because findGroup returns only a group that holds this id. That
  // is why its result is used without a check.
  return group ? &*std::ranges::find(group->teamArr, allianceId, &WorldCupTeam::allianceId) : nullptr;
}

WorldCupTeam* WorldCupData::findTeam(const std::string& allianceId) {
  // as_const picks the const overload; without it this one would call itself without end. Taking
  // the const away again is allowed, since the object isn't const here.
  return const_cast<WorldCupTeam*>(std::as_const(*this).findTeam(allianceId));
}

bool WorldCupData::hasSupported() const {
  return std::ranges::any_of(groups, [](const WorldCupGroup& group) {
    return std::ranges::any_of(group.teamArr, &WorldCupTeam::thumbUpState);
  });
}

WorldCupData readWorldCupData(const Value& told) {
  WorldCupData season{.isKnown = true,
                      .mainStage = static_cast<int>(told["mainStage"].integer()),
                      .subStage = static_cast<int>(told["subStage"].integer()),
                      .applyState = told["applyState"].flag(),
                      .chooseTimeState = told["chooseTimeState"].flag(),
                      .applyStartTime = told["applyStartTime"].integer(),
                      .applyEndTime = told["applyEndTime"].integer(),
                      .matchStartTime = told["matchStartTime"].integer(),
                      .battleBeginTime = told["battleBeginTime"].integer(),
                      .battleEndTime = told["battleEndTime"].integer(),
                      .turnEndTime = told["turnEndTime"].integer(),
                      .leftRounds = told["leftRounds"].integer(),
                      .zone = told["zone"].integer(),
                      .managerTime = told["managerTime"].text(),
                      .seasonOver = told["seasonOver"].flag(),
                      .missZone = told["missZone"].flag(),
                      .showNoJoinTag = told["showNoJoinTag"].flag(),
                      .miss = told["miss"].flag()};
  for (const auto& group : told["groups"].items()) season.groups.push_back(readGroup(group));
  return season;
}

RoundPhase roundPhase(const WorldCupData& season, std::int64_t now) {
  // Each check relies on the ones before it. With the times 100, 200 and 300, a now of 250 gives
  // InBattle and 300 gives Over. Times of 0 fall through all three, and the last line then answers
  // None.
  if (now < season.matchStartTime) return RoundPhase::BeforeMatch;
  if (now < season.battleBeginTime) return RoundPhase::BeforeBattle;
  if (now < season.battleEndTime) return RoundPhase::InBattle;
  return season.battleEndTime > 0 ? RoundPhase::Over : RoundPhase::None;
}

SeasonView seasonView(const WorldCupData& season, std::int64_t now) {
  if (!season.isKnown) return SeasonView::Unknown;
  // The flags come before the stage, and the first one set decides: with miss set the view is Bye,
  // even during a battle of the group stage.
  if (season.seasonOver) return SeasonView::SeasonOver;
  if (season.missZone) return SeasonView::NoZone;
  if (season.showNoJoinTag) return SeasonView::NotSignedUp;
  if (season.miss) return SeasonView::Bye;
  switch (season.mainStage) {
    case DRAGON_WORLDCUP_SIGNUP_STAGE: return SeasonView::SignUp;
    case DRAGON_WORLDCUP_GROUP_STAGE: return groupView(season, now);
    case DRAGON_WORLDCUP_KNOCK_STAGE: return SeasonView::Knockout;
    case DRAGON_WORLDCUP_PLAYOFF_STAGE: return SeasonView::PlayOff;
    default: return SeasonView::Unknown;
  }
}

}  // namespace kingdom
