#pragma once

#include <functional>
#include <vector>

#include "engine/ScrollView.h"
#include "game/eggRhexis/EggRhexisEggCell.h"

namespace kingdom {

/// The eggs of the event, row by row. They stay as they are while they are being cleared away.
class EggRhexisBoard : public ScrollView {
 public:
  explicit EggRhexisBoard(Size size) : ScrollView(size) {}

  /// The player has tapped a whole egg.
  std::function<void(std::size_t place)> chosen;
  /// Shows the eggs as the server has told them last.
  void refresh();
  /// The egg in that place; null for an empty one.
  Ref<EggRhexisEggCell> eggAt(std::size_t place) const;
  void removeBuffs() const;
  /// After so many seconds the eggs roll away, and those that the server has told last take their place.
  void clear(double seconds);
  /// The same for eggs that are smashed all at once.
  void breakAll();
  /// Until they are cleared away, the eggs aren't touched.
  void hold() { isHeld = true; }
  /// Whether the player sees the eggs that there are.
  bool isSettled() const { return !isHeld; }
  std::function<void()> settled;

 private:
  void rollAway() const;

  std::vector<Ref<EggRhexisEggCell>> eggs;
  std::int64_t end = 0;  ///< of their day
  bool isHeld = false;
};

}  // namespace kingdom
