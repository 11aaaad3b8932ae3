#include "screen/names.h"

#include "host/Host.h"

namespace kingdom {

std::string nameById(const std::string& id) { return host("CCCommonUtilsForLua").call("getNameById", id).text(); }

}  // namespace kingdom
