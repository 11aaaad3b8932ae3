#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "game/NewDragon/DragonConst.h"
#include "value/Value.h"

namespace kingdom {

/// A dragon as the game describes it at the moment of asking. Times are in seconds of the server's clock.
struct Dragon {
  std::string uuid;
  std::string baseId;  ///< the row of its kind
  std::string itemId;  ///< the row of its level
  std::int64_t level = 0;
  std::int64_t exp = 0;
  std::int64_t power = 0;
  std::int64_t order = 0;
  DragonState state = DragonState::UnActive;
  bool isActive = false;  ///< of all dragons one is
  bool inMarch = false;
  double intimacy = 0;
  double intimacyLimit = 0;
  /// The exchanges by DragonIntimacyType.
  struct Exchange {
    bool isOpen = false;
    double cooldownEnd = 0;
    bool operator==(const Exchange&) const = default;
  };
  std::array<Exchange, dragonIntimacyTypes> exchanges;
  double hatchFinishTime = 0;
  DragonExploreState exploreState = DragonExploreState::Resting;
  double exploreEndTime = 0;
  Value exploreReward;              ///< as the server lists rewards
  std::string name;                 ///< the id of a text
  std::string nickName;             ///< given by the player, or ""
  std::vector<std::string> skills;  ///< uuids

  bool isGrown() const { return state == DragonState::Normal; }
  /// When its egg will have hatched or it will be back from a trip; 0 when neither is awaited.
  std::int64_t getReadyTime() const;
  bool operator==(const Dragon&) const = default;
};

/// A skill of a dragon that the player owns.
struct DragonSkill {
  std::string uuid;
  std::string itemId;  ///< its row
  std::int64_t level = 0;
  std::int64_t maxLevel = 0;
  std::int64_t exp = 0;  ///< within the level
  std::int64_t totalExp = 0;
  int index = -1;  ///< the slot, from 0 on; -1 when no dragon wears it
  DragonSkillState state = DragonSkillState::Idle;
  std::int64_t quality = 0;
  bool isSpecial = false;
  std::int64_t strengthenLevel = 0;
  std::string ownerId;   ///< the kind of the dragon that wears it
  std::string learners;  ///< the kinds that can learn it; "all" for every dragon
  std::string description;
};

/// The game's dragons. A request answers nothing: a notification tells that something has changed, and the screens ask
/// again. "msg_dragon_refresh_view" and "msg_dragon_active_changed" tell it of dragons, "dragonSkill_refresh_view" of
/// skills.
namespace DragonController {

std::optional<Dragon> getDragonInfoByUuid(const std::string& uuid);
std::optional<Dragon> getDragonInfoByIndex(int index);
std::optional<Dragon> getActiveDragonInfo();
/// All that the player has, in the game's order.
std::vector<Dragon> getDragons();
/// The place in the game's list, by which some operations know a dragon.
int getDragonIndexByUuid(const std::string& uuid);

std::optional<DragonSkill> getDragonSkillInfoByUuid(const std::string& uuid);
std::vector<DragonSkill> getDragonSkills();
/// The level from which on a dragon can use a slot.
std::int64_t getDragonSkillUnlockLevel(const std::string& dragonUuid, int slot);
/// The number in the description of a skill.
double getDragonSkillDescValue(const std::string& skillId, std::int64_t level);
/// The part of its experience that a consumed skill passes on.
double getDragonSkillFeedShare();

std::string getFristTargetName(std::int64_t soldierKind);
/// Does the dragon wait for the player: with an exchange, or with what it found on a trip?
bool getIntimacyTipsFlagByUuid(const std::string& uuid);
bool getExploreRewardTipsFlag(int index);
/// How long a trip of a type takes, in hours, and whether the dragon's intimacy suffices for it.
double getExploreCDByType(int type);
bool overExploreIntimacyLimit(int index, int type);
std::string getDragon3DTexture(const std::string& package, const std::string& texture);
std::string getDragonTexture();

// Requests

void updateDragonInfo();
void updateDragonInfoByUuid(const std::string& uuid);
void changeActiveDragon(const std::string& uuid);
/// Opens a hatched egg.
void dragonHatchingFinish(const std::string& uuid);
void addIntimacyByType(const std::string& uuid, DragonIntimacyType type);
/// "msg_nickname_checked" tells "exist", -1 when the name is taken, and "length".
void checkDragonNickName(const std::string& name);
/// "msg_nickname_changed" tells that it is done.
void dragonChangeNickName(const std::string& uuid, const std::string& name, bool share);
/// Hands the game what the server has answered about a dragon.
void synchronizeDragonData(const Value& reply);

// Until one of these has changed the dragon, `isAsked(uuid)` is true and none other of them is sent for it.

void upgradeDragon(const std::string& uuid);
void addDragonExp(const std::string& uuid, bool withGold);
void sendDragonToExplore(const std::string& uuid, int type);
void callBackDragonFromExplore(const std::string& uuid);
void getExploreReward(const std::string& uuid, bool share);
void addIntimacyByUsingTool(const std::string& uuid, const std::string& itemId, std::int64_t count);

// The same holds for all changes of skills together, so that none is fed or learnt twice: `isAsked(skillChange)`.

inline constexpr const char* skillChange = "dragonSkills";

void upgradeDragonSkill(const std::string& skillUuid, const std::vector<std::string>& consumed);
void replaceDragonSkill(const std::string& oldSkill, const std::string& newSkill, const std::string& dragonUuid);

}  // namespace DragonController

}  // namespace kingdom
