/*
 * Plays the wheel game from opening to prizes, with scripted server replies and a simulated clock.
 * A spin sends goldwheel.wheel. Its reply books gold and items at once, while the wheel, the
 * progress bar and the tab counters catch up as engine.run moves time on. Other tests cover late
 * or absent answers, free spins, level and end limits, winners' notices and the ranking window.
 * The order of replies and elapsed seconds matters, since buttons stay disabled until the wheel is
 * back at rest.
 */
#include "GameFixture.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "screen/game.h"

namespace kingdom {
namespace {

/// Spins cost 20 gold, of which the player has 1000. A ring stands on the plates 2 and 7 of the first wheel.
class GoldBoxViewTest : public GameTest {
 protected:
  // The city level equals the first wheel's limitlevel of 5, so spinning is just allowed. The end
  // time is 90000 seconds after the clock's start at 1700000000, which the countdowns below also
  // count from.
  GoldBoxViewTest() {
    game.data = json(R"({
      "rows": {"71": {"name": "Scroll", "color": "2"}, "72": {"name": "Ring"}, "73": {"name": "Crown"}},
      "items": {"71": {"count": 1}, "72": {"count": 0, "uuid": "r"}, "73": {"count": 0}},
      "groups": {"golden_roulette": {
        "11": {"id": "11", "index": "1", "gold": "20", "limitlevel": "5", "important": "72", "rewardSendTime": "90",
               "item": "71;72;71;73;71;71;72;71;71;71;71;71", "item_num": "1;2;3;4;5;6;7;8;9;10;11;12",
               "rewardtype1": "71;3|72;1", "rewardtype2": "73;1", "rewardtype3": "71;9"},
        "12": {"id": "12", "index": "2", "gold": "50", "item": "73", "item_num": "1"},
        "13": {"id": "13", "index": "3", "gold": "100", "item": "73", "item_num": "9"}}},
      "activities": {"57153": {"endTime": 1700090000}},
      "goldBox": {"goldBoxCostDiscount": 80, "goldBoxScoreQingtong": 1, "goldBoxScoreBaiyin": 5,
                  "goldBoxScoreHuangjin": 20},
      "goldBoxEnd": 1700090000,
      "cityLevel": 5, "player": {"uid": "7", "gold": 1000}})");
  }
  // The window is usable only after its goldwheel.info request is answered, so state is that first
  // answer. One second passes here, which later countdowns must take into account.
  void open(const char* state = "{}") {
    fire("open_ActivityGoldBox");
    reply("goldwheel.info", json(state));
    engine.run(1);
    for (int i = 0; i < 2; ++i) player.tap("m_clickBtn_Quick");  // off, after the first time in a hurry
  }
  // The wheel has twelve plates 30 degrees apart, so plate n is reached at (n - 1) * 30 degrees.
  double angle() { return player.find("m_turnCenterNode")->getRotation(); }
  std::int64_t held(const char* item) { return game.data["items"][item]["count"].integer(); }
};

TEST_F(GoldBoxViewTest, TheWheelStopsAtTheLastPlateOfWhatWasWonFirst) {
  open();
  EXPECT_EQ(player.text("m_hotpriceLabel1"), "200");
  // Ten spins at 20 cost 200, and the discount of 80 percent brings that to 160.
  EXPECT_EQ(player.text("txt_clickTenGold"), "160");
  player.tap("m_clickBtn_serial");
  EXPECT_EQ(lastSent(), json(R"({"id": "11", "num": 10})"));
  EXPECT_FALSE(player.isEnabled("btn_wheel2"));
  reply("goldwheel.wheel", json(R"({"gold": 840, "items": [{"id": "72", "count": 2}, {"id": "71", "count": 1},
                                    {"id": "72", "count": 7}]})"));
  EXPECT_EQ(game.data["player"]["gold"].integer(), 840);
  // The ring comes twice in one reply, and both entries count: 2 plus 7.
  EXPECT_EQ(held("72"), 9);
  EXPECT_EQ(held("71"), 2);
  engine.run(4.5);
  // The first prize is the ring, which is on plates 2 and 7. The wheel takes the later one, and (7
  // - 1) * 30 is 180.
  EXPECT_EQ(angle(), 180);
  const Value flown = asked("PortActController", "flyReward")[0];
  // Equal items are not merged for display: the three entries of the reply stay three rewards.
  EXPECT_EQ(flown.size(), 3u);
  EXPECT_EQ(flown[0],
            json(R"({"type": "7", "value": {"id": "72", "num": "2", "isGoldBox": true, "isImportant": true}})"));
  // The prize has been shown, but a new spin has to wait until the wheel has turned back to 0.
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  engine.run(3);
  EXPECT_EQ(angle(), 0);
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
  EXPECT_TRUE(player.isEnabled("btn_wheel2"));
}

TEST_F(GoldBoxViewTest, WhatComesTooLateIsBookedAllTheSame) {
  open();
  player.tap("m_clickBtn_Once");
  // With no answer after this long the player gets a hint. The request still counts as pending, so
  // the next tap sends nothing.
  engine.run(12.5);
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100168"});
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(sent(), "goldwheel.info goldwheel.wheel");
  reply("goldwheel.wheel", json(R"({"items": [{"id": "73", "count": 4}]})"));
  // The late answer places the wheel at once, without a turn: the crown is on plate 4, at 90
  // degrees.
  EXPECT_EQ(angle(), 90);
  EXPECT_EQ(held("73"), 4);
  engine.run(3);
  player.tap("m_clickBtn_Once");
  // The window is closed before the answer comes, and the prize must still be added: 4 plus 1.
  closeTopPopup();
  reply("goldwheel.wheel", json(R"({"items": [{"id": "73", "count": 1}]})"));
  EXPECT_EQ(held("73"), 5);
}

TEST_F(GoldBoxViewTest, WhoseFreeSpinIsNotAnsweredLearnsWhatTheNextOneCosts) {
  // A time long past means that the free spin is due now.
  open(R"({"normalTime": 1})");
  EXPECT_EQ(player.text("txt_clickOnce"), "164536");
  player.tap("m_clickBtn_Once");
  // When the free spin stays unanswered, the window asks for its state again, as it cannot know
  // whether the spin was used. The button stays disabled until that answer arrives.
  engine.run(16);
  EXPECT_EQ(sent(), "goldwheel.info goldwheel.wheel goldwheel.info");
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  reply("goldwheel.info", json(R"({"normalTime": 1700080000})"));
  EXPECT_EQ(player.text("txt_clickOnce"), "140457");
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
}

TEST_F(GoldBoxViewTest, AHurriedPlayerSeesTheResultAtOnce) {
  open();
  player.tap("m_clickBtn_Once");
  // The quick switch is turned on while the spin is still unanswered and applies to that spin, so
  // the angle is final without any time passing.
  player.tap("m_clickBtn_Quick");
  reply("goldwheel.wheel", json(R"({"items": [{"id": "73", "count": 4}]})"));
  EXPECT_EQ(angle(), 90);
}

TEST_F(GoldBoxViewTest, EachWheelHasItsPricesAndChances) {
  open(
      R"({"k1": 10, "k2": 100, "normalTotal": 150, "normalTime": 1700000090, "silverUsable": 1, "silverUsableFree": 0})");
  // The free spin comes 90 seconds after the start, and opening has already used one of them.
  EXPECT_EQ(player.text("txt_timeCount1"), "00:01:29");
  // The total of 150 is 50 into its second round of 100, hence half a bar.
  EXPECT_DOUBLE_EQ(player.find("m_progress")->getScaleX(), 0.5);
  EXPECT_EQ(player.text("txt_BtnFlag2"), "1");
  player.tap("btn_wheel2");
  EXPECT_EQ(player.text("txt_clickOnceGold"), "50");
  // One silver chance is enough for a single spin of the second wheel but not for ten.
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
  EXPECT_FALSE(player.isEnabled("m_clickBtn_serial"));
  player.tap("btn_wheel3");
  // The state names no chances for the third wheel, so even one spin is refused.
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  player.tap("btn_wheel1");
  EXPECT_EQ(player.text("txt_clickOnce"), "140457");
  engine.run(91);
  EXPECT_EQ(player.text("txt_clickOnce"), "164536");
  // The next opening starts from an empty screen. Both wheels get the same future time there, yet
  // only the first is expected to show a countdown.
  game.popups.removeAll();
  open(R"({"normalFree": 1, "normalTime": 1700003600, "silverUsableFree": 1, "silverTime": 1700003600})");
  EXPECT_NE(player.text("txt_timeCount1"), "") << "when there is one more";
  player.tap("btn_wheel2");
  EXPECT_EQ(player.text("txt_timeCount1"), "");
}

TEST_F(GoldBoxViewTest, ANewChanceJumpsOnItsTab) {
  open(R"({"goldUsable": 1})");
  // Reads the counter shortly after the answer, then lets the animations finish so that the next
  // spin can start. It returns the early reading, and the test checks the final one itself.
  const auto answer = [this](const char* state) {
    player.tap("m_clickBtn_Once");
    reply("goldwheel.wheel", json(state));
    engine.run(0.2);
    const std::string shown = player.text("txt_BtnFlag3");
    engine.run(7);
    return shown;
  };
  answer(R"({"items": [{"id": "71", "count": 1}]})");
  // A reply without goldUsable counts as no chances left, so the counter disappears.
  EXPECT_FALSE(player.sees("node_btnFlag3"));
  EXPECT_EQ(answer(R"({"goldUsable": 2, "items": [{"id": "71", "count": 1}]})"), "1") << "until it has jumped";
  EXPECT_EQ(player.text("txt_BtnFlag3"), "2");
}

TEST_F(GoldBoxViewTest, TheBarFillsBeforeItBeginsAnew) {
  open(R"({"k1": 10, "k2": 100, "normalTotal": 150})");
  player.tap("m_clickBtn_Once");
  // From 150 to 210 the total passes 200, so the bar runs from 0.5 to full, drops to empty and
  // then climbs to 0.1. Each of the three steps takes half a second.
  reply("goldwheel.wheel", json(R"({"normalTotal": 210, "items": []})"));
  const auto bar = player.find("m_progress");
  engine.run(0.5);
  EXPECT_DOUBLE_EQ(bar->getScaleX(), 1);
  engine.run(0.5);
  EXPECT_NEAR(bar->getScaleX(), 0, 1e-9);
  engine.run(0.5);
  EXPECT_DOUBLE_EQ(bar->getScaleX(), 0.1);
}

TEST_F(GoldBoxViewTest, WinnersAreNamedOnce) {
  // The same notice comes with the opening and again with the spin, but may be shown only once.
  // Its second parameter is an item id and appears as the item's name.
  const char* state = R"({"notices": [{"msgId": "140440", "para": ["Bo", "73"]}], "items": []})";
  open(state);
  engine.run(2);
  EXPECT_TRUE(player.sees("140440(Bo, Crown)"));
  player.tap("m_clickBtn_Once");
  reply("goldwheel.wheel", json(state));
  engine.run(3);
  EXPECT_EQ(player.find("node_flySystem")->getChildren().size(), 1u);
}

TEST_F(GoldBoxViewTest, SmallCitiesMayOnlyLook) {
  // One level below the limit, spinning and the ranking both answer with the required level, while
  // the tips stay open to everyone.
  game.data.set("cityLevel", 4);
  open();
  player.tap("m_clickBtn_Once");
  player.tap("btn_rankList");
  EXPECT_EQ(game.hints, (std::vector<std::string>{"103954(5)", "103954(5)"}));
  player.tap("btn_goldBoxTips");
  EXPECT_TRUE(player.sees("Crown"));
  EXPECT_TRUE(player.sees("140502(1, 5, 20)"));
}

TEST_F(GoldBoxViewTest, NobodySpinsAfterTheEnd) {
  // The clock stands exactly on the end time, which already counts as over.
  game.clocks.set(1700090000);
  EXPECT_FALSE(fire("open_ActivityGoldBox")["result"].flag());
  EXPECT_EQ(game.hints, std::vector<std::string>{"102517"});
}

TEST_F(GoldBoxViewTest, TheNewsLeadToItUnlessItIsOpen) {
  const auto tapNews = [this] {
    fire("on_onClickFlySystem", {{"msgId", "140440"}});
    return game.popups.size();
  };
  // The stored mark claims an open box although none is open. on_init_data has to clear it, or the
  // first tap on the news would open nothing.
  engine.defaults.setStringForKey("ACTIVITY_GOLDBOX", "1");  // the game ended with the box open
  fire("on_init_data");
  EXPECT_EQ(tapNews(), 1u);
  // With the box already open, the second tap adds no other window.
  EXPECT_EQ(tapNews(), 1u);
  closeTopPopup();
  EXPECT_EQ(tapNews(), 1u);
}

TEST_F(GoldBoxViewTest, AFingerLearnsWhatAPrizeIsWhileTheWheelRests) {
  // The wheel's centre is at a known point, so a touch 260 above it lands on the first plate,
  // which holds the scroll while the angle is 0.
  place("GoldBoxView", "m_turnCenterNode", {320, 400}, {0, 0});
  open();
  const auto says = [this](const char* name) {
    engine.touch(TouchPhase::Began, {320, 400 + 260});
    const bool isShown = player.sees(name);
    engine.touch(TouchPhase::Ended, {320, 400 + 260});
    return isShown;
  };
  EXPECT_TRUE(says("Scroll"));
  player.tap("m_clickBtn_Once");
  // The spin has no answer yet, but that is enough to stop the plates from explaining themselves.
  EXPECT_FALSE(says("Scroll"));
}

class GoldBoxRankTest : public GoldBoxViewTest {
 protected:
  GoldBoxRankTest() {
    // Gives the list a real size, so that its rows of 80 fit and can be seen.
    place("GoldBoxEndRankView", "m_infoList", {20, 100}, {600, 600});
    layouts["GoldBoxEndRankCell"].size = Size{600, 80};
  }
  // Sends the same ranking under either command, with only the player's own hide flag changing.
  // The player is uid 7, second in the global list and absent from the local one.
  void answer(const char* hide, const char* command = "goldwheel.rank") {
    Value ranking = json(R"({"rankLocal": [{"uid": "3", "name": "Bo", "kingId": "12", "count": "90", "hideKing": "1"}],
        "rankGlobal": [{"uid": "8", "name": "Eve", "kingId": "4", "count": "99", "hideKing": "0"},
                       {"uid": "7", "name": "Ann", "kingId": "12", "count": "95", "hideKing": "0"}],
        "myLrank": "-1", "myGRank": "2", "local_ref": 1700000060, "global_ref": 1700003600})");
    reply(command, ranking.set("hide", hide));
  }
};

TEST_F(GoldBoxRankTest, TheRankingTellsOwnPlaceAndHidesNames) {
  fire("open_GoldBoxEndRank");
  // The setting of 90 divided by 60 gives 1.5.
  EXPECT_EQ(player.text("m_tipsLabel"), "140494(1.5)");
  answer("1");
  // The local place of -1 means unranked and is shown as "999+".
  EXPECT_EQ(player.text("m_timeLeftText"), "999+");
  EXPECT_EQ(player.text("m_text1"), "140473");
  // local_ref is 60 seconds after the start of the clock.
  EXPECT_EQ(player.text("m_timeLeftTextTime"), "00:01:00");
  player.tap("m_rankBtn2");
  EXPECT_EQ(player.text("m_timeLeftText"), "2");
  EXPECT_TRUE(player.sees("Eve"));
  EXPECT_FALSE(player.sees("Ann")) << "she hides now, whatever her row says";
  EXPECT_TRUE(player.sees("95"));
  EXPECT_FALSE(player.sees("node_hideNameBtn"));
  player.tap("m_rankBtn1");
  // Once the local countdown has run out, the window asks for the ranking again by itself.
  engine.run(61);
  EXPECT_EQ(sent(), "goldwheel.rank goldwheel.rank") << "it is made anew";
}

TEST_F(GoldBoxRankTest, WhileTheWheelsTurnPlayersMayHideTheirNames) {
  open();
  player.tap("btn_rankList");
  answer("0");
  player.tap("m_rankBtn2");
  EXPECT_TRUE(player.sees("Ann"));
  for (int i = 0; i < 2; ++i) player.tap("m_hideBtn");
  EXPECT_EQ(sent(), "goldwheel.info goldwheel.rank goldwheel.update") << "a second one would show it again";
  answer("1", "goldwheel.update");
  EXPECT_FALSE(player.sees("Ann"));
  EXPECT_EQ(player.text("txt_hideName"), "140495");
}

}  // namespace
}  // namespace kingdom
