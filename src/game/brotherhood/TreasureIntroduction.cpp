/*
 * Lays an explanation over the mine's screen: bubbles with arrows, burning frames around the parts
 * they speak of, and dark tiles over the rest. What it explains depends on whether the log-in
 * panel is visible when it is made. The pieces go into the introduction's node of the layout,
 * apart from one frame on the help button, so a touch has to clear both places.
 */
#include "game/brotherhood/TreasureIntroduction.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/brotherhood/FBIntroTip.h"
#include "screen/particles.h"

namespace kingdom {

// All but the arrow are places in the introduction's node. The frame and the window are mostly the
// same rectangle, but may differ.
struct TreasureIntroduction::Part {
  const char* text;
  bool pointsUp;
  Point arrow;  ///< in the bubble
  Point bubble;
  Rect fire;
  Rect window;  ///< that stays lit
};

namespace {

/// Dims an area around windows: each stripe between two of their edges is as high as a window reaches, or free.
void dimAround(Node& place, Size area, const std::vector<Rect>& windows) {
  constexpr int dark = 178;
  // The edges of all windows cut the area into a grid, so a tile lies wholly inside or outside a
  // window and its middle decides. The log-in window at 170, 180, sized 320 by 80, gives the
  // columns 0, 170, 490, 640 and the rows 0, 180, 260, height: nine tiles, of which the middle one
  // stays lit.
  std::vector<double> across{0, area.width}, up{0, area.height};
  for (const auto& window : windows) {
    across.insert(across.end(), {window.left(), window.right()});
    up.insert(up.end(), {window.bottom(), window.top()});
  }
  for (auto* edges : {&across, &up}) std::ranges::sort(*edges);
  const auto isLit = [&](Point middle) {
    return std::ranges::any_of(windows, [&](const Rect& window) { return window.contains(middle); });
  };
  for (std::size_t row = 1; row < up.size(); ++row) {
    for (std::size_t column = 1; column < across.size(); ++column) {
      const Rect tile{{across[column - 1], up[row - 1]}, {across[column] - across[column - 1], up[row] - up[row - 1]}};
      // Drops the empty tiles between equal edges and those beyond the area, as when a window
      // reaches 10 above the top.
      const bool isInside = tile.left() >= 0 && tile.bottom() >= 0 && tile.right() <= area.width &&
                            tile.top() <= area.height && tile.size.width > 0 && tile.size.height > 0;
      if (isInside && !isLit(tile.center()))
        place.add(make<ColorLayer>(colors::black, dark, tile.size), -1)->setPosition(tile.origin);
    }
  }
}

}  // namespace

TreasureIntroduction::TreasureIntroduction(TreasureUi& ui) : ui(ui) {
  setTouchEnabled(true);
  const double height = ui.m_introNode->getContentSize().height;
  const Rect friends{{30, 0}, {580, 150}}, help{{230, 230}, {185, 50}}, login{{170, 180}, {320, 80}};
  std::vector<Part> parts;
  if (ui.m_fbLoginNode->isVisible()) {
    parts = {{"107082", false, {300, -17}, {20, 285}, login, login}};
  } else {
    parts = {{"107085",
              true,
              {300, 103},
              {20, height - 250},
              {{100, height - 130}, {455, 110}},
              {{87, height - 100}, {455, 110}}},
             {"107084", false, {260, -17}, {20, 140}, friends, friends},
             {"107086", false, {180, -17}, {170, 320}, help, help}};
  }
  std::vector<Rect> windows;
  for (const auto& part : parts) {
    windows.push_back(part.window);
    explain(part);
  }
  dimAround(*ui.m_introNode, {640, height}, windows);
  helpFire = addFireFrame(*ui.m_helpBtn, {{}, ui.m_helpBtn->getContentSize()});
}

void TreasureIntroduction::explain(const Part& part) {
  addFireFrame(*ui.m_introNode, part.fire);
  ui.m_introNode->add(make<FBIntroTip>(part.pointsUp, part.arrow, getLang(part.text)))->setPosition(part.bubble);
}

void TreasureIntroduction::onTouchEnded(Point) {
  helpFire->removeFromParent();
  ui.m_introNode->removeAllChildren();
  // Comes last, as it may destroy this node.
  removeFromParent();
}

}  // namespace kingdom
