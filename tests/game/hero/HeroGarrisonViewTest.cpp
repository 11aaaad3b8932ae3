/*
 * Drives the garrison screen by tapping heads and its button, and checks the requests this leads
 * to. The constructor configures one building, lays out the nodes and logs in; open() then shows
 * the screen for a building of the given uuid. The button sends the chosen hero or calls back the
 * one who is there, and the heroes' states, which answers and pushes change, decide what is
 * possible.
 */
#include "HeroFixture.h"
#include "screen/game.h"

namespace kingdom {
namespace {

/// Wulf is free, Ida is stationed in b1, and Rurik must not be stationed anywhere.
class HeroGarrisonViewTest : public HeroTest {
 protected:
  HeroGarrisonViewTest() {
    Value groups = game.data["groups"];
    groups.set("general_station", json(R"({"1": {"build": "411000", "title": "Healers", "spe_show": "1573|66",
                                                 "dialog": "Beds|Speed", "show": "66|57", "sign": "1|2",
                                                 "percent": "1|0"}})"));
    // Rurik gets no garrison mark, which is what keeps him out of buildings.
    for (const char* hero : {"53501", "53502"}) Value(groups["general_base"][hero]).set("garrison", "1");
    game.data.set("effects", json(R"({"66": 20})"));
    // Heads of this width stand side by side, and tapHead() relies on it to hit their centres.
    layouts["HeroHeadPortrait"].size = Size{100, 100};
    place("GarrisonView", "m_heroListNode", {0, 0}, {640, 100});
    place("GarrisonView", "m_buffListNode", {0, 300}, {640, 300});
    place("GarrisonView", "m_btnGarrison", {200, 150}, {200, 50});
    logIn(R"({"generallist": [
      {"id": 53501, "state": 1, "buff": [{"effectid": 66, "effectvalue": 5, "endtime": 9000000000000}]},
      {"id": 53502, "state": 2, "buildinguuid": "b1"}, {"id": 53503, "state": 1}]})");
  }
  void open(const char* building, bool isAllowed = true) {
    fire("onOpen_HeroGarrisonView", {{"buildId", "411000"}, {"uuid", building}, {"garrisonState", isAllowed}});
  }
  // Places count from 1 at the left: place 2 is tapped at x = 5 + 100 * 1.5 = 155.
  void tapHead(int place) { player.tapAt({5 + 100 * (place - 0.5), 50}); }
};

TEST_F(HeroGarrisonViewTest, TheHeroInTheBuildingIsCalledBackForAnother) {
  open("b1");
  EXPECT_EQ(player.text("m_btnGarrison"), "111906") << "whoever is there comes first";
  player.tap("m_btnGarrison");
  // The second tap must send nothing, as the first request is still unanswered.
  player.tap("m_btnGarrison");
  EXPECT_EQ(sent(), "newgeneral.canclegarrison");
  reply("newgeneral.canclegarrison", json(R"({"generallist": [{"id": 53502, "state": 1, "buildinguuid": ""}]})"));
  EXPECT_EQ(posted("UpdateGarrisonHeroState").size(), 1u);
  // Ida, who was in b1, has the first place, so Wulf is second.
  tapHead(2);
  EXPECT_TRUE(player.find("+5.0%")) << "what Wulf gives";
  EXPECT_TRUE(player.find("+20.0%")) << "what there is";
  player.tap("m_btnGarrison");
  refuse("newgeneral.garrison", "E1");
  // A refusal frees the button, so the same request can be sent again.
  player.tap("m_btnGarrison");
  EXPECT_EQ(sent(), "newgeneral.canclegarrison newgeneral.garrison newgeneral.garrison");
}

TEST_F(HeroGarrisonViewTest, AHeroWhoArrivesLateIsSeenWhereTheScreenIsOpenAgain) {
  open("b2");
  player.tap("m_btnGarrison");
  closeTopPopup();
  open("b2");
  // The request outlives the screen that sent it: the new one must wait for the same answer.
  EXPECT_FALSE(player.isEnabled("m_btnGarrison"));
  reply("newgeneral.garrison", json(R"({"generallist": [{"id": 53501, "state": 2, "buildinguuid": "b2"}]})"));
  EXPECT_EQ(player.text("m_btnGarrison"), "111906");
}

TEST_F(HeroGarrisonViewTest, OnlySomeHeroesCanBeStationed) {
  open("b2");
  tapHead(2);
  player.tap("m_btnGarrison");
  tapHead(3);
  player.tap("m_btnGarrison");
  EXPECT_EQ(sent(), "") << "Ida is elsewhere, and Rurik can't";
}

TEST_F(HeroGarrisonViewTest, AHeroWhoHasSetOutMeanwhileStaysWhereHeIs) {
  open("b2");
  // State 3 is marching. Wulf was free when the screen opened, so the tap has to look at his
  // present state.
  push("push.general.info", R"({"generallist": [{"id": 53501, "state": 3}]})");
  player.tap("m_btnGarrison");
  EXPECT_EQ(sent(), "");
}

TEST_F(HeroGarrisonViewTest, ForbiddenAtTimes) {
  open("b2", false);
  player.tap("m_btnGarrison");
  EXPECT_EQ(sent(), "");
  EXPECT_EQ(question(), "169698");
}

TEST_F(HeroGarrisonViewTest, MarksWholeIdsOnly) {
  open("b2");
  // spe_show is "1573|66": Beds has effect 66 and is marked, Speed has 57, which a plain text
  // search would find inside 1573.
  EXPECT_EQ(player.find("Beds")->getColor(), (Color{182, 209, 234}));
  EXPECT_EQ(player.find("Speed")->getColor(), (Color{234, 211, 148})) << "57 is no 1573";
}

}  // namespace
}  // namespace kingdom
