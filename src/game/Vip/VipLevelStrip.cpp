/*
 * Draws a row of numbered level marks with a bar filled up to the player's level and a ring around
 * the mark of the shown page. The constructor measures a mark, then lays bars, marks and ring over
 * each other in that order, each placed by placeOf(). Taps go out through chosen as page numbers,
 * and showPage() turns a page number back into a mark.
 */
#include "game/Vip/VipLevelStrip.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "screen/TapTracker.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"

namespace kingdom {

namespace {
constexpr Color gold{255, 208, 111};
constexpr Color grey{143, 143, 143};
constexpr int marksInSight = 10;
}  // namespace

VipLevelStrip::VipLevelStrip(Size area, const VipStanding& standing)
    : ScrollView(area, Direction::Horizontal), standing(standing) {
  // The picture is loaded just for its width. This has to come first, as placeOf() needs markWidth
  // for the bars and the marks.
  if (const auto mark = CCLoadSprite::createSprite("Commond_VIP_18.png")) markWidth = mark->getContentSize().width;
  const int marks = standing.marks();
  addBar("Commond_VIP_06.png", marks);
  addBar("Commond_VIP_07.png", std::min<std::int64_t>(standing.level, marks));
  for (int mark = 1; mark <= marks; ++mark) addMark(mark);
  ring = CCLoadSprite::createSprite("Commond_VIP_09.png");
  if (ring) getContainer()->addChild(ring);
  showPage(standing.ownPage());

  // Half a mark is added because placeOf() answers the middle of the last one.
  setScrollSize({placeOf(marks).x + markWidth / 2, area.height});
  setTouchEnabled(marks > marksInSight);
  // A player at the tenth mark or beyond starts with the strip moved along, and clampOffset() then
  // keeps that within its ends.
  if (marks > marksInSight && standing.level >= marksInSight) setContentOffset({-area.width / 2 - 15, 0});
  clampOffset();
}

/// Ten marks span the strip.
Point VipLevelStrip::placeOf(std::int64_t mark) const {
  const Size area = getViewSize();
  // In a strip 600 wide with marks of 60 the pitch is 540 / 9 - 1 = 59, so mark 1 stands at 30 and
  // mark 10 at 561.
  const double pitch = (area.width - markWidth) / (marksInSight - 1) - 1;
  return {markWidth / 2 + static_cast<double>(mark - 1) * pitch, area.height / 2};
}

void VipLevelStrip::addBar(const char* picture, std::int64_t upTo) {
  const auto bar = createFrame(picture);
  // A bar runs from the middle of mark 1 to the middle of upTo, so below 2 it would have no
  // length.
  if (!bar || upTo < 2) return;
  const Point start = placeOf(1);
  bar->setAnchorPoint({0, 0.5});
  bar->setPosition(start);
  bar->setContentSize({placeOf(upTo).x - start.x, bar->getContentSize().height});
  getContainer()->addChild(bar);
}

void VipLevelStrip::addMark(int mark) {
  const bool isReached = mark <= standing.level;
  const auto place = getContainer()->add(make<Node>());
  place->setPosition(placeOf(mark));
  showVipBadge(*place, standing.isSvip && isReached ? "Commond_VIP_18.png" : "Commond_VIP_20.png", mark, isReached);
  if (mark > marksInSight) return;
  const auto area = place->add(make<Node>());
  area->setContentSize({markWidth, getViewSize().height});
  area->setAnchorPoint({0.5, 0.5});
  place->add(make<TapTracker>(liftInside()))->addArea(area, [this, mark] {
    // The function is copied first, so it lives to its end even if the call replaces chosen.
    const auto tell = chosen;
    if (tell) tell(firstPage() + mark - 1);
  });
}

void VipLevelStrip::showPage(int page) {
  if (!ring) return;
  // This undoes the sum made for a tap: if the first page is 11, mark 3 is page 13. Page 5 would
  // give -5, and the ring is hidden.
  const int mark = page - firstPage() + 1;
  ring->setVisible(mark >= 1 && mark <= standing.marks());
  if (ring->isVisible()) ring->setPosition(placeOf(mark));
}

void showVipBadge(Node& place, const char* picture, std::int64_t level, bool isReached) {
  showIcon(place, {{picture}});
  const auto number = place.add(make<Label>(std::to_string(level), 22));
  number->setAnchorPoint({0.5, 0.5});
  number->setColor(isReached ? gold : grey);
}

}  // namespace kingdom
