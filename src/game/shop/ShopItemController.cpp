/*
 * Holds the goods of one store of the mall and books what is bought there. getSellItem() sets the
 * store and asks for its goods, and the reply replaces them through renewGoods(). It has to come
 * before buyShopItem(), which takes the store from there. The reply to a purchase goes to
 * retGetShopItemInfo(), which updates goods, gold and score. Views hear of both by notifications.
 * The commands hold a Ref to the controller, so it lives on until they are done with it.
 */
#include "game/shop/ShopItemController.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/shop/bookGoods.h"
#include "game/utility/gameConst.h"

namespace kingdom {

namespace {

std::string typeOf(StoreType store) { return std::to_string(static_cast<int>(store)); }

/// Asks for what a store sells. The reply does not say which store was meant.
class ShopSellItemGetInfo : public LuaCommandBase {
 public:
  ShopSellItemGetInfo(Ref<ShopItemController> mall, const std::string& type)
      : LuaCommandBase("mall.info.type"), mall(std::move(mall)) {
    putParam("type", type);
  }
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& reply) override { mall->renewGoods(reply["shoppingMall"]); }
  Ref<ShopItemController> mall;
};

class ShopBuyItemCmd : public LuaCommandBase {
 public:
  ShopBuyItemCmd(Ref<ShopItemController> mall, std::string store, std::string goodsId, std::int64_t num,
                 const Value& more)
      : LuaCommandBase("shoppingMall.buy"), mall(std::move(mall)), store(std::move(store)), id(std::move(goodsId)) {
    putParam("id", id);
    putParam("num", num);
    // Only texts and numbers are passed on, numbers as integers; values of other kinds are left
    // out.
    for (const auto& [key, value] : more.entries()) {
      if (value.isText()) putParam(key, value);
      if (value.isNumber()) putParam(key, value.integer());
    }
  }
  std::string paidFor() const override { return id; }

 private:
  void succeeded(const Value& reply) override { mall->retGetShopItemInfo(reply); }
  // What the server has booked is not known here then, so the goods are asked for again with their
  // counts, and the purchase is not repeated.
  void lost() override { make<ShopSellItemGetInfo>(mall, store)->send(); }
  Ref<ShopItemController> mall;
  std::string store;
  std::string id;
};

void flyGoods(const Value& item) {
  if (!item.has("itemId") || !item.has("count")) return;
  // flyReward gets a list of rewards, so the single item is put into that form.
  const Value reward{{"type", std::to_string(R_GOODS)},
                     {"value", {{"itemId", item["itemId"].text()}, {"count", item["count"].text()}}}};
  callItSelfCallFunc(host("PortActController"), "flyReward", Value::list({reward}), false);
}

}  // namespace

MallGoods::MallGoods(const Value& entry) : SellItemInfo(entry) {
  if (m_sale_type == typeOf(StoreType::GoldGroupBuy)) {
    m_discount = entry["discount"].text();
    // Stays without a value for other stores, and retGetShopItemInfo() goes by that to decide
    // whether to count purchases.
    m_now_upperlimit = entry["now_upperlimit"].integer();
  }
  if (m_sale_type == typeOf(StoreType::Prestige)) m_prestige_level = entry["prestige_level"].text();
}

void ShopItemController::getSellItem(const std::string& type, std::function<void()> ended) {
  // Goods of another store are dropped at once, so they are never shown under the new type. Going
  // from "19" to "20" clears them, while asking for "20" again keeps them until the answer.
  if (std::exchange(sellType, type) != type) goods.clear();
  const auto command = make<ShopSellItemGetInfo>(refTo(*this), type);
  command->ended = std::move(ended);
  command->send();
}

void ShopItemController::buyShopItem(const std::string& id, std::int64_t num, const Value& param,
                                     std::function<void()> ended) {
  const auto command = make<ShopBuyItemCmd>(refTo(*this), sellType, id, num, param);
  command->ended = std::move(ended);
  command->send();
}

Ref<MallGoods> ShopItemController::find(const std::string& id) const {
  const auto found = std::ranges::find_if(goods, [&](const auto& entry) { return entry->m_id == id; });
  return found == goods.end() ? nullptr : *found;
}

void ShopItemController::renewGoods(const Value& list) {
  goods.clear();
  retGetSellItems(list);
}

void ShopItemController::retGetSellItems(const Value& list) {
  for (const auto& told : list.items()) {
    // The reply does not name its store, so each entry is checked against the one that is set now.
    if (told["sale_type"].text() != sellType) continue;
    const auto entry = make<MallGoods>(told);
    if (const auto known = find(entry->m_id)) {
      // The new record takes the place of the old one, which keeps the order. Whoever still holds
      // the old one gets no further changes, so it should be looked up again by its id.
      std::ranges::replace(goods, known, entry);
    } else {
      goods.push_back(entry);
    }
  }
  // Posted once after the whole list, also when it was empty or nothing in it matched, so a view
  // can show an empty store.
  CCSafeNotificationCenter::postNotification(goodsNews);
}

void ShopItemController::retGetShopItemInfo(const Value& reply) {
  const Value& asked = reply["infoDic"];
  const std::int64_t bought = toInteger(toNumber(asked["num"].text(), 1));
  if (reply["goods"]) {
    flyGoods(reply["goods"]);
    bookGoods(reply["goods"], bought);
  }
  // Whole records make single counts needless. Without them the counts of the known record are
  // changed; if the item is no longer among the goods, this is skipped, and gold, score and the
  // notification still follow.
  if (reply["shoppingMall"]) {
    retGetSellItems(reply["shoppingMall"]);
  } else if (const auto entry = find(asked["id"].text())) {
    const auto take = [&](const char* counter, std::int64_t& count) {
      // These counts are the server's totals, so they replace the old ones, and a missing one
      // leaves its count as it was.
      if (reply.has(counter)) count = reply[counter].integer();
    };
    take("todayBuy", entry->m_todayBuy);
    take("serverTotalBuy", entry->m_serverTotalBuy);
    take("totalBuy", entry->m_totalBuy);
    // This one is added up here: 120 so far and 5 bought make 125.
    if (entry->m_now_upperlimit) *entry->m_now_upperlimit += bought;
  }
  if (reply.has("gold")) GlobalDataCtr::setPlayerGold(reply["gold"]);
  if (reply.has("civilization_score"))
    CivilizationController::setCivilizationScore(reply["civilization_score"].integer());
  // Posted last, so that its listeners find gold and score up to date. goodsNews, when
  // retGetSellItems() posts it above, comes before those two are set.
  CCSafeNotificationCenter::postNotification(boughtNews);
}

}  // namespace kingdom
