/*
 * Keeps the tables through which the game reaches features by name: events, pushes and functions.
 * Rows fill them from their constructors, usually as statics in the features' files, and the calls
 * below look a name up and run what is stored. An unknown event or push is only logged, whereas an
 * unknown function throws.
 */
#include "CommonLib/hostEvents.h"

#include <set>
#include <unordered_map>

#include "CommonLib/print.h"

namespace kingdom {

namespace {

/// Finds texts without making one of the key.
struct TextHash {
  using is_transparent = void;
  // Together with `std::equal_to<>` this lets `find` and `contains` take a string_view directly.
  std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

template <class T>
using Table = std::unordered_map<std::string, T, TextHash, std::equal_to<>>;

/// What both event tables hold for one name, so that one look-up serves them all.
struct EventRow {
  // Either may be empty, as a name can be known to one table alone; hence the tests in
  // `onFireEvent`.
  EventHandler main;
  std::function<void(Value&)> dynamic;
};

using PushHandler = std::function<void(const Value&)>;

// A static inside a function exists from its first use, so rows in other files can register during
// start-up in whatever order those files are set up.
Table<EventRow>& events() {
  static Table<EventRow> rows;
  return rows;
}

Table<PushHandler>& pushes() {
  static Table<PushHandler> rows;
  return rows;
}

Table<Value>& functions() {
  static Table<Value> rows;
  return rows;
}

// Fills an empty place and throws on a taken one, so a later row cannot silently replace an
// earlier one.
template <class T>
void put(T& place, T entry, const std::string& name) {
  if (place) throw Error("\"" + name + "\" is registered twice");
  place = std::move(entry);
}

}  // namespace

HostEvent::HostEvent(std::string eventID, EventHandler handler) {
  put(events()[eventID].main, std::move(handler), eventID);
}

DynamicEvent::DynamicEvent(std::string eventID, std::function<void(Value&)> handler) {
  put(events()[eventID].dynamic, std::move(handler), eventID);
}

PushEvent::PushEvent(std::string eventID, PushHandler handler) { put(pushes()[eventID], std::move(handler), eventID); }

HostFunction::HostFunction(std::string name, Value function) { put(functions()[name], std::move(function), name); }

void onFireEvent(std::string_view eventID, Value data, const std::string& newKey) {
  const auto found = events().find(eventID);
  if (found == events().end()) return MyPrint("nobody hears the event \"" + std::string(eventID) + "\"");
  // The reference stays valid even if a handler registers further events, since a rehash does not
  // move the elements. Both handlers get the same `data`, so the second sees what the first wrote.
  const EventRow& row = found->second;
  if (row.main) row.main(data, newKey);
  if (row.dynamic) row.dynamic(data);
}

void onPushBaseEvent(std::string_view eventID, const Value& data) {
  const auto row = pushes().find(eventID);
  if (row == pushes().end()) return MyPrint("nobody hears the push \"" + std::string(eventID) + "\"");
  row->second(data);
}

namespace {
template <class T>
std::vector<std::string> namesOf(const Table<T>& rows) {
  // The set is there for its order; the hash table has none.
  std::set<std::string> names;
  for (const auto& [name, row] : rows) names.insert(name);
  return {names.begin(), names.end()};
}
}  // namespace

std::vector<std::string> eventNames() { return namesOf(events()); }
std::vector<std::string> pushNames() { return namesOf(pushes()); }
std::vector<std::string> functionNames() { return namesOf(functions()); }

bool hasGlobal(std::string_view name) { return functions().contains(name); }

Value exchangeGlobal(const std::string& name, Value function) {
  const Value former = std::exchange(functions()[name], std::move(function));
  // Indexing above makes an entry even for a new name. Storing nothing therefore has to remove it,
  // or `hasGlobal` would report a function that is not there. Passing the former value back
  // restores the earlier state.
  if (!functions()[name]) functions().erase(name);
  return former;
}

Value callGlobal(std::string_view name, const Arguments& arguments) {
  const auto row = functions().find(name);
  if (row == functions().end()) throw Error("there is no function \"" + std::string(name) + "\"");
  return row->second.invoke(arguments);
}

}  // namespace kingdom
