#include "GameFixture.h"
#include "screen/TapTracker.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

using SparingLayoutsTest = GameTest;

/// In a game whose files call the nodes otherwise nobody may be caught in a window.
TEST_F(SparingLayoutsTest, WindowsCloseWithATouchAtTheEdge) {
  layouts.setSparing(true);
  int tried = 0;
  for (const auto& path : screenPaths()) {
    if (path == "game.WorldMapView.FavoriteListView") continue;  // keeps touches from the map, and has a button
    if (path.starts_with("kingrights.")) continue;               // the hall's layouts have all of their nodes
    game.popups.removeAll();
    engine.guarded([&] { openWindow(path); });
    if (game.popups.size() != 1) continue;
    const auto& parts = player.front()->getChildren();
    const auto closes = [](const Ref<Node>& part) { return dynamic_cast<const OutsideTouch*>(part.get()) != nullptr; };
    if (std::ranges::none_of(parts, closes)) continue;
    ++tried;
    player.tapAt({638, 850});  // the buttons stand at the foot
    engine.run(0.5);
    EXPECT_EQ(game.popups.size(), 0u) << path;
  }
  EXPECT_GT(tried, 30);
  errors.clear();  // some screens can't do without data
}

}  // namespace
}  // namespace kingdom
