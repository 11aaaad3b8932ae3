/*
 * Sets the widths of three bars and their backs from shares of a full width, at once or in even
 * steps. The shares shown last are kept, so a new glide starts from where an interrupted one
 * stood.
 */
#include "game/Vazad6/AttributeBars.h"

#include <cmath>

#include "engine/Action.h"

namespace kingdom {

AttributeBars::AttributeBars(std::array<Ref<Node>, count> fronts, std::array<Ref<Node>, count> backs, double fullWidth)
    : backs(std::move(backs)), fullWidth(fullWidth) {
  for (std::size_t i = 0; i < count; ++i) bars[i].adopt(fronts[i]);
  show(shown);
}

void AttributeBars::glideTo(const Parts& parts) {
  constexpr int steps = 30;
  constexpr double seconds = 0.5;
  stopAllActions();
  // Start and target are captured by value, as show() overwrites shown at each step. From 0.2 to
  // 0.8, step 15 of 30 shows 0.5.
  const auto step = [this, from = shown, parts, passed = 0]() mutable {
    ++passed;
    Parts now{};
    for (std::size_t i = 0; i < count; ++i) now[i] = from[i] + (parts[i] - from[i]) * passed / steps;
    show(now);
  };
  runAction(repeat(sequence({delay(seconds / steps), callFunc(step)}), steps));
}

void AttributeBars::show(const Parts& parts) {
  constexpr double edge = 3;
  shown = parts;
  for (std::size_t i = 0; i < count; ++i) {
    const double width = std::floor(parts[i] * fullWidth);
    backs[i]->setContentSize({width, backs[i]->getContentSize().height});
    bars[i].setWidth(width - edge);
  }
}

}  // namespace kingdom
