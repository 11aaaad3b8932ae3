#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

/// What a report says, before anything is shown: one function turns a mail into sections, the popup stacks them.
namespace kingdom {

/// A line of a report. The structs that can stand here are plain data and make their own node:
///
///     section.rows.emplace_back(TroopRow{.id = "107100", .count = 500});
using ReportRow = std::function<Ref<Node>()>;

/// Rows below each other, under a bar with up to three titles.
struct ReportSection {
  std::string centre;
  std::string left;
  std::string right;
  std::vector<ReportRow> rows = {};
  double gap = 0;              ///< below it
  bool isFramed = true;        ///< otherwise the rows stand alone, without the bar
  bool hasBackground = false;  ///< behind the rows
  std::string cover = {};      ///< a text that lies over rows that do not count
};

/// "1,234", and "~1,234" for what is only known roughly.
std::string countText(double count, bool isRough = false);

}  // namespace kingdom
