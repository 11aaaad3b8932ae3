/*
 * Stores under a key, as "1" or "0", whether a screen is open.
 */
#include "game/utility/OpenMark.h"

#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"

namespace kingdom {

OpenMark::OpenMark(const char* key, const std::string& logInStep) : key(key) {
  // The mark is captured by value, so the callback doesn't depend on this object's life.
  HostFunction(logInStep, [mark = *this] { mark.set(false); });
}

void OpenMark::set(bool isOpen) const { engine().defaults.setStringForKey(key, isOpen ? "1" : "0"); }

bool OpenMark::isSet(const char* key) { return engine().defaults.getStringForKey(key) == "1"; }

}  // namespace kingdom
