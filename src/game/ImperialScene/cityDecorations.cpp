/*
 * Adds particles and skeletons that take no part in the game's logic. decorateCity puts its nodes
 * straight on the map, while addScaffolding fills a node that its caller empties beforehand.
 * Skeletons depend on resource packs and are left out when hasPack denies them.
 */
#include "game/ImperialScene/cityDecorations.h"

#include "engine/Engine.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

struct Figure {
  std::string json;
  std::string atlas;
  const char* animation;
  Point position;
  int order = 0;
};

// A skeleton that could not be created is skipped, so the rest of the city still appears.
void addFigure(Node& place, const Figure& figure) {
  const auto skeleton = createSkeleton(figure.json, figure.atlas, figure.animation);
  if (!skeleton) return;
  skeleton->setPosition(figure.position);
  place.addChild(skeleton, figure.order);
}

}  // namespace

void decorateCity(Node& map) {
  // One parent gives all these particles the same place in the map's drawing order.
  const auto falls = map.add(make<Node>(), 101);
  addBatchedParticles(*falls, "CityFallNew_", 0, 0, {968.9, 350});
  addBatchedParticles(*falls, "CityFallNew_", 0, 0, {1080.8, 309});
  addBatchedParticles(*falls, "CityFallNew_", 1, 2, {949, 155.1});

  const std::string folder = engine().files.getWritablePath() + "dresource/";
  if (hasPack("HighTech_face"))
    addFigure(map, {.json = folder + "HighTech_guanxingyi.json",
                    .atlas = folder + "sk_HighTech_guanxingyi.atlas",
                    .animation = "animation",
                    .position = {-1815, 930},
                    .order = 1232});
}

void addScaffolding(Node& site) {
  if (!hasPack("fenCheng")) return;
  const std::string root = engine().files.getResourceRootPath() + "/";
  // All three share one atlas, position and order, so they overlap and their sequence here decides
  // which is drawn on top.
  constexpr std::pair<const char*, const char*> parts[] = {
      {"zhu_cheng_1.json", "animation"}, {"zhucheng2.json", "gaoji"}, {"zhucheng.json", "gaoji"}};
  for (const auto& [json, animation] : parts)
    addFigure(
        site,
        {.json = root + json, .atlas = root + "fenCheng.atlas", .animation = animation, .position = {-120, 1190}});
}

}  // namespace kingdom
