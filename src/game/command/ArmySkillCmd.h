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

/// Strengthens one of them, one at a time, since each makes the next of the day dearer. The answer tells the skill as
/// it is now.
class StrengthenSkillCmd : public ArmySkillsCmd {
 public:
  static constexpr const char* cause = "army skill";
  StrengthenSkillCmd(const std::string& armyId, const std::string& baseSkillId);
  std::string paidFor() const override { return cause; }

 private:
  void lost() override { make<ArmySkillsCmd>()->send(); }
};

}  // namespace kingdom
