#pragma once

#include <initializer_list>
#include <string>

#include "engine/Sprite.h"

namespace kingdom {

enum CCLoadSpriteType : int;

/// A picture of the game, which finds it by its name among those of its kind.
struct Picture {
  Picture() = default;
  Picture(const char* name) : name(name) {}
  Picture(std::string name, CCLoadSpriteType kind = {}) : name(std::move(name)), kind(kind) {}

  std::string name;
  CCLoadSpriteType kind = {};  ///< the usual pictures, unless told
};

/// A picture of an icon.
struct IconPicture {
  Picture picture;
  double side = 0;    ///< of its longer side; 0 leaves it as large as it is
  bool grows = true;  ///< to that size when it is smaller
};

/// Shows an icon in a place, in the stead of the former: its pictures on each other, the one at the back first. What
/// the game has no picture for is left out.
void showIcon(Node& place, std::initializer_list<IconPicture> pictures);

/// Whether the game has that pack of pictures, which it downloads.
bool hasPack(const std::string& name);
/// That picture, or the other one when the game lacks it.
std::string knownPicture(const std::string& name, const std::string& otherwise);
/// The file of a picture that a player or an alliance has chosen; the usual one when they have chosen none, or nothing
/// that can be the name of a picture. Both are named without ".png".
std::string chosenPicture(const std::string& name, const std::string& usual);

/// Gives a sprite another picture. False, and it keeps its own, when the game lacks the other.
bool changePicture(Sprite& sprite, const std::string& name);

/// The picture that stands behind everything of a quality, and the colour that marks it.
std::string qualityFrame(std::int64_t color);
Color qualityColor(std::int64_t color);

}  // namespace kingdom
