#pragma once

#include <string_view>
#include <vector>

#include "engine/geometry.h"

namespace kingdom {

/// A node that a layout lacks, so that its screen makes it.
struct SparePart {
  std::string_view name;
  bool isPlace = false;  ///< a plain node, in which others stand
};

struct SparePlace {
  Point at;  ///< the middle of a line or picture, and the lower left corner of any other
  Size size;
  int order = 0;
};

/// Whether a place of that name is for a list.
bool isListName(std::string_view name);

/// Where such nodes stand in a layout of that size, beside the places that are taken. Their names tell what they are:
/// "icon", "pic", "head", "flag" and "item" are pictures at the left, "list" and "table" get what is left below the
/// lines, "bg", "wall" and "ground" lie behind everything. Any other place covers the room but for a rim, so that a
/// touch at the edge is outside.
std::vector<SparePlace> spareRoom(const std::vector<SparePart>& parts, Size whole, const std::vector<Rect>& taken);

}  // namespace kingdom
