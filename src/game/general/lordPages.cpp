#include "game/general/lordPages.h"

#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "game/skill/ActiveSkill.h"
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
  return isSecondPageKnown() && secondPageLevel() <= level;
}

bool isArmyKeptReady() { return isLordSkillActivated(LordSkills::warCry); }

void askToActivatePage(const Lord& lord, int page, std::function<void()> agreed) {
  if (!lord.hasSpentPoints(page)) {
    host("YesNoDialog").call("showYesDialog", getLang("137655"));
    return;
  }
  YesNoDialog::show(getLang("137656", rule("k2")), std::move(agreed));
}

}  // namespace kingdom
