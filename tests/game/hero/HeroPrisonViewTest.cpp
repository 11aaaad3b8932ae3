/*
 * Takes prisoners through the prison screen: execution, release, insults, scrolling and the choice
 * of whom to show. SetUp() logs in, pushes two prisoners and opens the screen. Their times are
 * offsets from the server clock, so ticking the player's time brings an execution or the end of an
 * insult's rest near. Actions send a request, and the answer updates the list and the buttons.
 */
#include "HeroFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class HeroPrisonViewTest : public HeroTest {
 protected:
  /// Two prisoners in a prison for three. Times are in seconds from now.
  void SetUp() override {
    // The highest building leads to its row, whose para1 is the number of places.
    game.data.set("highestBuildings", json(R"({"434000": 434003})"));
    game.data.set("buildings", json(R"({"434003": {"para1": 3}})"));
    logIn();
    // The first can be executed at once; the second was captured 100 seconds ago and is due in
    // 100.
    arrive({prisoner("8", "53502", 0, 0), prisoner("9", "53503", -100, 100)});
    fire("onOpen_HeroPrisonView");
  }

  Value prisoner(const char* owner, const char* hero, double captured, double executed, double lashed = 0) const {
    // The server sends milliseconds, hence the factor 1000.
    const auto time = [this](double seconds) {
      return (static_cast<double>(game.clocks.serverSeconds()) + seconds) * 1000;
    };
    return {{"owneruid", owner},
            {"generalid", hero},
            {"ownername", std::string("Lord ") + owner},
            {"alliancename", owner == std::string("9") ? "NOR" : ""},
            {"robtime", time(captured)},
            {"killtime", time(executed)},
            {"oplist", Value::list({{{"type", 1}, {"time", time(lashed)}}})}};
  }
  static void arrive(Value::List prisoners) {
    // The list replaces the earlier prisoners and doesn't add to them.
    onPushBaseEvent("push.general.prison", {{"prisonlist", Value::list(std::move(prisoners))}});
  }
};

TEST_F(HeroPrisonViewTest, APrisonerIsExecutedWhenItsTimeHasCome) {
  EXPECT_EQ(player.text("m_nameTxt"), "Lord 8");
  EXPECT_TRUE(player.isEnabled("m_killBtn"));
  player.tap("164885#2");
  EXPECT_EQ(player.text("m_nameTxt"), "(NOR)Lord 9");
  // Caption 164880 runs straight into the 100 seconds left. 100 of 200 seconds have passed, hence
  // the half-full bar.
  EXPECT_EQ(player.text("m_progressTxt"), "16488000:01:40");
  EXPECT_DOUBLE_EQ(player.find("m_progress")->getScaleX(), 0.5);
  EXPECT_FALSE(player.isEnabled("m_killBtn")) << "not even in the first second";
  player.tick(100);
  EXPECT_TRUE(player.isEnabled("m_killBtn"));
  player.tap("m_killBtn");
  player.tap("m_killBtn");
  player.tap("m_freeBtn");
  EXPECT_EQ(sent(), "robgeneral.kill") << "once, and nothing else meanwhile";
  // The answer names the prisoner by owner and hero; with him gone, the other is shown and the
  // buttons work again.
  reply("robgeneral.kill", json(R"({"owneruid": "9", "generalid": "53503"})"));
  EXPECT_EQ(player.text("m_nameTxt"), "Lord 8");
  EXPECT_TRUE(player.isEnabled("m_freeBtn"));
}

TEST_F(HeroPrisonViewTest, TheLastOneLeavesAnEmptyPrison) {
  arrive({prisoner("9", "53503", 0, 0)});
  player.tap("m_freeBtn");
  reply("robgeneral.free", json(R"({"owneruid": "9", "generalid": "53503"})"));
  EXPECT_EQ(game.hints.back(), "164923");
  EXPECT_EQ(player.text("m_nameTxt"), "");
  for (const char* button : {"m_freeBtn", "m_killBtn", "m_insultBtn1", "m_insultBtn4"})
    EXPECT_FALSE(player.isEnabled(button)) << button;
  // Unlike the grave, an empty prison stays open.
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(HeroPrisonViewTest, OpensWhateverRoomThePrisonIsSaidToHave) {
  // Far more than could be built as heads, so the number can't be taken at its word.
  game.data.set("buildings", json(R"({"434003": {"para1": "9999999999999"}})"));
  openPanel("game.hero.HeroPrisonView");
  EXPECT_EQ(player.text("m_nameTxt"), "Lord 8");
}

TEST_F(HeroPrisonViewTest, AnInsultRestsAndShakesTheScreen) {
  player.tap("m_insultBtn1");
  EXPECT_EQ(lastSent(), json(R"({"owneruid": "8", "generalid": "53502", "type": "1"})"));
  const auto root = player.find("m_titleTxt")->getParent();
  // In the middle of the shaking, before the answer; once it is over, the root must be back
  // exactly where it was.
  player.tick(0.3);
  EXPECT_NE(root->getPositionX(), 0);
  // Insult 1 rests for 90 seconds. The others have their own times and stay available.
  reply("robgeneral.insult", {{"prisonlist", Value::list({prisoner("8", "53502", 0, 0, 90)})}});
  EXPECT_FALSE(player.isEnabled("m_insultBtn1"));
  EXPECT_EQ(player.text("m_insultLabel1"), "00:01:30");
  EXPECT_TRUE(player.isEnabled("m_insultBtn4"));
  player.tick(90);
  EXPECT_NEAR(root->getPositionX(), 0, 1e-9);
  EXPECT_EQ(player.text("m_insultLabel1"), "164874");
  EXPECT_TRUE(player.isEnabled("m_insultBtn1"));
}

TEST_F(HeroPrisonViewTest, WhatIsHigherThanTheScreenCanBeScrolled) {
  auto& places = layouts["YingXiongPrisonView"].places;
  places["m_infoList"].size = Size{640, 400};
  places["node_scroll"].size = Size{640, 700};
  openPanel("game.hero.HeroPrisonView");
  const auto content = player.find("node_scroll");
  // 700 high in a window of 400, the content starts 300 below the lower edge; dragging it up by
  // 200 leaves 100.
  EXPECT_DOUBLE_EQ(content->convertToWorldSpace({0, 700}).y, 400) << "its top comes first";
  player.drag("m_infoList", {0, 200});
  EXPECT_DOUBLE_EQ(content->convertToWorldSpace({0, 0}).y, -100);
}

TEST_F(HeroPrisonViewTest, TheHallOpensItOnAPrisoner) {
  // Another panel name leads to the same screen, here with the second prisoner's key chosen from
  // the start.
  openPanel("game.hero.NewUI.NewHeroPrisonView", {{"prisoner", "953503"}});
  EXPECT_EQ(player.text("m_nameTxt"), "(NOR)Lord 9");
}

}  // namespace
}  // namespace kingdom
