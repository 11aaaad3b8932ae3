#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/controller/EggController.h"
#include "screen/Layout.h"

namespace kingdom {

/// A golden egg. Without a picture for its type it stays an empty place.
class EggRhexisEggCell : public Node {
 public:
  /// The pictures of its type: {"pic", "break_01"}.
  EggRhexisEggCell(const GoldenEgg& egg, const Value& pictures, std::function<void()> tapped);

  /// Whether the player sees such an egg.
  bool shows(const GoldenEgg& egg) const { return picture && type == egg.type && isWhole == egg.isWhole(); }
  /// Where the game shows that it is being smashed; null for an empty place.
  const Ref<Sprite>& getPicture() const { return picture; }
  /// Hits it with a hammer and lets out what was in it: the answer of the server.
  void smash(const Value& reply);
  void showBroken();
  void removeBuff();

 private:
  void burst(const Value& reply);
  void showSparks(std::size_t rewards, std::int64_t multiple);
  /// What was won flies off to the top of the screen.
  void sendOff() const;

  struct Ui : Layout {
    Ui() : Layout("EggRhexisEggCell.ccbi") {}
    OUTLET(Node, m_egg1Node);
    OUTLET(Label, m_pLabelTTF36);  ///< marks where a multiplier shows
  } ui;
  std::string brokenPicture;
  Ref<Sprite> picture;
  Ref<Node> buff;
  const int type;
  bool isWhole;
};

}  // namespace kingdom
