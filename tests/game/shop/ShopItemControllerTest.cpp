/*
 * Loads the goods of a store by type, buys from them and checks that lists, items, gold and
 * notifications follow the answers. Requests of several controllers go out one after another, and
 * a controller keeps only the goods of the type it asked for. A purchase stays marked as asked
 * until it is answered, refused or settled by a fresh list, and its booking must not depend on the
 * controller being alive.
 */
#include "game/shop/ShopItemController.h"

#include "CommonLib/LuaCommandBase.h"
#include "GameFixture.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class ShopItemControllerTest : public GameTest {
 protected:
  ShopItemControllerTest() {
    // Item 501 is known here with a count of 1, which the purchases build on; 999 is missing on
    // purpose for the case of an unknown item.
    game.data = json(R"({
      "items": {"501": {"name": "Cake", "count": 1}},
      "rows": {"501": {"icon": "cake"}},
      "player": {"gold": 900}
    })");
  }
  // Asks and answers in one step, so the goods are there when it returns.
  void open(const char* type, std::string_view goods) {
    mall->getSellItem(type);
    reply("mall.info.type", {{"shoppingMall", json(goods)}});
  }
  std::string ids() const {
    std::string all;
    for (const auto& entry : mall->getShopItemInfo()) all += (all.empty() ? "" : " ") + entry->m_id;
    return all;
  }
  std::string news() const {
    std::string names;
    // Other notifications are skipped, so the result holds just those on goods, in order and each
    // followed by a blank.
    for (const auto& post : game.notifications.posts)
      if (post.name.ends_with("ShopItemNotify")) names += post.name + " ";
    return names;
  }

  Ref<ShopItemController> mall = make<ShopItemController>();
};

// Goods of types 19 and 20 are mixed, so a test sees that the wrong ones are dropped. The numbers
// come as text and must still be counted with.
constexpr const char* groupBuy =
    R"([{"id": "1", "item_id": "501", "sale_type": "19", "buy_times": "5", "now_upperlimit": "7", "discount": "10;5"},
        {"id": "2", "sale_type": "20", "prestige_level": "3"},
        {"id": "3", "sale_type": "19"}])";

TEST_F(ShopItemControllerTest, KeepsTheGoodsOfTheStoreThatWasAskedFor) {
  mall->getSellItem("19");
  EXPECT_EQ(lastSent(), json(R"({"type": "19"})"));
  mall->getSellItem("19");  // its answer brings the same goods again
  EXPECT_EQ(ids(), "");
  reply("mall.info.type", {{"shoppingMall", json(groupBuy)}});
  reply("mall.info.type", {{"shoppingMall", json(groupBuy)}});
  EXPECT_EQ(ids(), "1 3");
  EXPECT_EQ(mall->getShopItemInfo()[0]->m_discount, "10;5");
  EXPECT_EQ(mall->getShopItemInfo()[0]->getBuyCount(), 5);
  mall->getSellItem("19");
  EXPECT_EQ(ids(), "1 3") << "until the new ones are there";
  reply("mall.info.type", {{"shoppingMall", json(groupBuy)}});

  open("20", groupBuy);
  EXPECT_EQ(ids(), "2");
  EXPECT_EQ(mall->getShopItemInfo()[0]->m_prestige_level, "3");
  EXPECT_FALSE(mall->getShopItemInfo()[0]->m_now_upperlimit);
  // After a refused request for another type, the goods of the former store must not be left as if
  // they belonged to this one.
  mall->getSellItem("21");
  refuse("mall.info.type", "E1");
  EXPECT_EQ(ids(), "");
}

TEST_F(ShopItemControllerTest, TwoStoresThatAskAtOnceGetTheirOwnGoods) {
  const auto other = make<ShopItemController>();
  mall->getSellItem("19");
  other->getSellItem("20");
  // The second request waits for the first answer. Both answers hold the goods of both types, and
  // each controller takes its own: two of 19 and one of 20.
  EXPECT_EQ(sent(), "mall.info.type");
  reply("mall.info.type", {{"shoppingMall", json(groupBuy)}});
  reply("mall.info.type", {{"shoppingMall", json(groupBuy)}});
  EXPECT_EQ(ids(), "1 3");
  EXPECT_EQ(other->getShopItemInfo().size(), 1u);
}

TEST_F(ShopItemControllerTest, BooksAPurchaseOnceAlsoWhenTheStoreHasClosed) {
  open("19", groupBuy);
  // Holding the entry lets the test read it after the controller has been released.
  const auto entry = mall->getShopItemInfo()[0];
  int ended = 0;
  // The second purchase is not sent while the first is open, but its callback is kept, so both
  // have run after the one answer.
  for (int tap = 0; tap < 2; ++tap)
    mall->buyShopItem("1", 3, {{"discountItem", "900"}, {"level", 2.0}, {"other", true}}, [&] { ++ended; });
  EXPECT_TRUE(isAsked("1"));
  EXPECT_EQ(sent(), "mall.info.type shoppingMall.buy");
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 3, "discountItem": "900", "level": 2})"));
  // Releases the controller between request and answer; the purchase must be booked all the same.
  mall = nullptr;
  reply("shoppingMall.buy", json(R"({"infoDic": {"id": "1", "num": "3"}, "goods": {"itemId": "501", "count": "4"},
                                     "todayBuy": "3", "totalBuy": "4", "gold": "600", "civilization_score": 5})"));
  EXPECT_EQ(ended, 2);
  // The 3 pieces just bought are added to the former 7.
  EXPECT_EQ(*entry->m_now_upperlimit, 10);
  // The answer's total of 4 counts, not the 3 of this purchase: 5 less 4 leaves 1.
  EXPECT_EQ(entry->getBuyCount(), 1);
  EXPECT_EQ(game.data["items"]["501"]["count"].integer(), 4);
  EXPECT_EQ(game.data["player"]["gold"].integer(), 600);
  EXPECT_EQ(game.hints, std::vector<std::string>{"104918(Cake x 3)"});
  EXPECT_EQ(asked("PortActController", "flyReward"),
            json(R"([[{"type": "7", "value": {"itemId": "501", "count": "4"}}], false])"));
}

TEST_F(ShopItemControllerTest, APurchaseWithoutAnAnswerIsLookedForBeforeTheNext) {
  open("19", groupBuy);
  mall->buyShopItem("1", 3);
  // After 16 seconds without an answer the list is asked for again, and the goods stay blocked
  // until it arrives, so that nothing is bought twice.
  player.tick(16);
  EXPECT_EQ(sent(), "mall.info.type shoppingMall.buy mall.info.type");
  EXPECT_TRUE(isAsked("1"));
  reply("mall.info.type",
        {{"shoppingMall", json(R"([{"id": "1", "sale_type": "19", "buy_times": 5, "totalBuy": 3}])")}});
  EXPECT_FALSE(isAsked("1"));
  // The fresh list says 3 of 5 are bought, so the lost purchase did go through and 2 are left.
  EXPECT_EQ(mall->find("1")->getBuyCount(), 2);
}

TEST_F(ShopItemControllerTest, APurchaseMayBringNewGoods) {
  open("19", groupBuy);
  mall->buyShopItem("3", 1);
  // Forgets the notifications from opening the store, so that news() tells of the purchase alone.
  game.notifications.posts.clear();
  reply("shoppingMall.buy", json(R"({"infoDic": {"id": "3"}, "goods": {"itemId": "999", "count": "1"}, "shoppingMall": [
                                     {"id": "4", "sale_type": "19"}, {"id": "1", "sale_type": "19", "value1": "80"},
                                     {"id": "5", "sale_type": "21"}]})"));
  EXPECT_EQ(news(), "getShopItemNotify buyShopItemNotify ");
  // The goods in the answer are merged into the list: 1 is brought up to date in its place, 3
  // stays though it isn't mentioned, 4 is added at the end and 5 is dropped for its type.
  EXPECT_EQ(ids(), "1 3 4");
  EXPECT_EQ(mall->getShopItemInfo()[0]->m_value1, 80);
  EXPECT_TRUE(game.hints.empty()) << "of an item that the game does not know";

  mall->buyShopItem("3", 1);
  refuse("shoppingMall.buy", "E2");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E2"});
  EXPECT_FALSE(isAsked("3"));
  // The same two as before: a refusal gives a hint and frees the goods but announces no purchase.
  EXPECT_EQ(news(), "getShopItemNotify buyShopItemNotify ");
}

}  // namespace
}  // namespace kingdom
