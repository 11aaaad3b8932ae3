/*
 * Covers the ways a gift pack reaches the player: as a card inside a window, in its details, by a
 * random offer and through the choice of options. Each test sells packs through the fixture, opens
 * a screen, and compares what is shown and paid. Two rules run through them: a button works only
 * while its pack is on sale, and a pack with options is paid only with a valid choice.
 */
#include "PackFixture.h"
#include "engine/Control.h"
#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/openPack.h"

namespace kingdom {
namespace {

TEST_F(PackScreensTest, ACardSellsItsPackAndClosesWhatIsOpen) {
  sell(R"([{"id": "a", "type": "3", "name": "Feast", "dollar": "4.99", "gold_doller": "300", "end": "1060000"}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Banner, {640, 570}));
  card->refresh(LiBaoController::getInstance().pack("a"));
  EXPECT_EQ(player.text("m_titleLabel") + player.text("m_newPriceLabel") + player.text("m_getGoldNumText"),
            "Feast$4.99300");
  EXPECT_EQ(player.text("m_timeLabel"), "00:01:00");
  // The clock jumps to 1030 and the tick adds one second, so 1060 - 1031 = 29 seconds are left.
  // The label catches up with the jump on the tick.
  game.clocks.setWorld(1030);
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel"), "00:00:29");
  player.tap("m_costBtn");
  EXPECT_EQ(paid(), json(R"(["a"])"));
  EXPECT_EQ(log("pos"), "1");
  // The stage window is gone as well: paying closes everything that was open.
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(PackScreensTest, APackThatEndsBeforeThePlayersEyesCannotBePressed) {
  sell(R"([{"id": "a", "type": "3", "end": "1002000"}])");
  const auto isOn = [&](const char* button) {
    return std::dynamic_pointer_cast<Control>(player.front()->find(button))->isEnabled();
  };
  for (const auto& [form, button] :
       {std::pair(LibaoCommonView::Banner, "m_costBtn"), std::pair(LibaoCommonView::Whole, "m_commonCostBtn")}) {
    // The previous round left the clock past the end at 1002, so it is set back before the next
    // screen is opened. Each screen then has two seconds of sale, and the tick of three runs past
    // them.
    game.clocks.setWorld(1000);
    onStage(LibaoCommonView::create(form, {640, 852}))->refresh(LiBaoController::getInstance().pack("a"));
    EXPECT_TRUE(isOn(button));
    player.tick(3);
    EXPECT_FALSE(isOn(button));
  }
  game.clocks.setWorld(1000);
  openPackDetails("a");
  EXPECT_TRUE(isOn("m_costBtn"));
  player.tick(3);
  EXPECT_FALSE(isOn("m_costBtn"));
}

TEST_F(PackScreensTest, ALayoutMayHaveThePictureOfTheButtonInEitherPart) {
  sell(R"([{"id": "a", "type": "3", "bought": "1"}])");
  auto& layouts = static_cast<DeclaredLayouts&>(*engine.layouts);
  for (const char* without : {"Lua_GoldAdCommonCellUp", "Lua_GoldAdCommonCellDown"}) {
    // Takes the picture out of one half of the layout at a time, so the card must find it in the
    // other half and still turn it grey for a bought pack. Erasing the entry afterwards restores
    // that half for the next round.
    layouts[without].places["m_btnSprite"].missing = true;
    const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Whole, {640, 852}));
    card->refresh(LiBaoController::getInstance().pack("a"));
    EXPECT_TRUE(std::dynamic_pointer_cast<Sprite>(card->find("m_btnSprite"))->isGray()) << without;
    layouts[without].places.erase("m_btnSprite");
  }
}

TEST_F(PackScreensTest, TheGameMayShowAnyPack) {
  fire("open_randomLibao");
  EXPECT_EQ(game.popups.size(), 0u);
  sell(R"([{"id": "a", "type": "3", "name": "Feast", "end": "1060000"},
           {"id": "b", "type": "3", "name": "Party", "end": "1060000"}])");
  std::set<std::string> shown;
  // One draw proves little. If both packs are equally likely, twenty draws miss one of them about
  // twice in a million runs.
  for (int i = 0; i < 20; ++i) {
    fire("open_randomLibao");
    shown.insert(player.text("m_titleLabel"));
  }
  EXPECT_EQ(shown, (std::set<std::string>{"Feast", "Party"}));
  fire("open_randomLibao", {{"itemId", "b"}});
  EXPECT_EQ(player.text("m_titleLabel"), "Party");
}

TEST_F(PackScreensTest, ASoldOutPackIsShownAndNotSold) {
  sell(R"([{"id": "a", "type": "3", "bought": "1", "item": "11;5"}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Whole, {640, 852}));
  card->refresh(LiBaoController::getInstance().pack("a"));
  EXPECT_TRUE(player.sees("m_soleOutSpr"));
  EXPECT_EQ(player.text("Log"), "Log");
  player.tap("m_commonCostBtn");
  EXPECT_EQ(payments(), 0u);
  // The card keeps its window, as a tap that sells nothing must not close it either.
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(PackScreensTest, DetailsSellOnlyWhatIsOnSale) {
  sell(
      R"([{"id": "a", "type": "3"}, {"id": "b", "type": "3", "bought": "1"}, {"id": "c", "type": "3", "end": "900000"}])");
  // Only a is on sale: b is bought, and c ended at 900 seconds, before the clock's 1000.
  for (const char* id : {"a", "b", "c"}) {
    openPackDetails(id);
    EXPECT_EQ(std::dynamic_pointer_cast<Control>(player.front()->find("m_costBtn"))->isEnabled(), id == Value("a"))
        << id;
  }
}

TEST_F(PackScreensTest, AnotherOptionIsChosenAndBought) {
  sell(R"([{"id": "a", "type": "3", "name": "Gift", "item": "13;7", "options": ["11;1", "12;2"]}])");
  openPackDetails("a");
  EXPECT_EQ(player.text("X1") + player.text("X7"), "X1X7");
  // Opens the choice of options over the details. The 7 of item 13 belongs to the pack whichever
  // option is taken, which is why X7 stays below.
  player.tap("9450001");
  player.tap("X2");
  EXPECT_EQ(LibaoCommonFunc::getGroupIndexById("a"), 1) << "not confirmed yet";
  player.tap("m_costBtn");
  EXPECT_EQ(LibaoCommonFunc::getGroupIndexById("a"), 2);
  EXPECT_EQ(player.text("X2") + player.text("X7"), "X2X7") << "the details below show it";
  player.tap("m_costBtn");
  // The stored choice counts from 1 and the payment from 0, so choice 2 is sent as 1.
  EXPECT_EQ(paid(), json(R"(["a", 1])"));
  EXPECT_EQ(log("pos"), "3");
}

TEST_F(PackScreensTest, AnOptionThatIsGoneIsChosenAnewBeforePaying) {
  sell(R"([{"id": "a", "type": "3", "options": ["11;1", "12;2"]}])");
  // 3 points past the two options there are. Instead of paying for something that does not exist,
  // callPayment opens the choice, and its button does nothing until an option is picked.
  LibaoCommonFunc::setGroupIndexById("a", 3);
  LiBaoController::callPayment("a");
  EXPECT_EQ(payments(), 0u);
  ASSERT_EQ(game.popups.size(), 1u);
  player.tap("m_costBtn");
  EXPECT_EQ(game.popups.size(), 1u) << "nothing is chosen";
  player.tap("Ore");
  player.tap("m_costBtn");
  EXPECT_EQ(LibaoCommonFunc::getGroupIndexById("a"), 2);
}

}  // namespace
}  // namespace kingdom
