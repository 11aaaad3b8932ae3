#pragma once

#include "engine/Label.h"
#include "game/generalTreasureBox/vipTreasureBox.h"
#include "screen/Layout.h"
#include "screen/Spin.h"

namespace kingdom {

/// Twelve prizes and a light that runs over those that can still be won, until it stands on one.
class VipTreasureBoxNode : public Node {
 public:
  VipTreasureBoxNode();

  /// While the light rests; what was won is grey.
  void show(const std::vector<TurntablePrize>& prizes);
  void start();
  /// What was won, counted from 0. When it is the last one left the light stands there at once.
  void stopAt(std::size_t prize);
  bool isTurning() const { return light.isTurning(); }
  /// Not known when no result came in time.
  std::function<void(bool isKnown)> stopped;

 protected:
  void onEnter() override;

 private:
  struct Cell {
    Cell(Layout& ui, const std::string& number);
    Outlet<Node> place;
    Outlet<Node> icon;
    Outlet<Label> count;
    Outlet<Node> sign;
  };
  struct Ui : Layout {
    Ui();
    Cell cells[mostTurntablePrizes];
    OUTLET(Node, m_nodeLight);
    OUTLET(Node, m_clickBtn_Quick);
    OUTLET(ControlButton, m_btnShare, "onShareClick");
    OUTLET(Node, m_bigParticleNode);
  };

  void showPrize(const Cell& cell, const TurntablePrize& prize) const;
  void addTip(std::size_t prize);
  void lightUp();
  void stop(bool isKnown);
  void share() const;

  Ui ui;
  std::vector<TurntablePrize> prizes;
  std::vector<std::size_t> left;  ///< those that can be won in this turn
  Spin light;
};

}  // namespace kingdom
