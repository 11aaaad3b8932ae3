/*
 * Plays through the research windows from the list of books over a chapter to a single science.
 * The fixture gives the views their table rows and layouts, open() taps down to one science, and
 * the tests then act as player and server in turn. The windows follow replies, notifications and
 * the clock.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class HighTechViewTest : public GameTest {
 protected:
  HighTechViewTest() {
    game.data = json(R"({"player": {"gold": 100, "resourceInfo": {"lWood": 50}}, "groups": {
      "saga_tower_science_base": {
        "11": {"book": "1", "book_name": "Army", "chapter": "1", "science_name": "Saddles", "max_lv": "3"},
        "12": {"book": "1", "book_name": "Army", "chapter": "1", "science_name": "Lances", "max_lv": "3",
               "position": "2;1", "relation": "11"}},
      "saga_tower_science_up": {
        "1": {"science_id": "11", "science_lv": "0", "wood": "100", "time_research": "600"},
        "2": {"science_id": "12", "science_lv": "0", "science_condition": "11;1"}}}})");
    place("HighTechBookView", "m_listNode", {0, 100}, {600, 600});
    place("HighTechChapterView", "m_listNode", {0, 100}, {600, 600});
    place("HighTechUpView", "m_listNode", {0, 100}, {600, 300});
    layouts["HighTechBookCell"].size = Size{600, 150};
    layouts["HighTechOneCell"].size = Size{};
    for (const char* node : {"m_nameLabel", "m_lvLabel"}) place("HighTechOneCell", node, {}, {});
    // The cell itself has no size, so taps can only land on this area, which is centred on the
    // cell's origin.
    place("HighTechOneCell", "m_touchNode", {-50, -50}, {100, 100});
    for (const char* button : {"m_researchBtn", "m_immediateBtn", "m_goldLabel", "m_powerLabel"})
      layouts["HighTechUpView"].places[button].parent = "m_researchNode";
    layouts["HighTechUpView"].places["m_speedBtn"].parent = "m_speedNode";
    for (const char* part : {"m_nameLabel", "m_timeLabel", "m_progress", "m_researchBtn"})
      layouts["HighTechBookView"].places[part].parent = "m_researchNode";
  }
  void open(const char* science) {
    fire("open_HighTechBookView");
    player.tap("Army");
    player.tap(science);
  }
};

TEST_F(HighTechViewTest, GoldCoversWhatIsMissingAndEndsTheWait) {
  open("Saddles");
  player.tap("m_researchBtn");
  game.popups.removeLast();  // the game's window for missing resources
  EXPECT_EQ(sent(), "");
  player.tap("m_immediateBtn");
  // The gold drops while the dialog is open. The price is 11 and only 5 are left, so the check has
  // to be repeated on the answer and not just before the question.
  game.data["player"].set("gold", 5);
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "") << "10 for the time, 1 for the wood";
  // With the full 100 wood the ordinary way is open, and the request goes out without another
  // window.
  Value(game.data["player"]["resourceInfo"]).setProperty("lWood", 100);
  player.tap("m_researchBtn");
  reply("sagatower.research", json(R"({"queue": {"qid": "40001", "type": 40, "key": "11", "itemId": "11",
    "finishTime": 1700000600, "totalTime": 600}, "science": {"id": "11", "level": 1, "endtime": 1700000600000}})"));
  EXPECT_FALSE(player.sees("m_researchBtn"));
  EXPECT_EQ(player.text("m_timeLabel"), "00:10:00");
  player.tap("m_speedBtn");
  // Ten gold is exactly the price of the remaining 600 seconds, so having just enough must do.
  game.data["player"].set("gold", 10);
  game.dialogs.answer(true);
  EXPECT_EQ(asked("QueueController", "startCCDQueue"), json(R"([40001, "", false, 10, "", 2])"));
}

TEST_F(HighTechViewTest, NothingElseIsResearchedWhileTheServerThinks) {
  // Without its condition Lances could be researched at once, so a disabled button can only come
  // from the request for Saddles that still waits.
  Value(game.data["groups"]["saga_tower_science_up"]["2"]).set("science_condition", "");
  open("Saddles");
  player.tap("m_immediateBtn");
  game.dialogs.answer(true);
  game.popups.removeLast();
  player.tap("Lances");
  EXPECT_FALSE(player.isEnabled("m_immediateBtn")) << "the first may use up what the price counts on";
  reply("sagatower.research_immediately", json(R"({"science": {"id": "11", "level": 1}})"));
  EXPECT_TRUE(player.isEnabled("m_immediateBtn"));
}

TEST_F(HighTechViewTest, ARunningResearchIsShownAboveTheBooks) {
  fire("open_HighTechBookView");
  EXPECT_FALSE(player.sees("m_researchBtn"));
  // The queue is stored before the notification, which carries just the science and leaves the
  // times to be read from here. With 60 of 120 seconds left, the bar stands at one half.
  game.data.set("buildQueues", json(R"({"40001": {"type": 40, "key": "11", "itemId": "11", "finishTime": 1700000060,
                                                  "totalTime": 120}})"));
  game.notifications.post("msg_hightech_researchBegan", "11");
  EXPECT_TRUE(player.sees("Saddles"));
  EXPECT_DOUBLE_EQ(player.find("m_progress")->getScaleX(), 0.5);
  // Nobody announces the end here; the view must notice by itself that the time is up.
  engine.run(61);
  EXPECT_FALSE(player.sees("m_researchBtn"));
}

TEST_F(HighTechViewTest, WhatHasToBeLearntFirstIsNamed) {
  open("Lances");
  EXPECT_FALSE(player.isEnabled("m_researchBtn"));
  // The condition 11;1 is shown as the name of science 11 and, in brackets, the level it needs.
  EXPECT_TRUE(player.sees("Saddles 102272(1)"));
}

}  // namespace
}  // namespace kingdom
