/*
 * Plays the effects of the fountain: springs that start with the layout, and a show for each
 * result. That show renews the particles, drops the pieces, writes the amount and, for a multiple
 * above 1, the luck, whose chain of actions leads on to celebrate and shake. The places for
 * particles and numbers are emptied before they are filled again, so a new result replaces what is
 * left of the one before.
 */
#include "game/sacrifice/SacrificeUi.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/sacrifice/DropSacrificeAnim.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/gameNodes.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

/// What springs from the fountain all the time, from the first place on.
constexpr const char* springs[] = {
    "FountainUIBanner_0", "FountainUIBanner_2", "FountainUIBanner_3", "FountainUIBanner_1", "FountainUIspring_0",
    "FountainUIspring_0", "FountainUIspring_0", "FountainUIspring_0", "FountainUIspring_1", "FountainUIspring_1",
    "FountainUIspring_1", "FountainUIspring_1", "FountainUIspring_2", "FountainUIspring_2", "FountainUIspring_3",
    "FountainUIspring_4", "FountainUIspring_4", "FountainUIspring_5", "FountainUIspring_6", "FountainUIspring_6",
    "FountainUIspring_6", "FountainUIspring_6", "FountainUIspring_6", "FountainUIspring_6",
};

double tabletFactor() { return CCCommonUtilsForLua::isIosAndroidPad() ? 2 : 1; }

/// A number in golden digits, in the stead of what the place showed.
Ref<Node> writeGolden(Node& place, const std::string& text) {
  place.removeAllChildren();
  const auto digits = createGoldenText(text);
  return digits ? place.add(digits) : nullptr;
}

void replaceParticles(Node& place, int first, int last) {
  place.removeAllChildren();
  addParticles(place, "WishPoolReward_", first, last);
}

}  // namespace

SacrificeUi::SacrificeUi() : Layout("SacrificeCCB_Lua.ccbi", {.viewType = 6, .groups = {8, 7, 6, 310}}) {}

void SacrificeUi::loaded() {
  // Kept once, before anything moves. If shake read the scale itself, it could catch a shake half
  // done and the size would creep with each one.
  usualScale = m_totalNode->getScale();
  m_getNumText->setString("");
  addSprings();
}

void SacrificeUi::addSprings() const {
  int number = 0;
  for (const char* name : springs) {
    // The count rises before its use, so the first name belongs to m_parNode1. It rises for a
    // missing node too, which keeps the later names at their places.
    if (const auto place = node("m_parNode" + std::to_string(++number))) addParticle(*place, name);
  }
}

void SacrificeUi::show(const PrayerResult& result) {
  replaceParticles(*m_middleRewardNode, 1, 5);
  replaceParticles(*m_getNumNode, 6, 9);
  // A multiple without pieces, such as 3, skips the fall, while the amount is still shown. The
  // animation is added before it starts, as it may want to leave its parent at once.
  if (DropSacrificeAnim::pieces(result.multiple) > 0)
    m_dropNode->add(make<DropSacrificeAnim>(result.type, result.multiple))->start();
  showAmount(result.amount);
  showLuck(result.multiple);
}

void SacrificeUi::showAmount(std::int64_t amount) const {
  const auto digits = writeGolden(*m_getNumText, CC_CMDITOA(amount));
  if (!digits) return;
  const Size label = m_getNumText->getContentSize();
  digits->setPosition(label.width / 2, label.height / 2);
  // Grows from a tenth to 1.2 times the size in 0.2 seconds; on a tablet both are doubled, from
  // 0.2 to 2.4.
  digits->setScale(0.1 * tabletFactor());
  digits->runAction(
      sequence({ease(scaleTo(0.2, 1.2 * tabletFactor()), easeIn), delay(0.65), fadeOut(0.2), removeSelf()}));
}

void SacrificeUi::showLuck(std::int64_t multiple) {
  // Cleared before the test, so that a prayer without luck also wipes out the luck of the last
  // one.
  m_hintNode->removeAllChildren();
  if (multiple <= 1) return;
  const auto digits = writeGolden(*m_hintNode, multiple == 5 ? "X5" : multiple == 10 ? "X10" : "X2");
  if (!digits) return;
  digits->setOpacity(0);
  digits->setScale(5 * tabletFactor());
  // The digits wait unseen, appear at once at five times their size and shrink in 0.2 seconds.
  // Sparks follow after 0.25 + 0.2 + 0.25 = 0.7 seconds, the shake 0.05 later. They are only faded
  // out, not removed, so they stay in m_hintNode until the next result.
  digits->runAction(sequence({delay(0.25), fadeTo(0, 255), scaleTo(0.2, tabletFactor()), delay(0.25),
                              callFunc([this, multiple] { celebrate(multiple); }), delay(0.05),
                              callFunc([this] { shake(); }), fadeOut(0.1)}));
}

void SacrificeUi::celebrate(std::int64_t multiple) const {
  // The effects add up: 2 gets none, 5 the first set and 10 that set and two more.
  if (multiple < 5) return;
  addParticles(*m_hintNode, "ScienceOut_", 1, 8)->setPositionX(20);
  if (multiple < 10) return;
  addParticles(*m_hintNode, "LevelUp_", 1, 1);
  addParticles(*m_hintNode, "LevelUp_", 3, 7);
}

void SacrificeUi::shake() const {
  // An unfinished shake is dropped. The new one ends at usualScale itself and not at a step
  // relative to the present size, so nothing is left over.
  m_totalNode->stopAllActions();
  m_totalNode->runAction(
      sequence({ease(scaleTo(0.1, 1.03 * usualScale), easeIn), ease(scaleTo(0.1, usualScale), easeIn)}));
}

}  // namespace kingdom
