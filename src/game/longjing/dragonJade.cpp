/*
 * Gathers what the game knows about dragon jade from the host's controllers and its property
 * tables. jadeOfColor turns the tools on sale into DragonJade records, which keep fixed facts such
 * as price and ids. What the player owns or wears isn't stored in them: state, uuid and countOwned
 * ask again at each call, so a record stays usable after a purchase or sale. jadeEffects reads the
 * effects of a piece from lists in parallel fields, and jadeLook gives the tint of a colour.
 */
#include "game/longjing/dragonJade.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/controller/EquipmentController.h"
#include "game/utility/gameConst.h"
#include "screen/effects.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

Value equipment() { return host("EquipmentController").call("getInstance"); }

/// Jade of the highest level comes with a feature of its own.
bool isSold(const Value& info) {
  // Level 30 needs the feature to be open, while other levels pass at once. A missing record
  // counts as not sold.
  constexpr int highestLevel = 30;
  return info && (info.call("getLevel").integer() != highestLevel || isFunOpenByKey("30dragon_glass"));
}

std::string withoutBlanks(const std::string& text) {
  constexpr const char* blanks = " \t\r\n";
  // "  a b " has its first letter at 2 and its last at 4, so 3 characters remain, "a b", with the
  // blank inside kept. A text of blanks alone finds no first letter and becomes empty.
  const auto first = text.find_first_not_of(blanks);
  return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(blanks) + 1 - first);
}

/// Names, values and keys of effects, which stand in a row's fields side by side.
struct EffectLists {
  std::vector<std::string> names;
  std::vector<std::string> values;
  std::vector<std::string> keys;

  bool areEqual() const { return names.size() == values.size() && names.size() == keys.size(); }
  // The number of places that exist in all three lists, and so the limit for at.
  std::size_t shortest() const { return std::min({names.size(), values.size(), keys.size()}); }
  JadeEffect at(std::size_t place, bool isExtra) const {
    // Cuts the key at the first '@': "12@3" becomes "12". Without one, find gives npos and the
    // whole key is kept.
    const std::string key = keys[place].substr(0, keys[place].find('@'));
    return {getLang(names[place]), effectFormat(key)(values[place]), isExtra};
  }
};

}  // namespace

DragonJade::State DragonJade::state() const {
  // Ownership is settled first, so an owned piece is never reported as for sale or locked,
  // whatever it requires.
  if (!uuid().empty()) {
    const std::string worn = wornJade();
    const Value record = worn.empty() ? Value() : equipment().call("getMyEquipInfoByUuid", worn);
    // The piece in the jade slot may be a different one, so its equipId has to match as well.
    const bool isWorn = record && record.call("getBeOn").flag() && record.call("getEquipId").integer() == equipId;
    return isWorn ? Worn : Owned;
  }
  // An id of 0 means that nothing is required. Otherwise the required piece must be owned before
  // this one is for sale.
  return neededId == 0 || !ownedEquipment(neededId).empty() ? ForSale : Locked;
}

// Empty when the player has none, which is how state and the page's cells tell ownership.
std::string DragonJade::uuid() const { return ownedEquipment(equipId); }

std::int64_t DragonJade::countOwned() const {
  return std::ssize(EquipmentController::ownedPieces(std::to_string(equipId)));
}

// Goes through the tools of type "9" and keeps their order; sorting is up to the caller. Left out
// are tools without a positive price, without a record, of another colour, or whose equipment
// isSold refuses.
std::vector<DragonJade> jadeOfColor(std::int64_t color) {
  constexpr const char* jade = "9";
  const Value tools = host("ToolController").call("getInstance");
  std::vector<DragonJade> found;
  for (const auto& id : tools.getProperty("m_typeTools")[jade].items()) {
    const std::int64_t price = wholeNumber(getPropById(id.text(), "price_crystal"));
    const Value tool = tools.call("getToolInfoByIdForLua", id.integer());
    if (price <= 0 || !tool || tool.getProperty("color").integer() != color) continue;
    const std::int64_t equipId = tool.getProperty("equipId").integer();
    const Value info = equipment().call("getEquipInfoById", equipId);
    if (!isSold(info)) continue;
    found.push_back({.toolId = id.text(),
                     .itemId = tool.getProperty("itemId").text(),
                     .equipId = equipId,
                     .name = getLang(info.call("getName")),
                     .price = price,
                     .color = color,
                     .limitLevel = tool.getProperty("limitLv").integer(),
                     .neededId = info.call("getPrv_level").integer()});
  }
  return found;
}

// The uuid of what is worn in the jade slot, whatever its colour, or an empty text.
std::string wornJade() { return equipment().call("FindOnEquipBySite", int{EquipSiteDragonJade}).text(); }

std::string ownedEquipment(std::int64_t equipId) { return equipment().call("IsHaveEquipById", equipId).text(); }

const JadeLook& jadeLook(std::int64_t color) {
  static constexpr JadeLook looks[jadeColors] = {{108, 0.7, {0, 255, 0}},
                                                 {190, 0.7, {0, 128, 255}},
                                                 {285, 1, {255, 0, 255}},
                                                 {24, 1, {255, 102, 0}},
                                                 {52, 1, {255, 255, 0}}};
  // Colours count from 1 and the table from 0. One out of range takes the nearest look, 0 the
  // first, so the index stays within the table.
  return looks[static_cast<std::size_t>(std::clamp<std::int64_t>(color, 1, jadeColors) - 1)];
}

JadeEffects jadeEffects(std::int64_t equipId) {
  const auto field = [id = std::to_string(equipId)](const char* name) { return getPropById(id, name); };
  const auto split = [](const std::string& text) { return CCCommonUtilsForLua::splitString(text, "|"); };
  // A field of nothing but blanks gives an empty list and is not split at all, so that it counts
  // as no extra effect.
  const auto splitExtra = [&](const char* name) {
    const std::string text = withoutBlanks(field(name));
    return text.empty() ? std::vector<std::string>() : split(text);
  };
  const EffectLists own{split(field("show1")), split(field("num1")), split(field("para1"))};
  const EffectLists extra{splitExtra("dialog_initial"), splitExtra("num_initial"), splitExtra("ran_initial")};

  JadeEffects effects;
  constexpr std::size_t mostOwn = 3;
  const std::size_t count = own.names.size();
  // Own effects are shown completely or not at all: lists of different lengths, none, or more than
  // three leave the result blank, and the extra ones are dropped too.
  if (!own.areEqual() || count == 0 || count > mostOwn) return effects;
  for (std::size_t i = 0; i < count; ++i) effects[i] = own.at(i, false);
  // A single effect has room for one that comes alone.
  const std::size_t extras = count > 1                                     ? std::min<std::size_t>(extra.shortest(), 2)
                             : extra.areEqual() && extra.names.size() == 1 ? 1
                                                                           : 0;
  // The extra effects follow the own ones without a gap: after two they take places 2 and 3.
  for (std::size_t i = 0; i < extras; ++i) effects[count + i] = extra.at(i, true);
  return effects;
}

}  // namespace kingdom
