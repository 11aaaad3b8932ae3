#include "screen/particles.h"

#include "engine/Sprite.h"
#include "host/Host.h"

namespace kingdom {

namespace {

/// Where sparks of that paint are gathered.
Node& batchFor(Node& place, const ParticleSystem::Paint& paint) {
  for (const auto& batch : place.getChildren()) {
    const auto first = std::dynamic_pointer_cast<ParticleSystem>(batch->getChildren().front());
    if (first && first->getPaint() == paint) return *batch;
  }
  return *place.add(make<BatchNode>());
}

}  // namespace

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

void addBatchedParticles(Node& place, const std::string& name, int first, int last, Point at) {
  for (int i = first; i <= last; ++i) {
    const auto sparks =
        host("ParticleController").call("createParticle", name + std::to_string(i)).object<ParticleSystem>();
    if (!sparks) continue;
    sparks->setPosition(at);
    batchFor(place, sparks->getPaint()).addChild(sparks);
  }
}

}  // namespace kingdom
