/*
 * Checks the window that confirms a jade purchase, and the list of effects a jade shows. The
 * window gets a price and a callback, and the purchases counter tells how often that callback ran.
 * It does not learn the outcome from the callback: the tests post the failure or success
 * notification themselves, which frees the button again or ends the window. The last test calls
 * jadeEffects directly and needs no window.
 */
#include "game/longjing/LongJingBuyView.h"

#include "GameFixture.h"
#include "game/longjing/dragonJade.h"

namespace kingdom {
namespace {

class LongJingBuyViewTest : public GameTest {
 protected:
  LongJingBuyViewTest() {
    // This box spans x 100 to 500 and y 200 to 700, which decides the later taps: (300, 600) is
    // inside it and (20, 20) beside it.
    place("LongJingBuyView_Lua", "m_touchNode", {100, 200}, {400, 500});
    place("LongJingBuyView_Lua", "m_btnOk", {300, 300}, {100, 40});
    place("LongJingBuyView_Lua", "m_subNode", {150, 500}, {300, 100});
    // Nine of each currency are held, so a price of 10 is just out of reach and 9 is just enough.
    game.data.set("resources", json(R"({"27": 9, "0": 9})"));
    game.data.set("items", json(R"({"4711": {"name": "Token", "count": 9}})"));
    game.data.set("player", json(R"({"gold": 9, "allianceInfo": {"alliancepoint": 9}})"));
    game.data.set("rows", json(R"({"4711": {"name": "Token"}})"));
  }
  void open(Price price) {
    // The id is the currency number as text, so two windows opened with the same currency are for
    // the same goods.
    openBuyWindow({.id = std::to_string(price.currency), .title = "Jade", .description = "Shines", .price = price},
                  [this] { ++purchases; });
  }
  int purchases = 0;
};

TEST_F(LongJingBuyViewTest, WhoHasTooLittleIsLedToMore) {
  // told is the hint or question expected after the tap, button the title of its yes button, and
  // staysOpen whether the buy window outlives the tap.
  const struct {
    std::int64_t currency;
    const char* told;
    const char* button;
    bool staysOpen;
  } cases[] = {
      {Price::AlliancePoints, "115827", "", true},
      {WorldResourceType::Gold, "", "", false},
      {WorldResourceType::LongJing, "111656(Resource 27)", "101274", false},
      {WorldResourceType::Wood, "104943(Resource 0, Resource 0)", "104944(Resource 0)", true},
      {4711, "104957(Token, Jade)", "", false},
  };
  for (const auto& c : cases) {
    open({c.currency, 10});
    EXPECT_EQ(player.find("m_costNum")->getColor(), colors::red) << c.currency;
    player.tap("m_btnOk");
    EXPECT_EQ(game.popups.size(), c.staysOpen ? 1u : 0u) << c.currency;
    // A waiting question wins over a hint. Gold brings up neither, so both sides are empty there.
    EXPECT_EQ(question().empty() && !game.hints.empty() ? game.hints.back() : question(), c.told) << c.currency;
    if (const auto dialog = game.dialogs.waiting()) EXPECT_EQ(dialog->yesTitle, c.button);
    // Takes away a question that may still wait, so that it cannot be mistaken for the answer of
    // the next row.
    game.dialogs.answer(false);
    game.hints.clear();
    game.popups.removeAll();

    // The same currency again at exactly what is held. Each of the five rows adds one purchase
    // here and none at 10, which gives the 5 checked below.
    open({c.currency, 9});
    player.tap("m_btnOk");
    game.popups.removeAll();
  }
  EXPECT_EQ(purchases, 5) << "just enough is enough";
  EXPECT_EQ(game.callsOf("YesNoDialog", "gotoPayTips").size(), 1u);
}

TEST_F(LongJingBuyViewTest, APurchaseThatFailsCanBeTriedAgain) {
  open({WorldResourceType::LongJing, 5});
  EXPECT_TRUE(player.sees("Shines"));
  player.tap("m_btnOk");
  // A second tap while the purchase is under way must not run the callback again; the failure
  // notification is what allows another try.
  player.tap("m_btnOk");
  EXPECT_EQ(purchases, 1);
  game.notifications.post("msg.alliance.buy.fail");
  player.tick(1);
  Value(game.data["resources"]).set("27", 4);
  game.notifications.post("city_resources_update");
  EXPECT_EQ(player.find("m_costNum")->getColor(), colors::red);
  // No update is posted this time, so the price was last drawn in red. The purchase still goes
  // through, as the tap counts what is held at that moment.
  Value(game.data["resources"]).set("27", 5);
  player.tap("m_btnOk");
  EXPECT_EQ(purchases, 2);
  // This form of the confirmation closes the window at once, without a tick, unlike
  // buy.confirm.ok, after which the icon shines first.
  game.notifications.post("buy.confirm.ok.without.tween");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(LongJingBuyViewTest, OneIsPaidForWhateverThePlayerTaps) {
  open({WorldResourceType::LongJing, 5});
  player.tap("m_btnOk");
  // A tap beside the window closes it but does not call off the purchase, so a new window for the
  // same goods has to know about it.
  player.tapAt({20, 20});
  player.tick(1);
  open({WorldResourceType::LongJing, 5});
  player.tap("m_btnOk");
  EXPECT_EQ(purchases, 1) << "it is under way, though the window was closed";
  game.notifications.post("buy.confirm.ok");
  player.tick(1);
  // Forces the button into view so that it can be tapped, which shows that the refusal does not
  // depend on the button being hidden.
  player.find("m_btnOk")->setVisible(true);
  player.tap("m_btnOk");
  EXPECT_EQ(purchases, 1) << "its icon still shines";
  player.tick(3);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(LongJingBuyViewTest, WhatComesLateIsNotSoldAgain) {
  open({WorldResourceType::LongJing, 5});
  player.tap("m_btnOk");
  // Twenty seconds without an answer, then the confirmation comes after all: it must still close
  // the window, so that the goods are not offered again.
  player.tick(20);
  game.notifications.post("buy.confirm.ok");
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(LongJingBuyViewTest, ATouchBesideItClosesIt) {
  open({WorldResourceType::LongJing, 5});
  player.tapAt({300, 600});
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 1u);
  player.tapAt({20, 20});
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(LongJingBuyViewTest, ExtraEffectsHaveTheRoomThatIsLeft) {
  // Each row packs its effects into lists parted by bars: show1, num1 and para1 for the basic
  // ones, the three fields ending in initial for the extra ones. In the first row para1 68 finds a
  // sign and a unit, so 1 becomes +1%, while 69 has no entry and 9 stays bare. One basic effect
  // with two extras shows neither extra; two basic ones with three names but two numbers show x
  // and y. Lists of unequal length, or four basic effects, give nothing.
  const struct {
    const char* row;
    const char* shown;
  } cases[] = {
      {R"({"show1": "a", "num1": "1", "para1": "68@x", "dialog_initial": " x ", "num_initial": "9",
           "ran_initial": "69"})",
       "a+1% x9* "},
      {R"({"show1": "a", "num1": "1", "para1": "68", "dialog_initial": "x|y", "num_initial": "8|9",
           "ran_initial": "69|69"})",
       "a+1% "},
      {R"({"show1": "a|b", "num1": "1|2", "para1": "68|69", "dialog_initial": "x|y|z", "num_initial": "8|9",
           "ran_initial": "69|69|69"})",
       "a+1% b2 x8* y9* "},
      {R"({"show1": "a|b|c", "num1": "1|2|3", "para1": "69|69|69", "dialog_initial": "x", "num_initial": "8",
           "ran_initial": "69"})",
       "a1 b2 c3 x8* "},
      {R"({"show1": "a|b", "num1": "1", "para1": "68|69"})", ""},
      {R"({"show1": "a|b|c|d", "num1": "1|2|3|4", "para1": "1|1|1|1"})", ""},
  };
  game.data.set("effectTexts", json(R"({"68": {"sign": "+", "unit": "%"}})"));
  for (const auto& c : cases) {
    game.data.set("rows", {{"5", json(c.row)}});
    std::string shown;
    for (const auto& effect : jadeEffects(5)) {
      // Entries without a name are passed over, and a star marks an extra effect in the text that
      // is compared.
      if (!effect.name.empty()) shown += effect.name + effect.value + (effect.isExtra ? "* " : " ");
    }
    EXPECT_EQ(shown, c.shown) << c.row;
  }
}

}  // namespace
}  // namespace kingdom
