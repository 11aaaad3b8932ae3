#include "game/utility/jumpToTarget.h"

#include "Noted.h"
#include "game/ImperialScene/ImperialSceneLuaManager.h"
#include "game/animation/DropRdAni.h"
#include "game/utility/gameConst.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

using CCCommonUtilsForLua::jumpToTarget;

// The numbers make three separate types, so each screen keeps arguments of its own.
const StandInScreen<Noted<1>> itemSources{"game.CommonPopup.ItemGetMethodView"};
const StandInScreen<Noted<2>> dragonCave{"game.NewDragon.DragonCave_New"};
const StandInScreen<Noted<3>> dragonList{"game.NewDragon.DragonList_New"};

/// Has other rows once it is closed.
struct TaskList : PopupView {
  void build() override { init(); }
  // The value is replaced while the window closes, which is the moment at which a jump may still
  // be using it.
  void onCleanup() override { row.set("go", "closed"); }
  static inline Value row = json(R"({"go": "77"})");
};
const StandInScreen<TaskList> taskList{"test.TaskList"};

class JumpToTargetTest : public GameTest {
 protected:
  JumpToTargetTest() {
    game.data = json(R"({"items": {"77": {"count": 1}}, "highestBuildings": {"5": 4001}, "freePlaces": {"6": 12}})");
    openWindow("game.sample.SampleMainView");
  }
  std::size_t open() { return game.popups.size(); }
};

TEST_F(JumpToTargetTest, BuildingsAndPositions) {
  jumpToTarget("1", 5);
  EXPECT_EQ(asked("ImperialScene", "onMoveToBuildAndPlay"), json("[4001]"));
  // No building of kind 9 is known, so the player gets a hint instead of a move.
  jumpToTarget(1, 9);
  EXPECT_EQ(game.hints.back(), "133250");
  // A position needs exactly two numbers. Three or one are ignored without a call.
  jumpToTarget(6, "120,340,5");
  jumpToTarget(6, "120");
  EXPECT_FALSE(asked("ImperialScene", "onMoveToPos"));
  jumpToTarget(6, "120,340");
  EXPECT_EQ(asked("ImperialScene", "onMoveToPos"), json("[120, 340, 2, 0, 1, true]"));
  jumpToTarget(112, 7);
  // Kind 7 has no free place and leaves the window open, while kind 6 has one at 12 and closes it.
  EXPECT_EQ(open(), 1u);
  jumpToTarget(112, 6);
  EXPECT_EQ(asked("ImperialScene", "onMoveToBuildAndPlay"), json("[12]"));
  EXPECT_EQ(open(), 0u);
}

TEST_F(JumpToTargetTest, ScreensAndItems) {
  jumpToTarget(7, 2);  // only a text names a screen
  jumpToTarget(7, "5");
  EXPECT_EQ(open(), 1u);
  jumpToTarget(7, "2");
  EXPECT_EQ(asked("LuaController", "openBagView"), json("[1]"));
  EXPECT_EQ(open(), 0u);
  jumpToTarget(7, "4");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "Training1View"}])"));
  // Item 88 is not owned, so the screen with its sources opens. Item 77 is owned, and the jump
  // closes that screen and points to the item in the bag.
  jumpToTarget(102, "88");
  EXPECT_EQ(Noted<1>::arguments["itemId"], "88");
  EXPECT_EQ(open(), 1u);
  jumpToTarget(102, "77");
  EXPECT_EQ(asked("ToolController", "setBagFocusItemId"), json(R"(["77"])"));
  EXPECT_EQ(open(), 0u);
  jumpToTarget(111, "d1");
  EXPECT_EQ(Noted<2>::arguments, json(R"({"uuid": "d1"})"));
  jumpToTarget(111, "");
  EXPECT_EQ(open(), 2u);
  // A shared message takes the same way with the kind and the target as texts.
  fire("onShareCommonMsg", json(R"(["7", "18"])"));
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "DragonTowerHomeView"}])"));
  jumpToTarget(103);
  EXPECT_EQ(player.text("m_labelTitle"), "169601");
}

TEST_F(JumpToTargetTest, ATargetOutlivesTheScreenThatItStandsIn) {
  openWindow("test.TaskList");
  // The target is passed straight from the row of the window that the jump closes. It has to be
  // kept before closing, or the bag would be asked for "closed".
  jumpToTarget(102, TaskList::row["go"]);
  EXPECT_EQ(asked("ToolController", "setBagFocusItemId"), json(R"(["77"])"));
}

TEST_F(JumpToTargetTest, TheHeroTrialNeedsTheBranchCity) {
  const std::string hall = std::to_string(FUN_BUILD_HALLOFHERO_ID);
  game.data.set("switches", {{"general", true}, {"hero_challenge", true}, {"subcity", true}});
  game.data.set("buildings", {{hall, Value::dictionary()}});
  EXPECT_FALSE(CCCommonUtilsForLua::isHeroChallengeOpen());
  // The switches and the building are not enough by themselves; the trial opens once this call has
  // been made.
  ImperialSceneLuaManager::getInstance().handleOpenLeftScene(false);
  EXPECT_TRUE(CCCommonUtilsForLua::isHeroChallengeOpen());
}

TEST_F(JumpToTargetTest, DropsFallForThreeSeconds) {
  const auto points = DropRdAni::dropPoints();
  EXPECT_EQ(points.size(), 28u);
  const auto drops = engine.scene().add(DropRdAni::create(R_GOLD));
  engine.run(2.9);
  EXPECT_EQ(drops->getChildren().size(), 28u);
  EXPECT_EQ(asked("SoundController", "playEffects"), json(R"(["ui_reward"])"));
  // This takes the time to 3.1 seconds, past the end of the fall, and the drops remove themselves.
  engine.run(0.2);
  EXPECT_FALSE(drops->getParent());
  const auto sounds = game.callsOf("SoundController", "playEffects").size();
  engine.run(1);
  EXPECT_EQ(game.callsOf("SoundController", "playEffects").size(), sounds);
}

}  // namespace
}  // namespace kingdom
