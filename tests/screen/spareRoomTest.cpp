#include "screen/spareRoom.h"

#include <gtest/gtest.h>

#include <cmath>
#include <string>

namespace kingdom {
namespace {

/// The corners of what each part covers.
std::string placed(const std::vector<SparePart>& parts, Size whole, const std::vector<Rect>& taken) {
  const auto places = spareRoom(parts, whole, taken);
  std::string text;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    const SparePlace& place = places[i];
    const bool isAround = place.order == 1;
    const Point low = isAround ? place.at - Point{place.size.width, place.size.height} * 0.5 : place.at;
    for (const double edge : {low.x, low.y, low.x + place.size.width, low.y + place.size.height})
      text += std::to_string(std::lround(edge)) + " ";
    text += "| ";
  }
  return text;
}

TEST(SpareRoomTest, NodesStandWhereTheLayoutHasRoom) {
  const Size window{400, 600};
  const Size row{600, 90};
  const Rect footer{{0, 0}, {400, 100}};
  const Rect goButton{{450, 20}, {120, 50}};
  const struct {
    const char* what;
    std::vector<SparePart> parts;
    Size whole;
    std::vector<Rect> taken;
    const char* places;
  } cases[] = {
      {"a touch at the edge is outside", {{"m_touchNode", true}}, window, {}, "20 30 380 570 | "},
      {"the list stands below the title and above the buttons",
       {{"m_title"}, {"m_listNode", true}},
       window,
       {footer},
       "100 533 300 573 | 0 125 400 530 | "},
      {"in a low row texts stand side by side, beside the picture and the button",
       {{"m_icon", true}, {"m_name"}, {"m_count"}, {"m_time"}},
       row,
       {goButton},
       "43 25 83 65 | 112 47 257 83 | 274 47 419 83 | 112 7 257 43 | "},
      {"the wall lies behind all of it", {{"m_wallNode", true}}, window, {footer}, "20 30 380 570 | "},
      {"a button as large as the row leaves the row to the others", {{"m_name"}}, row, {{{}, row}}, "200 43 400 83 | "},
  };
  for (const auto& c : cases) EXPECT_EQ(placed(c.parts, c.whole, c.taken), c.places) << c.what;
}

}  // namespace
}  // namespace kingdom
