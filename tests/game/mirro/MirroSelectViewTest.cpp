/*
 * Plays the magic mirror, from choosing a resource through the search to the player that is found.
 * Login settings and the count of past searches decide whether the window opens at all. A search
 * spends one mirror when the reply succeeds, runs a short countdown and then shows the player, so
 * tests combine reply or refuse with tick. Three parent nodes stand for the stages of the window,
 * and what a test can see follows the one that is shown.
 */
#include "GameFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class MirroSelectViewTest : public GameTest {
 protected:
  MirroSelectViewTest() {
    // Each part hangs under the node of its stage, so hiding that node hides its parts as well.
    auto& places = layouts["MagicMirrorView"].places;
    for (const char* node : {"m_descripTTF", "m_descrip2TTF", "m_infoList", "m_goBtn"})
      places[node].parent = "m_searchNode";
    for (const char* node : {"txt_searchCount", "pic_item", "pic_searching"}) places[node].parent = "node_searching";
    for (const char* node : {"m_playerPic", "m_playerName", "m_posBG", "m_playerPoint", "m_underlineSpr"})
      places[node].parent = "m_playerNode";
    places["m_touchNode"] = {.position = Point{0, 100}, .size = Size{640, 752}};
    // Assigning a whole entry replaces what the loops set before, so the parent is named again
    // here. The entries that change size alone keep theirs.
    places["m_descripTTF"] = {.position = Point{50, 700}, .size = Size{500, 20}, .parent = "m_searchNode"};
    places["m_descrip2TTF"].size = Size{500, 20};
    places["m_infoList"].size = Size{600, 10};
    places["m_posBG"] = {.position = Point{200, 300}, .size = Size{10, 40}, .parent = "m_playerNode"};
    layouts["MagicMirrorCell"].size = Size{500, 80};
    layouts["MagicMirrorCell"].places["m_yesSprite"].size = Size{20, 20};
    game.data = json(R"({"cityLevel": 10, "items": {"211146": {"uuid": "mirror", "count": 3}}})");
    logIn(2);
  }
  void logIn(int searches) {
    // k1 is the number of searches at which the window refuses to open, k3 the city level needed
    // to open it, and k4 the level that unlocks 107513.
    Value login = json(R"({"dataConfig": {"magic_mirror": {"k1": 5, "k2": 10, "k3": 8, "k4": 12, "k5": 15}}})");
    login.set("mixedInfo", {{"mirrorFindCount", searches}});
    fire("on_init_data", login);
  }
  void open() { fire("onOpen_MirroSelectView"); }
  bool canSearch() const { return dynamic_cast<ControlButton&>(*player.find("m_goBtn")).isEnabled(); }
  bool isMarked(const std::string& mark) const {
    // Looking for a node that is not there can throw instead of returning null; both count as not
    // marked.
    try {
      return player.find(mark) != nullptr;
    } catch (const Error&) {
      return false;
    }
  }
};

TEST_F(MirroSelectViewTest, OpensForThoseWhoMaySearch) {
  // Level 7 is below the 8 of k3. At level 8 the five searches already made use up the limit, and
  // with four the window opens.
  game.data.set("cityLevel", 7);
  open();
  game.data.set("cityLevel", 8);
  logIn(5);
  open();
  EXPECT_EQ(game.hints, (std::vector<std::string>{"104744(8)", "104745"}));
  EXPECT_EQ(game.popups.size(), 0u);
  logIn(4);
  open();
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(MirroSelectViewTest, OneUnlockedResourceIsChosen) {
  open();
  EXPECT_FALSE(canSearch());
  // This resource needs level 12 and the city has 10, so the tap brings a hint and chooses
  // nothing.
  player.tap("107513");
  EXPECT_EQ(game.hints, std::vector<std::string>{"104746(12)"});
  EXPECT_FALSE(isMarked("m_yesSprite"));
  player.tap("107511");
  player.drag("107514", {40, 20});
  player.drag("107511", {0, 30});
  EXPECT_TRUE(isMarked("m_yesSprite"));
  // A second mark would be found under #2, so this shows that one row at most is chosen after the
  // tap and the two drags.
  EXPECT_FALSE(isMarked("m_yesSprite#2"));
  EXPECT_TRUE(canSearch());
  // This tap leaves no row chosen, and the search button has to follow.
  player.tap("107514");
  EXPECT_FALSE(isMarked("m_yesSprite"));
  EXPECT_FALSE(canSearch());
}

TEST_F(MirroSelectViewTest, ThePlayerAppearsAfterAMomentOfSuspense) {
  open();
  player.tap("107514");
  player.tap("m_goBtn");
  EXPECT_EQ(lastSent(), json(R"({"type": 3, "itemUUid": "mirror", "typeName": "107514"})"));
  EXPECT_EQ(player.text("txt_searchCount"), "104747(107514)5");
  reply("search.user.byresource", json(R"({"pic": "0", "userName": "Bo", "allianceName": "Wolves", "point": 2405})"));
  // The mirror is taken off the local count as soon as the reply is in, and the change is posted
  // for others.
  EXPECT_EQ(game.data["items"]["211146"]["count"], Value(2));
  EXPECT_EQ(posted("msg.tool.change").size(), 1u);
  // The number falls by one every tenth of a second: after 0.45 seconds four steps have brought 5
  // down to 1, and the next one shows the player.
  player.tick(0.45);
  EXPECT_EQ(player.text("txt_searchCount"), "104747(107514)1");
  // The point lies below m_touchNode, which begins at y 100. A tap there would otherwise close the
  // window, but not during the countdown.
  player.tapAt({300, 50});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tick(0.1);
  EXPECT_EQ(player.text("m_playerName"), "(Wolves)Bo");
  EXPECT_EQ(player.text("m_playerPoint"), "105521(3, 2)");
  player.tap("m_posBG");
  // The label shows the place as coordinates, while the scene gets the raw point, and the window
  // closes on the way.
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 2405]"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(MirroSelectViewTest, WhoWasFoundUnderAnotherScreenAppearsAfterIt) {
  open();
  player.tap("107514");
  player.tap("m_goBtn");
  // The reply comes while another screen covers the window. It must not be lost, and the player
  // appears once that screen is gone.
  openPanel("game.sample.SampleMainView");
  reply("search.user.byresource", json(R"({"userName": "Bo"})"));
  game.popups.removeLast();
  player.tick(1);
  EXPECT_EQ(player.text("m_playerName"), "Bo");
}

TEST_F(MirroSelectViewTest, AMirrorIsSpentOnce) {
  open();
  player.tap("107514");
  player.tap("m_goBtn");
  // The count was 3 when the search was sent and is already down to 2, so the reply must not take
  // off another one.
  Value(game.data["items"]["211146"]).set("count", 2);  // the bag's own news came first
  reply("search.user.byresource", json(R"({"userName": "Bo"})"));
  EXPECT_EQ(game.data["items"]["211146"]["count"], Value(2));
}

TEST_F(MirroSelectViewTest, AFailedSearchCanBeLeft) {
  open();
  player.tap("107511");
  player.tap("m_goBtn");
  refuse("search.user.byresource", "E1");
  EXPECT_EQ(game.data["items"]["211146"]["count"], Value(3));
  player.tick(1);
  // The countdown number is gone and the search text stays. A tap beside the window now closes it,
  // with a hint, where a running search would hold it open.
  EXPECT_EQ(player.text("txt_searchCount"), "104747(107511)");
  player.tapAt({300, 50});
  EXPECT_EQ(game.hints, (std::vector<std::string>{"E1", "104755"}));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(MirroSelectViewTest, WithoutAMirrorNothingIsSent) {
  game.data.set("items", Value::dictionary());
  open();
  player.tap("107511");
  player.tap("m_goBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"104743"});
  EXPECT_EQ(sent(), "");
}

}  // namespace
}  // namespace kingdom
