/*
 * Covers the choice of a fixed number of packages from an offer, first as the bare rule in tick
 * and then through the window. Ticks go into an ordered list that ends up, joined by semicolons,
 * as the last argument of useTool. The window tests mostly tap by position, so the sizes set in
 * the fixture and the points in boxOf and nameOf belong together.
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "game/CommonPopup/selectInNRules.h"

namespace kingdom {
namespace {

TEST(SelectInNRulesTest, OneTickTooManyDropsTheOldest) {
  // With at most 2, the ticks ABC first fill the list with A and B, then C pushes A out; one more
  // B takes B away again and leaves C. With at most 0 a tick doesn't stay.
  const struct {
    const char* ticks;
    std::size_t most;
    std::vector<std::string> chosen;
  } cases[] = {
      {"AB", 2, {"A", "B"}}, {"ABC", 2, {"B", "C"}}, {"ABCB", 2, {"C"}},
      {"CA", 2, {"C", "A"}}, {"AA", 2, {}},          {"A", 0, {}},
  };
  for (const auto& c : cases) {
    std::vector<std::string> chosen;
    for (const char id : std::string(c.ticks)) tick(chosen, std::string(1, id), c.most);
    EXPECT_EQ(chosen, c.chosen) << c.ticks;
  }
}

class SelectInNViewTest : public GameTest {
 protected:
  SelectInNViewTest() {
    // Item 88 leads to group 9 through para1, and the lists in reward and name match by position:
    // A is Wood, B is Iron, C is Luck.
    game.data = json(R"({
      "items": {"88": {"count": 1, "para1": "9"}, "31": {}},
      "groups": {"convert": {"9": {"reward": "A;B;C", "name": "Wood;Iron;Luck", "icon": "wood", "count": "2",
                                   "desction": "Take two"}}},
      "rows": {"31": {"name": "Sword"}, "502601": {"name": ""}},
      "rewards": {"A": [{"type": 7, "value": {"id": "31", "num": 2000}}, {"type": 20, "value": 502601}],
                  "B": [{"type": 2, "value": 50}]},
      "texts": {"175201": "{0} of {1}"}})");
    place("SelectInNView", "m_listNode", {40, 400}, {560, 300});
    place("SelectInNView", "m_clickArea", {20, 200}, {600, 600});
    layouts["SelectInNCell"].size = Size{560, 90};
    place("SelectInNCell", "m_bgSprite", {280, 45}, {560, 90});
    place("SelectInNCell", "m_yesBg", {520, 45}, {60, 60});
  }
  void open() {
    fire("openChooseItemView", "88");
    // A failed ASSERT leaves just this helper, and the test that called it goes on.
    ASSERT_EQ(game.popups.size(), 1u);
  }
  /// The places of the rows while all are folded.
  static Point boxOf(int row) { return {560, 655.0 - 90 * row}; }
  // The list ends at y 700, so the first row, 90 high, has its middle at 655. The list starts at x
  // 40, so 100 is 60 within the cell, on its background, while boxOf reaches 520, the middle of
  // m_yesBg.
  static Point nameOf(int row) { return {100, 655.0 - 90 * row}; }
  bool canConfirm() { return std::static_pointer_cast<ControlButton>(player.find("m_okButton"))->isEnabled(); }
  Value used() { return asked("ToolController", "useTool"); }
};

TEST_F(SelectInNViewTest, TheChosenPackagesAreUsedInTheOrderOfTheirTicks) {
  open();
  EXPECT_EQ(player.text("m_desLabel") + ", " + player.text("m_numLabel"), "Take two, 0 of 2");
  // A and C fill the two places, then B pushes A out. Taking B away leaves C, and ticking A again
  // gives "C;A".
  for (const int row : {0, 2, 1}) player.tapAt(boxOf(row));
  EXPECT_EQ(player.text("m_numLabel"), "2 of 2");
  player.tapAt(boxOf(1));
  EXPECT_FALSE(canConfirm());
  player.tapAt(boxOf(0));
  player.tap("m_okButton");
  EXPECT_EQ(used(), json(R"([88, 1, true, false, "C;A"])"));
  player.tick(0.2);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SelectInNViewTest, OfManyThePlayerSaysHowMany) {
  Value(game.data["items"]["88"]).set("count", 5);
  open();
  player.tapAt(boxOf(0));
  player.tapAt(boxOf(1));
  player.tap("m_okButton");
  // Five are there, so a typed 9 becomes 5.
  player.type("m_editNode", "9");
  player.tap("m_useBtn");
  EXPECT_EQ(used(), json(R"([88, 5, true, false, "A;B"])"));
}

TEST_F(SelectInNViewTest, ARefusedUseCanBeTriedAgain) {
  open();
  player.tapAt(boxOf(0));
  player.tapAt(boxOf(1));
  // With none left the use comes to nothing, and the second tap is not sent while the first still
  // awaits its outcome.
  Value(game.data["items"]["88"]).set("count", 0);  // gone meanwhile
  player.tap("m_okButton");
  player.tap("m_okButton");
  EXPECT_EQ(game.callsOf("ToolController", "useTool").size(), 1u);
  // Neither message names item 88, and the window stays open through both.
  game.notifications.post("msg_refreash_tool_data");
  game.notifications.post("msg_refreash_tool_data", 89);
  player.tick(16);
  player.tap("m_okButton");
  EXPECT_EQ(game.callsOf("ToolController", "useTool").size(), 2u);
}

TEST_F(SelectInNViewTest, APackageUnfoldsOnceItsRewardsAreKnown) {
  open();
  player.tapAt(nameOf(0));
  player.tapAt(nameOf(0));  // impatient
  EXPECT_FALSE(player.sees("Sword X2,000"));
  game.notifications.post("MSG_GET_REWARD_DETAIL_BACK", "B");
  player.tick(0.2);
  EXPECT_TRUE(player.sees("Sword X2,000") && player.sees("138075"));
  EXPECT_TRUE(player.sees("Iron"));
  player.tapAt(nameOf(0));
  EXPECT_FALSE(player.sees("Sword X2,000"));
  // The rewards are known by now, so this unfolds at once, with no message or time in between.
  player.tapAt(nameOf(0));
  EXPECT_TRUE(player.sees("Sword X2,000"));
}

TEST_F(SelectInNViewTest, ItKnowsWhatHappenedUnderAnotherScreen) {
  open();
  player.tapAt(nameOf(0));
  openPanel("game.sample.SampleMainView");
  player.tick(0.2);
  game.popups.removeLast();
  EXPECT_TRUE(player.sees("Sword X2,000"));
  openPanel("game.sample.SampleMainView");
  // The window looks at the count when it comes to the front again, and closes at 0.
  Value(game.data["items"]["88"]).set("count", 0);
  game.popups.removeLast();
  EXPECT_EQ(game.popups.size(), 0u) << "the item has been used";
}

TEST_F(SelectInNViewTest, AnOpenPackageWithoutRewardsFoldsAgain) {
  Value(game.data["rewards"]).set("A", Value::list());
  open();
  player.tapAt(nameOf(0));
  game.notifications.post("MSG_GET_REWARD_DETAIL_BACK", "A");
  EXPECT_TRUE(player.find("m_chanceLabel")->isVisible());
  player.tapAt(nameOf(0));
  EXPECT_FALSE(player.sees("m_chanceLabel"));
}

TEST_F(SelectInNViewTest, WithoutAnOfferNothingCanBeUsed) {
  game.data.set("groups", Value());
  open();
  EXPECT_EQ(player.text("m_numLabel"), "0 of 0");
  EXPECT_FALSE(canConfirm());
  // This is below m_clickArea, which starts at y 200.
  player.tapAt({300, 100});
  EXPECT_EQ(game.popups.size(), 0u);
  fire("openChooseItemView", "99");
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
