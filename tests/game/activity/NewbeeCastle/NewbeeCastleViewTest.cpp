/*
 * Tests the rewards for castle levels, from the offer to the claim. Login sends
 * castleLevelUp.getLevel, and the reply, the highest level already claimed, helps decide whether
 * there is an offer; the window asks again on opening and lists the levels above it. Levels have
 * to be claimed in order, one request at a time, and each reply moves the list on by one.
 */
#include "GameFixture.h"
#include "engine/TableView.h"
#include "game/activity/NewbeeCastle/NewbeeCastleRewardCell.h"
#include "game/dailyActivity/DailyActivityManager.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class NewbeeCastleViewTest : public GameTest {
 protected:
  NewbeeCastleViewTest() {
    Value levels = Value::dictionary();
    // Level n gives 10 x n of its item, so an amount tells which level it comes from; 33 is the
    // last one.
    for (int level = 2; level <= 33; ++level) {
      levels.set(std::to_string(level),
                 {{"level", std::to_string(level)}, {"item", "5|11"}, {"num", std::to_string(level * 10)}});
    }
    game.data = json(R"({
      "texts": {"9401201": "Castle {0}", "105036": "Claim", "9440048": "First {0}"},
      "switches": {"newbee_castle_reward": true}, "cityLevel": 5
    })");
    game.data.set("groups", {{"newbee_castle_reward", levels},
                             {"event_conform", {{"1", {{"open", "1"}, {"level", "1"}, {"type", "10"}}}}}});
    place("NewbeeCastleView", "m_listNode", {0, 60}, {640, 500});
    place("NewbeeCastleView", "m_boxListTableView", {0, 620}, {300, 140});
    // Counts as a login and sends the first request, so sent() starts with one entry in each test.
    fire("on_init_data", {{"uid", "7"}});
  }
  void tell(const char* taken) { reply("castleLevelUp.getLevel", {{"castlelevel", taken}}); }
  bool isOffered() {
    return fire("onNewbeeCastleEvent", Value::dictionary(), "checkNewbeeCastleEnableState")["state"].flag();
  }
};

TEST_F(NewbeeCastleViewTest, ItIsOfferedUntilTheLastLevelIsClaimed) {
  EXPECT_FALSE(isOffered()) << "before the server has told";
  player.tick(16);
  EXPECT_EQ(sent(), "castleLevelUp.getLevel castleLevelUp.getLevel") << "the answer is lost";
  // Here the offer ends once both are at 33 or more: castle level plus honour, and the level
  // taken. 30 + 3 with 33 taken ends it, while 32 taken or 30 + 0 keeps it open.
  const struct {
    int castle;
    int honour;
    const char* taken;
    bool offered;
  } cases[] = {{5, 0, "5", true}, {30, 3, "32", true}, {30, 3, "33", false}, {30, 0, "33", true}, {33, 9, "33", false}};
  for (const auto& [castle, honour, taken, offered] : cases) {
    game.data.set("cityLevel", castle).set("cityHonour", honour);
    fire("on_init_data", {{"uid", "7"}});
    tell(taken);
    EXPECT_EQ(isOffered(), offered) << castle << " + " << honour << ", " << taken;
  }
  game.data.set("cityLevel", 5);
  EXPECT_EQ(DailyActivityManager::getInstance().getActivityData().size(), 1u);
  game.data.set("switches", Value::dictionary());
  EXPECT_FALSE(isOffered());
}

TEST_F(NewbeeCastleViewTest, LevelsAreClaimedInTheirOrder) {
  tell("1");
  fire("onNewbeeCastleEvent", Value::dictionary(), "openNewbeeCastleView");
  tell("3");
  EXPECT_TRUE(player.sees("Castle 4"));
  EXPECT_FALSE(player.sees("Castle 3"));
  EXPECT_TRUE(player.sees("9401200(4)")) << "its box";
  EXPECT_EQ(dynamic_cast<TableView&>(*player.find("m_listNode")->getChildren().front()).getCellCount(), 6)
      << "two levels ahead";
  // The second button belongs to level 5, which the castle has reached, but 4 comes first.
  player.tap("Claim#2");
  EXPECT_EQ(game.hints, std::vector<std::string>{"First 4"});
  player.tap("Claim");
  player.tap("Claim");
  EXPECT_EQ(lastSent(), json(R"({"level": 4})"));
  // Login, opening and one claim make three, so the second tap sent nothing.
  EXPECT_EQ(game.server.sent.size(), 3u);
  reply("castleLevelUp.reward", {{"reward", json(R"([{"type": 5, "value": 40}])")}});
  EXPECT_FALSE(player.sees("Castle 4"));
  player.tap("Claim");
  EXPECT_EQ(lastSent(), json(R"({"level": 5})"));
  reply("castleLevelUp.reward");
  EXPECT_TRUE(player.sees("Castle 6"));
  // Level 6 is next, but the castle stands at 5.
  EXPECT_FALSE(player.isEnabled("Claim"));
}

TEST_F(NewbeeCastleViewTest, ALevelShowsItsRewardsInAWindow) {
  place("NewbeeCastlePopupView", "m_touchNode", {40, 100}, {560, 600});
  // There is no row for 99, so no window opens.
  EXPECT_EQ(openWindow("game.activity.NewbeeCastle.NewbeeCastlePopupView", {{"castleLevelUp", 99}}), nullptr);
  openWindow("game.activity.NewbeeCastle.NewbeeCastlePopupView", {{"castleLevelUp", 12}});
  EXPECT_TRUE(player.sees("X120"));
  player.tap("m_okBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST(CastleRowTest, IsAsHighAsItsRewards) {
  const auto height = [](std::size_t items, std::int64_t next) {
    return NewbeeCastleRewardCell::sizeOf({.level = {5, std::vector<ItemData>(items)}, .next = next}).height;
  };
  // The heights fit 100 plus 34 for each reward, and 160 more if the row's level is next: 100 +
  // 102 + 160 = 362.
  EXPECT_EQ(height(3, 5), 362);
  EXPECT_EQ(height(1, 6), 134);
  EXPECT_EQ(height(0, 6), 100);
}

}  // namespace
}  // namespace kingdom
