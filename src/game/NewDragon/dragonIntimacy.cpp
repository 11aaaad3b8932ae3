/*
 * Works out what raises a dragon's intimacy and carries it out, by an exchange or by opening the
 * windows for gifts and exploration. Limits and gains come from the row of the dragon's level,
 * conditions and accepted gifts from the row of its kind. Functions that take a uuid look the
 * dragon up when called.
 */
#include "game/NewDragon/dragonIntimacy.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonInfo.h"
#include "game/utility/utilityFunc.h"
#include "screen/effects.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// At the dragon's level.
double intimacyLimit(const Dragon& dragon) { return toNumber(getPropById(dragon.itemId, "friendship")); }

}  // namespace

std::optional<double> exchangeGain(const Dragon& dragon, DragonIntimacyType type) {
  const int place = static_cast<int>(type);
  const auto gain = numberAt(getPropById(dragon.itemId, "communicate_friendship"), place);
  if (!gain) return std::nullopt;
  // The type's value serves as the place in the list and as the offset from GreetIntimacy, so the
  // effect numbers must follow the order of the types.
  return *gain + playerEffect(DragonEffectNum::GreetIntimacy + place);
}

void exchangeWithDragon(const std::string& uuid, DragonIntimacyType type) {
  const auto dragon = DragonController::getDragonInfoByUuid(uuid);
  if (!dragon) return;
  const int place = static_cast<int>(type);
  const double limit = intimacyLimit(*dragon);
  // An intimacy of 150 with a limit of 500 is 30 percent, so an exchange that asks for 40 is
  // refused with a hint. A limit of 0 counts as 0 percent instead of dividing by it.
  const double percent = limit > 0 ? dragon->intimacy * 100 / limit : 0;
  const auto least = numberAt(getPropById(dragon->baseId, "communicate_cond"), place);
  const double rested = dragon->exchanges[static_cast<std::size_t>(place)].cooldownEnd;
  if (percent < least.value_or(0)) return hint(getLang("164327", numberText(percent) + "%"));
  if (rested > static_cast<double>(getTimeStamp())) return hint(getLang("164352"));
  if (dragon->intimacy >= limit) return hint(getLang("164420"));

  // Holds copies, because the dialog may call it after this function has returned.
  const auto send = [uuid, type] { DragonController::addIntimacyByType(uuid, type); };
  // With a limit of 500, 480 + 20 is sent at once, while 490 + 20 would waste 10 and asks the
  // player first.
  if (dragon->intimacy + exchangeGain(*dragon, type).value_or(0) <= limit) return send();
  YesNoDialog::show(getLang("164419"), send);
}

std::vector<DragonGift> ownedGifts(const Dragon& dragon) {
  std::vector<DragonGift> gifts;
  for (const auto& itemId : splitString(getPropById(dragon.baseId, "gift"), "|")) {
    const auto item = itemId.empty() ? std::nullopt : getToolInfo(itemId);
    if (!item || item->count <= 0) continue;
    // A gift without para1 gives para2 percent of the limit: 5 at a limit of 400 adds 20.
    // Otherwise para1 is the amount itself.
    const double add =
        item->para1.empty() ? toNumber(item->para2) * intimacyLimit(dragon) / 100 : toNumber(item->para1);
    gifts.push_back({itemId, item->uuid, item->count, add});
  }
  // The smallest gain comes first, and gifts with equal gains keep the order of the property.
  std::ranges::stable_sort(gifts, {}, &DragonGift::add);
  return gifts;
}

void openDragonGifts(const std::string& uuid) {
  const auto dragon = DragonController::getDragonInfoByUuid(uuid);
  if (!dragon) return;
  // With no gift in stock the player is shown where to get the usual one, instead of an empty
  // window.
  if (ownedGifts(*dragon).empty()) {
    openItemSource(usualDragonGift);
  } else {
    openWindow("game.NewDragon.DragonSendGiftView_New", {{"index", DragonController::getDragonIndexByUuid(uuid)}});
  }
}

void openDragonExploration(const std::string& uuid) {
  openWindow("game.NewDragon.DragonExploreView", {{"index", DragonController::getDragonIndexByUuid(uuid)}});
}

}  // namespace kingdom
