/*
 * Creates event objects from table rows, reads their stage from the clock, finds their pictures
 * and opens their screens. Objects are made through game events or by ActivityController, which
 * keeps those for events that are held, listed under activities in game.data. What an event can be
 * made into depends on the type in its row, and Tournament adds such a type for these tests.
 * Pictures come from those already loaded or from downloaded sheets in a temporary folder.
 */
#include "game/controller/ActivityController.h"

#include "Noted.h"
#include "TemporaryFolder.h"
#include "engine/Sprite.h"
#include "game/controller/ActivityEventObj.h"
#include "game/controller/ActivityEventObjForLua.h"
#include "game/fortress/FortressController.h"

namespace kingdom {
namespace {

/// A kind of event with a switch and details of its own.
class Tournament : public ActivityEventObjForLua {
 public:
  // Counts how often details were asked for, so a test can tell one request from two or from none.
  void requestActivityDetail() override { setProperty("rounds", getProperty("rounds").integer() + 1); }

 private:
  bool isRelatedSwitchOpen() const override { return CCCommonUtilsForLua::isFunOpenByKey("tournament"); }
};
// Ties the class to type 9001, the type of row 4. The registration is made before the tests run,
// so row 4 can become a Tournament in any of them.
const RegisterActivityType<Tournament> tournament{9001};

const StandInScreen<Noted<2>> popup{"game.CommonPopup.ActivityViewPlus"};
const StandInScreen<Noted<3>> expedition{"game.fortress.FortressActView"};

class ActivityControllerTest : public GameTest {
 protected:
  ActivityControllerTest() {
    // An id under activities is held, while an id under rows can merely be made into an object.
    // Row 1 is limited to two channels by pf, and row 3 has a type for which no object exists.
    game.data = json(R"({"activities": {"57153": {"id": "57153", "endTime": 1001}, "57155": {"id": "57155"}},
                         "rows": {"1": {"id": "1", "type": "8888", "pf": "ios;web"}, "2": {"id": "2", "type": "35"},
                                  "3": {"id": "3", "type": "36"}, "4": {"id": "4", "type": "9001"}}})");
    game.clocks.setWorld(1000);
  }
  // Goes the way the game goes, through an event, and returns the object from its answer, or an
  // empty value if it was refused.
  Value create(const char* id, Value params = Value::dictionary()) {
    params.set("id", id);
    return fire("on_createActLuaObj", {{"params", params}})["obj"];
  }
};

TEST_F(ActivityControllerTest, StagesFollowTheClock) {
  // The clock stands at 1000. A start at 1001 is 1 second away, an end at 1060 leaves 60, and an
  // end at exactly 1000 is already past. Without times the event is running and -1 stands for no
  // time left to show.
  const struct {
    std::int64_t start, end;
    StageAndTime expected;
    const char* text;
  } cases[] = {
      {0, 0, {ActivityStage::Running, -1}, "105830"},
      {1001, 2000, {ActivityStage::Coming, 1}, "105804(00:00:01)"},
      {1000, 1060, {ActivityStage::Running, 60}, "105805(00:01:00)"},
      {500, 1000, {ActivityStage::Preparing, -1}, "105800"},
  };
  for (const auto& c : cases) {
    const Value activity = create("1", {{"startTime", c.start}, {"endTime", c.end}});
    EXPECT_EQ(ActivityEventObj::getCurActivityStageAndLeftTime(activity), c.expected) << c.text;
    EXPECT_EQ(fire("on_objForLua_getGameTickStr", {{"obj", activity}})["str"].text(), c.text);
  }
  const Value group = fire("on_objForLua_getCurActivityStageAndLeftTime", {{"obj", create("2")}});
  EXPECT_EQ(group["stage"], Value("1"));
  // Type 35 answers with -2 where the events above use -1, and the event hands both values over as
  // text.
  EXPECT_EQ(group["left"], Value("-2"));
}

TEST_F(ActivityControllerTest, ObjectsAreRefusedWhenTheyAreNotForThisPlayer) {
  EXPECT_FALSE(create("3")) << "a kind without an object";
  EXPECT_FALSE(create("unknown"));
  EXPECT_FALSE(create("1", {{"foreign", true}}));
  // The player's channel must equal one whole entry of "ios;web", so "we" is refused although web
  // begins with it. An empty channel is accepted.
  for (const auto& [channel, accepted] : {std::pair{"web", true}, {"", true}, {"we", false}}) {
    game.data.set("player", {{"analyticID", channel}});
    EXPECT_EQ(static_cast<bool>(create("1")), accepted) << channel;
  }
}

TEST_F(ActivityControllerTest, TheGameKeepsAnObjectAndAsksItForDetails) {
  // Row 4 exists already. Holding the event as well is what lets getActObj find it.
  game.data.set("activities", {{"4", {{"id", "4"}}}});
  EXPECT_EQ(ActivityController::getActObj("4").object<Tournament>(), nullptr) << "its switch is off";
  game.data.set("switches", {{"tournament", true}});
  const Value activity = ActivityController::getActObj("4");
  host("ActivityController").call("getActivityDetailInfo");
  // The same object comes back, so what it learned from the request is kept. With a new object
  // each time, rounds would be lost.
  EXPECT_EQ(ActivityController::getActObj("4"), activity);
  EXPECT_EQ(activity.getProperty("rounds"), Value(1));
}

TEST_F(ActivityControllerTest, PicturesAreFoundByTheirNamesInOrder) {
  // From here on a picture exists only if the test adds it, so each step shows which name is tried
  // next.
  game.pictures.assumeAll(std::nullopt);
  const Value activity = create("1", {{"Advertise_pic", "spring"}, {"type", 8}});
  EXPECT_FALSE(ActivityEventObj::getAdFrame(activity));
  game.pictures.add("1_pic.png", {10, 10});
  game.pictures.add("Ativity_iconLogo_8.png", {10, 10});
  EXPECT_EQ(ActivityEventObj::getAdFrame(activity)->name, "1_pic.png");
  EXPECT_EQ(ActivityEventObj::getIconFrame(activity)->name, "Ativity_iconLogo_8.png");
  game.pictures.add("spring.png", {10, 10});
  // The picture named by Advertise_pic wins over the one built from the id, which was found as
  // long as spring.png was missing.
  EXPECT_EQ(ActivityEventObj::getAdFrame(activity)->name, "spring.png");
}

TEST_F(ActivityControllerTest, APlaceShowsTheAdvertOrTheUsualPictureAndCutsOffTheRest) {
  game.pictures.assumeAll(std::nullopt);
  game.pictures.add("activity_ad_beiyong.png", {10, 10});
  const auto place = make<Node>();
  place->setContentSize({200, 100});
  const auto shown = [&](const Value& activity) {
    ActivityEventObj::showAdvert(*place, activity, {0, -60});
    const auto window = place->getChildren().at(0);
    // The place is 200 wide, so a point at 250 lies outside and has to be cut off.
    EXPECT_TRUE(window->clipsAt({250, 50}));
    // The middle of 200 by 100 is (100, 50), and the offset of -60 moves the picture down to -10.
    EXPECT_EQ(window->getChildren().at(0)->getPosition(), (Point{100, -10}));
    return dynamic_cast<Sprite&>(*window->getChildren().at(0)).getFrameName();
  };
  EXPECT_EQ(shown(create("1")), "activity_ad_beiyong.png");
  game.pictures.add("1_pic.png", {10, 10});
  // The second call looks at the first child again, so the earlier advert must not be left lying
  // beneath the new one.
  EXPECT_EQ(shown(create("1")), "1_pic.png");
}

TEST_F(ActivityControllerTest, PicturesThatWereDownloadedCountWhileTheGameVouchesForThem) {
  game.pictures.assumeAll(std::nullopt);
  const TemporaryFolder folder;
  engine.files = Files(folder.path);
  const auto download = [this](const std::string& file, const std::string& picture) {
    // A sheet with a single frame of 8 by 8, just enough for the picture to be found by its name.
    engine.files.write(engine.files.getWritablePath() + file, "<plist><dict><key>frames</key><dict><key>" + picture +
                                                                  "</key><dict><key>frame</key><string>{{0,0},{8,8}}"
                                                                  "</string></dict></dict></dict></plist>");
  };
  download("lua/resources/1_pic.plist", "1_pic.png");
  download("lua/1/resources/activity_1_new.plist", "1_ad1_new.png");
  download("lua/resources/..x_pic.plist", "..x_pic.png");
  const auto advert = [this](const char* id) {
    // The record is made by hand and not through create(), so the id and md5 are exactly those
    // given here, whatever the rows hold.
    const Value asked{{"obj", make<HostRecord>("ActivityEventObj", Value{{"id", id}, {"md5", "abc"}})}};
    const auto frame = fire("on_activity_getAdFrame", asked)["frame"].object<SpriteFrame>();
    return frame ? frame->name : "";
  };
  // The sheets are on the disk already. As long as the game calls them stale, they must be passed
  // over.
  game.data.set("staleFiles", true);
  EXPECT_EQ(advert("1"), "");
  game.data.set("staleFiles", false);
  EXPECT_EQ(advert("1"), "1_pic.png");
  game.data.set("activities", {{"1", {{"md5", "abc"}}}});
  // Once the event is held with its md5, the sheet in the event's own folder counts and goes
  // before the common one.
  EXPECT_EQ(advert("1"), "1_ad1_new.png");
  // A sheet for this name was written above, so the empty result comes from the id and not from a
  // missing file.
  EXPECT_EQ(advert("..x"), "") << "no id";
}

TEST_F(ActivityControllerTest, ScreensOpenForEventsThatAreHeld) {
  fire("on_open_ActivityUI", {{"id", "57189"}});  // not held
  ActivityController::openActUI(57153);           // no text
  EXPECT_EQ(game.popups.size(), 0u);
  fire("on_open_ActivityUI", {{"id", "57153"}});
  EXPECT_EQ(game.popups.size(), 1u);
  game.data.set("refuseViews", true);
  fire("on_open_ActivityUI", {{"id", "57153"}});
  // When the game refuses the view, the player gets a hint instead of silence.
  EXPECT_EQ(game.hints.back(), "170035");
  game.data.set("refuseViews", false);
  ActivityController::openActUI("57155");
  EXPECT_EQ(game.callsOf("PopupViewController", "addPopupView").size(), 1u);
  FortressController::getInstance().endGetPointData({{"state", 3}});
  ActivityController::openActUI("57155");
  // In state 3 the same event opens another way, so the count of addPopupView stays at 1.
  EXPECT_EQ(game.callsOf("PopupViewController", "addPopupView").size(), 1u);
  EXPECT_EQ(game.popups.size(), 3u);
}

TEST_F(ActivityControllerTest, SomeEventsAreLeftToTheirFeature) {
  game.data.set("activities", {{"57160", {{"id", "57160"}}}});
  ActivityController::openActUI("57160");
  // This event is held, yet it opens no screen here. It asks its feature's question and leaves the
  // rest to the answer.
  EXPECT_EQ(sent(), "worldcup.info");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityControllerTest, AVisitIsCountedBeforeTheGameShowsIt) {
  ActivityController::shouActUIById("57199");
  // The log comes first, then the call is passed on to the game with the same id.
  EXPECT_EQ(asked("LogController", "postEventLogWithJstr")[1], Value("LogActivityEntrance"));
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), Value::list({"57199"}));
}

}  // namespace
}  // namespace kingdom
