#include "CommonLib/LuaCmdController.h"
#include "CommonLib/LuaCommand.h"
#include "CommonLib/hostEvents.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

std::string order;
/// Stands for features that take part in a phase.
struct Step {
  Step(const char* name, const char* mark) : function(name, [mark] { order += mark; }) {}
  StandInFunction function;
};
// "last" stands first here but is expected third. The order in the tests must therefore come from
// the layer, not from this table.
const Step steps[] = {{"CrossThroneManager.initConfig", "last "},
                      {"HeroManager.initHeroInfo", "heroes "},
                      {"ImperialSceneLuaManager.initData", "city "},
                      {"ChapterController.sendGetChapterList", "chapters "},
                      {"CrossThroneManager.purge", "purged "}};
bool isBroken = false;
const auto failing = [] {
  if (isBroken) throw Error("broken");
};
const StandInFunction broken[] = {{"ManualManager.initConfig", failing}, {"MirroSelectManager.purge", failing}};

using DataPhasesTest = GameTest;

TEST_F(DataPhasesTest, APlayerLogsInOutAndInAgain) {
  order.clear();
  for (int login = 0; login < 2; ++login) {
    fire("on_init_data", {{"uid", "7"}});
    fire("onInitConfigData");
    fire("on_init_preEnterGame_data");
    fire("data_init_end");
    const auto asks = [&] { return game.callsOf("CCCommonUtilsForLua", "isFunOpenByKey").size(); };
    const auto before = asks();
    isFunOpenByKey("bank");
    isFunOpenByKey("bank");
    EXPECT_EQ(asks(), before + 1) << "switches are kept while logged in";
    bool answered = false;
    // The reply comes after the purge, when the player who asked is gone, so the callback must
    // stay silent.
    LuaCommand::create("late", [&](const Value&) { answered = true; })->send();
    fire("purge_controller");
    fire("lua_cmd_back", {{"cmd", "late"}});
    EXPECT_FALSE(answered);
    isFunOpenByKey("bank");
    isFunOpenByKey("bank");
    // One question while logged in and two after the purge, since nothing is kept then: before + 1
    // + 2.
    EXPECT_EQ(asks(), before + 3);
  }
  EXPECT_EQ(order, "city heroes last chapters purged city heroes last chapters purged ");
  EXPECT_EQ(posted("notify_data_init_end").size(), 2u);
  // Without data the event must start no phase, so the last mark is still that of the purge.
  fire("on_init_data", Value());
  EXPECT_TRUE(order.ends_with("purged "));
}

TEST_F(DataPhasesTest, AFeatureThatFailsKeepsNoOtherFromItsData) {
  order.clear();
  isBroken = true;
  fire("on_init_data", {{"uid", "7"}});
  fire("purge_controller");
  isBroken = false;
  // "chapters" is missing because the later events of the log-in are not fired here, not because
  // of the failures.
  EXPECT_EQ(order, "city heroes last purged ");
  EXPECT_EQ(errors, (std::vector<std::string>{"broken", "broken"}));
  errors.clear();
}

struct Diary : Singleton<Diary> {
  std::string page;
};
struct Rules : Singleton<Rules, Lasts::UntilEnd> {
  std::string first;
};

TEST_F(DataPhasesTest, TheNextPlayerFindsNothingOfTheOneBeforeHim) {
  for (int login = 0; login < 2; ++login) {
    EXPECT_EQ(Diary::getInstance().page, "");
    Diary::getInstance().page = "Dear diary";
    Rules::getInstance().first = "No cheating";
    fire("purge_controller");
  }
  EXPECT_EQ(Rules::getInstance().first, "No cheating");
  // Singletons that last until the end outlive each purge and go only with the layer.
  layer = nullptr;
  EXPECT_FALSE(Rules::exists());
}

}  // namespace
}  // namespace kingdom
