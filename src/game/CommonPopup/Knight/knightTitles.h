#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/Label.h"

/// Titles of knights, which the player wears one at a time. Each is made of badges, which are items.
namespace kingdom {

struct KnightTitle {
  /// Stone titles are unlocked once, timed ones run out.
  enum Kind : int { Normal = 1, Stone = 2, Timed = 3 };

  std::int64_t id = 0;
  std::string name;
  std::int64_t rank = 0;
  Kind kind = Normal;
  std::vector<std::string> badges;
  bool isUnlocked = false;  ///< of a stone title
  bool isBuilt = false;     ///< the building has the level that it needs
  std::string description = {};
  // Of a timed one, in seconds of the server's time
  std::int64_t end = 0;
  std::int64_t period = 0;      ///< how long it lasts
  std::int64_t neededRank = 0;  ///< of which another title must have been activated first
  bool hasNeededRank = true;

  /// Whether it can be put on as it is; stone titles and timed ones are activated with badges.
  bool isActive() const;
};
/// Nothing for one that the game does not know.
std::optional<KnightTitle> getKnightTitle(std::int64_t id);

/// The ranks that titles are shown under, and what stands there.
std::vector<std::int64_t> knightRanks();
std::vector<std::int64_t> knightTitlesOf(std::int64_t rank);
std::string knightRankName(std::int64_t rank);

/// What a title does: "Attack" "+5.00%".
struct KnightEffect {
  std::string name;
  std::string value;
};
std::vector<KnightEffect> knightEffects(std::int64_t id, int most);
/// With those on functions of the game.
std::vector<KnightEffect> allKnightEffects(std::int64_t id);

/// The title that the player wears; 0 for none.
std::int64_t wornKnightTitle();
/// The server has put it on, or taken the worn one off for 0.
void noteKnightTitle(std::int64_t id);

/// A badge with its short name below.
struct BadgeNode : Node {
  Ref<Node> icon = add(make<Node>());
  Ref<Label> name = add(make<Label>("", 24));

  /// Null when the game lacks it.
  Ref<Node> picture() const { return icon->getChildren().empty() ? nullptr : icon->getChildren().front(); }
};
/// Its picture is that of the item, or one of the two made for titles.
enum class BadgePicture { Item, Shining, Stone };
Ref<BadgeNode> createBadge(const std::string& itemId, BadgePicture picture);

}  // namespace kingdom
