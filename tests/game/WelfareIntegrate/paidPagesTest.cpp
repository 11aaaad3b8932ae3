// The pages of the welfare centre on which something is bought.

#include "GameFixture.h"
#include "engine/Label.h"
#include "game/WelfareIntegrate/specialGiftPackage/integrateSpeGiftPackView.h"
#include "value/Json.h"

namespace kingdom {
namespace {

// Opens the dragon pack's page inside the welfare centre and feeds it the server's answers by
// hand.
class DragonGiftPageTest : public GameTest {
 protected:
  DragonGiftPageTest() {
    game.data = json(R"({
      "texts": {"164234": "Claim", "164236": "Claimed", "108805": "Missed", "9401347": "Later", "9401203": "Dragon"},
      "packs": [{"id": "dragon", "type": "3", "dollar": "4.99", "end": "1060000"}]
    })");
    // The clock is set before the pack is pushed, so that the pack's end still lies ahead, and the
    // window opens only once the pack is known.
    game.clocks.setWorld(1000);
    fire("onPush_insertNewLibao", game.data["packs"].copy());
    place("WelfareIntegrateMainView", "m_headTableView", {0, 740}, {640, 100});
    place("WelfareIntegrateMainView", "m_contentNode", {0, 0}, {640, 840});
    layouts["WelfareIntegrateMainCell"].size = Size{160, 100};
    layouts["integrateDragonGiftCell"].size = Size{640, 100};
    openPanel("game.WelfareIntegrate.WelfareIntegrateMainView");
  }
  // Plays the server's answer for the whole page. Days are numbered from 0 to 6 and sent as text;
  // taken lists the days already claimed.
  void tell(int today, bool isBought, const char* taken = "[]") {
    Value days = Value::list();
    for (int day = 0; day < 7; ++day)
      days.add(
          {{"day", std::to_string(day)}, {"rewards", json(R"([{"type": 7, "value": {"id": "11", "num": 1500}}])")}});
    reply("userpayreward.info", {{"curDay", std::to_string(today)},
                                 {"exchangeId", "dragon"},
                                 {"isBuy", isBought ? "1" : "0"},
                                 {"confArr", days},
                                 {"acceptArr", json(taken)}});
  }
  // Sums up the seven buttons by their first two letters, with a ! where one is enabled. Button 1
  // is day 0. Claim and Claimed both give Cl, so a test must look for the full word to tell them
  // apart.
  std::string buttons() {
    std::string row;
    for (int i = 1; i <= 7; ++i) {
      const std::string name = "m_getButton#" + std::to_string(i);
      row += player.text(name).substr(0, 2) + (player.isEnabled(name) ? "! " : " ");
    }
    return row;
  }
};

TEST_F(DragonGiftPageTest, EachDayIsForItselfOnceThePackIsBought) {
  tell(2, false);
  EXPECT_EQ(buttons(), "Mi Mi Cl La La La La ");
  EXPECT_TRUE(player.sees("1,500"));
  EXPECT_FALSE(player.sees("m_questTipNum"));
  player.tap("$4.99");
  player.tick(1);
  // The missed days 0 and 1 stay missed after the purchase; only today's button, the third,
  // becomes enabled.
  tell(2, true);
  EXPECT_FALSE(player.sees("m_buyButton"));
  EXPECT_EQ(buttons(), "Mi Mi Cl! La La La La ");
  EXPECT_EQ(player.text("m_questTipNum"), "1");
  player.tap("Claim");
  EXPECT_EQ(buttons(), "Mi Mi Cl La La La La ") << "until it is answered";
  reply("userpayreward.accept", json(R"({"day": "2", "reward": [{"type": 5, "value": 1}]})"));
  EXPECT_TRUE(player.sees("Claimed"));
  EXPECT_FALSE(player.sees("m_questTipNum"));
}

// Puts the gift page straight into a plain window, without the welfare centre around it.
class SpeGiftPackPageTest : public GameTest {
 protected:
  // drawPages goes into k4 of row 99032 and lists the pages that have a draw, parted by
  // semicolons. The page shown is 0, so "0;2" includes it and "1" does not.
  void open(const char* drawPages) {
    game.data = json(R"({"texts": {"9400599": "Draws {0}"}, "groups": {"luck_draw": {"a": {"icon": "logs"}}}})");
    game.data.set("rows", {{"99032", {{"k4", drawPages}}}});
    place("integrateSpeGiftPackView", "m_stageListNode", {0, 400}, {640, 230});
    openWindow("game.sample.SampleMainView");
    game.popups.top()->add(make<integrateSpeGiftPackView>(Size{640, 700}));
    reply("sevenday.info", json(R"({"drawcount": "3", "luckdrawcofig": [{"id": "a"}],
                                    "datas": [{"stage": "1", "exchangeid": "p", "dollar": "2", "item": "11;1"}]})"));
  }
};

TEST_F(SpeGiftPackPageTest, ShowsTheDrawOfTheFirstPage) {
  open("0;2");
  EXPECT_TRUE(player.sees("Draws 3"));
  player.tap("m_btnDrawReward");
  EXPECT_EQ(lastSent(), json(R"({"page": 0})"));
  game.notifications.post("SevenDayPayFinish");
  EXPECT_EQ(question(), "E100076");
  // A finished payment makes the page ask for its data again, hence the second sevenday.info after
  // the draw.
  EXPECT_EQ(sent(), "sevenday.info sevenday.lucky.draw sevenday.info");
}

TEST_F(SpeGiftPackPageTest, IsBareWithoutADraw) {
  open("1");
  EXPECT_FALSE(player.sees("m_rotateNode"));
}

}  // namespace
}  // namespace kingdom
