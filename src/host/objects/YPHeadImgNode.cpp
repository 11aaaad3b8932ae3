/*
 * Puts a player's picture into a node that the caller provides, a moment after it was asked for,
 * and drops it if by then the node is gone or no such picture is found.
 */
#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// An uploaded head takes a moment to arrive. It is found by its tag.
constexpr int headTag = 10;

const HostOperations headImgNode{
    "YPHeadImgNode",
    {
        {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("YPHeadImgNode"); }},
        {"initHeadImgUrl2",
         [](ReferenceHost& game, const HostCall& call) -> Value {
           const auto holder = call[0].object<Node>();
           if (!holder) return {};
           // The node is held weakly so that waiting does not keep it alive, and address and side
           // are copied because the call is over when this runs.
           answerLater([&game, holder = weakTo(*holder), address = call[1].text(), side = call[3].number()] {
             const auto place = holder.lock();
             const auto picture = place ? drawn(game, address) : nullptr;
             if (!picture) return;
             place->addChild(picture, 0, headTag);
             // The size is set by the game's own operation. The parameter is named game so that it
             // does not hide the function host.
             host("CCCommonUtilsForLua").call("setSpriteMaxSize", picture, side, true);
           });
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
