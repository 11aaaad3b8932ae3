/*
 * Plays the prize wheel through the game's own events: a test opens it with an answer to
 * generaltrun.openui, taps for a spin and answers generaltrun.openwheel by hand, so the time
 * between request and answer can be stretched. Gold and items are read from game.data, the wheel's
 * angle and buttons through player. The cases about a new day set tomorrow_time to 1700000060 and
 * tick the clock past it.
 */
#include "../HeroFixture.h"
#include "screen/game.h"

namespace kingdom {
namespace {

/// A wheel for 10 gold a spin; the player has 100 and a scroll.
class HeroGetRotateViewTest : public HeroTest {
 protected:
  HeroGetRotateViewTest() {
    // The lists run in parallel and count from zero: index 2 in the answer below is the third
    // slot, item 71 with 3 pieces. Twelve slots share the circle at 30 degrees each, hence the 60
    // degrees expected later.
    Value(game.data["groups"]).set("hero_roulette", json(R"({"5": {"id": "5", "gold": "10", "minlevel": "3",
        "item": "71;72;71;71;71;71;71;71;71;71;71;71", "item_num": "1;2;3;4;5;6;7;8;9;10;11;12",
        "quality": "1;2;3;4;5;6;1;2;3;4;5;6", "important": "2;12"}})"));
    game.data.set("rows", json(R"({"71": {"name": "Scroll"}, "72": {"name": "Ring"}})"));
    game.data.set("items", json(R"({"71": {"count": 1}, "72": {"count": 0}})"));
    game.data.set("cityLevel", 3);
    // Far enough ahead that the day does not turn unless a test moves this time closer.
    Value(game.data["player"]).set("tomorrow_time", 1800000000);
  }
  void open(const char* info = R"({"isTheSameDate": 0})") {
    fire("open_HeroGetRotate");
    reply("generaltrun.openui", json(info));
  }
  void answer() { reply("generaltrun.openwheel", json(R"({"list": [{"index": 2, "item": "71", "num": 3}]})")); }
  std::int64_t gold() { return game.data["player"]["gold"].integer(); }
  std::int64_t scrolls() { return game.data["items"]["71"]["count"].integer(); }
  double angle() { return player.find("m_turnCenterNode")->getRotation(); }
};

TEST_F(HeroGetRotateViewTest, TheWheelStopsAtWhatWasWon) {
  open();
  player.tap("m_quickBtn");
  player.tap("m_quickBtn");  // off, after the first time in a hurry
  player.tap("m_clickBtn_Once");
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(sent(), "generaltrun.openui generaltrun.openwheel");
  answer();
  // Price and prize are booked with the answer, 100 - 10 = 90 gold and 1 + 3 = 4 scrolls; the
  // reward flies later, when the wheel has turned.
  EXPECT_EQ(gold(), 90);
  EXPECT_EQ(scrolls(), 4);
  EXPECT_TRUE(asked("PortActController", "flyReward").isNothing());
  engine.run(4.5);
  EXPECT_EQ(angle(), 60);
  EXPECT_FALSE(asked("PortActController", "flyReward").isNothing());
  engine.run(3);
  EXPECT_EQ(angle(), 0);
  EXPECT_EQ(player.text("txt_title"), "Scroll");
  EXPECT_EQ(player.text("txt_num"), "x3");
}

TEST_F(HeroGetRotateViewTest, ALateAnswerStillCountsOnce) {
  open();
  player.tap("m_clickBtn_Once");
  engine.run(12);
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100168"});
  answer();
  engine.run(0.1);
  EXPECT_EQ(angle(), 60) << "shown at once";
  player.tap("m_clickBtn_Once");
  engine.run(3);
  player.tap("m_clickBtn_Once");
  closeTopPopup();
  answer();
  // Two spins were answered in all, the second with the window closed: 100 - 2 * 10 = 80 gold and
  // 1 + 2 * 3 = 7 scrolls.
  EXPECT_EQ(gold(), 80);
  EXPECT_EQ(scrolls(), 7);
}

TEST_F(HeroGetRotateViewTest, ASpinIsPaidOnceThoughTheWheelIsOpenedAgain) {
  open();
  player.tap("m_clickBtn_Once");
  closeTopPopup();
  open();
  // The pending spin outlives its window, so the new one keeps both buttons locked until the
  // answer arrives.
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  EXPECT_FALSE(player.isEnabled("m_clickBtn_serial"));
  answer();
  EXPECT_EQ(gold(), 90);
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
}

TEST_F(HeroGetRotateViewTest, TheFreeSpinIsOneOfTenAndComesBackEveryDay) {
  open(R"({"isTheSameDate": 1})");
  EXPECT_EQ(player.text("txt_clickTenGold"), "90");
  player.tap("m_clickBtn_Once");
  answer();
  EXPECT_EQ(gold(), 100);
  engine.run(3);
  EXPECT_EQ(player.text("txt_clickTenGold"), "100");
  Value(game.data["player"]).set("tomorrow_time", 1700000000);
  player.tap("m_clickBtn_Once");
  answer();
  EXPECT_EQ(gold(), 90);
}

TEST_F(HeroGetRotateViewTest, TheFreeSpinOfANewDayNeedsNoGold) {
  Value(game.data["player"]).set("gold", 9).set("tomorrow_time", 1700000060);
  open();
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  player.tick(62);
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
}

TEST_F(HeroGetRotateViewTest, ASpinFromBeforeMidnightLeavesTheFreeOneOfTheNewDay) {
  Value(game.data["player"]).set("tomorrow_time", 1700000060);
  open(R"({"isTheSameDate": 1})");
  player.tick(55);
  player.tap("m_clickBtn_Once");
  // 55 + 8 = 63 seconds pass the turn of the day at 60 while the spin is under way; its answer
  // must not use up the free spin of the new day.
  player.tick(8);
  answer();
  player.tick(10);
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
  EXPECT_FALSE(player.sees("node_btnOnceContent")) << "the price";
}

TEST_F(HeroGetRotateViewTest, AnOlderAnswerOffersNoFreeSpin) {
  fire("open_HeroGetRotate");
  closeTopPopup();
  // Two requests are out by now. The first reply leaves the button locked and the second decides,
  // or a free spin already used could be offered.
  open(R"({"isTheSameDate": 1})");
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  reply("generaltrun.openui", json(R"({"isTheSameDate": 0})"));
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
  EXPECT_TRUE(player.sees("node_btnOnceContent")) << "the price";
}

TEST_F(HeroGetRotateViewTest, AFreeSpinWithoutAnswerIsAskedAboutBeforeTheNext) {
  open(R"({"isTheSameDate": 1})");
  player.tap("m_clickBtn_Once");
  // After 16 seconds without an answer nobody knows whether the free spin was used, so the button
  // stays locked until generaltrun.openui has been answered anew.
  engine.run(16);
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  reply("generaltrun.openui", json(R"({"isTheSameDate": 0})"));
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
  EXPECT_TRUE(player.sees("node_btnOnceContent")) << "the price";
}

TEST_F(HeroGetRotateViewTest, APlayerWhoComesBackWithGoldCanSpin) {
  Value(game.data["player"]).set("gold", 9);
  open();
  const auto comeBackWith = [this](int owned) {
    // The other panel covers the wheel while the gold changes, so the wheel has to look at the
    // gold again when it is uncovered.
    openPanel("game.sample.SampleMainView");
    Value(game.data["player"]).set("gold", owned);
    game.popups.removeLast();
    player.tap("m_clickBtn_Once");
  };
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(sent(), "generaltrun.openui");
  comeBackWith(10);
  EXPECT_EQ(sent(), "generaltrun.openui generaltrun.openwheel");
  comeBackWith(100);
  EXPECT_EQ(sent(), "generaltrun.openui generaltrun.openwheel") << "one spin at a time";
}

TEST_F(HeroGetRotateViewTest, AFingerTurnsTheSideThatItLiesOn) {
  open();
  const auto wheel = player.find("m_turnNode");
  const Point middle = wheel->getBoundingBox().center();
  const auto drag = [&](Point from, Point way) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Moved, from + way);
    engine.touch(TouchPhase::Moved, from + way * 2);
    engine.touch(TouchPhase::Ended, from + way * 2);
    engine.run(0.1);
    return angle();
  };
  EXPECT_DOUBLE_EQ(drag(middle + Point{0, 100}, {32, 0}), 27);
  // The same way turns the wheel by 27 above the middle and by -27 below it, so the second drag
  // ends at 0.
  EXPECT_DOUBLE_EQ(drag(middle - Point{0, 100}, {32, 0}), 0);
}

}  // namespace
}  // namespace kingdom
