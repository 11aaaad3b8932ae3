#include "CommonLib/FeatureLayer.h"

#include <ctime>

#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/modules.h"
#include "CommonLib/print.h"
#include "engine/pictures.h"
#include "host/border.h"
#include "script/Runtime.h"

namespace kingdom {

namespace {

const RegisterModule debugSign{"debugSign", [] {
                                 const auto& files = engine().files;
                                 if (files.isFileExist(files.getWritablePath() + "lua_debug_file_sign")) LUA_DEBUG = 1;
                               }};

bool isRunning = false;  ///< the managers, and what is registered, are there once

const RegisterModule initLib{"initLib", [] { MyPrint(">>>>>>>>>>>lua>>>>>>>>>>>>>>>initLib__1"); }};

/// Before the first log-in a game may have no time yet.
std::int64_t timeOfStart() {
  const std::int64_t time = host("GlobalData").call("getTimeStamp").integer();
  return time > 0 ? time : std::time(nullptr);
}

}  // namespace

void __G__TRACKBACK__(const std::string& message) { Dprint(message); }

std::uint64_t randomSeed(std::int64_t seconds) {
  std::string digits = std::to_string(seconds);
  std::reverse(digits.begin(), digits.end());
  return static_cast<std::uint64_t>(Value(digits.substr(0, 7)).integer());
}

FeatureLayer::FeatureLayer() {
  engine();  // without one nothing starts, and nothing has to be ended
  if (isRunning) throw Error("one FeatureLayer runs already; end it before you make another");
  isRunning = true;
}

// The object counts as made before the start begins, so its destructor also cleans up after a start that failed.
FeatureLayer::FeatureLayer(Host& game) : FeatureLayer() {
  checkLua();
  setHost(&game);
  if (!engine().onError) engine().onError = __G__TRACKBACK__;
  engine().textById = [](const std::string& id) { return getLang(id); };
  gamePicture = [](std::string_view name) {
    CCLoadSprite::loadResource(name);  // where the game lacks it, the answer may be a stand-in
    return host("CCLoadSprite").call("getSF", name).object<SpriteFrame>();
  };
  startModules();
  engine().random.seed(randomSeed(timeOfStart()));
}

FeatureLayer::~FeatureLayer() {
  // What leaves the scene still asks the game for something, so it does not stay until the engine ends.
  engine().scene().removeAllChildren();
  dropManagers(Lasts::UntilEnd);
  setFunctionKeysCached(false);
  functionOpenKeyInit();
  LUA_DEBUG = 0;
  engine().textById = nullptr;
  gamePicture = nullptr;
  setHost(nullptr);
  isRunning = false;
}

void FeatureLayer::onFireEvent(std::string_view eventID, const Value& data, const std::string& newKey) {
  engine().guarded([&] { kingdom::onFireEvent(eventID, data, newKey); });
}

void FeatureLayer::onPushBaseEvent(std::string_view eventID, const Value& data) {
  engine().guarded([&] { kingdom::onPushBaseEvent(eventID, data); });
}

Value FeatureLayer::call(std::string_view name, const Arguments& arguments) {
  return answerHost([&] { return callGlobal(name, arguments); });
}

}  // namespace kingdom
