// The player's dragons. They and their skills are those of the log-in data, "userPetDragonList" and
// "petdragonSkillList", in the server's words; what the player does with them changes those records. The layer hears of
// each change as it would from the server.

#include <array>
#include <cmath>

#include "CommonLib/hostEvents.h"
#include "host/objects/dragonRecords.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using namespace dragonRecords;

// The values of "dragonState". settle leads from Hatching to Hatched once the time is up, and
// openEgg from there to Normal.
enum State { Hatching = 1, Hatched = 2, Normal = 3 };
// The values of "travelState". setOut starts Exploring, settle turns it into Rewarding, and
// comeHome clears the whole trip, which then reads as Resting because that is 0.
enum Trip { Resting = 0, Exploring = 1, Rewarding = 2 };

// The dragon in use is the first whose "useFlag" is 1; without one the result is empty, which
// callers test.
Value active(const ReferenceHost& host) {
  for (const Value& dragon : dragons(host).items()) {
    if (dragon["useFlag"].integer() == 1) return dragon;
  }
  return {};
}

// An empty record stays empty instead of being wrapped, so a script can see that nothing was
// found.
Value object(const char* kind, const Value& record) { return record ? Value(make<HostRecord>(kind, record)) : Value(); }

// Effects are keyed by their number written as text.
double effect(const ReferenceHost& host, std::int64_t number) {
  return host.data["effects"][std::to_string(number)].number();
}

// Telling the layer

void changed(const Value& dragon) { callGlobal("DragonManager.refreshDragonInfo", Arguments::of(dragon)); }
// The skill is handed over first, then the effects are set up again, and only then do the views
// hear of it, so that they draw the new state.
void changedSkill(ReferenceHost& host, const Value& skill) {
  callGlobal("DragonManager.createDragonSkillInfo", Arguments::of(skill));
  callGlobal("DragonManager.initDragonEffect", Arguments());
  host.notifications.post("dragonSkill_refresh_view");
}

/// A request about a dragon, which the server answers after a moment.
HostOperation request(void (*done)(ReferenceHost& host, Value dragon, const Arguments& given)) {
  // Turns a change to a dragon into an operation. The first argument must be the dragon's uuid;
  // the dragon is looked up when the answer is due, not when the request is made, and an unknown
  // uuid ends the request silently. The arguments are copied for that wait, and done gets all of
  // them, with the uuid still at place 0.
  return [done](ReferenceHost& host, const HostCall& call) -> Value {
    answerLater([&host, done, given = call.arguments] {
      if (const Value dragon = dragonOf(host, given[0])) done(host, dragon, given);
    });
    return {};
  };
}

// The life of a dragon

/// What time has done to a dragon: its egg has hatched, or it is back from a trip.
void settle(ReferenceHost& host, Value dragon) {
  // The clock gives seconds, while the records hold their end times in milliseconds.
  const std::int64_t now = host.clocks.serverSeconds() * 1000;
  // Each step asks for the state it leaves, so settling a dragon twice does no harm.
  if (dragon["dragonState"].integer() == Hatching && dragon["incubateEndTime"].integer() <= now)
    dragon.set("dragonState", int{Hatched});
  Value trip = dragon["travelInfo"];
  if (trip["travelState"].integer() == Exploring && trip["travelEndTime"].integer() <= now) {
    trip.set("travelState", int{Rewarding});
    // A copy, so that later changes to this trip's finds do not reach the sample data, which serve
    // the next trip too.
    trip.set("rewardItems", host.data["dragonFinds"][trip["travelType"].text()].copy());
  }
}

void update(ReferenceHost& host, Value dragon, const Arguments&) {
  // Time is reckoned first; the layer is then told even if nothing has changed, since it asked.
  settle(host, dragon);
  changed(dragon);
}

void openEgg(ReferenceHost& host, Value dragon, const Arguments&) {
  // Without settling first, an egg whose time has just run out would still count as hatching and
  // could not be opened.
  settle(host, dragon);
  if (dragon["dragonState"].integer() != Hatched) return;
  dragon.set("dragonState", int{Normal});
  changed(dragon);
}

void activate(ReferenceHost& host, Value dragon, const Arguments&) {
  // The former dragon must be looked up before the new flag is set, or the search might find the
  // new one. Clearing comes before setting, so a dragon that is already active stays so.
  Value former = active(host);
  if (former) former.set("useFlag", 0);
  dragon.set("useFlag", 1);
  callGlobal("DragonManager.updateActiveDragonInfo",
             Arguments::of(Value{{"oldUseUuid", former["uuid"]}, {"newUseUuid", dragon["uuid"]}}));
}

// Type 0 pays with wood and type 3 with food. Any other type pays nothing: a negative one turns
// into a huge number by the cast and fails the same test.
void payResource(std::int64_t type, std::int64_t amount) {
  constexpr std::array payments{"reduceWood", "reduceStone", "reduceIron", "reduceFood"};  // as the types count
  const auto place = static_cast<std::size_t>(type);
  if (place < payments.size())
    kingdom::host("GlobalData").call("shared").getProperty("resourceInfo").call(payments[place], amount);
}

/// Buys experience with gold or with a resource.
void learn(ReferenceHost& host, Value dragon, const Arguments& given) {
  // The second argument chooses gold over a resource, and the third says how many times to buy.
  const Value& row = levelRow(host, dragon);
  if (given[1].flag()) {
    Value player = host.data["player"];
    const std::int64_t left = player["gold"].integer() - row["exp_gold"].integer() * given[2].integer();
    // With 500 gold, a price of 30 and 10 times, 200 are left; 20 times would cost 600, so the
    // request ends here with no gold taken, no experience given and no message sent.
    if (left < 0) return;
    player.set("gold", left);
  } else if (const auto price = fields(row["exp_resource"].text()); !price.empty() && price[0].size() == 2) {
    // The price is a pair of type and amount. Type 1 at 100, bought 5 times, takes 500 stone.
    payResource(Value(price[0][0]).integer(), Value(price[0][1]).integer() * given[2].integer());
  }
  // With 50 for each time, a dragon at 20 that learns 3 times has 170. The level does not change
  // here; that is left to levelUp.
  dragon.set("exp", dragon["exp"].integer() + row["exp_once"].integer() * given[2].integer());
  changed(dragon);
}

void levelUp(ReferenceHost& host, Value dragon, const Arguments&) {
  const Value& row = levelRow(host, dragon);
  // What is left after the need is kept for the next level: 130 with a need of 100 leaves 30.
  const std::int64_t left = dragon["exp"].integer() - row["exp"].integer();
  const std::string next = row["nextLevelItemId"].text();
  // Too little experience, or no next level, stops everything before any item is taken. The last
  // level has an empty text or "0" as its successor.
  if (left < 0 || next.empty() || next == "0") return;
  constexpr std::int64_t fewerItems = 2381;
  for (const auto& need : fields(row["level_item"].text())) {
    Value item = host.data["items"][need[0]];
    if (!item || need.size() != 2) continue;
    // The effect lowers the need in percent, rounded down in the player's favour: 10 items with an
    // effect of 15 make 8.5, so 8 are taken.
    const double taken = std::floor(toNumber(need[1]) * (100 - effect(host, fewerItems)) / 100);
    item.set("count", item["count"].integer() - toInteger(taken));
  }
  // "itemId" names the level a dragon has reached, so this write is the actual rise; the remaining
  // experience goes in with it.
  dragon.set("exp", left).set("itemId", next).set("power", dragon["power"].integer() + 100);
  changed(dragon);
}

void befriend(ReferenceHost& host, Value dragon, double by) {
  // Friendship stops at the limit of the dragon's level: 95 and a gain of 10 make 100 where the
  // limit is 100.
  const double limit = levelRow(host, dragon)["friendship"].number();
  dragon.set("friendly", std::min(dragon["friendly"].number() + by, limit));
  changed(dragon);
}

void exchange(ReferenceHost& host, Value dragon, const Arguments& given) {
  // Each type of exchange has its own effect, numbered onwards from the first, so type 2 reads
  // 483. The hour is in milliseconds, like the times in the records.
  constexpr std::int64_t firstEffect = 481, hour = 3'600'000;
  const std::int64_t type = given[1].integer();
  // A dragon that has never exchanged has no list yet, and the entry below needs one to go into.
  if (!dragon["communicateInfo"]["endTimeArray"]) dragon.set("communicateInfo", {{"endTimeArray", Value::list()}});
  const std::int64_t end = host.clocks.serverSeconds() * 1000 + hour;
  Value(dragon["communicateInfo"]["endTimeArray"]).add({{"commType", type}, {"endTime", end}});
  // The gain is the level's own value for this type plus the effect. befriend caps it and tells
  // the layer, so neither is done here.
  befriend(host, dragon,
           entryOf(levelRow(host, dragon)["communicate_friendship"], type).number() + effect(host, firstEffect + type));
}

void giveGift(ReferenceHost& host, Value dragon, const Arguments& given) {
  // Items are keyed by id, but the script names one by its uuid, so all must be searched.
  for (const auto& [id, known] : host.data["items"].entries()) {
    Value item = known;
    const std::int64_t left = item["count"].integer() - given[2].integer();
    // An item with too few pieces is passed over like a wrong one, so nothing is spent and no
    // friendship is gained.
    if (item["uuid"] != given[1] || left < 0) continue;
    item.set("count", left);
    // "para1" is a fixed gain for each piece. Where it is empty, "para2" is a percentage of the
    // level's friendship limit: 5 with a limit of 200 gives 10 each, so 3 pieces bring 30.
    const double each = item["para1"].text().empty()
                            ? item["para2"].number() * levelRow(host, dragon)["friendship"].number() / 100
                            : item["para1"].number();
    // Returning here ends the search after the one item, which has already been paid for.
    return befriend(host, dragon, each * given[2].number());
  }
}

// Trips

const Value& tripOf(const ReferenceHost& host, const Value& type) {
  // The result is a reference, so the empty answer must outlive the call; hence static.
  static const Value none;
  for (const auto& row : host.data["groups"]["dragon_travel"].entries()) {
    // Compared as text, so that a type given as a number also matches one written as a string.
    if (row.second["type"].text() == type.text()) return row.second;
  }
  return none;
}

void setOut(ReferenceHost& host, Value dragon, const Arguments& given) {
  const std::int64_t time = tripOf(host, given[1])["time"].integer();
  // An unknown type gives an empty row and so a time of 0, which is refused along with a dragon
  // that is already away or has a reward waiting.
  if (time <= 0 || dragon["travelInfo"]["travelState"].integer() != Resting) return;
  // The whole trip is written anew, so nothing of an earlier one remains. The time of the row is
  // in seconds and is added before the change to milliseconds.
  dragon.set("travelInfo", {{"travelState", int{Exploring}},
                            {"travelType", given[1]},
                            {"travelEndTime", (host.clocks.serverSeconds() + time) * 1000}});
  changed(dragon);
}

void comeHome(ReferenceHost&, Value dragon, const Arguments&) {
  // Clearing the trip drops its finds too, so a dragon called back early brings nothing.
  dragon.set("travelInfo", nullptr);
  changed(dragon);
}

void collect(ReferenceHost& host, Value dragon, const Arguments& given) {
  // settle is not called here, so the trip must have been turned to Rewarding by an earlier
  // update. A second request finds the trip cleared and gives nothing more.
  if (dragon["travelInfo"]["travelState"].integer() != Rewarding) return;
  for (const Value& found : dragon["travelInfo"]["rewardItems"].items()) {
    const Value& what = found["value"];
    Value item = host.data["items"][what["id"].text()];
    // Finds that the sample data do not list as items are left out.
    if (item) item.set("count", item["count"].integer() + what["num"].integer());
  }
  host.notifications.post("msg.tool.change");
  // Clearing must come last, because the loop above reads the finds from the trip.
  comeHome(host, dragon, given);
}

// Names and skills

void rename(ReferenceHost&, Value dragon, const Arguments& given) {
  // The new name is stored as it is; checking it is a separate request, checkName, which a script
  // makes beforehand.
  dragon.set("nickName", given[1]);
  // The third argument goes on to the layer untouched, as the second one of its function.
  callGlobal("DragonManager.updateDragonNickName",
             Arguments::of(Value{{"petDragonUid", given[0]}, {"nickName", given[1]}}, given[2]));
}

Value checkName(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, name = call[0].text()] {
    // A name is taken if the sample data say so or if one of the player's own dragons bears it.
    bool isTaken = host.data["takenNames"][name].flag();
    for (const Value& dragon : dragons(host).items()) isTaken |= dragon["nickName"].text() == name;
    // "exist" is -1 for a taken name and 0 for a free one. The length counts bytes, so a letter
    // outside ASCII counts more than once in UTF-8.
    host.notifications.post("msg_nickname_checked",
                            {{"exist", isTaken ? -1 : 0}, {"length", static_cast<int>(name.size())}});
  });
  return {};
}

/// The experience that a skill of its quality needs at its level.
std::int64_t skillNeed(const ReferenceHost& host, const Value& skill) {
  // A row must fit in both quality and level. Without one the need is 0, which feedSkill takes as
  // the end of the levels.
  for (const auto& entry : host.data["groups"]["dragon_skill_exp"].entries()) {
    const Value& row = entry.second;
    if (row["quality"].text() == skillRow(host, skill)["quality"].text() &&
        row["level"].text() == skill["level"].text())
      return row["exp"].integer();
  }
  return 0;
}

/// A skill takes the experience of others, which are gone then.
Value feedSkill(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, uuid = call[0], consumed = call[1]] {
    Value skill = skillOf(host, uuid);
    // An unknown skill ends the request before any other is consumed.
    if (!skill) return;
    std::int64_t exp = skill["exp"].integer();
    // The skills that stay are gathered in a new list, so the old one does not change while the
    // loop walks over it.
    Value left = Value::list();
    for (const Value& other : skills(host).items()) {
      if (std::ranges::find(consumed.items(), other["uuid"]) == consumed.items().end()) {
        left.add(other);
      } else {
        // The total experience of a consumed skill counts, not just what it has gathered at its
        // present level.
        exp += other["totalExp"].integer();
        callGlobal("DragonManager.removeDragonSkillInfoByUuid", Arguments::of(other["uuid"]));
      }
    }
    // The new list takes the place of the old only after the loop; from here on the consumed
    // skills can no longer be found.
    Value(host.data["login"]).set("petdragonSkillList", left);
    const std::int64_t most = skillRow(host, skill)["maxlv"].integer();
    // One meal can raise several levels, so the need is read again after each. With needs of 100
    // and 150, a skill of level 1 with 300 reaches level 3 and keeps 50. The loop also stops at
    // the highest level or where no need is listed, and the rest stays as experience.
    for (std::int64_t need = skillNeed(host, skill); need > 0 && exp >= need && skill["level"].integer() < most;
         need = skillNeed(host, skill)) {
      exp -= need;
      skill.set("level", skill["level"].integer() + 1);
    }
    skill.set("exp", exp);
    changedSkill(host, skill);
  });
  return {};
}

/// An idle skill takes the slot of another.
Value changeSkill(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, given = call.arguments] {
    // All three are looked up before anything is changed, so a wrong uuid leaves both skills and
    // the dragon as they were.
    Value former = skillOf(host, given[0]), next = skillOf(host, given[1]), dragon = dragonOf(host, given[2]);
    if (!former || !next || !dragon) return;
    // The new skill takes over slot and owner before the old one loses them; the other way round
    // it would get -1 and no owner.
    next.set("index", former["index"]).set("ownerId", former["ownerId"]);
    former.set("index", -1).set("ownerId", "");
    std::string list = dragon["skillInfo"].text();
    const std::string old = former["uuid"].text();
    // The dragon also keeps its skills as one text. The uuid is exchanged on the spot, so the
    // others keep their places; if it is not there, the text stays as it is.
    if (const auto at = list.find(old); at != std::string::npos) list.replace(at, old.size(), next["uuid"].text());
    dragon.set("skillInfo", list);
    // The old skill is told on its own, and the new one last by changedSkill, whose notification
    // then finds all three up to date.
    callGlobal("DragonManager.createDragonSkillInfo", Arguments::of(former));
    changed(dragon);
    changedSkill(host, next);
  });
  return {};
}

// Questions

bool hasFound(const Value& dragon) {
  // Both are needed: a dragon may be back from a trip that found nothing.
  return dragon["travelInfo"]["travelState"].integer() == Rewarding && !dragon["travelInfo"]["rewardItems"].empty();
}

bool waitsForPlayer(const ReferenceHost& host, const Value& dragon) {
  // Eggs, hatched or not, have nothing to offer yet.
  if (dragon["dragonState"].integer() != Normal) return false;
  for (int type = 0; type < 4; ++type) {
    const auto now = static_cast<double>(host.clocks.serverSeconds());
    // One open exchange of types 0 to 3 whose waiting time is over is enough; otherwise the finds
    // of a trip decide.
    if (isExchangeOpen(host, dragon, type) && cooldownEnd(dragon, type) < now) return true;
  }
  return hasFound(dragon);
}

Value dragonAt(const ReferenceHost& host, const Value& index) {
  // The index counts from 0 in the order of the log-in data, the same that getDragonIndexByUuid
  // answers with.
  return dragons(host)[static_cast<std::size_t>(index.integer())];
}

// Keeps the order of the records, so a place in this list is also a valid index for dragonAt.
Value uuids(const Value& records) {
  Value all = Value::list();
  for (const Value& record : records.items()) all.add(record["uuid"]);
  return all;
}

const HostOperations dragonController{
    "DragonController",
    {
        {"addDragonExp", request(learn)},
        {"addIntimacyByType", request(exchange)},
        {"addIntimacyByUsingTool", request(giveGift)},
        {"callBackDragonFromExplore", request(comeHome)},
        {"changeActiveDragon", request(activate)},
        {"checkDragonNickName", checkName},
        {"dragonChangeNickName", request(rename)},
        {"dragonHatchingFinish", request(openEgg)},
        {"getActiveDragonInfo",
         [](ReferenceHost& host, const HostCall&) { return object("DragonInfo", active(host)); }},
        {"getDragon3DTexture",
         [](ReferenceHost&, const HostCall& call) -> Value { return "dresource/" + call[1].text() + ".pvr"; }},
        {"getDragonDataConfig", entry("dragonDataConfig")},
        {"getDragonIndexByUuid",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value all = uuids(dragons(host));
           const auto found = std::ranges::find(all.items(), call[0]);
           // -1 says that no dragon has this uuid.
           return found == all.items().end() ? -1 : static_cast<int>(found - all.items().begin());
         }},
        {"getDragonInfoByIndex",
         [](ReferenceHost& host, const HostCall& call) { return object("DragonInfo", dragonAt(host, call[0])); }},
        {"getDragonInfoByUuid",
         [](ReferenceHost& host, const HostCall& call) { return object("DragonInfo", dragonOf(host, call[0])); }},
        {"getDragonSkillDescValue",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& row = rowOf(host, call[0].text());
           const std::string first = entryOf(row["base"], 0).text();
           const double steps = call[1].number() - row["init_lv"].number();
           // The value follows the semicolon; without one, find gives npos, and adding 1 wraps to
           // 0, so the whole text is read. The growth counts from the first level: "7;10" with a
           // growth of 2 and a first level of 1 gives 10 + 2 * 3 = 16 at level 4.
           return toNumber(first.substr(first.find(';') + 1)) + entryOf(row["base_add"], 0).number() * steps;
         }},
        {"getDragonSkillInfoByUuid",
         [](ReferenceHost& host, const HostCall& call) { return object("DragonSkillInfo", skillOf(host, call[0])); }},
        {"getDragonSkillTotalUuid", [](ReferenceHost& host, const HostCall&) { return uuids(skills(host)); }},
        {"getDragonSkillUnlockLevel",
         [](ReferenceHost& host, const HostCall& call) {
           // The unlock levels belong to the dragon's kind, and the second argument picks the
           // slot.
           return entryOf(kindRow(host, dragonOf(host, call[0]))["skill_unlock_lv"], call[1].integer());
         }},
        {"getDragonTexture", [](ReferenceHost&, const HostCall&) -> Value { return "image3d/neichenglong.pvr"; }},
        {"getDragonTotalUuid", [](ReferenceHost& host, const HostCall&) { return uuids(dragons(host)); }},
        {"getExploreCDByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The row holds seconds and the script wants hours, so 7200 gives 2; number() keeps
           // fractions such as 1.5.
           return tripOf(host, call[0])["time"].number() / 3600;
         }},
        {"getExploreReward", request(collect)},
        {"getExploreRewardTipsFlag",
         [](ReferenceHost& host, const HostCall& call) -> Value { return hasFound(dragonAt(host, call[0])); }},
        {"getFristTargetName",
         [](ReferenceHost&, const HostCall& call) -> Value { return "Soldiers " + call[0].text(); }},
        {"getIntimacyTipsFlagByUuid",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return waitsForPlayer(host, dragonOf(host, call[0]));
         }},
        {"overExploreIntimacyLimit",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           constexpr int relief = 494;
           const Value& trip = tripOf(host, call[1]);
           // The effect lowers the friendship that a trip asks for: with a condition of 300 and an
           // effect of 50, a dragon at 250 may go. An unknown trip is never allowed.
           return trip && dragonAt(host, call[0])["friendly"].number() >=
                              trip["friendship_cond"].number() - effect(host, relief);
         }},
        {"replaceDragonSkill", changeSkill},
        {"sendDragonToExplore", request(setOut)},
        {"synchronizeDragonData",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Unlike the requests, this happens at once, as the data are already in the argument.
           // The uuid in it picks the dragon.
           Value dragon = dragonOf(host, call[0]["uuid"]);
           if (!dragon) return {};
           // Only the keys that were given are overwritten; the rest of the record stays.
           for (const auto& [key, value] : call[0].entries()) dragon.set(key, value);
           changed(dragon);
           return {};
         }},
        {"updateDragonInfo",
         [](ReferenceHost& host, const HostCall&) -> Value {
           answerLater([&host] {
             // All dragons are settled before the layer is set up anew from the log-in data, so it
             // starts with the present states, and the views refresh last.
             for (const Value& dragon : dragons(host).items()) settle(host, dragon);
             callGlobal("DragonManager.init", Arguments::of(host.data["login"]));
             host.notifications.post("msg_dragon_refresh_view");
           });
           return {};
         }},
        {"updateDragonInfoByUuid", request(update)},
        {"upgradeDragon", request(levelUp)},
        {"upgradeDragonSkill", feedSkill},
    }};

}  // namespace

}  // namespace kingdom
