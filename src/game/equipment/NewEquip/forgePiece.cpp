/*
 * Gathers what the forge needs to know about a piece: its materials, cost and time, the attributes
 * it may bring and the player's equipment and materials that can go into it. The bonus is read
 * first and passed to readForgePiece, which works it into cost and time. The resulting ForgePiece
 * is then the input for the questions about attributes, equipment and materials. Part of the data
 * comes from tables and part through calls by name on host objects, so the spelling of those names
 * matters.
 */
#include "game/equipment/NewEquip/forgePiece.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/city/buildings.h"
#include "game/controller/EquipmentController.h"
#include "game/hero/heroEquipment.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/tables.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

using CCCommonUtilsForLua::getPropById;

namespace {

std::int64_t numberOf(std::int64_t id, const char* field) { return wholeNumber(getPropById(id, field)); }

// An item that the game does not know counts as no drawing.
bool isDrawing(std::int64_t itemId) {
  constexpr int drawings = 999;
  const auto item = getToolInfo(std::to_string(itemId));
  return item && item->type2 == drawings;
}

/// "4;1000" is a thousand silver.
void readCost(ForgePiece& piece, const std::string& text, double saving) {
  // Anything but two parts leaves the piece without a resource, which means that it costs none.
  const auto parts = splitString(text, ";");
  if (parts.size() != 2) return;
  piece.resource = static_cast<int>(wholeNumber(parts[0]));
  // With a saving of 15 per cent, 1000 becomes 1000 * 85 / 100 = 850. Fractions are cut off, and a
  // saving above 100 gives 0 instead of a negative cost.
  piece.cost = std::max(0.0, std::trunc(toNumber(parts[1]) * (100 - saving) / 100));
}

/// The chance of a further attribute, in hundredths of a per cent. From the third on it stays the same.
std::string chanceText(const Value& row, std::int64_t number) {
  // The row has fields up to "ran_3" in use here, so number 5 reads "ran_3" too. A stored 250 is
  // shown as 2.5.
  return numberText(row["ran_" + std::to_string(std::min<std::int64_t>(number, 3))].number() / 100);
}

// Finds the row by its field "times", not by its key, and gives an empty value when no row has
// that rate.
Value randomRow(std::int64_t rate) {
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("powerRandom").entries()) {
    if (row["times"].integer() == rate) return row;
  }
  return {};
}

/// Of what the game tells as a list or by numbers. Both count from 1.
Value entryOf(const Value& all, int number) { return all.isList() ? all[number - 1] : all[std::to_string(number)]; }

std::vector<ForgeAttribute> attributesOf(std::int64_t id, const Value& info, std::int64_t rate) {
  constexpr int most = 6;
  std::vector<ForgeAttribute> attributes;
  const Value names = info.getProperty("showDias");
  const Value values = info.getProperty("values");
  for (int i = 1; i <= most; ++i) {
    const Value name = entryOf(names, i);
    const Value value = entryOf(values, i);
    // A number lacking its name or its value is skipped, and the search goes on to the next.
    if (name && value) attributes.push_back({getLang(name), " +" + withDecimals(value.number(), 2) + "%"});
  }
  // A piece without fixed attributes gets no random ones either.
  if (attributes.empty()) return attributes;
  const Value row = randomRow(rate);
  constexpr std::int64_t mostByChance = 20;
  // Without a row for the rate there are no chances to show, so no random lines are added.
  // Otherwise their number is capped at 20.
  const std::int64_t further = row ? std::min(numberOf(id, "ran_num"), mostByChance) : 0;
  for (std::int64_t i = 1; i <= further; ++i)
    attributes.push_back({getLang("221003") + "(" + chanceText(row, i) + "%)", "+ ？？", true});
  return attributes;
}

}  // namespace

// The building's first value adds to speed and its second to saving, each together with the
// player's own effect of that kind. A value that the building lacks counts as 0.
std::optional<ForgeBonus> readForgeBonus() {
  const std::int64_t key = highestBuilding(FUN_BUILD_FORGE);
  const auto forge = key == 0 ? std::nullopt : findBuilding(key);
  if (!forge) return std::nullopt;
  const auto value = [&](std::size_t i) { return i < forge->values.size() ? toNumber(forge->values[i]) : 0; };
  constexpr int cheaper = 203;
  constexpr int faster = 219;
  return ForgeBonus{.speed = value(0) + playerEffect(faster), .saving = value(1) + playerEffect(cheaper)};
}

std::optional<ForgePiece> readForgePiece(std::int64_t id, const ForgeBonus& bonus) {
  constexpr int golden = 5;
  constexpr std::size_t slots = 4;
  // Swaps the last digit for 5, so that 12342 and 12345 both lead to 12345.
  const std::int64_t best = id / 10 * 10 + golden;
  const Value info = equipRecord(best);
  if (!info) return std::nullopt;
  ForgePiece piece{.id = best,
                   .name = getLang(info.call("getName")),
                   .level = info.call("getLevel").integer(),
                   .usedLevel = info.call("getCostLv").integer(),
                   .isReform = numberOf(best, "reform") == 1,
                   .hasFixedRate = numberOf(best, "universal") == 1};
  const Value counts = info.getProperty("mateMap");
  for (const auto& material : info.getProperty("mateVec").items()) {
    const std::int64_t count = counts[material.text()].integer();
    // Materials beyond the fourth are dropped, as there are four slots.
    if (piece.materials.size() < slots)
      piece.materials.push_back({material.integer(), count, isDrawing(material.integer())});
  }
  // The pieces to be used up are read for a reform alone; otherwise usedLevel decides about
  // equipment.
  if (piece.isReform) piece.usedIds = listOf(getPropById(best, "cotyledons"));
  readCost(piece, info.getProperty("cost").text(), bonus.saving);
  // Speed divides the time: 3600 seconds at 20 per cent take 3600 * 100 / 120 = 3000. The lower
  // bound of 1 keeps the divisor above zero for a strongly negative bonus.
  piece.seconds = toInteger(info.getProperty("time").number() * 100 / std::max(1.0, 100 + bonus.speed));
  return piece;
}

// Walks down from the golden id through at most six ids, such as 12345 to 12340, and asks each
// record for its colour instead of trusting the last digit. The walk ends at the first id without
// a record; the result is empty if the quality was not found by then.
std::vector<ForgeAttribute> forgeAttributes(const ForgePiece& piece, int quality, std::int64_t rate) {
  constexpr int qualities = 6;
  for (std::int64_t id = piece.id; id > piece.id - qualities; --id) {
    const Value info = equipRecord(id);
    if (!info) break;
    if (info.call("getColor").integer() == quality) return attributesOf(id, info, rate);
  }
  return {};
}

// The index in the array is the quality. max_element gives the first of equal maxima, so {10, 40,
// 40, 5, 5, 0} yields 1.
int likeliest(const ForgeChances& chances) {
  return static_cast<int>(std::ranges::max_element(chances) - chances.begin());
}

// Goes through the unworn pieces first and the worn ones second, which puts the worn ones at the
// end. A reform looks for certain ids, other pieces for equipment by level, and a piece that uses
// up neither gets an empty list.
std::vector<std::string> usableEquipment(const ForgePiece& piece) {
  std::vector<std::string> found;
  for (const bool isWorn : {false, true}) {
    std::vector<std::string> uuids;
    if (piece.isReform) {
      for (const auto& id : piece.usedIds) {
        for (auto& uuid : EquipmentController::ownedPieces(id, isWorn)) uuids.push_back(std::move(uuid));
      }
    } else if (piece.usedLevel > 0) {
      const char* operation = isWorn ? "FindOnEquipmentsByLv" : "FindEquipmentsByLv";
      const Value fitting =
          host("EquipmentController").call("getInstance").call(operation, piece.usedLevel, piece.level);
      for (const auto& uuid : fitting.items()) uuids.push_back(uuid.text());
    }
    for (auto& uuid : uuids) {
      const auto owned = getEquipment(uuid);
      // Each uuid is looked up again, so that one without a record, or whose worn state does not
      // fit this pass, is left out.
      if (owned && owned->isWorn == isWorn && owned->place != EquipPlace::DragonJade) found.push_back(std::move(uuid));
    }
  }
  return found;
}

// Starts from the game's list of material items, then adds the piece's drawings with a count of
// their own. An id found in both is simply written twice with the same kind of count.
ForgeSelection::Counts ownedMaterials(const ForgePiece& piece) {
  ForgeSelection::Counts counts;
  const Value all = host("ToolController").call("getInstance").getProperty("m_mateTools");
  for (const auto& id : all.items()) counts[id.integer()] = itemCount(id.text());
  for (const auto& material : piece.materials) {
    if (material.isDrawing) counts[material.id] = itemCount(std::to_string(material.id));
  }
  return counts;
}

}  // namespace kingdom
