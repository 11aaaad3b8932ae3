#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations skeletonAnimation{"QZSkeletonAnimation",
                                       {
                                           {"create",
                                            [](ReferenceHost&, const HostCall& call) -> Value {
                                              return make<SkeletonAnimation>(call[0].text(), call[1].text());
                                            }},
                                       }};

}  // namespace

}  // namespace kingdom
