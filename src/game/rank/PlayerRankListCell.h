#pragma once

#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/rank/rankStore.h"
#include "screen/rankRow.h"

namespace kingdom {

struct PlayerRankRow {
  PlayerRank ranking{};
  std::int64_t place = 0;
  PlayerRankInfo player;
  bool isOwn = false;
  bool isNameHidden = false;

  /// What the ranking compares, as its rows show it.
  std::string value() const;
  /// From a level on, buildings are told by their stars.
  bool hasStars() const;
};

/// Somebody in a ranking of players. A tap on the head opens the game's menu about that player, or one's own page.
class PlayerRankListCell : public TableViewCell {
 public:
  PlayerRankListCell();
  void refresh(const PlayerRankRow& shown);

 private:
  void showNames();
  void openPlayer() const;

  struct Ui : Layout {
    Ui() : Layout("PlayerRankCell_Lua.ccbi") {}
    RankMarks marks{*this};
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_text1);
    OUTLET(Label, m_text2);
    OUTLET(Label, m_text3);
    OUTLET(Node, m_Starsprite);
  } ui;
  Ref<Sprite> flower;  ///< beside the number of flowers
  PlayerRankRow row;
};

}  // namespace kingdom
