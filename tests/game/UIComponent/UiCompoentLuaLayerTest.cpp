/*
 * Tests the layer of feature icons on the main screen and the world map. UiCompoentControoller
 * creates it over three nodes; onSceneChanged and the updates while the engine runs then settle
 * which icons show and where they stand, from game.data, server replies and notifications. A test
 * changes one of these and looks the icons up by name. Open popups and recorded calls tell what a
 * tap led to, and errors collects what a failing feature has thrown.
 */
#include "game/UIComponent/UiCompoentLuaLayer.h"

#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "game/controller/ChapterController.h"
#include "game/controller/UiCompoentControoller.h"
#include "game/fortress/FortressController.h"
#include "game/utility/gameConst.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

struct Hub : PopupView {
  void build() override { init(); }
};
const StandInScreen<Hub> hub{"game.dailyActivity.DailyActivityView"};
const StandInScreen<Hub> activityPages{"game.activity.ActivityPage.ActivityPageView"};
const StandInScreen<Hub> expeditionShop{"game.fortress.FortressSellView"};

/// The game cannot tell when it ends.
struct BrokenEvent : Object {
  std::string_view kind() const override { return "ActivityEventObj"; }
  // Reading any property throws, so the error arises inside the layer, at the moment it asks about
  // the expedition.
  Value getProperty(std::string_view) const override { throw Error("no expedition"); }
};

class IconLayerTest : public GameTest {
 protected:
  // The layer exists here before setInitData and the chapters arrive.
  // AMainScreenThatOpensAfterTheLogInHasAllIcons covers the opposite order.
  IconLayerTest() {
    game.data = json(R"({"luckyDays": 1, "cityLevel": 20, "activityPages": ["1"],
      "switches": {"time_package": true, "event_conform_open": true, "hero_roulette": true,
                   "kingdom_news_ui": true, "blog": true, "17_wk_ui": true, "subscribe": true,
                   "subscribe_window": true, "story_guile_open": true}})");
    fire("onRefresh_LibaoItemData", json(R"([{"id": "8", "type": "3"}, {"id": "9", "type": "300"}])"));
    FortressController::getInstance().endGetPointData({{"state", 7}});
    for (const auto& node : {place, quest, base}) {
      node->setContentSize({640, 852});
      engine.scene().addChild(node);
    }
    show();
    UiCompoentControoller::getInstance().setInitData();
    tellChapters(R"([{"id": "1"}])");
  }
  // The request goes out first because the reply answers it. An empty list frees the place of the
  // chapter icon.
  void tellChapters(const char* tasks) {
    ChapterController::getInstance().sendGetChapterList();
    reply("story.task.info", {{"storyTaskList", json(tasks)}});
  }
  void show() {
    icons = UiCompoentControoller::getInstance().create(
        {{"node", place}, {"m_UIQuestNode", quest}, {"m_chapterBaseNode", base}});
    place->addChild(icons);
  }
  // The second of running gives the layer its regular update on top of what onSceneChanged does at
  // once.
  void enter(int scene) {
    icons->onSceneChanged(scene);
    engine.run(1);
  }
  // Passing false empties all activities, not just 57155.
  void breakExpedition(bool isBroken) {
    game.data.set("activities", isBroken ? Value{{"57155", make<BrokenEvent>()}} : Value());
  }
  Point at(const char* name) { return icons->icon(name).node->getPosition(); }
  bool isShown(const char* name) { return icons->icon(name).isShown(); }

  Ref<Node> place = make<Node>(), quest = make<Node>(), base = make<Node>();
  Ref<UiCompoentLuaLayer> icons;
};

TEST_F(IconLayerTest, TheColumnStacksAndTheRowStandsBesideIt) {
  enter(SCENE_ID_MAIN);
  // The column starts at y 47.5 and rises by 110 with each icon; the row stands 105 to its right.
  // Hiding the quest node lowers everything by 110, to 47.5 - 110 = -62.5, and without chapters
  // the activity icon takes the lowest place.
  EXPECT_EQ(at("chapter"), (Point{45, 47.5}));
  EXPECT_EQ(at("activity"), (Point{45, 157.5}));
  EXPECT_EQ(at("timePackage"), (Point{45, 267.5}));
  EXPECT_EQ(at("luckyDay"), (Point{150, 47.5}));
  EXPECT_FALSE(isShown("heroRoulette")) << "four icons are counted";
  quest->setVisible(false);
  tellChapters("[]");
  enter(SCENE_ID_MAIN);
  EXPECT_EQ(at("activity"), (Point{45, -62.5}));
  EXPECT_EQ(at("luckyDay"), (Point{150, -62.5}));
  quest->setVisible(true);
  enter(SCENE_ID_WORLD);
  EXPECT_FALSE(isShown("chapter") || isShown("activity") || isShown("timePackage") || isShown("blog"));
  EXPECT_EQ(at("luckyDay"), (Point{150, 47.5})) << "after the placeholder";
}

TEST_F(IconLayerTest, TapsCountOnTheirIconWhileNoScreenIsOpen) {
  enter(SCENE_ID_MAIN);
  player.tapAt(at("timePackage"));
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(asked("LogController", "postEventLog"), json(R"(["EventConformHandle"])"));
  // The screen opened by the tap is still there, so the layer has to refuse a touch on its icons.
  EXPECT_FALSE(icons->onTouchBegan(at("activity")));
  game.popups.removeAll();
  engine.touch(TouchPhase::Began, at("timePackage"));
  // A touch released away from the icon on which it began is no tap.
  engine.touch(TouchPhase::Ended, {300, 600});
  EXPECT_EQ(game.popups.size(), 0u);
  // Hiding this node silences timePackage, while activity goes on answering.
  place->setVisible(false);
  player.tapAt(at("activity"));
  EXPECT_EQ(game.callsOf("ActivityController", "openActivityView").size(), 1u);
  player.tapAt(at("timePackage"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(IconLayerTest, TheExpeditionGivesWayToTheNeutralLand) {
  // 3601, because enter() lets one second pass and so leaves exactly 01:00:00.
  game.data.set("activities", {{"57155", {{"endTime", game.clocks.worldSeconds() + 3601}}}});
  enter(SCENE_ID_MAIN);
  ASSERT_TRUE(isShown("17_wk")) << "in these tests the expedition is always under way";
  EXPECT_FALSE(isShown("neutral"));
  EXPECT_EQ(player.text("countdownText"), "01:00:00");
  // Long after the end the countdown has to stay at zero and not turn negative.
  game.clocks.setWorld(2e9);
  engine.run(1);
  EXPECT_EQ(player.text("countdownText"), "00:00:00");

  engine.touch(TouchPhase::Began, at("17_wk"));
  game.data.set("neutralState", static_cast<int>(NeutralLandState::Fight));
  engine.run(1);
  EXPECT_TRUE(isShown("neutral"));
  EXPECT_FALSE(isShown("17_wk"));
  // The hidden icon keeps its position, so the finger can still be lifted there after the two have
  // changed places.
  engine.touch(TouchPhase::Ended, at("17_wk"));
  EXPECT_EQ(game.popups.size(), 1u) << "the tap had begun on the expedition";
}

TEST_F(IconLayerTest, TheTopIconsKeepTheirPlacesInTheWorld) {
  game.data.set("kingWar", 3);
  enter(SCENE_ID_MAIN);
  EXPECT_FALSE(isShown("newKingdomWar") || isShown("timeLimitBuff"));
  game.data.set("scene", 11);
  enter(SCENE_ID_WORLD);
  EXPECT_TRUE(isShown("newKingdomWar"));
  // Measured from the upper right corner of the 640 x 852 node: 640 - 35 = 605 and 852 - 47.5 =
  // 804.5.
  EXPECT_EQ(at("recharge"), (Point{605, 804.5}));
  player.tapAt(at("recharge"));
  EXPECT_EQ(asked("LogController", "postEventLogWithJstr")[1], "showgift");
  EXPECT_EQ(game.callsOf("AppLibHelper", "triggerEventPromotionForAdwords1").size(), 1u);
  // With a single page the tap goes to ActivityBox_v2 and opens no screen; with two pages a screen
  // opens.
  player.tapAt(at("activityPanel"));
  EXPECT_EQ(game.callsOf("ActivityBox_v2", "onTouchFunc").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);
  game.data.set("activityPages", json(R"(["1", "2"])"));
  player.tapAt(at("activityPanel"));
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(IconLayerTest, TheSubscriptionAppearsOnceItsBuildingIsOpen) {
  // Card 9 is the item of type 300 from the constructor. Its icon needs the exchange unlocked and
  // the card not yet bought, and each change is followed by entering the scene again.
  game.data.set("player", json(R"({"monthCardInfoList": {"9": {"buy": false}}})"));
  game.data.set("exchangeLocked", true);
  game.notifications.post(GOLDEXCHANGE_LIST_CHANGE);
  enter(SCENE_ID_MAIN);
  EXPECT_FALSE(isShown("subscribe"));
  game.data.set("exchangeLocked", false);
  enter(SCENE_ID_MAIN);
  ASSERT_TRUE(isShown("subscribe"));
  EXPECT_FALSE(icons->icon("subscribe").node->getChildren().empty());
  game.data.set("player", json(R"({"monthCardInfoList": {"9": {"buy": true}}})"));
  enter(SCENE_ID_MAIN);
  EXPECT_FALSE(isShown("subscribe"));
}

TEST_F(IconLayerTest, TheIconsKeepTickingAfterAnError) {
  enter(SCENE_ID_MAIN);
  breakExpedition(true);
  engine.run(1);
  breakExpedition(false);
  // One update gives one error. The next update must still run, which shows in the column sinking
  // by 110 once quest is hidden.
  EXPECT_EQ(errors, std::vector<std::string>{"no expedition"});
  errors.clear();
  quest->setVisible(false);
  engine.run(1);
  EXPECT_EQ(at("chapter"), (Point{45, -62.5}));
}

TEST_F(IconLayerTest, AFeatureThatFailsOnEnteringLeavesTheOthersTheirIcons) {
  icons->removeFromParent();
  breakExpedition(true);
  // The layer is created while the expedition throws; the other icons must come up all the same.
  show();
  breakExpedition(false);
  EXPECT_FALSE(errors.empty());
  errors.clear();
  enter(SCENE_ID_MAIN);
  EXPECT_TRUE(isShown("activity"));
  // A text in place of the player's dictionary makes the change of scene fail, and an icon that is
  // already shown has to survive it.
  game.data.set("player", "nobody");
  icons->onSceneChanged(SCENE_ID_MAIN);
  EXPECT_FALSE(errors.empty());
  errors.clear();
  EXPECT_TRUE(isShown("activity"));
}

TEST_F(IconLayerTest, AMainScreenThatOpensAfterTheLogInHasAllIcons) {
  icons->removeFromParent();
  show();
  // Called without engine.run, so the places have to be right before the first update.
  icons->onSceneChanged(SCENE_ID_MAIN);
  EXPECT_EQ(at("activity"), (Point{45, 157.5})) << "above the chapters, from the first moment on";
  EXPECT_TRUE(icons->icon("heroRoulette").node);
  reply("blog.info", {{"createTime", 100}});
  EXPECT_TRUE(isShown("blog"));
}

TEST_F(IconLayerTest, TheCarnivalFollowsTheRewardOfItsPackOnly) {
  game.notifications.post("toward_after_giftReward", 2);
  EXPECT_EQ(game.popups.size(), 0u);
  game.notifications.post("toward_after_giftReward", 1);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(IconLayerTest, NewsStayAwayOnceTheyWereSeen) {
  enter(SCENE_ID_MAIN);
  EXPECT_FALSE(isShown("blog"));
  reply("blog.info", {{"createTime", 100}});
  EXPECT_TRUE(isShown("blog"));
  player.tapAt(at("blog"));
  EXPECT_FALSE(isShown("blog"));
  game.notifications.post("blogView_refresh");
  EXPECT_FALSE(isShown("blog"));
  UiCompoentControoller::getInstance().setInitData();
  // With the stored time equal to createTime 100 nothing counts as new, even after setInitData.
  engine.defaults.setStringForKey("blogPreTime", "100");
  game.notifications.post("blogView_refresh");
  EXPECT_FALSE(isShown("blog"));
}

TEST_F(IconLayerTest, ANewLayerTakesThePlaceOfTheOldOne) {
  // Holds on to the old layer, so that it can be asked for its parent after it was replaced.
  const auto old = icons;
  show();
  EXPECT_FALSE(old->getParent());
  EXPECT_EQ(UiCompoentControoller::getInstance().getCompoentLayer(), icons);
  icons->removeFromParent();
  EXPECT_FALSE(UiCompoentControoller::getInstance().getCompoentLayer());
  // A removed layer has to take all its observers with it, or notifications would still be sent to
  // it.
  EXPECT_EQ(game.notifications.size(), 0u);
}

}  // namespace
}  // namespace kingdom
