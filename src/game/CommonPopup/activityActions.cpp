#include "game/CommonPopup/activityActions.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void exchange(const Value& activity) {
  closeTopPopup();
  PopupViewController::addPopupInView(host("ActivityExcView").call("create", activity).object<Node>());
}

void exchangeNew(const Value& activity) {
  closeTopPopup();
  PopupViewController::addPopupView(host("ActivityExcNewView").call("create", activity).object<Node>());
}

void vote(const Value&) {
  closeTopPopup();
  PopupViewController::addPopupInView(host("ActivityVoteView").call("create").object<Node>());
}

void openSong(const Value&) {
  if (!host("DynamicResourceController2").call("checkDynamicResource", "activity_res").flag())
    return hint(getLang("E100091"));
  closeTopPopup();
  openWindow("game.CommonPopup.KestraShareView");
}

void goToWorld(const Value&) { host("SceneController").call("gotoScene", int{SCENE_ID_WORLD}); }

void openHospital(const Value&) {
  auto& buildings = host("FunBuildController");
  const Value hospital = buildings.call("getMaxLvBuildByType", FUN_BUILD_HOSPITAL);
  if (hospital.integer() == 0) return;
  closeTopPopup();
  openHostScreen("BuildingHospitalPopUpView", {{"buildInfo", buildings.call("getFunbuildForLua", hospital)}});
}

}  // namespace

std::optional<ActivityAction> activityAction(const std::string& kind) {
  if (kind == "1") return ActivityAction{getLang("150332"), exchange};
  if (kind == "2") return ActivityAction{getLang("150332"), exchangeNew};
  if (kind == "10") return ActivityAction{getLang("150332"), vote};
  if (kind == "11" && host("CCCommonUtilsForLua").call("getLanguage").text() == "zh_TW")
    return ActivityAction{getLang("151234"), openSong};
  if (kind == "15") return ActivityAction{getLang("151877"), goToWorld};
  if (kind == "16") return ActivityAction{getLang("2000214") + getLang("102009"), openHospital};
  return std::nullopt;
}

}  // namespace kingdom
