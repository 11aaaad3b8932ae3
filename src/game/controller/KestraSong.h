#pragma once

#include <optional>

#include "engine/Scheduler.h"
#include "value/Value.h"

namespace kingdom {

/// How long the celebrity's song lasts, in seconds.
inline constexpr int KESTRA_MUSIC_TIME_SPAN = 35;

/// The celebrity's song: how often the player may hear and share it, and the music of the scene, which comes back when
/// it is over.
class KestraSong {
 public:
  /// What the player has done today, and may do in a day.
  struct Counters {
    std::int64_t listened_times_today = 0;
    std::int64_t listen_total_times_today = 0;
    std::int64_t shared_times_today = 0;
    std::int64_t share_total_times_today = 0;
  };

  KestraSong() = default;
  KestraSong(const KestraSong&) = delete;
  KestraSong& operator=(const KestraSong&) = delete;
  ~KestraSong();

  /// Nothing until the server has told.
  std::optional<Counters> kestradata;
  bool isOfToday() const;
  /// From the moment that the player starts it, whatever screen is open.
  bool isPlaying() const;

  void startGetKestraData();
  void startShitingKestra();
  void startFenxiangKestra();

  void onGetKestraData(const Value& params);
  /// The player has listened or shared, which may have earned something.
  void onShitingKestra(const Value& params);

 private:
  void parseKestraInfo(const Value& info);
  void restoreMusic();

  std::int64_t lastkestrarefreshtime = 0;
  std::int64_t lastlistenkestratime = 0;
  Scheduler::EntryId clock = Scheduler::none;
};

}  // namespace kingdom
