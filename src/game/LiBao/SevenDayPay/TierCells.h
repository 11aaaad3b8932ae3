#pragma once

#include "engine/TableView.h"
#include "game/LiBao/SevenDayPay/SevenDayPage.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a tier brings, on a card of its own.
class SevenDayPayNewCell : public TableViewCell {
 public:
  static constexpr Size size{640, 230};

  explicit SevenDayPayNewCell(const std::string& layout = "Lua_SevenDayPayNewCell.ccbi");
  void refresh(const PaidTier& tier);

 private:
  struct Ui : Layout {
    using Layout::Layout;
    Outlet<Node> lines[3]{{*this, "m_itemInfoNode1"}, {*this, "m_itemInfoNode2"}, {*this, "m_itemInfoNode3"}};
  } ui;
};

/// One or two tiers that share a row.
struct TierPair {
  std::vector<PaidTier> tiers;
  TierProgress progress;
};
/// Of a page; tiers that bring only gold are left out.
std::vector<TierPair> pairTiers(const SevenDayPage& page);

class TierHalf;

/// Two tiers side by side, each with what it brings, its price and a button that buys it.
class SevenDayPayCell : public TableViewCell {
 public:
  static constexpr Size size{640, 290};

  SevenDayPayCell();
  ~SevenDayPayCell() override;
  void refresh(const TierPair& pair);

 private:
  Ref<TierHalf> halves[2];
};

/// Makes a line over a former price as wide as that.
void strikeOut(Node& line, double width);
/// "Opens in 01:02:05"
std::string tierWait(double seconds);

}  // namespace kingdom
