/*
 * Answers for the lottery from one entry of the sample data, read directly for the price and the
 * switch.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sample data's "lottery": {"on", "type", "price"}.
const HostOperations lotteryController{
    "LotteryController",
    {
        {"getLotteryCost1", entry("lottery", "price")},
        {"isLotteryOn", entry("lottery", "on")},
        {"shared",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // The info is a record within the controller's record and rests on that same entry.
           return make<HostRecord>("LotteryController",
                                   Value{{"lotteryInfo", make<HostRecord>("LotteryInfo", host.data["lottery"])}});
         }},
    }};

}  // namespace

}  // namespace kingdom
