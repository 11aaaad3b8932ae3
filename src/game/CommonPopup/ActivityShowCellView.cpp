/*
 * Lays out a titled row of cells around the middle of an activity page, and builds the icon cells
 * that go into it. The constructor notes the heights from the layout, and show starts from them
 * each time, so that repeated calls don't add up.
 */
#include "game/CommonPopup/ActivityShowCellView.h"

#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "screen/icons.h"

namespace kingdom {

namespace {
constexpr double halfWidth = ActivityDetailBase::size.width / 2;
constexpr double titleHeight = 26;
}  // namespace

ActivityShowCellView::ActivityShowCellView() {
  CustomUtility::LoadUi(ui, *this);
  ui.nodeccb->setPosition(halfWidth, 0);
  mountY = ui.m_mountNode->getPositionY();
  titleY = ui.m_title->getPositionY();
  show({});
}

void ActivityShowCellView::setTitle(const std::string& title) {
  ui.m_title->setString(title);
  // The title must be set first, since its width decides the rest. A title 100 wide puts the
  // ornaments at 60 from the middle; one 100 wide is then stretched by (269 - 60) / 100 = 2.09.
  const double beside = ui.m_title->getContentSize().width / 2 + 10;
  ui.m_leftSpr->setPositionX(-beside);
  ui.m_rightSpr->setPositionX(beside);
  const double ornament = ui.m_rightSpr->getContentSize().width;
  if (ornament <= 0) return;
  const double scale = std::max(halfWidth - beside, 0.0) / ornament;
  ui.m_leftSpr->setScaleX(scale);
  ui.m_rightSpr->setScaleX(scale);
}

void ActivityShowCellView::show(const std::vector<Ref<Node>>& cells, double width) {
  setContentSize({2 * halfWidth, width + titleHeight});
  const double taller = width - ActivityShowCellModel::cellWidth;
  ui.m_mountNode->setPositionY(mountY + taller / 2);
  for (Node* node : std::initializer_list<Node*>{&*ui.m_title, &*ui.m_leftSpr, &*ui.m_rightSpr})
    node->setPositionY(titleY + taller);

  ui.m_mountNode->removeAllChildren();
  // Three cells at 89 stand at -89, 0 and 89.
  double x = -(static_cast<double>(cells.size()) - 1) * width / 2;
  for (const auto& cell : cells) {
    if (cell) ui.m_mountNode->add(cell)->setPositionX(x);
    x += width;
  }
}

ActivityShowCellModel::ActivityShowCellModel(const Face& face) {
  CustomUtility::LoadUi(ui, *this);
  setContentSize({});
  showIcon(*ui.m_iconNode, {{face.frame, face.side}, {face.icon, face.side}});
  if (!face.count.empty()) ui.m_numLabel->setString(face.count);
}

}  // namespace kingdom
