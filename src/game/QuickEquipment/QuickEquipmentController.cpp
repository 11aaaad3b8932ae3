/*
 * Holds the presets and wearable titles, and carries changes and the wearing of a preset to the
 * server. The save methods turn what a page edited into a list of changes for save(), which
 * applies them at once, sends them and restores the former preset if they fail. getOutfits() can
 * also save by itself, when a preset names pieces that are gone. Callbacks may run after the
 * controller has been purged, so they test exists() before they use the instance.
 */
#include "game/QuickEquipment/QuickEquipmentController.h"

#include <algorithm>
#include <set>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/HeroManager.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

const HostFunction purge{"QuickEquipmentController.purge", [] { QuickEquipmentController::purge(); }};

std::vector<QuickEquipmentController::TitleGroup> readTitles() {
  std::map<std::string, bool> owned;  // badges, which many titles share
  const auto isOwned = [&](const std::string& badge) {
    // The count of a badge is looked up the first time it is met; later titles with the same badge
    // reuse the result.
    const auto [place, isNew] = owned.try_emplace(badge);
    if (isNew) place->second = itemCount(badge) > 0;
    return place->second;
  };
  // Timed titles are left out, stone titles need to be unlocked, and the others must be built with
  // all their badges owned. The test of the badges passes for a title that has none.
  const auto isWearable = [&](const KnightTitle& title) {
    if (title.kind == KnightTitle::Timed) return false;
    if (title.kind == KnightTitle::Stone) return title.isUnlocked;
    return title.isBuilt && std::ranges::all_of(title.badges, isOwned);
  };
  std::vector<QuickEquipmentController::TitleGroup> groups;
  for (const std::int64_t rank : knightRanks()) {
    // A rank gets its group even when no title in it can be worn, so a group may be empty.
    auto& group = groups.emplace_back(QuickEquipmentController::TitleGroup{.rank = rank});
    for (const std::int64_t id : knightTitlesOf(rank)) {
      if (auto title = getKnightTitle(id); title && isWearable(*title)) group.titles.push_back(std::move(*title));
    }
  }
  return groups;
}

// Gives "a;b" for two pieces and an empty text for none.
std::string joined(const std::vector<std::string>& uuids) {
  std::string text;
  for (const auto& uuid : uuids) text += (text.empty() ? "" : ";") + uuid;
  return text;
}

void showRefusal(const Value& reply) {
  enum { Title = 1, Talents, Equipment, State };
  const std::string who = reply["error_heroId"].text();
  const std::string name = who == EquipChoice::lord ? getLang("169702") : nameById(who);
  // A number outside these four shows no hint.
  switch (reply["error_type"].integer()) {
    case Title: return LuaController::flyHint("", "", getLang("9440439"));
    case Talents: return LuaController::flyHint("", "", getLang("9440438", name));
    case Equipment: return LuaController::flyHint("", "", getLang("9440437", name));
    case State: return LuaController::flyHint("", "", getLang("9440441", name));
  }
}

}  // namespace

void QuickEquipmentController::load() {
  titles = readTitles();
  request();
}

void QuickEquipmentController::request() {
  send({.name = "useronkey.get",
        .succeeded =
            [](const Value& reply) {
              if (exists()) getInstance().presets = readPresets(reply["list"]);
            },
        .showError = flyShownError});
}

const Preset* QuickEquipmentController::getPreset(int number) const {
  // Preset 0 would wrap round to a huge place, so the one comparison rejects it as well as numbers
  // that are too high.
  const auto place = static_cast<std::size_t>(number - 1);
  return place < presets.size() ? &presets[place] : nullptr;
}

PresetEntry QuickEquipmentController::getEntry(int number, const std::string& wearer) const {
  const Preset* preset = getPreset(number);
  return preset && preset->contains(wearer) ? preset->at(wearer) : PresetEntry();
}

std::vector<std::string> QuickEquipmentController::getWearers() {
  std::vector<std::string> wearers{EquipChoice::lord};
  for (const auto& hero : HeroManager::getInstance().heroes()) {
    if (hero->isOwned) wearers.push_back(hero->id);
  }
  // Sorting starts behind the lord, who stays first. The ids are compared as numbers, so "9" comes
  // before "10".
  std::ranges::sort(wearers.begin() + 1, wearers.end(), {}, [](const auto& id) { return wholeNumber(id); });
  return wearers;
}

// Equipment

QuickEquipmentController::Outfits QuickEquipmentController::getOutfits(int number) {
  Outfits outfits;
  // Points into `outfits`, so that a piece can be given its wearer without knowing its place. A
  // piece that nobody wears keeps an empty name.
  std::map<std::string, std::string*> wearers;  // of each piece
  for (std::size_t place = 0; place < outfits.size(); ++place) {
    for (const auto& uuid : personalEquipmentFor(static_cast<int>(place))) wearers[uuid] = &outfits[place][uuid];
  }
  const Preset* preset = getPreset(number);
  if (!preset) return outfits;
  // May name a wearer several times, once for each missing piece; changesOf() removes the repeats.
  // Saving waits until the loop is over, because it alters the very preset that is being walked
  // through.
  std::vector<std::string> robbed;
  for (const auto& [wearer, entry] : *preset) {
    for (const auto& uuid : entry.equipment) {
      if (wearers.contains(uuid)) {
        *wearers[uuid] = wearer;
      } else {
        robbed.push_back(wearer);
      }
    }
  }
  // A game that lists no piece at all has yet to load them.
  if (!robbed.empty() && !wearers.empty()) save(number, changesOf(number, outfits, robbed), {});
  return outfits;
}

std::vector<QuickEquipmentController::Change> QuickEquipmentController::changesOf(
    int number, const Outfits& outfits, const std::vector<std::string>& wearers) const {
  std::map<std::string, std::vector<std::string>> worn;
  for (const auto& place : outfits) {
    for (const auto& [uuid, wearer] : place) worn[wearer].push_back(uuid);
  }
  std::vector<Change> changes;
  const Preset* preset = getPreset(number);
  // Pieces are compared as sets, so "a;b" against "b;a" is no change. A wearer whom the preset
  // does not contain yet is always listed, even with no pieces.
  for (const auto& wearer : std::set(wearers.begin(), wearers.end())) {
    const auto former = getEntry(number, wearer).equipment;
    const bool isNew = !preset || !preset->contains(wearer);
    if (isNew || std::set(former.begin(), former.end()) != std::set(worn[wearer].begin(), worn[wearer].end()))
      changes.push_back({wearer, PresetEntry::Equipment, joined(worn[wearer])});
  }
  return changes;
}

void QuickEquipmentController::saveOutfits(int number, const Outfits& outfits, std::function<void()> failed) {
  // All wearers are compared, since moving a piece from one hero to another changes both.
  save(number, changesOf(number, outfits, getWearers()), std::move(failed));
}

void QuickEquipmentController::saveTalents(int number, const std::string& wearer, const PresetTalents& talents,
                                           std::function<void()> failed) {
  save(number, {{wearer, PresetEntry::Talents, writeTalents(talents)}}, std::move(failed));
}

void QuickEquipmentController::saveTitle(int number, std::int64_t title, std::function<void()> failed) {
  // Titles belong to the lord alone, and 0 is sent as "0" when he is to wear none.
  save(number, {{EquipChoice::lord, PresetEntry::Title, std::to_string(title)}}, std::move(failed));
}

void QuickEquipmentController::save(int number, const std::vector<Change>& changes, std::function<void()> failed) {
  const Preset* preset = getPreset(number);
  if (changes.empty() || !preset) return;
  // A copy, because apply() overwrites the preset that the pointer leads to, and takeBack() needs
  // the state before.
  const Preset former = *preset;
  apply(number, changes);
  Value list = Value::list();
  for (const auto& change : changes) list.add({{"id", change.wearer}, {change.field, change.text}});
  // Shared by the two callbacks below: the first sets it on success, and the closing one reads it
  // to tell a failure.
  const auto isSaved = std::make_shared<bool>(false);
  // Counted before sending, so isSaving() holds from here on. The callback shares ownership of the
  // counter and can still lower it when the controller is gone.
  ++*saves;
  send({.name = "useronkey.save",
        .params = {{"type", number}, {"list", list}},
        .succeeded =
            [=](const Value&) {
              *isSaved = true;
              // Presets that were asked for meanwhile may lack it.
              if (exists()) getInstance().apply(number, changes);
              LuaController::flyHint("", "", getLang("115894"));
            },
        .isSentInTurn = true,
        .showError = flyShownError},
       [isSaved, number, former, saves = saves, failed = std::move(failed)] {
         --*saves;
         CCSafeNotificationCenter::postNotification(askedNews);
         if (*isSaved || !exists()) return;
         // The former preset is back before failed() runs, so a page that reads it there does not
         // see the refused change.
         getInstance().takeBack(number, former);
         if (failed) failed();
       });
}

void QuickEquipmentController::apply(int number, const std::vector<Change>& changes) {
  // The presets may have been replaced by a shorter list since the change was sent; a missing one
  // is passed over.
  if (!getPreset(number)) return;
  Preset& preset = presets[static_cast<std::size_t>(number - 1)];
  for (const auto& change : changes) preset[change.wearer].set(change.field, change.text);
}

/// The server may have taken a change whose answer was lost, so it is asked what it has.
void QuickEquipmentController::takeBack(int number, const Preset& former) {
  // Bridges the time until the answer to request() replaces all presets.
  if (getPreset(number)) presets[static_cast<std::size_t>(number - 1)] = former;
  request();
}

// Wearing a preset

std::int64_t QuickEquipmentController::getPrice(int number) const {
  constexpr std::int64_t each = 1000;
  const Preset* preset = getPreset(number);
  // With three counted by countRaised() the price is 3000; a preset that has not arrived costs 0.
  return preset ? each * countRaised(*preset) : 0;
}

void QuickEquipmentController::wear(int number) {
  const Preset* preset = getInstance().getPreset(number);
  if (!preset) return;
  // What the player changes meanwhile is not part of it.
  const auto worn = [preset = *preset](const Value& reply) {
    if (!exists()) return;
    // Leaves before any gold is booked or equipment taken over, so a refusal changes nothing here.
    if (reply["error_type"].integer() > 0) return showRefusal(reply);
    GlobalDataCtr::bookGold(reply);
    LuaController::flyHint("", "", getLang("105276"));
    takeOver(preset, reply);
  };
  send({.name = wearCommand,
        .params = {{"type", number}},
        .succeeded = worn,
        .paidFor = wearCommand,
        .showError = flyShownError});
}

}  // namespace kingdom
