#pragma once

namespace kingdom {

/// The life of a dragon.
enum class DragonState { UnActive, Hatching, Hatched, Normal };

/// The exchanges that raise a dragon's intimacy. The number is also the place in the lists of the tables.
enum class DragonIntimacyType { Greet, Chat, HandShake, Fondle };
inline constexpr int dragonIntimacyTypes = 4;

enum class DragonExploreState { Resting, Exploring, Rewarding };

enum class DragonSkillState { NotObtain, Idle, Using };

/// Effects that concern dragons. The first four and the four cooldowns stand in the order of DragonIntimacyType.
namespace DragonEffectNum {
inline constexpr int GreetIntimacy = 481;
inline constexpr int ChatIntimacy = 482;
inline constexpr int HandShakeIntimacy = 483;
inline constexpr int FondleIntimacy = 484;
inline constexpr int IntimacyDecrease = 485;
inline constexpr int PowerEnhance = 487;       ///< percent of the attack
inline constexpr int CritDamageEnhance = 488;  ///< points
inline constexpr int CritRateEnhance = 489;    ///< points
inline constexpr int GreetCd = 490;
inline constexpr int ChatCd = 491;
inline constexpr int HandShakeCd = 492;
inline constexpr int FondleCd = 493;
inline constexpr int ExploreLimit = 494;  ///< taken off the intimacy that a trip asks for
}  // namespace DragonEffectNum

/// The kinds of soldiers that a dragon attacks first.
enum class SoilderDetailType {
  Infantry = 1,
  Pikeman,
  Cavalry,
  CavalryArcher,
  Archer,
  Crossbowman,
  Catapult,
  BatteringRam,
};

}  // namespace kingdom
