/*
 * Picks the ids of title, heading and body for a page of text, and for a hero or dragon also the
 * picture behind it, whose texts do not depend on the kind.
 */
#include "game/civilization/prestige/introduction/introductionTexts.h"

#include <cstddef>

namespace kingdom {

IntroductionText introductionText(TextPageNumber page, TextKind kind, bool isDragon) {
  const bool isStory = kind == TextKind::Background;
  const char* heading = isStory ? "5530102" : "149926";
  switch (page) {
    case TextPageNumber::Civilization: return {"5530101", heading, "5530103"};
    case TextPageNumber::Unit1:
    case TextPageNumber::Unit2:
    case TextPageNumber::Unit3: {
      const auto& all = isDragon ? introducedDragons : introducedHeroes;
      // Relies on the three unit pages having consecutive numbers: Unit2 is 3, less 2 for Unit1,
      // gives index 1.
      const auto& unit = all.units[static_cast<std::size_t>(page) - static_cast<std::size_t>(TextPageNumber::Unit1)];
      return {unit.name, all.storyTitle, unit.story, unit.silhouette};
    }
    case TextPageNumber::SiegeArmy: return {"149923", heading, "149924"};
    case TextPageNumber::Mine: return {"149925", heading, isStory ? "149927" : "149928"};
    case TextPageNumber::Kingdom: heading = isStory ? "5530120" : "5530122"; break;
  }
  return {"5530119", heading, isStory ? "5530121" : "5530123"};
}

}  // namespace kingdom
