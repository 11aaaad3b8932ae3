#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

struct UnitCard {
  std::string unit;
  std::int64_t building = 0;
};

/// A row of cards that tell how units fight. A swipe, however long, turns to the next one; dots say which one it is.
class UnitCards : public Node {
 public:
  UnitCards(std::vector<UnitCard> cards, int shown, bool canSwipe);
  ~UnitCards() override;

  /// Hears which card is shown, once it has come in.
  std::function<void(int shown)> turned;

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  class Row;

  Point offset() const;
  void showDots();

  Ref<Row> row;
  int shown;
  Ref<Node> dots;
  Point press;
};

}  // namespace kingdom
