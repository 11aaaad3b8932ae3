/*
 * Shows the row of days, the page of the chosen day and the buttons that fit its state. Opening
 * the window asks the server for the data, and the controller's news then leads to a redraw; the
 * window keeps only the chosen day and some nodes of its own. Taps on days change the choice,
 * while buttons send requests through the controller and wait for its news instead of changing
 * anything here. A redraw has two halves, the days with their page and the buttons, which can also
 * run apart.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/activity/ndays/DayPager.h"
#include "game/activity/ndays/NDaysQuestCells.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/NewDay.h"
#include "screen/OpenEvent.h"
#include "screen/ScrollColumn.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"
#include "screen/scrollDown.h"

namespace kingdom {

namespace {

constexpr const char* makeUpCard = NDaysQuestController::makeUpCard;
constexpr const char* doubleCard = NDaysQuestController::doubleCard;

/// What has grown beats once.
void pulse(const Node& place) {
  // The present scale is read from each icon because rows differ: one at 0.9 grows to 0.99 and
  // returns to 0.9. Reading it in the middle of a beat would take the grown size as the icon's
  // own.
  constexpr double beat = 0.3;
  for (const auto& icon : place.getChildren()) {
    const double scale = icon->getScaleX();
    icon->runAction(sequence({scaleTo(beat, scale * 1.1), scaleTo(beat, scale)}));
  }
}

/// The rewards in the form in which windows take them.
Value toList(const std::vector<Reward>& rewards) {
  Value list = Value::list();
  for (const auto& reward : rewards)
    list.add({{"type", reward.type}, {"value", {{"id", reward.id}, {"num", reward.amount.value_or(0)}}}});
  return list;
}

/// The tasks of some days, what they have earned so far, and the day on which it can be claimed.
class NDaysQuestView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    fitScreen();
    writeTexts();
    taskPage = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    const Ref<Node> task = ui.m_scrollNode;
    // The task's content moves from the layout into the scroll view. No clean-up is asked for,
    // since the node lives on, and the local reference holds it while it has no parent.
    task->removeFromParent(false);
    task->setPosition(0, 0);
    taskPage->getContainer()->addChild(task);
    taskPage->setScrollSize(task->getContentSize());
    // The smallest offset shows the top of the page, because the container's origin is at its
    // bottom.
    taskPage->setContentOffset(taskPage->minContainerOffset());

    const auto taps = add(make<TapTracker>(TapLimit{tapSlip()}));
    taps->addArea(ui.m_label2, showPool);
    days = add(make<DayPager>(DayPager::Places{ui.m_questNode, ui.m_questTouchNode, ui.m_leftArrow, ui.m_rightArrow},
                              [this](std::int64_t day) { choose(day); }));
    wireButtons();

    observe(NDaysQuestController::dataNews, [this](const Value&) { start(); });
    // The redraw comes first because it replaces the icons, and the beat must run on the new ones.
    // A day with doublings beats in its own rewards; a day just made up has none and beats in the
    // total, which it has joined.
    observe(NDaysQuestController::cardNews, [this](const Value& day) {
      show();
      const auto* changed = quests().getDataByIndex(day.integer());
      if (changed) pulse(changed->addMulti > 0 ? *ui.m_dayRwdNode : *ui.m_totalRewardNode);
    });
    refreshOn({NDaysQuestController::claimNews}, [this] { showDays(); });
    // Apart from the days, whose icons may be beating.
    refreshOn({NDaysQuestController::claimNews}, [this] { showButtons(); });
    // A new day moves today on, so the data is asked for again while the window stays open.
    add(make<NewDay>(NDaysQuestController::startGetData));
  }

 protected:
  void onEnter() override { NDaysQuestController::startGetData(); }

 private:
  static const NDaysQuestController& quests() { return NDaysQuestController::getInstance(); }
  static bool isRewardDay(std::int64_t day) { return day >= quests().getDaySum(); }

  // The page takes at most 216 of the extra height, and the buttons sit in the middle of what
  // remains. With 300 extra the page grows by 216 and the buttons go down by 216 + 42 = 258; with
  // 100 extra both change by 100.
  void fitScreen() {
    constexpr double longestPage = 216;
    const double extra = heightBeyondPhone();
    addWrapSprite(ui.m_bgNode, "technology_09.png", engine().getScreenSize().height);
    const double page = std::min(extra, longestPage);
    growDown(*ui.m_listNode, page);
    ui.m_btnNode->setPositionY(ui.m_btnNode->getPositionY() - page - (extra - page) / 2);
  }

  void writeTexts() {
    ui.m_label1->setString(getLang("151134"));
    ui.m_label2->setString(getLang("151135"));
    for (auto* label : {&ui.m_proLeftLabel, &ui.m_todayProLeftLabel}) (*label)->setString("0%");
    for (auto* label : {&ui.m_proRightLabel, &ui.m_todayProRightLabel}) (*label)->setString("100%");
    ui.m_goBtn->setTitle(getLang("103658"));
    ui.m_buqianBtn->setTitle(getLang("152326"));
    ui.m_jiabeiBtn->setTitle(getLang("152327"));
    ui.m_rewardBtn->setTitle(getLang("152339"));
    showIcon(*ui.m_itemSprBuqian, {{itemPicture(makeUpCard), 50}});
    showIcon(*ui.m_itemSprJiabei, {{itemPicture(doubleCard), 50}});
  }

  void wireButtons() {
    ui.m_goBtn.on([this] {
      // Closing the popups may destroy this window, so the day is copied first and no member is
      // used afterwards. The jump comes last, so that what it opens isn't closed along with the
      // rest.
      const std::int64_t day = chosen;
      closeAllPopups();
      quests().goActTarget(day);
    });
    ui.m_buqianBtn.on([this] { useCard(makeUpCard, chosen); });
    ui.m_jiabeiBtn.on([this] { useCard(doubleCard, chosen); });
    ui.m_addBuqianBtn.on([] { openItemSource(makeUpCard); });
    ui.m_addJiabeiBtn.on([] { openItemSource(doubleCard); });
    ui.m_rewardBtn.on([] { claim(); });
  }

  /// The server has told how things are. Today stands in front until the player chooses another day.
  void start() {
    // Only the first news sets the choice. Later news, such as after a new day, leaves the player
    // on the day they were looking at.
    if (days->start()) chosen = quests().getTodayIndex();
    show();
  }

  // Coming task days may be looked at, but the reward day stays shut until it is reached and gives
  // a hint instead.
  void choose(std::int64_t day) {
    if (isRewardDay(day) && quests().getTodayIndex() < day) return hint(getLang("152417"));
    if (day == chosen) return;
    chosen = day;
    show();
  }

  // What is shown

  void show() {
    showDays();
    showButtons();
  }

  void showDays() {
    setTitleName(getLang("151133", quests().getDaySum()));
    const auto pool = quests().getAllObtainedRwdData();
    std::vector<Ref<Node>> icons;
    // The row has room for five; showPool() gives the whole list.
    for (const auto& reward : pool)
      if (icons.size() < 5) icons.push_back(make<NDaysQuestRwdCell>(reward));
    showInRow(*ui.m_totalRewardNode, icons);
    ui.m_label3->setString(pool.empty() ? getLang("151136") : "");
    // The bar measures days passed and not tasks done: with today at 3 of 7 it is filled to about
    // 0.43, and on the reward day it is full.
    ui.m_proSpr->setScaleX(
        ratio(static_cast<double>(quests().getTodayIndex()), static_cast<double>(quests().getDaySum())));
    days->show(chosen);
    showPage();
  }

  // Exactly one kind of page is shown: the reward day's, or a task's if the day has one. The task
  // page is kept and refilled, while the reward page is built anew each time.
  void showPage() {
    const auto* task = quests().getDataByIndex(chosen);
    const bool isLast = isRewardDay(chosen);
    ui.m_specialTitleBgNode->setVisible(isLast);
    ui.m_normalTitleBgNode->setVisible(!isLast && task);
    taskPage->setVisible(!isLast && task);
    // Read before the old page goes, so that a redraw, for instance after making up for one of
    // many days, leaves the list where the player had scrolled it.
    const double scrolled = rewardPage ? scrolledDown(*rewardPage) : 0;
    if (rewardPage) std::exchange(rewardPage, nullptr)->removeFromParent();
    ui.m_label4->setString(isLast ? getLang("107502") : task ? task->getName() : "");
    if (isLast) return showRewardDay(scrolled);
    if (!task) return;
    ui.m_questDesNode->setString(task->getDesc());
    std::vector<Ref<Node>> icons;
    // At most four icons, drawn at 0.9. Each is given the day's doublings, so it can show the
    // added amount next to the plain one.
    for (const auto& reward : task->reward)
      if (icons.size() < 4) icons.push_back(make<NDaysQuestRwdCell>(reward, task->addMulti));
    showInRow(*ui.m_dayRwdNode, icons, 0.9);
    ui.m_progress->setScaleX(task->getCurPro());
  }

  /// Who has missed days can still make up for them.
  void showRewardDay(double scrolled) {
    // Before the reward day is reached the page stays empty, and rewardPage stays null.
    if (quests().getTodayIndex() < quests().getDaySum()) return;
    const TextStyle style{.fontSize = 20, .width = 600};
    rewardPage = ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize()));
    rewardPage->skip(20);
    // The claim is looked at first: once it is made, missed days no longer matter and can't be
    // made up for.
    if (quests().isReceiveRwd()) {
      rewardPage->write(getLang("133265"), style);
    } else if (quests().isAllComplete()) {
      rewardPage->write(getLang("152337"), style);
    } else {
      rewardPage->write(getLang("152330") + "\n" + getLang("152332"), style);
      rewardPage->skip(20);
      for (const std::int64_t day : quests().getAllBuqianIndex()) {
        // The cell is 600 wide, so it is hung 300 to the left to stand around the middle.
        rewardPage->hang(make<NDaysQuestBuqianCell>(day, [day] { useCard(makeUpCard, day); }),
                         -NDaysQuestBuqianCell::size.width / 2);
      }
    }
    // Only after the column is filled is there a height to scroll through.
    scrollDown(*rewardPage, scrolled);
  }

  // After the claim no button is left. Until then, with today at 3, an incomplete day 1 offers the
  // make-up card and a complete day 1 or 3 the doubling card. An incomplete day 3 offers the way
  // to its task, and day 5 shows that same button disabled.
  void showButtons() {
    const std::int64_t today = quests().getTodayIndex();
    // Null on the reward day, which rules out both cards and the way to a task there.
    const auto* task = isRewardDay(chosen) ? nullptr : quests().getDataByIndex(chosen);
    const bool isOpen = !quests().isReceiveRwd();
    const bool canMakeUp = isOpen && task && !task->isComplete && chosen < today;
    const bool canDouble = isOpen && task && task->isComplete && chosen <= today;
    ui.m_buqianNode->setVisible(canMakeUp);
    ui.m_buqianBtn->setVisible(canMakeUp);
    // Disabled while a request with this card is under way. The reply doesn't name its day, so a
    // second one must wait.
    ui.m_buqianBtn->setEnabled(!isAsked(makeUpCard));
    // One card is needed, and the number after the stroke is how many the player has.
    ui.m_buqianItemCntLabel->setString("1/" + CC_CMDITOA(itemCount(makeUpCard)));
    ui.m_jiabeiNode->setVisible(canDouble);
    ui.m_jiabeiBtn->setVisible(canDouble);
    ui.m_jiabeiBtn->setEnabled(!isAsked(doubleCard));
    ui.m_jiabeiItemCntLabel->setString("1/" + CC_CMDITOA(itemCount(doubleCard)));
    ui.m_goBtn->setVisible(isOpen && task && !canMakeUp && !canDouble);
    ui.m_goBtn->setEnabled(chosen == today);
    ui.m_rewardBtn->setVisible(isOpen && isRewardDay(chosen));
    // Disabled while a claim is under way, so that a second tap doesn't send another.
    ui.m_rewardBtn->setEnabled(today >= chosen && !isAsked(NDaysQuestController::claimCommand));
  }

  // What is done

  static void showPool() {
    const auto pool = quests().getAllObtainedRwdData();
    if (pool.empty()) return;
    openWindow("game.CommonPopup.RewardShowView", {{"data", toList(pool)}, {"title", getLang("151134")}});
  }

  // The card named here only decides whether there is one to spend. The controller picks the card
  // again from the task's state, so the conditions in showButtons() must agree with its own.
  // Without a card the player is led to where it can be had.
  static void useCard(const char* card, std::int64_t day) {
    if (itemCount(card) > 0) {
      quests().startOperateIdxInfo(day);
    } else {
      openItemSource(card);
    }
  }

  // With days missing, the player must confirm first, as their rewards are not in the pool. Their
  // names are joined with commas and put into the question.
  static void claim() {
    if (quests().isAllComplete()) return NDaysQuestController::startGetRwd();
    std::string missed;
    for (const std::int64_t day : quests().getAllBuqianIndex()) missed += (missed.empty() ? "" : ",") + dayName(day);
    YesNoDialog::show(getLang("152333", missed), NDaysQuestController::startGetRwd);
  }

  struct Ui : Layout {
    Ui() : Layout("NDaysQuestView_lua.ccbi", {.groups = {310, 509, 7, 305, 500, 100, 506, 505, 11, 101}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_scrollNode);
    OUTLET(Node, m_btnNode);
    OUTLET(Label, m_label1);
    OUTLET(Label, m_label2);
    OUTLET(Label, m_label3);
    OUTLET(Label, m_label4);
    OUTLET(Node, m_totalRewardNode);
    OUTLET(Sprite, m_proSpr);
    OUTLET(Label, m_proLeftLabel);
    OUTLET(Label, m_proRightLabel);
    OUTLET(Node, m_questTouchNode);
    OUTLET(Node, m_questNode);
    OUTLET(Node, m_leftArrow);
    OUTLET(Node, m_rightArrow);
    OUTLET(Node, m_normalTitleBgNode);
    OUTLET(Node, m_specialTitleBgNode);
    OUTLET(Label, m_questDesNode, m_scrollNode);
    OUTLET(Node, m_dayRwdNode, m_scrollNode);
    OUTLET(Sprite, m_progress, m_scrollNode);
    OUTLET(Label, m_todayProLeftLabel, m_scrollNode);
    OUTLET(Label, m_todayProRightLabel, m_scrollNode);
    OUTLET(ControlButton, m_goBtn, m_btnNode, "onClickGoBtn");
    OUTLET(Node, m_buqianNode, m_btnNode);
    OUTLET(ControlButton, m_buqianBtn, m_btnNode, "onClickBuqianBtn");
    OUTLET(Node, m_itemSprBuqian, m_buqianNode);
    OUTLET(Label, m_buqianItemCntLabel, m_buqianNode);
    OUTLET(ControlButton, m_addBuqianBtn, m_buqianNode, "onAddClickBuqian");
    OUTLET(Node, m_jiabeiNode, m_btnNode);
    OUTLET(ControlButton, m_jiabeiBtn, m_btnNode, "onClickJiabeiBtn");
    OUTLET(Node, m_itemSprJiabei, m_jiabeiNode);
    OUTLET(Label, m_jiabeiItemCntLabel, m_jiabeiNode);
    OUTLET(ControlButton, m_addJiabeiBtn, m_jiabeiNode, "onAddClickJiabei");
    OUTLET(ControlButton, m_rewardBtn, m_btnNode, "onClickRwdBtn");
  } ui;
  // Starts from what the controller already knows, which is 0 before its first read; start() then
  // sets it from the server's news.
  std::int64_t chosen = quests().getTodayIndex();  ///< the day whose page is shown
  Ref<DayPager> days;
  Ref<ScrollView> taskPage;
  Ref<ScrollColumn> rewardPage;
};

// The opener reads the path from this object, so the registration stands before it: within one
// file such objects are built in order.
const RegisterScreen<NDaysQuestView> screen{"game.activity.ndays.NDaysQuestView"};
const OpenEvent opener{"on_open_NDaysView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
