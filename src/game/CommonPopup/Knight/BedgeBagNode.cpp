/*
 * Shows the badges that the player holds as rows in a scrolling list. show() gathers them from
 * badgeIds into rows, and BadgeRowCell turns a row into cells side by side. A tapped cell does not
 * call the bag but posts its badge id, and mark() sets which badge carries the mark. An update
 * message rebuilds the rows.
 */
#include "game/CommonPopup/Knight/BedgeBagNode.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

namespace {

Size placeSize() { return {120 * phoneLayoutScale(), 130 * phoneLayoutScale()}; }

/// A badge and how many the player has.
class BedgeCell : public Node {
 public:
  BedgeCell(const Badge& badge, bool isChosen) {
    CustomUtility::LoadUi(ui, *this);
    showIcon(*ui.m_iconNode, {{itemPicture(badge.id), 75 * phoneLayoutScale()}});
    ui.m_nameLabel->setString(badge.label);
    ui.m_numLabel->setString(std::to_string(badge.held));
    ui.m_markSpr->setVisible(isChosen);
    add(make<TapTracker>(TapLimit{10}))->addArea(ui.m_touchNode, [id = badge.id] {
      CCSafeNotificationCenter::postNotification(BEDGE_COMPOSE_MSG, id);
    });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("BedgeCell_lua.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_markSpr);
    OUTLET(Node, m_touchNode);
  } ui;
};

}  // namespace

void BadgeRowCell::refresh(const BadgeRow& row) {
  // A row cell can be given another row, so its former badges go first.
  removeAllChildren();
  double x = 0;
  for (const auto& badge : row.badges) {
    add(make<BedgeCell>(badge, badge.id == row.chosen))->setPositionX(x);
    x += placeSize().width;
  }
}

BedgeBagNode::BedgeBagNode(double extraHeight) {
  CustomUtility::LoadUi(ui, *this);
  const Size size = ui.m_infoList->getContentSize();
  // List and node grow by the same extra height, and the ListView is made with the enlarged size.
  const Size room{size.width, size.height + extraHeight};
  ui.m_infoList->setContentSize(room);
  setContentSize({getContentSize().width, getContentSize().height + extraHeight});
  list = ui.m_infoList->add(
      make<ListView<BadgeRowCell, BadgeRow>>(room, Size{placeSize().width * BadgeRowCell::most, placeSize().height}));
  refreshOn(*this, {MSG_BEDGE_UPDATE}, [this] { show(); });
}

void BedgeBagNode::mark(const std::string& badgeId) {
  chosen = badgeId;
  // Before the list exists the id is just kept, and the next show() uses it.
  if (list) show();
}

void BedgeBagNode::show() {
  std::vector<BadgeRow> rows;
  for (const auto& id : badgeIds) {
    // Badges of which none is held are left out, as are ids that getBadge() does not find.
    const auto badge = itemCount(id) > 0 ? getBadge(id) : std::nullopt;
    if (!badge) continue;
    // Starts a row at the first badge and whenever the last row is full. If most were 4, nine
    // badges would give rows of 4, 4 and 1. Each row carries the chosen id, by which its cells
    // find the mark.
    if (rows.empty() || rows.back().badges.size() == BadgeRowCell::most) rows.push_back({{}, chosen});
    rows.back().badges.push_back(*badge);
  }
  list->show(std::move(rows), TableView::Offset::Keep);
}

Ref<Node> BedgeBagNode::getGuideNode() const {
  // Null if there is no list, no first row at hand or no badge in it, so the caller has to check.
  const auto row = list ? list->cellAtIndex(0) : nullptr;
  return row && !row->getChildren().empty() ? row->getChildren().front() : nullptr;
}

}  // namespace kingdom
