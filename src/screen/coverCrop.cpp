/*
 * Fills an area with a picture by choosing a smaller rectangle of its texture and scaling the
 * sprite that shows it, so that no clipping is needed.
 */
#include "screen/coverCrop.h"

namespace kingdom {

Crop coverCrop(const Rect& picture, bool rotated, Size area, Point offset) {
  const Size whole = picture.size;
  if (whole.width <= 0 || whole.height <= 0) return {picture};
  // Never below 1, so a large picture is cut, not shrunk. A picture of 100x50 for an area of
  // 200x50 gets scale 2, shows 100x25 and begins 12.5 down its spare height.
  const double scale = std::max({1.0, area.width / whole.width, area.height / whole.height});
  const Size shown{area.width / scale, area.height / scale};
  const Size spare{whole.width - shown.width, whole.height - shown.height};
  // An offset of zero means the middle, so it cannot ask for the corner itself.
  const Point start = offset == Point{} ? Point{spare.width / 2, spare.height / 2} : offset;
  const Point onTexture = rotated ? Point{spare.height - start.y, start.x} : start;
  return {{picture.origin + onTexture, shown}, scale};
}

void showCropped(Sprite& sprite, const Ref<SpriteFrame>& picture, Size area, Point offset) {
  if (!picture) return sprite.setFrame(picture);
  const Crop crop = coverCrop(picture->rect, picture->rotated, area, offset);
  // A new frame, because changing the rect of the given one would show wherever else that frame is
  // held.
  auto part = make<SpriteFrame>();
  part->name = picture->name;
  part->texture = picture->texture;
  part->rotated = picture->rotated;
  part->rect = crop.part;
  sprite.setFrame(part);
  sprite.setScale(crop.scale);
}

}  // namespace kingdom
