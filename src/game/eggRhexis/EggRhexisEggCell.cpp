/*
 * Draws one egg and plays its smashing. smash() marks it broken and swings the hammer, whose
 * callback burst() changes the picture, adds the sparks and lets the rewards fly. showBroken()
 * also serves eggs that are broken from the start and those that the board breaks all at once.
 */
#include "game/eggRhexis/EggRhexisEggCell.h"

#include <algorithm>

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/command/EggCmd.h"
#include "game/eggRhexis/eggFigures.h"
#include "screen/TapTracker.h"
#include "screen/grantedRewards.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr double usualScale = 0.8;

/// Three of the same make a cloud.
void addCloud(Node& place, const std::string& name, double rotation = 0) {
  for (int i = 0; i < 3; ++i) {
    if (const auto sparks = addParticle(place, name)) sparks->setRotation(rotation);
  }
}

}  // namespace

EggRhexisEggCell::EggRhexisEggCell(const GoldenEgg& egg, const Value& pictures, std::function<void()> tapped)
    : type(egg.type), isWhole(egg.isWhole()) {
  if (!pictures) return;
  CustomUtility::LoadUi(ui, *this);
  brokenPicture = pictures["break_01"].text();
  picture = CCLoadSprite::createSprite(pictures["pic"].text());
  if (!picture) return;
  picture->setScale(usualScale);
  ui.m_egg1Node->addChild(picture);
  // An egg that is broken from the start gets no TapTracker. One that breaks later keeps it, hence
  // the checks of isWhole in the callbacks below.
  if (!isWhole) {
    showBroken();
    return;
  }
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 0, .wholeWay = true}));
  taps->held = [this](bool isDown) {
    if (isWhole) picture->runAction(scaleTo(0.1, usualScale * (isDown ? 0.9 : 1)));
  };
  taps->addArea(picture, [this, tapped = std::move(tapped)] {
    if (isWhole) tapped();
  });
}

void EggRhexisEggCell::smash(const Value& reply) {
  if (!picture || !isWhole) return;
  // Set before the hammer lands: a further tap or reply then does nothing, and shows() already
  // agrees with a board that has this egg broken.
  isWhole = false;
  const auto hammer = swingHammer(*ui.m_egg1Node, eggFigures, "hammer2_", [this, reply] { burst(reply); });
  if (hammer) hammer->setScale(0.18);
}

void EggRhexisEggCell::burst(const Value& reply) {
  const Value rewards = reply["reward"];
  const std::int64_t multiple = reply["multiple"].integer();
  // The cloud hangs on the picture, which showBroken() turns by -90, so its own 90 cancels that.
  addCloud(*picture, "zadantx_0", 90);
  showBroken();
  showSparks(rewards.size(), multiple);
  sendOff();
  if (rewards.empty()) return;
  flyRewards(rewards);
  // The screen answers this news by taking down its frame and the multiplier marks of all its
  // eggs.
  if (multiple < 1) CCSafeNotificationCenter::postNotification(eggBuffNews);
}

void EggRhexisEggCell::showBroken() {
  if (!picture) return;
  isWhole = false;
  picture->stopAllActions();
  picture->setScale(usualScale);
  if (!changePicture(*picture, brokenPicture)) return;
  picture->setRotation(-90);
  picture->setPosition(0, -10);
}

void EggRhexisEggCell::showSparks(std::size_t rewards, std::int64_t multiple) {
  constexpr int clouds[] = {1, 2, 2, 0, 3};
  // One or two rewards give "zadantx_2", three give "zadantx_0", and four or more share
  // "zadantx_3".
  addCloud(*picture, "zadantx_" + std::to_string(clouds[std::min<std::size_t>(rewards, 4)]));
  if (multiple <= 1) return;
  removeBuff();
  buff = ui.m_pLabelTTF36->getParent()->add(make<Node>());
  buff->setPosition(ui.m_pLabelTTF36->getPosition());
  addParticle(*buff, "BreakEgg" + std::to_string(multiple));
  for (const char* part : {"a", "b", "c"})
    addParticle(*buff, (multiple == 5 ? "zadantx_5" : "zadantx_4") + std::string(part));
}

void EggRhexisEggCell::removeBuff() {
  // The member is emptied first, so a second call finds nothing to remove.
  if (const auto shown = std::exchange(buff, nullptr)) shown->removeFromParent();
}

void EggRhexisEggCell::sendOff() const {
  auto* screen = ancestor<PopupBaseView>();
  const auto sparks = screen ? addParticle(*screen, "Feedback_1") : nullptr;
  if (!sparks) return;
  const Size window = engine().getScreenSize();
  // The sparks belong to the screen and not to the egg, so both ends of their flight are converted
  // to the screen's coordinates.
  sparks->setPosition(screen->convertToNodeSpace(ui.m_egg1Node->convertToWorldSpace({})));
  sparks->runAction(sequence(
      {delay(0.4), moveTo(0.8, screen->convertToNodeSpace({window.width / 2, window.height - 170})), removeSelf()}));
}

}  // namespace kingdom
