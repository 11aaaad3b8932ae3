#include "game/utility/gameConst.h"
#include "host/objects/answers.h"
#include "host/objects/homeCity.h"

namespace kingdom {

namespace {

/// The layers of the stage, from the back; the scene itself is the first.
Value layer(ReferenceHost& host, const HostCall& call) {
  const int level = static_cast<int>(call[0].integer());
  if (level == LEVEL_SCENE) return shownCity(host);
  const std::string name = "layer " + std::to_string(level);
  if (const auto shown = engine().scene().find(name)) return shown;
  const auto layer = engine().scene().add(make<Node>(), level);
  layer->setName(name);
  return layer;
}

const HostOperations sceneController{
    "SceneController",
    {
        {"getCurrentLayerByLevel", layer},
        {"getCurrentSceneId",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["scene"].integer(); }},
        {"gotoScene", heard},
    }};

}  // namespace

}  // namespace kingdom
