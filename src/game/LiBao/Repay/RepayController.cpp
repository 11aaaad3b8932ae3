/*
 * Keeps the state of the top-up event as the host reports it. A report may hold just some of the
 * fields; these overwrite the stored ones, the rest stay, and MSG_REPAY_INFO_INIT then tells
 * listeners to read again. The screen takes its tiers and end time from here.
 */
#include "game/LiBao/Repay/RepayController.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::vector<RepayEvent::Tier> readTiers(const Value& told) {
  std::vector<RepayEvent::Tier> tiers;
  for (const auto& entry : told.items()) {
    RepayEvent::Tier tier{.point = entry["point"].integer()};
    for (const auto& reward : entry["rewards"].items()) {
      const bool isEquipment = reward["type"].integer() == R_EQUIP;
      tier.rewards.push_back(
          {isEquipment ? ItemData::Equipment : ItemData::Goods, reward["itemid"].text(), reward["count"].integer()});
    }
    tiers.push_back(std::move(tier));
  }
  // The view takes a tier's former points from the entry before it and looks for the first
  // unreached one, so both need ascending points.
  std::ranges::stable_sort(tiers, {}, &RepayEvent::Tier::point);
  return tiers;
}

const HostEvent events{"onFireRepayEvent", [](Value& data, const std::string& key) {
                         RepayController::getInstance().fireEvent(key, data);
                       }};

}  // namespace

std::int64_t RepayEvent::endTime() const { return GlobalDataCtr::changeTime(m_endTime); }

// The stored time is tested before it is converted: 0 means that no end has been told yet.
bool RepayController::isBegin() const { return event.m_endTime > 0 && event.endTime() > getWorldTime(); }

void RepayController::fireEvent(const std::string& key, const Value& data) {
  if (key == "RepayViewCreate") {
    if (!isBegin()) return CCSafeNotificationCenter::postNotification(MSG_REPAY_INFO_INIT);
    openPanel("game.LiBao.Repay.RepayView");
    return;
  }
  if (!data.isDictionary()) return;
  // The tiers are replaced as a whole, not merged one by one.
  if (data.has("repayRewards")) event.repayRewards = readTiers(data["repayRewards"]);
  if (data.has("endTime")) event.m_endTime = data["endTime"].integer();
  if (data.has("newPayPoint")) event.m_newPayPoint = data["newPayPoint"].integer();
  if (data.has("faceInfo")) event.m_faceInfo = data["faceInfo"].text();
  if (data.has("giftType")) event.m_giftType = data["giftType"].integer();
  CCSafeNotificationCenter::postNotification(MSG_REPAY_INFO_INIT);
}

}  // namespace kingdom
