#include "game/command/ArmyCmd.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/soldier/armies.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

using CCSafeNotificationCenter::postNotification;

Value record(const char* list, const std::string& id) { return sharedData().getProperty(list)[id]; }

/// Tells the player, with the picture of the soldiers. It may lie in a sheet that no screen has loaded.
void announce(const Army& army) {
  const std::string picture = army.record.call("getBodyIcon").text();
  const auto show = [&] {
    LuaController::flyHint(picture, getLang("103673"), getLang("103674", army.record.call("getName")));
  };
  if (!knownPicture(picture, "").empty()) return show();
  constexpr int firstSheet = 200;
  constexpr int firstType = 1070;
  const int sheet = firstSheet + static_cast<int>(wholeNumber(army.id) / 100) - firstType;
  CCLoadSprite::doResourceByCommonIndex(sheet, true);
  show();
  CCLoadSprite::doResourceByCommonIndex(sheet, false);
}

/// What the server calls each kind of dismissal.
constexpr const char* dismissals[] = {"army.fire", "fort.destory", "hospital.fire"};

void setCount(const Value& record, const char* count, const Value& told) {
  if (record) record.setProperty(count, told.integer());
}

/// The city shows whose training has ended: the game collects them with the id of the army and that of the training.
const HostFunction collect{"TrainSoldierCollectCmd.send", [](const Arguments& given) {
                             make<TrainSoldierCollectCmd>(given[0].text(), given[1].text())->send();
                           }};

}  // namespace

TrainSoldierCollectCmd::TrainSoldierCollectCmd(std::string armyId, const std::string& trainingUuid)
    : LuaCommandBase("army.complete"), armyId(std::move(armyId)) {
  putParam("id", this->armyId);
  putParam("uuid", trainingUuid);
}

void TrainSoldierCollectCmd::succeeded(const Value& params) {
  const auto army = findArmy(armyId);
  if (!army) return;
  army->record.setProperty("free", params["free"].integer());
  army->record.setProperty("finishTime", 0);
  postNotification(ARMY_NUM_CHANGE);
  postNotification(MSG_UPDATE_ARMY_DATA);
  announce(*army);
  postNotification(MSG_QUICK_TROOPS_HARVEST);
  playerRecord().setProperty("addPower", 0);
}

/// The game has counted their power already.
void TrainSoldierCollectCmd::refused(const Value&) {
  lowerArmyPower(playerRecord().getProperty("addPower").integer());
  playerRecord().setProperty("addPower", 0);
}

DismissCmd::DismissCmd(std::string armyId, std::int64_t count, Whom whom)
    : LuaCommandBase(dismissals[whom]), armyId(std::move(armyId)) {
  putParam("id", this->armyId);
  putParam("num", count);
}

bool DismissCmd::handleReceive(const Value& reply) {
  // An answer says all that it changes, so it doesn't matter which dismissal takes it.
  const std::string name = reply["cmd"].text();
  if (std::ranges::find(dismissals, name) == std::end(dismissals)) return false;
  initWithName(name);
  return LuaCommandBase::handleReceive(reply);
}

void DismissCmd::succeeded(const Value& params) {
  const std::string id = params["id"].text();
  if (getName() == dismissals[Troops]) setFree(id, params["free"].integer());
  if (getName() == dismissals[Traps]) setCount(record("fortList", id), "free", params["free"]);
  if (getName() == dismissals[Wounded]) {
    for (const auto& wounded : params["hospital"].items())
      setCount(record("treatList", wounded["id"].text()), "dead", wounded["dead"]);
  }
  postNotification(ARMY_NUM_CHANGE);
  postNotification(MSG_TROOPS_CHANGE);
  postNotification(MSG_UPDATE_ARMY_DATA);
}

}  // namespace kingdom
