/*
 * Gives the layer an alliance manager through the shared instance helper. The other calls, such as
 * sendHelpAllToServer, go to the common heard handler, and no alliance data are touched here.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations allianceManager{"AllianceManager",
                                     {
                                         {"clearData", heard},
                                         {"getInstance", instance("AllianceManager")},
                                         {"sendHelpAllToServer", heard},
                                         {"setGoToWorldType", heard},
                                         {"showRecAlliance", heard},
                                     }};

}  // namespace

}  // namespace kingdom
