/*
 * Tests the figure that stands in the scene and opens a window when tapped while it is calling
 * out. Engine time and the clock decide whether a tap opens anything, and the checks count popups
 * before and after it. Empty popups are registered under the names of the two screens.
 */
#include "game/activity/57153/ActivityGoldBox.h"

#include "GameFixture.h"
#include "screen/game.h"

namespace kingdom {
namespace {

struct Opened : PopupView {
  void build() override { init(); }
};
const StandInScreen<Opened> wheels{"game.CommonPopup.GoldBoxView"};
const StandInScreen<Opened> ranking{"game.CommonPopup.GoldBoxEndRankView"};

class ActivityGoldBoxTest : public GameTest {
 protected:
  ActivityGoldBoxTest() {
    game.data = json(R"({"activities": {"57153": {"endTime": 1700003600}}, "goldBoxEnd": 1700003600,
                         "groups": {"golden_roulette": {"1": {"rewardSendTime": "60"}}}})");
    figure = engine.scene().add(make<ActivityGoldBox>(1), 1);
    engine.run(0.2);
  }
  // The figure was added straight to the scene, so clearing the popups would not remove it.
  ~ActivityGoldBoxTest() override { figure->removeFromParent(); }

  /// At its feet.
  bool tap(Point slip = {}) {
    const Point place = figure->getPosition() + Point{0, 20};
    const bool isTaken = engine.touch(TouchPhase::Began, place);
    engine.touch(TouchPhase::Ended, place + slip);
    return isTaken;
  }
  std::size_t tapAfter(double seconds) {
    engine.run(seconds);
    const std::size_t before = game.popups.size();
    tap();
    const std::size_t opened = game.popups.size() - before;
    if (opened > 0) closeTopPopup();
    return opened;
  }

  Ref<ActivityGoldBox> figure;
};

TEST_F(ActivityGoldBoxTest, ItCallsOutEveryHalfHourUntilTheEnd) {
  EXPECT_EQ(tapAfter(0), 1u);
  // 1790 seconds fall short of the half hour of 1800; the next 11 cross it.
  EXPECT_EQ(tapAfter(1790), 0u);
  EXPECT_EQ(tapAfter(11), 1u);
  EXPECT_EQ(tapAfter(1810), 0u) << "it is over";
  EXPECT_TRUE(tap());
}

TEST_F(ActivityGoldBoxTest, AFingerThatSlipsOpensNothing) {
  tap({11, 0});
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(tapAfter(60), 0u);
}

TEST_F(ActivityGoldBoxTest, ATapAtTheLastMomentLeadsToTheRanking) {
  // No frame runs after the clock is set, so the tap itself has to notice the time.
  game.clocks.set(1700003600);
  tap();
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
