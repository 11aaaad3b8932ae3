/*
 * Checks the merchant's window: what its rows show, buying, paying for new offers and the change
 * of day. Requests go out through the scripted server and tests answer, refuse or ignore them;
 * purchases go through ToolController and are settled by the game a moment later. Agreement is
 * given in dialogs that can outlast the offers they were about, so many tests change the price,
 * the day or the gold between question and answer. The fixture's answer() and offer() build the
 * server's replies.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/CommonPopup/Merchant/MerchantShining.h"
#include "value/Json.h"

namespace kingdom {
namespace {

// The fixture's day ends 600 seconds after this, and several tests tick across that point.
constexpr std::int64_t now = 1700000000;

class MerchantViewTest : public GameTest {
 protected:
  MerchantViewTest() {
    game.data = json(R"({
      "items": {
        "501": {"name": "Cake", "des": "about cake", "count": 0, "price_hot": 50, "color": 1},
        "502": {"name": "Chest", "type": 5, "para": "3 swords", "count": 0},
        "900": {"name": "Coin", "count": 5}
      },
      "player": {"gold": 1000, "tomorrow_time": 1700000600},
      "merchantHighCost": 100
    })");
    // A row that turns over takes a second, so tests have to wait before they look for new
    // contents.
    layouts["MerchantCell_Lua"].sequences = {{"0", 0.1, {}}, {"1", 1, {}}};
    place("MerchantCell_Lua", "m_buyBtnSpr1", {450, 30}, {120, 50});
    place("MerchantCell_Lua", "m_picBG1", {30, 40}, {100, 100});
    place("MerchantView_Lua", "m_infoList", {0, 0}, {600, 500});
    place("MerchantView_Lua", "m_itemNode1", {0, 700}, {600, 150});
  }

  // By default 3 cakes for 90 gold, two such purchases left. Keys in the argument replace these or
  // are added.
  Value offer(std::string_view changes) {
    Value all = json(R"({"type": 1, "itemId": 501, "itemNum": 3, "num": 2, "color": 2, "price": 90, "priceType": 5})");
    for (const auto& [key, value] : json(changes).entries()) all.set(key, value);
    return all;
  }
  /// Opens the merchant with these offers, of which the best is told apart.
  void open(const Value::List& offers, const Value& best = {}, std::int64_t cost = 20) {
    fire("open_MerchantView");
    reply("hot.item.v2.get", answer(offers, best, cost));
  }
  // A best offer that is left out is sent as an empty dictionary, not as null.
  Value answer(const Value::List& offers, const Value& best = {}, std::int64_t cost = 20) {
    return {{"goldCost", cost}, {"items", Value::list(offers)}, {"best", best ? best : Value::dictionary()}};
  }
  Ref<Node> row(int index) {
    const auto list = std::dynamic_pointer_cast<TableView>(player.find("m_infoList")->getChildren().front());
    return list->cellAtIndex(index);
  }
  // Gives an empty string if the label is absent or itself hidden, so a row without a text and a
  // row that hides it look alike to the tests.
  std::string textIn(const Ref<Node>& node, std::string_view name) {
    const auto label = std::dynamic_pointer_cast<Label>(node->find(name));
    return label && label->isVisible() ? label->getString() : "";
  }
  // Looks at direct children alone and gives null when the row doesn't shine.
  Ref<MerchantShining> shineOf(const Ref<Node>& node) {
    for (const auto& child : node->getChildren())
      if (auto shine = std::dynamic_pointer_cast<MerchantShining>(child)) return shine;
    return nullptr;
  }
  /// How often the game has been asked to sell, this time included.
  std::size_t buy() {
    player.tap("m_buyBtnSpr1");
    // Fetched before the answer, which may already take the dialog away. If the purchase is
    // blocked, no question comes up and the count simply stays as it was.
    const auto dialog = game.dialogs.waiting();
    game.dialogs.answer(true);
    if (dialog) dialog->close();
    return game.callsOf("ToolController", "buyMerchantTool").size();
  }
  void setGold(int count) { Value(game.data["player"]).set("gold", count); }
  std::int64_t gold() { return game.data["player"]["gold"].integer(); }
};

TEST_F(MerchantViewTest, RowsShowWhatTheOffersSellAndCost) {
  // The former price is the item's price_hot times the amount, 50 × 3 = 150, unless the offer
  // brings its own priceHot. It is left out where the price is paid in an item such as 900. Goods
  // that the game doesn't know leave the row's texts empty.
  const struct {
    const char* offer;
    const char* name;
    const char* price;
    const char* former;
  } cases[] = {
      {R"({})", "Cake ×3", "90", "150"},
      {R"({"priceHot": 1200})", "Cake ×3", "90", "1,200"},
      {R"({"priceType": 900})", "Cake ×3", "90", ""},
      {R"({"type": 0, "itemId": 1, "itemNum": 5000, "price": 1500})", "Resource 1 ×5,000", "1,500", ""},
      {R"({"type": 2, "itemId": 77})", "", "", ""},  // equipment that the game does not know
      {R"({"itemId": 77})", "", "", ""},
  };
  Value::List offers;
  for (const auto& one : cases) offers.push_back(offer(one.offer));
  game.data.set("tablet", false);
  // Tall enough for the loop below to find its rows without scrolling.
  engine.setScreenSize({640, 1600});
  open(offers);
  for (int i = 0; i < 6; ++i) {
    const auto& expected = cases[i];
    EXPECT_EQ(textIn(row(i), "m_nameLabel1"), expected.name) << i;
    EXPECT_EQ(textIn(row(i), "m_priceLabel1"), expected.price) << i;
    EXPECT_EQ(textIn(row(i), "m_hotpriceLabel1"), expected.former) << i;
  }
}

TEST_F(MerchantViewTest, TheShineTellsTheQuality) {
  // The best offer shines in a colour of its own, whatever its quality, except that quality 1
  // doesn't shine even then. The badge appears for the best offer and for quality 3, but not for
  // quality 2 by itself.
  const struct {
    int color;
    bool isBest;
    int red;  ///< of the shine; 0 for none
    bool hasBadge;
  } cases[] = {{1, false, 0, false}, {1, true, 0, false},   {2, false, 59, false},
               {2, true, 251, true}, {3, false, 138, true}, {4, true, 251, true}};
  for (const auto& [color, isBest, red, hasBadge] : cases) {
    const Value shown = offer(R"({"color": )" + std::to_string(color) + "}");
    // An offer is recognised as the best by its contents: the other one differs from it in nothing
    // but its color, and that is enough.
    open({shown}, isBest ? shown : offer(R"({"color": 9})"));
    const auto shine = shineOf(row(0));
    EXPECT_EQ(shine ? shine->getChildren().front()->getColor().r : 0, red) << color << isBest;
    EXPECT_EQ(row(0)->find("m_superNode")->isVisible(), hasBadge) << color << isBest;
    game.popups.removeAll();
  }
}

TEST_F(MerchantViewTest, ABoughtRowTurnsOverAndShowsWhatIsLeft) {
  open({offer("{}"), offer(R"({"num": 0})")});
  player.tap("m_buyBtnSpr1");
  ASSERT_EQ(question(), "Cake ×3");
  player.tap("m_buyBtnSpr1");
  // The second tap didn't open a second question on top of the first.
  EXPECT_EQ(game.dialogs.size(), 1u);
  game.dialogs.answer(true);
  // Holds the row, counted from 1, while the purchase is under way and goes back to 0 when it is
  // settled.
  EXPECT_EQ(game.data["toolController"]["m_merchantCurrIndex"].integer(), 1);
  player.tick(0.2);
  EXPECT_EQ(gold(), 910);
  EXPECT_EQ(game.data["toolController"]["m_merchantCurrIndex"].integer(), 0);
  EXPECT_EQ(posted("buy.confirm.ok").size(), 1u);
  // Taken first because the notification may have been posted before; the turning row must add
  // exactly one.
  const auto rested = posted("merchante.refresh.animation.finish").size();
  player.tick(2);
  EXPECT_EQ(posted("merchante.refresh.animation.finish").size(), rested + 1);

  player.tap("m_buyBtnSpr1#2");
  EXPECT_EQ(question(), "") << "sold out";
}

TEST_F(MerchantViewTest, OnlyWhatWasAgreedToIsBought) {
  open({offer("{}")});
  player.tap("m_buyBtnSpr1");
  fire("lua_cmd_back", {{"cmd", "none"}});
  // The price rises from 90 to 900 while the question is open. The 1000 gold would still cover it,
  // so it is the changed offer, not a lack of gold, that stops the purchase.
  Value(game.data["toolController"]["m_toolMerchantInfos"][0]).setProperty("price", 900);
  game.dialogs.answer(true);
  player.tick(1);
  EXPECT_EQ(gold(), 1000);
  EXPECT_TRUE(game.callsOf("ToolController", "buyMerchantTool").empty());
  player.tap("m_buyBtnSpr1");
  EXPECT_EQ(question(), "Cake ×3") << "the question may come again";
}

TEST_F(MerchantViewTest, WhatHasNotComeYetIsNotBoughtAgain) {
  open({offer("{}")});
  setGold(0);
  buy();
  player.tick(1);
  setGold(1000);
  EXPECT_EQ(buy(), 2u) << "a refusal blocks nothing";
  // The answer is lost, so it is unknown whether the purchase went through. Another attempt might
  // pay twice and stays blocked.
  engine.scene().stopAllActions();  // the game's answer among them
  EXPECT_EQ(buy(), 2u);
  // After 16 seconds the window fetches the offers again to find out. The block lasts until they
  // have come, not merely until they were asked for.
  player.tick(16);
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.v2.get") << "has it been bought?";
  EXPECT_EQ(buy(), 2u);
  reply("hot.item.v2.get", answer({offer("{}")}));
  EXPECT_EQ(buy(), 3u);
}

TEST_F(MerchantViewTest, WhoLackedTheGoldMayComeBackWithIt) {
  open({offer("{}")});
  setGold(0);
  buy();
  // Also without an answer, but here the gold didn't suffice when he agreed, so nothing can have
  // been paid and the next attempt is allowed.
  engine.scene().stopAllActions();  // the game may say nothing to him
  setGold(1000);
  EXPECT_EQ(buy(), 2u);
}

TEST_F(MerchantViewTest, AFingerOnThePictureTellsWhatIsSold) {
  open({offer("{}"), offer(R"({"itemId": 502})")});
  // The point lies on the picture, which covers 30 to 130 across and 40 to 140 upwards.
  engine.touch(TouchPhase::Began, row(0)->convertToWorldSpace({60, 60}));
  EXPECT_EQ(textIn(row(0), "m_desLabel"), "about cake");
  EXPECT_TRUE(row(0)->find("m_desNode")->isVisible());
  engine.touch(TouchPhase::Ended, row(0)->convertToWorldSpace({60, 60}));
  EXPECT_FALSE(row(0)->find("m_desNode")->isVisible());

  // A chest isn't explained inside its row but by something laid over the scene, so it is searched
  // for there and must vanish together with the window.
  const Point chest = row(1)->convertToWorldSpace({60, 60});
  engine.touch(TouchPhase::Began, chest);
  EXPECT_NE(sceneText(engine.scene()).find("Chest: 3 swords"), std::string::npos);
  // Lifting the finger 11 points further on counts as a drag and leaves the explanation open.
  engine.touch(TouchPhase::Ended, chest + Point{11, 0});
  EXPECT_NE(sceneText(engine.scene()).find("Chest: 3 swords"), std::string::npos) << "dragged away";
  game.popups.removeAll();
  EXPECT_EQ(sceneText(engine.scene()).find("Chest: 3 swords"), std::string::npos);
}

TEST_F(MerchantViewTest, NewOffersCostGoldAndTurnUpFromTheTop) {
  const Value::List four(4, offer("{}"));
  engine.setScreenSize({640, 1600});
  open(four);
  player.tap("m_btnRefresh");
  EXPECT_EQ(question(), "104939");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.refresh");
  player.tap("m_btnRefresh");
  EXPECT_EQ(game.dialogs.size(), 0u) << "while the answer is due";
  EXPECT_EQ(asked("ToolController", "setMerchante_animation"), json("[true]"));

  // The new cost of 0 makes the next renewal free, and remainGold replaces the player's gold: 1000
  // − 20 = 980.
  Value renewed = answer(Value::List(4, offer(R"({"itemId": 502})")), {}, 0);
  renewed.set("remainGold", 980);
  reply("hot.item.refresh", renewed);
  EXPECT_EQ(gold(), 980);
  // The answer has come, but a row keeps its old contents until it turns over. After 0.6 seconds
  // the first has done so and the fourth has not.
  EXPECT_EQ(textIn(row(0), "m_nameLabel1"), "Cake ×3");
  player.tick(0.6);
  EXPECT_EQ(textIn(row(0), "m_nameLabel1"), "Chest ×3");
  EXPECT_EQ(textIn(row(3), "m_nameLabel1"), "Cake ×3");
  player.tick(2);
  EXPECT_EQ(textIn(row(3), "m_nameLabel1"), "Chest ×3");
  EXPECT_EQ(asked("ToolController", "setMerchante_animation"), json("[false]"));

  EXPECT_EQ(player.text("m_btnRefresh"), "115062") << "free now";
  player.tap("m_btnRefresh");
  refuse("hot.item.refresh", "E1");
  EXPECT_TRUE(game.hints.empty());
  // The flag set for the renewal has to be taken back after a refusal too, for no row will turn to
  // do it.
  EXPECT_EQ(asked("ToolController", "setMerchante_animation"), json("[false]"));
  player.tap("m_btnRefresh");
  EXPECT_EQ(game.server.sent.size(), 4u) << "a refusal blocks nothing";
}

TEST_F(MerchantViewTest, RowsThatThePlayerScrollsToAfterARenewalAreShownAtOnce) {
  // At a cost of 0 the tap sends its request without a question.
  open(Value::List(12, offer("{}")), {}, 0);
  player.tap("m_btnRefresh");
  Value::List renewed;
  // The amounts run from 1 to 12, so the last row can be told from its neighbours and from the old
  // offers of 3.
  for (int i = 0; i < 12; ++i) renewed.push_back(offer(R"({"itemNum": )" + std::to_string(i + 1) + "}"));
  reply("hot.item.refresh", answer(renewed));
  player.tick(5);
  const auto list = std::dynamic_pointer_cast<TableView>(player.find("m_infoList")->getChildren().front());
  // Offset zero brings the end of the list into view. These rows were out of sight while the
  // others turned, and must not show the old offers or wait for a turn.
  list->setContentOffset({});
  EXPECT_EQ(textIn(row(11), "m_nameLabel1"), "Cake ×12");
}

TEST_F(MerchantViewTest, ARenewalWithoutAnAnswerIsNotPaidTwice) {
  open({offer("{}")});
  player.tap("m_btnRefresh");
  game.dialogs.answer(true);
  player.tick(16);
  // It is unknown whether the renewal was paid for, so the offers are fetched instead of sending
  // the paid command again. Until they arrive, a tap doesn't even raise the question.
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.refresh hot.item.v2.get");
  player.tap("m_btnRefresh");
  EXPECT_EQ(question(), "");
  reply("hot.item.v2.get", answer({offer(R"({"itemId": 502})")}));
  player.tick(2);
  EXPECT_EQ(textIn(row(0), "m_nameLabel1"), "Chest ×3") << "what was paid for";
}

TEST_F(MerchantViewTest, NothingIsPaidBeforeThePriceIsKnown) {
  fire("open_MerchantView");
  refuse("hot.item.v2.get", "E1");
  // The first answer was refused and no cost is known, so the tap fetches the offers again instead
  // of renewing them.
  player.tap("m_btnRefresh");
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.v2.get");
}

TEST_F(MerchantViewTest, WhoAgreedOnAnotherDayIsAskedAgainForTheBestOffer) {
  open({offer("{}")});
  player.tap("m_btnRefresh");
  EXPECT_EQ(question(), "104939");
  // One second past the end of the day. The question stays open, but the answer to it now meets
  // offers with a best one among them, and he had not agreed to lose that.
  player.tick(601);
  reply("hot.item.v2.get", answer({offer("{}")}, offer("{}")));
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "104951");
}

TEST_F(MerchantViewTest, WhoAgreedToLoseTheBestOfferOfYesterdayIsAskedAboutThatOfToday) {
  open({offer("{}")}, offer("{}"));
  player.tap("m_btnRefresh");
  player.tick(601);
  // Differs from yesterday's best, so the earlier agreement doesn't cover it. Nothing is sent
  // until the second question is answered as well.
  const Value today = offer(R"({"itemId": 502})");
  reply("hot.item.v2.get", answer({today}, today));
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.v2.get");
  EXPECT_EQ(question(), "104951");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.v2.get hot.item.refresh");
}

TEST_F(MerchantViewTest, WhoLacksTheGoldIsShownTheWayToIt) {
  // The cost of 5000 exceeds the 1000 gold. The question about the best offer still comes first;
  // after it the player is led to the payment tips and no renewal is sent.
  open({offer("{}")}, offer("{}"), 5000);
  player.tap("m_btnRefresh");
  EXPECT_EQ(question(), "104951") << "the best offer would go";
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "hot.item.v2.get");
  EXPECT_EQ(game.callsOf("YesNoDialog", "gotoPayTips").size(), 1u);
}

TEST_F(MerchantViewTest, ANewDayBringsNewOffersAndTakesTheQuestionAway) {
  open({offer("{}")}, offer("{}"));
  EXPECT_EQ(player.text("m_timeLeftText"), "102164: 00:10:00");
  player.tap("m_buyBtnSpr1");
  // One second before the day ends the question still stands. Two seconds later it is gone, for
  // the offer it was about has expired.
  player.tick(599);
  EXPECT_EQ(game.dialogs.size(), 1u);
  player.tick(2);
  EXPECT_EQ(game.dialogs.size(), 0u);
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.v2.get");
  // The window moves the end of the day on by 86400 seconds itself, so the same midnight doesn't
  // trigger a second request.
  EXPECT_EQ(game.data["player"]["tomorrow_time"].integer(), now + 600 + 86400);
  // A refused request at the change of day must not leave yesterday's offers for good: an answer
  // that comes 15 seconds later still fills the rows.
  refuse("hot.item.v2.get", "E1");
  player.tick(15);
  reply("hot.item.v2.get", answer({offer(R"({"itemId": 502})")}));
  EXPECT_EQ(textIn(row(0), "m_nameLabel1"), "Chest ×3");
}

TEST_F(MerchantViewTest, OffersOfYesterdayAreFetchedAgainWhenThePlayerComesBack) {
  open({offer("{}")});
  const auto above = make<PopupView>();
  PopupViewController::addPopupInView(above);
  // 700 seconds pass the end of the day while another popup lies on top. Its removal must lead to
  // one more request.
  player.tick(700);
  game.popups.remove(above);
  EXPECT_EQ(sent(), "hot.item.v2.get hot.item.v2.get");
}

TEST_F(MerchantViewTest, WithoutABestOfferTheMerchantTalks) {
  const std::string greetings = "104934 104935 104936 104937 104938";
  open({offer("{}")});
  const auto says = [&] {
    const std::string scene = sceneText(*player.front());
    // The range covers the greetings as well as the later remarks. The lowest id found wins, and
    // an empty string means that the merchant says nothing.
    for (int id = 104934; id <= 104947; ++id)
      if (scene.find(std::to_string(id)) != std::string::npos) return std::to_string(id);
    return std::string();
  };
  std::string last = says();
  EXPECT_NE(greetings.find(last), std::string::npos);
  // After a greeting come remarks from another group of three, and no remark follows itself.
  for (int i = 0; i < 5; ++i) {
    player.tick(90);
    const std::string next = says();
    EXPECT_TRUE(next == "104945" || next == "104946" || next == "104947") << next;
    EXPECT_NE(next, last);
    last = next;
  }
  // Together with the five waits of 90 seconds this makes 750, beyond the end of the day at 600,
  // so offers are due again. The best one among them takes the place of the talk.
  player.tick(300);
  reply("hot.item.v2.get", answer({offer("{}")}, offer(R"({"itemId": 502})")));
  EXPECT_EQ(says(), "");
  EXPECT_TRUE(player.sees("Chest")) << "the next day's best offer";
}

}  // namespace
}  // namespace kingdom
