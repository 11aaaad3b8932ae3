#pragma once

#include <map>
#include <optional>
#include <string>

#include "CommonLib/Singleton.h"
#include "game/controller/KestraSong.h"
#include "value/Value.h"

namespace kingdom {

/// What the server keeps of activities outside their objects: counters by key, the count of killed monsters, the
/// golden-egg board and the celebrity's song.
class LuaActivityController : public Singleton<LuaActivityController> {
 public:
  /// What the server knows by a key, in its own words.
  struct Counter {
    std::optional<std::string> value;
    std::optional<std::string> time;             ///< milliseconds on the server's clock
    std::optional<std::string> refreshType;      ///< "1" minutes to "6" years
    std::optional<std::string> refreshInterval;  ///< how many of those
  };
  struct MonsterProgress {
    std::int64_t value = 0;
    std::int64_t maxValue = 0;
    std::int64_t type = 0;  ///< 1 for the snow-monster world boss, 2 for the NPC boss
  };
  struct EggBoard {
    Value quality_list = Value::list();
    Value receive_list = Value::list();
    std::int64_t free_num = 0;
    std::int64_t free_time = 0;  ///< of the next free refresh, in seconds
    std::int64_t need_gold = 0;
    std::int64_t arrived = 0;
  };

  void requestServerActValue(const Value& keys);
  void onGetServerActValue(const Value& reply);
  Counter getCounter(const Value& key) const;
  /// In seconds; nothing while the server has not told.
  std::optional<std::int64_t> getRealRefreshIntervalByKey(const Value& key) const;

  void onMonsterKillCntChange(const Value& params);
  const MonsterProgress& getMonsterProgress() const { return progress; }

  void retEggsData(const Value& params);
  const EggBoard& getEggBoard() const { return eggs; }
  /// The table of eggs by id, and one of its rows.
  const Value& getEggInfos();
  Value getEggInfoById(const Value& id) { return getEggInfos()[id.text()]; }

  KestraSong song;

 private:
  std::map<std::string, Counter> counters;
  MonsterProgress progress;
  EggBoard eggs;
  Value eggInfos;
};

}  // namespace kingdom
