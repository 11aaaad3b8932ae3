#include "GameFixture.h"

namespace kingdom {
namespace {

using ClosedScreensTest = GameTest;

/// What `whileAlive` wraps would run on, and tests would show more than a game does.
TEST_F(ClosedScreensTest, NobodyKeepsThem) {
  std::string kept;
  for (const auto& path : screenPaths()) {
    engine.guarded([&] { openWindow(path); });
    const WeakRef<Node> screen = game.popups.top();
    game.popups.removeAll();
    engine.run(0.2);
    if (!screen.expired()) kept += path + "\n";
  }
  EXPECT_EQ(kept, "");
  errors.clear();  // some screens can't do without data
}

}  // namespace
}  // namespace kingdom
