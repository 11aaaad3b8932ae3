#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Whether a downloadable pack is there: it is, unless the sample data's "missingResources" names it.
Value isResourceThere(ReferenceHost& host, const HostCall& call) {
  return !host.data["missingResources"][call[0].text()].flag();
}

const HostOperations dynamicResourceController2{"DynamicResourceController2",
                                                {
                                                    {"checkDynamicResource", isResourceThere},
                                                    {"loadDynamicResourceByName", isResourceThere},
                                                }};

}  // namespace

}  // namespace kingdom
