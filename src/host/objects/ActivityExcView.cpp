/*
 * Three activity screens answer "create" alike, through the shared screen helper, each under its
 * own name.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations activityExcView{"ActivityExcView", {{"create", screen("ActivityExcView")}}};
const HostOperations activityExcNewView{"ActivityExcNewView", {{"create", screen("ActivityExcNewView")}}};
const HostOperations activityVoteView{"ActivityVoteView", {{"create", screen("ActivityVoteView")}}};

}  // namespace

}  // namespace kingdom
