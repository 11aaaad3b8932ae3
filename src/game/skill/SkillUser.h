#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// Uses and ends active skills for the screen that it stands in, which lists them. It asks what has to be asked first,
/// and shows what a use has brought.
class SkillUser : public Node {
 public:
  /// The screen with all skills, or the one with those of the lord and the dragons, which is simpler in some places.
  enum class Screen { Panel, Popup };

  explicit SkillUser(Screen screen);

  /// The player presses the button of a skill.
  void press(const std::string& id);
  /// Uses a skill of the lord, with its item if the player wants that, as far as nothing speaks against it.
  void use(const std::string& id, bool withItem = false);

  /// Whether its button offers to end a skill of the lord that goes on, and not to use it.
  bool canEnd(const std::string& id) const;
  /// Whether the player is asked how to use a skill of the lord.
  bool hasChoice(const std::string& id) const;
  Screen getScreen() const { return screen; }

 private:
  void bringResources(bool withItem);
  void fillIntimacy();
  void replaceBuff(const std::string& id, bool withItem);
  void sendUse(const std::string& id, bool withItem);
  void sendEnd(const std::string& id);

  Screen screen;
};

}  // namespace kingdom
