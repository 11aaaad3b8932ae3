#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations equipmentController{
    "EquipmentController",
    {
        {"clearCachedEquipPutOnData", heard},
        {"clearCachedStonePutOnData", heard},
        {"getInstance",
         [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("EquipmentController"); }},
    }};

}  // namespace

}  // namespace kingdom
