/*
 * Checks the older activity window: which types it opens for, its dialogs, rewards and advert, and
 * the button that leads to what the activity offers. open() puts one activity into the game data
 * and fires the opening event, after which the tests search the front popup's text or measure its
 * nodes. The button depends on the activity's type, its exchange kind and, for the song, the
 * language. The countdowns follow two clocks, the server's for calling friends back and the
 * world's for the resource battle.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "engine/Control.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

struct SongView : PopupView {
  SongView() { setName("song"); }
};
const StandInScreen<SongView> song{"game.CommonPopup.KestraShareView"};

class ActivityViewTest : public GameTest {
 protected:
  ActivityViewTest() {
    auto& places = layouts["ActivityView"].places;
    places["m_listNode"] = {.position = Point{0, 100}, .size = Size{640, 300}};
    // The button hangs below m_bottomNode, whose visibility hasButton() reads.
    places["m_rwdBtn"] = {.size = Size{200, 80}, .parent = "m_bottomNode"};
  }

  void open(Value activity) {
    // Id, name and story are set last and replace whatever a test gave for them. The whole
    // activity list is replaced as well, so just this one exists.
    game.data.set("activities", {{"90001", activity.set("id", "90001").set("name", "Harvest").set("story", "story")}});
    fire("open_ActivityView", {{"id", 90001}});
  }
  bool hasButton() { return player.front()->find("m_bottomNode")->isVisible(); }
  double listHeight() { return player.find("m_listNode")->getContentSize().height; }
  // Searches the front popup alone, so texts of windows below it don't count.
  bool shows(const char* text) { return sceneText(*player.front()).find(text) != std::string::npos; }
  /// Where the frames of the rewards stand on the screen.
  static std::vector<Point> rewardsIn(const Node& node) {
    std::vector<Point> places;
    for (const auto& child : node.getChildren()) {
      const auto* frame = dynamic_cast<const Sprite*>(child.get());
      if (frame && frame->getFrameName() == "icon_kuang.png") places.push_back(frame->convertToWorldSpace({50, 50}));
      // Goes down into each child in order, so the places come out in the order in which the
      // rewards were added.
      for (const Point place : rewardsIn(*child)) places.push_back(place);
    }
    return places;
  }
};

TEST_F(ActivityViewTest, OnlyShowsTheKindsThatItKnows) {
  // Type 35 is the unknown one here and must leave the screen empty.
  for (const int type : {6, 27, 28, 30, 35}) {
    open({{"type", type}});
    EXPECT_EQ(game.popups.size(), type == 35 ? 0u : 1u) << type;
    game.popups.removeAll();
  }
  fire("open_ActivityView", {{"id", "90002"}});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityViewTest, TellsWhoSaysWhatAndWhatCanBeWon) {
  game.data.set("rows", {{"7", {{"name", "Ada"}}}, {"8", {{"name", "wood"}}}});
  open({{"type", 27},
        {"showDialogs", json(R"(["hello;7;8", "too;7;7;7;7"])")},
        {"rewardIds", json("[1, 2, 3, 4, 5, 6, 7]")}});
  EXPECT_EQ(player.front()->getName(), "Harvest");
  EXPECT_TRUE(shows("hello(Ada, wood)"));
  EXPECT_TRUE(shows(" "));
  EXPECT_TRUE(shows("story\n\n\n"));
  const auto places = rewardsIn(*player.front());
  ASSERT_EQ(places.size(), 7u);
  // Six rewards fit in a row, 80 apart: 120 to 520 with 320 in the middle. The seventh starts a
  // new row 80 lower and is centred by itself.
  EXPECT_EQ(places[0].x, 120);
  EXPECT_EQ(places[5].x, 520);
  EXPECT_EQ(places[6].x, 320);
  EXPECT_DOUBLE_EQ(places[6].y, places[0].y - 80);

  open({{"type", 27}, {"showDialogs", json(R"(["hello"])")}});
  EXPECT_FALSE(shows("hello")) << "without rewards the story says it all";
  EXPECT_FALSE(shows("150217"));
}

TEST_F(ActivityViewTest, ItsButtonOpensWhatBelongsToTheActivity) {
  // The song is offered in this language; further down the same activity has no button in English.
  game.data.set("language", "zh_TW");
  const struct {
    const char* kind;
    const char* title;  ///< "" for no button
    const char* screen;
  } cases[] = {
      {"1", "133076", "ActivityExcView"},
      {"2", "133076", "ActivityExcNewView"},
      {"10", "133076", "ActivityVoteView"},
      {"11", "151234", "song"},
      {"15", "", ""},
  };
  for (const auto& c : cases) {
    open({{"type", 6}, {"exchange", c.kind}});
    // An empty title has the terminating zero as its first character, which stands for no button.
    EXPECT_EQ(hasButton(), *c.title != 0) << c.kind;
    if (!hasButton()) continue;
    EXPECT_EQ(player.text("m_rwdBtn"), c.title);
    player.tap("m_rwdBtn");
    EXPECT_EQ(player.front()->getName(), c.screen);
    EXPECT_EQ(game.popups.size(), 2u) << "the activity waits below";
    game.popups.removeAll();
  }
  EXPECT_EQ(asked("ActivityController", "checkAndGetExc1Data"), json(R"(["90001"])"));
  EXPECT_EQ(asked("ActivityController", "checkAndGetExc2Data"), json(R"(["90001"])"));

  open({{"type", 6}, {"exchange", "11"}});
  // The song needs resources that are now missing, so the tap brings a hint.
  game.data.set("missingResources", {{"activity_res", true}});
  player.tap("m_rwdBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100091"});
  const double besideButton = listHeight();
  game.data.set("language", "en");
  open({{"type", 6}, {"exchange", "11"}});
  EXPECT_FALSE(hasButton());
  // The list takes over the 92 that the button needed.
  EXPECT_EQ(listHeight(), besideButton + 92);
  // Kind 1 has a button for type 6 but not for type 27.
  open({{"type", 27}, {"exchange", "1"}});
  EXPECT_FALSE(hasButton());
}

TEST_F(ActivityViewTest, FriendsAreCalledBackWhileTheActivityGoesOn) {
  game.data.set("facebook", true);
  game.clocks.setServer(1000);
  open({{"type", 6}, {"exchange", "12"}});
  const auto isEnabled = [this] { return dynamic_cast<Control&>(*player.find("m_rwdBtn")).isEnabled(); };
  // Disabled until the answer tells how long to wait.
  EXPECT_FALSE(isEnabled());
  // The end comes in milliseconds while the clock counts seconds: 1'001'500 is 1.5 seconds after
  // 1000, rounded up to 2 so that the button isn't offered too early.
  game.notifications.post("activity_callback", Value{{"endTime", 1'001'500}});
  EXPECT_EQ(player.text("m_rwdBtn"), "150932\n00:00:02");
  player.tick(2);
  ASSERT_TRUE(isEnabled());
  const Value activities = game.data["activities"];
  // The activity disappears while its window is open; a tap must then send nothing.
  game.data.set("activities", Value::dictionary());
  player.tap("m_rwdBtn");
  EXPECT_EQ(sent(), "trigger.activity") << "only how long to wait";
  game.data.set("activities", activities);
  player.tap("m_rwdBtn");
  // The first command, sent[0], was the question about the wait, so the recall is the second. The
  // button is disabled again once it is sent.
  EXPECT_EQ(game.server.sent[1].params["action"].text(), "recall");
  EXPECT_FALSE(isEnabled());
}

TEST_F(ActivityViewTest, CountsTheRoundsOfTheResourceBattle) {
  game.clocks.setWorld(20001);
  game.data.set("resBattle", json(R"({"highestLevel": 1, "hours": 1, "round": 2, "rounds": 5, "roundEnd": 20000,
                                      "leftByLevel": {"1": 8}})"));
  open({{"type", 28}, {"startTime", 1000}, {"endTime", 21000}});
  EXPECT_TRUE(shows("153037"));
  // Round 2 ended at 20000 and rounds last an hour, so the next change is at 23600, which is 3599
  // seconds from 20001.
  EXPECT_TRUE(shows("00:59:59"));
  EXPECT_TRUE(shows("153038(1, 1, 1)"));
  EXPECT_TRUE(shows("153039(1, 8)"));
  // Moves the clock to 21001, just past the end.
  player.tick(1000);
  EXPECT_TRUE(shows("105800"));
}

TEST_F(ActivityViewTest, TheAdvertIsThePictureOfTheActivityOrItsName) {
  // Makes pictures count as absent, so the window has to fall back to texts.
  game.pictures.assumeAll(std::nullopt);
  open({{"type", 30}, {"Advertise_pic", "harvest"}, {"desc", "Bring wood"}});
  EXPECT_TRUE(shows("Bring wood"));
  game.pictures.add("harvest.png", {640, 357});
  open({{"type", 30}, {"Advertise_pic", "harvest"}});
  const auto advert = player.find("m_picNode")->getChildren().front();
  // With a picture the advert consists of it alone, without name or description.
  EXPECT_EQ(advert->getChildren().size(), 1u);
  // The quotes belong to the search, because the popup itself is named Harvest too.
  EXPECT_FALSE(shows("\"Harvest\""));

  open({{"type", 6}, {"md5", "abc"}, {"desc", "Bring wheat"}});  // nothing was downloaded for it
  EXPECT_EQ(game.callsOf("LuaController", "createActivityAdCellByActMain").size(), 1u);
  EXPECT_TRUE(shows("Bring wheat"));
}

TEST_F(ActivityViewTest, FillsATablet) {
  game.data.set("tablet", true);
  engine.setScreenSize({1536, 2100});
  open({{"type", 6}, {"rewardIds", json("[1, 2]")}});
  // The screen is 52 higher than 2048, and the list gains this and a further 178.
  EXPECT_EQ(listHeight(), 300 + (2100 - 2048) + 178);
  const auto places = rewardsIn(*player.front());
  // Twice the distance of 80 on a phone.
  EXPECT_EQ(places[1].x - places[0].x, 160);
  const auto& parts = player.find("m_picNode")->getChildren();
  EXPECT_EQ(parts[0]->convertToWorldSpace({640, 357}), (Point{1346, 645 + (2100 - 2048)}));
  // The side parts join the middle one without a gap: one ends where it begins, the other starts
  // at its right edge, 1346.
  EXPECT_EQ(parts[1]->getBoundingBox().right(), parts[0]->getPositionX());
  EXPECT_EQ(parts[2]->getPositionX(), 1346);
}

}  // namespace
}  // namespace kingdom
