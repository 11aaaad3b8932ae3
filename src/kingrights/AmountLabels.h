#pragma once

#include <cstdint>
#include <vector>

#include "engine/Label.h"

namespace kingdom {

/// Amounts below each other. When all of them have changed, what each has gained or lost fades away beside it.
class AmountLabels {
 public:
  explicit AmountLabels(std::vector<Ref<Label>> labels) : labels(std::move(labels)) {}
  /// One amount for each label.
  void show(const std::vector<std::int64_t>& amounts);

 private:
  void showChanges(const std::vector<std::int64_t>& amounts);

  std::vector<Ref<Label>> labels;
  std::vector<std::int64_t> shown;
  std::vector<Ref<Node>> changes;
};

}  // namespace kingdom
