/*
 * Drives the sign-in window through taps and compares which chests are open, which are grey and
 * what the claim button says. The constructor sets up data and layout before it fires the event
 * that opens the window. A test that changes the data fires the event again and then reads the
 * newest window.
 */
#include "CommonLib/global_func.h"
#include "GameFixture.h"
#include "engine/Sprite.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class NewPlayerSignInRewardViewTest : public GameTest {
 protected:
  NewPlayerSignInRewardViewTest() {
    // One day is claimed, so day 2 is today; days 3, 5, 6 and 7 have nothing in them.
    game.data = json(R"({
      "texts": {"111052": "Claim", "180015": "Claimed"},
      "loginRewards": {"newLoginDay": 1, "days": [
        [{"type": 7, "value": {"id": "11", "num": 1}}], [{"type": 7, "value": {"id": "11", "num": 2}}], [],
        [{"type": 7, "value": {"id": "11", "num": 4}}], [], [], []]}
    })");
    // The nodes are 80 wide and 90 apart, so a tap in the middle of one can't reach its neighbour.
    for (int day = 1; day <= 7; ++day)
      place("NewPlayerSignInRewardView", "m_rd" + std::to_string(day) + "Node", {90.0 * (day - 1), 700}, {80, 80});
    place("NewPlayerSignInRewardView", "m_infoList", {0, 100}, {640, 400});
    fire("onOpen_NewPlayerSignInRewardView");
  }
  /// Which chests are open, and whether they are grey: "1g 2".
  std::string chests() {
    std::string open;
    for (int day = 1; day <= 7; ++day) {
      const auto sprite = player.front()->find("m_rd" + std::to_string(day) + "Open");
      // The cast to a reference throws if the node is no sprite, so such a node can't pass for one
      // that isn't grey.
      if (sprite->isVisible()) open += std::to_string(day) + (dynamic_cast<Sprite&>(*sprite).isGray() ? "g " : " ");
    }
    return open;
  }
};

TEST_F(NewPlayerSignInRewardViewTest, TodayStaysInFrontOnceItIsClaimed) {
  EXPECT_EQ(chests(), "1g 2 ");
  EXPECT_TRUE(player.sees(" +2"));
  const auto sparks = [&] { return player.find("m_rd2Node")->getChildren().size(); };
  EXPECT_EQ(sparks(), 1u);
  player.tap("Claim");
  player.tick(1);
  EXPECT_EQ(chests(), "1g 2g ");
  EXPECT_FALSE(player.isEnabled("Claimed"));
  EXPECT_EQ(sparks(), 0u);
}

TEST_F(NewPlayerSignInRewardViewTest, TheFirstDayIsTheFirst) {
  // A count below zero is taken as no day claimed, just like 0.
  for (const int claimed : {0, -3}) {
    game.data["loginRewards"].set("newLoginDay", claimed).set("newTaken", 1);
    fire("onOpen_NewPlayerSignInRewardView");
    EXPECT_EQ(chests(), "1 ") << claimed;
    EXPECT_TRUE(player.isEnabled("Claim")) << claimed;
  }
}

TEST_F(NewPlayerSignInRewardViewTest, AChestShowsWhatIsInIt) {
  // Day 4 is still to come: its reward can be looked at, but not claimed.
  player.tap("m_rd4Node");
  EXPECT_TRUE(player.sees(" +4"));
  EXPECT_FALSE(player.isEnabled("Claim"));
  player.tap("m_rd1Node");
  EXPECT_TRUE(player.sees(" +1"));
  EXPECT_TRUE(player.sees("Claimed"));
}

TEST_F(NewPlayerSignInRewardViewTest, LeadsToTheHouseOfNewPlayersAndServesTheGuide) {
  EXPECT_EQ(getGuideNodeByKey("LUA_NEWRD_next"), player.find("m_rd2Node"));
  // Calls the function that was handed to the guide, as the guide would do itself.
  asked("GuideController", "setCallback")[0]();
  EXPECT_EQ(posted("guide_index_change"), json(R"(["LUA_NEWRD_next"])"));
  game.data.set("scene", "homeCity");
  // Nothing is compared after this; closing over the city just has to run without an error.
  game.popups.removeAll();
}

}  // namespace
}  // namespace kingdom
