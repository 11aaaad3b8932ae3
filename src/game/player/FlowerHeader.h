#pragma once

#include <string>

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/portrait.h"

namespace kingdom {

/// The game's service that counts flowers and eggs, and keeps who gave them.
Value flowerService();

/// The top of a page about somebody's flowers.
class FlowerHeader {
 public:
  explicit FlowerHeader(Layout& ui);

  /// Who has chosen no picture is shown without a head.
  void showPlayer(const Portrait& head, const std::string& abbr, const std::string& name) const;
  void showFlowers(std::int64_t count) const;

 private:
  Outlet<Node> icon;
  Outlet<Label> name;
  Outlet<Label> flowers;
  Outlet<Node> flower;
};

}  // namespace kingdom
