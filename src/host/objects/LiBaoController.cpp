#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations liBaoController{"LiBaoController",
                                     {
                                         {"hasItemByShowType",
                                          [](ReferenceHost& host, const HostCall& call) -> Value {
                                            return host.data["packsByShowType"][call[0].text()].flag();
                                          }},
                                     }};

}  // namespace

}  // namespace kingdom
