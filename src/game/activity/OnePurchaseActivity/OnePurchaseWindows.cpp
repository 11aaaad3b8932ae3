// What the panel of the lucky boxes opens: its rules, and who has opened a box.

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/ListView.h"
#include "screen/ScrollColumn.h"
#include "screen/cellSize.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class OnePurchaseRecordCell : public TableViewCell {
 public:
  OnePurchaseRecordCell() { CustomUtility::LoadUi(ui, *this); }
  // The list below is typed on this cell and on int, so refresh takes an int; with its empty body
  // a row looks the same whatever number it gets.
  void refresh(int) {}

 private:
  struct Ui : Layout {
    Ui() : Layout("OnePurchaseRecordCell.ccbi") {}
  } ui;
};

/// The server tells of no records yet, so the rows stay as they are laid out.
class OnePurchaseRecord : public PopupView {
 public:
  void build() override {
    load(ui);
    setMainBar(MainBar::Plain);
    // The same text key as on the button that opens this window, so the two read alike in any
    // language.
    ui.m_titleLabel->setString(getLang("176009"));
    // add() gives back the list, which lets it be made, attached and filled in one chain. The
    // values 1 to 5 are never drawn; they give the list five rows.
    ui.m_listTableView
        ->add(make<ListView<OnePurchaseRecordCell, int>>(ui.m_listTableView->getContentSize(),
                                                         cellSize<OnePurchaseRecordCell>()))
        ->show({1, 2, 3, 4, 5});
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.node_touch, {OutsideTouch::When::Press});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("OnePurchaseRecord.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(Node, node_touch);
    OUTLET(ControlButton, m_closeBtn, "onCloseButtonClick");
  } ui;
};
// m_logButton of OnePurchaseCell opens the window by this very string, so both must change
// together.
const RegisterScreen<OnePurchaseRecord> recordScreen{"game.activity.OnePurchaseActivity.OnePurchaseRecord"};

class OnePurchaseTipsView : public PopupView {
 public:
  void build() override {
    load(ui);
    setMainBar(MainBar::Plain);
    // The size of the node serves twice, as the size of the scrolling column and as the width
    // given to the text, so the rules fit the column whatever the layout's measures.
    const Size box = ui.node_list->getContentSize();
    const auto rules = ui.node_list->add(make<ScrollColumn>(box));
    rules->setBounceable(true);
    rules->write(getLang("176010"), {.fontSize = 22, .width = box.width});
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.node_touch, {OutsideTouch::When::Press});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("OnePurchaseTipsView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Node, node_list);
    OUTLET(Node, node_touch);
    OUTLET(ControlButton, m_closeBtn, "onCloseButtonClick");
  } ui;
};
// Must match the string that m_helpBtn of OnePurchaseActivity passes to openWindow.
const RegisterScreen<OnePurchaseTipsView> tipsScreen{"game.activity.OnePurchaseActivity.OnePurchaseTipsView"};

}  // namespace

}  // namespace kingdom
