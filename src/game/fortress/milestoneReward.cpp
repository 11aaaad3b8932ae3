/*
 * Opens the window with the rewards of a milestone and handles its buttons. claimOf() derives the
 * state of the reward from the controller's points and taken rewards and from the science. The
 * button's title is fixed by that state when the window opens, while press() works it out again at
 * the tap. A lacking science changes the message and adds a button that leads to it.
 */
#include "game/fortress/milestoneReward.h"

#include "game/fortress/FortressController.h"
#include "game/utility/numberTexts.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// A milestone that names no science lacks none.
bool lacksScience(const PointMilestone& milestone) {
  if (!milestone.science) return false;
  const Value known = sharedData().getProperty("scienceInfo");
  return !known.call("isScienceMapCanFind", wholeNumber(milestone.science->id), milestone.science->level).flag();
}

// Missing covers both too few points and a lacking science; whatIsMissing() tells them apart.
enum class Claim { Taken, Ready, Missing };

// Taken is checked first, so it holds whatever the points and the science say. With 500 points for
// a target of 300, the claim is still Missing while the science is lacking.
Claim claimOf(const PointMilestone& milestone) {
  const auto& expedition = FortressController::getInstance();
  if (expedition.isHasGetReward(milestone.id)) return Claim::Taken;
  const bool isReached = milestone.isReached(expedition.pointsOf(milestone.type));
  return isReached && !lacksScience(milestone) ? Claim::Ready : Claim::Missing;
}

const char* titleOf(Claim claim) {
  switch (claim) {
    case Claim::Taken: return "164236";
    case Claim::Ready: return "164234";
    case Claim::Missing: break;
  }
  return "164235";
}

// When both are missing, the science is the one that is told.
std::string whatIsMissing(const PointMilestone& milestone) {
  if (lacksScience(milestone)) return getLang("170959");
  return getLang(milestone.type == PointMilestone::Personal ? "170921" : "170922", CC_CMDITOA(milestone.target));
}

/// Things may have changed since the window was opened.
void press(const PointMilestone& milestone) {
  switch (claimOf(milestone)) {
    case Claim::Taken: return;
    case Claim::Ready: return FortressController::startGetReward(milestone);
    case Claim::Missing: return hint(whatIsMissing(milestone));
  }
}

}  // namespace

void showMilestoneReward(const PointMilestone& milestone, const Value& rewards) {
  // The callback holds a copy of the milestone, as the reference may be gone by the time the
  // button is pressed.
  Value window{{"data", rewards},
               {"title", getLang(milestone.name)},
               {"msgLabel1", getLang("170920", CC_CMDITOA(milestone.target))},
               {"msgLabel2", getLang("150304", CC_CMDITOA(milestone.value))},
               {"buttonTitle", getLang(titleOf(claimOf(milestone)))},
               {"callBack", [milestone] { press(milestone); }}};
  if (lacksScience(milestone)) {
    // lacksScience() is true only if the milestone names a science, so it can be read here without
    // another check.
    const std::string science = milestone.science->id;
    window.set("msgLabel1", getLang("170958", getLang(CCCommonUtilsForLua::getPropById(science, "name"))));
    window.set("button1Title", getLang("103658"));
    // The popup on top is closed before the science screen opens, so that the call meets the
    // reward window and not what comes after it.
    window.set("button1CallBack", [science] {
      closeTopPopup();
      openHostScreen("SciencePopupView", {{"scienceId", science}});
    });
  }
  openWindow("game.CommonPopup.RewardShowAndGetView", window);
}

}  // namespace kingdom
