/*
 * Checks the rules that sort the store's entries into groups by level, tell the state of a row and
 * sum up what the player owns. Nothing here needs a window or the fake game: entries() builds the
 * goods from JSON, and text() turns groups into one line that can be compared.
 */
#include "game/Vip/vipStoreGroups.h"

#include <gtest/gtest.h>

#include "value/Json.h"

namespace kingdom {
namespace {

std::vector<Ref<SellItemInfo>> entries(std::string_view list) {
  std::vector<Ref<SellItemInfo>> all;
  // The parsed list is kept in a variable of its own so that it outlives the loop over its items.
  const Value told = json(list);
  for (const auto& entry : told.items()) all.push_back(make<SellItemInfo>(entry));
  return all;
}

/// "2: a b, 3: c"
std::string text(const std::vector<VipStoreGroup>& groups) {
  std::string all;
  for (const auto& group : groups) {
    all += (all.empty() ? "" : ", ") + std::to_string(group.level) + ":";
    for (const auto& entry : group.entries) all += " " + entry->m_id;
  }
  return all;
}

TEST(VipStoreGroupsTest, GoodsStandWhereTheyCanBeBought) {
  const auto goods = entries(R"([
    {"id": "a", "svip_shop_level": "1"}, {"id": "b", "svip_shop_level": "2|3"}, {"id": "c", "svip_shop_level": "3"},
    {"id": "d", "svip_shop_level": "1|1"}, {"id": "e"}, {"id": "f", "svip_shop_level": "5|6"},
    {"id": "g", "svip_shop_level": "1", "type2": "1"}])");
  // A single number means from that level on, a pair such as 2|3 the first and last level. At
  // store level 2, a therefore moves up to group 2, d with 1|1 is over, and f waits under 5. The
  // entry without a level and the privilege g are left out.
  EXPECT_EQ(text(vipGoods(goods, 2)), "2: a b, 3: c, 5: f");
  // At level 4 the range 2|3 of b has ended, while c, open from 3 on, now stands under 4.
  EXPECT_EQ(text(vipGoods(goods, 4)), "4: a c, 5: f");
}

TEST(VipStoreGroupsTest, PrivilegesStandUnderTheirLevel) {
  // A privilege keeps its own level instead of moving up with the store. Off sale it is listed
  // only if it was bought, which parts d from c; b, with a pair of levels, does not appear.
  EXPECT_EQ(text(vipPrivileges(entries(R"([
              {"id": "a", "type2": "1", "onsale": "1", "svip_shop_level": "2"},
              {"id": "b", "type2": "1", "onsale": "1", "svip_shop_level": "1|2"},
              {"id": "c", "type2": "1", "onsale": "0", "svip_shop_level": "1"},
              {"id": "d", "type2": "1", "onsale": "0", "svip_shop_level": "1", "totalBuy": "1"},
              {"id": "e", "type2": "0", "onsale": "1", "svip_shop_level": "1"}])"))),
            "1: d, 2: a");
}

TEST(VipStoreGroupsTest, ARowTellsWhatIsLeft) {
  const struct {
    const char* entry;
    std::int64_t level;
    const char* state;
  } cases[] = {
      {R"({"buy_times_daily": 3, "todayBuy": 3})", 1, "3/3 off"},
      {R"({"buy_times_daily": 3, "todayBuy": 0})", 1, "0/3 on"},
      {R"({"buy_times": 5, "totalBuy": 2, "buy_times_daily": 3, "todayBuy": 1})", 1, "2/5 on"},
      {R"({"buy_times": 5, "totalBuy": 3, "buy_times_daily": 3, "todayBuy": 3})", 1, "3/5 off"},
      {R"({})", 1, " on"},
      {R"({"buy_times": 5})", 3, " off"},  // of a later level
      {R"({"type2": 1, "buy_times": 1, "totalBuy": 1})", 1, " off owned"},
      {R"({"type2": 1, "buy_times": 1})", 1, " on"},
  };
  for (const auto& [entry, level, expected] : cases) {
    // The store stands at level 2 in each case, so an entry of level 3 is off and shows no count.
    const auto state = vipStoreState(*make<SellItemInfo>(json(entry)), level, 2);
    EXPECT_EQ(state.count + (state.canBuy ? " on" : " off") + (state.isOwned ? " owned" : ""), expected) << entry;
  }
}

TEST(VipStoreGroupsTest, PrivilegesOfOneNameAddUp) {
  const auto lines = ownedPrivileges(
      entries(R"([{"id": "1", "type2": "1", "onsale": "1", "totalBuy": "3"}, {"id": "2", "type2": "1", "onsale": "1"},
                  {"id": "3", "type2": "1", "onsale": "0"}, {"id": "4", "type2": "1", "totalBuy": "1"},
                  {"id": "5", "type2": "1", "onsale": "1"}])"),
      json(R"({"r1": {"item_id": "1", "name": "speed", "buff_num": "2.5", "rank": "7"},
               "r2": {"item_id": "2", "name": "speed", "buff_num": "4", "rank": "3"},
               "r3": {"item_id": "3", "name": "gone", "buff_num": "4"},
               "r4": {"item_id": "4", "name": "slots", "buff_num": "1", "buff_type": "1", "rank": "2"}})"));
  // Only speed and slots make lines: 3 is neither owned nor on sale, and 5 has no row. Slots comes
  // first by its rank of 2. The 4 of the second speed entry is not added, since it was not bought.
  ASSERT_EQ(lines.size(), 2u);
  EXPECT_EQ(lines[0].name, "slots");
  EXPECT_TRUE(lines[0].isFlat);
  EXPECT_EQ(lines[1].value, 2.5) << "once, however often it was bought";
}

}  // namespace
}  // namespace kingdom
