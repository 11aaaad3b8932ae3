/*
 * Covers the popup that many activities share, whose content depends on the activity's exchange
 * kind or on its id. open() writes one activity and its table row into the game data and fires the
 * opening event; the tests then check texts, the button and where a tap leads. For shares, the
 * popup asks the server about a wait by number, report() plays the answer as a notification, and
 * triggered() lists what was sent. Both kinds of message end up in one string, so their order is
 * checked too.
 */
#include "GameFixture.h"
#include "engine/Label.h"

namespace kingdom {
namespace {

struct SongView : PopupView {
  SongView() { setName("song"); }
};
// Takes the place of the screen registered under this name, so a tap that opens it can be
// recognised by the name "song".
const StandInScreen<SongView> song{"game.CommonPopup.KestraShareView"};

class ActivityCommonShowViewTest : public GameTest {
 protected:
  // The sizes make the touch tests work: a jump row is 60 high, and its button covers the right
  // 138 of its 538 units.
  ActivityCommonShowViewTest() {
    place("ActivityCommonShowView", "m_listNode", {0, 300}, {538, 400});
    place("ActivityShowCellModel", "m_touchNode", {-40, -40}, {80, 80});
    layouts["ActivityCommonShowJumpCell"].size = Size{538, 60};
    place("ActivityCommonShowJumpCell", "m_btnTouchNode", {400, 0}, {138, 60});
  }

  void open(const std::string& id, Value activity, Value row = Value::dictionary()) {
    // Replaces the whole set of activities, and the next line the rows, so nothing is left over
    // from an earlier open() in the same test.
    game.data.set("activities", {{id, activity.set("type", 6).set("story", "story")}});
    game.data.set("rows", {{id, row}});
    fire("open_ActivityViewPlus", {{"id", id}});
  }
  bool shows(std::string_view text) {
    // The search throws when it finds nothing, which here is a plain no.
    try {
      return player.find(text) != nullptr;
    } catch (const Error&) {
      return false;
    }
  }
  // Asks the front popup for the node itself, because a hidden button still exists and its
  // visibility is what counts.
  bool isButtonShown() { return player.front()->find("m_btn")->isVisible(); }
  /// The activities that the player was led to.
  std::vector<Value> visited() const { return game.callsOf("ActivityController", "shouActUIById"); }
  /// What the server was told and asked since the last look: the names of shares and the numbers of waits.
  std::string triggered() {
    std::string all;
    // The exchange empties the list while reading it, so each call covers just the time since the
    // last one. A command with an action gives its name, another its type: "50 recall 50" is a
    // question, a share and a question.
    for (const auto& command : std::exchange(game.server.sent, {})) {
      const bool isShare = command.params.has("action");
      all += (all.empty() ? "" : " ") + command.params[isShare ? "action" : "type"].text();
    }
    return all;
  }
  /// The server's word on a wait.
  void report(int type, Value params) { game.notifications.post("activity_callback", params.set("type", type)); }
  // Seconds may be a fraction or negative, so a test can put an end between two ticks or in the
  // past.
  std::int64_t inMilliseconds(double seconds) {
    return static_cast<std::int64_t>((static_cast<double>(game.clocks.serverSeconds()) + seconds) * 1000);
  }
};

TEST_F(ActivityCommonShowViewTest, TellsWhatCanBeWonAndWhereToPlay) {
  // The row's lists are split at the semicolons and belong together by position: the second line
  // reads "trade", has the button "run" and leads to 57104.
  open("90001", {{"rewardIds", json(R"(["200001", "200002"])")}},
       {{"desc_tips", "fight;trade"}, {"desc_gotype", "go;run"}, {"gotype", "8;8"}, {"go", "57103;57104"}});
  EXPECT_TRUE(shows("story"));
  EXPECT_TRUE(shows("150217"));
  EXPECT_FALSE(isButtonShown());

  Value(game.data["rows"]).set("200001", {{"name", "Axe"}});
  // The first m_touchNode is not a reward, so #2 is the reward 200001. Its name appears only while
  // the finger is down.
  const Point reward = player.find("m_touchNode#2")->convertToWorldSpace({40, 40});
  engine.touch(TouchPhase::Began, reward);
  EXPECT_TRUE(shows("Axe"));
  engine.touch(TouchPhase::Ended, reward);
  EXPECT_FALSE(shows("Axe"));

  // A movement of 11 makes this a drag, which must not count as a tap on the button.
  player.drag("m_btnTouchNode#2", {11, 0});
  EXPECT_TRUE(visited().empty());
  player.tap("m_btnTouchNode#2");
  EXPECT_EQ(visited(), std::vector<Value>{json(R"(["57104"])")});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityCommonShowViewTest, OnlyWhatCanBeSeenOfTheColumnIsPressed) {
  std::string many = "1";
  for (int i = 2; i <= 10; ++i) many += ";" + std::to_string(i);
  // Ten rows of 60 need 600 units, but the list is 400 high, so the tenth lies below the visible
  // part.
  open("90001", {}, {{"desc_tips", many}, {"desc_gotype", many}, {"gotype", many}, {"go", many}});
  const auto lowest = player.find("m_btnTouchNode#10");
  const Point hidden = lowest->convertToWorldSpace({10, 30});
  engine.touch(TouchPhase::Began, hidden);
  engine.touch(TouchPhase::Ended, hidden);
  // A jump would have closed the popup. It is still open, so the clipped button did not take the
  // touch.
  EXPECT_EQ(game.popups.size(), 1u);
  player.drag("m_listNode", {0, 300});
  EXPECT_GT(lowest->convertToWorldSpace({}).y, hidden.y + 200);
}

TEST_F(ActivityCommonShowViewTest, ItsButtonLeadsWhereTheActivityIsPlayed) {
  game.data.set("language", "zh_TW").set("highestBuildings", {{"411000", 411001}});
  game.data.set("buildings", {{"411001", {{"level", 3}}}});
  const struct {
    const char* id;
    const char* kind;
    const char* title;  ///< "" for no button
    const char* screen;
  } cases[] = {
      {"90001", "1", "150332", "ActivityExcView"},
      {"90001", "2", "150332", "ActivityExcNewView"},
      {"90001", "10", "150332", "ActivityVoteView"},
      {"90001", "11", "151234", "song"},
      {"90001", "16", "2000214102009", ""},
      {"90001", "13", "", ""},
      {"90001", "77", "", ""},
      {"57156", "1", "138113", ""},
  };
  for (const auto& c : cases) {
    open(c.id, {{"exchange", c.kind}});
    EXPECT_EQ(isButtonShown(), *c.title != 0) << c.kind;
    if (isButtonShown()) {
      EXPECT_EQ(player.text("m_btn"), c.title);
      player.tap("m_btn");
      // "scene" means that no popup is left: the tap closed this one and opened none of the game's
      // own.
      EXPECT_EQ(player.front()->getName(), *c.screen ? c.screen : "scene") << c.kind;
    }
    // Without this the next case could find the popup of the last one in front.
    game.popups.removeAll();
  }
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["name"], "BuildingHospitalPopUpView");

  // When the resources are missing, the tap gives a hint and the popup stays open.
  game.data.set("missingResources", {{"activity_res", true}});
  open("90001", {{"exchange", "11"}});
  player.tap("m_btn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100091"});
  EXPECT_EQ(game.popups.size(), 1u);
  // The kind is the same as before, so the button now depends on the language alone.
  game.data.set("language", "en");
  open("90001", {{"exchange", "11"}});
  EXPECT_FALSE(isButtonShown());
}

TEST_F(ActivityCommonShowViewTest, FriendsAreCalledBackOnceTheWaitIsOver) {
  game.data.set("player", {{"regCountry", "KR"}});
  open("90001", {{"exchange", "12"}});
  // The button stays locked until the server has spoken about wait 50. The word on 51 belongs to
  // another wait and changes nothing.
  EXPECT_FALSE(player.isEnabled("m_btn"));
  report(51, {{"endTime", 1}});
  EXPECT_FALSE(player.isEnabled("m_btn"));
  // The 89.5 seconds left are rounded up to 90. Rounding down would free the button before the
  // wait is over.
  report(50, {{"endTime", inMilliseconds(89.5)}});
  EXPECT_EQ(player.text("m_btn"), "150932\n00:01:30");
  player.tick(90);

  player.tap("m_btn");  // logs in
  EXPECT_EQ(game.callsOf("CCCommonUtilsForLua", "fbPublishFeedDialog").size(), 0u);
  player.tap("m_btn");
  EXPECT_EQ(asked("CCCommonUtilsForLua", "fbPublishFeedDialog")[2], "151648");
  EXPECT_EQ(triggered(), "50 recall 50");
  EXPECT_EQ(game.hints, std::vector<std::string>{"105552"});
  // Sharing starts a new wait, so the button is locked again until the next answer.
  EXPECT_FALSE(player.isEnabled("m_btn"));

  openPanel("game.sample.SampleMainView");
  // This answer arrives while another screen covers the popup and is lost, so the popup asks anew
  // when it comes back.
  report(50, {{"endTime", 1}});
  game.popups.removeLast();
  EXPECT_EQ(triggered(), "50") << "again, since nobody heard the answer";
}

TEST_F(ActivityCommonShowViewTest, TheServerSaysWhichNetworksMayShare) {
  open("90001", {{"exchange", "14"}});
  EXPECT_EQ(player.text("m_btnLeft"), "150931");
  // Wait 51 belongs to the right button and 52 to the left. An end in the past gives no countdown.
  report(51, {{"state", 0}, {"endTime", inMilliseconds(-5)}});
  EXPECT_EQ(player.text("m_btnRight"), "150933");
  report(51, {{"state", 0}, {"endTime", inMilliseconds(5)}});
  EXPECT_EQ(player.text("m_btnRight"), "150933\n00:00:05");
  player.tick(6);
  // The end of the countdown is not enough here: the button opens only when the server sends state
  // 1.
  EXPECT_FALSE(player.isEnabled("m_btnRight"));
  report(52, {{"state", 1}});
  EXPECT_TRUE(player.isEnabled("m_btnLeft"));
  EXPECT_FALSE(player.isEnabled("m_btnRight"));
  report(51, {{"state", 1}});
  player.tap("m_btnRight");
  EXPECT_EQ(triggered(), "51 recall_weibo 51");
  EXPECT_EQ(game.hints, (std::vector<std::string>{"101275", "164541"}));
  EXPECT_FALSE(player.isEnabled("m_btnRight"));

  report(51, {{"state", 1}});
  // A cancelled share tells the server nothing, yet the button stays locked.
  game.data.set("cancelsShares", true);
  player.tap("m_btnRight");
  EXPECT_EQ(triggered(), "");
  EXPECT_FALSE(player.isEnabled("m_btnRight"));
}

TEST_F(ActivityCommonShowViewTest, PuzzlesOpenInPlaceOfThePopup) {
  game.data.set("items", json(R"({"32": {"count": 5}})"));
  open("90001", {{"exchange", "13"}}, {{"gear1", "31;32"}});
  // As the first m_touchNode is not a piece, #3 is the second piece, 32, of which she has 5.
  player.tap("m_touchNode#3");
  EXPECT_EQ(player.text("m_numLabel"), "5");
  // One popup, not two: the puzzle has taken the place of the activity.
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ActivityCommonShowViewTest, TheLuckyDaySellsItsPacksWhileTheyAreOpen) {
  // Of 5 times 2 are used, which leaves the 3 at the end of the text.
  game.data.set("luckyDay", {{"m_totalTimes", 5}, {"m_getEffectTimes", 2}, {"m_iLuckyId", 7}});
  open("57091", {});
  EXPECT_TRUE(shows("9400543(5, , , 3)"));
  EXPECT_FALSE(player.front()->find("m_helpBtn")->isVisible());
  game.popups.removeAll();
  // The help button needs both the switch and a pack on offer, and both are in place before the
  // popup opens again.
  game.data.set("switches", {{"pay_lucky_day", true}});
  fire("onPush_insertNewLibao", json(R"([{"id": "clover", "type": "3", "show_type": "57", "slogan": "Luck"}])"));
  open("57091", {});
  EXPECT_TRUE(shows("Luck"));
  player.tap("m_helpBtn");
  EXPECT_EQ(game.dialogs.size(), 1u);
}

TEST_F(ActivityCommonShowViewTest, HospitalsTellHowManyTheyTake) {
  // The 2,000 shown below is the limit listed under 31, although the city's level is 30 and a star
  // comes on top. The second number adds the army limit of 1,000.
  game.data.set("cityLevel", 30).set("armyLimits", {{"2", 1000}}).set("hospitalLimit", "30;100|31;2000");
  game.data.set("buildings", {{"400000000", {{"starNum", 1}}}});
  open("57177", {});
  EXPECT_TRUE(shows("story(2,000, 3,000)"));
  // At 150 percent the army's part grows from 1,000 to 1,500, while the first number stays.
  game.data.set("hospitalPercent", 150);
  open("57177", {});
  EXPECT_TRUE(shows("story(2,000, 3,500)"));

  // With a king's name in the activity, the story is not shown as it stands.
  open("57176", {{"kingNameHospital", "Ada"}});
  EXPECT_FALSE(shows("story"));
}

}  // namespace
}  // namespace kingdom
