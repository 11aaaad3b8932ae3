#pragma once

#include <array>

/// What the introduction to civilizations tells, as ids of texts and names of pictures.
namespace kingdom {

/// A hero or dragon that belongs to a civilization.
struct IntroducedUnit {
  const char* name;
  const char* story;
  const char* head;        ///< its picture among the others
  const char* figure;      ///< and alone: the id of a hero, or the picture of a dragon
  const char* silhouette;  ///< behind its story
};

struct IntroducedUnits {
  const char* title;
  const char* storyTitle;
  std::array<IntroducedUnit, 3> units;
};

inline constexpr IntroducedUnits introducedHeroes{
    "5530104",
    "5530108",
    {{{"5530105", "5530109", "hero_head_12.png", "53511", "hero_body_12.png"},
      {"5530106", "5530110", "hero_head_11.png", "53510", "hero_body_11.png"},
      {"5530107", "5530111", "hero_head_10.png", "53509", "hero_body_10.png"}}}};

inline constexpr IntroducedUnits introducedDragons{
    "5530124",
    "5530115",
    {{{"5530112", "5530116", "dragon_ice.png", "guide_dragon_ice.png", "guide_dragon_ice.png"},
      {"5530113", "5530117", "dragon_water.png", "guide_dragon_water.png", "guide_dragon_water.png"},
      {"5530114", "5530118", "dragon_japan.png", "guide_dragon_japan.png", "guide_dragon_japan.png"}}}};

/// A page of text.
struct IntroductionText {
  const char* title;
  const char* heading;
  const char* body;
  const char* picture = "";  ///< that shines through behind it
};

/// Pages of text by the numbers that the game knows them by. A hero or a dragon has one of the three `Unit` pages.
enum class TextPageNumber { Civilization = 1, Unit1 = 2, Unit2 = 3, Unit3 = 4, SiegeArmy = 5, Mine = 6, Kingdom = 7 };
enum class TextKind { Background = 1, HowToPlay = 2 };
IntroductionText introductionText(TextPageNumber page, TextKind kind, bool isDragon);

}  // namespace kingdom
