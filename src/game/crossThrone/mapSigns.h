#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"

/// What stands beside the castles on the map of the throne war.
namespace kingdom {

struct ColoredText;

/// A text on a plate that fits it, around the middle of where it stands.
class PlateLabel : public Node {
 public:
  PlateLabel();
  void show(const ColoredText& text);

 private:
  Ref<Node> plate;
  Ref<Label> label;
};

/// Marks the player's own castle and counts down to the beginning or end of its battle.
class OwnCastleMark : public Node {
 public:
  OwnCastleMark();

 private:
  void showTime();

  Ref<PlateLabel> time;
};

}  // namespace kingdom
