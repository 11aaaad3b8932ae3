#pragma once

#include "GameFixture.h"
#include "engine/Control.h"

namespace kingdom {

/// A player who sees the world map and taps its tiles.
class TileTest : public GameTest {
 protected:
  TileTest() { game.data.set("scene", 11); }

  /// Taps a tile. The buttons of its popup with their places, and what the player is told: "2:115331 3:108725 ".
  std::string open(int tile) {
    if (popup) popup->removeFromParent();
    game.hints.clear();
    popup = callGlobal("createLuaTile", Arguments::of(tile)).object<Node>();
    return shown();
  }
  std::string shown() {
    std::string buttons;
    for (int slot = 1; popup && slot <= 5; ++slot) {
      const auto button = std::dynamic_pointer_cast<ControlButton>(popup->getChildByTag(slot));
      if (button) buttons += std::to_string(slot) + ":" + button->getTitle() + " ";
    }
    for (const auto& hint : game.hints) buttons += hint;
    return buttons;
  }
  bool isOpen() const { return popup && popup->isRunning(); }
  /// The player's own troops stand there.
  void march(int tile) {
    game.data.set("worldMarches",
                  Value::list({{{"uuid", "m"}, {"endPointIndex", tile}, {"stateType", 1}, {"ownerType", 0}}}));
  }
  /// What the map draws of a tile.
  Value draw(int tile) { return callGlobal("addLuaWorldUnderNode", Arguments::of(tile)); }

  Ref<Node> popup;
};

}  // namespace kingdom
