#pragma once

#include "engine/Control.h"
#include "engine/TableView.h"
#include "game/activity/NewbeeCastle/NewbeeCastleController.h"
#include "screen/Layout.h"

namespace kingdom {

/// A level on the ladder, as things stood when the server told of them last.
struct CastleRow {
  NewbeeCastleController::Level level;
  std::int64_t castle = 0;  ///< the level of the player's castle
  std::int64_t next = 0;    ///< whose reward is the next to claim
  std::function<void()> claim;

  bool isTaken() const { return level.level < next; }
  bool isReached() const { return level.level <= castle; }
};

/// What a level gives, and the button that claims it.
class NewbeeCastleRewardCell : public TableViewCell {
 public:
  static Size sizeOf(const CastleRow& row);

  NewbeeCastleRewardCell();
  void refresh(const CastleRow& shown);

 private:
  void showButton();

  struct Ui : Layout {
    Ui() : Layout("NewbeeCastleRewardCell.ccbi") {}
    OUTLET(Node, m_sprBG);
    OUTLET(Label, m_lvLabel);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
  Ref<Node> lines;
  CastleRow row;
};

}  // namespace kingdom
