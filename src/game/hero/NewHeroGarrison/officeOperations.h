#pragma once

#include "game/hero/HeroOffices.h"
#include "game/hero/heroOperations.h"

/// What the player does with offices. A good reply changes the offices of HeroManager.
namespace kingdom {

/// Told when the server has said who holds which post.
inline constexpr const char* officesNews = "HeroOffice_Info_Refresh";

void requestOffices();
/// A hero takes a post, and leaves the one that it had. HeroNews::Heroes tells of it.
void appointHero(const std::string& heroId, const std::string& officeId, HeroOffice::Post post);
/// A hero leaves its post.
void dismissHero(const std::string& heroId);

}  // namespace kingdom
