#pragma once

#include <cstdint>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// Titles the button that it is put into and keeps it disabled: until a time, which it counts down below the title, or
/// until it is told one. `wait = m_btn->add(make<ButtonCooldown>(getLang("150932")));`
class ButtonCooldown : public Node {
 public:
  enum class After { Enabled, Disabled };

  explicit ButtonCooldown(std::string title);

  /// In seconds of the server's clock. A time that has come ends the wait at once.
  void waitUntil(std::int64_t time, After then = After::Enabled);
  void hold() { waitUntil(0, After::Disabled); }

 private:
  void show();

  std::string title;
  std::int64_t end = 0;
  After after = After::Disabled;
};

}  // namespace kingdom
