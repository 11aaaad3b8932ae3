#include "screen/buyDialog.h"

#include "CommonLib/Handler.h"
#include "game/controller/GlobleDataControoller.h"

namespace kingdom {

Value askToBuy(const Offer& offer, std::function<void(std::int64_t count)> confirmed) {
  const int answer = answerHandler([confirmed = std::move(confirmed), staysOpen = offer.staysOpen](const Value& count) {
    if (!staysOpen) CCSafeNotificationCenter::postNotification(MSG_BUY_CONFIRM_OK_WITHOUT_TWEEN);
    confirmed(count ? count.integer() : 1);
  });
  const Value dialog =
      host("StoreBuyConfirmDialog")
          .call("showForLua2", offer.icon, offer.name, offer.description, offer.price, offer.color, answer,
                Value::list({offer.from.x, offer.from.y}), offer.currency, offer.pieces, offer.formerPrice);
  if (dialog) dialog.call("showSliderBar", offer.most);
  return dialog;
}

void askToPay(const std::string& question, const std::string& button, std::int64_t gold,
              std::function<void()> confirmed) {
  host("YesNoDialog")
      .call("showButtonAndGold", question, YesNoDialog::firstYes(question, std::move(confirmed)), button, gold);
}

Value askForGold(const std::string& question, std::int64_t gold, std::function<void()> confirmed) {
  return YesNoDialog::show(
      question,
      [gold, confirmed = std::move(confirmed)] {
        if (canPay(gold)) confirmed();
      },
      gold);
}

bool canPay(std::int64_t gold) {
  if (GlobalDataCtr::getPlayerGold() >= gold) return true;
  host("YesNoDialog").call("gotoPayTips");
  return false;
}

}  // namespace kingdom
