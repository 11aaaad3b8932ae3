#include "CommonLib/LuaCommand.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class LuaCommandTest : public GameTest {
 protected:
  /// Raises a skill for gold, and notes how it went.
  void raise(const std::string& skill, const std::string& mark) {
    // Success writes "a " and the end of the wait "a ended ", so the log shows both who was served
    // and in which order.
    send({.name = "skill.raise",
          .params = {{"id", skill}},
          .succeeded = [this, mark](const Value&) { log += mark + " "; },
          .paidFor = skill},
         [this, mark] { log += mark + " ended "; });
  }
  std::string log;
};

TEST_F(LuaCommandTest, WhatCostsSomethingIsSentOnceUntilItIsAnswered) {
  // The second raise has the same key and params as the first and so joins it. Its succeeded
  // handler doesn't run, but its end is still reported: a reply gives "a a ended b ended ", while
  // a refusal, silence for 16 or a purge gives just the two ends.
  const std::pair<const char*, std::function<void()>> endings[] = {
      {"a a ended b ended ", [&] { reply("skill.raise"); }},
      {"a ended b ended ", [&] { refuse("skill.raise", "E17"); }},
      {"a ended b ended ", [&] { player.tick(16); }},
      {"a ended b ended ", [&] { fire("purge_controller"); }},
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
    // Counted from before the first raise until after the answer: two posts in all, although raise
    // ran twice.
    EXPECT_EQ(posted(askedNews).size(), news + 2);
  }
  // The key is free again after the last ending, so an equal raise goes out anew. The list was
  // last cleared at the start of the fourth pass and therefore holds two names.
  raise("7", "a");
  EXPECT_EQ(sent(), "skill.raise skill.raise");
}

TEST_F(LuaCommandTest, ARefusalRisesAsATextUnlessTheGameKeepsItsCodeFromThePlayer) {
  game.data.set("silentErrors", {{"E1", true}});
  for (const char* code : {"E1", "E2"}) {
    make<LuaCommandBase>("war.stage")->send();
    refuse("war.stage", code);
  }
  // Two refusals lead to one text: E1 is listed in silentErrors and stays unseen, E2 flies.
  ASSERT_EQ(game.callsOf("CCCommonUtilsForLua", "flyText").size(), 1u);
  EXPECT_EQ(asked("CCCommonUtilsForLua", "flyText")[0], "E2");
}

TEST_F(LuaCommandTest, OneThingAfterAnotherIsPaidInTurn) {
  raise("7", "a");
  raise("8", "b");
  raise("8", "c");
  EXPECT_EQ(sent(), "skill.raise") << "a reply doesn't tell the two apart";
  // Skill 8 counts as asked while it is still queued, before anything about it has been sent.
  EXPECT_TRUE(isAsked("8"));
  reply("skill.raise");
  EXPECT_EQ(game.server.sent.back().params["id"], Value("8"));
  EXPECT_FALSE(isAsked("7"));
  EXPECT_TRUE(isAsked("8"));
  reply("skill.raise");
  EXPECT_EQ(log, "a a ended b b ended c ended ");
}

TEST_F(LuaCommandTest, AnotherWishForTheSameThingHasItsTurn) {
  // The key is the same for each count, so the params decide: 1 is sent, the first 5 queues behind
  // it because it differs, and the second 5 joins the queued one. Three calls make two sendings.
  const auto give = [&](int count) { send({.name = "dragon.gift", .params = {{"count", count}}, .paidFor = "7"}); };
  for (const int count : {1, 5, 5}) give(count);
  EXPECT_EQ(sent(), "dragon.gift");
  reply("dragon.gift");
  EXPECT_EQ(lastSent()["count"], Value(5));
  reply("dragon.gift");
  EXPECT_EQ(sent(), "dragon.gift dragon.gift");
  EXPECT_FALSE(isAsked("7"));
}

TEST_F(LuaCommandTest, RepliesThatNameTheirSubjectFindTheirCommand) {
  const auto use = [&](const char* skill) {
    // With a subject, a reply is matched by its skillId, so two commands of one name may be open
    // at once instead of queueing.
    send({.name = "skill.use",
          .params = {{"skillId", skill}},
          .succeeded = [this, skill](const Value&) { log += skill; },
          .paidFor = skill,
          .subject = "skillId"});
  };
  use("7");
  use("8");
  EXPECT_EQ(sent(), "skill.use skill.use");
  reply("skill.use", {{"skillId", "7"}});
  EXPECT_EQ(log, "7");
  EXPECT_FALSE(isAsked("7"));
  EXPECT_TRUE(isAsked("8"));

  use("9");
  refuse("skill.use", "E1");
  EXPECT_FALSE(isAsked("8")) << "a refusal names nothing, so it belongs to the oldest";
  reply("skill.use", {{"skillId", "9"}});
  EXPECT_EQ(log, "79");

  // The command for 10 is given up after 16, so the refusal must go to 11, although 10 was sent
  // earlier.
  use("10");
  player.tick(16);
  use("11");
  refuse("skill.use", "E1");
  EXPECT_FALSE(isAsked("11")) << "nobody waits for the lost one any longer";
}

TEST_F(LuaCommandTest, WithoutAnAnswerNobodyPaysAgainBeforeTheServerHasToldHowThingsStand) {
  // When no answer comes, it is unknown whether the egg was paid for. The lost handler asks for
  // eggs.info, and the key stays taken until that is answered, which is why the first ending logs
  // "wait ".
  const auto smash = [this](int egg) {
    send({.name = "eggs.smash",
          .params = {{"egg", egg}},
          .succeeded = [this](const Value&) { log += "smashed "; },
          .paidFor = "eggs",
          .lost = [] { send({.name = "eggs.info", .tries = 2}); }},
         [this] { log += isAsked("eggs") ? "wait " : "free "; });
  };
  smash(1);
  smash(2);
  player.tick(16);
  smash(3);
  EXPECT_EQ(sent(), "eggs.smash eggs.info");
  EXPECT_EQ(log, "wait ");
  player.tick(16);
  EXPECT_EQ(sent(), "eggs.smash eggs.info eggs.info") << "nobody else asks again";
  EXPECT_TRUE(isAsked("eggs"));
  reply("eggs.info");
  EXPECT_EQ(sent(), "eggs.smash eggs.info eggs.info eggs.smash") << "the second egg has had to wait";
  EXPECT_EQ(lastSent()["egg"], Value(2));
  log.clear();
  // The first reply belongs to egg 2, which is waiting, and gives "smashed free ". The second is
  // taken for the lost egg 1, whose end was reported long ago, so just "smashed " follows.
  for (int i = 0; i < 2; ++i) reply("eggs.smash");
  EXPECT_EQ(log, "smashed free smashed ") << "a late answer still counts";
  EXPECT_FALSE(isAsked("eggs"));
}

TEST_F(LuaCommandTest, WhatALateAnswerChangesIsShown) {
  std::string shown;
  // The text is copied when askedNews is heard, so it can hold the late "a " only if the news
  // comes after the success handler.
  refreshOn(*engine.scene().add(make<Node>()), {askedNews}, [&] { shown = log; });
  raise("7", "a");
  player.tick(16);
  reply("skill.raise");
  EXPECT_EQ(shown, "a ended a ");
}

TEST_F(LuaCommandTest, WhatWaitsToBePaidLetsTheQuestionAfterALossGoFirst) {
  const auto look = [] { send({.name = "eggs.info", .isSentInTurn = true}); };
  const auto smash = [&](int egg) {
    send({.name = "eggs.smash", .params = {{"egg", egg}}, .paidFor = "eggs", .lost = look});
  };
  smash(1);
  smash(2);
  player.tick(5);
  look();
  // 5 and 11 make up the 16 after which the first smash is lost. Both questions then go one by
  // one, ahead of the second smash, although that was queued before look() was called.
  player.tick(11);
  EXPECT_EQ(sent(), "eggs.smash eggs.info") << "the next question waits for the answer to this one";
  reply("eggs.info");
  EXPECT_EQ(sent(), "eggs.smash eggs.info eggs.info");
  reply("eggs.info");
  EXPECT_EQ(sent(), "eggs.smash eggs.info eggs.info eggs.smash");
}

TEST_F(LuaCommandTest, AHandlerThatFailsFreesWhatWaits) {
  send({.name = "skill.raise", .succeeded = [](const Value&) { throw Error("broken"); }, .paidFor = "7"},
       [this] { log += "ended "; });
  reply("skill.raise");
  EXPECT_EQ(log, "ended ");
  EXPECT_FALSE(isAsked("7"));
  errors.clear();
}

TEST_F(LuaCommandTest, WhatAnAnswerLeadsToMayPayForTheSameAgain) {
  int levels = 0;
  const std::function<void()> again = [&] {
    send({.name = "skill.raise",
          .succeeded =
              [&](const Value&) {
                // The key is freed before the success handler runs. Were it still taken, the call
                // of again() below would join the finished command and nothing more would be sent.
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
  // The same skill is raised, so a leftover of the purged command would swallow this one.
  raise("7", "b");
  EXPECT_EQ(sent(), "skill.raise skill.raise");
}

TEST_F(LuaCommandTest, OfEqualQuestionsThatStandOpenTheFirstYesCounts) {
  int paid = 0;
  const auto ask = [&](const char* question) { YesNoDialog::show(question, [&] { ++paid; }); };
  ask("Pay 5?");
  ask("Pay 5?");
  ask("Pay 6?");
  // Answers yes until no dialog is left. The two equal questions pay once and the third pays once,
  // hence 2.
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
