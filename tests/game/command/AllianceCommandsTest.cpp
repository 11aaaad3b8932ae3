/*
 * Checks the requests for joining an alliance and for searching the list of alliances by sending
 * them, answering as the server and looking at callbacks, player state and calls into the rest of
 * the game. The fixture collects successful answers and counts endings separately, because a
 * failed application must still end. A test without the fixture covers the choice of the language
 * that a search names.
 */
#include "GameFixture.h"
#include "game/alliance/membership.h"
#include "game/command/ApplyAllianceCommand.h"
#include "game/command/GetAllianceListCommand.h"

namespace kingdom {
namespace {

class AllianceCommandsTest : public GameTest {
 protected:
  void SetUp() override { game.data.set("player", json(R"({"uid": "7"})")); }

  // The first callback gets the server's answer when an application succeeds, the second one runs
  // when it fails. Both write to the fixture, so a test can send several applications and compare
  // the totals.
  void apply() {
    applyToAlliance(
        "a1", [this](const Value& answer) { answers.add(answer); }, [this] { ++ended; });
  }
  std::size_t waitsRemoved() const { return game.callsOf("GameController", "removeWaitInterface").size(); }

  Value answers = Value::list();
  std::size_t ended = 0;
};

TEST_F(AllianceCommandsTest, APlayerWhoIsLetInAtOnceIsAMember) {
  apply();
  EXPECT_EQ(lastSent(), json(R"({"allianceId": "a1"})"));
  reply("al.apply", json(R"({"state": "waits"})"));
  EXPECT_FALSE(isInAlliance()) << "the alliance has yet to decide";
  apply();
  reply("al.apply", json(R"({"alliance": {"uid": "a1", "rank": 4}})"));
  EXPECT_TRUE(isInAlliance());
  EXPECT_TRUE(isAllianceLeader());
  EXPECT_EQ(asked("AllianceDutyController", "InitOfficerInfo")[0]["uid"], "a1");
  // The pending application counts as an answer too, although it made nobody a member.
  EXPECT_EQ(answers.size(), 2u);
}

TEST_F(AllianceCommandsTest, HoweverAnApplicationEndsTheWaitScreenGoes) {
  // Six endings follow: three refusals, an error inside an ordinary answer, an empty answer and
  // none at all. A listed code silences the refusal E5, but 115463 is still shown because it
  // arrives within an answer.
  game.data.set("silentErrors", json(R"({"E5": true, "115463": true})"));
  apply();
  refuse("al.apply", "EE000000");
  apply();
  refuse("al.apply", "E5");
  apply();
  refuse("al.apply", "E6");
  apply();
  reply("al.apply", json(R"({"errorCode": "115463", "name": "Bo"})"));
  apply();
  reply("al.apply", Value());
  apply();
  // Nobody replies to the last application, so it ends by running out of time.
  player.tick(20);
  EXPECT_EQ(game.hints, (std::vector<std::string>{"E6", "115463"}));
  EXPECT_EQ(asked("CCCommonUtilsForLua", "flyText")[1], "Bo");
  EXPECT_EQ(answers.size(), 0u);
  EXPECT_EQ(ended, 6u);
  EXPECT_EQ(waitsRemoved(), 6u);
}

TEST_F(AllianceCommandsTest, ASearchAmongTheOwnLanguageNamesIt) {
  game.data.set("language", "zh_TW");
  game.data.set("groups", json(R"({"language": {"9500": {"mark": "1", "lang_ma": "en", "lang_id": "115602"},
                                                "9501": {"mark": "1", "lang_ma": "zh", "lang_id": "115603"}}})"));
  const auto search = [this](const char* key, int type) {
    make<GetAllianceListCommand>(key, 2, type, [this](const Value& answer) { answers.add(answer["list"]); })->send();
  };
  search("", 0);
  // The code zh occurs in zh_TW, so the search of type 0 carries that row's 115603. The search of
  // type 1 below sends no language.
  EXPECT_EQ(lastSent(), json(R"({"key": "", "page": 2, "type": 0, "language": "115603"})"));
  reply("al.search", json(R"({"list": ["a1"]})"));
  EXPECT_EQ(game.callsOf("AllianceManager", "clearData").size(), 0u);
  search("NOR", 1);
  EXPECT_EQ(lastSent(), json(R"({"key": "NOR", "page": 2, "type": 1})"));
  reply("al.search", json(R"({"list": []})"));
  // An empty result clears the stored list, whereas the result with a1 before it did not.
  EXPECT_EQ(asked("AllianceManager", "clearData"), json(R"(["allianceList"])"));
  EXPECT_EQ(answers, json(R"([["a1"], []])"));
}

TEST(AllianceLanguageTest, TheFirstMarkedRowWhoseCodeOccursCounts) {
  const Value rows = json(R"({"9501": {"mark": "", "lang_ma": "pt", "lang_id": "1"},
                              "9502": {"mark": "1", "lang_ma": "", "lang_id": "2"},
                              "9500": {"mark": "1", "lang_ma": "fr", "lang_id": "3"},
                              "9503": {"mark": "1", "lang_ma": "pt", "lang_id": "4"}})");
  // The code pt occurs in pt_BR and stands in two rows, but 9503 is the one with mark 1, so its
  // lang_id 4 is returned. Without a match or without rows the default 115601 applies.
  EXPECT_EQ(allianceLanguage("pt_BR", rows), "4");
  EXPECT_EQ(allianceLanguage("de", rows), "115601");
  EXPECT_EQ(allianceLanguage("pt", Value()), "115601");
}

}  // namespace
}  // namespace kingdom
