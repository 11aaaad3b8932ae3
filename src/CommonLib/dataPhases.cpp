// What happens when a player logs in and out: the game's data go to the features, and a purge makes them forget.
//
// The orders are binding. Each name is a function that its feature registers (HostFunction).

#include "CommonLib/LuaCmdController.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

// Run from first to last, each step with the same data. The steps of one feature aren't always
// neighbours: HeroManager.initHeroDataConfigData comes after HighTechController.initServerData, so
// sorting the list by feature would change the order.
constexpr const char* initialData[] = {
    "ImperialSceneLuaManager.initData",
    "HeroManager.initHeroInfoFromXML",
    "HeroManager.initHeroInfo",
    "HeroManager.initPrisonerInfo",
    "HighTechController.initServerData",
    "HeroManager.initHeroDataConfigData",
    "RecallController.initServerData",
    "MirroSelectManager.initMirroConfig",
    "UpdateAnnounceManager.initConfig",
    "AssociationManager.initAssoConfig",
    "ManualManager.initConfig",
    "Vazad6Manager.initConfig",
    "NewbeeCastleController.new",
    "NeutralLandManager.initData",
    "MergeServerManager.initData",
    "FortressController.parseConfig",
    "ArenaController.initData",
    "NewResBattleData.parse",
    "DailyActivityManager.initConfig",
    "DragonWorldCupManager.initConfig",
    "DragonManager.init",
    "DragonActiveSkillManager.initData",
    "GrowthFundController.initData",
    "GoldVowController.initData",
    "NewRecallController.initData",
    "CrossThroneManager.initConfig",
    "ConsumeActivityView.initData",
    "GoldBoxView.initData",
    "BankConfig.init",
};

// These steps get the configuration that comes with their own event, not the log-in data.
constexpr const char* configurationData[] = {
    "DragonManager.initDragonDataConfig", "LiBaoController.initConfigData",
    "EggController.initConfigData",       "CivilizationController.initConfigData",
    "EquipmentController.initConfigData", "CivFortressController.initConfigData",
};

// Steps in this list are called without data of the event.
constexpr const char* preEnterData[] = {"ToolController.initInLua"};

// LuaCmdController comes first, so the commands are logged out before the features forget what
// those commands may refer to. The names are lookup keys and must match the registered ones letter
// for letter, including spellings such as UiCompoentControoller.
constexpr const char* purges[] = {
    "LuaCmdController.purge",        "NpcController.purge",
    "ImperialSceneLuaManager.purge", "HeroManager.purge",
    "LuaActivityController.purge",   "LiBaoController.purge",
    "HighTechController.purge",      "RecallController.purge",
    "MirroSelectManager.purge",      "UiCompoentControoller.purge",
    "UpdateAnnounceManager.purge",   "NDaysQuestController.purge",
    "NeutralLandManager.purge",      "ActivityController.purge",
    "firstPopController.purge",      "MonthCardController.purge",
    "MergeServerManager.purge",      "DragonActiveSkillManager.purge",
    "ToolController.purge",          "FavoriteListController.purge",
    "FortressController.purge",      "QuickEquipmentController.purge",
    "AllianceBossController.purge",  "DeviceAccountManager.purge",
    "DailyActivityManager.purge",    "DragonWorldCupManager.purge",
    "DailyTaskController.purge",     "GrowthFundController.purge",
    "GoldVowController.purge",       "CrossThroneManager.purge",
};

/// A feature that fails keeps no other from its data, nor from forgetting those of a player who has gone.
void ask(const char* step, const Value& data = {}) {
  // Each step has a guard of its own: if the third one throws, the fourth still runs.
  engine().guarded([&] { callGlobal(step, Arguments::of(data)); });
}

// Makes the log-out of the commands reachable by name, so that it can take its place in the list
// of purges like that of a feature.
const HostFunction purgeCommands{"LuaCmdController.purge", &LuaCmdController::logOut};

const HostEvent initData{"on_init_data", [](Value& data, const std::string&) {
                           MyPrint("on_init_data");
                           // Without data no step runs, so the features stay as they were.
                           if (!data) return;
                           for (const char* step : initialData) ask(step, data);
                         }};

// Unlike the log-in data, the configuration isn't tested here: the steps run even when it is
// empty, and have to cope with that themselves.
const HostEvent initConfigData{"onInitConfigData", [](Value& data, const std::string&) {
                                 for (const char* step : configurationData) ask(step, data);
                               }};

const HostEvent preEnterGame{"on_init_preEnterGame_data", [](Value&, const std::string&) {
                               MyPrint("on_init_preEnterGame_data");
                               for (const char* step : preEnterData) ask(step);
                             }};

// Closes the log-in once the data are there. Unlike the other phases it mixes feature steps with a
// host call, a direct function call and a notification, so its order is written out here instead
// of standing in a list.
const HostEvent dataInitEnd{"data_init_end", [](Value&, const std::string&) {
                              ask("ActivityBankController.getInvestBankState");
                              ask("TriggerEventUtils.triggerMonsterProGet");
                              host("CCCommonUtilsForLua").call("fixFuncCorrelationEffNum");
                              functionOpenKeyInit();
                              ask("UiCompoentControoller.setInitData");
                              ask("DragonActiveSkillManager.startRequestData");
                              // Posted in the middle on purpose of order: setInitData and
                              // startRequestData have been called before anybody hears it, while
                              // the chapter list and CivFortressController.initDataEnd follow
                              // after it.
                              CCSafeNotificationCenter::postNotification("notify_data_init_end");
                              ask("ChapterController.sendGetChapterList");
                              ask("CivFortressController.initDataEnd");
                            }};

// Runs the purges in their order, then drops the managers that last until log-out. A step that
// fails stops neither the later ones nor the dropping.
const HostEvent purge{"purge_controller", [](Value&, const std::string&) {
                        MyPrint("");
                        for (const char* step : purges) ask(step);
                        // Last, because a purge step may still need to reach one of these
                        // managers; dropped earlier, it would be gone by then.
                        dropManagers(Lasts::UntilLogOut);
                      }};

}  // namespace

}  // namespace kingdom
