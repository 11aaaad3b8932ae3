#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "game/WorldMapView/FavoriteListController.h"

namespace kingdom {

/// The bookmarks of each group, the newest first. One of an unknown group is in none.
inline constexpr std::size_t favoriteGroupCount = 4;
using FavoriteGroups = std::array<std::vector<Favorite>, favoriteGroupCount>;
FavoriteGroups groupFavorites(const std::map<std::int64_t, Favorite>& favorites);

/// What shows the kind of tile that a bookmark leads to.
struct FavoritePicture {
  std::string name;
  double scale = 1;
  double up = 0;  ///< how far it stands above its place

  friend bool operator==(const FavoritePicture&, const FavoritePicture&) = default;
};
FavoritePicture pictureOf(const Favorite& favorite);

}  // namespace kingdom
