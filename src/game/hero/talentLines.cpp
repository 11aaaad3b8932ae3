/*
 * Draws the lines that join a talent's node to its neighbours, each as a plain picture with a lit
 * copy over it. addTalentLines has to come first: it gives the lit copies their tags, by which
 * lightWayOn and lightWayHere find them later to let them grow.
 */
#include "game/hero/talentLines.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr Point middle{82, 116.5};
constexpr Point bottom{82, 0};
constexpr double littleScale = 0.1;

/// The four lines of a node, which are also the tags of their lit copies.
enum Way { Up = 1, Down, Left, Right };

bool isSideways(Way way) { return way == Left || way == Right; }
Point scaleOf(Way way) { return isSideways(way) ? Point{0.8, 0.5} : Point{0.6, 0.6}; }

Ref<Sprite> addLine(Node& node, Way way, const char* picture, int tag = Node::noTag) {
  const auto line = CCLoadSprite::createSprite(picture);
  if (!line) return nullptr;
  // The anchor is the end at the node, so a line grows outwards when it is scaled. Only the left
  // one is held by its right end; the upright ones are turned around their left end.
  line->setAnchorPoint({way == Left ? 1.0 : 0.0, 0.5});
  line->setPosition(isSideways(way) ? bottom : middle);
  line->setScaleX(scaleOf(way).x);
  line->setScaleY(scaleOf(way).y);
  if (!isSideways(way)) line->setRotation(way == Up ? -90 : 90);
  // Upright lines start at the node's middle, so they go behind its other children.
  constexpr int behind = -999;
  node.addChild(line, isSideways(way) ? 0 : behind, tag);
  return line;
}

/// Answers how long it is drawn.
double addWay(Node& node, Way way, bool isLit) {
  // The plain line has no tag, so only the lit copy is found by its way. That copy is added even
  // when hidden, or there would be nothing to light later.
  addLine(node, way, "UI_Skill_line_01.png");
  const auto lit = addLine(node, way, "UI_Skill_line_03.png", way);
  if (lit) lit->setVisible(isLit);
  // A picture 100 wide at a scale of 0.8 is drawn 80 long. Without a picture the length is 0 and
  // the joints move in.
  return lit ? lit->getContentSize().width * lit->getScaleX() : 0;
}

void addJoint(Node& node, double x) {
  if (const auto joint = CCLoadSprite::createSprite("UI_Skill_line_02.png")) {
    joint->setPosition(x, bottom.y);
    node.addChild(joint);
  }
}

/// To several talents below, or around the corner to the only one.
void addSides(Node& node, const HeroTalent& talent) {
  const bool isLit = talent.isOpen && talent.isFull();
  if (talent.next.size() > 1) {
    const double left = addWay(node, Left, isLit);
    const double right = addWay(node, Right, isLit);
    for (const double x : {bottom.x, 85 - left, 79 + right}) addJoint(node, x);
    return;
  }
  // An only next talent in the same column needs just the line down.
  if (talent.turn == 0) return;
  const double length = addWay(node, talent.turn > 0 ? Right : Left, isLit);
  addJoint(node, 85);
  if (talent.turn > 0) addJoint(node, 79 + length);
}

void grow(Node& node, Way way) {
  const auto line = node.getChildByTag(way);
  // A node has only some of the ways, so a missing one is passed over.
  if (!line) return;
  line->setVisible(true);
  line->setScale(littleScale);
  // It ends at the way's own scale, the one addLine gave it, so a line lit now looks like one that
  // was lit from the start.
  line->runAction(scaleTo(1, scaleOf(way).x, scaleOf(way).y));
}

}  // namespace

void addTalentLines(Node& node, const std::vector<HeroTalent>& tree, std::size_t place) {
  const HeroTalent& talent = tree[place];
  const bool isLast = place + 1 == tree.size();
  if (!isLast) addSides(node, talent);
  // The way up depends only on this talent being open, while the ways on also need its highest
  // level. The first talent has no way up and the last has none on.
  if (place > 0) addWay(node, Up, talent.isOpen);
  if (!isLast) addWay(node, Down, talent.isOpen && talent.isFull());
}

void lightWayOn(Node& node) {
  for (const Way way : {Down, Left, Right}) grow(node, way);
}

void lightWayHere(Node& node) {
  grow(node, Up);
  addParticles(node, "particle/ScienceOut_", 1, 8)->setPosition(middle);
}

}  // namespace kingdom
