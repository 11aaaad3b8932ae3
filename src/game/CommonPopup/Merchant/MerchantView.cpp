/*
 * Runs the merchant's screen: the list, the best offer, the time left and the button for a
 * renewal. `fetch` asks for offers, and its reply goes through `show` to the best offer, the
 * countdown and the list, whose rows then read the offers from the game's controller by
 * themselves. `dayEnd` tells which day the shown offers belong to, and the countdown, the change
 * of day and the renewal go by it. Until `isShown` is set, `cost` means nothing. Purchases run in
 * `MerchantPurchase`, which reports back to the row concerned.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/CommonPopup/Merchant/BestOfferPanel.h"
#include "game/CommonPopup/Merchant/MerchantCell.h"
#include "game/CommonPopup/Merchant/MerchantPurchase.h"
#include "game/CommonPopup/Merchant/merchantCommands.h"
#include "game/CommonPopup/Merchant/refreshTips.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LogController.h"
#include "game/utility/gameConst.h"
#include "game/utility/guide.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/PeriodEnd.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Size tabletWindow{640, 852};

/// The travelling merchant, who has new offers each day, and for gold at any time.
class MerchantView : public PopupView {
 public:
  void build() override {
    host("CCLoadSprite").call("loadDynamicResourceByType", int{CCLoadSpriteType_GOODS});
    load(ui);
    setHDPanelFlag(true);
    setTitleName("");
    addBlackGround(*this, getExtendHeight());
    waitPlace = add(make<Node>());
    waitPlace->setContentSize(engine().getScreenSize());
    waitPlace->setPositionY(-getExtendHeight());
    addList();
    best =
        add(make<BestOfferPanel>(ui.m_itemNode1, BestOfferPanel::Description{ui.m_desNode, ui.m_desName, ui.m_desLabel},
                                 ui.m_infoList),
            1);
    countdown = add(make<Countdown>([this] { return TimeLeft(dayEnd - serverTime()); },
                                    [this](const TimeLeft& time) { showTimeLeft(time); }));
    countdown->ended = [this] {
      // The offers go with their day, so no purchase stays marked and a question about one of them
      // is closed.
      setMerchantPurchase(0);
      purchase->cancel();
    };
    add(make<PeriodEnd>([this] { return dayEnd; }, [this] { beginDay(); }));
    ui.m_timeNode->setVisible(false);
    ui.m_lblInfo1->setString(getLang("104950"));
    ui.m_lblTitleRefresh->setString(getLang("104932"));
    fitRefreshButton();
    ui.m_btnRefresh.on([this] { askToRefresh(); });
    ui.m_tipBtn.on([] { host("PopupViewController").call("addPopupTipsView", getLang("104952")); });

    observe("msg.tool.merchante.leave", [this](const Value&) { closeSelf(); });
    // This is called for what it leaves in the saved memory after a purchase; the tip itself isn't
    // used.
    observe("buy.confirm.ok", [this](const Value&) { findTip(); });
    observe("show.cur.waite", [this](const Value&) { wait.begin(*waitPlace); });
    observe("del.cur.waite", [this](const Value&) { wait.end(); });
    observe(MerchantCell::restNews, [this](const Value&) { countRestingRow(); });
    purchase->ended = [this](int index, bool isBought) {
      // A row that has been scrolled out of sight has no cell. Nothing is lost by that, since it
      // reads its offer afresh when it comes back.
      const auto cell = std::dynamic_pointer_cast<MerchantCell>(list->cellAtIndex(index));
      if (cell) isBought ? cell->flip() : cell->redraw();
    };
    startLesson("3140100");
  }

 protected:
  void onEnter() override {
    setMerchantPurchase(0);
    keepReset();
    // The first time the offers have to be asked for. On a return, for instance from a screen on
    // top, the list is drawn from what the game already holds.
    isShown ? showOffers(false) : fetch(false);
  }
  void onExit() override { restingRows.reset(); }

 private:
  using Offers = ListView<MerchantCell, MerchantRow>;

  static std::int64_t serverTime() { return sharedData().call("getTimeStamp").integer(); }
  static std::int64_t tomorrowTime() { return sharedData().getProperty("tomorrow_time").integer(); }

  void addList() {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const double window = isTablet ? tabletWindow.height + 80 : engine().getScreenSize().height;
    constexpr double topBar = 75;
    constexpr double bestOffer = 340;
    if (!isTablet) growDown(*ui.m_infoList);
    // A phone with a screen height of 1136 gets a list of 1136 - 75 - 340 = 721. On a tablet the
    // window is fixed, which gives 852 + 80 - 75 - 340 = 517.
    ui.m_infoList->setContentSize({ui.m_infoList->getContentSize().width, window - topBar - bestOffer});
    list = ui.m_infoList->add(make<Offers>(ui.m_infoList->getContentSize(), Size{600, 170}));
    list->setScrollHandler([this] {
      const Point at = list->getContentOffset();
      // The list can be pulled a little beyond its first row, but no further: with a least offset
      // of -500 it stops at -520. Setting the offset to the limit itself doesn't meet the
      // condition again, so the handler can't go round in circles.
      const double lowest = list->minContainerOffset().y - 20;
      if (at.y < lowest) list->setContentOffset({at.x, lowest});
    });
  }

  /// The title needs room beside the price.
  void fitRefreshButton() {
    constexpr double priceRoom = 200;
    const Size button = ui.m_btnRefresh->getContentSize();
    const double title = ui.m_lblTitleRefresh->getContentSize().width * ui.m_lblTitleRefresh->getScaleX();
    // A button 300 wide with a title of 140 lacks 140 - (300 - 200) = 40. It becomes 340 wide, and
    // its parts move 20 to the right to stay in place around the new middle. A button with room
    // enough is left as it is.
    const double missing = title - (button.width - priceRoom);
    if (missing <= 0) return;
    ui.m_btnRefresh->setContentSize({button.width + missing, button.height});
    for (Node* node : std::initializer_list<Node*>{&*ui.m_lblTitleRefresh, &*ui.m_sprRefresh, &*ui.m_lblRefresh})
      node->setPositionX(node->getPositionX() + missing / 2);
  }

  // The offers

  void fetch(bool isPaid) {
    // One request at a time, paid or not. Another one is dropped until the end of the first clears
    // the flag, so a quick second tap can't pay twice.
    if (isFetching) return;
    isFetching = true;
    // Only a paid renewal of offers that were already on the screen turns the rows over.
    const bool flips = isPaid && isShown;
    if (flips) {
      host("ToolController").call("setMerchante_animation", true);
      restingRows = 0;
      RefreshMemory memory = RefreshMemory::load();
      // This is the price being paid now. It has to be saved before the reply replaces `cost` with
      // that of the next renewal.
      memory.cost = cost;
      memory.save();
    }
    wait.begin(*waitPlace);
    // Both callbacks share this. After an answer the rows end the turning over themselves by
    // coming to rest. Without one no row turns, and the end of the request has to do it, or the
    // game would go on waiting for the animation.
    const auto isAnswered = std::make_shared<bool>(false);
    askMerchantOffers(isPaid,
                      whileAlive([this, flips, isAnswered, today = GlobalDataCtr::getNextReset()](const Value& reply) {
                        *isAnswered = true;
                        // `today` was taken when the request was made. An answer that arrives just
                        // after the reset still counts for the day it was asked on.
                        dayEnd = today;
                        show(reply, flips);
                      }),
                      whileAlive([this, flips, isAnswered] {
                        isFetching = false;
                        wait.end();
                        if (flips && !*isAnswered) endFlips();
                      }));
  }

  void show(const Value& reply, bool flips) {
    isShown = true;
    if (reply.has("goldCost")) showCost(reply["goldCost"].integer());
    ui.m_timeNode->setVisible(best->show());
    // `dayEnd` has changed just before, and the countdown has to show the new time at once.
    countdown->refresh();
    showOffers(flips);
  }

  void showCost(std::int64_t gold) {
    cost = gold;
    const bool isFree = cost <= 0;
    ui.m_btnRefresh->setTitle(isFree ? getLang("115062") : "");
    ui.m_lblRefresh->setString(std::to_string(cost));
    for (Node* node : std::initializer_list<Node*>{&*ui.m_lblTitleRefresh, &*ui.m_sprRefresh, &*ui.m_lblRefresh})
      node->setVisible(!isFree);
  }

  void showOffers(bool flips) {
    const auto count = static_cast<int>(merchantOffers().size());
    std::vector<MerchantRow> rows;
    for (int index = 0; index < count; ++index) {
      rows.push_back({index, [this] { return isTurningOver; },
                      [this](int place, const MerchantOffer& offer, const std::string& name, Point from) {
                        purchase->ask(place, offer, name, from);
                      }});
    }
    // The rows ask for this flag while `show` refreshes them, so it is true only during that call.
    // Cells that are filled later by scrolling find it false and draw at once. A renewal also
    // brings the list back to its start, because the turning begins with the top row.
    isTurningOver = flips;
    list->show(std::move(rows), flips ? Offers::Offset::Start : Offers::Offset::Keep);
    isTurningOver = false;
  }

  // The day

  void showTimeLeft(const TimeLeft& time) {
    ui.m_timeLeftText->setString(getLang("102164") + ": " + format_time(time.left));
  }

  /// The game's own screens go by the same time.
  static void keepReset() { sharedData().setProperty("tomorrow_time", GlobalDataCtr::getNextReset()); }

  void beginDay() {
    keepReset();
    // The price and the warnings in the memory belong to the day before, so they start again from
    // 0 before the new offers are asked for.
    RefreshMemory memory = RefreshMemory::load();
    memory.cost = memory.warnings = 0;
    memory.save();
    fetch(false);
  }

  // New offers for gold

  static bool hasBest() {
    const MerchantOffer treasure = bestMerchantOffer();
    const auto offers = merchantOffers();
    return std::ranges::any_of(offers, [&](const auto& offer) { return offer.sellsSame(treasure); });
  }

  RefreshTip findTip() {
    RefreshMemory memory = RefreshMemory::load();
    const RefreshTip tip = refreshTip({.cost = cost,
                                       .highCost = host("ToolController").call("getMerchanteCostTip").integer(),
                                       .hasBest = hasBest(),
                                       .now = serverTime(),
                                       .tomorrow = tomorrowTime()},
                                      memory);
    memory.save();
    return tip;
  }

  std::optional<Deal> renewal(RefreshTip tip) const {
    // There is no deal while offers are on their way, while a renewal is unanswered, or once the
    // day of the shown offers is over.
    if (isFetching || isAsked(merchantRenewal) || dayEnd <= serverTime()) return std::nullopt;
    Deal deal{.gold = cost, .button = getLang("104932")};
    // Only one question is put. Losing the best offer comes before the warning about the price,
    // and a free renewal gets no such warning.
    if (hasBest()) {
      deal.question = getLang("104951");
    } else if (tip != RefreshTip::None && cost > 0) {
      deal.question = getLang("104939");
    }
    return deal;
  }

  void askToRefresh() {
    if (!isShown) return fetch(false);  // nobody knows yet what it costs
    const RefreshTip tip = findTip();
    // Who agrees on another day hasn't seen what he would lose, and is asked about that.
    const auto isSameDay = [this, day = dayEnd] { return day == dayEnd; };
    askToPay(
        *this, [=, this] { return isSameDay() ? renewal(tip) : Deal{}; },
        [=, this](const Deal&) { isSameDay() ? refresh(tip) : askToRefresh(); });
  }

  void refresh(RefreshTip tip) {
    fetch(true);
    if (tip != RefreshTip::FirstOfDay) return;
    // The memory is loaded only after `fetch`, which saves the paid price in it. A copy from
    // before would write the old price back.
    RefreshMemory memory = RefreshMemory::load();
    memory.day = std::to_string(tomorrowTime());
    memory.warnings = 0;
    memory.save();
  }

  /// The game is told when the rows that can be seen have turned over.
  void countRestingRow() {
    constexpr int rowsInSight = 4;
    // Outside a renewal the counter is empty, so rows that come to rest by a plain redraw aren't
    // counted. The fourth one ends the count, and later ones find it empty again.
    if (restingRows && ++*restingRows == rowsInSight) endFlips();
  }

  void endFlips() {
    restingRows.reset();
    host("ToolController").call("setMerchante_animation", false);
  }

  struct Ui : Layout {
    Ui() : Layout("MerchantView_Lua.ccbi", {.viewType = 7, .groups = {11, 8}}) {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_itemNode1);
    OUTLET(Label, m_lblInfo1);
    OUTLET(ControlButton, m_btnRefresh, "onRefreshClick");
    OUTLET(Label, m_lblTitleRefresh);
    OUTLET(Sprite, m_sprRefresh);
    OUTLET(Label, m_lblRefresh);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_timeLeftText, m_timeNode);
    OUTLET(Node, m_desNode);
    OUTLET(Label, m_desName, m_desNode);
    OUTLET(Label, m_desLabel, m_desNode);
    OUTLET(ControlButton, m_tipBtn, "onTipClick");
  } ui;
  Ref<Offers> list;
  Ref<BestOfferPanel> best;
  Ref<Node> waitPlace;
  WaitGuard wait;
  Ref<Countdown> countdown;
  const Ref<MerchantPurchase> purchase = make<MerchantPurchase>();
  std::int64_t cost = 0;    ///< of the next renewal
  std::int64_t dayEnd = 0;  ///< of the day whose offers are shown
  bool isShown = false;     ///< there has been an answer
  bool isFetching = false;
  bool isTurningOver = false;      ///< while the list takes the offers of a renewal
  std::optional<int> restingRows;  ///< that have turned over after a renewal
};

const RegisterScreen<MerchantView> screen{"game.CommonPopup.Merchant.MerchantView"};
const HostEvent opener{"open_MerchantView", [](Value& data, const std::string&) {
                         openPanel(screen.path, data);
                         // It is enough that `isLog` is there; its value isn't looked at.
                         if (data.has("isLog")) LogController::postEventLog("logMerchantAvatar");
                       }};

}  // namespace

}  // namespace kingdom
