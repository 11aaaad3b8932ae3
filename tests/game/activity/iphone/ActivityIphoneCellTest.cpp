/*
 * Follows an event that leads to a web page: a game that is too old gets a hint, a newer one goes
 * to the page, and each step is logged. The frame for such a page is tested apart.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class ActivityIphoneCellTest : public GameTest {
 protected:
  // Joins the names in the order they were logged, so one comparison covers both.
  std::string logged() const {
    std::string all;
    for (const auto& call : game.callsOf("LogController", "postEventLog")) all += call[0].text() + " ";
    return all;
  }
};

TEST_F(ActivityIphoneCellTest, TheActivityLeadsToAPageOfTheWeb) {
  game.data = json(R"({"activities": {"57141": {"id": "57141", "type": 6}}, "olderThan": {"2.29.3": true}})");
  fire("open_ActivityViewPlus", {{"id", "57141"}});
  player.tap("152227");
  EXPECT_EQ(game.hints, std::vector<std::string>{"138173(2.29.3)"});
  EXPECT_EQ(logged(), "BUY_IPHONE_BTN_CREATE CLICK_BUY_IPHONE_BTN ");
  // Now the game is new enough: the tap logs its click again and then the opening.
  game.data.set("olderThan", Value());
  player.tap("152227");
  EXPECT_EQ(asked("GameController", "goTurntoUrl"), json(R"([""])"));
  EXPECT_EQ(logged(),
            "BUY_IPHONE_BTN_CREATE CLICK_BUY_IPHONE_BTN CLICK_BUY_IPHONE_BTN OPEN_BUY_IPHONE_FROM_ACT_CENTER ");
}

TEST_F(ActivityIphoneCellTest, TheGameGetsAFrameForAPage) {
  PopupViewController::addPopupInView(layer->call("IPhoneBuyView.create").object<Node>());
  EXPECT_EQ(player.text("m_titleTxt"), "114040");
  player.tap("m_closeBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
