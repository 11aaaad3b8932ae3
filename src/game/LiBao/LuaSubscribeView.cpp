/*
 * Opens the window that sells the subscription, lists its benefits and tells whether the player
 * already has it. The build sets up the fixed parts once, with terms and a button to restore
 * purchases on platforms other than Android. What is for sale is worked out apart from that in
 * showOffer, which runs again on news of payments and of the shop. It leaves the pack in a shared
 * field, which the buy button reads when tapped.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "screen/OpenEvent.h"
#include "screen/Payment.h"
#include "screen/PopupView.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/partOf.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Sells the subscription and tells what it brings.
class LuaSubscribeView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    centrePhoneLayout(*ui.nodeccb);
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    payment = ui.m_buyBtn->add(make<Payment>());
    ui.m_buyBtn.on([this] {
      // Until the subscription's state is known there is nothing to sell, and a tap does nothing.
      if (!sold) return;
      // The steps of the payment carry the id themselves, since a refresh may replace the pack in
      // the meantime. The last one reports the purchase as delivered once the same subscription
      // can't be bought any more.
      payment->start([id = sold->id] {
        payInShop(
            id, [id] { host("LuaController").call("callPayment", id); },
            [id] { return !GlobalDataCtr::canBuyMonthCard(id); });
      });
    });
    ui.m_restoreBtn.on([this] {
      ui.m_restoreBtn->setEnabled(false);
      host("PayController").call("getInstance").call("restoreIOSCompletedTransactions");
    });
    // This has to come before leaveOutTerms: it may make the tip button visible, and on Android
    // that one hides it again.
    addDescription();
    engine().platform == Platform::Android ? leaveOutTerms() : addTerms();
    showBenefits();
    // The refresh writes to the payment, so it is set up after the payment exists.
    refreshOn({PAYMENT_COMMAND_RETURN, GOLDEXCHANGE_LIST_CHANGE, GOLDEXCHANGE_SHOW_COMMAND}, [this] { showOffer(); });
  }

 private:
  /// In front of everything, until the player taps beside it.
  void addDescription() {
    const std::string name = getLang("9400642"), text = getLang("9400643");
    // The button needs both a title and a text to be of use, and is hidden when either is empty.
    ui.m_tipBtn->setVisible(!name.empty() && !text.empty());
    const auto description = createBubble(name, text);
    if (!description) return;
    const Size page = ui.nodeccb->getContentSize();
    ui.nodeccb->add(description, 1)->setPosition(page.width / 2, page.height / 2);
    description->setVisible(false);
    ui.m_tipBtn.on([this, description] {
      description->setVisible(true);
      // The veil exists only while the description is open. Each tap on the button makes a new
      // one, and the first press beside the description hides it and takes the veil away. The
      // field gives the callback a way to reach the veil it belongs to.
      veil = add(make<OutsideTouch>(description, OutsideTouch::Rule{OutsideTouch::When::Press},
                                    [this, description] {
                                      description->setVisible(false);
                                      veil->removeFromParent();
                                    }),
                 1);
    });
  }

  /// Only other shops than Android's want them, with a way to get back what was bought on another device.
  void leaveOutTerms() {
    // With the restore button gone, the buy button moves to the middle of its node.
    ui.m_buyBtn->setPositionX(ui.m_buyNode->getContentSize().width / 2);
    for (const Ref<Node>& part : {Ref<Node>(ui.m_restoreBtn), Ref<Node>(ui.m_tipBtn), ui.m_linkNode.get()})
      part->setVisible(false);
  }

  void addTerms() {
    const Size frame = ui.m_touchNode->getContentSize();
    // The terms need more room, so the area that counts as inside the window grows by 100 and the
    // backgrounds are stretched along with it.
    ui.m_touchNode->setContentSize({frame.width, frame.height + 100});
    ui.m_bg1->setScaleY(1.08);
    ui.m_bg2->setScaleY(1.2);
    ui.m_contentNode->setPositionY(200);
    const std::string address = engine().defaults.getStringForKey("subscription.terms");
    ui.m_linkTitle->setString(getLang("107114"));
    ui.m_linkLabel->setString(address);
    // Without an address the title stays, but there is no underline and nothing to tap.
    if (address.empty()) return;
    // The width is measured after the text is set. The underline is 4 wider and starts 2 further
    // left: for a text 200 wide it runs from -2 to 202.
    const double width = ui.m_linkLabel->getContentSize().width;
    ui.m_linkLabel->add(make<ColorLayer>(colors::white, 255, Size{width + 4, 1}))->setPositionX(-2);
    add(make<TapTracker>(liftInside()))->addButton(ui.m_linkNode, [address] { openAddress(address); });
  }

  void showBenefits() {
    ui.m_titleLabel->setString(getLang("9400579"));
    ui.m_titleTxt->setString(getLang("9400581"));
    CCCommonUtilsForLua::setButtonTitle(ui.m_restoreBtn, getLang("9400628"));
    const Ref<Node> lines[] = {ui.m_desNode1, ui.m_desNode2, ui.m_desNode3, ui.m_desNode4};
    for (int i = 0; i < std::ssize(lines); ++i) {
      constexpr int text = 2;
      const Size size = lines[i]->getContentSize();
      // The texts have consecutive keys, so the first line takes 9400574 and the fourth 9400577.
      partOf<Label>(*lines[i], text, {size.width / 2, size.height / 2})
          ->setString(getLang(std::to_string(9400574 + i)));
    }
  }

  void showOffer() {
    const auto offers = LiBaoController::getInstance().packsOfType(PackType::Subscription);
    // The first subscription pack counts, and only once the card list has an entry for it. Before
    // that the window can't tell a player who may buy from one who has already bought.
    const bool isKnown = !offers.empty() && GlobalDataCtr::getMonthCardInfoList().has(offers.front()->id);
    sold = isKnown ? offers.front() : nullptr;
    // This gives three states. Without a known pack, the price is empty and nothing is for sale. A
    // known pack that can be bought shows its price. A known one that can't be bought counts as
    // active, and then the button and the price label show the same text.
    const bool isForSale = sold && GlobalDataCtr::canBuyMonthCard(sold->id);
    const bool isActive = sold && !isForSale;
    const std::string price = sold ? priceText(sold->dollars, sold->productId) : "";
    CCCommonUtilsForLua::setButtonTitle(ui.m_buyBtn, getLang(isActive ? "169108" : "9450197"));
    ui.m_priceLabel->setString(isActive ? getLang("169108") : getLang("9400580", price));
    // The payment is told the state as well as the id, so an active subscription stays on display
    // without being for sale. An empty id stands for no pack.
    payment->offer(sold ? sold->id : "", isForSale);
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_subscribeCardView.ccbi", {.groups = {505, 512, 513}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_bg1);
    OUTLET(Node, m_bg2);
    OUTLET(Node, m_contentNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_desNode1);
    OUTLET(Node, m_desNode2);
    OUTLET(Node, m_desNode3);
    OUTLET(Node, m_desNode4);
    OUTLET(Node, m_buyNode);
    OUTLET(Label, m_priceLabel, m_buyNode);
    OUTLET(ControlButton, m_buyBtn, m_buyNode, "onConfirmClick");
    OUTLET(ControlButton, m_restoreBtn, "onRestoreClick");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
    OUTLET(Node, m_linkNode);
    OUTLET(Label, m_linkTitle, m_linkNode);
    OUTLET(Label, m_linkLabel, m_linkNode);
  } ui;
  PackRef sold;  ///< null until the game has told how it is with the player's subscription
  Ref<Payment> payment;
  Ref<Node> veil;
};

const RegisterScreen<LuaSubscribeView> screen{"game.LiBao.LuaSubscribeView"};
const OpenEvent opener{"open_SubscribeView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
