/*
 * Builds a glow from four stretched sprites of one picture and a light effect of the game, whose
 * colour, strength, sparks and sweep can be changed later. Each sprite and the light may be
 * missing, so they are checked before use. The light is made by the host and is therefore steered
 * by calls on a `Value`, though it hangs here as a plain node.
 */
#include "game/CommonPopup/Merchant/MerchantShining.h"

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

enum LightEffectType { NONE = 0, LOTTERY = 1, MERCHANT = 2 };

Value toValue(Color color) { return Value::list({color.r, color.g, color.b}); }

Ref<Node> createLight(Size size, Color color) {
  const std::int64_t firstSweep = engine().random.integer(2, 5);
  const Value effect =
      host("ButtonLightEffect")
          .call("create", Value::list({size.width, size.height}), toValue(color), false, firstSweep, int{MERCHANT});
  const auto light = effect.object<Node>();
  if (!light) return nullptr;
  constexpr int one = 1;  // both factors: it is added to what lies behind
  effect.call("setBlendFunc", one, one);
  light->setScaleX(20);
  return light;
}

}  // namespace

MerchantShining::MerchantShining(Color color, Size size, Kind kind) {
  CCLoadSprite::doResourceByCommonIndex(102, true);
  for (std::size_t i = 0; i < halves.size(); ++i) {
    const auto half = halves[i] = CCLoadSprite::createSprite("TravelBusiness.png");
    if (!half) continue;
    const Size picture = half->getContentSize();
    // Sprites 0 and 1 reach up from the middle, 2 and 3 are mirrored and reach down. For a height
    // of 210 each is stretched to 105. The second of each pair glows.
    const double down = i < 2 ? 1 : -1;
    half->setAnchorPoint({0.5, 0});
    if (picture.width > 0) half->setScaleX(size.width / picture.width);
    if (picture.height > 0) half->setScaleY(down * size.height / 2 / picture.height);
    half->setGlowing(i % 2 == 1);
    addChild(half);
  }
  // The sprites have their scale by now, so only the light gets the double width.
  if (kind == Wide) size.width *= 2;
  light = createLight(size, color);
  if (light) add(light)->setVisible(kind != Wide);
  setShineColor(color);
}

void MerchantShining::setShineColor(Color color) {
  for (const auto& half : halves)
    if (half) half->setColor(color);
  if (light) Value(light).call("setEffColor", toValue(color));
}

void MerchantShining::setShineAlpha(int alpha) {
  for (const auto& half : halves)
    if (half) half->setOpacity(alpha);
}

void MerchantShining::showEff2(bool show, double scale) {
  // The old sparks go in any case, so that repeated calls don't pile them up and a new scale takes
  // effect.
  if (sparks) std::exchange(sparks, nullptr)->removeFromParent();
  if (!show) return;
  sparks = addParticle(*this, "TravelBusiness");
  if (!sparks) return;
  sparks->setScale(scale);
  sparks->setPositionY((halves[0] ? halves[0]->getContentSize().height : 0) + 20 * scale);
}

void MerchantShining::startPlay(bool play) {
  // `isPlaying` starts as true because a new light sweeps by itself, so `startPlay(true)` on a new
  // glow changes nothing.
  if (play == isPlaying) return;
  isPlaying = play;
  if (light) Value(light).call(play ? "playEffect" : "stopEffect");
}

}  // namespace kingdom
