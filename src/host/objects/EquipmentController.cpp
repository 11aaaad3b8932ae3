#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations equipmentController{
    "EquipmentController",
    {
        {"getEquipInfoById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& equipment = host.data["equipments"][call[0].text()];
           return equipment ? Value(make<HostRecord>("EquipmentInfo", equipment)) : Value();
         }},
        {"getInstance",
         [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("EquipmentController"); }},
    }};

const HostOperations equipmentInfo{"EquipmentInfo", {{"getColor", property("color")}, {"getName", property("name")}}};

}  // namespace

}  // namespace kingdom
