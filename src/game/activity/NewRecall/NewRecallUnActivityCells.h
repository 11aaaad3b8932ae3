#pragma once

#include "engine/Control.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/activity/NewRecall/NewRecallController.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

/// A day, or a task, of a player who has come back.
struct NewRecallRowUi : Layout {
  NewRecallRowUi() : Layout("NewRecallUnActivityCell.ccbi") {}
  OUTLET(Label, m_desLabel);
  OUTLET(Sprite, m_yesSprite);
  OUTLET(ControlButton, m_getButton, "onGetButtonClick");
  OUTLET(Node, m_iconListTableView);
};

class NewRecallUnActivityIcon : public TableViewCell {
 public:
  NewRecallUnActivityIcon();
  void refresh(const ItemData& item);

 private:
  struct Ui : Layout {
    Ui() : Layout("NewRecallUnActivityIcon.ccbi", {.groups = {8}}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_numLabel);
  } ui;
};

struct RecallDay {
  std::int64_t day = 0;
  bool isToday = false;
  bool isTaken = false;
  std::vector<ItemData> items;
};

class NewRecallUnActivityCell : public TableViewCell {
 public:
  NewRecallUnActivityCell();
  void refresh(const RecallDay& shown);

 private:
  void showButton();

  NewRecallRowUi ui;
  RecallDay day;
  Ref<ListView<NewRecallUnActivityIcon, ItemData>> icons;
};

/// A task with its configured row, and whether it is done.
struct RecallQuest {
  std::string name;
  std::int64_t page = 0;  ///< from 0
  double order = 0;
  bool isDone = false;
};
/// Those that are configured, by their order.
std::vector<RecallQuest> readRecallQuests(const std::vector<NewRecallController::Task>& tasks, const Value& rows);

class NewRecallUnActivityTaskCell : public TableViewCell {
 public:
  NewRecallUnActivityTaskCell();
  void refresh(const RecallQuest& quest);

 private:
  NewRecallRowUi ui;
};

}  // namespace kingdom
