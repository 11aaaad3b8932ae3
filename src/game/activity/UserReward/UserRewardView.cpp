
/*
 * Draws seven boxes, the rewards of the chosen one, and the buttons to buy the pack or claim a
 * box. Of the event's data the view keeps just the chosen day; show reads the rest from
 * UserRewardController. onEnter, a new day and a returned payment ask the server again, and the
 * answer comes back as a notification that runs show. Until an answer names the day, nothing is
 * chosen, taps on boxes do nothing and both buttons stay hidden.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "Editor/TableViewSmoker.h"
#include "engine/Sprite.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/activity/UserReward/UserRewardController.h"
#include "game/utility/gameConst.h"
#include "screen/NewDay.h"
#include "screen/Payment.h"
#include "screen/PressTip.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/partOf.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using BoxState = UserRewardController::BoxState;

/// The box of a weekday. Its layout tells the parts by their tags.
class DayBox : public Node {
 public:
  explicit DayBox(int day) {
    CustomUtility::LoadUi(ui, *this);
    Node& content = *partOf<Node>(*ui.nodeccb, 1, {36, 45});
    // The weekdays have text keys in a row, from 9401204 for day 0 to 9401210 for day 6.
    partOf<Label>(content, 1, {0, -30})->setString(getLang(std::to_string(9401204 + day)));
    closed = partOf<Node>(content, 3);
    open = partOf<Node>(content, 4);
    glow = partOf<Node>(content, 5);
    frame = partOf<Node>(content, 6);
    for (const char* sparks : {"Rose_3", "VIPGlow_3"}) addParticle(*glow, sparks);
  }

  void show(BoxState state, bool isChosen) {
    closed->setVisible(state != BoxState::Taken);
    open->setVisible(state == BoxState::Taken);
    // A missed box stays closed but has no glow, which tells it from one that is due or still to
    // come.
    glow->setVisible(state == BoxState::Due || state == BoxState::Later);
    frame->setVisible(isChosen);
  }

 private:
  Layout ui{"UserRewardViewBoxCell.ccbi"};
  Ref<Node> closed;
  Ref<Node> open;
  Ref<Node> glow;
  Ref<Node> frame;
};

class UserRewardCell : public Cell {
 public:
  void build() override {
    CustomUtility::LoadUi(ui, *this);
    // Reads reward when called, so the tip fits whatever refreshCell put in last. Rewards other
    // than goods give null.
    const auto bubble = [this] { return reward.type == R_GOODS ? createItemBubble(reward.id) : nullptr; };
    add(make<PressTip>(refTo(*this), bubble, nullptr, PressTip::Place::AboveFinger));
  }

  void refreshCell(const Value& info, int) override {
    reward = readReward(info);
    LibaoCommonFunc::createRewardItemInfo(
        reward, {.icon = *ui.m_iconNode, .side = 58, .name = ui.m_nameLabel, .count = ui.m_numLabel});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("UserRewardCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  } ui;
  Reward reward;
};
const RegisterCell<UserRewardCell> cell{"game.activity.UserReward.UserRewardCell"};

/// The boxes of a week, what lies in the one that the player has chosen, and a button for what is next: buying the pack
/// or taking today's box.
class UserRewardView : public PopupView {
 public:
  void build() override {
    load(ui);
    loadPack("yueka");
    if (const auto picture = CCLoadSprite::createSprite("UserDragonReward.png")) ui.m_BGNode->addChild(picture);
    addBoxes();
    closeOnTouchOutside(ui.m_bg, {OutsideTouch::When::Both});
    // show works with payment and boxes, so both are made before the refresh is set up.
    payment = ui.m_buyButton->add(make<Payment>());
    ui.m_closeBtn.on([this] { closeSelf(); });
    // Sends no day, as the server goes by its own. showButtons therefore enables the button just
    // for the box that is due.
    ui.m_getButton.on([] { UserRewardController::getReward(); });
    ui.m_buyButton.on([this] { payment->start(UserRewardController::buy); });
    refreshOn({UserRewardController::getDataInfoKey, GOLDEXCHANGE_LIST_CHANGE, askedNews}, [this] { show(); });
    // Brings the player back to the box just taken, whichever one was being looked at.
    observe(UserRewardController::getRewardInfoKey, [this](const Value&) { choose(week().getCurDay()); });
    observe(PAYMENT_COMMAND_RETURN, [](const Value&) { UserRewardController::getDataInfo(); });
    add(make<NewDay>(UserRewardController::getDataInfo));
  }

 protected:
  void onEnter() override { UserRewardController::getDataInfo(); }

 private:
  static const UserRewardController& week() { return UserRewardController::getInstance(); }

  void addBoxes() {
    constexpr double pitch = 72;
    const auto taps = add(make<TapTracker>(liftInside()));
    for (int day = 0; day < UserRewardController::daysOfWeek; ++day) {
      const auto box = ui.m_boxListNode->add(make<DayBox>(day));
      box->setPositionX(pitch * day);
      taps->addArea(box, [this, day] {
        // A choice by hand before the first answer would keep show from picking the server's day.
        if (chosen >= 0) choose(day);
      });
      boxes.push_back(box);
    }
  }

  void choose(int day) {
    chosen = day;
    show();
  }

  void show() {
    // Waits for isCurrent, not isKnown: the controller outlives the view, so it may still hold the
    // day of an earlier visit. Later answers leave the choice alone.
    if (chosen < 0 && week().isCurrent()) chosen = week().getCurDay();
    if (chosen < 0) return;
    for (int day = 0; day < UserRewardController::daysOfWeek; ++day)
      boxes[static_cast<std::size_t>(day)]->show(week().getState(day), day == chosen);
    const Value& rewards = week().getBox(chosen).rewards;
    // News that concerns just the buttons leaves the list as it is.
    if (ui.m_listTableView->getList() != rewards) ui.m_listTableView->setList(rewards);
    showButtons();
  }

  void showButtons() {
    // getOffer is null while an answer is awaited and once the pack is bought, so the buy button
    // is hidden then and never stands beside the claim button.
    const auto pack = week().getOffer();
    ui.m_buyButton->setVisible(pack != nullptr);
    if (pack) {
      ui.m_buyButton->setTitle(priceText(pack->dollars, pack->productId));
      payment->offer(pack->id);
    }
    const BoxState state = week().getState(chosen);
    ui.m_getButton->setVisible(week().isBought());
    ui.m_getButton->setTitle(titleOf(state));
    ui.m_getButton->setEnabled(state == BoxState::Due && !isAsked(UserRewardController::claimCommand));
  }

  struct Ui : Layout {
    Ui() : Layout("UserRewardView.ccbi", {.groups = {310, 7, 8}, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_titleLabel->setString(getLang("9401203"));
      m_tipsLabel->setString(getLang("9401211"));
      // show returns early until a day is chosen, so without this the untitled buttons would be
      // seen at first.
      for (const auto& button : {m_buyButton.get(), m_getButton.get()}) button->setVisible(false);
      TableViewSmoker::createView(*this, "m_listTableView", "game.activity.UserReward.UserRewardCell",
                                  TableViewSmoker::vertical, 4, "UserRewardCell");
    }
    OUTLET(Node, m_BGNode);
    OUTLET(Node, m_boxListNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_tipsLabel);
    OUTLET(Node, m_bg);
    OUTLET(CellTable, m_listTableView);
    OUTLET(ControlButton, m_buyButton, "onBuyButtonClick");
    OUTLET(ControlButton, m_getButton, "onGetButtonClick");
    OUTLET(ControlButton, m_closeBtn, "onClickCloseBtn");
  } ui;
  std::vector<Ref<DayBox>> boxes;
  Ref<Payment> payment;
  int chosen = -1;  ///< day, from the first answer on
};

const RegisterScreen<UserRewardView> screen{"game.activity.UserReward.UserRewardView"};

}  // namespace

}  // namespace kingdom
