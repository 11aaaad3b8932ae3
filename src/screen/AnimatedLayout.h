#pragma once

#include <functional>
#include <utility>

#include "screen/Layout.h"

namespace kingdom {

/// A layout whose animations lead on to something.
class AnimatedLayout : public Layout {
 public:
  using Layout::Layout;

  /// Runs when the animation has ended; at once when the layout has none of that name.
  void playThen(const char* animation, std::function<void()> next) const {
    if (animations) animations->setCompletedCallback([next](const std::string&) { next(); });
    if (!animations || !animations->runAnimationsForSequenceNamed(animation)) next();
  }

  void setAnimations(const Ref<AnimationManager>& manager) override {
    Layout::setAnimations(manager);
    animations = manager;
  }

 private:
  Ref<AnimationManager> animations;
};

}  // namespace kingdom
