#pragma once

#include "engine/TableView.h"
#include "game/LiBao/LuaGoldExchangeCommonCell.h"
#include "game/LiBao/Pack.h"

namespace kingdom {

/// A line of the list of what a pack holds: an item, the chosen option, or the way to the other options.
struct PackLine {
  LuaGoldExchangeCommonCell::ShowType place;
  ItemData item = {};
  std::string optionsOf = {};  ///< the pack whose options the line leads to; "" for an item
};
std::vector<PackLine> linesOf(const Pack& pack, LuaGoldExchangeCommonCell::ShowType place);

class PackLineCell : public TableViewCell {
 public:
  static Size sizeOf(const PackLine& line);
  void refresh(const PackLine& line);
};

/// Leads to the options of a pack.
Ref<ControlButton> createOptionsButton(const std::string& packId);

/// A button that is only a picture.
Ref<ControlButton> createPictureButton(const std::string& picture, Size size, std::function<void()> pressed);

}  // namespace kingdom
