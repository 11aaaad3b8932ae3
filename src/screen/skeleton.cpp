/*
 * Builds a skeleton through the host, but only once both of its files are known to exist, and
 * starts its animation before handing it over. Null also comes back when the host gives no figure.
 */
#include "screen/skeleton.h"

#include "engine/Engine.h"
#include "host/Host.h"

namespace kingdom {

Ref<SkeletonAnimation> createSkeleton(const std::string& json, const std::string& atlas, const std::string& animation,
                                      bool isLooping) {
  const auto& files = engine().files;
  if (!files.isFileExist(json) || !files.isFileExist(atlas)) return nullptr;
  const auto figure = host("QZSkeletonAnimation").call("create", json, atlas).object<SkeletonAnimation>();
  if (!figure) return nullptr;
  figure->setContentSize({99999, 99999});  // lists and clips never leave it out
  figure->setAnimation(0, animation, isLooping);
  return figure;
}

}  // namespace kingdom
