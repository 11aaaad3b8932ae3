/*
 * Builds the list of what a player can set, each entry with closures that read and change its
 * state. That state lies in the device's defaults (onDevice), in the player's record with changes
 * sent to the server (onServer), or with controllers of the game that are called by name. The
 * closures look it up anew at each call, so a list that was built earlier still shows the present
 * state. A Turn handed to onDevice or onServer adds an effect, such as a hint or the music. Some
 * entries are listed only if the game's configuration or the player's state allows them.
 */
#include "game/setting/innerSettings.h"

#include <memory>
#include <optional>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/command/InnerSettingCmd.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/kingdomOffice.h"

namespace kingdom {

namespace {

using Turn = std::function<void(bool isOn)>;

constexpr int musicStopped = 1;
constexpr int filesCleaned = 2;
void tellChat(int what) { host("CCCommonUtilsForLua").call("callChatServericeFunByID", what); }

Value uid() { return playerRecord().getProperty("uid"); }
bool property(const char* name) { return playerRecord().getProperty(name).flag(); }

// The ids are kept as bare pointers, so they must outlive the closure, as string literals do. The
// same holds for the keys given to onDevice and onServer.
Turn hints(const char* on, const char* off) {
  return [=](bool isOn) { LuaController::flyHint("", "", getLang(isOn ? on : off)); };
}

/// Does something more each tenth time that it is turned on.
Turn eachTenthTime(std::function<void()> more) {
  // Copies of a std::function copy what it has captured, so the count is shared through a pointer
  // and all copies go on counting together. Turning off does not count: more runs at the 10th,
  // 20th, 30th turning on. Each new list from innerSettings() starts again at 0.
  return [=, times = std::make_shared<int>(0)](bool isOn) {
    if (isOn && ++*times % 10 == 0) more();
  };
}

// A key that was never written counts as on.
Switch onDevice(const char* key, const Turn& more = {}) {
  return {.isOn = [=] { return engine().defaults.getBoolForKey(key, true); },
          .turn =
              [=](bool isOn) {
                // Written first, so that whatever more calls already finds the new value.
                engine().defaults.setBoolForKey(key, isOn);
                if (more) more(isOn);
              }};
}

Switch onServer(const ServerSetting& setting, const char* shownBy, const Turn& more = {}) {
  // What the player wants, until the answer is in his record. Not every one gets there.
  const auto wanted = std::make_shared<std::optional<bool>>();
  return {.isOn = [=] { return wanted->has_value() ? **wanted : property(shownBy); },
          .turn =
              [=](bool isOn) {
                *wanted = isOn;
                // An answer touches the wish only while it is still the same: after on and then
                // off, the answer to "on" leaves "off" standing. A refusal drops the wish, and
                // isOn falls back to the record. When the server agrees, the wish is dropped only
                // if the setting has a property in the record; otherwise it stays, as the record
                // would not show the change.
                sendSetting(setting, isOn, [=](bool isTaken) {
                  if (*wanted == isOn && (!isTaken || setting.property)) wanted->reset();
                });
                if (more) more(isOn);
              }};
}

void playMusic() {
  const Value sounds = host("SoundController").call("sharedSound");
  const std::string name = sounds.call("getBG_NAME").text();
  if (!isIOS()) sounds.call("loadMusicByName", name);
  sounds.call("playBGMusic", name);
}

// Runs as the extra step of onDevice, so "isBGMusicOn" already has its new value when the music
// starts or stops.
void turnMusic(bool isOn) {
  if (isOn) {
    playMusic();
  } else {
    host("SoundController").call("sharedSound").call("stopAllMusic");
  }
  hints("101348", "101345")(isOn);
  if (!isOn && !isIOS()) tellChat(musicStopped);
}

/// The castle's skin hides a door for the game's makers: whether the game shows how fast it draws.
void turnStatistics() {
  auto& defaults = engine().defaults;
  // Unlike the switches of onDevice, a value that was never set counts as off here, so the first
  // call turns it on.
  defaults.setBoolForKey("DISPLAYSTATS", !defaults.getBoolForKey("DISPLAYSTATS"));
}

Switch castleSkin() {
  return {.isOn = [] { return host("WorldController").call("getCastleSkinSwitch").flag(); },
          .turn =
              [count = eachTenthTime(turnStatistics)](bool isOn) {
                host("WorldController").call("setCastleSkinSwitch", isOn);
                // The counter was made together with the switch. Made in here, it would start at 0
                // each time and never reach ten.
                count(isOn);
              }};
}

/// For pictures of the game without anything in front.
void hideEverything() {
  // This runs from within the turn of a switch, so the caller must expect the popups to have been
  // closed when turn returns.
  closeAllPopups();
  host("UIComponent").call("UIHide");
}

// Not built with onDevice, because this value is kept as the text "1" or "0" and not as a bool. A
// missing one counts as on here too.
Switch download() {
  constexpr const char* key = "isAutoDownloadOn";
  return {.isOn = [] { return engine().defaults.getStringForKey(key, "1") == "1"; },
          .turn =
              [](bool isOn) {
                engine().defaults.setStringForKey(key, isOn ? "1" : "0");
                LuaController::flyHint("", "", isOn ? "您已经成功开启了自动下载" : "您已经成功关闭了自动下载");
              }};
}

// Both are needed: a level above 0 does not count once the end time has been reached.
bool isSvip() {
  const Value player = playerRecord();
  return player.getProperty("vipEndTime").integer() > getWorldTime() && player.getProperty("SVIPLevel").integer() > 0;
}

bool maySvipReceive() {
  // The table has one row for each level: level 3 is looked up in row 7009 + 3 = 7012.
  const std::int64_t row = 7009 + playerRecord().getProperty("SVIPLevel").integer();
  return CCCommonUtilsForLua::getPropById(std::to_string(row), "automatic") == "1";
}

// The flag may still be set when the SVIP time has run out, so isOn asks for both and the switch
// then shows off and locked. This is the only switch here with an isLocked; in the others that
// function is empty and must be tested before it is called.
Switch svipReceive() {
  return {
      .isOn =
          [] { return isSvip() && host("ToolController").call("getInstance").getProperty("svipReceiveRes").flag(); },
      .turn = [](bool isOn) { host("ToolController").call("startSetSvipReceiveRes", isOn ? 1 : 0); },
      .isLocked = [] { return !isSvip(); }};
}

Switch scrollingEquipment() {
  return {.isOn = [] { return property("scrollEquip"); },
          .turn = [](bool isOn) { host("EquipmentController").call("setScrollEquipSwitch", isOn ? 1 : 0); }};
}

Switch smallOfficePictures() {
  const auto show = [](bool isSmall) { host("CCCommonUtilsForLua").call("setOfficerPicSmall", uid(), isSmall); };
  return {.isOn = [] { return host("CCCommonUtilsForLua").call("isOfficerPicSmall", uid()).flag(); },
          .turn =
              [show](bool isOn) {
                // The new state is shown at once, without waiting for the answer, and a refusal
                // sets it back.
                sendSetting(smallOffices, isOn, [=](bool isTaken) {
                  if (!isTaken) show(!isOn);
                });
                show(isOn);
              }};
}

}  // namespace

std::vector<InnerSetting> innerSettings() {
  std::vector<InnerSetting> all;
  // Serves entries with a single switch and texts from the language table. The others are pushed
  // directly: the sound has a second switch for the music, and the download has its texts in
  // place. The order of the calls is the order on the screen, whatever the numbers of the types
  // are.
  const auto add = [&](InnerSettingType type, const char* title, const char* text, Switch main) {
    all.push_back({type, getLang(title), getLang(text), std::move(main)});
  };
  all.push_back({ISetting_Sound, getLang("101341"), "", onDevice("isEffectOn", hints("101349", "101346")),
                 onDevice("isBGMusicOn", turnMusic)});
  add(ISetting_TaskTips, "101344", "101342", onDevice("TASK_TIPS_ON", hints("101349", "101347")));
  add(ISetting_Equip, "113800", "113801", onServer(equipmentShown, "showEquip"));
  add(ISetting_DaltonStyle, "113852", "113853", onServer(colourBlind, "isDaltonOn", hints("113854", "113855")));
  add(ISetting_HideMedal, "150339", "150340", onServer(medalsShown, "shouldShowMedal"));
  add(ISetting_ScrollEquip, "111669", "111670", scrollingEquipment());
  add(ISetting_CastleSkin, "101461", "101462", castleSkin());
  add(ISetting_CastleClickPriority, "113870", "113871",
      onDevice("ISetting_CastleClickPriority", hints("113873", "113872")));
  if (GlobalDataCtr::getAnalyticID() == "cn1")
    all.push_back({ISetting_Download, "自动下载设置", "是否关闭游戏安装包自动下载", download()});
  // An action and not a switch: isOn and turn are empty, and calling them would throw
  // std::bad_function_call. Whoever shows the entry has to go by its type.
  add(ISetting_DBFileClean, "132126", "132128", {});
  if (host("AllianceDailyController").call("isChatShareOpen").flag())
    add(ISetting_AllianceDaily, "134056", "134057", onDevice("ALLIANCE_DAILY_CHAT_ON"));
  if (isTestPlatformAndServer("Npc_princess"))
    add(ISetting_PrincessTalk, "106214", "106215", onDevice("ISetting_PrincessTalk", eachTenthTime(hideEverything)));
  if (isTestPlatformAndServer("DailyBoxTip"))
    add(ISetting_DailyActiveBoxTip, "106211", "106212", onDevice("ISetting_DailyActiveBoxTip"));
  // Whether the entry is listed is settled here for the player's level; whether it is locked is
  // asked later, by isSvip().
  if (maySvipReceive()) add(ISetting_SVIP_RECEIVE, "137617", "137618", svipReceive());
  add(ISetting_MarchPos, "113875", "113876", onServer(soldiersShown, "shouldChangePos"));
  add(ISetting_3GDown, "113877", "113878", onDevice("DATA_DOWNLOAD_SWITCH", [](bool isOn) {
        host("DynamicResourceController2").call("set3GDownRes", isOn);
      }));
  if (isFunOpenByKey("setting_3d"))
    add(ISetting_AdvancedDisplay, "113881", "113882", onDevice("ISetting_AdvancedDisplay", [](bool isOn) {
          host("CCCommonUtilsForLua").call("setGis3dWorld", isOn);
        }));
  if (KingdomOffice::hasAny()) add(ISetting_OfficerPicSmall, "113883", "113885", smallOfficePictures());
  add(ISetting_ChatCountryBanner, "200000", "200001",
      onServer(bannerShown, "shouldShowBanner", hints("200002", "200003")));
  add(ISetting_CityName, "5200134", "5200135", onDevice("ISetting_CityName"));
  return all;
}

void cleanChatFiles() { tellChat(filesCleaned); }

}  // namespace kingdom
