// The game keeps the armies that the player has set for the arena.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations troopsController{"TroopsController",
                                      {
                                          {"getInstance", instance("TroopsController")},
                                          {"setArenaTroopData", heard},
                                      }};

}  // namespace

}  // namespace kingdom
