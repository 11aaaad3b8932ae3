/*
 * Turns values into text and sends it to one exit: the sink if one is set, otherwise the standard
 * output. The short form shows a table only as "table", while the dump walks it recursively and
 * builds the whole text before printing it.
 */
#include "CommonLib/print.h"

#include <cstdio>

namespace kingdom {

int LUA_DEBUG = 0;
std::function<void(const std::string&)> printSink;

void printText(const std::string& text) {
  // A sink gets everything, whatever the debug flag says; the check below concerns only the
  // standard output.
  if (printSink) return printSink(text);
#ifdef NDEBUG
  if (LUA_DEBUG != 1) return;
#endif
  std::fwrite(text.data(), 1, text.size(), stdout);
}

std::string printed(const Value& value) {
  switch (value.kind()) {
    case Value::Kind::Nothing: return "nil";
    case Value::Kind::Dictionary:
    case Value::Kind::List: return "table";
    case Value::Kind::Object: return std::string(value.object()->kind());
    case Value::Kind::Function: return "function";
    default: return value.text();
  }
}

namespace {

// `around` holds the tables from the outermost down to the current one. Each is taken off once
// written, so a table that occurs twice side by side is written twice, and only one inside itself
// is cut short.
void dump(const Value& value, std::size_t depth, std::vector<const void*>& around, std::string& out) {
  const bool isTable = value.isDictionary() || value.isList();
  if (!isTable) {
    out += value.isText() ? "\"" + value.text() + "\"" : printed(value);
    return;
  }
  const void* table = value.isList() ? static_cast<const void*>(&value.items()) : &value.entries();
  if (std::find(around.begin(), around.end(), table) != around.end()) {
    out += "(itself)";
    return;
  }
  around.push_back(table);
  out += "{\n";
  const auto line = [&](const std::string& key, const Value& entry) {
    out.append(depth + 1, '\t').append(key).append(" = ");
    dump(entry, depth + 1, around, out);
    out += ",\n";
  };
  for (const auto& [key, entry] : value.entries()) line("\"" + key + "\"", entry);
  // Positions are shown counting from 1, so value[0] appears as [1].
  for (std::size_t i = 0; i < value.items().size(); ++i) line("[" + std::to_string(i + 1) + "]", value[i]);
  out.append(depth, '\t').append("}");
  around.pop_back();
}

}  // namespace

void print_dump(const Value& data) {
  std::string text;
  std::vector<const void*> around;
  dump(data, 0, around, text);
  printText(text + "\n");
}

}  // namespace kingdom
