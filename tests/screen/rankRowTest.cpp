
/*
 * Loads a row layout and checks which of its nodes RankMarks leaves visible. The layout has to be
 * loaded into a row before `show` is called.
 */
#include "Editor/CustomUtility.h"
#include "GameFixture.h"
#include "screen/rankRow.h"

namespace kingdom {
namespace {

struct Ui : Layout {
  Ui() : Layout("Rank.ccbi") {}
  RankMarks marks{*this};
};

using RankRowTest = GameTest;

TEST_F(RankRowTest, ARowThatIsUsedAgainShowsOnlyItsNewPlace) {
  Ui ui;
  const auto row = make<Node>();
  CustomUtility::LoadUi(ui, *row);
  const auto shown = [&] {
    std::string names;
    for (const auto* name : {"m_numspr1", "m_numspr2", "m_numspr3", "m_sprBG1", "m_sprBG2", "m_sprBG3", "m_sprBG4",
                             "m_selfheadSpr", "m_otherheadSpr", "m_numText"}) {
      // The offset of 2 drops the "m_" from the name.
      if (ui.node(name)->isVisible()) names += std::string(name + 2) + " ";
    }
    return names;
  };
  ui.marks.show(1);
  EXPECT_EQ(shown(), "numspr1 sprBG1 otherheadSpr ");
  // The own row takes sprBG4 in place of the background of its rank; with the third argument it
  // has both.
  ui.marks.show(2, true);
  EXPECT_EQ(shown(), "numspr2 sprBG4 selfheadSpr ");
  ui.marks.show(2, true, true);
  EXPECT_EQ(shown(), "numspr2 sprBG2 sprBG4 selfheadSpr ");
  ui.marks.show(4);
  EXPECT_EQ(shown(), "otherheadSpr numText ");
}

TEST_F(RankRowTest, APlaceWithoutAMedalIsANumber) {
  // With its medal node missing, place 2 falls back to the number, while place 1 keeps its medal.
  layouts["Rank"].places["m_numspr2"].missing = true;
  Ui ui;
  const auto row = make<Node>();
  CustomUtility::LoadUi(ui, *row);
  ui.marks.show(1);
  EXPECT_FALSE(ui.node("m_numText")->isVisible());
  ui.marks.show(2);
  EXPECT_TRUE(ui.node("m_numText")->isVisible());
}

}  // namespace
}  // namespace kingdom
