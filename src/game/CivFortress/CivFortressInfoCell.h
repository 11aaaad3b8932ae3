#pragma once

#include <functional>
#include <optional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/CivFortress/fortressRecords.h"
#include "screen/Layout.h"

namespace kingdom {

/// A row about the garrison of a fortress: how full it is, or one of its troops, which folds out.
struct FortressGarrisonRow {
  struct Line {
    const char* title;
    std::string number;
  };

  std::vector<Line> summary = {};
  std::optional<FortressTroop> troop = {};
  bool isOpen = false;
  std::function<void()> fold = {};
};
/// How many players help, and how many soldiers the owner and they have there.
std::vector<FortressGarrisonRow::Line> garrisonSummary(const CivFortress& fortress, const CivFortressLevel* level);

class CivFortressInfoCell : public TableViewCell {
 public:
  CivFortressInfoCell();
  void refresh(const FortressGarrisonRow& shown);
  static Size sizeOf(const FortressGarrisonRow& row);

 private:
  void showSummary();
  void showTroop(const FortressTroop& troop);

  FortressGarrisonRow row;
  struct Ui : Layout {
    Ui() : Layout("CivFortreessInfoCell.ccbi", {.groups = {305}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_baseNode);
    OUTLET(Node, m_tipsNode);
    OUTLET(Label, m_troopName1, m_tipsNode);
    OUTLET(Label, m_troopName2, m_tipsNode);
    OUTLET(Label, m_troopName3, m_tipsNode);
    OUTLET(Label, m_troopName4, m_tipsNode);
    OUTLET(Label, m_troopNum1, m_tipsNode);
    OUTLET(Label, m_troopNum2, m_tipsNode);
    OUTLET(Label, m_troopNum3, m_tipsNode);
    OUTLET(Label, m_troopNum4, m_tipsNode);
    OUTLET(Node, m_headNode, m_baseNode);
    OUTLET(Label, m_nameLabel, m_baseNode);
    OUTLET(Label, m_soldierLabel, m_baseNode);
    OUTLET(Label, m_statusTxt, m_baseNode);
    OUTLET(Node, m_arrow, m_baseNode);
    OUTLET(Node, m_renderBg);
    OUTLET(Node, m_infoList, m_baseNode);
  } ui;
};

}  // namespace kingdom
