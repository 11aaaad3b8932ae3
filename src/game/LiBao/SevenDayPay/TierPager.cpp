/*
 * Lays the cards of tiers in a row and lets a finger drag them, coming to rest on one card. The
 * table draws the cards but its own touch is off; the pager moves its offset instead, which is 0
 * for the first card and falls by one card width for each further one. A touch stores its start,
 * moves shift the cards from there, and `letGo` picks the nearest place and calls `turned`.
 */
#include "game/LiBao/SevenDayPay/TierPager.h"

#include <cmath>

#include "game/LiBao/SevenDayPay/TierCells.h"

namespace kingdom {

namespace {
constexpr double pitch = SevenDayPayNewCell::size.width;
}

TierPager::TierPager(Size size, std::string cardLayout) {
  setContentSize(size);
  setTouchEnabled(true);
  cards = add(make<TableViewExt>(TableViewExt::Params{.size = size,
                                                      .createFunc =
                                                          [this, cardLayout](int index) {
                                                            const auto card = make<SevenDayPayNewCell>(cardLayout);
                                                            card->refresh(tiers[static_cast<std::size_t>(index)]);
                                                            return card;
                                                          },
                                                      .refreshFunc =
                                                          [this](TableViewCell& card, int index) {
                                                            static_cast<SevenDayPayNewCell&>(card).refresh(
                                                                tiers[static_cast<std::size_t>(index)]);
                                                          },
                                                      .cellSize = SevenDayPayNewCell::size,
                                                      .numFunc = [this] { return static_cast<int>(tiers.size()); }}));
  cards->setTouchEnabled(false);
}

void TierPager::show(std::vector<PaidTier> shown) {
  // The table's functions read `tiers`, so it is replaced before the reload. The same place is
  // then kept as far as the new number of cards allows.
  tiers = std::move(shown);
  cards->reloadData();
  turnTo(place);
}

void TierPager::turnTo(std::size_t wanted) {
  // The empty case comes first because the size is unsigned and taking 1 from 0 would wrap.
  place = tiers.empty() ? 0 : std::min(wanted, tiers.size() - 1);
  isDragged = false;
  moveTo(-pitch * static_cast<double>(place));
}

void TierPager::moveTo(double offset, bool isAnimated) {
  const double low = cards->minContainerOffset().x, high = cards->maxContainerOffset().x;
  cards->setContentOffset({std::max(low, std::min(offset, high)), 0}, isAnimated);
}

double TierPager::wayOf(Point finger) const { return convertToNodeSpace(finger).x - press; }

bool TierPager::onTouchBegan(Point point) {
  isDragged = !tiers.empty() && containsWorldPoint(point);
  press = convertToNodeSpace(point).x;
  from = cards->getContentOffset().x;
  return isDragged;
}

void TierPager::onTouchMoved(Point point) {
  if (!isDragged) return;
  // A finger that leaves the pager ends the drag as if it had been lifted.
  if (!containsWorldPoint(point)) return letGo(point);
  constexpr double slip = 10;
  if (std::abs(wayOf(point)) >= slip) moveTo(from + wayOf(point));
}

void TierPager::onTouchEnded(Point point) {
  if (isDragged) letGo(point);
}

/// What has come into view by more than this part of a card is turned to.
void TierPager::letGo(Point finger) {
  constexpr double enough = 0.3;
  isDragged = false;
  const double way = wayOf(finger);
  const double cardsAway = (from + way) / pitch;
  double whole = std::floor(cardsAway);
  // The fraction counts from the card on the right, so the limit is mirrored by direction.
  // Dragging 224 left from the first card gives -0.35, floor -1 and fraction 0.65, not above 0.7,
  // so place 1 is taken. Dragging 128 left gives fraction 0.8, and the first card stays.
  if (cardsAway - whole > (way > 0 ? enough : 1 - enough)) ++whole;
  const double last = static_cast<double>(tiers.size()) - 1;
  // Limited to the existing cards, so a drag beyond either end springs back.
  place = static_cast<std::size_t>(std::max(0.0, std::min(-whole, last)));
  moveTo(-pitch * static_cast<double>(place), true);
  if (turned) turned();
}

}  // namespace kingdom
