/*
 * Checks the pure functions behind the quest lists: two ways of choosing and ordering quests, and
 * the text and share of a progress bar. Quests are built in place and results are compared as a
 * line of ids, so both the order and what was left out are visible. No game or screen is needed.
 */
#include "game/quest/quests.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

constexpr auto accepted = QuestState::ACCEPT;
constexpr auto complete = QuestState::COMPLETE;

Quest quest(std::int64_t order, QuestState state) {
  return {.id = std::to_string(order), .state = state, .order2 = order};
}

std::string ids(const std::vector<Quest>& quests) {
  std::string all;
  for (const auto& quest : quests) all += quest.id + " ";
  return all;
}

TEST(QuestsTest, TheListFollowsTheGamesOwnPasses) {
  // The order of the input matters: finished quest 5 ends up last here but second in the next
  // case, with quests of the same kind. A plain sort would not give both results.
  EXPECT_EQ(ids(sortQuestInfo({quest(5, complete), quest(2, accepted), quest(3, accepted), quest(1, complete)}, "")),
            "1 2 3 5 ");
  EXPECT_EQ(ids(sortQuestInfo({quest(1, complete), quest(3, accepted), quest(2, accepted), quest(5, complete)}, "")),
            "1 5 2 3 ");
  // 0 and 2 drop out for the reasons given below. Quest 6 is missing too, as four of the remaining
  // five are returned.
  EXPECT_EQ(ids(sortQuestInfo({quest(6, accepted), quest(5, accepted), quest(4, accepted), quest(3, accepted),
                               quest(0, complete), quest(2, accepted), quest(1, accepted)},
                              "2")),
            "1 3 4 5 ")
      << "the recommended one and those without a number are not listed";
  EXPECT_EQ(ids(sortQuestInfo({}, "")), "");
}

TEST(QuestsTest, CategoriesTakeTurns) {
  const auto named = [](const char* id, QuestState state = accepted) { return Quest{.id = id, .state = state}; };
  // The finished m1 leads, then each category gives its first accepted quest. In the second case
  // the finished c2 leads and c1 still follows for the same category.
  EXPECT_EQ(ids(newSortQuestInfo({{named("s1")},
                                  {named("c1"), named("c2", complete), named("c3")},
                                  {},
                                  {named("m1", complete)},
                                  {named("o1"), named("o2")}})),
            "m1 s1 c1 o1 ");
  EXPECT_EQ(ids(newSortQuestInfo({{named("s1")}, {named("c1"), named("c2", complete)}})), "c2 s1 c1 ");
}

TEST(QuestsTest, ProgressEndsAtItsTarget) {
  const struct {
    std::int64_t now, max;
    bool isCounted;
    const char* text;
    // A count above the target is cut to it, and a target of 0 is full rather than a division by
    // zero. Uncounted quests show 0/1 until the target is reached.
    double part;
  } cases[] = {{3, 10, true, "3/10", 0.3},
               {12, 10, true, "10/10", 1},
               {0, 0, true, "0/0", 1},
               {9, 10, false, "0/1", 0},
               {10, 10, false, "1/1", 1}};
  for (const auto& row : cases) {
    const auto progress = progressOf({.curValue = row.now, .maxValue = row.max, .isCounted = row.isCounted});
    EXPECT_EQ(progress.text, row.text);
    EXPECT_DOUBLE_EQ(progress.part, row.part) << row.text;
  }
}

}  // namespace
}  // namespace kingdom
