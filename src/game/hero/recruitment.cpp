/*
 * Decides what a hero costs to recruit and where to send a player who lacks it. recruitNeed weighs
 * the hero's table fields against the player's civilization or bag. recruitOrSeek acts on the
 * result: it recruits at once, opens the civilization's panel, or hands over to seekFragments.
 */
#include "game/hero/recruitment.h"

#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "game/hero/heroNews.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Only a single entry with two fields is a recipe: "77;30" gives 30 of item 77. Any other shape
// gives an empty cost.
HeroCost recipeOf(const Hero& hero) {
  const auto parts = fields(hero.field("need_pieces"));
  if (parts.size() != 1 || parts[0].size() != 2) return {};
  return {parts[0][0], wholeNumber(parts[0][1])};
}

std::int64_t neededPrestige(const Hero& hero) { return wholeNumber(hero.field("reputation_level"), 1); }

}  // namespace

OwnCivilization ownCivilization() {
  auto& civilization = CivilizationController::getInstance();
  return {.isOpen = civilization.getFunOpen(),
          .type = civilization.getCivilizationType(),
          .prestige = civilization.getCurCivilizationPrestigeLevel()};
}

std::int64_t civilizationOf(const Hero& hero) { return wholeNumber(hero.field("faction")); }

RecruitNeed recruitNeed(const Hero& hero) {
  RecruitNeed need{.fragments = recipeOf(hero)};
  const auto own = ownCivilization();
  const std::int64_t civilization = civilizationOf(hero);
  // Civilization goes before fragments. A hero that has one is not recruited by fragments while
  // civilizations are open, even if it has a recipe.
  if (own.isOpen && civilization != 0) {
    const std::int64_t level = neededPrestige(hero);
    auto& tables = CivilizationController::getInstance();
    const bool isOwn = own.type == civilization;
    need.kind = isOwn ? RecruitNeed::Prestige : RecruitNeed::OtherCivilization;
    // With level 3 needed, prestige 3 is enough in the hero's own civilization, and no prestige is
    // enough in another.
    need.isMet = isOwn && own.prestige >= level;
    need.civilization = tables.getCivilizationNameByType(civilization);
    // A level without a row leaves the prestige's name empty.
    if (const auto* row = tables.getReputationLevelDatabyLevel(level)) need.prestige = getLang(row->dialog);
    need.prestigeIcon = tables.getIconNameByLevel(level);
  } else if (need.fragments) {
    need.kind = RecruitNeed::Fragments;
    need.held = itemCount(need.fragments.itemId);
    need.isMet = need.held >= need.fragments.count;
  }
  return need;
}

void recruitOrSeek(const Hero& hero) {
  // He may have joined while a screen still offers him.
  if (hero.isOwned) return CCSafeNotificationCenter::postNotification(HeroNews::Heroes);
  const RecruitNeed need = recruitNeed(hero);
  if (need.isMet) return recruitHero(hero.id);
  if (need.kind == RecruitNeed::Prestige || need.kind == RecruitNeed::OtherCivilization) {
    // Prestige cannot be sought like an item, so both kinds lead to the same panel. A hero with no
    // need at all falls to the other branch.
    openPanel("game.civilization.prestige.CivilizationView");
  } else {
    seekFragments(hero);
  }
}

void seekFragments(const Hero& hero) {
  // The order matters: while "general_sale" is closed the bag opens, whatever "hero_get" says. The
  // purchase view is left for when only "general_sale" is open.
  if (!isFunOpenByKey("general_sale")) {
    host("LuaController").call("openBagView", 1);
  } else if (isFunOpenByKey("hero_get")) {
    openItemSource(recipeOf(hero).itemId, hero.id);
  } else {
    openPanel("game.hero.HeroBuyFragmentView", {{"heroId", hero.id}});
  }
}

}  // namespace kingdom
