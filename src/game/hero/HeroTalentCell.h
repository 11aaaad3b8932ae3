#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// A talent in its tree. Who shows it says what its level is, and what a tap does.
class HeroTalentCell : public Node {
 public:
  struct Look {
    std::string talentId;
    std::int64_t maxLevel = 0;
    int tab = 1;  ///< from 1 to 3; each has its colour
    bool isOpen = false;
    bool glows = false;  ///< as one that does more than add to a value
  };
  /// Only what lies in the visible area can be touched.
  HeroTalentCell(const Look& look, std::function<std::int64_t()> level, const Ref<Node>& visibleArea);

  std::function<void()> tapped;
  /// It has changed. The cell itself hears only of heroes.
  void showLevel();
  /// False when its layout can't be read.
  bool isThere() const { return ui.nodeccb != nullptr; }

 private:
  void showFrame(const Look& look);
  void showGlow(const Look& look);

  struct Ui : Layout {
    Ui() : Layout("HeroTalentCellLua.ccbi", {.groups = {105, 100, 4, 7, 5}}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Sprite, m_skillItemBg);
    OUTLET(Label, m_lvLabel);
    OUTLET(Node, m_particleNode);
    OUTLET(Node, m_touchLayer);
  } ui;
  const std::function<std::int64_t()> level;
  const std::int64_t maxLevel;
};

}  // namespace kingdom
