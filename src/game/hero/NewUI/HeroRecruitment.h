#pragma once

#include "game/hero/Hero.h"
#include "game/hero/NewUI/HeroMainUi.h"

namespace kingdom {

/// Who a hero is that the player doesn't have yet, what it takes to recruit it, and the button that does.
class HeroRecruitment : public Node {
 public:
  explicit HeroRecruitment(HeroMainUi& layout);
  void show(const HeroRef& shown);

 private:
  void describe();
  void showButton();

  HeroMainUi& ui;
  HeroRef hero;
  Ref<RichText> need;
};

}  // namespace kingdom
