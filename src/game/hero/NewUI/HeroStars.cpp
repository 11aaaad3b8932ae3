/*
 * Draws a centred row of star places and can play a light on one of them. The constructor makes
 * the cells and fixes which are lit, so a changed number of stars needs a new HeroStars.
 */
#include "game/hero/NewUI/HeroStars.h"

#include "Editor/CustomUtility.h"
#include "screen/Layout.h"

namespace kingdom {

namespace {

struct Shine : Node {
  Shine() {
    CustomUtility::LoadUi(ui, *this);
    ui.play("Default Timeline");
  }
  Layout ui{"HeroStarUpCell"};
};

}  // namespace

class HeroStarCell : public Node {
 public:
  explicit HeroStarCell(bool isLit) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_star->setVisible(isLit);
  }

  void shine() {
    ui.m_starNode->removeAllChildren();
    ui.m_starNode->addChild(make<Shine>());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("HeroStarCell.ccbi") {}
    OUTLET(Sprite, m_star);
    OUTLET(Node, m_starNode);
  } ui;
};

HeroStars::HeroStars(const Hero& hero) {
  constexpr double pitch = 60;
  for (std::int64_t place = 1; place <= hero.maxStar(); ++place) {
    cells.push_back(add(make<HeroStarCell>(place <= hero.star())));
    // With 5 places the middle is 3, so they stand at -120, -60, 0, 60 and 120; with 4 they start
    // at -90.
    cells.back()->setPositionX(pitch * (static_cast<double>(place) - static_cast<double>(hero.maxStar() + 1) / 2));
  }
}

void HeroStars::shine(std::int64_t star) {
  // Stars count from 1 and cells from 0; a star outside the row is ignored.
  if (star >= 1 && star <= static_cast<std::int64_t>(cells.size())) cells[static_cast<std::size_t>(star - 1)]->shine();
}

}  // namespace kingdom
