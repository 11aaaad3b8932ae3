/*
 * Puts a countdown under a button's title and keeps the button disabled until the server time is
 * reached, one engine second at a time.
 */
#include "screen/ButtonCooldown.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

using ButtonCooldownTest = GameTest;

TEST_F(ButtonCooldownTest, CountsDownAndThenEnables) {
  const auto button = engine.scene().add(make<ControlButton>());
  const auto wait = button->add(make<ButtonCooldown>("Share"));
  EXPECT_FALSE(button->isEnabled());
  EXPECT_EQ(button->getTitle(), "Share");

  game.clocks.setServer(1000);
  wait->waitUntil(1090);
  EXPECT_EQ(button->getTitle(), "Share\n00:01:30");
  engine.run(1);
  EXPECT_EQ(button->getTitle(), "Share\n00:01:29");
  // 89 of the 90 seconds have passed, so the button must still be off.
  engine.run(88);
  EXPECT_FALSE(button->isEnabled());
  engine.run(1);
  EXPECT_TRUE(button->isEnabled());
  EXPECT_EQ(button->getTitle(), "Share");

  wait->waitUntil(1100, ButtonCooldown::After::Disabled);
  // The clock stands at 1090, so 20 seconds outlast the 10 that are left.
  engine.run(20);
  EXPECT_FALSE(button->isEnabled());
}

}  // namespace
}  // namespace kingdom
