/*
 * Switches the parts of a ranking row according to place and owner, and prepares heads and names
 * for it. Each call of `show` sets both the shown and the hidden parts, so a row can be used again
 * for another player.
 */
#include "screen/rankRow.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

void showPart(const Outlet<Node>& node, bool isShown) {
  if (node) node->setVisible(isShown);
}

}  // namespace

RankMarks::RankMarks(Layout& ui)
    : places{{ui, "1"}, {ui, "2"}, {ui, "3"}},
      number(ui, "m_numText"),
      ownGround(ui, "m_sprBG4"),
      ownFrame(ui, "m_selfheadSpr"),
      otherFrame(ui, "m_otherheadSpr") {}

void RankMarks::show(std::int64_t place, bool isOwn, bool hasBothGrounds) const {
  std::int64_t first = 0;
  bool hasMedal = false;
  for (const auto& each : places) {
    const bool isHere = place == ++first;
    // Counts only a medal that the layout really has: without "m_numspr2", place 2 keeps its
    // number visible.
    hasMedal = hasMedal || (isHere && each.medal);
    showPart(each.medal, isHere);
    showPart(each.ground, isHere && (!isOwn || hasBothGrounds));
  }
  number->setVisible(!hasMedal);
  number->setString(std::to_string(place));
  showPart(ownGround, isOwn);
  showPart(ownFrame, isOwn);
  showPart(otherFrame, !isOwn);
}

void showRankedHead(Node& place, Portrait head, double side) {
  // Replaces whatever the caller had set; `head` is a copy, so the caller's portrait stays as it
  // was.
  head.usual = "guidePlayerIcon";
  showPortrait(place, head, side);
}

std::string rankedName(const std::string& name, bool isHidden) { return isHidden ? getLang("140473") : name; }

}  // namespace kingdom
