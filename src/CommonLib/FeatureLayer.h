#pragma once

#include <string>
#include <string_view>

#include "engine/Engine.h"
#include "host/Host.h"

namespace kingdom {

/// The feature layer as a game sees it: made after the engine and the host, ended before them, and one at a time. The
/// scene is cleared when it ends.
///
/// An error in a handler ends the call in which it happened; the next call finds the layer usable. Players never see
/// the message; the debug print shows it while LUA_DEBUG is 1.
class FeatureLayer {
 public:
  explicit FeatureLayer(Host& host);
  ~FeatureLayer();
  FeatureLayer(const FeatureLayer&) = delete;
  FeatureLayer& operator=(const FeatureLayer&) = delete;

  /// A named event. Answers stand in `data` afterwards.
  void onFireEvent(std::string_view eventID, const Value& data = {}, const std::string& newKey = {});
  void onPushBaseEvent(std::string_view eventID, const Value& data = {});
  /// A function by name; nothing after an error.
  template <class... A>
  requires SingleArguments<A...> Value call(std::string_view name, A&&... arguments) {
    return call(name, Arguments::of(std::forward<A>(arguments)...));
  }
  Value call(std::string_view name, const Arguments& arguments);

 private:
  FeatureLayer();
};

/// Hears of every error that ended a call, a touch or a timer.
void __G__TRACKBACK__(const std::string& message);

/// The seed of a time in whole seconds: its seven lowest digits, in reverse.
std::uint64_t randomSeed(std::int64_t seconds);

}  // namespace kingdom
