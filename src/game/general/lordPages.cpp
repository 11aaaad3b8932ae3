/*
 * Reads the terms of the second page from one table row and leads the player through a change of
 * page. askToSwitchPage first turns away what cannot be switched, then lets askToPay put the
 * question, and sends the command only from the agreement.
 */
#include "game/general/lordPages.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "game/command/lordSkillCommands.h"
#include "game/skill/ActiveSkill.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {
std::string rule(const char* field) { return CCCommonUtilsForLua::getPropById("99006", field); }
}  // namespace

bool isSecondPageKnown() { return checkVersion(rule("k3")); }

std::int64_t secondPageLevel() { return wholeNumber(rule("k1")); }

bool isSecondPageOpen() {
  const std::int64_t level = playerRecord().getProperty("SVIPLevel").integer();
  // The level itself is enough: if 5 is needed, 5 opens the page and 4 does not.
  return isSecondPageKnown() && secondPageLevel() <= level;
}

bool isArmyKeptReady() { return isLordSkillActivated(LordSkills::warCry); }

void askToSwitchPage(Object& screen, std::function<void(int page)> asking) {
  const Lord lord = Lord::own();
  if (!lord) return;
  if (isArmyKeptReady()) return hint(getLang("167018"));
  // Pages are numbered 0 and 1, so this turns either into the other.
  const int other = 1 - lord.page();
  if (!lord.hasSpentPoints(other)) {
    host("YesNoDialog").call("showYesDialog", getLang("137655"));
    return;
  }
  const auto look = [lord, other]() -> std::optional<Deal> {
    // There is no deal when the page is already active, a request for this lord is under way or
    // the army is held ready.
    if (lord.page() == other || isAsked(lord.uuid()) || isArmyKeptReady()) return std::nullopt;
    return Deal{.question = getLang("137656", rule("k2"))};
  };
  askToPay(screen, look, [lord, other, asking = std::move(asking)](const Deal&) {
    asking(other);
    activateLordPage(lord, other);
  });
}

}  // namespace kingdom
