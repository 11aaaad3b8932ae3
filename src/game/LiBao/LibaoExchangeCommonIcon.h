#pragma once

#include "engine/Sprite.h"
#include "game/LiBao/Pack.h"
#include "screen/Layout.h"

namespace kingdom {

/// A gift pack as an icon of the main screen, in the artwork that was downloaded for it.
class LibaoExchangeCommonIcon : public Node {
 public:
  /// For the first pack of the first tab; null when there is none.
  static Ref<LibaoExchangeCommonIcon> create();
  explicit LibaoExchangeCommonIcon(const std::string& picture);

 private:
  void addSkeleton(const Value& artwork, const std::string& picture);
  void addPicture(const Value& artwork, const std::string& picture);
  void addSparks(const Value& artwork);
  Ref<Node> addLayer(const Value& order, double x, double y);

  struct Ui : Layout {
    Ui() : Layout("LiBaoCommonIconNew.ccbi") {}
    OUTLET(Node, m_ani1Layer);
    OUTLET(Node, m_ani);
    OUTLET(Label, m_timeLabel);
  } ui;
};

}  // namespace kingdom
