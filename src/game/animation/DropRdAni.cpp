/*
 * Lets 28 figures fall one after another while a sound repeats, then removes the whole node.
 * create picks the animation and sound by reward type; entering the scene starts three independent
 * actions for the drops, the end and the sound.
 */
#include "game/animation/DropRdAni.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"

namespace kingdom {

Ref<DropRdAni> DropRdAni::create(int rewardType) {
  const auto animation = make<DropRdAni>();
  const auto plays = [&](const char* cell, const char* music) {
    animation->cellName = cell;
    animation->musicName = music;
  };
  switch (rewardType) {
    case R_GOLD: plays("ActivitiesCoin", "ui_reward"); break;
    case R_WOOD: plays("wood", "ui_woodreward"); break;
    case R_FOOD: plays("food", "ui_foodreward"); break;
    case R_IRON: plays("Iron", "harvest_iron"); break;
    case R_STONE: plays("Stone", "harvest_mithril"); break;
    // An unknown type leaves both names empty: the figures are still added, but without an
    // animation, and no sound plays.
    default: break;
  }
  // This reseeds the engine's shared generator, which dropPoints and the pauses in onEnter draw
  // from.
  engine().random.seed(static_cast<std::uint64_t>(getTimeStamp()));
  return animation;
}

std::vector<Point> DropRdAni::dropPoints() {
  constexpr int rows = 7;
  constexpr int spread = 20;
  const auto jitter = [] { return static_cast<double>(engine().random.integer(-spread, spread)); };
  std::vector<Point> points;
  for (int row = 0; row < rows; ++row) {
    for (int i = 0; i <= row; ++i) {
      // Before the jitter of up to 20 either way, row 0 has one point at 320, 100, and row 6 has
      // seven from x 80 to 560 at y 40.
      const double x = 320 - 40 * row + 80 * i + jitter();
      points.push_back({x, 100 - 10 * row + jitter()});
    }
  }
  return points;
}

void DropRdAni::onEnter() {
  // Entering again starts the shower anew instead of running two at once.
  stopAllActions();
  ActionList drops;
  for (const Point point : dropPoints()) {
    drops.push_back(callFunc([this, point] { drop(point); }));
    // About half of the drops come together with the next one. Even if all 28 pause, that is 2.8
    // seconds, so the last still falls before the node goes after 3.
    drops.push_back(delay(engine().random.chance(0.5) ? 0.1 : 0));
  }
  runAction(sequence(std::move(drops)));
  runAction(sequence({delay(3), removeSelf()}));
  if (musicName.empty()) return;
  runAction(repeatForever(sequence({delay(0.2), callFunc([this] { playSound(musicName); })})));
}

void DropRdAni::drop(Point point) {
  const auto figure = host("QZSkeletonAnimation")
                          .call("create", "Spine/World/DropRdCCB.json", "Imperial/DropRdCCB.atlas")
                          .object<SkeletonAnimation>();
  if (!figure) return;
  figure->setPosition(point + (CCCommonUtilsForLua::isIosAndroidPad() ? Point{75, 800} : Point{30, 600}));
  addChild(figure);
  if (!cellName.empty()) figure->setAnimation(0, cellName, false);
}

}  // namespace kingdom
