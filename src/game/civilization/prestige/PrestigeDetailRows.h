/*
 * Declares the rows and cells of the prestige details. A row struct carries the data, and the
 * matching cell takes it in refresh(); the rule cell reads its fields straight from a Value
 * instead. The cells own their layouts and labels, so a cell can be given one row after another.
 */
#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/civilization/CivilizationTables.h"
#include "game/civilization/prestige/prestigeActions.h"
#include "screen/Layout.h"

namespace kingdom {

/// What one level of prestige unlocks.
struct UnlockRow {
  std::int64_t level = 0;
  // Features for which faceOf() finds nothing are skipped when the row is shown.
  std::vector<CivilizationFeature> features;
  // Weak, so that a row doesn't keep the list alive; refresh() has to lock it before use.
  WeakRef<Node> list;  ///< in which the row is to be seen
};

class CivilizationDetailCell : public TableViewCell {
 public:
  // The constructor also places the title by this, 10 below the upper edge.
  static constexpr double height = 240;
  CivilizationDetailCell();
  void refresh(const UnlockRow& row);

 private:
  Layout ui{"CivilizationDetailCell.ccbi"};
  Ref<Label> title = add(make<Label>());
  Ref<Node> icons = add(make<Node>());
};

/// What an action brings.
class CivilizationDetailRuleCell : public TableViewCell {
 public:
  CivilizationDetailRuleCell();
  void refresh(const Value& rule);

 private:
  struct Ui : Layout {
    Ui() : Layout("CivilizationDetailRuleCell.ccbi") {}
    OUTLET(Label, m_Label1);
    OUTLET(Label, m_Label2);
    OUTLET(Label, m_Label3);
    OUTLET(Label, m_Label4);
  } ui;
};

/// How much of its prestige an action has brought in this period.
struct EarningsRow {
  // The key of the action's name for getLang(), not the text itself.
  std::string dialog;
  ActionEarnings earnings;
};

class CivilizationDetailEarningsCell : public TableViewCell {
 public:
  CivilizationDetailEarningsCell();
  void refresh(const EarningsRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("CivilizationDetailEarningsCell.ccbi", {.groups = {305}}) {}
    OUTLET(Label, m_nameLabel);
    OUTLET(ProgressTimer, m_rProgress);
    OUTLET(ProgressTimer, m_yProgress);
    OUTLET(ProgressTimer, m_gProgress);
    OUTLET(Label, m_stateLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_touchNode);
  } ui;
  // A copy from the last refresh(), since the handler for a held finger needs it after the row may
  // be gone.
  ActionEarnings earnings;
};

}  // namespace kingdom
