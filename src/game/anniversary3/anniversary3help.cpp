/*
 * Turns the server's reply into weeks of boxes and task rows, joined with the game's own tables.
 * readAnniversary calls readWeek for each week, which reads the boxes first and then each main
 * task with its parts. A gap found in the tables fails the whole reading, so callers never get
 * half a week. The week's own methods then work out the progress from the score and the boxes'
 * running totals.
 */
#include "game/anniversary3/anniversary3help.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// "10;reward1|20;reward2|...": what each box needs more than the one before, and what it holds.
bool readBoxes(const Value& week, std::array<AnniversaryBox, AnniversaryWeek::boxCount>& boxes) {
  const auto configured = fields(CCCommonUtilsForLua::getPropById(week["week_id"], "score_reward"));
  // Exactly five boxes with two fields each are accepted; anything else makes the week unreadable.
  if (configured.size() != boxes.size()) return false;
  std::int64_t points = 0;
  for (std::size_t i = 0; i < boxes.size(); ++i) {
    if (configured[i].size() != 2) return false;
    const std::int64_t need = wholeNumber(configured[i][0]);
    // The table holds steps, while the score is compared with totals: steps of 10 and 20 give
    // points of 10 and 30.
    points += need;
    boxes[i] = {need, points, configured[i][1], week["box_already_taken"][i].integer() == 1};
  }
  return true;
}

AnniversaryTask readTask(const Value& told, const Value& row) {
  // Only a row marked as special gets an item in cake, and a cake that is not empty is what sets
  // its task apart later.
  const bool isCake = row["special"].text() == "1";
  return {.desc = row["desc"].text(),
          .button = row["button_dlg"].text(),
          .goType = row["gotype"].text(),
          .go = row["go"].text(),
          .cake = isCake ? row["param"].text() : "",
          .score = told["task_score"].integer(),
          .target = told["task_score_max"].integer()};
}

/// A main task with its parts in the order of the table.
bool addRows(const Value& task, const Value& table, std::vector<AnniversaryRow>& rows) {
  const Value& main = table[task["master_task_id"].text()];
  if (!main) return false;
  rows.push_back(AnniversaryHeading{main["icon"].text(), main["name"].text(), main["desc"].text()});
  std::vector<std::pair<double, AnniversaryTask>> parts;
  const Value list = task["task_array"];
  for (const auto& told : list.items()) {
    const Value& row = table[told["task_id"].text()];
    if (!row) return false;
    parts.emplace_back(row["master"].number(), readTask(told, row));
  }
  // Parts are ordered by the table's "master" number; those with equal numbers keep the order of
  // the reply.
  std::ranges::stable_sort(parts, {}, &std::pair<double, AnniversaryTask>::first);
  for (auto& part : parts) rows.push_back(std::move(part.second));
  return true;
}

std::optional<AnniversaryWeek> readWeek(const Value& told, const Value& table) {
  AnniversaryWeek week{.score = told["box_score"].integer()};
  if (!readBoxes(told, week.boxes)) return std::nullopt;
  const Value tasks = told["task_data"];
  for (const auto& task : tasks.items()) {
    if (!addRows(task, table, week.rows)) return std::nullopt;
  }
  return week;
}

}  // namespace

std::size_t AnniversaryWeek::reachedBoxes() const {
  // A score equal to a box's total already reaches it.
  return static_cast<std::size_t>(
      std::ranges::count_if(boxes, [this](const AnniversaryBox& box) { return score >= box.points; }));
}

double AnniversaryWeek::filled() const {
  const std::size_t reached = reachedBoxes();
  if (reached == boxes.size()) return 1;
  const std::int64_t from = reached == 0 ? 0 : boxes[reached - 1].points;
  // Each box covers a fifth of the bar, however many points it needs. With steps of 10, 20, 30, 40
  // and 50, a score of 45 has reached two boxes (30 points) and is 15 of 30 on the way to the
  // third: (2 + 0.5) / 5 = 0.5.
  const double way = ratio(static_cast<double>(score - from), static_cast<double>(boxes[reached].need));
  return (static_cast<double>(reached) + way) / static_cast<double>(boxes.size());
}

std::optional<Anniversary> readAnniversary(const Value& reply) {
  const Value table = CCCommonUtilsForLua::getGroupByKey("3th_anniversary");
  Anniversary anniversary{.isCakeTaken = reply["cake_already_taken"].integer() == 1};
  const Value weeks = reply["anniversary_array"];
  for (const auto& told : weeks.items()) {
    // Weeks beyond the fourth are ignored, as there are no tabs for them.
    if (anniversary.weeks.size() == Anniversary::weekCount) break;
    auto week = readWeek(told, table);
    if (!week) {
      Dprint("The anniversary's tables lack something of week", told["week_id"].text());
      return std::nullopt;
    }
    anniversary.weeks.push_back(std::move(*week));
  }
  return anniversary.weeks.empty() ? std::nullopt : std::optional(std::move(anniversary));
}

std::string anniversaryWeekName(std::size_t week) {
  // Week 0 is row 9055501 and week 3 is row 9055504.
  constexpr std::size_t firstRow = 9055501;
  return getLang(CCCommonUtilsForLua::getPropById(std::to_string(firstRow + week), "name"));
}

}  // namespace kingdom
