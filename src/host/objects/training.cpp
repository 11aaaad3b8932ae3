// What the training and the unlocking of the new army ask of objects that many share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations buildings{"FunBuildController",
                               {{"getBuildKey", [](ReferenceHost&, const HostCall& call) -> Value {
                                   return call[0].integer() * 1000 + call[1].integer();
                                 }}}};

}  // namespace

}  // namespace kingdom
