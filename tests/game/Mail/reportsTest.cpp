/*
 * Checks the parts that mail reports share and two reports built from them. Rows are small records
 * that can make their own node, and a frame stacks them under a title; both are tested alone
 * first. Then whole mails are opened to see that content is waited for, that going back and
 * deleting work, and which units are named in which order.
 */
#include "MailFixture.h"
#include "game/Mail/SectionFrame.h"
#include "game/Mail/unitRows.h"

namespace kingdom {
namespace {

using ReportsTest = MailTest;

TEST_F(ReportsTest, AFrameIsAsHighAsItsRows) {
  ReportSection section{.left = "Troops"};
  EXPECT_EQ(make<SectionFrame>(section)->getHeight(), 40);
  // The title takes 40 and the three rows 250 together. On a tablet the whole is 2.4 times as
  // high, 696.
  section.rows = {HeroRow{}, DragonRow{}, LossRow{}};
  EXPECT_EQ(make<SectionFrame>(section)->getHeight(), 290);
  game.data.set("tablet", true);
  EXPECT_EQ(make<SectionFrame>(section)->getHeight(), 290 * 2.4);
}

// The numeral is one more than the end of the id: 107100 gives 1 and 107109 gives 10. An unknown
// id stands in for the name, and -1 hides the count. An intimacy of 25 out of a friendship of 200
// is 12.50%; without a friendship it is 0%, so nothing is divided by zero.
TEST_F(ReportsTest, RowsNameTheirUnits) {
  const struct {
    ReportRow row;
    std::vector<std::string> shown;
    std::vector<std::string> absent;
  } cases[] = {
      {TroopRow{.id = "107100", .count = 1'000'000, .stars = 2}, {"Spearmen", "1,000,000", "2", "Roman_1"}, {"~"}},
      {TroopRow{.id = "107109", .count = 0, .isRough = true}, {"107109", "~0", "Roman_10"}, {"soldier_star"}},
      {TroopRow{.id = "", .count = -1}, {}, {"Roman", "-1"}},
      {DragonRow{.id = "d1", .intimacy = 25}, {"Ember", "164330(12.50%)", "Lv.3", "ember.png"}, {}},
      {DragonRow{.id = "d", .intimacy = 25}, {"164330(0%)"}, {}},
      {HeroRow{.id = "h1", .level = "7"}, {"Sir Wulf", "Lv.7", "wulf.png"}, {}},
      {LossRow{.id = "107900", .count = 1500}, {"ico107900.png", "1,500"}, {"~"}},
      {LossRow{.id = "107100", .count = 5}, {"spear.png", "Spearmen"}, {"ico"}},
  };
  for (const auto& c : cases) {
    // Calling a row builds its node, whichever kind of unit it holds.
    const std::string text = sceneText(*c.row());
    for (const auto& part : c.shown) EXPECT_NE(text.find(part), std::string::npos) << part << " in\n" << text;
    for (const auto& part : c.absent) EXPECT_EQ(text.find(part), std::string::npos) << part << " in\n" << text;
  }
}

TEST_F(ReportsTest, ContentIsAwaitedAndShownOnce) {
  open("onOpen_OccupyMailPopupView",
       R"({"type": 8, "content": {"occupyGeneral": [{"armyId": "107100", "armyNum": 5}]}})");
  EXPECT_EQ(asked("MailController", "readMailFromServer"), json(R"(["m1", "8"])"));
  // The notice does not say which mail was read, so the view has to check whether its own content
  // is there.
  game.notifications.post("mailContentRead");
  EXPECT_FALSE(shows("Spearmen")) << "that was another mail";
  engine.run(1);
  EXPECT_TRUE(shows("Spearmen"));
  EXPECT_TRUE(shows("114009")) << "nobody is named";
  game.notifications.post("mailContentRead");
  // The search for a second "Spearmen" must fail: a repeated notice may not add the rows again.
  EXPECT_THROW(player.find("Spearmen#2"), Error);
  EXPECT_EQ(game.callsOf("MailController", "readMailFromServer").size(), 1u);
}

TEST_F(ReportsTest, GoesBackWhenTheArrowIsTapped) {
  open("onOpen_OccupyMailPopupView", R"({"isReadContent": true})");
  // A finger that slides 200 units away from the arrow does not count as a tap.
  player.drag("m_returnSpr", {200, 0});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_returnSpr");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ReportsTest, DeletesAMailAfterAQuestion) {
  open("onOpen_OccupyMailPopupView", R"({"isReadContent": true, "type": 8})");
  player.tap("m_deleteBtn");
  game.dialogs.answer(false);
  EXPECT_TRUE(game.data["mails"]["m1"]);
  player.tap("m_deleteBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("MailController", "removeMail"), json(R"(["m1", "8"])"));
  EXPECT_EQ(game.popups.size(), 0u);
  // The mail is gone from the data, so opening it again yields no view.
  EXPECT_FALSE(fire("onOpen_OccupyMailPopupView", {{"mailUid", "m1"}}).has("view"));
}

TEST_F(ReportsTest, AnOccupationNamesTheGarrison) {
  const std::string units = R"("occupyDragon": [{"dragonId": "d1"}], "occupyHero": [{"generalId": "h1"}])";
  open("onOpen_OccupyMailPopupView",
       R"({"isReadContent": true, "pointType": 1, "user": {"name": "Bo", "lv": 12, "pic": "g001"},
         "occupyGeneral": [{"armyId": "107100", "armyNum": 1500}], )" +
           units + "}");
  // A missing intimacy counts as 0 and a missing level as 1.
  for (const char* text : {"Bo Lv.12", "164330(0%)", "Lv.1", "1,500"}) EXPECT_TRUE(shows(text)) << text;
  EXPECT_LT(placeOf("Ember"), placeOf("Sir Wulf"));
  EXPECT_LT(placeOf("Sir Wulf"), placeOf("Spearmen"));
  EXPECT_FALSE(shows("114009"));

  open("onOpen_OccupyMailPopupView", R"({"isReadContent": true, "occupyGeneral": [], )" + units + "}");
  EXPECT_FALSE(shows("Ember")) << "heroes and dragons are only named with troops";
  open("onOpen_OccupyMailPopupView",
       R"({"isReadContent": true, "pointType": 10, "occupyGeneral": [{"armyId": "107100", "armyNum": 1}]})");
  EXPECT_FALSE(shows("Spearmen")) << "the throne keeps its secret";
}

TEST_F(ReportsTest, AnExplorationNamesFindsAndLosses) {
  game.data["rows"].set("200100", {{"name", "Map"}, {"icon", "map"}});
  // 90061 seconds are a day, an hour, a minute and a second. 1202 is 1201 plus 1 and becomes the
  // place 1,1.
  open("onOpen_ExploreMailPopupView", R"({"isReadContent": true, "mazeTime": 90061, "mazeIndex": 1202,
    "mazeReward": [{"type": 7, "itemId": "200100", "value": 3}, {"type": 1, "itemId": 5, "value": 1500},
                   {"type": 14, "value": 8}],
    "mazeSodiler": {"107100": 40}})");
  // The find of type 14 has no item id, so its name is asked for with 0.
  EXPECT_EQ(asked("RewardController", "getNameByType"), Value::list({14, 0})) << "equipment of any kind";
  for (const char* text : {"105561(1d 01:01:01, 1086551,1)", "Map", "3", "Reward 1", "1,500", "Spearmen", "40"})
    EXPECT_TRUE(shows(text)) << text;
  EXPECT_LT(placeOf("105562"), placeOf("105544"));
  // An empty list of finds and an absent list of losses both leave out their titles.
  open("onOpen_ExploreMailPopupView", R"({"isReadContent": true, "mazeReward": []})");
  EXPECT_FALSE(shows("105562"));
  EXPECT_FALSE(shows("105544"));
}

}  // namespace
}  // namespace kingdom
