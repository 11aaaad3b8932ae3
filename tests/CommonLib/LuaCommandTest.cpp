#include "CommonLib/LuaCommand.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class LuaCommandTest : public GameTest {
 protected:
  /// Raises a skill for gold, and notes how it went.
  void raise(const std::string& skill, const std::string& mark) {
    send({.name = "skill.raise",
          .params = {{"id", skill}},
          .succeeded = [this, mark](const Value&) { log += mark + " "; },
          .paidFor = skill},
         [this, mark] { log += mark + " ended "; });
  }
  std::string log;
};

TEST_F(LuaCommandTest, WhatCostsSomethingIsSentOnceUntilItIsAnswered) {
  const std::pair<const char*, std::function<void()>> endings[] = {
      {"a a ended b ended ", [&] { reply("skill.raise"); }},
      {"a ended b ended ", [&] { refuse("skill.raise", "E17"); }},
      {"a ended b ended ", [&] { player.tick(16); }},
  };
  for (const auto& [expected, answer] : endings) {
    log.clear();
    game.server.sent.clear();
    const auto news = posted(askedNews).size();
    raise("7", "a");
    raise("7", "b");
    EXPECT_EQ(sent(), "skill.raise");
    EXPECT_TRUE(isAsked("7"));
    EXPECT_FALSE(isAsked("8"));
    answer();
    EXPECT_EQ(log, expected);
    EXPECT_FALSE(isAsked("7"));
    EXPECT_EQ(posted(askedNews).size(), news + 2);
  }
  raise("7", "a");
  EXPECT_EQ(sent(), "skill.raise skill.raise");
}

TEST_F(LuaCommandTest, ARefusalRisesAsATextUnlessTheGameKeepsItsCodeFromThePlayer) {
  game.data.set("silentErrors", {{"E1", true}});
  for (const char* code : {"E1", "E2"}) {
    make<LuaCommandBase>("war.stage")->send();
    refuse("war.stage", code);
  }
  ASSERT_EQ(game.callsOf("CCCommonUtilsForLua", "flyText").size(), 1u);
  EXPECT_EQ(asked("CCCommonUtilsForLua", "flyText")[0], "E2");
}

TEST_F(LuaCommandTest, OneThingAfterAnotherIsPaidInTurn) {
  raise("7", "a");
  raise("8", "b");
  raise("8", "c");
  EXPECT_EQ(sent(), "skill.raise") << "a reply doesn't tell the two apart";
  EXPECT_TRUE(isAsked("8"));
  reply("skill.raise");
  EXPECT_EQ(game.server.sent.back().params["id"], Value("8"));
  EXPECT_FALSE(isAsked("7"));
  EXPECT_TRUE(isAsked("8"));
  reply("skill.raise");
  EXPECT_EQ(log, "a a ended b b ended c ended ");
}

TEST_F(LuaCommandTest, WhatAnAnswerLeadsToMayPayForTheSameAgain) {
  int levels = 0;
  const std::function<void()> again = [&] {
    send({.name = "skill.raise",
          .succeeded =
              [&](const Value&) {
                EXPECT_FALSE(isAsked("7"));
                if (++levels < 3) again();
              },
          .paidFor = "7"});
  };
  again();
  for (int i = 0; i < 3; ++i) reply("skill.raise");
  EXPECT_EQ(levels, 3);
  EXPECT_FALSE(isAsked("7"));
}

TEST_F(LuaCommandTest, NothingIsAskedForThePlayerWhoComesNext) {
  raise("7", "a");
  fire("purge_controller");
  EXPECT_FALSE(isAsked("7"));
  raise("7", "b");
  EXPECT_EQ(sent(), "skill.raise skill.raise");
}

TEST_F(LuaCommandTest, OfEqualQuestionsThatStandOpenTheFirstYesCounts) {
  int paid = 0;
  const auto ask = [&](const char* question) { YesNoDialog::show(question, [&] { ++paid; }); };
  ask("Pay 5?");
  ask("Pay 5?");
  ask("Pay 6?");
  while (game.dialogs.answer(true)) {
  }
  EXPECT_EQ(paid, 2);
  ask("Pay 5?");
  game.dialogs.answer(false);
  ask("Pay 5?");
  game.dialogs.answer(true);
  EXPECT_EQ(paid, 3) << "asked anew";
}

}  // namespace
}  // namespace kingdom
