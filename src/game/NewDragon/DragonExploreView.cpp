/*
 * Shows one dragon's trip in three stages: choosing a trip, being away, and collecting what was
 * found. The dragon is looked up by its place once, and from then on by uuid. A button sends its
 * request and starts the wait; news of dragons or of requests then leads to refresh, which reads
 * the dragon again, ends the wait if nothing is pending and shows the part that fits the state.
 * Between news, a ticker updates the countdown and the buttons each second, as both depend on the
 * time left.
 */
#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonManager.h"
#include "game/NewDragon/DragonWatch.h"
#include "game/NewDragon/framedItem.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/TickBox.h"
#include "screen/Ticker.h"
#include "screen/WaitGuard.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Ends a trip before its time. The reply tells how the dragon is now.
void comeHomeAtOnce(const std::string& uuid) {
  // The uuid is copied into the callback because the reply may come after the view has closed. If
  // it is lost, the dragon's state is asked for instead of assumed.
  send({.name = "petdragon.immediately.travel",
        .params = {{"uuid", uuid}},
        .succeeded = DragonController::synchronizeDragonData,
        .paidFor = uuid,
        .lost = [uuid] { DragonController::updateDragonInfoByUuid(uuid); }});
}

/// The intimacy that a dragon needs to come home at once.
double intimacyToComeHome(double secondsLeft) {
  // Keeps a product that is whole in theory from being rounded up to the next number. With k2 at
  // 0.07 and 100 seconds left, the product is 7.000000000000001, which would cost 8; less the tiny
  // amount it costs 7.
  constexpr double roundingError = 1e-9;
  return std::ceil(DragonManager::getInstance().getDataConfig("k2", 1) * secondsLeft - roundingError);
}

/// Sends a dragon on a trip, tells how long it stays away, and hands out what it has found.
class DragonExploreView : public PopupView {
 public:
  /// "index" is the dragon's place in the game's list, which may change later on.
  explicit DragonExploreView(const Value& arguments)
      : dragon(DragonController::getDragonInfoByIndex(static_cast<int>(arguments["index"].integer()))) {}

  void build() override {
    // Leaves before any handler or ticker exists, which is why the other methods use the dragon
    // without a check.
    if (!dragon) return giveUp();
    load(ui);
    writeTitles();
    wire();
    // The visible tick stands for sharing, so the view starts with sharing off.
    ui.m_checkBox->setVisible(false);
    add(make<TickBox>(ui.m_checkBox, ui.m_rewardNode));
    closeOnTouchOutside(ui.m_viewBg, {OutsideTouch::When::Both});
    refreshOn({MSG_DRAGON_REFRESH_VIEW, askedNews}, [this] { refresh(); });
    // The buttons are redone along with the time, because the price of coming home falls as time
    // passes: a dragon with too little intimacy now may have enough a few seconds later.
    add(make<Ticker>(1, [this] {
      showButtons();
      showTimeLeft();
    }));
    add(make<DragonWatch>(dragon->uuid));
  }

 private:
  // The order is the meaning: the button at place 0 stands for trip type 1, the last for type 4.
  std::array<ControlButton*, 4> tripButtons() const { return {&*ui.m_btn1, &*ui.m_btn2, &*ui.m_btn3, &*ui.m_btn4}; }

  void writeTitles() {
    ui.m_infoTxt->setString(getLang("164329"));
    ui.m_tipsTxt->setString(getLang("164333"));
    ui.m_callbackBtn->setTitle(getLang("164337"));
    ui.m_rewardBtn->setTitle(getLang("164339"));
    ui.m_restartBtn->setTitle(getLang("164341"));
    ui.m_rightBackBtn->setTitle(getLang("139101"));
    ui.m_rightBackLbl->setString("");
    ui.m_shareLab->setString(getLang("164364"));
    for (int type = 1; auto* button : tripButtons())
      button->setTitle(getLang("164335", numberText(DragonController::getExploreCDByType(type++))));
  }

  void wire() {
    // Each handler takes its own copy of the type, so the increment below does not change handlers
    // already set. It keeps a pointer to the outlet, which is a member and lives as long as the
    // view.
    for (int type = 1; const auto* button : {&ui.m_btn1, &ui.m_btn2, &ui.m_btn3, &ui.m_btn4}) {
      button->on([this, button, type] {
        DragonController::sendDragonToExplore(dragon->uuid, type);
        wait.begin(**button);
      });
      ++type;
    }
    ui.m_callbackBtn.on([this] {
      // The dialog can be answered after this view has gone, so the answer is tied to the view's
      // life.
      YesNoDialog::showCancelButton(YesNoDialog::show(getLang("164354"), whileAlive([this] { recall(); })));
    });
    ui.m_rightBackBtn.on([this] {
      wait.begin(*ui.m_rightBackBtn);
      comeHomeAtOnce(dragon->uuid);
    });
    // Both buttons collect, which also ends a trip without finds. Only the one with finds can
    // share.
    ui.m_rewardBtn.on([this] { collect(*ui.m_rewardBtn, ui.m_checkBox->isVisible()); });
    ui.m_restartBtn.on([this] { collect(*ui.m_restartBtn, false); });
  }

  /// Its time may have run out while the player was asked. Then it keeps what it has found.
  void recall() {
    if (!isAway()) return;
    DragonController::callBackDragonFromExplore(dragon->uuid);
    wait.begin(*ui.m_callbackBtn);
  }

  void collect(ControlButton& button, bool isShared) {
    DragonController::getExploreReward(dragon->uuid, isShared);
    wait.begin(button);
  }

  void refresh() {
    // If the dragon is not found, the last known record stays, so that it never becomes empty
    // here.
    if (const auto now = DragonController::getDragonInfoByUuid(dragon->uuid)) dragon = now;
    // News may concern another dragon, so the wait ends only when nothing is pending for this one.
    if (!isAsked(dragon->uuid)) wait.end();
    const bool isBack = dragon->exploreState == DragonExploreState::Rewarding;
    const auto finds = readRewards(dragon->exploreReward);
    ui.m_selectNode->setVisible(dragon->exploreState == DragonExploreState::Resting);
    ui.m_exploringNode->setVisible(dragon->exploreState == DragonExploreState::Exploring);
    // A dragon that is back shows one of two parts, depending on whether it brought anything.
    ui.m_rewardNode->setVisible(isBack && !finds.empty());
    ui.m_restartNode->setVisible(isBack && finds.empty());
    if (isBack) showFinds(finds);
    ui.m_descTxt->setString(getLang(!isBack ? "164334" : finds.empty() ? "164340" : "164338"));
    // The last two steps come after the description is set: for a dragon still away, showTimeLeft
    // replaces that text with the countdown.
    showButtons();
    showTimeLeft();
  }

  void showFinds(const std::vector<Reward>& finds) {
    constexpr std::size_t most = 4;
    constexpr double pitch = 140;
    // Without this, the items would pile up with every refresh.
    ui.m_reward->removeAllChildren();
    const std::size_t count = std::min(finds.size(), most);
    for (std::size_t i = 0; i < count; ++i) {
      const auto item = ui.m_reward->add(createFramedItem(LibaoCommonFunc::setRewardToItemData(finds[i])));
      // Centres the row on its node: one item stands at 0, two at -70 and 70, four at -210, -70,
      // 70 and 210. Finds beyond the fourth are not shown.
      item->setPositionX((static_cast<double>(i) + 0.5 - static_cast<double>(count) / 2) * pitch);
    }
  }

  void showButtons() {
    const bool isFree = !isAsked(dragon->uuid);
    // The limit is asked by place in the list, and the place may have shifted, so it is looked up
    // each time.
    const int index = DragonController::getDragonIndexByUuid(dragon->uuid);
    // While a request is pending, the short circuit also skips the increment. That does no harm,
    // since then all four are disabled whatever their type.
    for (int type = 1; auto* button : tripButtons())
      button->setEnabled(isFree && DragonController::overExploreIntimacyLimit(index, type++));
    for (const auto* button : {&ui.m_rewardBtn, &ui.m_restartBtn}) (*button)->setEnabled(isFree);
    ui.m_callbackBtn->setEnabled(isFree && isAway());
    ui.m_rightBackBtn->setEnabled(isFree && intimacyToComeHome(secondsLeft()) <= dragon->intimacy);
  }

  // Whole seconds, rounded down and never below 0. With 0.7 seconds left it is already 0, and
  // isAway turns false.
  double secondsLeft() const {
    return std::max(std::floor(dragon->exploreEndTime - static_cast<double>(getTimeStamp())), 0.0);
  }

  // The state alone is not enough: it may still say Exploring after the time has run out, until
  // news arrives.
  bool isAway() const { return dragon->exploreState == DragonExploreState::Exploring && secondsLeft() > 0; }

  void showTimeLeft() {
    if (dragon->exploreState == DragonExploreState::Exploring)
      ui.m_descTxt->setString(getLang("164336", CC_SECTOA(secondsLeft())));
  }

  struct Ui : Layout {
    Ui() : Layout("DragonExploreView_lua.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_viewBg);
    OUTLET(Label, m_infoTxt);
    OUTLET(Label, m_tipsTxt);
    OUTLET(Label, m_descTxt);
    OUTLET(Node, m_selectNode);
    OUTLET(ControlButton, m_btn1, m_selectNode, "onClickBtn1");
    OUTLET(ControlButton, m_btn2, m_selectNode, "onClickBtn2");
    OUTLET(ControlButton, m_btn3, m_selectNode, "onClickBtn3");
    OUTLET(ControlButton, m_btn4, m_selectNode, "onClickBtn4");
    OUTLET(Node, m_exploringNode);
    OUTLET(ControlButton, m_callbackBtn, m_exploringNode, "onClickCallback");
    OUTLET(ControlButton, m_rightBackBtn, m_exploringNode, "onClickRightBack");
    OUTLET(Label, m_rightBackLbl, m_exploringNode);
    OUTLET(Node, m_rewardNode);
    OUTLET(Node, m_reward, m_rewardNode);
    OUTLET(ControlButton, m_rewardBtn, m_rewardNode, "onClickReward");
    OUTLET(Label, m_shareLab, m_rewardNode);
    OUTLET(Sprite, m_checkBox, m_rewardNode);
    OUTLET(Node, m_restartNode);
    OUTLET(ControlButton, m_restartBtn, m_restartNode, "onClickRestart");
  } ui;
  std::optional<Dragon> dragon;
  WaitGuard wait;
};
const RegisterScreen<DragonExploreView> screen{"game.NewDragon.DragonExploreView"};

}  // namespace

}  // namespace kingdom
