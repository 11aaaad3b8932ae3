/*
 * Writes amounts into labels and compares them with those of the call before, so that the
 * differences can fade out beside them.
 */
#include "kingrights/AmountLabels.h"

#include "engine/Action.h"
#include "kingrights/KingRightsUi.h"

namespace kingdom {

void AmountLabels::show(const std::vector<std::int64_t>& amounts) {
  if (amounts == shown) return;
  // The first call has nothing to compare with. Later ones need the former amounts, so shown is
  // replaced only afterwards.
  if (!shown.empty()) showChanges(amounts);
  shown = amounts;
  for (std::size_t i = 0; i < labels.size(); ++i) labels[i]->setString(hallAmount(amounts[i]));
}

void AmountLabels::showChanges(const std::vector<std::int64_t>& amounts) {
  for (const auto& former : std::exchange(changes, {})) former->removeFromParent();
  for (std::size_t i = 0; i < labels.size(); ++i) {
    // One unchanged amount is enough to show no changes: from 5 and 7 to 6 and 7 nothing appears.
    if (amounts[i] == shown[i]) return;
  }
  constexpr double rightmost = 620;
  double right = 0;
  for (std::size_t i = 0; i < labels.size(); ++i) {
    const std::int64_t change = amounts[i] - shown[i];
    const auto label = make<Label>((change > 0 ? "+" : "") + std::to_string(change), 25);
    label->setColor(change > 0 ? Color{0, 255, 0} : Color{255, 0, 0});
    label->setAnchorPoint({1, 0.5});
    label->setPositionY(labels[i]->getPositionY());
    right = std::max(right,
                     labels[i]->getPositionX() + labels[i]->getContentSize().width + 5 + label->getContentSize().width);
    labels[i]->getParent()->addChild(label);
    label->runAction(sequence({fadeOut(1), removeSelf()}));
    changes.push_back(label);
  }
  // All changes share one right edge, that of the widest pair, but at most 620: 650 becomes 620.
  for (const auto& label : changes) label->setPositionX(std::min(right, rightmost));
}

}  // namespace kingdom
