/*
 * Takes apart a link of the form "kind;target;..." and opens what it names: an activity, a
 * building, a place on the map, a shop, a panel or a web page. The number before the first ";"
 * chooses the way, unless that part is a web address itself. Links of an unknown kind do nothing.
 */
#include "game/blog/newsLinks.h"

#include "CommonLib/externPlus.h"
#include "game/controller/ActivityController.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/jumpToTarget.h"
#include "game/world/tiles.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void openActivity(const std::string& id) {
  if (!ActivityController::getActObj(id)) return;
  const Value events = host("ActivityController").call("getInstance");
  const Value known = events.call("getSortedActivityIds");
  // Asked for before the check below, so the request goes out even if there is no list of ids and
  // nothing is opened.
  events.call("getActivityDetailInfo");
  if (!known) return;
  closeAllPopups();
  ActivityController::shouActUIById(id);
}

/// Elsewhere than in the city, the player first gets there.
void goToBuilding(const std::string& type) {
  if (!CCCommonUtilsForLua::enterCity()) return;
  closeAllPopups();
  CCCommonUtilsForLua::jumpToTarget(1, type);
}

void goToPlace(const std::string& place) {
  const auto parts = CCCommonUtilsForLua::splitString(place, ",");
  if (parts.size() != 2) return;
  // A part that is not a number becomes -1 and fails the test for negative values below.
  const TilePoint point{static_cast<int>(wholeNumber(parts[0], -1)), static_cast<int>(wholeNumber(parts[1], -1))};
  const std::int64_t tile = tileAt(point);
  // A point outside the map may give the number of some other tile, so it counts only if that
  // number leads back to the same point.
  if (point.x >= 0 && point.y >= 0 && pointOf(tile) == point) goToTile(tile);
}

bool isAddress(const std::string& text) { return text.find("http") != std::string::npos; }

/// An address may itself have the mark that separates the parts of a link.
std::string addressIn(std::string link) {
  // "x;y;hyperJump" becomes "x;y"; without this ending the text stays as it is.
  constexpr std::string_view ending = ";hyperJump";
  if (link.ends_with(ending)) link.resize(link.size() - ending.size());
  return link;
}

}  // namespace

void followNewsLink(const std::string& link) {
  const std::size_t mark = link.find(';');
  const std::string kind = link.substr(0, mark);
  // Without a ";" the kind is the whole link, so a bare address gets here too.
  if (isAddress(kind)) return openAddress(addressIn(link));
  if (mark == std::string::npos) return;
  const std::string rest = link.substr(mark + 1);
  // Of "n;10,20;hyperJump" this keeps "10,20"; without a second ";" it is all of the rest.
  const std::string target = rest.substr(0, rest.find(';'));
  switch (wholeNumber(kind)) {
    case HyperTypeActivity: return openActivity(target);
    case HyperTypeBuilding: return goToBuilding(target);
    case HyperTypeWorldCoord: return goToPlace(target);
    case HyperTypeBag: closeAllPopups(); return openHostScreen("StoreView");
    case HyperTypeLiBao: closeAllPopups(); return LiBaoController::openShop();
    case HyperTypeYueKa:
      closeAllPopups();
      openPanel("game.LiBao.MonthCard.MonthCardView");
      return;
    case HyperTypeWeb:
      // The target is enough for the test, but the address is taken from the rest, because the
      // target ends at a ";" that may belong to the address.
      if (isAddress(target)) openAddress(addressIn(rest));
      return;
    default: return;
  }
}

}  // namespace kingdom
