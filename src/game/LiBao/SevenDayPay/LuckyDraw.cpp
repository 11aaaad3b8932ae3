/*
 * Runs a page of the sale with a ring of prizes and a pager of paid tiers. show() copies the
 * controller's record of a page into shown, from which the other methods draw. A draw asks the
 * controller, and its answer either starts the light towards the won place or, if that can't be
 * shown, opens the win at once. While the light runs, new pages, purchases and further draws are
 * refused; when it ends, show() catches up with what the controller has by then.
 */
#include "game/LiBao/SevenDayPay/LuckyDraw.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/LiBao/SevenDayPay/LuckyPrize.h"
#include "game/LiBao/SevenDayPay/TierCells.h"
#include "game/utility/utilityFunc.h"
#include "screen/NoticeQueue.h"
#include "screen/Observer.h"
#include "screen/PopupView.h"
#include "screen/PressTip.h"
#include "screen/Ticker.h"
#include "screen/gameNodes.h"
#include "screen/grantedRewards.h"
#include "screen/partOf.h"

namespace kingdom {

LuckyDraw::LuckyDraw(LuckyDrawUi& layout, Ref<SevenDayPayController> pages, const std::string& cardLayout)
    : ui(layout), controller(std::move(pages)), priceY(ui.m_normalKeyNode->getPositionY()) {
  // The panel is only ever shrunk: a height of 800 in a room of 600 gives a scale of 0.75.
  const double room = ui.m_rotateNode->getContentSize().height, height = ui.m_panelBaseNode->getContentSize().height;
  if (height > room) ui.m_panelBaseNode->setScale(room / height);
  ui.m_nodeLight->setVisible(false);
  ui.m_leftTimeNum->setVisible(false);
  ui.m_tipsLabel->setString(getLang("9400597"));
  CCCommonUtilsForLua::setButtonTitle(ui.m_btnDrawReward, getLang("9400598"));
  ui.m_tipsRollNode->add(make<NoticeQueue>(*ui.m_tipsRollNode, [this] { return nextNotice(); }));
  pager = ui.m_stageListNode->add(make<TierPager>(ui.m_stageListNode->getContentSize(), cardLayout));
  pager->turned = [this] { showTier(); };
  payment = ui.m_btnBuy->add(make<Payment>());
  ui.m_btnBuy.on([this] {
    if (!isDrawing()) payment->start([this] { payTier(shown.tiers[pager->getPlace()]); });
  });
  ui.m_btnDrawReward.on([this] { draw(); });
  addTips();
  chase.arrived = [this] { showWin(); };
  chase.ended = [this] { show(page); };
  // Each second also renews the offer through showWait, so a tier can be bought as soon as its
  // wait is over, without a new record.
  add(make<Ticker>(1, [this] {
    showEffectTimes();
    showWait();
  }));
  refreshOn(*this, {askedNews}, [this] { showRing(); });
}

void LuckyDraw::addTips() {
  for (std::size_t i = 0; i < std::size(ui.slots); ++i) {
    // The prize is looked up when the bubble is wanted, not here, because shown changes with the
    // page.
    const auto bubble = [this, i]() -> Ref<Node> {
      if (!shown.ring || i >= shown.ring->size()) return nullptr;
      const LuckyPrize prize = luckyPrize((*shown.ring)[i].prize);
      if (prize.name.empty()) return nullptr;
      return createBubble(prize.name, prize.description);
    };
    constexpr int touchArea = 1;
    const auto area = ui.slots[i].place->getChildByTag(touchArea);
    add(make<PressTip>(area ? area : ui.slots[i].place, bubble, nullptr, PressTip::Place::AboveFinger));
  }
}

void LuckyDraw::show(int wanted) {
  const auto* record = controller->getGoldList(wanted);
  if (!record || isDrawing()) return;
  // Compared before page and shown are overwritten. If neither the page nor the bought stage has
  // changed, the pager stays where the player has leafed to.
  const bool hasMoved = page != wanted || shown.tiers.empty() || shown.progress.bought != record->progress.bought;
  page = wanted;
  shown = *record;
  for (const auto& winner : shown.winners) {
    auto& known = winners[page];
    // Winners are kept across records and only appended, since told counts from the front: putting
    // one in earlier would repeat or skip a notice.
    if (std::ranges::find(known, winner) == known.end()) known.push_back(winner);
  }
  showRing();
  for (std::size_t i = 0; i < std::size(ui.slots); ++i) {
    const bool isThere = shown.ring && i < shown.ring->size();
    showLuckyPrize(*ui.slots[i].picture, isThere ? luckyPrize((*shown.ring)[i].prize) : LuckyPrize());
  }
  showEffectTimes();
  pager->show(shown.tiers);
  // The pager counts from 0, so a bought stage of 2 turns to the third tier; a negative one turns
  // to the first.
  if (hasMoved) pager->turnTo(static_cast<std::size_t>(std::max<std::int64_t>(shown.progress.bought, 0)));
  showTier();
}

void LuckyDraw::showRing() {
  if (isDrawing()) return;
  ui.m_leftTimeLbl->setString(getLang("9400599", shown.drawCount));
  ui.m_btnDrawReward->setEnabled(shown.drawCount != 0 && !isAsked(SevenDayPayController::drawing));
}

void LuckyDraw::showEffectTimes() {
  enum Part { Ground = 2, Time = 3 };
  for (std::size_t i = 0; i < std::size(ui.slots); ++i) {
    const bool isThere = shown.ring && i < shown.ring->size();
    const std::int64_t left = isThere ? (*shown.ring)[i].end - getWorldTime() : 0;
    const auto time = partOf<Label>(*ui.slots[i].place, Time, {ui.slots[i].place->getContentSize().width / 2, 0});
    time->setVisible(left > 0);
    time->setString(left > 0 ? format_time(static_cast<double>(left)) : "");
    if (const auto ground = ui.slots[i].place->getChildByTag(Ground)) ground->setVisible(left > 0);
  }
}

void LuckyDraw::showTier() {
  if (shown.tiers.empty()) return showWait();
  constexpr int marker = 8;
  const std::size_t place = pager->getPlace();
  const PaidTier& tier = shown.tiers[place];
  const bool isBought = shown.progress.isBought(tier);
  ui.m_stageTimeLabel->setString(getLang(std::to_string(9000033 + place)));
  // The points carry tags from 1, so place 0 looks for tag 1. Tag 8 belongs to the marker, which
  // leaves 1 to 7 for points.
  const auto point = ui.m_pointNode->getChildByTag(static_cast<int>(place) + 1);
  const auto mark = ui.m_pointNode->getChildByTag(marker);
  if (point && mark) mark->setPositionX(point->getPositionX());
  CCCommonUtilsForLua::setButtonTitle(ui.m_btnBuy, isBought ? getLang("180015") : "");
  ui.m_normalKeyNode->setVisible(!isBought);
  ui.m_oldPriceLabel->setString(priceText(tier.formerPrice));
  ui.m_newPriceLabel->setString(priceText(tier.dollars, tier.productId));
  strikeOut(*ui.m_oldPriceSign, ui.m_oldPriceLabel->getContentSize().width);
  showWait();
}

/// The price moves up a little for the time that the player has to wait.
void LuckyDraw::showWait() {
  if (shown.tiers.empty()) return payment->offer("", false);
  const PaidTier& tier = shown.tiers[pager->getPlace()];
  const bool isCurrent = shown.progress.isCurrent(tier);
  const double left = isCurrent ? shown.progress.secondsLeft() : 0;
  ui.m_countDownLbl->setVisible(left > 0);
  ui.m_countDownLbl->setString(tierWait(left));
  // Set from the height remembered at construction, so that repeated calls do not add up the shift
  // of 8.
  ui.m_normalKeyNode->setPositionY(priceY + (left > 0 ? 8 : 0));
  payment->offer(tier.packId, isCurrent && left <= 0);
}

std::optional<std::string> LuckyDraw::nextNotice() {
  const auto& all = winners[page];
  // Checked before the count goes up, so a winner is not used up while the page is hidden.
  if (told[page] >= all.size() || !ui.m_rotateNode->isVisible()) return std::nullopt;
  const auto& winner = all[told[page]++];
  const std::string alliance = winner.alliance.empty() ? "" : "<" + winner.alliance + ">";
  return getLang("9400596", alliance + winner.role, luckyPrize(winner.prize).name);
}

void LuckyDraw::draw() {
  if (isDrawing() || shown.drawCount == 0) return;
  controller->DrawCommand(page, whileAlive(*this, [this, drawnOn = page](const LuckyWin& won) {
                            win = won;
                            // The player may have turned to another page before the answer came.
                            // The light then has no ring to run on, and the win is shown directly.
                            const int place = drawnOn == page && ui.m_rotateNode->isVisible() ? placeOf(win.prize) : 0;
                            place > 0 ? chaseTo(place) : showWin();
                          }));
}

/// 0 when the ring has no such prize.
int LuckyDraw::placeOf(const std::string& prize) const {
  int place = 0;
  for (std::size_t i = 0; shown.ring && i < std::min(shown.ring->size(), std::size(ui.slots)); ++i) {
    // If a prize stands on the ring twice, the later place is taken.
    if ((*shown.ring)[i].prize == prize) place = static_cast<int>(i) + 1;
  }
  return place;
}

void LuckyDraw::chaseTo(int place) {
  ui.m_btnDrawReward->setEnabled(false);
  // Taken from the win, because shown keeps the old count until the light has ended.
  ui.m_leftTimeLbl->setString(getLang("9400599", win.drawsLeft));
  time = 0;
  chase.start(place);
}

void LuckyDraw::onEnter() {
  scheduleUpdate([this](double seconds) {
    if (isDrawing()) runLight(seconds);
  });
}

void LuckyDraw::runLight(double seconds) {
  // Frames are cut into fixed ticks: 0.12 seconds give two ticks and leave 0.02 for the next
  // frame. isDrawing() is asked again each time, as a tick can end the run.
  for (time += seconds; isDrawing() && time >= LightChase::secondsPerTick; time -= LightChase::secondsPerTick)
    chase.tick(engine().random);
  ui.m_nodeLight->setVisible(chase.isLit());
  ui.m_nodeLight->setPosition(ui.slots[chase.getPlace() - 1].place->getPosition());
}

void LuckyDraw::showWin() {
  if (win.rewards.empty()) {
    openWonEffect(luckyPrize(win.prize));
  } else {
    flyRewards(win.rewards);
  }
}

}  // namespace kingdom
