/*
 * Answers getInstance through the shared instance helper and leaves InitOfficerInfo to the common
 * heard handler, with no logic of its own.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations allianceDutyController{"AllianceDutyController",
                                            {
                                                {"InitOfficerInfo", heard},
                                                {"getInstance", instance("AllianceDutyController")},
                                            }};

}  // namespace

}  // namespace kingdom
