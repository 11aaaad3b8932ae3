#include "game/hero/HeroOffices.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/hero/heroEffects.h"

namespace kingdom {

namespace {

std::vector<std::string> split(const Value& text, const char* at) {
  return CCCommonUtilsForLua::splitString(text.text(), at);
}

/// The places of a row's lists: "a|b|c".
std::string at(const Value& list, std::size_t place) {
  const auto parts = split(list, "|");
  return place < parts.size() ? parts[place] : std::string();
}

constexpr const char* postNames[] = {"master", "adjutant", "executive"};

}  // namespace

HeroOffice::HeroOffice(const Value& row) : id(row["id"].text()), postCount(row["pos_num"].integer()), row(row) {
  for (const char* list : {"effect_show", "effect_dec", "unlock_person_num", "effect_sign", "effect_percent"}) {
    if (field(list).empty()) return;
  }
  const Value& needed = row["unlock_person_num"];
  // Otherwise nobody can tell which number belongs to what.
  const bool isClear = split(needed, "|").size() == split(row["effect_show"], "|").size();
  for (std::size_t i = 0; i < split(row["effect_percent"], "|").size(); ++i) {
    bonuses.push_back({{.name = at(row["effect_dec"], i),
                        .effects = split(at(row["effect_show"], i), ";"),
                        .format = bonusFormat(at(row["effect_sign"], i), at(row["effect_percent"], i))},
                       isClear ? Value(at(needed, i)).integer() : 0});
  }
}

std::int64_t HeroOffice::holderCount() const {
  return std::ranges::count_if(holders, [](const std::string& holder) { return !holder.empty(); });
}

bool HeroOffice::isUnlocked(const OfficeBonus& bonus) const {
  return bonus.neededHolders > 0 && holderCount() >= bonus.neededHolders;
}

double HeroOffice::extraHeight() const {
  constexpr double lineHeight = 22;
  constexpr double usualLines = 2.5;
  return std::max(static_cast<double>(bonuses.size()) - usualLines, 0.0) * lineHeight;
}

const HeroOffice* HeroOffices::office(std::string_view id) const {
  const auto found = std::ranges::find(offices, id, &HeroOffice::id);
  return found == offices.end() ? nullptr : &*found;
}

double HeroOffices::bonus(const std::string& effect) const {
  for (const auto& office : offices) {
    const bool isGiven = std::ranges::any_of(office.bonuses, [&](const OfficeBonus& bonus) {
      return office.isUnlocked(bonus) && std::ranges::count(bonus.effects, effect) > 0;
    });
    if (isGiven) return given(office, {effect});
  }
  return 0;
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
  std::ranges::stable_sort(offices, std::greater(),
                           [](const HeroOffice& office) { return toNumber(office.field("order")); });
}

void HeroOffices::replaceHolders(const Value& list) {
  for (auto& office : offices) {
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
  for (auto& other : offices) std::ranges::replace(other.holders, heroId, std::string());
  office->holders[static_cast<std::size_t>(post - 1)] = heroId;
}

HeroGarrison garrisonOf(const std::string& buildingType) {
  const Value rows = CCCommonUtilsForLua::getGroupByKey("general_station");
  for (const auto& [id, row] : rows.entries()) {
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
