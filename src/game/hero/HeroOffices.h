#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "screen/effects.h"
#include "value/Value.h"

namespace kingdom {

/// One thing that heroes give from their place.
struct HeroBonus {
  std::string name;  ///< id of its text
  std::vector<std::string> effects;
  EffectFormat format;
};

/// Of an office, as it lists it.
struct OfficeBonus : HeroBonus {
  std::int64_t neededHolders = 0;  ///< that bring it
};

/// An office with the heroes who hold its posts.
struct HeroOffice {
  enum Post { Master, Adjutant, Executive };

  explicit HeroOffice(const Value& row);

  std::string id;
  /// What its row says: field("unlock").
  std::string field(std::string_view name) const { return row[name].text(); }

  std::int64_t postCount = 0;
  std::array<std::string, 3> holders;  ///< their ids, by post; "" for a free one
  std::int64_t holderCount() const;

  std::vector<OfficeBonus> bonuses;
  /// Whether it gives that effect with so many holders, be it listed or not.
  bool gives(const std::string& effect) const;
  /// How much higher than usual a cell is that lists all its bonuses.
  double extraHeight() const;

 private:
  Value row;
};

/// The offices, the most important first.
class HeroOffices {
 public:
  const std::vector<HeroOffice>& all() const { return offices; }
  /// Null when there is none of that id.
  const HeroOffice* office(std::string_view id) const;
  /// How much of a holder's own effects counts, by post.
  double weight(HeroOffice::Post post) const { return weights[post]; }
  /// What the offices give of an effect: that of the first one that gives it.
  double bonus(const std::string& effect) const;
  /// What the holders of an office have of some effects, be they enough for a bonus or not.
  double given(const HeroOffice& office, const std::vector<std::string>& effects) const;

  // What the server tells

  void build();
  void setWeight(HeroOffice::Post post, double weight) { weights[post] = weight; }
  /// {"id", "master", "adjutant", "executive"} for each office that has holders.
  void replaceHolders(const Value& list);
  /// A hero leaves its former post for another one, which is counted from 1.
  void appoint(const std::string& heroId, std::string_view officeId, std::int64_t post);
  void clear() { offices.clear(); }

 private:
  std::vector<HeroOffice> offices;
  std::array<double, 3> weights{1, 1, 1};
};

/// What heroes give who are stationed in a kind of building. One that takes no heroes has no bonuses.
struct HeroGarrison {
  std::string title;    ///< id of the text above them
  std::string special;  ///< effects that are marked
  std::vector<HeroBonus> bonuses;
};
HeroGarrison garrisonOf(const std::string& buildingType);

}  // namespace kingdom
