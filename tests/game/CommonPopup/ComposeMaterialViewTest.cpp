/*
 * Checks the rule for how often a recipe can be made and the window that uses it. The rule divides
 * what is owned of each material by what is needed and takes the smallest result. The window is
 * opened with recipe ids, pages through them, and on request sends item.compose; the answer
 * carries the new counts, from which the labels are redrawn.
 */
#include "GameFixture.h"
#include "engine/Label.h"
#include "game/CommonPopup/composeRules.h"

namespace kingdom {
namespace {

TEST(ComposeRulesTest, TheScarcestMaterialDecides) {
  const std::map<std::string, std::int64_t> bag{{"1", 12}, {"2", 9}, {"3", 3}};
  // An id missing from the bag gives no value, which differs from owning 0: the first makes the
  // result unknown, the second makes it 0.
  const auto owned = [&](const std::string& id) {
    const auto found = bag.find(id);
    return found == bag.end() ? std::nullopt : std::optional(found->second);
  };
  const struct {
    const char* materials;
    std::optional<std::int64_t> possible;
  } cases[] = {
      {"1;5|2;3", 2}, {"3;5|2;4", 0},  {"1;5", 2},   {"", 0}, {"1;5|9;1", std::nullopt},
      {"1;0|2;3", 0}, {"1;-2|2;3", 0}, {"1|2;3", 3},  // an entry without a count is none
  };
  for (const auto& [materials, possible] : cases) {
    EXPECT_EQ(possibleCompositions(itemCounts(materials), owned), possible) << materials;
  }
}

class ComposeMaterialViewTest : public GameTest {
 protected:
  ComposeMaterialViewTest() {
    game.data = json(R"({
      "items": {"1": {"count": 12}, "2": {"count": 1009}, "3": {"count": 0}},
      "rows": {
        "one": {"material": "1;5|2;3", "target": "3;1"},
        "many": {"material": "1;20", "target": "3;1|2;1", "tips_icon": "chest", "tips_title": "Chest", "tips_desc": "Luck"},
        "uncounted": {"material": "1;1", "target": "3"},
        "full": {"material": "1;1|1;1|1;1|1;1|1;1", "target": "3;1"},
        "3": {"name": "Sword", "description": "Cuts", "icon": "sword"}},
      "texts": {"150214": "Forge {0}?", "152270": "Open {0}?"}})");
  }
  void open(const char* ids) {
    fire("on_open_ComposeMaterialView", {{"ids", ids}});
    // A failing ASSERT leaves just this helper; the test itself goes on.
    ASSERT_EQ(game.popups.size(), 1u);
  }
  bool isShown(std::string_view name) { return player.front()->find(name)->isVisible(); }
  std::size_t slots() { return player.find("m_scrollNode")->getChildren().size(); }
  Color colorOf(std::string_view text) { return player.find(text)->getColor(); }
};

TEST_F(ComposeMaterialViewTest, ShowsOneRecipeAfterTheOther) {
  open("one;many;full;uncounted");
  EXPECT_FALSE(isShown("m_leftBtn"));
  EXPECT_EQ(player.text("m_target"), "Sword");
  EXPECT_EQ(player.text("m_numLabel"), "0");
  EXPECT_EQ(colorOf("1,009/3"), (Color{255, 255, 255}));
  player.tap("m_rightBtn");
  EXPECT_EQ(player.text("m_target"), "Chest");
  // The tips of the recipe take precedence over the name and description of its target.
  EXPECT_EQ(player.text("m_targetdes"), "Luck");
  EXPECT_FALSE(isShown("m_sprIconBG1"));
  EXPECT_EQ(colorOf("12/20"), (Color{255, 0, 0}));
  EXPECT_EQ(slots(), 1u);
  player.tap("m_rightBtn");
  // A recipe of five materials puts none into the scrolling node.
  EXPECT_EQ(slots(), 0u);
  player.tap("m_rightBtn");
  EXPECT_FALSE(isShown("m_rightBtn"));
  EXPECT_TRUE(isShown("m_sprIconBG1"));
  // The target "3" has no count and so yields no item whose number could be shown.
  EXPECT_EQ(player.text("m_numLabel"), "");
}

TEST_F(ComposeMaterialViewTest, ComposesAsOftenAsThePlayerWants) {
  open("one");
  player.tap("m_btn");
  EXPECT_EQ(player.text("m_infoLabel"), "Forge Sword?");
  // The wish for 9 is cut to the 2 that 12 pieces of material 1 allow at 5 each.
  player.type("m_editNode", "9");
  player.tap("m_useBtn");
  ASSERT_EQ(sent(), "item.compose");
  EXPECT_EQ(game.server.sent[0].params, json(R"({"id": "one", "num": 2})"));
  refuse("item.compose", "137554");
  EXPECT_EQ(game.hints, std::vector<std::string>{"137554"});
  EXPECT_FALSE(isShown("m_parNode"));

  player.tap("m_btn");
  player.tap("m_useBtn");
  // Two rounds used 10 of the 12 pieces, leaving 2. The materials change at once, but the target's
  // number goes from 0 to 2 only about a second later.
  reply("item.compose", json(R"({"goods": [{"itemId": "1", "count": 2}, {"itemId": "3", "count": 2}]})"));
  EXPECT_EQ(colorOf("2/5"), (Color{255, 0, 0}));
  EXPECT_EQ(player.text("m_numLabel"), "0");
  engine.run(1.1);
  EXPECT_EQ(player.text("m_numLabel"), "2");
  // 2 of the 5 needed are left, so the tap gives a second hint instead of the question.
  player.tap("m_btn");
  EXPECT_EQ(game.hints.size(), 2u);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ComposeMaterialViewTest, AsksForRandomResultsByTheirTitle) {
  // Exactly the 20 needed, so the recipe can be made once.
  Value(game.data["items"]["1"]).set("count", 20);
  open("many");
  player.tap("m_btn");
  EXPECT_EQ(player.text("m_infoLabel"), "Open Chest?");
}

}  // namespace
}  // namespace kingdom
