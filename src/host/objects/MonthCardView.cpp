/*
 * Answers create with the screen of the same name.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations monthCardView{"MonthCardView", {{"create", screen("MonthCardView")}}};

}  // namespace

}  // namespace kingdom
