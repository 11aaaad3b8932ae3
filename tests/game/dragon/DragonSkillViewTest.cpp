/*
 * Tests the window of a dragon's skills: the row of icons for worn skills and the list of all
 * skills below it. The data comes from SkillsTest. Most checks go through answerTo(), which taps
 * something and tells by its text whether a window opened or a hint appeared. Changes to the data
 * are followed by a refresh notification, as the open window does not watch the data itself.
 */
#include "SkillsFixture.h"
#include "game/NewDragon/dragonSkills.h"

namespace kingdom {
namespace {

class DragonSkillViewTest : public SkillsTest {
 protected:
  void open() { fire("onOpen_DragonSkillView", {{"uuid", "d1"}}); }
  /// The text of the window that a tap opens, or the hint that it brings.
  std::string answerTo(const char* tapped) {
    // The number of windows before the tap tells the two outcomes apart. Hints pile up, so a tap
    // without effect would give the hint of an earlier one.
    const auto windows = game.popups.size();
    player.tap(tapped);
    return game.popups.size() > windows ? player.text("m_titleTxt") : game.hints.empty() ? "" : game.hints.back();
  }
};

TEST_F(DragonSkillViewTest, IdleSkillsComeFirstThenWornOnesThenThoseToGet) {
  const auto names = [](bool whole) {
    std::string all;
    for (const auto& skill : listedSkills(whole)) all += skill.skillId + " ";
    return all;
  };
  Value(row("dragon_skill", "chill")).set("isShowInList", "1");
  // Within each group the higher quality comes first: roar 4, hide 2 and tail 1 are idle, bite 3
  // and claw 2 are worn, dive 2 and chill 1 are to get. The short list drops dive and keeps chill,
  // which is marked for it.
  EXPECT_EQ(names(true), "roar hide tail bite claw dive chill ");
  EXPECT_EQ(names(false), "roar hide tail bite claw chill ");
}

TEST_F(DragonSkillViewTest, TheIconsOfWornSkillsLeadOn) {
  open();
  EXPECT_EQ(player.text("m_nameTxt"), "164852(Fire)");
  EXPECT_EQ(answerTo("m_touchNode"), "164821") << "replace";
  game.popups.removeLast();
  EXPECT_EQ(answerTo("m_up"), "164822") << "upgrade";
  game.popups.removeLast();
  EXPECT_EQ(answerTo("m_touchNode#2"), "164831") << "its slot opens with level 2";
  EXPECT_THROW(player.find("m_up#2"), Error);
  EXPECT_TRUE(shows("DragonSkill_1")) << "the first slot takes quality 3";
  EXPECT_FALSE(shows("DragonSkill_0"));

  Value(game.data["groups"]["dragon_skill"]["bite"]).set("type", "2");
  game.notifications.post("dragonSkill_refresh_view");
  EXPECT_EQ(answerTo("m_touchNode#2"), "164828") << "it can never be replaced";

  // Six icons of 120 are 720 wide in a row of 640, so there is room for the whole drag of 60. The
  // move must neither count as a tap nor be undone by a refresh.
  change("d1", "skillInfo", "s1|s2|s3|s4|s5|s1");
  game.notifications.post("dragonSkill_refresh_view");
  player.drag("m_skillInfoList", {-60, 0});
  EXPECT_EQ(game.popups.size(), 1u) << "the row has been moved";
  const auto place = [&] { return player.find("m_touchNode")->convertToWorldSpace({}).x; };
  EXPECT_EQ(place(), -60);
  game.notifications.post("dragonSkill_refresh_view");
  EXPECT_EQ(place(), -60) << "and stays there";
}

TEST_F(DragonSkillViewTest, ATapInTheListRaisesASkillOrTellsWhereToGetIt) {
  open();
  EXPECT_EQ(answerTo("Roar Lv.1"), "164827") << "there is no higher level";
  EXPECT_EQ(answerTo("Bite Lv.1"), "164832") << "its slot is locked";
  EXPECT_EQ(answerTo("Hide Lv.2"), "164822");
  game.popups.removeLast();
  player.drag("m_infoList", {0, 300});
  player.tap("Chill Lv.1");
  EXPECT_EQ(player.text("m_dragonNameTxt"), "Ice") << "an ice dragon is born with it";
  lose("s3");
  game.popups.removeLast();
  EXPECT_FALSE(shows("Hide Lv.2")) << "it went while the list was covered";
  // With item 601 in the bag, a tap on a skill that it provides leads to the bag instead of the
  // window that tells about the skill.
  setCount("601", 1);
  player.tap("Dive Lv.1");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["name"], "DragonBagView");
}

TEST_F(DragonSkillViewTest, NothingOpensWhileTheFeatureIsOff) {
  game.data.set("switches", Value::dictionary());
  open();
  EXPECT_THROW(player.find("m_up"), Error);
  player.drag("m_infoList", {0, 300});
  for (const char* tapped : {"m_touchNode", "Claw Lv.1", "Dive Lv.1"}) {
    // An old hint would otherwise pass for the answer to this tap.
    game.hints.clear();
    EXPECT_EQ(answerTo(tapped), "164560") << tapped;
  }
  fire("data_init_end");  // from now on most switches are asked for once
  // This asks for the switch while it is off. The later tap must see it turned on, so its value
  // may not be kept from here.
  answerTo("Claw Lv.1");
  game.data.set("switches", {{"dragon_skill_levelup", true}});
  EXPECT_EQ(answerTo("Claw Lv.1"), "164822");
}

}  // namespace
}  // namespace kingdom
