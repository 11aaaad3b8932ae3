#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations allianceFlag{
    "AllianceFlagPar",
    {
        {"create", [](ReferenceHost&, const HostCall& call) -> Value { return Sprite::create(call[0].text()); }},
    }};

}  // namespace

}  // namespace kingdom
