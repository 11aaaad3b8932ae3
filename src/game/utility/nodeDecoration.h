#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/ScrollView.h"

namespace kingdom {

/// How the reduced price stands beside a price that is struck out.
enum ReduceType { ReduceNone = 0, ReduceRight = 1, ReduceBelow = 2 };

/// Strikes a price out and shows the reduced one, green when the player has enough. Type 0 takes the mark away, 1 puts
/// the text to the right of the label, any other below it.
void setLabelReduce(const Ref<Label>& label, int type, const Value& value = {}, bool enough = true);

/// Narrows a label whose text is wider than that; a mirrored one stays mirrored.
void setMaxScaleXByWidth(const Ref<Node>& label, double width);

/// Hangs copies of a picture below the node's origin until they cover the height. The origin is the middle of their
/// upper edge, or a point from 0 for its left end to 1 for its right one.
void addWrapSprite(const Ref<Node>& node, const std::string& picture, double height, double origin = 0.5);

/// Black behind a full-screen panel, as large as the screen, which reaches so much further down than the layout.
void addBlackGround(Node& panel, double below);

/// The same with the game's pattern.
void addPatternGround(Node& panel, double below);
/// The wall behind a list that covers the screen.
void addWall(const Ref<Node>& place);
/// Of a row that shows an item with its button. It is as wide as the screen.
Size itemRowSize();

/// A thin line across a list, around the middle of that width.
void addRule(Node& place, double width, Point middle, int opacity = 255);

/// A picture from an archive that the game downloads; the default is shown until it is there.
Ref<Node> createDynamicResSpr(const std::string& archive, const std::string& plist, const std::string& picture,
                              const std::string& defaultPlist = {}, const std::string& defaultPicture = {});

/// Shows where a node lies by a grey layer behind its children.
Ref<Node> addTestLayerColor(const Ref<Node>& node, int grey = 127);

/// Whether the player's language is read from the right.
bool readsFromRight();
/// Lets a scrolling text run the way the player's language is read. Other labels stay as they are.
void fitMarqueeStyle(const Ref<Node>& marquee);

/// Lets a node that wants to be tapped dip again and again.
void bob(const Ref<Node>& node);

/// Back between the bounds, after code has set an offset of its own.
inline void checkTableViewOffsetRange(ScrollView& tableView) {
  const Point at = tableView.getContentOffset();
  const Point low = tableView.minContainerOffset();
  const Point high = tableView.maxContainerOffset();
  if (at.x < low.x || at.y < low.y) tableView.setContentOffset(low);
  if (at.x > high.x || at.y > high.y) tableView.setContentOffset(high);
}

}  // namespace kingdom
