/*
 * Keeps the counters for hearing and sharing the song, and brings the scene's music back after it.
 * Requests go out as commands, and both reply handlers store their counters through
 * parseKestraInfo. Listening also notes the time and starts a clock, which runs restoreMusic until
 * the song's span is over.
 */
#include "game/controller/KestraSong.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "game/command/KestraCmd.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"

namespace kingdom {

namespace {

/// The music that belongs to the scene on the stage, or null.
const char* sceneMusic() {
  if (host("ImperialScene").call("getInstance")) return "m_city_new";
  if (mapView()) return "m_field_new";
  return nullptr;
}

}  // namespace

KestraSong::~KestraSong() {
  // The clock's callback holds this object and must not outlive it.
  if (hasEngine()) unscheduleScriptFunc(clock);
}

bool KestraSong::isOfToday() const {
  return kestradata && host("ActivityController").call("checkIsToday", lastkestrarefreshtime).flag();
}

bool KestraSong::isPlaying() const { return getTimeStamp() - lastlistenkestratime < KESTRA_MUSIC_TIME_SPAN; }

void KestraSong::startGetKestraData() { make<KestraCmd>()->send(); }

void KestraSong::startShitingKestra() {
  make<KestraListenCmd>()->send();
  lastlistenkestratime = getTimeStamp();
  // A second listen keeps the running clock and only moves the time: begun at 100 and again at
  // 120, the song is over at 155.
  if (clock == Scheduler::none) clock = scheduleScriptFunc([this](double) { restoreMusic(); });
}

void KestraSong::startFenxiangKestra() { make<KestraShareCmd>()->send(); }

void KestraSong::onGetKestraData(const Value& params) {
  parseKestraInfo(params["info"]);
  CCSafeNotificationCenter::postNotification("kestra_data_init");
}

void KestraSong::onShitingKestra(const Value& params) {
  parseKestraInfo(params["info"]);
  if (params.has("rewards")) grantRewards(params["rewards"]);
}

void KestraSong::parseKestraInfo(const Value& info) {
  // The former counters keep their own time, so isOfToday still judges them by the reply that
  // brought them.
  if (!info) return Dprint("the song's counters are missing");
  lastkestrarefreshtime = getTimeStamp();
  kestradata = {.listened_times_today = info["listen"].integer(),
                .listen_total_times_today = info["listen_total_times"].integer(),
                .shared_times_today = info["share"].integer(),
                .share_total_times_today = info["share_total_times"].integer()};
}

void KestraSong::restoreMusic() {
  if (isPlaying()) return;
  // Cleared before the scene is looked at, so that the next listen can start a clock even if no
  // music was restored.
  unscheduleScriptFunc(std::exchange(clock, Scheduler::none));
  const char* music = sceneMusic();
  if (!music) return;
  const Value sound = host("SoundController").call("sharedSound");
  sound.call("stopAllMusic");
  sound.call("playBGMusic", music);
}

}  // namespace kingdom
