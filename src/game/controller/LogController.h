#pragma once

#include <string>

#include "value/Value.h"

namespace kingdom {

inline constexpr const char* LOG_GOLD_TOUCH_MORE_INFO = "logGoldTouchMoreInfo";
inline constexpr const char* LOG_LIBAO_PAGE = "logLibaoPage";
inline constexpr const char* LOG_LIBAO_PAY = "logLibaoPay";
inline constexpr const char* LOG_TIME_REWARD_ENTERANCE = "logTimeRewardEntrance";
inline constexpr const char* LOG_MONTH_CARD = "logMonthCard";
inline constexpr const char* LOG_MONTH_CARD_DETAIL = "logMonthCardDetail";
inline constexpr const char* LOG_REWARD_BIGSELL = "logRewardBigSell";
inline constexpr const char* LOG_BLOG_Time = "logBlogTime";
inline constexpr const char* LOG_SHOW_GIFT = "showgift";
inline constexpr const char* LOG_SHOW_GIFT_ID = "showGiftId";

namespace LogController {

/// Records what the player did. One with parameters also reaches the attribution service, and the parameters then hold
/// "buildCode" and "logKey" too.
void postEventLog(const std::string& key, Value params = {});

}  // namespace LogController

}  // namespace kingdom
