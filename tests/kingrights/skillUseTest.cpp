/*
 * Checks what a skill costs, who may use it and when a use is really sent. The price and office
 * tests call checkKingrightsPrivilige with rows of their own, while the others go through
 * kingRightsSendUseSkillCMD and the shared KingRights data. A false from the latter means the use
 * was refused; a true doesn't prove that anything was sent, so the tests count commands as well. A
 * use occupies the hall until it is answered, refused or, when lost, until the hall's state has
 * been asked for again.
 */
#include "kingrights/skillUse.h"

#include "HallFixture.h"

namespace kingdom {
namespace {

class HallUseTest : public HallTest {
 protected:
  // The id is fixed because these cases differ in their rows alone.
  static KingSkill skill(const Value& row) { return {"9", row}; }
  bool use(const std::string& id, int option = 0) { return kingRightsSendUseSkillCMD(id, option, ""); }
};

TEST_F(HallUseTest, APriceGrowsWithEachUseAndIsWhatThePlayerGivesWhenAllPayTogether) {
  // Prices by earlier uses: none costs 100, one 200, and five take the last price, 300. A record
  // without a count is taken as one use.
  const Value byUse{{"costMaterial", "100;200;300"}};
  // Here the option picks the gift, counted from 1: option 2 gives 50, and option 3, past the end,
  // stays at 50. Option 0 costs nothing. A needToRelease of "0" falls back to costMaterial, hence
  // the 70 in the last case.
  const Value collected{{"costMaterial", "1000"}, {"needToRelease", "10;50"}};
  const Value oneGift{{"costMaterial", "1000"}, {"needToRelease", "40"}};
  const struct {
    Value row;
    Value record;  ///< nothing for a skill that was never used
    int option;
    std::int64_t price;
  } cases[]{
      {byUse, {}, 0, 100},
      {byUse, Value::dictionary(), 0, 200},
      {byUse, {{"tut", 1}}, 0, 200},
      {byUse, {{"tut", 5}}, 0, 300},
      {collected, {}, 0, 0},
      {collected, {}, 1, 10},
      {collected, {}, 2, 50},
      {collected, {}, 3, 50},
      {oneGift, {}, 0, 0},
      {oneGift, {}, 1, 40},
      {{{"costMaterial", "70"}, {"needToRelease", "0"}}, {}, 1, 70},
  };
  for (const auto& each : cases) {
    // An empty Value means no record and becomes a null pointer, while an empty dictionary is a
    // record without fields. The two give different prices.
    const auto record = each.record ? std::optional(KingSkillRecord(each.record)) : std::nullopt;
    EXPECT_EQ(checkKingrightsPrivilige(skill(each.row), record ? &*record : nullptr, each.option).cost, each.price)
        << each.row << each.record << each.option;
  }
}

TEST_F(HallUseTest, TheftsGetDearerUpToABound) {
  const KingSkill theft("1501011", {{"costMaterial", "100"}});
  const auto price = [&](const Value& record) {
    const auto stands = KingSkillRecord(record);
    return checkKingrightsPrivilige(theft, &stands, 0).cost;
  };
  // The prices fit 50 more for each earlier use: 100 + 3 * 50 = 250. Five uses would make 350 but
  // are held at 300.
  EXPECT_EQ(price({{"tut", 3}}), 250);
  EXPECT_EQ(price({{"tut", 5}}), 300);
  EXPECT_EQ(price(Value::dictionary()), 100);
  EXPECT_EQ(checkKingrightsPrivilige(theft, nullptr, 0).cost, 100);
  // Without the contents of k9 the increase is gone and the plain price is left.
  Value(game.data["login"]["dataConfig"]["kingdomskill"]).set("k9", {});
  EXPECT_EQ(price({{"tut", 3}}), 100);
}

TEST_F(HallUseTest, SomeSkillsNeedAnOffice) {
  using Right = SkillPrice::Right;
  // Offices needed, the player's own, and the verdict. "0" asks for none, and one match in a list
  // is enough. A miss is reported differently for a single office and for several. An empty
  // requirement is compared like an office, so it fits only a player whose own is empty.
  const std::tuple<const char*, const char*, Right> cases[]{
      {"0", "", Right::Held},
      {"216000", "216000", Right::Held},
      {"216000", "216001", Right::OtherOffice},
      {"216000;216001", "216001", Right::Held},
      {"216000;216001", "216002", Right::NoneOfTheOffices},
      {"", "", Right::Held},
      {"", "216001", Right::OtherOffice},
  };
  for (const auto& [offices, own, right] : cases) {
    Value(game.data["player"]).set("officer", own);
    EXPECT_EQ(checkKingrightsPrivilige(skill({{"privilige", offices}}), nullptr, 0).check, right) << offices << own;
  }
}

TEST_F(HallUseTest, AUseIsRefusedForTheFirstReasonThatHolds) {
  // While skill 8 runs, its effect keeps skill 14 from being used. The refusals below are met in
  // order: unknown skill, game too old, blocked by skill 8, too little km.
  Value(game.data["groups"]["kingdomskill"]).set("8", {{"effectType", "8"}, {"effectValue", "14;0;146346"}});
  Value(game.data["groups"]["kingdomskill"]["14"]).set("needEdition", "3.0.0");
  enter({{"km", 10}, {"kss", record("8", {{"et", in(60)}})}});
  EXPECT_FALSE(use("77"));
  EXPECT_EQ(lastHint(), "");
  game.data.set("olderThan", {{"3.0.0", true}});
  EXPECT_FALSE(use("14"));
  EXPECT_EQ(lastHint(), "145035");
  game.data.set("olderThan", Value::dictionary());
  EXPECT_FALSE(use("14"));
  EXPECT_EQ(lastHint(), "Not now");
  // Skill 8 ran for 60 seconds; now that it is over, the next reason shows, and 10 km are too few.
  player.tick(61);
  EXPECT_FALSE(use("14"));
  EXPECT_EQ(lastHint(), "146322");
  KingRights::getInstance().data()->km = 50;
  // The use passes the other checks but isn't sent, since the player holds no fitting office. The
  // count below proves it.
  EXPECT_TRUE(use("14")) << "who lacks the office isn't told";
  EXPECT_EQ(sentCount("skill.king.use"), 0u);
  Value(game.data["player"]).set("officer", "216001");
  EXPECT_TRUE(use("14"));
  EXPECT_EQ(sentCount("skill.king.use"), 1u);
  // Skill 11 is paid from pm, and a lack of it has a hint of its own.
  KingRights::getInstance().data()->pm = 99;
  EXPECT_FALSE(use("11"));
  EXPECT_EQ(lastHint(), "146001");
}

TEST_F(HallUseTest, AKingdomUsesOneSkillAtATime) {
  // Three ways for a use to end. The lost one comes last because it leaves the hall waiting for
  // its state, which the steps after the loop rely on.
  const std::pair<const char*, std::function<void()>> endings[]{
      {"answered", [&] { answer("skill.king.use"); }},
      {"refused", [&] { refuseHall("skill.king.use"); }},
      {"lost", [&] { player.tick(16); }},
  };
  enter();
  std::size_t times = 0;
  for (const auto& [name, end] : endings) {
    EXPECT_TRUE(use("13"));
    // Accepted but not sent, since 13 is still under way. It posts no start of its own either.
    EXPECT_TRUE(use("19"));
    EXPECT_EQ(sentCount("skill.king.use"), ++times) << name;
    EXPECT_EQ(posted(kingdomUseRuns).size(), times);
    EXPECT_EQ(posted(kingdomUseEnded).size(), times - 1);
    end();
    EXPECT_EQ(posted(kingdomUseEnded).size(), times);
  }
  EXPECT_EQ(KingRights::getInstance().data()->km, 2000);
  EXPECT_TRUE(use("13"));
  // After a loss the new use is held back until the state is known; its end is still posted, so
  // that nothing waits forever.
  EXPECT_EQ(sentCount("skill.king.use"), times) << "the server may have heard of the lost one";
  answer("skill.state.get", {{"km", 1900}});
  EXPECT_EQ(posted(kingdomUseEnded).size(), times + 1) << "whoever waits for the hall goes on";
  EXPECT_TRUE(use("13"));
  EXPECT_EQ(sentCount("skill.king.use"), times + 1);
}

TEST_F(HallUseTest, ADoubleTapPaysOnce) {
  enter();
  EXPECT_TRUE(use("11"));
  // The second tap returns true like the first but sends nothing until the answer has come.
  EXPECT_TRUE(use("11"));
  EXPECT_EQ(sentCount("skill.personal.use"), 1u);
  EXPECT_EQ(lastSent(), Value({{"skillId", "11"}}));
  answer("skill.personal.use", {{"pm", 900}});
  EXPECT_TRUE(use("11"));
  EXPECT_EQ(sentCount("skill.personal.use"), 2u);
}

TEST_F(HallUseTest, TheGameUsesASkillAndAsksForTheHarvest) {
  const auto canHarvest = [&](int kind) { return layer->call("checkKingRightsSkill", "", kind); };
  // There is no enter() in this test, so the hall starts without data and the use can't be judged
  // yet.
  fire("use_KingRightsSkill", {{"id", "16"}, {"index", 5}});
  EXPECT_EQ(canHarvest(17), Value(0)) << "nothing is known yet";
  answer("skill.state.get", {{"km", 10}, {"kss", record("13", {{"cd", in(60)}})}});
  EXPECT_EQ(canHarvest(17), Value(1));
  EXPECT_EQ(canHarvest(16), Value(0));
  // After this call the answer for 17 falls back to 0, although no new state has come from the
  // server.
  KingRights::getInstance().getKingRightsSkillAndState("1503008_0");
  EXPECT_EQ(canHarvest(17), Value(0));
  fire("use_KingRightsSkill", {{"id", "13"}, {"index", 5}});
  // Skill 13 is still cooling down for its 60 seconds, so a hint comes and nothing is sent.
  EXPECT_EQ(lastHint(), "146323");
  fire("use_KingRightsSkill", {{"id", "16"}, {"index", 5}});
  EXPECT_EQ(lastSent(), Value({{"skillId", "16"}, {"value", "5"}}));
}

}  // namespace
}  // namespace kingdom
