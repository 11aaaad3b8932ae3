#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

/// The event of the golden eggs: a board of them to smash, and boxes for the score that this brings.
namespace kingdom {

inline constexpr const char* eggEventId = "57175";

struct GoldenEgg {
  int type = 0;
  int state = 0;  ///< 0 for a whole one

  bool isWhole() const { return state == 0; }
  bool isPrecious() const { return type == 2; }
  bool isOpened() const { return isPrecious() && state == 2; }
};

/// What a score earns. One without a reward has no score either.
struct EggBox {
  std::int64_t score = 0;
  std::string rewardId;

  bool operator==(const EggBox&) const = default;
};

/// How the event stands for the player.
struct EggBoard {
  static constexpr std::size_t inRow = 5;
  static constexpr std::size_t size = 6 * inRow;

  std::vector<GoldenEgg> eggs;  ///< by their places, row by row
  std::vector<EggBox> boxes;
  std::set<std::int64_t> claimed;  ///< the places of boxes
  std::int64_t score = 0;
  std::int64_t freeSmashes = 0;
  std::int64_t smashPrice = 0;    ///< of one egg, when none is free
  std::int64_t refreshPrice = 0;  ///< of other eggs; 0 when that is free
  std::int64_t end = 0;           ///< in seconds of the server's time
  std::int64_t toldAt = 0;        ///< when the server has told that

  /// Precious eggs that are still to be found.
  std::int64_t preciousLeft() const;
  bool isUntouched() const;
  bool isClaimed(std::int64_t box) const { return claimed.contains(box); }
  /// How far the bar below the boxes reaches, at 100 points for each of them.
  double barLength() const;
};

/// What a reply of the server makes of the board; of prices and counts it tells only what has changed.
EggBoard readEggBoard(const EggBoard& former, const Value& reply);

/// The rewards of many eggs, with those of the same item as one.
Value mergedRewards(const Value& smashedEggs);

class EggController : public Singleton<EggController> {
 public:
  /// What smashing all eggs costs: usually, and now.
  struct AllPrice {
    std::int64_t before = 0;
    std::int64_t now = 0;
  };

  static bool isEggIsOpen();
  static void openEggRhiexsView();

  void initConfigData(const Value& config);
  const AllPrice& getAllPrice() const { return allPrice; }
  const EggBoard& getBoard() const { return board; }

  /// Whether the player is asked before an egg costs gold. Who has agreed once isn't asked again.
  bool asksBeforePaying() const { return asks; }
  void stopAsking() { asks = false; }

  // What the server has answered
  void takeBoard(const Value& reply);
  void takeSmash(std::int64_t place, const Value& reply);
  void takeSmashOfAll(const Value& reply);
  void takeClaim(std::int64_t box);

 private:
  /// Others take the place of the eggs when the server sends a whole board.
  void takeNextEggs(const Value& list);

  AllPrice allPrice;
  EggBoard board;
  bool asks = true;
};

}  // namespace kingdom
