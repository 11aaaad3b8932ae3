/*
 * Sorts the player's bookmarks into their groups and chooses the picture that stands for a
 * bookmarked tile. Both functions depend on nothing but their arguments. The picture follows from
 * the kind of tile, and for resource fields also from the resource, with separate pictures for
 * fields of an alliance. Whatever has no case of its own gets a common fallback picture.
 */
#include "game/WorldMapView/favoriteRules.h"

#include <algorithm>

namespace kingdom {

namespace {

FavoritePicture fieldPicture(std::int64_t resource) {
  switch (resource) {
    case WorldResourceType::Wood: return {"quest_Sawmill_icon1.png"};
    // Stone shares its picture with silver here, while alliancePicture has one for stone and
    // leaves silver to the fallback.
    case WorldResourceType::Stone:
    case WorldResourceType::Silver: return {"quest_Mithril Mine_icon1.png"};
    case WorldResourceType::Iron: return {"quest_Iron Mine_icon1.png"};
    case WorldResourceType::Food: return {"quest_Farm_icon1.png"};
    case WorldResourceType::Gold: return {"world_gold.png", 0.75, -15};
    default: return {"orignal_tile_allpic.png"};
  }
}

FavoritePicture alliancePicture(std::int64_t resource) {
  switch (resource) {
    case WorldResourceType::Wood: return {"territory_resource_wood.png"};
    case WorldResourceType::Stone: return {"territory_resource_stone.png"};
    case WorldResourceType::Iron: return {"territory_resource_iron.png"};
    case WorldResourceType::Food: return {"territory_resource_food.png"};
    default: return {"orignal_tile_allpic.png"};
  }
}

}  // namespace

FavoriteGroups groupFavorites(const std::map<std::int64_t, Favorite>& favorites) {
  FavoriteGroups groups;
  for (const auto& [key, favorite] : favorites) {
    // As an unsigned number a negative group becomes huge, so the one comparison below keeps out
    // both -1 and 4.
    const auto group = static_cast<std::size_t>(favorite.group);
    if (group < groups.size()) groups[group].push_back(favorite);
  }
  // Stable, so bookmarks of the same time keep the order of their keys: times 5, 9, 5 become 9,
  // then both fives as they came.
  for (auto& group : groups) std::ranges::stable_sort(group, std::greater<>(), &Favorite::createTime);
  return groups;
}

FavoritePicture pictureOf(const Favorite& favorite) {
  switch (favorite.kind) {
    case WorldCityType::Castle: return {"quest_BigCastle_icon1.png"};
    case WorldCityType::Resource: return fieldPicture(favorite.resource);
    case WorldCityType::Ruins: return {"quest_Ruins_icon1.png", 0.85};
    case WorldCityType::Throne: return {"icon_Allance_head_throne.png", 0.7};
    // The values are name, scale and up, so this one is drawn at 0.75 and stands 25 higher.
    case WorldCityType::Trebuchet: return {"dj_7.png", 0.75, 25};
    case WorldCityType::AllianceFortress: return {"territory_building_lv1.png", 0.85};
    case WorldCityType::AllianceResource: return alliancePicture(favorite.resource);
    case WorldCityType::AllianceTower: return {"territory_tower0.png", 0.75};
    case WorldCityType::AllianceWarehouse: return {"territory_warehouse0.png"};
    case WorldCityType::Barbarian: return {"barbarian_lv1.png", 1.2};
    case WorldCityType::KingdomMiracle: return {"KingdomMiracle_icon.png"};
    default: return {"orignal_tile_allpic.png"};
  }
}

}  // namespace kingdom
