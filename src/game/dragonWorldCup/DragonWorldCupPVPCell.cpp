/*
 * Fills a card for one knockout match and keeps it current while it is shown. The card holds
 * copies of both teams for names, flags and times, but looks a team up in the season again where
 * the data may have changed: support and paid tickets. Taps are passed to the shared knockout
 * actions; news of support updates one side, and a ticker renews the time text and the live button
 * each second.
 */
#include "game/dragonWorldCup/DragonWorldCupPVPCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/Ticker.h"
#include "screen/allianceFlag.h"
#include "screen/names.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {
const WorldCupData& season() { return DragonWorldCupManager::getWorldCupData(); }
}  // namespace

DragonWorldCupPVPCell::DragonWorldCupPVPCell(const WorldCupTeam& leftTeam, const WorldCupTeam& rightTeam,
                                             KnockoutActions& actions)
    : leftTeam(leftTeam), rightTeam(rightTeam), obSwitch(isFunOpenByKey("wag_ob")), actions(actions) {
  CustomUtility::LoadUi(ui, *this);
  setContentSize({640, height});
  ui.left.show(leftTeam);
  ui.right.show(rightTeam);
  constexpr double besideMiddle = -300;
  // One effect goes to the upper edge and one to the lower: with a height of 220 they sit at y 110
  // and -110. An effect that cannot be had is left out.
  for (const auto& [name, y] : {std::pair{"RankingFirst4_up", height / 2}, {"RankingFirst4_down", -height / 2}}) {
    if (const auto sparks = addParticle(*ui.m_effectNode, name)) sparks->setPosition(besideMiddle, y);
  }
  // The handlers carry their own copies of the ids, as these locals are gone by the time of a tap.
  const std::string left = leftTeam.allianceId, right = rightTeam.allianceId;
  const auto taps = add(make<TapTracker>(TapLimit{10}));
  taps->addArea(ui.right.area, [right] { KnockoutActions::openTeam(right); });
  taps->addArea(ui.left.area, [left] { KnockoutActions::openTeam(left); });
  taps->addArea(ui.right.hand, [this, left, right] { support(right, left); });
  taps->addArea(ui.left.hand, [this, left, right] { support(left, right); });
  ui.m_btnLiveRed.on([this] { watch(); });
  ui.m_shareBtn.on([] { openWindow("game.dragonWorldCup.DragonWorldCupShareView"); });
  add(make<Observer>(WorldCupNews::supported, [this](const Value& id) { countSupport(id.text()); }));
  add(make<Ticker>(1, [this] { showLive(); }));
}

void DragonWorldCupPVPCell::Side::show(const WorldCupTeam& team) const {
  group->setString(team.groupIndex > 0 ? getLang("5200107", groupLetter(team.groupIndex)) : "");
  name->setString(allianceTag(team.abbr, " ") + team.name);
  kingdom->setString(team.kingdomName);
  supporters->setString(supportText(team));
  showAllianceFlag(*flag, team.icon);
}

void DragonWorldCupPVPCell::support(const std::string& allianceId, const std::string& opponentId) const {
  // Both teams must still be in the season; otherwise the tap does nothing.
  const auto* team = season().findTeam(allianceId);
  const auto* opponent = season().findTeam(opponentId);
  if (team && opponent) actions.support(*team, *opponent);
}

void DragonWorldCupPVPCell::countSupport(const std::string& allianceId) const {
  const auto* team = season().findTeam(allianceId);
  // The news reaches each card that listens, so one that shows neither alliance ignores it.
  if (!team || (allianceId != leftTeam.allianceId && allianceId != rightTeam.allianceId)) return;
  const Side& side = allianceId == leftTeam.allianceId ? ui.left : ui.right;
  // The text comes from the season's team, because the card's own copy is constant and still has
  // the old count.
  side.supporters->setString(supportText(*team));
  flyPlusOne(*side.supporters);
}

void DragonWorldCupPVPCell::watch() {
  // A ticket noted on either team counts for the match, as both sides are seen in the same battle.
  const auto isPaid = [](const WorldCupTeam& shown) {
    const auto* team = season().findTeam(shown.allianceId);
    return team && team->ticketPayed;
  };
  actions.watch(leftTeam.allianceId, leftTeam.times(), isPaid(leftTeam) || isPaid(rightTeam));
}

bool DragonWorldCupPVPCell::isLive() const {
  // The left team's times stand for the whole match.
  const MatchState state = matchState(leftTeam.times());
  return obSwitch && (state == MatchState::Coming || state == MatchState::Running);
}

void DragonWorldCupPVPCell::showLive() {
  const MatchState state = matchState(leftTeam.times());
  // The button also depends on the switch for watching, the time text does not: with the switch
  // off, the card still tells when the match starts, runs or is over. Without set times, both the
  // icon and the text are gone.
  ui.m_btnLiveRed->setVisible(isLive());
  ui.m_iconTime->setVisible(state != MatchState::Unset);
  ui.m_liveTime->setString(state == MatchState::Coming    ? timeToStart(leftTeam.times())
                           : state == MatchState::Running ? getLang("140364")
                           : state == MatchState::Over    ? getLang("5200048")
                                                          : "");
}

}  // namespace kingdom
