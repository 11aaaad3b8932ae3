#pragma once

/// Numbers and names that the game and the layer share. Values that only have to differ are our own.
namespace kingdom {

/// What a reward is (RewardTypeConfig).
enum RewardType { R_WOOD = 0, R_FOOD = 1, R_IRON = 2, R_STONE = 3, R_GOLD = 5 };

enum SceneId { SCENE_ID_MAIN = 1, SCENE_ID_WORLD = 11 };

/// The layers of a scene, from the back.
inline constexpr int LEVEL_SCENE = 0;

inline constexpr int FUN_BUILD_HALLOFHERO_ID = 469000;

}  // namespace kingdom
