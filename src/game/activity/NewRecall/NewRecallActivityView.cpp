/*
 * Sends the codes that a player enters and shows the friends recorded so far. The data belongs to
 * NewRecallController: the popup asks for it on entering, and show() reads it again whenever news
 * arrives. Pressing OK only sends the code; the list changes when the controller tells of it.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/activity/NewRecall/NewRecallController.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/Ticker.h"
#include "screen/cellSize.h"
#include "screen/icons.h"
#include "screen/names.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

using Friend = NewRecallController::Friend;

class NewRecallActivityCell : public TableViewCell {
 public:
  // The picture is the same for all friends, so it is set once here, and refresh() changes just
  // the name.
  NewRecallActivityCell() {
    CustomUtility::LoadUi(ui, *this);
    showIcon(*ui.m_iconNode, {{Picture("g003.png", CCLoadSpriteType_HEAD_ICON), 60}});
  }
  void refresh(const Friend& called) { ui.m_nameLabel->setString(allianceTag(called.alliance, " ") + called.name); }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewRecallActivityCell.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_iconNode);
  } ui;
};

/// Takes the codes of friends who have come back, and lists them.
class NewRecallActivityView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_titleLabel->setString(getLang("9401323"));
    ui.m_codeLabel->setString(getLang("9401326"));
    ui.m_okBtn->setTitle(getLang("145024"));
    ui.m_rewardBtn->setTitle(getLang("133005"));
    code = addTextField(*ui.m_inputNode, "text01.png");
    code->setMaxLength(50);
    list = ui.m_listTableView->add(make<ListView<NewRecallActivityCell, Friend>>(ui.m_listTableView->getContentSize(),
                                                                                 cellSize<NewRecallActivityCell>()));
    ui.m_okBtn.on([this] {
      // Checked again at the tap, because the button's state is only as fresh as the last show().
      // An empty field sends nothing.
      if (canCall() && !code->getText().empty()) NewRecallController::addActivityCode(code->getText());
    });
    ui.m_rewardBtn.on([] { YesNoDialog::show(getLang("175444")); });
    ui.m_helpBtn.on([] { YesNoDialog::show(getLang("9401331")); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    // Reads the time left from the controller at each tick instead of counting down itself, so it
    // follows any change there. An empty text is shown as zero.
    add(make<Ticker>(1, [this] {
      const std::string left = recall().getLeftTime();
      ui.m_timeLabel->setString(left.empty() ? "00:00:00" : left);
    }));
    // The field is emptied on this news and not when the code is sent, so until then the player
    // can still see and correct what was typed.
    observe(NewRecallController::addCodeInfoKey, [this](const Value&) {
      code->setText("");
      show();
    });
    // `askedNews` is needed as well, since show() also depends on whether a code is under way.
    refreshOn({NewRecallController::getDataInfoKey, askedNews}, [this] { show(); });
  }

 protected:
  void onEnter() override { NewRecallController::getDataInfo(); }

 private:
  static const NewRecallController& recall() { return NewRecallController::getInstance(); }
  // Before the controller has been told the data, nothing may be sent. The limit is strict: with a
  // most of 5, a code can be entered at 4 friends but not at 5. The cast keeps the comparison
  // between signed numbers.
  static bool canCall() {
    const auto& info = recall().getInfo();
    return info.isTold && static_cast<std::int64_t>(info.friends.size()) < info.mostFriends;
  }

  void show() {
    const auto& info = recall().getInfo();
    // Disabled while a code is on its way, so that a second tap doesn't send it twice.
    ui.m_okBtn->setEnabled(canCall() && !isAsked(NewRecallController::codeCommand));
    ui.m_desLabel->setString(
        getLang("9401329", std::to_string(info.friends.size()) + "/" + std::to_string(info.mostFriends)));
    list->show(info.friends, TableView::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("NewRecallActivityView.ccbi", {.groups = {500, 7, 8}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_codeLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_inputNode);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_okBtn, "onOkButtonClick");
    OUTLET(ControlButton, m_rewardBtn, "onRewardButtonClick");
    OUTLET(ControlButton, m_helpBtn, "onHelpButtonClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseButtonClick");
  } ui;
  // Made in build() before the handlers that read or clear it are attached.
  Ref<EditBox> code;
  Ref<ListView<NewRecallActivityCell, Friend>> list;
};

const RegisterScreen<NewRecallActivityView> screen{"game.activity.NewRecall.NewRecallActivityView"};

}  // namespace

}  // namespace kingdom
