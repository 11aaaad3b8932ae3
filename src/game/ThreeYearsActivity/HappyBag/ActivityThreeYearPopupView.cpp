/*
 * Shows the bag that the controller holds and turns the buttons into its commands. Entering asks
 * for a fresh bag; the answer comes back as news, upon which gifts and offers are drawn again
 * straight from the controller, since the window keeps no copy. In between, the countdown repaints
 * the time, the falling price and the state of the open button.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/ThreeYearsActivity/ActivityTYController.h"
#include "game/utility/gameConst.h"
#include "screen/Countdown.h"
#include "screen/buyDialog.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using Bags = ActivityTYController;

/// Marks a rare gift.
class RareFrame : public Node {
 public:
  RareFrame() { CustomUtility::LoadUi(ui, *this); }

 private:
  Layout ui{"ActivityThreeYearPopupCell.ccbi"};
};

/// The bag of gifts: what is in it, and how long it has to wait.
class ActivityThreeYearPopupView : public PopupView {
 public:
  void build() override {
    load(ui);
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Press});
    // Made before the refreshers below are set up, since showOffers calls into it.
    countdown = add(make<Countdown>([] { return bag().timeLeft(); }, [this](const TimeLeft& time) { showTime(time); }));
    ui.m_helpButton.on([] { YesNoDialog::show(getLang("152555")); });
    ui.m_refreshButton.on([] { Bags::getInstance().drawBag(); });
    ui.m_randomButton.on([] { Bags::getInstance().drawRate(); });
    // `opening` is handed over as a function, not as a price fixed here, because the price falls
    // while the window is open.
    ui.m_getButton.on([this] { askToPay(*this, opening, [](const Deal&) { Bags::getInstance().openBag(); }); });
    refreshOn({Bags::bagNews, MSG_GET_REWARD_DETAIL_BACK}, [this] { showGifts(); });
    // A new rate changes the offers alone, so the icons of the gifts are not rebuilt for it.
    refreshOn({Bags::bagNews, Bags::rateNews}, [this] { showOffers(); });
  }

 protected:
  void onEnter() override { Bags::getInstance().askForBag(); }

 private:
  static const HappyBag& bag() { return Bags::getInstance().getBag(); }

  // No price and a price of 0 must be kept apart: the first forbids opening, the second gives a
  // Deal without question or gold. A price of 3 gives one that asks for 3 gold. While a command is
  // under way there is no deal at all.
  static std::optional<Deal> opening() {
    const auto price = bag().openPrice();
    if (!price || !Bags::getInstance().isReady()) return std::nullopt;
    return *price == 0 ? Deal() : Deal{.question = getLang("152624", *price), .gold = *price};
  }

  void showOffers() {
    ui.m_refNumLabel->setString(std::to_string(bag().refreshGold));
    ui.m_randomNumLabel->setString(std::to_string(bag().rateGold));
    ui.m_rate_label->setString(bag().rate > 1 ? std::to_string(bag().rate) : "");
    for (const auto& button : {ui.m_refreshButton.get(), ui.m_randomButton.get()})
      button->setEnabled(Bags::getInstance().isReady());
    // The price and the open button depend on the new bag as well and are repainted by showTime.
    countdown->refresh();
  }

  void showGifts() {
    constexpr double pitch = 86, side = 80;
    ui.m_listNode->removeAllChildren();
    // The icons are put at x = 38, 124, 210 and so on; with a side of 80 that leaves 6 between
    // neighbours.
    double x = pitch - 48;
    for (const HappyBag::Gift& gift : bag().gifts()) {
      const auto icon = ui.m_listNode->add(make<Node>());
      icon->setPosition(x, side / 2);
      LibaoCommonFunc::createRewardItemInfo(
          readReward(gift.record), {.icon = *icon, .side = side, .hasTip = true, .clip = ui.m_iconListNode.get()});
      // Moves the frame by half a side, to (-40, -40), and the high order draws it over the
      // picture.
      if (gift.isRare) icon->add(make<RareFrame>(), 65535)->setPosition(-side / 2, -side / 2);
      x += pitch;
    }
  }

  void showTime(const TimeLeft& time) {
    const auto price = bag().openPrice();
    ui.m_nextLabel->setString(getLang("152559", time.text()));
    // An empty optional compares as less than 0, so the gold is hidden for a bag without a price
    // as well as for a free one.
    ui.m_goldIcon->setVisible(price > 0);
    ui.m_CostGoldlbl->setVisible(price > 0);
    ui.m_CostGoldlbl->setString(std::to_string(price.value_or(0)));
    ui.m_getButton->setEnabled(opening().has_value());
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityThreeYearPopupView.ccbi", {.viewType = 1, .groups = {7, 11}, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_titleLabel->setString(getLang("152554"));
      m_desLabel->setString(getLang("152556"));
      m_refDesLabel->setString(getLang("152558"));
      m_refLabel->setString(getLang("152557"));
      m_randomLabel->setString(getLang("152560"));
      m_getTittllelbl->setString(getLang("152562"));
    }
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_refDesLabel);
    OUTLET(Label, m_refLabel);
    OUTLET(Label, m_refNumLabel);
    OUTLET(Label, m_randomLabel);
    OUTLET(Label, m_randomNumLabel);
    OUTLET(Label, m_nextLabel);
    OUTLET(Node, m_goldIcon);
    OUTLET(Label, m_CostGoldlbl);
    OUTLET(Label, m_getTittllelbl);
    OUTLET(Label, m_rate_label);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_iconListNode);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, m_helpButton, "onHelpButtonClick");
    OUTLET(ControlButton, m_refreshButton, "onRefreshButtonClick");
    OUTLET(ControlButton, m_randomButton, "onRandomButtonClick");
    OUTLET(ControlButton, m_getButton, "onGetButtonClick");
  } ui;
  Ref<Countdown> countdown;
};

const RegisterScreen<ActivityThreeYearPopupView> screen{"game.ThreeYearsActivity.HappyBag.ActivityThreeYearPopupView"};

}  // namespace

}  // namespace kingdom
