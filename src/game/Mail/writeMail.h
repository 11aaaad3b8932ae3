#pragma once

#include "host/Host.h"

namespace kingdom {

/// Opens the player's letters with somebody, to write another.
inline void writeMail(const Value& name, const Value& uid) {
  host("MailController").call("getInstance").call("openMailDialogViewFirst", name, uid);
}

}  // namespace kingdom
