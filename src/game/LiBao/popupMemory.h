#pragma once

#include <string>
#include <vector>

#include "value/Value.h"

/// What the pop-up with gift packs remembers of a player for a while: until the end of the hour, or of however long the
/// game's slots of time are.
namespace kingdom::popupMemory {

/// Whether a time of the world lies in the slot that runs now.
bool isNow(double time);

/// The packs of a log-in: what is new since the last joins the packs that pop up.
void logIn(const Value& records);
/// Notes that a pack has popped up.
void count(const std::string& packId);
/// How often a pack has popped up in this slot.
std::int64_t countOf(const std::string& packId);

/// The pack that pops up next, as the game keeps it; "" for none.
std::string nextPack();
void setNextPack(const std::string& packId);

}  // namespace kingdom::popupMemory
