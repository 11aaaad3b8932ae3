#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "value/Value.h"

namespace kingdom {

/// Answers an event of the game. Answers go into `data`, which the game reads afterwards.
using EventHandler = std::function<void(Value& data, const std::string& newKey)>;

/// A row of the event table: static const HostEvent row{"open_MerchantView", [](Value& data, auto&) {...}};
struct HostEvent {
  HostEvent(std::string eventID, EventHandler handler);
};

/// A row of the list for downloaded event modules, which is asked after the event table.
struct DynamicEvent {
  DynamicEvent(std::string eventID, std::function<void(Value& data)> handler);
};

/// A row of the push table.
struct PushEvent {
  PushEvent(std::string eventID, std::function<void(const Value& data)> handler);
};

/// A function that is called by name: by the game, or as a step of the log-in and the purge, "ToolController.purge".
/// Features call each other through their headers.
struct HostFunction {
  HostFunction(std::string name, Value function);
};

/// Offers an event to both tables. Features call it too, to open a screen the way the game does.
void onFireEvent(std::string_view eventID, Value data = {}, const std::string& newKey = {});
/// Hands a push of the server to its handler; an unknown one is ignored.
void onPushBaseEvent(std::string_view eventID, const Value& data);
/// Calls a function that the game knows by name; an unknown one is an Error.
Value callGlobal(std::string_view name, const Arguments& arguments);
bool hasGlobal(std::string_view name);
/// Puts another function in the place of one, as tests do, and gives back the former; nothing takes a name away.
Value exchangeGlobal(const std::string& name, Value function);

/// The names that the tables know, in the order of the alphabet.
std::vector<std::string> eventNames();
std::vector<std::string> pushNames();
std::vector<std::string> functionNames();

}  // namespace kingdom
