#include "screen/particles.h"

#include "host/Host.h"

namespace kingdom {

Ref<Node> addParticles(Node& place, const std::string& name, int first, int last) {
  const auto group = place.add(make<Node>());
  for (int i = first; i <= last; ++i) addParticle(*group, name + std::to_string(i));
  return group;
}

Ref<Node> addParticle(Node& place, const std::string& name) {
  const char* operation = name.find('/') == std::string::npos ? "createParticle" : "createParticleForLua";
  const auto sparks = host("ParticleController").call(operation, name).object<Node>();
  if (!sparks) return nullptr;
  sparks->setContentSize({9999, 9999});  // they fly far, and lists leave out what lies outside
  return place.add(sparks);
}

}  // namespace kingdom
