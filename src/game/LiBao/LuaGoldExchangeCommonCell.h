#pragma once

#include "engine/Sprite.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "screen/Layout.h"

namespace kingdom {

/// A line of what a gift pack holds. A tap says what the item is.
class LuaGoldExchangeCommonCell : public Node {
 public:
  /// Where the line stands; each place has a layout of its own.
  enum ShowType { Card = 0, Details = 1, MonthCard = 2 };

  explicit LuaGoldExchangeCommonCell(ShowType showType = Card);
  void refresh(const ItemData& shown);
  /// Marks the item as one of an option, until the next refresh.
  void addGroupIconParticle();

 private:
  struct Style;
  static const Style& styleOf(ShowType showType);

  Point middle() const;
  void showShine();
  void addParticles(const std::string& name);

  struct Ui : Layout {
    using Layout::Layout;
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  };
  const Style& style;
  Ui ui;
  ItemData item;
  Ref<Scale9Sprite> glow;
};

/// Says in a hint what an item or a resource is; nothing of a piece of equipment.
void tellAbout(const ItemData& item);

/// A frame of light around something that stands out.
Ref<Scale9Sprite> makeGlow(Size size, Color color);

}  // namespace kingdom
