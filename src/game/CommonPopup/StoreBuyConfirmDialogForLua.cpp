#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/CommonPopup/CountView.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Asks how many of a store entry to buy, shows what they cost, and posts {"count", "shopId"}. The store that hears of
/// it does the buying.
class StoreBuyConfirmDialogForLua : public CountView {
 public:
  /// {"itemId", "maxNum", "singlePoint", "moneyIcon", "moneyKind", "id", "messagePosted"}: the price of one, the
  /// picture of the currency with its CCLoadSpriteType, the entry, and the notification to post.
  explicit StoreBuyConfirmDialogForLua(const Value& arguments) : order(arguments.copy()) {}

  void build() override {
    load(ui, 1, order["maxNum"].integer());
    const std::string itemId = order["itemId"].text();
    const auto kind = static_cast<CCLoadSpriteType>(order["moneyKind"].integer());
    if (ui.m_nodeIcon) showIcon(*ui.m_nodeIcon, {{itemPicture(itemId), 120}});
    if (ui.m_costNode) showIcon(*ui.m_costNode, {{Picture(order["moneyIcon"].text(), kind), 45}});
    ui.node_originCost->setVisible(false);
    ui.m_lblTitle->setString(itemText(itemId, "name"));
    ui.m_titleLabel->setString(itemText(itemId, "description"));
    ui.m_infoLabel->setString(getLang("104919"));
    count.changed = [this] { showPrice(); };
    showPrice();
    ui.m_useBtn.on([this] {
      answer(order["messagePosted"].text(), {{"count", count.getValue()}, {"shopId", order["id"].text()}});
    });
  }

 private:
  void showPrice() {
    ui.m_costNum->setString(CC_CMDITOA(static_cast<double>(count.getValue()) * order["singlePoint"].number()));
  }

  struct Ui : CountView::Ui {
    Ui()
        : CountView::Ui("StoreBuyConfirmDialogForLua.ccbi", {.viewType = 1, .groups = {11}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_nodeIcon);
    OUTLET(Label, m_lblTitle);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_infoLabel);
    OUTLET(Node, node_originCost);
    OUTLET(Node, m_costNode);
    OUTLET(Label, m_costNum);
  } ui;
  const Value order;
};
const RegisterScreen<StoreBuyConfirmDialogForLua> screen{"game.CommonPopup.StoreBuyConfirmDialogForLua"};

}  // namespace

}  // namespace kingdom
