/*
 * Drives the presets through the game's events, buttons and server replies, and checks the game's
 * own data afterwards. A list of presets comes in with useronkey.get, edits go out as
 * useronkey.save, and wearing a preset is useronkey.reload, which changes the game only when its
 * reply comes. Several tests leave requests open on purpose, because the order of replies decides
 * what is worn, brought back or still waiting.
 */
#include "game/QuickEquipment/QuickEquipmentController.h"

#include "PresetFixture.h"
#include "game/skill/Lord.h"

namespace kingdom {
namespace {

class QuickEquipmentControllerTest : public PresetTest {
 protected:
  static QuickEquipmentController& presets() { return QuickEquipmentController::getInstance(); }
  /// Who wears a piece in the game, "0" for the lord.
  std::string wearer(const char* uuid) const { return game.data["ownEquipment"][uuid]["wearer"].text(); }
  // Reads the level from the lord himself, not from a preset.
  static std::int64_t lordLevel(const char* talent) { return Lord::own().level("50000", talent); }
};

TEST_F(QuickEquipmentControllerTest, EachWhoHasATalentToRaiseCosts) {
  // The price is 1000 for each person with at least one talent above the present level, however
  // many there are. In the first case the lord goes from 2 to 3 and Wulf raises two talents, which
  // makes 2000, not 3000. Equal levels cost nothing, and text that is empty or can't be parsed
  // counts as no talents.
  const struct {
    const char* lord;
    const char* wulf;
    std::int64_t price;
  } cases[] = {
      {R"([{"id": "50000", "600": 3}])", R"([{"id": "1", "87001": 2}, {"87002": 1, "id": "2"}])", 2000},
      {R"([{"600": 2, "id": "50000"}])", R"([{"id": "1", "87001": 1}])", 0},
      {"", R"([{"id": "1", "99": 1}])", 1000},
      {"[]", "{}", 0},
      {"broken", "", 0},
  };
  for (const auto& c : cases) {
    // Each round asks anew, so that the reply below has a request to answer and its list replaces
    // the one before.
    fire("openQuickEquipView");
    const Value entries = Value::list({{{"id", "lord"}, {"skill", c.lord}}, {{"id", "53501"}, {"skill", c.wulf}}});
    reply("useronkey.get", {{"list", Value::list({entries})}});
    EXPECT_EQ(presets().getPrice(1), c.price) << c.lord << c.wulf;
  }
}

TEST_F(QuickEquipmentControllerTest, WhatTheReplyNamesIsPutOn) {
  // The lord raises 601 from 0 to 1 and Ida (53502) raises a talent, so the question names 2 x
  // 1000. The piece "lost" is not among those owned and must do no harm. Axe and bow compete for
  // site 0.
  openPresets(R"json([[
    {"id": "lord", "equip": "cap;lost", "skill": "[{\"id\": \"50000\", \"601\": 1}]", "knight": "7"},
    {"id": "53501", "equip": "axe", "skill": "[]"},
    {"id": "53502", "equip": "bow", "skill": "[{\"id\": \"1\", \"5\": 5}]"}]])json");
  player.tap("m_switchBtn");
  EXPECT_EQ(question(), "9401045(2000)");
  game.dialogs.answer(true);
  EXPECT_FALSE(player.isEnabled("m_switchBtn#2")) << "one at a time";
  reply("useronkey.reload",
        json(R"({"gold": 2000, "generalList": ["53501"], "skillgeneralList": {"lord": 3, "53501": 12}})"));
  EXPECT_TRUE(player.isEnabled("m_switchBtn"));
  EXPECT_EQ(game.data["player"]["gold"], 2000);
  EXPECT_EQ(game.hints.back(), "105276");
  EXPECT_EQ(wearer("cap"), "0");
  EXPECT_EQ(wearer("axe"), "53501");
  EXPECT_EQ(wearer("bow"), "") << "Wulf has put it off, and Ida is not named";
  EXPECT_EQ(game.data["knightTitle"], 7);
  // The preset names only 601, so the lord's level 2 in 600 is gone: talents are replaced, not
  // added to.
  EXPECT_EQ(lordLevel("600"), 0);
  EXPECT_EQ(lordLevel("601"), 1);
  EXPECT_TRUE(heroes().hero("53501")->talents.empty());
  // The 12 is the number that the reply gives for Wulf in skillgeneralList.
  EXPECT_EQ(heroes().hero("53501")->talentPoints, 12);
}

TEST_F(QuickEquipmentControllerTest, ADearerPresetIsAskedAboutAnew) {
  openPresets(R"json([[{"id": "lord", "skill": "[]"}]])json");
  player.tap("m_switchBtn");
  EXPECT_EQ(question(), "9401045(0)");
  // The list changes while the first question is still open. A yes to the old price of 0 must not
  // be taken as a yes to 1000, so the price is worked out again when the answer comes.
  openPresets(R"json([[{"id": "lord", "skill": "[{\"id\": \"50000\", \"601\": 1}]"}]])json");
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "9401045(1000)");
  // One gold short of the price: the consent then leads to a hint, and no request goes out.
  Value(game.data["player"]).set("gold", 999);
  game.dialogs.answer(true);
  EXPECT_EQ(game.hints.back(), "111909");
  EXPECT_EQ(sent().find("reload"), std::string::npos);
}

TEST_F(QuickEquipmentControllerTest, SkillsComeAndGoWithTheTalents) {
  // Three skills of different kinds: 87001 belongs to Wulf by name, 87002 to nobody in particular,
  // and 87003 has type 0, which never shows up among the active ones.
  Value(game.data["groups"])
      .set("general_skill", json(R"({"87001": {"type": "1", "general": "53501"}, "87002": {"type": "1"},
                                     "87003": {"type": "0"}})"));
  logIn(R"({"generallist": [{"id": 53501, "level": 5, "state": 1, "talent": [{"id": "87001", "level": 1}],
                             "skillInfo": [{"skillId": "87001", "state": 1, "endTime": 1800000000000}]}]})");
  openPresets(R"json([[{"id": "lord", "skill": "[]"},
                       {"id": "53501", "skill": "[{\"id\": \"1\", \"87002\": 1, \"87003\": 1}]"}]])json");
  player.tap("m_switchBtn");
  game.dialogs.answer(true);
  reply("useronkey.reload", json(R"({"skillgeneralList": {"lord": 3, "53501": 2}})"));
  EXPECT_FALSE(heroes().activeSkill("87001"));
  EXPECT_TRUE(heroes().activeSkill("87002"));
  EXPECT_FALSE(heroes().activeSkill("87003")) << "always at work";
  EXPECT_TRUE(asked("GeneralManager", "resetSkillCDMap")) << "the lord's are counted anew, too";

  // Giving the old talent back must not give a fresh skill. Its endTime of 1800000000000 is in
  // milliseconds, so the rest lasts until second 1800000000, as before the switch.
  heroes().changeTalents("53501", {{"87001", 1}}, 2);
  EXPECT_EQ(heroes().activeSkill("87001")->coolUntil, 1800000000) << "it has gone on resting";
  EXPECT_FALSE(heroes().activeSkill("87002"));
}

TEST_F(QuickEquipmentControllerTest, ARefusedPresetChangesNothing) {
  openPresets(R"([[{"id": "lord", "equip": "axe", "knight": "0"}]])");
  game.data.set("knightTitle", 5);
  // The error type may come as a number or as text. A hero's id is turned into his name, and
  // "lord" into text 169702. The gold in the third answer must be ignored, as the check for 3000
  // below shows.
  const std::pair<const char*, const char*> refusals[] = {
      {R"({"error_type": 1})", "9440439"},
      {R"({"error_type": 2, "error_heroId": "53501"})", "9440438(Wulf)"},
      {R"({"error_type": "3", "error_heroId": "lord", "gold": 1})", "9440437(169702)"},
      {R"({"error_type": 4, "error_heroId": "53501"})", "9440441(Wulf)"},
  };
  for (const auto& [answer, hint] : refusals) {
    // Wearing again in each round works only because a refusal lets go of the switch before it.
    QuickEquipmentController::wear(1);
    reply("useronkey.reload", json(answer));
    EXPECT_EQ(game.hints.back(), hint);
  }
  EXPECT_EQ(wearer("axe"), "");
  EXPECT_EQ(game.data["player"]["gold"], 3000);
  EXPECT_EQ(game.data["knightTitle"], 5);

  QuickEquipmentController::wear(1);
  // An empty reply is a success. It names no gold, so the player's gold has to stay as it is
  // instead of falling to 0.
  reply("useronkey.reload");
  EXPECT_EQ(game.data["knightTitle"], 0) << "the preset has no title";
  EXPECT_EQ(game.data["player"]["gold"], 3000);
}

TEST_F(QuickEquipmentControllerTest, LostPiecesLeaveAPresetWithoutMakingNewEntries) {
  openPresets(R"([[{"id": "lord", "equip": "axe;sold"}], []])");
  // Opening the editor drops "sold", which the player no longer owns, and saves the shortened
  // entry at once.
  player.tap("m_editBtn");
  EXPECT_EQ(lastSent(), json(R"({"type": 1, "list": [{"id": "lord", "equip": "axe"}]})"));
  reply("useronkey.save");
  // Nothing is left to drop now, so looking at either preset must send no further save.
  presets().getOutfits(1);
  presets().getOutfits(2);
  EXPECT_EQ(sent(), "useronkey.get useronkey.save");
  EXPECT_TRUE(presets().getPreset(2)->empty()) << "looking fills nothing";
  // An empty dictionary of pieces means that nothing is loaded, not that all is lost. Without this
  // distinction a look at the preset would wipe it.
  game.data.set("ownEquipment", Value::dictionary());
  presets().getOutfits(1);
  EXPECT_EQ(presets().getEntry(1, "lord").equipment.size(), 1u) << "the game has not loaded them yet";
  // The list held two presets, so the third has no entry to point to.
  EXPECT_EQ(presets().getPreset(3), nullptr);
}

TEST_F(QuickEquipmentControllerTest, APresetIsWornOnceAllOfItIsSaved) {
  openPresets(R"([[{"id": "lord", "knight": "3"}]])");
  // Two saves are under way. The first reply still leaves one open, so the switch has to stay
  // disabled until the second.
  for (const int title : {4, 5}) presets().saveTitle(1, title, {});
  for (const bool isLast : {false, true}) {
    reply("useronkey.save");
    EXPECT_EQ(player.isEnabled("m_switchBtn"), isLast);
  }
}

TEST_F(QuickEquipmentControllerTest, WhatIsSavedAfterTheSwitchIsNotPutOn) {
  openPresets(R"([[{"id": "lord", "knight": "3"}]])");
  QuickEquipmentController::wear(1);
  // The server wears what it knew when the switch was asked for. The reply must therefore put on
  // title 3 from that moment, not the 4 that was chosen meanwhile.
  presets().saveTitle(1, 4, {});
  reply("useronkey.reload");
  EXPECT_EQ(game.data["knightTitle"], 3);
}

TEST_F(QuickEquipmentControllerTest, ARefusedSaveBringsBackWhatTheServerHas) {
  openPresets(R"([[{"id": "lord", "knight": "3"}]])");
  int failures = 0;
  presets().saveTitle(1, 4, [&] { ++failures; });
  presets().saveTitle(1, 5, [&] { ++failures; });
  EXPECT_EQ(presets().getEntry(1, "lord").title, 5);
  EXPECT_EQ(sent(), "useronkey.get useronkey.save") << "the second waits for its turn";
  // The refusal belongs to the first save alone, so only its callback runs. The title falls back
  // to 3, what the server has, although a second save is still waiting.
  refuse("useronkey.save", "E1");
  EXPECT_EQ(failures, 1);
  EXPECT_EQ(presets().getEntry(1, "lord").title, 3);
  // The presets are fetched again after a refusal. The waiting save is not lost by that: its own
  // reply makes the title 5.
  reply("useronkey.get", json(R"({"list": [[{"id": "lord", "knight": "3"}]]})"));
  EXPECT_EQ(presets().getEntry(1, "lord").title, 3);
  reply("useronkey.save");
  EXPECT_EQ(presets().getEntry(1, "lord").title, 5);
  EXPECT_EQ(failures, 1);

  presets().saveTitle(1, 6, [&] { ++failures; });
  // The purge comes while a save is still open, and the controller must be gone after the wait all
  // the same.
  fire("purge_controller");
  player.tick(20);
  EXPECT_FALSE(QuickEquipmentController::exists());
}

}  // namespace
}  // namespace kingdom
