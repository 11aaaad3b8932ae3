/*
 * Prices a wanted material, sells it through the buying dialog and returns to the screen that
 * asked for it. The two errandFor functions differ in where the price comes from, and buy() and
 * goBack() only read what they stored.
 */
#include "game/equipment/WorkshopErrand.h"

#include <algorithm>

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom {

void WorkshopErrand::buy(Point from) const {
  const Value item = toolRecord(material.id);
  constexpr int pack = 3;
  const bool isPack = item.getProperty("type").integer() == pack;
  // The most that the player's gold pays for: 1000 at a price of 300 gives 3. A price of 0 is
  // never divided by, and too little gold still leaves 1 on offer.
  const std::int64_t most = price > 0 ? GlobalDataCtr::getPlayerGold() / price : 1;
  const Offer offer{.icon = itemPicture(material.id).name,
                    .name = item.call("getName").text(),
                    .description = getLang(item.getProperty("des")),
                    .price = price,
                    .color = material.color,
                    .from = from,
                    .most = std::max<std::int64_t>(most, 1),
                    .pieces = isPack ? item.call("getPara").integer() : 0,
                    .staysOpen = true};
  // Copies the id, because the errand may be replaced or gone when the player answers.
  askToBuy(offer, [id = material.id](std::int64_t count) {
    askGame({.thing = id,
             .failures = {MSG_REFREASH_DRAGONTOOL_DATA, MSG_TOOL_HOT_GET_RETURN},
             .succeeded = [] { CCSafeNotificationCenter::postNotification("buy.confirm.ok"); }},
            [=](const Value& bought) {
              host("ToolController")
                  .call("buyTool", wholeNumber(id), count, bought, 200 * count, false, true, "StoreMall", true);
            });
  });
}

void WorkshopErrand::goBack() const {
  if (!equipment.empty()) {
    // A piece with the id "0" reopens nothing. Only an empty id goes on to the bag and the
    // material's own screen.
    if (equipment != "0") openHostScreen("EquipmentCreateView", {{"itemId", equipment}});
    return;
  }
  openHostScreen("EquipmentBagView", {{"isFromWorkshop", "0"}});
  openHostScreen("MateCreateView", {{"itemId", material.id}, {"type", "0"}, {"count", "0"}, {"nextCount", "0"}});
}

WorkshopErrand errandForMaterial(const WorkshopMaterial& material) {
  return {.material = material, .price = toInteger(material.gold)};
}

WorkshopErrand errandForEquipment(const WorkshopMaterial& material, const std::string& equipment) {
  const double time = makingTime(material);
  // The material's own rate needs both a time and gold above 0. Otherwise the game's general price
  // for the time applies.
  const bool hasPrice = time > 0 && material.gold > 0;
  return {
      .material = material,
      .equipment = equipment,
      .price = hasPrice ? material.priceOf(time) : host("CCCommonUtilsForLua").call("getGoldByTime", time).integer()};
}

}  // namespace kingdom
