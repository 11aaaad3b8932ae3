/*
 * Passes notifications on to script views and answers what event modules ask about the client.
 * Both notification calls go through listener, which turns the call's self into the view that is
 * to be told. The answers about versions, archives and the icon are read from the sample data at
 * each call, so a change there shows at once.
 */
#include "host/ReferenceHost.h"
#include "script/nodes.h"

namespace kingdom {

namespace {

// The call must come from a script view. A null self fails the cast just as an object of another
// class does, so both end in the error and the reference is valid. The view still belongs to
// whoever owned it before.
LegacyListener& listener(const HostCall& call) {
  auto* view = dynamic_cast<LegacyListener*>(call.self);
  if (!view) throw Error("\"" + std::string(call.operation) + "\" needs a script view");
  return *view;
}

const HostOperations views{"PopupBaseView",
                           {
                               {"getIsLua", [](ReferenceHost&, const HostCall&) -> Value { return true; }},
                               {"NotificationCallbackForLua",
                                [](ReferenceHost&, const HostCall& call) -> Value {
                                  // Only the name of the notification is passed on; the view gets
                                  // no object with it.
                                  listener(call).NotificationCallbackForLua(call[0].text());
                                  return {};
                                }},
                               {"NotificationCallbackForLuaWithParams",
                                [](ReferenceHost& host, const HostCall& call) -> Value {
                                  // The object isn't an argument of the call. It has to stand in
                                  // the sample data's "notificationObject" before the script calls
                                  // this.
                                  listener(call).NotificationCallbackForLuaWithParams(call[0].text(),
                                                                                      host.data["notificationObject"]);
                                  return {};
                                }},
                           }};

/// The client is of the newest version unless "olderThan" lists what it lacks.
const HostOperations client{"CCCommonUtilsForLua",
                            {
                                {"checkVersion",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   // The entry is negated: with {"olderThan": {"9": true}} the
                                   // check of "9" fails.
                                   return !host.data["olderThan"][call[0].text()].flag();
                                 }},
                                {"isTmpZipFileExist",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   // Here the flag is passed on as it is, so an archive is pending
                                   // only if the data says so.
                                   return host.data["pendingArchives"][call[0].text()].flag();
                                 }},
                            }};

const HostOperations icon{
    "LuaController",
    {{"getActivityIcon", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["activityIcon"]; }}}};

}  // namespace

}  // namespace kingdom
