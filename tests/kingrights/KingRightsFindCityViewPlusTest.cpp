/*
 * Checks the window that looks for a player's city and then uses a skill there. A test types a
 * point or a name, taps search and plays the server's answer. Skill 16 then waits for a button and
 * a question, while skill 17 is used as soon as the name is found and shows the place that comes
 * back. Searches are counted throughout, since one must not start while another is still running.
 */
#include "HallFixture.h"
#include "engine/Control.h"
#include "kingrights/KingRightsDataPlus.h"

namespace kingdom {
namespace {

class FindCityTest : public HallTest {
 protected:
  FindCityTest() {
    const char* layout = "KingRightsFindCityLuaView";
    place(layout, "m_touchNode", {20, 0}, {600, 700});
    place(layout, "m_searchNode", {500, 600}, {50, 50});
    place(layout, "m_pointTouchNode", {300, 600}, {50, 50});
  }
  void open(const std::string& id) {
    game.popups.removeAll();
    openWindow("kingrights.KingRightsFindCityViewPlus", {{"path", ""}, {"id", id}});
  }
  void search(const std::string& x, const std::string& y) {
    player.type("m_xNode", x);
    player.type("m_yNode", y);
    player.tap("m_searchNode");
  }
  void search(const std::string& name) {
    player.type("m_nNode", name);
    player.tap("m_searchNode");
  }
  std::size_t searches() const { return sentCount("king.skill.search.user"); }
  // Points count along rows of 1201: x 512 and y 640 give 768,640 + 512 = 769,152.
  static constexpr std::int64_t tile = 512 + 640 * 1201;
};

TEST_F(FindCityTest, ASkillIsUsedOnTheCityAtAPoint) {
  enter();
  open("16");
  EXPECT_EQ(player.text("m_lblTitle1"), "146356");
  // A missing coordinate, one that is no number and the point 0,0 are all refused before anything
  // is sent.
  for (const auto& [x, y] : {std::pair{"512", ""}, {".", "640"}, {"0", "0"}}) search(x, y);
  EXPECT_EQ(searches(), 0u);
  search("512", "640");
  // This tap comes while the first search is unanswered, so the count stays at one.
  player.tap("m_searchNode");
  EXPECT_EQ(searches(), 1u);
  EXPECT_EQ(lastSent(), Value({{"type", "pointId"}, {"value", std::to_string(tile)}}));
  const Value asked{{"type", "pointId"}, {"value", std::to_string(tile)}};
  // The answer repeats the question without naming a player, which means that no city stands
  // there. The button for the use stays off.
  answer("king.skill.search.user", asked);
  EXPECT_TRUE(player.sees("146363"));
  EXPECT_FALSE(player.isEnabled("m_useBtn"));

  player.tap("m_searchNode");
  Value found = asked.copy();
  for (const auto& [key, value] : Value{{"uid", "9"}, {"name", "Bo"}, {"pointId", tile}, {"cityLv", 3}}.entries())
    found.set(key, value);
  answer("king.skill.search.user", found);
  EXPECT_EQ(player.text("m_lblCityLv"), "Level 3");
  player.tap("m_useBtn");
  EXPECT_EQ(question(), "Move Bo?");
  game.dialogs.answer(true);
  // The use names both the player and the point, parted by a bar: "9|769152".
  EXPECT_EQ(lastSent(), Value({{"skillId", "16"}, {"value", "9|" + std::to_string(tile)}}));
  EXPECT_EQ(game.popups.size(), 0u);
  open("16");
  // The box is found by the text in it, so this shows that the coordinates outlive the window.
  EXPECT_EQ(std::dynamic_pointer_cast<EditBox>(player.find("512"))->getText(), "512");
}

TEST_F(FindCityTest, ASearchThatFindsNobodyCanBeRepeated) {
  enter();
  open("17");
  // Each of these ends a search so that the next may start: nobody found, the search refused, 16
  // seconds without an answer, the use refused, and no money left for the use. The last one stays
  // at the end because the money does not come back.
  const std::function<void()> endings[]{
      [&] {
        answer("king.skill.search.user", {{"type", "name"}, {"value", "Bo"}, {"pointId", 0}});
        EXPECT_EQ(player.text("m_hintText"), "146364");
      },
      [&] { refuseHall("king.skill.search.user"); }, [&] { player.tick(16); },
      [&] {
        answer("king.skill.search.user", {{"type", "name"}, {"value", "Bo"}, {"pointId", 1}});
        refuseHall("skill.king.use");
      },
      [&] {
        KingRights::getInstance().data()->km = 0;
        answer("king.skill.search.user", {{"type", "name"}, {"value", "Bo"}, {"pointId", 1}});
      }};
  std::size_t times = 0;
  for (const auto& end : endings) {
    search("Bo");
    search("Bo");
    // Two searches in a row raise the count by one, as the second meets the first still running.
    EXPECT_EQ(searches(), ++times);
    end();
  }
  search("Bo");
  EXPECT_EQ(searches(), times + 1);
}

TEST_F(FindCityTest, ALateAnswerLeavesTheNextSearchItsOwn) {
  enter();
  open("17");
  search("Bo");
  player.tick(16);
  search("Cy");
  // The answer repeats the name that was searched. "Bo" is not what the window waits for now, so
  // no use is sent, although a point was found.
  answer("king.skill.search.user", {{"type", "name"}, {"value", "Bo"}, {"pointId", 1}});
  EXPECT_EQ(sentCount("skill.king.use"), 0u);
  answer("king.skill.search.user", {{"type", "name"}, {"value", "Cy"}, {"pointId", 1}});
  EXPECT_EQ(lastSent(), Value({{"skillId", "17"}, {"value", "Cy"}}));
}

TEST_F(FindCityTest, APlayerIsLocatedByNameAndRememberedForAWhile) {
  enter();
  open("17");
  search("Bo");
  answer("king.skill.search.user", {{"type", "name"}, {"value", "Bo"}, {"pointId", 1}});
  EXPECT_EQ(lastSent(), Value({{"skillId", "17"}, {"value", "Bo"}}));
  // The search is over but the use is still running, and that blocks a new search too.
  player.tap("m_searchNode");
  EXPECT_EQ(searches(), 1u);
  answer("skill.king.use", {{"kss", record("17", {{"cd", in(300)}})},
                            {"result", {{"uid", "9"}, {"name", "Bo"}, {"pointId", tile}, {"cityLv", 3}}}});
  const auto isShown = [&] {
    // The label that shows a level for skill 16 shows the coordinates of the point here.
    EXPECT_EQ(player.text("m_lblCityLv"), "512,640");
    EXPECT_EQ(player.text("m_lblNameCD"), "Again in 00:05:00");
    EXPECT_FALSE(player.sees("m_searchNode"));
  };
  isShown();
  open("17");
  isShown();
  player.tap("m_pointTouchNode");
  EXPECT_EQ(asked("LuaController", "gotoWorldTile"), Value::list({tile}));
  EXPECT_EQ(game.popups.size(), 0u);
  // The place is remembered together with the end of the cooldown. An end that has changed makes
  // it stale, so the point disappears, while the running cooldown still hides the search.
  KingRights::getInstance().data()->update({{"kss", record("17", {{"cd", in(400)}})}});
  open("17");
  EXPECT_FALSE(player.sees("512,640"));
  EXPECT_FALSE(player.sees("m_searchNode"));
}

TEST_F(FindCityTest, WhoHasPaidLearnsWhereAlsoWhenTheWindowHasClosed) {
  enter();
  open("17");
  search("bo");
  answer("king.skill.search.user", {{"type", "name"}, {"value", "bo"}, {"pointId", 1}});
  // The window closes between the use and its reply, so the reply has to be kept outside the
  // window.
  game.popups.removeAll();
  answer("skill.king.use", {{"kss", record("17", {{"cd", in(300)}})},
                            {"result", {{"uid", "9"}, {"name", "Bo"}, {"pointId", tile}, {"cityLv", 3}}}});
  open("17");
  EXPECT_TRUE(player.sees("512,640")) << "though the name was typed in other letters";
}

}  // namespace
}  // namespace kingdom
