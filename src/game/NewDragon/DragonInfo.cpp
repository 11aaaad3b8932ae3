/*
 * Reads the server's records of dragons and skills into the layer's own structs and writes these
 * out as dictionaries for the game. The two directions are not mirror images: the server's times
 * are in milliseconds and partly nested, while the dictionaries are flat and in seconds, so a
 * written one cannot be read back here. What the server does not send, such as a dragon's kind,
 * order and level, comes from the table rows. The last two functions read packed lists, separated
 * by "|" and ";", out of such rows.
 */
#include "game/NewDragon/DragonInfo.h"

#include "CommonLib/externPlus.h"
#include "game/utility/tables.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

double seconds(const Value& milliseconds) { return milliseconds.number() / 1000; }

}  // namespace

// Yields a dragon that the player has, so obtain is true. The flag clickTimes is not in the
// server's record and starts as false, so replacing a kept record with a new one loses it.
DragonInfo readDragonInfo(const Value& record) {
  DragonInfo dragon{
      .itemId = record["itemId"].text(),
      .uuid = record["uuid"].text(),
      .dragonState = static_cast<DragonState>(record["dragonState"].integer()),
      .friendly = record["friendly"].number(),
      .leftClickBubbleTimes = record["leftClickBubbleTimes"].integer(),
      .nextClickBubbleTime = seconds(record["nextClickBubbleTime"]),
      .incubateEndTime = seconds(record["incubateEndTime"]),
      .useFlag = record["useFlag"].integer() == 1,
      .exp = record["exp"].integer(),
      .power = record["power"].integer(),
      .inMarch = record["inMarch"].flag(),
      .nickName = record["nickName"].text(),
      .skillInfo = record["skillInfo"].text(),
      .obtain = true,
  };
  // An entry without its type or its end is skipped; otherwise it would be filed as type 0 or with
  // an end of 0. If a type comes twice, the later one counts.
  for (const Value& cooldown : record["communicateInfo"]["endTimeArray"].items()) {
    if (cooldown.has("commType") && cooldown.has("endTime"))
      dragon.commInfo[static_cast<int>(cooldown["commType"].integer())] = seconds(cooldown["endTime"]);
  }
  const Value& trip = record["travelInfo"];
  dragon.exploreState = static_cast<DragonExploreState>(trip["travelState"].integer());
  // Without a type the field keeps -1, since 0 would look like a real one.
  if (trip.has("travelType")) dragon.exploreType = trip["travelType"].integer();
  dragon.exploreEndTime = seconds(trip["travelEndTime"]);
  // Takes a copy, so that the record does not depend on the server's reply. Anything but a list
  // leaves the empty list in place.
  if (trip["rewardItems"].isList()) dragon.exploreReward = trip["rewardItems"].copy();

  // The order of these steps matters: the row of the level names the row of the kind, and only
  // that one holds the order.
  dragon.baseId = getPropById(dragon.itemId, "base_id");
  dragon.order = wholeNumber(getPropById(dragon.baseId, "order"));
  dragon.level = wholeNumber(getPropById(dragon.itemId, "level"));
  return dragon;
}

Value toDictionary(const DragonInfo& dragon) {
  // A kind that the player lacks gets these three keys alone, so readers must look at obtain
  // before they use others.
  if (!dragon.obtain) return luaToDict({{"baseId", dragon.baseId}, {"order", dragon.order}, {"obtain", 0}});
  Value cooldowns = Value::dictionary();
  // The keys are the type's number as text: type 2 ending at 1500 becomes "2" with 1500.
  for (const auto& [type, end] : dragon.commInfo) cooldowns.set(std::to_string(type), end);
  return luaToDict({{"itemId", dragon.itemId},
                    {"uuid", dragon.uuid},
                    {"dragonState", static_cast<int>(dragon.dragonState)},
                    {"friendly", dragon.friendly},
                    {"leftClickBubbleTimes", dragon.leftClickBubbleTimes},
                    {"nextClickBubbleTime", dragon.nextClickBubbleTime},
                    {"incubateEndTime", dragon.incubateEndTime},
                    {"useFlag", dragon.useFlag ? 1 : 0},
                    {"exp", dragon.exp},
                    {"power", dragon.power},
                    {"inMarch", dragon.inMarch ? 1 : 0},
                    {"nickName", dragon.nickName},
                    {"skillInfo", dragon.skillInfo},
                    {"commInfo", cooldowns},
                    {"exploreState", static_cast<int>(dragon.exploreState)},
                    {"exploreType", dragon.exploreType},
                    {"exploreEndTime", dragon.exploreEndTime},
                    {"exploreReward", dragon.exploreReward},
                    {"baseId", dragon.baseId},
                    {"order", dragon.order},
                    {"level", dragon.level},
                    {"obtain", 1},
                    {"clickTimes", dragon.clickTimes ? Value(1) : Value()}});
}

// A missing level means 1 and a missing index means -1, for 0 is the first slot and would read as
// worn.
DragonSkillInfo readDragonSkillInfo(const Value& record) {
  DragonSkillInfo skill{
      .uuid = record["uuid"].text(),
      .skillId = record["skillId"].text(),
      .level = record.has("level") ? record["level"].integer() : 1,
      .exp = record["exp"].integer(),
      .totalExp = record["totalExp"].integer(),
      .ownerId = record["ownerId"].text(),
      .index = record.has("index") ? static_cast<int>(record["index"].integer()) : -1,
  };
  // Using takes both an owner and a slot. With only one of them the skill stays Idle.
  if (!skill.ownerId.empty() && skill.index != -1) skill.state = DragonSkillState::Using;
  return skill;
}

Value toDictionary(const DragonSkillInfo& skill) {
  return luaToDict({{"uuid", skill.uuid},
                    {"skillId", skill.skillId},
                    {"level", skill.level},
                    {"exp", skill.exp},
                    {"totalExp", skill.totalExp},
                    {"ownerId", skill.ownerId},
                    {"index", skill.index},
                    {"state", static_cast<int>(skill.state)}});
}

// Places count from 0: in "10|20|30", 1 gives 20, while 3 and -1 give nothing. An empty entry
// gives nothing too, so that it is not taken for the number 0.
std::optional<double> numberAt(std::string_view list, int index) {
  const auto entries = splitString(list, "|");
  if (index < 0 || index >= static_cast<int>(entries.size())) return std::nullopt;
  const std::string& entry = entries[static_cast<std::size_t>(index)];
  if (entry.empty()) return std::nullopt;
  return toNumber(entry);
}

std::vector<DragonSkillEffect> dragonSkillEffects(const std::string& skillId, double level) {
  // An empty place at the end counts, too.
  const auto base = CCCommonUtilsForLua::splitString(getPropById(skillId, "base"), "|");
  const auto additions = CCCommonUtilsForLua::splitString(getPropById(skillId, "base_add"), "|");
  // Each base value needs its addition at the same place; if the lengths differ, no pairing is
  // certain and the skill gives no effects.
  if (base.size() != additions.size()) return {};
  // The base holds at the level init_lv, and each level above it adds once. With base "481;5",
  // addition 0.5 and init_lv 1, level 3 gives effect 481 the value 5 + 0.5 * 2 = 6.
  const double steps = level - toNumber(getPropById(skillId, "init_lv"));
  std::vector<DragonSkillEffect> effects(base.size());
  for (std::size_t i = 0; i < base.size(); ++i) {
    const auto effect = splitString(base[i], ";");
    // A malformed entry keeps its place with the number 0 instead of being removed, so later
    // effects do not move up.
    if (effect.size() != 2) continue;
    effects[i] = {static_cast<int>(wholeNumber(effect[0])), toNumber(effect[1]) + toNumber(additions[i]) * steps};
  }
  return effects;
}

}  // namespace kingdom
