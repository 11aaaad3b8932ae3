/*
 * Turns hue, saturation and brightness into red, green and blue, and colours a sprite from a
 * dictionary with those same keys.
 */
#include <cmath>

#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A hue from 0 to 360, saturation and brightness from 0 to 1.
Value colorOf(ReferenceHost&, const HostCall& call) {
  const double hue = call[0].number(), saturation = call[1].number(), brightness = call[2].number();
  // For hue 120 with full saturation and brightness the places are 1, 5 and 3. Their greys are 1,
  // 0 and 1, so the colour is 0, 255, 0.
  const auto part = [&](double shift) {
    const double place = std::fmod(shift + hue / 60, 6);
    const double grey = std::clamp(std::min(place, 4 - place), 0.0, 1.0);
    return static_cast<int>(std::lround(255 * brightness * (1 - saturation * grey)));
  };
  return {{"r", part(5)}, {"g", part(3)}, {"b", part(1)}};
}

Value tinted(ReferenceHost& host, const HostCall& call) {
  const auto sprite = drawn(host, call[0].text());
  if (!sprite) return {};
  // The cast keeps the low eight bits, so parts have to be from 0 to 255.
  const auto part = [&](const char* name) { return static_cast<std::uint8_t>(call[1][name].integer()); };
  sprite->setColor({part("r"), part("g"), part("b")});
  return sprite;
}

const HostOperations tints{"CCCommonUtilsForLua", {{"addFilterSprite", tinted}, {"covertHSBToRGB", colorOf}}};

}  // namespace

}  // namespace kingdom
