#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/game.h"

namespace kingdom {

namespace {

struct Notice : Singleton<Notice> {
  bool isOpen = false;
};

Value show(const Value& logIn) {
  const std::string name = logIn["effectUserName"].text();
  if (logIn["effectUid"].text() == GlobalDataCtr::getUuid()) return YesNoDialog::show(getLang("9400629", name));
  const Value dialog = YesNoDialog::show(getLang("9400631", name), [] {
    closeAllPopups();
    PopupViewController::addPopupInView(host("SetAccountView").call("create").object<Node>());
  });
  YesNoDialog::showCancelButton(dialog);
  return dialog;
}

/// There is one notice at a time, however many come.
void tell(const Value& logIn) {
  if (!logIn || Notice::getInstance().isOpen) return;
  const Value dialog = show(logIn);
  if (!dialog) return;
  Notice::getInstance().isOpen = true;
  dialog.call("setCloseCallback", [] { Notice::getInstance().isOpen = false; });
}

/// Somebody has logged in to the account, here or elsewhere.
const PushEvent account{"push.sub.effect.user", tell};

}  // namespace

}  // namespace kingdom
