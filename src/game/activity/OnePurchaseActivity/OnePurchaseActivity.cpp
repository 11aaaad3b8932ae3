/*
 * Puts up a popup with six like boxes, a cell with buttons below them and fixed texts, and sends
 * one request as it is built. The reply isn't read here but handed on as the notification
 * OnePurchase_Info_Refresh, for whoever listens. Two buttons open further windows by name: the log
 * button the records, the help button the rules.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class OnePurchaseBoxCell : public Node {
 public:
  // The member ui is declared further down, but it is fully constructed before the constructor's
  // body runs, so it can be loaded here.
  OnePurchaseBoxCell() { CustomUtility::LoadUi(ui, *this); }

 private:
  struct Ui : Layout {
    Ui() : Layout("OnePurchaseBoxCell.ccbi", {.groups = {305}}) {}
  } ui;
};

/// The buttons below the boxes. What opens a box is still to be agreed with the server.
class OnePurchaseCell : public Node {
 public:
  OnePurchaseCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_openButton->setTitle(getLang("176008"));
    ui.m_logButton->setTitle(getLang("176009"));
    // The outlets are gathered by address, so the loop works on the members themselves: one step
    // leads to the outlet, the arrow to the label that it holds.
    for (auto* label : {&ui.m_btnLabel1_1, &ui.m_btnLabel2_1, &ui.m_btnLabel3_1})
      (*label)->setString(getLang("176011"));
    ui.m_desLabel->setString(getLang("176005"));
    for (auto* mark : {&ui.m_closeSprite1, &ui.m_closeSprite2, &ui.m_closeSprite3}) (*mark)->setVisible(false);
    // The dot speaks to the outlet, which takes the handler; the arrow above speaks to the button
    // itself. The handler captures nothing, so it doesn't depend on this cell.
    ui.m_logButton.on([] { openWindow("game.activity.OnePurchaseActivity.OnePurchaseRecord"); });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("OnePurchaseCell.ccbi") {}
    OUTLET(ControlButton, m_openButton, "onOpenButtonClick");
    OUTLET(ControlButton, m_logButton, "onLogButtonClick");
    OUTLET(Label, m_btnLabel1_1);
    OUTLET(Label, m_btnLabel2_1);
    OUTLET(Label, m_btnLabel3_1);
    OUTLET(Label, m_desLabel);
    OUTLET(Sprite, m_closeSprite1);
    OUTLET(Sprite, m_closeSprite2);
    OUTLET(Sprite, m_closeSprite3);
  } ui;
};

/// Six lucky boxes for who buys once.
class OnePurchaseActivity : public PopupView {
 public:
  void build() override {
    // Comes first because the lines below reach through the outlets for the labels and nodes of
    // this layout.
    load(ui);
    setMainBar(MainBar::Plain);
    ui.m_titleTxt->setString(getLang("176006"));
    ui.m_titleLabel1->setString(getLang("176001"));
    ui.m_progressLabel->setString(getLang("176002"));
    ui.m_numLabel->setString(getLang("176003"));
    ui.m_desLabel->setString(getLang("176004"));
    ui.m_titleLabel2->setString(getLang("151299"));
    ui.m_helpBtn.on([] { openWindow("game.activity.OnePurchaseActivity.OnePurchaseTipsView"); });
    ui.m_listTableView2->add(make<OnePurchaseCell>());
    // A row of four at x 0 to 360 and a pair at x 120 and 240, both centred on x 180. At least one
    // element must name Point, or the type of the list couldn't be deduced.
    for (const Point at : {Point{0, 0}, {120, 0}, {240, 0}, {360, 0}, {120, 120}, {240, 120}})
      ui.m_listNode1->add(make<OnePurchaseBoxCell>())->setPosition(at);
    // Another feature asks under this name, too.
    send({.name = "civilization.prestige.info",
          .succeeded =
              [](const Value& reply) { CCSafeNotificationCenter::postNotification("OnePurchase_Info_Refresh", reply); },
          .isSentInTurn = true,
          .showError = flyShownError});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("OnePurchaseActivity.ccbi", {.viewType = 1, .groups = {305, 8}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_titleLabel1);
    OUTLET(Label, m_titleLabel2);
    OUTLET(Label, m_progressLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_listNode1);
    OUTLET(Node, m_listTableView2);
    OUTLET(ControlButton, m_helpBtn, "onHelpButtonClick");
  } ui;
};

// Registers the popup as a side effect of its construction, so nothing has to call it. Other files
// have an object named screen as well; the unnamed namespace keeps them apart.
const RegisterScreen<OnePurchaseActivity> screen{"game.activity.OnePurchaseActivity.OnePurchaseActivity"};

}  // namespace

}  // namespace kingdom
