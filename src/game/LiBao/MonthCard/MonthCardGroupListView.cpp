/*
 * Opens a window with the reward lists a card offers and, if it is for sale, lets the player pay
 * for it with the chosen one. The lists come from the card's record, while name and price come
 * from its pack. Confirming stores the choice, starts the payment with the chosen number and
 * closes the window.
 */
#include "CommonLib/externPlus.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/LiBao/OptionWindow.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "screen/Payment.h"
#include "screen/gameNodes.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Keeps an entry even for an option without rewards, so that positions here match those in
// card.options.
std::vector<std::vector<ItemData>> optionsOf(const MonthCardInfo& card) {
  std::vector<std::vector<ItemData>> options;
  for (const auto& rewards : card.options) {
    auto& items = options.emplace_back();
    for (const auto& reward : readRewards(rewards)) items.push_back(LibaoCommonFunc::setRewardToItemData(reward));
  }
  return options;
}

/// What a card may pay a day. With "isForSale" the player buys it with the option that is chosen.
class MonthCardGroupListView : public OptionWindow {
 public:
  explicit MonthCardGroupListView(const Value& arguments)
      : OptionWindow(arguments), isForSale(arguments["isForSale"].flag()) {}

  void build() override {
    // Has to precede the rest, since card() and the texts read from pack.
    if (!pack) return giveUp();
    loadOptions(getLang(pack->name), getLang("9400929"), optionsOf(card()));
    setButtonPicture(ui.m_costBtn, "btn_green3.png");
    CCCommonUtilsForLua::setButtonTitle(ui.m_costBtn, getLang("101245", priceText(pack->dollars, pack->productId)));
    ui.m_costBtn->add(payment);
    // An earlier payment for the card may come through meanwhile.
    refreshOn({GOLDEXCHANGE_SHOW_COMMAND}, [this] { ui.m_costBtn->setVisible(isForSale && !card().canReward()); });
  }

 private:
  // Looked up anew at each call, because the controller hands out a copy that would not show a
  // later purchase.
  MonthCardInfo card() const { return MonthCardController::getInstance().card(pack->id); }

  // Passes false while getChosen() is 0, so the payment is not offered before an option is picked.
  void showButton() override { payment->offer(pack->id, getChosen() > 0); }

  void confirm() override {
    rememberChoice();
    payment->start([this] { LiBaoController::callPayment(pack->id, PayPlace::MonthCard, getChosen()); });
    closeSelf();
  }

  const bool isForSale;
  const Ref<Payment> payment = make<Payment>();
};

const RegisterScreen<MonthCardGroupListView> screen{"game.LiBao.MonthCard.MonthCardGroupListView"};

}  // namespace

}  // namespace kingdom
