/*
 * Draws one rank of the title list: a header and, when the group is open, a cell for each title in
 * it. refresh() builds the cells anew each time, and sizeOf() gives the height that the row then
 * needs, so both must use the same measures. Presses and resting fingers are not handled here but
 * passed on through the functions of TitleChoice.
 */
#include "game/QuickEquipment/KnightTitleList.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "game/utility/touch.h"
#include "screen/TapTracker.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

constexpr double width = 640;
constexpr double headerHeight = 74;
constexpr double titleHeight = 210;
// About 12.2: how far a finger may stray from where it went down before it no longer counts as
// resting or tapping.
const double slip = std::sqrt(150);

class KnightCell : public Node {
 public:
  KnightCell(const KnightTitle& shown, const TitleChoice& choice) : title(shown), choice(choice) {
    CustomUtility::LoadUi(ui, *this);
    showTitleName(title, ui.m_titleLabel, ui.m_msgLabel);
    centreTogether(*this, {ui.m_titleLabel, ui.m_msgLabel});
    // The badges stand 100 apart, at 50, 150, 250 and so on.
    double x = 50;
    for (const auto& badge : title.badges) {
      const bool isStone = title.kind == KnightTitle::Stone;
      ui.m_mateNode->add(createBadge(badge, isStone ? BadgePicture::Stone : BadgePicture::Item))->setPositionX(x);
      x += 100;
    }
    const bool isChosen = title.id == choice.chosen;
    ui.m_markSpr->setVisible(isChosen);
    ui.m_putBtn->setTitle(getLang(isChosen ? "160326" : "160299"));
    if (isChosen) setButtonPicture(ui.m_putBtn, "mail_red_btn.png");
    // The button of the title already chosen passes 0, which takes the title off. The function and
    // the id are copied, so the handler does not depend on this cell if the list is rebuilt during
    // the call.
    ui.m_putBtn.on([choose = choice.choose, id = isChosen ? 0 : title.id] { choose(id); });
    setTouchEnabled(true);
    // Nodes under the cell still get the touch, so the cell does not keep it from them.
    setSwallowsTouches(false);
  }

  bool onTouchBegan(Point point) override {
    // Declining a touch outside the background means that endTelling() follows only touches for
    // which tell() was called.
    if (!isTouchInside(ui.m_bgNode, point)) return false;
    press = point;
    choice.tell(title.id, point);
    return true;
  }
  void onTouchMoved(Point point) override {
    if (ccpDistance(press, point) > slip) choice.endTelling();
  }
  void onTouchEnded(Point) override { choice.endTelling(); }

 private:
  struct Ui : Layout {
    Ui() : Layout("QuickEquipmentDetailKnightCell.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_mateNode);
    OUTLET(Node, m_markSpr);
    OUTLET(ControlButton, m_putBtn, "onClickPutBtn");
    OUTLET(Node, m_bgNode);
  } ui;
  const KnightTitle title;
  const TitleChoice choice;
  Point press;
};

}  // namespace

// A closed group is just its header, 74 high; an open one with three titles is 74 + 3 * 210 = 704.
Size KnightGroup::sizeOf(const TitleRow& row) {
  const std::size_t titles = row.group.isOpen ? row.group.titles.size() : 0;
  return {width, headerHeight + titleHeight * static_cast<double>(titles)};
}

KnightGroup::KnightGroup() {
  CustomUtility::LoadUi(ui, *this);
  add(make<TapTracker>(TapLimit{.distance = slip, .wholeWay = true, .inside = true}))
      ->addArea(ui.m_myTouchNode, [this] {
        // Called through a copy, since opening or closing a group can refresh this row and replace
        // `toggle` while it runs.
        const auto tell = toggle;
        tell();
      });
}

void KnightGroup::refresh(const TitleRow& row) {
  toggle = [tell = row.choice.toggle, number = row.number] { tell(number); };
  ui.m_titleLabel->setString(knightRankName(row.group.rank));
  ui.m_jiantouSpr->setRotation(row.group.isOpen ? 90 : 0);
  ui.m_listNode->removeAllChildren();
  // Counts upwards from the foot of the row. With two titles the height is 494, so the header goes
  // to 420 and the cells to 210 and 0.
  double below = sizeOf(row).height - headerHeight;
  ui.nodeccb->setPositionY(below);
  if (!row.group.isOpen) return;
  for (const auto& title : row.group.titles) {
    below -= titleHeight;
    const auto cell = ui.m_listNode->add(make<KnightCell>(title, row.choice));
    // The height is measured in this row, but the cell hangs in m_listNode, hence the way through
    // world space.
    cell->setPosition(ui.m_listNode->convertToNodeSpace(convertToWorldSpace({0, below})));
  }
}

}  // namespace kingdom
