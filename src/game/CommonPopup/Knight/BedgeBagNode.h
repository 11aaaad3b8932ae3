#pragma once

#include "engine/Label.h"
#include "game/CommonPopup/Knight/badges.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

/// A line of badges in the bag.
struct BadgeRow {
  std::vector<Badge> badges;
  std::string chosen;
};

/// A line of the bag. A touch on a badge picks it: BEDGE_COMPOSE_MSG tells which.
class BadgeRowCell : public TableViewCell {
 public:
  static constexpr std::size_t most = 5;

  void refresh(const BadgeRow& row);
};

/// The badges that the player has, to pick one from.
class BedgeBagNode : public Node {
 public:
  /// It reaches that much further down than its layout.
  explicit BedgeBagNode(double extraHeight);

  void mark(const std::string& badgeId);
  /// The first badge.
  Ref<Node> getGuideNode() const;

 private:
  void show();

  struct Ui : Layout {
    Ui() : Layout("BedgeBag_lua.ccbi") {}
    OUTLET(Node, m_infoList);
  } ui;
  Ref<ListView<BadgeRowCell, BadgeRow>> list;
  const std::vector<std::string> badgeIds = allBadges();
  std::string chosen;
};

}  // namespace kingdom
