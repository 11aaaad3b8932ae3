/*
 * Drives the donation screen and the functions beneath it through the simulated game of
 * CivilizationTest. The constructor puts items, a shop offer and a nearly full period into
 * game.data; a test then opens the screen, taps its buttons, plays the server with reply() and
 * looks at labels, hints and requests. Opening the screen requests civilization.prestige.info, so
 * that name leads the lists of requests. Donations share the room left in the period, which is why
 * their order and a missing answer matter.
 */
#include "../CivilizationFixture.h"
#include "game/civilization/prestige/donations.h"

namespace kingdom {
namespace {

class DonationsTest : public CivilizationTest {
 protected:
  DonationsTest() {
    // Item 501 is also for sale and the player holds none of it, 502 has no shop offer but ten are
    // held, and 503 brings no points.
    Value(game.data["groups"]).set("reputation_donate", json(R"({
          "1": {"itemid": "501", "reputation_point": "20", "shop_id": "31"},
          "2": {"itemid": "502", "reputation_point": "20", "shop_id": "0"},
          "3": {"itemid": "503", "reputation_point": "0"}})"));
    game.data.set("items", json(R"({"501": {"name": "Cake", "count": 0, "uuid": "u1"},
                                    "502": {"name": "Chest", "count": 10, "uuid": "u2"},
                                    "503": {"name": "Stone", "count": 10, "uuid": "u3"}})"));
    game.data.set("shop", json(R"([{"id": "31", "item_id": "501", "sale_type": "10", "value1_type": "1", "value1": "30",
                                    "buy_times_daily": "5", "todayBuy": "1"}])"));
    // Of the 1000 points of a period this leaves room for 50, so three items of 20 points fill it
    // and the last one overshoots by 10.
    setPlayer("periodicLimit", 950);
    place("CivilizationDonateView", "m_listTableView", {0, 100}, {640, 600});
    layouts["CivilizationDonateCell"].size = Size{640, 150};
  }
  void open() {
    fire("onCivilizationEvent", {}, "openPrestigeDonateView");
    player.tick(0.2);
  }
};

TEST_F(DonationsTest, AsManyAreNeededAsFillTheRoom) {
  EXPECT_EQ(itemsToFill(50, 20), 3);
  EXPECT_EQ(itemsToFill(60, 20), 3);
  EXPECT_EQ(itemsToFill(0, 20), 0);
  EXPECT_EQ(itemsToFill(50, 0), 0) << "an item that brings nothing";
  const DonationItem chest{"502", 20, ""};
  EXPECT_EQ(donationOffer(chest).mostToGive(), 3);
  Value(game.data["items"]["502"]).set("count", 2);
  EXPECT_EQ(donationOffer(chest).mostToGive(), 2);
}

TEST_F(DonationsTest, WhatThePlayerHoldsIsGivenAtOnce) {
  open();
  player.tap("m_useBtn");
  EXPECT_EQ(player.text("m_infoLabel"), "190401(20, 50)");
  player.tap("190369");
  EXPECT_EQ(lastSent(), json(R"({"uuid": "u2", "num": 1})"));
  // The answer carries new totals, not differences: 950 + 20 = 970 for the period, and 9 of 10
  // chests.
  reply("civilization.prestige.donate", {{"periodicLimit", 970},
                                         {"item", {{"itemId", "502"}, {"count", 9}}},
                                         {"prestiges", report(0, 4520, 0)["prestiges"]}});
  EXPECT_EQ(player.text("m_numLabel#2"), "9");
  EXPECT_EQ(civilization().getNowDonate(), 970);
  EXPECT_EQ(civilization().getCivilizationPrestige(), 4520);
}

TEST_F(DonationsTest, WhatIsBoughtIsGivenAtOnce) {
  open();
  EXPECT_EQ(player.text("m_numLabel"), "1/5");
  player.tap("m_buyBtn");
  ASSERT_TRUE(game.dialogs.waiting());
  // Three bounds meet here: 100 gold at 30 each buys three, four of today's five purchases remain,
  // and three items fill the room.
  EXPECT_EQ(game.dialogs.waiting()->most, 3) << "the gold buys three, and so many fill the room";
  game.dialogs.waiting()->count = 2;
  game.dialogs.answer(true);
  // This arrives before the bought items do, so the donation must not take it for the purchase. It
  // goes out a tick later, without another tap.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(sent(), "civilization.prestige.info") << "other items have changed";
  player.tick(0.2);
  EXPECT_EQ(lastSent(), json(R"({"uuid": "u1", "num": 2})"));
  EXPECT_EQ(own("gold"), Value(40));
}

TEST_F(DonationsTest, ANewDayHasRoomForMore) {
  setPlayer("tomorrow_time", game.clocks.serverSeconds() + 60);
  setPlayer("periodicLimit", 1000);
  open();
  reply("civilization.prestige.info");
  Value(game.data["shop"][0]).set("todayBuy", "0");
  player.tick(61);
  reply("civilization.prestige.info", {{"periodicLimit", 0}});
  EXPECT_EQ(player.text("m_numLabel"), "0/5");
  player.tap("m_useBtn");
  EXPECT_EQ(player.text("m_infoLabel"), "190401(20, 1000)");
}

TEST_F(DonationsTest, NothingIsGivenForNothing) {
  open();
  player.tap("m_useBtn");
  reply("civilization.prestige.info", {{"periodicLimit", 1000}});  // an earlier donation has filled the room
  // The dialog was opened while there was room for 50, so the room has to be checked again on
  // confirming. The result is a hint instead of a request.
  player.tap("190369");
  EXPECT_EQ(game.hints, std::vector<std::string>{"5530048"});
  setPlayer("civilizationType", 0);
  fire("onCivilizationEvent", {{"periodicLimit", 0}}, "synCivPrestige");
  EXPECT_EQ(player.text("m_numLabel"), "0") << "nothing is sold";
  player.tap("m_useBtn");
  EXPECT_TRUE(player.sees("5530066")) << "who has no civilization chooses one first";
  EXPECT_EQ(sent().find("donate"), std::string::npos);
}

TEST_F(DonationsTest, OneDonationAtATimeSinceItMayFillTheRoom) {
  const auto give = [](const char* uuid, int count) { donate(uuid, count); };
  open();
  give("u2", 3);
  game.data["items"]["501"].set("count", 5);
  // The first donation is still unanswered, so this one is dropped and not queued.
  give("u1", 3);
  EXPECT_EQ(lastSent(), json(R"({"uuid": "u2", "num": 3})"));
  // After 16 seconds the wait for the answer is over and fresh figures are requested. The button
  // stays disabled until they come.
  player.tick(16);
  EXPECT_EQ(sent(), "civilization.prestige.info civilization.prestige.donate civilization.prestige.info");
  EXPECT_FALSE(player.isEnabled("m_useBtn")) << "nobody knows whether it has arrived";
  reply("civilization.prestige.info", {{"periodicLimit", 990}});
  give("u1", 3);
  // One item of 20 fills the room of 10, so the three asked for are cut to one.
  EXPECT_EQ(lastSent(), json(R"({"uuid": "u1", "num": 1})"));
}

TEST_F(DonationsTest, AFullPeriodAndTheLastLevelTakeNothing) {
  open();
  setPlayer("periodicLimit", 1000);
  player.tap("m_useBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"5530048"});
  setPlayer("civilizationPrestige", 9500);
  player.tap("m_buyBtn");
  // The second tap adds two hints, one for the last level and one for the full period. Once the
  // period is emptied below, a tap adds a single hint.
  EXPECT_EQ(game.hints, (std::vector<std::string>{"5530048", "5530260", "5530048"}));
  setPlayer("periodicLimit", 0);
  player.tap("m_useBtn");
  EXPECT_EQ(game.hints.size(), 4u);
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(question(), "");
}

}  // namespace
}  // namespace kingdom
