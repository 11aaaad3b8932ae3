#pragma once

#include <functional>
#include <optional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "screen/Layout.h"
#include "screen/liveMatch.h"

/// Lists of battles between alliances that the player may watch.
namespace kingdom {

struct BattleSide {
  std::string allianceId;
  std::string name;
  std::string kingdom;
  std::string icon;  ///< the picture of its flag
  std::string rank;
  std::string rate;
  std::string score;
};
/// A text of more bytes than that is cut to its first ten characters.
std::string shortened(const std::string& text, std::size_t longest = 10);

/// The times of a list that tells nothing of a battle while one of the two is missing.
inline MatchTimes bothTimes(std::int64_t start, std::int64_t end) {
  return start > 0 && end > 0 ? MatchTimes{start, end} : MatchTimes{};
}

struct BattleRow {
  std::optional<BattleSide> left;
  std::optional<BattleSide> right;
  MatchTimes times;
  bool ticketPayed = false;
  bool isLive = false;             ///< battles can be watched at all
  const char* overText = nullptr;  ///< what is said of one that has ended

  std::function<void(const BattleRow& battle)> watch;  ///< the player comes while it runs
};

class BattlePvpCell : public TableViewCell {
 public:
  static constexpr Size size{640, 175};

  void build();
  void refresh(const BattleRow& shown);

 private:
  void onEnterFrame();

  struct Side {
    Side(Layout& ui, const std::string& side)
        : rank(ui, side + "Rank"),
          rate(ui, side + "Rate"),
          score(ui, side + "Score"),
          name(ui, side + "AlaName"),
          kingdom(ui, side + "Kingdom"),
          flag(ui, side + "FlagNode") {}
    void show(const std::optional<BattleSide>& alliance) const;

    Outlet<Label> rank;
    Outlet<Label> rate;
    Outlet<Label> score;
    Outlet<Label> name;
    Outlet<Label> kingdom;
    Outlet<Node> flag;
  };
  struct Ui : Layout {
    Ui() : Layout("DragonBattlePVPCell.ccbi") {}
    Side left{*this, "m_left"};
    Side right{*this, "m_right"};
    OUTLET(ControlButton, m_btnLiveRed, "onLiveClickRed");
    OUTLET(Label, m_liveTime);
    OUTLET(Node, m_iconTime);
  } ui;
  BattleRow row;
};

}  // namespace kingdom
