/*
 * Both lookups hand the id to the game's common utilities and return the answer as text.
 */
#include "screen/names.h"

#include "host/Host.h"

namespace kingdom {

std::string nameById(const std::string& id) { return host("CCCommonUtilsForLua").call("getNameById", id).text(); }

std::string iconById(const std::string& id) { return host("CCCommonUtilsForLua").call("getIcon", id).text(); }

}  // namespace kingdom
