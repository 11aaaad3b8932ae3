#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

/// Shows what a screen is opened with.
template <int number>
struct Opened : PopupView {
  explicit Opened(const Value& given) { arguments = given; }
  bool build() override { return init(); }
  static inline Value arguments;
};
const StandInScreen<Opened<1>> honour{"game.role.WallOfHonor"};
const StandInScreen<Opened<2>> rename{"game.CommonPopup.CommonChangeNameView"};
const StandInScreen<Opened<3>> compose{"game.CommonPopup.ComposeMaterialView"};
const StandInScreen<Opened<4>> dragonSkill{"game.dragon.DragonSkillView"};

using OpenEventTest = GameTest;

TEST_F(OpenEventTest, ScreensOpenWithWhatTheyNeed) {
  fire("onOpen_CommonChangeNameView", Value());
  fire("on_open_ComposeMaterialView", {{"other", 1}});
  fire("open_MerchantExchange of nobody");
  fire("open_DailyTaskView");
  EXPECT_EQ(game.popups.size(), 0u);
  fire("open_AchievementView", Value());
  fire("onOpen_CommonChangeNameView", {{"target", "d1"}});
  fire("on_open_ComposeMaterialView", {{"ids", "1;2"}});
  EXPECT_EQ(game.popups.size(), 3u);
  EXPECT_EQ(Opened<2>::arguments["target"].text(), "d1");
  EXPECT_EQ(game.callsOf("PopupViewController", "addPopupInView").size(), 1u);
  EXPECT_TRUE(layer->call("onOpen_DragonSkillView", Value{{"uuid", "d"}}).flag());
  EXPECT_EQ(Opened<4>::arguments["uuid"].text(), "d");
}

}  // namespace
}  // namespace kingdom
