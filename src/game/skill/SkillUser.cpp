/*
 * Takes the press of a skill's button to the request that uses or ends the skill. Skills of
 * dragons and heroes go straight to their own code. For the lord's, press chooses between ending,
 * asking in a dialog and using at once, and the dialog comes back through use. There the rules are
 * checked before the skill takes its own path, and requests leave through sendUse or sendEnd. The
 * observer made in the constructor shows the reply.
 */
#include "game/skill/SkillUser.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "game/command/activeSkillCommands.h"
#include "game/hero/skillActions.h"
#include "game/skill/ActiveSkill.h"
#include "game/skill/Lord.h"
#include "game/skill/UseSkillDialog.h"
#include "game/skill/showSkill.h"
#include "game/skill/skillRules.h"
#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

void tellWhy(const std::string& text) { host("YesNoDialog").call("showYesDialog", text); }

// The whole gift has to fit: with a maximum of 100, 70 is still fine and 71 is not.
bool hasRoomForStamina() {
  constexpr std::int64_t given = 30;
  const std::int64_t most = sharedData().getProperty("MaxStamina").integer();
  return ownedResource(WorldResourceType::Stamina) + given <= most;
}

/// Why the active dragon's intimacy can't be filled; "" when it can.
std::string whyNoIntimacy(const std::optional<Dragon>& dragon) {
  if (!isFunOpenByKey("dragon_science_skill")) return "164662";
  if (!dragon) return "164641";
  if (dragon->inMarch) return "164642";
  return dragon->intimacy > dragon->intimacyLimit ? "164643" : "";
}

}  // namespace

SkillUser::SkillUser(Screen screen) : screen(screen) {
  // The observer is added to this node because its callback uses it. The member is written as
  // this->screen since the parameter of the same name hides it.
  add(make<Observer>(lordSkillUsed, [this](const Value& reply) { showLordSkill(reply, this->screen); }));
}

bool SkillUser::canEnd(const std::string& id) const {
  // The war cry can be ended on both screens, the guard only on the panel, other skills on
  // neither.
  if (id != LordSkills::warCry && (screen == Screen::Popup || id != LordSkills::guard)) return false;
  const auto skill = readActiveSkill(id);
  return skill && skill->isOn;
}

bool SkillUser::hasChoice(const std::string& id) const {
  return id == LordSkills::warCry || id == LordSkills::resources || id == LordSkills::support ||
         (screen == Screen::Panel && id == LordSkills::guard);
}

void SkillUser::press(const std::string& id) {
  if (isAsked(id)) return;
  switch (ownerOfSkill(id)) {
    case SkillOwner::Lord:
      // Has to come before hasChoice, which is also true for a war cry that is on and would open
      // the dialog instead of ending it.
      if (canEnd(id)) {
        sendEnd(id);
      } else if (hasChoice(id)) {
        openUseSkillDialog(*this, id);
      } else {
        use(id);
      }
      return;
    case SkillOwner::Dragon: return DragonActiveSkillManager::startUseSkill(id);
    case SkillOwner::Hero: return useLearntSkill({{id}});
    case SkillOwner::None: return;
  }
}

// The dialog may call this long after the press, so the log-in and the rules are checked here and
// not in press.
void SkillUser::use(const std::string& id, bool withItem) {
  if (!Lord::own()) return;
  if (id == LordSkills::stamina && !hasRoomForStamina()) return hint(getLang("168034"));
  if (const std::string reason = whyNotUsable(id, screen); !reason.empty()) {
    YesNoDialog::show(reason);
  } else if (id == LordSkills::resources) {
    bringResources(withItem);
  } else if (id == LordSkills::warCry && isLordSkillActivated(id)) {
    // A war cry at work is not sent again; the player is asked, and a yes ends it. The id is
    // copied into the callback, as the reference may be gone by the time of the answer.
    YesNoDialog::show(getLang("168036"), whileAlive(*this, [this, id] { sendEnd(id); }));
  } else if (id == LordSkills::intimacy) {
    fillIntimacy();
  } else {
    replaceBuff(id, withItem);
  }
}

void SkillUser::bringResources(bool withItem) {
  constexpr int chosenByItem = 4;
  const Value world = host("WorldController").call("getInstance");
  // Without the item one of the numbers below 4 is drawn; 4 itself is kept for the item. Nothing
  // is sent to use the skill here, the player is only taken to the world.
  const std::int64_t resource = withItem ? chosenByItem : engine().random.integer(0, chosenByItem - 1);
  world.setProperty("openAddResourceType", resource);
  goToTile(host("WorldController").call("getIndexByPoint", world.getProperty("selfPoint")).integer());
}

void SkillUser::fillIntimacy() {
  const auto dragon = DragonController::getActiveDragonInfo();
  // The reason is checked before the dragon's fields are read below, because it also covers the
  // case that there is no dragon.
  if (const std::string reason = whyNoIntimacy(dragon); !reason.empty()) {
    YesNoDialog::show(getLang(reason));
    return;
  }
  const std::string question = getLang("164640", getLang(dragon->name), dragon->nickName, numberText(dragon->intimacy));
  host("YesNoDialog")
      .call("showYesNoFun", question, whileAlive(*this, [this] { sendUse(LordSkills::intimacy, false); }),
            getLang("confirm"), getLang("cancel_btn_label"));
}

void SkillUser::replaceBuff(const std::string& id, bool withItem) {
  // Only a new buff is sent at once. A weaker one is refused with a text, and one that would
  // replace another waits for the player's yes.
  switch (buffChangeBy(id)) {
    case BuffChange::New: return sendUse(id, withItem);
    case BuffChange::TooWeak: return tellWhy(getLang("101433"));
    case BuffChange::Replaces:
      YesNoDialog::show(getLang("101454"), whileAlive(*this, [this, id, withItem] { sendUse(id, withItem); }));
  }
}

void SkillUser::sendUse(const std::string& id, bool withItem) {
  // Checked again although press has done so, because a confirmation or the dialog can lead here
  // later.
  if (isAsked(id)) return;
  const Value timer = lordSkillManager().call("getSkillCDInfoById", id);
  // A skill of this type is refused while its timer has a "stat" other than 0; without a timer it
  // goes through.
  if (lordSkillType(id) == LordSkillType::Once && timer && timer.getProperty("stat").integer() != 0)
    return tellWhy(getLang("105465"));
  useLordSkill(id, withItem ? CCCommonUtilsForLua::getPropById(id, "item") : "");
}

void SkillUser::sendEnd(const std::string& id) {
  if (!isAsked(id)) endLordSkill(id);
}

}  // namespace kingdom
