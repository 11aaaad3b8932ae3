/*
 * Adds a layer to the home city that hangs decorations, boxes and figures on the scene's own touch
 * layer and steers the scene's camera. Work is started by onEnter and by notifications, for which
 * the constructor sets up observers. ImperialSceneLuaManager decides which areas are open, and the
 * layer asks it anew whenever it sets the camera's bounds or the building site. When the server
 * opens an area, the manager posts "hero_scene_opened" or "left_scene_opened", and the layer
 * starts the matching show.
 */
#include "game/ImperialScene/CityScene.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "game/CommonPopup/goldBox.h"
#include "game/ImperialScene/ImperialSceneLuaManager.h"
#include "game/ImperialScene/NpcController.h"
#include "game/ImperialScene/TreasureBoxes.h"
#include "game/ImperialScene/cityDecorations.h"
#include "game/ImperialScene/openingShows.h"
#include "game/activity/57153/ActivityGoldBox.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/game.h"

namespace kingdom {

namespace {

const HostEvent created{"on_ImperialScene_init", [](Value& scene, const std::string&) {
                          if (const auto node = scene.object<Node>()) CityScene::addTo(node);
                        }};

ImperialSceneLuaManager& areas() { return ImperialSceneLuaManager::getInstance(); }

/// How far the city reaches to the left.
double leftWidth(std::int64_t race) {
  using namespace ImperialData;
  // Race 0 gets the full width whatever is open. For other races an opened branch city counts only
  // while the main building's level still reaches it; otherwise the hero hall decides between two
  // widths for race 1 and two for the rest.
  if (race == 0 || (areas().isLeftSceneOpened() && areas().reachesBranchCity())) return LeftSceneWidth;
  const bool hasHeroHall = isFunOpenByKey("hero_building") && areas().reachesHeroHall() && areas().reachesBranchCity();
  if (race == 1) return hasHeroHall ? Race1HeroSceneWidth : Race1SceneInitWidth;
  return hasHeroHall ? Race2HeroSceneWidth : Race2SceneInitWidth;
}

}  // namespace

void CityScene::addTo(const Ref<Node>& scene) {
  const auto map = scene->call("getTouchLayer", {}).object<Node>();
  if (!map) return;
  const auto race = host("CCCommonUtilsForLua").call("RACETYPE").integer();
  // The bounds can be set only after the layer was added, because boundCamera finds the camera
  // through the parent.
  scene->add(make<CityScene>(map, race))->boundCamera();
}

CityScene::CityScene(Ref<Node> map, std::int64_t race) : map(std::move(map)), race(race) {
  // Made once and afterwards only emptied and refilled, so the reference from buildingSite() stays
  // good as long as the layer lives.
  site = this->map->add(make<Node>(), 2030);
  if (race == 0) {
    decorateCity(*this->map);
    add(make<TreasureBoxes>(this->map));
  }
  add(make<Observer>("msg_config_ypviewport", [this](const Value&) { boundCamera(); }));
  add(make<Observer>("msg_update_create_building", [](const Value& building) {
    if (building.integer() == FUN_BUILD_MAIN_CITY_ID) areas().checkAndOpenLeftScene();
  }));
  add(make<Observer>("hero_scene_opened", [this](const Value&) { showOpening(*this); }));
  add(make<Observer>("left_scene_opened", [this](const Value&) {
    isFunOpenByKey("hero_building") ? showBranchCity(*this) : showOpening(*this);
  }));
  add(make<Observer>("notify_data_init_end", [this](const Value&) { loadingEnded(); }));
}

void CityScene::onEnter() {
  createGoldBoxNpc();
  // With the next frame the player sees the city.
  runAction(callFunc([this] {
    // This must precede boundCamera, which reads the state taken over here. It also precedes
    // setIsFirst, so that on a first visit isPlayerFree still holds back the request for a new
    // area.
    lookForNews();
    boundCamera();  // an area may have opened while the player was away
    host("FunBuildController").call("setIsFirst", true);
    showBuildingSite();
  }));
}

void CityScene::loadingEnded() {
  lookForNews();
  boundCamera();
  createGoldBoxNpc();
}

void CityScene::lookForNews() {
  // The state from log-in has to be taken over first, or the question below would be answered from
  // the old one.
  areas().setBranchOpenType();
  if (areas().isLeftSceneOpened()) {
    NpcController::getInstance().getNpcRwd();
  } else {
    areas().checkAndOpenLeftScene();
  }
}

void CityScene::createGoldBoxNpc() {
  constexpr int tag = 57153;
  // Both onEnter and loadingEnded come here, so the earlier figure goes first. This stands before
  // the check of the time, so a figure left from before the end disappears too.
  map->removeChildByTag(tag);
  if (DragonWorldCupManager::isDragonGlobalServer() || getWorldTime() >= goldBoxRewardEnd()) return;
  const auto figure = make<ActivityGoldBox>(race);
  map->addChild(figure, figure->getZOrder(), tag);
}

void CityScene::boundCamera() {
  using namespace ImperialData;
  const Value camera = getParent()->call("getYPViewport", {});
  const double left = leftWidth(race);
  // The list holds the left and bottom edges, then width and height. With 1000 to the left and
  // 2000 to the right, it starts at -1000 and is 3000 wide.
  if (camera)
    camera.call("setWorldBound",
                Value::list({-left, -BottomSceneHeight, left + RightSceneWidth, TopSceneHeight + BottomSceneHeight}));
}

void CityScene::moveCamera(Point target, double seconds) {
  constexpr int smoothly = 2;
  const double zoom = CCCommonUtilsForLua::isIosAndroidPad() ? 1 : 0.6;
  getParent()->call("onMoveToPos", Arguments::of(target.x, target.y, smoothly, seconds, zoom, true));
}

void CityScene::showBuildingSite() {
  site->removeAllChildren();
  if (race == 0 && areas().isNextAreaInWork()) addScaffolding(*site);
}

}  // namespace kingdom
