/*
 * Answers "create" for an alliance flag with what drawn makes of the first argument's text.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations allianceFlag{
    "AllianceFlagPar",
    {
        {"create", [](ReferenceHost& host, const HostCall& call) -> Value { return drawn(host, call[0].text()); }},
    }};

}  // namespace

}  // namespace kingdom
