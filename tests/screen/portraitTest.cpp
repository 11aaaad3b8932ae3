/*
 * Shows portraits in a place and lists the sprites found there. The chosen head appears at once,
 * while the uploaded one arrives with a later run of the engine, so the tests look before and
 * after that.
 */
#include "screen/portrait.h"

#include "GameFixture.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

using PortraitTest = GameTest;

/// The pictures in a place, from the back.
std::string pictures(const Node& place) {
  std::string names;
  for (const auto& child : place.getChildren()) {
    if (const auto* sprite = dynamic_cast<const Sprite*>(child.get())) names += sprite->getFrameName() + " ";
    names += pictures(*child);
  }
  return names;
}

TEST_F(PortraitTest, AnUploadedHeadCoversTheChosenOneWhenItArrives) {
  const auto place = engine.scene().add(make<Node>());
  showPortrait(*place, readPortrait(json(R"({"uid": "u7", "pic": "g010", "picVer": "3"})")), 60);
  EXPECT_EQ(pictures(*place), "g010.png ");
  engine.run(1);
  EXPECT_EQ(pictures(*place), "g010.png upload_u7_3.png ");
}

TEST_F(PortraitTest, AnUploadedHeadIsAsLargeAsTheChosenOneUnlessToldOtherwise) {
  const auto place = engine.scene().add(make<Node>());
  const Portrait portrait{.pic = "g010", .uid = "u7", .picVer = 3};
  showPortrait(*place, portrait, 95);
  EXPECT_EQ(asked("YPHeadImgNode", "initHeadImgUrl2")[3], Value(95));
  showPortrait(*place, portrait, 95, 78);
  EXPECT_EQ(asked("YPHeadImgNode", "initHeadImgUrl2")[3], Value(78));
}

TEST_F(PortraitTest, ARowThatShowsAnotherPlayerMeanwhileKeepsThatHead) {
  const auto place = engine.scene().add(make<Node>());
  showPortrait(*place, {.pic = "g010", .uid = "u7", .picVer = 3}, 60);
  for (const char* none : {"", "0", "../../saved/secret"}) {
    // The upload for u7 is still on its way when the place is filled anew, and it must not appear
    // afterwards. An empty pic, "0" and a path all give the usual head g003.
    showPortrait(*place, {.pic = none}, 60);
    engine.run(1);
    EXPECT_EQ(pictures(*place), "g003.png ");
  }
}

}  // namespace
}  // namespace kingdom
