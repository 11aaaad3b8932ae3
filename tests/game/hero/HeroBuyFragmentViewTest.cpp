/*
 * Walks purchases of hero fragments from the tap on a pack through the dialog and the request to
 * the server's answer. The fixture sets stock, prices and gold, and open() sends the log-in before
 * it opens the panel, so earlier purchases and the limit are known by then. The tests check what a
 * tap on a pack leads to, and that a purchase under way blocks the next one even when the panel
 * has been closed and opened again.
 */
#include "HeroFixture.h"

namespace kingdom {
namespace {

/// 20 of 60 fragments, and three packs of 10 for sale.
class HeroBuyFragmentViewTest : public HeroTest {
 protected:
  HeroBuyFragmentViewTest() {
    Value(game.data["player"]).set("gold", 500);
    Value(game.data["groups"]["general_base"]["53502"]).set("need_pieces", "71;60").set("sale_id", "s");
    game.data.set("rows", json(R"({"s": {
      "sale_sum": "3", "card_num1": "10", "sale_price1": "100", "show_price1": "200", "sale_num1": "2",
      "card_num2": "10", "sale_price2": "90", "show_price2": "90", "sale_num2": "2",
      "card_num3": "10", "sale_price3": "900", "show_price3": "900", "sale_num3": "2"}})"));
    game.data.set("items", json(R"({"71": {"name": "Ida's rune", "count": 20}})"));
  }
  void open(bool isLimited) {
    // Two of the second pack are already bought, as many as its sale_num2, so it is sold out when
    // the sale is limited.
    Value login = json(R"({"generalBuyList": [{"generalId": 53502, "buyCountType2": 2}]})");
    login.set("dataConfig", {{"general_buy", {{"s", isLimited ? "1" : "0"}}}});
    fire("on_init_data", login);
    openPanel("game.hero.HeroBuyFragmentView", {{"heroId", "53502"}});
  }
};

TEST_F(HeroBuyFragmentViewTest, ALimitedSaleEnds) {
  Value(game.data["rows"]["s"]).set("sale_sum", "99999999999");  // which nobody can list
  open(true);
  // The second pack shows m_buyBtnGray instead, so the second m_buyBtn belongs to the third pack,
  // whose 900 exceed the 500 gold.
  player.tap("m_buyBtn#2");
  EXPECT_EQ(game.hints.back(), "E100001") << "the third costs more than there is; the second is sold out";
  player.tap("m_buyBtnGray");
  EXPECT_EQ(game.hints.back(), "E100020");
  player.tap("m_buyBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"generalId": 53502, "buyCountType": 1, "buyCount": 1})"));
}

TEST_F(HeroBuyFragmentViewTest, APurchaseIsToldOnceWhenItHasSucceeded) {
  Value(game.data["switches"]).set("general_sale_more", true);
  open(false);
  player.tap("m_buyBtn");
  // 40 missing fragments are 4 packs of 10, and 500 gold would pay for 5 at 100: the smaller
  // number counts. sale_num1 is no cap here, since this sale isn't limited.
  EXPECT_EQ(game.dialogs.waiting()->most, 4) << "40 are missing, 50 could be paid";
  game.dialogs.waiting()->count = 2;
  game.dialogs.answer(true);
  EXPECT_TRUE(player.find("wait"));
  player.tap("m_buyBtn");
  EXPECT_EQ(game.dialogs.size(), 0u) << "one purchase at a time";

  refuse("newgeneral.buy", "E7");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E7"});
  EXPECT_ANY_THROW(player.find("wait"));

  player.tap("m_buyBtn");
  game.dialogs.answer(true);
  reply("newgeneral.buy", json(R"({"itemId": 71, "count": 10, "gold": 400})"));
  EXPECT_EQ(game.hints.back(), "169732(10, 71)");
  const auto told = game.hints.size();
  // A refresh redraws the panel but must not repeat the message, which belongs to the answer.
  CCSafeNotificationCenter::postNotification("hero_fregment_refresh");
  EXPECT_EQ(game.hints.size(), told);
  EXPECT_TRUE(player.find("30"));

  player.tap("m_buyBtn");
  game.dialogs.answer(true);
  // The answer comes while another panel covers this one; once uncovered it must show 30 + 10.
  openPanel("game.sample.SampleMainView");
  reply("newgeneral.buy", json(R"({"itemId": 71, "count": 10, "gold": 300})"));
  game.popups.removeLast();
  EXPECT_TRUE(player.find("40"));
}

TEST_F(HeroBuyFragmentViewTest, WhoComesBackBeforeTheAnswerCantPayTwice) {
  open(true);
  player.tap("m_buyBtn");
  game.dialogs.answer(true);
  game.popups.removeLast();
  openPanel("game.hero.HeroBuyFragmentView", {{"heroId", "53502"}});
  player.tap("m_buyBtn");
  EXPECT_EQ(game.dialogs.size(), 0u);
  // The block lasts until the answer, not for a fixed time.
  player.tick(20);
  reply("newgeneral.buy", json(R"({"itemId": 71, "count": 10, "gold": 400})"));
  EXPECT_EQ(game.hints.back(), "169732(10, 71)") << "also when it comes late";
  EXPECT_TRUE(player.find("30"));
  player.tap("m_buyBtn");
  EXPECT_EQ(game.dialogs.size(), 1u);
}

}  // namespace
}  // namespace kingdom
