/*
 * Checks two windows for longer texts: how a drag scrolls or closes, the scale on a tablet, and
 * the order of picture and text.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class TipsLongPopupViewTest : public GameTest {
 protected:
  TipsLongPopupViewTest() {
    place("TipsLongPopupView", "m_clickArea", {100, 100}, {400, 400});
    place("TipsLongPopupView", "m_listNode", {100, 150}, {400, 300});
  }
  void open(const std::string& content) {
    openWindow("game.CommonPopup.TipsLongPopupView", {{"title", "Rules"}, {"content", content}});
  }
};

TEST_F(TipsLongPopupViewTest, ClosesWhenAFingerIsLiftedOutsideItsFrame) {
  std::string rules;
  // Forty lines are meant to outgrow the list, which is 300 high, so that there is something to
  // scroll.
  for (int line = 1; line <= 40; ++line) rules += std::to_string(line) + ". Be kind.\n";
  open(rules);
  EXPECT_EQ(player.text("m_labelTitle"), "Rules");
  const double before = player.find(rules)->convertToWorldSpace({}).y;
  // From the middle of the frame at y 300 this ends at 450, still inside, so it just scrolls; the
  // later drag by 350 ends at 650, outside, and closes.
  player.drag("m_clickArea", {0, 150});
  EXPECT_EQ(player.find(rules)->convertToWorldSpace({}).y, before + 150);
  EXPECT_EQ(game.popups.size(), 1u);
  player.drag("m_clickArea", {0, 350});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(TipsLongPopupViewTest, IsTwiceAsLargeOnATablet) {
  game.data.set("tablet", true);
  open("Short");
  EXPECT_EQ(player.find("m_clickArea")->getParent()->getScale(), 2);
}

TEST_F(TipsLongPopupViewTest, ANewFeatureShowsItsPictureAboveTheText) {
  openWindow("game.CommonPopup.NewFunTipsView", {{"title", "New"}, {"picture", "tower.png"}, {"content", "Climb!"}});
  const auto text = player.find("Climb!");
  const auto& column = text->getParent()->getChildren();
  ASSERT_EQ(column.size(), 2u);
  // y grows upwards, so the lower edge of the picture has to be at or above the upper edge of the
  // text.
  EXPECT_GE(column.front()->getBoundingBox().bottom(), text->getBoundingBox().top());
}

}  // namespace
}  // namespace kingdom
