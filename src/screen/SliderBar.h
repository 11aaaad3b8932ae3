#pragma once

#include "engine/Control.h"
#include "engine/Sprite.h"

namespace kingdom {

/// A slider with its pictures: a bar that is filled up to the thumb.
class SliderBar : public Slider {
 public:
  explicit SliderBar(std::string_view filled = "huadongtiao2.png", std::string_view thumb = "huadongtiao1.png");
  void setContentSize(Size value) override;

 private:
  void arrange();

  Ref<Sprite> filled;
  Ref<Sprite> thumb;
};

}  // namespace kingdom
