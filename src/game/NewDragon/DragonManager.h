#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "CommonLib/Singleton.h"
#include "engine/Scheduler.h"
#include "game/NewDragon/DragonInfo.h"

namespace kingdom {

/// The layer's own copy of the player's dragons, from which it tells the game what the active one's skills give. The
/// game keeps it up to date by calling its operations by name; the screens ask DragonController.
class DragonManager : public Singleton<DragonManager> {
 public:
  ~DragonManager();

  /// The player has come: takes the dragons and skills of the log-in data, and watches over the active dragon.
  void init(const Value& params);
  /// The player leaves. The tuning table stays.
  void forget();
  void initDragonDataConfig(const Value& params);
  /// An entry of the tuning table, "k2", or the fallback.
  double getDataConfig(std::string_view key, double fallback) const;

  // What the server tells
  void initDragonInfo(const Value& params);
  void initDragonSkillInfo(const Value& params);
  const DragonInfo& createDragonInfo(const Value& record);
  const DragonSkillInfo& createDragonSkillInfo(const Value& record);
  void refreshDragonInfo(const Value& record);
  void addNewDragonInfo(const Value& record);
  void updateActiveDragonInfo(const Value& params);
  void updateDragonNickName(const Value& params, bool share);
  void refreshDragonSkillByUuid(const std::string& uuid, const std::string& skills);
  void removeDragonSkillInfoByUuid(const std::string& uuid) { skills.erase(uuid); }
  void setDragonMarchState(const Value& params);
  void initDragonEffect();
  /// Takes whatever the reply to a request holds.
  void readReply(const Value& params, const Value& request);

  // Questions. Null when there is none.
  const DragonInfo* getDragonInfoByUuid(const std::string& uuid) const;
  const DragonInfo* getDragonInfoByBaseId(const std::string& baseId) const;
  const DragonInfo* getActiveDragonInfo() const;
  const DragonSkillInfo* getDragonSkillInfoByUuid(const std::string& uuid) const;
  /// What the active dragon's skills give to an effect.
  double getDragonBuffByEffNum(int effect) const;
  bool canCommunicate(const std::string& uuid, int commType) const;
  bool getIntimacyTipsFlag(const std::string& uuid) const;
  bool getExploreRewardTipsFlag(const std::string& uuid) const;
  struct Trip {
    double hours = -1;
    double intimacy = -1;  ///< that it asks for
  };
  static Trip getExploreTimeAndLimit(std::int64_t exploreType);
  static double getDragonSkillValueByItemId(const std::string& itemId, double skillLevel);
  static std::string getFristTargetName(std::int64_t soilderType);
  static std::string getDragon3DTexture(const std::string& package, const std::string& texture);
  struct EggFiles {
    std::string json;
    std::string atlas;
  };
  static EggFiles getDragonEggJsonAndAtlas(const std::string& package);

  // Requests to the server. One that lacks what it is about sends nothing.
  void updateDragonInfo();
  void updateDragonInfoByUuid(const std::string& uuid);
  void changeActiveDragon(const std::string& uuid);
  void speedUpDragonEgg(const std::string& uuid, const std::string& itemUuid, std::int64_t count);
  void handleClickDragon();
  void clickDragonBubble();
  void startHatchingDragon();
  void dragonHatchingFinish(const std::string& uuid);
  void addIntimacyByType(const std::string& uuid, std::int64_t commType);
  void addIntimacyByUsingTool(const std::string& uuid, const std::string& itemUuid, std::int64_t count);
  void sendDragonToExplore(const std::string& uuid, std::int64_t exploreType);
  void callBackDragonFromExplore(const std::string& uuid);
  void getExploreReward(const std::string& uuid, bool share);
  void addDragonExp(const std::string& uuid, bool gold, std::int64_t count);
  void upgradeDragon(const std::string& uuid);
  void upgradeDragonSkill(const std::string& skillUuid, const Value& materials);
  void replaceDragonSkill(const std::string& skillUuid, const std::string& replaceUuid, const std::string& dragonUuid);
  void dragonChangeNickName(const std::string& uuid, const std::string& name, bool share);
  void checkDragonNickName(const std::string& name);

 private:
  void onEnterFrame();
  void addEffects(const DragonInfo& dragon);

  std::map<std::string, DragonInfo> dragons;  ///< by kind, with those that the player can still get
  std::map<std::string, DragonSkillInfo> skills;
  std::map<int, double> effects;
  Value config;
  Scheduler::EntryId entry = Scheduler::none;
  double eggAskedAt = 0;  ///< when the server was asked whether the active dragon's egg has hatched
};

}  // namespace kingdom
