/*
 * Checks the talent trees at two levels: talentTree is asked directly which talents are listed and
 * open, and the screen is judged by the lines it lights between its nodes. Levels and free points
 * reach the hero through a pushed message, after which the panel is opened. Nodes are found by the
 * level text they show, such as "0/3", and lines by where they start and which way they point, so
 * the tests depend on the measures of the layout as well as on the data.
 */
#include "HeroFixture.h"
#include "engine/Control.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/talents/talents.h"

namespace kingdom {
namespace {

/// Wulf's first tree: Vigour opens Axe and Bow, each of which opens Rage; Doom needs a higher hero. The second has
/// Charge below Ride, the third is empty.
class HeroTalentViewTest : public HeroTest {
 protected:
  void SetUp() override {
    Value wulf = game.data["groups"]["general_base"]["53501"];
    wulf.set("general_ab", "1;2;3");
    // Trees and talents share one table. The lists of a tree run in parallel, split by "|": talent
    // 12 is second in "skill", stands in row 2 and column 2, and its relation "14" names the
    // talent it leads to. An empty relation, as for 15, ends the way.
    game.data.set("rows", json(R"({
      "1": {"name": "War", "skill": "11|12|13|14|15", "position": "1;4|2;2|2;6|3;4|4;4", "relation": "12;13|14|14|15|"},
      "2": {"name": "March", "skill": "21|22", "position": "1;4|9;4", "relation": "22|"},
      "3": {"name": "Home"},
      "11": {"name": "Vigour", "max_lv": "2", "icon": "vigour", "general_ab": "1", "type": "0"},
      "12": {"name": "Axe", "max_lv": "3", "icon": "axe", "general_ab": "1", "type": "1"},
      "13": {"name": "Bow", "max_lv": "1", "icon": "bow", "general_ab": "1", "type": "0"},
      "14": {"name": "Rage", "max_lv": "5", "icon": "rage", "general_ab": "1", "type": "0"},
      "15": {"name": "Doom", "max_lv": "1", "learn_lv": "61", "general_ab": "1", "type": "0"},
      "21": {"name": "Ride", "max_lv": "1", "icon": "ride", "general_ab": "2", "type": "0"},
      "22": {"name": "Charge", "max_lv": "1", "icon": "charge", "general_ab": "2", "type": "0"}})"));
    // With none of the item in stock, a reset costs its price of 500 gold.
    game.data.set("items", json(R"({"200040": {"count": 0, "price": 500, "uuid": "i1"}})"));
    layouts["HeroTalentCellLua"].size = Size{164, 233};
    place("HeroTalentViewLua", "m_container", {0, 100}, {640, 700});
  }
  /// With those levels.
  void open(const char* talents, const char* skillId = "") {
    // The levels have to be known before the panel opens, since it builds the tree from them. A
    // skillId names the talent to bring into view.
    learn(talents);
    openPanel("game.hero.HeroTalentView", {{"heroId", "53501"}, {"skillId", skillId}});
  }
  void learn(const char* talents, int points = 3) {
    logIn("{}");
    push("push.general.info", heroData(talents, points).c_str());
  }
  // Pushed news and server answers have the same form, so both are made here.
  static std::string heroData(const char* talents, int points) {
    return R"({"generallist": [{"id": 53501, "state": 1, "talentpoint": )" + std::to_string(points) +
           R"(, "talent": [)" + talents + "]}]}";
  }
  /// The node that shows a level.
  Node& node(std::string_view level) const { return *player.find(level)->getParent()->getParent(); }
  /// The lit line of a talent that leads that way, or null.
  static Ref<Sprite> litWay(const Node& node, std::string_view way) {
    // The offsets come from the cell size of 164 by 233 set above: 82 and 116.5 are its halves.
    const Point start = node.getPosition() + (way == "up" || way == "down" ? Point{82, 116.5} : Point{82, 0});
    const double angle = way == "up" ? -90 : way == "down" ? 90 : 0;
    for (const auto& child : node.getParent()->getChildren()) {
      const auto line = std::dynamic_pointer_cast<Sprite>(child);
      // Left and right both have an angle of 0 and differ only in the anchor: a line anchored at
      // its right end reaches to the left. The scale isn't compared, so a line that is still
      // growing is found too.
      if (line && line->getFrameName() == "UI_Skill_line_03.png" && line->getPosition() == start &&
          line->getRotation() == angle && line->getAnchorPoint().x == (way == "left" ? 1 : 0))
        return line;
    }
    return nullptr;
  }
  // The ways are named in a fixed order, whatever the order of the sprites, so a whole node can be
  // compared with one string.
  static std::string litWays(const Node& node) {
    std::string ways;
    for (const char* way : {"up", "down", "left", "right"})
      if (litWay(node, way)) ways += std::string(ways.empty() ? "" : " ") + way;
    return ways;
  }
};

TEST_F(HeroTalentViewTest, AParentWithItsHighestLevelOpensATalent) {
  logIn();
  // Lists the ids in tree order, with a plus after each open talent.
  const auto openOnes = [](const TalentLevels& levels, std::int64_t highest) {
    std::string ids;
    for (const auto& talent : talentTree("1", levels, highest)) ids += talent.id + (talent.isOpen ? "+ " : " ");
    return ids;
  };
  EXPECT_EQ(openOnes({}, 60), "11+ 12 13 14 ");
  // Vigour has 1 of 2 levels, and a parent that isn't full opens nothing.
  EXPECT_EQ(openOnes({{"11", 1}}, 60), "11+ 12 13 14 ");
  // Axe has only 2 of 3 levels, but Bow is full with 1 of 1, and that opens Rage.
  EXPECT_EQ(openOnes({{"11", 2}, {"12", 2}, {"13", 1}}, 60), "11+ 12+ 13+ 14+ ") << "one of two parents is enough";
  // Doom asks for level 61: it is left out at 60 and listed at 61, though still closed because
  // Rage isn't full.
  EXPECT_EQ(openOnes({}, 61), "11+ 12 13 14 15 ");
}

TEST_F(HeroTalentViewTest, TheTreeLightsUpAlongTheOpenWay) {
  open(R"({"id": 11, "level": 2}, {"id": 12, "level": 1})");
  // Vigour is full, so its line goes down and then to both sides, to Axe in column 2 and Bow in
  // column 6.
  EXPECT_EQ(litWays(node("2/2")), "down left right");
  // Axe is reached from above, but with 1 of 3 levels it lights nothing further.
  EXPECT_EQ(litWays(node("1/3")), "up");
  EXPECT_EQ(litWays(node("0/5")), "");
  // Rage stands at "3;4": columns count from 1 and are 80 wide, which gives 3 * 80, and row 3 lies
  // 3 * 244 down.
  EXPECT_EQ(node("0/5").getPosition(), (Point{3 * 80, -3 * 244}));
  // The tabs show the points spent in each tree, here 2 + 1 and none; the 3 in the next check are
  // the points still free.
  EXPECT_EQ(player.text("m_tabValue1") + " " + player.text("m_tabValue2"), "3 0");
  EXPECT_EQ(player.text("m_expTxt"), "105031:3");

  player.tap("m_tab2");
  EXPECT_EQ(litWays(node("0/1")), "");
  EXPECT_THROW(player.find("2/2"), Error);
}

TEST_F(HeroTalentViewTest, AWayTurnsToATalentThatTheHeroCannotReachYet) {
  // Level 61 now puts Rage beyond the hero, yet the line from the full Axe must still turn right
  // towards its column.
  Value(game.data["rows"]["14"]).set("learn_lv", "61");
  open(R"({"id": 11, "level": 2}, {"id": 12, "level": 3})");
  EXPECT_EQ(litWays(node("3/3")), "up down right");
  EXPECT_EQ(litWays(node("0/1")), "up") << "the last one leads nowhere";
}

TEST_F(HeroTalentViewTest, ATalentIsRaisedUntilItOpensTheNext) {
  open(R"({"id": 11, "level": 1})");
  player.tap("0/3");
  EXPECT_FALSE(player.isEnabled("m_raiseBtn")) << "still closed";
  game.popups.removeLast();

  player.tap("1/2");
  // The second tap comes before the answer and must not send another request.
  player.tap("m_raiseBtn");
  player.tap("m_raiseBtn");
  EXPECT_EQ(sent(), "newgeneral.activatetalent");
  reply("newgeneral.activatetalent", json(heroData(R"({"id": 11, "level": 2})", 2)));
  EXPECT_EQ(player.text("m_lvLabel"), "2/2");
  EXPECT_THROW(player.find("m_raiseBtn"), Error) << "nothing is left to raise";
  game.popups.removeLast();
  // The tree below the popup has followed the answer: Vigour is full now, so the line into Axe is
  // lit.
  EXPECT_EQ(litWays(node("0/3")), "up");
  // The sprite is held on to, so that the same line is measured before and after its growth.
  const auto way = litWay(node("0/3"), "up");
  EXPECT_LT(way->getScale(), 0.6) << "it grows";
  player.tick(1.1);
  EXPECT_DOUBLE_EQ(way->getScale(), 0.6);
}

TEST_F(HeroTalentViewTest, AWantedTalentIsBroughtIntoView) {
  // Talent 22 is in the second tree at row 9, and 9 * 244 is far more than the 700 of the
  // container. Both the tab and the scroll position therefore have to follow the wanted talent.
  open("", "22");
  EXPECT_FALSE(player.isEnabled("m_tab2")) << "the tab that is shown";
  const auto container = player.find("m_container");
  const auto& scroll = dynamic_cast<ScrollView&>(*container->getChildren().front());
  EXPECT_EQ(scroll.getContentOffset(), scroll.maxContainerOffset()) << "the last row is as high as it gets";
  // Later news must update the numbers without scrolling back, whether the panel is on top or
  // covered by another one.
  const double place = scroll.getContentOffset().y;
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_EQ(scroll.getContentOffset().y, place);
  openPanel("game.sample.SampleMainView");
  push("push.general.info", heroData("", 9).c_str());
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_expTxt"), "105031:9");
  EXPECT_EQ(scroll.getContentOffset().y, place);
}

TEST_F(HeroTalentViewTest, PointsAreTakenBackForAnItemOrGold) {
  open(R"({"id": 11, "level": 1})");
  EXPECT_EQ(player.text("m_btnReseValue"), "500");
  player.tap("m_skillResetBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "newgeneral.resettalent");
  EXPECT_FALSE(player.isEnabled("m_skillResetBtn")) << "not while the server thinks";
  refuse("newgeneral.resettalent", "E1");
  EXPECT_TRUE(player.isEnabled("m_skillResetBtn"));
  player.tap("m_skillResetBtn");
  game.dialogs.answer(true);
  // The point spent comes back, making 3 + 1 = 4. With no talent left there is nothing to reset,
  // so the button stays disabled.
  reply("newgeneral.resettalent", json(heroData("", 4)));
  EXPECT_EQ(player.text("m_tabValue1"), "0");
  EXPECT_FALSE(player.isEnabled("m_skillResetBtn"));
}

TEST_F(HeroTalentViewTest, WhoAgreesToSpendTheItemPaysNoGoldOnceItIsGone) {
  Value item = game.data["items"]["200040"];
  item.set("count", 1);
  open(R"({"id": 11, "level": 1})");
  player.tap("m_skillResetBtn");
  // The item vanishes between the question and the answer. The yes was given for the item, so
  // nothing may be sent until the player has also agreed to the gold.
  item.set("count", 0);
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "");
  EXPECT_EQ(question(), "169689") << "now for gold";
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "newgeneral.resettalent");
}

}  // namespace
}  // namespace kingdom
