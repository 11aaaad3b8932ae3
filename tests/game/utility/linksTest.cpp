/*
 * Fires the events behind flying news and chat links and checks where they lead. Links that lack
 * their data must do nothing, which the number of open popups shows.
 */
#include "screen/screens.h"

namespace kingdom {
namespace {

using LinksTest = GameTest;

TEST_F(LinksTest, NewsThatFlyByLeadToTheirPlace) {
  fire("open_FriendsView");
  fire("on_onClickFlySystem", {{"msgId", "152382"}});
  EXPECT_EQ(game.popups.size(), 1u) << "it names no place";
  // An empty place is enough: having the para list is what counts.
  fire("on_onClickFlySystem", json(R"({"msgId": "152382", "para": [""]})"));
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 0]"));
}

TEST_F(LinksTest, ChatLinksLeadToThePlayer) {
  game.data.set("player", {{"uid", "7"}});
  fire("clickchatmsg", json(R"(["9450292"])"));
  fire("clickchatmsg", json("[]"));
  EXPECT_EQ(game.popups.size(), 0u);
  // The player's own uid opens a popup here, while another player's goes through LuaController
  // with the uid attached.
  fire("clickchatmsg", json(R"(["9450292", "7"])"));
  EXPECT_EQ(game.popups.size(), 1u);
  fire("clickchatmsg", json(R"(["9450292", "8"])"));
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "GeneralsPopupView", "uid": "8"}])"));
}

}  // namespace
}  // namespace kingdom
