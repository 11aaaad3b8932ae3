/*
 * Shows one active skill and keeps its button up to date. refresh takes a skill id, draws the
 * picture once and then calls showState, which a one-second ticker and askedNews repeat, reading
 * the skill anew each time so that countdown and buttons follow it. A press goes to the shared
 * SkillUser or to the place of learning; a resting finger is reported through the held callback.
 */
#include "game/CommonPopup/ActiveSkillCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/skill/learnSkill.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/Ticker.h"
#include "screen/icons.h"

namespace kingdom {

ActiveSkillCell::ActiveSkillCell(SkillUser& user, const Ref<Node>& visible,
                                 std::function<void(ActiveSkillCell&, bool)> held)
    : user(weakTo(user)) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_greenButton.on([this] {
    // The cell holds its user weakly, so a press after the user is gone does nothing; id is read
    // at the press, since refresh may have given the cell another skill.
    if (const auto asked = this->user.lock()) asked->press(id);
  });
  ui.m_yellowButton.on([this] { goToLearnSkill(std::string(id)); });
  // A finger may move to the side and, to scroll the list, a little up or down.
  const double slip = CCCommonUtilsForLua::isIosAndroidPad() ? 240 : 100;
  const auto finger = add(make<TapTracker>(TapLimit{.distance = slip, .way = TapLimit::UpAndDown, .wholeWay = true}));
  finger->addArea(
      ui.m_bg, [] {}, visible);
  finger->held = [this, held = std::move(held)](bool isDown) { held(*this, isDown); };
  add(make<Observer>(askedNews, [this](const Value&) { showState(); }));
  add(make<Ticker>(1, [this] { showState(); }));
}

void ActiveSkillCell::refresh(const std::string& shown) {
  id = shown;
  // A reused cell still carries the previous skill's lock, dragon head and grey tint; they must go
  // first, because showPicture is skipped when the skill can't be read.
  ui.m_lockSprite->setVisible(false);
  ui.m_dragonNode->setVisible(false);
  ui.m_dragonHeadNode->setVisible(false);
  CCCommonUtilsForLua::setSpriteGray(ui.m_picSprite, false);
  if (const auto skill = readActiveSkill(id)) showPicture(*skill);
  showState();
}

void ActiveSkillCell::showPicture(const ActiveSkill& skill) {
  const double side = skill.owner == SkillOwner::Lord ? 110 : skill.owner == SkillOwner::Dragon ? 100 : 95;
  if (!changePicture(*ui.m_picSprite, skill.icon)) changePicture(*ui.m_picSprite, "dragon_skill_1.png");
  ui.m_picSprite->setScale(1);
  CCCommonUtilsForLua::setSpriteMaxSize(ui.m_picSprite, side);
  CCCommonUtilsForLua::setSpriteGray(ui.m_picSprite, !skill.isLearnt);
  ui.m_lockSprite->setVisible(skill.owner == SkillOwner::Lord && !skill.isLearnt);
  if (skill.owner == SkillOwner::Dragon) showDragon();
}

/// The head of the dragon that has the skill.
void ActiveSkillCell::showDragon() {
  using CCCommonUtilsForLua::getPropById;
  constexpr int radius = 35;
  ui.m_dragonNode->setVisible(true);
  ui.m_dragonHeadNode->setVisible(true);
  // A reused cell may hold the former head, and addChild would put the new one beside it.
  ui.m_dragonHeadNode->removeAllChildren();
  const auto frame = CCLoadSprite::loadResource(getPropById(getPropById(id, "born_dragon"), "head_icon") + ".png");
  if (!frame) return;
  const auto head = host("QZRoundSprite").call("createWithSpriteFrame", frame, radius).object<Node>();
  if (!head) return;
  head->setScale(0.3);
  ui.m_dragonHeadNode->addChild(head);
}

void ActiveSkillCell::showState() {
  const auto skill = readActiveSkill(id);
  // Without a skill both buttons stay hidden; otherwise exactly one shows, by whether the skill is
  // learnt.
  ui.m_greenButton->setVisible(skill && skill->isLearnt);
  ui.m_yellowButton->setVisible(skill && !skill->isLearnt);
  ui.m_greenButton->setEnabled(skill && !skill->isResting() && !isAsked(id));
  if (skill) {
    showCaption(*skill);
  } else {
    say("");
  }
}

void ActiveSkillCell::showCaption(const ActiveSkill& skill) {
  if (!skill.isLearnt) return say(getLang("118006"));
  // A running effect outranks the cool-down: with effectLeft 30 and coolDownLeft 600 the color is
  // runningSkill, and a time shown below is the 30.
  const Color color = skill.effectLeft > 0 ? runningSkill : skill.coolDownLeft > 0 ? coolingSkill : colors::white;
  if (skill.isOn) return say(getLang("108532"), color);
  if (!skill.isResting()) return say(getLang("105460"));
  say(format_time(skill.effectLeft > 0 ? skill.effectLeft : skill.coolDownLeft), color);
}

void ActiveSkillCell::say(const std::string& caption, Color color) {
  ui.m_btnLabel->setString(caption);
  ui.m_btnLabel->setColor(color);
}

}  // namespace kingdom
