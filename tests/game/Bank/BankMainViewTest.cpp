/*
 * Checks the bank that keeps one running account: its rolling number, putting gold in, drawing it,
 * income and history. The window tests open the view, answer balance.init, then tap and type as a
 * player would. Texts have no entries here and show as ids with their values in brackets; 149217
 * puts in and 149218 draws. An amount is brought within its bounds, confirmed and sent, and the
 * button then waits for the answer.
 */
#include "GameFixture.h"
#include "engine/Label.h"
#include "game/Bank/RollingGold.h"
#include "game/Bank/balanceAccount.h"

namespace kingdom {
namespace {

TEST(RollingGoldTest, ItSlowsDownTowardsTheEnd) {
  // Gives up after 100 steps, so a number that never arrives fails the test instead of hanging it.
  const auto roll = [](double shown, double target) {
    std::vector<double> steps;
    while (shown != target && steps.size() < 100) steps.push_back(shown = RollingGold::next(shown, target));
    return steps;
  };
  const auto up = roll(0, 100);
  // Half the rest is added twice (50, 25), then 5 twice, then 1: these five steps and 14 more make
  // 19. Downwards it is mirrored: 50, 25, 20, 15.
  EXPECT_EQ(std::vector(up.begin(), up.begin() + 5), (std::vector<double>{50, 75, 80, 85, 86}));
  EXPECT_EQ(up.size(), 19u);
  EXPECT_EQ(roll(100, 0)[3], 15);
  EXPECT_LT(roll(7, 1234567).size(), 50u);
}

class BankMainViewTest : public GameTest {
 protected:
  BankMainViewTest() {
    game.data = json(R"({"player": {"gold": 1000}})");
    game.clocks.set(1000);
    place("BankSaveDrawView_Lua", "m_touchNode", {40, 40}, {500, 500});
    place("BankSaveDrawView_Lua", "m_useEditNode", {100, 400}, {200, 40});
  }
  void open(const char* changes = "{}") {
    layer->call("BankMainView.create");
    openWindow("game.Bank.BankMainView");
    EXPECT_FALSE(player.isEnabled("149217")) << "before the account is known";
    answer(changes);
  }
  void answer(const char* changes = "{}") {
    // The settlement lies 100 seconds ahead of the clock. A test names just the values it wants
    // otherwise.
    Value account = json(R"({"totalNum": 500, "baseNum": 400, "nextIncomeTime": 1100, "lastIncome": 0, "totalIncome": 0,
                             "rate": "3.456", "min": 50, "max": 2000, "stat": 1})");
    for (const auto& [key, value] : json(changes).entries()) account.set(key, value);
    reply("balance.init", account);
  }
  void choose(const char* button, const char* amount) {
    player.tap(button);
    player.type("m_useEditNode", amount);
    player.tap("m_okBtn");
  }
};

TEST_F(BankMainViewTest, ShowsWhatTheAccountHasEarned) {
  open();
  EXPECT_EQ(player.text("m_yearRateNum"), "3.46%");
  EXPECT_EQ(player.text("m_lastGold"), "149257");
  EXPECT_FALSE(player.sees("m_goldIcon"));
  EXPECT_EQ(game.data["player"]["bankStatus"].integer(), 1);
  // The settlement is at 1100; at 1106 nothing is asked yet, at 1107 it is.
  player.tick(106);
  EXPECT_EQ(sent(), "balance.init");
  player.tick(1);
  EXPECT_EQ(sent(), "balance.init balance.init") << "a moment after the settlement";
  answer(R"({"nextIncomeTime": 1100, "lastIncome": 1234, "effect": "1"})");
  EXPECT_EQ(player.text("m_lastGold"), "1,234");
  EXPECT_TRUE(player.sees("m_redPoint"));
  // The answer named 1100 again. Asking whenever that time has passed would never end.
  player.tick(1000);
  EXPECT_EQ(sent(), "balance.init balance.init") << "that one is past";
}

TEST_F(BankMainViewTest, GoldIsPutInWithinTheBounds) {
  open();
  choose("149217", "20");
  EXPECT_EQ(game.hints.back(), "149229(50)");
  player.type("m_useEditNode", "7,000x");
  player.tap("m_okBtn");
  // 7,000x is read as 7000 and cut to the 1000 owned, making 500 + 1000 = 1500. The 2 is income
  // for 30 of 365 days: 1000 * 0.03456 * 30 / 365 = 2.84, cut to whole gold.
  EXPECT_EQ(question(), "149222(1000, 1500, 3.46%, 2)") << "no more than the player has";
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"type": 0, "value": 1000})"));
  EXPECT_FALSE(player.isEnabled("m_okBtn"));
  refuse("balance.input", "E1");
  EXPECT_TRUE(player.isEnabled("m_okBtn"));
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  reply("balance.input", json(R"({"gold": 0, "totalNum": 1500, "baseNum": 1400})"));
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(game.data["player"]["gold"].integer(), 0);
  player.tick(5);
  EXPECT_EQ(player.text("m_wealthGold"), "1,500");
  player.tap("149217");
  // Room is counted from baseNum, so earned income takes up none of it: 2000 - 1400 = 600.
  EXPECT_EQ(player.text("m_labelCurrentGold"), "149250(600)");
  // 1496.5 * 30 / 365 is exactly 123; a result a hair below would be cut to 122.
  EXPECT_EQ(BalanceAccount{.yearRate = 10}.incomeOf(14965), 123);
}

TEST_F(BankMainViewTest, ALateAnswerLeavesTheOtherWindowOpen) {
  open();
  choose("149217", "100");
  game.dialogs.answer(true);
  // Closes the window whose request is still out. The answer may not close the next one in its
  // place, but does bring it the new total.
  game.popups.removeLast();
  player.tap("149218");
  reply("balance.input", json(R"({"gold": 900, "totalNum": 600, "baseNum": 500})"));
  EXPECT_EQ(player.text("m_labelCurrentGold"), "149244(600)");
}

TEST_F(BankMainViewTest, WithoutAnAnswerNothingMoreIsPutInUntilTheAccountIsKnown) {
  open();
  choose("149217", "100");
  game.dialogs.answer(true);
  // Long enough for the request to be given up. The gold may or may not have gone in, so the
  // account is asked for first.
  player.tick(16);
  EXPECT_EQ(sent(), "balance.init balance.input balance.init");
  EXPECT_FALSE(player.isEnabled("m_okBtn"));
  answer(R"({"totalNum": 600, "baseNum": 500})");
  EXPECT_TRUE(player.isEnabled("m_okBtn"));
  EXPECT_EQ(player.text("m_labelCurrentGold"), "149250(1500)");
}

TEST_F(BankMainViewTest, NoMoreIsDrawnThanThereIs) {
  open();
  player.tap("149218");
  player.tap("m_okBtn");
  EXPECT_EQ(game.hints.back(), "149255");
  player.type("m_useEditNode", "9999");
  player.tap("m_okBtn");
  EXPECT_EQ(question(), "149219(500, 0)");
  game.dialogs.answer(false);
  // m_touchNode ends at 540 both ways, so this tap falls outside and closes the window.
  player.tapAt({600, 600});
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(sent(), "balance.init");
}

TEST_F(BankMainViewTest, TheFirstIncomeComesWhenTheServerSettles) {
  fire("on_init_data", json(R"({"dataConfig": {"bank_info": {"k3": 1440}}})"));
  // This is 22:13 on 11-14, so 24 hours alone would lead to 11-15; the expected day is one later.
  game.clocks.set(1700000000);
  open();
  player.tap("149217");
  EXPECT_EQ(player.text("m_labelTiming"), "149220(11-16)");
  fire("on_init_data", json(R"({"dataConfig": {"bank_info": {"k3": "2880", "k4": "0"}}})"));
  EXPECT_EQ(bankConfig().k3, 172800);
  EXPECT_EQ(bankConfig().k4, 0);
  // Log-in data without bank_info brings the default back, so the 0 from the log-in before doesn't
  // stay.
  fire("on_init_data", json(R"({"uid": "8"})"));
  EXPECT_EQ(bankConfig().k4, 86400);
}

TEST_F(BankMainViewTest, TheHistoryHasAPageForIncomeAndOneForMoves) {
  place("BankRecordView_Lua", "m_listNode", {0, 0}, {500, 400});
  place("BankRecordView_Lua", "m_clickArea", {0, 0}, {500, 500});
  open();
  player.tap("149208");
  EXPECT_FALSE(player.sees("149259"));
  reply("balance.history", json(R"({"charges": [
    {"time": 60, "type": 2, "value": 1500}, {"time": 0, "type": 1, "value": 2000}]})"));
  EXPECT_TRUE(player.sees("149259"));
  player.tap("149224");
  EXPECT_FALSE(player.sees("149259"));
  // Rows lie 65 apart, the first entry of the answer on top.
  EXPECT_EQ(player.find("1,500")->convertToWorldSpace({}).y - player.find("2,000")->convertToWorldSpace({}).y, 65);
  player.tapAt({550, 550});
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
