#pragma once

#include "game/shop/PurchaseLimit.h"
#include "value/Value.h"

namespace kingdom {

/// One entry of a shop list of the game, read from the texts in which it arrives.
class SellItemInfo : public Object {
  Value entry;

 public:
  explicit SellItemInfo(Value entry) : entry(std::move(entry)) {}
  std::string_view kind() const override { return "SellItemInfo"; }

  PurchaseLimit dailyLimit() const { return {m_buy_times_daily, m_todayBuy}; }
  /// As its row shows it: in all, or else each day.
  PurchaseLimit limit() const { return m_buy_times > 0 ? PurchaseLimit{m_buy_times, m_totalBuy} : dailyLimit(); }
  /// How many more may be bought now; below 0 when the server has counted more than it allows.
  std::int64_t getBuyCount() const { return std::min(limit().left(), dailyLimit().left()); }
  /// How many that are for who owns so much of what they cost.
  std::int64_t getBuyCount(std::int64_t owned, std::int64_t price) const {
    return affordable(getBuyCount(), owned, price);
  }
  void resetDayChange() { m_todayBuy = 0; }
  static constexpr std::int64_t unlimited = PurchaseLimit::unlimited;

  std::string m_id = entry["id"].text();
  std::string m_item_id = entry["item_id"].text();
  std::string m_page = entry["page"].text();
  std::int64_t m_onsale = entry["onsale"].integer();
  /// The shop that sells it.
  std::string m_sale_type = entry["sale_type"].text();
  /// Milliseconds; 0 for no limit.
  std::int64_t m_beginTime = entry["beginTime"].integer();
  std::int64_t m_endTime = entry["endTime"].integer();
  std::int64_t m_total_times = entry["total_times"].integer();
  std::int64_t m_serverTotalBuy = entry["serverTotalBuy"].integer();
  /// Purchases allowed in all and on one day, 0 for no limit, with those made so far.
  std::int64_t m_buy_times = entry["buy_times"].integer();
  std::int64_t m_totalBuy = entry["totalBuy"].integer();
  std::int64_t m_buy_times_daily = entry["buy_times_daily"].integer();
  std::int64_t m_todayBuy = entry["todayBuy"].integer();
  /// The mark of a promotion.
  std::string m_sale = entry["sale"].text();
  /// Two prices, each with its currency and what it was before a reduction. The currencies are 1 gold, 2 alliance
  /// contribution, 3 kingdom contribution, 4 honour, 5 SVIP points.
  std::int64_t m_value1_type = entry["value1_type"].integer();
  std::int64_t m_value1 = entry["value1"].integer();
  std::int64_t m_value1_a = entry["value1_a"].integer();
  std::int64_t m_value2_type = entry["value2_type"].integer();
  std::int64_t m_value2 = entry["value2"].integer();
  std::int64_t m_value2_a = entry["value2_a"].integer();
  /// The item that is paid in place of a currency, and how many of it.
  std::int64_t m_value_item = entry["value_item"].integer();
  std::int64_t m_value_item_num = entry["value_item_num"].integer();
  std::int64_t m_level = entry["level"].integer();
  std::int64_t m_castle_level = entry["castle_level"].integer();
  std::int64_t m_register = entry["register"].integer();
  std::int64_t m_display = entry["display"].integer();
  /// Days after which the shop has new goods.
  std::int64_t m_times_refresh = entry["times_refresh"].integer();
  std::int64_t m_buy_times_refresh_count = entry["buy_times_refresh_count"].integer();
  /// In the SVIP store: 0 an item, 1 a buff; the store levels that show it, "3" or "3|4"; what buying it adds to the
  /// store's experience.
  std::int64_t m_type2 = entry["type2"].integer();
  std::string m_svip_shop_level = entry["svip_shop_level"].text();
  std::int64_t m_exp = entry["exp"].integer();
};

}  // namespace kingdom
