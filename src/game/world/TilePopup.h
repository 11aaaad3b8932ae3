#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// What a button of a tile looks like (TileButtonState).
enum class TileIcon {
  Information,
  Station,
  GoHome,
  Scout,
  March,
  Profile,
  Occupy,
  Repair,
  Support,
  Rally,
  KingdomRally,
  Mass,
  EnterCity,
  SpeedUp,
  Skill
};

struct TileButton {
  std::string text;  ///< id of its title
  TileIcon icon = TileIcon::Information;
  std::function<void()> pressed;
  bool closes = true;  ///< the popup, as soon as it has been pressed
};

/// What opens when the player taps a tile of the world map. The game draws it and keeps it over the tile:
///
///     const auto popup = make<ProtectorTile>(index);
///     if (!popup->init()) return nullptr;
///     popup->show();
///     popup->setButtons({{"115331", TileIcon::Information, [index] { openDetail(index); }},
///                        {"108725", TileIcon::GoHome, [index] { recallMarch(ownMarchAt(index)); }}});
class TilePopup : public Node {
 public:
  explicit TilePopup(std::int64_t tile) : tile(tile) {}
  std::string_view kind() const override { return "NewBaseTileLuaInfo"; }

  /// False when the game has nothing to show there.
  bool init();
  void show();
  void close();
  /// Up to five, from the left.
  void setButtons(std::vector<TileButton> buttons);

  std::int64_t getTile() const { return tile; }

  /// An operation of the game on this popup.
  using Node::call;
  Value call(std::string_view operation, const Arguments& arguments) override;

 private:
  template <class... A>
  Value ask(std::string_view operation, A&&... arguments) {
    return call(operation, Arguments::of(std::forward<A>(arguments)...));
  }

  std::int64_t tile;
};

}  // namespace kingdom
