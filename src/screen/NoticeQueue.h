#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"

namespace kingdom {

/// Notices that run through a strip one at a time, with a pause before each. The strip is hidden while none runs.
///
///     ui.m_tipsRollNode->add(make<NoticeQueue>(*ui.m_tipsRollNode, [this] { return nextNotice(); }));
class NoticeQueue : public ClippingNode {
 public:
  /// `next` is asked whenever there is room for a notice; it may have none.
  NoticeQueue(Node& strip, std::function<std::optional<std::string>()> next);

 protected:
  void onEnter() override;

 private:
  void pause(double seconds);
  void show();

  Node& strip;
  std::function<std::optional<std::string>()> next;
  Ref<Label> notice;
  bool runs = false;
};

}  // namespace kingdom
