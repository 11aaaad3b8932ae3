#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "screen/resourceBill.h"
#include "value/Value.h"

namespace kingdom {

/// One level of a science.
struct HighTechLevel {
  /// A type of buildings or the id of a science, and how far it has to be.
  struct Need {
    std::string id;
    std::int64_t level = 0;
  };

  // What the research of the next level needs, takes and brings
  std::vector<Need> buildings;
  std::vector<Need> sciences;
  std::vector<ResourceAmount> resources;  ///< before anything makes them cheaper, like the next two
  std::vector<ItemAmount> items;
  double seconds = 0;
  std::int64_t power = 0;
  // What this level gives, by the numbers of effects
  std::map<std::int64_t, double> effects;
};

/// A science of the sage tower. Its place is on a page, a chapter, of a book.
struct HighTechData {
  std::string id;
  std::string bookId;
  std::string chapterId;
  std::string chapterName;  ///< the id of a text, as the next one and the description
  std::string name;
  std::string description;
  std::string icon;
  std::int64_t line = 1;  ///< of its page, and the place in that line
  std::int64_t row = 1;
  std::vector<std::string> relatedIds;
  std::int64_t maxLevel = 0;
  bool isHidden = false;
  bool isPercent = false;  ///< what it gives
  std::map<std::int64_t, HighTechLevel> levels;

  // As the server tells it
  std::int64_t level = 0;       ///< that a research reaches, from its beginning on
  std::int64_t finishTime = 0;  ///< of that research, by the world's clock; 0 when there is none

  bool isStudying() const;
  /// Without the one that is being researched.
  std::int64_t learntLevel() const { return isStudying() ? level - 1 : level; }
  bool isHighestLevel() const { return level >= maxLevel; }
  /// What the next research takes; empty at the highest level.
  const HighTechLevel& next() const;
  const std::map<std::int64_t, double>& effectsAt(std::int64_t wantedLevel) const;
  /// What a level gives, such as "2.5%".
  std::string effectText(std::int64_t wantedLevel) const;
};

/// Rows of "saga_tower_science_base" and "saga_tower_science_up".
HighTechData readHighTech(const std::string& id, const Value& row);
HighTechLevel readHighTechLevel(const Value& row);

/// A research after all that makes it cheaper and shorter for the player at this moment.
struct HighTechOffer {
  std::vector<ResourceAmount> cost;
  std::vector<ResourceAmount> usualCost;  ///< on other than lucky days
  std::vector<ItemAmount> items;
  double seconds = 0;
  ResourceBill lacks;          ///< of the cost; items can't be replaced by gold
  std::int64_t gold = 0;       ///< for having it at once
  std::int64_t usualGold = 0;  ///< the same without a discount on time

  bool hasItems() const;
};
HighTechOffer offerResearch(const HighTechLevel& next);

}  // namespace kingdom
