/*
 * Lets the player pick a reason, edit the name and send a report about another player. Rows and
 * command don't know the window: a tapped row and an answered command each post a notification,
 * and the window observes both. Every change of the reason rebuilds the marks and shows the list
 * again. The window closes itself only after an answer without an error code; otherwise it shows
 * the error and stays open for another try.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Control.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

// Both names are used by a sender and by the window's observer, so they are kept in one place.
constexpr const char* reasonTapped = "msg_ReportCheatingCell_touched";
constexpr const char* reportAnswered = "msg_ReportCheatingCmd_back";

/// Why players are reported. The server knows each reason by its place here, from 1.
constexpr const char* reasonTexts[] = {"173008", "173009", "173006", "173007"};

// One row of the list. A type of 0 stands for no reason; the rows that are shown count from 1.
struct Reason {
  int type = 0;
  bool isMarked = false;
};

class ReportCheatingCmd : public LuaCommandBase {
 public:
  ReportCheatingCmd(const std::string& uid, const std::string& name, int type) : LuaCommandBase("user.report.target") {
    putParam("targetUid", uid);
    putParam("name", name);
    putParam("type", type);
  }

 private:
  /// What the server has against a report stands in the window.
  bool isRefusal(const Value&) const override { return false; }
  // Since no answer counts as a refusal, one with an error code is passed on here too, and the
  // window tells them apart.
  void succeeded(const Value& params) override { CCSafeNotificationCenter::postNotification(reportAnswered, params); }
};

class ReportCheatingCell : public TableViewCell {
 public:
  ReportCheatingCell() {
    CustomUtility::LoadUi(ui, *this);
    // The type is read when the tap comes, so a row that has been filled again posts the reason it
    // shows now.
    add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_touchNode, [this] {
      CCSafeNotificationCenter::postNotification(reasonTapped, type);
    });
  }

  void refresh(const Reason& reason) {
    type = reason.type;
    // Types count from 1 and the array from 0: type 3 shows reasonTexts[2], "173006". A type
    // outside 1 to 4 would read beyond the array.
    ui.m_infoLabel->setString(getLang(reasonTexts[type - 1]));
    ui.m_spr->setVisible(reason.isMarked);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("ReportCheatingCell.ccbi") {}
    OUTLET(Label, m_infoLabel);
    OUTLET(Node, m_spr);
    OUTLET(Node, m_touchNode);
  } ui;
  int type = 0;
};

/// Reports a player, whose name can still be changed.
class ReportCheatingView : public PopupView {
 public:
  /// {"uid", "name"}
  explicit ReportCheatingView(const Value& arguments)
      : uid(arguments["uid"].text()), reported(arguments["name"].text()) {}

  void build() override {
    load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_titleLabel->setString(getLang("173010"));
    ui.m_label1->setString(getLang("173004"));
    ui.m_label2->setString(getLang("173005"));
    ui.m_errorLabel->setString("");
    ui.m_okBtn->setTitle(getLang("confirm"));
    name = addTextField(*ui.m_nameNode, "c3_biankuang_1.png");
    name->setFontSize(24);
    name->setMaxLength(90);
    name->setColor(colors::black);
    name->setText(reported);

    // Makes types 1 to 4 and marks the one that equals chosen, so the list and the type to be sent
    // agree from the start.
    for (int type = 1; type <= static_cast<int>(std::size(reasonTexts)); ++type)
      reasons.push_back({type, type == chosen});
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize(), Size{450, 60}));
    list->show(reasons);
    observe(reasonTapped, [this](const Value& type) { choose(static_cast<int>(type.integer())); });
    observe(reportAnswered, [this](const Value& answer) { take(answer); });
    ui.m_okBtn.on([this] { report(); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

 private:
  using List = ListView<ReportCheatingCell, Reason>;

  /// A second tap takes the mark away, but the reason stays.
  void choose(int type) {
    chosen = type;
    // With 1 marked, a tap on 3 clears 1 and marks 3. Another tap on 3 leaves no row marked, yet
    // chosen is still 3 and a report sends it.
    for (auto& reason : reasons) reason.isMarked = reason.type == type && !reason.isMarked;
    list->show(reasons, List::Offset::Keep);
  }

  void report() {
    // Without a name nothing is sent, and the button stays enabled so that the player can try
    // again.
    if (name->getText().empty()) return ui.m_errorLabel->setString(getLang("173001"));
    // Off before the command is sent, so that a second tap can't send the same report again; the
    // command's end turns it on.
    ui.m_okBtn->setEnabled(false);
    const auto command = make<ReportCheatingCmd>(uid, name->getText(), chosen);
    // The window may be closed before the answer comes, so the function is bound to its life.
    command->ended = whileAlive([this] { ui.m_okBtn->setEnabled(true); });
    command->send();
  }

  void take(const Value& answer) {
    // The error code is itself a key for getLang().
    if (answer.has("errorCode")) return ui.m_errorLabel->setString(getLang(answer["errorCode"]));
    hint(getLang("173010"));
    closeSelf();
  }

  struct Ui : Layout {
    Ui() : Layout("ReportCheatingView.ccbi", {.groups = {513, 3}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_label1);
    OUTLET(Label, m_label2);
    OUTLET(Node, m_nameNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_errorLabel);
    OUTLET(ControlButton, m_okBtn, "onOkClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  // Fixed when the window opens: the report concerns this player even if the name has been edited.
  const std::string uid;
  const std::string reported;
  Ref<EditBox> name;
  Ref<List> list;
  std::vector<Reason> reasons;
  int chosen = 1;
};

const RegisterScreen<ReportCheatingView> screen{"game.setting.ReportCheatingView"};
const OpenEvent opener{"on_open_jubaoview", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
