/*
 * Draws a row of the card lists and acts on its button. The face comes from the cheapest card of
 * the group, while state, price and payment follow the first one, which is the running card or
 * else the dearest. refresh sets the group, and a Ticker repeats showState so that the countdown
 * and the change of day appear without a new refresh. A press looks at the card again and either
 * claims its reward, pays for it or opens a window to choose in.
 */
#include "game/LiBao/MonthCard/MonthCardRow.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/LiBao/MonthCard/monthCardWindows.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"
#include "screen/fields.h"
#include "screen/icons.h"

namespace kingdom {

void MonthCardFace::show(const Pack& pack) {
  constexpr const char* gold = "1";
  constexpr const char* coin = "UI_Glod_Coin.png";
  std::string picture = coin, count;
  // An item and how many of it, for each option of the card.
  if (const auto rewards = fields(pack.giftShow, ";|"); !rewards.empty()) {
    // Option numbers count from 1. A 0 wraps around to the largest value, fails the range check
    // below and so selects the first reward, as does a number beyond the list.
    const auto option = static_cast<std::size_t>(LibaoCommonFunc::getGroupIndexById(pack.id)) - 1;
    const auto& reward = rewards[option < rewards.size() ? option : 0];
    if (reward.size() > 1) {
      count = reward[1];
      if (reward[0] != gold) picture = CCCommonUtilsForLua::getPropById(reward[0], "icon");
      // Icons may be configured without their ending: "item5" becomes "item5.png".
      if (picture.find("png", 1) == std::string::npos) picture += ".png";
    }
  }
  m_lblTitle1->setString(getLang(pack.name));
  changePicture(*m_ItemIcon, picture);
  m_goldLabel->setString(count);
  m_desTxt->setString(getLang(pack.slogan));
}

// Tries the picture named after the group's pack.picture first if the row is shared, then the one
// named after the card's id, then yue_ka.png.
std::string monthCardPicture(const Pack& pack, bool isShared) {
  const auto named = [](const std::string& name) { return "newMonthCardBg_" + name + ".png"; };
  const std::string own = knownPicture(named(pack.id), "yue_ka.png");
  return isShared ? knownPicture(named(pack.picture), own) : own;
}

MonthCardRow::MonthCardRow(std::string layout, std::vector<int> pictures)
    : ui(std::move(layout), Layout::Options{.groups = std::move(pictures)}) {
  CustomUtility::LoadUi(ui, *this);
  payment = ui.m_btnReward->add(make<Payment>());
  ui.m_btnReward.on([this] { press(); });
  add(make<Ticker>(1, [this] { showState(); }));
}

void MonthCardRow::refresh(const MonthCardGroup& shown) {
  group = shown;
  // The cards run from the dearest to the cheapest, so the last is the cheapest; in a row of one
  // it is also first().
  const Pack& cheapest = *group.cards.back();
  ui.show(cheapest);
  changePicture(*ui.m_monthCardBg, monthCardPicture(cheapest, group.hasWindow));
  showState();
}

std::string MonthCardRow::priceLine() const {
  // Alternatives differ in price, so a row of several shows a general text instead of one card's
  // price.
  return group.cards.size() > 1 ? getLang("108591") : getLang("101245", priceText(first().dollars, first().productId));
}

void MonthCardRow::showState() {
  // The Ticker exists from the constructor on and may run before refresh has set a group, when
  // first() would have nothing to return.
  if (group.cards.empty()) return;
  auto& cards = MonthCardController::getInstance();
  // Comes before the card is read, because card() returns a copy that a later reset would not
  // reach.
  cards.passDay();
  const MonthCardInfo card = cards.card(first().id);
  const bool isRunning = card.canReward();
  const bool isClaimed = isRunning && card.isAccepted;
  ui.m_sprRemainNode->setVisible(isRunning);
  // Days left: a card of 30 days with 12 claimed shows 18.
  ui.m_lblTitleRemain->setString(getLang("101024") + ":" + std::to_string(card.count - card.times));
  ui.timeSign->setVisible(isClaimed);
  ui.m_lblTime->setString(isClaimed   ? format_time(static_cast<double>(cards.getTomorrowTime() - getTimeStamp()))
                          : isRunning ? getLang("107516")
                                      : priceLine());
  // The button is held back when today's reward is claimed, as there is nothing to do until
  // tomorrow, and while a request for this card is under way.
  payment->offer(first().id, !isClaimed && !isAsked(first().id));
}

void MonthCardRow::press() {
  const std::string id = first().id;
  const MonthCardInfo card = MonthCardController::getInstance().card(id);
  if (card.canReward()) {
    // A running card whose reward is already claimed ignores the press, rather than falling
    // through to a purchase.
    if (!card.isAccepted) MonthCardController::getMonthcardReward(id);
  } else if (group.cards.size() == 1 && card.options.empty()) {
    // Only a card with neither alternatives nor options can be paid for at once.
    payment->start([&] { LiBaoController::callPayment(id, PayPlace::MonthCard); });
  } else if (group.hasWindow) {
    // Also reached by a single card with options if its row has a window. Rows from listMonthCards
    // have none and go straight to the options.
    openMonthCardGroup(group);
  } else {
    openMonthCardOptions(id, true);
  }
}

}  // namespace kingdom
