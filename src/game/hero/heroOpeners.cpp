// Events of the game that open the hall of heroes, and its other halls only when there is somebody to show.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/hero/HeroManager.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const OpenEvent hall{"onOpen_HeroMainView", "game.hero.NewUI.NewHeroListView", OpenEvent::Panel};

void openWhen(bool hasHeroes, const char* path, const char* nobody) {
  if (!hasHeroes) return hint(getLang(nobody));
  if (const auto view = createScreen(path)) PopupViewController::addPopupInView(view, true);
}

const HostEvent grave{"onOpen_HeroGraveView", [](Value&, const std::string&) {
                        openWhen(HeroManager::getInstance().hasHeroIn(HeroState::Dead), "game.hero.HeroGraveView",
                                 "164934");
                      }};

const HostEvent prison{"onOpen_HeroPrisonView", [](Value&, const std::string&) {
                         openWhen(!HeroManager::getInstance().prisoners().empty(), "game.hero.HeroPrisonView",
                                  "164933");
                       }};

}  // namespace

}  // namespace kingdom
