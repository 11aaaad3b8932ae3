/*
 * Turns the host's dragon and skill objects into plain records and passes requests on to the host
 * by method name. Reads go through readDragon and readSkill, which copy each field at the moment
 * of the call, so a record does not follow later changes and has to be asked for again. Requests
 * return nothing. The simple ones go straight to the host, while those that must not overlap go
 * through askGame, with a test that compares the state before and after. One group is keyed by the
 * dragon's uuid, the other by the shared key skillChange.
 */
#include "game/NewDragon/DragonController.h"

#include <cmath>
#include <tuple>

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "screen/items.h"

namespace kingdom {

namespace {

// Methods are called on this object by string, so a misspelt name is not caught when compiling.
HostObject& dragons() { return host("DragonController"); }

// An empty record gives nullopt, which lets callers tell an unknown dragon from one whose fields
// are 0. The numbers of the states are cast without a range check, so the enumerations must keep
// the host's numbering.
std::optional<Dragon> readDragon(const Value& record) {
  if (!record) return std::nullopt;
  const auto text = [&](const char* getter) { return record.call(getter).text(); };
  const auto integer = [&](const char* getter) { return record.call(getter).integer(); };
  const auto number = [&](const char* getter) { return record.call(getter).number(); };
  Dragon dragon{
      .uuid = text("getUuid"),
      .baseId = text("getBaseId"),
      .itemId = text("getItemId"),
      .level = integer("getLevel"),
      .exp = integer("getExp"),
      .power = integer("getPower"),
      .order = integer("getOrder"),
      .state = static_cast<DragonState>(integer("getState")),
      .isActive = integer("getUseFlag") == 1,
      .inMarch = record.call("getInMarch").flag(),
      .intimacy = number("getIntimacy"),
      .intimacyLimit = number("getIntimacyTopLimit"),
      .exchanges = {},
      .hatchFinishTime = number("getHatchFinishTime"),
      .exploreState = static_cast<DragonExploreState>(integer("getExploreState")),
      .exploreEndTime = number("getExploreEndTime"),
      .exploreReward = record.call("getExploreReward"),
      .name = text("getName"),
      .nickName = text("getNickName"),
      .skills = splitString(text("getSkill"), "|"),
  };
  // Empty pieces are dropped so that the size of the list is the number of skills, and 0 for a
  // dragon without any.
  std::erase(dragon.skills, "");
  // The type goes to the host as a number from 0 to 3 and is also the place in the array, so the
  // order of DragonIntimacyType matters to both.
  for (int type = 0; type < dragonIntimacyTypes; ++type) {
    dragon.exchanges[static_cast<std::size_t>(type)] = {record.call("getIntimacyTypeAvailable", type).flag(),
                                                        record.call("getIntimacyCDEndTime", type).number()};
  }
  return dragon;
}

// Works like readDragon: an empty record gives nullopt, and the rest is copied field by field.
std::optional<DragonSkill> readSkill(const Value& record) {
  if (!record) return std::nullopt;
  const auto text = [&](const char* getter) { return record.call(getter).text(); };
  const auto integer = [&](const char* getter) { return record.call(getter).integer(); };
  return DragonSkill{
      .uuid = text("getUuid"),
      .itemId = text("getItemId"),
      .level = integer("getLevel"),
      .maxLevel = integer("getMaxLv"),
      .exp = integer("getExp"),
      .totalExp = integer("getTotalExp"),
      .index = static_cast<int>(integer("getIndex")),
      .state = static_cast<DragonSkillState>(integer("getState")),
      .quality = integer("getQuality"),
      .isSpecial = integer("getSpecialFlag") == 1,
      .strengthenLevel = integer("getStrenLevel"),
      .ownerId = text("getOwnerId"),
      .learners = text("getBelongId"),
      .description = text("getDescription"),
  };
}

/// Any news of any dragon comes in the same words, so the request is over when this one is another than it was.
template <class... A>
void askOnce(const char* request, const std::string& uuid, A... arguments) {
  // Picks the fields by which a finished request shows: the row and experience for upgrading and
  // feeding, the trip's state and end for exploring. Intimacy and power are not among them, so a
  // request that changes only those would not be seen as over. A dragon that is not found counts
  // as a default record, which keeps the comparison possible.
  const auto look = [uuid] {
    const Dragon dragon = DragonController::getDragonInfoByUuid(uuid).value_or(Dragon());
    return std::tuple(dragon.itemId, dragon.exp, dragon.exploreState, dragon.exploreEndTime);
  };
  // The state before is taken here, ahead of the call that sends the request; taken later, it
  // could already hold the change and the two would never differ. When the answer is lost, the
  // dragon is asked for anew.
  askGame({.thing = uuid,
           .news = {MSG_DRAGON_REFRESH_VIEW},
           .isOver = [look, before = look()] { return look() != before; },
           .lost = [uuid] { DragonController::updateDragonInfoByUuid(uuid); }},
          [=] { dragons().call(request, uuid, arguments...); });
}

}  // namespace

// Hatching is looked at before a trip. The end is rounded up so that the whole second returned is
// never too early: 100.2 gives 101.
std::int64_t Dragon::getReadyTime() const {
  if (state == DragonState::Hatching) return toInteger(std::ceil(hatchFinishTime));
  return exploreState == DragonExploreState::Exploring ? toInteger(std::ceil(exploreEndTime)) : 0;
}

namespace DragonController {

// An empty uuid is answered here with nullopt, without asking the host.
std::optional<Dragon> getDragonInfoByUuid(const std::string& uuid) {
  return uuid.empty() ? std::nullopt : readDragon(dragons().call("getDragonInfoByUuid", uuid));
}
std::optional<Dragon> getDragonInfoByIndex(int index) {
  return readDragon(dragons().call("getDragonInfoByIndex", index));
}
std::optional<Dragon> getActiveDragonInfo() { return readDragon(dragons().call("getActiveDragonInfo")); }

// Asks for the uuids first and then for each dragon by itself. One that is not found is left out,
// so a place in this vector need not equal getDragonIndexByUuid.
std::vector<Dragon> getDragons() {
  std::vector<Dragon> all;
  for (const Value& uuid : dragons().call("getDragonTotalUuid").items()) {
    if (auto dragon = getDragonInfoByUuid(uuid.text())) all.push_back(std::move(*dragon));
  }
  return all;
}

int getDragonIndexByUuid(const std::string& uuid) {
  return static_cast<int>(dragons().call("getDragonIndexByUuid", uuid).integer());
}

// As with dragons, an empty uuid gives nullopt without a call. upgradeDragonSkill relies on
// nullopt to see that a skill is gone.
std::optional<DragonSkill> getDragonSkillInfoByUuid(const std::string& uuid) {
  return uuid.empty() ? std::nullopt : readSkill(dragons().call("getDragonSkillInfoByUuid", uuid));
}

std::vector<DragonSkill> getDragonSkills() {
  std::vector<DragonSkill> all;
  for (const Value& uuid : dragons().call("getDragonSkillTotalUuid").items()) {
    if (auto skill = getDragonSkillInfoByUuid(uuid.text())) all.push_back(std::move(*skill));
  }
  return all;
}

std::int64_t getDragonSkillUnlockLevel(const std::string& dragonUuid, int slot) {
  return dragons().call("getDragonSkillUnlockLevel", dragonUuid, slot).integer();
}
double getDragonSkillDescValue(const std::string& skillId, std::int64_t level) {
  return dragons().call("getDragonSkillDescValue", skillId, level).number();
}

// The share is the thirteenth entry of the settings. With 12 entries or fewer the answer is 1, so
// that the whole experience counts.
double getDragonSkillFeedShare() {
  constexpr std::size_t place = 12;
  const Value settings = dragons().call("getDragonDataConfig");
  return settings.size() > place ? settings[place].number() : 1;
}

std::string getFristTargetName(std::int64_t soldierKind) {
  return dragons().call("getFristTargetName", soldierKind).text();
}
bool getIntimacyTipsFlagByUuid(const std::string& uuid) {
  return dragons().call("getIntimacyTipsFlagByUuid", uuid).flag();
}
bool getExploreRewardTipsFlag(int index) { return dragons().call("getExploreRewardTipsFlag", index).flag(); }
double getExploreCDByType(int type) { return dragons().call("getExploreCDByType", type).number(); }
// True means that the trip is allowed, in spite of the name: DragonExploreView enables a trip's
// button on true.
bool overExploreIntimacyLimit(int index, int type) {
  return dragons().call("overExploreIntimacyLimit", index, type).flag();
}
std::string getDragon3DTexture(const std::string& package, const std::string& texture) {
  return dragons().call("getDragon3DTexture", package, texture).text();
}
std::string getDragonTexture() { return dragons().call("getDragonTexture").text(); }

// This and the requests down to synchronizeDragonData call the host directly. They set no wait of
// their own, so a second call is not held back here.
void updateDragonInfo() { dragons().call("updateDragonInfo"); }
void updateDragonInfoByUuid(const std::string& uuid) { dragons().call("updateDragonInfoByUuid", uuid); }
void changeActiveDragon(const std::string& uuid) { dragons().call("changeActiveDragon", uuid); }
void dragonHatchingFinish(const std::string& uuid) { dragons().call("dragonHatchingFinish", uuid); }
void addIntimacyByType(const std::string& uuid, DragonIntimacyType type) {
  dragons().call("addIntimacyByType", uuid, static_cast<int>(type));
}
void checkDragonNickName(const std::string& name) { dragons().call("checkDragonNickName", name); }
void dragonChangeNickName(const std::string& uuid, const std::string& name, bool share) {
  dragons().call("dragonChangeNickName", uuid, name, share);
}
void synchronizeDragonData(const Value& reply) { dragons().call("synchronizeDragonData", reply); }

// These five differ only in the host's method and its further arguments; askOnce puts the uuid
// first.
void upgradeDragon(const std::string& uuid) { askOnce("upgradeDragon", uuid); }
void addDragonExp(const std::string& uuid, bool withGold) { askOnce("addDragonExp", uuid, withGold, 1); }
void sendDragonToExplore(const std::string& uuid, int type) { askOnce("sendDragonToExplore", uuid, type); }
void callBackDragonFromExplore(const std::string& uuid) { askOnce("callBackDragonFromExplore", uuid); }
void getExploreReward(const std::string& uuid, bool share) { askOnce("getExploreReward", uuid, share); }

// Ends on a smaller count of the item instead of askOnce's test, which does not look at intimacy.
// With 5 in the bag, the wait is over once 4 or fewer are left.
void addIntimacyByUsingTool(const std::string& uuid, const std::string& itemId, std::int64_t count) {
  // An item that the player does not have ends it here, before anything is sent or waited for. The
  // host is later given the item's uuid, not the itemId.
  const auto item = getToolInfo(itemId);
  if (!item) return;
  askGame({.thing = uuid,
           .news = {MSG_DRAGON_REFRESH_VIEW, MSG_TOOL_CHANGE},
           .isOver = [itemId, before = item->count] { return itemCount(itemId) < before; },
           .lost = [uuid] { updateDragonInfoByUuid(uuid); }},
          [=] { dragons().call("addIntimacyByUsingTool", uuid, item->uuid, count); });
}

// The consumed list must not be empty, as its first skill stands for all of them: once that one
// can no longer be found, the upgrade counts as done.
void upgradeDragonSkill(const std::string& skillUuid, const std::vector<std::string>& consumed) {
  askGame({.thing = skillChange,
           .news = {MSG_DRAGON_SKILL_REFRESH_VIEW},
           .isOver = [eaten = consumed.front()] { return !getDragonSkillInfoByUuid(eaten); },
           .lost = updateDragonInfo},
          [=] {
            dragons().call("upgradeDragonSkill", skillUuid, Value::list({consumed.begin(), consumed.end()}));
          });
}
void replaceDragonSkill(const std::string& oldSkill, const std::string& newSkill, const std::string& dragonUuid) {
  // The new skill is worn as soon as it has a slot, that is an index other than -1. A skill that
  // is not found counts as not worn.
  const auto isWorn = [newSkill] {
    const auto skill = getDragonSkillInfoByUuid(newSkill);
    return skill && skill->index != -1;
  };
  // Shares the key skillChange with upgradeDragonSkill, so a skill cannot be put on while it may
  // be being consumed.
  askGame({.thing = skillChange, .news = {MSG_DRAGON_SKILL_REFRESH_VIEW}, .isOver = isWorn, .lost = updateDragonInfo},
          [=] { dragons().call("replaceDragonSkill", oldSkill, newSkill, dragonUuid); });
}

}  // namespace DragonController

}  // namespace kingdom
