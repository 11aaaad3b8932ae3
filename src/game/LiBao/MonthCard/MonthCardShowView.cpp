/*
 * Shows the alternatives of a group one at a time, with up to three buttons to switch between them
 * and one to buy. The constructor turns the given ids into packs, build creates the list and the
 * payment, and choose then selects a card, which showCard draws. When a card changes, only
 * showCard runs again, so the choice and the scroll position stay. Buying is offered only while no
 * card of the group is running or asked for.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/LiBao/MonthCard/monthCardWindows.h"
#include "game/LiBao/packLines.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/Payment.h"
#include "screen/PopupView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The cards of a group, which are alternatives of each other: what each pays a day, and a button that buys it.
class MonthCardShowView : public PopupView {
 public:
  explicit MonthCardShowView(const Value& arguments) {
    for (const auto& id : arguments["cards"].items()) {
      // Ids without a pack are dropped; if none is left, build gives up.
      if (const auto pack = LiBaoController::getInstance().pack(id.text())) packs.push_back(pack);
    }
  }

  void build() override {
    if (packs.empty()) return giveUp();
    load(ui);
    list = ui.m_infoList->add(make<Lines>(ui.m_infoList->getContentSize()));
    payment = ui.m_buyButton->add(make<Payment>());
    ui.m_buyButton.on([this] { buy(); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    // firstTab is read at the press, not here, as the same button stands for another card once the
    // tabs have moved.
    ui.m_btn1.on([this] { choose(firstTab); });
    ui.m_btn2.on([this] { choose(firstTab + 1); });
    ui.m_btn3.on([this] { choose(firstTab + 2); });
    // Has to follow the creation of list and payment, which showCard uses. The subtraction relies
    // on packs not being empty, as checked at the top.
    choose(packs.size() - 1);
    refreshOn({GOLDEXCHANGE_SHOW_COMMAND}, [this] { showCard(Lines::Offset::Keep); });
  }

 private:
  using Lines = ListView<PackLineCell, PackLine>;

  /// Of many cards the chosen one and its neighbours have a button.
  void choose(std::size_t card) {
    chosen = card;
    const Ref<ControlButton> buttons[] = {ui.m_btn1, ui.m_btn2, ui.m_btn3};
    constexpr std::size_t room = std::size(buttons);
    // Keeps the chosen card in the middle where it can. Of five cards, choosing number 2 gives
    // clamp(2, 1, 3) - 1 = 1, so the buttons show 1 to 3; choosing the last, 4, gives 2 and shows
    // 2 to 4. Up to three cards all fit, and they are handled apart because clamp needs an upper
    // bound no lower than 1.
    firstTab = packs.size() <= room ? 0 : std::clamp<std::size_t>(chosen, 1, packs.size() - 2) - 1;
    for (std::size_t i = 0; i < room; ++i) {
      // A single card needs no button to switch to it.
      buttons[i]->setVisible(i < packs.size() && packs.size() > 1);
      // With fewer cards than buttons there is no pack to name this one after.
      if (i >= packs.size()) continue;
      CCCommonUtilsForLua::setButtonTitle(buttons[i], getLang(packs[firstTab + i]->name));
      // The button of the card on display is disabled, which also marks the choice.
      buttons[i]->setEnabled(firstTab + i != chosen);
    }
    // Another card has other rewards, so its list begins at the top.
    showCard(Lines::Offset::Start);
  }

  const Pack& shown() const { return *packs[chosen]; }

  void showCard(Lines::Offset offset) {
    const Pack& pack = shown();
    const MonthCardInfo card = MonthCardController::getInstance().card(pack.id);
    std::vector<PackLine> lines;
    // For a card with options, daily() gives the list of the chosen option, and the common rewards
    // if the index fits none.
    for (const auto& reward : readRewards(card.daily()))
      lines.push_back({LuaGoldExchangeCommonCell::MonthCard, LibaoCommonFunc::setRewardToItemData(reward)});
    list->show(std::move(lines), offset);
    ui.m_titleLabel->setString(getLang(pack.name));
    // A running card shows its remaining days in place of the price: 30 days with 12 claimed leave
    // 18.
    const std::string title = card.canReward() ? getLang("101024") + ":" + std::to_string(card.count - card.times)
                                               : getLang("101245", priceText(pack.dollars, pack.productId));
    CCCommonUtilsForLua::setButtonTitle(ui.m_buyButton, title);
    // Looks at all the cards, not just the one shown, so a running alternative blocks the purchase
    // of the others too.
    payment->offer(pack.id, std::ranges::none_of(packs, isTaken));
  }

  /// The player runs one card of a group at a time.
  static bool isTaken(const PackRef& pack) {
    // A request still under way counts as well, or a second card could be bought before the first
    // is confirmed.
    return isAsked(pack->id) || MonthCardController::getInstance().card(pack->id).canReward();
  }

  void buy() {
    const std::string id = shown().id;
    // A card with options cannot be paid for here, since the payment needs to know which one was
    // picked.
    if (!MonthCardController::getInstance().card(id).options.empty()) return openMonthCardOptions(id, true);
    payment->start([&] { LiBaoController::callPayment(id, PayPlace::MonthCard); });
  }

  struct Ui : Layout {
    Ui() : Layout("MonthCardShowView.ccbi", {.groups = {310, 7}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_btn1, "onClickBtn1");
    OUTLET(ControlButton, m_btn2, "onClickBtn2");
    OUTLET(ControlButton, m_btn3, "onClickBtn3");
    OUTLET(ControlButton, m_buyButton, "onBuyButtonClick");
    OUTLET(ControlButton, m_closeBtn, "onClickCloseBtn");
  } ui;
  Packs packs;               ///< from the dearest to the cheapest
  std::size_t chosen = 0;    ///< the cheapest at first, as in the list
  std::size_t firstTab = 0;  ///< the card on the first button
  Ref<Lines> list;
  Ref<Payment> payment;
};

const RegisterScreen<MonthCardShowView> screen{"game.LiBao.MonthCard.MonthCardShowView"};

}  // namespace

}  // namespace kingdom
