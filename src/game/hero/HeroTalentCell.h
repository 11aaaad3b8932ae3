#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/talents/talents.h"
#include "screen/Layout.h"

namespace kingdom {

/// A talent in its tree.
class HeroTalentCell : public Node {
 public:
  /// `tab` counts the trees from 0; each has its colour. Only what lies in the visible area can be touched.
  HeroTalentCell(const Talent& talent, int tab, const Ref<Node>& visibleArea);

  std::function<void()> tapped;
  void showLevel(std::int64_t level);

 private:
  void showFrame(int tab, bool isOpen);
  void showGlow(int tab, bool isOpen);

  struct Ui : Layout {
    Ui() : Layout("HeroTalentCellLua.ccbi", {.groups = {105, 100, 4, 7, 5}}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Sprite, m_skillItemBg);
    OUTLET(Label, m_lvLabel);
    OUTLET(Node, m_particleNode);
    OUTLET(Node, m_touchLayer);
  } ui;
  const std::int64_t maxLevel;
};

}  // namespace kingdom
