#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "engine/Scheduler.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "game/utility/tables.h"
#include "game/utility/touch.h"

namespace kingdom {

// Time

/// The world's time in seconds.
std::int64_t getWorldTime();
/// The server's time in seconds.
std::int64_t getTimeStamp();

/// Calls back with the seconds since the last call until the entry is cancelled, whatever screen is open. A screen
/// keeps the id, cancels it when it leaves, and stores 0 for "none".
Scheduler::EntryId scheduleScriptFunc(std::function<void(double)> callback, double interval = 1, bool paused = false);
/// The id 0 cancels nothing.
void unscheduleScriptFunc(Scheduler::EntryId entryId);

// Notifications

/// An observer hears a name once: a later handler takes the place of the one before.
void observeWith(Object& observer, std::string_view name, Value handler);
/// Calls a method of the observer with the object that comes with a notification:
/// registerScriptObserver(*this, &HeroView::refresh, "msg_hero_changed").
template <class T>
void registerScriptObserver(T& observer, void (T::*method)(const Value& object), std::string_view name) {
  observeWith(observer, name, [weak = weakTo(observer), method](const Value& object) {
    if (const auto alive = weak.lock()) ((*alive).*method)(object);
  });
}
void unregisterScriptObserver(Object& observer, std::string_view name);

// What the game is asked for

/// Whether the player's language may not show that picture, so that the default has to take its place.
bool shouldForceChangePic(const std::string& picture);
/// What a downloaded module returns, which is run when it is first asked for; nothing while it has not arrived. Only
/// the folder of downloaded modules is looked at, since the game vouches for nothing else.
Value checkAndRequireLuaFile(const std::string& modulePath);
/// Tells the attribution service of an event. Each payload is nothing, a text, or a table that goes as JSON.
void sendAdjustStatistic(const Value& token, const Value& param = {}, const Value& result = {});

}  // namespace kingdom
