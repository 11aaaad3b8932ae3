/*
 * Keeps a local copy of the player's bookmarks in step with the server. A request alters nothing
 * here; its successful reply goes to the singleton, which changes its map and then posts
 * MSG_WORLD_FAVO_GET so that listeners can read the map again. The host game uses the same map
 * through the favoriteListMsg event, to ask for bookmarks or to add one.
 */
#include "game/WorldMapView/FavoriteListController.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

FavoriteListController& controller() { return FavoriteListController::getInstance(); }

void tellChange() { CCSafeNotificationCenter::postNotification(MSG_WORLD_FAVO_GET); }

class FavoriteFetInfoCmd : public LuaCommandBase {
 public:
  FavoriteFetInfoCmd() : LuaCommandBase("world.favo.get") { putParam("server", GlobalDataCtr::getCurServerId()); }

 private:
  void succeeded(const Value& params) override { controller().replaceAll(params["favo"]); }
};

class FavoriteDelItemCmd : public LuaCommandBase {
 public:
  // Tiles and servers travel as two lists of the same order, so that one index in both describes
  // one bookmark.
  explicit FavoriteDelItemCmd(const std::vector<Favorite>& chosen) : LuaCommandBase("world.favo.delme") {
    Value tiles = Value::list();
    Value servers = Value::list();
    for (const auto& favorite : chosen) {
      tiles.add(favorite.tile);
      servers.add(favorite.server);
    }
    putParam("point", tiles);
    putParam("server", servers);
  }

 private:
  /// The server tells which ones it has deleted.
  void succeeded(const Value& params) override { controller().forget(params["pointArray"], params["serverArray"]); }
};

/// The tile or the kingdom of a bookmark, held within what its key can be made of.
std::int64_t readPlace(const Value& told) {
  // The key is server * 10,000,000 + tile. With both at this limit it is about 10^18, which still
  // fits into 64 signed bits (about 9.2 * 10^18).
  constexpr std::int64_t farthest = 100'000'000'000;
  return std::clamp(told.integer(), -farthest, farthest);
}

Favorite readFavorite(const Value& entry) {
  // Tells an entry that names no group from one that was put into group 0.
  constexpr int none = -1;
  return {.tile = readPlace(entry["point"]),
          .server = readPlace(entry["server"]),
          .name = entry["name"].text(),
          .group = entry.has("type") ? entry["type"].integer() : none,
          .createTime = entry["createTime"].integer(),
          .kind = static_cast<WorldCityType>(entry["cityType"].integer()),
          .resource = entry["resType"].integer()};
}

const HostEvent requests{"favoriteListMsg", [](Value& data, const std::string& newKey) {
                           if (newKey == "initFavoriteInfo") FavoriteListController::getInfo();
                           // The answer goes back to the caller as "flag" in the same data;
                           // without a FavoriteKey no flag is set.
                           if (newKey == "isInFavorite" && data.has("FavoriteKey"))
                             data.set("flag", controller().getFavoriteList().contains(data["FavoriteKey"].integer()));
                           if (newKey == "addFavorite" && data) controller().add(data);
                           if (newKey == "MoveToViewcreate") openWindow("game.WorldMapView.MoveToView");
                         }};

const HostFunction purge{"FavoriteListController.purge", FavoriteListController::purge};

}  // namespace

void FavoriteListController::getInfo() { make<FavoriteFetInfoCmd>()->send(); }

void FavoriteListController::delItems(const std::vector<Favorite>& chosen) { make<FavoriteDelItemCmd>(chosen)->send(); }

void FavoriteListController::replaceAll(const Value& entries) {
  favorites.clear();
  // If two entries have the same key, the later one stays.
  for (const auto& entry : entries.items()) {
    const Favorite favorite = readFavorite(entry);
    favorites[favorite.key()] = favorite;
  }
  tellChange();
}

// An entry whose tile and server are already known replaces the old bookmark, so a changed name or
// group needs no other path.
void FavoriteListController::add(const Value& entry) {
  const Favorite favorite = readFavorite(entry);
  favorites[favorite.key()] = favorite;
  tellChange();
}

void FavoriteListController::forget(const Value& tiles, const Value& servers) {
  // The key is made exactly as in readFavorite(), with the same limits, or the entry would not be
  // found: tile 1234 on server 5 gives 50001234. A key that is not in the map erases nothing.
  for (std::size_t i = 0; i < tiles.size(); ++i)
    favorites.erase(Favorite{.tile = readPlace(tiles[i]), .server = readPlace(servers[i])}.key());
  tellChange();
}

}  // namespace kingdom
