// A transfer code takes a game account to another device: one window shows it there, the other takes it here.

#include "CommonLib/externPlus.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "game/deviceAccount/DeviceAccountManager.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// Both windows have the same layout.
class TransferCodeView : public PopupView {
 protected:
  // Holds the outlets that both windows use. Each window derives its own struct from it and adds
  // the nodes that only it needs.
  struct Ui : Layout {
    Ui() : Layout("DeviceAccountSwitch.ccbi") {}
    OUTLET(Node, m_bg);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  };

  // Has to be the first step of build() in both windows, because it loads the outlets that
  // explain() and the button handlers use.
  void open(Ui& ui) {
    load(ui);
    beginPanel();
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      ui.nodeccb->setScale(2.4);
      // Shifts from the position that the layout gave, so this must follow load().
      ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() - 500);
    }
    closeOnTouchOutside(ui.m_bg, {OutsideTouch::When::Release, 20});
  }

  // Takes the layout as a parameter, since each window keeps its own derived `ui`. The import
  // window calls it at once, the export window only when the code has come.
  static void explain(Ui& ui, const char* heading, const char* message) {
    ui.m_nameLabel->setString(getLang(heading));
    ui.m_msgLabel->setString(getLang(message));
    ui.m_okBtn->setTitle(getLang("114049"));
  }
};

/// Shows the code of an account until it expires.
class DeviceAccountExportView : public TransferCodeView {
 public:
  /// {"gameUid"}
  explicit DeviceAccountExportView(const Value& arguments) : uid(arguments["gameUid"].text()) {}

  void build() override {
    open(ui);
    ui.m_okBtn.on([this] { closeSelf(); });
    // The code is read from the manager when the answer comes, not now. The player may have closed
    // the window by then, hence whileAlive().
    DeviceAccountManager::makeCode(uid, whileAlive([this] { show(DeviceAccountManager::getInstance().getCode()); }));
  }

 private:
  void show(const DeviceAccountManager::TransferCode& made) {
    explain(ui, "149501", "149506");
    ui.m_codeLabel->setString(made.code);
    // An end of 0 means there is nothing to count down to: the code stays visible until the player
    // closes the window.
    if (made.end == 0) return;
    // The time left is worked out anew from the end and the current time, not counted down from a
    // start value: with an end of 1000 it is 60 at 940 and 50 at 950.
    add(make<Countdown>([end = made.end] { return TimeLeft(static_cast<double>(end - getTimeStamp())); },
                        [this](const TimeLeft& time) {
                          // Returns before the label is written, so the window closes without
                          // showing a time that has run out.
                          if (!time) return closeSelf();
                          ui.m_timeLabel->setString(getLang("149507", time.text()));
                        }));
  }

  struct ExportUi : Ui {
    OUTLET(Label, m_codeLabel);
    OUTLET(Label, m_timeLabel);
  } ui;
  const std::string uid;
};

/// Takes the code that another device shows.
class DeviceAccountImportView : public TransferCodeView {
 public:
  /// {"imported": called when the account is bound to this device, too}
  explicit DeviceAccountImportView(const Value& arguments) : imported(arguments["imported"]) {}

  void build() override {
    open(ui);
    explain(ui, "149502", "149508");
    field = addTextField(*ui.m_editNode);
    field->setFontSize(30);
    field->setColor(colors::black);
    field->setMaxLength(32);
    ui.m_okBtn.on([this] { send(); });
  }

 private:
  void send() {
    // With an empty field nothing is sent, and the window stays open for another try.
    if (field->getText().empty()) return hint(getLang("149511"));
    // Captures the callback and not `this`, because the window closes right below, without waiting
    // for the answer. The check inside covers a window that was opened without "imported".
    DeviceAccountManager::importAccount(field->getText(), [told = imported] {
      if (told) told();
    });
    closeSelf();
  }

  struct ImportUi : Ui {
    OUTLET(Node, m_editNode);
  } ui;
  const Value imported;
  Ref<EditBox> field;
};

// DeviceAccountView opens both windows by these names and passes "gameUid" or "imported", so names
// and keys must be changed in both places.
const RegisterScreen<DeviceAccountExportView> exportScreen{"game.deviceAccount.DeviceAccountExportView"};
const RegisterScreen<DeviceAccountImportView> importScreen{"game.deviceAccount.DeviceAccountImportView"};

}  // namespace

}  // namespace kingdom
