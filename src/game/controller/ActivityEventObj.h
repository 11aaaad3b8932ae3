#pragma once

#include <string>

#include "engine/FrameCache.h"
#include "game/controller/activityStage.h"
#include "value/Value.h"

/// What the layer knows to do with every activity object, whoever made it: the game or ActivityEventObjForLua.
namespace kingdom::ActivityEventObj {

/// Loads the pictures that came with the event.
void loadResource(const Value& activity);
/// The advert and the icon; null when none of the names that they may have is a picture.
Ref<SpriteFrame> getAdFrame(const Value& activity);
Ref<SpriteFrame> getIconFrame(const Value& activity);
/// The advert, or the usual picture where there is none; null when the game lacks that, too.
Ref<SpriteFrame> advertOf(const Value& activity);
/// Puts the advert into a place that cuts off what sticks out, so far beside its middle. Nothing without an activity.
void showAdvert(Node& place, const Value& activity, Point besideMiddle = {});
/// The pack of pictures that can be downloaded for it.
std::string getDyResName(const Value& activity);

StageAndTime getCurActivityStageAndLeftTime(const Value& activity);
std::string getGameTickStr(const Value& activity);

}  // namespace kingdom::ActivityEventObj
