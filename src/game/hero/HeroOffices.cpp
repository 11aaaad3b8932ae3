/*
 * Turns the rows of the offices table into HeroOffice objects, fills their posts with heroes and
 * adds up what those heroes give. A post holds a hero's id, or an empty text when it is free.
 * build makes the offices anew, so holders have to be set after it, by replaceHolders from a list
 * or by appoint for one hero. bonus asks gives whether enough posts are filled and then lets given
 * do the sum.
 */
#include "game/hero/HeroOffices.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/hero/heroEffects.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

std::vector<std::string> split(const Value& text, const char* at) { return listOf(text.text(), at); }

/// The places of a row's lists: "a|b|c".
std::string at(const Value& list, std::size_t place) {
  const auto parts = split(list, "|");
  return place < parts.size() ? parts[place] : std::string();
}

constexpr const char* postNames[] = {"master", "adjutant", "executive"};

}  // namespace

HeroOffice::HeroOffice(const Value& row) : id(row["id"].text()), postCount(row["pos_num"].integer()), row(row) {
  // A row with one of these lists empty gets no bonuses. Otherwise effect_percent sets how many
  // there are, and at() gives empty text for the places that a shorter list lacks.
  for (const char* list : {"effect_show", "effect_dec", "unlock_person_num", "effect_sign", "effect_percent"}) {
    if (field(list).empty()) return;
  }
  for (std::size_t i = 0; i < split(row["effect_percent"], "|").size(); ++i) {
    bonuses.push_back({{.name = at(row["effect_dec"], i),
                        .effects = split(at(row["effect_show"], i), ";"),
                        .format = bonusFormat(at(row["effect_sign"], i), at(row["effect_percent"], i))},
                       wholeNumber(at(row["unlock_person_num"], i))});
  }
}

std::int64_t HeroOffice::holderCount() const {
  return std::ranges::count_if(holders, [](const std::string& holder) { return !holder.empty(); });
}

bool HeroOffice::gives(const std::string& effect) const {
  const auto groups = split(row["effect_show"], "|");
  const auto needed = split(row["unlock_person_num"], "|");
  if (groups.size() != needed.size()) return false;  // nobody can tell which number belongs to what
  for (std::size_t i = 0; i < groups.size(); ++i) {
    // The number of holders this group needs, not the office's holders. With the groups 1;2|3 and
    // the numbers 1|3, one holder gives the effects 1 and 2, while 3 needs three. A needed number
    // of 0 unlocks nothing.
    const std::int64_t holders = wholeNumber(needed[i]);
    const bool isUnlocked = holders > 0 && holderCount() >= holders;
    if (isUnlocked && std::ranges::count(split(groups[i], ";"), effect) > 0) return true;
  }
  return false;
}

double HeroOffice::extraHeight() const {
  constexpr double lineHeight = 22;
  constexpr double usualLines = 2.5;
  // Four groups of effects give (4 - 2.5) * 22 = 33; two fit without extra height.
  return std::max(static_cast<double>(split(row["effect_show"], "|").size()) - usualLines, 0.0) * lineHeight;
}

const HeroOffice* HeroOffices::office(std::string_view id) const {
  const auto found = std::ranges::find(offices, id, &HeroOffice::id);
  return found == offices.end() ? nullptr : &*found;
}

double HeroOffices::bonus(const std::string& effect) const {
  // The first office that gives the effect counts alone; others with the same effect are not
  // added.
  const auto office = std::ranges::find_if(offices, [&](const HeroOffice& one) { return one.gives(effect); });
  return office == offices.end() ? 0 : given(*office, {effect});
}

double HeroOffices::given(const HeroOffice& office, const std::vector<std::string>& effects) const {
  double sum = 0;
  for (std::size_t post = 0; post < office.holders.size(); ++post) {
    if (office.holders[post].empty()) continue;
    for (const auto& effect : effects) sum += weights[post] * heroEffect(office.holders[post], effect);
  }
  return sum;
}

void HeroOffices::build() {
  offices.clear();
  const Value rows = CCCommonUtilsForLua::getGroupByKey("general_official");
  for (const auto& entry : rows.entries()) offices.emplace_back(entry.second);
  // Highest order first; offices of equal order stay as the table's rows came.
  std::ranges::stable_sort(offices, std::greater(),
                           [](const HeroOffice& office) { return toNumber(office.field("order")); });
}

void HeroOffices::replaceHolders(const Value& list) {
  for (auto& office : offices) {
    // Emptied even if the list does not name the office, so posts missing from the list become
    // free.
    office.holders = {};
    for (const auto& entry : list.items()) {
      if (entry["id"].text() != office.id) continue;
      for (std::size_t post = 0; post < office.holders.size(); ++post) {
        if (entry.has(postNames[post])) office.holders[post] = entry[postNames[post]].text();
      }
    }
  }
}

void HeroOffices::appoint(const std::string& heroId, std::string_view officeId, std::int64_t post) {
  const auto office = std::ranges::find(offices, officeId, &HeroOffice::id);
  if (office == offices.end() || post < 1 || post > static_cast<std::int64_t>(office->holders.size())) return;
  // After the checks, so that an unknown office or post changes nothing, and before the next line,
  // whose entry it would otherwise wipe out. The hero thus holds one post at most. post counts
  // from 1, holders from 0.
  for (auto& other : offices) std::ranges::replace(other.holders, heroId, std::string());
  office->holders[static_cast<std::size_t>(post - 1)] = heroId;
}

HeroGarrison garrisonOf(const std::string& buildingType) {
  const Value rows = CCCommonUtilsForLua::getGroupByKey("general_station");
  for (const auto& [id, row] : rows.entries()) {
    // The first row with this building decides; a type without a row gives an empty garrison.
    if (row["build"].text() != buildingType) continue;
    HeroGarrison garrison{.title = row["title"].text(), .special = row["spe_show"].text()};
    const auto names = split(row["dialog"], "|");
    for (std::size_t i = 0; i < names.size(); ++i) {
      garrison.bonuses.push_back({.name = names[i],
                                  .effects = split(at(row["show"], i), ";"),
                                  .format = bonusFormat(at(row["sign"], i), at(row["percent"], i))});
    }
    return garrison;
  }
  return {};
}

}  // namespace kingdom
