/*
 * Keeps three lists for each player in the engine's stored defaults: the packs known, those that
 * pop up, and those that have popped up. recall() and remember() share one format, the time of
 * writing followed by ids, all joined by commas, and a list counts only within its slot of time.
 * logIn() finds packs that are new since the last list, lets addPopups() merge them into the
 * game's own list, and then stores what is known now.
 */
#include "game/LiBao/popupMemory.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

namespace {

using Ids = std::vector<std::string>;

constexpr const char* knownPacks = "LocalAllExchangeListKey";
constexpr const char* popupPacks = "LocalGoldExchangeKey";
constexpr const char* popupCounts = "LocalPopItemCountKey";

/// The texts that a player's entry holds since this slot began; nothing when it is older.
std::optional<Ids> recall(const char* entry) {
  // The player's name is part of the key, so players on one device don't share their lists.
  const std::string stored = engine().defaults.getStringForKey(entry + GlobalDataCtr::getPlayerName());
  Ids texts = CCCommonUtilsForLua::splitString(stored, ",");
  if (!popupMemory::isNow(toNumber(texts[0]))) return std::nullopt;
  texts.erase(texts.begin());
  return texts;
}

void remember(const char* entry, const Ids& texts) {
  std::string stored = std::to_string(getWorldTime());
  for (const auto& text : texts) stored += "," + text;
  engine().defaults.setStringForKey(entry + GlobalDataCtr::getPlayerName(), stored);
}

/// The game's list of the packs that pop up, to be changed in place.
Value popupList() {
  Value list = host("LiBaoController").call("getGoldExchangeArray");
  if (list) return list;
  list = Value::list();
  host("LiBaoController").call("getInstance").call("setGoldExchangeArray", list);
  return list;
}

/// The game starts with an empty list each time and gets back what stood in it before.
Ids currentPopups(const Value& list) {
  Ids ids;
  for (const auto& id : list.items()) ids.push_back(id.text());
  // The game's list wins while it holds anything, and the stored one is used only when it is
  // empty.
  if (!ids.empty()) return ids;
  auto former = recall(popupPacks);
  if (!former || former->empty()) return {};
  // The first stored id is the pack to show next, not part of the list. It goes back to the game
  // and is taken off before the rest is returned.
  popupMemory::setNextPack(former->front());
  former->erase(former->begin());
  return *former;
}

void addPopups(const Ids& fresh) {
  const auto& catalogue = LiBaoController::getInstance();
  if (!catalogue.hasPacks()) return;  // every pack would look like one that has gone
  Value list = popupList();
  Ids ids = currentPopups(list);
  if (ids.empty()) return;
  for (const auto& id : fresh) {
    const auto pack = catalogue.pack(id);
    // Packs that belong to a group, are missing from the catalogue or are listed already are
    // passed over.
    if (pack && pack->groupType.empty() && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
  }
  // Must come before the sort, which looks up each id and reads the pack's weight without a check.
  std::erase_if(ids, [&](const std::string& id) { return !catalogue.pack(id); });
  // The heaviest comes first, a pack without a weight counts as 0, and equal ones keep their
  // order.
  std::ranges::stable_sort(ids, std::greater(),
                           [&](const std::string& id) { return catalogue.pack(id)->weight.value_or(0); });
  list.clear();
  for (const auto& id : ids) list.add(id);
  // Put in front after the game's list has been filled, so it gets into the stored entry alone,
  // where currentPopups() expects it.
  ids.insert(ids.begin(), popupMemory::nextPack());
  remember(popupPacks, ids);
}

}  // namespace

bool popupMemory::isNow(double time) {
  constexpr double usualMinutes = 60;
  const double minutes = toNumber(CCCommonUtilsForLua::getPropById("79008", "k1"));
  const double slot = (minutes > 0 ? minutes : usualMinutes) * SEC_OF_MIN;
  // Slots end at fixed multiples of their length, not a set time after writing. With 60 minutes,
  // an entry written at 5000 holds until 7200, and writing it again at 6000 doesn't prolong it. A
  // time of 0 is refused.
  return time > 0 && static_cast<double>(getWorldTime()) < std::ceil(time / slot) * slot;
}

void popupMemory::logIn(const Value& records) {
  // Without a list from this slot nothing counts as new, and the login just stores the packs
  // known.
  if (const auto known = recall(knownPacks)) {
    Ids fresh;
    for (const auto& record : records.items()) {
      const std::string id = record["id"].text();
      if (std::ranges::find(*known, id) == known->end()) fresh.push_back(id);
    }
    addPopups(fresh);
  }
  Ids ids;
  for (const auto& [id, pack] : LiBaoController::getInstance().getPacks()) ids.push_back(id);
  remember(knownPacks, ids);
}

void popupMemory::count(const std::string& packId) {
  Ids counted = recall(popupCounts).value_or(Ids());
  // Repeated ids are kept on purpose, because countOf() counts them: "7,7,9" means that pack 7 has
  // popped up twice.
  if (!packId.empty()) counted.push_back(packId);
  remember(popupCounts, counted);
}

std::int64_t popupMemory::countOf(const std::string& packId) {
  const Ids counted = recall(popupCounts).value_or(Ids());
  return std::ranges::count(counted, packId);
}

std::string popupMemory::nextPack() { return host("LiBaoController").call("getInstance").call("getPopItemId").text(); }

void popupMemory::setNextPack(const std::string& packId) {
  host("LiBaoController").call("getInstance").call("setPopItemId", packId);
}

}  // namespace kingdom
