/*
 * Checks the page that sells packs during the expedition and the waiting page that takes its place
 * before the battle begins. The fixture sets the world clock, pushes two packs and reports stage
 * 3; the page then opens by its event, takes later news from the controller and counts down with
 * the clock.
 */
#include "ExpeditionFixture.h"

namespace kingdom {
namespace {

class FortressSellViewTest : public ExpeditionTest {
 protected:
  FortressSellViewTest() {
    place("FortressSellView", "m_listNode", {0, 300}, {640, 400});
    layouts["FortressShowCell"].size = Size{640, 105};
    game.clocks.setWorld(1'000'000);
    // The show types 51 and 53 lead to the first and third place, leaving the second empty. Ends
    // are in milliseconds, while the clock is in seconds.
    fire("onPush_insertNewLibao", json(R"([
      {"id": "p1", "type": "3", "show_type": "51", "dollar": "4.99", "time": "24", "end": 1108000000},
      {"id": "p3", "type": "3", "show_type": "53", "dollar": "9.99", "end": 1000060000}])"));
    expedition().endGetPointData(state(3));
  }
};

TEST_F(FortressSellViewTest, OffersAPackForEachPlace) {
  fire("on_open_FortressSellView");
  EXPECT_EQ(player.text("m_nameLabel"), "Crown");
  EXPECT_EQ(player.text("m_nameLabel#2"), "Gold") << "an entry with two values is none";
  // The pack ends in 108,000 seconds, or 30 hours, but its time runs in turns of 24, so 6 hours
  // remain of this one.
  EXPECT_EQ(player.text("m_timeLabel1"), "06:00:00") << "of its day";
  EXPECT_FALSE(player.sees("m_sellNode2"));
  EXPECT_EQ(player.text("m_timeLabel3"), "00:01:00");
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel3"), "00:00:59");
  EXPECT_EQ(player.text("m_leftCountryLabel"), "Home");
  player.tap("m_costBtn3");
  EXPECT_EQ(game.popups.size(), 2u) << "the pack, to look at and to buy";
}

TEST_F(FortressSellViewTest, ItNeedsItsPicturesAndTheEvent) {
  game.data.set("missingResources", json(R"({"fortress_face": true})"));
  EXPECT_FALSE(openPanel("game.fortress.FortressSellView"));
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100091"});
  game.data.set("activities", Value::dictionary());
  EXPECT_FALSE(openPanel("game.fortress.FortressSellView"));
  // Without the event the page stays closed silently; the one hint is still that of the missing
  // pictures.
  EXPECT_EQ(game.hints.size(), 1u);
}

TEST_F(FortressSellViewTest, UntilItBeginsAPageTellsWhen) {
  Value(game.data["activities"]["57155"]).set("name", "Expedition");
  // The empty list is needed, as the fixture has already told of both kingdoms and a missing list
  // would leave them.
  expedition().endGetPointData(json(R"({"state": 0, "kingdominfolist": [], "endTime": 1000060000})"));
  fire("on_open_FortressSellView");
  EXPECT_EQ(player.text("m_leftCountryLabel"), "170946");
  EXPECT_EQ(player.text("m_timeLabel1"), "00:01:00");
  EXPECT_EQ(player.text("m_timeLabel2"), "170970");
  expedition().endGetPointData(json(R"({"state": 1, "kingdominfolist": [{"serverid": 7, "name": "Home"}]})"));
  EXPECT_EQ(player.text("m_leftCountryLabel"), "Home");
  EXPECT_EQ(player.text("m_rightCountryLabel"), "140008");
  expedition().endGetPointData(state(2));
  EXPECT_EQ(player.text("m_rightCountryLabel"), "North");
  EXPECT_EQ(player.text("m_timeLabel2"), "170971");
  player.tick(70);
  // The countdown, whose end is still the one told first, stops at zero.
  EXPECT_EQ(player.text("m_timeLabel1"), "00:00:00");
}

}  // namespace
}  // namespace kingdom
