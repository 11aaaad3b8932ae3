#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/Layout.h"

namespace kingdom {

/// What was won on a floor of the heroes' tower.
struct TowerReward {
  bool isItem = false;  ///< otherwise a piece of equipment
  std::string id;
  std::int64_t count = 0;  ///< 0 when nobody tells
};

/// A floor that was swept.
struct SweptFloor {
  std::string id;
  std::vector<TowerReward> rewards;
};
/// From the server's list: {"id", "reward": [{"type", "value": {"itemId", "rewardAdd"}}]}.
SweptFloor readSweptFloor(const Value& entry);

/// A swept floor in a list, with room for four rewards.
class HeroTowerCleanCell : public TableViewCell {
 public:
  void build();
  void refresh(const SweptFloor& floor);

 private:
  struct Slot {
    Slot(Layout& ui, const std::string& number)
        : group(ui, "m_iconNode" + number),
          icon(ui, "node_spr" + number, group),
          count(ui, "txt_rewardNum" + number, group) {}
    void show(const TowerReward& reward);

    Outlet<Node> group;
    Outlet<Node> icon;
    Outlet<Label> count;
  };
  struct Ui : Layout {
    Ui() : Layout("HeroTowerCleanCell.ccbi") {}
    OUTLET(Label, txt_title);
    Slot slots[4] = {{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}};
  } ui;
};

}  // namespace kingdom
