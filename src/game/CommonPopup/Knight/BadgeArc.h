#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

class BadgeSlots;

/// The badges of a title that is worn, in an arc: the outer ones stand higher.
class BadgeArc : public Node {
 public:
  /// In the stead of the former, unless they stand like that already, or are on their way. They are there, but unseen,
  /// while the title is not worn.
  void show(const std::vector<std::string>& badgeIds, bool isWorn);
  void fadeAway();
  /// The badges fly here from their slots, across a layer of the same scene.
  void fly(Node& layer, const BadgeSlots& slots);

 private:
  std::vector<std::string> ids;
  bool areSeen = false;
  std::vector<Ref<Node>> badges;
};

}  // namespace kingdom
