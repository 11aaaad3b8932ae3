/*
 * Declares a node for one title that is fixed at construction: the title is const, so showing
 * another one takes a new cell, and the callback gets the title's id together with a point for its
 * badges.
 */
#pragma once

#include <functional>

#include "engine/Label.h"
#include "game/CommonPopup/Knight/knightTitles.h"
#include "screen/Layout.h"

namespace kingdom {

/// A title on a card: its badges, and whether the player wears it.
class KnightTitleCell : public Node {
 public:
  KnightTitleCell(KnightTitle shown, std::function<void(std::int64_t titleId, Point badges)> chosen);

  const Ref<Node>& getGround() const { return ui.m_bgNode; }

 private:
  void showMissing();
  void showTime(double seconds);

  struct Ui : Layout {
    Ui() : Layout("KnightListCell_lua.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_lockSpr);
    OUTLET(Node, m_markSpr);
    OUTLET(Node, m_mateNode);
    OUTLET(Label, m_timeLabel1);
    OUTLET(Label, m_timeLabel2);
  } ui;
  const KnightTitle title;
  double badgesY = 0;
};

}  // namespace kingdom
