#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// A speech bubble that points at something, with a picture beside the text if one is named.
class FBIntroTip : public Node {
 public:
  /// The arrow stands at that place of the bubble.
  FBIntroTip(bool pointsUp, Point arrow, const std::string& text, const std::string& icon = {});

 private:
  void makeRoomForIcon(double height, const std::string& icon);
  void grow(double height, bool pointsUp);

  struct Ui : Layout {
    Ui() : Layout("FBIntroTip.ccbi") {}
    OUTLET(Label, m_tip);
    OUTLET(Node, m_arrow);
    OUTLET(Node, m_bg);
    OUTLET(Node, m_iconNode);
  } ui;
};

}  // namespace kingdom
