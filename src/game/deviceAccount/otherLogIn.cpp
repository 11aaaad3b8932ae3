#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// Somebody has logged in to the account, here or elsewhere.
const PushEvent account{"push.sub.effect.user", [](const Value& data) {
                          if (!data) return;
                          const std::string name = data["effectUserName"].text();
                          if (data["effectUid"].text() == GlobalDataCtr::getUuid()) {
                            YesNoDialog::show(getLang("9400629", name));
                            return;
                          }
                          YesNoDialog::showCancelButton(YesNoDialog::show(getLang("9400631", name), [] {
                            closeAllPopups();
                            PopupViewController::addPopupInView(host("SetAccountView").call("create").object<Node>());
                          }));
                        }};

}  // namespace

}  // namespace kingdom
