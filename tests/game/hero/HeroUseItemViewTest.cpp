/*
 * Checks how heroes are fed with experience items, first by the functions that choose and count
 * the items, then through the panel that sends the requests. All of it starts from one logged-in
 * hero and a small stock, and answers or pushed news change both. The panel allows one request at
 * a time and must also catch up with news that came while it was covered.
 */
#include "HeroFixture.h"
#include "engine/Label.h"
#include "game/hero/heroLevels.h"

namespace kingdom {
namespace {

/// Level 5 with 300 of 1000, and the next breakthrough at level 10.
class HeroUseItemViewTest : public HeroTest {
 protected:
  HeroUseItemViewTest() {
    Value levels = Value::dictionary();
    for (int level = 5; level < 12; ++level)
      levels.set(std::to_string(level), {{"level", level}, {"exp", 1000}, {"exp1", 50}});
    Value(game.data["groups"]).set("general_level", levels);
    setDiet("1");
    game.data.set("rows", json(R"({"1": {"para": "1000", "name": "Scroll"}, "2": {"para": "100", "name": "Saga"},
                                "3": {"para": "10"}, "4": {"para": "10"}, "5": {"para": "10"}})"));
    // Only the first two items can be fed to Wulf. The third is for hero 535010, whose id merely
    // begins like his, the fourth is used up, and the fifth has another type2.
    game.data.set("items", json(R"({
      "1": {"name": "Scroll", "count": 10, "type": 3, "type2": 14, "para2": "1000", "uuid": "u1"},
      "2": {"name": "Saga", "count": 1, "type": 3, "type2": 14, "para2": "100", "para3": "53502;53501", "uuid": "u2"},
      "3": {"count": 1, "type": 3, "type2": 14, "para2": "9000", "para3": "535010"},
      "4": {"count": 0, "type": 3, "type2": 14, "para2": "9000"},
      "5": {"count": 1, "type": 3, "type2": 1, "para2": "9000"}})"));
    logIn(R"({"generallist": [{"id": 53501, "level": 5, "exp": 300, "state": 1}]})");
  }
  // The table row is shared, so the change also holds for the hero that is already logged in.
  void setDiet(const char* diet) { Value(game.data["groups"]["general_base"]["53501"]).set("lord_exp", diet); }
  const Hero& wulf() { return *heroes().hero("53501"); }
};

TEST_F(HeroUseItemViewTest, ItemsAreWorthWhatTheHeroCanStillGain) {
  // Five levels of 1000 lie between level 5 and the cap at 10, and 300 are already there: 5000 -
  // 300 = 4700.
  EXPECT_DOUBLE_EQ(experienceToCap(wulf()), 4700);
  // 4700 / 1000 is rounded up, so the fifth scroll may be partly wasted.
  EXPECT_EQ(mostToFeed("1", 4700), 5);
  EXPECT_EQ(mostToFeed("1", 0), 0);
  // 47 would fit, but there is only one.
  EXPECT_EQ(mostToFeed("2", 4700), 1) << "what the player has";
  push("push.general.info", R"({"generallist": [{"id": 53501, "level": 10, "exp": 300, "state": 1}]})");
  EXPECT_DOUBLE_EQ(experienceToCap(wulf()), 0) << "at its cap";
}

TEST_F(HeroUseItemViewTest, HeroesTakeWhatIsForThem) {
  using Ids = std::vector<std::string>;
  const auto itemsFor = [&](const char* diet) {
    setDiet(diet);
    return itemsToFeed(wulf());
  };
  // Diet "1" allows general items besides those that name the hero, "0" only the latter, and an
  // empty one nothing.
  EXPECT_EQ(itemsFor("1"), (Ids{"2", "1"})) << "their own first";
  EXPECT_EQ(itemsFor("0"), Ids{"2"});
  EXPECT_EQ(itemsFor(""), Ids{});
}

TEST_F(HeroUseItemViewTest, FeedingMovesTheBarAndUsesItemsUp) {
  openPanel("game.hero.HeroUseItemView", {{"heroId", "53501"}});
  EXPECT_EQ(player.text("m_timeLabel"), "300/1000");
  player.tap("m_useBtn");
  player.tap("m_useBtn");
  // The first row is the Saga, as it names Wulf. It is sent by its uuid, and the second tap adds
  // no request.
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "goods": "u2", "count": 1})"));
  // A count of 0 removes the Saga, so the Scroll moves up to the first row.
  reply("newgeneral.addexp", json(R"({"generallist": [{"id": 53501, "level": 6, "exp": 400, "state": 1}],
                                      "expitem": {"itemId": 2, "count": 0}})"));
  EXPECT_EQ(player.text("m_timeLabel"), "400/1000");
  EXPECT_EQ(player.text("m_nameLabel"), "Scroll") << "the first row now";
  openPanel("game.sample.SampleMainView");
  push("push.general.info", R"({"generallist": [{"id": 53501, "level": 6, "exp": 500, "state": 1}]})");
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_timeLabel"), "500/1000");
}

TEST_F(HeroUseItemViewTest, WhatIsOfUseIsKnownOnlyAfterTheFirstMeal) {
  openPanel("game.hero.HeroUseItemView", {{"heroId", "53501"}});
  player.tap("m_useBtn");
  player.tap("m_useBtn");
  player.tap("m_useBtn");
  EXPECT_EQ(game.popups.size(), 1u) << "no other item while the hero eats";
  EXPECT_EQ(sent(), "newgeneral.addexp");
  // A refusal ends the waiting too. The next tap opens a second window, which the taps before the
  // answer didn't.
  refuse("newgeneral.addexp", "E1");
  player.tap("m_useBtn");
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
