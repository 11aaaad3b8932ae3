#pragma once

#include "engine/Sprite.h"

namespace kingdom {

/// The part of a picture that fills an area.
struct Crop {
  Rect part;         ///< on the texture
  double scale = 1;  ///< at which it is as large as the area
};

/// A picture that is smaller than the area is enlarged until it covers it. The middle of the picture is shown, unless
/// an offset says where on it the part begins. A rotated picture lies on its side on the texture.
Crop coverCrop(const Rect& picture, bool rotated, Size area, Point offset = {});

/// Lets a sprite show that part of a picture, as large as the area; nothing without a picture.
void showCropped(Sprite& sprite, const Ref<SpriteFrame>& picture, Size area, Point offset = {});

}  // namespace kingdom
