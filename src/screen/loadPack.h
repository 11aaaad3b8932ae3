#pragma once

#include <string>

#include "host/Host.h"

namespace kingdom {

/// Lets the game load a pack of pictures. False until it has been downloaded.
inline bool loadPack(const std::string& name) {
  return host("CCLoadSprite").call("loadDynamicResourceByName", name).flag();
}

}  // namespace kingdom
