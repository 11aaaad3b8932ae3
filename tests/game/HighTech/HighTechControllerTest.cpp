/*
 * Checks the controller that opens books and pages, sends research requests and grants the effects
 * of finished levels. Log-in data tells it the learnt levels, startResearch sends a request, and
 * the reply either starts a timed research or completes the level at once. A timed one is granted
 * later by endCDSearch or endFinishSearch, whichever comes first. The tests play the server with
 * reply() and refuse() and read the effects in game.data.
 */
#include "game/HighTech/HighTechController.h"

#include "GameFixture.h"
#include "screen/Observer.h"

namespace kingdom {
namespace {

using Way = HighTechController::Way;

/// Book 10 has two pages, whose second one needs science 12 at level 2; book 9 is open; science 19 is hidden.
class HighTechControllerTest : public GameTest {
 protected:
  HighTechControllerTest() {
    game.data = json(R"({"player": {"gold": 100, "resourceInfo": {"lWood": 50}}, "items": {"71": {"count": 1}},
      "effects": {"68": 100}, "groups": {
      "saga_tower_science_base": {
        "11": {"book": "10", "book_name": "army", "chapter": "1", "max_lv": "3"},
        "12": {"book": "10", "book_name": "army", "chapter": "1", "max_lv": "3"},
        "13": {"book": "10", "book_name": "army", "chapter": "2", "max_lv": "3"},
        "19": {"book": "10", "book_name": "army", "chapter": "3", "max_lv": "3", "hide": "1"},
        "21": {"book": "9", "book_name": "fields", "chapter": "1", "max_lv": "1"}},
      "saga_tower_science_up": {
        "1": {"science_id": "11", "science_lv": "0", "wood": "60"},
        "2": {"science_id": "11", "science_lv": "1", "effect": "68;69", "value": "5;1"},
        "3": {"science_id": "11", "science_lv": "2", "effect": "68;70", "value": "8;2"},
        "4": {"science_id": "12", "science_lv": "0", "item": "71;2"},
        "5": {"science_id": "13", "science_lv": "0", "science_condition": "12;2"},
        "6": {"science_id": "99", "science_lv": "0"}}}})");
  }
  void logIn(const char* sciences) { fire("on_init_data", {{"sagetower_science", json(sciences)}}); }
  double effect(const char* number) { return game.data["effects"][number].number(); }

  // This member is bound before the constructor body fills game.data, so getInstance() must get by
  // without the tables.
  HighTechController& research = HighTechController::getInstance();
};

TEST_F(HighTechControllerTest, BooksAndPagesOpenWithWhatIsLearnt) {
  const auto books = research.getValidBooks();
  ASSERT_EQ(books.size(), 2u);
  EXPECT_EQ(books[0].name + " " + books[1].name, "fields army") << "9 comes before 10";
  using Ids = std::vector<std::string>;
  EXPECT_EQ(research.getValidChaperIdsByBookId("10"), Ids{"1"});
  EXPECT_EQ(research.getInvalidPageChapterIdByBookId("10"), "2");
  // Science 13 asks for 12 at level 2, so this log-in opens page 2. Science 99 has no base row and
  // must not disturb the count.
  logIn(R"([{"id": "12", "level": 2}, {"id": "99", "level": 5}])");
  EXPECT_EQ(research.getValidChaperIdsByBookId("10"), (Ids{"1", "2"}));
  EXPECT_EQ(research.getInvalidPageChapterIdByBookId("10"), "") << "hidden sciences make no page";
  // Two levels are learnt of the 3 + 3 + 3 that sciences 11, 12 and 13 allow. The hidden 19 adds
  // nothing to either side.
  EXPECT_DOUBLE_EQ(research.getBookPro("10"), 2.0 / 9);
  EXPECT_EQ(research.getBookPro("8"), 0);
}

TEST_F(HighTechControllerTest, OnlyWhatIsAllowedIsSent) {
  logIn(R"([{"id": "21", "level": 1}])");
  // Each entry fails for its own reason: 11 costs 60 wood and only 50 are there, 12 needs two of
  // item 71 and one is owned, 13 waits for science 12, 21 is at its highest level, 19 is hidden
  // and 7 is unknown.
  const std::pair<const char*, Way> refused[] = {{"11", Way::Wait},        {"12", Way::Immediately}, {"13", Way::Gold},
                                                 {"21", Way::Immediately}, {"19", Way::Gold},        {"7", Way::Gold}};
  for (const auto& [id, way] : refused) EXPECT_FALSE(research.startResearch(id, way)) << id;
  EXPECT_EQ(sent(), "");
  // The same science that Way::Wait refused may start here, because gold makes up for the missing
  // wood.
  EXPECT_TRUE(research.startResearch("11", Way::Gold));
  EXPECT_EQ(lastSent(), json(R"({"scienceid": 11})"));
  EXPECT_FALSE(research.startResearch("11", Way::Immediately)) << "while the first request waits";
  // A refusal has to end the waiting as well as show the error, or no research could be started
  // any more.
  refuse("sagatower.research_by_gold", "E1");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E1"});
  EXPECT_TRUE(research.startResearch("11", Way::Immediately));
  EXPECT_EQ(sent(), "sagatower.research_by_gold sagatower.research_immediately");
}

TEST_F(HighTechControllerTest, EachLevelIsGrantedOnceWhenItsResearchEnds) {
  logIn(R"([{"id": "11", "level": 1}])");
  research.startResearch("11", Way::Gold);
  reply("sagatower.research_by_gold", json(R"({"gold": 90, "queue": {"qid": "40001", "type": 40, "key": "11"},
    "science": {"id": "11", "level": 2, "endtime": 1700000060000}})"));
  EXPECT_TRUE(research.getScienceDataById("11")->isStudying());
  EXPECT_EQ(game.data["player"]["gold"].integer(), 90);
  EXPECT_EQ(effect("68"), 100);
  // Only the difference between the levels is added. Effect 68 goes from 5 to 8, so 100 becomes
  // 103; 69 loses its 1 and 70 gains 2. The loop then reports the same end again, which must
  // change nothing.
  research.endCDSearch(json(R"({"finished": true, "itemObj": {"science": {"id": "11", "level": 2, "endtime": 0}}})"));
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(effect("68"), 103);
    EXPECT_EQ(effect("69"), -1) << "the new level has it no more";
    EXPECT_EQ(effect("70"), 2);
    research.endFinishSearch("11");  // of the queue, which tells it, too
  }
}

TEST_F(HighTechControllerTest, AResearchMayEndBeforeAnybodyAsksForIt) {
  logIn(R"([{"id": "11", "level": 1, "endtime": 1700000060000}, {"id": "12", "level": 2, "endtime": 1600000000000}])");
  // The clock counts seconds and endtime milliseconds, so this is one second past the end. The
  // running level must be known from the log-in itself, since nothing has asked for science 11
  // before; its grant is 100 + 5.
  game.clocks.set(1700000061);
  research.endFinishSearch("11");
  EXPECT_EQ(effect("68"), 105);
}

TEST_F(HighTechControllerTest, WhatIsHadAtOnceIsToldInOrder) {
  std::string told;
  std::vector<Ref<Observer>> observers;
  for (const char* news :
       {HighTechController::finishedNews, "city_resources_update", HighTechController::immediateNews})
    observers.push_back(
        engine.scene().add(make<Observer>(news, [&, news](const Value&) { told += std::string(news) + " "; })));
  // The order matters to listeners: when the resources are announced, the finished level has
  // already been told.
  research.startResearch("11", Way::Immediately);
  reply("sagatower.research_immediately", json(R"({"gold": 90, "science": {"id": "11", "level": 1, "endtime": 0}})"));
  EXPECT_EQ(told, "msg_hightech_finishSearch city_resources_update msg_hightech_immediate ");
  EXPECT_EQ(effect("69"), 1);
}

TEST_F(HighTechControllerTest, WhatHasOpenedIsNewUntilThePlayerHasSeenIt) {
  EXPECT_TRUE(research.getUnlockHighTechIds().empty()) << "all is new on a new device";
  research.startResearch("11", Way::Gold);
  // Level 2 of science 12 meets the condition of 13. Only 13 is reported, as 11 and 12 were open
  // at the first call already.
  logIn(R"([{"id": "12", "level": 2}])");
  EXPECT_EQ(research.getUnlockHighTechIds(), std::vector<std::string>{"13"});
  EXPECT_TRUE(research.getUnlockHighTechIds("9").empty());
  HighTechController::markAsSeen({"13"});
  EXPECT_TRUE(research.getUnlockHighTechIds().empty());
}

}  // namespace
}  // namespace kingdom
