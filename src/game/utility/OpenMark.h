#pragma once

#include <string>

namespace kingdom {

/// A note on the device that a screen is open, so that a tap on the news about it doesn't open another one:
///
///     const OpenMark mark{openMarks::goldBox, "GoldBoxView.initData"};
class OpenMark {
 public:
  /// A game that ended with the screen open has left its note. That step of the log-in wipes it.
  OpenMark(const char* key, const std::string& logInStep);
  void set(bool isOpen) const;
  static bool isSet(const char* key);

 private:
  const char* key;
};

namespace openMarks {
inline constexpr const char* goldBox = "ACTIVITY_GOLDBOX";
inline constexpr const char* spending = "ACTIVITY_CONSUME";
}  // namespace openMarks

}  // namespace kingdom
