#pragma once

#include "game/skill/Lord.h"
#include "game/talents/TalentTree.h"

/// The talents of the lord. He has them in three lines, which are trees, on each of two pages.
namespace kingdom {

/// One that he has not learnt is shown as its table has it.
Talents lordTalents(const Lord& lord, const std::string& line, int page);

/// Spends a point, if there is one and the talent is open. "generalSkillUpdate" tells of it, or
/// "generalUnlockSkillUpdate" with the id when that opens others.
void raiseLordTalent(const Lord& lord, const std::string& line, int page, const std::string& talentId);

extern const TalentTreeStyle lordTalentTree;

}  // namespace kingdom
