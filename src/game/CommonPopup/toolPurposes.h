#pragma once

#include <string_view>

namespace kingdom {

// What the player wants an item for, as the game and other features say it when they open UseToolView.
inline constexpr const char* USE_TOOL_WISH = "use.tool.wish";  ///< more prayers
inline constexpr const char* USE_TOOL_MARCH_CANCEL =
    "use.tool.march.cancel";                                         ///< calls a march home that is on its way
inline constexpr const char* USE_TOOL_VIP_PIC = "use.tool.vip.pic";  ///< VIP points
inline constexpr const char* USE_TOOL_VIP_ACTIVITY = "use.tool.vip.activity";  ///< time as a VIP

/// The type of the items that serve a purpose; 0 for one that nobody knows.
constexpr int toolTypeFor(std::string_view purpose) {
  if (purpose == USE_TOOL_WISH) return 61;
  if (purpose == USE_TOOL_MARCH_CANCEL) return 62;
  if (purpose == USE_TOOL_VIP_PIC) return 63;
  return purpose == USE_TOOL_VIP_ACTIVITY ? 64 : 0;
}

}  // namespace kingdom
