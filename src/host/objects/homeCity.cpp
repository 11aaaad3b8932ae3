#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

/// For operations that only have to be asked for: they stand in the host's record of calls.
Value heard(ReferenceHost&, const HostCall&) { return {}; }

/// The home city is on the stage unless the sample data's "scene" names another one.
Value homeCity(ReferenceHost& host, const HostCall&) {
  const Value& scene = host.data["scene"];
  return !scene || scene.integer() != 11 ? Value(make<HostRecord>("ImperialScene")) : Value();
}

const HostOperations city{"ImperialScene",
                          {
                              {"findCanBuildTile",
                               [](ReferenceHost& host, const HostCall& call) -> Value {
                                 const Value& place = host.data["freePlaces"][call[0].text()];
                                 return place ? place : Value(-1);
                               }},
                              {"getInstance", homeCity},
                              {"onMoveToBuildAndPlay", heard},
                              {"onMoveToPos", heard},
                              {"onMoveToSpeBuildAndPlay", heard},
                          }};

const HostOperations scenes{
    "SceneController",
    {
        {"getCurrentLayerByLevel", homeCity},
        {"getCurrentSceneId",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["scene"].integer(); }},
    }};

const HostOperations buildings{"FunBuildController",
                               {
                                   {"getFunbuildForLua",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      const Value& building = host.data["buildings"][call[0].text()];
                                      return building ? Value(make<HostRecord>("FunBuild", building)) : Value();
                                    }},
                                   {"getMaxLvBuildByType",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      return host.data["highestBuildings"][call[0].text()].integer();
                                    }},
                               }};

const HostOperations building{"FunBuild", {{"isUnLock", [](ReferenceHost&, const HostCall& call) -> Value {
                                              return !call.self->getProperty("locked").flag();
                                            }}}};

const HostOperations mainScreen{"UIComponent",
                                {
                                    {"onChatBtnClick", heard},
                                    {"onMailClick", heard},
                                    {"onMoveAndPlay", heard},
                                }};

const HostOperations bag{"LuaController", {{"openBagView", heard}, {"openPopViewInLua", heard}}};
const HostOperations bagFocus{"ToolController", {{"setBagFocusItemId", heard}}};

const HostOperations sounds{
    "SoundController",
    {
        {"playEffects", heard},
        {"sharedSound", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("SoundController"); }},
    }};

const HostOperations guide{
    "PopupViewController",
    {{"getCurrentPopupView", [](ReferenceHost& host, const HostCall&) -> Value { return host.popups.top(); }}}};
const HostOperations opening{"PopupBaseView", {{"isAniComplete", [](ReferenceHost& host, const HostCall&) -> Value {
                                                  return !host.data["screensOpening"].flag();
                                                }}}};

}  // namespace

}  // namespace kingdom
