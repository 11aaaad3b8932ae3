/*
 * Shows packs as pages of a circular table, with dots, a marker and arrows above them. `show`
 * replaces the packs and makes a new table; the table reports the page in front to `mark`, which
 * moves the marker and tells the owner through `moved`. `place` is the page in front and `next`
 * the one an arrow or `turn` is heading for; `mark` makes them equal again. Both are indices into
 * `packs`.
 */
#include "game/LiBao/PackPager.h"

#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/LiBao/packLines.h"

namespace kingdom {

// The signs get order 1 to stay in front of the pages, which `show` adds later.
PackPager::PackPager(Style given) : style(std::move(given)), signs(add(make<Node>(), 1)) {
  setContentSize(style.page);
  dots = signs->add(make<Node>());
  dots->setPosition(style.dots);
  signs->setVisible(false);  // until there are packs to turn
  if (!style.arrowsY) return;
  loadLuaResource(engine().files.getWritablePath() + "lua/resources/LiBaoCommonView.plist");
  addArrow(-1);
  addArrow(1);
}

void PackPager::addArrow(int step) {
  const std::string picture = knownPicture("dyRes_change_btn.png", "c513_change_btn.png");
  const auto arrow = signs->add(createPictureButton(picture, {62, 62}, [this, step] {
    // Further presses are dropped until `mark` reports the new page, as only that clears the flag.
    // With a single pack it is not set.
    if (isTurning) return;
    isTurning = packs.size() > 1;
    if (arrowPressed) arrowPressed();
    turn(step);
  }));
  arrow->setName(step < 0 ? "previousPack" : "nextPack");
  arrow->setPosition(step < 0 ? 50 : style.page.width - 50, *style.arrowsY);
  // Both arrows share one picture, mirrored for the way forward.
  if (step > 0) arrow->setScaleX(-1);
}

// The packs and both indices are set before the table is made, since its functions look into
// `packs` by index. The cast to PackPage holds because the cells come from `makePage`.
void PackPager::show(Packs shown) {
  packs = std::move(shown);
  place = next = 0;
  signs->setVisible(false);
  showDots();
  if (const auto old = std::exchange(pages, nullptr)) old->removeFromParent();
  const auto refresh = [this](TableViewCell& cell, int index) {
    static_cast<PackPage&>(cell).refresh(packs[static_cast<std::size_t>(index)]);
  };
  pages = add(make<TableViewCircle>(
      TableViewExt::Params{.size = style.page,
                           .createFunc = [this, refresh](int index) -> Ref<TableViewCell> {
                             const auto page = style.makePage();
                             if (page) refresh(*page, index);
                             return page;
                           },
                           .refreshFunc = refresh,
                           .cellSize = style.page,
                           .cellNum = static_cast<int>(packs.size())},
      TableViewCircle::Events{.cellMoveEvent = [this](const Ref<TableViewCell>&, int index) { mark(index); },
                              .cellTouchedEvent =
                                  [this](const Ref<TableViewCell>&, int) {
                                    if (tapped) tapped();
                                  }}));
  signs->setVisible(packs.size() > 1 || !style.hidesForOne);
}

// A missing picture gives an empty node, so there is always something to place. The marker comes
// last, to lie over the dots.
void PackPager::showDots() {
  dots->removeAllChildren();
  const auto addDot = [&](const char* picture) {
    const auto dot = CCLoadSprite::createSprite(picture);
    if (dot) dot->setAnchorPoint({0.5, 0.5});
    return dot ? dots->add<Node>(dot) : dots->add(make<Node>());
  };
  for (int i = 0; i < std::ssize(packs); ++i) addDot("Gold_02_gold_new.png")->setPositionX(dotX(i));
  marker = addDot("Gold_01_gold_new.png");
}

// Centres the row on 0: two packs stand at -15 and 15, three at -30, 0 and 30.
double PackPager::dotX(int index) const {
  constexpr double pitch = 30;
  return pitch * (index - (static_cast<double>(packs.size()) - 1) / 2);
}

void PackPager::mark(int shown) {
  place = next = shown;
  isTurning = false;
  marker->setPositionX(dotX(shown));
  if (moved) moved();
}

// Adding the count keeps the remainder from being negative: from the first of three, step -1 gives
// (0 - 1 + 3) % 3 = 2. `place` waits for `mark`.
void PackPager::turn(int step) {
  const int count = static_cast<int>(packs.size());
  if (count > 1) next = (place + step + count) % count;
  if (pages) pages->turn(step);
}

// A pack that is not in the list is ignored. `next` is not set here but follows with `mark`.
void PackPager::turnTo(const PackRef& pack) {
  const auto found = std::ranges::find(packs, pack);
  if (pages && found != packs.end()) pages->moveNextCell(static_cast<int>(found - packs.begin()), true);
}

PackRef PackPager::getShown() const { return packs.empty() ? nullptr : packs[static_cast<std::size_t>(place)]; }

PackRef PackPager::getNext() const { return packs.empty() ? nullptr : packs[static_cast<std::size_t>(next)]; }

}  // namespace kingdom
