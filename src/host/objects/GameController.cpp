/*
 * Makes a node that marks a wait, hangs it on the node passed in and returns it, so that the
 * caller can end the wait by calling "remove" on it.
 */
#include "engine/Node.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Turns over a node while an answer is awaited.
class WaitInterface : public Node {
 public:
  std::string_view kind() const override { return "WaitInterface"; }
  Value call(std::string_view operation, const Arguments& arguments) override {
    // Only "remove" is handled here; the rest must go on to Node, or the sign would lose the usual
    // node operations.
    if (operation != "remove") return Node::call(operation, arguments);
    removeFromParent();
    return {};
  }
};

const HostOperations gameController{"GameController",
                                    {
                                        {"showWaitInterface1",
                                         [](ReferenceHost&, const HostCall& call) -> Value {
                                           const auto sign = make<WaitInterface>();
                                           sign->setName("wait");
                                           // Without a node as argument the sign is still
                                           // returned, but it has no parent.
                                           if (const auto over = call[0].object<Node>()) over->addChild(sign);
                                           return sign;
                                         }},
                                    }};

}  // namespace

}  // namespace kingdom
