/*
 * Turns the lord's skills into talents for the tree, draws the lines between them and spends
 * points. lordTalents reads a learnt line from the lord and any other from the tables.
 * lordTalentTree carries lordTalentLines, which asks linePath for the way from each talent to
 * those it opens and lets makeLine place the pieces. raiseLordTalent changes a level and posts one
 * notification about it.
 */
#include "game/general/lordTalents.h"

#include "CommonLib/externPlus.h"
#include "game/general/LinePath.h"

namespace kingdom {

namespace {

Talent readTalent(const LordSkill& skill, int page) {
  return {.id = skill.id,
          .column = skill.column,
          .row = skill.row,
          .next = skill.next,
          .level = skill.level,
          .maxLevel = skill.maxLevel,
          .isOpen = !skill.isLocked(page)};
}

Talents unlearntLine(const std::string& line) {
  using CCCommonUtilsForLua::getPropById;
  auto talents =
      layOutTalents(getPropById(line, "skill"), getPropById(line, "position"), getPropById(line, "relation"));
  // The line's own row gives ids, places and links but no highest level, so a skill object is
  // created for each talent just to read that.
  for (auto& talent : talents)
    talent.maxLevel = LordSkill(host("GeneralSkillInfo").call("create", talent.id, 0, "", line)).maxLevel;
  return talents;
}

// Lines

/// Where a way goes on beside the talent that it begins at.
TalentLine makeLine(const Talent& talent, const PathLine& piece) {
  // An upright piece that starts at tier 0 is moved by +30 from the talent's height, one from
  // another tier by -30. A level piece is moved half a column towards its end: from column 2 to 1,
  // for a talent in column 2, it lies at 1.5 column widths.
  constexpr double halfStub = 30;
  const double foot = lordTalentTree.placeOf(talent).y;
  const double x = TalentTreeStyle::columnWidth * piece.start.column;
  if (piece.isVertical())
    return {.at = {x, foot + (piece.start.tier == 0 ? halfStub : -halfStub)}, .angle = 90, .length = 100};
  const double halfColumn = TalentTreeStyle::columnWidth / 2;
  return {.at = {x + (piece.end.column < talent.column ? -halfColumn : halfColumn), foot}, .length = 85};
}

void addLines(std::vector<TalentLine>& lines, const Talents& talents, const Talent& talent) {
  std::vector<PathEnd> ends;
  for (const auto& id : talent.next) {
    const auto next = std::ranges::find(talents, id, &Talent::id);
    // Ids that the tree lacks are passed over. A way counts as open only if this talent is at its
    // highest level and the next one is open, too.
    if (next != talents.end()) ends.push_back({next->column, talent.isFull() && next->isOpen});
  }
  bool isBranching = false;
  for (const auto& step : linePath({talent.column}, ends)) {
    for (const PathLine& piece : step) {
      TalentLine line = makeLine(talent, piece);
      lines.push_back(line);
      isBranching = isBranching || !piece.isVertical();
      // An open piece is added twice, first plain and then as light with length 100, whatever the
      // plain length was.
      if (!piece.isOpen) continue;
      line.part = TalentLine::Light;
      line.length = 100;
      lines.push_back(line);
    }
  }
  // Joints belong to level pieces; a talent whose ways only run straight gets none. Otherwise all
  // three are set at its height, whichever columns the ways reach.
  if (!isBranching) return;
  for (const double x : {140, 297, 460}) {
    lines.push_back({.part = TalentLine::Joint,
                     .at = {x, lordTalentTree.placeOf(talent).y},
                     .anchor = {0, 0.5},
                     .isInFront = true});
  }
}

std::vector<TalentLine> lordTalentLines(const Talents& talents, const std::string&) {
  std::vector<TalentLine> lines;
  for (const auto& talent : talents) addLines(lines, talents, talent);
  return lines;
}

}  // namespace

const TalentTreeStyle lordTalentTree{240, {-82, -40}, lordTalentLines};

Talents lordTalents(const Lord& lord, const std::string& line, int page) {
  Talents talents;
  if (lord.hasLine(line, page)) {
    for (const LordSkill& skill : lord.skills(line, page)) talents.push_back(readTalent(skill, page));
  } else {
    talents = unlearntLine(line);
  }
  constexpr double firstActiveType = 10;
  // Applies to learnt and unlearnt lines alike: a talent of type 10 glows, one of type 9 does not.
  for (auto& talent : talents)
    talent.glows = toNumber(CCCommonUtilsForLua::getPropById(talent.id, "type")) >= firstActiveType;
  return talents;
}

void raiseLordTalent(const Lord& lord, const std::string& line, int page, const std::string& talentId) {
  auto skills = lord.skills(line, page);
  const auto skill = std::ranges::find(skills, talentId, &LordSkill::id);
  // The test for a missing skill must stay first, as the ones after it read the skill. A refusal
  // changes nothing and posts nothing.
  if (skill == skills.end() || skill->level >= skill->maxLevel || skill->isLocked(page) || lord.freePoints(page) <= 0)
    return;
  skill->setLevel(skill->level + 1);
  // Looks at the level after the raise. Going from 4 to 5 of 5 posts the unlocking if other skills
  // follow, and the plain update if none do.
  if (skill->level == skill->maxLevel && !skill->next.empty()) {
    CCSafeNotificationCenter::postNotification("generalUnlockSkillUpdate", talentId);
  } else {
    CCSafeNotificationCenter::postNotification("generalSkillUpdate");
  }
}

}  // namespace kingdom
