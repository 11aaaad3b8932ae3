/*
 * Lets the player choose skills to feed to a worn one and sends the choice as an upgrade. The
 * choice lives in one meal, measured against what the present level needs. refresh() reads the
 * skill and the food again and drops choices that are gone, pick() adds or removes one, and both
 * end in showMeal(), which redraws the list, the bar and the button. The button leads through
 * upgrade(), which may ask first, to send(), which closes the window.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/dragon/skillPicker.h"
#include "game/dragon/wornSkills.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player feeds skills to one that a dragon wears.
class DragonUpgradeSkillView : public SkillPickerView {
 public:
  using SkillPickerView::SkillPickerView;

  void build() override {
    loadPicker(ui, "164822");
    ui.m_upgradeBtn->setTitle(getLang("164824"));
    // Off until showMeal() finds something chosen.
    ui.m_upgradeBtn->setEnabled(false);
    ui.m_upgradeBtn.on([this] { upgrade(); });
  }

 private:
  void refresh() override {
    const auto found = DragonController::getDragonSkillInfoByUuid(skillUuid);
    const auto dragon = DragonController::getDragonInfoByUuid(dragonUuid);
    // If either is not found, the skill and the need read last stay in place and only the food is
    // read again.
    if (found && dragon) {
      skill = *found;
      ui.showWorn(skill, *dragon);
      ui.m_skillDescTxt->setString(skill.description + "\n" +
                                   getLang("164450", numberedSkillText(skill.itemId, skill.level + 1)) + "\n" +
                                   getLang("167020", numberedSkillText(skill.itemId, skill.maxLevel)));
      meal.serve(static_cast<double>(skill.exp), skillNeed(skill.itemId, skill.level));
    }
    food = skillsToFeed(DragonController::getDragonSkills(), skillUuid);
    // Highest quality first; as the sort is stable, skills of equal quality keep the order they
    // came in.
    std::ranges::stable_sort(food, std::greater(), &DragonSkill::quality);
    // A chosen skill may have left the food since the last refresh. It is taken out of the meal
    // here, so that it is neither counted nor sent.
    for (const auto& uuid : meal.uuids()) {
      if (std::ranges::find(food, uuid, &DragonSkill::uuid) == food.end()) meal.remove(uuid);
    }
    showMeal();
  }

  void showMeal() {
    std::vector<SkillChoice> choices;
    for (const auto& each : food) choices.push_back({each, meal.has(each.uuid)});
    ui.showChoices(std::move(choices), getLang("165023"));
    ui.m_progressTxt->setString(numberText(meal.total()) + "/" + numberText(meal.getNeed()));
    ui.m_progress->setScaleX(ratio(meal.total(), meal.getNeed()));
    // `isAsked` first, so that every refresh reads it and hears of it: what a tap shows hears nothing.
    ui.m_upgradeBtn->setEnabled(!isAsked(DragonController::skillChange) && !meal.uuids().empty());
    const bool isEnough = meal.total() >= meal.getNeed();
    ui.m_tipsTxt->setString(isEnough ? getLang("165041", levelReached(skill, meal.total())) : "");
  }

  void pick(const DragonSkill& choice) override {
    // A second tap takes a choice back. When the meal refuses a new one, nothing has changed, so a
    // hint is enough and the list is not redrawn.
    if (meal.has(choice.uuid)) {
      meal.remove(choice.uuid);
    } else if (!meal.add(choice)) {
      return hint(getLang("164835"));
    }
    showMeal();
  }

  void upgrade() {
    // One chosen skill of quality 3 or more is enough to ask first; a meal of qualities 1, 2 and 2
    // is sent at once.
    constexpr int precious = 3;
    const bool isPrecious = std::ranges::any_of(
        food, [this](const DragonSkill& each) { return each.quality >= precious && meal.has(each.uuid); });
    isPrecious ? void(YesNoDialog::show(getLang("164863"), whileAlive([this] { send(); }))) : send();
  }

  void send() {
    if (!ui.m_upgradeBtn->isEnabled()) return;  // turned off while the player was asked
    DragonController::upgradeDragonSkill(skillUuid, meal.uuids());
    closeSelf();
  }

  struct Ui : SkillPickerLayout {
    Ui() : SkillPickerLayout("DragonUpgradeSkill.ccbi") {}
    OUTLET(Node, m_progress);
    OUTLET(Label, m_progressTxt);
    OUTLET(Label, m_tipsTxt);
    OUTLET(ControlButton, m_upgradeBtn, "onClickUpgrade");
  } ui;
  DragonSkill skill;
  std::vector<DragonSkill> food;
  SkillMeal meal;
};
const RegisterScreen<DragonUpgradeSkillView> screen{"game.dragon.DragonUpgradeSkillView"};

}  // namespace

}  // namespace kingdom
