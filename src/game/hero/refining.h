#pragma once

#include <optional>

#include "game/hero/heroEffects.h"

/// Refining gives a hero random attributes, each in a row of its own, and changes them.
namespace kingdom {

/// An attribute that refining can bring.
struct RefineKind {
  std::string id;
  std::string nameId;  ///< of the name's text
  std::string name;
  double max = 0;
  EffectFormat format;
  bool isPrecious = false;
};
/// Those that a hero can get, by id.
std::map<std::string, RefineKind> refineKindsOf(const std::string& heroId);

/// What can be refined in a hero now, and for how much.
struct RefineOffer {
  RefineOffer() = default;
  explicit RefineOffer(const Hero& hero);

  std::size_t rows = 0;
  std::int64_t unlocked = 0;
  std::int64_t locked = 0;
  bool isFull = false;         ///< nothing has room to grow
  bool wasFull = false;        ///< nor had it before the last refining
  std::string fragment;        ///< the item that changing values takes; "" for a hero that cannot be refined
  std::int64_t fragments = 0;  ///< for changing them once
  std::int64_t gold = 0;       ///< for changing the kinds
};

/// Whether one attribute stands in two rows that are not both locked.
bool hasLooseTwins(const Hero& hero);

/// What opening a row takes.
struct RowNeed {
  std::string text;  ///< "" when nobody has said yet
  std::int64_t level = 0;
  HeroCost item;
  std::int64_t held = 0;  ///< of the item
  bool isMet = false;
};
/// `place` counts the rows from 0.
RowNeed rowNeed(const Hero& hero, std::size_t place);

/// What has changed a row that is drawn anew.
enum class RefineNews { Other, Opened, Values, Kinds, Lock, TakenBack };

/// What a row says of its value: "+12.50%(+1.25%)", coloured by how near it comes to the highest. `former` is what the
/// player can have back, if anything.
std::string refinedValueText(const RefinedAttribute& now, const RefinedAttribute* former, const EffectFormat& format,
                             RefineNews news);

/// What a hero's effects give beside the refined attributes.
std::vector<HeroEffectKind> unrefinedEffects(const Hero& hero);

}  // namespace kingdom
