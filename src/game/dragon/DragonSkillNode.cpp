/*
 * Builds two kinds of tappable skill icons: a plain one that runs the caller's callback, and one
 * for a worn skill that opens the level-up or the change window itself. The second looks up its
 * skill and dragon once, in the constructor, and its tap handlers keep copies of the uuids and
 * flags found there. Both classes are local to this file, so callers get them as plain nodes from
 * the two create functions.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/NewDragon/skillIcon.h"
#include "game/dragon/wornSkills.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class DragonSkillNode : public Node {
 public:
  DragonSkillNode(const std::string& skillId, std::function<void()> tapped) {
    CustomUtility::LoadUi(ui, *this);
    showSkillIcon(*ui.m_picNode, skillId, {.side = 100, .frameSide = 100});
    if (ui.m_lock) ui.m_lock->setVisible(false);
    add(make<TapTracker>())->addArea(ui.nodeccb, std::move(tapped));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonSkillNode.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_lock);
  } ui;
};

/// It shows what it found when it was made; its owner makes a new one to show a change.
class DragonSkillNodeWithUp : public Node {
 public:
  DragonSkillNodeWithUp(const std::string& skillUuid, const std::string& dragonUuid) {
    CustomUtility::LoadUi(ui, *this);
    const auto skill = DragonController::getDragonSkillInfoByUuid(skillUuid);
    const auto dragon = DragonController::getDragonInfoByUuid(dragonUuid);
    // When either uuid leads to nothing, the layout stays as it was loaded and no taps are set up.
    if (!skill || !dragon) return;
    showSkillIcon(*ui.m_picNode, skill->itemId, {.side = 100, .frameSide = 100});
    addSlotGlow(*ui.m_picNode, slotQuality(*dragon, skill->index));
    ui.m_level->setString(std::to_string(skill->level));
    const bool isLocked = isSlotLocked(*dragon, *skill);
    ui.m_lock->setVisible(isLocked);
    // At level 5 of 5 the button is hidden, just as it is for a locked slot or a closed feature.
    ui.m_up->setVisible(skill->level < skill->maxLevel && isOpenNow("dragon_skill_levelup") && !isLocked);

    const Value window{{"skillUuid", skillUuid}, {"dragonUuid", dragonUuid}};
    const bool isFixed = CCCommonUtilsForLua::getPropById(skill->itemId, "type") == "2";
    const auto taps = add(make<TapTracker>(liftInside()));
    taps->addButton(ui.m_up, [window] { open("dragon_skill_levelup", "game.dragon.DragonUpgradeSkillView", window); });
    // Captures by value, since the handler outlives the constructor's locals. A skill that is both
    // fixed and locked gets the hint for the fixed one.
    taps->addArea(ui.m_touchNode, [=] {
      if (isFixed) return hint(getLang("164828"));
      if (isLocked) return hint(getLang("164831"));
      open("dragon_skill_learn", "game.dragon.DragonChangeSkillView", window);
    });
  }

 private:
  // The feature is asked about at the tap, so one that has closed since the icon was made gives a
  // hint instead of a window.
  static void open(const char* feature, const char* path, const Value& arguments) {
    isOpenNow(feature) ? void(openWindow(path, arguments)) : hint(getLang("164560"));
  }

  struct Ui : Layout {
    Ui() : Layout("DragonSkillNodeWithUp.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_level);
    OUTLET(Node, m_lock);
    OUTLET(Sprite, m_up);
    OUTLET(Node, m_touchNode);
  } ui;
};

}  // namespace

Ref<Node> createDragonSkillNode(const std::string& skillId, std::function<void()> tapped) {
  return make<DragonSkillNode>(skillId, std::move(tapped));
}

Ref<Node> createDragonSkillNodeWithUp(const std::string& skillUuid, const std::string& dragonUuid) {
  return make<DragonSkillNodeWithUp>(skillUuid, dragonUuid);
}

}  // namespace kingdom
