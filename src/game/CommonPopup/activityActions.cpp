/*
 * Turns an activity's "exchange" text into the title and the function of its button. The functions
 * that open a screen leave the present popup alone; the actions built from them here add the
 * closing where it is wanted, so a caller can also open a screen without it.
 */
#include "game/CommonPopup/activityActions.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

bool isSongThere() { return host("DynamicResourceController2").call("checkDynamicResource", "activity_res").flag(); }

// Wraps a function that opens something. The order is needed: closing afterwards would hit the new
// popup, which would then be the top one.
auto closeThen(void (*open)(const Value& activity)) {
  return [open](const Value& activity) {
    closeTopPopup();
    open(activity);
  };
}

// Without the download the popup stays, and openSong shows just its hint over it.
void closeForSong(const Value& activity) {
  if (isSongThere()) closeTopPopup();
  openSong(activity);
}

void goToWorld(const Value&) { host("SceneController").call("gotoScene", int{SCENE_ID_WORLD}); }

void openHospital(const Value&) {
  auto& buildings = host("FunBuildController");
  const Value hospital = buildings.call("getMaxLvBuildByType", FUN_BUILD_HOSPITAL);
  // A zero means that there is no hospital to open, so the popup stays as well.
  if (hospital.integer() == 0) return;
  closeTopPopup();
  openHostScreen("BuildingHospitalPopUpView", {{"buildInfo", buildings.call("getFunbuildForLua", hospital)}});
}

}  // namespace

void openExchange(const Value& activity) {
  PopupViewController::addPopupInView(host("ActivityExcView").call("create", activity).object<Node>());
}

void openNewExchange(const Value& activity) {
  PopupViewController::addPopupView(host("ActivityExcNewView").call("create", activity).object<Node>());
}

void openVote(const Value&) {
  PopupViewController::addPopupInView(host("ActivityVoteView").call("create").object<Node>());
}

void openSong(const Value&) {
  if (!isSongThere()) return hint(getLang("E100091"));
  openWindow("game.CommonPopup.KestraShareView");
}

bool isSongOffered() { return host("CCCommonUtilsForLua").call("getLanguage").text() == "zh_TW"; }

// The kinds are compared as text, so an empty one gets no button. Kind "11" gets none either where
// the song is not offered.
std::optional<ActivityAction> activityAction(const std::string& exchange) {
  if (exchange == "1") return ActivityAction{getLang("150332"), closeThen(openExchange)};
  if (exchange == "2") return ActivityAction{getLang("150332"), closeThen(openNewExchange)};
  if (exchange == "10") return ActivityAction{getLang("150332"), closeThen(openVote)};
  if (exchange == "11" && isSongOffered()) return ActivityAction{getLang("151234"), closeForSong};
  if (exchange == "15") return ActivityAction{getLang("151877"), goToWorld};
  if (exchange == "16") return ActivityAction{getLang("2000214") + getLang("102009"), openHospital};
  return std::nullopt;
}

}  // namespace kingdom
