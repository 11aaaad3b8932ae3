/*
 * Opens yes-no dialogs through the host's dialogs and passes the request for a cancel button on to
 * the dialog itself. Each call orders its arguments in its own way, so each entry picks them by
 * place.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations temporaryViewNoticController{
    "TemporaryViewNoticController",
    {
        {"YesNoDialog:show",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.dialogs.show(call[0], call[1], call[4], call[6]);
         }},
        {"YesNoDialog:showCancelButton",
         [](ReferenceHost&, const HostCall& call) -> Value { return call[0].call("showCancelButton"); }},
        {"YesNoDialog:showTime",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Here the last value comes from argument 3 and the third stays empty, where the plain
           // show fills them from 6 and 4.
           return host.dialogs.show(call[0], call[1], {}, call[3]);
         }},
    }};

}  // namespace

}  // namespace kingdom
