/*
 * Puts a price before the player and passes the agreement on. askToPay looks its deal up again
 * once the player agrees, and pays on the present terms or asks anew; askToBuy opens the game's
 * dialog, which answers with a count. Only askToPay tests the gold itself, through canPay; whoever
 * calls askToBuy has to do so in its callback.
 */
#include "screen/buyDialog.h"

#include "CommonLib/Handler.h"
#include "game/controller/GlobleDataControoller.h"

namespace kingdom {

namespace {

void show(const Deal& deal, std::function<void()> agreed) {
  if (deal.ask) return deal.ask(deal, std::move(agreed));
  if (deal.button.empty()) {
    YesNoDialog::show(deal.question, std::move(agreed), deal.gold > 0 ? Value(deal.gold) : Value());
  } else {
    const Value yes = YesNoDialog::firstYes(deal.question, std::move(agreed));
    host("YesNoDialog").call("showButtonAndGold", deal.question, yes, deal.button, deal.gold);
  }
}

/// A question may name its price, which makes no other question of it.
std::string withoutPrice(const Deal& deal) {
  if (deal.gold == 0) return deal.question;
  const std::string price = std::to_string(deal.gold);
  std::string text = deal.question;
  // With 50 gold, "Finish for 50?" becomes "Finish for ?", which equals the same question at 40.
  // Only the first occurrence is cut out.
  if (const auto at = text.find(price); at != std::string::npos) text.erase(at, price.size());
  return text;
}

bool covers(const Deal& agreed, const Deal& now) {
  // Agreeing to 50 covers 40 but not 60. A deal that no longer has a question is covered at any
  // price.
  return now.question.empty() || (now.gold <= agreed.gold && withoutPrice(now) == withoutPrice(agreed));
}

}  // namespace

void askToPay(Object& owner, std::function<std::optional<Deal>()> look, std::function<void(const Deal& deal)> pay) {
  const auto asked = look();
  if (!asked) return;
  const auto payIfRich = [pay](const Deal& deal) {
    if (canPay(deal.gold)) pay(deal);
  };
  if (asked->question.empty()) return payIfRich(*asked);
  show(*asked, [owner = weakTo(owner), isAgreed = std::make_shared<bool>(), look, pay, payIfRich, asked] {
    const auto there = owner.lock();
    // The flag is shared by all copies of this callback, so a second agreement does nothing. The
    // weak owner keeps an open dialog from prolonging the owner's life.
    if (!there || std::exchange(*isAgreed, true)) return;
    const auto now = look();
    if (now) covers(*asked, *now) ? payIfRich(*now) : askToPay(*there, look, pay);
  });
}

Value askToBuy(const Offer& offer, std::function<void(std::int64_t count)> confirmed) {
  const int answer = answerHandler([confirmed = std::move(confirmed), staysOpen = offer.staysOpen](const Value& count) {
    if (!staysOpen) CCSafeNotificationCenter::postNotification(MSG_BUY_CONFIRM_OK_WITHOUT_TWEEN);
    // An answer without a count stands for one.
    confirmed(count ? count.integer() : 1);
    return staysOpen;
  });
  const Value dialog =
      host("StoreBuyConfirmDialog")
          .call("showForLua2", offer.icon, offer.name, offer.description, offer.price, offer.color, answer,
                Value::list({offer.from.x, offer.from.y}), offer.currency, offer.pieces, offer.formerPrice);
  if (dialog) dialog.call("showSliderBar", offer.most);
  return dialog;
}

bool canPay(std::int64_t gold) {
  if (GlobalDataCtr::getPlayerGold() >= gold) return true;
  host("YesNoDialog").call("gotoPayTips");
  return false;
}

}  // namespace kingdom
