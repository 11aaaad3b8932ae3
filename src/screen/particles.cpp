#include "screen/particles.h"

#include "host/Host.h"

namespace kingdom {

Ref<Node> addParticles(Node& place, const std::string& name, int first, int last) {
  const char* operation = name.find('/') == std::string::npos ? "createParticle" : "createParticleForLua";
  const auto group = place.add(make<Node>());
  for (int i = first; i <= last; ++i) {
    const auto sparks = host("ParticleController").call(operation, name + std::to_string(i)).object<Node>();
    if (!sparks) continue;
    sparks->setContentSize({9999, 9999});  // they fly far, and lists leave out what lies outside
    group->addChild(sparks);
  }
  return group;
}

}  // namespace kingdom
