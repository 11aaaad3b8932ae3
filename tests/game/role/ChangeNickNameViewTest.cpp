/*
 * Leads a player through a change of name: the window refuses bad input itself, asks the server
 * whether the name is free and then sends the change. The name in the game's data changes with the
 * last answer, which also closes the window.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class ChangeNickNameViewTest : public GameTest {
 protected:
  ChangeNickNameViewTest() {
    game.data.set("player", {{"name", "Ann"}});
    place("ChangeNickNameView", "m_bg", {0, 0}, {640, 600});
    place("ChangeNickNameView", "m_nameNode", {100, 400}, {400, 60});
  }
};

TEST_F(ChangeNickNameViewTest, AFreeNameBecomesThePlayers) {
  // Without the uuid that the change has to send along, no window opens.
  fire("open_ChangeNickNameView", Value());
  EXPECT_EQ(game.popups.size(), 0u);
  fire("open_ChangeNickNameView", {{"uuid", "u7"}});
  // Neither a tap before anything is typed nor a name of two letters reaches the server; they give
  // the first two hints.
  player.tap("m_okBtn");
  player.type("m_nameNode", "Al");
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "");
  player.type("m_nameNode", "Bo the Great");
  player.tap("m_okBtn");
  reply("user.check.nickName", {{"exist", -1}});
  EXPECT_EQ(game.hints, (std::vector<std::string>{"164584", "105223", "105251"}));
  game.data.set("silentErrors", {{"E1", true}});
  player.tap("m_okBtn");
  refuse("user.check.nickName", "E1");
  EXPECT_EQ(game.hints.size(), 3u) << "the game keeps that error to itself";
  player.tap("m_okBtn");
  // An answer without exist means that the name is free, and the change follows without another
  // tap.
  reply("user.check.nickName");
  EXPECT_EQ(lastSent(), json(R"({"uuid": "u7", "nickName": "Bo the Great"})"));
  reply("user.change.nickName");
  EXPECT_EQ(game.data["player"]["name"].text(), "Bo the Great");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ChangeNickNameViewTest, TheGuideWaitsForAName) {
  fire("open_ChangeNickNameView_fromchat_1", {{"uuid", "u7"}});
  EXPECT_EQ(asked("PopupBaseView", "setCallbackNative"), json("[true]"));
  // The window is 600 high, so this tap is above it. It closes the window unless a guide is
  // running.
  player.tapAt({300, 700});
  EXPECT_EQ(game.popups.size(), 0u);
  fire("open_ChangeNickNameView", {{"uuid", "u7"}, {"guide", true}});
  player.tapAt({300, 700});
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
