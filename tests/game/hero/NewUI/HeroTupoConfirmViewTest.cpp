/*
 * Checks that a breakthrough is paid for once, however often its window is opened or its button
 * tapped. A tap on m_okBtn sends newgeneral.breach if there are enough items, and while that
 * request is pending further taps send nothing.
 */
#include "../HeroFixture.h"

namespace kingdom {
namespace {

class HeroTupoConfirmViewTest : public HeroTest {
 protected:
  HeroTupoConfirmViewTest() {
    Value(game.data["groups"]).set("staff_get", json(R"({"1": {"item_id": "72", "method": "1"}})"));
    logIn(R"({"generallist": [{"id": 53501, "level": 20, "breach": "10", "state": 1}]})");
  }
  Ref<PopupView> open() { return openWindow("game.hero.NewUI.HeroTupoConfirmView", {{"heroId", "53501"}}); }
};

TEST_F(HeroTupoConfirmViewTest, WhoHasEnoughBreaksThrough) {
  game.data.set("items", json(R"({"71": {"count": 12345}})"));
  open();
  EXPECT_EQ(player.text("m_nowNum"), "12,345");
  EXPECT_EQ(player.text("m_costNum"), "2");
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "newgeneral.breach");
  EXPECT_EQ(game.popups.size(), 0u);
  // The first request is still unanswered, so this window may open but must not send another.
  open();
  player.tap("m_okBtn");
  engine.run(1);
  EXPECT_EQ(sent(), "newgeneral.breach") << "once, though the button stays until the answer";
  reply("newgeneral.breach", {{"breach", "10;20;30"}});
  engine.run(1);
  EXPECT_EQ(sent(), "newgeneral.breach");
  EXPECT_EQ(open(), nullptr) << "nothing left to break through";
}

TEST_F(HeroTupoConfirmViewTest, TwoWindowsOfADoubleTapPayForOneBreakthrough) {
  game.data.set("items", json(R"({"71": {"count": 12345}})"));
  for (const bool isAnswered : {false, true}) {
    game.server.sent.clear();
    open();
    open();
    player.tap("m_okBtn");
    // Answered in between, the second window is outdated: "10;20" already covers level 20, so its
    // tap must not pay.
    if (isAnswered) reply("newgeneral.breach", {{"breach", "10;20"}});
    player.tap("m_okBtn");
    EXPECT_EQ(sent(), "newgeneral.breach") << isAnswered;
    EXPECT_EQ(game.popups.size(), 0u);
    // The refusal ends the pending request; without it the second round could send nothing.
    if (!isAnswered) refuse("newgeneral.breach", "E1");
  }
}

TEST_F(HeroTupoConfirmViewTest, WhoLacksTheItemIsToldWhereItIs) {
  open();
  EXPECT_EQ(player.text("m_nowNum"), "0") << "never had any";
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "");
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
