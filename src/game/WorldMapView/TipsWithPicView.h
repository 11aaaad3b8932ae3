#pragma once

namespace kingdom {

/// What the guide to the world map explains.
enum class WorldGuideType {
  CityGuide,
  FoodGuide,
  WoodGuide,
  IronGuide,
  StoneGuide,
  GoldGuide,
  RelicGuide,
  MonsterGuide,
  BarbarianGuide,
  RBFoodGuide,
  RBWoodGuide,
  RBIronGuide,
  RBStoneGuide,
  RBSpdToolGuide,
  RBSpeToolGuide,
  NewResBattle
};

/// Explains a kind of tile to the player, in a window with pictures.
void openTileGuide(WorldGuideType kind);

}  // namespace kingdom
