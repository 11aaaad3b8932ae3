/*
 * Keeps a copy of the forge's queue while it works on the wanted group, and draws the time left,
 * the price in gold and the particles. follow() picks the queue, and tick() looks it up anew by
 * its id until it is gone, used up or taken by another group. Then the copy is dropped and ended()
 * is called.
 */
#include "game/equipment/NewEquip/ForgeProgress.h"

#include <algorithm>

#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "host/Host.h"
#include "screen/items.h"
#include "screen/particles.h"

namespace kingdom {

bool ForgeProgress::follow(std::int64_t group) {
  queue = firstProductionQueue(TYPE_FORGE);
  // Products of one group differ only in the last digit: 10234 / 10 gives group 1023.
  if (queue && queue->product / 10 != group) queue.reset();
  return isRunning();
}

void ForgeProgress::tick() {
  if (!queue) return;
  // Taken from the old copy before the lookup replaces it.
  const std::int64_t group = queue->product / 10;
  queue = findProductionQueue(queue->id);
  const bool isOurs = queue && queue->product / 10 == group;
  const std::int64_t left = isOurs ? queue->timeLeft(getWorldTime()) : 0;
  if (left == 0) {
    // Cleared before ended() runs, so that isRunning() is already false there. ended has to be set
    // by then, as calling an empty std::function throws.
    queue.reset();
    removeSparks();
    return ended();
  }
  // The bar grows with the work: 30 seconds left of 120 give a scale of 0.75. The limit of 1 keeps
  // the scale from turning negative.
  const double part = static_cast<double>(left) / static_cast<double>(queue->duration());
  ui.m_timeBar->setScaleX(1 - std::min(part, 1.0));
  ui.m_barLabel->setString(CC_SECTOA(static_cast<double>(left)));
  ui.m_inBtnGoldNum->setString(host("CCCommonUtilsForLua").call("getGoldByTime", left).text());
}

void ForgeProgress::removeSparks() {
  if (smoke) smoke->removeFromParent();
  smoke = nullptr;
  for (const auto* place :
       {&ui.m_pNodeCenter, &ui.m_pNodeEquip, &ui.m_pNodeSL, &ui.m_pNodeSR, &ui.m_pNodeLL, &ui.m_pNodeLR})
    (*place)->removeAllChildren();
}

void ForgeProgress::showSparks() {
  constexpr double aboveCentre = 60;
  // A repeated call would otherwise pile new particles on the old ones.
  removeSparks();
  smoke = addParticles(*ui.m_particleNode, "Forge_bg_", 1, 3);
  const auto first = firstProductionQueue(TYPE_FORGE);
  const Value made = first ? equipRecord(first->product) : Value();
  if (!made) return;
  const auto spark = [](Node& place, const char* name) {
    if (const auto sparks = addParticle(place, name)) sparks->setScale(2);
  };
  spark(*ui.m_pNodeCenter, "Forge_cent");
  // Remembered only once, because the next lines move the node. Reading it again would add the 60
  // to a height already raised.
  if (!centre) centre = ui.m_pNodeCenter->getPositionY();
  const bool usesEquipment = made.call("getCostLv").integer() > 0;
  if (usesEquipment) spark(*ui.m_pNodeEquip, "Forge_equip");
  ui.m_pNodeCenter->setPositionY(*centre + (usesEquipment ? 0 : aboveCentre));
  const std::size_t materials = made.getProperty("mateVec").size();
  if (materials >= 1) spark(*ui.m_pNodeSL, "Forge_SL");
  if (materials >= 2) spark(*ui.m_pNodeSR, "Forge_SR");
  if (materials >= 3) spark(*ui.m_pNodeLL, "Forge_LL");
  if (materials >= 4) spark(*ui.m_pNodeLR, "Forge_LR");
}

void ForgeProgress::showBurst() {
  if (burst) burst->removeFromParent();
  burst = addParticles(*ui.m_popNode, "CardOut_", 1, 8);
}

}  // namespace kingdom
