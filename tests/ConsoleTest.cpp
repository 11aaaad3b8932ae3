#include "Console.h"

#include <gtest/gtest.h>

#include <sstream>

#include "value/Json.h"

namespace kingdom {
namespace {

/// What the console says to the line that stops a script, or "" when all of them pass.
std::string played(const std::vector<std::string>& lines) {
  std::ostringstream said;
  Console console(PROJECT_FOLDER "/app/sample", said);
  for (const auto& line : lines) {
    // Emptied before each line, so that the message belongs to the failing line alone. Only its
    // first row is returned, as the rows after it list what was there instead.
    said.str("");
    if (!console.run(line)) return said.str().substr(0, said.str().find('\n'));
  }
  return {};
}

TEST(ConsoleTest, ALineFailsWhenItExpectsWhatIsNotSo) {
  // Put before each case below, so that a command has been sent and a screen is open when its own
  // lines begin.
  const std::vector<std::string> asks{"event 60001", "tap ask"};
  const struct {
    std::vector<std::string> lines;
    std::string said;
  } cases[] = {
      {{"sent event.ask {\"id\": \"60001\"}"}, ""},
      {{"sent event.ask {\"id\": \"7\"}"}, R"(expected event.ask {"id":"7"}, but sent was)"},
      {{"sent event.ask", "sent event.ask"}, "expected event.ask {}, but sent was nothing"},
      {{"asked LuaController sendCMD [\"event.ask\"]"}, ""},
      {{"asked LuaController sendCMD [\"event.tell\"]"},
       R"(expected LuaController sendCMD ["event.tell"], but it was asked with)"},
      {{"wait Spring has come", "absent Winter"}, ""},
      {{"wait Winter"}, R"("Winter" never came; there is)"},
      {{"absent Spring"}, R"("Spring" is there:)"},
      {{"set player.gold 7", "fire open_UseResToolView {\"resType\": 0}", "tap m_buyBtn", "answer maybe"},
       "the answers are yes and no"},
      {{"log"}, ""},
      {{"open game.hero.NoView"}, "there is no screen \"game.hero.NoView\"; `screens` lists them"},
      {{"open game.soldier.SoldierInfoView"},
       "\"game.soldier.SoldierInfoView\" did not open. It needs data, or another screen that leads to it, as in"},
      {{"dance"}, "\"dance\" is no verb; `help` lists them"},
  };
  for (const auto& test : cases) {
    // A fresh copy and a new console for each case, so none of them sees what another has used up.
    auto lines = asks;
    lines.insert(lines.end(), test.lines.begin(), test.lines.end());
    EXPECT_EQ(played(lines), test.said) << test.lines.back();
  }
}

// The first "expect" takes the hint away, so the same line fails when it comes again. The second
// run starts from the beginning with a new console.
TEST(ConsoleTest, AHintIsReadOnce) {
  std::vector<std::string> lines{"set cityLevel 3", "fire onOpen_ItemGetMethodView {\"itemId\": 200101}",
                                 "tap \"Go there#2\"", "expect Not open yet"};
  EXPECT_EQ(played(lines), "");
  lines.emplace_back("expect Not open yet");
  EXPECT_EQ(played(lines), "expected \"Not open yet\", but there is");
}

TEST(ConsoleTest, TellsWhatTheGameOpensAndLeavesNothingOpenAfterALogOut) {
  // The last line is meant to fail. Its message proves that all lines before it passed, among them
  // "absent Exchange" after the log-out.
  EXPECT_EQ(played({"login", "open game.store.BagExchangeView {\"itemId\": 211095}", "tap m_buyBtn",
                    "expect Honey cake", "logout", "login", "absent Exchange", "answer no"}),
            "no question waits for an answer");
  std::ostringstream said;
  Console console(PROJECT_FOLDER "/app/sample", said);
  // Not run through played(), which would empty the output before each line and return nothing
  // when all of them pass.
  for (const char* line : {"login", "tick 1", "tap Events"}) console.run(line);
  EXPECT_NE(said.str().find("the game's own: ActivityController openActivityView []"), std::string::npos);
}

TEST(GameServerTest, AnswersOneAfterAnotherWithWhatTheCommandSaid) {
  GameServer server;
  // The list is used up one entry at a time, and the last entry serves all further commands: 5
  // gets level 2, while 6 and 7 get level 3. "$id" is replaced by the value of the command, also
  // deep inside a list, and stays a number.
  server.script("hero.feed", json(R"([{"id": "$id", "level": 2}, {"heroes": [{"id": "$id"}], "level": 3}])"));
  for (const int id : {5, 6, 7}) server.receive("hero.feed", {{"id", id}});
  EXPECT_EQ(server.nextReply()["params"], json(R"({"id": 5, "level": 2})"));
  EXPECT_EQ(server.nextReply()["params"], json(R"({"heroes": [{"id": 6}], "level": 3})"));
  EXPECT_EQ(server.nextReply()["params"], json(R"({"heroes": [{"id": 7}], "level": 3})"));
}

}  // namespace
}  // namespace kingdom
