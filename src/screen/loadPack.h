#pragma once

#include <string>

#include "engine/Engine.h"
#include "host/Host.h"

namespace kingdom {

/// Lets the game load a pack of pictures. False until it has been downloaded.
inline bool loadPack(const std::string& name) {
  bool isThere = false;
  engine().guarded([&] { isThere = host("CCLoadSprite").call("loadDynamicResourceByName", name).flag(); });
  return isThere;
}

}  // namespace kingdom
