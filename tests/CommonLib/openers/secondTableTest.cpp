#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "game/controller/DataController.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

Value stored;
const StandInFunction time{"LuaActivityController.getTimeByKey", [] { return stored; }};
const StandInFunction interval{"LuaActivityController.getRealRefreshIntervalByKey", [] { return 3600; }};

struct Flowers : PopupView {
  bool build() override { return init(); }
};
const StandInScreen<Flowers> flowers{"game.player.PlayerFlowerView"};

struct Consent : PopupView {
  bool build() override { return init(); }
};
const StandInScreen<Consent> consent{"game.setting.PermitView"};

using SecondTableTest = GameTest;

// It is 10000 now. A stored 12000 lies ahead and is the answer itself. From 9000 one step of 3600
// leads to 12600. From 6400 one step lands exactly on 10000, which does not count as ahead, so a
// second one gives 13600. A stored 0 means that there is no time to show.
TEST_F(SecondTableTest, TheBossReturnsOnItsGrid) {
  game.clocks.set(10'000);
  const auto answer = [&](const char* value) {
    stored = value;
    return fire("get_29_boss_resetTime")["time"].text();
  };
  EXPECT_EQ(answer("12000000"), "12000");
  EXPECT_EQ(answer("9000000"), "12600");
  EXPECT_EQ(answer("6400000"), "13600") << "exactly on the grid";
  EXPECT_EQ(answer("0"), "");
}

TEST_F(SecondTableTest, ChatLinksLeadToThePlayer) {
  game.data.set("player", {{"uid", "7"}});
  fire("clickchatmsg", json(R"(["9450292"])"));
  fire("clickchatmsg", json("[]"));
  EXPECT_EQ(game.popups.size(), 0u);
  fire("clickchatmsg", json(R"(["9450292", "7"])"));
  EXPECT_EQ(game.popups.size(), 1u);
  // The link names another player than the "7" set above, so the game is asked to open its own
  // view with that id.
  fire("clickchatmsg", json(R"(["9450292", "8"])"));
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "GeneralsPopupView", "uid": "8"}])"));
}

TEST_F(SecondTableTest, AnswersAndFlags) {
  EXPECT_EQ(fire("get_CivPrestige_Level_By_Type", {{"type", 1}})["curLevel"].text(), "0");
  EXPECT_FALSE(fire("get_act_key_value").has("value"));
  fire("setAntiAddictionData", {{"platform", "android"}, {"isAddict", true}});
  EXPECT_TRUE(DataController::getInstance().isAddict && DataController::getInstance().isAuth);
}

TEST_F(SecondTableTest, RowsAnswerByNameToo) {
  const Value data{{"type", 1}};
  EXPECT_EQ(layer->call("getCivPresigeLevelByType", data).text(), "0");
  EXPECT_EQ(data["curLevel"].text(), "0");
  fire("open_PermitView");
  EXPECT_EQ(game.popups.size(), 0u) << "the event shows the privacy texts, which are not there";
  layer->call("open_PermitView");
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
