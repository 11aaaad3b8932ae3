/*
 * Builds the new army's requests and applies their accepted answers. Constructors fill in the
 * parameters and keep in members what the answer will not repeat, such as the army, the count or
 * the building. When `succeeded` both changes the game's records and posts news itself, the
 * records come first, so listeners find the new numbers. takePayment and takeQueue serve several
 * commands.
 */
#include "game/command/NewArmyCmd.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/Vazad6/weakSoldiers.h"
#include "game/city/buildings.h"
#include "game/controller/GlobleDataControoller.h"

namespace kingdom {

namespace {

using CCSafeNotificationCenter::postNotification;

/// What is left of gold and resources.
void takePayment(const Value& params) {
  // Gold is booked apart from the other resources; both read the same answer.
  GlobalDataCtr::bookGold(params);
  host("GlobalData").call("getResourceInfo").call("setResourceData", params);
}

/// The queue that is at work now.
void takeQueue(const Value& params) {
  // An answer without "queue" leaves the queues as they are.
  if (params.has("queue")) host("QueueController").call("addQueueInfo", params["queue"]);
}

// Lets the host's scripts send this command. The arguments are the item id, then the position id,
// both read as text.
const HostFunction unlock{"Vazad6UnlockNewBuildingCmd.send", [](const Arguments& given) {
                            make<Vazad6UnlockNewBuildingCmd>(given[0].text(), given[1].text())->send();
                          }};

}  // namespace

TrainSoldierCmd::TrainSoldierCmd(std::string armyId, std::int64_t count, bool useGold)
    : NewArmyCmd("army.add"), armyId(std::move(armyId)), count(count) {
  // The parameter `armyId` has been moved from, so `this->` is needed to reach the member that now
  // holds the id.
  putParam("id", this->armyId);
  putParam("num", count);
  putParam("gold", useGold);
}

void TrainSoldierCmd::succeeded(const Value& params) {
  takePayment(params);
  if (const auto army = findArmy(armyId)) {
    // "train" is added to a copy, so the answer that takeQueue reads below stays as it came. A
    // count of 50 goes in as the text "50".
    Value training = params.copy();
    army->record.call("setFinishiTime", training.set("train", std::to_string(count)));
  }
  takeQueue(params);
  Vazad6Manager::syncArmyTrain(armyId, count);
  postNotification("glory.train.success");
}

void TrainSoldierCmd::showError(const std::string& code) { flyShownError(code); }

// The command's name can be replaced through the stored "command.trainAtOnce"; without that entry
// "army.add.immediate" is sent.
TrainSoldierImmediatelyCmd::TrainSoldierImmediatelyCmd(std::string armyId, std::int64_t count)
    : NewArmyCmd(engine().defaults.getStringForKey("command.trainAtOnce", "army.add.immediate")),
      armyId(std::move(armyId)),
      count(count) {
  putParam("id", this->armyId);
  putParam("num", count);
  putParam("gold", true);
}

void TrainSoldierImmediatelyCmd::succeeded(const Value& params) {
  takePayment(params);
  const auto army = findArmy(armyId);
  // The server's own total wins. Without "free" the count is added to the known number: 120 free
  // and 30 trained give 150. For an unknown army nothing is set, yet the news still goes out.
  if (army) setFree(armyId, params.has("free") ? params["free"].integer() : army->free + count);
  postNotification(ARMY_NUM_CHANGE);
  postNotification(MSG_UPDATE_ARMY_DATA);
  postNotification("glory.train.success.immediate");
}

Vazad6CureWeaknessCmd::Vazad6CureWeaknessCmd(std::string armies, CureType type)
    : NewArmyCmd("weakness.heal"), armies(std::move(armies)) {
  putParam("armys", this->armies);
  putParam("type", int{type});
}

void Vazad6CureWeaknessCmd::succeeded(const Value& params) {
  takePayment(params);
  takeQueue(params);
  // Works from the list that was sent, and before the news, since listeners may read the troop
  // numbers at once.
  Vazad6Manager::syncWeakArmyByCure(armies);
  postNotification(ARMY_NUM_CHANGE);
  postNotification(MSG_TROOPS_CHANGE);
  postNotification("vazad6.close.cure");
}

Vazad6CureCompleteCmd::Vazad6CureCompleteCmd(const std::string& buildingUuid) : NewArmyCmd("weakness.cureComplete") {
  putParam("uuid", buildingUuid);
}

void Vazad6CureCompleteCmd::succeeded(const Value& params) { Vazad6Manager::weakCureComplete(params); }

Vazad6UnlockUpgradeCmd::Vazad6UnlockUpgradeCmd(std::string buildingUuid, Means means)
    : NewArmyCmd("buildingUnlock.glory"), buildingUuid(std::move(buildingUuid)) {
  putParam("uuid", this->buildingUuid);
  putParam("cost", int{means});
}

void Vazad6UnlockUpgradeCmd::succeeded(const Value& params) {
  // An unknown building is skipped, but the gold is still booked and the news posted.
  if (const auto building = findBuildingByUuid(buildingUuid)) building->record.call("SetInfoFromServer", params);
  GlobalDataCtr::bookGold(params, "remainGold");
  postNotification("glory.unlock.upgrade", buildingUuid);
}

Vazad6UnlockInfoCmd::Vazad6UnlockInfoCmd(std::string buildingUuid, std::int64_t unlockType)
    : NewArmyCmd("buildingUnlock.info"), buildingUuid(std::move(buildingUuid)) {
  // Only the type is sent. The uuid stays here to tell listeners which building the count belongs
  // to.
  putParam("type", unlockType);
}

void Vazad6UnlockInfoCmd::succeeded(const Value& params) {
  postNotification("glory.show.unlock.info",
                   {{"count", std::to_string(params["count"].integer())}, {"uuid", buildingUuid}});
}

Vazad6UnlockNewBuildingCmd::Vazad6UnlockNewBuildingCmd(std::string itemId, const std::string& positionId)
    : NewArmyCmd("buildingUnlock.newbuilding"), itemId(std::move(itemId)) {
  putParam("itemId", this->itemId);
  putParam("positionId", positionId);
}

// The news carries an item id here, where Vazad6UnlockUpgradeCmd puts a building's uuid; a
// listener has to expect either.
void Vazad6UnlockNewBuildingCmd::succeeded(const Value&) { postNotification("glory.unlock.upgrade", itemId); }

}  // namespace kingdom
