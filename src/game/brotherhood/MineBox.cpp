/*
 * Runs the treasure box as a loop of states, driven by a look at the mine once a second. A look
 * shows either the remaining rest or the helps gathered so far; a tap then digs a full mine or
 * shakes the box in refusal. The answer to a dig stops the looks and starts a chain of delayed
 * steps: the box opens, a multiple may burst, the rewards pop up, and the last step starts the
 * looks again. The tap lock is counted down by the looks, so both share one clock.
 */
#include "game/brotherhood/MineBox.h"

#include <limits>

#include "CommonLib/externPlus.h"
#include "game/animation/FBOpenBoxAni.h"
#include "game/command/mineCommands.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Stopping first lets a new shake replace a running one, so quick taps don't pile up.
void shake(Node& node, double seconds, int wide, int high) {
  node.stopAllActions();
  const Value shaking = host("CCShake").call("createWithStrength", seconds, wide, high);
  if (const auto action = shaking.object<Action>()) node.runAction(action);
}

// Each pair is seconds and height; the width goes to 1 in each step.
Ref<Action> squash(std::initializer_list<std::pair<double, double>> heights) {
  ActionList steps;
  for (const auto& [seconds, height] : heights) steps.push_back(scaleTo(seconds, 1, height));
  return sequence(std::move(steps));
}

}  // namespace

MineBox::MineBox(TreasureUi& ui) : ui(ui) {
  constexpr TapLimit anywhere{.distance = std::numeric_limits<double>::max(), .inside = true};
  const auto taps = add(make<TapTracker>(anywhere));
  taps->addArea(ui.m_clickRewardArea, [this] { touch(); });
  taps->addArea(ui.m_btnLv, nullptr);
}

void MineBox::watch() {
  // Called again after each dig; without this stop two schedules would run and count the lock down
  // twice as fast.
  stopAction(watching);
  watching = schedule(
      *this, [this] { look(); }, 1);
  look();
}

void MineBox::look() {
  // Counted before the check for Facebook, so that a lock also runs out while nobody is logged in.
  // It may sink below zero, which touch() treats as open.
  --lock;
  if (!isOnFacebook()) return;
  const Mine mine = readMine();
  const double rest = static_cast<double>(mine.restsUntil - getWorldTime());
  ui.m_lockNode->setVisible(rest > 0);
  if (rest > 0) {
    showRest(rest);
  } else if (!ui.m_fbLoginNode->isVisible()) {
    showHelps(mine);
  }
}

void MineBox::showRest(double seconds) const {
  ui.m_timeTxt->setString(format_time(seconds));
  for (const auto& part : {ui.m_helpNode.get(), ui.m_helpTipNode.get()}) part->setVisible(false);
}

void MineBox::showHelps(const Mine& mine) const {
  // The text is capped but the missing helps are not: 12 helps of 10 read "10/10", and the button
  // to call for help is hidden.
  ui.showProgress(ratio(static_cast<double>(mine.helps), static_cast<double>(mine.needed)),
                  std::to_string(std::min(mine.helps, mine.needed)) + "/" + std::to_string(mine.needed));
  for (const auto& part : {ui.m_buttomNode.get(), ui.m_helpNode.get(), ui.m_helpTipNode.get()}) part->setVisible(true);
  if (mine.isFull()) ui.showBox(true);
  ui.m_helpDesc->setString(mine.isFull() ? getLang("107058") : getLang("107056", mine.needed - mine.helps));
  ui.m_btnCallHelp->setVisible(mine.needed > mine.helps);
}

void MineBox::touch() {
  if (lock > 0) return;
  readMine().isFull() ? dig() : refuse();
}

void MineBox::dig() {
  // Keeps further taps from sending a second dig while the answer is on its way; four looks take
  // about four seconds.
  lock = 4;
  wait.begin(*ui.nodeccb);
  shake(*ui.m_boxNode, 0.4, 16, 13);
  digMine(whileAlive(*this, [this](const Value& reply) { celebrate(reply); }),
          whileAlive(*this, [this] { wait.end(); }));
}

void MineBox::refuse() {
  lock = 1;
  shake(*ui.m_loginTipNode, 0.7, 15, 6);
  shake(*ui.m_helpTipNode, 0.7, 15, 6);
  shake(*ui.m_boxNode, 0.7, 18, 15);
}

void MineBox::celebrate(const Value& reply) {
  lock = 0;
  // Kept in a field because the rewards open long after this call has returned.
  won = reply;
  // A look during the show would bring back the rest or the helps over it. showExperience() starts
  // them again.
  stopAction(watching);
  ui.showBox(true);
  for (const auto& part : {ui.m_helpNode.get(), ui.m_helpTipNode.get()}) part->setVisible(false);
  ui.m_boxNode->stopAllActions();
  ui.m_boxNode->runAction(squash({{0.07, 1.5}, {0.08, 0.8}, {0.05, 1}}));
  const int multiple = static_cast<int>(won["gold"]["multiple"].integer());
  ui.nodeccb->add(make<FBOpenBoxAni>(multiple));
  performWithDelay(
      *this, [this, multiple] { showMultiple(multiple); }, 0.2);
}

/// The gold was multiplied, or the rewards open at once.
void MineBox::showMultiple(int multiple) {
  if (multiple <= 1)
    return void(performWithDelay(
        *this, [this] { openRewards(); }, 1.2));
  constexpr double rising = 0.7;
  // Set before the picture is loaded, so the rewards still open if there is none. The burst comes
  // after 0.7 seconds, just as the badge ends its first stretch.
  performWithDelay(
      *this, [this, multiple] { burst(multiple); }, rising);
  const auto badge = CCLoadSprite::createSprite("scrifice_hint_" + std::to_string(multiple) + ".png");
  if (!badge) return;
  badge->setScale(1.5);
  ui.m_boxEffectNode->add(badge)->runAction(
      sequence({squash({{rising, 1.4}, {0.07, 0.8}, {0.06, 1.3}, {0.15, 0.7}, {0.15, 1.1}}), delay(0.5), fadeOut(0.5),
                removeSelf()}));
}

void MineBox::burst(int multiple) {
  addParticles(*ui.m_boxEffectNode, "ScienceOut_", 1, 8);
  if (multiple == 10) {
    for (const char* sparks : {"LevelUp_1", "LevelUp_3"}) addParticle(*ui.m_boxEffectNode, sparks);
  }
  performWithDelay(
      *this, [this] { openRewards(); }, 1.5);
}

void MineBox::openRewards() {
  PopupViewController::addPopupView(createScreen("game.brotherhood.TreasureRewardView", won), false, false);
  performWithDelay(
      *this, [this] { showExperience(); }, 2.4);
}

/// While the treasure rests, the bar tells how far the mine is from its next level.
void MineBox::showExperience() {
  const Mine mine = readMine();
  ui.showProgress(ratio(static_cast<double>(mine.exp), static_cast<double>(mine.nextExp)), mine.levelText());
  ui.m_btnLv->setTitle(mine.levelText());
  ui.m_lockNode->setVisible(true);
  ui.showBox(false);
  ui.m_boxEffectNode->removeAllChildren();
  watch();
}

}  // namespace kingdom
