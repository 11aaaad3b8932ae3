/*
 * Checks which popup comes up by itself on activityShowEnterView, and how often. Row 99033 lists
 * the candidates: k1 for the first popup of a day, k2 for the later ones, there as
 * name;limit;weight. How often each has come up is stored under the player's name and holds until
 * tomorrow_time. The tests fire the event again and again while moving the clock, then count the
 * calls to other controllers or the popups opened.
 */
#include "GameFixture.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"

namespace kingdom {
namespace {

struct Opened : PopupView {
  void build() override { init(); }
};

class FirstPopTest : public GameTest {
 protected:
  FirstPopTest() {
    // k2 of row 99018 is the least distance between two attempts, in seconds.
    game.data = json(R"({"cityLevel": 10, "player": {"name": "Ann", "tomorrow_time": 1700050000},
      "rows": {"99018": {"k2": "60"}, "99033": {}}})");
  }
  void sendPacks() { fire("onRefresh_LibaoItemData", json(R"([{"id": "9", "type": "300"}])")); }
  /// The list for the first popup of a day, and that of all others.
  void configure(const char* first, const char* others) {
    // Setting the rows replaces all of them, so the distance has to be given again.
    game.data.set("rows", {{"99018", {{"k2", "60"}}}, {"99033", {{"k1", first}, {"k2", others}}}});
  }
  // A Value made from another refers to the same data, so this changes game.data itself; a
  // separate one needs copy().
  void setPlayer(const char* name, const Value& value) { Value(game.data["player"]).set(name, value); }
  /// One attempt, as soon as the next is allowed.
  void attempt() {
    fire("activityShowEnterView");
    game.clocks.setWorld(static_cast<double>(game.clocks.worldSeconds() + 60));
  }
  std::size_t shown(const char* operation) const { return game.callsOf("ActivityController", operation).size(); }
  std::string counts() const { return engine.defaults.getStringForKey("show.enter.view.popup.signAnn"); }
};

TEST_F(FirstPopTest, AttemptsKeepTheirDistance) {
  configure("", "gift_pop;0;1");
  game.clocks.setWorld(1000);
  fire("activityShowEnterView");
  // The numbers are running totals. 1059 is a second too early and doesn't restart the wait, so
  // 1060 succeeds; from there the next one is due at 1120, not 1119.
  for (const auto& [time, popups] : {std::pair{1059, 1}, {1060, 2}, {1119, 2}, {1120, 3}}) {
    game.clocks.setWorld(time);
    fire("activityShowEnterView");
    EXPECT_EQ(shown("showEnterViewByType"), popups) << time;
  }
  // Purging forgets the last attempt, so the next one succeeds in the very same second.
  fire("purge_controller");
  fire("activityShowEnterView");
  EXPECT_EQ(shown("showEnterViewByType"), 4u);
}

TEST_F(FirstPopTest, TheFirstPopupOfADayIsDrawnEvenlyFromItsOwnList) {
  // The empty last place and the event pass their turn to the other list.
  configure("gift_pop;event_pop;Activity_pop_57041;", "sevenday_pop;0;1");
  game.data.set("activities", {{"57041", {{"id", "57041"}}}});
  const int days = 4000;
  for (int day = 0; day < days; ++day) {
    // A new tomorrow_time makes each round a new day, so each attempt is a first one.
    setPlayer("tomorrow_time", 1700050000 + day);
    attempt();
  }
  // Four places, the empty one included, get about 4000 / 4 = 1000 draws each. The margin of 100
  // is more than three standard deviations, which are about 27.
  EXPECT_NEAR(static_cast<double>(shown("showEnterViewByType")), days / 4, 100);
  EXPECT_NEAR(static_cast<double>(shown("showRandomActPop")), days / 4, 100);
  EXPECT_EQ(shown("shouActUIById"), 0u);
}

TEST_F(FirstPopTest, LaterPopupsComeByTheirRatesAndNotTooOften) {
  // Weights of 2 and 1 give event_pop a third of the turns, about 100 of 300, until its limit of
  // 150 stops it. A limit of 0 is none, so after 700 attempts gift_pop has the other 550.
  // month_pop weighs nothing and never comes, and the entry with a field too few is passed over.
  configure("", "gift_pop;0;2|event_pop;150;1|month_pop;0;0|broken;5");
  for (int i = 0; i < 300; ++i) attempt();
  EXPECT_NEAR(static_cast<double>(shown("showRandomActPop")), 100, 25);
  for (int i = 0; i < 400; ++i) attempt();
  EXPECT_EQ(shown("showRandomActPop"), 150u);
  EXPECT_EQ(shown("showEnterViewByType"), 550u);
  EXPECT_EQ(counts(), "event_pop;150|gift_pop;550|month_pop;0|");
}

TEST_F(FirstPopTest, WithoutARateNothingComesUp) {
  // Zero and negative weights leave nothing to draw from, and then no counts are written either.
  configure("", "gift_pop;0;0|event_pop;0;-1");
  attempt();
  EXPECT_EQ(shown("showEnterViewByType") + shown("showRandomActPop"), 0u);
  EXPECT_EQ(counts(), "");
}

TEST_F(FirstPopTest, TheCountsLastUntilTheDayEnds) {
  configure("", "event_pop;1;1");
  attempt();
  // The count is kept in the stored defaults, so the limit of 1 still holds after the purge.
  fire("purge_controller");
  attempt();
  EXPECT_EQ(shown("showRandomActPop"), 1u);
  // One second past tomorrow_time the counts start afresh.
  game.clocks.setServer(1700050001);
  attempt();
  EXPECT_EQ(shown("showRandomActPop"), 2u);
  // The name is part of the key, so another player has counts of their own.
  setPlayer("name", "Bo");
  attempt();
  EXPECT_EQ(shown("showRandomActPop"), 3u);
}

TEST_F(FirstPopTest, AnEventComesUpWhileItRunsForThePlayer) {
  // The second entry names no event. It must not take a turn, since each attempt with a fitting
  // event is expected to bring that event up, although both entries weigh 1.
  configure("", "Activity_pop_57041;0;1|Activity_pop_;0;1");
  const struct {
    const char* event;
    std::size_t popups;
  } cases[] = {{R"({"startTime": 1, "endTime": 2})", 0},
               {R"({"startTime": 1900000000, "endTime": 1900000001})", 0},
               {R"({"castle_level": 11})", 0},
               {R"({"castle_level": 10})", 1},
               {R"({"id": "57041", "startTime": 1, "endTime": 1900000000})", 2}};
  attempt();
  for (const auto& c : cases) {
    game.data.set("activities", {{"57041", json(c.event)}});
    attempt();
    EXPECT_EQ(shown("shouActUIById"), c.popups) << c.event;
  }
  const Value logged = json(asked("LogController", "postEventLogWithJstr")[2].text());
  EXPECT_EQ(logged["actId"].text() + " " + logged["pos"].text(), "57041 4");
}

TEST_F(FirstPopTest, TheSignInComesUpOnceItIsDue) {
  configure("", "sign_pop;0;1");
  const struct {
    const char* change;
    const char* kind;  ///< of the popup
  } cases[] = {
      {R"({})", "sign_pop"},
      {R"({"loginRewards": {"guidesSignIn": true}})", "sign_pop_guide"},
      {R"({"loginRewards": {"m_isRdLoginDay": 1}})", ""},
      {R"({"player": {"m_isFirstOpenDailyView": false, "facebook_gift_k7": 1}})", ""},
      {R"({"player": {"m_isFirstOpenDailyView": true, "facebook_gift_k7": 2}})", ""},
      {R"({"tutorial": true})", ""},
      {R"({"testFeatures": {"guide_3": true}, "loginRewards": {"m_newPalyerRDMap": {"1": {}}}})", ""},
      {R"({"testFeatures": {"guide_3": true}, "loginRewards": {"m_newLoginDay": 1, "m_newPalyerRDMap": {"1": {}}}})",
       "sign_pop"},
      {R"({"testFeatures": {"guide_3": true}})", "sign_pop"}};
  // Values share their data, so each case needs its own copy, or its changes would reach the next.
  const Value usual = game.data.copy();
  for (const auto& c : cases) {
    game.data = usual.copy();
    // Replaces the whole player, name included. A case with a player of its own replaces it once
    // more and therefore has to give both fields.
    game.data.set("player", {{"m_isFirstOpenDailyView", true}, {"facebook_gift_k7", 1}});
    for (const auto& [name, value] : json(c.change).entries()) game.data.set(name, value);
    game.calls.clear();
    attempt();
    EXPECT_EQ(asked("ActivityController", "showEnterViewByType")[0].text(), c.kind) << c.change;
  }
}

TEST_F(FirstPopTest, OffersComeUpWhileTheyStand) {
  // Makes the named popup the only candidate, tells whether exactly one popup opened, and clears
  // up for the next question.
  const auto offered = [&](const char* name) {
    configure("", (std::string(name) + ";0;1").c_str());
    attempt();
    const auto popups = game.popups.size();
    game.popups.removeAll();
    return popups == 1;
  };
  EXPECT_FALSE(offered("userReward_pop"));
  game.data.set("switches", {{"pay_user_reward", true}});
  EXPECT_TRUE(offered("userReward_pop"));

  sendPacks();
  EXPECT_FALSE(offered("subscribe_pop"));
  game.data.set("switches", {{"subscribe", true}});
  EXPECT_FALSE(offered("subscribe_pop"));
  // The pack, the switch and a card under the pack's id that isn't bought yet are all needed; a
  // bought card ends the offer again.
  setPlayer("monthCardInfoList", {{"9", {{"buy", false}}}});
  EXPECT_TRUE(offered("subscribe_pop"));
  setPlayer("monthCardInfoList", {{"9", {{"buy", true}}}});
  EXPECT_FALSE(offered("subscribe_pop"));

  offered("mergeActivity_pop");
  EXPECT_EQ(shown("shouActUIById"), 0u);
  // Unlike the events named in the list directly, this one comes up although its start still lies
  // ahead.
  game.data.set("activities", {{"57145", {{"startTime", 1900000000}}}});
  offered("mergeActivity_pop");
  EXPECT_EQ(shown("shouActUIById"), 1u);
}

TEST_F(FirstPopTest, TheMonthCardWaitsForTheGiftPacks) {
  configure("month_pop", "");
  // The turn is counted at once, although the popup itself waits for the packs.
  attempt();
  EXPECT_EQ(counts(), "month_pop;1|");
  EXPECT_EQ(game.popups.size(), 0u);
  sendPacks();
  game.notifications.post("msg.oldExchagne.init");
  // Told twice, the waiting card must still open only once.
  game.notifications.post("msg.oldExchagne.init");
  ASSERT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(game.popups.top()->getName(), "MonthCardView");

  game.data.set("switches", {{"month_card", true}});
  configure("", "month_pop;0;1");
  attempt();
  EXPECT_EQ(game.popups.size(), 2u);
  // After the first purge the card has to wait for the packs again; the second one drops that
  // wait, so their arrival opens nothing.
  fire("purge_controller");
  attempt();
  fire("purge_controller");
  sendPacks();
  game.notifications.post("msg.oldExchagne.init");
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(FirstPopTest, NothingDisturbsTheWorldCup) {
  configure("gift_pop", "gift_pop;0;1");
  sharedData().setProperty("serverType", static_cast<int>(ServerType::DragonGlobal));
  fire("activityShowEnterView");
  EXPECT_EQ(shown("showEnterViewByType"), 0u);
  sharedData().setProperty("serverType", static_cast<int>(ServerType::Normal));
  // The clock hasn't moved: the attempt held back above must not have used up the distance.
  fire("activityShowEnterView");
  EXPECT_EQ(shown("showEnterViewByType"), 1u);
}

}  // namespace
}  // namespace kingdom
