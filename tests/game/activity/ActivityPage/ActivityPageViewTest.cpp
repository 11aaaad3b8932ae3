/*
 * Tests the window that lists activity pages with picture, text and countdown. The ids and
 * contents of the pages are put into the game data before the window opens, and a tap on a page
 * closes all windows and opens what the page belongs to. The sample window is opened first and
 * lies underneath, so two popups mean the page window is open, one that only it has closed, and
 * none that everything has.
 */
#include "GameFixture.h"
#include "engine/Sprite.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {
namespace {

class ActivityPageViewTest : public GameTest {
 protected:
  ActivityPageViewTest() {
    auto& cell = layouts["ActivityPageCell"];
    cell.size = Size{560, 200};
    cell.places["m_iconSize"].size = Size{506, 154};
    cell.places["m_infoTTF"].parent = "m_desNode";
    cell.places["m_timeLabel1"].parent = "m_timeNode";
    openWindow("game.sample.SampleMainView");
  }
  void show(std::string_view pages) {
    Value ids = Value::list();
    for (const auto& page : json(pages).entries()) ids.add(page.first);
    game.data.set("activityPages", ids);
    game.data.set("activityPageInfo", json(pages));
    openWindow("game.activity.ActivityPage.ActivityPageView");
  }
  /// The activity that a tap on a page opens.
  std::string tapped(std::string_view page) {
    game.calls.clear();
    openWindow("game.activity.ActivityPage.ActivityPageView");
    player.tap(page);
    return asked("ActivityController", "shouActUIById")[0].text();
  }
};

TEST_F(ActivityPageViewTest, ShowsPagesAndCountsDown) {
  game.data.set("texts", json(R"({"105805": "Ends in {0}"})"));
  game.clocks.setServer(1000);
  show(R"({"1": {"name": "Spring", "desc": "Flowers", "endTime": 1062}, "2": {"name": "Always"}})");
  EXPECT_EQ(player.text("m_nameLabel") + player.text("m_nameLabel#2"), "SpringAlways");
  EXPECT_EQ(player.text("m_infoTTF"), "Flowers");
  // From 1000 to 1062 are 62 seconds. The second page has neither text nor end, so it has no such
  // labels and looking for them throws.
  EXPECT_EQ(player.text("m_timeLabel1"), "Ends in 00:01:02");
  EXPECT_THROW(player.find("m_infoTTF#2"), Error);
  EXPECT_THROW(player.find("m_timeLabel1#2"), Error);
  player.tick(61);
  EXPECT_EQ(player.text("m_timeLabel1"), "Ends in 00:00:01");
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel1"), "138018");
  player.tap("m_closeBtn");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ActivityPageViewTest, PagesOfActivitiesShowTheirCountdownWhileTheyAreHeld) {
  game.data.set("activities", json(R"({"57001": {"id": "57001"}})"));
  show(R"({"1": {"activity": "57001", "endTime": 1}})");
  // The page's own endTime is long past, yet the activity is still in the game's list, and that
  // decides. Once it is gone from there, the next second shows the end text.
  EXPECT_EQ(player.text("m_timeLabel1"), "105830");
  game.data.set("activities", {});
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel1"), "138018");
}

TEST_F(ActivityPageViewTest, ShowsThePartOfTheAdvertThatIsConfigured) {
  game.pictures.add("small.png", {300, 120});
  game.pictures.add("large.png", {606, 194});
  game.data.set("rows", json(R"({"2": {"posX": "30", "posY": "none"}})"));
  show(R"({"1": {"picture": "small.png"}, "2": {"picture": "large.png"}, "3": {}})");
  const auto shown = [&](const char* icon) { return dynamic_cast<Sprite&>(*player.find(icon)).getFrame(); };
  // The picture is 300 wide for a frame of 506 by 154, so the visible height is 154 * 300 / 506 =
  // 91.3. The cut is centred: (120 - 91.3) / 2 = 14.35.
  EXPECT_NEAR(shown("m_icon")->rect.bottom(), 14.35, 0.01);
  // The larger picture is cut at its own scale, starting at the configured posX of 30; a posY that
  // is no number counts as 0.
  EXPECT_EQ(shown("m_icon#2")->rect, (Rect{{30, 0}, {506, 154}}));
  EXPECT_EQ(shown("m_icon#3")->name, "506huodong1.png");
}

TEST_F(ActivityPageViewTest, ATapClosesEverythingAndOpensWhatThePageIsFor) {
  show(R"({"9012501": {"name": "Top up"}, "1": {"name": "Spring", "activity": "57001"}, "2": {"name": "Plain"}})");
  EXPECT_EQ(tapped("Spring"), "57001");
  EXPECT_EQ(tapped("Plain"), "");
  // This page has no activity to open and depends on the repay event, so before that event the tap
  // only closes the windows.
  EXPECT_EQ(tapped("Top up"), "");
  EXPECT_EQ(game.popups.size(), 0u);
  fire("onFireRepayEvent", {{"endTime", getWorldTime() + 60}}, "news");
  tapped("Top up");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_TRUE(player.sees("m_hasBuyNum"));
}

TEST_F(ActivityPageViewTest, ADragOpensNothing) {
  show(R"({"1": {"name": "Spring", "activity": "57001"}})");
  player.drag("Spring", {15, 0});
  EXPECT_EQ(game.popups.size(), 2u);
  // 10 each way, about 14.1 in a straight line, still counts as a tap; 15 to the side does not.
  player.drag("Spring", {10, 10});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityPageViewTest, WithoutPagesThereIsNoWindow) {
  show("{}");
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
