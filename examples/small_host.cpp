// The least that a game does to carry the feature layer: answer its requests, pass frames and touches, fire events.
#include <iostream>

#include "CommonLib/FeatureLayer.h"
#include "CommonLib/hostEvents.h"

namespace {

class SmallHost : public kingdom::Host {
 public:
  kingdom::Value handle(const kingdom::HostCall& call) override {
    if (call.object == "GlobalData" && call.operation == "getTimeStamp") return 1'700'000'000;
    if (call.object == "LuaController") return call[0];  // every text shows as its id
    throw kingdom::Error("not bound: " + std::string(call.object) + " " + std::string(call.operation));
  }
  bool provides(std::string_view object, std::string_view) const override { return object == "LuaController"; }
};

// A feature would have a row like this in its own file.
const kingdom::HostEvent ping{"ping", [](kingdom::Value& data, const std::string&) { data.set("result", "1"); }};

}  // namespace

int main() {
  kingdom::Engine engine;
  SmallHost host;
  kingdom::FeatureLayer layer(host);

  kingdom::Value event = kingdom::Value::dictionary();
  layer.onFireEvent("ping", event);
  engine.frame(1.0 / 60);
  std::cout << "the layer answers: " << event["result"].text() << "\n";
}
