#pragma once

#include <functional>

#include "game/hero/Hero.h"

/// What the player does with heroes. Each asks the server: a good reply changes HeroManager and is told by one of
/// heroNews.h, a refusal is shown as a hint.
///
/// `ended` runs once when a request is over, whichever way it went, and at once when there was nothing to ask. Buttons
/// and waits are freed there: recruitHero(id, whileAlive([this] {...})).
namespace kingdom {

using Ended = std::function<void()>;

void recruitHero(const std::string& heroId, Ended ended = {});
/// Spends items of experience.
void feedHero(const std::string& heroId, const std::string& itemUuid, std::int64_t count, Ended ended = {});
void breakThrough(const std::string& heroId, Ended ended = {});
void raiseHeroStar(const std::string& heroId, Ended ended = {});
void raiseExclusiveSkill(const std::string& skillId, Ended ended = {});
/// `price` counts the prices of a hero's fragments from 1.
void buyHeroFragments(const std::string& heroId, int price, std::int64_t count, Ended ended = {});

/// Uses an active skill. For one that brings resources the player is first taken to the world to choose a tile.
void useHeroSkill(const std::string& heroId, const std::string& skillId, Ended ended = {});
/// The tile is chosen: `points` is what the game says of it.
void useWaitingHeroSkill(const Value& points, Ended ended = {});

void raiseHeroTalent(const std::string& heroId, const std::string& talentId, int full, Ended ended = {});
/// With an item for it, or for gold.
void resetHeroTalents(const std::string& heroId, Ended ended = {});

// Refining
void openRefining(const std::string& heroId, Ended ended = {});
void refineValues(const std::string& heroId, std::int64_t times, Ended ended = {});
void refineKinds(const std::string& heroId, Ended ended = {});
/// `place` counts the attributes from 1.
void lockAttribute(const std::string& heroId, int place, bool isLocked, Ended ended = {});
void takeBackRefining(const std::string& heroId, Ended ended = {});

/// Stations a hero in a building, or calls it back. `done` runs when the server has agreed.
void stationHero(const std::string& heroId, const std::string& buildingUuid, std::function<void()> done = {},
                 Ended ended = {});
void withdrawHero(const std::string& heroId, const std::string& buildingUuid, std::function<void()> done = {},
                  Ended ended = {});

// The player's prison
void requestPrisoners(Ended ended = {});
void insultPrisoner(const std::string& ownerUid, const std::string& heroId, HeroInsult insult, Ended ended = {});
void releasePrisoner(const std::string& ownerUid, const std::string& heroId, Ended ended = {});
void executePrisoner(const std::string& ownerUid, const std::string& heroId, Ended ended = {});

// The player's own hero in a foreign prison, or dead
void sacrificeHero(const std::string& heroId, Ended ended = {});
void checkRevival(const std::string& heroId, Ended ended = {});

/// Opens the refining of the last hero that can take it, or the hall when none can.
void openRefiningOfAnyHero();

}  // namespace kingdom
