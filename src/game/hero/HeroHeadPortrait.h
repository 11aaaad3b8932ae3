#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a head shows of a hero.
struct HeroFace {
  /// The signs that lie over a head.
  enum Sign { Nothing, Locked, Marching, Stationed, Captured, Dead };

  Sign sign = Nothing;
  Ref<Sprite> head;
  std::string caption;
  Color color;
};
/// A hero of the game, by its id. Nothing for an id without one.
HeroFace faceOfHero(const std::string& heroId);
/// Another player's hero in the player's prison, by its key.
HeroFace faceOfPrisoner(const std::string& key);

/// A head with what its hero does. An empty one stands for a free place.
class HeroHeadPortrait : public Node {
 public:
  HeroHeadPortrait();
  void show(const HeroFace& face);
  void setSelected(bool isSelected);

 private:
  void addHead(const Ref<Sprite>& head);

  struct Ui : Layout {
    Ui() : Layout("HeroHeadPortrait.ccbi", {.groups = {310}}) {}
    OUTLET(Node, m_marchNode);
    OUTLET(Node, m_garrisonNode);
    OUTLET(Node, m_capturedNode);
    OUTLET(Node, m_deadNode);
    OUTLET(Node, m_lockNode);
    OUTLET(Node, m_heroHeadNode);
    OUTLET(Label, m_lableHeroName);
    OUTLET(Node, m_selectEffect);
    OUTLET(Node, m_blackLayer);
  } ui;
};

}  // namespace kingdom
