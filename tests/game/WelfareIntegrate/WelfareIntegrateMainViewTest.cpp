/*
 * Opens the welfare centre over made-up login rewards and checks its icon, its tabs and the number
 * on them. What a tab shows depends on data that can change while the window is covered or the day
 * turns, so the tests alter the data first and then bring the window back or move the clock. One
 * state outlasts the window itself: a finished sign-in stays away until purge_controller.
 */
#include "GameFixture.h"
#include "game/UIComponent/MainIcon.h"
#include "game/utility/gameConst.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class WelfareIntegrateMainViewTest : public GameTest {
 protected:
  WelfareIntegrateMainViewTest() {
    // newLoginDay counts from 0, so 1 picks the second of the seven lists, the one that holds
    // rewards.
    game.data = json(R"({
      "texts": {"106035": "Sign in", "101281": "Cards", "111052": "Claim", "140238": "Claimed", "9401347": "Later"},
      "switches": {"entrance_integration": true},
      "loginRewards": {"newLoginDay": 1, "days": [
        [], [{"type": 7, "value": {"id": "11", "num": 1500}}, {"type": 7, "value": {"id": "11"}}], [], [], [], [], []]}
    })");
    place("WelfareIntegrateMainView", "m_headTableView", {0, 740}, {640, 100});
    place("WelfareIntegrateMainView", "m_contentNode", {0, 0}, {640, 700});
    layouts["WelfareIntegrateMainCell"].size = Size{160, 100};
    layouts["integrateNewPlayerSigninCell"].size = Size{640, 150};
  }
  void open() { openPanel("game.WelfareIntegrate.WelfareIntegrateMainView"); }
};

TEST_F(WelfareIntegrateMainViewTest, ItsIconStandsInTheHomeCity) {
  const auto icon = createPluginIcon("game.UIComponent.WelfareIntegrateIcon", {});
  icon->onSceneChanged(SCENE_ID_WORLD);
  EXPECT_FALSE(icon->isVisible());
  icon->onSceneChanged(SCENE_ID_MAIN);
  EXPECT_TRUE(icon->isVisible());
  icon->touchEvent();
  EXPECT_TRUE(player.sees("Sign in"));
  // Without the switch no icon is made at all, so the caller must be ready for a null.
  game.data.set("switches", Value::dictionary());
  EXPECT_EQ(createPluginIcon("game.UIComponent.WelfareIntegrateIcon", {}), nullptr);
}

TEST_F(WelfareIntegrateMainViewTest, EachTabHasItsPage) {
  open();
  EXPECT_TRUE(player.sees("Claim"));
  player.tap("Cards");
  EXPECT_FALSE(player.sees("Claim"));
  player.tap("Sign in");
  EXPECT_TRUE(player.sees("Claim"));
}

TEST_F(WelfareIntegrateMainViewTest, ATabTellsWhatIsLeftAfterAnotherScreen) {
  open();
  player.tap("Cards");
  EXPECT_TRUE(player.sees("m_questTipNum"));
  openPanel("game.CommonPopup.NewPlayerSignInRewardView");
  Value(game.data["loginRewards"]).set("newTaken", 1);
  game.popups.removeLast();
  // The number is counted again when the window comes back to the front, although the tab in view
  // is Cards.
  EXPECT_FALSE(player.sees("m_questTipNum"));
}

TEST_F(WelfareIntegrateMainViewTest, ADayMayBeginWhileItIsOpen) {
  // The sign-in is taken beforehand, so that the number at the end can come from the card alone.
  Value(game.data["loginRewards"]).set("newTaken", 1);
  fire("onPush_insertNewLibao", json(R"([{"id": "run", "type": "5", "popup": 1, "name": "Run"}])"));
  fire("monthCardOrders",
       Value{{"tomorrow", game.clocks.serverSeconds() + 60},
             {"monthLyCards", json(R"([{"itemId": "run", "available": "1", "accepted": "1", "count": "30"}])")}},
       "initMonthLyCards");
  open();
  EXPECT_FALSE(player.sees("m_questTipNum"));
  // The card has been accepted today and the day ends after 60 seconds; 61 take the clock past
  // that point.
  player.tick(61);
  EXPECT_EQ(player.text("m_questTipNum"), "1") << "a card pays again";
}

TEST_F(WelfareIntegrateMainViewTest, TheSignInGoesWithItsLastDayUntilThePlayerLogsOut) {
  // The lists run from day 0 to day 6, so 7 is past the last one.
  Value(game.data["loginRewards"]).set("newLoginDay", 7);
  open();
  EXPECT_FALSE(player.sees("Sign in"));
  // Day 6 alone would show the tab again, but the end seen before is remembered across windows.
  Value(game.data["loginRewards"]).set("newLoginDay", 6);
  open();
  EXPECT_FALSE(player.sees("Sign in"));
  fire("purge_controller");
  open();
  EXPECT_TRUE(player.sees("Sign in"));
}

TEST_F(WelfareIntegrateMainViewTest, TodaysRewardIsClaimedOnItsRow) {
  open();
  EXPECT_EQ(player.text("m_questTipNum"), "1");
  EXPECT_TRUE(player.sees("1,500"));
  player.tap("Claim");
  // Gives the claim time to be answered before the row is read.
  player.tick(1);
  EXPECT_FALSE(player.sees("Claim"));
  // The #2 asks for a second text of that kind, so one claimed row would not be enough.
  EXPECT_TRUE(player.sees("Claimed#2"));
  EXPECT_FALSE(player.isEnabled("Later"));
  EXPECT_FALSE(player.sees("m_questTipNum"));
}

}  // namespace
}  // namespace kingdom
