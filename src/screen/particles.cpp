/*
 * Has the game create particle systems by name and hangs them into nodes of the scene. Single
 * sparks, numbered groups, fire frames and gold sparks go through `addParticle`, whereas batched
 * ones come straight from `createParticle` and join a batch node that holds their paint. A name
 * for which the game gives no particle system is left out, and the rest of its group still
 * appears.
 */
#include "screen/particles.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

/// The game knows its own particles by name, or by a file of its own; a path leads to a file that was downloaded.
Value createParticle(const std::string& name) {
  // Must come before the search for a slash, since such a name has one too and would go to the
  // other controller.
  if (name.starts_with("particle/")) return callItSelfCallFunc(host("LuaController"), "createParticleForLua", name);
  const bool isPath = name.find('/') != std::string::npos;
  return host("ParticleController").call(isPath ? "createParticleForLua" : "createParticle", name);
}

/// Where sparks of that paint are gathered.
Node& batchFor(Node& place, const ParticleSystem::Paint& paint) {
  for (const auto& batch : place.getChildren()) {
    // A batch made here gets its first sparks at once and later only those of the same paint, so
    // the first child speaks for all of them.
    const auto first = std::dynamic_pointer_cast<ParticleSystem>(batch->getChildren().front());
    if (first && first->getPaint() == paint) return *batch;
  }
  return *place.add(make<BatchNode>());
}

}  // namespace

Ref<Node> addParticles(Node& place, const std::string& name, int first, int last,
                       const ParticleSystem::Sparks& sparks) {
  const auto group = place.add(make<Node>());
  for (int i = first; i <= last; ++i) addParticle(*group, name + std::to_string(i), sparks);
  return group;
}

void setSparks(const Node& group, const ParticleSystem::Sparks& sparks) {
  for (const auto& child : group.getChildren()) {
    if (const auto particle = std::dynamic_pointer_cast<ParticleSystem>(child)) particle->setSparks(sparks);
  }
}

Ref<Node> addParticle(Node& place, const std::string& name, const ParticleSystem::Sparks& sparks) {
  const auto particle = createParticle(name).object<ParticleSystem>();
  if (!particle) return nullptr;
  particle->setSparks(sparks);
  particle->setContentSize({9999, 9999});  // they fly far, and lists leave out what lies outside
  return place.add(particle);
}

Ref<Node> addFireFrame(Node& place, const Rect& frame, std::optional<Size> sparks) {
  constexpr double below = 3;
  const Point middle = frame.center();
  const Point half{frame.size.width / 2, frame.size.height / 2};
  const auto fire = place.add(make<Node>());
  // Five systems share an edge and each gets the whole figure: with 30 along the width, `most` is
  // 30 in each of the five. Without `sparks` it is left as it was.
  const auto edge = [&](const char* flames, Point at, Point spread, double Size::*most) {
    ParticleSystem::Sparks changed{.spread = spread};
    if (sparks) changed.most = static_cast<int>((*sparks).*most);
    addParticles(*fire, flames, 1, 5, changed)->setPosition(at);
  };
  // The systems sit in the middle of their edge, so the spread is half its length: a frame of 200
  // by 100 gives {100, 0} here and {0, 50} at the sides.
  edge("ShowFire_", {middle.x, frame.bottom() - below}, {half.x, 0}, &Size::width);
  edge("ShowFire_", {middle.x, frame.top() - below}, {half.x, 0}, &Size::width);
  edge("ShowFireUp_", {frame.left(), middle.y}, {0, half.y}, &Size::height);
  edge("ShowFireUp_", {frame.right(), middle.y}, {0, half.y}, &Size::height);
  return fire;
}

Ref<Node> addGoldSparks(Node& place) {
  using Tint = ParticleSystem::Tint;
  constexpr Tint gone{{0, 0, 0}, 0};
  const auto sparks = place.add(make<Node>());
  const auto add = [&](const char* name, Color start, Tint end, bool followIt) {
    addParticle(*sparks, name, {.start = Tint{start}, .end = end, .followIt = followIt});
  };
  add("particle/Collection_expF_1", {255, 196, 0}, gone, true);
  add("particle/Collection_expF_2", {255, 140, 0}, {{255, 245, 128}, 0}, false);
  add("particle/Collection_expF_3", {255, 230, 0}, gone, true);
  return sparks;
}

void addBatchedParticles(Node& place, const std::string& name, int first, int last, Point at) {
  for (int i = first; i <= last; ++i) {
    const auto sparks = createParticle(name + std::to_string(i)).object<ParticleSystem>();
    if (!sparks) continue;
    sparks->setPosition(at);
    batchFor(place, sparks->getPaint()).addChild(sparks);
  }
}

}  // namespace kingdom
