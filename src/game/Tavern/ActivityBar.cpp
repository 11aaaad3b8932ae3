/*
 * Draws the day's points as a bar under a row of chests in one scroll view, and lets it grow.
 * rebuild() must come before grow(): it works out the start and the goal, sets the bar to the
 * start and locks scrolling. grow() then schedules step(), which widens the bar and raises the
 * number until the goal is reached and scrolling is allowed again. The points of the last visit
 * are kept by the game's controller, not here.
 */
#include "game/Tavern/ActivityBar.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/Tavern/DailyActiveBoxInfoCell.h"
#include "screen/game.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr double view = 560;     // beyond which the row follows the bar
constexpr double lead = 30;      // that the bar begins before the row
constexpr double speed = 60;     // in a second
constexpr double spacing = 112;  // of chests; the next two belong to it
constexpr double firstPlace = 70;
constexpr double lastRoom = 115;

bool isTablet() { return CCCommonUtilsForLua::isIosAndroidPad(); }
double enlarged(double length) { return isTablet() ? 2 * length : length; }

HostObject& game() { return host("DailyActiveController"); }

// The first chest stands at 70 and the third at 2 * 112 + 70 = 294, or at 588 on a tablet.
double placeOf(std::size_t chest) { return enlarged(spacing * static_cast<double>(chest) + firstPlace); }

/// Old cities find better chests on the way.
DailyActiveBoxInfoCell::Kind kindOf(std::size_t chest) {
  constexpr int oldCity = 20;
  if (cityLevel() < oldCity) return DailyActiveBoxInfoCell::Plain;
  // Chests count from 0 here, so these are the fourth and the eighth.
  return chest == 3   ? DailyActiveBoxInfoCell::Rich
         : chest == 7 ? DailyActiveBoxInfoCell::Richest
                      : DailyActiveBoxInfoCell::Plain;
}

}  // namespace

ActivityBar::ActivityBar(DailyActiveLayout& ui) : ui(ui) {
  const Size size = ui.m_scrollNode->getContentSize();
  scroll = ui.m_scrollNode->add(make<ScrollView>(Size{size.width, size.height + 100}, Direction::Horizontal));
  scroll->setBounceable(false);
  // Bar and head move into the scrolled container so that they travel with the chests. The Ref
  // keeps each node alive between its old parent and the new one.
  for (const Ref<Node>& part : {ui.m_progress.get(), ui.m_headNode.get()}) {
    part->removeFromParent(false);
    scroll->getContainer()->addChild(part);
  }
  // Anchored at its left edge, the bar grows only to the right.
  ui.m_progress->setAnchorPoint({0, ui.m_progress->getAnchorPoint().y});
  ui.m_progress->setPositionX(-lead);
  row = scroll->getContainer()->add(make<Node>());
  addParticles(*ui.m_headNode, "Loading_", 1, 3);

  bubble = scroll->getContainer()->add(make<Node>());
  bubble->setPositionY(ui.m_headNode->getPositionY());
  if (const auto shape = CCLoadSprite::createSprite("daily_quest_shape.png")) bubble->addChild(shape);
  number = host("CCLabelQZBMFont").call("create", "Arial_Bold_Border.fnt").object<Node>();
  // The number is missing if the host creates none, and showPoints() tests for that too.
  if (number) bubble->addChild(number);
  for (const auto& part : bubble->getChildren()) part->setScale(enlarged(1));
  hand = ui.m_handNode->add(make<PointingHand>());
}

void ActivityBar::rebuild() {
  // A growth still under way would go on stepping towards the new goal before grow() is called.
  unscheduleUpdate();
  const auto chests = DailyActive::chests();
  showChests(chests);
  std::vector<DailyActive::Mark> marks;
  for (std::size_t i = 0; i < chests.size(); ++i) {
    marks.push_back({static_cast<double>(chests[i].point), placeOf(i)});
  }
  const std::int64_t total = game().call("getTotalPoint").integer();
  const auto widthFor = [&](std::int64_t points) {
    // Points above the day's total add no width.
    return DailyActive::barWidth(marks, static_cast<double>(std::min(points, total)));
  };
  shownPoints = std::min(game().call("getPreActPoint").integer(), total);
  points = game().call("getActivePoints").integer();
  // Stored before the bar grows, so the growth counts as seen even if the page is closed halfway.
  game().call("setPreActPoint", points);
  ui.m_numTTF1->setString(std::to_string(points));
  showPoints(shownPoints);
  setWidth(widthFor(shownPoints));
  m_needGoWidth = widthFor(points);
  // Brings the bar's end to 115 before the edge of the view: a width of 700 gives an offset of
  // -255, which puts the end at 445 of 560.
  if (m_hasGoWidth > view) scroll->setContentOffset({view - m_hasGoWidth - lastRoom, 0});
  // Comes after the offset above because a chest that can be opened overrides it.
  pointAtReward(chests);
  scroll->setTouchEnabled(false);
}

void ActivityBar::showChests(const std::vector<ActivityChest>& chests) {
  row->removeAllChildren();
  row->add(make<DailyActiveBoxInfoCell>())->setPositionX(isTablet() ? -48 : -23);
  for (std::size_t i = 0; i < chests.size(); ++i) {
    const int number = static_cast<int>(i) + 1;
    row->add(make<DailyActiveBoxInfoCell>(chests[i].key, kindOf(i), number), 0, number)->setPositionX(placeOf(i));
  }
  // The scrolled width leaves room behind the last chest: eight chests give 8 * 112 + 115 = 1011,
  // with the last one at 854.
  const double width = enlarged(spacing * static_cast<double>(chests.size()) + lastRoom);
  scroll->setScrollSize({width, scroll->getViewSize().height});
}

/// Brings the first chest that can be opened into view, and points at the last one.
void ActivityBar::pointAtReward(const std::vector<ActivityChest>& chests) {
  hand->withdraw();
  const auto first = std::ranges::find(chests, BOX_COMPLETE, &ActivityChest::state);
  hasReward = first != chests.end();
  if (!hasReward) return;
  const auto taken =
      std::count_if(chests.begin(), first, [](const auto& chest) { return chest.state == BOX_GET_REWARD; });
  const double rewardWidth = enlarged(spacing) * static_cast<double>(taken + 1);
  // With three chests taken before it, the fourth is ready at 406. The offset is 162 - 448 = -286,
  // so it shows at 120. With none taken the sum is 50, and the limit of 0 keeps the row at its
  // start.
  scroll->setContentOffset({std::min(0.0, enlarged(spacing) + 50 - rewardWidth), 0});
  // The search backwards must end, since a chest that can be opened was found above.
  std::size_t last = chests.size() - 1;
  while (chests[last].state != BOX_COMPLETE) --last;
  const double place = placeOf(last) - (isMirrored() ? enlarged(spacing) / 2 : 0);
  // The hand lies outside the scrolled container, so the place goes through the scene. This must
  // follow the new offset, which moves the row.
  hand->pointAt(ui.m_handNode->convertToNodeSpace(row->convertToWorldSpace({place, 0})).x);
}

void ActivityBar::grow() {
  scheduleUpdate([this](double seconds) { step(seconds); });
}

void ActivityBar::step(double seconds) {
  // The row moves left as fast as the bar grows, once the bar has passed 280 and if it will leave
  // the view. With a reward waiting the row stays where pointAtReward() put it.
  if (m_needGoWidth > view && m_hasGoWidth > view / 2 && !hasReward) {
    scroll->setContentOffset(scroll->getContentOffset() - Point{speed * seconds, 0});
  }
  // At 60 a second, a step of 0.1 seconds adds 6. The last step takes the goal itself, and a goal
  // at or below the start is reached at once.
  const bool isThere = m_hasGoWidth + speed * seconds >= m_needGoWidth;
  setWidth(isThere ? m_needGoWidth : m_hasGoWidth + speed * seconds);
  // The number rises by one a step, whatever the width does, and the last step sets the true
  // points.
  showPoints(isThere ? points : std::min(shownPoints + 1, points));
  if (!isThere) return;
  unscheduleUpdate();
  scroll->setTouchEnabled(true);
}

void ActivityBar::setWidth(double width) {
  m_hasGoWidth = width;
  // The bar begins 30 left of the row, so it is that much longer: for a width of 200 it is 230
  // long and ends at 200, where head and bubble stand.
  ui.m_progress->setContentSize({lead + width, ui.m_progress->getContentSize().height});
  ui.m_headNode->setPositionX(width);
  bubble->setPositionX(width);
}

void ActivityBar::showPoints(std::int64_t shown) {
  shownPoints = shown;
  if (number) number->call("setString", Arguments::of(std::to_string(shown)));
}

Point ActivityBar::headPlace() const {
  return scroll->getContainer()->convertToWorldSpace({lead + m_hasGoWidth, ui.m_headNode->getPositionY()});
}

}  // namespace kingdom
