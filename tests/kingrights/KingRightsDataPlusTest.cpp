/*
 * Checks the state behind the hall without its windows: when it is asked for, how answers change
 * it, and how skills and events become text. Most tests enter the hall, send a use where one is
 * needed, answer as the server and then read the singleton or the player's data. Answers are
 * matched to what was asked before, so a use has to be sent before its reply is played.
 */
#include "kingrights/KingRightsDataPlus.h"

#include "HallFixture.h"
#include "kingrights/skillTexts.h"
#include "kingrights/skillUse.h"

namespace kingdom {
namespace {

class KingRightsTest : public HallTest {
 protected:
  // Fetched anew each time, because "purge_controller" drops the old state in the middle of some
  // tests.
  KingRights& rights() { return KingRights::getInstance(); }
  Value playerField(const char* name) { return game.data["player"][name]; }
};

TEST_F(KingRightsTest, AHallThatIsNotWhollyConfiguredWaits) {
  Value rules = game.data["login"]["dataConfig"]["kingdomskill"];
  // The Value shares the dictionary inside game.data, so emptying "k3" here changes the game's own
  // settings.
  rules.set("k3", {});
  fire("data_init_end");
  EXPECT_FALSE(rights().hasSkills());
  EXPECT_EQ(rights().entries(1, 1), (KingRights::Entries{"11_1", "1501011_0"}));
  // "3001_1" stands nowhere in the fixture's settings: while the hall waits, this list is not yet
  // taken from them.
  EXPECT_EQ(rights().entries(2, 2), KingRights::Entries{"3001_1"});
  EXPECT_EQ(sentCount("skill.state.get"), 0u);
  rules.set("k3", "5_1");
  // The settings are complete now, but a client older than 2.0.12 still gets no hall. The state is
  // asked for just once, after both conditions hold.
  game.data.set("olderThan", {{"2.0.12", true}});
  fire("on_Imperial_enter");
  EXPECT_FALSE(rights().hasSkills());
  game.data.set("olderThan", Value::dictionary());
  fire("on_Imperial_enter");
  EXPECT_EQ(rights().entries(2, 1), KingRights::Entries{"5_1"});
  EXPECT_EQ(rights().entries(3, 1), KingRights::Entries{"4_1"});
  EXPECT_EQ(sentCount("skill.state.get"), 1u);
}

TEST_F(KingRightsTest, AnEntryTellsWhetherItsSkillCanBeUsed) {
  // The second part decides: "0" forbids the use, another number or no second part allows it. A
  // third part has no say, so "13_1_0" can be used.
  const std::tuple<const char*, const char*, bool> cases[]{{"1503008_0", "1503008", false},
                                                           {"1503008_2", "1503008", true},
                                                           {"1503008", "1503008", true},
                                                           {"13_1_0", "13", true}};
  for (const auto& [text, id, canUse] : cases) {
    const HallEntry entry(text);
    EXPECT_EQ(entry.skillId, id);
    EXPECT_EQ(entry.canUse, canUse) << text;
  }
}

TEST_F(KingRightsTest, TheStateIsAskedForUntilItComes) {
  const Value hall{{"path", ""}, {"actId", "kingrights"}};
  fire("data_init_end");
  refuseHall("skill.state.get");
  // The first request was refused, so the first opening asks again. The second opening finds that
  // question still unanswered and sends nothing, which makes two in total.
  for (int i = 0; i < 2; ++i) fire("open_act_popup", hall);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(sentCount("skill.state.get"), 2u);
  answer("skill.state.get", {{"pm", 5}});
  // Two openings were waiting for the state, but its arrival opens one window.
  EXPECT_EQ(game.popups.size(), 1u);
  game.popups.removeAll();
  fire("on_Imperial_enter");
  EXPECT_EQ(sentCount("skill.state.get"), 3u) << "the hall itself asks when it opens";
  // With the state at hand the window opens at once, without another answer.
  fire("open_act_popup", hall);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(KingRightsTest, WhoLogsOutAtTheDoorCanKnockAgain) {
  const Value hall{{"path", ""}, {"actId", "kingrights"}};
  // The second round logs out while the window still waits for its state. The new login must ask
  // afresh, and the wait left from the first round must not open a second window.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(game.popups.size(), 0u);
    fire("purge_controller");
    fire("data_init_end");
    fire("open_act_popup", hall);
  }
  answer("skill.state.get", {{"pm", 5}});
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(KingRightsTest, AUseChangesWhatTheServerTells) {
  enter({{"kss", record("13", {{"tut", 1}})}, {"uss", record("11", {{"tut", 2}})}, {"conVal", 5}});
  kingRightsSendUseSkillCMD("19", 0, "");
  // What the answer leaves out stays as it was, like "pm" at 1000 and the personal record of skill
  // 11. "replaceSkillId" removes the record of skill 13, and the event is added to the history.
  answer("skill.king.use", {{"km", 1900},
                            {"gold", 77},
                            {"conVal", 8},
                            {"kss", record("19", {{"tut", 1}, {"et", in(60)}})},
                            {"event", {{"diaId", "5"}}},
                            {"replaceSkillId", 13}});
  const KingRightData& hall = *rights().data();
  EXPECT_EQ(hall.km, 1900);
  EXPECT_EQ(hall.pm, 1000);
  EXPECT_TRUE(hall.kingdomRecord("19"));
  EXPECT_FALSE(hall.kingdomRecord("13"));
  EXPECT_TRUE(hall.personalRecord("11"));
  EXPECT_EQ(hall.khisn.size(), 1u);
  EXPECT_EQ(playerField("gold"), Value(77));
  // The player's own fields follow the hall: "yinBi" holds pm and "yinBiGongXian" holds conVal.
  EXPECT_EQ(playerField("yinBi"), Value(1000));
  EXPECT_EQ(playerField("yinBiGongXian"), Value(8));
}

TEST_F(KingRightsTest, TheGamesShopIsPaidWithWhatWasGiven) {
  enter();
  answer("kingdomShop.buy", {{"conVal", 3}});
  // As long as no conVal is known, a purchase does not create one.
  EXPECT_FALSE(rights().data()->conVal);
  rights().data()->conVal = 9;
  answer("kingdomShop.buy", {{"conVal", 3}});
  // The answer carries the new total, not the price: 9 becomes 3, not 6.
  EXPECT_EQ(rights().data()->conVal, 3);
}

TEST_F(KingRightsTest, ATheftTellsHowItWent) {
  // A successful theft gives a hint only if the amount is there too, and an amount without "op"
  // gives none.
  const std::pair<Value, const char*> cases[]{{{{"op", 1}, {"steal", 500}}, "Stolen: 500"},
                                              {{{"op", 1}}, ""},
                                              {{{"op", 2}}, "146340"},
                                              {{{"op", 0}}, "146023"},
                                              {{{"steal", 500}}, ""}};
  enter();
  for (const auto& [reply, hint] : cases) {
    game.hints.clear();
    kingRightsSendUseSkillCMD("1501011", 0, "");
    answer("skill.king.use", reply);
    EXPECT_EQ(lastHint(), hint) << reply;
  }
}

TEST_F(KingRightsTest, OldClientsLeaveOutWhatTheyCannotShow) {
  game.data.set("olderThan", {{"2.0.16", true}, {"2.0.14", true}});
  enter();
  // For a client this old the amount is not written to the player at all.
  EXPECT_FALSE(playerField("yinBi"));
  const auto harvest = [&] {
    kingRightsSendUseSkillCMD("1503008", 0, "");
    answer("skill.king.use", {{"skillId", 1503008}});
    // The calls are counted from the start of the test, so the 0 and then the 1 below show that
    // only the second harvest refreshed the map.
    return game.callsOf("LuaController", "refreshWorldMap").size();
  };
  EXPECT_EQ(harvest(), 0u);
  game.data.set("olderThan", Value::dictionary());
  EXPECT_EQ(harvest(), 1u);
}

TEST_F(KingRightsTest, TheHallsOfTwoKingdomsNeverMix) {
  enter();
  kingRightsSendUseSkillCMD("13", 0, "");
  // The use of skill 13 is still unanswered when the player turns to kingdom 9. From here on the
  // data are those of kingdom 9, and they are empty until its state comes.
  fire("show_act_popup_with_config", {{"path", "x"}, {"actId", "kingrights"}, {"config", 9}});
  ASSERT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(lastSent(), Value({{"serverid", "9"}}));
  EXPECT_FALSE(rights().data());
  EXPECT_FALSE(rights().getKingRightsCanOpIncrossServer());
  answer("skill.state.get", {{"km", 5}});
  // This reply belongs to the use sent at home. Kingdom 9 keeps its km of 5, and the 1900 shows up
  // below once the window has closed and the home state is back.
  answer("skill.king.use", {{"km", 1900}});
  EXPECT_EQ(rights().data()->km, 5);
  Value(game.data["player"]).set("officer", "216000");
  EXPECT_TRUE(rights().getKingRightsCanOpIncrossServer());
  game.popups.removeAll();
  // Closing the window asks for the state again, this time without a "serverid", which means the
  // player's own kingdom.
  EXPECT_EQ(lastSent(), Value());
  EXPECT_EQ(rights().data()->km, 1900);
}

TEST_F(KingRightsTest, WhoLogsOutLeavesNothingBehind) {
  enter();
  kingRightsSendUseSkillCMD("13", 0, "");
  fire("show_act_popup_with_config", {{"path", "x"}, {"actId", "kingrights"}, {"config", 9}});
  fire("purge_controller");
  const auto asked = sentCount("skill.state.get");
  // Closing the window of another kingdom normally asks for the home state. After a logout it must
  // stay silent.
  game.popups.removeAll();
  EXPECT_EQ(sentCount("skill.state.get"), asked);
  EXPECT_FALSE(rights().data());
  enter();
  // The use sent before the logout never got its reply. If it still counted as running, this
  // second one would be held back.
  kingRightsSendUseSkillCMD("13", 0, "");
  EXPECT_EQ(sentCount("skill.king.use"), 2u);
}

TEST_F(KingRightsTest, SkillsAreDescribedWithTheirAmounts) {
  // This replaces all texts of the fixture, so the patterns here are the only ones known.
  game.data.set("texts", {{"7", "{0}/{1}"}, {"8", "one {0}"}, {"146396", "{0}:{1}"}});
  Value rows = game.data["groups"]["kingdomskill"];
  const std::tuple<int, const char*, const char*, const char*> cases[]{
      {1, "a", "a/{1}", "one a"},    {1, "a;b;c", "b;c/{1}", "one b;c"}, {2, "a;b", "a;b/v", "one a;b"},
      {3, "a;b", "60/a", "one 60"},  {4, "a;b", "2/b", "one 2"},         {25, "a;b;c", "a:b", "a:b"},
      {5, "a", "{0}/{1}", "one {0}"}};
  // The rows are numbered from 500 in the order of the table. The record for "504" below therefore
  // belongs to the case of type 4, and moving the cases would give it to another one.
  int id = 500;
  for (const auto& [type, value, full, brief] : cases)
    rows.set(std::to_string(id++), {{"effectType", type},
                                    {"effectValue", value},
                                    {"value", "v"},
                                    {"sucRatio", "60"},
                                    {"tip", "7"},
                                    {"shotTip", "8"},
                                    {"costMaterial", "1;2;3"}});
  enter({{"kss", record("504", {{"tut", 5}})}});
  id = 500;
  for (const auto& [type, value, full, brief] : cases) {
    EXPECT_EQ(getKingRightsSkillTip(std::to_string(id), true).description, full) << type << value;
    EXPECT_EQ(getKingRightsSkillTip(std::to_string(id++), false).description, brief) << type << value;
  }
  // A skill without a row gives an empty description instead of an error.
  EXPECT_EQ(getKingRightsSkillTip("0", true).description, "");
}

TEST_F(KingRightsTest, EventsNameOfficesAndPlaces) {
  game.data.set("texts", {{"5", "{0}{1}{2}"}, {"146367", "{0}!{1}"}, {"146019", "{0}{1}{2}"}, {"146366", "{0}{1}{2}"}});
  // Missing parameters leave their placeholder, as in "ab{2}", but four give an empty text. Some
  // texts turn an office's id into its name, and 146366 also turns a point into coordinates: 1201
  // * 5 + 3 is 6008, shown as 3,5.
  const std::tuple<const char*, Value, const char*> cases[]{
      {"146367", Value::list({"216000"}), "King!"},
      {"5", Value::list({"a", "b"}), "ab{2}"},
      {"5", Value::list({"a", "b", "c"}), "abc"},
      {"146019", Value::list({"216001", "b", "c"}), "Dukebc"},
      {"146366", Value::list({"216001", "b", 1201 * 5 + 3}), "Dukeb ( 3,5 ) "},
      {"5", Value::list({"a", "b", "c", "d"}), ""},
      {"7", Value::list(), "7"},
  };
  for (const auto& [text, params, shown] : cases)
    EXPECT_EQ(getKingRightsHistory(HallEvent({{"diaId", text}, {"params", params}})), shown) << text << params;
}

}  // namespace
}  // namespace kingdom
