#pragma once

#include <functional>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// The debug flag: on while it is 1, whatever else it may hold.
extern int LUA_DEBUG;

/// Where all printing goes. Unless it is set, that is the standard output, and in a release build nowhere while the
/// debug flag is off.
extern std::function<void(const std::string& text)> printSink;

void printText(const std::string& text);
/// The text form of a value as the print functions show it: "nil", "true", the number, the text.
std::string printed(const Value& value);

/// Prints always: the text form of each argument, separated by tabs, then a new line.
template <class... A>
void MyPrint(const A&... arguments) {
  std::string line;
  ((line += printed(Value(arguments)) + "\t"), ...);
  if (!line.empty()) line.pop_back();
  printText(line + "\n");
}

/// Prints only while the debug flag is on.
template <class... A>
void Dprint(const A&... arguments) {
  if (LUA_DEBUG == 1) MyPrint(arguments...);
}

/// A readable dump of a value; a table that is being written already shows as "(itself)".
void print_dump(const Value& data);

}  // namespace kingdom
