#pragma once

#include <functional>
#include <memory>
#include <set>
#include <vector>

#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/WorldMapView/FavoriteListController.h"
#include "screen/Layout.h"

namespace kingdom {

/// The bookmarks that the player picks to delete them.
struct FavoriteChoice {
  bool isOn = false;              ///< whether there are boxes to tick; without them a tap leads to the tile
  std::set<std::int64_t> keys;    ///< of those that are ticked
  std::function<void()> changed;  ///< the player has ticked or cleared one
};

/// A group as the list shows it, with what a tap on its header does.
struct FavoriteGroupRow {
  std::size_t group = 0;
  bool isOpen = false;
  std::vector<Favorite> favorites;
  std::shared_ptr<FavoriteChoice> choice;
  std::function<void()> toggle;
};

/// A group of bookmarks; open, it lists them.
class FavoriteGroupCell : public TableViewCell {
 public:
  static Size sizeOf(const FavoriteGroupRow& row);

  FavoriteGroupCell();
  void refresh(const FavoriteGroupRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_FavoriteGroup.ccbi") {}
    OUTLET(Node, m_myTouchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_floorLabel);
    OUTLET(Sprite, m_jiantouSpr);
    OUTLET(Node, m_downNode);
    OUTLET(Scale9Sprite, m_left9sprite, m_downNode);
    OUTLET(Scale9Sprite, m_right9sprite, m_downNode);
    OUTLET(Node, m_listNode, m_downNode);
  } ui;
  FavoriteGroupRow row;
};

}  // namespace kingdom
