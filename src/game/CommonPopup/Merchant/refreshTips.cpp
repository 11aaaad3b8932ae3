/*
 * Decides whether a player gets a question before renewing the merchant's offers, and keeps the
 * facts for it in the user defaults. refreshTip changes the warnings of the memory it is given but
 * does not store them, so the change outlasts that object only if save is called.
 */
#include "game/CommonPopup/Merchant/refreshTips.h"

#include "engine/Engine.h"

namespace kingdom {

namespace {
constexpr const char* dayKey = "merchante.fresh.key";
constexpr const char* costKey = "merchante.fresh.cost";
constexpr const char* warningsKey = "merchante.fresh.show.flag";
}  // namespace

RefreshMemory RefreshMemory::load() {
  const UserDefault& stored = engine().defaults;
  return {stored.getStringForKey(dayKey), stored.getIntegerForKey(costKey), stored.getIntegerForKey(warningsKey)};
}

void RefreshMemory::save() const {
  UserDefault& stored = engine().defaults;
  stored.setStringForKey(dayKey, day);
  stored.setIntegerForKey(costKey, cost);
  stored.setIntegerForKey(warningsKey, warnings);
}

RefreshTip refreshTip(const RefreshState& state, RefreshMemory& memory) {
  if (state.hasBest) return RefreshTip::BestIsThere;
  // A day counts as new only beyond a margin of 0.1: with 86400 stored, a tomorrow of 86400 is the
  // same day, 172800 another.
  const bool isNewDay = state.tomorrow > state.now && static_cast<double>(state.tomorrow) > toNumber(memory.day) + 0.1;
  if (!memory.day.empty() && isNewDay) return RefreshTip::FirstOfDay;

  const RefreshTip otherwise = memory.day.empty() ? RefreshTip::FirstOfDay : RefreshTip::None;
  // The first check uses up the first warning even if the price is unchanged.
  if (memory.warnings == 0) {
    memory.warnings = 1;
    return memory.cost != state.cost ? RefreshTip::PriceChanged : otherwise;
  }
  if (memory.warnings != 1 || state.cost <= state.highCost) return otherwise;
  memory.warnings = 2;
  return RefreshTip::PriceChanged;
}

}  // namespace kingdom
