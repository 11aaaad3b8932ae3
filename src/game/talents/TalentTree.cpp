/*
 * Draws a tree of talents as cells in a scroll view, with lines between them. show throws away the
 * old tree and builds the new one, with the places and lines that the style gives; the other
 * methods find cells by id and so speak of the tree shown last. Places count down from the upper
 * left corner and are below 0, so a node raised by the tree's height carries them all.
 */
#include "game/talents/TalentTree.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/hero/HeroTalentCell.h"
#include "screen/particles.h"

namespace kingdom {

TalentTree::TalentTree(Size view, const TalentTreeStyle& style, const Ref<Node>& touchArea)
    : ScrollView(view), style(style), touchArea(touchArea) {}

void TalentTree::show(const Talents& talents, int tab, const std::string& raised) {
  clampOffset();
  // Kept until the new size is set at the end, so that the tree doesn't jump when it is rebuilt.
  const Point offset = getContentOffset();
  getContainer()->removeAllChildren();
  cells.clear();
  double height = 0;
  // The lowest talent decides: one placed at -976 makes the tree 976 high.
  for (const auto& talent : talents) height = std::max(height, -style.placeOf(talent).y);
  const auto place = getContainer()->add(make<Node>());
  place->setPositionY(height);
  const Ref<Node> area = touchArea.lock();
  int order = static_cast<int>(talents.size()) + 1;
  for (const auto& talent : talents) {
    const auto cell = make<HeroTalentCell>(talent, tab, area ? area : refTo(*this));
    cell->setPosition(style.placeOf(talent));
    cell->tapped = [this, id = talent.id] {
      const auto tell = tapped;
      if (tell) tell(id);
    };
    place->addChild(cell, order--);  // the first lie in front
    cells[talent.id] = cell;
  }
  if (!cells.empty()) {
    for (const TalentLine& line : style.lines(talents, raised)) draw(*place, line);
    const auto last = std::ranges::find(talents, raised, &Talent::id);
    // Needs the cells from above. An opened talent that isn't in this tree has no cell, and
    // sparkle passes over it.
    if (last != talents.end() && last->isFull()) std::ranges::for_each(last->next, [this](auto& id) { sparkle(id); });
  }
  setScrollSize({getViewSize().width, height});
  setContentOffset(offset);
}

void TalentTree::draw(Node& place, const TalentLine& line) {
  const auto sprite = CCLoadSprite::createSprite(TalentLine::pictures[line.part]);
  if (!sprite) return;
  const double drawn = sprite->getContentSize().width;
  // A length wins over the scale: a picture 40 wide is stretched by 3 to reach 120. A picture
  // without width would divide by 0 and keeps its scale instead.
  const double scale = line.length > 0 && drawn > 0 ? line.length / drawn : line.scale.x;
  sprite->setAnchorPoint(line.anchor);
  sprite->setPosition(line.at);
  sprite->setRotation(line.angle);
  sprite->setScaleX(scale);
  sprite->setScaleY(line.scale.y);
  if (line.grows) {
    constexpr double little = 0.1;
    sprite->setScale(little);
    sprite->runAction(scaleTo(1, scale, line.scale.y));
  }
  // With the part added, lines behind get -3 to -1. Cells count down to 2, so they lie above
  // these, and below 1000 as long as there are fewer than 999 talents.
  constexpr int behind = -3;
  constexpr int inFront = 1000;
  place.addChild(sprite, (line.isInFront ? inFront : behind) + line.part);
}

std::optional<double> TalentTree::heightOf(const std::string& talentId) const {
  const auto shown = cell(talentId);
  if (!shown) return std::nullopt;
  // The cell's own place is below 0: in a tree 976 high, one at -244 stands at 732.
  return shown->getParent()->getPositionY() + shown->getPositionY();
}

void TalentTree::bring(double treeHeight, double windowHeight) {
  // To bring 732 to a window height of 500, an unscaled tree moves by -232.
  setContentOffset({0, windowHeight - treeHeight * getContainer()->getScaleY()});
}

Ref<HeroTalentCell> TalentTree::cell(const std::string& talentId) const {
  const auto found = cells.find(talentId);
  return found == cells.end() ? nullptr : found->second;
}

void TalentTree::sparkle(const std::string& talentId) {
  const auto shown = cell(talentId);
  if (!shown) return;
  const Size size = shown->getContentSize();
  addParticles(*shown, "particle/ScienceOut_", 1, 8)->setPosition(size.width / 2, size.height / 2);
}

}  // namespace kingdom
