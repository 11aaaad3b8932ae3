// Events that open one screen each of features that are still to come. Until then they open nothing.

#include "screen/OpenEvent.h"

namespace kingdom {

namespace {

const OpenEvent openers[] = {
    // Friends, flowers, knight titles, account and settings
    {"open_HighTechBookView", "game.HighTech.HighTechView", OpenEvent::Panel},
};

}  // namespace

}  // namespace kingdom
