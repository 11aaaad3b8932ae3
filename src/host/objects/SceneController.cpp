#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The home city is on the stage unless the sample data's "scene" names another one.
Value homeCity(ReferenceHost& host, const HostCall&) {
  const Value& scene = host.data["scene"];
  return !scene || scene.integer() != 11 ? Value(make<HostRecord>("ImperialScene")) : Value();
}

const HostOperations sceneController{
    "SceneController",
    {
        {"getCurrentLayerByLevel", homeCity},
        {"getCurrentSceneId",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["scene"].integer(); }},
        {"gotoScene", heard},
    }};

}  // namespace

}  // namespace kingdom
