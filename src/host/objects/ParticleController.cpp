/*
 * Makes particle systems named by the first argument, in the same way for both calls. Neither adds
 * the system to a node; that is left to the caller.
 */
#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations particleController{
    "ParticleController",
    {
        {"createParticle",
         [](ReferenceHost&, const HostCall& call) -> Value { return make<ParticleSystem>(call[0].text()); }},
        {"createParticleForLua",
         [](ReferenceHost&, const HostCall& call) -> Value { return make<ParticleSystem>(call[0].text()); }},
    }};

}  // namespace

}  // namespace kingdom
