// What the posts and stations of heroes ask of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations buildings{
    "FunBuildController",
    {
        {"getMainCityHonorLv",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["cityHonour"].integer(); }},
    }};

const HostOperations guide{"GuideController", {{"setCallback", heard}}};

}  // namespace

}  // namespace kingdom
