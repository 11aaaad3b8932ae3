/*
 * Takes a change of civilization from the question to the answer of the request. askToBelong
 * checks the price, words the question and checks again on consent before it runs the callback.
 * changeCivilization sends the request without asking or checking the price, so that belongs
 * before it. Both read the current civilization and price from the controller, where type 0 means
 * that the player has none yet.
 */
#include "game/civilization/raceSetting/raceChange.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "screen/effects.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

constexpr const char* changeRequest = "civilization.change";

/// Of the prestige in the civilization that the player leaves.
double lostPercent() {
  constexpr int lessLost = 2284;
  // An effect of the player lowers the configured share: 30 with an effect of 5 leaves 25.
  return controller().getConfig().m_changePercent - playerEffect(lessLost);
}

/// The first choice is free.
bool canAfford(const RacePrice& price) {
  // For a player who already belongs somewhere, an unset item counts as not affordable, even if
  // the needed number is 0.
  return controller().getCivilizationType() == 0 || (!price.itemId.empty() && price.held >= price.needed);
}

}  // namespace

std::vector<Value> civilizationRows() {
  std::vector<Value> rows;
  const Value group = CCCommonUtilsForLua::getGroupByKey("civilization");
  for (const auto& [id, row] : group.entries()) rows.push_back(row);
  // Rows of equal type keep the order in which the group lists them.
  std::ranges::stable_sort(rows, {}, [](const Value& row) { return row["type"].integer(); });
  return rows;
}

RacePrice racePrice() {
  const auto& config = controller().getConfig();
  return {config.m_changeNeedItemId, config.m_changeNeedItemNum, itemCount(config.m_changeNeedItemId)};
}

void askToBelong(const Value& civilization, const std::string& pack, std::function<void()> agreed) {
  const std::int64_t type = civilization["type"].integer();
  const std::string name = getLang(civilization["name"]);
  const bool isFirst = controller().getCivilizationType() == 0;
  if (const RacePrice price = racePrice(); !canAfford(price)) {
    // If no source for the item can be opened, a dialog names the item instead.
    if (!openItemSource(price.itemId)) YesNoDialog::show(getLang("5530030", itemText(price.itemId, "name")));
    return;
  }
  // The first civilization comes with the game.
  const bool isThere = type == 1 || host("VEMODDNodeBase").call("IsDownOk", pack).flag();
  const std::string question = isFirst ? getLang(isThere ? "5530027" : "5530002", name)
                                       : getLang(isThere ? "5530028" : "5530003", lostPercent(), name);
  // While the question stood open the items may have gone, or a late answer has come, after which nothing is free.
  const auto confirmed = [agreed = std::move(agreed), own = controller().getCivilizationType()] {
    if (controller().getCivilizationType() == own && canAfford(racePrice())) agreed();
  };
  if (const Value dialog = YesNoDialog::show(question, confirmed)) YesNoDialog::showCancelButton(dialog);
}

void changeCivilization(std::int64_t type, std::function<void(RacePictures)> changed) {
  // The player belongs to it then, whatever has become of the screen that asked.
  const auto succeeded = [type, changed = std::move(changed)](const Value& reply) {
    if (reply["success"].text() == "1") {
      // The player joins before the callback runs, so the callback already finds the new type in
      // the controller.
      controller().join(type);
      controller().getPrestigeDonateInfo();
      // This call counts from 0, so type 1 is passed as 0.
      const Value pictures = host("DynamicUpdateController").call("GetSingle").call("SetRaceType", type - 1);
      changed(static_cast<RacePictures>(pictures.integer()));
    }
    // Posted for a reply without success as well, and after the callback when there was success.
    CCSafeNotificationCenter::postNotification("Race_Setting_Refresh", reply);
  };
  send({.name = changeRequest,
        .params = {{"civilization_type", type}},
        .succeeded = succeeded,
        .paidFor = changeRequest,
        .showError = flyShownError});
}

// Looks the request up by the same name it is sent under, so the two must stay equal.
bool isChangingCivilization() { return isAsked(changeRequest); }

}  // namespace kingdom
