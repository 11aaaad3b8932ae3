/*
 * Alternates between a hidden pause and one notice crossing the strip; each ends by starting the
 * other from an action's callback.
 */
#include "screen/NoticeQueue.h"

#include "engine/Action.h"

namespace kingdom {

namespace {
constexpr double betweenNotices = 4;
}

NoticeQueue::NoticeQueue(Node& strip, std::function<std::optional<std::string>()> next)
    : ClippingNode(strip.getContentSize()), strip(strip), next(std::move(next)), notice(add(make<Label>("", 22))) {
  notice->setAnchorPoint({0, 0.5});
  strip.setVisible(false);
}

void NoticeQueue::onEnter() {
  // Entering the stage again must not start a second chain beside the first.
  if (!std::exchange(runs, true)) pause(betweenNotices);
}

void NoticeQueue::pause(double seconds) {
  strip.setVisible(false);
  runAction(sequence({delay(seconds), callFunc([this] { show(); })}));
}

void NoticeQueue::show() {
  const auto text = next();
  // Without a notice the strip stays hidden, and `next` is asked again half a second later.
  if (!text) return pause(0.5);
  const Size room = getContentSize();
  constexpr double seconds = 10;
  strip.setVisible(true);
  notice->setString(*text);
  notice->setPosition(room.width, room.height / 2);
  // With the left anchor, a notice 200 wide stops at x = -200, just out of sight. Its width is
  // known only after `setString`.
  notice->runAction(sequence({moveTo(seconds, {-notice->getContentSize().width, room.height / 2}),
                              callFunc([this] { pause(betweenNotices); })}));
}

}  // namespace kingdom
