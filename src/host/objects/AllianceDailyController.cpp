#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations allianceDailyController{"AllianceDailyController",
                                             {
                                                 {"getInstance",
                                                  [](ReferenceHost& host, const HostCall&) -> Value {
                                                    return make<HostRecord>("AllianceDailyController",
                                                                            host.data["allianceTasks"]);
                                                  }},
                                             }};

}  // namespace

}  // namespace kingdom
