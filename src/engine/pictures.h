#pragma once

#include <functional>
#include <string_view>

#include "engine/FrameCache.h"

namespace kingdom {

/// Has the game load one of its own pictures; null when it has none of that name. The layer's start sets it.
extern std::function<Ref<SpriteFrame>(std::string_view name)> gamePicture;

/// The picture of that name: from a sheet that the layer has loaded itself, or the game's; null when there is none.
Ref<SpriteFrame> findPicture(std::string_view name);

}  // namespace kingdom
