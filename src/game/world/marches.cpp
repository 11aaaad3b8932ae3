/*
 * Finds, sends and recalls marches, mostly through the game's WorldController. Searches pass the
 * id of a local Handler to dumpMarchInfosForLua and read what its callback has gathered as soon as
 * that call returns. Orders need only a tile or a march's uuid and leave the rest to the game's
 * own views.
 */
#include "game/world/marches.h"

#include "CommonLib/Handler.h"
#include "screen/game.h"

namespace kingdom {

std::optional<March> findMarch(std::int64_t tile, MarchState state) {
  std::optional<March> found;
  // The callback writes to a local by reference, so the handler must not outlive this function. It
  // answers false at the first match, since no further march is needed.
  const Handler each{[&](const Value& march) {
    const bool isIt = march.getProperty("endPointIndex").integer() == tile &&
                      march.getProperty("stateType").integer() == static_cast<int>(state);
    if (isIt)
      found = {march.getProperty("uuid").text(), static_cast<MarchOwner>(march.getProperty("ownerType").integer())};
    return !isIt;
  }};
  host("WorldController").call("dumpMarchInfosForLua", each.id);
  return found;
}

std::string ownMarchAt(std::int64_t tile) { return host("WorldController").call("getMyMarchUuidAtIndex", tile).text(); }

std::string ownMarchTo(std::int64_t tile) { return host("WorldController").call("getMyMarchUuidToIndex", tile).text(); }

std::vector<std::string> ownMarches() {
  std::vector<std::string> uuids;
  const Handler each{[&](const Value& march) {
    const std::string uuid = march.getProperty("uuid").text();
    const Value owner = march.getProperty("ownerType");
    // The owner type is checked for presence before its number is read, so a march without one is
    // not mistaken for the player's. Answering true each time lets the list cover all marches.
    if (!uuid.empty() && owner && owner.integer() == static_cast<int>(MarchOwner::Self)) uuids.push_back(uuid);
    return true;
  }};
  host("WorldController").call("dumpMarchInfosForLua", each.id);
  return uuids;
}

bool mayMarchTo(std::int64_t tile) {
  // A march on its way to the tile blocks another just as one that stands there does. The refusal
  // also tells the player, so callers need no message of their own.
  if (ownMarchTo(tile).empty() && ownMarchAt(tile).empty()) return true;
  flyText(getLang("153017"));
  return false;
}

void deployMarch(std::int64_t tile, Deploy aim) {
  host("WorldController").call("openMarchDeploy", tile, static_cast<int>(aim));
}

void stationTroops(std::int64_t tile, int kind) { host("YuanJunTipView").call("openYuanYunView", tile, kind, 0); }

void sendScoutTo(std::int64_t tile) { host("WorldController").call("openScoutView", tile); }

void callToRally(std::int64_t tile, Rally whom) {
  auto& alliance = host("AllianceManager");
  // Only a kingdom rally passes the extra 1; any other opens the view with the tile alone.
  whom == Rally::Kingdom ? alliance.call("openAllianceMassView", tile, 1) : alliance.call("openAllianceMassView", tile);
}

namespace {
bool hasArrived(const std::string& uuid) {
  bool isThere = false;
  const Handler each{[&](const Value& march) {
    // The result is written anew for each march, so it is right only because the answer false ends
    // the search at the match.
    isThere = march.getProperty("uuid").text() == uuid &&
              march.getProperty("stateType").integer() == static_cast<int>(MarchState::AtTheTile);
    return !isThere;
  }};
  host("WorldController").call("dumpMarchInfosForLua", each.id);
  return isThere;
}
}  // namespace

void recallMarch(const std::string& uuid, const std::string& itemId) {
  const Value map = mapView();
  if (!map || uuid.empty()) return;
  Value march{{"marchId", uuid}};
  // The item goes along only while the march is still travelling. One that already stands at its
  // tile is called back without it, even if the caller named one.
  if (!itemId.empty() && !hasArrived(uuid)) march.set("itemId", itemId);
  map.call("afterMarchCancel", march);
}

void afterProtectWarning(std::function<void()> attack) {
  const std::string warning = host("ToolController").call("getProtectWarning").text();
  // Without a warning the attack starts at once; otherwise it is handed to the dialog, and this
  // function returns without having started it.
  if (warning.empty()) return attack();
  YesNoDialog::show(warning, std::move(attack));
}

}  // namespace kingdom
