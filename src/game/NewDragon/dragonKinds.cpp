/*
 * Merges the dragons that the player has with the kinds in the "dragon_base" table into one sorted
 * list, and turns egg pieces into a dragon. obtainDragon counts pieces and eggs through dragonEgg,
 * then shows the source, goes on to useDragonEgg, or first has the pieces fused and calls
 * useDragonEgg when that has succeeded. Both requests go through askGame under the id of the piece
 * or of the egg. DragonEgg::isUsed asks about the same two ids, so they must stay in step.
 */
#include "game/NewDragon/dragonKinds.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

// An empty id and an item that getToolInfo does not find both count as 0.
std::int64_t owned(const std::string& itemId) {
  const auto item = itemId.empty() ? std::nullopt : getToolInfo(itemId);
  return item ? item->count : 0;
}

}  // namespace

std::string DragonEntry::picture() const {
  return getPropById(baseId, isGrown() ? "dragonNew_name" : "dragonEgg_name");
}

std::vector<DragonEntry> dragonEntries() {
  std::vector<DragonEntry> entries;
  std::set<std::string, std::less<>> known;
  for (auto& dragon : DragonController::getDragons()) {
    known.insert(dragon.baseId);
    // Copied before the dragon is moved away. In the braces below, the order is read before the
    // move too, since a braced list is evaluated from left to right.
    const std::string baseId = dragon.baseId;
    entries.push_back({baseId, dragon.order, std::move(dragon)});
  }
  for (const auto& [baseId, row] : CCCommonUtilsForLua::getGroupByKey("dragon_base").entries()) {
    if (!known.contains(baseId) && host("CCCommonUtilsForLua").call("isPropOnById", baseId).flag())
      entries.push_back({baseId, row["order"].integer(), std::nullopt});
  }
  // False sorts before true, so an owned dragon of order 5 still stands before a missing one of
  // order 1. Equal orders fall back to the id, compared as text: "10" comes before "9".
  std::ranges::stable_sort(entries, {}, [](const DragonEntry& entry) {
    return std::tuple(!entry.dragon.has_value(), entry.order, entry.baseId);
  });
  return entries;
}

std::string dragonName(const std::string& baseId) { return nameById(baseId); }

bool isTopDragonLevel(const std::string& itemId) {
  const std::string next = getPropById(itemId, "nextLevelItemId");
  return next.empty() || next == "0";
}

DragonEgg dragonEgg(const std::string& baseId) {
  DragonEgg egg{.eggId = getPropById(baseId, "egg_id")};
  const auto pieces = fields(getPropById(baseId, "egg_piece_id"), "|;");
  // Just the first entry counts, and only as a pair of piece and number. Otherwise needed stays 0,
  // and isComplete is false however many pieces there are.
  if (!pieces.empty() && pieces[0].size() == 2) {
    egg.pieceId = pieces[0][0];
    egg.needed = wholeNumber(pieces[0][1]);
  }
  egg.pieces = owned(egg.pieceId);
  egg.eggs = owned(egg.eggId);
  return egg;
}

bool DragonEgg::isUsed() const { return isAsked(pieceId) || isAsked(eggId); }

void showDragonSource(const std::string& baseId) {
  if (getPropById(baseId, "reputation_condition").empty()) {
    openItemSource(getPropById(baseId, "egg_id"));
  } else {
    openPanel("game.civilization.prestige.CivilizationView");
  }
}

void obtainDragon(std::string baseId) {
  const DragonEgg egg = dragonEgg(baseId);
  if (egg.isUsed()) return;
  if (!egg.isComplete()) return showDragonSource(baseId);
  if (egg.eggs > 0) return useDragonEgg(baseId);
  // The fusing request needs this text from the piece's row; without it nothing is asked.
  const std::string whole = getPropById(egg.pieceId, "para1");
  if (whole.empty()) return;
  askGame({.thing = egg.pieceId,
           .news = {"msg_fuse_item_end"},
           .about = egg.pieceId,
           .succeeded = [baseId] { useDragonEgg(baseId); }},
          [=] { host("ToolController").call("useToolForFuse", wholeNumber(egg.pieceId), 1, true, whole); });
}

void useDragonEgg(std::string baseId) {
  const DragonEgg egg = dragonEgg(baseId);
  if (egg.eggs <= 0) return;
  // Looks through the controller's list anew at each call, so it turns true once a dragon of this
  // kind is listed there.
  const auto isOut = [baseId] {
    return std::ranges::any_of(DragonController::getDragons(),
                               [&](const Dragon& dragon) { return dragon.baseId == baseId; });
  };
  askGame({.thing = egg.eggId,
           .news = {MSG_DRAGON_REFRESH_VIEW, MSG_DRAGON_ACTIVE_CHANGED},
           .isOver = isOut,
           .lost = DragonController::updateDragonInfo},
          [egg] { host("ToolController").call("useTool", wholeNumber(egg.eggId), 1, true); });
}

}  // namespace kingdom
