/*
 * Looks up the period's end at each tick and asks once it has passed, then at intervals while it
 * stays past.
 */
#include "screen/PeriodEnd.h"

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

PeriodEnd::PeriodEnd(std::function<std::int64_t()> look, std::function<void()> ask, std::int64_t (*clock)())
    : Ticker(1, [this] { check(); }), look(std::move(look)), ask(std::move(ask)), clock(clock) {}

void PeriodEnd::check() {
  constexpr std::int64_t pause = 15;
  const std::int64_t end = look();
  const std::int64_t now = clock();
  if (end <= 0 || now <= end) return;
  // With `askedAt` 100, an end of 90 was already asked about, while 120 is a new period and is
  // asked about without waiting.
  const bool isRepeated = askedAt >= end;
  if (isRepeated && now - askedAt < pause) return;
  askedAt = now;
  isRepeated ? askQuietly(ask) : ask();
}

}  // namespace kingdom
