/*
 * Lists the rewards handed over on opening, a row for each with picture, name and number. The view
 * takes "rewards" from its arguments at construction; build first loads the layout, since button
 * and list node come from it, and then gives the entries to a list that fills its cells through
 * refresh. The button just closes the popup, for nothing is requested or booked here.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/ListView.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// An item of the promotion.
class DPlinkRewardCell : public TableViewCell {
 public:
  DPlinkRewardCell() { CustomUtility::LoadUi(ui, *this); }

  // Expects an entry of the form {"value": {"id", "num"}}. The number is shown as the text it came
  // as, without grouping.
  void refresh(const Value& reward) {
    const std::string itemId = reward["value"]["id"].text();
    showIcon(*ui.m_iconNode, {{itemPicture(itemId)}});
    ui.m_nameLabel->setString(itemText(itemId, "name"));
    ui.m_numLabel->setString(reward["value"]["num"].text());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DPlinkRewardCell.ccbi", {.controller = "DPlinkRewardLuaCell"}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  } ui;
};

/// The items that a promotion code has brought: {"rewards"}.
class DPlinkRewardView : public PopupView {
 public:
  explicit DPlinkRewardView(const Value& arguments) : rewards(arguments["rewards"]) {}

  void build() override {
    load(ui);
    beginPanel();
    if (CCCommonUtilsForLua::isIosAndroidPad()) ui.nodeccb->setScale(2);
    ui.m_okBtn->setTitle(getLang("confirm"));
    ui.m_okBtn.on([this] { closeSelf(); });
    const Size size = ui.m_infoList->getContentSize();
    ui.m_infoList->add(make<ListView<DPlinkRewardCell, Value>>(size, Size{size.width, 80}))->show(rewards.items());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DPlinkRewardView.ccbi", {.groups = {8}, .controller = "DPlinkRewardLuaView"}) {}
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_okBtn, "onClickCollectBtn");
  } ui;
  const Value rewards;
};
const RegisterScreen<DPlinkRewardView> screen{"game.CommonPopup.DPlinkRewardView"};

}  // namespace

}  // namespace kingdom
