#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations soundController{
    "SoundController",
    {
        {"playEffects", heard},
        {"sharedSound", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("SoundController"); }},
    }};

}  // namespace

}  // namespace kingdom
