#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/utility/gameConst.h"
#include "value/Value.h"

namespace kingdom {

/// A tile of the world that the player wants to find again.
struct Favorite {
  std::int64_t tile = 0;
  std::int64_t server = 0;  ///< the kingdom that it lies in
  std::string name;         ///< as the player wrote it
  std::int64_t group = 0;   ///< in which the list shows it, from 0 to 3
  std::int64_t createTime = 0;
  WorldCityType kind = WorldCityType::None;  ///< what stood there at that time
  std::int64_t resource = 0;                 ///< of WorldResourceType, where it was one

  /// By which the game asks for it, too. It outgrows 32 bits.
  std::int64_t key() const { return server * 10'000'000 + tile; }
};

/// Posted whenever the bookmarks have changed.
inline constexpr const char* MSG_WORLD_FAVO_GET = "world_favo_get";

/// The player's bookmarks on the world map. The server keeps them.
class FavoriteListController : public Singleton<FavoriteListController> {
 public:
  const std::map<std::int64_t, Favorite>& getFavoriteList() const { return favorites; }
  /// Asks the server for all of them.
  static void getInfo();
  /// Lets the server delete some. They stay until it has.
  static void delItems(const std::vector<Favorite>& chosen);

  /// What the server and the game tell.
  void replaceAll(const Value& entries);
  void add(const Value& entry);
  void forget(const Value& tiles, const Value& servers);

 private:
  std::map<std::int64_t, Favorite> favorites;
};

}  // namespace kingdom
