/*
 * Checks the window that tells what is new in the game, and the memory of what was already shown.
 * Announcements are picked by type, version and time; closing the window sends their ids to the
 * server, and once it has confirmed them they are not shown again. That memory can also be filled
 * by initConfig and emptied by purge, so its state runs from one open to the next.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class UpdateAnnounceViewTest : public GameTest {
 protected:
  UpdateAnnounceViewTest() {
    place("UpdateAnnounceView", "m_touchNode", {100, 200}, {440, 500});
    place("UpdateAnnounceView", "m_infoList", {160, 300}, {320, 300});
    game.clocks.set(1000);
    // With the clock at 1000, entry 1 just begins and entry 2 just ends, and both count. Entry 4
    // ended at 999 and entry 5 begins at 1001. Entry 3 needs version 9.9, which olderThan marks as
    // newer than the game.
    game.data.set("groups", {{"pve_update", json(R"({
      "1": {"type": "1", "version": "5.1", "start_time": "1000", "end_time": "2000", "dialog": "walls|gates"},
      "2": {"type": "1", "version": "5.1", "start_time": "1", "end_time": "1000", "dialog": "floors", "para1": "40", "para2": "x"},
      "3": {"type": "1", "version": "9.9", "start_time": "1", "end_time": "2000", "dialog": "newer"},
      "4": {"type": "1", "version": "5.1", "start_time": "1", "end_time": "999", "dialog": "over"},
      "5": {"type": "1", "version": "5.1", "start_time": "1001", "end_time": "2000", "dialog": "later"},
      "6": {"type": "2", "version": "5.1", "start_time": "1", "end_time": "2000", "dialog": "heroes", "para2": "trial"}
    })")}});
    game.data.set("olderThan", {{"9.9", true}});
  }
  // The type may be a number or text; 1 and "1" mean the same announcements.
  void open(Value type) { fire("onOpen_UpdateAnnounceView", {{"announceType", type}}); }
};

TEST_F(UpdateAnnounceViewTest, TellsWhatIsCurrentOnce) {
  open(1);
  EXPECT_EQ(player.text("m_titleTTF"), "164971");
  for (const char* text : {"walls", "gates", "floors(40)"}) EXPECT_TRUE(player.sees(text)) << text;
  for (const char* text : {"newer", "over", "later", "heroes(trial)"}) EXPECT_FALSE(player.sees(text)) << text;
  EXPECT_GT(player.find("walls")->convertToWorldSpace({}).y, player.find("gates")->convertToWorldSpace({}).y);
  // Inside the window, which covers x from 100 to 540, a tap does nothing; at x = 50 it closes the
  // window and sends the ids.
  player.tapAt({300, 500});
  EXPECT_EQ(sent(), "");
  player.tapAt({50, 500});
  EXPECT_EQ(lastSent(), json(R"({"type": "1", "content": "1;2"})"));
  EXPECT_EQ(game.popups.size(), 0u);

  reply("add.update.show");
  open("1");
  EXPECT_EQ(game.popups.size(), 0u);
  open(2);
  EXPECT_TRUE(player.sees("heroes(trial)"));
}

TEST_F(UpdateAnnounceViewTest, WhatTheServerDoesNotNoteIsShownAgain) {
  open(2);
  player.tap("m_okBtn");
  refuse("add.update.show", "E1");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E1"});
  // The refused ids were not kept as shown, so the same announcement opens again.
  open(2);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(UpdateAnnounceViewTest, TheServerKnowsWhatWasShownBefore) {
  // The second entry of type 1 takes the place of the first, so 12 and 2 count as shown and 1 does
  // not. The empty configuration that follows leaves this as it is.
  layer->call("UpdateAnnounceManager.initConfig",
              json(R"({"showArray": [{"type": 1, "content": "1"}, {"type": 1, "content": "12;2"}]})"));
  layer->call("UpdateAnnounceManager.initConfig", Value::dictionary());
  open(1);
  EXPECT_TRUE(player.sees("walls")) << "12 is another one than 1";
  EXPECT_FALSE(player.sees("floors(40)"));
  game.popups.removeAll();
  layer->call("UpdateAnnounceManager.purge");
  open(1);
  EXPECT_TRUE(player.sees("floors(40)"));
}

}  // namespace
}  // namespace kingdom
