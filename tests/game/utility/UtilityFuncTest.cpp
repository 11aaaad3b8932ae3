/*
 * Checks helpers for number and time texts, tap distances, table conversion, labels, backgrounds,
 * timers and notifications. Plain functions are run over tables of cases. Helpers that ask the
 * game for something run in UtilityFuncTest, which installs itself as the host, writes calls into
 * asked and replies from answers. The last tests use GameTest instead, because they need game
 * data, observers and clocks.
 */
#include "game/utility/utilityFunc.h"

#include "CommonLib/print.h"
#include "GameFixture.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "host/Host.h"
#include "value/Json.h"

namespace kingdom {
namespace {

TEST(NumberTexts, Durations) {
  // Fractions of a second are cut off. Days appear from 25 hours on and not from 24, so 86400
  // still reads 24:00:00 while 90000 reads 1d 01:00:00. For 1000000, 11 days take 950400, and the
  // remaining 49600 seconds are 13:46:40.
  const std::pair<double, const char*> cases[] = {
      {0, "00:00:00"},     {59.9, "00:00:59"},     {3599, "00:59:59"},      {86400, "24:00:00"},
      {89999, "24:59:59"}, {90000, "1d 01:00:00"}, {172800, "2d 00:00:00"}, {1000000, "11d 13:46:40"},
  };
  for (const auto& [seconds, text] : cases) EXPECT_EQ(format_time(seconds), text);
}

TEST(NumberTexts, Counts) {
  // Values are rounded down and not towards zero: 12.9 gives 12, but -1234.5 gives -1,235. The
  // smallest 64-bit integer comes out as -2^53, the end of the range in which a double holds each
  // whole number exactly.
  const std::pair<Value, const char*> grouped[] = {
      {0, "0"},
      {999, "999"},
      {1000, "1,000"},
      {1234567, "1,234,567"},
      {12.9, "12"},
      {-1234.5, "-1,235"},
      {"100000", "100,000"},
      {-100, "-100"},
      {INT64_MIN, "-9,007,199,254,740,992"},
  };
  for (const auto& [value, text] : grouped) EXPECT_EQ(CC_CMDITOA(value), text);
  // Negative numbers and those up to 1000 stay as they are. Above that one decimal is cut, not
  // rounded, so 1099 is 1.0K and 999999 is 999.9K and never 1000.0K. E is the largest unit here,
  // which leaves 2e21 as 2000.0E.
  const std::pair<double, const char*> brief[] = {
      {-5000, "-5000"},  {999, "999"},          {1000, "1000"},    {1001, "1.0K"},     {1099, "1.0K"},
      {1100, "1.1K"},    {1999, "1.9K"},        {10000, "10.0K"},  {999999, "999.9K"}, {1000000, "1.0M"},
      {1234567, "1.2M"}, {987654321, "987.6M"}, {2e21, "2000.0E"},
  };
  for (const auto& [value, text] : brief) EXPECT_EQ(CC_ITOA_K(value), text);
  EXPECT_EQ(CC_ITOA(2.5) + CC_ITOA(3.0) + CC_ITOA("x"), "2.53x");
  // This one does round, unlike the short counts above.
  EXPECT_EQ(CC_ITOA_1(2.26), "2.3");
  EXPECT_EQ(math::round(2.5), 3);
  // Halves go up towards the larger number, so -2.5 becomes -2, where std::round would give -3.
  EXPECT_EQ(math::round(-2.5), -2);
  EXPECT_EQ(math::tonumber("12"), 12);
  EXPECT_EQ(math::tonumber("x"), 0);
  EXPECT_EQ(math::tonumber(true), 0);
}

TEST(Touch, ATapMaySlipASquareAroundItsPress) {
  const Point press{100, 100};
  // The limit of 18 holds for each axis by itself and includes 18. This point is about 25 away in
  // a straight line and still counts as a tap.
  EXPECT_TRUE(isTouchTriggered({118, 118}, press));
  EXPECT_FALSE(isTouchTriggered({118.5, 100}, press));
  EXPECT_FALSE(isTouchTriggered({100, 100}, std::nullopt));
  // A press given as a single number is compared with y alone, so the 500 in x does not matter.
  EXPECT_TRUE(isTouchTriggered({500, 118}, 100.0));
  EXPECT_FALSE(isTouchTriggered({100, 106}, 100.0, 5));
  EXPECT_EQ(ccpDistance({0, 0}, {3, 4}), 5);
}

TEST(Tables, TheGameGetsWhatItCanHold) {
  const Value table = json(R"({"n": 5, "list": [5, 2.5, "a", {}, [1]], "none": {}, "on": false})");
  const Value dictionary = luaToDict(table);
  // Empty tables are dropped at both levels: "none" goes, and so does the {} inside the list,
  // which moves [1] up to index 3.
  EXPECT_EQ(dictionary, json(R"({"n": 5, "list": [5, 2.5, "a", [1]], "on": false})"));
  // Kinds are checked apart from values. A 5 under a key becomes a Number, while a 5 in a list is
  // an Integer, and so is 3.0. Functions in a list are left out.
  EXPECT_EQ(dictionary["n"].kind(), Value::Kind::Number);
  EXPECT_EQ(dictionary["list"][0].kind(), Value::Kind::Integer);
  EXPECT_EQ(luaToArray(Value::list({3.0, [] {}, 4}))[0].kind(), Value::Kind::Integer);
  EXPECT_EQ(luaToArray(Value::list({3.0, [] {}, 4})).size(), 2u);
  // A list turned into a dictionary gets text keys that count from 1.
  EXPECT_EQ(luaToDict(json(R"(["a", 7])")), json(R"({"1": "a", "2": 7})"));
  for (const Value& none : {Value(), Value::dictionary(), Value::list(), json(R"({"a": 1})")}) {
    EXPECT_TRUE(luaToArray(none).isNothing());
  }
  EXPECT_TRUE(luaToDict(Value::dictionary()).isNothing());
}

TEST(Tables, KeysAndPieces) {
  std::string order;
  // Number keys come first and in order of their value, then the other keys. Sorted as text, 10
  // would stand before 5.
  for (const auto& [key, value] : ipairs4ScatteredT(json(R"({"10": 1, "9": 2, "x": 3, "5": 4})"))) order += key + " ";
  EXPECT_EQ(order, "5 9 10 x ");

  using Pieces = std::vector<std::string>;
  // One separator at the end adds no empty piece, but a leading or doubled one does. An empty text
  // still gives one piece, the dot is taken literally, and an empty separator leaves the text
  // whole.
  EXPECT_EQ(splitString("a;b;", ";"), (Pieces{"a", "b"}));
  EXPECT_EQ(splitString(";a", ";"), (Pieces{"", "a"}));
  EXPECT_EQ(splitString("a;;b", ";"), (Pieces{"a", "", "b"}));
  EXPECT_EQ(splitString("", ";"), (Pieces{""}));
  EXPECT_EQ(splitString("a.b", "."), (Pieces{"a", "b"}));
  EXPECT_EQ(splitString("abc", ""), (Pieces{"abc"}));
}

/// A game that writes down what it is asked and answers from a table.
class UtilityFuncTest : public testing::Test, protected Host {
 protected:
  UtilityFuncTest() {
    setHost(this);
    // Pictures that were not added by name count as 50 x 100, so sizes below can be worked out
    // without any image files.
    engine.frames.assumeAll(Size{50, 100});
    engine.onError = [](const std::string& message) { ADD_FAILURE() << message; };
    printSink = [this](const std::string& text) { output += text; };
  }
  // The host and the print sink are global and point into this object, so both must be cleared
  // before it goes.
  ~UtilityFuncTest() override {
    setHost(nullptr);
    printSink = nullptr;
  }
  Value handle(const HostCall& call) override {
    // Sprites are real ones and leave no line in asked, so tests that draw something need no
    // prepared answer.
    if (call.operation == "createSprite") return Sprite::create(call[0].text());
    const Value arguments = Value::list({call.arguments.begin(), call.arguments.end()});
    asked += std::string(call.object) + "." + std::string(call.operation) + toJson(arguments) + "\n";
    return answers[call.operation];
  }
  bool provides(std::string_view, std::string_view) const override { return true; }

  std::string asked;
  std::string output;
  Value answers = Value::dictionary();
  Engine engine;
};

TEST_F(UtilityFuncTest, StatisticsGoAsTextOrNotAtAll) {
  // The token must be a text, the parameter a text or a table, and the result a text. Each call
  // breaks one of these rules, prints its own message and never reaches the host.
  sendAdjustStatistic(5);
  sendAdjustStatistic("t", 5);
  sendAdjustStatistic("t", "", true);
  EXPECT_EQ(asked, "");
  EXPECT_EQ(output,
            "sendAdjustStatistic error! token is not a string\nsendAdjustStatistic error! param is invalid!\n"
            "sendAdjustStatistic error! result is invalid!\n");
  sendAdjustStatistic("LevelUp", json(R"({"a": "b"})"));
  // The table travels as JSON inside a text, hence the doubled escapes, and the result that was
  // left out is sent as an empty text.
  EXPECT_EQ(asked, "AppLibHelper.sendAdjustStatistic[\"LevelUp\",\"{\\\"a\\\":\\\"b\\\"}\",\"\"]\n");
}

TEST_F(UtilityFuncTest, TimersOfTheWholeLayerRunUntilCancelled) {
  double seconds = 0;
  const auto id = scheduleScriptFunc([&](double passed) { seconds += passed; }, 0.5);
  // Cancelling an id of 0 must leave the running timer alone.
  unscheduleScriptFunc(0);
  engine.run(1);
  unscheduleScriptFunc(id);
  engine.run(1);
  EXPECT_DOUBLE_EQ(seconds, 1);
}

TEST_F(UtilityFuncTest, EachPriceHasOneMarkOfItsOwn) {
  const auto parent = engine.scene().add(make<Node>());
  const auto price = parent->add(make<Label>("100"));
  const auto other = parent->add(make<Label>("200"));
  price->setDimensions({100, 20});
  price->setAnchorPoint({0.5, 0.5});
  setLabelReduce(price, 0);
  setLabelReduce(other, 1, 150);
  setLabelReduce(price, 2, "90");
  price->setPosition(30, 40);
  setLabelReduce(price, 2, 80, false);
  // Two prices and one mark for each. The second call for price updated its mark and moved it to
  // the new position of the label, without adding another.
  ASSERT_EQ(parent->getChildren().size(), 4u);
  const auto mark = parent->getChildren().back();
  const auto text = std::dynamic_pointer_cast<Label>(mark->getChildByTag(2));
  EXPECT_EQ(mark->getPosition(), (Point{30, 40}));
  EXPECT_EQ(text->getString(), "80");
  EXPECT_EQ(text->getColor(), colors::red);
  EXPECT_EQ(text->getPositionX(), -40);
  // The price is 20 high and centred, so its lower edge is at -10 and the new price hangs right
  // below it.
  EXPECT_DOUBLE_EQ(text->getBoundingBox().top(), -10);
  const auto line = mark->getChildByTag(1)->getBoundingBox();
  // The line is 6 wider than the price, 100 + 6, and stays centred on it.
  EXPECT_DOUBLE_EQ(line.size.width, 106);
  EXPECT_DOUBLE_EQ(line.center().x, 0);
  setLabelReduce(price, 1, 80);
  // The mark is changed in place, so the text held from before shows the new layout: 10 beyond the
  // right edge of the price at 50.
  EXPECT_EQ(text->getPosition(), (Point{60, 0}));
  setLabelReduce(price, 0);
  EXPECT_EQ(parent->getChildren().size(), 3u);
}

TEST_F(UtilityFuncTest, WideTextsAreNarrowedAndStayMirrored) {
  struct Case {
    double scaleX, scaleY, width, expected;
  };
  // The result is the smaller of scaleY and width / 300, with the sign of scaleX. In the third
  // case 150 / 300 = 0.5 would fit, but scaleY holds it at 0.4, and in the last one 400 / 300
  // would be too wide and stays 1.
  for (const Case& c : {Case{1, 1, 150, 0.5}, {-1, 1, 150, -0.5}, {1, 0.4, 150, 0.4}, {1, 1, 400, 1}}) {
    const auto label = make<Node>();
    label->setContentSize({300, 20});
    label->setScaleX(c.scaleX);
    label->setScaleY(c.scaleY);
    setMaxScaleXByWidth(label, c.width);
    EXPECT_DOUBLE_EQ(label->getScaleX(), c.expected);
  }
}

TEST_F(UtilityFuncTest, BackgroundsHangDownUntilTheyCoverTheHeight) {
  const auto node = make<Node>();
  engine.frames.add("flat.png", {50, 0.001});
  // A picture of almost no height would need 250000 pieces to cover 250, so none is added.
  addWrapSprite(node, "flat.png", 250);
  addWrapSprite(node, "paper.png", 0);
  EXPECT_TRUE(node->getChildren().empty());
  addWrapSprite(node, "paper.png", 250);
  ASSERT_EQ(node->getChildren().size(), 3u);
  // Pieces of 100 stand at 0, -100 and -200, and the third one reaches past 250.
  EXPECT_EQ(node->getChildren()[2]->getPositionY(), -200);
  addTestLayerColor(node);
  EXPECT_EQ(node->getChildren().front()->kind(), "ColorLayer");
  node->addChild(make<Node>(), std::numeric_limits<int>::min());  // such as what keeps taps from what lies behind
  // Nothing can be ordered below the smallest int, so the colour layer comes second here.
  EXPECT_EQ(addTestLayerColor(node), node->getChildren()[1]);
}

TEST_F(GameTest, PicturesAndTextsFollowThePlayersLanguage) {
  game.data.set("newIcons", json(R"({"tower.png": true})"));
  game.data.set("player", json(R"({"newIcon_country": "en,de"})"));
  const auto marquee = make<Marquee>("text");
  game.data.set("language", "de");
  fitMarqueeStyle(marquee);
  EXPECT_EQ(marquee->getStyle(), Marquee::Style::Left);
  // de is among the countries in newIcon_country and keeps the picture, while ar is not and gets
  // it changed, provided that newIcons lists the picture.
  EXPECT_FALSE(shouldForceChangePic("tower.png"));
  game.data.set("language", "ar");
  fitMarqueeStyle(marquee);
  fitMarqueeStyle(make<Label>("text"));
  fitMarqueeStyle(nullptr);
  EXPECT_EQ(marquee->getStyle(), Marquee::Style::Right);
  EXPECT_TRUE(shouldForceChangePic("tower.png"));
  EXPECT_FALSE(shouldForceChangePic("wall.png"));
}

struct Observer : Node {
  void hear(const Value& object) { heard += object.text() + ";"; }
  std::string heard;
};

TEST_F(GameTest, ObserversHearUntilTheyUnregisterOrAreGone) {
  auto observer = make<Observer>();
  registerScriptObserver(*observer, &Observer::hear, "msg_sample");
  CCSafeNotificationCenter::postNotification("msg_sample", "a");
  CCSafeNotificationCenter::postNotification("msg_other", "b");
  const Value handler = asked("CCSafeNotificationCenter", "registerScriptObserver")[1];
  unregisterScriptObserver(*observer, "msg_sample");
  CCSafeNotificationCenter::postNotification("msg_sample", "c");
  // Even a direct call by the old handler number must stay silent after unregistering, so "d" is
  // not heard.
  callHandler(static_cast<int>(handler.integer()), "d");
  EXPECT_EQ(observer->heard, "a;");
  game.clocks.setServer(5000);
  game.clocks.setWorld(7000);
  EXPECT_EQ(getTimeStamp(), 5000);
  EXPECT_EQ(getWorldTime(), 7000);
}

}  // namespace
}  // namespace kingdom
