/*
 * Turns raw catalogue rows into pieces and suits whose texts are ready to be shown. Rows keep
 * repeated data in numbered fields, such as "show1" and "num1", which are walked by number and
 * skipped where they are empty. Effects get their wording from a format looked up by effect id.
 * Only the count of held materials is worked out on demand, because it depends on what the player
 * owns at the time.
 */
#include "game/equipment/NewEquip/cataloguePiece.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/controller/EquipmentController.h"
#include "game/utility/numberTexts.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// The text of a numbered field, such as "show2"; "" when the row lacks it.
std::string numbered(const Value& row, const char* field, int number) {
  return row[field + std::to_string(number)].text();
}

/// Several effects may share a line; the first tells how its value is written.
std::string firstEffect(const std::string& effects) {
  const auto ids = listOf(effects, "|");
  return ids.empty() ? "" : ids.front();
}

bool isOn(const Value& field) { return field.integer() != 0; }

// The name is always set, but the value stays empty unless the row has both an effect and a number
// for it.
CataloguePiece::Line readLine(const Value& row, int number, Color color) {
  CataloguePiece::Line line{.name = getLang(numbered(row, "show", number)), .value = {}, .color = color};
  const std::string effect = firstEffect(numbered(row, "para", number));
  const std::string value = numbered(row, "num", number);
  if (!effect.empty() && !value.empty()) line.value = effectFormat(effect)(withDecimals(toNumber(value), 2));
  return line;
}

// Takes the level of the first piece listed under the suit, and "" when the suit is unknown or has
// no pieces.
std::string levelOf(const std::string& suitId) {
  const auto& pieces = EquipmentController::getInstance().catalogue().suitPieces;
  const auto suit = pieces.find(suitId);
  return suit == pieces.end() || suit->second.empty() ? "" : suit->second.front()["level"].text();
}

}  // namespace

std::optional<Color> catalogueColor(std::int64_t quality) {
  constexpr Color colors[] = {{199, 190, 179}, {86, 229, 120}, {69, 153, 248},
                              {175, 73, 234},  {232, 119, 31}, {255, 182, 0}};
  if (quality < 0 || quality >= std::ssize(colors)) return std::nullopt;
  return colors[quality];
}

CataloguePiece::CataloguePiece(const Value& row)
    : id(row["id"].integer()),
      name(getLang(row["name"].text())),
      icon(row["icon"].text()),
      level(row["level"].text()),
      isSuit(isOn(row["suit_id"])),
      isSuperior(isOn(row["superior"])) {
  constexpr int mostLines = 6;
  constexpr int mostMaterials = 5;
  constexpr std::int64_t mostByChance = 20;
  // The last digit of the id is the quality, so an id ending in 3 gets the fourth colour. Digits
  // from 6 to 9 have none and take this one instead.
  const Color color = catalogueColor(quality()).value_or(Color{158, 130, 100});
  for (int number = 1; number <= mostLines; ++number) {
    if (!numbered(row, "show", number).empty()) lines.push_back(readLine(row, number, color));
  }
  // One placeholder line for each attribute left to chance, at most 20. Zero or less adds none.
  for (std::int64_t left = std::min(row["ran_num"].integer(), mostByChance); left > 0; --left)
    lines.push_back({getLang("111655"), "+ ? ?", {255, 92, 92}});
  for (int number = 1; number <= mostMaterials; ++number) {
    const auto material = listOf(numbered(row, "material", number));
    // A material must consist of exactly two parts, an item id and a count; anything else is left
    // out.
    if (material.size() == 2) materials.push_back({material[0], wholeNumber(material[1])});
  }
}

// Counts kinds, not items: if 2, 5 and 1 are needed and 2, 4 and 1 are there, the result is 2.
int CataloguePiece::materialsHeld() const {
  return static_cast<int>(
      std::ranges::count_if(materials, [](const auto& one) { return itemCount(one.itemId) >= one.count; }));
}

CatalogueSuit::CatalogueSuit(const Value& row)
    : id(row["id"].text()),
      name(getLang(row["group_name"].text())),
      type(getLang(row["group_type"].text())),
      description(getLang(row["suit_desc"].text())),
      icon(row["icon"].text()),
      set(row["suit_group"].integer()),
      quality(row["suit_color"].integer()),
      level(levelOf(id)),
      isSuperior(isOn(row["superior"])) {
  // Such a suit keeps its three effects, all with empty texts.
  if (!row.has("suit_num1")) return;
  int number = 0;
  for (auto& effect : effects) {
    ++number;
    // This id is the effect's and hides the suit's own within the loop.
    const std::string id = firstEffect(numbered(row, "suit_para", number));
    const std::string value = numbered(row, "suit_num", number);
    // The effects 1, 2 and 3 are for 2, 4 and 6 worn pieces.
    effect.title = getLang("190002") + "(" + std::to_string(2 * number) + "):";
    effect.name = getLang(numbered(row, "suit_show", number));
    // Title and name are already set at this point; only the two values need the effect's format.
    if (id.empty()) continue;
    const EffectFormat format = effectFormat(id);
    effect.value = format(value);
    effect.exactValue = format(withDecimals(toNumber(value), 2));
  }
}

void SuperiorMark::show(bool isSuperior) {
  sign->setVisible(isSuperior);
  label->setVisible(isSuperior);
  label->setString(getLang("221029"));
}

}  // namespace kingdom
