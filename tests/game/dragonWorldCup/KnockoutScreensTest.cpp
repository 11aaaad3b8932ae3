/*
 * Drives the screens of the knockout rounds: the bracket with its pages, the play-off with its
 * cards, and the extra round. A test opens a screen first and then calls tellSeason, which
 * requests and answers the season that the screen draws. Supporting, watching and looking up an
 * alliance are then done by taps and checked against the requests. Since tick moves the clock
 * through the times of the season, the order of the ticks decides whether a battle is ahead,
 * running or over.
 */
#include "GameFixture.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"

namespace kingdom {
namespace {

// The start of the clock, 50 seconds before the battles start and 100 before they end in the
// default season.
constexpr std::int64_t now = 1'700'000'000;

// Makes the player the leader of alliance b1 and lays out the nodes that are tapped or dragged.
class KnockoutScreensTest : public GameTest {
 protected:
  KnockoutScreensTest() {
    game.data = json(R"({"switches": {"wag_ob": true}, "items": {"211428": {"name": "Ticket", "count": 2}},
      "player": {"isInAlliance": true, "allianceId": "b1", "allianceInfo": {"rank": 5}}})");
    // Integer division puts the slots in two columns: slot 1 at (320, 400), slot 2 at (0, 500),
    // slot 3 at (320, 500) and slot 8 at (0, 800).
    for (int slot = 1; slot <= 8; ++slot) {
      place("DragonWorldCupAgainstView", "m_playerNode_" + std::to_string(slot),
            {slot % 2 * 320.0, 400 + slot / 2 * 100.0}, {300, 120});
    }
    place("DragonWorldCupPlayOffView", "m_baseMoveNode", {0, 100}, {640, 300});
    layouts["DragonWorldCupAgainstCell"].size = Size{300, 120};
    layouts["DragonWorldCupAgainstCell"].places["m_handTouchNode"] = {Point{0, 0}, Size{40, 40}};
    layouts["DragonWorldCupAgainstCell"].places["m_btnLive"] = {Point{200, 0}, Size{40, 40}};
    layouts["DragonWorldCupPVPCell"].size = Size{640, 220};
    layouts["DragonWorldCupPVPCell"].places["m_btnLiveRed"] = {Point{300, 150}, Size{40, 40}};
    layouts["DragonWorldCupPVPCell"].places["m_btnLiveBlue"] = {Point{350, 150}, Size{40, 40}};
    layouts["DragonWorldCupPVPCell"].places["m_shareBtn"] = {Point{400, 150}, Size{40, 40}};
    for (const char* side : {"m_left", "m_right"}) {
      // The std::string makes this a comparison of the text; two char pointers would be compared
      // by address.
      const double x = side == std::string("m_left") ? 0 : 320;
      // The hand ends at y 40 and the touch node starts at 50, so a tap on one can't land on the
      // other.
      layouts["DragonWorldCupPVPCell"].places[side + std::string("HandTouchNode")] = {Point{x, 0}, Size{40, 40}};
      layouts["DragonWorldCupPVPCell"].places[side + std::string("TouchNode")] = {Point{x, 50}, Size{300, 60}};
    }
  }
  /// Two groups of two; the player's alliance is in the second one.
  void tellSeason(Value changes = Value::dictionary()) {
    Value season = json(R"({"matchStartTime": 1, "battleBeginTime": 2, "battleEndTime": 1700000100, "groups": [
      {"groupIndex": 1, "teamArr": [{"allianceId": "a1", "name": "Ash", "abbr": "A"}, {"allianceId": "a2"}]},
      {"groupIndex": 2, "teamArr": [
        {"allianceId": "b1", "name": "Birch", "abbr": "B", "groupIndex": 2, "thumbUps": "1499",
         "battleStartTime": 1700000050, "battleEndTime": 1700000100},
        {"allianceId": "b2", "name": "Beech", "abbr": "BE", "battleStartTime": 1700000050}]}]})");
    // A change replaces the whole value of its key: passing "groups" drops both default groups and
    // isn't merged into them.
    for (const auto& [key, value] : changes.entries()) season.set(key, value);
    // The request must come first, since the reply below answers it.
    DragonWorldCupManager::requestActivityData();
    reply("worldcup.info", season);
  }
  /// The alliance whose battles are shown.
  std::string openedFor() const { return lastSent()["allianceId"].text(); }
};

TEST_F(KnockoutScreensTest, TheBracketOpensOnTheOwnGroupAndTurnsItsPages) {
  openPanel("game.dragonWorldCup.DragonWorldCupAgainstView");
  tellSeason();
  // This is the letter of the group, groupIndex 2, and not the abbreviation of Birch, which
  // happens to be the same.
  EXPECT_EQ(player.text("m_battleTeamDesc"), "B");
  EXPECT_EQ(player.text("m_winner_name"), "140257");
  EXPECT_EQ(player.text("m_timeLabel"), "140060(00:01:40)");
  EXPECT_TRUE(player.isEnabled("m_btnFight"));
  EXPECT_TRUE(player.sees("m_share4Button"));
  EXPECT_FALSE(player.sees("m_share5Button"));
  // A drag of 15 leaves the page where it is, while 16 turns it; each turn shows one page further
  // towards the first group and then the one before it, which has no group letter.
  player.drag("m_battleTeamDesc", {15, 0});
  player.tick(1);
  EXPECT_TRUE(player.sees("Birch(B)"));
  player.drag("m_battleTeamDesc", {16, 0});
  player.tick(1);
  EXPECT_TRUE(player.sees("Ash(A)"));
  player.drag("m_battleTeamDesc", {300, 0});
  player.tick(1);
  EXPECT_FALSE(player.sees("m_currSp8"));
  EXPECT_EQ(player.text("m_battleTeamDesc"), "");

  player.tap("m_btnAgainst");
  // The button stands for the player's alliance whichever page is shown.
  EXPECT_EQ(openedFor(), "b1");
  player.front()->call("closeSelf", Arguments());
  EXPECT_FALSE(player.sees("m_currSp8")) << "the page stays";
}

TEST_F(KnockoutScreensTest, AnAllianceThatIsOutHasNothingToDo) {
  openPanel("game.dragonWorldCup.DragonWorldCupAgainstView");
  // Both marches are decided and the second is "-1", so the alliance is out although the season
  // still has time left.
  tellSeason(json(R"({"groups": [{"teamArr": [{"allianceId": "b1", "march1": 1, "march2": "-1"}]}]})"));
  EXPECT_FALSE(player.isEnabled("m_btnFight"));
  EXPECT_FALSE(player.sees("m_timeLabel"));
  EXPECT_FALSE(player.sees("m_failNode"));
}

TEST_F(KnockoutScreensTest, APlayerSupportsOneAllianceInARound) {
  for (const char* screen :
       {"game.dragonWorldCup.DragonWorldCupAgainstView", "game.dragonWorldCup.DragonWorldCupPlayOffView"}) {
    game.hints.clear();
    const auto view = openPanel(screen);
    tellSeason();
    // Can be told only once the season is drawn: the bracket has one hand in a cell, while a
    // play-off card has a left and a right one.
    const bool isBracket = player.sees("m_handTouchNode");
    const std::string hands[] = {isBracket ? "m_handTouchNode" : "m_leftHandTouchNode",
                                 isBracket ? "m_handTouchNode#2" : "m_rightHandTouchNode"};
    player.tap(hands[0]);
    player.tap("m_supportBtn");
    EXPECT_EQ(question(), "5200129");
    game.dialogs.answer(true);
    EXPECT_EQ(lastSent(), json(R"({"allianceId": "b1"})"));
    reply("worldcup.support");
    EXPECT_EQ(game.popups.size(), 1u);
    // One more than the 1499 thumbUps of the season, added without asking for the season again.
    EXPECT_TRUE(player.sees("5200142(1,500)"));
    EXPECT_TRUE(player.sees("+1"));
    player.tap(hands[0]);
    player.tap(hands[1]);
    // A fresh season still has the old thumbUps, but it must not make the screen forget whom the
    // player supported.
    tellSeason();
    player.tap(hands[1]);
    player.tick(60);
    player.tap(hands[0]);
    // In order: the support itself, the same alliance again, the other one before and after the
    // new season, and at last a tap at now + 60, when the battle has begun.
    EXPECT_EQ(game.hints, (std::vector<std::string>{"5200126", "5200035", "5200034", "5200034", "5200127"})) << screen;
    view->closeSelf();
    // The ticks have moved the clock past the start of the battle; without this the second screen
    // couldn't support anyone.
    game.clocks.set(now);
  }
}

TEST_F(KnockoutScreensTest, BattlesAreWatchedWithATicket) {
  openPanel("game.dragonWorldCup.DragonWorldCupPlayOffView");
  tellSeason();
  EXPECT_TRUE(player.sees("00:00:50"));
  player.tap("m_btnLiveRed");
  EXPECT_EQ(question(), "140365(00:00:50)");
  game.dialogs.answer(true);
  // The battle starts at this second, and the question changes from the time left to the price in
  // tickets.
  player.tick(50);
  player.tap("m_btnLiveRed#2");
  EXPECT_EQ(question(), "140366(Ticket, 2)");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"allianceId": "b1", "isOb": true})"));
  reply("worldcup.enter");
  // The ticket was taken with the answer, so a second tap must not offer to spend another.
  player.tap("m_btnLiveRed#2");
  EXPECT_EQ(question(), "") << "the journey has failed, but the ticket is paid";
  player.tick(50);
  EXPECT_TRUE(player.sees("5200048"));
  player.tap("m_rightTouchNode");
  EXPECT_EQ(openedFor(), "b2");
}

TEST_F(KnockoutScreensTest, TheCardsStayWhereThePlayerHasScrolledThem) {
  openPanel("game.dragonWorldCup.DragonWorldCupPlayOffView");
  tellSeason();
  // The world position of a node inside the list moves with the scrolling, so it shows where the
  // list stands.
  const auto height = [&] { return player.find("m_leftGroup")->convertToWorldSpace({}).y; };
  const double before = height();
  player.drag("m_rightTouchNode", {0, 80});
  const double scrolled = height();
  EXPECT_GT(scrolled, before);
  player.tap("m_leftTouchNode");
  // Coming back from the battles of an alliance redraws nothing that would move the list, hence
  // the exact comparison.
  player.front()->call("closeSelf", Arguments());
  EXPECT_EQ(height(), scrolled);
}

TEST_F(KnockoutScreensTest, TheExtraRoundShowsMatchesInTheBracketsLayout) {
  openPanel("game.dragonWorldCup.DragonWorldCupExtraKnockView");
  tellSeason();
  EXPECT_EQ(player.text("m_leftGroup"), "5200107(B)") << "the last group is on top";
  EXPECT_EQ(player.text("m_leftGroup#2"), "");
  EXPECT_FALSE(player.sees("m_btnPrize"));
  // In this round the button asks for worldcup.turnsReward, while in the bracket it leads to the
  // battles of the alliance.
  player.tap("m_btnAgainst");
  EXPECT_EQ(sent(), "worldcup.info worldcup.turnsReward");
}

TEST_F(KnockoutScreensTest, ATicketIsKeptWhenTheBattleEndsBeforeThePlayerAgrees) {
  openPanel("game.dragonWorldCup.DragonWorldCupPlayOffView");
  tellSeason();
  player.tick(60);
  player.tap("m_btnLiveRed");
  // The question was asked at now + 60, within the battle, and is answered at now + 120, after its
  // end at now + 100. The time has to be checked again on the answer.
  player.tick(60);
  game.dialogs.answer(true);
  EXPECT_EQ(game.hints, std::vector<std::string>{"140367"});
  EXPECT_FALSE(player.sees("m_btnLiveRed"));
}

TEST_F(KnockoutScreensTest, WhenNobodyMayWatchNoButtonLeadsThere) {
  game.data["switches"].set("wag_ob", false);
  openPanel("game.dragonWorldCup.DragonWorldCupPlayOffView");
  tellSeason();
  // At now + 60 the battles are running, so the switch is what keeps the buttons away.
  player.tick(60);
  EXPECT_FALSE(player.sees("m_btnLiveRed") || player.sees("m_btnLiveBlue"));
}

TEST_F(KnockoutScreensTest, TheBracketBringsTheNextRound) {
  openPanel("game.dragonWorldCup.DragonWorldCupAgainstView");
  tellSeason();
  player.drag("m_battleTeamDesc", {300, 0});
  // One second past battleEndTime, the bracket has asked for the next round.
  player.tick(101);
  // Answers with a given end of the battle, which is how the screen tells a new round from the old
  // one.
  const auto tell = [&](const char* end) {
    reply("worldcup.info", {{"battleEndTime", json(end)}, {"groups", json(R"([{"groupIndex": 1, "teamArr": [{}]},
      {"groupIndex": 2, "teamArr": [{"allianceId": "b1"}]}])")}});
  };
  tell("1700000100");
  EXPECT_EQ(player.text("m_battleTeamDesc"), "A") << "the server is late, and the page stays";
  // The same end time came back, so the screen waits and asks again within fifteen seconds.
  player.tick(15);
  tell("1700900000");
  // A new round turns back to the page of the player's own group.
  EXPECT_EQ(player.text("m_battleTeamDesc"), "B");
  EXPECT_TRUE(player.isEnabled("m_btnAgainst"));
  // The final season has no groups, and those of the last round have to be kept for display.
  tellSeason(json(R"({"seasonOver": true, "groups": []})"));
  EXPECT_FALSE(player.isEnabled("m_btnAgainst"));
  EXPECT_EQ(player.text("m_battleTeamDesc"), "B") << "the last round can still be seen";
}

}  // namespace
}  // namespace kingdom
