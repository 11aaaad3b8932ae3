/*
 * Draws a skill as two pictures, the frame for its quality and then its icon, and turns the latter
 * grey on request.
 */
#include "game/NewDragon/skillIcon.h"

#include "CommonLib/externPlus.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

void showSkillIcon(Node& place, const std::string& skillId, const SkillIcon& look) {
  const std::int64_t quality = wholeNumber(CCCommonUtilsForLua::getPropById(skillId, "quality"));
  const std::string frame = look.isSquare ? qualityFrame(quality)
                                          : host("CCCommonUtilsForLua").call("getToolCircleBgByColor", quality).text();
  const std::string icon = iconById(skillId);
  showIcon(place, {{frame, look.frameSide}, {knownPicture(icon, "dragon_skill_1.png"), look.side}});
  // Greys the last child alone, and the test for emptiness keeps back() from being called on a
  // place without children.
  if (look.isGray && !place.getChildren().empty()) CCCommonUtilsForLua::setSpriteGray(place.getChildren().back(), true);
}

}  // namespace kingdom
