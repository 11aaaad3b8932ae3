/*
 * Draws tiers in two forms: a card that lists what one tier brings, and a row with two halves that
 * can each be bought. `pairTiers` turns a page into rows, and each row carries the page's
 * progress, so that a half can tell whether its tier is bought, current or still to come. Cells
 * are filled again through `refresh`, so each one sets visibility both ways and its callbacks read
 * the members that were stored last.
 */
#include "game/LiBao/SevenDayPay/TierCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Control.h"
#include "game/utility/numberTexts.h"
#include "screen/Countdown.h"
#include "screen/Payment.h"
#include "screen/PressTip.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/partOf.h"

namespace kingdom {

namespace {

// Gold has no item id, so its picture is put together from a frame and a coin.
void showReward(Node& place, const PaidReward& reward, double side) {
  if (!reward.isGold()) return showItem(place, reward.itemId, side);
  showIcon(place, {{"tool_3.png", side}, {"ui_gold.png"}});
  // The coin is scaled by hand to suit the side: 60 gives 1.2 and 90 gives 1.8. The last child is
  // taken for the coin only if both pictures are there.
  if (const auto& pictures = place.getChildren(); pictures.size() == 2) pictures.back()->setScale(side / 50);
}

}  // namespace

SevenDayPayNewCell::SevenDayPayNewCell(const std::string& layout) : ui(layout, Layout::Options{.groups = {513}}) {
  CustomUtility::LoadUi(ui, *this);
  setContentSize(size);
}

void SevenDayPayNewCell::refresh(const PaidTier& tier) {
  enum Part { Icon = 1, Name = 2, Count = 3 };
  for (std::size_t i = 0; i < std::size(ui.lines); ++i) {
    Node& line = *ui.lines[i];
    // A card has three lines. Further rewards are not shown, and lines without a reward are hidden
    // because the card may have held a longer tier before.
    line.setVisible(i < tier.rewards.size());
    if (!line.isVisible()) continue;
    const auto& reward = tier.rewards[i];
    const double middle = line.getContentSize().height / 2;
    showReward(*partOf<Node>(line, Icon, {30, middle}), reward, 60);
    partOf<Label>(line, Name, {170, middle})
        ->setString(reward.isGold() ? getLang("101134") : itemText(reward.itemId, "name"));
    partOf<Label>(line, Count, {320, middle})->setString(reward.count);
  }
}

std::vector<TierPair> pairTiers(const SevenDayPage& page) {
  std::vector<TierPair> pairs;
  for (const auto& tier : page.tiers) {
    if (!tier.hasItems()) continue;
    // A new row is begun when the last is full: five tiers with items give rows of 2, 2 and 1.
    if (pairs.empty() || pairs.back().tiers.size() == 2) pairs.push_back({{}, page.progress});
    pairs.back().tiers.push_back(tier);
  }
  return pairs;
}

void strikeOut(Node& line, double width) {
  const double length = line.getContentSize().width;
  // The content size leaves out the scale, so repeated calls do not add up: a line of 20 for a
  // width of 30 is scaled by 1.5 each time. A line without length is left alone, which avoids a
  // division by zero.
  if (length > 0) line.setScaleX(width / length);
}

std::string tierWait(double seconds) { return getLang("9000026") + format_time(seconds); }

// One half of a row. Its button and its waiting time both hang on `showWait`, which the countdown
// calls.
class TierHalf : public Node {
 public:
  TierHalf() {
    CustomUtility::LoadUi(ui, *this);
    payment = ui.m_btnReward->add(make<Payment>());
    // The tier is read when the payment starts, so a half that has been filled again buys what it
    // shows now.
    ui.m_btnReward.on([this] { payment->start([this] { payTier(tier); }); });
    // Only the current tier has a time to wait for; all others count as 0 and show none.
    wait = add(make<Countdown>([this] { return TimeLeft(progress.isCurrent(tier) ? progress.secondsLeft() : 0); },
                               [this](const TimeLeft& time) { showWait(time); }));
    for (auto& place : ui.places) {
      // The place is held by reference and its item is read at the press, so the bubble follows
      // later refreshes. Gold has an empty item and gets no bubble.
      const auto bubble = [&place] { return place.item.empty() ? nullptr : createItemBubble(place.item); };
      add(make<PressTip>(place.icon, bubble, nullptr, PressTip::Place::AboveFinger));
    }
  }

  void refresh(const PaidTier& shown, const TierProgress& reached) {
    // Both must be stored before the countdown is refreshed below, since its functions read them.
    tier = shown;
    progress = reached;
    const bool isBought = progress.isBought(tier);
    ui.m_cellTitleTxt->setString(getLang(tier.name));
    ui.m_sellNode->setVisible(tier.isHot);
    ui.m_sellTxt->setString(getLang("104933"));
    for (Node* part : std::initializer_list<Node*>{&*ui.m_btnTxt1, &*ui.m_btnTxt2, &*ui.m_lineSpr})
      part->setVisible(!isBought);
    ui.m_btnTxt1->setString(priceText(tier.formerPrice));
    ui.m_btnTxt2->setString(priceText(tier.dollars, tier.productId));
    // Measured after the price has been set, because the width of the label depends on its text. A
    // price 80 wide gets a line of 90.
    strikeOut(*ui.m_lineSpr, ui.m_btnTxt1->getContentSize().width + 10);
    CCCommonUtilsForLua::setButtonTitle(ui.m_btnReward, isBought ? getLang("180015") : "");
    showRewards();
    wait->refresh();
  }

 private:
  void showWait(const TimeLeft& time) {
    ui.m_timeNode->setVisible(bool(time));
    ui.m_timeTxt->setString(time ? tierWait(time.left) : "");
    // A tier is on offer only when it is next in the series and its wait is over. Bought tiers and
    // later ones are refused here, whatever the countdown says.
    payment->offer(tier.packId, progress.isCurrent(tier) && !time);
  }

  void showRewards() {
    for (std::size_t i = 0; i < std::size(ui.places); ++i) {
      auto& place = ui.places[i];
      place.whole->setVisible(i < tier.rewards.size());
      if (!place.whole->isVisible()) continue;
      const auto& reward = tier.rewards[i];
      // Set for gold too, so that the item of an earlier tier does not linger in the bubble.
      place.item = reward.itemId;
      place.goods->setVisible(!reward.isGold());
      place.gold->setVisible(reward.isGold());
      (reward.isGold() ? place.goldCount : place.count)->setString(reward.count);
      showReward(*place.icon, reward, reward.isGold() ? 90 : 92);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_SevenDayPayCell.ccbi", {.groups = {513}}) {}
    /// Where a reward stands, by its number.
    struct Place {
      Place(Layout& ui, const std::string& number)
          : whole(ui, "m_rwdNode" + number),
            icon(ui, "m_iconNode" + number, whole),
            goods(ui, "m_goodsNode" + number, whole),
            count(ui, "m_goodNumTxt" + number, goods),
            gold(ui, "m_resNode" + number, whole),
            goldCount(ui, "m_resNumTxt" + number, gold) {}
      Outlet<Node> whole;
      Outlet<Node> icon;
      Outlet<Node> goods;
      Outlet<Label> count;
      Outlet<Node> gold;
      Outlet<Label> goldCount;
      std::string item;  ///< "" for gold
    };
    Place places[4]{{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}};
    OUTLET(Label, m_cellTitleTxt);
    OUTLET(Node, m_sellNode);
    OUTLET(Label, m_sellTxt, m_sellNode);
    OUTLET(Label, m_btnTxt1);
    OUTLET(Label, m_btnTxt2);
    OUTLET(Node, m_lineSpr);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_timeTxt, m_timeNode);
    OUTLET(ControlButton, m_btnReward, "onPayClick");
  } ui;
  PaidTier tier;
  TierProgress progress;
  Ref<Payment> payment;
  Ref<Countdown> wait;
};

SevenDayPayCell::SevenDayPayCell() {
  setContentSize(size);
  for (auto& half : halves) half = add(make<TierHalf>());
  // The second half starts in the middle of the row, at 640 / 2 = 320.
  halves[1]->setPositionX(size.width / 2);
}

// Defined here because the header only declares `TierHalf`, and releasing the halves needs the
// whole type.
SevenDayPayCell::~SevenDayPayCell() = default;

void SevenDayPayCell::refresh(const TierPair& pair) {
  for (std::size_t i = 0; i < std::size(halves); ++i) {
    // The last row may hold a single tier; its second half is hidden and not filled.
    halves[i]->setVisible(i < pair.tiers.size());
    if (halves[i]->isVisible()) halves[i]->refresh(pair.tiers[i], pair.progress);
  }
}

}  // namespace kingdom
