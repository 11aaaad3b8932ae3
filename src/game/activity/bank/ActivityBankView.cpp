/*
 * Offers the player an investment, or lists the days of a running one with a button to claim each.
 * fetch asks how things stand, and the answer arrives as bankNews, which replaces investment and
 * calls show; that picks the rules or the days by isRunning. Investing goes from askToInvest
 * through a dialog to invest, whose answer arrives as investNews, while claim handles its own
 * answer. Requests go out under keys that the buttons look up with isAsked, so a tap cannot repeat
 * one under way.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "game/activity/bank/investment.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/OpenEvent.h"
#include "screen/buyDialog.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// One day of an investment.
struct InvestDay {
  std::int64_t day = 0;  ///< counted from 1
  std::int64_t payout = 0;
  Investment::Day state = Investment::Day::Later;
  std::function<void()> claim;

  // Has the day in it, so a claim under way disables the button of its own row and no other.
  std::string askedAs() const { return "invest.receive " + std::to_string(day); }
};

class InvestBankRecordCell : public TableViewCell {
 public:
  InvestBankRecordCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const InvestDay& day) {
    const bool isDue = day.state == Investment::Day::Due;
    constexpr Color bright{255, 244, 122};
    ui.m_dayLbl->setString(getLang("151132", day.day));
    ui.m_dayLbl->setColor(isDue ? bright : Color{172, 136, 98});
    ui.m_goldLbl->setString(std::to_string(day.payout));
    ui.m_goldLbl->setColor(isDue ? bright : Color{143, 133, 122});
    ui.m_rewardBtn->setTitle(getLang(day.state == Investment::Day::Taken ? "180015" : "180014"));
    ui.m_rewardBtn->setEnabled(isDue && !isAsked(day.askedAs()));
    // Replaces the handler at each refresh, so that the cell claims the day it now shows.
    ui.m_rewardBtn.on(day.claim);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_ActivityBankCell.ccbi") {}
    OUTLET(Label, m_dayLbl);
    OUTLET(Label, m_goldLbl);
    OUTLET(ControlButton, m_rewardBtn, "onRewardClick");
  } ui;
};

/// Explains what the player can invest in, or lists what an investment pays each day.
class ActivityBankView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("9400563"));
    // Comes before the list of days and the rules, which take their sizes from nodes that this
    // resizes.
    fitScreen();
    ui.m_infoList->setVisible(false);
    days = ui.m_rewardNode->add(
        make<ListView<InvestBankRecordCell, InvestDay>>(ui.m_rewardNode->getContentSize(), Size{640, 100}));
    addRules();
    ui.m_confirmBtn->setTitle(getLang("9400565"));
    ui.m_confirmBtn.on([this] { askToInvest(); });
    refreshOn({askedNews}, [this] { show(); });
    observe(bankNews, [this](const Value& reply) {
      // A whole new record: a reply without id_receive leaves isRunning false, which update alone
      // would not do.
      investment = Investment::read(reply);
      isKnown = true;
      show();
    });
    observe(investNews, [this](const Value& reply) {
      investment.update(reply);
      // Comes after update, so that a day in the reply gives way: an investment just made stands
      // at day 1.
      investment.today = 1;
      show();
    });
    add(make<NewDay>(fetch));
  }

 protected:
  void onEnter() override { fetch(); }

 private:
  /// Nobody invests before it is known how things stand.
  static void fetch() {
    // Sent under the key of invest, which keeps the confirm button off until the answer is in.
    send({.name = "invest.open.ui",
          .succeeded = toldAs(bankNews),
          .paidFor = investCommand,
          .showError = flyShownError});
  }

  void fitScreen() {
    const double gained = fitPanel(*this, *ui.nodeccb, ui.m_buildBG);
    if (!CCCommonUtilsForLua::isIosAndroidPad()) {
      growDown(*ui.m_infoList, gained);
      const Size area = ui.m_infoList->getContentSize();
      ui.m_investTips->setPositionY(area.height * 0.95);
      ui.m_rewardNode->setContentSize(area);
      // Puts the node's lower edge at 0 of its parent: with an anchor of 0.5 and a height of 600
      // it stands at 300.
      ui.m_rewardNode->setPositionY(area.height * ui.m_rewardNode->getAnchorPoint().y);
    }
    const double wall = 852.0 / 2 + 19 + gained;
    addWrapSprite(ui.bg_nodeLeft, "Activity_bg.png", wall);
    addWrapSprite(ui.bg_nodeRight, "Activity_bg.png", wall);
    addWrapSprite(ui.bg_nodeCenter, "technology_09.png", wall);
  }

  void addRules() {
    const Size area = ui.m_infoList->getContentSize();
    rules = ui.m_investNode->add(make<ScrollView>(Size{area.width, area.height - 140}));
    rules->setPosition(50, 130);
    rulesText = rules->getContainer()->add(make<Label>("", 22));
    rulesText->setAnchorPoint({0, 0});
    rulesText->setColor({124, 101, 68});
    // With a height of 0 the text wraps at the width and grows as tall as it needs; showRules
    // measures it afterwards.
    rulesText->setDimensions({area.width - 100, 0});
  }

  void show() {
    if (!isKnown) return;
    ui.m_infoList->setVisible(true);
    ui.m_investNode->setVisible(!investment.isRunning);
    ui.m_rewardNode->setVisible(investment.isRunning);
    ui.m_confirmBtn->setEnabled(!isAsked(investCommand));
    investment.isRunning ? showDays() : showRules();
  }

  void showRules() {
    const auto product = investProduct(investment.product);
    if (!product) return;
    ui.m_investTips->setVisible(false);
    const std::string written = getLang("9400564", product->gold, product->days, product->total());
    if (written == rulesText->getString()) return;  // the player reads on
    rulesText->setString(written);
    const Size text = rulesText->getContentSize();
    rules->setScrollSize(text);
    rules->setTouchEnabled(text.height >= rules->getViewSize().height);
    // The text starts at the bottom of the container, so this brings its first line to the top of
    // the view: in a view of 400, a text of 1000 gets -600 and one of 300 gets 100.
    rules->setContentOffset({0, rules->getViewSize().height - text.height});
  }

  void showDays() {
    // A product missing from the table still gives rows, with payouts of 0, as their number comes
    // from taken.
    const auto product = investProduct(investment.product).value_or(InvestProduct());
    std::vector<InvestDay> rows;
    for (std::size_t i = 0; i < investment.taken.size(); ++i) {
      // Index 0 is day 1. With taken 1, 0, 0 and today 2, the rows are Taken, Due and Later.
      const auto day = static_cast<std::int64_t>(i + 1);
      rows.push_back({.day = day,
                      .payout = i < product.payouts.size() ? product.payouts[i] : 0,
                      .state = investment.stateOf(day),
                      .claim = [this, day] { claim(day); }});
    }
    days->show(std::move(rows), TableView::Offset::Keep);
  }

  // offer keeps the product's id from the tap and gives nothing once the product has changed, an
  // investment runs or a request is under way.
  void askToInvest() {
    const auto product = investProduct(investment.product);
    if (!product) return;
    if (product->gold > GlobalDataCtr::getPlayerGold()) return hint(getLang("104912"));
    // Another product may cost the same.
    const auto offer = [this, id = product->id] { return id == investment.product ? investing() : std::nullopt; };
    askToPay(*this, offer, [this](const Deal&) { invest(investment.product); });
  }

  std::optional<Deal> investing() const {
    const auto product = investProduct(investment.product);
    if (!product || investment.isRunning || isAsked(investCommand)) return std::nullopt;
    return Deal{.question = getLang("9400567", product->gold)};
  }

  void invest(const std::string& id) {
    // If the answer gets lost, it is open whether the investment was made, so fetch asks how
    // things stand.
    send({.name = investCommand,
          .params = {{"id", id}},
          .succeeded = toldAs(investNews),
          .paidFor = investCommand,
          .showError = flyShownError,
          .lost = fetch});
  }

  void claim(std::int64_t day) {
    // Touches the view, so it is bound to the view's life. claimed holds nothing else of the view
    // and can still set the gold after the screen is closed.
    const auto take = whileAlive([this](const Value& reply) {
      investment.update(reply);
      show();
    });
    const auto claimed = [take](const Value& reply) {
      take(reply);
      if (!reply.has("gold")) return;
      hint(getLang("137452") + reply["gold"].text() + getLang("101134"));
      GlobalDataCtr::setPlayerGold(reply["gold"]);
    };
    // pos counts from 0, so day 3 goes out as 2. The key is the one that the row's button looks
    // for.
    send({.name = "invest.receive",
          .params = {{"pos", day - 1}},
          .succeeded = claimed,
          .paidFor = InvestDay{.day = day}.askedAs(),
          .showError = flyShownError});
  }

  static constexpr const char* investCommand = "invest.add";
  // With the answer, for which the player may have left the screen and come back
  static constexpr const char* bankNews = "msg_bank_told";
  static constexpr const char* investNews = "msg_invested";

  struct Ui : Layout {
    Ui() : Layout("Lua_ActivityBank.ccbi", {.groups = {6, 7, 11}}) {}
    OUTLET(Node, m_buildBG);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_investNode, m_infoList);
    OUTLET(Node, m_rewardNode, m_infoList);
    OUTLET(Label, m_investTips);
    OUTLET(ControlButton, m_confirmBtn, m_investNode, "onConfirmClick");
    OUTLET(Node, bg_nodeLeft);
    OUTLET(Node, bg_nodeRight);
    OUTLET(Node, bg_nodeCenter);
  } ui;
  Ref<ScrollView> rules;
  Ref<Label> rulesText;
  Ref<ListView<InvestBankRecordCell, InvestDay>> days;
  Investment investment;
  bool isKnown = false;  ///< how it stands
};

const RegisterScreen<ActivityBankView> screen{"game.activity.bank.ActivityBankView"};
// Reads screen.path, so it has to stay below screen: such objects in one source file are
// initialised in the order they are defined.
const OpenEvent opener{"open_ActivityBankView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
