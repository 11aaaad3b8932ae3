#pragma once

#include <functional>
#include <string>
#include <vector>

namespace kingdom {

/// What can be set in the game. The numbers are the game's.
enum InnerSettingType {
  ISetting_Sound = 0,
  ISetting_TaskTips = 1,
  ISetting_Equip = 2,
  ISetting_Download = 3,  ///< of the game's newer versions, by itself
  ISetting_DaltonStyle = 4,
  ISetting_ScrollEquip = 5,
  ISetting_CastleSkin = 6,
  ISetting_DBFileClean = 7,  ///< of the chat
  ISetting_AllianceDaily = 8,
  ISetting_HideMedal = 9,
  ISetting_CastleClickPriority = 10,
  ISetting_Max = 11,
  ISetting_PrincessTalk = 12,
  ISetting_DailyActiveBoxTip = 13,
  ISetting_SVIP_RECEIVE = 14,
  ISetting_MarchPos = 15,
  ISetting_3GDown = 16,  ///< of finer pictures, without a WLAN
  ISetting_AdvancedDisplay = 17,
  ISetting_OfficerPicSmall = 18,
  ISetting_ChatCountryBanner = 19,
  ISetting_CityName = 20,
};

struct Switch {
  std::function<bool()> isOn;
  std::function<void(bool isOn)> turn;
  std::function<bool()> isLocked;  ///< if it can be at all
};

struct InnerSetting {
  InnerSettingType type = ISetting_Max;
  std::string title;
  std::string text;
  Switch main;
  Switch music;  ///< beside the other sounds
};

/// What this player can set, in the order in which it is shown.
std::vector<InnerSetting> innerSettings();

/// Lets the chat forget what it has kept on the device.
void cleanChatFiles();

}  // namespace kingdom
