/*
 * Runs a table of layouts through spareRoom and compares where the parts end up. Each case gives
 * the parts by name, the whole area, the rectangles already taken and, in one of them, where a
 * text stands; placed turns the answer into one line of rounded corners, so that a case reads as a
 * single text. The expected numbers pin down margins and line heights too, so a change to those
 * shows here.
 */
#include "screen/spareRoom.h"

#include <gtest/gtest.h>

#include <cmath>
#include <string>

namespace kingdom {
namespace {

/// The corners of what each part covers.
std::string placed(const std::vector<SparePart>& parts, Size whole, const std::vector<Rect>& taken,
                   const std::vector<Rect>& texts) {
  const auto places = spareRoom(parts, whole, taken, texts);
  std::string text;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    // The places come back in the order of the parts, so one index serves both.
    const SparePlace& place = places[i];
    const bool isAround = place.order == 1;
    // A place of order 1 is given by its middle, any other by its lower left corner. A middle of
    // (200, 300) with a size of 360 by 540 becomes the corner (20, 30).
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
  const Rect story{{0, 100}, {400, 200}};
  const struct {
    const char* what;
    std::vector<SparePart> parts;
    Size whole;
    std::vector<Rect> taken;
    const char* places;
    std::vector<Rect> texts = {};
  } cases[] = {
      {"a touch at the edge is outside", {{"m_touchNode", true}}, window, {}, "20 30 380 570 | "},
      {"the list stands below the title and above the buttons",
       {{"m_title"}, {"m_listNode", true}},
       window,
       {footer},
       "38 533 362 573 | 0 125 400 530 | "},
      {"a text stands beside others, and what is touched wherever no button is",
       {{"m_title"}, {"m_touchNode", true}},
       window,
       {footer},
       "38 543 362 583 | 20 125 380 575 | ",
       {story}},
      {"in a low row texts stand side by side, beside the picture and the button",
       {{"m_icon", true}, {"m_name"}, {"m_count"}, {"m_time"}},
       row,
       {goButton},
       "43 25 83 65 | 112 47 257 83 | 274 47 419 83 | 112 7 257 43 | "},
      {"the wall and its picture lie behind all of it, as high as the window",
       {{"m_wallNode", true}, {"m_dragonBg"}},
       window,
       {footer},
       "20 0 380 600 | 20 0 380 600 | "},
      {"a button as large as the row leaves the row to the others", {{"m_name"}}, row, {{{}, row}}, "57 43 543 83 | "},
      {"a field and a slider are as high as a line",
       {{"m_editNode", true}, {"m_sliderNode", true}},
       window,
       {},
       "38 528 362 568 | 38 483 362 523 | "},
      {"places stand below each other",
       {{"m_node1", true}, {"m_node2", true}},
       window,
       {},
       "20 300 380 570 | 20 30 380 300 | "},
      {"in a low strip pictures stand side by side",
       {{"m_icon1", true}, {"m_icon2", true}, {"m_icon3", true}},
       row,
       {},
       "50 25 91 65 | 131 25 172 65 | 212 25 253 65 | "},
  };
  // The bar and the blank after each part belong to the expected texts as well.
  for (const auto& c : cases) EXPECT_EQ(placed(c.parts, c.whole, c.taken, c.texts), c.places) << c.what;
}

}  // namespace
}  // namespace kingdom
