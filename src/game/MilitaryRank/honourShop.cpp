/*
 * Lists and buys items and skills for honour. Asking and buying share one reply handler for each
 * kind: it books what the reply brings, posts the news about points and then passes the new list
 * on, so a purchase also refreshes the page. Skill lists are passed on as they came, while item
 * lists can be turned into HonourItem records by readHonourItems.
 */
#include "game/MilitaryRank/honourShop.h"

#include "CommonLib/externPlus.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/shop/bookGoods.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

using Listed = std::function<void(const Value&)>;

/// Equipment that was bought belongs to the player at once.
void bookEquipment(const Value& equips) {
  if (equips.empty()) return;
  host("EquipmentController").call("addEquip", equips);
  // All pieces are added above, but only the first with a positive item id is announced; one with
  // id 0 is passed over.
  for (const auto& equip : equips.items()) {
    const std::string id = equip["itemId"].text();
    if (wholeNumber(id) <= 0) continue;
    auto& game = host("CCCommonUtilsForLua");
    game.call("flyHint", game.call("getIcon", id), "", getLang("104918", game.call("getNameById", id)));
    return;
  }
}

Listed takeItems(Listed listed) {
  return [listed = std::move(listed)](const Value& reply) {
    const Value bought = reply["shopInfo"];
    bookEquipment(bought["equips"]);
    if (bought.has("goods")) bookGoods(bought["goods"], 1);
    CCSafeNotificationCenter::postNotification(armedPointsNews);
    // A reply without a list leaves the shown one alone, though the news has gone out.
    if (reply.has("itemArr")) listed(reply["itemArr"]);
  };
}

Listed takeSkills(Listed listed) {
  return [listed = std::move(listed)](const Value& reply) {
    // The buffs reach the controller before the news, so that listeners find them up to date.
    if (reply.has("skillBuffArr"))
      host("ArmedRankController").call("getInstance").call("updateArmedBuffArr", reply["skillBuffArr"]);
    CCSafeNotificationCenter::postNotification(armedPointsNews);
    if (reply.has("skillArr")) listed(reply["skillArr"]);
  };
}

}  // namespace

std::vector<HonourItem> readHonourItems(const Value& list) {
  std::vector<HonourItem> items;
  for (const auto& entry : list.items()) {
    HonourItem item{.shopId = entry["shopId"].text(),
                    .itemId = entry["itemId"].text(),
                    .left = entry["leftBuyTimes"].integer(),
                    .needRank = entry["needRank"].integer()};
    const Value offer = host("ToolController").call("getSellItemInfoBySellId", item.shopId);
    // An entry is left out if the game knows no such item or has no offer for its shop id, since
    // the price comes from that offer and not from the server's entry.
    if (!getToolInfo(item.itemId) || !offer) continue;
    item.price = offer.getProperty("m_value1").integer();
    items.push_back(std::move(item));
  }
  return items;
}

void askForHonourItems(Listed listed) {
  sendArmedCommand({.name = "military.rank.shop.item", .succeeded = takeItems(std::move(listed))});
}

void buyHonourItem(const std::string& shopId, Listed listed) {
  // The handler is copied for the reply and only then moved into lost; members are initialized in
  // order, so the copy is still whole. A lost command asks for the list anew, which shows what is
  // left.
  sendArmedCommand({.name = "military.rank.item.buy",
                    .params = {{"shopId", shopId}, {"num", 1}},
                    .succeeded = takeItems(listed),
                    .paidFor = shopId,
                    .lost = [listed = std::move(listed)] { askForHonourItems(listed); }});
}

void askForArmedSkills(Listed listed) {
  sendArmedCommand({.name = "military.rank.shop.skill", .succeeded = takeSkills(std::move(listed))});
}

void learnArmedSkill(const std::string& skillId, Listed listed) {
  // The skill's id marks the command as asked, which ArmedSkillCell checks before it lets the
  // player learn the skill again.
  sendArmedCommand({.name = "military.rank.skill.levelup",
                    .params = {{"skillId", skillId}},
                    .succeeded = takeSkills(listed),
                    .paidFor = skillId,
                    .lost = [listed = std::move(listed)] { askForArmedSkills(listed); }});
}

void HonourPage::loaded() {
  const double extra = heightBeyondPhone();
  const Size size = m_listNode->getContentSize();
  // Grows by extra and moves down by as much, so with its anchor at the bottom the upper edge
  // stays: 600 high with an extra of 200 becomes 800, placed 200 lower.
  m_listNode->setContentSize({size.width, size.height + extra});
  m_listNode->setPositionY(m_listNode->getPositionY() - extra);
  // Made last, to take the enlarged size.
  list = m_listNode->add(make<ScrollView>(m_listNode->getContentSize()), 100);
}

}  // namespace kingdom
