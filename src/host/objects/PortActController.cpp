#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations portActController{"PortActController", {{"flyReward", heard}}};

}  // namespace

}  // namespace kingdom
