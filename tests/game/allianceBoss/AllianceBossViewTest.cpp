/*
 * Tests the alliance boss screen from opening to summoning, donating, rewards and ranking. Opening
 * it asks the server for the state, and replies and pushes then update the same state, often only
 * in the fields they name. Summoning takes two steps: the screen notes the boss or moves the map,
 * and a later event with a boss and a point sends the command. Several tests let news arrive
 * between a tap and its confirmation, since other members act on the same bosses.
 */
#include "AllianceBossFixture.h"

namespace kingdom {
namespace {

class AllianceBossViewTest : public AllianceBossTest {
 protected:
  void open() { fire("open_alliance_boss"); }
};

TEST_F(AllianceBossViewTest, WaitsForItsArt) {
  // Without the art the screen must not open at all; the player gets a hint instead.
  game.data.set("missingResources", {{"dragonCave", true}});
  open();
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100091"});
}

TEST_F(AllianceBossViewTest, TheFirstBossOfADayIsFree) {
  open();
  EXPECT_EQ(sent(), "al.boss.info");
  EXPECT_EQ(player.text("m_desLabel"), "2910509");
  EXPECT_EQ(player.text("m_numLabel"), "152557");
  player.tap("witches");
  // The witches are closed on this day, so their price of 10 is shown instead of the text for a
  // free boss.
  EXPECT_EQ(player.text("m_numLabel"), "10") << "closed today";
  player.tap("ogres");
  // One summon today ends the free offer: the price of 10 appears, and the counter reads 1 of the
  // 2 that the rules allow.
  tell(R"({"stock": 5, "summoned": 1})");
  EXPECT_EQ(player.text("m_desLabel"), "2910510");
  EXPECT_EQ(player.text("m_numLabel"), "10");
  EXPECT_EQ(player.text("m_putCntLabel"), "29105201/2");
}

TEST_F(AllianceBossViewTest, ABossIsSummonedNearTheCityOrWhereThePlayerLooks) {
  open();
  player.tap("m_mainNode");
  EXPECT_EQ(question(), "2910522(ogres, Lv.1)");
  game.dialogs.answer(true);
  // Away from the map the choice is only noted in the world data, and the screen closes.
  EXPECT_EQ(game.data["world"]["allianceBossPutId"], Value("b1"));
  EXPECT_EQ(game.data["world"]["addMonsterPoint"], Value(-1));
  EXPECT_EQ(game.popups.size(), 0u);

  game.data.set("scene", 11);
  for (const int kingdom : {7, 8}) {
    game.data["player"].set("currentServerId", kingdom);
    open();
    player.tap("m_mainNode");
    game.dialogs.answer(true);
    // The last input is (-1, 30) and the city lies at (400, 200). In the home kingdom, 7, the
    // negative x is replaced by the city's and y is kept, which gives (400, 30). In kingdom 8 the
    // city's own point is used.
    EXPECT_EQ(asked("WorldMapView", "gotoTilePoint")[0], json(kingdom == 7 ? "[400, 30]" : "[400, 200]"));
  }

  // The event must name a boss; a point alone sends nothing.
  fire("start_put_allianceBoss", {{"index", 7}});
  EXPECT_EQ(sent().find("al.boss.put"), std::string::npos) << "no boss is named";
  fire("start_put_allianceBoss", {{"bossId", "b1"}, {"index", 7}});
  EXPECT_EQ(lastSent(), json(R"({"id": "b1", "point": 7})"));
}

TEST_F(AllianceBossViewTest, WhileOneFightsAllWaysLeadToIt) {
  open();
  // The end is 60 seconds after the fixture's clock, hence the countdown of one minute.
  tell(R"({"stock": 50, "summoned": 1, "alive": {"id": "b1", "point": 6011, "endTime": 1700179260}})");
  EXPECT_EQ(player.text("m_desLabel"), "2910512 X:6 Y:5");
  EXPECT_EQ(player.text("m_timeLabel"), "00:01:00");
  // The second row is not the boss that fights, so its question differs from that of the first
  // row, which is.
  player.tap("m_mainNode#2");
  EXPECT_EQ(question(), "2910521");
  game.dialogs.answer(false);
  player.tap("m_mainNode");
  EXPECT_EQ(question(), "2910519");
  // A yes leads to the map, scene 11, at the boss's point.
  game.dialogs.answer(true);
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 6011]"));

  open();
  player.tap("witches");
  player.tap("m_mainNode");
  EXPECT_EQ(question(), "") << "closed today";
}

TEST_F(AllianceBossViewTest, WhatIsOverCountsNoMore) {
  open();
  tell(R"({"stock": 50, "summoned": 2, "levels": {"9": 2},
           "alive": {"id": "b1", "point": 6011, "endTime": 1700179260}})");
  // One second past the end of the boss the screen asks for the state again by itself.
  player.tick(61);
  EXPECT_EQ(sent(), "al.boss.info al.boss.info") << "its time on the map";
  // The new state hasn't arrived yet, but the boss's time is over, so the old entry must no longer
  // lead anywhere.
  player.tap("m_mainNode#2");
  EXPECT_EQ(question(), "") << "there is nothing to go to";
  // An empty "alive" means that no boss is there. Two summons use up the day's limit of 2.
  reply("al.boss.info", json(R"({"summoned": 2, "alive": {}})"));
  EXPECT_EQ(player.text("m_desLabel"), "2910518");

  // Midnight has passed, so the count of the day before no longer holds and the state is asked for
  // once more.
  game.clocks.set(friday + 86400);
  player.tick(1);
  EXPECT_EQ(sent(), "al.boss.info al.boss.info al.boss.info") << "the day";
  reply("al.boss.info", json(R"({"summoned": 0})"));
  EXPECT_EQ(player.text("m_numLabel"), "152557");
  player.tap("witches");
  EXPECT_EQ(player.text("m_desLabel"), "2910509") << "Saturday";

  // The reference is held across a change of alliance, which resets the state. The groups must
  // therefore stay in place in memory when stock and counts are cleared.
  const auto& ogres = AllianceBossController::bosses().groups.front();
  Value(game.data["player"]).set("allianceId", "other");
  EXPECT_EQ(AllianceBossController::bosses().stock, 0) << "the time in an alliance";
  EXPECT_EQ(ogres.name, "ogres") << "its reader goes on";
}

TEST_F(AllianceBossViewTest, WhatOthersDoMeanwhileCounts) {
  open();
  tell(R"({"stock": 50, "summoned": 0})");
  player.tap("m_mainNode");
  // The push arrives while the question is still open. The yes must be judged by the new state, so
  // nothing is summoned and the screen stays.
  tell(R"({"summoned": 1, "alive": {"id": "b2", "point": 6011, "endTime": 1700179260}})");
  game.dialogs.answer(true);
  EXPECT_EQ(game.popups.size(), 1u) << "another member has summoned one";
  Value(game.data["items"]["900"]).set("count", 9);
  // The label follows the new count of items when this notice comes.
  CCSafeNotificationCenter::postNotification("msg.tool.change");
  EXPECT_EQ(player.text("m_btnNumLabel"), "9");
}

TEST_F(AllianceBossViewTest, MembersDonateWhatTheyHave) {
  open();
  player.tap("m_donateBtn");
  player.type("m_editNode", "5");
  player.tap("m_useBtn");
  EXPECT_EQ(lastSent(), json(R"({"num": 5})"));
  // The first donation has no reply yet, so the tap must not open the panel for the amount.
  player.tap("m_donateBtn");
  EXPECT_EQ(game.popups.size(), 1u) << "one donation at a time";
  // The reply sets both the alliance's stock and the player's remaining items. With none left, the
  // next tap sends nothing, as the list of commands shows.
  reply("al.boss.donate", json(R"({"stock": 1005, "itemCount": 0})"));
  EXPECT_EQ(player.text("m_allNumLabel"), "1,005");
  EXPECT_EQ(player.text("m_btnNumLabel"), "0");
  player.tap("m_donateBtn");
  EXPECT_EQ(sent(), "al.boss.info al.boss.donate");
}

TEST_F(AllianceBossViewTest, ADonationIsSentOnceAlsoWhenTheScreenIsOpenedAgain) {
  // Answers the request for the state while it is being sent, so the screen has to cope with data
  // before opening is complete.
  game.server.receiving = [this](const auto& command) {
    if (command.name == "al.boss.info") reply("al.boss.info", {{"stock", 77}});
  };
  open();
  EXPECT_EQ(player.text("m_allNumLabel"), "77") << "it came while it was asked for";
  player.tap("m_donateBtn");
  player.tap("m_useBtn");
  // The donation is still unanswered when the screen closes. That it is pending must outlive the
  // screen, or the reopened one would let the player donate twice.
  game.popups.removeAll();
  open();
  player.tap("m_donateBtn");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(AllianceBossViewTest, RewardsAreShownWhenTheyArriveUnlessOtherBossesAre) {
  game.data.set("rewards", json(R"({"r1": [{"type": 5, "value": 30}], "r2": [{"type": 5, "value": 60}]})"));
  open();
  player.tap("m_awardButton");
  EXPECT_EQ(question(), "") << "the row itself isn't tapped";
  // Changing the group before the rewards arrive cancels their display, so no popup appears over
  // the wrong bosses.
  player.tap("witches");
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("ogres");
  player.tap("m_awardButton#2");
  // A push that changes nothing must not cancel the pending display as a change of group does.
  tell("{}");
  player.tick(1);
  EXPECT_EQ(player.text("m_titleLabel"), "138108");
}

TEST_F(AllianceBossViewTest, TheRankingIsOfOneGroupAndScope) {
  open();
  player.tap("m_rankBtn");
  // Times come as text in milliseconds: "61999" is cut to 61 seconds, shown as 00:01:01. The entry
  // without an abbreviation is to appear without brackets.
  reply("al.boss.rank", json(R"({"ranks": [
    {"group": "9", "scope": 1, "levels": [{"level": 2, "list": [
      {"rank": 2, "abbr": "NOR", "name": "Northmen", "time": "61999"}, {"rank": 4, "name": "Wolves"}]}]},
    {"group": "9", "scope": 2, "levels": [{"level": 3, "list": [{"rank": 1, "name": "Far ones"}]}]}]})"));
  EXPECT_EQ(player.text("m_lvLabel"), "Lv.2");
  EXPECT_EQ(player.text("m_allianceLabel"), "(NOR)Northmen");
  EXPECT_EQ(player.text("m_timeLabelRank"), "00:01:01");
  // Rank 2 shows no number, so the first number found is the 4 of the next row.
  EXPECT_EQ(player.text("m_numLabel"), "4") << "the second one has a medal";
  // This button switches from scope 1 to scope 2, where the ogres have a different list.
  player.tap("m_allButton");
  EXPECT_EQ(player.text("m_allianceLabel"), "Far ones");
  // The ranking has no entry for the witches, so the list must be empty rather than keep the rows
  // of the ogres.
  player.tap("witches");
  EXPECT_THROW(player.find("m_allianceLabel"), Error);
  player.tap("ogres");
  EXPECT_EQ(player.text("m_allianceLabel"), "Far ones") << "the scope stays";
}

}  // namespace
}  // namespace kingdom
