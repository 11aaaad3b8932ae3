#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/alliance/sciences.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"

namespace kingdom {

/// The head of a floor of the science tree. A tap folds the floor out or in.
class AllScienceBigCell : public Node {
 public:
  AllScienceBigCell();
  void refresh(const ScienceRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("AllScienceTCell_lua.ccbi") {}
    OUTLET(Node, m_myTouchNode);
    OUTLET(Label, m_floorLabel);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_jiantouSpr);
  } ui;
  std::function<void()> tapped;
};

/// A science of the tree: what members have given, how long its research still takes, or that it can rise no further.
class AllScienceCell : public Node {
 public:
  AllScienceCell();
  void refresh(const ScienceRow& shown);

 private:
  void show(bool isNews);
  void showStars(const AllianceScience& science, bool isFull);
  void showResearchBar(bool isNews);
  void showTime(const TimeLeft& time);
  void startResearch();

  struct Ui : Layout {
    Ui() : Layout("AllScienceCell_lua.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_lvNode);
    OUTLET(Label, m_lvLabel, m_lvNode);
    OUTLET(Node, m_starNode);
    OUTLET(Label, m_masterLabel);
    OUTLET(Node, m_yesTouchNode);
    OUTLET(Label, m_researshLabel, m_yesTouchNode);
    OUTLET(Node, m_recNode);
    OUTLET(Label, m_recLabel, m_recNode);
    OUTLET(Node, m_clipBarNode);
    OUTLET(Node, m_timeBarNode);
    OUTLET(Label, m_timeLabel, m_timeBarNode);
    OUTLET(Node, m_timeRotationBGSpr1);
    OUTLET(Node, m_timeRotationBGSpr2);
    OUTLET(Label, m_curLvLabel, m_timeBarNode);
    OUTLET(Label, m_nextLvLabel, m_timeBarNode);
  } ui;
  ScienceRow row;
  Ref<Node> bar;
  Ref<Node> flames;
  Ref<Node> glow;
  Ref<Countdown> countdown;
};

/// A row of the tree, whichever of the two it is.
class ScienceTreeCell : public TableViewCell {
 public:
  static Size sizeOf(const ScienceRow& row) { return {600, row.height()}; }
  void refresh(const ScienceRow& row);

 private:
  Ref<AllScienceBigCell> head;
  Ref<AllScienceCell> science;
};

}  // namespace kingdom
