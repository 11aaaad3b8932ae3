/*
 * Empties the place before it asks for the new flag, so the former one goes even if none is made.
 */
#include "screen/allianceFlag.h"

#include "host/Host.h"
#include "screen/icons.h"

namespace kingdom {

Ref<Node> showAllianceFlag(Node& place, const std::string& icon) {
  place.removeAllChildren();
  const auto flag = host("AllianceFlagPar").call("create", chosenPicture(icon, "Allance_flay")).object<Node>();
  return flag ? place.add(flag) : nullptr;
}

}  // namespace kingdom
