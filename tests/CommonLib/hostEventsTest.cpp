/*
 * Fires the game's events at the layer and compares the answers that come back in the event's
 * table. Most of them are asked without any data, where the answer must be a fixed default and not
 * an error. The others check effects that outlast the event: the debug flag, the layer of icons,
 * and what DataController remembers.
 */
#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "engine/Label.h"
#include "game/controller/DataController.h"
#include "game/controller/UiCompoentControoller.h"
#include "host/scripts.h"

namespace kingdom {
namespace {

using HostEventsTest = GameTest;

TEST_F(HostEventsTest, FeaturesWithoutDataAnswerTheirDefaults) {
  // The types are part of the answer: some events say false as a truth value and others as the
  // text "false". An empty object means that the event adds nothing.
  const struct {
    const char* event;
    const char* answer;
  } cases[] = {
      {"on_isLeftSceneOpened", R"({"open": false})"},
      {"isManualVisible", R"({"manual": "false"})"},
      {"Vazad6IsFunOpenByKey", R"({"funOn": "false"})"},
      {"on_isSpeEffNumConditionOk", "{}"},
      {"on_get_act_monster_pro", R"({"nowCnt": "0", "totalCnt": "0"})"},
      {"on_show_avatar_ground", R"({"ret": false})"},
      {"onOpen_OccupyMailPopupView", "{}"},
      {"on_activity_getIconFrame", "{}"},
      {"on_get_put_stone_id", "{}"},
      {"on_createSuitStoneView", "{}"},
  };
  for (const auto& c : cases) EXPECT_EQ(fire(c.event), json(c.answer)) << c.event;
}

TEST_F(HostEventsTest, AvatarGroundsAnswerWhetherTheyWereMade) {
  const TemporaryFolder folder;
  // The layer must read the scripts that are unpacked below, so the engine's files point to a
  // folder of this test alone.
  engine.files = Files(folder.path);
  unpackScript(game, "meadow/avatarGroundPlus.lua",
               "avatarGround = {meadow = {create = function() return create('Node') end}}");
  // This ground has no create function. The answer must still come, with ret false, and the
  // failure is reported once.
  unpackScript(game, "bog/avatarGroundPlus.lua", "avatarGround = {bog = {}}");
  EXPECT_EQ(fire("on_show_avatar_ground", {{"name", "meadow"}}), json(R"({"name": "meadow", "ret": true})"));
  EXPECT_EQ(fire("on_show_avatar_ground", {{"name", "bog"}}), json(R"({"name": "bog", "ret": false})"));
  EXPECT_EQ(errors.size(), 1u);
  errors.clear();
}

TEST_F(HostEventsTest, TheGameTurnsTheDebugPrintOn) {
  // Neither a missing "debug" nor the text "1" may turn the print on; only the number 1 does.
  fire("on_set_lua_debug_flag", {{"other", 1}});
  fire("on_set_lua_debug_flag", {{"debug", "1"}});
  EXPECT_EQ(LUA_DEBUG, 0);
  fire("on_set_lua_debug_flag", {{"debug", 1}});
  EXPECT_EQ(LUA_DEBUG, 1);
}

TEST_F(HostEventsTest, TheComponentEventMakesAndMovesTheIconLayer) {
  // No layer of icons exists yet, so a change of scene must pass without harm. Type 1 then makes
  // the layer inside the given node, and the same type 2 as here shows the icon of the world.
  fire("onPush_ComponentEvent", {{"type", 2}, {"sceneId", 11}});
  const auto node = engine.scene().add(make<Node>());
  fire("onPush_ComponentEvent", {{"type", 1}, {"node", node}});
  const auto icons = UiCompoentControoller::getInstance().getCompoentLayer();
  ASSERT_TRUE(icons);
  fire("onPush_ComponentEvent", {{"type", 2}, {"sceneId", 11}});
  EXPECT_TRUE(icons->icon("worldPlaceholder").isShown());
  fire("purge_controller");
  EXPECT_TRUE(node->getChildren().empty()) << "the next player has icons of his own";
}

TEST_F(HostEventsTest, AnswersAndFlags) {
  EXPECT_EQ(fire("get_CivPrestige_Level_By_Type", {{"type", 1}})["curLevel"].text(), "0");
  EXPECT_FALSE(fire("get_act_key_value").has("value"));
  // The event carries no isAuth, yet it must be set along with isAddict.
  fire("setAntiAddictionData", {{"platform", "android"}, {"isAddict", true}});
  EXPECT_TRUE(DataController::getInstance().isAddict && DataController::getInstance().isAuth);
}

// The function behind an event can also be called by its name. It returns the answer and writes it
// into the table it was given as well, which works because a Value shares its table with its
// copies.
TEST_F(HostEventsTest, RowsAnswerByNameToo) {
  const Value data{{"type", 1}};
  EXPECT_EQ(layer->call("getCivPresigeLevelByType", data).text(), "0");
  EXPECT_EQ(data["curLevel"].text(), "0");
}

}  // namespace
}  // namespace kingdom
