#pragma once

#include <string>
#include <string_view>

#include "value/Value.h"

namespace kingdom {

class Files;

/// Small settings that outlive the program, by key. What was never written gives the caller's default. The engine saves
/// those that have changed every few seconds and when it ends. The former file is kept, and read when the newer one is
/// damaged.
class UserDefault {
 public:
  explicit UserDefault(const Files& files);

  /// Told apart from a stored false, 0 or "".
  bool has(std::string_view key) const { return stored.has(key); }
  bool getBoolForKey(std::string_view key, bool otherwise = false) const;
  std::int64_t getIntegerForKey(std::string_view key, std::int64_t otherwise = 0) const;
  double getDoubleForKey(std::string_view key, double otherwise = 0) const;
  std::string getStringForKey(std::string_view key, std::string_view otherwise = {}) const;

  void setBoolForKey(std::string_view key, bool value) { put(key, value); }
  void setIntegerForKey(std::string_view key, std::int64_t value) { put(key, value); }
  void setDoubleForKey(std::string_view key, double value) { put(key, value); }
  void setStringForKey(std::string_view key, std::string_view value) { put(key, value); }
  void deleteValueForKey(std::string_view key) { put(key, {}); }

  /// Writes all changes at once. False when the disk refuses; the next call tries again.
  bool save();

 private:
  void put(std::string_view key, Value value);

  const Files& files;
  std::string path;
  std::string former;      ///< the file before the last save
  bool isDamaged = false;  ///< the newest file, so that it must not take the place of the former
  Value stored;
  bool changed = false;
};

}  // namespace kingdom
