/*
 * Checks the bank where gold is locked away for a set time at a set rate. An amount is chosen,
 * confirmed and sent with bank.store; bank.getDeposit lists what is there, and bank.withDraw
 * collects what has ended. The list is fetched again when it may be out of date: after a deposit,
 * after silence or after a refused withdrawal. The clock starts at 1000, and ticks play the
 * waiting.
 */
#include "GameFixture.h"
#include "game/Bank_new/deposits.h"

namespace kingdom {
namespace {

TEST(BankTermsTest, InterestIsWholeGold) {
  const struct {
    std::int64_t gold;
    const char *rate, *extraRate;
    std::int64_t value;
  } cases[] = {{1000, "10", "5", 1155},   {100, "13", "0", 113}, {10000, "13", "1", 11413},
               {10000, "0.1", "", 10010}, {99, "5", "0", 103},   {0, "5", "5", 0}};
  for (const auto& c : cases) {
    BankTerms terms;
    terms.rate = c.rate;
    terms.extraRate = c.extraRate;
    // The rates multiply instead of adding up: 1000 * 1.10 * 1.05 = 1155. Fractions are dropped,
    // so 99 * 1.05 = 103.95 gives 103. Yet 100 at 13 must give 113, although 100 * 1.13 falls just
    // short of it in floating point. An empty extraRate counts as none.
    EXPECT_EQ(terms.valueAtEnd(c.gold), c.value) << c.gold << " at " << c.rate;
  }
}

class BankViewTest : public GameTest {
 protected:
  BankViewTest() {
    game.data = json(R"({"player": {"gold": 5000}, "rows": {"61": {"name": "box", "pic": "box"}},
                         "texts": {"149315": "in {0}"}})");
    game.clocks.set(1000);
    place("BankMainView_Lua_1", "m_bagListNode", {0, 0}, {640, 500});
    layouts["BankMainStoreCell"].size = Size{640, 156};
    layouts["BankMainBagCell"].size = Size{640, 160};
  }
  /// A week earlier each one began.
  static Value deposit(const char* key, std::int64_t end) {
    // end is in seconds like the clock, but endTime is sent in milliseconds; time is a length of
    // seven days in seconds. At 10 and 5 the 1000 gold grow to 1155.
    return {{"key", key},     {"type", 61},     {"num", 1000},          {"rate", 10},
            {"extraRate", 5}, {"time", 604800}, {"endTime", end * 1000}};
  }
  void open(Value deposits) {
    fire("onOpen_BankMainView");
    reply("bank.enter",
          {{"product", json(R"([{"type": 61, "rate": 5, "extraRate": 1, "time": 90000, "min": 10, "max": 100}])")},
           {"deposit", std::move(deposits)}});
  }
  void showDeposits(Value deposits) {
    player.tap("149303");
    reply("bank.getDeposit", {{"deposit", std::move(deposits)}});
  }
};

TEST_F(BankViewTest, AnAmountIsChosenWithinTheBoundsAndSentOnce) {
  open(Value::list());
  EXPECT_EQ(player.text("m_deadlineLabel"), "149316");
  player.tap("149306");
  const struct {
    const char *typed, *shown;
  } cases[] = {{"1a2", "12"}, {"4000", "100"}, {"3", "10"}, {"57", "57"}, {"", "10"}, {"99", "99"}};
  // Characters other than digits are dropped, then the number is brought into the product's 10 to
  // 100. Empty text gives the lower bound.
  for (const auto& c : cases) {
    player.type("m_editBoxNode", c.typed);
    EXPECT_EQ(player.text("m_goldNumLabel"), c.shown) << c.typed;
  }
  player.tap("149313");
  // It ends at 1000 + 90000 = 91000 seconds, which is 01-02 01:16, and pays 99 * 1.05 * 1.01 =
  // 104.98, cut to 104.
  EXPECT_EQ(question(), "149327(99, box, 01-02 01:16, 104)");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"type": 61, "num": 99})"));
  player.tap("149306");
  EXPECT_FALSE(player.isEnabled("m_okButton")) << "until the first is answered";
  reply("bank.store", {{"gold", 4901}});
  EXPECT_TRUE(player.isEnabled("m_okButton"));
  EXPECT_EQ(game.data["player"]["gold"].integer(), 4901);
  EXPECT_EQ(game.hints, std::vector<std::string>{"149232"});
}

TEST_F(BankViewTest, NewDepositsAreAskedForWhenThePlayerLooksAtThem) {
  open(Value::list());
  showDeposits(Value::list());
  player.tap("149302");
  player.tap("149306");
  player.tap("149313");
  game.dialogs.answer(true);
  // Even a refused deposit makes the list out of date, but it isn't fetched until the player opens
  // that page. Going back and forth afterwards asks for nothing more.
  refuse("bank.store", "E1");
  EXPECT_EQ(sent(), "bank.enter bank.getDeposit bank.store");
  showDeposits(Value::list({deposit("a", 3000)}));
  player.tap("149302");
  player.tap("149303");
  EXPECT_EQ(sent(), "bank.enter bank.getDeposit bank.store bank.getDeposit");
  EXPECT_EQ(player.text("m_planNumLabel"), "1,155");
  EXPECT_EQ(player.text("m_deadlineLabel"), "in 00:33:20");
}

TEST_F(BankViewTest, ADepositWithoutAnAnswerIsLookedForBeforeTheNext) {
  open(Value::list());
  player.tap("149306");
  player.tap("149313");
  game.dialogs.answer(true);
  // The request is given up without an answer, and the gold may be gone. Until the list has come,
  // a second deposit could be one too many.
  player.tick(16);
  player.tap("149306");
  EXPECT_FALSE(player.isEnabled("m_okButton"));
  reply("bank.getDeposit", {{"deposit", Value::list({deposit("a", 3000)})}});
  EXPECT_TRUE(player.isEnabled("m_okButton"));
}

TEST_F(BankViewTest, ADepositAppearsAlsoWhenThePlayerAlreadyLooks) {
  // An empty value in place of a list counts as no deposits.
  open({});
  EXPECT_EQ(player.text("m_deadlineLabel"), "149316");
  player.tap("149306");
  player.tap("149313");
  game.dialogs.answer(true);
  showDeposits(Value::list());
  // The page with the deposits is open, so this answer itself sets off bank.getDeposit, without
  // another tap.
  reply("bank.store");
  reply("bank.getDeposit", {{"deposit", Value::list({deposit("a", 3000)})}});
  EXPECT_EQ(player.text("m_planNumLabel"), "1,155");
}

TEST_F(BankViewTest, ADepositCanBeCollectedOnceItHasEnded) {
  const Value both = Value::list({deposit("late", 5000), deposit("soon", 1002)});
  open(both);
  // The deposit that ends first counts, though it comes second in the list: 1002 - 1000 = 2
  // seconds.
  EXPECT_EQ(player.text("m_deadlineLabel"), "in 00:00:02");
  showDeposits(both);
  EXPECT_FALSE(player.sees("149321"));
  player.tick(2);
  // The clock now stands at 1002, and a deposit can be collected in the very second it ends.
  EXPECT_EQ(player.text("m_deadlineLabel"), "149465");
  player.tap("149321");
  EXPECT_EQ(player.text("m_timeNumLabel"), "00:00:00");
  player.tap("168533");
  player.tap("m_askLabel");
  EXPECT_EQ(game.popups.size(), 1u) << "a tap beside the button changes nothing";
  player.tap("149321");
  player.tap("168533");
  player.tap("149322");
  EXPECT_EQ(lastSent(), json(R"({"key": "soon"})"));
  EXPECT_FALSE(player.isEnabled("149321"));
  reply("bank.withDraw", {{"gold", 6155}});
  EXPECT_FALSE(player.sees("149321"));
  EXPECT_EQ(game.data["player"]["gold"].integer(), 6155);
  // The late one is left: 5000 - 1002 = 3998 seconds.
  EXPECT_EQ(player.text("m_deadlineLabel"), "in 01:06:38");
}

TEST_F(BankViewTest, ARefusedWithdrawalLeavesTheDeposit) {
  const Value one = Value::list({deposit("a", 900)});
  open(one);
  showDeposits(one);
  player.tap("149321");
  player.tap("168533");
  player.tap("149322");
  refuse("bank.withDraw", "E5");
  EXPECT_TRUE(player.sees("149321"));
  // After the refusal the list is fetched anew, which shows whether the deposit is still there to
  // be collected.
  reply("bank.getDeposit", {{"deposit", one}});
  EXPECT_TRUE(player.isEnabled("149321"));
  EXPECT_EQ(game.hints, std::vector<std::string>{"E5"});
}

TEST_F(BankViewTest, TheRecordsCloseAtATap) {
  place("BankRecordView_Lua", "m_listNode", {0, 0}, {530, 400});
  layouts["BankRecordCell"].size = Size{530, 100};
  open(Value::list());
  player.tap("149208");
  reply("bank.history", json(R"({"records": [
    {"type": 61, "num": 1000, "rate": 10, "extraRate": 5, "startTime": 86400000, "operate": "2"},
    {"type": 61, "num": 50, "rate": 0, "extraRate": 0, "startTime": 0, "operate": 1}]})"));
  EXPECT_EQ(player.text("m_saveDrawAction"), "149218");
  // #2 picks the second node of that name. An operate of 2 is a withdrawal and 1 a deposit,
  // whether it comes as text or as a number.
  EXPECT_EQ(player.text("m_saveDrawAction#2"), "149217");
  EXPECT_EQ(player.text("m_savedrawTotal"), "1,155");
  EXPECT_EQ(player.text("m_savedrawDate"), "01-02 00:00");
  player.tap("m_nameLabel");
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
