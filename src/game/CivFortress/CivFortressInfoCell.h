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
    OUTLET(Label, m_troopName1);
    OUTLET(Label, m_troopName2);
    OUTLET(Label, m_troopName3);
    OUTLET(Label, m_troopName4);
    OUTLET(Label, m_troopNum1);
    OUTLET(Label, m_troopNum2);
    OUTLET(Label, m_troopNum3);
    OUTLET(Label, m_troopNum4);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_soldierLabel);
    OUTLET(Label, m_statusTxt);
    OUTLET(Node, m_arrow);
    OUTLET(Node, m_renderBg);
    OUTLET(Node, m_infoList);
  } ui;
};

}  // namespace kingdom
