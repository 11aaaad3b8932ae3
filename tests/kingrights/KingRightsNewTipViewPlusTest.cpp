/*
 * Checks the window that describes one skill and starts its use. A test enters the hall with some
 * record for the skill, opens the window and taps its button. Depending on the record, the money
 * and the player's office, the tap makes a line blink, asks a question, opens another window or
 * sends the use. Replies and refusals then show whether the window follows the state.
 */
#include "HallFixture.h"
#include "engine/Label.h"
#include "kingrights/KingRightsDataPlus.h"
#include "kingrights/locatedPlayer.h"
#include "kingrights/useCondition.h"

namespace kingdom {
namespace {

class SkillWindowTest : public HallTest {
 protected:
  void open(const std::string& id) {
    game.popups.removeAll();
    openWindow("kingrights.KingRightsNewTipViewPlus", {{"path", ""}, {"id", id}});
  }
  /// The value of a line, counted from 1.
  Ref<Label> line(int number) const {
    return std::dynamic_pointer_cast<Label>(player.find("m_nodeItem" + std::to_string(number))->getChildByTag(2));
  }
  // Writes the record straight into the state, without an answer of the server, and posts the news
  // afterwards, so that a listener already reads the new record.
  void tell(const std::string& id, const Value& fields) {
    KingRights::getInstance().data()->update({{"kss", record(id, fields)}});
    CCSafeNotificationCenter::postNotification(hallNews);
  }
  // The window on top must be a PopupView, or the cast gives null.
  std::string front() const { return std::dynamic_pointer_cast<PopupView>(game.popups.top())->getModulePath(); }
};

TEST_F(SkillWindowTest, TheLineBlinksThatKeepsThePlayerFromTheUse) {
  const struct {
    const char* id;
    Value record;
    std::int64_t money;
    int line;  ///< 0 for none
  } cases[]{{"13", Value::dictionary(), 99, 1},
            {"13", {{"cd", in(60)}}, 2000, 2},
            {"13", {{"tut", 3}}, 2000, 4},
            {"14", Value::dictionary(), 2000, 2},
            {"25", {{"et", in(60)}}, 2000, 2},
            {"1501011", Value::dictionary(), 2000, 0},
            {"13", {{"cd", in(60)}, {"tut", 3}}, 99, 1}};
  for (const auto& each : cases) {
    // Logging out drops the state of the case before, so its records and money cannot decide this
    // one.
    fire("purge_controller");
    enter({{"km", each.money}, {"kss", record(each.id, each.record)}});
    // Tells the state which flag the entry carries, and has to happen before the window opens.
    KingRights::getInstance().getKingRightsSkillAndState(each.id + std::string(each.line > 0 ? "_1" : "_0"));
    open(each.id);
    player.tap("m_useBtn");
    EXPECT_EQ(sentCount("skill.king.use"), 0u);
    for (int number = 1; number <= 5; ++number)
      EXPECT_EQ(line(number)->getActionCount() > 0, number == each.line) << each.id << each.record << number;
    player.tick(1);
    if (each.line > 0) {
      const bool isOffice = each.id == std::string("14");
      EXPECT_EQ(line(each.line)->getColor(), isOffice ? UseColor::Gold : UseColor::Red) << each.id;
    }
  }
}

TEST_F(SkillWindowTest, ACooldownRunsOutAndTheSkillIsUsed) {
  enter({{"kss", record("13", {{"cd", in(60)}, {"tut", 1}})}});
  open("13");
  EXPECT_EQ(line(1)->getString(), "100");
  EXPECT_EQ(line(2)->getString(), "00:01:00");
  EXPECT_EQ(line(3)->getString(), "00:30:00");
  EXPECT_EQ(line(4)->getString(), "2/3");
  EXPECT_EQ(line(5)->getString(), " ");
  player.tick(10);
  EXPECT_EQ(line(2)->getString(), "00:00:50");
  // 61 seconds have now passed, so the cooldown is over and the line goes back to the full
  // 00:10:00.
  player.tick(51);
  EXPECT_EQ(line(2)->getString(), "00:10:00");
  player.tap("m_useBtn");
  EXPECT_EQ(lastSent(), Value({{"skillId", "13"}}));
  EXPECT_FALSE(player.isEnabled("m_useBtn"));
  const auto news = posted(hallNews).size();
  refuseHall("skill.king.use");
  EXPECT_TRUE(player.isEnabled("m_useBtn"));
  // The cooldown ends 90 seconds after the start, and 61 of them are gone, which leaves 29. The
  // refusal and this answer together post the news once.
  answer("skill.state.get", {{"kss", record("13", {{"cd", in(90)}})}});
  EXPECT_EQ(line(2)->getString(), "00:00:29") << "somebody else was faster";
  EXPECT_EQ(posted(hallNews).size(), news + 1);
}

TEST_F(SkillWindowTest, ThePlayerMayBeLoggedOutWhileHisUseIsSent) {
  enter();
  open("13");
  // The logout happens inside the sending itself, so the state goes away while the window's tap is
  // still being handled. The code after the send must not rely on it.
  game.server.receiving = [this](const auto&) { fire("purge_controller"); };
  player.tap("m_useBtn");
  // The function captures the fixture and would log out again at the next message, so it is taken
  // away right after the tap.
  game.server.receiving = nullptr;
  EXPECT_EQ(sentCount("skill.king.use"), 1u);
}

TEST_F(SkillWindowTest, PlayersChooseHowMuchTheyGive) {
  enter({{"kss", record("15", {{"hdm", 500}})}});
  open("15");
  EXPECT_EQ(player.text("m_barTxt"), "500/1000");
  EXPECT_FALSE(player.sees("m_useBtn"));
  // The two choices stand one above the other, the smaller one 100 higher.
  EXPECT_EQ(player.find("Give 10")->getPositionY(), player.find("Give 50")->getPositionY() + 100);
  player.tap("Give 50");
  // "di" is the place of the choice in "10;50", counted from 1, and not the amount.
  EXPECT_EQ(lastSent(), Value({{"skillId", "15"}, {"di", "2"}}));
  // With 1000 of 1000 given and the effect running, there is nothing left to give and the choices
  // go away.
  answer("skill.king.use", {{"kss", record("15", {{"hdm", 1000}, {"et", in(60)}})}});
  EXPECT_FALSE(player.sees("Give 10"));
  EXPECT_EQ(player.text("m_tipsTxt"), "146349");
}

TEST_F(SkillWindowTest, WhoEndsAnEffectIsAskedFirst) {
  enter({{"kss", record("13", {{"et", in(60)}})}});
  // Skill 14 is reserved for offices 216000 and 216001. Without this its use would stop before the
  // question.
  Value(game.data["player"]).set("officer", "216001");
  // Skill 13 would end its own effect and gets a plain question. Skill 14 would end that of skill
  // 13, so the question names both.
  for (const auto& [id, asks] : {std::pair{"13", "146334"}, {"14", "Mourning ends Feast"}}) {
    open(id);
    player.tap("m_useBtn");
    EXPECT_EQ(question(), asks);
    game.dialogs.answer(false);
    EXPECT_EQ(sentCount("skill.king.use"), 0u);
  }
  player.tap("m_useBtn");
  // Skill 14 costs 50. The money is checked again when the question is answered, so a yes with
  // only 1 left sends nothing.
  KingRights::getInstance().data()->km = 1;
  game.dialogs.answer(true);
  EXPECT_EQ(sentCount("skill.king.use"), 0u) << "the money has gone while the question stood open";
  KingRights::getInstance().data()->km = 100;
  player.tap("m_useBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(sentCount("skill.king.use"), 1u);
}

TEST_F(SkillWindowTest, AUseWaitsWhileAnotherOneRuns) {
  enter();
  // This use of another skill is still unanswered. The tap below sends no second one but makes the
  // window wait, until the refusal frees the button again.
  kingRightsSendUseSkillCMD("1501011", 0, "");
  open("13");
  player.tap("m_useBtn");
  EXPECT_EQ(sentCount("skill.king.use"), 1u);
  EXPECT_TRUE(player.sees("wait"));
  EXPECT_FALSE(player.isEnabled("m_useBtn"));
  refuseHall("skill.king.use");
  EXPECT_FALSE(player.sees("wait"));
  EXPECT_TRUE(player.isEnabled("m_useBtn"));
}

TEST_F(SkillWindowTest, EachKindOfSkillGoesItsOwnWay) {
  enter();
  open("16");
  player.tap("m_useBtn");
  EXPECT_EQ(front(), "kingrights.KingRightsFindCityViewPlus");
  // The search window takes the place of this one instead of lying on top of it.
  EXPECT_EQ(game.popups.size(), 1u);
  open("1503008");
  // For a client older than 2.0.14 the tap leaves the window where it is. Without that mark the
  // same tap opens the view for moving.
  game.data.set("olderThan", {{"2.0.14", true}});
  player.tap("m_useBtn");
  EXPECT_EQ(front(), "kingrights.KingRightsNewTipViewPlus");
  game.data.set("olderThan", Value::dictionary());
  player.tap("m_useBtn");
  EXPECT_EQ(front(), "game.WorldMapView.MoveToView");
  game.data.set("texts", {{"146367", "{0} {1}"}});
  open("19");
  player.tap("m_useBtn");
  EXPECT_EQ(sentCount("skill.king.use"), 0u);
  Value(game.data["player"]).set("officer", "216001");
  player.tap("m_useBtn");
  // Without an office the tap sent nothing. Now the value is built from text 146367 with the
  // office's name and the player's.
  EXPECT_EQ(lastSent(), Value({{"skillId", "19"}, {"value", "Duke Ann"}}));
}

TEST_F(SkillWindowTest, WhoWasLocatedIsShownUntilTheSkillCanBeUsedAgain) {
  enter({{"kss", record("17", {{"cd", in(60)}})}});
  open("17");
  player.tap("m_useBtn");
  EXPECT_EQ(front(), "kingrights.KingRightsNewTipViewPlus");
  // The end given here equals the cooldown in the record, and that is what makes the place valid.
  // The new cooldown of 90 seconds further down no longer matches, so the button returns to its
  // usual text.
  rememberLocated(KingTarget({{"uid", "9"}, {"name", "Bo"}, {"pointId", 5}, {"cityLv", 3}}), in(60));
  open("17");
  EXPECT_EQ(player.text("m_useBtn"), "146365");
  player.tap("m_useBtn");
  EXPECT_EQ(front(), "kingrights.KingRightsFindCityViewPlus");
  tell("17", {{"cd", in(90)}});
  open("17");
  EXPECT_EQ(player.text("m_useBtn"), "102137");
}

TEST_F(SkillWindowTest, OnlyAKingActsInOtherKingdoms) {
  enter();
  // The player has no office in this test, so the tap in kingdom 9 ends in a hint.
  KingRights::getInstance().viewKingdom(9);
  open("13");
  player.tap("m_useBtn");
  EXPECT_EQ(lastHint(), "146393");
}

}  // namespace
}  // namespace kingdom
