#pragma once

#include <functional>

namespace kingdom {

/// Something that the player switches on and off and the server keeps.
struct ServerSetting {
  const char* command;
  const char* param;
  const char* property = nullptr;  ///< of the player's record, which the answer sets
  bool isForChat = false;          ///< which is told then
};

inline constexpr ServerSetting equipmentShown{"equip.show", "show"};
inline constexpr ServerSetting colourBlind{"colorblind.set", "set", "isDaltonOn"};
inline constexpr ServerSetting bannerShown{"banner.set", "set", "shouldShowBanner", true};
inline constexpr ServerSetting medalsShown{"medal.show", "show", "shouldShowMedal"};
inline constexpr ServerSetting soldiersShown{"march.soldier.show", "show", "shouldChangePos"};
inline constexpr ServerSetting smallOffices{"kingdom.position.small", "isSmall"};

/// Posted when the server has not taken a setting.
inline constexpr const char* settingRefusedNews = "msg_setting_refused";

/// `ended` learns whether the server has taken it.
void sendSetting(const ServerSetting& setting, bool isOn, std::function<void(bool isTaken)> ended);

}  // namespace kingdom
