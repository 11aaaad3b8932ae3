/*
 * Checks scout reports in two layers. A function turns the report's data and the kind of place
 * into titled sections with rows, which the first tests compare as short outlines. The later tests
 * open the whole mail and look at its texts, buttons, sharing, map link and sender's menu. Reports
 * may leave out almost anything, so many cases state what an absent or empty part leads to.
 */
#include "MailFixture.h"
#include "game/Mail/scoutPlayers.h"
#include "game/Mail/scoutSections.h"

namespace kingdom {
namespace {

class ScoutReportTest : public MailTest {
 protected:
  ScoutReportTest() {
    layouts["MailItemRender"].size = {120, 140};
    for (const char* file : {"NEW_DetectPlayerCell", "NEW_DetectedByPlayerCell"}) {
      layouts[file].size = {640, 200};
      layouts[file].places = {{"m_posBG", {.position = Point{200, 50}, .size = Size{200, 50}}},
                              {"m_headBG", {.position = Point{200, 50}, .size = Size{200, 50}}}};
    }
  }
  /// The titles of all sections and the number of their rows: "left|right 2; ..."
  std::string outline(const char* report, WorldCityType place = WorldCityType::Castle) {
    std::string text;
    for (const auto& section : scoutSections(json(report), place)) {
      text += text.empty() ? "" : "; ";
      // Centre and left are joined, so the outline does not tell which of the two holds a title.
      text += section.centre + section.left + "|" + section.right + " " + std::to_string(section.rows.size());
    }
    return text;
  }
  // Marking the content as read lets the view show it at once instead of asking the server for it.
  void openScout(Value mail) {
    mail.set("isReadContent", true);
    openMail("onOpen_DetectMailPopupView", mail);
  }
};

TEST_F(ScoutReportTest, SectionsFollowFromTheReport) {
  // An absent part gives no section, but an empty one such as "tower" keeps its title. Barbarians
  // use their own counts, 7/8, and ignore "defence". The text "false" counts as false, so 20 gets
  // no "~". Three towers fit in one row, while three sciences need two.
  const struct {
    const char* report;
    WorldCityType place;
    const char* expected;
  } cases[] = {
      {R"({"user": {}})", WorldCityType::Castle, ""},
      {R"({"user": {}})", WorldCityType::AllianceCannon, "105530|~0 0"},
      {R"({"resource": {"cityDefValue": 800, "cityDefMax": 1000}})", WorldCityType::Castle, "102206|800/1,000 0"},
      {R"({"barbarionReward": [{"t": "1", "v": 2}], "barbarionCurrentDef": 5, "barbarionTotalDef": 6000,
           "barbarionCurrentArmyCount": 7, "barbarionTotalArmyCount": 8, "defence": {"total": 9, "about": true}})",
       WorldCityType::Barbarian, "165002| 1; 102206|5/6,000 0; 105530|7/8 0"},
      {R"({"defence": {"total": 12345, "about": true, "arms": [{}], "defDrag": [{}], "generalInfo": [{}]}})",
       WorldCityType::Castle, "105530|~12,345 3"},
      {R"({"fort": {"total": 20, "about": "false", "forts": [{}, {}]}})", WorldCityType::Castle, "105529|20 2"},
      {R"({"tower": []})", WorldCityType::Castle, "102016| 0"},
      {R"({"tower": [{}, {}, {}]})", WorldCityType::Castle, "102016| 1"},
      {R"({"science": [{}, {}, {}]})", WorldCityType::Castle, "105532| 2"},
      {R"({"protectCD": 0, "generalSkill": {}})", WorldCityType::Castle, "102539| 1"},
  };
  for (const auto& c : cases) EXPECT_EQ(outline(c.report, c.place), c.expected) << c.report;
}

// Level 22 gives the members and their totals, 23 adds the troops of the originator, 25 the total
// of 905, and 27 the troops of the other members. The untitled sections with one row stand before
// the totals of each participant.
TEST_F(ScoutReportTest, MoreOfARallyIsSeenFromAHigherLevel) {
  const struct {
    int level;
    const char* expected;
  } cases[] = {{22, "105166| 0; | 1; 105167|900 0; | 1; 105167|~5 0"},
               {23, "105166| 0; | 1; 105167|900 1; | 1; 105167|~5 0"},
               {25, "105166| 0; 105168|905 0; | 1; 105167|900 1; | 1; 105167|~5 0"},
               {27, "105166| 0; 105168|905 0; | 1; 105167|900 1; | 1; 105167|~5 1"}};
  for (const auto& c : cases) {
    const std::string report = R"({"aggregation": {"total": 905, "originator": {"total": 900, "armys": [{}]},
      "members": [{"total": 5, "about": true, "armys": [{}]}], "bLevel": )" +
                               std::to_string(c.level) + "}}";
    EXPECT_EQ(outline(report.c_str()), c.expected);
  }
}

// 1000 and 5 make 1,005, and one rough count is enough to mark the sum with "~". The hero with an
// empty id gets no row.
TEST_F(ScoutReportTest, ReinforcementsAreSummedOnceAndKept) {
  const Value report = json(R"({"rein_detail": [{"name": "Cai"}, {"name": "Dee"}],
    "rein_about_detail": [[{"armyId": "107100", "count": 1000, "about": true}, {"armyId": "107100", "count": 5}]],
    "generalList": [{"generalId": ""}, {"generalId": "h1"}]})");
  const auto sections = scoutSections(report, WorldCityType::Castle);
  ASSERT_EQ(sections.size(), 1u);
  EXPECT_EQ(sections[0].right, "~1,005");
  EXPECT_EQ(sections[0].rows.size(), 5u) << "two players, two kinds of troops, one hero";
  // The sum is written into the report as text, although the report is const here: copies of a
  // Value share their contents.
  EXPECT_EQ(report["rein_about"], json(R"({"total": "1005", "about": "true"})"));
  // A changed sum shows that the second call takes the stored one; adding up again would give
  // 1,005.
  Value(report["rein_about"]).set("total", "7");
  EXPECT_EQ(scoutSections(report, WorldCityType::Castle)[0].right, "~7");
}

// The fraction of 1234567.8 is cut, not rounded up. 90000 seconds are one day and one hour, hence
// 1d 01:00:00.
TEST_F(ScoutReportTest, RowsShowWhatWasSeen) {
  openScout(json(R"({"pointType": 1, "detectReport": {
    "resource": {"0": {"value": 1234567.8, "notCollect": 5}, "3": {"value": 1, "notCollect": 2},
                 "isResourceShieldState": true},
    "defence": {"arms": [{"id": "107100", "num": 5}]},
    "tower": [{"level": 21, "star": 0}, {"star": 3, "about": true}],
    "protectCD": 90000, "generalSkill": {"50000": 1500}}})"));
  for (const char* text :
       {"114005", "1,234,567+", "103766", "~5", "10863421", "160001~3", "105805(1d 01:00:00)", "1,500"})
    EXPECT_TRUE(shows(text)) << text;
  EXPECT_LT(placeOf("Reward 3"), placeOf("Reward 0")) << "the last stock comes first";
}

// The alliance stands in brackets only if it is not empty, and the level only if it is given.
// Barbarians take their name from their row and show no alliance. Under noDef, which may be a
// number or text, a given name wins; otherwise the place decides the text, and the level of the
// cannon is dropped.
TEST_F(ScoutReportTest, NamesWhoWasScouted) {
  game.data["rows"].set("b1", {{"name", "Barbarians"}});
  const struct {
    const char* report;
    WorldCityType place;
    const char* expected;
  } cases[] = {
      {R"({"user": {"name": "Bob", "abbr": "ABC", "lv": 12}})", WorldCityType::Castle, "(ABC)Bob Lv.12"},
      {R"({"user": {"name": "Bob", "abbr": ""}})", WorldCityType::Castle, "Bob"},
      {R"({"user": {"name": "x", "abbr": "ABC", "lv": 3}, "barbarionConfigId": "b1"})", WorldCityType::Barbarian,
       "Barbarians Lv.3"},
      {R"({"user": {"noDef": 1, "abbr": "ABC"}})", WorldCityType::AllianceFortress, "(ABC)115312(1)"},
      {R"({"user": {"noDef": 1, "name": "Gate"}})", WorldCityType::AllianceFlag, "Gate"},
      {R"({"user": {"noDef": "1", "lv": 4}})", WorldCityType::AllianceCannon, "164147"},
  };
  for (const auto& c : cases) EXPECT_EQ(scoutedName(json(c.report), c.place), c.expected) << c.report;
}

TEST_F(ScoutReportTest, SharesOnceInTenMinutes) {
  const auto shares = [&] { return game.callsOf("ChatController", "sendCountryOldChatFromStandalone").size(); };
  openScout(json(R"({"detectReport": {"user": {"name": "Bob", "abbr": "ABC"}}})"));
  player.tap("m_shareBtn");
  // The shared text is sent filled in and also as its key with a list of arguments, itself JSON
  // inside a string. The raw string needs the ~ delimiter because the text contains a bracket
  // followed by a quote, which would end it early.
  EXPECT_EQ(asked("ChatController", "sendCountryOldChatFromStandalone"),
            json(R"~([1, 5, "115297((ABC)Bob)", "115297", "[\"(ABC)Bob\"]", "{\"reportUid\":\"m1\"}"])~"));
  player.tap("m_shareBtn");
  EXPECT_EQ(game.hints.back(), "115276(10)");
  // One of the 600 seconds is left and is told as 1 minute, so the rest is rounded up. The next
  // second makes sharing possible again.
  engine.run(599);
  player.tap("m_shareBtn");
  EXPECT_EQ(game.hints.back(), "115276(1)");
  EXPECT_EQ(shares(), 1u);
  engine.run(1);
  player.tap("m_shareBtn");
  EXPECT_EQ(shares(), 2u);
  openScout(json(R"({"detectReport": {}})"));
  player.tap("m_shareBtn");
  EXPECT_EQ(shares(), 2u) << "nobody to tell of";
}

// A mail from the chat can be neither shared nor deleted, and mails of type 9 are not shared.
// Their own title is used if there is one; otherwise the point type may choose it.
TEST_F(ScoutReportTest, ButtonsFollowFromTheKindOfMail) {
  const struct {
    const char* mail;
    const char* title;
    bool canShare;
    bool canDelete;
  } cases[] = {{R"({"pointType": 1})", "105527", true, true},
               {R"({"pointType": 10})", "140180(110172)", true, true},
               {R"({"pointType": 44})", "105527", false, true},
               {R"({"isFromChat": true})", "105527", false, false},
               {R"({"type": 9, "title": "Scouts!"})", "Scouts!", false, true},
               {R"({"type": 9, "pointType": 12})", "140181(110081)", false, true}};
  for (const auto& c : cases) {
    openScout(json(c.mail));
    EXPECT_TRUE(shows(c.title)) << c.mail;
    const auto view = player.front();
    EXPECT_EQ(view->find("m_shareBtn")->isVisible(), c.canShare) << c.mail;
    EXPECT_EQ(view->find("m_deleteBtn")->isVisible(), c.canDelete) << c.mail;
    // Where sharing is not offered, the delete button moves to x 0, the middle; beside a share
    // button it must stand elsewhere.
    EXPECT_EQ(view->find("m_deleteBtn")->getPositionX() == 0, !c.canShare) << c.mail;
  }
}

TEST_F(ScoutReportTest, CoordinatesLeadToTheMap) {
  game.data.set("scene", 11);
  game.data.set("player", {{"serverType", 0}});
  openScout(json(R"({"detectReport": {"user": {"pointId": 2412, "serverType": "3", "serverId": 8}}})"));
  // 2412 is 2 times 1201 plus 10, which gives X 10 and Y 2.
  EXPECT_TRUE(shows("X:10 Y:2"));
  // A finger that moves 21 units along one axis no longer taps, but 20 along both still does, so
  // the limit holds for each axis and not for the distance.
  player.drag("m_posBG", {21, 0});
  EXPECT_EQ(game.popups.size(), 1u);
  player.drag("m_posBG", {20, 20});
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint"), json("[[10, 2], 8]"));
  // The jump also changes the player's current server to the one in the report.
  EXPECT_EQ(game.data["player"]["currentServerId"], 8);
  ASSERT_TRUE(game.dialogs.waiting());
  EXPECT_EQ(question(), "140195");
}

TEST_F(ScoutReportTest, TheSendersHeadOpensAMenu) {
  game.data.set("player", {{"uid", "7"}});
  // Opening a mail clears the earlier popups, so each case starts with one. No uid leads nowhere,
  // the player's own uid opens their page, and another uid brings a menu as a second popup.
  openScout(json(R"({"type": 9, "fromUid": "", "fromName": "Bo"})"));
  player.tap("m_headBG");
  EXPECT_EQ(game.popups.size(), 1u);
  openScout(json(R"({"type": 9, "fromUid": "7", "fromName": "Ann"})"));
  player.tap("m_headBG");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "RoleInfoView", "uid": "7"}])"));
  openScout(json(R"({"type": 9, "fromUid": "8", "fromName": "Bo"})"));
  player.tap("m_headBG");
  EXPECT_EQ(asked("PopupBaseView", "InitCommonBtns"), json(R"(["Bo", "8"])"));
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
