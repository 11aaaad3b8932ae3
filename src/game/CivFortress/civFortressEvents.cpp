// What the game tells of the player's fortress and asks of it.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/CivFortress/CivFortressController.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivFortressController& fortress() { return CivFortressController::getInstance(); }

const HostFunction functions[] = {
    {"CivFortressController.initConfigData", [](const Value& data) { fortress().initConfigData(data); }},
    {"CivFortressController.initDataEnd", [] { fortress().initDataEnd(); }},
};

const HostEvent event{"onCivFortressEvent", [](Value& data, const std::string& key) {
                        // While the feature is closed every key is dropped here, queries included:
                        // no status is written and the caller's dictionary stays as it was.
                        if (!CivFortressController::isOpen()) return;
                        if (key == "openCivFortressMoreView")
                          PopupViewController::addPopupInView(
                              createScreen("game.CivFortress.CivFortressMoreView", data), false);
                        // The answer goes back through the caller's own dictionary, which is why
                        // data comes by reference; a value of another kind gets no answer.
                        if (key == "getCivFortressStatus" && data.isDictionary())
                          data.set("status", static_cast<int>(fortress().getCivFortressStatus()));
                        if (key == "placeCivFortress") CivFortressController::choosePlace();
                        if (key == "placeOrViewCivFortrss") fortress().placeOrViewCivFortrss();
                        // An isGold of exactly 1 passes true, while 0 or 2 passes false; the count
                        // and the id of the item are handed over in either case.
                        if (key == "speedUpCivFortress")
                          fortress().speedUpCivFortress(data["isGold"].integer() == 1, data["itemCount"].integer(),
                                                        data["itemUuid"].text());
                      }};

}  // namespace

}  // namespace kingdom
