/*
 * Connects the game's code with its host objects for clocks, timers, notifications, icons,
 * downloaded modules and attribution events. Most functions pass a request on and convert the
 * answer. Only the notifications keep state here: observing() remembers the handler id for each
 * observer and name, so that replacing or ending an observation can release the handler that is no
 * longer needed.
 */
#include "game/utility/utilityFunc.h"

#include <optional>

#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "host/Host.h"
#include "screen/game.h"
#include "script/Runtime.h"
#include "value/Json.h"

namespace kingdom {

std::int64_t getWorldTime() { return host("LuaController").comFunc("getWorldTime", 0).integer(); }

std::int64_t getTimeStamp() { return sharedData().call("getTimeStamp").integer(); }

Scheduler::EntryId scheduleScriptFunc(std::function<void(double)> callback, double interval, bool paused) {
  return engine().scheduler.every(interval, std::move(callback), paused);
}

void unscheduleScriptFunc(Scheduler::EntryId entryId) {
  if (entryId != Scheduler::none) engine().scheduler.cancel(entryId);
}

namespace {

/// The handlers that are registered, by observer and name.
auto& observing() {
  static std::map<std::pair<const Object*, std::string>, int> handlers;
  return handlers;
}

}  // namespace

void observeWith(Object& observer, std::string_view name, Value handler) {
  const int id = luaRegisterHandler(std::move(handler));
  CCSafeNotificationCenter::registerScriptObserver(observer, id, name);
  // The new handler is already registered when the old one is released. For a first registration
  // the map creates the entry with 0, and that is the id handed on here.
  luaUnregisterHandler(std::exchange(observing()[{&observer, std::string(name)}], id));
}

void unregisterScriptObserver(Object& observer, std::string_view name) {
  CCSafeNotificationCenter::unregisterScriptObserver(observer, name);
  // The notification centre has let go of the observer by now, so the handler can be released. A
  // pair that was never recorded ends here.
  const auto found = observing().find({&observer, std::string(name)});
  if (found == observing().end()) return;
  luaUnregisterHandler(found->second);
  observing().erase(found);
}

bool shouldForceChangePic(const std::string& picture) {
  const std::string languages = sharedData().getProperty("newIcon_country").text();
  const std::string language = host("CCCommonUtilsForLua").call("getLanguage").text();
  // The property lists languages in one text, and a match anywhere in it rules the change out,
  // before the picture itself is looked at.
  if (languages.find(language) != std::string::npos) return false;
  return host("CCCommonUtilsForLua").call("isNewIcon", picture).flag();
}

namespace {

// Nothing and texts pass as text, tables as JSON. Any other kind, such as a number or a flag,
// gives nullopt, which the caller reports as an error.
std::optional<std::string> payload(const Value& value) {
  if (value.isNothing() || value.isText()) return value.text();
  if (value.isDictionary() || value.isList()) return toJson(value);
  return std::nullopt;
}

}  // namespace

Value checkAndRequireLuaFile(const std::string& modulePath) {
  return ScriptRuntime::getInstance().import(modulePath).value_or(Value());
}

void sendAdjustStatistic(const Value& token, const Value& param, const Value& result) {
  if (!token.isText()) return MyPrint("sendAdjustStatistic error! token is not a string");
  const auto paramText = payload(param);
  // Both payloads are checked before the host is called, so an invalid one stops the whole event
  // instead of sending part of it.
  if (!paramText) return MyPrint("sendAdjustStatistic error! param is invalid!");
  const auto resultText = payload(result);
  if (!resultText) return MyPrint("sendAdjustStatistic error! result is invalid!");
  engine().guarded([&] { host("AppLibHelper").call("sendAdjustStatistic", token, *paramText, *resultText); });
}

}  // namespace kingdom
