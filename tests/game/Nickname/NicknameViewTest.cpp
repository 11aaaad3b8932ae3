/*
 * Opens the nickname list of one battle report by the game's event, then ticks and confirms rows
 * as a player would. It checks the request that goes out and what a refusal or a success leaves
 * behind. The report's time, 2023-11-14, is also the key under which a success is remembered.
 */
#include "GameFixture.h"
#include "engine/UserDefault.h"

namespace kingdom {
namespace {

class NicknameViewTest : public GameTest {
 protected:
  NicknameViewTest() {
    place("NicknameView", "m_listNode", {80, 300}, {480, 300});
    layouts["NEW_BattleReportMailNicknameCell"].size = {480, 54};
    place("NEW_BattleReportMailNicknameCell", "m_selectBtn", {0, 0}, {54, 54});
    game.data = json(R"({"groups": {"bestow_title": {
      "1": {"id": "1", "dialog_id": "Slow"}, "2": {"id": "2", "dialog_id": "Weak"}}}})");
    fire("open_Report_NickName", {{"uid", "8"}, {"time", "2023-11-14"}, {"defname", "Bo"}});
  }
};

TEST_F(NicknameViewTest, GivesTheNicknameThatWasTickedLast) {
  player.tap("m_okButton");
  EXPECT_EQ(sent(), "") << "none is ticked";
  player.tap("m_selectBtn");
  player.tap("m_selectBtn#2");
  // Tapping the ticked row again must not untick it, since the request below still carries tableId
  // 2. Only one tick may be in the scene, so a second one is not to be found.
  player.tap("m_selectBtn#2");
  EXPECT_THROW(player.find("m_yesSprite#2"), Error);
  player.tap("m_okButton");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(lastSent(), json(R"({"tableId": "2", "uid": "8", "time": "2023-11-14"})"));

  refuse("nickname.add", "E5");
  EXPECT_EQ(game.hints.back(), "E5");
  // A refusal must leave no mark, or the report would count as answered.
  EXPECT_FALSE(engine.defaults.has("2023-11-14"));
}

TEST_F(NicknameViewTest, ASuccessIsMarkedForTheReport) {
  player.tap("m_selectBtn");
  player.tap("m_okButton");
  reply("nickname.add", {{"success", 1}});
  EXPECT_EQ(game.hints.back(), "165615(Bo)");
  EXPECT_EQ(engine.defaults.getIntegerForKey("2023-11-14"), 1);
  EXPECT_EQ(posted("mail.remove.nicknamebutton").size(), 1u);
}

}  // namespace
}  // namespace kingdom
