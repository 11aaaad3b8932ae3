/*
 * Asks for a remark on the friend whose uid is passed in, and hands it to the friends service. The
 * window gives up before loading anything if the friend is not known. The text field and the OK
 * button work together: each edit decides anew whether the button can be pressed.
 */
#include "CommonLib/externPlus.h"
#include "game/brotherhood/friends.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// Lets the player write what he wants to remember of a friend.
class FriendChangeDesView : public PopupView {
 public:
  explicit FriendChangeDesView(const Value& arguments) : uid(arguments["uid"].text()) {}

  void build() override {
    if (!findFriend(uid)) return giveUp();
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    field = addTextField(*ui.m_nameNode);
    field->setFontSize(30);
    field->setColor(colors::black);
    field->setMaxLength(30);
    field->setPlaceHolder(getLang("105214"));
    field->setHandler([this](EditEvent) { allowOk(); });
    // The field starts empty and no edit has happened yet, so the button has to be switched off
    // here.
    allowOk();
    ui.m_okBtn.on([this] {
      // An empty remark is not sent, even if the button should be pressed.
      if (!field->getText().empty()) friendsService().call("startChangeDescription", uid, field->getText());
      closeSelf();
    });
    closeOnTouchOutside(ui.m_bg);
  }

 private:
  void allowOk() { ui.m_okBtn->setEnabled(!field->getText().empty()); }

  struct Ui : Layout {
    Ui() : Layout("FriendChangeDesView_v2.ccbi", {.groups = {502}}) {}
    void loaded() override { m_okBtn->setTitle(getLang("132109")); }
    OUTLET(Node, m_bg);
    OUTLET(Node, m_nameNode);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
  const std::string uid;
  Ref<EditBox> field;
};

// FriendPopupView opens the window by this path, so the two strings must stay the same.
const RegisterScreen<FriendChangeDesView> screen{"game.brotherhood.FriendChangeDesView"};

}  // namespace

}  // namespace kingdom
