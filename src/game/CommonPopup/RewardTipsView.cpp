/*
 * Builds a scrolling window of titled item lists. build sets up the window and an empty page, then
 * calls fill, in which a derived class can add its lists with addSection. A section is a title
 * followed by a box of rows, each 100 high, and goes onto the page in the order of the calls.
 */
#include "game/CommonPopup/RewardTipsView.h"

#include "CommonLib/externPlus.h"
#include "screen/fields.h"
#include "screen/gameNodes.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

constexpr double width = 540;
constexpr Color brown{84, 50, 3};

/// An item with its name and, at the end of the line, how many there are.
Ref<Node> createRewardRow(const std::string& itemId, const std::string& count, double iconSide) {
  constexpr double height = 100;
  const auto row = make<Node>();
  row->setContentSize({width, height});
  row->setAnchorPoint({0.5, 0});
  const auto write = [&](const std::string& text, Point anchor, double x) {
    const auto label = row->add(make<Label>(text, 18));
    label->setColor(brown);
    label->setAnchorPoint(anchor);
    label->setPosition(x, height / 2);
  };
  const auto icon = row->add(make<Node>());
  icon->setPosition(55.6, height / 2);
  showItem(*icon, itemId, iconSide);
  write(nameById(itemId), {0, 0.5}, 120);
  write("x" + count, {1, 0.5}, width - 10);
  return row;
}

}  // namespace

void RewardTipsView::build() {
  load(ui);
  coverScreen(ui.nodeccb);
  ui.m_titleLabel->setString(getLang("140475"));
  closeOnTouchOutside(ui.m_touchNode);
  const auto page = ui.m_infoList->add(make<ScrollColumn>(ui.m_infoList->getContentSize()));
  page->setSwallowsTouches(false);  // a finger that leaves the window closes it, wherever it came down
  fill(*page);
}

void RewardTipsView::addSection(ScrollColumn& page, const Section& section, double iconSide) {
  page.write(getLang(section.title), {.color = brown, .align = Align::Left, .width = width - 20})->setPositionX(10);
  page.skip(10);
  const auto ground = createFrame("bg_grey.png");
  std::vector<Ref<Node>> rows;
  for (const auto& entry : fields(section.items)) {
    // An entry without a count is left out, so the box is sized by the rows made and not by the
    // entries.
    if (entry.size() > 1) rows.push_back(createRewardRow(entry[0], entry[1], iconSide));
  }
  const auto box = make<Node>();
  box->setContentSize({width, 100 * static_cast<double>(rows.size())});
  box->setAnchorPoint({0.5, 0});
  if (ground) {
    // Being 10 larger and centred, the ground sticks out 5 on each side of the box.
    ground->setContentSize({width + 10, box->getContentSize().height + 10});
    ground->setAnchorPoint({0.5, 0.5});
    ground->setPosition(width / 2, box->getContentSize().height / 2);
    box->addChild(ground);
  }
  double y = box->getContentSize().height;
  // Positions count from the bottom, so the first row gets the highest: with three rows, y starts
  // at 300 and they land at 200, 100 and 0.
  for (const auto& row : rows) box->add(row)->setPosition(width / 2, y -= 100);
  page.hang(box);
  page.skip(10);
}

}  // namespace kingdom
