/*
 * Opens payment questions, changes the offer or the player's gold while they are open, and then
 * answers. The yes is checked against the deal of that moment: `deal` is read anew through the
 * first function, and `paid` records what the second one was given.
 */
#include "screen/buyDialog.h"

#include "CommonLib/LuaCommand.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

class BuyDialogTest : public GameTest {
 protected:
  BuyDialogTest() { game.data.set("player", {{"gold", 500}}); }

  void ask() {
    askToPay(
        *screen, [this] { return deal; }, [this](const Deal& agreed) { paid.push_back(agreed.gold); });
  }

  std::optional<Deal> deal = Deal{.question = "Other eggs for 30?", .gold = 30};
  std::vector<std::int64_t> paid;
  Ref<Node> screen = make<Node>();
};

TEST_F(BuyDialogTest, WhatIsPaidIsWhatIsOnOfferAtThatMoment) {
  struct Case {
    const char* meaning;
    std::optional<Deal> now;
    std::vector<std::int64_t> paid;
    const char* question;
  };
  // A lower price is taken without asking again, even though the text changed with it from 30 to
  // 20. A higher price, or another text at the same price, pays nothing and puts the new question.
  const Case cases[] = {
      {"the same", Deal{.question = "Other eggs for 30?", .gold = 30}, {30}, ""},
      {"cheaper", Deal{.question = "Other eggs for 20?", .gold = 20}, {20}, ""},
      {"free", Deal{}, {0}, ""},
      {"gone", std::nullopt, {}, ""},
      {"dearer", Deal{.question = "Other eggs for 60?", .gold = 60}, {}, "Other eggs for 60?"},
      {"something else", Deal{.question = "Another nest for 30?", .gold = 30}, {}, "Another nest for 30?"},
      {"more than the player has", Deal{.question = "Other eggs for 30?", .gold = 30}, {}, ""},
  };
  const auto usual = deal;
  for (const auto& [meaning, now, expected, asked] : cases) {
    deal = usual;
    paid.clear();
    ask();
    deal = now;
    // In the last case the offer is unchanged, but 10 gold cannot pay 30.
    game.data.set("player", {{"gold", std::string(meaning).starts_with("more") ? 10 : 500}});
    game.dialogs.answer(true);
    EXPECT_EQ(paid, expected) << meaning;
    EXPECT_EQ(question(), asked) << meaning;
    // A question that was put anew is still open and would otherwise receive the next case's
    // answer.
    while (game.dialogs.answer(false)) {
    }
  }
}

TEST_F(BuyDialogTest, NothingIsPaidForAScreenThatHasGone) {
  ask();
  // This drops the fixture's reference to the node while the question is still open.
  screen = nullptr;
  game.dialogs.answer(true);
  EXPECT_TRUE(paid.empty());
}

TEST_F(BuyDialogTest, EachQuestionKeepsItsOwnYesAndTakesItOnce) {
  std::string bought;
  askToBuy({.name = "Saddle"}, [&](std::int64_t) { bought += "saddle "; });
  const Value saddle = asked("StoreBuyConfirmDialog", "showForLua2")[5];
  askToBuy({.name = "Whip"}, [&](std::int64_t) { bought += "whip "; });
  // The saddle's own handler is called twice after the whip was asked about: it must buy the
  // saddle once and the whip not at all.
  for (int i = 0; i < 2; ++i) callHandler(static_cast<int>(saddle.integer()), 1);
  EXPECT_EQ(bought, "saddle ");
}

}  // namespace
}  // namespace kingdom
