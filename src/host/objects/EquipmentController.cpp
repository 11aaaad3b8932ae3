/*
 * Finds equipment by id in the sample data and hands it out as EquipmentInfo records, whose colour
 * and name are read as plain properties.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations equipmentController{
    "EquipmentController",
    {
        {"getEquipInfoById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           Value equipment = host.data["equipments"][call[0].text()];
           // An unknown id ends here with an empty value, so no record is made without data behind
           // it.
           if (!equipment) return {};
           return make<HostRecord>("EquipmentInfo", equipment.set("equipId", call[0].integer()));
         }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("EquipmentController", host.data["equipmentController"]);
         }},
    }};

const HostOperations equipmentInfo{"EquipmentInfo", {{"getColor", property("color")}, {"getName", property("name")}}};

}  // namespace

}  // namespace kingdom
