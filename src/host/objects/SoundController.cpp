/*
 * Hands the calls for music and effects to the common answer heard, and gives a new record without
 * properties as the shared sound.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations soundController{
    "SoundController",
    {
        {"playBGMusic", heard},
        {"playEffects", heard},
        {"sharedSound", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("SoundController"); }},
        {"stopAllMusic", heard},
    }};

}  // namespace

}  // namespace kingdom
