/*
 * Reads the server's presets into maps from wearer to entry, writes talents back as text, and
 * carries a preset that was put on into the game's records. readPresets fills each entry through
 * PresetEntry::set, one field at a time, and countRaised compares the result with what is learnt
 * now. takeOver changes equipment first, then the knight title, then talents. For heroes the reply
 * names who changes, while the preset says what they get.
 */
#include "game/QuickEquipment/presets.h"

#include <algorithm>

#include "game/CommonPopup/Knight/knightTitles.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/NewHeroEquipPanel.h"
#include "game/hero/heroEquipment.h"
#include "game/skill/Lord.h"
#include "screen/fields.h"
#include "value/Json.h"

namespace kingdom {

namespace {

constexpr const char* groupKey = "id";

std::optional<PresetTalents> readTalents(const std::string& text) {
  const Value groups = parseJson(text);
  // Without a usable value the talents stay unset, and takeOver then leaves those of that wearer
  // alone.
  if (!groups) return std::nullopt;
  PresetTalents talents;
  for (const auto& group : groups.items()) {
    // The group comes into being here even if it holds no talent. [{"id": "50000", "600000": 5}]
    // gives talents["50000"]["600000"] = 5.
    TalentLevels& levels = talents[group[groupKey].text()];
    for (const auto& [id, level] : group.entries()) {
      // The group's id stands beside the levels in the same object and would otherwise become a
      // talent called "id".
      if (id != groupKey) levels[id] = static_cast<int>(level.integer());
    }
  }
  return talents;
}

// The group matters only for the lord, as a hero's talents lie in one flat map. An unknown hero or
// talent counts as level 0.
std::int64_t levelNow(const Lord& lord, const std::string& wearer, const std::string& group,
                      const std::string& talent) {
  if (wearer == EquipChoice::lord) return lord.level(group, talent);
  const HeroRef hero = HeroManager::getInstance().hero(wearer);
  const auto learnt = hero ? hero->talents.find(talent) : TalentLevels::const_iterator();
  return hero && learnt != hero->talents.end() ? learnt->second : 0;
}

/// What the lord and the heroes that the reply names wear from now on; all others keep their pieces.
void changeEquipment(const Preset& preset, const Value& reply) {
  std::map<std::string, std::vector<std::string>> outfits;
  const auto dress = [&](const std::string& wearer) {
    const auto entry = preset.find(wearer);
    // A hero whom the reply names but the preset lacks gets an empty outfit, so he ends up with
    // nothing on.
    outfits[wearer] = entry == preset.end() ? std::vector<std::string>() : entry->second.equipment;
  };
  if (preset.contains(EquipChoice::lord)) dress(EquipChoice::lord);
  for (const auto& hero : reply["generalList"].items()) dress(hero.text());

  // All old pieces come off before the first new one goes on. A piece that passes from one hero to
  // another would otherwise be noted as taken off after it was put on.
  for (int place = 0; place <= EquipPlace::DragonJade; ++place) {
    for (const auto& piece : equipmentFor(place)) {
      const std::string wearer = piece.heroId.empty() ? EquipChoice::lord : piece.heroId;
      if (piece.isWorn && outfits.contains(wearer)) noteTakenOff(piece.uuid);
    }
  }
  for (const auto& [wearer, uuids] : outfits) {
    for (const auto& uuid : uuids) notePutOn(uuid, wearer == EquipChoice::lord ? "" : wearer);
  }
}

void changeTalents(const std::string& wearer, const PresetTalents& talents, std::int64_t pointsLeft) {
  if (wearer == EquipChoice::lord) {
    const Lord lord = Lord::own();
    if (!lord) return;
    // Learning comes after clearing, so that talents which the preset lacks do not stay on the
    // page.
    lord.clear(lord.page());
    lord.learn(talents, lord.page());
    return countLordSkills();
  }
  TalentLevels levels;
  // The groups are merged, since a hero has none. Should two groups hold the same talent, insert
  // keeps the level from the group that comes first in the map.
  for (const auto& group : talents) levels.insert(group.second.begin(), group.second.end());
  HeroManager::getInstance().changeTalents(wearer, std::move(levels), pointsLeft);
}

}  // namespace

std::string writeTalents(const PresetTalents& talents) {
  Value groups = Value::list();
  for (const auto& [id, levels] : talents) {
    Value group{{groupKey, id}};
    for (const auto& [talent, level] : levels) group.set(talent, level);
    groups.add(group);
  }
  return toJson(groups);
}

void PresetEntry::set(std::string_view field, const std::string& text) {
  if (field == Equipment) {
    equipment = listOf(text);
    // An empty uuid would otherwise reach notePutOn as if it were a piece.
    std::erase(equipment, "");
  } else if (field == Talents) {
    talents = readTalents(text);
  } else if (field == Title) {
    constexpr double none = -1;
    const std::int64_t id = wholeNumber(text, none);
    // Negative ids, the fallback of -1 among them, leave the title unset, while 0 is kept as a
    // value of its own.
    title = id < 0 ? std::nullopt : std::optional(id);
  }
}

std::vector<Preset> readPresets(const Value& list) {
  std::vector<Preset> presets;
  for (const auto& entries : list.items()) {
    Preset& preset = presets.emplace_back();
    for (const auto& entry : entries.items()) {
      for (const char* field : {PresetEntry::Equipment, PresetEntry::Talents, PresetEntry::Title})
        preset[entry["id"].text()].set(field, entry[field].text());
    }
  }
  return presets;
}

std::int64_t countRaised(const Preset& preset) {
  const Lord lord = Lord::own();
  // Counts wearers, not talents: a hero with three talents to raise adds 1. Level 5 in the preset
  // against 3 now is a raise, 3 against 5 is not.
  return std::ranges::count_if(preset, [&](const auto& entry) {
    const auto talents = entry.second.talents.value_or(PresetTalents());
    return std::ranges::any_of(talents, [&](const auto& group) {
      return std::ranges::any_of(group.second, [&](const auto& talent) {
        return talent.second > levelNow(lord, entry.first, group.first, talent.first);
      });
    });
  });
}

void takeOver(const Preset& preset, const Value& reply) {
  changeEquipment(preset, reply);
  const auto lord = preset.find(EquipChoice::lord);
  if (lord != preset.end() && lord->second.title && *lord->second.title != wornKnightTitle())
    noteKnightTitle(*lord->second.title);
  for (const auto& [wearer, pointsLeft] : reply["skillgeneralList"].entries()) {
    const auto entry = preset.find(wearer);
    // A wearer without set talents is passed over, even if the reply has points for him.
    if (entry != preset.end() && entry->second.talents)
      changeTalents(wearer, *entry->second.talents, pointsLeft.integer());
  }
}

}  // namespace kingdom
