/*
 * Keeps the player who was located last in the client's stored defaults, under two keys.
 * rememberLocated() joins his fields in a fixed order, and locatedPlayer() reads them back by
 * position. The end of the cooldown is stored with them and serves as the check whether the entry
 * still counts.
 */
#include "kingrights/locatedPlayer.h"

#include "engine/Engine.h"
#include "screen/fields.h"

namespace kingdom {

namespace {
constexpr const char* nameKey = "__kingrights__searchName";
constexpr const char* valueKey = "__kingrights__searchValue";
}  // namespace

KingTarget::KingTarget(const Value& found)
    : uid(found["uid"].text()),
      name(found["name"].text()),
      pic(found["pic"].text()),
      picVer(found["picVer"].integer()),
      cityLevel(found["cityLv"].integer()) {
  if (found.has("pointId")) tile = found["pointId"].integer();
}

void rememberLocated(const KingTarget& target, std::int64_t cooldownEnd) {
  std::string value = target.uid;
  // The order has to match the indexes in locatedPlayer(), with the end last. A missing tile
  // leaves an empty part, which is read back as no tile.
  for (const auto& part : {target.tile ? std::to_string(*target.tile) : "", std::to_string(target.picVer), target.pic,
                           std::to_string(target.cityLevel), std::to_string(cooldownEnd / 1000)})
    value += "|" + part;
  // The name has a key of its own, so a "|" in it can't shift the other parts.
  engine().defaults.setStringForKey(nameKey, target.name);
  engine().defaults.setStringForKey(valueKey, value);
}

std::optional<KingTarget> locatedPlayer(std::int64_t cooldownEnd) {
  const auto parts = listOf(engine().defaults.getStringForKey(valueKey), "|");
  const std::string name = engine().defaults.getStringForKey(nameKey);
  // Ends are compared in whole seconds: 5000 and 5999 both give "5". With any other end the entry
  // is from another cooldown and is ignored.
  if (parts.size() < 6 || name.empty() || parts.back() != std::to_string(cooldownEnd / 1000)) return std::nullopt;
  KingTarget target;
  target.uid = parts[0];
  target.name = name;
  if (!parts[1].empty()) target.tile = wholeNumber(parts[1]);
  target.picVer = wholeNumber(parts[2]);
  target.pic = parts[3];
  target.cityLevel = wholeNumber(parts[4]);
  return target;
}

}  // namespace kingdom
