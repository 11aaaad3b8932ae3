#pragma once

#include <string>

#include "host/Host.h"

namespace kingdom {

/// Why the game would not take a call in this form; "" when it does. callForms.cpp lists the forms of each operation.
std::string mistakeIn(const HostCall& call);

}  // namespace kingdom
