#include "CommonLib/hostEvents.h"
#include "Noted.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

const StandInScreen<Noted<1>> honour{"game.role.WallOfHonor"};
const StandInScreen<Noted<2>> rename{"game.CommonPopup.CommonChangeNameView"};
const StandInScreen<Noted<3>> compose{"game.CommonPopup.ComposeMaterialView"};
const StandInScreen<Noted<4>> dragonSkill{"game.dragon.DragonSkillView"};

using OpenEventTest = GameTest;

TEST_F(OpenEventTest, ScreensOpenWithWhatTheyNeed) {
  // Events without the data their screen needs, or that nobody handles, must open nothing.
  fire("onOpen_CommonChangeNameView", Value());
  fire("on_open_ComposeMaterialView", {{"other", 1}});
  fire("open_MerchantExchange of nobody");
  fire("open_DailyTaskView");
  EXPECT_EQ(game.popups.size(), 0u);
  fire("open_AchievementView", Value());
  fire("onOpen_CommonChangeNameView", {{"target", "d1"}});
  fire("on_open_ComposeMaterialView", {{"ids", "1;2"}});
  EXPECT_EQ(game.popups.size(), 3u);
  EXPECT_EQ(Noted<2>::arguments["target"].text(), "d1");
  // Of the three popups, one is added through this call.
  EXPECT_EQ(game.callsOf("PopupViewController", "addPopupInView").size(), 1u);
  EXPECT_TRUE(layer->call("onOpen_DragonSkillView", Value{{"uuid", "d"}}).flag());
  EXPECT_EQ(Noted<4>::arguments["uuid"].text(), "d");
}

}  // namespace
}  // namespace kingdom
