#include "game/LiBao/vipPacks.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

VipBar vipBar(const Pack& pack, std::int64_t level) {
  constexpr int forVip = 59;
  if (toNumber(pack.showType) != forVip) return VipBar::None;
  const auto rule = CCCommonUtilsForLua::splitString(pack.vipRule, ";");  // "levels;title;purchases"
  if (rule.size() < 2) return VipBar::None;
  const double most = rule.size() > 2 ? toNumber(rule[2]) : 0;
  if (most > 0 && static_cast<double>(pack.bought.value_or(0)) >= most) return VipBar::BoughtOut;
  const std::string lowest = rule[0].substr(0, rule[0].find('-'));
  return static_cast<double>(level) < toNumber(lowest) ? VipBar::Level : VipBar::None;
}

std::int64_t vipLevel() {
  const Value player = host("GlobalData").call("getPlayerInfo");
  return host("VipUtil").call("getVipLevel", player.getProperty("vipPoints")).integer() +
         player.getProperty("SVIPLevel").integer();
}

}  // namespace kingdom
