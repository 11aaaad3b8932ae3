/*
 * Drives the tile search window from outside: an event opens it, the player helper taps and types,
 * and the checks read labels, hints, sent requests and calls to other modules. Level and kind
 * outlive the window, so a test opens it again to see what was kept. A search ends only when reply
 * feeds in the server's answer.
 */
#include "GameFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class FindResTileViewTest : public GameTest {
 protected:
  FindResTileViewTest() {
    auto& layout = layouts["FindResTileView_lua"];
    layout.places["m_touchNode"] = {.position = Point{0, 100}, .size = Size{640, 752}};
    layout.places["m_infoList"] = {.position = Point{0, 600}, .size = Size{640, 200}};
    layout.places["m_sliderNode"] = {.position = Point{100, 400}, .size = Size{280, 18}};
    layout.places["m_useEditNode"] = {.position = Point{450, 400}, .size = Size{100, 40}};
    layout.sequences = {{"fadeIn", 0.5, {}}, {"fadeOut", 0.5, {}}};
    game.data = json(R"({"scene": 11, "world": {"maxSearchCount": 5, "resSearchCount": 3, "selfPoint": [0, 0]},
      "player": {"serverOpenTime": 0, "currentServerId": 12, "vipEndTime": 500},
      "rows": {"9450": {"day": "1", "level": "5"}, "9451": {"day": "?"}, "9452": {"day": "3", "level": "12"}}})");
    // Two days after serverOpenTime is the third day, counted from one, so the row with day 3
    // gives the limit of 12. At clock 0 only the row with day 1 applies and the limit is 5. The
    // row with day "?" must not disturb either.
    game.clocks.set(2 * 86400);
  }
  void open() { fire("onOpen_FindResTileView"); }
  std::string level() const {
    return dynamic_cast<const EditBox&>(*player.find("m_useEditNode")->getChildren().back()).getText() +
           player.text("m_info3Label");
  }
  void search(const char* answer) {
    open();
    player.tap("m_findBtn");
    reply("res.tile.find", json(answer));
  }
};

TEST_F(FindResTileViewTest, EachKindRemembersItsLevel) {
  open();
  EXPECT_EQ(level(), "1/12");
  EXPECT_TRUE(player.find("怪物"));
  // The expected 12 is what 35 gives when cut to the limit; reading that stopped at the x would
  // give 3.
  player.type("m_useEditNode", "3x5");
  EXPECT_EQ(level(), "12/12");
  // Adding at 12 must stay at 12: had it gone on to 13, the reduction would show 12 instead of 11.
  player.tap("m_addBtn");
  player.tap("m_reduceBtn");
  EXPECT_EQ(level(), "11/12");
  player.tap("m_findBtn");
  EXPECT_EQ(lastSent(), json(R"({"type": 5, "level": 11})"));
  EXPECT_EQ(game.popups.size(), 0u);

  // Back on the first day the remembered 11 is above the limit of 5 and is cut to it.
  game.clocks.set(0);
  open();
  EXPECT_EQ(level(), "5/5") << "no stronger monsters are about";
  player.tap("w_res_stone.png");
  EXPECT_EQ(level(), "1/8");
  EXPECT_TRUE(player.find("108640"));
  player.tap("m_findBtn");
  EXPECT_EQ(lastSent(), json(R"({"type": 3, "level": 1})"));
  game.clocks.set(9 * 86400);
  open();
  EXPECT_EQ(level(), "1/8");
}

TEST_F(FindResTileViewTest, ASliderBetweenTwoLevelsFallsToTheLower) {
  open();
  const auto slider =
      std::dynamic_pointer_cast<Slider>(player.find("m_sliderNode")->getChildren()[0]->getChildren()[1]);
  slider->setValue(4.5);
  EXPECT_EQ(level(), "4/12");
  EXPECT_EQ(slider->getValue(), 4);
}

TEST_F(FindResTileViewTest, TheRecommendedQuestSetsALevelThatExists) {
  for (const auto& [wanted, shown] :
       std::map<std::string, std::string>{{"7", "7/12"}, {"0", "1/12"}, {"400", "12/12"}}) {
    game.data.set("recommendedQuest", {{"para1", wanted}});
    open();
    EXPECT_EQ(level(), shown);
    game.popups.removeAll();
  }
}

TEST_F(FindResTileViewTest, TheMapGoesToWhatWasFound) {
  search(R"({"x": -1, "y": 4})");
  EXPECT_EQ(game.hints, std::vector<std::string>{"113229"});
  EXPECT_EQ(game.data["world"]["resSearchCount"], Value(3));
  open();
  // The request goes out from one window and the answer arrives when another has been opened, so
  // the new window's label must follow: 5 - 3 = 2 searches left, then 1.
  player.tap("m_findBtn");
  open();
  EXPECT_EQ(player.text("m_info2Label"), "113227(2)");
  reply("res.tile.find", json(R"({"x": 3, "y": 2})"));
  EXPECT_EQ(player.text("m_info2Label"), "113227(1)") << "opened again before the answer";
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint"), json("[[3, 2], 12]"));
  // The tile index is y * 1201 + x, here 2 * 1201 + 3 = 2405.
  EXPECT_EQ(asked("WorldMapView", "openTilePanel"), json("[2405]"));
  EXPECT_EQ(posted("showFindResoultTip"), json(R"([{"x": 3, "y": 2}])"));
  EXPECT_EQ(game.data["world"]["resSearchCount"], Value(4));
}

TEST_F(FindResTileViewTest, SearchesAreCountedUnlessThePlayerHasVip) {
  open();
  EXPECT_EQ(player.text("m_info2Label"), "113227(2)");
  // Six searches of five allowed: both taps are refused, and the find_vip switch only changes the
  // hint.
  Value(game.data["world"]).set("resSearchCount", 6);
  player.tap("m_findBtn");
  game.data.set("switches", {{"find_vip", true}});
  player.tap("m_findBtn");
  EXPECT_EQ(game.hints, (std::vector<std::string>{"113231", "113228"}));
  EXPECT_EQ(sent(), "");
  game.popups.removeAll();

  Value(game.data["player"]).set("vipEndTime", 3 * 86400);
  open();
  EXPECT_EQ(player.text("m_info2Label"), "113230");
  player.tap("m_findBtn");
  EXPECT_EQ(sent(), "res.tile.find");
}

TEST_F(FindResTileViewTest, FadesAwayOnceItHasCome) {
  open();
  // The point lies below m_touchNode, which starts at y 100. During the 0.5 seconds of fadeIn the
  // tap is ignored; the later one starts fadeOut, and the window counts as open until that ends.
  player.tapAt({630, 50});
  player.tick(0.6);
  player.tapAt({630, 50});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tick(0.6);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("CCLoadSprite", "doResourceByCommonIndex"), json("[101, false, false]"));
}

}  // namespace
}  // namespace kingdom
