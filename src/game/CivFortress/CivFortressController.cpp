/*
 * Keeps the player's own fortress and the table of levels, and sends the orders that place, empty,
 * speed up or remove it. Answers change the stored fortress or have it fetched again, and then
 * news or a redrawn map tells the screens. An empty `m_data` means that the fortress is not known
 * yet, which is not the same as a known one with status None. Callbacks go through `getInstance`,
 * so they work on the state at the time of the answer.
 */
#include "game/CivFortress/CivFortressController.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/commonPlus.h"
#include "game/WorldMapView/LuaWorldController.h"
#include "game/civilization/CivilizationController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/resources.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

using Answer = std::function<void(const Value& reply)>;

/// Without an owner, for the player's own. The reply does not tell who was asked about.
void askForFortress(const std::string& owner, Answer told, std::function<void()> ended = {}) {
  Request request{.name = "civilizationCastle.info",
                  .succeeded = std::move(told),
                  .isSentInTurn = true,
                  .showError = flyShownError};
  // The parameter is left out, not sent empty, when the player's own fortress is meant.
  if (!owner.empty()) request.params.set("targetUid", owner);
  send(std::move(request), std::move(ended));
}

/// Does something with the player's own fortress, one at a time. Without `isOnce` the same may wait for its turn, too.
void order(const char* name, Value params, Answer done, bool isOnce = true) {
  // The name of the order also serves as the mark of a waiting request, so two different orders do
  // not block each other.
  const std::string thing = isOnce ? name : "";
  if (isAsked(thing)) return;
  // When an answer is lost, it is unknown whether the server has carried out the order. Asking for
  // the fortress again brings the stored state back in line with the server.
  send({.name = name,
        .params = std::move(params),
        .succeeded = std::move(done),
        .paidFor = thing,
        .isSentInTurn = true,
        .showError = flyShownError,
        .lost = [] { CivFortressController::getInstance().getCivFortressInfoCmd(); }});
}

}  // namespace

bool CivFortressController::isOpen() { return isFunOpenByKey("civilization_fortress_on"); }

void CivFortressController::initConfigData(const Value& data) {
  const Value group = data["civilization_fortress"];
  // Without this group the earlier settings stay as they are.
  if (!group) return;
  // `k2` is divided by SEC_OF_MIN and `k3` is stored as it comes, so the two times must not be
  // compared without converting one of them.
  config = {.m_productId = group["k1"].text(),
            .m_productOffTime = group["k2"].integer() / SEC_OF_MIN,
            .m_productRewardTime = group["k3"].integer()};
}

// Forgets the fortress and the level table before asking anew, so nothing from earlier data is
// used in the meantime. While the function is closed, nothing is reset or asked for.
void CivFortressController::initDataEnd() {
  if (!isOpen()) return;
  m_data.reset();
  m_xmlData.reset();
  getCivFortressInfoCmd();
}

// The table is read at the first call and then kept. The pointer leads into that table, so it must
// not be held beyond `initDataEnd`, which throws the table away; it is null for an unknown level.
const CivFortressLevel* CivFortressController::findLevel(std::int64_t level) {
  if (!m_xmlData) m_xmlData = readFortressLevels(CCCommonUtilsForLua::getGroupByKey("civilization_fortress"));
  const auto found = m_xmlData->find(level);
  return found == m_xmlData->end() ? nullptr : &found->second;
}

void CivFortressController::getCivFortressInfoCmd(std::function<void()> ended) {
  const auto told = [](const Value& record) { getInstance().takeOwn(record); };
  askForFortress("", told, std::move(ended));
}

// The fortress is stored before the news goes out, so whoever hears it can read the new state at
// once.
void CivFortressController::takeOwn(const Value& record) {
  m_data = readFortress(record);
  CCSafeNotificationCenter::postNotification(infoNews);
}

void CivFortressController::getOtherCivFortressInfo(const std::string& uid,
                                                    std::function<void(const CivFortress&)> callback) {
  const auto told = [callback = std::move(callback)](const Value& record) {
    const CivFortress fortress = readFortress(record);
    // The player may be asking about himself, so the owner is compared with his own uid. A record
    // without a uid is never taken for his. A match updates the stored fortress before the
    // callback runs, but posts no news.
    const bool isOwn = !fortress.uid.empty() && fortress.uid == playerRecord().getProperty("uid").text();
    if (isOwn) getInstance().m_data = fortress;
    callback(fortress);
  };
  askForFortress(uid, told);
}

// Placing it

bool CivFortressController::checkPlaceEnoughRes() {
  // The cost is that of the fortress's current level. As long as the fortress or its level is
  // unknown the answer is false; exact amounts are enough, so 500 wood pays for a cost of 500.
  const auto* cost = m_data ? findLevel(m_data->level) : nullptr;
  return cost && cost->wood <= ownedResource(WorldResourceType::Wood) &&
         cost->iron <= ownedResource(WorldResourceType::Iron) &&
         cost->integral <= CivilizationController::getCivilizationScore();
}

void CivFortressController::placeCivFortress() {
  if (!checkPlaceEnoughRes()) return hint(getLang("E100002"));
  choosePlace();
}

void CivFortressController::choosePlace() {
  LuaWorldController::setPlaceData({.createPicture =
                                        [] {
                                          // The figure sets a position of its own. Wrapped in a
                                          // node, it keeps that offset when the whole picture is
                                          // moved.
                                          const auto place = make<Node>();
                                          place->addChild(getCivFortressFigure());
                                          return place;
                                        },
                                    .place = [](std::int64_t tile) { getInstance().startPlaceCmd(tile); }});
}

void CivFortressController::startPlaceCmd(std::int64_t tile) {
  // The reply itself is not read. The tile is refreshed for the map, and the fortress is fetched
  // again to learn its new place and status.
  order("civilizationCastle.place", {{"pointId", tile}}, [tile](const Value&) {
    refreshTile(tile);
    getInstance().getCivFortressInfoCmd();
  });
}

void CivFortressController::viewCivFortress() const {
  if (m_data) goToTile(m_data->pointId);
}

void CivFortressController::placeOrViewCivFortrss() {
  // The answer at the log-in may have got lost.
  if (!m_data) {
    // The first call sets the flag and asks; further calls return here while that request is under
    // way, so repeated taps do not send more of them.
    if (std::exchange(isOnTheWay, true)) return;
    return getCivFortressInfoCmd([] {
      // The flag is cleared before anything else, or later calls would be turned away for good.
      // The method calls itself again only if the fortress is now known, so a failed request
      // cannot lead to an endless round.
      getInstance().isOnTheWay = false;
      if (getInstance().m_data) getInstance().placeOrViewCivFortrss();
    });
  }
  getCivFortressStatus() == CivFortress::None ? placeCivFortress() : viewCivFortress();
}

// What its owner does with it

void CivFortressController::settleCivFortress(std::function<void(std::int64_t)> callback) {
  order("civilizationCastle.settle", {}, [callback = std::move(callback)](const Value& reply) {
    // The local copy is emptied without a new request. If it is not known, this is skipped, but
    // the callback still learns the gain and the map is still redrawn.
    if (auto& own = getInstance().m_data) {
      own->resourceNum = 0;
      own->lastSettleTime = reply["lastSettleTime"].integer() / 1000;
    }
    callback(reply["gainCount"].integer());
    refreshMap();
  });
}

void CivFortressController::removeCivFortress() {
  order("civilizationCastle.remove", {}, [](const Value&) {
    // The status is set at once, so `placeOrViewCivFortrss` offers placing even before the fetched
    // record arrives.
    if (auto& own = getInstance().m_data) own->status = CivFortress::None;
    getInstance().getCivFortressInfoCmd();
    refreshMap();
    hint(getLang("310037"));
  });
}

// Pays with gold or with items; the item fields are sent only for items. A second gold order is
// dropped while the first one waits, so a double tap does not pay twice, whereas several item
// orders may stand in line.
void CivFortressController::speedUpCivFortress(bool isGold, std::int64_t itemCount, const std::string& itemUuid) {
  Value params{{"isGold", isGold ? 1 : 0}};
  if (!isGold) {
    params.set("itemCount", itemCount);
    params.set("itemUuid", itemUuid);
  }
  const auto done = [](const Value& reply) { getInstance().takeSpeedUp(reply); };
  order("civilizationCastle.speedUp", params, done, isGold);
}

void CivFortressController::takeSpeedUp(const Value& reply) {
  const std::int64_t end = reply["buildTime"].integer() / 1000;
  if (m_data) m_data->buildTime = end;
  // With a `buildTime` of 90500 the end is second 90: at a clock of 91 the fortress counts as
  // built, at 90 not yet. In that case the map is redrawn too, as a finished fortress looks
  // different there.
  if (end < getTimeStamp()) {
    if (m_data) m_data->status = CivFortress::Built;
    refreshMap();
  }
  // The item count is touched only if the reply says outright that no gold was used. `count`
  // replaces the stored number and is not subtracted from it.
  const bool tookItems = reply.has("isGold") && reply["isGold"].integer() == 0;
  if (tookItems && reply.has("itemId") && reply.has("count"))
    setItemCount(reply["itemId"].text(), reply["count"].integer());
  GlobalDataCtr::bookGold(reply, "remainGold");
  // Sent last, when fortress, items and gold are up to date. Its object is the end of building in
  // seconds, as text.
  CCSafeNotificationCenter::postNotification(speedUpNews, std::to_string(end));
}

// Tries the skeleton if its pack is there, then a plain picture, then an empty node. The result is
// therefore never null, and callers add it without a check.
Ref<Node> getCivFortressFigure() {
  Ref<Node> figure;
  if (hasPack("civFortress_face")) {
    const std::string root = engine().files.getResourceRootPath() + "/";
    figure = createSkeleton(root + "civ_fortress.json", root + "sk_civ_fortress.atlas", "zhuanghuo");
  }
  if (!figure) {
    loadLuaResource("Imperial/Imperial_22.plist");
    figure = CCLoadSprite::createSprite("pic443000_2.png");
    // Only the picture is anchored at the middle of its lower edge; the skeleton keeps its own
    // origin.
    if (figure) figure->setAnchorPoint({0.5, 0});
  }
  if (!figure) figure = make<Node>();
  figure->setPosition(-20, -40);
  return figure;
}

}  // namespace kingdom
