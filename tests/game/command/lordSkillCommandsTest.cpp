/*
 * Saves, clears, activates and rerolls a lord's skills and checks the lord, the request and the
 * news after each answer. The functions take the lord itself and change it, mostly when the server
 * has agreed, so the tests look at it before and after the reply. Pages count from 0 in the code
 * and from 1 in the requests. The lord, l7, and its skills come from LordTest.
 */
#include "game/command/lordSkillCommands.h"

#include "../general/LordFixture.h"
#include "CommonLib/LuaCommandBase.h"

namespace kingdom {
namespace {

using LordSkillCommandsTest = LordTest;

TEST_F(LordSkillCommandsTest, ALineIsSavedWithTheSkillsThatHaveALevel) {
  saveLordLine(lord(), "50000", 0);
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "abilityId": "50000", "skill": {"100": 3, "101": 1}, "page": 1})"));
  refuse("skill.save", "E1");
  EXPECT_EQ(lord().level("50000", "101"), 1) << "the player's choice stays";
  saveLordLine(lord(), "50001", 1);
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "abilityId": "50001", "skill": {}, "page": 2})"));
  reply("skill.save");
  // Saving a whole line names no skill, so the news carries empty text. A single point that fails
  // names its skill, as the next test shows.
  EXPECT_EQ(posted("saveSkillSuccess"), json(R"([""])"));
  EXPECT_EQ(posted("saveSkillFAIL").size(), 0u);
}

TEST_F(LordSkillCommandsTest, ARefusedPointIsTakenBack) {
  saveLordSkill(lord(), "50000", lord().skills("50000", 0)[1], 0);
  EXPECT_EQ(lastSent()["skill"], json(R"({"101": 1})"));
  // An answer to another command comes in while the save still waits. It must not settle the save,
  // or the refusal that follows would find nothing to undo.
  fire("lua_cmd_back", {{"cmd", "skill.clear"}});
  refuse("skill.save", "E1");
  EXPECT_EQ(posted("saveSkillFAIL"), json(R"(["101"])"));
  // The point had been counted before the answer, so the refusal takes the level from 1 back to 0.
  EXPECT_EQ(lord().level("50000", "101"), 0);
}

TEST_F(LordSkillCommandsTest, APageIsClearedForAnItemOrGold) {
  Lord::Points spent{};
  const auto clear = [&](int page, const char* item) {
    clearLordPage(lord(), page, item, [&](const Lord::Points& points) { spent = points; });
    // The lord is marked as asked while the request is out. The mark has to be gone once all
    // answers are in.
    EXPECT_TRUE(isAsked("l7"));
  };
  clear(0, "scroll");
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "itemUUid": "scroll", "page": 1})"));
  reply("skill.clear");
  EXPECT_EQ(spent, (Lord::Points{4, 2, 0}));
  EXPECT_FALSE(lord().hasSpentPoints(0));
  EXPECT_TRUE(lord().hasSpentPoints(1));
  EXPECT_EQ(game.data["items"]["200040"]["count"], 0);

  clear(1, "");
  // Without an item the field is left out, not sent empty, and the page is paid for in gold.
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "page": 2})"));
  refuse("skill.clear", "E1");
  EXPECT_TRUE(lord().hasSpentPoints(1));
  clear(1, "");
  reply("skill.clear", {{"gold", 600}});
  // The answer gives the gold that is left, not the price.
  EXPECT_EQ(gold(), 600);
  EXPECT_FALSE(lord().hasSpentPoints(1));
  EXPECT_FALSE(isAsked("l7"));
}

TEST_F(LordSkillCommandsTest, APageBecomesActiveWhenItIsPaid) {
  activateLordPage(lord(), 1);
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "page": 2})"));
  reply("skill.switch");
  // An answer without gold does not count as paid, so the page stays at 0, though the answer is
  // still posted.
  EXPECT_EQ(lord().page(), 0);
  activateLordPage(lord(), 1);
  reply("skill.switch", {{"gold", 400}});
  EXPECT_EQ(lord().page(), 1);
  EXPECT_EQ(gold(), 400);
  EXPECT_EQ(posted("GeneralSkillSwitch_back"), json(R"([{}, {"gold": 400}])"));
}

TEST_F(LordSkillCommandsTest, LinesChangeWithTheAnswer) {
  rerollLordLine(lord(), "50001", 1, 0);
  // Here index is sent as it was given, without the step from 0 to 1 that pages get.
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "index": 1, "reset": "50001"})"));
  refuse("ability.random", "E1");
  EXPECT_TRUE(lord().hasLine("50001", 0));
  rerollLordLine(lord(), "50001", 1, 0);
  reply("ability.random", json(R"({"ids": ["50002"], "gold": 600})"));
  EXPECT_FALSE(lord().hasLine("50001", 0));
  EXPECT_EQ(lord().getRecord().getProperty("abilityToChoose"), json(R"(["50002"])"));
  EXPECT_EQ(gold(), 600);

  learnLordLine(lord(), "50002", 0);
  // Choosing a line does not add it yet. It belongs to the lord once the answer is there.
  EXPECT_FALSE(lord().hasLine("50002", 0));
  reply("ability.choose");
  EXPECT_TRUE(lord().hasLine("50002", 0));
  EXPECT_EQ(posted("generalAbilityReset").size(), 2u);

  rerollLordLine(lord(), "", -1, 0);
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7"})"));
  reply("ability.random", json(R"({"ids": ["50007"]})"));
  EXPECT_EQ(lord().getRecord().getProperty("abilityToChoose"), json(R"(["50007"])"));
  // With no line to replace, the reroll offers new choices and takes nothing away, so the count
  // stays at the 2 from the earlier reroll and the choice.
  EXPECT_EQ(posted("generalAbilityReset").size(), 2u);
}

}  // namespace
}  // namespace kingdom
