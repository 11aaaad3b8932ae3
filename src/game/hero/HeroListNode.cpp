/*
 * Lays out portraits side by side in a horizontal strip and keeps track of the chosen one. show
 * builds new heads with place only when the keys differ, draws their faces with refresh and ends
 * in choose, which marks the head and calls chosen. keys and heads run parallel, so an index found
 * in one holds for the other.
 */
#include "game/hero/HeroListNode.h"

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"

namespace kingdom {

HeroListNode::HeroListNode(double height, FaceOf faceOf)
    : ScrollView({engine().getScreenSize().width, height}, Direction::Horizontal),
      faceOf(std::move(faceOf)),
      taps(add(make<TapTracker>(TapLimit{.distance = 10, .way = TapLimit::EachAxis}))) {}

void HeroListNode::show(const std::vector<std::string>& shown, const std::string& wanted) {
  const bool areOthers = shown != keys;
  if (areOthers) place(shown);
  refresh();
  if (keys.empty()) return;
  const auto found = wanted.empty() ? keys.end() : std::ranges::find(keys, wanted);
  const auto index = static_cast<std::size_t>(found == keys.end() ? 0 : found - keys.begin());
  if (areOthers) {
    // The strip moves until the wanted head is at the left edge, and clampOffset then keeps it
    // within its ends. For the first head, 0 leaves the margin of 5 in sight.
    setContentOffset({index == 0 ? 0 : -heads[index]->getPositionX(), 0});
    clampOffset();
  }
  choose(keys[index]);
}

/// New heads, side by side.
void HeroListNode::place(const std::vector<std::string>& shown) {
  taps->clearAreas();
  getContainer()->removeAllChildren();
  keys.clear();
  heads.clear();
  const double height = getViewSize().height;
  double x = 5;
  for (const auto& key : shown) {
    const auto head = getContainer()->add(make<HeroHeadPortrait>());
    const Size size = head->getContentSize();
    if (size.height > 0) head->setScale(height / size.height);
    head->setPosition(x, 0);
    x += size.width * head->getScale();
    taps->addArea(
        head, [this, key] { choose(key); }, refTo(*this));
    heads.push_back(head);
    keys.push_back(key);
  }
  // The panels that hold strips are enlarged on a tablet, so the screen's width shows less than half of a strip.
  const double tabletRoom = CCCommonUtilsForLua::isIosAndroidPad() ? 2.1 : 1;
  setScrollSize({x * tabletRoom, height});
}

void HeroListNode::choose(const std::string& key) {
  for (std::size_t i = 0; i < keys.size(); ++i) heads[i]->setSelected(!key.empty() && keys[i] == key);
  // A copy, so that the function being called stays alive even if it sets chosen anew.
  const auto tell = chosen;
  if (tell) tell(key);
}

void HeroListNode::putFirst(const std::string& key) {
  auto order = keys;
  const auto found = std::ranges::find(order, key);
  if (key.empty() || found == order.end()) return;
  // A swap, not a shift: a, b, c with c put first becomes c, b, a.
  std::iter_swap(order.begin(), found);
  show(order);
}

void HeroListNode::refresh() {
  for (std::size_t i = 0; i < keys.size(); ++i) heads[i]->show(faceOf(keys[i]));
}

}  // namespace kingdom
