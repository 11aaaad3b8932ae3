#pragma once

#include <string>

#include "game/command/NewArmyCmd.h"

namespace kingdom {

/// Fetches how far the skills of the new army are strengthened. Posts STRENGTHEN_CHANGED.
class ArmySkillsCmd : public NewArmyCmd {
 public:
  explicit ArmySkillsCmd(std::string name = "armyskill.info") : NewArmyCmd(std::move(name)) {}

 private:
  void succeeded(const Value& params) override;
};

/// Strengthens one of them. The answer tells the skill as it is now.
class StrengthenSkillCmd : public ArmySkillsCmd {
 public:
  StrengthenSkillCmd(const std::string& armyId, std::string baseSkillId);
  std::string paidFor() const override { return skillId; }

 private:
  void lost() override { make<ArmySkillsCmd>()->send(); }

  const std::string skillId;
};

}  // namespace kingdom
