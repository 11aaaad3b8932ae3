/*
 * Checks how a skill is used, from the press on its button to what the server's answer changes in
 * the game's data. A test puts a SkillUser on the stage, presses or uses a skill, looks at the
 * hint, question or command that follows, and then plays the server with reply or refuse. A skill
 * counts as asked until its answer or refusal comes, and this outlives the screen, so a test that
 * sends the same skill twice must answer in between.
 */
#include "game/skill/SkillUser.h"

#include "ActiveSkillFixture.h"
#include "CommonLib/LuaCommandBase.h"
#include "game/skill/ActiveSkill.h"

namespace kingdom {
namespace {

// The cases stand on both sides of each limit. Lords own 600000 to 699999, heroes 85100 to 87999
// and dragons 4906101 to 4907000, both ends included; an id outside these ranges, or an empty one,
// has no owner.
TEST(SkillOwnerTest, TheIdTellsIt) {
  using enum SkillOwner;
  const std::pair<const char*, SkillOwner> cases[] = {
      {"599999", None},    {"600000", Lord},  {"699999", Lord}, {"700000", None},  {"85099", None},
      {"85100", Hero},     {"87999", Hero},   {"88000", None},  {"4906100", None}, {"4906101", Dragon},
      {"4907000", Dragon}, {"4907001", None}, {"", None}};
  for (const auto& [id, owner] : cases) EXPECT_EQ(ownerOfSkill(id), owner) << id;
}

class SkillUserTest : public ActiveSkillTest {
 protected:
  /// A new screen's; it stands on the stage.
  SkillUser& screen(SkillUser::Screen kind = SkillUser::Screen::Panel) {
    // The former screen leaves the stage first, so that two of them never stand there together.
    if (user) user->removeFromParent();
    user = engine.scene().add(make<SkillUser>(kind));
    return *user;
  }
  Ref<SkillUser> user;
};

TEST_F(SkillUserTest, SomethingMaySpeakAgainstAUse) {
  using enum SkillUser::Screen;
  struct Case {
    const char* skill;
    const char* change;  ///< of the game's data
    const char* answer;  ///< a hint or a question; "" when the server is asked
    SkillUser::Screen screen = Panel;
  };
  // Neighbouring cases differ in one condition. Stamina 71 stops 622300 and 70 does not. A timer
  // with stat 1 and no endTime holds back the other of 602700 and 603100, while the same timer
  // with endTime 5 lets it through. 602300 brings group 2: against the running 7003 of group 3 it
  // gets one answer, against 7001 of group 1 another, which is a question that the player can
  // accept.
  const Case cases[] = {
      {"622300", R"({"world": {"currentStamine": 71}})", "168034"},
      {"622300", R"({"world": {"currentStamine": 70}})", ""},
      {"622700", R"({"world": {"currentStamine": 4}})", "150812"},
      {"622700", R"({"switches": {}})", "150794"},
      {"603100", R"({"switches": {}})", "150794"},
      {"622700", R"({"player": {"crossFightSrcServerId": 2, "selfServerId": 1}})", "150811"},
      {"622700", R"({"player": {"crossFightSrcServerId": 1, "selfServerId": 1}})", ""},
      {"603100", R"({"player": {"crossFightSrcServerId": 2, "selfServerId": 1, "serverType": 10}})", ""},
      {"603100", R"({"player": {"crossFightSrcServerId": 2, "selfServerId": 1, "serverType": 4}})", "150811"},
      {"603100", R"({"skillTimers": {"602700": {"stat": 1}}})", "150760"},
      {"602700", R"({"skillTimers": {"603100": {"stat": 1}}})", "150760"},
      {"602700", R"({"skillTimers": {"603100": {"stat": 1}}})", "150760", Popup},
      {"602700", R"({"skillTimers": {"603100": {"stat": 1, "endTime": 5}}})", ""},
      {"603100", R"({"skillTimers": {"603100": {"stat": 1}}})", "168036"},
      {"622900", R"({"switches": {}})", "164662"},
      {"622900", "{}", "164641"},
      {"602300", R"({"runningStatuses": {"2": 7003}})", "101433"},
      {"602300", R"({"runningStatuses": {"2": 7001}})", "101454"},
      {"602500", R"({"skillTimers": {"602500": {"stat": 1}}})", "105465"},
      {"602300", "{}", ""},
  };
  const Value before = game.data.copy();
  for (const Case& tried : cases) {
    game.data = before.copy();
    // Replaces whole top-level entries and merges nothing: a case that sets world to a stamina
    // alone also drops selfPoint, and one that sets player drops MaxStamina and gold.
    for (const auto& [key, value] : json(tried.change).entries()) game.data.set(key, value);
    game.hints.clear();
    game.server.sent.clear();
    // Calls use and not press, because press would first open the choice of an item for 603100,
    // and no command would be sent yet.
    screen(tried.screen).use(tried.skill);
    const std::string answer = game.hints.empty() ? question() : game.hints.back();
    EXPECT_EQ(answer, tried.answer) << tried.skill << " " << tried.change;
    EXPECT_EQ(sent(), answer.empty() ? "skill.use" : "") << tried.skill << " " << tried.change;
    // A skill that is still asked for is not sent again, so the request is answered before a later
    // case tries the same skill. Questions left open are declined for the same reason: they must
    // not reach the next case.
    if (answer.empty()) reply("skill.use");
    while (game.dialogs.waiting()) game.dialogs.answer(false);
  }
}

TEST_F(SkillUserTest, AStrongerBuffTakesThePlaceOfTheRunningOne) {
  // 7001 is of group 1 and 602300 brings 7002 of group 2, so the player is asked first and the
  // command goes out after he agrees.
  game.data.set("runningStatuses", json(R"({"2": 7001})"));
  screen().use("602300");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"skillId": "602300", "gUid": "l7"})"));
}

TEST_F(SkillUserTest, WhatAUseBringsBelongsToThePlayerAlsoWhenTheScreenHasClosed) {
  screen().press("622300");
  user->press("622300");
  EXPECT_EQ(sent(), "skill.use") << "once";
  // Calling screen() already takes away the one that asked, and the new one goes at once too, so
  // no screen is on the stage when the answer arrives.
  screen().removeFromParent();
  // The parts of the answer go to different places: the stamina to the world, effect 501051 to the
  // player's protection time, the item's count to the bag and endTime to the skill's timer.
  reply("skill.use",
        json(R"({"skillId": "622300", "endTime": 99, "itemEffectObj": {"stamina": 100, "lastStaminaTime": 5},
                              "effectState": {"501051": 1234}, "use_item": {"itemId": "801", "count": 0}})"));
  EXPECT_EQ(game.data["world"]["currentStamine"], 100);
  EXPECT_EQ(game.data["player"]["resourceProtectTimeStamp"], 1234);
  EXPECT_EQ(game.data["items"]["801"]["count"], 0);
  EXPECT_EQ(game.data["skillTimers"]["622300"]["endTime"], 99);
}

TEST_F(SkillUserTest, TheCityShowsHarvestAndTraps) {
  screen().press("602100");
  user->press("602200");
  reply("skill.use", json(R"({"skillId": "602100"})"));
  EXPECT_EQ(game.data["player"]["m_harvestInfo"], "7200|2350|70");
  EXPECT_EQ(posted("msg_change_scence_and_show_harvest").size(), 1u);
  reply("skill.use", json(R"({"skillId": "602200", "trap": {"id": "900", "free": "3"}})"));
  EXPECT_EQ(game.data["player"]["m_skillFortInfo"], "900|3");
  // Three traps of army 900 with a power of 5 each make 15.
  EXPECT_EQ(game.data["player"]["fortPower"], 15);
}

TEST_F(SkillUserTest, LootIsBookedByTheGame) {
  screen().press("602400");
  reply("skill.use", json(R"({"skillId": "602400", "reward": [{"type": 7, "value": {"itemId": "801", "count": 4}}],
                              "stamina": {"stamina": 90}})"));
  // The first argument is the list of rewards, which holds one entry here.
  EXPECT_EQ(asked("GCMRewardController", "retReward2")[0].size(), 1u);
  EXPECT_EQ(game.data["world"]["currentStamine"], 90);
}

TEST_F(SkillUserTest, TheItemsOfASkillComeIntoTheBag) {
  // The type decides who books the answer: with 19 in place of the fixture's 23 it goes to
  // ToolController.
  Value(game.data["groups"]["sk"]["602400"]).set("type", "19");
  screen().press("602400");
  reply("skill.use", json(R"({"skillId": "602400"})"));
  EXPECT_EQ(asked("ToolController", "retUseTool")[0]["skillId"], "602400");
}

TEST_F(SkillUserTest, ASkillThatGoesOnIsEndedByItsButton) {
  setTimer("602700", R"({"stat": 1})");
  screen(SkillUser::Screen::Popup).press("602700");
  EXPECT_EQ(sent(), "skill.use") << "the simpler screen cannot end this one";
  // Without this answer the next press would be ignored, as the skill would still be asked for.
  // The empty answer leaves the timer at stat 1, which makes the Panel send skill.del where the
  // Popup sent skill.use.
  reply("skill.use");
  screen().press("602700");
  EXPECT_EQ(sent(), "skill.use skill.del");
  reply("skill.del", json(R"({"skillId": "602700"})"));
  EXPECT_EQ(game.data["skillTimers"]["602700"]["stat"], 0);
  EXPECT_FALSE(isAsked("602700"));
}

TEST_F(SkillUserTest, SkillsDoNotWaitForEachOthersAnswers) {
  screen().press("622300");
  user->press("602400");
  EXPECT_EQ(sent(), "skill.use skill.use");
  // A long wait must not make the game forget either request.
  player.tick(20);
  reply("skill.use", json(R"({"skillId": "622300", "itemEffectObj": {"stamina": 100}})"));
  EXPECT_EQ(game.data["world"]["currentStamine"], 100);
  reply("skill.use", json(R"({"skillId": "602400", "reward": [{"type": 7, "value": {"itemId": "801", "count": 4}}]})"));
  EXPECT_TRUE(asked("GCMRewardController", "retReward2")) << "however late they come";
}

TEST_F(SkillUserTest, SkillsOfDragonsAndHeroesAreUsedToo) {
  screen().press("4906101");
  user->press("4906101");
  EXPECT_EQ(sent(), "petdragon.active.use") << "once";
  reply("petdragon.active.use");
  EXPECT_FALSE(isAsked("4906101"));

  Value(game.data["groups"]).set("general_base", json(R"({"53501": {"id": "53501", "name": "Wulf"}})"));
  Value(game.data["groups"]).set("general_skill", json(R"({"86101": {"general": "53501"}})"));
  // Tells the game its heroes anew and presses the skill of hero 53501, so that the two calls
  // differ in his state alone: 4 gives a hint and sends nothing, 1 sends the command.
  const auto use = [&](const char* heroes) {
    fire("on_init_data", json(heroes));
    user->press("86101");
  };
  use(R"({"generallist": [{"id": 53501, "state": 4, "skillInfo": [{"skillId": "86101"}]}]})");
  EXPECT_EQ(game.hints, std::vector<std::string>{"169734"}) << "he is captured";
  use(R"({"generallist": [{"id": 53501, "state": 1, "skillInfo": [{"skillId": "86101"}]}]})");
  EXPECT_EQ(sent(), "petdragon.active.use newgeneral.skilluse");
}

TEST_F(SkillUserTest, ARefusalFreesTheSkill) {
  screen().press("602300");
  EXPECT_TRUE(isAsked("602300"));
  refuse("skill.use", "E1");
  // The notification carries the skill's id as cacheSkillId, so that a listener can tell which use
  // failed.
  EXPECT_FALSE(isAsked("602300"));
  EXPECT_EQ(posted("msg_useskillcmd_fail")[0]["cacheSkillId"], "602300");
}

TEST_F(SkillUserTest, ThePlayerChoosesTheItemThatASkillTakes) {
  screen().press("603100");
  player.tap("m_useBtn2");
  // The skill names item 801, but the command carries the uuid under which the bag holds it. For
  // 622700, whose item 802 is not in the bag, the same button sends the command without useItem.
  EXPECT_EQ(lastSent(), json(R"({"skillId": "603100", "gUid": "l7", "useItem": "horn"})"));
  reply("skill.use");
  user->press("622700");
  player.tap("m_useBtn2");
  EXPECT_EQ(lastSent(), json(R"({"skillId": "622700", "gUid": "l7"})")) << "the player has none of it";
  EXPECT_EQ(game.popups.size(), 0u);
}

// Neither button asks the server. Each notes a kind of resource in openAddResourceType, 4 for the
// second button and a lower number for the first, and since nothing is pending the skill can be
// pressed again at once.
TEST_F(SkillUserTest, SuppliesAreBroughtToATileThatThePlayerChooses) {
  screen().press("612400");
  player.tap("m_useBtn2");
  EXPECT_EQ(game.data["world"]["openAddResourceType"], 4);
  EXPECT_EQ(asked("SceneController", "gotoScene")[0], 11);
  user->press("612400");
  player.tap("m_useBtn1");
  EXPECT_LT(game.data["world"]["openAddResourceType"].integer(), 4);
  EXPECT_EQ(sent(), "");
}

}  // namespace
}  // namespace kingdom
