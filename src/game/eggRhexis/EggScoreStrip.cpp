/*
 * Puts the score bar and the box cells into one scrolling container, so that they move together.
 * refresh() stretches the bar each time but rebuilds the cells only when the boxes differ, since
 * each cell follows score and claims by itself.
 */
#include "game/eggRhexis/EggScoreStrip.h"

#include <algorithm>

#include "game/eggRhexis/EggRhexisBoxCell.h"

namespace kingdom {

EggScoreStrip::EggScoreStrip(Size size, const Ref<Node>& bar)
    : ScrollView(size, Direction::Horizontal), bar(bar), cells(make<Node>()) {
  // The bar must leave its place in the layout before the container can take it.
  bar->removeFromParent(false);
  bar->setPosition(0, 28);
  getContainer()->addChild(bar);
  getContainer()->addChild(cells);
}

void EggScoreStrip::refresh() {
  constexpr double inView = 4, pitch = 102, left = 43, rim = 8;
  const EggBoard& board = EggController::getInstance().getBoard();
  bar->setVisible(!board.boxes.empty());
  // It stretches as far as there are boxes.
  bar->setScaleX(board.barLength() / std::max(bar->getContentSize().width - rim, 1.0));
  if (board.boxes == shown) return;
  shown = board.boxes;
  cells->removeAllChildren();
  const Size size = getViewSize();
  // Four boxes fill the view; eight make the container twice as wide.
  setScrollSize({size.width * static_cast<double>(shown.size()) / inView, size.height});
  for (std::size_t i = 0; i < shown.size(); ++i) {
    const auto place = static_cast<std::int64_t>(i);
    cells->add(make<EggRhexisBoxCell>(shown[i], place))->setPositionX(pitch * static_cast<double>(i) + left);
  }
}

}  // namespace kingdom
