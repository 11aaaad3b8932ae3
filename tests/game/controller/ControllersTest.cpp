/*
 * Checks several small controllers together: gold and the daily reset, queues, pushes, the war for
 * the throne, lucky days, statuses and logs. Events and pushes go in at one end, and the tests
 * look at the shared tree in game.data, the posted news and the calls made to the game at the
 * other. Several tests send the same push twice or without its data, because a push may come at
 * any time and must then change nothing.
 */
#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "game/HighTech/HighTechController.h"
#include "game/command/DataRecordCmd.h"
#include "game/controller/CLuckdayController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LogController.h"
#include "game/controller/StatusController.h"

namespace kingdom {
namespace {

class ControllersTest : public GameTest {
 protected:
  ControllersTest() {
    // The types of the queues are set apart on purpose: q1 is a 40 and belongs to high tech, q2 is
    // a 41 and does not.
    game.data = json(R"({"player": {"uid": "7", "gold": 200, "tomorrow_time": 1000},
      "groups": {"saga_tower_science_base": {"r5": {}}}, "queues": {"q1": {"type": 40, "itemId": "r5", "finishTime": 9}, "q2": {"type": 41, "itemId": "m"}}})");
  }
  // Without data the push carries an empty dictionary. A push with no value at all is another case
  // and has its own test below.
  void push(const char* name, const Value& data = Value::dictionary()) { layer->onPushBaseEvent(name, data); }
};

TEST_F(ControllersTest, GoldIsSetOrAddedAndShown) {
  // With false the amount is added: 200 and -30 make 170. The text "50" is read as a number and
  // gives 220.
  GlobalDataCtr::setPlayerGold(-30, false);
  EXPECT_EQ(GlobalDataCtr::getPlayerGold(), 170);
  GlobalDataCtr::setPlayerGold("50", false);
  EXPECT_EQ(GlobalDataCtr::getPlayerGold(), 220);
  push("push.user.gold");
  push("push.user.gold", {{"gold", 0}});
  EXPECT_EQ(GlobalDataCtr::getPlayerGold(), 0);
  // Three of the four steps changed the gold. The push without a gold field posts nothing, while a
  // gold of 0 is a value like any other and is set.
  EXPECT_EQ(posted("city_resources_update").size(), 3u);
}

TEST_F(ControllersTest, TheDailyResetMovesOneDayOnAndTheNextOneIsAlwaysAhead) {
  const struct {
    // A day has 86400 seconds, so the reset after 1000 is 87400. At exactly 1000 tomorrow is still
    // 1000, but the next reset must lie ahead. At 200000 tomorrow has moved on by one day, while
    // the next reset takes three: 1000 + 3 * 86400 = 260200.
    std::int64_t now, tomorrow, next;
  } cases[] = {{999, 1000, 1000}, {1000, 1000, 87400}, {1001, 87400, 87400}, {200000, 87400, 260200}};
  for (const auto& c : cases) {
    game.clocks.setServer(c.now);
    EXPECT_EQ(GlobalDataCtr::getTomorrowTime(), c.tomorrow) << c.now;
    EXPECT_EQ(GlobalDataCtr::getNextReset(), c.next) << c.now;
  }
}

TEST_F(ControllersTest, QueuesEndWhereTheyBelong) {
  // The event gives the wrong type for both queues. The type stored with the queue decides, so q1
  // ends as high tech and q2 does not.
  fire("end_finish_queue", {{"uuid", "q1"}, {"type", 41}});
  fire("end_finish_queue", {{"uuid", "q2"}, {"type", 40}});
  fire("end_finish_queue", {{"uuid", "unknown"}});
  // An event with an error code posts nothing, as the single entry for shortenedNews shows further
  // down.
  fire("end_CD_queue", {{"type", 40}, {"errorCode", "E1"}});
  EXPECT_EQ(posted(HighTechController::finishedNews), json(R"(["r5"])"));
  fire("end_CD_queue", json(R"({"type": 40, "itemObj": {"science": {"id": "r5"}}})"));
  EXPECT_EQ(posted(HighTechController::shortenedNews), json(R"(["r5"])"));
  fire("end_cancel_queue", json(R"({"type": 40, "science": {"id": "r5"}})"));
  EXPECT_EQ(posted(HighTechController::cancelledNews), json(R"(["r5"])"));
  push("push.gemeral.useskill.equip", {{"queueId", "q1"}, {"updateTime", 5000}});
  // The push gives milliseconds and the queue keeps seconds, so 5000 becomes 5.
  EXPECT_EQ(game.data["queues"]["q1"]["finishTime"].integer(), 5);
  push("push.gemeral.useskill.equip", {{"queueId", "q1"}, {"updateTime", 0}});
  // 0 is taken as a time and not as a missing value.
  EXPECT_EQ(game.data["queues"]["q1"]["finishTime"].integer(), 0);
}

TEST_F(ControllersTest, AccountNoticesOfferTheAccountOnlyForOthers) {
  push("push.sub.effect.user", {{"effectUid", "7"}});
  EXPECT_EQ(question(), "9400629");
  game.dialogs.answer(true);
  // A hundred notices must not pile up a hundred dialogs. While one waits, the others are dropped,
  // and after it is answered a new one may open.
  for (int i = 0; i < 100; ++i) push("push.sub.effect.user", {{"effectUid", "8"}, {"effectUserName", "Bo"}});
  EXPECT_EQ(game.dialogs.size(), 1u);
  EXPECT_TRUE(game.dialogs.waiting()->hasCancelButton);
  game.dialogs.answer(false);
  push("push.sub.effect.user", {{"effectUid", "8"}, {"effectUserName", "Bo"}});
  EXPECT_EQ(question(), "9400631(Bo)") << "he plays again";
  game.dialogs.answer(true);
  // Both notices were answered with yes, the player's own and the other's, but only the other's
  // opens a screen.
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ControllersTest, PushesWithoutDataChangeNothing) {
  // Each known push is sent with a null value, so every handler has to cope with having nothing to
  // read.
  for (const auto& name : pushNames()) push(name.c_str(), Value());
  // The names are compared with their case, so this one is unknown and the gold stays at 200.
  push("PUSH.USER.GOLD", {{"gold", 1}});
  EXPECT_EQ(GlobalDataCtr::getPlayerGold(), 200);
  EXPECT_EQ(game.hints, std::vector<std::string>{"167558"});
  EXPECT_EQ(posted("hero_prisoner_info_refresh").size(), 1u);
  EXPECT_EQ(game.notifications.posts.size(), 3u) << "two more tell of tasks that are done, which needs no data";
  EXPECT_FALSE(game.dialogs.waiting());
  EXPECT_EQ(sent(), "");
}

TEST_F(ControllersTest, AChangeOfTheThroneAsksHowTheWarStands) {
  push("push.throne.occupy.change");
  push("push.throne.occupy.change");  // one question is enough
  reply("Get.FightOfKing.Info", {{"king", "Bo"}});
  // The first question has been answered, so this push may ask again. A question that stayed
  // marked as open would block it, and the refusal would have nothing to answer.
  push("push.throne.occupy.change");
  refuse("Get.FightOfKing.Info", "E1");
  // The refused question shows its code and posts no news, so the one answer remains.
  EXPECT_EQ(posted("refresh.kingdomwar.info"), json(R"([{"king": "Bo"}])"));
  EXPECT_EQ(asked("CCCommonUtilsForLua", "flyText"), json(R"(["E1"])"));
}

TEST_F(ControllersTest, WithoutAPlayerThereIsNoGold) {
  game.data = Value::dictionary();
  GlobalDataCtr::setPlayerGold(500);
  EXPECT_EQ(GlobalDataCtr::getPlayerGold(), 0);
  // With no player in the tree there is nothing to set, and no screen is told of a change.
  EXPECT_TRUE(game.notifications.posts.empty());
}

TEST_F(ControllersTest, AHighTechLuckyDayNeedsItsTypeAndTimesLeft) {
  // Type 9 has to be among the day's types and at least one time has to be left. Each condition
  // fails once on its own.
  for (const auto& [type, times, isLucky] : {std::tuple{"9", 1, true}, {"9", 0, false}, {"8", 1, false}}) {
    game.data.set("luckyDayTypes", {{type, true}}).set("luckyDays", times);
    EXPECT_EQ(CLuckdayController::isInHighTechLuckyDay(), isLucky) << type << " " << times;
  }
}

TEST_F(ControllersTest, CitiesHaveNoStatusToShow) {
  const auto& statuses = StatusController::getInstance();
  EXPECT_EQ(statuses.getStatusShowType(), Value(0));
  EXPECT_EQ(statuses.getStatusIcon(), Value(""));
  // Asking with an id gives no value at all, unlike the 0 and the empty text without one.
  EXPECT_FALSE(statuses.getStatusShowType("500"));
}

TEST_F(ControllersTest, LogsWithParametersReachTheStatisticsToo) {
  LogController::postEventLog("plain", Value::dictionary());
  EXPECT_EQ(asked("LogController", "postEventLog"), json(R"(["plain"])"));
  // An empty dictionary counts as no parameters, so the short call is used and the statistics hear
  // nothing.
  EXPECT_FALSE(asked("AppLibHelper", "sendAdjustStatistic"));
  const Value params{{"pos", 2}};
  LogController::postEventLog(LOG_SHOW_GIFT, params);
  // The build code is added to the text that is sent, but logKey is not in it.
  EXPECT_EQ(asked("LogController", "postEventLogWithJstr")[2].text(), R"({"buildCode":"100","pos":2})");
  EXPECT_EQ(asked("AppLibHelper", "sendAdjustStatistic")[0].text(), "ViewPackageInfo");
  // The call writes logKey into the caller's own dictionary, since copies of a Value share their
  // content. Parameters that are used again will still hold it.
  EXPECT_EQ(params["logKey"].text(), "showgift");
  make<DataRecordCmd>(3, Value::list(), Value::list())->send();
  // Empty lists are left out of the request, so the type stands alone.
  EXPECT_EQ(lastSent(), json(R"({"type": 3})"));
  refuse("stat.log", "E1");
  EXPECT_TRUE(game.hints.empty());
}

}  // namespace
}  // namespace kingdom
