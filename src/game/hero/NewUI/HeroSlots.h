#pragma once

#include "game/hero/Hero.h"
#include "game/hero/NewUI/HeroMainUi.h"

namespace kingdom {

class NewHeroEquipPanel;

/// What a hero wears. The player chooses a place, then sees what else can go there.
class HeroSlots : public Node {
 public:
  explicit HeroSlots(HeroMainUi& layout);
  ~HeroSlots() override;

  /// An open list closes when the hero is another one, or has left.
  void show(const HeroRef& shown);
  /// Whether the list of a place is open.
  bool isOpen() const { return chosen != none; }
  /// The list has been opened or closed.
  std::function<void()> toggled;

 private:
  static constexpr int none = -1;

  /// What stands against changing the equipment; "" for nothing.
  std::string obstacle() const;
  void choose(int place);
  void close();
  void fillList();
  void showChosen();

  HeroMainUi& ui;
  HeroRef hero;
  int chosen = none;
  Ref<NewHeroEquipPanel> panel;
};

}  // namespace kingdom
