/*
 * Gathers the names that are registered, the keys that source files read, and the values an
 * account holds under each key. The constructor takes over the registered names, then readSources
 * scans the .cpp and .h files below a folder as plain text, and gather walks the account
 * recursively. keysNear and valuesOf look things up in the two maps filled that way.
 */
#include "Vocabulary.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "CommonLib/hostEvents.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace fs = std::filesystem;

/// What stands in quotes in a file.
struct Quoted {
  std::set<std::string> all;
  /// What stands alone between brackets, data["id"], data.has("id"), number("id"), or is compared with one that is
  /// given.
  std::set<std::string> keys;
};

bool isKey(std::string_view word) {
  const auto isPlain = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
  // "cmd_1" passes; "1st", "a.b" and the empty word do not.
  return !word.empty() && !std::isdigit(static_cast<unsigned char>(word[0])) && std::ranges::all_of(word, isPlain);
}

Quoted readQuoted(const fs::path& file) {
  Quoted found;
  std::ifstream lines(file);
  for (std::string line; std::getline(lines, line);) {
    if (line.starts_with("#include")) continue;
    for (auto begin = line.find('"'); begin != std::string::npos;) {
      const auto end = line.find('"', begin + 1);
      // A quote that is not closed on its line ends the scan of that line.
      if (end == std::string::npos) break;
      const std::string word = line.substr(begin + 1, end - begin - 1);
      // The bounds are checked first because both neighbours of the quotes are read. In data["id"]
      // the word stands alone; in set("id", x) it does not, since a comma follows.
      const bool isAlone =
          begin > 0 && end + 1 < line.size() &&
          ((line[begin - 1] == '[' && line[end + 1] == ']') || (line[begin - 1] == '(' && line[end + 1] == ')'));
      const std::string before = line.substr(0, begin);
      // host("...") and call("...") also put a word alone between brackets, but it names something
      // of the game and is no key.
      const bool isOfGame = before.ends_with("host(") || before.ends_with("call(");
      const bool isCompared = before.ends_with("Key == ");
      if ((isAlone || isCompared) && !isOfGame && isKey(word)) found.keys.insert(word);
      found.all.insert(word);
      begin = line.find('"', end + 1);
    }
  }
  return found;
}

}  // namespace

Vocabulary::Vocabulary(const std::string& sources, const Value& account)
    : events(eventNames()), pushes(pushNames()), functions(functionNames()), screens(screenPaths()) {
  readSources(sources);
  gather(account);
}

void Vocabulary::readSources(const std::string& folder) {
  std::set<std::string> all;
  std::map<std::string, std::set<std::string>> together;
  std::set<fs::path> files;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.path().extension() == ".cpp" || entry.path().extension() == ".h") files.insert(entry.path());
  }
  for (const auto& file : files) {
    const Quoted quoted = readQuoted(file);
    all.insert(quoted.keys.begin(), quoted.keys.end());
    // Near means in the same file: a file that quotes "ping" and reads data["id"] puts "id" under
    // "ping", wherever the two stand in it.
    for (const auto& name : quoted.all) together[name].insert(quoted.keys.begin(), quoted.keys.end());
  }
  keys.assign(all.begin(), all.end());
  for (const auto& [name, read] : together) near[name].assign(read.begin(), read.end());
}

void Vocabulary::gather(const Value& data) {
  constexpr std::size_t enough = 50;
  for (const auto& [key, value] : data.entries()) {
    auto& known = values[key];
    // Past 50 values a key takes no more, but the value is still searched for keys further down.
    if (known.size() < enough) known.push_back(value);
    gather(value);
  }
  // Items have no key of their own, so only what they hold under keys is recorded: for {"a": [1,
  // 2]} the list goes under "a", while 1 and 2 go nowhere.
  for (const auto& item : data.items()) gather(item);
}

const std::vector<std::string>& Vocabulary::keysNear(std::string_view name) const {
  const auto found = near.find(name);
  // A name that was not found, or whose files read no keys, gets all keys instead of an empty
  // list.
  return found == near.end() || found->second.empty() ? keys : found->second;
}

const std::vector<Value>& Vocabulary::valuesOf(std::string_view key) const {
  // Static, so that the returned reference stays valid after the call.
  static const std::vector<Value> none;
  const auto found = values.find(key);
  return found == values.end() ? none : found->second;
}

}  // namespace kingdom
