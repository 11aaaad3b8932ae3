#pragma once

#include <functional>
#include <map>
#include <string>

namespace kingdom {

/// A popup that greets the player, by the name that the game's configuration gives it.
struct EnterPopup {
  std::function<bool()> isAvailable;
  std::function<void()> open;
};

/// Those that always exist.
const std::map<std::string, EnterPopup>& enterPopups();
/// One of them, or that of any single event: "Activity_pop_57041". A name that nobody knows is never available.
EnterPopup enterPopup(const std::string& name);

}  // namespace kingdom
