/*
 * Shows one science in a popup, with what its learnt and its next level give, and lets the player
 * research it or end a running research with gold. show() picks one of three states: a research is
 * running, everything is learnt, or the next level is on offer. The buttons only send requests;
 * the view is redrawn when news arrives or the countdown ends. The science is looked up by its id
 * each time, so a price is worked out afresh whenever a deal is made.
 */
#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/HighTech/HighTechCells.h"
#include "game/buildingUpView/UpStarCell.h"
#include "game/controller/CLuckdayController.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

using Research = HighTechController;

Research& research() { return Research::getInstance(); }

/// What the next level needs, what is missing first.
std::vector<Ref<Node>> needCells(const HighTechLevel& next, const HighTechOffer& offer, const Ref<Node>& list) {
  std::vector<Ref<Node>> cells;
  const auto add = [&](const StarNeed& need) { cells.push_back(make<UpStarCell>(need, 0, list)); };
  for (const auto& need : next.sciences) cells.push_back(make<HighTechUpCell>(need));
  for (const auto& [type, level] : next.buildings) {
    const std::int64_t id = wholeNumber(type);
    add({.kind = StarNeed::Level, .id = id, .grade = level, .isMet = hasBuilding(id, level)});
  }
  for (std::size_t i = 0; i < offer.cost.size(); ++i) {
    const auto& [type, amount] = offer.cost[i];
    // Both price lists have the same length and order, as they come from the same resources. A
    // full price of 0 stands for no discount.
    const double usual = offer.usualCost[i].amount;
    add({.kind = StarNeed::Resource,
         .id = type,
         .needed = amount,
         .fullPrice = usual > amount ? usual : 0,
         .isMet = offer.lacks.lackOf(type) == 0});
  }
  for (const auto& item : offer.items) {
    const std::int64_t owned = itemCount(item.id);
    add({.kind = StarNeed::Item,
         .id = wholeNumber(item.id),
         .needed = static_cast<double>(item.count),
         .owned = static_cast<double>(owned),
         .isMet = owned >= item.count});
  }
  return cells;
}

/// A science: what its next level gives and takes, and the ways to research it. While that goes on, gold can end it.
class HighTechUpView : public PopupView {
 public:
  /// {"id"}: of the science.
  explicit HighTechUpView(const Value& arguments) : id(arguments["id"].text()) {}

  void build() override {
    // An unknown id gives up before anything is loaded, so list and countdown are not set then.
    if (!research().getScienceDataById(id)) return giveUp();
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_touchNode);
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    countdown = add(make<Countdown>([this] { return static_cast<double>(science().finishTime - getWorldTime()); },
                                    [this](const TimeLeft& time) { showTime(time); }));
    // isStudying() goes by the clock and turns false without any news, so the end of the time has
    // to redraw the view too.
    countdown->ended = [this] { show(); };
    ui.m_researchBtn.on([this] {
      askToPay(
          *this, [this] { return inTime(); },
          [this](const Deal& deal) {
            // inTime() leaves the question empty when the resources are enough. That alone tells
            // waiting from paying gold here, so a deal that costs gold needs a question.
            research().startResearch(id, deal.question.empty() ? Research::Way::Wait : Research::Way::Gold);
          });
    });
    ui.m_immediateBtn.on([this] {
      askToPay(
          *this, [this] { return atOnce(); },
          [this](const Deal&) { research().startResearch(id, Research::Way::Immediately); });
    });
    ui.m_speedBtn.on([this] { askToHurry(); });
    refreshOn({Research::beganNews, Research::finishedNews, Research::cancelledNews, Research::shortenedNews},
              [this] { show(); });
  }

 private:
  static constexpr double rowHeight = 46;

  // An unknown science becomes an empty one, whose level and maxLevel are 0, and show() then
  // treats it as fully learnt.
  const HighTechData& science() const {
    static const HighTechData none;
    const auto* known = research().getScienceDataById(id);
    return known ? *known : none;
  }

  void show() {
    const HighTechData& shown = science();
    // While a research to level 4 runs this is 3, so the labels show what 3 and 4 give. The last
    // level likewise counts as full only once its research has ended.
    const std::int64_t level = shown.learntLevel();
    const bool isFull = level >= shown.maxLevel;
    showIcon(*ui.m_iconNode, {{shown.icon, 100}});
    ui.m_nameLabel->setString(getLang(shown.name));
    ui.m_lvLabel->setString(std::to_string(level) + "/" + std::to_string(shown.maxLevel));
    ui.m_desLabel->setString(getLang(shown.description));
    ui.m_nowLabel->setString(shown.effectText(level));
    ui.m_nextLabel->setString(isFull ? "" : shown.effectText(level + 1));
    ui.m_speedNode->setVisible(shown.isStudying());
    ui.m_speedBtn->setEnabled(!isAsked(id));
    ui.m_researchNode->setVisible(!shown.isStudying() && !isFull);
    // The refresh comes before the offer, which writes its duration to the same time label. A
    // running research gets an empty list, as next() would already describe the step after it.
    countdown->refresh();
    if (ui.m_researchNode->isVisible()) return showOffer(shown);
    stackRows(*list, {}, rowHeight);
    // While a research runs the countdown writes this label, so it is cleared just for a full
    // science.
    if (isFull) ui.m_timeLabel->setString("");
  }

  void showOffer(const HighTechData& shown) {
    const HighTechLevel& next = shown.next();
    const HighTechOffer offer = offerResearch(next);
    // Missing resources don't count here, so the buttons stay usable and gold can fill the gap.
    const bool isOpen = research().canResearch(shown);
    ui.m_powerLabel->setString("+" + std::to_string(next.power));
    ui.m_goldLabel->setString(CC_CMDITOA(offer.usualGold));
    setLabelReduce(ui.m_goldLabel, offer.gold < offer.usualGold ? ReduceRight : ReduceNone, CC_CMDITOA(offer.gold));
    ui.m_luckyNode->setVisible(CLuckdayController::isInHighTechLuckyDay());
    ui.m_researchBtn->setEnabled(isOpen);
    ui.m_immediateBtn->setEnabled(isOpen);
    ui.m_timeLabel->setString(format_time(offer.seconds));
    stackRows(*list, needCells(next, offer, ui.m_listNode), rowHeight, TableView::Offset::Keep);
  }

  void showTime(const TimeLeft& time) {
    // Without time left the label belongs to show() and showOffer(), so it is left alone.
    if (time) ui.m_timeLabel->setString(time.text());
  }

  // What the next level costs

  /// With the resources, or the gold for those that are missing.
  std::optional<Deal> inTime() const {
    if (!research().canResearch(science())) return std::nullopt;
    const ResourceBill lacks = offerResearch(science().next()).lacks;
    if (lacks.isCovered()) return Deal();
    // The lambda holds its own copy of lacks, since the local one is gone by the time the question
    // is asked.
    return Deal{
        .question = getLang("102312"), .gold = lacks.gold, .ask = [lacks](const Deal& deal, const auto& agreed) {
          askToCover(lacks, deal.question, getLang("102104"), agreed);
        }};
  }

  std::optional<Deal> atOnce() const {
    if (!research().canResearch(science())) return std::nullopt;
    // This gold covers the time and the missing resources together, so unlike inTime() it needs no
    // bill of its own to ask about.
    return Deal{.question = getLang("102498", getLang(science().name)),
                .gold = offerResearch(science().next()).gold,
                .button = getLang("102127")};
  }

  void askToHurry() {
    const auto running = research().getCurResearching();
    if (!running || running->scienceId != id) return;
    // The question keeps a copy of the research and hurry() is static, so the answer doesn't
    // depend on this view.
    YesNoDialog::showTime(
        getLang("102120"), [running = *running] { hurry(running); }, running->end - getWorldTime(), getLang("104903"));
  }

  /// Ends the research that the question was about, for what the time costs that is still left.
  static void hurry(const Research::Running& asked) {
    // Time passes while the question is open, so the research is read again: it may have ended or
    // given way to another. The price follows the time left now; a player asked at 600 seconds who
    // agrees at 540 pays for 540.
    const auto running = research().getCurResearching();
    if (!running || running->scienceId != asked.scienceId) return;
    const std::int64_t left = running->end - getWorldTime();
    const std::int64_t price = left > 0 ? host("CCCommonUtilsForLua").call("getGoldByTime", left).integer() : 0;
    if (left <= 0 || !canPay(price)) return;
    askGame(
        {.thing = asked.scienceId, .news = {Research::finishedNews, Research::shortenedNews}, .about = asked.scienceId},
        [queue = running->queue, price] {
          host("QueueController").call("startCCDQueue", queue, "", false, price, "", 2);
        });
  }

  struct Ui : Layout {
    Ui() : Layout("HighTechUpView.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_nowLabel);
    OUTLET(Label, m_nextLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_luckyNode);
    OUTLET(Node, m_researchNode);
    OUTLET(Label, m_powerLabel, m_researchNode);
    OUTLET(Label, m_goldLabel, m_researchNode);
    OUTLET(ControlButton, m_researchBtn, m_researchNode, "onResearchClick");
    OUTLET(ControlButton, m_immediateBtn, m_researchNode, "onImmediateClick");
    OUTLET(Node, m_speedNode);
    OUTLET(ControlButton, m_speedBtn, m_speedNode, "onSpeedClick");
  } ui;
  const std::string id;
  Ref<ScrollView> list;
  Ref<Countdown> countdown;
};

// HighTechBookView opens the popup by this same path and passes the id of the science.
const RegisterScreen<HighTechUpView> screen{"game.HighTech.HighTechUpView"};

}  // namespace

}  // namespace kingdom
