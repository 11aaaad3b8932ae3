/*
 * Takes the player from an offered way of getting an item to the place it names. goToItemWay picks
 * a route by the type of the way, and the small helpers above it close popups and then open a host
 * screen, a panel, a building or the map. A helper that can refuse with a hint tests its condition
 * before it closes anything, so the window with the offer is still there after a refusal. Using an
 * item goes through useTool instead and closes nothing here.
 */
#include "game/CommonPopup/itemJumps.h"

#include "CommonLib/externPlus.h"
#include "game/CommonPopup/toolUse.h"
#include "game/NewDragon/DragonController.h"
#include "game/controller/ActivityController.h"
#include "game/utility/gameConst.h"
#include "game/utility/jumpToTarget.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* notYetOpen = "169042";

// When the offer was opened over "DragonInfo_New", only the top popup goes, so that screen stays
// below the new one. From anywhere else all popups are closed.
void openNamed(const ItemJump& jump, const char* screen) {
  jump.fromView == "DragonInfo_New" ? closeTopPopup() : closeAllPopups();
  openHostScreen(screen);
}

void openNamedIf(bool isOpen, const ItemJump& jump, const char* screen, const char* refusal = notYetOpen) {
  isOpen ? openNamed(jump, screen) : hint(getLang(refusal));
}

// The id refers into the jump, which ends with goToItemWay, so the callback keeps its own copy.
// One id goes to a dialog that asks for the number; the others are used one at a time.
void useItem(const std::string& itemId) {
  constexpr const char* usedInNumbers = "200380";
  if (itemId == usedInNumbers) return askHowManyToUse(itemId);
  useTool(itemId, [itemId] { host("ToolController").call("useTool", wholeNumber(itemId), 1, true, false); });
}

void goToBuilding(std::int64_t type, const Value& isSpecial = {}) {
  closeAllPopups();
  host("FunBuildController").call("moveToBuildByBuildType", type, isSpecial);
}

void goToDragonTower() {
  // A highest level of 0 means that no tower stands yet, and then there is nothing to move to.
  const bool isBuilt = host("FunBuildController").call("getMaxLvBuildByType", FUN_BUILD_DRAGON_TOWER).integer() != 0;
  isBuilt ? goToBuilding(FUN_BUILD_DRAGON_TOWER) : hint(getLang(notYetOpen));
}

void goToDragon(const ItemJump& jump) {
  // Without "dragon_lua" the older way through a host screen is taken. With it the popups close in
  // either case, but the panel opens only if there is an active dragon.
  if (!isFunOpenByKey("dragon_lua")) return openNamed(jump, "DragonIntimacyView");
  closeAllPopups();
  if (DragonController::getActiveDragonInfo()) openPanel("game.NewDragon.DragonMainView");
}

void goToAllianceTasks(const ItemJump& jump) {
  if (host("CCCommonUtilsForLua").call("isKuaFu").flag()) return hint(getLang("102531"));
  const Value needed = host("AllianceDailyController").call("getInstance").getProperty("conditionPublishLevel");
  // The needed level also fills the place in the hint: with 10 needed, a city at level 9 is
  // refused and told 10.
  if (cityLevel() < needed.integer()) return hint(getLang("134068", needed));
  openNamed(jump, "AllianceDailyPublishView");
}

void goToActivity(const std::string& id) {
  if (!ActivityController::isActivityOpen(id)) return hint(getLang("105801"));
  closeAllPopups();
  ActivityController::shouActUIById(id);
}

void goToWorldMap() {
  closeAllPopups();
  // For a player who is already in the world, closing the popups is enough to show the map.
  if (!isInWorld()) host("SceneController").call("gotoScene", int{SCENE_ID_WORLD});
}

void closeAllAndOpen(const char* panel) {
  closeAllPopups();
  openPanel(panel);
}

void openBag(int page) {
  closeAllPopups();
  host("LuaController").call("openBagView", page);
}

}  // namespace

// The switch has no default, so a type without a case does nothing and leaves the window open.
void goToItemWay(ItemJump jump) {
  switch (jump.way.type) {
    case ItemGetType::UseItem: return useItem(jump.way.para1);
    case ItemGetType::GoldExchange: return openNamed(jump, "GoldExchangeView_NEW");
    case ItemGetType::DragonTower: return goToDragonTower();
    case ItemGetType::Activity:
      closeAllPopups();
      host("ActivityController").call("openActivityView");
      return;
    case ItemGetType::Merchant: return openNamedIf(cityLevel() >= 6, jump, "MerchantView");
    case ItemGetType::Store: return openBag(1);
    case ItemGetType::DragonExplore: return goToDragon(jump);
    case ItemGetType::HeroBuyFragment:
      // Only the top popup closes here, whatever fromView says.
      closeTopPopup();
      openPanel("game.hero.HeroBuyFragmentView", {{"heroId", jump.param}});
      return;
    // The building type comes as text and is turned into a number. Just the exact text "1" marks a
    // special building.
    case ItemGetType::JumpToBuild: return goToBuilding(wholeNumber(jump.way.para1), jump.way.para2 == "1");
    case ItemGetType::OpenDailyActivity: return closeAllAndOpen("game.Tavern.DailyActiveView");
    case ItemGetType::JumpToWorld: return goToWorldMap();
    case ItemGetType::OpenHeroTowerHomeView:
      return openNamedIf(CCCommonUtilsForLua::isHeroChallengeOpen(), jump, "HeroTowerHomeView");
    case ItemGetType::DragonBag: return openNamedIf(isFunOpenByKey("dragon_friendship"), jump, "DragonBagView");
    case ItemGetType::AllianceTreasure: return goToAllianceTasks(jump);
    case ItemGetType::AllianceQuest: return openNamed(jump, "AllianceQuestView");
    case ItemGetType::StoreBagView: return openBag(0);
    case ItemGetType::ActivityView: return goToActivity(jump.way.para1);
    case ItemGetType::AllianceShop:
      return openNamedIf(playerRecord().call("isInAlliance").flag(), jump, "AllianceShopView", "132360");
    case ItemGetType::KingdomLiBao:
      closeAllPopups();
      return openHostScreen("KingsGiftView", {{"serverId", playerRecord().getProperty("selfServerId").text()}});
    case ItemGetType::HeroGetRolate:
      // While the roulette is closed this way does nothing at all: no hint, and the popups stay.
      if (isFunOpenByKey("hero_roulette")) closeAllAndOpen("game.hero.NewUI.HeroGetRotateView");
      return;
    case ItemGetType::CivPrestage:
      closeAllPopups();
      PopupViewController::addPopupInView(createScreen("game.civilization.prestige.CivilizationDonateView"), true);
      return;
    case ItemGetType::CivShop: return closeAllAndOpen("game.civilization.prestige.CivilizationShopView");
  }
}

}  // namespace kingdom
