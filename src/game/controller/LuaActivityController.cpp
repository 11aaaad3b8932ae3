/*
 * Keeps what the server tells of activities and answers the game from it. Replies reach
 * onGetServerActValue, which merges them into the counters by key; the questions and the boss
 * event read them back through getCounter and stay without an answer until something is stored.
 * Monster progress and the egg board are replaced whole by their own handlers. Each of these three
 * stores first and posts its notification last, so a listener that reads the controller finds the
 * new state.
 */
#include "game/controller/LuaActivityController.h"

#include "CommonLib/HostQuestion.h"
#include "CommonLib/externPlus.h"
#include "game/command/GetActivityValueCommand.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

LuaActivityController& controller() { return LuaActivityController::getInstance(); }

const HostFunction purge{"LuaActivityController.purge", LuaActivityController::purge};

const HostEvent request{"requestActValueAndTime", [](Value& data, const std::string&) {
                          if (data) controller().requestServerActValue(data["key"]);
                        }};

/// One part of a counter, for the game. Without one there is no answer.
std::function<Value(const Value& asked)> look(std::optional<std::string> LuaActivityController::Counter::*part) {
  // A counter stored with an empty text still answers, with that empty text; only a part that was
  // never stored gives an empty Value.
  return [part](const Value& asked) {
    const auto known = controller().getCounter(asked["key"]).*part;
    return known ? Value(*known) : Value();
  };
}
const HostQuestion counterQuestions[] = {
    {"get_act_key_value", "value", look(&LuaActivityController::Counter::value)},
    {"get_act_key_time", "time", look(&LuaActivityController::Counter::time)},
};

/// The next time on the grid that a reset started and that repeats; nothing while it is not known.
std::optional<std::int64_t> nextReset(std::int64_t reset, std::int64_t interval, std::int64_t now) {
  // With reset 1000, interval 300 and now 1700, 700 % 300 is 100, so the result is 1700 + 300 -
  // 100 = 1900, which is 1000 plus three intervals. Exactly on the grid, at 1600, the remainder is
  // 0 and the answer is again 1900: it always lies after now.
  if (reset > now) return reset;
  if (interval <= 0) return std::nullopt;
  return now + interval - (now - reset) % interval;
}

const HostEvent bossReset{"get_29_boss_resetTime", [](Value& data, const std::string&) {
                            constexpr const char* boss = "S$long_worldboss_icedragon_count";
                            const std::int64_t stored = wholeNumber(controller().getCounter(boss).time.value_or(""));
                            if (!data.isDictionary() || stored == 0) return;
                            // Without an interval the 0 still lets a reset that lies ahead be
                            // told; one that has passed then leaves data as it was.
                            const auto interval = controller().getRealRefreshIntervalByKey(boss).value_or(0);
                            // The stored time is in milliseconds, while nextReset needs all three
                            // numbers in seconds.
                            const auto next = nextReset(stored / 1000, interval, getTimeStamp());
                            if (next) data.set("time", std::to_string(*next));
                          }};

const HostEvent monsterProgress{"on_get_act_monster_pro", [](Value& data, const std::string&) {
                                  if (!data.isDictionary()) return;
                                  const auto& progress = controller().getMonsterProgress();
                                  data.set("nowCnt", std::to_string(progress.value));
                                  data.set("totalCnt", std::to_string(progress.maxValue));
                                }};

/// The seconds of a refresh type; 0 for one that nobody knows.
std::int64_t secondsOf(const std::string& refreshType) {
  constexpr std::int64_t day = 86400;
  constexpr std::int64_t units[] = {60, 3600, day, 7 * day, 30 * day, 365 * day};
  // The length has to be checked as well, because texts compare character by character: "10" lies
  // between "1" and "6" and would be taken for "1". Type "3" picks units[2], a day.
  const bool isKnown = refreshType.size() == 1 && refreshType >= "1" && refreshType <= "6";
  return isKnown ? units[refreshType[0] - '1'] : 0;
}

}  // namespace

void LuaActivityController::requestServerActValue(const Value& keys) {
  if (keys) make<GetActivityValueCommand>(keys.text())->send();
}

void LuaActivityController::onGetServerActValue(const Value& reply) {
  const auto store = [&](const char* field, std::optional<std::string> Counter::*part) {
    // Only the parts named in a reply change; the others of the same counter keep their earlier
    // values. A new key creates its counter here, and an entry that does not split into exactly
    // two pieces is skipped.
    for (const auto& entry : listOf(reply[field].text())) {
      const auto pair = CCCommonUtilsForLua::splitString(entry, "=");  // "a=" has an empty value
      if (pair.size() == 2) counters[pair[0]].*part = pair[1];
    }
  };
  store("values", &Counter::value);
  store("refreshTimes", &Counter::time);
  store("refreshType", &Counter::refreshType);
  store("refreshInterval", &Counter::refreshInterval);
  CCSafeNotificationCenter::postNotification("msg_act_key_value_back", reply["keys"].text());
}

LuaActivityController::Counter LuaActivityController::getCounter(const Value& key) const {
  // Uses find, since looking up with [] would add an empty counter for each unknown key and could
  // not be done in a const method. The caller gets a copy.
  const auto found = counters.find(key.text());
  return found == counters.end() ? Counter{} : found->second;
}

std::optional<std::int64_t> LuaActivityController::getRealRefreshIntervalByKey(const Value& key) const {
  const Counter counter = getCounter(key);
  const std::int64_t unit = secondsOf(counter.refreshType.value_or(""));
  const std::string interval = counter.refreshInterval.value_or("");
  if (unit == 0 || interval.empty()) return std::nullopt;
  // Type "2" with an interval of "12" gives 12 * 3600 = 43200.
  return toInteger(toNumber(interval) * static_cast<double>(unit));
}

void LuaActivityController::onMonsterKillCntChange(const Value& params) {
  if (!params) return;
  progress = {params["value"].integer(), params["max_value"].integer(), params["type"].integer()};
  CCSafeNotificationCenter::postNotification("msg_act_value_pro_change");
}

void LuaActivityController::retEggsData(const Value& params) {
  if (!params) return;
  // The designated initialisers must keep the order in which EggBoard declares its fields.
  // free_time is cut to seconds, the unit getTimeStamp gives for arrived.
  eggs = {.quality_list = params["quality_list"],
          .receive_list = params["receive_list"],
          .free_num = params["free_num"].integer(),
          .free_time = params["free_time"].integer() / 1000,
          .need_gold = params["need_gold"].integer(),
          .arrived = getTimeStamp()};
  CCSafeNotificationCenter::postNotification("msg_egg_data_back");
}

const Value& LuaActivityController::getEggInfos() {
  // Fetched at the first request and then kept; a fetch that yields nothing is tried again next
  // time.
  if (!eggInfos) eggInfos = CCCommonUtilsForLua::getGroupByKey("lucky_egg");
  return eggInfos;
}

}  // namespace kingdom
