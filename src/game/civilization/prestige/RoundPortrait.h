#pragma once

#include "screen/portrait.h"

namespace kingdom {

/// A player's head in a circle. An uploaded picture takes the place of the chosen one when it has arrived.
class RoundPortrait : public Node {
 public:
  RoundPortrait();
  void show(const Portrait& portrait);

 private:
  void draw(const Ref<SpriteFrame>& picture, double scale);
  /// Looks whether the game has put the uploaded picture into its place.
  void takeUpload();

  std::string shown;  ///< tells one portrait from another
  Ref<Node> upload;   ///< where it arrives, until it has
  Value loader;
};

}  // namespace kingdom
