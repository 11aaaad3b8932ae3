/*
 * Checks the cave panel: the intimacy gauge, the hatching of an egg, the layers opened inside the
 * panel, and sharing. Two small popups take the place of the real talent and information layers,
 * so a test sees by name which layer is present. Changes to a dragon reach the open panel through
 * the fixture's notification, and time passes only as a test ticks it, which lets the egg's timers
 * be stopped halfway.
 */
#include "DragonFixture.h"
#include "game/NewDragon/DragonCave.h"

namespace kingdom {
namespace {

/// A layer that leads to another one.
class Talents : public PopupView {
 public:
  void build() override { setName("talents"); }
  // The layer asks the cave around it to open the next one, so it is removed while its own method
  // is still running.
  void goOn() { ancestor<DragonCave>()->openLayer(DragonCave::information); }
};
struct Information : PopupView {
  void build() override { setName("information"); }
};
// Constants at namespace scope are built before any test runs and last until the program ends, so
// both layers can be opened by name in every test here.
const StandInScreen<Talents> talents{DragonCave::talents};
const StandInScreen<Information> information{DragonCave::information};

class DragonCaveTest : public DragonTest {
 protected:
  void open(const char* uuid) { openPanel("game.NewDragon.DragonCave_New", {{"uuid", uuid}}); }
  // Gives null for a missing node, where player.find throws, so a test can expect absence. It also
  // reaches hidden nodes, which the checks of isVisible need.
  Ref<Node> node(std::string_view name) { return game.popups.top()->find(name); }
};

TEST_F(DragonCaveTest, TheHeartFillsUpWithTheIntimacy) {
  open("d1");
  const auto level = [&](int intimacy) {
    change("d1", "friendly", intimacy);
    const auto line = node("heartLine");
    return std::pair(line->getPositionY(), line->isVisible());
  };
  // The line rises in proportion: 50 of 100 stands at 102, half of the full 204. Near the bottom
  // it is hidden, and above 100 it stays at 204 and is hidden too, although the text still says
  // 130.
  EXPECT_EQ(level(50), std::pair(102.0, true));
  EXPECT_EQ(level(10).second, false);
  EXPECT_EQ(level(130), std::pair(204.0, false));
  EXPECT_EQ(player.text("m_intimacy"), "130/100");
  EXPECT_EQ(player.text("m_powerTxt"), "164430(1,200)");
}

TEST_F(DragonCaveTest, AnEggHatchesAndIsBrokenByATap) {
  open("d2");
  EXPECT_EQ(player.text("m_progressTxt"), "00:01:00");
  // Hatching takes 100 seconds and 60 are left, so 40 of 100 have passed.
  EXPECT_EQ(node("m_speedProgress")->getScaleX(), 0.4);
  player.tap("m_speedBtn");
  EXPECT_EQ(asked("PropSpeedupView", "show"), json("[1, 0, 0, 3, 1, 1700000060]"));
  player.tap("m_dragonNode");
  // One second is left after this, so the dragon's data must not be asked for yet.
  player.tick(59);
  EXPECT_TRUE(game.callsOf("DragonController", "updateDragonInfoByUuid").empty());
  player.tick(3);
  EXPECT_FALSE(node("m_speedNode")->isVisible());

  // The drag ends far from the egg, which must stop the breaking before it is complete.
  player.drag("m_dragonNode", {0, 2000});
  player.tick(2);
  EXPECT_TRUE(game.callsOf("DragonController", "dragonHatchingFinish").empty()) << "the finger has left the egg";
  player.tap("m_dragonNode");
  player.tick(0.5);
  // The change falls in the middle of the breaking. News about the egg itself starts it over,
  // while the same step with "d1" further down must not disturb it.
  change("d2", "power", 10);
  player.tick(2);
  EXPECT_TRUE(game.callsOf("DragonController", "dragonHatchingFinish").empty()) << "news of its own make it whole";
  player.tap("m_dragonNode");
  player.tick(0.5);
  change("d1", "friendly", 60);
  // A second tap on an egg that is already breaking must not lead to a second finish, neither now
  // nor two seconds later.
  player.tap("m_dragonNode");
  player.tick(0.6);
  EXPECT_EQ(game.callsOf("DragonController", "dragonHatchingFinish").size(), 1u) << "those of another leave it alone";
  player.tick(2);
  EXPECT_EQ(game.callsOf("DragonController", "dragonHatchingFinish").size(), 1u);
  EXPECT_TRUE(shows("ice.png"));
}

TEST_F(DragonCaveTest, LayersTakeEachOthersPlaceAndReturnClosesThemFirst) {
  open("d2");
  player.tap("m_talentBtn");
  EXPECT_FALSE(node("talents")) << "an egg has no layers";
  game.popups.removeAll();

  game.data.set("switches", json(R"({"dragon_talentskill": true})"));
  open("d1");
  player.tap("m_talentBtn");
  std::dynamic_pointer_cast<Talents>(node("talents"))->goOn();
  EXPECT_FALSE(node("talents"));
  EXPECT_TRUE(node("information"));
  // The first return closes only the layer. Had it closed the cave as well, the taps below would
  // find no buttons.
  game.notifications.post("msg_dragon_cave_return");
  EXPECT_FALSE(node("information"));
  change("d1", "itemId", "fire2");
  player.tap("m_informationBtn");
  // At its last level the dragon gets a hint in place of the layer, so a single return then leaves
  // no popup.
  EXPECT_EQ(game.hints.back(), "164504");
  player.tap("m_returnBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(DragonCaveTest, TheLuckyDayLeadsToTheActiveDragonsLevel) {
  fire("open_luckyDay_View", {{"luckyType", 9}});
  EXPECT_EQ(game.popups.size(), 0u);
  fire("open_luckyDay_View", {{"luckyType", 10}});
  EXPECT_TRUE(node("information"));
}

TEST_F(DragonCaveTest, ADragonIsSharedWithItsSkills) {
  open("d1");
  player.tap("m_shareBtn");
  game.dialogs.answer(true);
  const Value message = asked("ChatController", "sendCountryOldChatFromStandalone");
  EXPECT_EQ(message[2], "164930(Fire)");
  // The sixth argument is JSON inside a text and has to be parsed again. Its last two entries run
  // in parallel: claw is at level 2 and bite at level 1.
  EXPECT_EQ(parseJson(message[5].text())["actionArgs"],
            json(R"(["fire", "fire1", "1", "1,200", "Ann", "Fire", "claw|bite", "2|1"])"));
}

}  // namespace
}  // namespace kingdom
