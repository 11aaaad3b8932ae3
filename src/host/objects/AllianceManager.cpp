#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations allianceManager{"AllianceManager", {{"setGoToWorldType", heard}}};

}  // namespace

}  // namespace kingdom
