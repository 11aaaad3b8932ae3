/*
 * Plays the shows for a newly opened area as timed actions on the city layer. Both shows go
 * through start(), which widens the camera's bounds, sends the camera off and blocks touches,
 * while the sequence passed to it waits for the camera to arrive.
 */
#include "game/ImperialScene/openingShows.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/ImperialScene/CityScene.h"
#include "screen/game.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr Point newArea{100, 1332.9};

/// Keeps all touches from the game while the player watches.
class TouchMask : public Node {
 public:
  TouchMask() { setTouchEnabled(true); }
  bool onTouchBegan(Point) override { return true; }
};

void start(CityScene& city, Ref<Action> show) {
  constexpr int aboveAll = 8;
  // The bounds come first, so that the new area lies within the camera's reach when it moves.
  city.boundCamera();
  city.moveCamera(newArea, 4);
  city.runAction(std::move(show));
  const bool isWatched = host("PopupViewController").call("getCurrViewCount").integer() == 0;
  const auto layer = host("SceneController").call("getCurrentLayerByLevel", aboveAll).object<Node>();
  // With a popup open the show runs without a mask. The mask lasts 11 seconds, longer than either
  // show, and then removes itself.
  if (isWatched && layer) layer->add(make<TouchMask>())->runAction(sequence({delay(11), removeSelf()}));
}

void rainCrowns(CityScene& city) {
  city.showBuildingSite();
  const auto crowns = addParticles(city.buildingSite(), "CrownDown_", 1, 7);
  crowns->setPosition(-25.1, newArea.y);
  crowns->setScale(2);
}

void callSoldiers(CityScene& city) {
  city.showBuildingSite();
  city.moveCamera({-400, 1000}, 3);
  CCSafeNotificationCenter::postNotification("msg_sqersoldier_animation", 100);
  playSound("city_train");
}

void lightFireworks() { CCSafeNotificationCenter::postNotification("showFirework", {{"itemId", 200680}}); }

}  // namespace

void showOpening(CityScene& city) {
  // The first delay equals the camera's flight of 4 seconds. Crowns follow at 4, soldiers at 4.5
  // and fireworks at 7.5, just as the second flight of 3 seconds ends. The steps hold a reference,
  // so the city must outlive them.
  start(city, sequence({delay(4), callFunc([&city] { rainCrowns(city); }), delay(0.5),
                        callFunc([&city] { callSoldiers(city); }), delay(3), callFunc(lightFireworks)}));
}

void showBranchCity(CityScene& city) {
  start(city, sequence({delay(4), callFunc([&city] {
                          city.showBuildingSite();
                          city.moveCamera({-1400, 2000}, 3);
                          playSound("city_train");
                        })}));
}

}  // namespace kingdom
