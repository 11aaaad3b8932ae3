/*
 * Opens the list of dragon battles, answers its request with invented battles and checks who may
 * watch one. A battle is entered directly if its ticket is paid; otherwise the player needs a
 * ticket item and has to agree to use it.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class DragonBattleListViewTest : public GameTest {
 protected:
  void openBattles(const char* battles) {
    // The layout has to be known before the view is opened, and the view has to be open before the
    // reply comes.
    place("DragonBattleListView", "m_listNode", {0, 100}, {640, 700});
    layouts["DragonBattlePVPCell"].size = Size{640, 175};
    fire("onOpen_DragonBattleListView");
    reply("dragon.battle.top100", {{"top100", json(battles)}});
  }
  std::size_t entered() const { return game.callsOf("ActivityController", "enterDragonOb").size(); }
};

TEST_F(DragonBattleListViewTest, WhoHasNotPaidNeedsATicket) {
  game.data = json(R"({"switches": {"wa_ob": true}, "items": {"211428": {"name": "Ticket", "count": 0}}})");
  // Times are in milliseconds, as text or as a number. The names test the cut: ten letters stay
  // whole, the eleventh gives way to dots.
  openBattles(R"([{"team": {"allianceId": "a1", "kingName": "Rivermouth"}, "fightBeginTime": "1699999000000",
                   "fightEndTime": 1700000010000, "ticketPayed": "0"},
                  {"team": {"allianceId": "a2", "kingName": "Rivermouths"}, "fightBeginTime": 1699999000000,
                   "fightEndTime": 1700000010000, "ticketPayed": "1"}])");
  EXPECT_TRUE(player.sees("Rivermouth"));
  EXPECT_TRUE(player.sees("Rivermouth..."));
  player.tap("m_btnLiveRed#2");
  EXPECT_EQ(asked("ActivityController", "enterDragonOb"), json(R"([false, "a2"])"));
  player.tap("m_btnLiveRed");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100165"});
  game.data["items"]["211428"].set("count", 1);
  player.tap("m_btnLiveRed");
  EXPECT_EQ(question(), "140366(Ticket, 1)");
  game.dialogs.answer(true);
  // One entry is the paid battle, the other the one just agreed to.
  EXPECT_EQ(entered(), 2u);
}

TEST_F(DragonBattleListViewTest, WithoutTheSwitchBattlesAreOnlyListed) {
  // The battle has begun and is far from its end, so it is the missing switch that hides the
  // button and the times.
  openBattles(R"([{"team": {"allianceId": "a1"}, "fightBeginTime": 1, "fightEndTime": 1800000000000}])");
  for (const char* node : {"m_btnLiveRed", "m_liveTime", "m_iconTime"}) EXPECT_FALSE(player.sees(node)) << node;
}

}  // namespace
}  // namespace kingdom
