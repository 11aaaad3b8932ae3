#pragma once

#include "engine/Control.h"
#include "game/LiBao/LuaGoldExchangeCommonCell.h"

namespace kingdom {

/// What the player has chosen of a gift pack with options: its items on each other in a frame of light. It stands on
/// the middle of its lower edge.
class LibaoGroupShowView : public Node {
 public:
  using ShowType = LuaGoldExchangeCommonCell::ShowType;

  /// The lines begin `pitch` apart. Without a width the frame is as wide as they are.
  LibaoGroupShowView(const ItemData& group, double pitch, ShowType showType = ShowType::Card, double width = 0);
  static double getCellHeight(const ItemData& group, double pitch);

  /// A button that leads to the options of a pack, or one that chooses an option. Title and action are the caller's.
  enum class GroupButton { More, Choose };
  static Ref<ControlButton> createGetMoreGroupBtn(GroupButton purpose);
};

}  // namespace kingdom
