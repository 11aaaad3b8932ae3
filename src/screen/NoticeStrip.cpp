/*
 * Lines up all notices beyond the right edge on one node and moves that node, so they keep their
 * distances.
 */
#include "screen/NoticeStrip.h"

#include "engine/Action.h"
#include "engine/Label.h"

namespace kingdom {

NoticeStrip::NoticeStrip(Size size, const std::vector<std::string>& notices, double restart) : ClippingNode(size) {
  constexpr double gap = 100;
  constexpr double secondsForEach = 9;
  constexpr double fontSize = 18;
  if (notices.empty()) return;
  const auto line = add(make<Node>());
  double end = size.width;
  for (const auto& notice : notices) {
    const auto label = line->add(make<Label>(notice, fontSize));
    label->setAnchorPoint({0, 0.5});
    label->setPosition(end, size.height / 2);
    // In a strip 300 wide, labels of 100 and 50 start at 300 and 500, and `end` becomes 650.
    end += label->getContentSize().width + gap;
  }
  const double seconds = secondsForEach * static_cast<double>(notices.size());
  line->runAction(
      sequence({moveTo(seconds, {-end, 0}), callFunc([line = line.get(), end, seconds, restart] {
                  // The pointer is raw because a Ref held by the node's own action would keep the
                  // node alive.
                  line->runAction(repeatForever(sequence({moveTo(0, {restart, 0}), moveTo(seconds, {-end, 0})})));
                })}));
}

}  // namespace kingdom
