#pragma once

/// Notifications about heroes. Screens observe what they show and read it anew.
namespace kingdom::HeroNews {

inline constexpr const char* Heroes = "hero_info_refresh";  ///< anything about the player's heroes
inline constexpr const char* Prisoners = "hero_prisoner_info_refresh";
inline constexpr const char* Fragments = "hero_fregment_refresh";  ///< some were bought
inline constexpr const char* Breakthrough = "hero_info_back_breach";
inline constexpr const char* Star = "hero_info_back_upstar";             ///< with the hero's id
inline constexpr const char* ExclusiveSkill = "hero_info_back_upskill";  ///< has a new level; with its id
inline constexpr const char* SkillOnTile = "msg_post_use_skill_result";  ///< was used on a tile of the world

// Refining
inline constexpr const char* RefinedValues = "hero_refine_SX";
inline constexpr const char* RefinedKinds = "hero_refine_CZ";
inline constexpr const char* RefineOpened = "hero_refine_active";
inline constexpr const char* RefineLock = "hero_info_lock_refresh";
inline constexpr const char* RefineTakenBack = "hero_info_back_refresh";

}  // namespace kingdom::HeroNews
