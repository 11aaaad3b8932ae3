/*
 * Lets the player choose one of the owned skills to replace a skill that a dragon wears. refresh()
 * reads the worn skill and the dragon, and works out what the slot takes and which skills are on
 * offer. showPicked() then draws the offer, the picked skill and the button. A tap goes to pick(),
 * which checks the choice against the slot from the last refresh and draws again, and replace()
 * sends the request and closes the window.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/dragon/skillPicker.h"
#include "game/dragon/wornSkills.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player puts another skill in the place of one that a dragon wears.
class DragonChangeSkillView : public SkillPickerView {
 public:
  using SkillPickerView::SkillPickerView;

  void build() override {
    // Without the dragon there is nothing to show, so the window gives up before its layout is
    // loaded.
    if (!DragonController::getDragonInfoByUuid(dragonUuid)) return giveUp();
    loadPicker(ui, "164821");
    ui.m_btnMsgLabel->setString(getLang("164823"));
    ui.m_replaceBtn.on([this] { replace(); });
  }

 private:
  void refresh() override {
    const auto worn = DragonController::getDragonSkillInfoByUuid(skillUuid);
    const auto dragon = DragonController::getDragonInfoByUuid(dragonUuid);
    // If the skill or the dragon is gone, the slot and the offer keep their former values, and
    // only the lower part is drawn again.
    if (worn && dragon) {
      const auto owned = DragonController::getDragonSkills();
      // A special skill fits if it replaces a special one or if the dragon wears none. If the worn
      // skill is ordinary and another slot holds a special one, it doesn't fit, as the dragon
      // would end up with two.
      slot = {.quality = slotQuality(*dragon, worn->index), .takesSpecial = worn->isSpecial || !wearsSpecial(*dragon)};
      learnable = skillsToLearn(owned, *dragon, *worn, &DragonSkill::learners);
      ui.showWorn(*worn, *dragon);
      ui.m_skillDescTxt->setString(worn->description);
    }
    showPicked();
  }

  static bool wearsSpecial(const Dragon& dragon) {
    return std::ranges::any_of(dragon.skills, [](const std::string& uuid) {
      const auto skill = DragonController::getDragonSkillInfoByUuid(uuid);
      // A uuid that the controller doesn't know counts as not special.
      return skill && skill->isSpecial;
    });
  }

  void showPicked() {
    // The pick is looked up again each time, because a refresh may have changed the offer. One
    // that is no longer there is cleared, so that replace() can't send it.
    const auto found = std::ranges::find(learnable, picked, &DragonSkill::uuid);
    const DragonSkill* skill = found == learnable.end() ? nullptr : &*found;
    if (!skill) picked.clear();
    std::vector<SkillChoice> choices;
    for (const auto& each : learnable) choices.push_back({each, each.uuid == picked});
    ui.showChoices(std::move(choices), getLang("165022"));

    // Goes back to the state without a pick first. Otherwise the picture of the previous pick
    // would remain under the new one.
    ui.m_skillPicNode1->removeAllChildren();
    ui.m_skillNameTxt1->setString(getLang("164861"));
    if (skill) SkillPickerLayout::showSkill(*skill, *ui.m_skillPicNode1, *ui.m_skillNameTxt1);
    ui.m_skillDescTxt1->setString(skill ? skill->description : "");
    ui.m_inBtnGoldNum->setString(skill ? CCCommonUtilsForLua::getPropById(skill->itemId, "learn_gold") : "0");
    // `isAsked` first, so that every refresh reads it and hears of it: what a tap shows hears nothing.
    ui.m_replaceBtn->setEnabled(!isAsked(DragonController::skillChange) && skill);
  }

  // A tap on the picked skill takes the pick back. A choice that doesn't fit only gives a hint and
  // leaves the earlier pick alone: in a slot of quality 3, a skill of quality 4 is turned down and
  // one of quality 3 is taken.
  void pick(const DragonSkill& choice) override {
    if (choice.uuid == picked) {
      picked.clear();
    } else if (choice.quality > slot.quality) {
      return hint(getLang("165255"));
    } else if (choice.isSpecial && !slot.takesSpecial) {
      return hint(getLang("164830"));
    } else {
      picked = choice.uuid;
    }
    showPicked();
  }

  void replace() {
    // The dragon may have gone while the window was open; then nothing is sent. An empty pick
    // doesn't get here through the button, which showPicked() turns off without a skill.
    if (!DragonController::getDragonInfoByUuid(dragonUuid)) return;
    DragonController::replaceDragonSkill(skillUuid, picked, dragonUuid);
    closeSelf();
  }

  struct Ui : SkillPickerLayout {
    Ui() : SkillPickerLayout("DragonReplaceSkill.ccbi") {}
    OUTLET(Node, m_skillPicNode1);
    OUTLET(Label, m_skillNameTxt1);
    OUTLET(Label, m_skillDescTxt1);
    OUTLET(ControlButton, m_replaceBtn, "onClickReplace");
    OUTLET(Label, m_btnMsgLabel);
    OUTLET(Label, m_inBtnGoldNum);
  } ui;
  /// What the slot takes. A dragon wears one special skill at most.
  struct Slot {
    std::int64_t quality = 0;
    bool takesSpecial = false;
  };
  // Until a refresh has found skill and dragon, the defaults turn down special skills and those
  // with a quality above 0.
  Slot slot;
  std::vector<DragonSkill> learnable;
  std::string picked;  ///< the uuid, or ""
};
const RegisterScreen<DragonChangeSkillView> screen{"game.dragon.DragonChangeSkillView"};

}  // namespace

}  // namespace kingdom
