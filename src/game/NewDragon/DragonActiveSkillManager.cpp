// A row of the group "dragon_talentskill" says of an active skill: "born_dragon", the kind that has it, "name", "desc",
// "icon", "quality", "init_lv", "maxlv", "base" and "base_add" as those of other dragon skills; "unlock_lv" and
// "unlock_item" ("id;count"); "level_exp", what each level takes from the first on ("100|200"), and "level_item", what
// it is fed with ("id|id").

#include "game/NewDragon/DragonActiveSkillManager.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/NewDragon/DragonInfo.h"
#include "game/civilization/CivilizationController.h"
#include "game/utility/tables.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

DragonActiveSkillManager& manager() { return DragonActiveSkillManager::getInstance(); }

/// A request about active skills. Its reply lists those that have changed, and what is left of the item that it took.
class ActiveSkillCommand : public LuaCommandBase {
 public:
  ActiveSkillCommand(const std::string& request, const Value& params)
      : LuaCommandBase("petdragon.active." + request), skillId(params["skillId"].text()) {
    // All parameters go into the request as they are; the skill's id is also kept apart for
    // lost().
    for (const auto& [key, value] : params.entries()) putParam(key, value);
  }
  std::string paidFor() const override { return skillId; }

 private:
  void succeeded(const Value& params) override {
    manager().initData(params);
    const Value& item = params["item"];
    // The stock is set to the count in the reply, not lowered by it. A reply that lacks either
    // field leaves the stock alone.
    if (item.has("itemId") && item.has("count")) setItemCount(item["itemId"].text(), item["count"].integer());
  }
  // A request about a skill may have been carried out although its reply never came, so the whole
  // state is asked for again. A lost question has no skill id and isn't repeated, or it would go
  // on asking for as long as replies get lost.
  void lost() override {
    if (!skillId.empty()) DragonActiveSkillManager::startRequestData();
  }

  const std::string skillId;  ///< "" for a question
};

void send(const char* request, const char* notification, const Value& params = Value::dictionary()) {
  const auto command = make<ActiveSkillCommand>(request, params);
  // The skill's id travels with the notification, so listeners can tell which skill it is about;
  // for a plain question it is empty. The callback is told no outcome, so the current state has to
  // be read from the manager.
  command->ended = [notification, skill = params["skillId"]] {
    CCSafeNotificationCenter::postNotification(notification, skill);
  };
  command->send();
}

const HostFunction initData{"DragonActiveSkillManager.initData", [](const Value& data) { manager().initData(data); }};
const HostFunction purge{"DragonActiveSkillManager.purge", [] { DragonActiveSkillManager::purge(); }};
const HostFunction request{"DragonActiveSkillManager.startRequestData", DragonActiveSkillManager::startRequestData};

/// What an effect number adds up to over the dragons' skills and the civilizations.
double getInLuaEffectValueByNum(const Value& effect) {
  // The dragons' part counts only skills that are active at this moment, so the sum can change
  // with time alone.
  const double sum = manager().getEffectValueByNum(static_cast<int>(effect.integer())) +
                     CivilizationController::getInstance().getEffectValueByNum(effect.integer());
  MyPrint("ret = ", sum);
  return sum;
}
const HostFunction effectValue{"getInLuaEffectValueByNum", getInLuaEffectValueByNum};
const HostEvent effectEvent{"getInLuaEffectValueByNum",
                            [](Value& data, const std::string&) { getInLuaEffectValueByNum(data); }};

}  // namespace

// Both ends are in seconds, converted when the record is read. At the very second of the end the
// skill is no longer active.
bool DragonActiveSkill::isActive() const { return activeUntil > static_cast<double>(getTimeStamp()); }

bool DragonActiveSkill::isCoolingDown() const { return coolUntil > static_cast<double>(getTimeStamp()); }

std::string DragonActiveSkill::describe(std::int64_t atLevel) const {
  // The text takes one number, that of the first effect at the given level, or 0 if the skill has
  // none.
  const auto effects = dragonSkillEffects(id, static_cast<double>(atLevel));
  return getLang(getPropById(id, "desc"), numberText(effects.empty() ? 0 : effects.front().value));
}

std::optional<Dragon> DragonActiveSkill::dragon() const {
  for (auto& owned : DragonController::getDragons()) {
    if (owned.baseId == baseId) return std::move(owned);
  }
  return std::nullopt;
}

// How many items to feed for the next level, rounded up and limited by the stock. With 250 missing
// and 100 each, 249 / 100 + 1 = 3; with 200 missing, 199 / 100 + 1 = 2. If only 2 are owned, the
// first case gives 2 as well. Items without experience give 0, which also avoids a division by
// zero.
std::int64_t itemsToFeed(const DragonActiveSkill& skill, std::int64_t expEach, std::int64_t owned) {
  const std::int64_t missing = skill.need - skill.exp;
  return expEach > 0 && missing > 0 ? std::min((missing - 1) / expEach + 1, owned) : 0;
}

// Merges: skills that the reply doesn't list keep what was known of them, so a reply may hold just
// the changed ones.
void DragonActiveSkillManager::initData(const Value& params) {
  for (const Value& record : params["dragonActiveSkills"].items()) read(record);
}

void DragonActiveSkillManager::read(const Value& record) {
  // Replaces the skill's whole record or adds a new one; being in this map is what makes a skill
  // unlocked. The server's times are in milliseconds and are kept in seconds.
  unlocked[record["skillId"].text()] = {.level = record["level"].integer(),
                                        .exp = record["exp"].integer(),
                                        .activeUntil = record["actEndTime"].number() / 1000,
                                        .coolUntil = record["cdEndTime"].number() / 1000};
}

double DragonActiveSkillManager::getEffectValueByNum(int effect) const {
  double sum = 0;
  for (const auto& [id, progress] : unlocked) {
    // A skill that has run out stays in the map but gives nothing. The others add their effects at
    // their present level: 5 and 3 for the same number make 8.
    if (progress.activeUntil <= static_cast<double>(getTimeStamp())) continue;
    for (const auto& given : dragonSkillEffects(id, static_cast<double>(progress.level)))
      if (given.number == effect) sum += given.value;
  }
  return sum;
}

std::vector<std::string> DragonActiveSkillManager::getAllActiveIdsByDragonId(const std::string& baseId) {
  // The unlock level stands first in the pair, so sorting puts the earliest skill in front. Equal
  // levels are ordered by id as text, where "1000" comes before "999".
  std::vector<std::pair<std::int64_t, std::string>> found;
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("dragon_talentskill").entries()) {
    if (row["born_dragon"].text() == baseId) found.emplace_back(row["unlock_lv"].integer(), id);
  }
  std::ranges::sort(found);
  std::vector<std::string> ids;
  for (auto& skill : found) ids.push_back(std::move(skill.second));
  return ids;
}

std::vector<std::string> DragonActiveSkillManager::getOwnDragonActiveSkillIds() {
  std::vector<std::string> ids;
  for (const auto& dragon : DragonController::getDragons()) {
    // Dragons that aren't grown are passed over. The ids stay grouped by dragon, and they include
    // skills that are not unlocked yet.
    if (dragon.isGrown()) std::ranges::move(getAllActiveIdsByDragonId(dragon.baseId), std::back_inserter(ids));
  }
  return ids;
}

std::optional<DragonActiveSkill> DragonActiveSkillManager::getDataById(const std::string& skillId) const {
  const auto field = [&](const char* name) { return getPropById(skillId, name); };
  const auto number = [&](const char* name) { return wholeNumber(field(name)); };
  // Each skill belongs to a kind of dragon, so an id without one is taken as unknown.
  if (field("born_dragon").empty()) return std::nullopt;
  // Starts from the configuration alone, which describes a locked skill at its initial level. What
  // the server told is laid over it below.
  DragonActiveSkill skill{.id = skillId,
                          .baseId = field("born_dragon"),
                          .name = getLang(field("name")),
                          .level = number("init_lv"),
                          .initLevel = number("init_lv"),
                          .maxLevel = number("maxlv"),
                          .unlockLevel = number("unlock_lv"),
                          .foods = splitString(field("level_item"), "|")};
  // Empty pieces are no items: "11||12" leaves two foods, and an empty field leaves none.
  std::erase(skill.foods, "");
  // Only a first entry of exactly two parts, id and count, sets the unlock item. Anything else
  // leaves both fields at their defaults.
  if (const auto item = fields(field("unlock_item")); !item.empty() && item[0].size() == 2) {
    skill.unlockItem = item[0][0];
    skill.unlockCount = wholeNumber(item[0][1]);
  }
  if (const auto progress = unlocked.find(skillId); progress != unlocked.end()) {
    skill.isUnlocked = true;
    skill.level = progress->second.level;
    skill.exp = progress->second.exp;
    skill.activeUntil = progress->second.activeUntil;
    skill.coolUntil = progress->second.coolUntil;
  }
  // Must follow the progress above, as it needs the true level. The place in "level_exp" counts
  // from the initial level: with "100|200", initial level 1 and level 2, the place is 1 and the
  // need 200. A missing number gives 0, for which itemsToFeed() wants no items.
  if (!skill.isHighest())
    skill.need = toInteger(numberAt(field("level_exp"), static_cast<int>(skill.level - skill.initLevel)).value_or(0));
  return skill;
}

// An unknown item gives 0, which itemsToFeed() answers with 0 items.
std::int64_t DragonActiveSkillManager::getItemExp(const std::string& itemId) {
  const auto item = getToolInfo(itemId);
  return item ? wholeNumber(item->para2) : 0;
}

// Sent without a skill id, which marks it as a question: if it gets lost it is not sent again.
void DragonActiveSkillManager::startRequestData() { send("info", dataBack); }

void DragonActiveSkillManager::startUnlockSkill(const std::string& skillId) {
  send("unlock", unlockBack, {{"skillId", skillId}});
}

void DragonActiveSkillManager::startFeedItem(const std::string& skillId, const std::string& itemId,
                                             std::int64_t count) {
  send("feed", feedBack, {{"skillId", skillId}, {"itemId", itemId}, {"num", count}});
}

void DragonActiveSkillManager::startUseSkill(const std::string& skillId) {
  send("use", useBack, {{"skillId", skillId}});
}

}  // namespace kingdom
