/*
 * Answers create with a new plain Node, which carries nothing of a reward.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations kingRewardPopUpView{
    "KingRewardPopUpView",
    {
        {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<Node>(); }},
    }};

}  // namespace

}  // namespace kingdom
