/*
 * Shows the home city as a node with one map inside and moves that map to imitate a camera. Calls
 * on the city go to askHost with the city as self, and the operations below cast self back to
 * HomeCity. The plain record that shownCity gives when no city is on the stage fails that cast, so
 * it has no touch layer and ignores moves.
 */
#include "host/objects/homeCity.h"

#include "game/utility/gameConst.h"
#include "host/border.h"
#include "host/objects/answers.h"

namespace kingdom {

HomeCity::HomeCity() {
  // shownCity finds the city by this name.
  setName("homeCity");
  addChild(map);
  look({}, 0, 1);
}

Value HomeCity::call(std::string_view operation, const Arguments& arguments) {
  return askHost({kind(), operation, arguments, this});
}

void HomeCity::look(Point target, double seconds, double zoom) {
  const Size screen = engine().getScreenSize();
  // The target is scaled before it is subtracted: on a screen 1000 wide, x 300 at zoom 2 puts the
  // map at 500 - 600 = -100, and the point appears at -100 + 600 = 500.
  const Point place{screen.width / 2 - target.x * zoom, screen.height / 2 - target.y * zoom};
  // An earlier move still running would pull the map elsewhere.
  map->stopAllActions();
  map->runAction(spawn({moveTo(seconds, place), scaleTo(seconds, zoom)}));
}

Value shownCity(const ReferenceHost& host) {
  if (host.data["scene"].integer() == SCENE_ID_WORLD) return {};
  const auto city = engine().scene().find("homeCity");
  return city ? Value(city) : Value(make<HostRecord>("ImperialScene"));
}

namespace {

const HostOperations scene{
    "ImperialScene",
    {
        {"getTouchLayer",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const auto* city = dynamic_cast<HomeCity*>(call.self);
           return city ? Value(city->getMap()) : Value();
         }},
        {"getYPViewport", instance("YPViewport")},
        {"onMoveToPos",
         [](ReferenceHost&, const HostCall& call) -> Value {
           auto* city = dynamic_cast<HomeCity*>(call.self);
           if (city) city->look({call[0].number(), call[1].number()}, call[3].number(), call[4].number());
           return {};
         }},
    }};

const HostOperations player{"CCCommonUtilsForLua", {{"RACETYPE", entry("race")}}};

}  // namespace

}  // namespace kingdom
