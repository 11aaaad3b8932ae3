/*
 * Gives the rest of the program plain copies of the equipment records that the host's
 * EquipmentController keeps, and passes changes back to it. Lookups go from a place or a hero to a
 * uuid, from there to a record, and getEquipment turns that into a value. Nothing is kept here, so
 * a copy made earlier does not follow later changes. Putting on and taking off only start at the
 * controller; the two note functions write the outcome into its records.
 */
#include "game/hero/heroEquipment.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

namespace {

std::string wornUuid(const std::string& heroId, int place) {
  return host("EquipmentController").call("FindOnEquipBySite", place, heroId).text();
}

Value uuidsFor(int place) { return host("EquipmentController").call("FindEquipmentsByType", place); }

Value recordOf(const std::string& uuid) { return host("EquipmentController").call("getMyEquipInfoByUuid", uuid); }

bool isUniversal(const Value& record) { return record.call("getUniversal").integer() == 1; }

std::vector<EquipAttribute> attributesOf(const Value& record) {
  // Attributes are numbered from 1 to 5, and a number without a name is skipped. With names at 1
  // and 3 the list has two entries, the second with the value of number 3.
  constexpr int most = 5;
  const Value names = record.getProperty("showDias");
  std::vector<EquipAttribute> attributes;
  for (int number = 1; number <= most; ++number) {
    if (const Value& name = names[std::to_string(number)])
      attributes.push_back({getLang(name), record.call("getBuffStr", number).text()});
  }
  return attributes;
}

}  // namespace

// Places below 6 have texts in a row, so place 2 reads text 119016. Place 6 and above read the one
// for jade.
std::string EquipPlace::nameOf(int place) {
  constexpr int first = 119014;
  constexpr int jade = 111664;
  return getLang(std::to_string(place < OfHero ? first + place : jade));
}

std::optional<Equipment> getEquipment(const std::string& uuid) {
  if (uuid.empty()) return std::nullopt;
  const Value record = recordOf(uuid);
  if (!record) return std::nullopt;
  // The record marks a piece without a hero with "0", which is translated below, so callers never
  // have to compare with it.
  const std::string wearer = record.call("getHeroId").text();
  return Equipment{.uuid = uuid,
                   .id = record.call("getEquipId").text(),
                   .name = getLang(record.call("getName")),
                   .color = record.call("getColor").integer(),
                   .level = record.call("getLevel").integer(),
                   .place = record.call("getSite").integer(),
                   .isSuit = record.call("isSuitEquip").flag(),
                   .isForHero = record.call("isHeroEquip").flag(),
                   .isUniversal = isUniversal(record),
                   .isSpecial = record.call("getShowType").text() != "no",
                   .isWorn = record.call("getBeOn").flag(),
                   .heroId = wearer == "0" ? "" : wearer,
                   .attributes = attributesOf(record)};
}

std::vector<Equipment> equipmentFor(int place) {
  std::vector<Equipment> pieces;
  for (const auto& uuid : uuidsFor(place).items()) {
    if (auto piece = getEquipment(uuid.text())) pieces.push_back(std::move(*piece));
  }
  return pieces;
}

// Looks at the records alone, which spares reading names and attributes for pieces that are only
// listed by uuid.
std::vector<std::string> personalEquipmentFor(int place) {
  std::vector<std::string> uuids;
  for (const auto& uuid : uuidsFor(place).items()) {
    const Value record = recordOf(uuid.text());
    if (record && !isUniversal(record)) uuids.push_back(uuid.text());
  }
  return uuids;
}

// A free place gives an empty uuid, which getEquipment answers with nothing.
std::optional<Equipment> wornEquipment(const std::string& heroId, int place) {
  return getEquipment(wornUuid(heroId, place));
}

void putOnEquipment(const std::string& heroId, int place, const std::string& uuid) {
  // The controller is also told which piece is in the place now, the one that has to make room.
  host("EquipmentController").call("startPutOnEquipment", uuid, wornUuid(heroId, place), heroId);
}

void takeOffEquipment(const std::string& heroId, int place) {
  const std::string worn = wornUuid(heroId, place);
  if (!worn.empty()) host("EquipmentController").call("startTakeOffEquipment", worn, heroId);
}

void notePutOn(const std::string& uuid, const std::string& heroId) {
  const Value record = recordOf(uuid);
  if (!record) return;
  record.call("setBeOn", true);
  record.call("setHeroId", heroId);
}

void noteTakenOff(const std::string& uuid) {
  // Only the mark is cleared and the hero's id stays in the record, so ask isWorn before relying
  // on heroId.
  if (const Value record = recordOf(uuid)) record.call("setBeOn", false);
}

void showEquipmentIcon(Node& place, const Equipment& piece, double side, bool grows) {
  const std::string picture = iconById(piece.id);
  showIcon(place, {{qualityFrame(piece.color), side}, {Picture(picture, CCLoadSpriteType_EQUIP), side, grows}});
}

// Each label hangs by its top left corner from the height reached so far. The value is written
// before the name because only the name raises the height: names 20 high put rows at 0 and 23, and
// 46 is returned.
double writeAttributes(Node& place, const std::vector<EquipAttribute>& attributes, const AttributeColumns& columns) {
  constexpr double widest = 260;
  constexpr double gap = 3;
  double height = 0;
  const auto write = [&](const std::string& text, double x, Color color) {
    const auto label = place.add(make<Label>(text, 18));
    label->setAnchorPoint({0, 1});
    label->setPosition(x, height);
    label->setColor(color);
    const Size size = label->getContentSize();
    // Shrinks a long text to 260, so one of 520 gets scale 0.5. The row still counts with its
    // unscaled height.
    if (size.width > widest) label->setScale(widest / size.width);
    return size.height;
  };
  for (const auto& attribute : attributes) {
    write(attribute.value, columns.values, columns.valueColor);
    height += write(attribute.name, columns.names, columns.nameColor) + gap;
  }
  return height;
}

}  // namespace kingdom
