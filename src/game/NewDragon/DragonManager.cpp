/*
 * Keeps the player's dragons, their skills and the effects of the dragon in use, as told by the
 * server. Records arrive through init() or the refresh and update methods and are stored by baseId
 * for dragons and by uuid for skills; notifications then tell the screens to redraw. effects is
 * derived from the other two: initDragonEffect() rebuilds it from the dragon whose useFlag is set,
 * so flags and skills must be stored before it runs. The questions further down read this state,
 * and a frame callback watches the active dragon.
 */
#include "game/NewDragon/DragonManager.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/effects.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/names.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;
using CCSafeNotificationCenter::postNotification;

/// Once for each trip, however often the player logs in before he takes what the dragon has found.
void tellOfTrip(const DragonInfo& dragon) {
  const bool isBack = dragon.exploreState == DragonExploreState::Rewarding;
  const std::string told = "DRAGON_TRIP_TOLD" + dragon.uuid;
  // The stored flag is compared with the present state, so the same state does nothing at the next
  // login. When the dragon leaves Rewarding the flag goes back to false, which lets the next trip
  // be told again.
  if (engine().defaults.getBoolForKey(told) == isBack) return;
  engine().defaults.setBoolForKey(told, isBack);
  if (!isBack) return;
  if (dragon.exploreType == 3) host("ActivityController").call("facebookPostMethod", "dragon_8hr_tour");
  if (dragon.exploreType == 4) host("ActivityController").call("facebookPostMethod", "dragon_12hr_tour");
}

/// Lets the device tell the player when the egg has hatched.
void scheduleNotice(const DragonInfo& dragon) {
  constexpr int hatched = 167001;
  const double left = dragon.incubateEndTime - static_cast<double>(getTimeStamp());
  // An egg that should be ready by now needs no notice. With an end time of 1000 at time 400, left
  // is 600.
  if (dragon.dragonState != DragonState::Hatching || left <= 0) return;
  host("LuaController").call("pushNotice", hatched, left, getLang(hatched), "0", "6", 22);
}

void registerResources(const std::string& baseId) {
  const std::string checksum = getPropById(baseId, isIOS() ? "md5" : "androidmd5");
  host("DynamicResourceController2").call("initDragonResource", getPropById(baseId, "package_name"), checksum);
}

void shareNickName(const DragonInfo& dragon) {
  const std::string kind = nameById(dragon.baseId);
  constexpr const char* renamed = "164576";
  host("ChatController")
      .call("sendCountryChat", getLang(renamed, kind, dragon.nickName), 2, 1, "", renamed,
            Value::list({kind, dragon.nickName}));
}

std::string downloaded(const std::string& file) { return engine().files.getWritablePath() + "dresource/" + file; }

/// Null without such a dragon.
template <class Dragons>
auto* findDragon(Dragons& dragons, const std::string& uuid) {
  // Searches one by one, since dragons is keyed by baseId. Kinds the player does not own sit in
  // the same map without a uuid, so an empty uuid must be refused or it would match one of them.
  // The template gives a const or a changeable pointer to suit the map.
  const auto found = std::ranges::find_if(dragons, [&](auto& entry) { return entry.second.uuid == uuid; });
  return uuid.empty() || found == dragons.end() ? nullptr : &found->second;
}

}  // namespace

// The frame callback holds this, so it must not outlive the manager.
DragonManager::~DragonManager() { unscheduleScriptFunc(entry); }

void DragonManager::init(const Value& params) {
  // A further init() without forget() in between must not schedule a second callback.
  if (entry == Scheduler::none) entry = scheduleScriptFunc([this](double) { onEnterFrame(); });
  // Dragons come first, since initDragonSkillInfo() ends by working out effects from both.
  initDragonInfo(params);
  initDragonSkillInfo(params);
}

// Empties what belongs to the player but leaves config. Setting entry back to none is what lets
// init() schedule again.
void DragonManager::forget() {
  unscheduleScriptFunc(entry);
  entry = Scheduler::none;
  dragons.clear();
  skills.clear();
  effects.clear();
}

void DragonManager::initDragonDataConfig(const Value& params) {
  if (!params["dragon"].empty()) config = params["dragon"].copy();
}

double DragonManager::getDataConfig(std::string_view key, double fallback) const {
  const Value& value = config[key];
  // Accepts a number given as text or as a number; a value of another kind gives the fallback.
  return value.isText() ? toNumber(value.textRef(), fallback) : value.isNumber() ? value.number() : fallback;
}

// What the server tells

void DragonManager::initDragonInfo(const Value& params) {
  if (!params["userPetDragonList"].isList()) return;
  // The player's records go in first, so that the loop below adds a bare entry just for kinds that
  // are still absent and switched on, and never covers a real dragon.
  for (const Value& record : params["userPetDragonList"].items()) registerResources(createDragonInfo(record).baseId);
  for (const auto& [baseId, row] : CCCommonUtilsForLua::getGroupByKey("dragon_base").entries()) {
    if (dragons.contains(baseId) || !host("CCCommonUtilsForLua").call("isPropOnById", baseId).flag()) continue;
    DragonInfo& kind = dragons[baseId];
    kind.baseId = baseId;
    kind.order = row["order"].integer();
  }
  postNotification(MSG_DRAGON_ACTIVE_CHANGED);
}

void DragonManager::initDragonSkillInfo(const Value& params) {
  if (!params["petdragonSkillList"].isList()) return;
  for (const Value& record : params["petdragonSkillList"].items()) createDragonSkillInfo(record);
  initDragonEffect();
  postNotification(MSG_DRAGON_SKILL_REFRESH_VIEW);
}

const DragonInfo& DragonManager::createDragonInfo(const Value& record) {
  DragonInfo dragon = readDragonInfo(record);
  tellOfTrip(dragon);
  scheduleNotice(dragon);
  const std::string kind = dragon.baseId;
  // There is one dragon for each baseId: a new record replaces the former entry as a whole, fields
  // changed locally included.
  return dragons[kind] = std::move(dragon);
}

const DragonSkillInfo& DragonManager::createDragonSkillInfo(const Value& record) {
  DragonSkillInfo skill = readDragonSkillInfo(record);
  const std::string uuid = skill.uuid;
  return skills[uuid] = std::move(skill);
}

void DragonManager::refreshDragonInfo(const Value& record) {
  createDragonInfo(record);
  // Level or skills may differ in the new record, so the effects are worked out again before the
  // screens hear of it.
  initDragonEffect();
  postNotification(MSG_DRAGON_REFRESH_VIEW);
}

void DragonManager::addNewDragonInfo(const Value& record) {
  createDragonInfo(record);
  postNotification(MSG_DRAGON_REFRESH_VIEW);
}

void DragonManager::updateActiveDragonInfo(const Value& params) {
  // Both flags have to change before initDragonEffect(), which takes the skills of each dragon
  // whose flag is set. An unknown or empty uuid is passed over.
  if (auto* former = findDragon(dragons, params["oldUseUuid"].text())) former->useFlag = false;
  if (auto* active = findDragon(dragons, params["newUseUuid"].text())) active->useFlag = true;
  initDragonEffect();
  hint(getLang("164582"));
  postNotification(MSG_DRAGON_REFRESH_VIEW);
  postNotification(MSG_DRAGON_ACTIVE_CHANGED);
}

void DragonManager::updateDragonNickName(const Value& params, bool share) {
  if (!params) return;
  if (auto* dragon = findDragon(dragons, params["petDragonUid"].text())) {
    dragon->nickName = params["nickName"].text();
    if (share) shareNickName(*dragon);
  }
  postNotification(MSG_DRAGON_REFRESH_VIEW);
  postNotification("msg_nickname_changed");
}

void DragonManager::refreshDragonSkillByUuid(const std::string& uuid, const std::string& list) {
  if (auto* dragon = findDragon(dragons, uuid)) dragon->skillInfo = list;
  postNotification(MSG_DRAGON_REFRESH_VIEW);
}

void DragonManager::setDragonMarchState(const Value& params) {
  if (auto* dragon = findDragon(dragons, params["uuid"].text())) dragon->inMarch = params["inMarch"].flag();
}

void DragonManager::initDragonEffect() {
  // Starts from nothing, so no effect of a dragon now put away stays behind.
  effects.clear();
  for (const auto& [baseId, dragon] : dragons) {
    if (dragon.useFlag) addEffects(dragon);
  }
}

/// Of skills that give the same effect the last one counts.
void DragonManager::addEffects(const DragonInfo& dragon) {
  const std::string unlockLevels = getPropById(dragon.baseId, "skill_unlock_lv");
  for (const auto& uuid : splitString(dragon.skillInfo, "|")) {
    const auto* skill = getDragonSkillInfoByUuid(uuid);
    if (!skill) continue;
    // The skill's index picks its unlock level from the list of the kind. With 1, 10 and 20 there,
    // a dragon of level 12 gives the effects of the first two places; a skill without an unlock
    // level is left out.
    const auto unlockLevel = numberAt(unlockLevels, skill->index);
    if (!unlockLevel || *unlockLevel > static_cast<double>(dragon.level)) continue;
    for (const auto& [number, value] : dragonSkillEffects(skill->skillId, static_cast<double>(skill->level)))
      if (number != 0) effects[number] = value;
  }
}

// Questions

const DragonInfo* DragonManager::getDragonInfoByUuid(const std::string& uuid) const {
  return findDragon(dragons, uuid);
}

const DragonInfo* DragonManager::getDragonInfoByBaseId(const std::string& baseId) const {
  const auto found = dragons.find(baseId);
  return found == dragons.end() ? nullptr : &found->second;
}

const DragonInfo* DragonManager::getActiveDragonInfo() const {
  const auto found = std::ranges::find_if(dragons, [](const auto& entry) { return entry.second.useFlag; });
  return found == dragons.end() ? nullptr : &found->second;
}

const DragonSkillInfo* DragonManager::getDragonSkillInfoByUuid(const std::string& uuid) const {
  const auto found = skills.find(uuid);
  return uuid.empty() || found == skills.end() ? nullptr : &found->second;
}

double DragonManager::getDragonBuffByEffNum(int effect) const {
  const auto found = effects.find(effect);
  return found == effects.end() ? 0 : found->second;
}

bool DragonManager::canCommunicate(const std::string& uuid, int commType) const {
  const DragonInfo* dragon = getDragonInfoByUuid(uuid);
  if (!dragon) return false;
  const auto threshold = numberAt(getPropById(dragon->baseId, "communicate_cond"), commType);
  const double limit = toNumber(getPropById(dragon->itemId, "friendship"));
  // Friendship is compared as a percentage of the limit for the dragon's level: 45 of 150 is 30
  // and meets a threshold of 30. A limit of zero counts as 0 percent, and a missing threshold
  // means no.
  if (!threshold || (limit > 0 ? dragon->friendly * 100 / limit : 0) < *threshold) return false;
  const auto cooldown = dragon->commInfo.find(commType);
  // Without an entry there is no wait for this type; otherwise its time must already be over, and
  // the very same second does not count.
  return cooldown == dragon->commInfo.end() || cooldown->second < static_cast<double>(getTimeStamp());
}

bool DragonManager::getIntimacyTipsFlag(const std::string& uuid) const {
  const DragonInfo* dragon = getDragonInfoByUuid(uuid);
  if (!dragon || dragon->dragonState != DragonState::Normal) return false;
  for (int type = 0; type < dragonIntimacyTypes; ++type) {
    if (canCommunicate(uuid, type)) return true;
  }
  return getExploreRewardTipsFlag(uuid);
}

bool DragonManager::getExploreRewardTipsFlag(const std::string& uuid) const {
  const DragonInfo* dragon = getDragonInfoByUuid(uuid);
  return dragon && dragon->exploreState == DragonExploreState::Rewarding && !dragon->exploreReward.empty();
}

DragonManager::Trip DragonManager::getExploreTimeAndLimit(std::int64_t exploreType) {
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("dragon_travel").entries()) {
    if (!row.has("type") || row["type"].integer() != exploreType) continue;
    const double relief = playerEffect(DragonEffectNum::ExploreLimit);
    // Seconds become hours, so 28800 gives 8. The relief lowers the condition but not below zero:
    // 50 less 60 is 0.
    return {row["time"].number() / SEC_OF_HOUR, std::max(row["friendship_cond"].number() - relief, 0.0)};
  }
  return {};
}

double DragonManager::getDragonSkillValueByItemId(const std::string& itemId, double skillLevel) {
  const auto given = dragonSkillEffects(itemId, skillLevel);
  return given.empty() ? 0 : given.front().value;
}

std::string DragonManager::getFristTargetName(std::int64_t soilderType) {
  switch (static_cast<SoilderDetailType>(soilderType)) {
    case SoilderDetailType::Pikeman: return getLang("164439");
    case SoilderDetailType::Cavalry: return getLang("164441");
    case SoilderDetailType::CavalryArcher: return getLang("164442");
    case SoilderDetailType::Archer: return getLang("164443");
    case SoilderDetailType::Crossbowman: return getLang("164444");
    case SoilderDetailType::Catapult: return getLang("164445");
    case SoilderDetailType::BatteringRam: return getLang("164446");
    default: return getLang("164440");
  }
}

std::string DragonManager::getDragon3DTexture(const std::string& package, const std::string& texture) {
  const std::string ending = isIOS() ? ".pvr" : "_alpha.pkm";
  const std::string path = downloaded(texture + ending);
  // A fixed picture stands in unless the package is there and the file lies on disk.
  if (package.empty() || !hasPack(package) || !engine().files.isFileExist(path)) return "image3d/neichenglong" + ending;
  loadPack(texture);
  return path;
}

DragonManager::EggFiles DragonManager::getDragonEggJsonAndAtlas(const std::string& package) {
  EggFiles files{downloaded(package + ".json"), downloaded(package + ".atlas")};
  const auto& disk = engine().files;
  // The caller gets both paths or neither, so one missing file empties the pair.
  if (package.empty() || !hasPack(package) || !disk.isFileExist(files.json) || !disk.isFileExist(files.atlas))
    return {};
  loadPack(package);
  return files;
}

void DragonManager::onEnterFrame() {
  const DragonInfo* dragon = getActiveDragonInfo();
  if (!dragon) return;
  const auto now = static_cast<double>(getTimeStamp());
  if (dragon->dragonState == DragonState::Hatching) {
    constexpr double pause = 15;  // until it is asked again, since the server may be late
    // Nothing to ask while time is left, or within 15 seconds of the last question: asked at 100,
    // the next one goes out from 115 on.
    if (dragon->incubateEndTime > now || now < eggAskedAt + pause) return;
    eggAskedAt = now;
    return askQuietly([&] { updateDragonInfoByUuid(dragon->uuid); });
  }
  const double next = dragon->nextClickBubbleTime;
  // Nothing here marks the bubble as shown, so the message is repeated each frame until the
  // dragon's data change.
  if (dragon->dragonState == DragonState::Normal && dragon->leftClickBubbleTimes > 0 && next > 0 && next <= now)
    postNotification("msg_dragon_show_bubble");
}

}  // namespace kingdom
