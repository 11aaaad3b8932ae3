// A game that logs in, answers the server's part, opens a screen and taps it. It stands on the reference host and
// answers itself what it can already: so one starts, and takes over object by object.
#include <iostream>

#include "CommonLib/FeatureLayer.h"
#include "engine/Control.h"
#include "host/ReferenceHost.h"
#include "value/Json.h"

namespace {

using kingdom::Value;

class MyGame : public kingdom::ReferenceHost {
 public:
  Value handle(const kingdom::HostCall& call) override {
    if (call.object == "LuaController" && call.operation == "sendCMD") return send(call[0].text(), call[1]);
    return ReferenceHost::handle(call);
  }

  /// What came over the network since the last frame.
  std::vector<Value> replies;

 private:
  Value send(const std::string& command, const Value& params) {
    std::cout << "to the server: " << command << " " << params << "\n";
    if (command == "al.showhelp") {
      replies.push_back(kingdom::json(R"({"cmd": "al.showhelp", "params": {
          "helps": [{"helpId": "h1", "name": "Bo", "stats": 1, "nowcount": 2, "maxcount": 5}]}})"));
    }
    return {};
  }
};

}  // namespace

int main() {
  kingdom::Engine engine;
  engine.setScreenSize({640, 1136});
  engine.onError = [](const std::string& message) { std::cout << "error: " << message << "\n"; };
  MyGame game;
  game.data = kingdom::json(R"({"player": {"isInAlliance": true, "allianceInfo": {"helpcount": 1}}})");
  kingdom::FeatureLayer layer(game);

  const auto play = [&](int frames) {
    for (; frames > 0; --frames) {
      for (const auto& reply : std::exchange(game.replies, {})) layer.onFireEvent("lua_cmd_back", reply);
      engine.frame(1.0 / 60);
    }
  };

  layer.onFireEvent("on_init_data", kingdom::json(R"({"generallist": []})"));
  layer.onFireEvent("onInitConfigData", Value::dictionary());
  layer.onFireEvent("on_init_preEnterGame_data");
  layer.onFireEvent("data_init_end");
  layer.onFireEvent("open_AllianceHelpView");
  play(60);

  const auto button = engine.scene().find("m_helpBtn");
  const auto size = button->getContentSize();
  const auto middle = button->convertToWorldSpace({size.width / 2, size.height / 2});
  engine.touch(kingdom::TouchPhase::Began, middle);
  engine.touch(kingdom::TouchPhase::Ended, middle);
  play(1);
}
