/*
 * Keeps one table from module path to start function and runs those functions in a fixed order.
 * The table is built on first use with a row for every path of the start-up order, so static
 * objects in any translation unit can register, whatever order those are initialised in.
 * Registering fills or replaces a row, marking only adds one, and a module counts as loaded as
 * soon as it has a row. Starting walks the order, not the table, so a function registered under a
 * path outside that order is kept but not run here.
 */
#include "CommonLib/modules.h"

#include <map>

namespace kingdom {

namespace {
/// What each module does when the layer starts, if anything. Those of the start-up order are always there.
auto& modules() {
  static auto all = [] {
    std::map<std::string, std::function<void()>, std::less<>> known;
    // Indexing inserts the path with an empty function: the module counts as loaded but has
    // nothing to run.
    for (const auto& path : startUpOrder()) known[path];
    return known;
  }();
  return all;
}
}  // namespace

RegisterModule::RegisterModule(std::string path, std::function<void()> start) {
  // A second registration of the same path replaces the function of the first.
  modules()[std::move(path)] = std::move(start);
}

// A function that is already registered stays, since try_emplace leaves an existing row alone.
void markModule(std::string path) { modules().try_emplace(std::move(path)); }

bool isModuleLoaded(std::string_view path) { return modules().contains(path); }

const std::vector<std::string>& startUpOrder() {
  static const std::vector<std::string> order{
      "game.utility.gameConst",
      "debugSign",
      "initLib",
      "CommonLib.commonPlus",
      "game.utility.soundConst",
      "CommonLib.externPlus",
      "CommonLib.LuaCmdController",
      "CommonLib.LuaCommandBase",
      "CommonLib.commonBaseFunc",
      "CommonLib.global_func",
      "game.controller.TriggerEventUtils",
      "CommonLib.pushBaseEvent",
      "CommonLib.worldMapViewForLua",
      "game.hero.hero_global_func",
      "game.controller.GlobleDataControoller",
      "game.controller.LiBaoController",
      "game.LiBao.MonthCard.MonthCardController",
      "game.HighTech.HighTechController",
      "game.controller.QueueController",
      "game.controller.StatusController",
      "game.controller.LuaActivityController",
      "game.controller.CLuckdayController",
      "game.ImperialScene.ImperialNpc",
      "game.ImperialScene.ImperialSceneLuaManager",
      "game.ImperialScene.ImperialScene",
      "game.WorldMapView.WorldMapView",
      "game.recall.RecallController",
      "game.controller.ActivityController",
      "game.controller.ToolController",
      "game.controller.EquipmentController",
      "game.controller.UiCompoentControoller",
      "game.UIComponent.UIComponent",
      "game.NeutralLand.NeutralLandManager",
      "game.MergeServer.MergeServerManager",
      "game.dragon.DragonGlobalFunc",
      "game.fortress.FortressController",
      "game.controller.LogController",
      "game.WorldMapView.FavoriteListController",
      "game.WorldMapView.WorldController",
      "game.NewDragon.DragonConst",
      "game.Arena.ArenaController",
      "game.utility.effectValue",
      "game.NewDragon.DragonManager",
      "game.NewDragon.DragonActiveSkillManager",
      "game.controller.DailyTaskController",
      "game.hero.HeroManager",
      "game.controller.ChapterController",
      "game.controller.EggController",
      "game.controller.DataController",
      "game.Bank_new.BankController",
      "game.ThreeYearsActivity.ActivityTYController",
      "game.WorldMapView.LuaWorldController",
      "game.LiBao.GrowthFundController",
      "game.LiBao.GoldVow.GoldVowController",
      "game.activity.NewRecall.NewRecallController",
      "game.civilization.CivilizationController",
      "game.CivFortress.CivFortressController",
      "game.utility.utilityFunc",
      "game.utility.gameCommonFunc",
      "guiCommon2",
      "actMainPlus",
  };
  return order;
}

void startModules() {
  for (const auto& path : startUpOrder()) {
    // The function is copied, so it may register its own path again while it runs. Rows with an
    // empty function are passed over.
    if (const auto start = modules()[path]) start();
  }
}

}  // namespace kingdom
