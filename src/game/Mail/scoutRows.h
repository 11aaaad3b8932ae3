#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "game/Mail/Report.h"

/// Lines that only reports of scouts have.
namespace kingdom {

/// What a camp of barbarians yields.
struct LootRow {
  std::string itemId;
  std::string amount;

  Ref<Node> operator()() const;
};

struct StockRow {
  int type = 0;      ///< of RewardType
  double total = 0;  ///< the id of an item, of others the amount
  std::optional<double> value = {};

  Ref<Node> operator()() const;
};

/// Pictures with captions beside each other.
struct PicturesRow {
  struct Item {
    std::string title;
    std::string picture;
    double middle = 0;  ///< as a part of the row's width
  };
  std::vector<Item> items;

  Ref<Node> operator()() const;
};

/// For how long nobody may attack.
struct ProtectionRow {
  double seconds = 0;

  Ref<Node> operator()() const;
};

/// A player who helps, with troops below.
struct HelperRow {
  Value player;

  Ref<Node> operator()() const;
};

/// How far the lord's three kinds of skills are learnt.
struct LordSkillsRow {
  std::array<double, 3> points{};

  Ref<Node> operator()() const;
};

}  // namespace kingdom
