#pragma once

#include <cstdint>

/// The office that the player holds in the kingdom, from OFFICER_KING to OFFICER_LAST.
namespace kingdom::KingdomOffice {

/// Its number; 0 for none.
std::int64_t own();
bool isKing();
bool hasAny();

}  // namespace kingdom::KingdomOffice
