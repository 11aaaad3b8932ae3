#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// Somebody has logged in to the account, here or elsewhere. There is one notice at a time, however many come.
const PushEvent account{"push.sub.effect.user", [](const Value& data) {
                          static std::weak_ptr<int> open;  // for as long as the game waits for the player's answer
                          if (!data || !open.expired()) return;
                          const auto notice = std::make_shared<int>();
                          open = notice;
                          const std::string name = data["effectUserName"].text();
                          if (data["effectUid"].text() == GlobalDataCtr::getUuid()) {
                            YesNoDialog::show(getLang("9400629", name), [notice] { open.reset(); });
                            return;
                          }
                          YesNoDialog::showCancelButton(YesNoDialog::show(getLang("9400631", name), [notice] {
                            open.reset();
                            closeAllPopups();
                            PopupViewController::addPopupInView(host("SetAccountView").call("create").object<Node>());
                          }));
                        }};

}  // namespace

}  // namespace kingdom
