/*
 * Connects scripts to the host's notifications, so that scripts and host code can hear each other
 * through the same names.
 */
#include "CommonLib/externPlus.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations safeNotificationCenter{
    "CCSafeNotificationCenter",
    {
        {"postNotification",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.notifications.post(call[0].text(), call[1]);
           return {};
         }},
        {"registerScriptObserver",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The script function is known by a number, which the callback keeps by value because
           // it runs long after this call has returned.
           const int handler = static_cast<int>(call[1].integer());
           host.notifications.add(call[0].object(), call[2].text(),
                                  [handler](const Value& object) { return callHandler(handler, object); });
           return {};
         }},
        {"unregisterScriptObserver",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // An observer that is no longer an object has nothing to look up, so the request is
           // dropped.
           if (const auto observer = call[0].object()) host.notifications.remove(*observer, call[1].text());
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
