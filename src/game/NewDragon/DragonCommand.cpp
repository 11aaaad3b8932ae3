// What the dragon manager asks of the server.

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonManager.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// A request about dragons. Its reply names what has changed.
class DragonCommand : public LuaCommandBase {
 public:
  /// The uuid of a dragon or a skill that is paid for, or "".
  DragonCommand(const std::string& request, const Value& params, std::string paid = {})
      : LuaCommandBase("petdragon." + request), paid(std::move(paid)) {
    // The parameters stay with the command: isSentInTurn() looks for the name in them, and
    // readReply() gets them beside the reply.
    for (const auto& [key, value] : params.entries()) putParam(key, value);
  }
  std::string paidFor() const override { return paid; }
  /// A name is shared or not as it was asked; the reply doesn't tell.
  bool isSentInTurn() const override { return getData().has("nickName") || LuaCommandBase::isSentInTurn(); }

 private:
  void succeeded(const Value& params) override { DragonManager::getInstance().readReply(params, getData()); }
  // It is unknown whether the server carried out a request that got lost, so after a paid one
  // everything is asked for again. That question goes through send() and isn't paid, so losing it
  // doesn't start another.
  void lost() override {
    if (!paid.empty()) DragonManager::getInstance().updateDragonInfo();
  }

  const std::string paid;
};

void send(const std::string& request, const Value& params) { make<DragonCommand>(request, params)->send(); }

/// Sends what takes items, gold, resources or intimacy.
void pay(const std::string& request, const Value& params) {
  // The "uuid" among the parameters marks the request as paid. It is the skill's for the skill
  // requests and the dragon's for the others; without it, a loss would go unnoticed.
  make<DragonCommand>(request, params, params["uuid"].text())->send();
}

}  // namespace

// The keys are tested one by one, not as alternatives, since a reply may carry several. Whole
// lists are read first, so that single records apply on top of them.
void DragonManager::readReply(const Value& params, const Value& request) {
  if (params.has("userPetDragonList") || params.has("petdragonSkillList")) init(params);
  if (const Value& record = params["dragon"])
    getDragonInfoByUuid(record["uuid"].text()) ? refreshDragonInfo(record) : addNewDragonInfo(record);
  if (params.has("newUseUuid")) updateActiveDragonInfo(params);
  // "petDragonUid" comes with names and with skills alike; the second key tells which. Whether the
  // name is shared is known from the request alone.
  if (params.has("petDragonUid") && params.has("nickName")) updateDragonNickName(params, request["share"].flag());
  if (params.has("petDragonUid") && params.has("skillInfo"))
    refreshDragonSkillByUuid(params["petDragonUid"].text(), params["skillInfo"].text());
  if (params.has("inMarch")) setDragonMarchState(params);
  if (params.has("exist")) CCSafeNotificationCenter::postNotification("msg_nickname_checked", params);

  if (!params.has("skills") && !params.has("consumedSkills")) return;
  // New and changed skills go in before the consumed ones go out, and effects and views follow
  // once for the whole reply. An upgrade that eats two materials thus causes one recalculation,
  // not three.
  for (const Value& record : params["skills"].items()) createDragonSkillInfo(record);
  for (const Value& uuid : params["consumedSkills"].items()) removeDragonSkillInfoByUuid(uuid.text());
  initDragonEffect();
  CCSafeNotificationCenter::postNotification(MSG_DRAGON_SKILL_REFRESH_VIEW);
}

void DragonManager::updateDragonInfo() { send("info.all", {}); }

void DragonManager::updateDragonInfoByUuid(const std::string& uuid) {
  if (!uuid.empty()) send("info", {{"uuid", uuid}});
}

void DragonManager::changeActiveDragon(const std::string& uuid) {
  if (!uuid.empty()) send("use", {{"uuid", uuid}});
}

void DragonManager::speedUpDragonEgg(const std::string& uuid, const std::string& itemUuid, std::int64_t count) {
  if (!uuid.empty() && !itemUuid.empty() && count != 0)
    pay("incubate.speedup", {{"uuid", uuid}, {"itemUuid", itemUuid}, {"num", count}});
}

// An egg still hatching answers with the time left: an end at 1000 and a clock at 940 show 60
// seconds. A hatched one takes two taps, the first of which stays on the client and the second
// asks for the birth.
void DragonManager::handleClickDragon() {
  const DragonInfo* active = getActiveDragonInfo();
  if (!active) return;
  const double left = active->incubateEndTime - static_cast<double>(getTimeStamp());
  if (active->dragonState == DragonState::Hatching && left > 0) hint(getLang("167000", format_time(left)));
  if (active->dragonState != DragonState::Hatched) return;
  if (!active->clickTimes) {
    // `active` points to a constant, so the mark is set through the map, whose key is the dragon's
    // kind.
    dragons.at(active->baseId).clickTimes = true;
    CCSafeNotificationCenter::postNotification("msg_dragon_click_egg");
  } else {
    send("born", {{"uuid", active->uuid}});
    CCSafeNotificationCenter::postNotification("msg_dragon_borning");
  }
}

void DragonManager::clickDragonBubble() {
  const DragonInfo* active = getActiveDragonInfo();
  // The number of clicks left isn't lowered here.
  if (active && active->leftClickBubbleTimes > 0) send("click", {{"uuid", active->uuid}});
}

void DragonManager::startHatchingDragon() {
  if (const DragonInfo* active = getActiveDragonInfo()) send("incubate", {{"uuid", active->uuid}});
}

// Sends the same request as the second tap on the active egg, but for any known dragon. Its state
// isn't checked, so the caller has to know that the egg has hatched.
void DragonManager::dragonHatchingFinish(const std::string& uuid) {
  if (getDragonInfoByUuid(uuid)) send("born", {{"uuid", uuid}});
}

void DragonManager::addIntimacyByType(const std::string& uuid, std::int64_t commType) {
  if (!uuid.empty()) send("communicate", {{"uuid", uuid}, {"commType", commType}});
}

void DragonManager::addIntimacyByUsingTool(const std::string& uuid, const std::string& itemUuid, std::int64_t count) {
  if (!uuid.empty()) pay("gift", {{"uuid", uuid}, {"itemUuid", itemUuid}, {"num", count}});
}

void DragonManager::sendDragonToExplore(const std::string& uuid, std::int64_t exploreType) {
  if (!uuid.empty()) pay("travel", {{"uuid", uuid}, {"travelType", exploreType}});
}

void DragonManager::callBackDragonFromExplore(const std::string& uuid) {
  if (!uuid.empty()) send("travel.callback", {{"uuid", uuid}});
}

void DragonManager::getExploreReward(const std::string& uuid, bool share) {
  if (!uuid.empty()) send("travel.reward", {{"uuid", uuid}, {"share", share}});
}

void DragonManager::addDragonExp(const std::string& uuid, bool gold, std::int64_t count) {
  if (!uuid.empty()) pay("exp", {{"uuid", uuid}, {"gold", gold}, {"num", count}});
}

void DragonManager::upgradeDragon(const std::string& uuid) {
  if (!uuid.empty()) pay("upgrade", {{"uuid", uuid}});
}

void DragonManager::upgradeDragonSkill(const std::string& skillUuid, const Value& materials) {
  // Nothing is sent without materials, or while the player has no skills at all.
  if (!skillUuid.empty() && !skills.empty() && !materials.empty())
    pay("skill.upgrade", {{"uuid", skillUuid}, {"materials", materials}});
}

void DragonManager::replaceDragonSkill(const std::string& skillUuid, const std::string& replaceUuid,
                                       const std::string& dragonUuid) {
  // Both skills have to be known to the client. The request counts as paid for `skillUuid`, not
  // for the dragon.
  if (getDragonSkillInfoByUuid(skillUuid) && getDragonSkillInfoByUuid(replaceUuid))
    pay("skill.change", {{"uuid", skillUuid}, {"replaceUuid", replaceUuid}, {"petDragonUid", dragonUuid}});
}

void DragonManager::dragonChangeNickName(const std::string& uuid, const std::string& name, bool share) {
  const Value params{{"petDragonUid", uuid}, {"nickName", name}, {"share", share}};
  // Built by hand because the dragon stands under "petDragonUid" here: pay() would find no "uuid"
  // and treat the request as free.
  if (!uuid.empty()) make<DragonCommand>("nickname.set", params, uuid)->send();
}

// Carries "nickName" and is therefore sent in turn like the renaming, though it costs nothing. The
// answer goes out as "msg_nickname_checked".
void DragonManager::checkDragonNickName(const std::string& name) { send("nickname.check", {{"nickName", name}}); }

}  // namespace kingdom
