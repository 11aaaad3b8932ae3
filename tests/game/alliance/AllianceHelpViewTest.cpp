/*
 * Tests the screen where alliance members help each other, from the request for the list to the
 * buttons and notices that change it. Most tests open the screen, answer the list command as the
 * server would, and read the names from top to bottom. Taps remove rows before the server has
 * replied, so several tests check that buttons stay locked while a newer list is awaited, since an
 * older state could bring rows back. The last one checks the sentence that describes a request.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "game/alliance/helpRequests.h"
#include "game/alliance/membership.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class AllianceHelpViewTest : public GameTest {
 protected:
  void SetUp() override {
    layouts["AllianceHelpViewCell_lua"].size = Size{620, 140};
    // A text id without an entry here shows up as the id itself, followed by its arguments, which
    // is why tests expect results such as "115082(30, Wall)".
    game.data.set("texts", json(R"({"115080": "Studies {0}", "115091": "Nobody needs help"})"));
    game.data.set("player", json(R"({"uid": "7", "isInAlliance": true})"));
    game.data.set("highestBuildings", json(R"({"402000": 3})"));
  }
  // Opens the screen and delivers three requests. The player has uid 7, so h2 is the player's own,
  // and h1 and h3 are those that can be helped.
  void open() {
    fire("open_AllianceHelpView");
    reply("al.showhelp", json(R"({"helps": [
      {"helpId": "h1", "senderId": "8", "name": "Bo", "itemId": "Maps", "qType": 6, "nowcount": 1, "maxcount": 5, "stats": 1},
      {"helpId": "h2", "senderId": "7", "name": "Ann", "itemId": "Sails", "qType": 6, "nowcount": 4, "maxcount": 5},
      {"helpId": "h3", "senderId": "9", "name": "Cy", "itemId": "Axes", "qType": 6, "nowcount": 7, "maxcount": 5, "stats": 1}]})"));
  }
  // Joins the names of up to five rows. A missing row makes the lookup throw, which marks the end
  // of the list.
  std::string names() const {
    std::string all;
    for (int row = 1; row <= 5; ++row) {
      try {
        all += player.text("m_nameLabel#" + std::to_string(row)) + " ";
      } catch (const Error&) {
        break;
      }
    }
    return all;
  }
  static std::int64_t helpCount() { return allianceInfo().getProperty("helpcount").integer(); }
};

TEST_F(AllianceHelpViewTest, APlayerHelpsOneMemberAndThenAllOthers) {
  open();
  // The player's own request moves to the top, though the server sent it second. It isn't part of
  // the help count, which is 2 for three rows.
  EXPECT_EQ(names(), "Ann Bo Cy ");
  EXPECT_EQ(helpCount(), 2);
  EXPECT_EQ(player.text("m_descTxt#2"), "Studies Maps");
  EXPECT_EQ(player.text("m_progressTxt#2"), "115078 1/5");
  player.tap("m_helpBtn");
  // The first help button belongs to Bo, as the player's own row offers none. Bo's row and the
  // count change at once, without waiting for a reply.
  EXPECT_EQ(lastSent(), json(R"({"helpId": "h1"})"));
  EXPECT_EQ(names(), "Ann Cy ");
  EXPECT_EQ(helpCount(), 1);

  player.tap("m_helpAll");
  EXPECT_EQ(names(), "Ann ");
  EXPECT_EQ(helpCount(), 0);
  EXPECT_EQ(game.callsOf("AllianceManager", "sendHelpAllToServer").size(), 1u);
  player.tap("m_helpAll");
  EXPECT_EQ(game.callsOf("AllianceManager", "sendHelpAllToServer").size(), 1u) << "nobody is left";
}

TEST_F(AllianceHelpViewTest, AGameMayAnswerWhileItIsAsked) {
  // The reply arrives inside the send call, before opening has finished, so the screen must be
  // ready to take a list by the time it asks for one.
  game.server.receiving = [this](const auto&) {
    reply("al.showhelp", json(R"({"helps": [{"helpId": "h1", "senderId": "8", "name": "Bo", "stats": 1}]})"));
  };
  fire("open_AllianceHelpView");
  EXPECT_EQ(names(), "Bo ");
}

TEST_F(AllianceHelpViewTest, AfterARefusalTheListIsAskedForAgain) {
  open();
  player.tap("m_helpBtn");
  // The help for Bo was already taken off the list, so a refusal shows its code as a hint and
  // fetches the true list again.
  refuse("al.renderhelp", "E7");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E7"});
  EXPECT_EQ(sent(), "al.showhelp al.renderhelp al.showhelp");
  EXPECT_FALSE(player.sees("m_helpBtn")) << "the list would bring back who is helped now";
  // Without an answer the buttons come back after a while, so a lost reply can't lock the screen.
  player.tick(16);
  EXPECT_TRUE(player.sees("m_helpBtn")) << "it doesn't come";
  reply("al.showhelp");
  EXPECT_EQ(names(), "") << "no requests are left";
  EXPECT_TRUE(player.find("Nobody needs help"));
  EXPECT_EQ(helpCount(), 0);
}

TEST_F(AllianceHelpViewTest, NewsFromTheAllianceChangeTheList) {
  open();
  const auto news = [](const char* name, const char* object) {
    CCSafeNotificationCenter::postNotification(name, json(object));
  };
  // The sender decides the place: h4 is from uid 7 and goes above the player's other request, h5
  // is from a member and goes to the end.
  news("msg_alliance_new_help", R"({"helpId": "h4", "senderId": "7", "name": "Ann2"})");
  news("msg_alliance_new_help", R"({"helpId": "h5", "senderId": "8", "name": "Di"})");
  EXPECT_EQ(names(), "Ann2 Ann Bo Cy Di ");
  // Five of five helps makes Bo's request complete and removes it.
  news("msg_alliance_help_one_num", R"({"helpId": "h1", "nowCount": 5})");
  news("msg_alliance_help_one_num", R"({"helpId": "h2", "nowCount": 5})");
  EXPECT_EQ(names(), "Ann2 Ann Cy Di ") << "one's own stays until the queue is done";
  // The player's own full request also keeps its old counter, 4/5.
  EXPECT_EQ(player.text("m_progressTxt#2"), "115078 4/5");
  // Notices without an object have to be tolerated and leave the list as it is.
  CCSafeNotificationCenter::postNotification("msg_alliance_new_help");
  CCSafeNotificationCenter::postNotification("msg_update_alliance_help_data");
  EXPECT_EQ(names(), "Ann2 Ann Cy Di ");
}

TEST_F(AllianceHelpViewTest, TheSpinnerEndsWithoutAnAnswerToo) {
  fire("open_AllianceHelpView");
  // The spinner is recognised by its picture in the text of the scene.
  const auto isWaiting = [this] { return sceneText(*player.front()).find("loading_1.png") != std::string::npos; };
  EXPECT_TRUE(isWaiting());
  player.tick(20);
  EXPECT_FALSE(isWaiting());
}

TEST_F(AllianceHelpViewTest, AListThatArrivesUnderAnotherScreenIsAskedForAgain) {
  fire("open_AllianceHelpView");
  openPanel("game.alliance.AllianceDailyPublishView");
  // This answer comes while another panel covers the screen. Once that panel closes, the list is
  // asked for a second time, and that answer fills the rows.
  reply("al.showhelp", json(R"({"helps": [{"helpId": "h1", "name": "Bo", "stats": 1}]})"));
  game.popups.removeLast();
  EXPECT_EQ(sent(), "al.showhelp al.showhelp");
  reply("al.showhelp", json(R"({"helps": [{"helpId": "h1", "name": "Bo", "stats": 1}]})"));
  EXPECT_EQ(names(), "Bo ");
  EXPECT_TRUE(player.sees("m_helpBtn"));
}

TEST_F(AllianceHelpViewTest, WhoComesBackHelpsNobodyBeforeTheNewListIsThere) {
  open();
  openPanel("game.alliance.AllianceDailyPublishView");
  game.popups.removeLast();
  // The old rows stay visible while the new list is on its way, but nothing on them can be
  // pressed.
  EXPECT_EQ(names(), "Ann Bo Cy ");
  EXPECT_FALSE(player.sees("m_helpBtn")) << "the answer would bring back who is helped now";
  EXPECT_FALSE(player.isEnabled("m_helpAll"));
  openPanel("game.alliance.AllianceDailyPublishView");
  // Membership ends while the screen is covered. It is checked again on return, and the list that
  // arrives afterwards must not fill the rows.
  Value(game.data["player"]).set("isInAlliance", false);
  game.popups.removeLast();
  reply("al.showhelp", json(R"({"helps": [{"helpId": "h1", "name": "Bo", "stats": 1}]})"));
  EXPECT_EQ(names(), "") << "the player has left the alliance";
  EXPECT_TRUE(player.find("m_btnJoin"));
}

TEST_F(AllianceHelpViewTest, WhoIsInNoAllianceIsLedToOne) {
  game.data.set("player", json(R"({"uid": "7"})"));
  fire("open_AllianceHelpView");
  // Without an alliance there is nothing to list, so no command is sent.
  EXPECT_EQ(sent(), "");
  player.tap("m_btnJoin");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.callsOf("LuaController", "openJoinAllianceView").size(), 1u);
  EXPECT_EQ(posted("msg_popup_remove"), json(R"(["3"])"));
}

TEST_F(AllianceHelpViewTest, ARequestTellsWhatItIsFor) {
  game.data.set("buildingRules", json(R"({"building_Miracle_open": 1})"));
  const struct {
    std::int64_t queue, level, progress;
    const char* text;
  } cases[] = {
      {TYPE_BUILDING, 30, 0, "115082(30, Wall)"},
      {TYPE_BUILDING, 31, 0, "115943(3, Wall, 1)"},
      {TYPE_BUILDING, 31, 95, "115943(3, Wall, 10)"},
      {TYPE_BUILDING, 31, 100, "160031(3, Wall)"},
      {TYPE_SCIENCE, 0, 0, "Studies Wall"},
      {TYPE_FORGE, 0, 0, "Studies Wall"},
      {TYPE_HOSPITAL, 0, 0, "115081"},
      {7, 0, 0, "type7"},
  };
  for (const auto& one : cases) {
    EXPECT_EQ(
        describe({.subject = "Wall", .queue = one.queue, .level = one.level, .stars = 2, .starProgress = one.progress}),
        one.text);
  }
  // The rule may come as the text "0", which must count as closed. Level 31 is then described like
  // any lower level.
  game.data.set("buildingRules", json(R"({"building_Miracle_open": "0"})"));
  EXPECT_EQ(describe({.subject = "Wall", .level = 31}), "115082(31, Wall)");
}

}  // namespace
}  // namespace kingdom
