// What the growth manual asks of objects that many features share.

#include "host/objects/answers.h"
#include "host/objects/dragonRecords.h"

namespace kingdom {

namespace {

const HostOperations dragons{"DragonController",
                             {{"getDragonVector", [](ReferenceHost& host, const HostCall&) -> Value {
                                 // Each call makes a new list with one record for each dragon, in
                                 // the order of the data, so adding to the list or taking from it
                                 // does not change which dragons there are.
                                 Value records = Value::list();
                                 for (const auto& dragon : dragonRecords::dragons(host).items())
                                   records.add(make<HostRecord>("DragonInfo", dragon));
                                 return records;
                               }}}};

// Both answers are read from the piece's own properties.
const HostOperations equipment{"OwnEquipment", {{"getCost", property("cost")}, {"getWeight", property("weight")}}};

}  // namespace

}  // namespace kingdom
