/*
 * Small helpers that dress up existing nodes: price marks, backgrounds, walls, rules, width limits
 * and a bobbing motion. Most add a child to the node they are given or change its scale, and keep
 * nothing themselves. The price mark is the exception: it is a node beside its label that
 * remembers the label, so that later calls find, update or remove the same mark.
 */
#include "game/utility/nodeDecoration.h"

#include <cmath>
#include <limits>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "host/Host.h"
#include "screen/game.h"
#include "screen/gameNodes.h"

namespace kingdom {

namespace {

/// The struck line and the reduced price of one label. It stands beside the label, which may have neighbours with
/// marks.
class OldPriceMark : public Node {
 public:
  // Shared by all marks, so it cannot tell two marks under one parent apart; the lookup compares
  // labels instead.
  static constexpr int tag = 85713;

  // Builds the parts once; show() places and fills them. The line may be missing if its picture
  // yields no sprite, while the text is there in any case.
  explicit OldPriceMark(const Ref<Label>& price) : label(price) {
    setTag(tag);
    line = host("CCLoadSprite").call("createSprite", "Recharge_cha1.png").object<Sprite>();
    if (line) {
      line->setAnchorPoint({0.5, 0.5});
      add(line, 0, 1);
    }
    text = add(make<Label>("", price->getFontSize() + 1), 0, 2);
    text->setAnchorPoint({0, 0.5});
    text->setAlignment(Align::Left);
  }

  // Looks among the label's siblings, so the label must have a parent.
  static Ref<OldPriceMark> of(const Ref<Label>& label) {
    for (const auto& node : label->getParent()->getChildren()) {
      const auto mark = std::dynamic_pointer_cast<OldPriceMark>(node);
      if (mark && mark->label.lock() == label) return mark;
    }
    return nullptr;
  }

  // Works in coordinates around the label's anchor, where the mark itself is put. A label of 100
  // by 20 anchored at its middle has its corner at (-50, -10): the line is centred at x 0, and a
  // price to the right starts at x 60.
  void show(int type, const Value& value, bool enough) {
    const auto price = label.lock();
    const Size size = price->getContentSize();
    const Point corner{-size.width * price->getAnchorPoint().x, -size.height * price->getAnchorPoint().y};
    setPosition(price->getPosition());
    if (line) {
      line->setPosition(corner.x + size.width / 2, 0);
      // The 6 lets the line stand out by 3 on either side of the label. A picture without width is
      // left unscaled, as it would mean dividing by zero.
      if (const double width = line->getContentSize().width; width > 0) line->setScaleX((size.width + 6) / width);
      line->setOpacity(200);
    }
    text->setString(value.text());
    text->setColor(enough ? colors::green : colors::red);
    if (type == ReduceRight) {
      text->setPosition(corner.x + size.width + 10, 0);
    } else {
      // The text is anchored at half its height, so this puts its upper edge on the label's lower
      // edge.
      text->setPosition(corner.x + 10, corner.y - text->getContentSize().height / 2);
    }
  }

 private:
  // Weak, so that the mark does not keep its label alive.
  WeakRef<Label> label;
  Ref<Sprite> line;
  Ref<Label> text;
};

}  // namespace

// Can be called again and again for one label: an existing mark is reused, so marks don't pile up.
// A label without a parent is skipped, since the mark has to become its sibling.
void setLabelReduce(const Ref<Label>& label, int type, const Value& value, bool enough) {
  if (!label || !label->getParent()) return;
  auto mark = OldPriceMark::of(label);
  if (type == ReduceNone) {
    if (mark) mark->removeFromParent();
    return;
  }
  if (!mark) mark = label->getParent()->add(make<OldPriceMark>(label), 0, OldPriceMark::tag);
  mark->show(type, value, enough);
}

void setMaxScaleXByWidth(const Ref<Node>& label, double width) {
  const double content = label->getContentSize().width;
  if (content <= std::max(width, 0.0)) return;
  const double scale = std::min(std::max(width, 0.0) / content, std::abs(label->getScaleY()));
  label->setScaleX(std::copysign(scale, label->getScaleX()));
}

// Stacks copies downwards from the node's origin until the height is covered. A height of 500 and
// a picture of 200 give three copies at 0, -200 and -400, the last reaching 100 too far.
void addWrapSprite(const Ref<Node>& node, const std::string& picture, double height, double origin) {
  constexpr double tallest = 20'000;  // far beyond any screen
  height = std::min(height, tallest);
  for (double covered = 0; covered < height;) {
    const auto copy = CCLoadSprite::createSprite(picture);
    // Without a picture at least 1 high the loop would hardly advance or never end.
    if (!copy || copy->getContentSize().height < 1) return;
    copy->setAnchorPoint({origin, 1});
    copy->setPosition(0, -covered);
    node->addChild(copy);
    covered += copy->getContentSize().height;
  }
}

void addBlackGround(Node& panel, double below) {
  panel.add(make<ColorLayer>(colors::black, 255, engine().getScreenSize()), -1)->setPositionY(-below);
}

// The pattern gets a node of its own, so that the shift and the order behind the panel's content
// apply to it as a whole.
void addPatternGround(Node& panel, double below) {
  const auto ground = panel.add(make<Node>(), -1);
  ground->setPositionY(-below);
  fillBackground(ground);
}

void addWall(const Ref<Node>& place) {
  addWrapSprite(place, "technology_09.png", engine().getScreenSize().height + 100);
  // Scales the place itself, so whatever else hangs in it is widened too.
  if (CCCommonUtilsForLua::isIosAndroidPad()) place->setScaleX(2.4);
}

Size itemRowSize() { return CCCommonUtilsForLua::isIosAndroidPad() ? Size{1476, 290} : Size{610, 145}; }

void addRule(Node& place, double width, Point middle, int opacity) {
  const auto rule = createFrame("Items_tips33.png");
  if (!rule) return;
  rule->setContentSize({width, 2});
  rule->setPosition(middle);
  rule->setOpacity(opacity);
  place.addChild(rule);
}

Ref<Node> createDynamicResSpr(const std::string& archive, const std::string& plist, const std::string& picture,
                              const std::string& defaultPlist, const std::string& defaultPicture) {
  // The plist needs a full path, so the root must end in exactly one added or existing slash. The
  // default plist is passed on without the root.
  std::string root = engine().files.getResourceRootPath();
  if (!root.ends_with('/')) root += '/';
  const Value sprite{{"resDefaultType", 2},
                     {"plistName", root + plist},
                     {"imageName", picture},
                     {"defaultPlistName", defaultPlist},
                     {"defaultImageName", defaultPicture}};
  return host("VEMODDNodeBase").call("createDDNode", "QZDDSprite", sprite, Value{{"name", archive}}).object<Node>();
}

Ref<Node> addTestLayerColor(const Ref<Node>& node, int grey) {
  const auto level = static_cast<std::uint8_t>(std::clamp(grey, 0, 255));
  const auto& children = node->getChildren();
  constexpr int lowest = std::numeric_limits<int>::min();  // where a screen has what isn't seen
  // Takes the first child as the rearmost and goes one below it: -3 gives -4. The lower bound
  // keeps the subtraction from overflowing when that child already has the smallest int.
  const int behind = children.empty() ? 0 : std::max(children.front()->getZOrder(), lowest + 1) - 1;
  return node->add(make<ColorLayer>(Color{level, level, level}, 127, node->getContentSize()), behind);
}

// Persian and Arabic, by their language codes.
bool readsFromRight() {
  const std::string language = host("CCCommonUtilsForLua").call("getLanguage").text();
  return language == "fa" || language == "ar";
}

// A node that is no Marquee, or none at all, is left alone.
void fitMarqueeStyle(const Ref<Node>& marquee) {
  const auto scrolling = std::dynamic_pointer_cast<Marquee>(marquee);
  if (scrolling && readsFromRight()) scrolling->setStyle(Marquee::Style::Right);
}

// One round takes 0.8 seconds: down 8, up 8, then a rest. The moves are relative and cancel out,
// so the node doesn't drift.
void bob(const Ref<Node>& node) {
  if (node) node->runAction(repeatForever(sequence({moveBy(0.2, {0, -8}), moveBy(0.2, {0, 8}), delay(0.4)})));
}

}  // namespace kingdom
