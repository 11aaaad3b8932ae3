/*
 * Answers the creation of the view with a plain node that has no content.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations setAccountView{
    "SetAccountView",
    {
        {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<Node>(); }},
    }};

}  // namespace

}  // namespace kingdom
