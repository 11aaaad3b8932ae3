/*
 * Ties the tutorial question to the entry "tutorial" and the shared controller to an instance
 * under its own name.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations guideController{"GuideController",
                                     {
                                         {"isInTutorial", entry("tutorial")},
                                         {"share", instance("GuideController")},
                                     }};

}  // namespace

}  // namespace kingdom
