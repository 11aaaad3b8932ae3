/*
 * Tests how the table of goals and the server's list become a calendar, without a window.
 * readTopUpDays puts days and chests in the order of their num, not of the rows. Claimed days then
 * open the chests and move the bar.
 */
#include "game/activity/RechargeContinuous/topUpDays.h"

#include <gtest/gtest.h>

#include "value/Json.h"

namespace kingdom {
namespace {

const Value rows = json(R"({
  "d2": {"id": "d2", "type": "1", "num": "2", "gold_count": "200"},
  "d1": {"id": "d1", "type": "1", "num": "1", "gold_count": "100"},
  "d3": {"id": "d3", "type": "1", "num": "3", "gold_count": "300"},
  "c5": {"id": "c5", "type": "2", "num": "5"},
  "c2": {"id": "c2", "type": "2", "num": "2"}
})");

std::string today(const char* told) {
  for (const auto& day : readTopUpDays(rows, json(told)).days)
    if (day.isToday) return day.id;
  return "";
}

TEST(TopUpDaysTest, TheFirstDayThatTheServerDoesNotListIsToday) {
  EXPECT_EQ(today("[]"), "d1");
  // An unknown id such as other is skipped. A day marked isToday wins over the rule, and if all
  // are listed without a mark, no day is today.
  EXPECT_EQ(today(R"([{"productId": "d1", "status": "2"}, {"productId": "other"}])"), "d2");
  EXPECT_EQ(today(R"([{"productId": "d1"}, {"productId": "d2", "isToday": "1"}, {"productId": "d3"}])"), "d2");
  EXPECT_EQ(today(R"([{"productId": "d1"}, {"productId": "d2"}, {"productId": "d3"}])"), "");
}

TEST(TopUpDaysTest, ChestsOpenAfterSoManyDaysAndShareTheBar) {
  TopUpCalendar calendar = readTopUpDays(rows, json(R"([{"productId": "d1", "status": "2"}])"));
  const auto& chests = calendar.chests;
  EXPECT_EQ(chests[0].id + chests[1].id, "c2c5");
  // Each of the two chests owns half of the bar: one of two days gives 0.25, two give 0.5, and the
  // third day is one of the three between the chests at 2 and 5.
  EXPECT_EQ(calendar.progress(), 0.25);
  EXPECT_EQ(calendar.statusOf(chests[0]), TopUpGoal::Closed);
  calendar.find("d2")->status = TopUpGoal::Taken;
  EXPECT_EQ(calendar.progress(), 0.5);
  EXPECT_EQ(calendar.statusOf(chests[0]), TopUpGoal::Due);
  calendar.find("c2")->status = TopUpGoal::Taken;
  calendar.find("d3")->status = TopUpGoal::Taken;
  EXPECT_EQ(calendar.statusOf(chests[0]), TopUpGoal::Taken);
  EXPECT_NEAR(calendar.progress(), 0.5 + 0.5 / 3, 1e-9);
  // Without chests there is nothing to divide the bar by, and the result is 0.
  EXPECT_EQ(TopUpCalendar().progress(), 0);
}

}  // namespace
}  // namespace kingdom
