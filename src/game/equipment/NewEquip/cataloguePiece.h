#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The colour in which the catalogue writes of a quality, from 0 to 5; nothing for any other.
std::optional<Color> catalogueColor(std::int64_t quality);

/// A piece of equipment that the forge can make, as the catalogue shows it.
struct CataloguePiece {
  explicit CataloguePiece(const Value& row);

  /// What it does for its wearer, or something that chance will add.
  struct Line {
    std::string name;
    std::string value;
    Color color;
  };
  struct Material {
    std::string itemId;
    std::int64_t count = 0;
  };

  std::int64_t id = 0;
  std::string name;
  std::string icon;
  std::string level;
  bool isSuit = false;
  bool isSuperior = false;
  std::vector<Line> lines;
  std::vector<Material> materials;

  std::int64_t quality() const { return id % 10; }
  /// How many of its materials the player has enough of.
  int materialsHeld() const;
};

/// A suit of pieces, with what it does when two, four or six of them are worn.
struct CatalogueSuit {
  explicit CatalogueSuit(const Value& row);

  struct Effect {
    std::string title;  ///< how many pieces it takes
    std::string name;
    std::string value;       ///< "+5%"
    std::string exactValue;  ///< "+5.00%"
  };
  using Effects = std::array<Effect, 3>;

  std::string id;
  std::string name;
  std::string type;
  std::string description;
  std::string icon;
  std::int64_t set = 0;  ///< the suits of a set differ in their quality alone
  std::int64_t quality = 0;
  std::string level;  ///< of its first piece; "" without one
  bool isSuperior = false;
  Effects effects;  ///< empty ones in a suit that has none
};

/// Where a layout shows an effect of a suit.
struct SuitEffectPlace {
  SuitEffectPlace(Layout& ui, const std::string& title, const std::string& name, const std::string& value)
      : title(ui, title), name(ui, name), value(ui, value) {}

  Outlet<Label> title;
  Outlet<Label> name;
  Outlet<Label> value;
};

/// The layout's mark on what is better than others of its quality.
struct SuperiorMark {
  explicit SuperiorMark(Layout& ui) : sign(ui, "m_pSprite20"), label(ui, "m_pSuperiorLabel") {}
  void show(bool isSuperior);

  Outlet<Node> sign;
  Outlet<Label> label;
};

}  // namespace kingdom
