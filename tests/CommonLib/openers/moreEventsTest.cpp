/*
 * Fires events that carry a table or a list and checks where they lead and what they answer. A
 * link in the chat opens a screen of the layer for the player himself and is handed to the game
 * for someone else. The rest covers default answers and flags that stay behind in DataController.
 */
#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "game/controller/DataController.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

using MoreEventsTest = GameTest;

TEST_F(MoreEventsTest, ChatLinksLeadToThePlayer) {
  game.data.set("player", {{"uid", "7"}});
  // A link without a player, and one without even a number, must be passed over quietly.
  fire("clickchatmsg", json(R"(["9450292"])"));
  fire("clickchatmsg", json("[]"));
  EXPECT_EQ(game.popups.size(), 0u);
  fire("clickchatmsg", json(R"(["9450292", "7"])"));
  EXPECT_EQ(game.popups.size(), 1u);
  fire("clickchatmsg", json(R"(["9450292", "8"])"));
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "GeneralsPopupView", "uid": "8"}])"));
}

TEST_F(MoreEventsTest, AnswersAndFlags) {
  EXPECT_EQ(fire("get_CivPrestige_Level_By_Type", {{"type", 1}})["curLevel"].text(), "0");
  EXPECT_FALSE(fire("get_act_key_value").has("value"));
  fire("setAntiAddictionData", {{"platform", "android"}, {"isAddict", true}});
  EXPECT_TRUE(DataController::getInstance().isAddict && DataController::getInstance().isAuth);
}

TEST_F(MoreEventsTest, RowsAnswerByNameToo) {
  // Declared const, yet it gains "curLevel": the call writes into the table that this value shares
  // with its copies.
  const Value data{{"type", 1}};
  EXPECT_EQ(layer->call("getCivPresigeLevelByType", data).text(), "0");
  EXPECT_EQ(data["curLevel"].text(), "0");
}

}  // namespace
}  // namespace kingdom
