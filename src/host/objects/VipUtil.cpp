#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations vipUtil{
    "VipUtil",
    {
        // A level for every hundred points.
        {"getVipLevel", [](ReferenceHost&, const HostCall& call) -> Value { return call[0].integer() / 100; }},
        {"isSVIP", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["isSVIP"].flag(); }},
    }};

}  // namespace

}  // namespace kingdom
