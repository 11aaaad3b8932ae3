/*
 * Lets the player type a new name and changes it in two steps: the server is first asked whether
 * the name is free, and only then told to change it. check turns down an unchanged, too short or
 * too long name without asking the server. A guard on the button keeps a second check from
 * starting while one is running. When the change succeeds, the local name and gold are brought up
 * to date and the popup closes.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "engine/Control.h"
#include "game/command/CheckNickNameCmd.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/ChatOpener.h"
#include "screen/OpenEvent.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

// Both limits count bytes, not characters. In UTF-8 a Chinese character takes 3 bytes, so one
// reaches the minimum, and five take 15 and still fit.
constexpr std::size_t fewestBytes = 3;
constexpr std::size_t mostBytes = 16;

/// Gives the player another name, once the server finds it free. The guide's first name cannot be put off.
class ChangeNickNameView : public PopupView {
 public:
  /// {"uuid": what the server knows the account by, "guide": whether the guide has led here}
  explicit ChangeNickNameView(const Value& arguments)
      : uuid(arguments["uuid"].text()), isGuide(arguments["guide"].flag()) {}

  void build() override {
    load(ui);
    field = addTextField(*ui.m_nameNode);
    field->setMaxLength(mostBytes);
    field->setText(GlobalDataCtr::getPlayerName());
    ui.m_okBtn->setTitle(getLang("114049"));
    ui.m_okBtn.on([this] { check(); });
    if (!isGuide) closeOnTouchOutside(ui.m_bg);
  }

 private:
  void check() {
    const std::string name = field->getText();
    if (wait.isWaiting()) return;
    // The field opens with the current name, so a press without any typing ends here.
    if (name == GlobalDataCtr::getPlayerName()) return hint(getLang("164584"));
    if (name.size() < fewestBytes) return hint(getLang("105223"));
    // Checked again despite the field's own limit, because size() counts bytes whatever the field
    // counts.
    if (name.size() > mostBytes) return hint(getLang("113988"));
    wait.begin(*ui.m_okBtn);
    // The name is copied into the handler, so the one that gets changed is the one that was
    // checked, even if the player goes on typing meanwhile.
    const auto command = make<CheckNickNameCmd>(name, whileAlive([this, name](const Value& answer) {
                                                  constexpr int taken = -1;
                                                  // Only -1 means that the name is taken; other values
                                                  // lead on to the change.
                                                  if (answer["exist"].integer() == taken)
                                                    return hint(getLang("105251"));
                                                  change(name);
                                                }));
    // Ends the waiting when the command is over, so that the player can try another name if this
    // one was taken.
    command->ended = whileAlive([this] { wait.end(); });
    command->send();
  }

  void change(const std::string& name) {
    constexpr const char* command = "user.change.nickName";
    send({.name = command,
          .params = {{"uuid", uuid}, {"nickName", name}},
          .succeeded =
              [name, close = whileAlive([this] { closeSelf(); })](const Value& reply) {
                playerRecord().setProperty("name", name);
                GlobalDataCtr::bookGold(reply);
                hint(getLang("105227"));
                close();
              },
          .paidFor = command});
  }

  struct Ui : Layout {
    Ui() : Layout("ChangeNickNameView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_bg);
    OUTLET(Node, m_nameNode);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
  const std::string uuid;
  const bool isGuide;
  // Null until build has made it; check runs only from the button that build connects afterwards.
  Ref<EditBox> field;
  WaitGuard wait;
};

// Has to stay above the two openers, which read its path: objects like these are initialized in
// the order in which the file declares them.
const RegisterScreen<ChangeNickNameView> screen{"game.role.ChangeNickNameView"};
const OpenEvent opener{"open_ChangeNickNameView", screen.path, OpenEvent::Window, OpenEvent::Data};
const ChatOpener fromChat{"ChangeNickNameView", screen.path, ChatOpener::WindowWithData};

}  // namespace

}  // namespace kingdom
