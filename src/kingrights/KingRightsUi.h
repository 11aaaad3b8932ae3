#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/PopupView.h"

/// What the screens and rows of the kingdom's hall have in common.
namespace kingdom {

/// A layout of the hall. The document controller that it names is called like the file, and most have another file for
/// tablets.
class HallLayout : public Layout {
 public:
  enum Devices { All, WithTabletFile };

  explicit HallLayout(const std::string& name, Devices devices = WithTabletFile);
};

/// Keeps the hall's pictures while the screen is open. `root` is the folder of the downloaded modules that it belongs
/// to, or "" for the player's own hall.
void holdHallPictures(Node& screen, const std::string& root);
/// The same for the heads of players.
void holdHeads(Node& screen);

/// The wall behind a screen of the hall, around a place in its middle.
void addHallWall(Node& middle);
/// A window of the hall covers the screen, and its layout, which is as high as a phone or tablet unless told otherwise,
/// stands in the middle.
void standInMiddle(PopupView& window, Node& layout, double height = 0);

/// Fills part of a bar. Less than can be seen is not shown.
void fillBar(Node& filled, const Node& whole, double part);
/// The head of a player as the hall shows it, from a record with "pic", "picVer" and "uid".
void showHallHead(Node& place, const Value& player, double side);
/// An amount with its thousands apart, as the game writes them.
std::string hallAmount(std::int64_t amount);

}  // namespace kingdom
