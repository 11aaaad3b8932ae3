/*
 * Checks the friends list and the window for a single friend. friendRows turns players from the
 * game and from Facebook into group headings and people, and it is tested alone, through the rows'
 * keys. The view tests then start from a stored set of three people, tap what a player would tap
 * and compare the calls made on the controllers. Changes show up in the list only after a short
 * tick, so most checks of its content come after one.
 */
#include "GameFixture.h"
#include "engine/ScrollView.h"
#include "game/brotherhood/friendRows.h"

namespace kingdom {
namespace {

// The key of a heading is its group, whether it is open, how many are online and how many there
// are; the key of a person is the uid. So "1;1;1;2 2 1" is the open group 1 with one of two
// online, followed by players 2 and 1.
std::string keys(const std::vector<FriendRow>& rows) {
  std::string text;
  for (const auto& row : rows) text += (text.empty() ? "" : " ") + row.key();
  return text;
}

TEST(FriendRowsTest, GroupsOfPeople) {
  const auto all = [](FriendRelation) { return true; };
  const auto none = [](FriendRelation) { return false; };
  const Friend ann{.uid = "1", .relation = FRIEND_FRIEND, .name = "Ann"};
  const Friend bo{.uid = "2", .relation = FRIEND_FRIEND, .isOnline = true, .name = "Bo"};
  const Friend star{.uid = "3", .relation = FRIEND_FAVO};
  const Friend asked{.uid = "4", .relation = FRIEND_APPLYING};
  const Friend asking{.uid = "5", .relation = FRIEND_AUDITING};
  const Friend near{.uid = "6", .relation = FRIEND_FACEBOOK, .fbUid = "f6"};
  const Friend far{.uid = "7", .isOnline = true, .fbUid = "f7"};
  const Friend known{.uid = "2", .fbUid = "f2"};
  const Friend nameless{.uid = "8"};
  const struct {
    std::vector<Friend> fromGame, fromFacebook;
    std::function<bool(FriendRelation)> isOpen;
    // Groups 1 and 4 have a heading even when empty, group 2 only when somebody is in it. A closed
    // group keeps its counts but lists nobody, and a player this one has applied to (uid 4) is in
    // no group. In the last row "known" is dropped as Bo is already a friend, and "nameless" for
    // want of an fbUid.
    std::string rows;
  } cases[] = {
      {{}, {}, all, "1;1;0;0 4;1;0;0"},
      {{ann, bo, star, asked, asking}, {}, all, "1;1;1;2 2 1 2;1;0;1 3 4;1;0;1 5"},
      {{ann, bo, star}, {}, none, "1;0;1;2 2;0;0;1 4;0;0;0"},
      {{bo, near}, {far, known, nameless}, all, "1;1;1;1 2 4;1;0;0 5;1;1;2 6 7"},
  };
  for (const auto& c : cases) EXPECT_EQ(keys(friendRows(c.fromGame, c.fromFacebook, c.isOpen)), c.rows);
}

class FriendsViewTest : public GameTest {
 protected:
  FriendsViewTest() {
    // One person for each relation that has a group: Bo is a friend, Cid a starred one from
    // another server, and Dora has asked to become one.
    game.data = json(R"({
      "player": {"uid": "7", "selfServerId": 3},
      "friends": {"m_bOpen": true, "m_isDataInit": true, "m_data": {
        "11": {"name": "Bo", "abbr": "ABC", "allianceId": "a1", "serverId": 3, "relation": 1, "online": 1,
               "mainBuildingLevel": 12, "isNew": true, "picVer": 2},
        "12": {"name": "Cid", "serverId": 9, "relation": 2, "description": "my cook", "mainBuildingLevel": 101},
        "13": {"name": "Dora", "serverId": 3, "relation": 4}}},
      "lastMails": {"11": "See you"}})");
    // Headings and people share one cell layout, so each part has to hang under the node for its
    // kind of row; hiding that node then hides the part as well.
    for (const char* part : {"m_groupLabel", "m_numLabel", "m_touchNode2"})
      layouts["FriendsListCell_v2"].places[part].parent = "m_titleNode";
    for (const char* part : {"m_iconTouchNode", "m_nameLabel", "m_levelTxt", "m_onlineLabel", "m_newIcon",
                             "m_facebook_icon", "m_touchNode1", "m_acceptBtn", "m_cancelBtn", "m_applyBtn"})
      layouts["FriendsListCell_v2"].places[part].parent = "m_infoNode";
    place("FriendsListCell_v2", "m_touchNode2", {0, 0}, {640, 50});
    place("FriendsListCell_v2", "m_touchNode1", {0, 0}, {640, 138});
    place("FriendsListCell_v2", "m_iconTouchNode", {0, 0}, {100, 100});
    place("FriendsListCell_v2", "m_facebook_icon", {150, 100}, {});
    place("FriendsListCell_v2", "m_nameLabel", {120, 100}, {});
    place("FriendsListCell_v2", "m_acceptBtn", {400, 20}, {100, 50});
    place("FriendsListCell_v2", "m_cancelBtn", {520, 20}, {100, 50});
    place("FriendsListCell_v2", "m_applyBtn", {400, 80}, {100, 50});
  }
  void open() {
    fire("open_FriendsView");
    // The rows are not there right after opening; without this tick the tests would look at an
    // empty list.
    player.tick(0.2);
  }
  // The portrait covers 0 to 100 in both directions within the row, so 50,50 is its centre. This
  // works only while the name label is a direct child of the row's info node.
  static Point portraitOf(const Ref<Node>& name) { return name->getParent()->convertToWorldSpace({50, 50}); }
};

TEST_F(FriendsViewTest, PeopleStandInTheirGroups) {
  open();
  EXPECT_EQ(asked("UIComponent", "showPopupView"), json("[1]"));
  // The keys of all rows are passed on, headings included, in the order of the list.
  EXPECT_EQ(asked("MailController", "getFriendMailByUids"),
            json(R"([["1;1;1;1", "11", "2;1;0;1", "12", "4;1;0;1", "13"]])"));
  EXPECT_EQ(game.callsOf("FriendsController", "checkHasNewApplyForMe").size(), 1u);
  for (const char* text : {"132106", "(ABC)Bo #3", "115515(12)", "See you", "132105", "my cook", "132104", "Dora #3"})
    EXPECT_TRUE(player.sees(text)) << text;
  // Cid's level of 101 is not displayed, unlike Bo's 12.
  EXPECT_FALSE(player.sees("115515(101)"));
  EXPECT_FALSE(player.sees("132116"));
}

TEST_F(FriendsViewTest, AFoldedGroupStaysFolded) {
  open();
  player.tap("132106");
  EXPECT_FALSE(player.sees("(ABC)Bo #3"));
  game.popups.removeAll();
  open();
  // The folding outlives the window, since the list is opened anew here; the heading remains so
  // that the group can be unfolded.
  EXPECT_FALSE(player.sees("(ABC)Bo #3"));
  EXPECT_TRUE(player.sees("132106"));
  player.tap("132106");
  EXPECT_TRUE(player.sees("(ABC)Bo #3"));
}

TEST_F(FriendsViewTest, ANewFriendIsMarkedUntilTheRowIsTouchedOrTheListOpensAgain) {
  open();
  EXPECT_TRUE(player.sees("m_newIcon")) << "though the last mails have come meanwhile";
  // A drag is enough to remove the mark: the touch counts, even if it never becomes a tap.
  player.drag("(ABC)Bo #3", {40, 0});
  EXPECT_FALSE(player.sees("m_newIcon"));
  game.popups.removeAll();
  open();
  EXPECT_FALSE(player.sees("m_newIcon"));
}

TEST_F(FriendsViewTest, WhoAsksIsAnswered) {
  open();
  player.tap("132112");
  // The button is locked at once against a second answer, while the row itself goes only with the
  // next refresh.
  EXPECT_FALSE(player.isEnabled("132112"));
  EXPECT_TRUE(player.isEnabled("132113"));
  player.tick(0.2);
  EXPECT_FALSE(player.sees("132112")) << "Dora is a friend now";
  EXPECT_EQ(asked("FriendsController", "startAcceptApply"), json(R"(["13"])"));
}

TEST_F(FriendsViewTest, ATapLeadsToWhoeverItIs) {
  open();
  player.tap("my cook");
  EXPECT_EQ(asked("MailController", "openMailDialogViewFirst"), json(R"(["Cid", "12"])"));
  player.tap("Dora #3");
  // The count is still 1 from Cid: tapping the row of somebody who is not yet a friend starts no
  // conversation.
  EXPECT_EQ(game.callsOf("MailController", "openMailDialogViewFirst").size(), 1u);
  player.tapAt(portraitOf(player.find("Dora #3")));
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "RoleInfoView", "uid": "13"})"));
  player.tapAt(portraitOf(player.find("my cook")));
  // Cid is a friend, so his portrait opens a window above the list, whereas Dora's leads to
  // RoleInfoView through LuaController.
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(FriendsViewTest, PlayersAmongTheFriendsOnFacebook) {
  game.data.set("isOnFacebook", true).set("facebookOpen", true);
  game.data.set("playersOnFacebook", json(R"({"f1": {"uid": "21", "name": "Eve", "serverId": 4}})"));
  engine.defaults.setBoolForKey("FriendsViewCellOpen1", true);
  engine.defaults.setStringForKey("installFriendsInfo", R"([{"id": "f9"}])");  // of another player
  open();
  player.tick(2);
  // What was stored before the list opened may belong to another player and is not asked about.
  // Only ids stored afterwards are picked up by a later tick and sent, joined with "|".
  EXPECT_EQ(game.callsOf("FriendsController", "startGetFbFriends").size(), 0u);
  engine.defaults.setStringForKey("installFriendsInfo", R"([{"id": "f1", "name": "Eva L."}, {"id": "f2"}])");
  player.tick(3);
  EXPECT_EQ(game.callsOf("FriendsController", "startGetFbFriends"), std::vector<Value>{json(R"(["f1|f2"])")});
  // The name on Facebook and the name in the game are both shown. Nobody is known in the game for
  // f2.
  EXPECT_TRUE(player.sees("Eva L."));
  EXPECT_TRUE(player.sees("Eve #4"));
}

class FriendPopupTest : public FriendsViewTest {
 protected:
  FriendPopupTest() {
    place("FriendPopUpView2_v2", "m_touchNode", {0, 0}, {500, 400});
    // The five actions lie side by side, each 100 wide. choose taps the middle of one, so action 4
    // is tapped at 4 * 100 - 50 = 350.
    for (const int i : {1, 2, 3, 4, 5})
      place("FriendPopUpView2_v2", "m_nodeClick" + std::to_string(i), {(i - 1) * 100.0, 0}, {100, 100});
    layouts["FriendPopUpView2_v2"].sequences = {{"FadeOut", 0.5}};
  }
  // This hides the open of the base class, which shows the list; a test that needs both has to
  // write FriendsViewTest::open().
  void open(const char* uid) { openWindow("game.brotherhood.FriendPopupView", {{"uid", uid}}); }
  bool choose(int action) { return player.tapAt({action * 100 - 50.0, 50}); }
};

TEST_F(FriendPopupTest, TheStarComesAndGoes) {
  open("11");
  EXPECT_EQ(player.text("m_label1"), "132107");
  EXPECT_EQ(player.text("m_nameLabel2"), "(ABC)Bo #3");
  choose(1);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("FriendsController", "startUpToStarFriend"), json(R"(["11"])"));
  open("12");
  // The same button serves both directions: a plain friend can be starred, a starred one goes back
  // to normal. The window closes after the choice.
  EXPECT_EQ(player.text("m_label1"), "132108");
  choose(1);
  EXPECT_EQ(asked("FriendsController", "startDownToNormalFriend"), json(R"(["12"])"));
  EXPECT_EQ(openWindow("game.brotherhood.FriendPopupView", {{"uid", "13"}}), nullptr) << "Dora is no friend yet";
}

TEST_F(FriendPopupTest, GiftsStayInTheKingdomUnlessTheyMayLeaveIt) {
  open("12");
  choose(4);
  // Cid lives on server 9 and the player on 3, so there is only a hint and the window stays open
  // for another choice.
  EXPECT_EQ(game.hints, std::vector<std::string>{"101102"});
  EXPECT_EQ(game.popups.size(), 1u);
  Value(game.data["player"]).set("isCrossServerSendGiftValid", true);
  choose(4);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "MailWritePopUpView", "param": "Cid"})"));
}

TEST_F(FriendPopupTest, OnlyFriendshipsMadeInTheGameCanBeEnded) {
  open("11");
  choose(5);
  EXPECT_EQ(asked("FriendsController", "startDeleteFriend"), json(R"(["11"])"));
  game.data["friends"]["m_data"]["12"].setProperty("fbUid", "f12");
  open("12");
  choose(5);
  // An fbUid marks a friendship that comes from Facebook. The call count below stays at the one
  // made for Bo.
  EXPECT_EQ(game.hints, std::vector<std::string>{"105791"});
  EXPECT_EQ(game.callsOf("FriendsController", "startDeleteFriend").size(), 1u);
}

TEST_F(FriendPopupTest, ATapBesideItLetsItFade) {
  open("11");
  // The window ends at 500, so 550 is beside it. FadeOut takes 0.5 seconds, and the popup has to
  // stay in place until it is over.
  player.tapAt({550, 50});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tick(0.6);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(FriendPopupTest, ARemarkIsWrittenAndShown) {
  place("FriendChangeDesView_v2", "m_nameNode", {0, 200}, {300, 50});
  // The list is opened first and lies beneath, because the last check looks for the new remark
  // there.
  FriendsViewTest::open();
  open("11");
  choose(2);
  // An empty remark cannot be confirmed; typing enables the button.
  EXPECT_FALSE(player.isEnabled("m_okBtn"));
  player.type("m_nameNode", "the smith");
  player.tap("m_okBtn");
  EXPECT_EQ(asked("FriendsController", "startChangeDescription"), json(R"(["11", "the smith"])"));
  player.tick(0.2);
  EXPECT_TRUE(player.sees("the smith"));
}

}  // namespace
}  // namespace kingdom
