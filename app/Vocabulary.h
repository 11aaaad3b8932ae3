#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// The words that the layer understands and what the sample account says with them. Nothing is listed here: events,
/// screens and the like are those that are registered, and keys are found in the sources.
class Vocabulary {
 public:
  /// `sources` is the folder of the layer's code, `account` what readSampleAccount has made.
  Vocabulary(const std::string& sources, const Value& account);

  std::vector<std::string> events, pushes, functions, screens;
  /// Everything that the layer reads by a key.
  std::vector<std::string> keys;
  /// The keys that are read where a name stands, such as that of an event or a command.
  const std::vector<std::string>& keysNear(std::string_view name) const;
  /// What stands under a key anywhere in the account; nothing when it has no such key.
  const std::vector<Value>& valuesOf(std::string_view key) const;

 private:
  void readSources(const std::string& folder);
  void gather(const Value& data);

  std::map<std::string, std::vector<std::string>, std::less<>> near;
  std::map<std::string, std::vector<Value>, std::less<>> values;
};

}  // namespace kingdom
