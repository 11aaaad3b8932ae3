/*
 * Has the host fuse the pieces of an egg, then uses the egg once msg_fuse_item_end names those
 * pieces. The wait starts before the request and lasts until end(), so a second obtain() in
 * between does nothing.
 */
#include "game/NewDragon/EggMaker.h"

#include "CommonLib/externPlus.h"
#include "game/NewDragon/dragonKinds.h"
#include "screen/Observer.h"
#include "screen/fields.h"

namespace kingdom {

EggMaker::EggMaker(std::function<bool(const std::string& baseId)> isOffered) : isOffered(std::move(isOffered)) {
  add(make<Observer>("msg_fuse_item_end", [this](const Value& itemId) { useEggOf(itemId.text()); }));
}

void EggMaker::obtain(std::string baseId) {
  if (wait.isWaiting()) return;
  const DragonEgg egg = dragonEgg(baseId);
  if (!egg.isComplete()) return showDragonSource(baseId);
  const std::string whole = CCCommonUtilsForLua::getPropById(egg.pieceId, "para1");
  // Leaving before the wait begins keeps later calls possible when the row gives no para1.
  if (whole.empty()) return;
  // Kept for useEggOf(), which accepts this kind even if isOffered() does not.
  making = std::move(baseId);
  wait.begin(*getParent());
  host("ToolController").call("useToolForFuse", wholeNumber(egg.pieceId), 1, true, whole);
}

/// The dragon itself comes with a notification of its own.
void EggMaker::useEggOf(const std::string& pieceId) {
  for (const auto& entry : dragonEntries()) {
    const bool isWanted = !entry.dragon && (entry.baseId == making || isOffered(entry.baseId));
    if (isWanted && !pieceId.empty() && dragonEgg(entry.baseId).pieceId == pieceId) return useDragonEgg(entry.baseId);
  }
}

}  // namespace kingdom
