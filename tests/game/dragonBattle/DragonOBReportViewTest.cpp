/*
 * Checks which reports belong to a place, how a title is put together and how a touched report is
 * opened. Two tests call the functions directly; the last drives the screen through the fixture,
 * which plays the server with reply and refuse.
 */
#include "GameFixture.h"
#include "game/dragonBattle/observerReports.h"

namespace kingdom {
namespace {

using DragonOBReportViewTest = GameTest;

TEST_F(DragonOBReportViewTest, ReportsCanBeOfOnePlaceOfTheField) {
  const Value told = json(R"([{"id": "1", "pointType": "1", "uid": "u1", "targetId": 5},
    {"id": "2", "pointType": 24, "uid": "u1", "targetId": "5"}, {"id": "3", "pointType": 24, "targetId": 6},
    {"id": "4", "pointType": 1, "uid": "u2", "targetId": 5}, {"id": "5"}])");
  // Without isFromBuilding the whole list comes back, last report first. With it, type 1 goes by
  // uid, so index 6 still finds report 1, while type 24 goes by targetId, so index 5 finds report
  // 2 but not 3. A missing index or type finds nothing.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"cityType": 1, "playerUid": "u1"})", "54321"},
      {R"({"isFromBuilding": true, "cityType": 1, "playerUid": "u1", "index": 6})", "1"},
      {R"({"isFromBuilding": true, "cityType": 24, "playerUid": "u1", "index": 5})", "2"},
      {R"({"isFromBuilding": true, "cityType": 24})", ""},
      {R"({"isFromBuilding": true})", ""},
  };
  for (const auto& [place, ids] : cases) {
    std::string found;
    for (const auto& report : readObserverReports(told, readReportPlace(json(place))))
      found += std::to_string(report.id);
    EXPECT_EQ(found, ids) << place;
  }
}

TEST_F(DragonOBReportViewTest, TheTitleTellsWhoAttackedWhat) {
  const auto title = [](std::int64_t pointType, bool isWin) {
    return reportTitle({.isWin = isWin, .abbr = "NOR", .pointType = pointType});
  };
  // The text ids are simply joined: the last one is 115236 for a victory and 115237 for a defeat,
  // and type 1 leaves the abbreviation out.
  EXPECT_EQ(title(32, true), "NOR103600140085115236");
  EXPECT_EQ(title(25, false), "NOR103600115237");
  EXPECT_EQ(title(1, true), "140377115236");
}

TEST_F(DragonOBReportViewTest, TheGameShowsTheReportThatIsTouched) {
  place("DragonOBReportView", "m_listNode", {0, 100}, {640, 700});
  fire("onOpen_DragonOBReportView");
  reply("obreport.list",
        json(R"({"list": [{"id": "7", "win": "1", "sumKill": 5, "sumDead": 2, "createTime": 1700000000000}]})"));
  EXPECT_TRUE(player.sees("2023-11-14 22:13:20"));
  player.tap("115341(5, 2)");
  // The second tap comes before the answer, so it must not send a second request.
  player.tap("115341(5, 2)");
  EXPECT_EQ(sent(), "obreport.list obreport.detail");
  EXPECT_EQ(lastSent()["id"], Value(7));
  reply("obreport.detail", {{"mail", "m1"}});
  EXPECT_EQ(asked("MailController", "openMailByData")[0]["mail"], Value("m1"));
  player.tap("115341(5, 2)");
  // The answered report can be asked for again, but a refusal opens no mail and the count stays at
  // one.
  refuse("obreport.detail", "E1");
  EXPECT_EQ(game.callsOf("MailController", "openMailByData").size(), 1u);
}

}  // namespace
}  // namespace kingdom
