#pragma once

namespace kingdom {

/// The cave around a dragon's layers. A layer finds it with ancestor<DragonCave>(); the notification
/// "msg_dragon_cave_return" closes the open one, too.
///
/// "game.NewDragon.DragonCave_New" is opened with the dragon's "uuid" and, as text under "layer", with the path of the
/// layer that is open from the start.
class DragonCave {
 public:
  static constexpr const char* information = "game.NewDragon.DragonInfo_New";
  static constexpr const char* skills = "game.NewDragon.DragonSkill_New";
  static constexpr const char* talents = "game.NewDragon.DragonActiveSkillView";
  static constexpr const char* intimacy = "game.NewDragon.DragonFriendly_New";

  virtual ~DragonCave() = default;
  /// Puts a layer in the place of the open one. Only grown dragons have any, and a dragon of the last level has no
  /// `information`.
  virtual void openLayer(const char* path) = 0;
  virtual void closeLayer() = 0;
};

}  // namespace kingdom
