#pragma once

#include "game/hero/Hero.h"
#include "game/hero/NewUI/HeroMainUi.h"
#include "screen/Countdown.h"

namespace kingdom {

/// Where a captured hero is held, with the item that ends that, or how long a dead one still has to rest.
class HeroAbsence : public Node {
 public:
  explicit HeroAbsence(HeroMainUi& layout);
  void show(const HeroRef& shown);

 private:
  void showCaptor();
  void sacrifice();

  HeroMainUi& ui;
  HeroRef hero;
  Ref<Label> fate;
  Ref<Countdown> revival;
};

}  // namespace kingdom
