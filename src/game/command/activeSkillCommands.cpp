/*
 * Sends the requests to use and to end a skill of the lord and books what the replies bring. Both
 * commands share a base that sends the skill's id and, when there is a lord, his uuid. After a use
 * the cooldown is booked first, then a protection time and goods, then what the kind of skill
 * gives. The notification for the screens comes last, so that they find the new state when they
 * hear of it.
 */
#include "game/command/activeSkillCommands.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/skill/ActiveSkill.h"
#include "game/skill/Lord.h"
#include "game/soldier/armies.h"
#include "game/utility/tables.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom {

namespace {

void tell(const char* notification, const Value& object = {}) {
  CCSafeNotificationCenter::postNotification(notification, object);
}

Value tools() { return host("ToolController").call("getInstance"); }

// The first notification is posted before the new value is written, the second after both writes.
// Without "stamina" nothing is written or told.
void bookStamina(const Value& told) {
  if (!told.has("stamina")) return;
  const Value world = host("WorldController").call("getInstance");
  tell("msg_stamine_add_eff");
  world.setProperty("currentStamine", told["stamina"].integer());
  world.setProperty("lastStamineTime", told["lastStaminaTime"].number());
  tell("msg_currentStamine");
}

void bookTraps(const Value& trap) {
  if (!trap.has("id") || trap["free"].text().empty()) return;
  const Value kind = host("GlobalData").call("getArmyInfoById", trap["id"]);
  // 20 free traps of a kind with power 3 add 60 to the fort's power. A negative product counts as
  // 0. For an unknown kind the fort's power stays, but "addPower" is still set to 0 and told.
  const double power = kind ? std::max(trap["free"].number() * kind.getProperty("power").number(), 0.0) : 0;
  const Value owner = playerRecord();
  if (kind) owner.setProperty("fortPower", owner.getProperty("fortPower").number() + power);
  owner.setProperty("addPower", power);
  tell(MSG_COLLECT_SOLDIER_ADD_POWER);
}

void bookUse(const std::string& skillId, const Value& reply) {
  lordSkillManager().call("updateOneSkillCDInfo", reply);
  constexpr const char* protection = "501051";
  if (reply["effectState"].has(protection))
    playerRecord().setProperty("resourceProtectTimeStamp", reply["effectState"][protection].number());
  if (reply.has("use_item")) tools().call("pushAddTool", reply["use_item"]);
  // A kind of skill without a case here gets just the bookings above.
  switch (lordSkillType(skillId)) {
    case LordSkillType::Traps: return bookTraps(reply["trap"]);
    case LordSkillType::Tool:
    case LordSkillType::Tools: host("ToolController").call("retUseTool", reply); return;
    case LordSkillType::Stamina: return bookStamina(reply["itemEffectObj"]);
    case LordSkillType::Rewards:
      if (!reply["reward"].empty()) host("GCMRewardController").call("retReward2", luaToArray(reply["reward"]), false);
      // Stamina stands under "stamina" here, but under "itemEffectObj" for a stamina skill.
      return bookStamina(reply["stamina"]);
    default: return;
  }
}

class LordSkillCommand : public LuaCommandBase {
 public:
  LordSkillCommand(std::string name, std::string skillId)
      : LuaCommandBase(std::move(name)), skillId(std::move(skillId)) {
    // The parameter of the same name has been moved from by now, so the member must be read.
    putParam("skillId", this->skillId);
    if (const Lord lord = Lord::own()) putParam("gUid", lord.uuid());
  }
  std::string paidFor() const override { return skillId; }
  std::string subject() const override { return "skillId"; }

 protected:
  void showError(const std::string& code) override { flyErrorText(code); }

  std::string skillId;
};

class UseSkillCommand : public LordSkillCommand {
 public:
  UseSkillCommand(const std::string& skillId, const std::string& itemId) : LordSkillCommand("skill.use", skillId) {
    // An empty id, an unknown item or a count of 0 leaves "useItem" out, and the skill is asked
    // for without an item.
    const auto item = itemId.empty() ? std::nullopt : getToolInfo(itemId);
    if (item && item->count > 0) putParam("useItem", item->uuid);
  }

 private:
  void succeeded(const Value& reply) override {
    const std::string used = reply["skillId"].text();
    // A reply that names no skill is neither booked nor told.
    if (used.empty()) return;
    bookUse(used, reply);
    tell(lordSkillUsed, reply.copy().set("cacheSkillId", used));
  }
  // The id comes from the command here, not from the reply as after a success.
  void refused(const Value& reply) override { tell(lordSkillRefused, reply.copy().set("cacheSkillId", skillId)); }
};

class CancelSkillCommand : public LordSkillCommand {
 public:
  explicit CancelSkillCommand(const std::string& skillId) : LordSkillCommand("skill.del", skillId) {}

 private:
  void succeeded(const Value& reply) override {
    if (reply["skillId"].text().empty()) return;
    // The cooldown is brought up to date before the two notifications, so that whoever hears them
    // reads the new one.
    lordSkillManager().call("updateOneSkillCDInfo", reply);
    tell("skill.del");
    tell(lordSkillEnded, reply["skillId"].text());
  }
};

}  // namespace

void useLordSkill(const std::string& skillId, const std::string& itemId) {
  make<UseSkillCommand>(skillId, itemId)->send();
}

void endLordSkill(const std::string& skillId) { make<CancelSkillCommand>(skillId)->send(); }

}  // namespace kingdom
