#pragma once

#include "game/dragonWorldCup/KnockoutActions.h"
#include "screen/Layout.h"

namespace kingdom {

/// A match of the knockout rounds as a card with an alliance on each side. A tap on a hand supports the alliance, one
/// beside that shows its battles.
class DragonWorldCupPVPCell : public Node {
 public:
  static constexpr double height = 220;

  DragonWorldCupPVPCell(const WorldCupTeam& leftTeam, const WorldCupTeam& rightTeam, KnockoutActions& actions);
  void watch();
  /// Whether the match can be watched, or soon will.
  bool isLive() const;

 private:
  struct Ui;
  struct Side {
    Side(Layout& ui, const std::string& side)
        : group(ui, side + "Group"),
          name(ui, side + "Name"),
          kingdom(ui, side + "Kingdom"),
          supporters(ui, side + "SupportLabel"),
          flag(ui, side + "FlagNode"),
          hand(ui, side + "HandTouchNode"),
          area(ui, side + "TouchNode") {}
    void show(const WorldCupTeam& team) const;

    Outlet<Label> group;
    Outlet<Label> name;
    Outlet<Label> kingdom;
    Outlet<Label> supporters;
    Outlet<Node> flag;
    Outlet<Node> hand;
    Outlet<Node> area;
  };
  void support(const std::string& allianceId, const std::string& opponentId) const;
  void countSupport(const std::string& allianceId) const;
  void showLive();

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupPVPCell.ccbi", {.groups = {516}}) {}
    Side left{*this, "m_left"};
    Side right{*this, "m_right"};
    OUTLET(Node, m_effectNode);
    OUTLET(Label, m_liveTime);
    OUTLET(Node, m_iconTime);
    OUTLET(ControlButton, m_btnLiveRed, "onLiveClickRed");
    OUTLET(ControlButton, m_shareBtn, "onClickShare");
  } ui;
  const WorldCupTeam leftTeam;
  const WorldCupTeam rightTeam;
  const bool obSwitch;
  KnockoutActions& actions;
};

}  // namespace kingdom
