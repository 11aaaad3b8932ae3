/*
 * Keeps a wheel's angle in `spin` and copies it to the nodes through `follow`, whether a finger, a
 * running spin or a direct jump has changed it. `rests` decides who may act: while it is true the
 * drag gets an angle and the plates answer a press with a bubble. `start` and `stopAt` clear it,
 * and `reset` sets it again once the wheel stands. The usual order is `show`, `start`, `stopAt`,
 * the `stopped` callback, then `reset`.
 */
#include "screen/PrizeWheel.h"

#include <numbers>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/utility/gameConst.h"
#include "screen/PressTip.h"
#include "screen/gameNodes.h"
#include "screen/grantedRewards.h"
#include "screen/items.h"
#include "screen/particles.h"

namespace kingdom {

/// The wheel turns under it, so it is turned back to stand upright.
class PrizePlate : public Node {
 public:
  explicit PrizePlate(const PrizeWheel& wheel) : wheel(wheel) {
    ground = CCLoadSprite::createSprite("TreasureBoxItemBg.png");
    if (ground) addChild(ground);
    content = add(make<Node>());
  }

  void show(const Prize& prize) {
    // Only the content is replaced; the ground stays, so a plate can be shown again with another
    // prize.
    content->removeAllChildren();
    // Frame files count from 0 and qualities from 1: quality 3 loads "color_c_2.png".
    if (const auto frame = CCLoadSprite::createSprite("color_c_" + std::to_string(prize.quality - 1) + ".png")) {
      frame->setScale(1.08);
      content->addChild(frame);
    }
    showIcon(*content->add(make<Node>()), {{itemPicture(prize.itemId), side}});
    showCount(prize.count);
    if (prize.isPrecious) addParticles(*content, "Upgradegift4_", 0, 1);
    addTip(prize.itemId);
  }

 private:
  static constexpr double side = 88;

  void showCount(std::int64_t count) {
    const auto line = content->add(make<Node>());
    line->setPositionY(ground ? -0.3 * ground->getContentSize().height : 0);
    line->setScale(0.7);
    if (const auto strip = createFrame("daojishidikuang.png")) {
      strip->setContentSize({100, 30});
      strip->setOpacity(200);
      line->addChild(strip);
    }
    const auto text = line->add(make<Label>(std::to_string(count), 24));
    text->setAnchorPoint({0.5, 0.5});
    text->setColor({167, 127, 55});
  }

  void addTip(const std::string& itemId) {
    const auto area = content->add(make<Node>());
    area->setContentSize({side, side});
    area->setAnchorPoint({0.5, 0.5});
    // Asks the wheel at the moment of the press, not when the tip is made; a null bubble then
    // shows nothing.
    const auto bubble = [this, itemId] { return wheel.isIdle() ? createItemBubble(itemId) : nullptr; };
    content->addChild(make<PressTip>(area, bubble, nullptr, PressTip::Place::AboveFinger));
  }

  const PrizeWheel& wheel;
  Ref<Node> ground;
  Ref<Node> content;
};

PrizeWheel::PrizeWheel(const Ref<Node>& area, Ref<Node> turningCentre) : centre(std::move(turningCentre)) {
  drag = add(make<WheelDrag>(area));
  // Without an angle there is nothing for the finger to turn, which holds from `start` until
  // `reset`.
  drag->angle = [this] { return rests ? std::optional(spin.getPlace()) : std::nullopt; };
  drag->turned = [this](double angle) { turnTo(angle); };
  drag->flung = [this] {
    // The copy keeps the function alive while it runs, even if it assigns a new one to `flung`.
    const auto tell = flung;
    if (tell) tell();
  };
  spin.stopped = [this](bool isKnown) {
    // The nodes take the final angle first, so the listener finds the wheel already standing
    // there.
    follow();
    const auto tell = stopped;
    if (tell) tell(isKnown);
  };
}

PrizeWheel::~PrizeWheel() {
  // They ask the wheel whether it turns, and their layout may outlive it.
  for (const auto& plate : plates) plate->removeFromParent();
}

void PrizeWheel::onEnter() {
  scheduleUpdate([this](double seconds) {
    if (!isTurning()) return;
    spin.tick(seconds);
    follow();
  });
}

void PrizeWheel::show(const std::vector<Prize>& prizes) {
  constexpr double radius = 260;
  // Plates are made only when more are needed than before; surplus ones are hidden and used again
  // later.
  used = std::min(prizes.size(), mostPlates);
  while (plates.size() < used) plates.push_back(centre->add(make<PrizePlate>(*this)));
  for (std::size_t i = 0; i < plates.size(); ++i) {
    plates[i]->setVisible(i < used);
    if (i >= used) continue;
    // The minus puts later plates to the left: with 12 plates, plate 3 has angle -90 and stands at
    // (-260, 0). Turning the centre by 90 brings it to the top.
    const double angle = -angleOf(i) * std::numbers::pi / 180;
    plates[i]->setPosition(radius * std::sin(angle), radius * std::cos(angle));
    plates[i]->show(prizes[i]);
  }
}

void PrizeWheel::start(int direction) {
  rests = false;
  spin.start({}, direction);
}

void PrizeWheel::reset() {
  // If the wheel still turns, it does not count as resting, and finger and tips stay shut out.
  rests = !isTurning();
  turnTo(0);
}

void PrizeWheel::stopAt(std::size_t plate) {
  // A turning wheel only learns its target here and reports later through `spin.stopped`. A
  // standing one jumps there and reports a known result at once.
  if (isTurning()) return spin.stopAt(angleOf(plate));
  rests = false;
  turnTo(angleOf(plate));
  const auto tell = stopped;
  if (tell) tell(true);
}

/// Turned so far, the wheel has that plate at the top.
double PrizeWheel::angleOf(std::size_t plate) const {
  // With 8 plates, plate 2 gives 90 degrees. With none in use the answer is 0 instead of a
  // division by zero.
  return used > 0 ? 360.0 / static_cast<double>(used) * static_cast<double>(plate) : 0;
}

void PrizeWheel::turnTo(double angle) {
  spin.setPlace(angle);
  follow();
}

void PrizeWheel::follow() {
  centre->setRotation(spin.getPlace());
  // The plates are children of the centre, so the opposite rotation cancels its turn: 90 and -90
  // leave them upright.
  for (const auto& plate : plates) plate->setRotation(-spin.getPlace());
}

void fitWheel(Node& group) {
  group.setScale(CCCommonUtilsForLua::isIosAndroidPad() ? 0.6 : isShortPhone() ? 0.86 : 0.95);
}

bool isShortPhone() { return !CCCommonUtilsForLua::isIosAndroidPad() && engine().getScreenSize().height <= 1000; }

void flyPrizes(const std::vector<Prize>& won) {
  Value rewards = Value::list();
  for (const auto& prize : won) {
    Value value{{"id", prize.itemId}, {"num", std::to_string(prize.count)}, {"isGoldBox", true}};
    if (prize.isPrecious) value.set("isImportant", true);
    rewards.add({{"type", std::to_string(R_GOODS)}, {"value", value}});
  }
  flyRewards(rewards);
}

}  // namespace kingdom
