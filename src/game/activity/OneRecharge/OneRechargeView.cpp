/*
 * Lists the products whose single purchases earn rewards and lets the player claim what is due.
 * Whenever the popup is entered it asks for singlePay.info, and read() rebuilds the tiers from the
 * reply. show() then adds the rewards from the cache and hands the tiers to the list, where a cell
 * keeps a copy of its own. A cell's claim leads back to the view's claim(), and when the server
 * has granted the reward the view raises its own count and shows the list again.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/activity/RewardRowUi.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/Payment.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The advert, the time left and the check whether the event is open all go by this key.
constexpr const char* activityId = "57190";

/// How the player comes to this event, and how they leave it for the shop, in the records of the game.
enum class Click { Open = 1, TopUp = 2 };
// The record holds the bare number, 1 or 2, so renumbering Click would change what the records
// say.
void note(Click click) { LogController::postEventLog("single_charge_click", {{"type", static_cast<int>(click)}}); }

/// A product of the shop of which each single purchase earns a reward.
struct Tier {
  std::string product;
  std::string rewardId;
  std::int64_t most = 0;  ///< rewards during the event
  // Counts the rewards already taken, too. With most 5, earned 3 and taken 1, two rewards wait to
  // be claimed and two more can still be earned.
  std::int64_t earned = 0;
  std::int64_t taken = 0;
  std::vector<Reward> rewards;  ///< none until the game has fetched them
  std::function<void(const std::string& product)> claim;
};

class OneRechargeCell : public TableViewCell {
 public:
  OneRechargeCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_Button1.on([] {
      note(Click::TopUp);
      LiBaoController::openShop();
    });
    // Reads the tier at the press, not when the handler is set, so a cell that has been refilled
    // claims for the row it shows now.
    ui.m_Button2.on([this] { tier.claim(tier.product); });
  }

  static Size sizeOf(const Tier& tier) { return RewardRowUi::sizeFor(tier.rewards.size()); }

  void refresh(const Tier& shown) {
    tier = shown;
    ui.m_nameLabel->setString(getLang("9440107", priceText("", tier.product)));
    // What is left goes by the rewards taken, not by those earned: with most 5, earned 3 and taken
    // 1 the text gets 4 and 5.
    ui.m_surplusLabel->setString(getLang("113070", tier.most - tier.taken, tier.most));
    ui.showRewards(tier.rewards, {.side = 84});
    showButtons();
  }

 private:
  // With most 3: earned 1 and taken 0 shows the claim button, 1 and 1 the button to the shop, and
  // 3 and 3 the second button again, disabled and with its other title. A due reward thus comes
  // before further purchases.
  void showButtons() {
    const bool isDue = tier.taken < tier.earned;
    const bool canEarn = tier.taken == tier.earned && tier.earned < tier.most;
    ui.m_Button1->setVisible(canEarn);
    ui.m_Button1->setTitle(getLang("9440106"));
    ui.m_Button2->setVisible(!canEarn);
    ui.m_Button2->setTitle(getLang(isDue ? "164234" : "164236"));
    // isAsked goes by the same key that the view's claim() sends as paidFor, so the button is
    // disabled while that claim is under way.
    ui.m_Button2->setEnabled(isDue && !isAsked(tier.product));
  }

  struct Ui : RewardRowUi {
    Ui() : RewardRowUi("OneRechargeCell.ccbi") {}
    OUTLET(Label, m_surplusLabel);
  } ui;
  Tier tier;
};

/// Who buys one of these products earns its reward, as often as the event allows.
class OneRechargeView : public PopupView {
 public:
  void build() override {
    note(Click::Open);
    load(ui);
    beginPanel(getLang("9440104"));
    ui.m_tipsLabel->setString(getLang("9440105"));
    ui.m_helpBtn.on([] { YesNoDialog::show(getLang("9440132")); });
    ActivityEventObj::showAdvert(*ui.m_picNode, ActivityController::getActObj(activityId), {0, -60});
    // The first function tells the time left, the second shows it. Once the event has closed, the
    // label keeps its last text.
    add(make<Countdown>([] { return ActivityController::timeLeft(activityId); },
                        [this](const TimeLeft& time) {
                          if (ActivityController::isActivityOpen(activityId)) ui.m_timeLeftLbl->setString(time.text());
                        }));
    // No cell size is given, as the height of a row depends on its number of rewards; see
    // OneRechargeCell::sizeOf.
    list = ui.m_listTableView->add(make<ListView<OneRechargeCell, Tier>>(ui.m_listTableView->getContentSize()));
    refreshOn({MSG_GET_REWARD_DETAIL_BACK}, [this] { show(); });
  }

 protected:
  void onEnter() override {
    send({.name = "singlePay.info",
          .succeeded = whileAlive([this](const Value& reply) { read(reply["singlePays"]); }),
          .showError = flyShownError});
  }

 private:
  void read(const Value& told) {
    tiers.clear();
    for (const auto& row : told.items()) {
      tiers.push_back({.product = row["productId"].text(),
                       .rewardId = row["reward"].text(),
                       .most = row["totalRecNum"].integer(),
                       .earned = row["canRecNum"].integer(),
                       .taken = row["hasRecNum"].integer(),
                       .claim = whileAlive([this](const std::string& product) { claim(product); })});
      // Rewards missing from the cache are requested here; MSG_GET_REWARD_DETAIL_BACK then leads
      // to show(), which reads the cache afresh.
      if (getCachedRewardData(tiers.back().rewardId).empty()) requestRewardData(tiers.back().rewardId);
    }
    show();
  }

  void show() {
    for (Tier& tier : tiers) tier.rewards = readRewards(getCachedRewardData(tier.rewardId));
    // Keeps the place to which the player has scrolled, since this also runs after a claim and
    // when rewards arrive.
    list->show(tiers, TableView::Offset::Keep);
  }

  // Only the update of the list is bound to the life of the popup. The reward is granted even if
  // the player has closed it before the reply comes.
  void claim(const std::string& product) {
    const auto taken = whileAlive([this](const std::string& claimed) {
      const auto tier = std::ranges::find(tiers, claimed, &Tier::product);
      // The tiers may have been rebuilt while the claim was under way, so the product is looked up
      // again and may be gone.
      if (tier == tiers.end()) return;
      ++tier->taken;
      show();
    });
    send({.name = "singlePay.receive",
          .params = {{"productId", product}},
          .succeeded =
              [taken](const Value& reply) {
                grantRewards(reply["reward"]);
                taken(reply["infoDic"]["productId"].text());
              },
          .paidFor = product,
          .showError = flyShownError});
  }

  struct Ui : Layout {
    Ui() : Layout("OneRechargeView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_tipsLabel);
    OUTLET(Label, m_timeLeftLbl);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_helpBtn, "onHelpButtonClick");
  } ui;
  Ref<ListView<OneRechargeCell, Tier>> list;
  std::vector<Tier> tiers;
};

const RegisterScreen<OneRechargeView> screen{"game.activity.OneRecharge.OneRechargeView"};

}  // namespace

}  // namespace kingdom
