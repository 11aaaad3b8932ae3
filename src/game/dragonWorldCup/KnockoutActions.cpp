/*
 * Carries out what a tap on a knockout card asks for: opening the panel of a team, supporting it
 * or watching its battle. Support goes through canSupport, which starts true and which
 * refreshSupport can only clear, so an owner calls that when new data or news of a support comes
 * in. Watching is handed to the WatchGate.
 */
#include "game/dragonWorldCup/KnockoutActions.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

void KnockoutActions::openTeam(const std::string& allianceId) {
  openPanel("game.dragonWorldCup.DragonWorldCupAllianceMessageView", {{"allianceId", allianceId}});
}

void KnockoutActions::support(const WorldCupTeam& team, const WorldCupTeam& opponent) const {
  if (getTimeStamp() > team.battleStartTime) return hint(getLang("5200127"));
  // Neither team may carry a thumb yet. If the team itself has it, the hint is 5200035; a thumb
  // for the opponent or a spent support gives 5200034.
  if (canSupport && !team.thumbUpState && !opponent.thumbUpState) {
    openWindow("game.dragonWorldCup.DragonWorldCupSupportView", {{"allianceId", team.allianceId}});
  } else {
    hint(getLang(team.thumbUpState ? "5200035" : "5200034"));
  }
}

void KnockoutActions::refreshSupport() {
  if (DragonWorldCupManager::getWorldCupData().hasSupported()) canSupport = false;
}

void KnockoutActions::watch(const std::string& allianceId, const MatchTimes& times, bool isPaid) {
  // A match that is neither over nor open gets no answer at all.
  if (matchState(times) == MatchState::Over) {
    YesNoDialog::show(getLang("140367"));
  } else if (isMatchOpen(times)) {
    gate.watch(allianceId, times, isPaid, DragonWorldCupManager::getPlayOffObItemId());
  }
}

std::string supportText(const WorldCupTeam& team) { return getLang("5200142", CC_CMDITOA(team.thumbUps)); }

void flyPlusOne(const Label& supporters) {
  Node* place = supporters.getParent();
  if (!place) return;
  // The box is in the parent's coordinates, so the "+1" is added to the parent and not to the
  // label.
  const Rect text = supporters.getBoundingBox();
  const auto one = place->add(make<Label>("+1", 14));
  one->setPosition(text.right(), text.bottom());
  one->runAction(sequence({spawn({moveBy(0.5, {0, 30}), fadeOut(0.5)}), removeSelf()}));
}

}  // namespace kingdom
