/*
 * Serves the packs of the sample data to the shop and its popups. The two requests for packs
 * return an empty value and leave the result to queued work, which brings it through events and a
 * notification. The setters for popups write the entries that the matching getters are tied to.
 */
#include "CommonLib/hostEvents.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The packs of a show type, or "0" for those of the general shop.
Value packsOf(const ReferenceHost& host, const std::string& showType) {
  Value found = Value::list();
  for (const auto& pack : host.data["packs"].items()) {
    const std::string own = pack["show_type"].text();
    // A pack without a show type counts as "0": asking for "0" finds it, asking for "3" does not.
    if ((own.empty() ? "0" : own) == showType) found.add(pack.copy());
  }
  return found;
}

const HostOperations liBaoController{
    "LiBaoController",
    {
        {"getExchangeData",
         [](ReferenceHost& host, const HostCall&) -> Value {
           answerLater([&host] {
             // The event needs packs to carry, but the notification after it is posted either way,
             // so a listener also learns of an empty shop.
             if (host.data.has("packs")) onFireEvent("onPush_insertNewLibao", host.data["packs"].copy());
             host.notifications.post("GOLDEXCHANGE_LIST_CHANGE");
           });
           return {};
         }},
        {"getGoldExchangeArray", entry("popupPacks")},
        {"getGroupExchangeData",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The show type is read now, while the packs are filtered when the work runs, so
           // changes made in between are seen.
           answerLater([&host, showType = call[0].text()] {
             onFireEvent("showLiBaoView", {{"showType", showType}, {"exchange", packsOf(host, showType)}},
                         "onRefreshGroupExchangeData");
           });
           return {};
         }},
        {"getInstance", instance("LiBaoController")},
        {"getPopItemId", entry("nextPopupPack")},
        {"hasItemByShowType",
         [](ReferenceHost& host, const HostCall& call) -> Value { return !packsOf(host, call[0].text()).empty(); }},
        {"setGoldExchangeArray",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.data.set("popupPacks", call[0]);
           return {};
         }},
        {"setPopItemId",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.data.set("nextPopupPack", call[0]);
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
