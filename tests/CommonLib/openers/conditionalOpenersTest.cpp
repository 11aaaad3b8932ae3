#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

// The number makes each use a type of its own, with its own static arguments.
template <int number>
struct Shown : PopupView {
  explicit Shown(const Value& given) { arguments = given; }
  bool build() override { return init(); }
  static inline Value arguments;
};
const StandInScreen<Shown<3>> recall{"game.recall.RecallView"};

using ConditionalOpenersTest = GameTest;

TEST_F(ConditionalOpenersTest, MessagesLeadToTheirPlace) {
  fire("on_open_RecallView");
  // Without "para" the message leads nowhere and the open screen stays. With it, the screens close
  // and the game is asked to change the scene.
  fire("on_onClickFlySystem", {{"msgId", "152382"}});
  EXPECT_EQ(game.popups.size(), 1u);
  fire("on_onClickFlySystem", json(R"({"msgId": "152382", "para": [""]})"));
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 0]"));
  fire("onOpen_HeroPrisonView");
  EXPECT_EQ(game.hints.back(), "164933");
}

}  // namespace
}  // namespace kingdom
