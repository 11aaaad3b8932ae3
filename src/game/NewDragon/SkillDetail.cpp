/*
 * Fills a layout with a skill's title, its text now, at the next level and at the highest, and its
 * strengthening effects. readStrength() turns the skill's rows into markup first, because one part
 * belongs in the title and the other in a list of its own. Experience is shown separately, since
 * it also depends on a meal.
 */
#include "game/NewDragon/SkillDetail.h"

#include "CommonLib/externPlus.h"
#include "game/utility/numberTexts.h"
#include "screen/centred.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// What a skill gains in some strengthening levels, in the game's markup; nothing for one that cannot be strengthened.
struct Strength {
  // Follows the title: the strengthening level reached, or a note in another colour at level 0.
  std::string status;
  std::string lines;
};

// Both properties are needed; if either is empty, both texts stay empty and show() adds nothing
// for them.
Strength readStrength(const DragonSkill& skill) {
  const std::string effects = getPropById(skill.itemId, "boost_effect_desc");
  if (getPropById(skill.itemId, "boost_level").empty() || effects.empty()) return {};
  Strength strength;
  strength.status = skill.strengthenLevel > 0
                        ? "<c F9AD29ff>(" + getLang("139247", " Lv" + std::to_string(skill.strengthenLevel)) + ")"
                        : "<c d70000ff>(" + getLang("139246") + ")";
  int reached = 0;
  // Each entry holds the level needed, a text id and the value for that text. With "1;a;5|3;b;8"
  // and a strengthening level of 2, the first counts as reached and the second is listed with the
  // 3 that it needs.
  for (const auto& effect : fields(effects, "|;")) {
    // Shorter entries are skipped, as all three parts are read below.
    if (effect.size() < 3) continue;
    const std::string text = getLang(effect[1], effect[2]);
    if (static_cast<double>(skill.strengthenLevel) >= toNumber(effect[0])) {
      // Counts the reached effects only: the second of them gets a colour of its own, the others
      // share one.
      strength.lines += (++reached == 2 ? "<s 15><c e69f16ff>" : "<s 15><c 21a010ff>") + text + "<n>";
    } else {
      strength.lines += "<s 15><c 00ff00ff>" + text + "<c d70000ff>  (" + getLang("139248", effect[0]) + ")<n>";
    }
  }
  return strength;
}

}  // namespace

void SkillDetail::show(const DragonSkill& skill, bool isLocked) {
  const Strength strength = readStrength(skill);
  // The texts are added as new children, so those of the skill shown before have to go first.
  ui.m_skillNameNode->removeAllChildren();
  const std::string title = "<s 20><c ffe6afff>" + skillTitle(skill.itemId, skill.level) + strength.status +
                            (isLocked ? "<c d70000ff> (" + getLang("165135") + ")" : "");
  middleOf(ui.m_skillNameNode)->add(make<RichText>(title, 300))->setAnchorPoint({0.5, 0.5});
  ui.m_label_base->removeAllChildren();
  ui.m_label_base->add(make<RichText>(strength.lines, 450))->setAnchorPoint({0, 1});
  ui.m_skillDesc->setString(skillText(skill.itemId, skill.level));

  const auto highest = wholeNumber(getPropById(skill.itemId, "maxlv"));
  // At the highest level there is nothing ahead, so the text is empty. At level 4 of 5 both parts
  // describe level 5.
  ui.m_skillDescEx->setString(skill.level >= highest ? ""
                                                     : getLang("164450", skillText(skill.itemId, skill.level + 1)) +
                                                           "\n" + getLang("167020", skillText(skill.itemId, highest)));

  // Here boost_level alone decides, so these labels can show even when readStrength() found no
  // effects to list.
  const bool canBeStrengthened = !getPropById(skill.itemId, "boost_level").empty();
  ui.m_skillAddDesc->setVisible(canBeStrengthened);
  ui.m_skillAddEx->setVisible(canBeStrengthened);
  ui.m_skillAddDesc->setString(getLang("139249"));
}

void SkillDetail::showExperience(const DragonSkill& skill, const SkillMeal& meal) {
  // With 20 experience, a total of 50 and a need of 100, the bars get ratio(20, 100) and ratio(50,
  // 100), and the label tells the total.
  ui.m_curProgress->setScaleX(ratio(static_cast<double>(skill.exp), meal.getNeed()));
  ui.m_willProgress->setScaleX(ratio(meal.total(), meal.getNeed()));
  ui.m_progressLabel->setString(numberText(meal.total()) + "/" + numberText(meal.getNeed()));
}

}  // namespace kingdom
