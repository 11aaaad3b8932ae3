/*
 * A window with two buttons, the first for using a skill as it is and the second for using it with
 * its item. It reads the skill when it is built and passes the choice to SkillUser::use, which
 * does all checking. The user is held weakly, since the screen it stands in can go away while the
 * window is open.
 */
#include "game/skill/UseSkillDialog.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/skill/ActiveSkill.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class UseSkillViewItemView : public PopupView {
 public:
  UseSkillViewItemView(SkillUser& user, std::string skillId) : user(weakTo(user)), skillId(std::move(skillId)) {}

  void build() override {
    const auto skill = readActiveSkill(skillId);
    const auto asking = user.lock();
    // Without the skill's data or the asking screen there is nothing to show or to answer to, so
    // the window gives up before it loads its layout.
    if (!skill || !asking) return giveUp();
    load(ui);
    staysOpen = asking->getScreen() == SkillUser::Screen::Popup;
    coverScreen(ui.m_mainNode);
    // Set after coverScreen, so that the scale of 1 is the one that holds.
    if (staysOpen) ui.m_mainNode->setScale(1);
    ui.m_skillName->setString(skill->name);
    ui.m_descTxt->setString(skill->description);
    showIcon(*ui.m_head, {{skill->icon}});
    writeButtons();
    closeOnTouchOutside(ui.m_clickArea, {OutsideTouch::When::Both});
    ui.m_useBtn1.on([this] { use(false); });
    ui.m_useBtn2.on([this] { use(true); });
  }

 private:
  void writeButtons() {
    // For this skill the words stand on labels inside the effect nodes and the buttons' own titles
    // stay empty; otherwise they would appear twice. For other skills the nodes are hidden
    // together with their labels.
    const bool hasEffects = skillId == LordSkills::resources;
    ui.m_useBtn1->setTitle(hasEffects ? "" : getLang("150765"));
    ui.m_useBtn2->setTitle(hasEffects ? "" : getLang("150766"));
    ui.m_skillEffectNode1->setVisible(hasEffects);
    ui.m_skillEffectNode2->setVisible(hasEffects);
    ui.m_skillUse1->setString(getLang("150765"));
    ui.m_skillUse2->setString(getLang("150766"));
  }

  void use(bool withItem) {
    // The user and the id are taken into locals first, because closing may destroy this window and
    // its members before the call below.
    const auto asked = user.lock();
    const std::string id = skillId;
    if (!staysOpen) closeSelf();
    if (asked) asked->use(id, withItem);
  }

  struct Ui : Layout {
    Ui() : Layout("UseSkillViewCCB_ttt.ccbi") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_clickArea);
    OUTLET(Label, m_skillName);
    OUTLET(Label, m_descTxt);
    OUTLET(Node, m_head);
    OUTLET(ControlButton, m_useBtn1, "onUseClick1");
    OUTLET(ControlButton, m_useBtn2, "onUseClick2");
    OUTLET(Node, m_skillEffectNode1);
    OUTLET(Node, m_skillEffectNode2);
    OUTLET(Label, m_skillUse1, m_skillEffectNode1);
    OUTLET(Label, m_skillUse2, m_skillEffectNode2);
  } ui;
  WeakRef<SkillUser> user;
  std::string skillId;
  bool staysOpen = false;
};

}  // namespace

void openUseSkillDialog(SkillUser& user, const std::string& skillId) {
  openWindow(make<UseSkillViewItemView>(user, skillId));
}

}  // namespace kingdom
