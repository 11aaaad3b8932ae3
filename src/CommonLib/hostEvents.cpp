#include "CommonLib/hostEvents.h"

#include <set>
#include <unordered_map>

namespace kingdom {

namespace {

/// Finds texts without making one of the key.
struct TextHash {
  using is_transparent = void;
  std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

template <class T>
using Table = std::unordered_map<std::string, T, TextHash, std::equal_to<>>;

template <class Row, class T = EventHandler>
Table<T>& table() {
  static Table<T> rows;
  return rows;
}

using PushHandler = std::function<void(const Value&)>;
using DynamicHandler = std::function<void(Value&)>;

template <class T>
void put(Table<T>& rows, std::string name, T entry) {
  if (!rows.emplace(name, std::move(entry)).second) throw Error("\"" + name + "\" is registered twice");
}

}  // namespace

HostEvent::HostEvent(std::string eventID, EventHandler handler) {
  put(table<HostEvent>(), std::move(eventID), std::move(handler));
}

HostEvent2::HostEvent2(std::string eventID, EventHandler handler) {
  put(table<HostEvent2>(), std::move(eventID), std::move(handler));
}

DynamicEvent::DynamicEvent(std::string eventID, std::function<void(Value&)> handler) {
  // The first row of a name wins, so there is no use for a second.
  put(table<DynamicEvent, DynamicHandler>(), std::move(eventID), std::move(handler));
}

PushEvent::PushEvent(std::string eventID, PushHandler handler) {
  put(table<PushEvent, PushHandler>(), std::move(eventID), std::move(handler));
}

HostFunction::HostFunction(std::string name, Value function) {
  put(table<HostFunction, Value>(), std::move(name), std::move(function));
}

void onFireEvent(std::string_view eventID, Value data, const std::string& newKey) {
  const auto& main = table<HostEvent>();
  if (const auto row = main.find(eventID); row != main.end()) row->second(data, newKey);
  onFireEvent2(eventID, data, newKey);
  onFireDynamicEvent(eventID, data);
}

void onFireEvent2(std::string_view eventID, Value& data, const std::string& newKey) {
  const auto& second = table<HostEvent2>();
  if (const auto row = second.find(eventID); row != second.end()) row->second(data, newKey);
}

void onFireDynamicEvent(std::string_view eventID, Value& data) {
  const auto& dynamic = table<DynamicEvent, DynamicHandler>();
  if (const auto row = dynamic.find(eventID); row != dynamic.end()) row->second(data);
}

void onPushBaseEvent(std::string_view eventID, const Value& data) {
  const auto& pushes = table<PushEvent, PushHandler>();
  if (const auto row = pushes.find(eventID); row != pushes.end()) row->second(data);
}

namespace {
template <class T>
void gather(const Table<T>& rows, std::set<std::string>& names) {
  for (const auto& [name, handler] : rows) names.insert(name);
}
}  // namespace

std::vector<std::string> eventNames() {
  std::set<std::string> names;
  gather(table<HostEvent>(), names);
  gather(table<HostEvent2>(), names);
  gather(table<DynamicEvent, DynamicHandler>(), names);
  return {names.begin(), names.end()};
}

std::vector<std::string> pushNames() {
  std::set<std::string> names;
  gather(table<PushEvent, PushHandler>(), names);
  return {names.begin(), names.end()};
}

Value callGlobal(std::string_view name, const Arguments& arguments) {
  const auto& functions = table<HostFunction, Value>();
  const auto row = functions.find(name);
  if (row == functions.end()) throw Error("there is no function \"" + std::string(name) + "\"");
  return row->second.invoke(arguments);
}

}  // namespace kingdom
