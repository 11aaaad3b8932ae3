#pragma once

#include <map>

#include "game/civilization/reputationLevels.h"

namespace kingdom {

/// Something that prestige unlocks in a civilization.
struct CivilizationFeature {
  enum Type { Hero = 1, Dragon = 2, Bonus = 3 };
  std::int64_t type = 0;
  std::string id;  ///< of the hero, the dragon or the row of the bonus
  std::int64_t unlock_level = 0;
};

/// A row of "civilization".
struct CivilizationData {
  std::int64_t type = 0;
  std::string name;  ///< ids of texts
  std::string desc;
  std::string icon;
  std::vector<CivilizationFeature> feature;
};

/// A row of "civilization_feature": what a level of prestige in a civilization adds to one of the player's effects.
struct CivilizationBonus {
  std::string id;
  std::int64_t type = 0;
  std::int64_t reputation_level = 0;
  std::int64_t effectId = 0;
  double effectValue = 0;
  std::string effect_icon;
  std::string effect_dialog;
  std::string dialog;

  /// What it does, with its value.
  std::string text() const;
};

/// A row of "reputation_donate": an item that the player can give for prestige.
struct DonationItem {
  std::string itemid;
  std::int64_t reputation_point = 0;  ///< that each brings
  std::string shop_id;                ///< of the shop's entry that sells it; "" for none
};

/// What the game's tables tell of civilizations and of prestige in them. Each is read when it is first asked for.
class CivilizationTables {
 public:
  // The levels of prestige
  /// The lowest first.
  const std::vector<ReputationLevel>& getReputationGroup();
  /// Null for none, like the next.
  const ReputationLevel* getReputationLevelDatabyLevel(std::int64_t level);
  const ReputationLevel* getReputationLevelDatabyPoint(std::int64_t points);
  std::int64_t getReputaTionLevelByPoint(std::int64_t points);
  /// Whether more points lead no further.
  bool getIsTopLevel(std::int64_t points);
  std::string getCivPrestigeNameByLevel(std::int64_t level);
  std::string getCivPrestigeNameByPoint(std::int64_t points);
  Color getTitleColorByLevel(std::int64_t level);
  std::string getIconNameByLevel(std::int64_t level);

  // Civilizations
  /// Null for none.
  const CivilizationData* findCivilization(std::int64_t type);
  std::int64_t getCivilizationNum() { return static_cast<std::int64_t>(getCivilizationXMLData().size()); }
  std::string getCivilizationNameByType(std::int64_t type);
  static Color getCivilizationColorByType(std::int64_t type);

  // What levels of prestige bring
  using Bonuses = std::vector<CivilizationBonus>;
  /// Of each civilization by level, in the order of their ids.
  const std::map<std::int64_t, std::map<std::int64_t, Bonuses>>& getCivilizationFeatureData();
  const std::map<std::string, CivilizationBonus>& getCivilizationFeatureIdTbl();
  /// Of just that level.
  const Bonuses& getCivilizationBuffByLevel(std::int64_t type, std::int64_t level);

  /// In the order of their ids.
  const std::vector<DonationItem>& getDonationItems();

 private:
  const std::map<std::int64_t, CivilizationData>& getCivilizationXMLData();
  std::vector<ReputationLevel> levels;
  std::map<std::int64_t, CivilizationData> civilizations;
  std::map<std::int64_t, std::map<std::int64_t, Bonuses>> bonuses;
  std::map<std::string, CivilizationBonus> bonusesById;
  std::vector<DonationItem> donations;
};

}  // namespace kingdom
