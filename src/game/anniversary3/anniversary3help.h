#pragma once

#include <array>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "value/Value.h"

/// The anniversary's weeks, each with tasks whose points open five boxes.
namespace kingdom {

/// A main task, above its parts.
struct AnniversaryHeading {
  std::string icon;  ///< without ".png"
  std::string name;  ///< ids of texts, like the next
  std::string desc;
};

/// A part of a main task. That of the cake is claimed; all others lead to where they are done.
struct AnniversaryTask {
  std::string desc;  ///< ids of texts, like the next
  std::string button;
  std::string goType;
  std::string go;
  std::string cake;  ///< the item that the cake's task brings; "" for others
  std::int64_t score = 0;
  std::int64_t target = 0;

  bool isDone() const { return score >= target; }
};

using AnniversaryRow = std::variant<AnniversaryHeading, AnniversaryTask>;

struct AnniversaryBox {
  std::int64_t need = 0;    ///< points from the box before
  std::int64_t points = 0;  ///< in all
  std::string reward;
  bool isTaken = false;
};

struct AnniversaryWeek {
  static constexpr std::size_t boxCount = 5;

  std::int64_t score = 0;
  std::array<AnniversaryBox, boxCount> boxes;
  std::vector<AnniversaryRow> rows;

  std::size_t reachedBoxes() const;
  /// How far the bar is filled, from 0 to 1. The boxes stand on it at equal distances.
  double filled() const;
};

/// The weeks that are open; the last is the current one.
struct Anniversary {
  static constexpr std::size_t weekCount = 4;

  std::vector<AnniversaryWeek> weeks;
  bool isCakeTaken = false;
};
/// Nothing without a week, and when the game's tables do not fit the reply.
std::optional<Anniversary> readAnniversary(const Value& reply);

/// What a week is called, counted from 0.
std::string anniversaryWeekName(std::size_t week);

}  // namespace kingdom
