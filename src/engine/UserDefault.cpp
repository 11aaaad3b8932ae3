/*
 * Holds the settings in memory as one dictionary, read from the newest file that parses and
 * written back by save only after put has seen a change. Without a writable path nothing is read,
 * and save reports success without writing.
 */
#include "engine/UserDefault.h"

#include "engine/Files.h"
#include "value/Json.h"

namespace kingdom {

UserDefault::UserDefault(const Files& files) : files(files), stored(Value::dictionary()) {
  if (files.getWritablePath().empty()) return;
  path = files.getWritablePath() + "UserDefault.json";
  former = path + ".former";
  for (const auto& file : {path, former}) {
    const Value kept = parseJson(files.read(file).value_or(""));
    if (kept.isDictionary()) {
      stored = kept;
      return;
    }
    // Stays set when only the former file could be read, so that save puts the unreadable file
    // aside as ".damaged" instead of over the good former one.
    isDamaged = true;
  }
  isDamaged = false;
}

bool UserDefault::getBoolForKey(std::string_view key, bool otherwise) const {
  return has(key) ? stored[key].flag() : otherwise;
}

std::int64_t UserDefault::getIntegerForKey(std::string_view key, std::int64_t otherwise) const {
  return has(key) ? stored[key].integer() : otherwise;
}

double UserDefault::getDoubleForKey(std::string_view key, double otherwise) const {
  return has(key) ? stored[key].number() : otherwise;
}

std::string UserDefault::getStringForKey(std::string_view key, std::string_view otherwise) const {
  return has(key) ? stored[key].text() : std::string(otherwise);
}

void UserDefault::put(std::string_view key, Value value) {
  if (stored[key].kind() == value.kind() && stored[key] == value) return;
  stored.set(key, std::move(value));
  changed = true;
}

bool UserDefault::save() {
  if (!changed || path.empty()) return true;
  if (!files.write(path, toJson(stored, true), isDamaged ? path + ".damaged" : former)) return false;
  isDamaged = changed = false;
  return true;
}

}  // namespace kingdom
