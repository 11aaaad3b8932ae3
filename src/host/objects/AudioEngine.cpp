#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Plays music files that are not the game's own: the path, and whether it goes on for ever.
const HostOperations audioEngine{"AudioEngine", {{"playMusic", heard}}};

}  // namespace

}  // namespace kingdom
