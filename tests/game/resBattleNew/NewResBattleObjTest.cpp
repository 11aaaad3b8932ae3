/*
 * Checks the model of the resource battle: its stage and the time left, what the server's detail
 * adds to them and how a list of treasures is counted. The current battle is made from the switch,
 * the activity and its row, and is absent while the switch is off. Its detail comes later and
 * replaces the end that the activity gave.
 */
#include "game/resBattleNew/NewResBattleObj.h"

#include "GameFixture.h"
#include "game/resBattleNew/NewResBattleData.h"

namespace kingdom {
namespace {

class NewResBattleObjTest : public GameTest {
 protected:
  NewResBattleObjTest() {
    game.data = json(R"({"switches": {"new_spr_open": true}, "rows": {"57158": {"id": "57158", "type": "38"},
      "1": {"quality": "1"}, "2": {"quality": "2"}, "3": {"quality": "3"}, "4": {"name": "5"}},
      "activities": {"57158": {"id": "57158", "state": 1, "endTime": 1060}}})");
    game.clocks.set(1000);
  }
};

TEST_F(NewResBattleObjTest, TheGameListsHowLongEachStateTakes) {
  EXPECT_EQ(fire("on_get_res_new_battle_point"), json(R"({"point": "0"})"));
  const auto battle = NewResBattleObj::current();
  ASSERT_TRUE(battle);
  EXPECT_EQ(battle->getGameTickStr(), "149645(00:01:00)");
  EXPECT_EQ(battle->getCurActivityStageAndLeftTime(), (StageAndTime{ActivityStage::Coming, 60}));
  // The end was at 1060, so 940 seconds too late still gives 0.
  game.clocks.set(2000);
  EXPECT_EQ(battle->secondsLeft(), 0);

  fire("on_objForLua_requestActivityDetail", battle);
  refuse("newResourcebattle.activity.show", "E1");
  EXPECT_TRUE(game.hints.empty()) << "the player has asked for nothing";
  battle->requestActivityDetail();
  reply("newResourcebattle.activity.show",
        json(R"({"endTime": 2090000, "centerPoint": 77, "remainResInfo": "1;3|2;4"})"));
  EXPECT_EQ(battle->secondsLeft(), 90);
  EXPECT_EQ(battle->getTreasures(), "1;3|2;4");
  fire("on_onClickFlySystem", {{"msgId", "149622"}});
  EXPECT_EQ(asked("LuaController", "gotoWorldTile"), Value::list({77}));

  game.data = json(R"({"rows": {"57158": {"id": "57158", "type": "38"}}, "activities": {"57158": {"id": "57158"}}})");
  EXPECT_FALSE(NewResBattleObj::current()) << "it is switched off";
}

TEST_F(NewResBattleObjTest, TreasuresAreCountedByQuality) {
  // Parts are an id and a count. Quality 1 gets 3 and 1, together 4. Id 4 has no quality, so its
  // 10 go into the sum alone: 3 + 4 + 5 + 1 + 10 = 23. Parts with one or three fields and the
  // empty one at the end are left out.
  const TreasuresLeft left = countTreasures("1;3|2;4|3;5|1;1|4;10|2|2;1;1|");
  EXPECT_EQ(left.ofQuality, (std::array<std::int64_t, 6>{4, 4, 5, 0, 0, 0}));
  EXPECT_EQ(left.all, 23);
}

}  // namespace
}  // namespace kingdom
