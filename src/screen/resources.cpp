/*
 * Reads the player's resources from the game's shared data and opens the screen where more can be
 * got. Stamina stands apart: it comes from the world controller and has a maximum, so the public
 * functions branch to it before they reach `owned`. The other types go through `askFor`, which
 * knows where each amount is kept.
 */
#include "screen/resources.h"

#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "host/Host.h"
#include "screen/Observer.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

using namespace WorldResourceType;

namespace {

std::int64_t stamina() { return host("WorldController").call("getInstance").getProperty("currentStamine").integer(); }
std::int64_t mostStamina() { return sharedData().getProperty("worldConfig").getProperty("stamineMax").integer(); }

// The amounts have no common access: four are totals that the game computes by a call, others are
// plain properties. A type added to the game needs a case here only if the general lookup at the
// end does not serve it.
Value askFor(int resType) {
  const Value resources = sharedData().getProperty("resourceInfo");
  switch (resType) {
    case Wood: return resources.call("totalWood");
    case Food: return resources.call("totalFood");
    case Iron: return resources.call("totalIron");
    case Stone: return resources.call("totalStone");
    case Silver: return resources.getProperty("lMoney");
    case Sandstone: return resources.getProperty("sandstone");
    case Carbite: return resources.getProperty("carbite");
    case Marble: return resources.getProperty("marble");
    case Granite: return resources.getProperty("granite");
    case Limestone: return resources.getProperty("limestone");
    default: return host("CCCommonUtilsForLua").call("getCurResourceByType", resType);
  }
}

Value owned(int resType) {
  // Some are items.
  return readBy({MSG_CITY_RESOURCES_UPDATE, MSG_TOOL_CHANGE}, [resType] { return askFor(resType); });
}

// Null marks a type without a bound amount, which `boundResource` turns into an empty answer. That
// differs from 0, a type that can be bound but of which the player has none.
const char* boundProperty(int resType) {
  switch (resType) {
    case Wood: return "lWood_bind";
    case Food: return "lFood_bind";
    case Iron: return "lIron_bind";
    case Stone: return "lStone_bind";
    default: return nullptr;
  }
}

}  // namespace

// A `Stamina` passed on to `owned` would end in the general lookup and not at the world
// controller.
std::int64_t ownedResource(int resType) { return resType == Stamina ? stamina() : owned(resType).integer(); }

std::string resourceName(std::int64_t resType) {
  return host("CCCommonUtilsForLua").call("getResourceNameByType", resType).text();
}

std::string resourceIcon(std::int64_t resType) {
  return host("CCCommonUtilsForLua").call("getResourceIconByType", resType).text();
}

std::string resourceText(int resType) {
  // Reads as current and maximum, such as "80/100"; other resources have no maximum and get a
  // single number.
  if (resType == Stamina) return std::to_string(stamina()) + "/" + std::to_string(mostStamina());
  return CC_ITOA_K(owned(resType).number());
}

std::optional<std::int64_t> boundResource(int resType) {
  const char* property = boundProperty(resType);
  if (!property) return std::nullopt;
  return sharedData().getProperty("resourceInfo").getProperty(property).integer();
}

// Holds above the maximum too: 120 of 100 is full.
bool isStaminaFull() { return stamina() >= mostStamina(); }

void openResourceSource(int resType, Value purpose, bool asWindow) {
  // The switch decides which arguments count: `asWindow` matters only for the first screen, and
  // `purpose` goes only to the host's, with the type added as "priceType".
  if (isTestPlatformAndServer("use_res_tool_ui")) {
    constexpr const char* path = "game.CommonPopup.UseResToolView";
    asWindow ? openWindow(path, {{"resType", resType}}) : openPanel(path, {{"resType", resType}});
  } else {
    openHostScreen("UseResToolView", purpose.set("priceType", resType));
  }
}

}  // namespace kingdom
