#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

/// The record of an item of the sample data's "items", or nothing.
Value itemRecord(ReferenceHost& host, const HostCall& call) {
  const Value& item = host.data["items"][call[0].text()];
  return item.isDictionary() ? Value(make<HostRecord>("ToolInfo", item)) : Value();
}

const HostOperations tools{"ToolController",
                           {
                               {"getToolInfoByIdForLua", itemRecord},
                               {"getToolInfoForLua", itemRecord},
                           }};

const HostOperations item{"ToolInfo", {{"getCNT", [](ReferenceHost&, const HostCall& call) -> Value {
                                          return call.self->getProperty("count").integer();
                                        }}}};

/// Whether a downloadable pack is there: it is, unless the sample data's "missingResources" names it.
Value isResourceThere(ReferenceHost& host, const HostCall& call) {
  return !host.data["missingResources"][call[0].text()].flag();
}

const HostOperations resources{"DynamicResourceController2",
                               {
                                   {"checkDynamicResource", isResourceThere},
                                   {"loadDynamicResourceByName", isResourceThere},
                               }};

}  // namespace

}  // namespace kingdom
