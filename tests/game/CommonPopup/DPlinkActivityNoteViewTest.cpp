/*
 * Checks the note for a promotion code: which advert it shows, and how its reward is fetched,
 * booked and displayed. An event opens the note with a code and a reward, the get button sends one
 * request, and the reply adds to the item counts and brings up the reward window, even if the note
 * has been closed meanwhile.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class DPlinkActivityNoteViewTest : public GameTest {
 protected:
  DPlinkActivityNoteViewTest() {
    game.data = json(R"({"items": {"31": {"count": 1}},
                         "rows": {"31": {"name": "Sword", "icon": "sword"}}})");
    // Each wave is a list of codes joined by semicolons. The code 1ZZ99_AND used below is in
    // neither list.
    engine.defaults.setStringForKey("promotion.firstWave", "1AB12_AND;1AB12_IOS");
    engine.defaults.setStringForKey("promotion.secondWave", "2CD34_AND");
  }
  void open(const char* code) {
    fire("onOpen_DPlinkActivityNoteView",
         {{"name", code}, {"reward", json(R"([{"value": {"id": 31, "num": 1200}}])")}});
    ASSERT_EQ(game.popups.size(), 1u);
  }
};

TEST_F(DPlinkActivityNoteViewTest, EachWaveOfCodesHasTwoAdverts) {
  const struct {
    const char* code;
    std::set<std::string> adverts;
  } cases[] = {{"1AB12_IOS", {"145001", "151219"}}, {"2CD34_AND", {"151223", "151221"}}, {"1ZZ99_AND", {"151221"}}};
  for (const auto& c : cases) {
    std::set<std::string> seen;
    // One opening shows one advert, so the note is opened repeatedly until the set has very likely
    // gathered each that can appear.
    for (int i = 0; i < 30; ++i) {
      open(c.code);
      seen.insert(player.text("m_ActivityTitle"));
      player.tap("m_btnClose");
    }
    EXPECT_EQ(seen, c.adverts) << c.code;
  }
}

TEST_F(DPlinkActivityNoteViewTest, WhatIsGrantedIsBookedOnceAndShown) {
  open("any");
  player.tap("m_btnGet");
  // The second tap comes before any answer and must not send again.
  player.tap("m_btnGet");
  ASSERT_EQ(sent(), "exchange.promotion.reward");
  EXPECT_EQ(game.server.sent[0].params, json(R"({"telkomselpromotion": "any"})"));
  reply("exchange.promotion.reward", json(R"({"reward": [{"type": 7, "value": {"id": 31, "num": 1200}}]})"));
  // One was held and 1200 are granted.
  EXPECT_EQ(game.data["items"]["31"]["count"], 1201);
  // The reward window has taken the place of the note.
  ASSERT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(player.text("m_nameLabel") + " " + player.text("m_numLabel"), "Sword 1200");
  player.tap("m_okBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(DPlinkActivityNoteViewTest, AfterARefusalThePlayerMayTryAgain) {
  open("any");
  player.tap("m_btnGet");
  refuse("exchange.promotion.reward", "171023");
  EXPECT_EQ(game.hints, std::vector<std::string>{"171023"});
  player.tap("m_btnGet");
  EXPECT_EQ(game.server.sent.size(), 2u);
  reply("exchange.promotion.reward");  // nothing in it
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(DPlinkActivityNoteViewTest, ClosingTheNoteLosesNothing) {
  open("any");
  player.tap("m_btnGet");
  player.tap("m_btnClose");
  open("any");
  player.tap("m_btnGet");
  EXPECT_EQ(game.server.sent.size(), 1u) << "the code is on its way";
  player.tap("m_btnClose");
  // The answer comes after both notes are closed, yet 1 plus 5 are booked.
  reply("exchange.promotion.reward", json(R"({"reward": [{"type": 7, "value": {"id": 31, "num": 5}}]})"));
  EXPECT_EQ(game.data["items"]["31"]["count"], 6);
  EXPECT_EQ(player.text("m_nameLabel"), "Sword");
}

}  // namespace
}  // namespace kingdom
