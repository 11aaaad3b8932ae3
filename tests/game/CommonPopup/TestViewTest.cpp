/*
 * Runs the window for a little over three seconds and checks that its picture grows, starts again
 * small and stops when the window is gone.
 */
#include "GameFixture.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

using TestViewTest = GameTest;

TEST_F(TestViewTest, ZoomsAgainEveryThreeSecondsOverACoveredScreen) {
  const auto view = openPanel("game.CommonPopup.TestView");
  ASSERT_TRUE(view);
  const auto tiles = view->getChildren()[1]->getChildren();
  // Tiles are counted as 100 high and together have to reach the height of the screen.
  EXPECT_GE(static_cast<double>(tiles.size()) * 100, engine.getScreenSize().height);
  const auto picture = view->getChildren()[2]->getChildren()[0];
  engine.run(2.9);
  EXPECT_GT(picture->getScale(), 900);
  engine.run(0.3);
  EXPECT_LT(picture->getScale(), 200);
  game.popups.removeAll();
  // The reference taken above keeps the picture alive after its window.
  EXPECT_EQ(picture->getActionCount(), 0u);
}

}  // namespace
}  // namespace kingdom
