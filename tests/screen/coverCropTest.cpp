/*
 * Checks which part of a picture in an atlas is cut out, and at what scale, to cover an area of
 * 506 by 154.
 */
#include "screen/coverCrop.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

TEST(CoverCropTest, FillsTheAreaFromTheMiddleOrFromAnOffset) {
  const Size area{506, 154};
  const struct {
    Size picture;
    bool rotated;
    Point offset;
    Rect part;
    double scale;
  } cases[] = {
      {{300, 120}, false, {}, {{1000, 14.35 + 2000}, {300, 91.30}}, 1.687},
      {{300, 120}, true, {}, {{1014.35, 2000}, {300, 91.30}}, 1.687},
      {{600, 77}, false, {}, {{1173.5, 2000}, {253, 77}}, 2},
      {{606, 194}, false, {}, {{1050, 2020}, {506, 154}}, 1},
      {{606, 194}, true, {}, {{1020, 2050}, {506, 154}}, 1},
      {{606, 194}, false, {30, 0}, {{1030, 2000}, {506, 154}}, 1},
      {{606, 194}, true, {30, 10}, {{1030, 2030}, {506, 154}}, 1},
      {{0, 0}, false, {}, {{1000, 2000}, {0, 0}}, 1},
  };
  for (const auto& [picture, rotated, offset, part, scale] : cases) {
    SCOPED_TRACE(testing::Message() << picture.width << " x " << picture.height << (rotated ? ", rotated" : ""));
    const Crop crop = coverCrop({{1000, 2000}, picture}, rotated, area, offset);
    EXPECT_NEAR(crop.part.left(), part.left(), 0.01);
    EXPECT_NEAR(crop.part.bottom(), part.bottom(), 0.01);
    EXPECT_NEAR(crop.part.size.width, part.size.width, 0.01);
    EXPECT_NEAR(crop.part.size.height, part.size.height, 0.01);
    EXPECT_NEAR(crop.scale, scale, 0.001);
  }
}

}  // namespace
}  // namespace kingdom
