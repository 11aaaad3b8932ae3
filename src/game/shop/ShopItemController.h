#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/controller/SellItemInfo.h"

namespace kingdom {

/// Something that the mall sells. Two of its stores tell more of theirs.
class MallGoods : public SellItemInfo {
 public:
  explicit MallGoods(const Value& entry);

  /// Of the gold group buy: "100;10|500;20" takes 20 % off from 500 purchases on, and how many there are so far.
  std::string m_discount;
  std::optional<std::int64_t> m_now_upperlimit;
  /// Of the prestige store: the lowest level that may buy it.
  std::string m_prestige_level;
};

/// What one store of the server's mall sells. Each store has a controller of its own, and all of them post the same
/// notifications: "19" is the gold group buy, "20" the prestige store, "21" that of activities.
///
///     mall->getSellItem("20");
///     refreshOn({ShopItemController::goodsNews, ShopItemController::boughtNews}, [this] {
///     show(mall->getShopItemInfo()); });
///
/// A purchase is booked also when the store has been closed meanwhile.
class ShopItemController : public Object {
 public:
  std::string_view kind() const override { return "ShopItemController"; }

  static constexpr const char* goodsNews = "getShopItemNotify";
  static constexpr const char* boughtNews = "buyShopItemNotify";

  /// Asks for the goods of a store. Those that it had stay until then.
  void getSellItem(const std::string& type, std::function<void()> ended = {});
  /// In the server's order. The records stay the same while their counts change.
  const std::vector<Ref<MallGoods>>& getShopItemInfo() const { return goods; }
  /// As it is sold now; null when it isn't.
  Ref<MallGoods> find(const std::string& id) const;
  /// Buys so many of `m_id`; while that waits for its answer, `isAsked(m_id)` is true and it is not sent again. `param`
  /// has what some stores add, such as a coupon. The price is the server's to take.
  void buyShopItem(const std::string& id, std::int64_t num, const Value& param = {}, std::function<void()> ended = {});

  /// All that the store sells now.
  void renewGoods(const Value& list);
  /// Goods that are new or have changed; those of other stores are passed over.
  void retGetSellItems(const Value& list);
  /// Books a purchase.
  void retGetShopItemInfo(const Value& reply);

 private:
  std::string sellType;
  std::vector<Ref<MallGoods>> goods;
};

}  // namespace kingdom
