/*
 * Opens the hub of daily activities with invented entries and checks what a player sees and what
 * the game is asked to do. The fixture's open() writes the entries into the game's data and fires
 * the event that brings up the hub; its other helpers read the window in front. Tests put rewards,
 * switches or a lottery into the same data, some of them while the hub is already up, because it
 * has to follow later changes too.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

class DailyActivityViewTest : public GameTest {
 protected:
  DailyActivityViewTest() {
    game.clocks.set(1000);
    // Two cells of 168 fill the list's height of 336, so with more entries the others come into
    // view after a drag.
    place("ActivityEverydayView_v2", "m_listNode", {0, 0}, {640, 336});
    layouts["ActivityEverydayViewCell"].size = Size{640, 168};
    layouts["ActivityEverydayViewCell"].places["m_receivedLabel"].parent = "m_ReceivedNode";
    game.data = json(R"({"cityLevel": 5, "activities": {"57001": {"name": "Spring"}}})");
  }
  /// The hub with entries of these types, in this order among those that stand alike.
  void open(const std::vector<std::string>& types) {
    Value rows = Value::dictionary();
    for (const auto& type : types) {
      // Ids count from 1 and double as the order, so two entries of one type are still different
      // rows.
      const std::string id = std::to_string(rows.size() + 1);
      rows.set(id, {{"open", "1"},
                    {"level", "1"},
                    {"order", id},
                    {"type", type},
                    {"pic", "pic" + type},
                    {"name", "name" + type},
                    {"tips", "go" + type},
                    {"finish_tips", "done" + type}});
    }
    game.data.set("groups", {{"event_conform", rows}, {"server_buff", {{"1", {{"buff_effect", "70"}}}}}});
    fire("openDailyActivityView");
  }
  // A part of the text is enough: "done" finds "done1" as well as "done12", and "name1" would also
  // find "name11".
  bool isShown(const char* name) { return sceneText(*player.front()).find(name) != std::string::npos; }
  std::string pictureOf(const char* name) {
    // The picture is looked up below the parent of the name, so it is that of the same cell.
    return dynamic_cast<Sprite&>(*player.find(name)->getParent()->find("m_picSprite")).getFrameName();
  }
};

TEST_F(DailyActivityViewTest, TheTimedRewardCountsDown) {
  // At 1000 on the clock two seconds remain. Once they are over, the button has its own text
  // again. At 1003 the new time of 1100 leaves 97 seconds, which is 00:01:37.
  game.data.set("loginRewards", {{"nextTimed", 1002}});
  open({"7"});
  EXPECT_EQ(player.text("m_EnterButton"), "00:00:02");
  player.tick(1);
  EXPECT_EQ(player.text("m_EnterButton"), "00:00:01");
  player.tick(1);
  EXPECT_EQ(player.text("m_EnterButton"), "go7");
  game.data.set("loginRewards", {{"nextTimed", 1100}});
  player.tick(1);
  EXPECT_EQ(player.text("m_EnterButton"), "00:01:37") << "the reward was taken in a window above the hub";
}

TEST_F(DailyActivityViewTest, WhatIsDoneSaysSoInPlaceOfItsButton) {
  game.data.set("loginRewards", {{"m_isRdLoginDay", 1}});
  // Entry 1 is done and turns up after the drag to the far end. As its picture is missing, a cell
  // that kept the picture of an earlier entry would be noticed there.
  game.pictures.remove("pic1.png");
  open({"1", "2", "3", "7", "12", "2"});
  EXPECT_EQ(pictureOf("name2"), "pic2.png");
  player.drag("name2", {0, 1000});
  player.tick(1);
  EXPECT_TRUE(isShown("done1") && !isShown("go1"));
  EXPECT_EQ(pictureOf("name1"), "") << "not that of another entry";
  player.drag("name1", {0, -1000});
  player.tick(1);
  EXPECT_TRUE(isShown("go2") && !isShown("done"));
}

TEST_F(DailyActivityViewTest, TheActivityCentreOpensAboveTheHubAndIsNewsNoMore) {
  open({"4"});
  EXPECT_TRUE(isShown("m_tipSprite"));
  player.tap("m_EnterButton");
  EXPECT_TRUE(isShown("Spring"));
  EXPECT_EQ(asked("LogController", "postEventLogWithJstr")[1], "EventConformHandle");
  EXPECT_EQ(json(asked("LogController", "postEventLogWithJstr")[2].text())["id"], "1");
  game.popups.removeLast();
  EXPECT_TRUE(isShown("name4") && !isShown("m_tipSprite"));
}

TEST_F(DailyActivityViewTest, AClosedLotterySaysSo) {
  open({"2"});
  player.tap("m_EnterButton");
  EXPECT_EQ(game.hints, std::vector<std::string>{"111153"});
  // The tap is logged even though the lottery is closed.
  EXPECT_EQ(game.callsOf("LogController", "postEventLogWithJstr").size(), 1u);
  // The lottery changes while the hub stays open, so its state has to be read at the tap.
  const auto openedWheel = [this](int type) {
    game.data.set("lottery", {{"on", true}, {"type", type}});
    player.tap("m_EnterButton");
    return asked("LuaController", "openPopViewInLua")[0]["name"].text();
  };
  EXPECT_EQ(openedWheel(1), "LotteryActView");
  EXPECT_EQ(openedWheel(2), "LotteryAct2View");
}

TEST_F(DailyActivityViewTest, BonusesAreNeverMarked) {
  // Effect 70 is the one named by the server_buff row in open(), so a bonus is in force and still
  // brings no mark.
  game.data.set("switches", {{"server_buff", true}}).set("effects", {{"70", 1}});
  open({"11"});
  EXPECT_TRUE(isShown("name11") && !isShown("m_tipSprite"));
}

TEST_F(DailyActivityViewTest, ATabletHasRoomForMore) {
  const auto heightOfList = [this] { return player.find("m_listNode")->getContentSize().height; };
  open({});
  const double usual = heightOfList();
  game.data.set("tablet", true);
  open({});
  EXPECT_EQ(heightOfList(), usual + 60);
  EXPECT_EQ(player.find("m_adNode")->getChildren().back()->getScale(), 0.42);
}

}  // namespace
}  // namespace kingdom
