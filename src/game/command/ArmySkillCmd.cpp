/*
 * Handles the answers of both army skill commands: the fetched and the strengthened skills take
 * the same path into Vazad6Manager, and listeners are told last.
 */
#include "game/command/ArmySkillCmd.h"

#include "CommonLib/externPlus.h"
#include "game/Vazad6/strengthening.h"
#include "screen/items.h"

namespace kingdom {

void ArmySkillsCmd::succeeded(const Value& params) {
  Vazad6Manager::RefreshArmyData(params["skills"], params["count"].integer());
  const Value& left = params["goods"];
  // Unless both keys are there, the item count stays untouched.
  if (left.has("itemId") && left.has("count")) setItemCount(left["itemId"].text(), left["count"].integer());
  CCSafeNotificationCenter::postNotification(Vazad6Manager::STRENGTHEN_CHANGED);
}

StrengthenSkillCmd::StrengthenSkillCmd(const std::string& armyId, const std::string& baseSkillId)
    : ArmySkillsCmd("armyskill.strengthen") {
  putParam("armyId", armyId);
  putParam("skillId", baseSkillId);
}

}  // namespace kingdom
