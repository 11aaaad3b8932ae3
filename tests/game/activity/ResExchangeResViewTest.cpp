/*
 * Tests staged rewards for a growing sum. goodsExchangeGoods.openUi brings the sum and the stages;
 * type 1 measures in seconds and is told in hours, type 2 counts pieces of the item named by
 * type2. A stage has a row and a box, and goodsExchangeGoods.getAward claims it by its number.
 */
#include "GameFixture.h"
#include "engine/TableView.h"
#include "game/activity/ResExchangeRes/ResExchangeResCells.h"

namespace kingdom {
namespace {

class ResExchangeResViewTest : public GameTest {
 protected:
  ResExchangeResViewTest() {
    game.data = json(R"({
      "rows": {"99040": {"k2": "speed-ups for buildings"}, "71": {"name": "Cake"}}, "items": {"71": {"count": 1}},
      "activities": {"57195": {}},
      "rewards": {"r1": [{"type": 7, "value": {"id": "71", "num": 3}}]}})");
    place("ResExchangeResView", "m_listTableView", {0, 0}, {640, 400});
    place("ResExchangeResView", "m_boxListTableView", {0, 500}, {640, 100});
  }
  void open(const char* info) {
    fire("on_open_ActivityUI", {{"id", "57195"}});
    reply("goodsExchangeGoods.openUi", json(info));
  }
  // 5400 seconds are 1 hour 30. The first stage is reached, and of the 5400 between the two stages
  // 1800 are done, which fills a third of the second bar.
  static constexpr const char* hours = R"({"type": 1, "type2": 2, "sumNum": 5400, "goods": [
      {"stage": 1, "stageValue": 3600, "getAward": 1, "reward": "r1"},
      {"stage": 2, "stageValue": 9000, "getAward": 0, "reward": "r2"}]})";
};

TEST_F(ResExchangeResViewTest, TimeAndItemsAreToldInTheirOwnWay) {
  open(hours);
  EXPECT_EQ(player.text("m_desLabel"), "9440181(9440337(1, 30), speed-ups for buildings)");
  // 9000 seconds are 2.5 hours, told as 2; by the same rule 3.5 would be 4.
  EXPECT_TRUE(player.sees("9440182(2, speed-ups for buildings)")) << "half an hour to the even one";
  EXPECT_TRUE(player.sees("164335(2)"));
  EXPECT_NEAR(player.find("m_progress#2")->getContentSize().width, 100.0 / 3, 0.01);
  open(R"({"type": 2, "type2": 71, "sumNum": 4, "goods": [{"stage": 1, "stageValue": 9}]})");
  EXPECT_EQ(player.text("m_desLabel"), "9440181(4, Cake)");
  EXPECT_EQ(player.text("m_nameLabel"), "9440183(9, Cake)");
}

TEST_F(ResExchangeResViewTest, ARewardIsClaimedOnceAndCanBeTriedAgainAfterARefusal) {
  open(hours);
  EXPECT_FALSE(player.isEnabled("m_Button2#2"));
  engine.run(0.2);
  EXPECT_TRUE(player.sees("X3")) << "as soon as the game knows what is behind the reward's id";
  player.tap("m_Button2");
  EXPECT_EQ(lastSent(), json(R"({"stage": 1})"));
  // The button stays locked while the claim is under way; the refusal opens it again.
  EXPECT_FALSE(player.isEnabled("m_Button2"));
  refuse("goodsExchangeGoods.getAward", "E1");
  player.tap("m_Button2");
  reply("goodsExchangeGoods.getAward", json(R"({"rewardData": [{"type": 7, "value": {"id": "71", "num": 3}}]})"));
  // One cake from the start and three from the reward.
  EXPECT_EQ(game.data["items"]["71"]["count"].integer(), 4);
  EXPECT_EQ(player.text("m_Button2"), "140238");
  EXPECT_TRUE(player.sees("m_openBox"));
}

TEST_F(ResExchangeResViewTest, RowsGrowWithTheirRewards) {
  // Five rewards fit in a line and each further line adds 84: 6 give 150 + 84, 11 give 150 + 168.
  for (const auto& [rewards, height] : {std::pair{0, 150}, {5, 150}, {6, 234}, {11, 318}}) {
    const BarterRow row{.rewards = std::vector<Reward>(static_cast<std::size_t>(rewards))};
    EXPECT_EQ(ResExchangeResCell::sizeOf(row).height, height) << rewards;
  }
}

TEST_F(ResExchangeResViewTest, ABoxLeadsToItsStage) {
  Value info = json(R"({"type": 2, "type2": 71, "goods": []})");
  for (int i = 1; i <= 6; ++i) Value(info["goods"]).add({{"stage", i}, {"stageValue", i * 10}});
  fire("on_open_ActivityUI", {{"id", "57195"}});
  reply("goodsExchangeGoods.openUi", info);
  // The list is 400 high and a row at least 150, so the third stage can stand first only if the
  // tap on its box has scrolled there.
  player.tap("30");
  EXPECT_EQ(player.text("m_nameLabel"), "9440183(30, Cake)");
}

}  // namespace
}  // namespace kingdom
