// The lines in the trees of heroes: up and down from the middle of each talent, and to the sides along its foot.

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/talents/TalentTree.h"

namespace kingdom {

namespace {

// Places here are measured from the corner that placeOf gives for the talent.
constexpr Point middle{82, 116.5};
constexpr double foot = 82;  // its middle

/// A way that leads from a talent.
struct Way {
  Point start;
  Point anchor;
  double angle = 0;
  Point scale{0.8, 0.5};
  bool isInFront = true;
};
// The picture is held at its left end and turned around it, so the line starts in the middle of
// the talent and runs away from it. Positive angles turn clockwise, hence -90 for up.
constexpr Way up{middle, {0, 0.5}, -90, {0.6, 0.6}, false};
constexpr Way down{middle, {0, 0.5}, 90, {0.6, 0.6}, false};
// Not turned but held at its right end, so that it reaches to the left.
constexpr Way left{{foot, 0}, {1, 0.5}};
constexpr Way right{{foot, 0}, {0, 0.5}};

/// Draws the ways of one talent after the other.
class HeroTalentLines {
 public:
  explicit HeroTalentLines(const std::string& raised) : raised(raised) {
    const auto picture = CCLoadSprite::createSprite(TalentLine::pictures[TalentLine::Light]);
    // A picture 100 wide reaches 80 at the scale of 0.8. Without the picture the reach is 0.
    side = picture ? picture->getContentSize().width * left.scale.x : 0;
  }

  void add(const Talents& talents, std::size_t place) {
    const Talent& talent = talents[place];
    const bool isLast = place + 1 == talents.size();
    // An open talent lights its way up, but the ways on from it stay dark until it is full as
    // well.
    const bool leadsOn = talent.isOpen && talent.isFull();
    corner = heroTalentTree.placeOf(talent);
    if (place > 0) addWay(up, talent.isOpen, isNewlyOpened(talents, talent));
    if (isLast) return;
    // Being the raised one matters only for a lit way, so a talent that was raised but isn't full
    // yet makes nothing grow.
    addWay(down, leadsOn, talent.id == raised);
    const bool branches = talent.next.size() > 1;
    // Several next talents need both sides. A single one needs the side that it lies on, or none
    // when it stands straight below and turn is 0.
    if (branches || talent.turn < 0) addWay(left, leadsOn, talent.id == raised);
    if (branches || talent.turn > 0) addWay(right, leadsOn, talent.id == raised);
    if (branches) {
      // With a reach of 80 these are 82, 5 and 159: one under the talent and one near the end of
      // each side.
      addJoints({foot, 85 - side, 79 + side});
    } else if (talent.turn != 0) {
      addJoints({85});
      if (talent.turn > 0) addJoints({79 + side});
    }
  }

  std::vector<TalentLine> lines;

 private:
  bool isNewlyOpened(const Talents& talents, const Talent& talent) const {
    const auto opener = std::ranges::find(talents, raised, &Talent::id);
    return opener != talents.end() && opener->isFull() && std::ranges::count(opener->next, talent.id) > 0;
  }

  // The track is there in any case. The light is a copy of it with the same place and scale, and
  // only the light grows.
  void addWay(const Way& way, bool isLit, bool isNew) {
    TalentLine line{.at = corner + way.start,
                    .anchor = way.anchor,
                    .angle = way.angle,
                    .scale = way.scale,
                    .isInFront = way.isInFront};
    lines.push_back(line);
    if (!isLit) return;
    line.part = TalentLine::Light;
    line.grows = isNew;
    lines.push_back(line);
  }

  void addJoints(std::initializer_list<double> places) {
    for (const double x : places)
      lines.push_back({.part = TalentLine::Joint, .at = corner + Point{x, 0}, .isInFront = true});
  }

  const std::string& raised;
  double side = 0;  ///< how far a line to the side reaches
  Point corner;
};

std::vector<TalentLine> heroTalentLines(const Talents& talents, const std::string& raised) {
  HeroTalentLines drawing(raised);
  for (std::size_t place = 0; place < talents.size(); ++place) drawing.add(talents, place);
  // A member of a local object isn't moved by a plain return, so without std::move all lines would
  // be copied.
  return std::move(drawing.lines);
}

}  // namespace

// Column 1 and row 1 come to 0 and -244, column 3 and row 2 to 160 and -488.
const TalentTreeStyle heroTalentTree{244, {-80, 0}, heroTalentLines};

}  // namespace kingdom
