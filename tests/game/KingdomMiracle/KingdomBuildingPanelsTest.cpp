/*
 * Plays two panels of the buildings around the miracle: one lists the troops of the kingdoms and
 * lets the player join or leave, the other lets him donate for skills and use them. Both ask the
 * server when they open and are filled from its answer, together with the rows of the game's
 * tables. The tests then move the clock past the times in those answers to see when a panel asks
 * again, and count the requests so that repeated taps or stale answers can't multiply them.
 */
#include "engine/Sprite.h"
#include "game/KingdomMiracle/buildingSkills.h"
#include "game/world/TileFixture.h"

namespace kingdom {
namespace {

// The limits themselves keep the smaller form, so 1000 stays "1000" and 1000000 is "1000K".
// Remainders are dropped, not rounded: 1500000 becomes "1M" and 999.9 becomes "999".
TEST(BuildingSkills, AmountsAreShortAbove1000) {
  const std::pair<double, const char*> cases[] = {
      {1000, "1000"}, {1001, "1K"}, {1000000, "1000K"}, {1500000, "1M"}, {999.9, "999"}};
  for (const auto& [amount, expected] : cases) EXPECT_EQ(shortAmount(amount), expected);
}

class KingdomBuildingPanelsTest : public TileTest {
 protected:
  KingdomBuildingPanelsTest() {
    place("KingdomADView", "m_listNode", {0, 0}, {640, 600});
    layouts["ADViewArmyCell"].size = Size{640, 140};
    place("ADViewArmyCell", "m_armyIcon", {0, 0}, {100, 100});
    place("KingdomADSkillView", "m_listNode", {0, 0}, {640, 600});
    layouts["ADSkillCell"].size = Size{640, 350};
    // Officer 216001 is among the rights of s1 but not of s2, which is why only the first skill's
    // button is enabled later.
    game.data = json(R"({
      "scene": 11, "player": {"officer": "216001", "resourceInfo": {"sandstone": 900}},
      "rows": {"700": {"building_max_troop": "100"},
               "s1": {"title": "Storm", "description": "6", "base": "10;20", "right": "216000;216001",
                      "cost": "21;1000|22;500", "donate_once": "21;1500|22;2000000"},
               "s2": {"title": "Shield", "description": "7", "base": "1;2;3;4;5", "right": "216000"}}})");
    game.pictures.add("server_5.png", {200, 100});
    game.clocks.set(1000);
  }
  // An empty refusal lets the player join; any other text is the hint he gets instead.
  void openState(int state = 2, const char* refusal = "") {
    openPanel("game.KingdomMiracle.KingdomADView",
              {{"uuid", "b1"}, {"type", 102}, {"cityIndex", 51}, {"state", state}, {"canFightMiracle", refusal}});
  }
  void openSkills() { openPanel("game.KingdomMiracle.KingdomADSkillView", {{"uuid", "b1"}}); }
};

TEST_F(KingdomBuildingPanelsTest, TroopsAreListedByKingdomTheMostFirst) {
  openState();
  // Kingdom 8 comes first for its 150 troops although its power is lower. Row 700 allows 100: the
  // text shows both numbers, while the bar stops at its full length.
  reply("ad.info", json(R"({"state": 2, "itemid": "700", "owner": 7, "score": 12.9, "time": 1005, "occupylist": [
    {"country": 7, "power": 10, "count": 20}, {"country": 8, "power": 5, "count": 150}]})"));
  EXPECT_EQ(player.text("m_labelKingdom"), "190524(8)");
  EXPECT_EQ(player.text("m_labelArmy"), "190526(150, 100)");
  EXPECT_EQ(player.find("m_armyBar")->getScaleX(), 1);
  const auto banner = player.find("m_armyIcon")->getChildren().front();
  EXPECT_EQ(std::dynamic_pointer_cast<Sprite>(banner)->getFrameName(), "server_5.png") << "by the server's order";
  // The picture of 200 by 100 is scaled by 0.7, which makes it 70 high in a place of 100.
  EXPECT_EQ(banner->getBoundingBox().size, (Size{140, 70})) << "as high as its place less a margin";
  EXPECT_EQ(player.text("m_labelScore"), "190529(12)");
  EXPECT_FALSE(player.sees("m_nodePeace"));

  EXPECT_EQ(player.text("m_labelTime"), "190523(00:00:05)");
  // The clock reaches 1006 and passes the time 1005, which brings one new request. The answer's
  // 1004 is over as well, but in state 5 nothing more is asked.
  player.tick(6);
  EXPECT_EQ(sent(), "ad.info ad.info") << "what comes next is asked for";
  reply("ad.info", json(R"({"state": 5, "time": 1004})"));
  player.tick(5);
  EXPECT_EQ(sent(), "ad.info ad.info") << "only once";
  EXPECT_FALSE(player.sees("m_timeNode"));
  EXPECT_TRUE(player.sees("m_nodePeace"));

  openState();
  // The clock is at 1011, so 1004 is stale and the panel asks again. The same stale answer must
  // not bring another request, or the two sides would go on for ever.
  reply("ad.info", json(R"({"state": 2, "time": 1004})"));
  player.tick(1);
  EXPECT_EQ(sent(), "ad.info ad.info ad.info ad.info") << "a time that has passed is out of date";
  reply("ad.info", json(R"({"state": 2, "time": 1004})"));
  EXPECT_EQ(sent(), "ad.info ad.info ad.info ad.info");
}

TEST_F(KingdomBuildingPanelsTest, TroopsJoinABuildingThatDefendsAndGoHome) {
  openState(5);
  EXPECT_FALSE(player.isEnabled("190516"));
  openState(2, "not unlocked");
  player.tap("190516");
  EXPECT_EQ(game.hints, std::vector<std::string>{"not unlocked"});
  openState();
  player.tap("190516");
  EXPECT_EQ(asked("YuanJunTipView", "openYuanYunView"), json("[51, 102, 0]"));
  // Of the three panels opened so far, the accepted call closed one. Sending the troops home
  // closes another.
  EXPECT_EQ(game.popups.size(), 2u);
  march(51);
  player.tap("190527");
  EXPECT_EQ(game.data["worldMarches"].size(), 0u);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(KingdomBuildingPanelsTest, EverybodyDonatesForSkillsThatOfficersUse) {
  openSkills();
  // The second skill has no attachment, so the panel must cope with a skill that tells no cooldown
  // and no resources.
  const Value told = json(R"({"skilllist": [
    {"skillid": "s1", "type": 1, "attachment": {"skillstate": 0, "cdtime": 1010,
     "resourcelist": [{"type": 21, "count": 500}, {"type": 23, "count": 7}]}},
    {"skillid": "s2", "type": 2}]})");
  reply("ad.skillinfo", told);
  EXPECT_EQ(player.text("m_skillDesc"), "6(10, 20)");
  EXPECT_EQ(player.text("m_skillDesc#2"), "7") << "no text has five places";
  EXPECT_TRUE(player.isEnabled("m_btnSkillUse"));
  EXPECT_FALSE(player.isEnabled("m_btnSkillUse#2"));
  player.tap("m_btnSkillUse");
  // cdtime 1010 is ten seconds ahead. The button stays enabled during the cooldown, but a tap only
  // brings a question; no ad.skillusing goes out, as the list of requests further down confirms.
  EXPECT_EQ(question(), "190545") << "it still cools down";
  game.dialogs.answer(true);

  player.tap("Storm");
  // The amounts of donate_once, 1500 and 2000000, in their short form.
  EXPECT_TRUE(player.sees("1K"));
  EXPECT_TRUE(player.sees("2M"));
  player.tap("m_btnDonate");
  EXPECT_FALSE(player.isEnabled("m_btnDonate")) << "one at a time";
  EXPECT_EQ(lastSent(), json(R"({"uuid": "b1", "skillid": "s1"})"));
  reply("ad.donate", json(R"({"resource": {"sandstone": 800}})"));
  EXPECT_EQ(game.data["player"]["resourceInfo"].getProperty("sandstone"), Value(800));
  reply("ad.skillinfo", told);
  EXPECT_TRUE(player.sees("1K")) << "it stays folded out";
  // The clock passes the cooldown at 1010, so the next tap uses the skill at once. The tap after
  // it meets a disabled button and adds no request.
  player.tick(11);
  player.tap("m_btnSkillUse");
  EXPECT_FALSE(player.isEnabled("m_btnSkillUse"));
  player.tap("m_btnSkillUse");
  EXPECT_EQ(sent(), "ad.skillinfo ad.donate ad.skillinfo ad.skillusing");
  // The use stays unanswered for 16 s. The button doesn't come back by itself but with fresh skill
  // data, whose cdtime has passed by then.
  player.tick(16);
  EXPECT_FALSE(player.isEnabled("m_btnSkillUse")) << "no answer: how does it stand?";
  reply("ad.skillinfo", told);
  EXPECT_TRUE(player.isEnabled("m_btnSkillUse"));
}

}  // namespace
}  // namespace kingdom
