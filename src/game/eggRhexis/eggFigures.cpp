/*
 * Builds the moving figures of the egg event from one shared skeleton file and a chosen atlas, and
 * plays a hammer blow whose callback fires a single time.
 */
#include "game/eggRhexis/eggFigures.h"

#include "engine/Engine.h"
#include "screen/skeleton.h"

namespace kingdom {

Ref<SkeletonAnimation> createEggFigure(const std::string& atlas, const std::string& animation, bool isLooping) {
  const std::string root = engine().files.getResourceRootPath() + "/";
  return createSkeleton(root + "Spine/other/zadan.json", root + atlas, animation, isLooping);
}

Ref<SkeletonAnimation> swingHammer(Node& place, const std::string& atlas, const std::string& animation,
                                   std::function<void()> hit) {
  constexpr int inFront = 100;
  const auto hammer = createEggFigure(atlas, animation, false);
  if (!hammer) {
    hit();
    return nullptr;
  }
  // Both handlers below share this one holder. The first to fire takes the callback out and leaves
  // null, so a blow that sends "hit" and then completes still runs it once.
  const auto once = std::make_shared<std::function<void()>>(std::move(hit));
  const auto strike = [once] {
    if (const auto first = std::exchange(*once, nullptr)) first();
  };
  hammer->setEventHandler([strike](const std::string& event) {
    if (event == "hit") strike();
  });
  // One that doesn't tell when it hits does so at its end.
  hammer->setCompleteHandler([strike, hammer = weakTo(*hammer)](const std::string&) {
    if (const auto ended = hammer.lock()) ended->removeFromParent();
    strike();
  });
  return place.add(hammer, inFront);
}

}  // namespace kingdom
