/*
 * Walks through the introduction window as a player would: past its cover, down into the pages of
 * a topic and back again. Pages are told apart by the text keys on their labels, and the ticks
 * after a tap or drag let the movement finish before anything is checked. The last test builds a
 * skill page directly through the script layer, since that page needs its own row of data and a
 * callback for its return button.
 */
#include "../CivilizationFixture.h"

namespace kingdom {
namespace {

class CivilizationIntroductionTest : public CivilizationTest {
 protected:
  CivilizationIntroductionTest() {
    place("CivilizationIntroductionView", "m_nodeBG", {80, 200}, {480, 600});
    place("CivilizationIntroductionView", "m_scrollNode", {80, 200}, {480, 600});
    place("CivilizationIntroductionView", "m_nextBtn", {280, 220}, {80, 60});
  }
  void open() { fire("onCivilizationEvent", {}, "openCivilizationIntroduceView"); }
};

TEST_F(CivilizationIntroductionTest, TheCoverGivesWayToTheTopicsForGood) {
  open();
  EXPECT_TRUE(player.sees("5530100"));
  // A drag of 60 leaves the cover in place, while the one of -300 at the end of this test passes
  // it.
  player.drag("m_scrollNode", {0, 60});
  player.tick(1);
  EXPECT_TRUE(player.sees("m_nextBtn")) << "not far enough";
  player.tap("m_nextBtn");
  player.tick(1);
  EXPECT_EQ(player.text("m_nameLabel5"), "5530119");
  EXPECT_FALSE(player.sees("m_nextBtn"));
  player.drag("m_scrollNode", {0, 300});
  player.tick(1);
  EXPECT_FALSE(player.sees("5530100"));
  // The point lies outside m_nodeBG, which begins at x 80 and y 200, and a tap there closes the
  // window.
  player.tapAt({20, 20});
  EXPECT_EQ(game.popups.size(), 0u);
  open();
  player.drag("m_scrollNode", {0, -300});
  player.tick(1);
  EXPECT_TRUE(player.sees("m_nameLabel5")) << "a swipe leads there, too";
}

TEST_F(CivilizationIntroductionTest, EachTopicHasItsTextsAndLeadsBack) {
  open();
  player.tap("m_nextBtn");
  player.tick(1);
  const struct {
    std::vector<const char*> way;
    const char* title;
    const char* heading;
    const char* text;
  } cases[] = {
      {{"m_nameButton1"}, "5530101", "5530102", "5530103"},
      {{"m_nameButton3", "m_armyBtn3", "m_introduceBtn1"}, "5530107", "5530108", "5530111"},
      {{"m_nameButton4", "m_armyBtn1", "m_introduceBtn1"}, "5530112", "5530115", "5530116"},
      {{"m_nameButton5", "m_introduceBtn1"}, "5530119", "5530120", "5530121"},
      {{"m_nameButton5", "m_introduceBtn2"}, "5530119", "5530122", "5530123"},
  };
  for (const auto& [way, title, heading, text] : cases) {
    for (const auto* button : way) player.tap(button);
    EXPECT_EQ(player.text("m_titleLabel"), title);
    EXPECT_EQ(player.text("m_desLabel1"), heading);
    EXPECT_EQ(player.text("m_desLabel2"), text);
    // One tap on return leads up one page, so a way of three buttons needs three returns before
    // the list of topics shows again.
    for (std::size_t i = 0; i < way.size(); ++i) player.tap("m_returnBtn");
    EXPECT_EQ(player.text("m_nameLabel5"), "5530119");
  }
}

TEST_F(CivilizationIntroductionTest, AFingerThatRestsOnASkillTellsWhatItDoes) {
  // The first icon's text is Hits, the piece between the semicolon and the bar.
  game.data.set("rows",
                json(R"({"107310": {"name": "Ram", "featureicon": "a;b", "featuredescription": "Bash;Hits|Run"}})"));
  place("CivilizationIntroduce4", "m_skill1Icon", {50, 50}, {60, 60});
  // The label hangs below m_desNode so that hiding the node hides the label too.
  layouts["CivilizationIntroduce4"].places["m_desLabel"].parent = "m_desNode";
  const auto window = openWindow("game.sample.SampleMainView");
  int returns = 0;
  const Value page = layer->call("CivilizationIntroduce4.create", "107310", [&] { ++returns; });
  window->addChild(page.object<Node>());
  EXPECT_EQ(player.text("m_titleLabel"), "Ram");
  player.hold("m_skill1Icon", 0.1);
  // The finger has already left after 0.1 seconds, so letting a second pass shows that the release
  // has cancelled the delayed text. Resting for 0.3 seconds, as below, is long enough.
  player.tick(1);
  EXPECT_FALSE(player.sees("m_desLabel"));
  const Point at = player.find("m_skill1Icon")->convertToWorldSpace({20, 20});
  engine.touch(TouchPhase::Began, at);
  player.tick(0.3);
  EXPECT_EQ(player.text("m_desLabel"), "Hits");
  engine.touch(TouchPhase::Ended, at);
  EXPECT_FALSE(player.sees("m_desLabel"));
  player.tap("m_returnBtn");
  EXPECT_EQ(returns, 1);
}

}  // namespace
}  // namespace kingdom
