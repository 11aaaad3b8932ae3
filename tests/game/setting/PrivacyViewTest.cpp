/*
 * Covers the window for consent, where a tick decides whether the player may go on, and the window
 * with a tab for each text on privacy. The second test places both scroll areas itself, because it
 * picks the tabs by their position on the screen.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

using PrivacyViewTest = GameTest;

TEST_F(PrivacyViewTest, ConsentNeedsItsTick) {
  layer->call("open_PermitView");
  // The window opens ticked. Each round checks first and taps afterwards, so the third tap leaves
  // the tick off.
  for (const bool isTicked : {true, false, true}) {
    EXPECT_EQ(player.isEnabled("m_okButton"), isTicked);
    player.tap("m_yesButton");
  }
  EXPECT_FALSE(player.sees("m_yesSprite"));
  player.tap("m_closeButton");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(PrivacyViewTest, TheTextsOnPrivacyHaveATabEach) {
  layouts["reportViewCell3"].size = Size{180, 70};
  place("reportView3", "m_btnScrollView", {0, 100}, {180, 600});
  place("reportView3", "m_contentScrollView", {200, 100}, {430, 580});
  const auto reads = [&](const char* title, const char* text, const char* other) {
    return player.text("m_titleLabel") == title && player.sees(text) && !player.sees(other);
  };
  fire("open_PermitView");
  EXPECT_TRUE(reads("10011019", "10011021", "10011022"));
  // The second tab is hit at a height of 540 and the first at 620; 120 lies below both, so a tap
  // there must keep the chosen text.
  player.tapAt({20, 100 + 580 - 140});
  EXPECT_TRUE(reads("10011020", "10011022", "10011021"));
  player.tapAt({20, 120});
  EXPECT_TRUE(reads("10011020", "10011022", "10011021"));
  player.tapAt({20, 100 + 580 - 60});
  EXPECT_TRUE(reads("10011019", "10011021", "10011022"));
  player.tap("m_knowBtn");
  layer->call("open_PrivacyView");
  EXPECT_TRUE(reads("10011019", "10011021", "10011022"));
}

}  // namespace
}  // namespace kingdom
