#pragma once

#include <string>

#include "game/command/NewArmyCmd.h"

namespace kingdom {

/// Fetches how far the skills of the new army are strengthened. Posts STRENGTHEN_CHANGED.
class ArmySkillsCmd : public NewArmyCmd {
 public:
  /// With a skill, that one isn't strengthened before the answer.
  explicit ArmySkillsCmd(std::string skillId = {}) : ArmySkillsCmd("armyskill.info", std::move(skillId)) {}
  std::string paidFor() const override { return skillId; }

 protected:
  ArmySkillsCmd(std::string name, std::string skillId) : NewArmyCmd(std::move(name)), skillId(std::move(skillId)) {}

  const std::string skillId;

 private:
  void succeeded(const Value& params) override;
};

/// Strengthens one of them. The answer tells the skill as it is now.
class StrengthenSkillCmd : public ArmySkillsCmd {
 public:
  StrengthenSkillCmd(const std::string& armyId, const std::string& baseSkillId);

 private:
  void lost() override { make<ArmySkillsCmd>(skillId)->send(); }
};

}  // namespace kingdom
