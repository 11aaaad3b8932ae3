/*
 * Holds the measures of the troop list as two constant tables, one for phones and one for tablets.
 * Both have the same type, so layout code can take either one by reference and needs no cases of
 * its own. The tables name their fields, and C++ wants these in the order of declaration: moving a
 * field in the struct means moving it in both tables.
 */
#pragma once

#include <cstddef>

#include "engine/geometry.h"

namespace kingdom {

/// Cells in rows from the left.
struct CellGrid {
  std::size_t columns;
  Size cell;
  // For marching units, the columns and a margin on both sides fill the width: 6 * 104 + 2 * 8 =
  // 640 on phones and 8 * 186 + 2 * 24 = 1536 on tablets.
  double margin;
};

/// How high the parts of the list are, and the gaps between them.
struct TroopListMetrics {
  CellGrid units;
  CellGrid marching;
  double formations;
  double army;
  Size armyGuide;
  Size divider;
  double dividerDrop;
  double betweenTroops;
  double betweenTraps;
  double afterTroops;
  double withoutTroops;
  double traps;
  double withoutTraps;
  double aroundMarches;
  double march;
  // Equals the columns of `marching` without their margins: 6 * 104 = 624 and 8 * 186 = 1488.
  // Change it together with them.
  double marchPanelWidth;
  double marchPanelExtra;
  double afterMarch;
  double end;
};
// Its four unit columns fill the guide's width together with the margins: 4 * 158 + 2 * 4 = 640. A
// field left out here would silently become 0.
inline constexpr TroopListMetrics phoneTroopList{.units = {4, {158, 280}, 4},
                                                 .marching = {6, {104, 170}, 8},
                                                 .formations = 55,
                                                 .army = 162,
                                                 .armyGuide = {640, 108},
                                                 .divider = {642, 6},
                                                 .dividerDrop = 10,
                                                 .betweenTroops = 31,
                                                 .betweenTraps = 31,
                                                 .afterTroops = 20,
                                                 .withoutTroops = 70,
                                                 .traps = 80,
                                                 .withoutTraps = 60,
                                                 .aroundMarches = 20,
                                                 .march = 52,
                                                 .marchPanelWidth = 624,
                                                 .marchPanelExtra = 15,
                                                 .afterMarch = 0,
                                                 .end = 180};
// Not simply the phone's table doubled: betweenTroops goes from 31 to 62, but betweenTraps only to
// 37, so neither table can be worked out from the other. The 5.0 matters: 1536 / 5 in whole
// numbers would be 307, and five columns would then fall one short of 1536.
inline constexpr TroopListMetrics tabletTroopList{.units = {5, {1536 / 5.0, 552}, 4},
                                                  .marching = {8, {186, 340}, 24},
                                                  .formations = 126,
                                                  .army = 289,
                                                  .armyGuide = {1536, 224},
                                                  .divider = {1540, 12},
                                                  .dividerDrop = 20,
                                                  .betweenTroops = 62,
                                                  .betweenTraps = 37,
                                                  .afterTroops = 40,
                                                  .withoutTroops = 140,
                                                  .traps = 160,
                                                  .withoutTraps = 120,
                                                  .aroundMarches = 40,
                                                  .march = 137,
                                                  .marchPanelWidth = 1488,
                                                  .marchPanelExtra = 30,
                                                  .afterMarch = 10,
                                                  .end = 480};

}  // namespace kingdom
