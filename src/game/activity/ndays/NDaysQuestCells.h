#pragma once

#include "engine/Control.h"
#include "game/activity/ndays/NDaysQuestController.h"
#include "screen/Layout.h"

namespace kingdom {

/// A day in the row of days: its task, or the reward day at the end.
class NDaysQuestCell : public Node {
 public:
  NDaysQuestCell(std::int64_t day, bool isChosen, std::function<void()> tapped);

 private:
  struct Ui : Layout {
    Ui() : Layout("NDaysQuestCell_lua.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(Sprite, m_selectedSpr);
    OUTLET(Sprite, m_lock);
    OUTLET(Sprite, m_yesSpr);
    OUTLET(Sprite, m_noSpr);
    OUTLET(Node, m_touchNode);
  } ui;
};

/// A reward as an icon with its count, or with its count, what doubling adds to it, and its name.
class NDaysQuestRwdCell : public Node {
 public:
  explicit NDaysQuestRwdCell(const Reward& reward);
  NDaysQuestRwdCell(const Reward& reward, std::int64_t doubled);

 private:
  struct Ui : Layout {
    Ui() : Layout("NDaysQuestRwdCell.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_multiMoreLabel);
    OUTLET(Label, m_nameLabel);
  } ui;
};

/// A day that was missed, with the button that makes up for it.
class NDaysQuestBuqianCell : public Node {
 public:
  static constexpr Size size{600, 80};

  NDaysQuestBuqianCell(std::int64_t day, std::function<void()> makeUp);

 private:
  struct Ui : Layout {
    Ui() : Layout("NDaysQuestBuqianCell.ccbi") {}
    OUTLET(Label, m_label);
    OUTLET(ControlButton, m_btn, "onClickBtn");
  } ui;
};

/// Puts icons side by side around the middle of a place, in the stead of what it showed.
void showInRow(Node& place, const std::vector<Ref<Node>>& icons, double scale = 1);

/// "Day 3" for the player; days count from 0 here.
std::string dayName(std::int64_t day);

}  // namespace kingdom
