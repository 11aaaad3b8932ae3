#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The record of an item of the sample data's "items", or nothing.
Value itemRecord(ReferenceHost& host, const HostCall& call) {
  const Value& item = host.data["items"][call[0].text()];
  return item.isDictionary() ? Value(make<HostRecord>("ToolInfo", item)) : Value();
}

const HostOperations toolController{"ToolController",
                                    {
                                        {"getToolInfoByIdForLua", itemRecord},
                                        {"getToolInfoForLua", itemRecord},
                                        {"setBagFocusItemId", heard},
                                    }};

const HostOperations toolInfo{
    "ToolInfo",
    {
        {"getCNT",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("count").integer(); }},
    }};

}  // namespace

}  // namespace kingdom
