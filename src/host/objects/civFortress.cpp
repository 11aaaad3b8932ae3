// What fortresses on the world map ask of the game.

#include "host/border.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// The particle system gets a fixed name, whatever arguments the call brings.
const HostOperations fire{
    "ParticleFireAni",
    {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<ParticleSystem>("fire"); }}}};

/// Scaffolding around something that is built.
class BuildingSite : public Node {
 public:
  // This must equal the object name of the table below, because call passes it on to askHost.
  std::string_view kind() const override { return "AAreaBuildCCB"; }
  using Node::call;
  // The site hands itself over as the call's self, which is how setCCBName finds the node to name.
  Value call(std::string_view operation, const Arguments& arguments) override {
    return askHost({kind(), operation, arguments, this});
  }
};

const HostOperations site{"AAreaBuildCCB",
                          {
                              {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<BuildingSite>(); }},
                              {"setCCBName",
                               [](ReferenceHost&, const HostCall& call) -> Value {
                                 // The cast to a reference throws std::bad_cast if self is an
                                 // object but no Node.
                                 dynamic_cast<Node&>(*call.self).setName(call[0].text());
                                 return {};
                               }},
                          }};

}  // namespace

}  // namespace kingdom
