#pragma once

#include "host/ReferenceHost.h"

/// The sample game's shop. The sample data's "packs" are its records: what is paid for is delivered and marked as
/// bought. Those that are month cards, "monthCards", run from then on. A pack may say what the game then shows as
/// bought, its "thanks".
namespace kingdom {

/// The shop takes a moment. The player pays unless the sample data say "cancelsPayments". Of a pack with options the
/// chosen one is delivered, counted from 0.
void sellPack(ReferenceHost& host, const std::string& packId, std::size_t option = 0);

}  // namespace kingdom
