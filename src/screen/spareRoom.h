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
  Point at;  ///< the middle of a text, button or picture, and the lower left corner of others
  Size size;
  int order = 0;
};

/// Whether a place of that name is for a list.
bool isListName(std::string_view name);

/// Where such nodes stand in a layout of that size, beside the places that are taken and, if that leaves them enough,
/// beside texts and the like. Their names tell what they are: pictures stand at the left, texts, fields and bars below
/// each other, lists and other places in what is left below those, and grounds behind everything. What is touched,
/// moved or lit covers the room but for a rim, so that a touch at the edge is outside.
std::vector<SparePlace> spareRoom(const std::vector<SparePart>& parts, Size whole, const std::vector<Rect>& taken,
                                  const std::vector<Rect>& texts = {});

}  // namespace kingdom
