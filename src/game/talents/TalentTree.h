#pragma once

#include <functional>
#include <optional>

#include "engine/ScrollView.h"
#include "game/talents/talents.h"

namespace kingdom {

class HeroTalentCell;

/// A piece of the lines between talents.
struct TalentLine {
  /// A track, the light on it where the way is open, and where tracks meet. They lie above each other in this order.
  enum Part { Track, Light, Joint };
  static constexpr const char* pictures[] = {"UI_Skill_line_01.png", "UI_Skill_line_03.png", "UI_Skill_line_02.png"};

  Part part = Track;
  Point at;  ///< from the upper left corner of the tree, so below 0
  Point anchor{0.5, 0.5};
  double angle = 0;
  Point scale{1, 1};
  double length = 0;       ///< that the picture is stretched to, instead of its scale
  bool isInFront = false;  ///< of the talents
  bool grows = false;      ///< until it is as long as it gets
};

/// How the trees of somebody are drawn.
struct TalentTreeStyle {
  static constexpr double columnWidth = 80;
  double rowHeight;
  Point corner;  ///< where the left lower corner of a talent in column 0 and row 0 would lie
  /// `raised` is the talent that was raised last, if the way on from it has still to light up.
  std::vector<TalentLine> (*lines)(const Talents& talents, const std::string& raised);

  Point placeOf(const Talent& talent) const {
    return corner + Point{columnWidth * talent.column, -rowHeight * talent.row};
  }
};
extern const TalentTreeStyle heroTalentTree;

/// Talents with the lines between them, which the player scrolls.
class TalentTree : public ScrollView {
 public:
  /// Talents can be touched inside an area, by default inside the tree's window.
  TalentTree(Size view, const TalentTreeStyle& style, const Ref<Node>& touchArea = nullptr);

  /// `tab` counts the trees of somebody from 0; each has its colour. The tree stays where the player has scrolled it
  /// to. A talent that was raised to its highest level lights the way to those that it opens.
  void show(const Talents& talents, int tab, const std::string& raised = {});
  std::function<void(const std::string& talentId)> tapped;

  /// How high a talent stands above the lower edge of the tree; nothing for one that isn't there.
  std::optional<double> heightOf(const std::string& talentId) const;
  /// Puts what lies that high in the tree to a height of the window.
  void bring(double treeHeight, double windowHeight);
  void scrollToTop() { bring(getScrollSize().height, getViewSize().height); }

  /// Null for one that isn't there.
  Ref<HeroTalentCell> cell(const std::string& talentId) const;
  /// Sparks around a talent that has just been opened.
  void sparkle(const std::string& talentId);

 private:
  void draw(Node& place, const TalentLine& line);

  const TalentTreeStyle& style;
  WeakRef<Node> touchArea;
  std::map<std::string, Ref<HeroTalentCell>> cells;
};

}  // namespace kingdom
