// What the exchange of bag items asks of the game's shop.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The entries of the sample data's "shop" as the game's own records have them.
Value shopRecords(ReferenceHost& host, const HostCall& call) {
  Value records = Value::dictionary();
  for (const auto& entry : host.data["shop"].items()) {
    Value properties = Value::dictionary();
    for (const auto& [name, value] : entry.entries()) properties.set("m_" + name, value);
    records.set(entry["id"].text(), make<HostRecord>("SellItemInfo", properties));
  }
  return {{call[0].text(), records}};
}

const HostOperations tools{"ToolController", {{"toTable", shopRecords}}};

}  // namespace

}  // namespace kingdom
