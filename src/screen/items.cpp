#include "screen/items.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/PressTip.h"
#include "screen/Reward.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

std::optional<ToolInfo> getToolInfo(const std::string& itemId) {
  const Value record = host("ToolController").call("getToolInfoForLua", Value(itemId).integer());
  if (!record) return std::nullopt;
  const auto number = [&](const char* property) { return record.getProperty(property).integer(); };
  const std::int64_t pause = record.call("getCDTime").integer();
  return ToolInfo{
      .name = record.call("getName").text(),
      .count = record.call("getCNT").integer(),
      .price = number("price"),
      .limitLv = number("limitLv"),
      .type = number("type"),
      .type2 = number("type2"),
      .color = number("color"),
      .des = record.getProperty("des").text(),
      .uuid = record.getProperty("uuid").text(),
      .para1 = record.getProperty("para1").text(),
      .limitTime = number("limitTime"),
      .readyTime = pause > 0 ? record.call("getLastUseTime").integer() + pause : 0,
  };
}

std::string itemText(const std::string& itemId, std::string_view field) {
  return getLang(CCCommonUtilsForLua::getPropById(itemId, field));
}

Ref<PopupView> openItemSource(const std::string& itemId, const Value& param, const std::string& fromView) {
  return openWindow("game.CommonPopup.ItemGetMethodView",
                    {{"itemId", itemId}, {"param", param}, {"fromView", fromView}});
}

Ref<Node> createItemBubble(const std::string& itemId) {
  const Value name = host("CCCommonUtilsForLua").call("getNameById", itemId);
  const std::string description = getLang(CCCommonUtilsForLua::getPropById(itemId, "description"));
  return host("CommonItemDescNode").call("create", name, description).object<Node>();
}

void showItem(Node& place, const std::string& itemId, double side, const Ref<Node>& clip) {
  const auto number = static_cast<int>(Value(itemId).integer());
  const RewardFace face = faceOf(number < 10 ? Reward{.type = number} : Reward{.type = R_GOODS, .id = itemId});
  showIcon(place, {{face.frame, side}, {face.picture, side - 4}});
  const auto area = place.add(make<Node>());
  area->setContentSize({side, side});
  area->setAnchorPoint({0.5, 0.5});
  place.addChild(make<PressTip>(
      area, [itemId] { return createItemBubble(itemId); }, clip, PressTip::Place::AboveFinger));
}

void askHowManyToUse(const std::string& itemId) {
  openHostScreen("ToolNumSelectView", {{"itemId", itemId}, {"opFrom", "0"}, {"targetId", ""}});
}

}  // namespace kingdom
