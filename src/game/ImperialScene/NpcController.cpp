/*
 * Asks the server for the branch city's boxes and keeps their number. The reply to the command
 * comes back through onGetNewRwdData, whose notification makes TreasureBoxes draw them anew.
 */
#include "game/ImperialScene/NpcController.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/ImperialScene/ImperialSceneLuaManager.h"

namespace kingdom {

namespace {

const HostFunction purge{"NpcController.purge", NpcController::purge};

class GetNpcRwdCmd : public LuaCommandBase {
 public:
  GetNpcRwdCmd() : LuaCommandBase("branchcity.enter") {}

 private:
  void succeeded(const Value& params) override { NpcController::getInstance().onGetNewRwdData(params); }
  /// The player did not ask for it.
  void showError(const std::string&) override {}
};

}  // namespace

void NpcController::getNpcRwd() {
  if (ImperialSceneLuaManager::getInstance().isLeftSceneOpened()) make<GetNpcRwdCmd>()->send();
}

void NpcController::onGetNewRwdData(const Value& params) {
  // Stored before the notification, because listeners read it through countBoxes() when they are
  // told.
  boxes = params["rewardarray"].size();
  CCSafeNotificationCenter::postNotification("baoxiang_data_refresh");
}

}  // namespace kingdom
