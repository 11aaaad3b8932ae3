/*
 * Checks the ranking of an event, with its hidden names and its tab of rewards, and a separate
 * widget that lists rewards by place. The ranking screen sends a request when it opens, when
 * hiding is switched and when the reward tab is chosen, and it fills itself from each reply. The
 * tests answer these requests in that order and read the labels.
 */
#include "GameFixture.h"
#include "game/rank/RankRewardWidget.h"
#include "game/rank/eventRanking.h"

namespace kingdom {
namespace {

class ActivityRankListViewTest : public GameTest {
 protected:
  ActivityRankListViewTest() {
    for (const char* list : {"m_rankTable", "m_rewardTable"}) place("ActivityRankListView", list, {0, 0}, {640, 800});
    place("ActivityRankListView", "m_tabButton1", {100, 850}, {100, 40});
    place("ActivityRankListView", "m_tabButton2", {250, 850}, {100, 40});
    place("ActivityRankListView", "m_rankingButton", {400, 850}, {100, 40});
    layouts["ActivityRankListRankCell"].size = Size{640, 100};
    layouts["ActivityRankListRewardCell"].size = Size{640, 60};
    place("ActivityRankListRewardCell", "m_touchNode", {0, 0}, {640, 60});
    game.data = json(R"({"player": {"uid": "7"}, "rows": {"200101": {"name": "Wood chest"}},
                         "items": {"200101": {}}})");
  }
};

TEST_F(ActivityRankListViewTest, NamesAreHiddenAndPlacesEarnRewards) {
  openEventRanking("9450310", "paytotal");
  EXPECT_EQ(sent(), "paytotal.ranking");
  // Both entries have hideKing set, but the player's own row follows myHide and so still shows
  // Ann; the other name is replaced. Uids come as numbers here and must match the player's text
  // "7".
  reply("paytotal.ranking", json(R"({"myHide": 0, "myRank": 2, "rankList": [
    {"uid": 8, "name": "Cy", "val": 900, "hideKing": 1}, {"uid": 7, "name": "Ann", "val": 800, "hideKing": 1}]})"));
  EXPECT_TRUE(player.sees("108104(2)"));
  EXPECT_EQ(player.text("m_text1"), "140473");
  EXPECT_EQ(player.text("m_text1#2"), "Ann");
  EXPECT_TRUE(player.sees("m_sprBG2"));
  EXPECT_TRUE(player.sees("m_sprBG4"));
  player.tap("m_rankingButton");
  EXPECT_EQ(sent(), "paytotal.ranking paytotal.hideking");
  // The switch changes the player's row only by way of this reply, which also blanks the second
  // text.
  reply("paytotal.hideking", json(R"({"myHide": 1})"));
  EXPECT_EQ(player.text("m_text1#2"), "140473");
  EXPECT_EQ(player.text("m_text2#2"), "");

  player.tap("140041");
  reply("paytotal.global.reward", json(R"({"reward": [
    {"min": 1, "max": 1, "reward": [{"type": 7, "value": {"id": 200101, "num": 3}}]},
    {"min": 2, "max": 10, "reward": []}]})"));
  // A span whose ends are equal shows a single place.
  EXPECT_TRUE(player.sees("165225(1)"));
  EXPECT_TRUE(player.sees("165225(2-10)"));
  EXPECT_TRUE(player.sees("X3"));
  // The description needs a press held for a while, here one second, not a tap.
  player.hold("X3", 1);
  EXPECT_EQ(game.callsOf("CommonItemDescNode", "create").size(), 1u);
}

TEST_F(ActivityRankListViewTest, AWidgetListsRewardsBelowTheirPlaces) {
  layouts["RankRewardCell"].size = Size{640, 60};
  const auto widget = engine.scene().add(RankRewardWidget::create(
      Size{640, 600}, std::vector<RankRewardWidgetData>{
                          {.bottomRank = 1, .topRank = 1, .rewardData = {{.type = 7, .id = "200101", .amount = 1500}}},
                          {.bottomRank = 2, .topRank = 10, .tipStr = "Yours"},
                          {.bottomRank = 11}}));
  // Three headings and one reward make four rows; entries without rewards still get their heading.
  // The last entry has no topRank and is shown as open-ended, 11+.
  EXPECT_EQ(widget->getRows().size(), 4u);
  for (const char* text : {"171082(1)", "×1,500", "171083(2, 10)", "Yours", "171082(11+)"})
    EXPECT_TRUE(player.sees(text)) << text;
}

}  // namespace
}  // namespace kingdom
