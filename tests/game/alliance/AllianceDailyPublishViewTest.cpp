/*
 * Tests the panel from which an alliance's daily tasks are published: its list, the price of a new
 * batch, its background on tablets and its use for a single task. Each test puts task data into
 * the game first and opens the panel afterwards, then compares labels and the requests made to the
 * daily controller.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class AllianceDailyPublishViewTest : public GameTest {
 protected:
  void show(const char* tasks) {
    // Closes what an earlier call opened, so that labels are looked up in the new panel alone.
    game.popups.removeAll();
    game.data.set("allianceTasks", json(tasks));
    fire("openAllianceDailyPlublishView");
  }
};

TEST_F(AllianceDailyPublishViewTest, TheCurrentBatchIsListed) {
  game.data.set("texts", json(R"({"134077": "Published {0}"})"));
  layouts["AllianceDailyPublishCell_lua"].places["m_sendBtn"].hidden = true;
  // The empty id between t1 and t2 gets no row, so t2 stands in the second one. A negative send
  // count is shown as 0.
  show(R"({"DailySendMapData": ["t1", "", "t2"], "m_sendCount": -3, "isNumTip": true,
           "DailySendMap": {"t1": {"m_vanishTime": 3661000}, "t2": {"m_vanishTime": 60000}}})");
  // The times are in milliseconds: 3661000 is 3661 seconds, or 1 hour, 1 minute and 1 second.
  EXPECT_EQ(player.text("m_msgLabel"), "01:01:01");
  EXPECT_EQ(player.text("m_msgLabel#2"), "00:01:00");
  EXPECT_TRUE(player.find("m_sendBtn#2")) << "the layout hides what belongs to some states";
  EXPECT_EQ(player.text("m_timeTxt"), "Published 0");
  EXPECT_THROW(player.find("134045"), Error);
  // Opening the panel clears the flag in the game's own data.
  EXPECT_EQ(game.data["allianceTasks"]["isNumTip"], false);
  EXPECT_EQ(game.callsOf("AllianceDailyController", "startGetSendQuests").size(), 1u);
  player.tick(0.1);
  EXPECT_TRUE(player.find("wait"));
  // No reply ever comes in this test, so the wait sign has to end by itself.
  player.tick(20);
  EXPECT_THROW(player.find("wait"), Error);

  show(R"({"DailySendMapData": ["", ""]})");
  EXPECT_TRUE(player.find("134045")) << "nothing to publish";
}

TEST_F(AllianceDailyPublishViewTest, ThePriceOfAnotherBatchStandsInItsButton) {
  const struct {
    const char* tasks;
    const char* price;  ///< "" for the plain caption
  } cases[] = {
      {R"({"refreshPrice": 1110})", "1110"},
      {R"({"refreshPrice": 1111, "m_refreshCount": 0})", "100"},
      {R"({"refreshPrice": 0})", ""},
      {R"({"refreshPrice": 500, "m_refreshCount": 1})", ""},
  };
  for (const auto& one : cases) {
    show(one.tasks);
    EXPECT_EQ(player.text("m_downBtn1"), *one.price ? "" : "134022") << one.tasks;
    if (*one.price) {
      EXPECT_EQ(player.text("m_priceLabel"), one.price);
    } else {
      EXPECT_THROW(player.find("m_priceNode"), Error) << one.tasks;
    }
  }
}

TEST_F(AllianceDailyPublishViewTest, OnATabletTheBackgroundIsNoLargerThanTheScreen) {
  game.data.set("tablet", true);
  show("{}");
  const Size screen = engine.getScreenSize();
  const Value size = asked("CCCommonUtilsForLua", "makeBatchBG")[1];
  EXPECT_DOUBLE_EQ(size[0].number(), screen.width / 2.4);
  EXPECT_DOUBLE_EQ(size[1].number(), screen.height / 2.4);
}

TEST_F(AllianceDailyPublishViewTest, ATaskThatItIsOpenedForIsHandedToTheGame) {
  // With a uid the panel stores it as m_locuuid and asks for the daily quests instead of the sent
  // ones.
  openPanel("game.alliance.AllianceDailyPublishView", {{"uid", "t9"}});
  EXPECT_EQ(game.data["allianceTasks"]["m_locuuid"], "t9");
  EXPECT_EQ(game.callsOf("AllianceDailyController", "startGetSendQuests").size(), 0u);
  EXPECT_EQ(game.callsOf("AllianceDailyController", "startGetDailyQuests").size(), 1u);
}

}  // namespace
}  // namespace kingdom
