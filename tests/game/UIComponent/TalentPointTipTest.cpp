/*
 * Tests the hint for unspent skill points: updateEvent decides whether it shows, and the
 * notification world_back makes it hop.
 */
#include "../general/LordFixture.h"
#include "game/UIComponent/MainIcon.h"

namespace kingdom {
namespace {

using TalentPointTipTest = LordTest;

TEST_F(TalentPointTipTest, ShowsWhetherTheActivePageHasFreePoints) {
  const auto tip = createPluginIcon("game.UIComponent.TalentPointTip", {640, 852});
  engine.scene().addChild(tip);
  EXPECT_EQ(tip->getPosition(), (Point{120, 1005}));
  const auto isShown = [&] {
    tip->updateEvent();
    return tip->isVisible();
  };
  EXPECT_TRUE(isShown());
  // The local copy still acts on the lord: level 8 uses up the points of page 0, while page 1
  // keeps its own.
  LordSkill skill = lord().skills("50001", 0)[0];
  skill.setLevel(8);
  EXPECT_FALSE(isShown()) << "the points of the other page don't count";
  lord().setPage(1);
  EXPECT_TRUE(isShown());

  engine.run(0.1);
  game.notifications.post("world_back");
  engine.run(0.1);
  EXPECT_GT(tip->getPositionY(), 1005);
  engine.run(1);
  // The hop has to end exactly where it began, or the hint would wander.
  EXPECT_DOUBLE_EQ(tip->getPositionY(), 1005);
}

}  // namespace
}  // namespace kingdom
