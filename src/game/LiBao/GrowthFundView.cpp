/*
 * Lists the growth fund's levels, with a button to buy the fund and one in each row to claim a
 * reward. Both the view and its cells take their state from the controller, and the view redraws
 * after a claim, a payment or a change of the packs on sale. Buying goes through the payment
 * object on the button, claiming straight to the controller. Once the fund is bought, the list
 * takes over the room of the buy button for good.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "game/LiBao/GrowthFundController.h"
#include "game/LiBao/itemLines.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/Payment.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/scrollToRow.h"

namespace kingdom {

namespace {

/// What a level of the fund brings, and the button that takes it.
class GrowthFundRewardCell : public TableViewCell {
 public:
  GrowthFundRewardCell() {
    CustomUtility::LoadUi(ui, *this);
    // Reads the member at the press, not now, so a cell that is used for another row claims the
    // level it shows then.
    ui.m_buyBtn.on([this] { GrowthFundController::getRewardData(level); });
  }

  static Size sizeOf(const GrowthFundController::Level& level) {
    // Three rewards take 3 * 50 + 60 = 210. The least height of 100 matters just for a level
    // without rewards, as one reward already gives 110. Keep the sum in step with the one in
    // refresh.
    return {width, std::max(100.0, rewardsHeight(level) + 60)};
  }

  void refresh(const GrowthFundController::Level& shown) {
    // A copy, so the cell doesn't depend on the controller's list, which initData clears and fills
    // anew.
    level = shown;
    ui.m_btnTxt->setString(getLang("9401188", level.lv));
    std::vector<ItemData> items;
    for (const auto& reward : level.rewards) items.push_back(LibaoCommonFunc::setRewardToItemData(reward));
    showItemLines(*ui.m_baseNode, items, {.size = {560, lineHeight}});
    const double height = rewardsHeight(level) + 60;
    ui.m_sprBG->setContentSize({width, height});
    // The content hangs down from the cell's upper edge, which is why the button's place below is
    // negative: -105 in a cell 210 high.
    ui.nodeccb->setPositionY(height);
    ui.m_buyBtn->setPositionY(-height / 2);
    const bool isReached = cityLevel() >= wholeNumber(level.lv);
    const bool isBought = GrowthFundController::getInstance().isBought();
    // Before the purchase the title is the one for claiming, even on a level marked as taken.
    ui.m_buyBtn->setTitle(getLang(isBought && level.isTaken ? "101312" : "138029"));
    // A claim needs a bought fund, a castle of at least this level and a reward not yet taken.
    // While the answer is awaited the button is off, so the same reward isn't asked for twice.
    ui.m_buyBtn->setEnabled(isBought && !level.isTaken && isReached && !isAsked(level.askedAs()));
  }

 private:
  static double rewardsHeight(const GrowthFundController::Level& level) {
    return lineHeight * static_cast<double>(level.rewards.size());
  }

  static constexpr double width = 640;
  static constexpr double lineHeight = 50;

  struct Ui : Layout {
    Ui() : Layout("GrowthFundRewardCell.ccbi") {}
    OUTLET(Label, m_btnTxt);
    OUTLET(Node, m_baseNode);
    OUTLET(Node, m_sprBG);
    OUTLET(ControlButton, m_buyBtn, "onBuyBtnClick");
  } ui;
  GrowthFundController::Level level;
};

/// Sells the growth fund and lists what it brings.
class GrowthFundView : public PopupView {
 public:
  void build() override {
    // Without levels there is no fund to show, and the screen closes before it loads its layout.
    if (fund().getLevels().empty()) return giveUp();
    load(ui);
    beginPanel(getLang("9401186"));
    loadPack("manual");
    if (!changePicture(*ui.m_picSprite, CCCommonUtilsForLua::getPropById("2906007", "pic") + ".png"))
      changePicture(*ui.m_picSprite, "daily_activity_1.png");
    list = ui.m_infoList->add(
        make<ListView<GrowthFundRewardCell, GrowthFundController::Level>>(ui.m_infoList->getContentSize()));
    payment = ui.m_buyButton->add(make<Payment>());
    ui.m_buyButton.on([this] { buy(); });
    // Uses both list and payment, so it comes after they are made; skipTaken in turn needs the
    // rows that it fills in.
    show();
    skipTaken();
    // These redraw the rows but don't scroll: skipTaken runs once, and the list stays where the
    // player has left it.
    refreshOn({GrowthFundController::claimNews, PAYMENT_COMMAND_RETURN, GOLDEXCHANGE_LIST_CHANGE}, [this] { show(); });
  }

 private:
  static const GrowthFundController& fund() { return GrowthFundController::getInstance(); }

  void show() {
    // A bought fund counts as having no pack, which hides the button just as a pack that isn't on
    // sale does.
    const auto pack = fund().isBought() ? nullptr : fund().getPack();
    ui.m_buyButton->setVisible(pack != nullptr);
    if (pack) {
      ui.m_buyButton->setTitle(priceText(pack->dollars, pack->productId));
      payment->offer(pack->id);
    }
    // The visible background doubles as a mark that the room is still to be taken. Without this
    // check the list would grow by another 96 at every redraw.
    if (fund().isBought() && ui.m_buttonBGNode->isVisible()) takeRoomOfButton();
    list->show(fund().getLevels(), TableView::Offset::Keep);
  }

  void takeRoomOfButton() {
    constexpr double height = 96;
    ui.m_buttonBGNode->setVisible(false);
    growDown(*ui.m_infoList, height);
    // The list was made with the former size of its holder and has to be told the new one.
    list->setViewSize(ui.m_infoList->getContentSize());
  }

  /// The list begins at the first reward that the player still has to take.
  void skipTaken() {
    const auto& levels = fund().getLevels();
    const auto next = std::ranges::find(levels, false, &GrowthFundController::Level::isTaken);
    // Rows count from 0 in the order of the levels: with the first two taken, the list begins at
    // row 2.
    scrollToRow(*list, static_cast<std::size_t>(next - levels.begin()));
  }

  void buy() {
    // Asked again at the press, as the fund may have been bought or its pack withdrawn since the
    // button was drawn.
    const auto pack = fund().isBought() ? nullptr : fund().getPack();
    // The id is copied into the callback, so that it doesn't lean on the local pack after this
    // method has ended.
    if (pack) payment->start([id = pack->id] { LiBaoController::payForEvent(id, {}); });
  }

  struct Ui : Layout {
    Ui() : Layout("GrowthFundView.ccbi", {.enlargeOnTablet = true}) {}
    void loaded() override {
      m_detailLabel->setString(getLang("9401187"));
      m_awardLabel->setString(getLang("105848"));
    }
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_awardLabel);
    OUTLET(Sprite, m_picSprite);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_buttonBGNode);
    OUTLET(ControlButton, m_buyButton, "onBuyButtonClick");
  } ui;
  Ref<ListView<GrowthFundRewardCell, GrowthFundController::Level>> list;
  Ref<Payment> payment;
};

const RegisterScreen<GrowthFundView> screen{"game.LiBao.GrowthFundView"};

}  // namespace

}  // namespace kingdom
