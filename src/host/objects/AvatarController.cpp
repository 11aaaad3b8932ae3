/*
 * Sends the one avatar operation to the shared heard handler.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations avatarController{"AvatarController", {{"handleActiveAvatar", heard}}};

}  // namespace

}  // namespace kingdom
