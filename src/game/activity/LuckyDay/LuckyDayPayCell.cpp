/*
 * Shows the packs on sale or, failing those, the text of a running bonus. create() hands the block
 * out only if show() found one of the two. show() runs again on news of payments or offers and
 * fills `body` afresh, and the block takes its size from what was put there.
 */
#include "game/activity/LuckyDay/LuckyDayPayCell.h"

#include <cmath>
#include <optional>

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/LiBao/packLines.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/Payment.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

constexpr double width = 500;

/// A bonus that still runs: the text about it and how large it is.
struct Bonus {
  std::string text;
  std::string value;
};

// NAN as the fallback tells a text that is no number from a real 0. A status whose end is exactly
// now no longer runs.
bool isRunning(const std::string& status) {
  const double number = toNumber(status, NAN);
  return !std::isnan(number) &&
         host("GlobalData").call("getEndTimeByStatus", toInteger(number)).integer() > getWorldTime();
}

std::optional<Bonus> runningBonus() {
  const Value rows = CCCommonUtilsForLua::getGroupByKey("pay_lucky_day");
  for (const auto& [id, row] : rows.entries()) {
    const auto statuses = listOf(row["status_id"].text());
    const auto values = listOf(row["effect_num"].text());
    // Statuses and values belong together by position, and the first running status wins. If the
    // second one runs but only one value is given, the value is "". A row without values is passed
    // over.
    for (std::size_t i = 0; i < statuses.size() && !values.empty(); ++i) {
      if (isRunning(statuses[i])) return Bonus{row["dialog"].text(), i < values.size() ? values[i] : ""};
    }
  }
  return std::nullopt;
}

}  // namespace

LuckyDayPayCell::LuckyDayPayCell() : body(add(make<Node>())) {
  setAnchorPoint({0.5, 0});
  refreshOn(*this, {PAYMENT_COMMAND_RETURN, GOLDEXCHANGE_LIST_CHANGE, GOLDEXCHANGE_GROUP_LIST_CHANGE},
            [this] { show(); });
}

Ref<LuckyDayPayCell> LuckyDayPayCell::create() {
  if (!isFunOpenByKey("pay_lucky_day")) return nullptr;
  CCLoadSprite::doResourceByCommonIndex(513, true);
  const auto block = make<LuckyDayPayCell>();
  return block->show() ? block : nullptr;
}

bool LuckyDayPayCell::show() {
  // Both branches add to `body`, so without this each refresh would pile up on the last.
  body->removeAllChildren();
  if (!LiBaoController::getInstance().hasOffers(std::to_string(PackShowType::LuckyDay))) return showBonus();
  showPacks();
  return true;
}

// Rows are stacked upwards from 0, so the first pack is at the bottom. Slogans 40 and 90 high give
// rows of 60 and 90; the second starts at 80, and the whole is 190 high with the gap after the
// last row.
void LuckyDayPayCell::showPacks() {
  constexpr double lowestRow = 60;
  constexpr double gap = 20;
  constexpr Size buttonSize{190, 54};
  const Packs packs = LiBaoController::getInstance().offers(PackShowType::LuckyDay);
  double height = 0;
  for (const auto& pack : packs) {
    const auto slogan = body->add(make<Label>());
    // A height of 0 lets the text wrap at 300 and grow, so the height can be measured only once
    // the text is set.
    slogan->setDimensions({300, 0});
    slogan->setAlignment(Align::Left);
    slogan->setString(getLang(pack->slogan));
    slogan->setAnchorPoint({0, 0.5});
    const double row = std::max(slogan->getContentSize().height, lowestRow);
    slogan->setPosition(0, height + row / 2);

    const auto button =
        body->add(createPictureButton("Btn_Buy_gold_new.png", buttonSize, [this, id = pack->id] { buy(id); }));
    button->setTitleFontSize(20);
    button->setTitle(priceText(pack->dollars, pack->productId));
    button->setPosition(width - buttonSize.width / 2, height + row / 2);
    height += row + gap;
  }
  // Packs that are still to come need room.
  setContentSize({width, packs.empty() ? 120 : height});
}

/// The popup closes first: the shop's own windows follow.
void LuckyDayPayCell::buy(const std::string& packId) const {
  // Outside a popup there is nothing to close, and the payment starts all the same.
  if (auto* popup = ancestor<PopupBaseView>()) popup->closeSelf();
  LiBaoController::callPayment(packId, PayPlace::LuckyDay);
}

bool LuckyDayPayCell::showBonus() {
  const auto bonus = runningBonus();
  if (!bonus) return false;
  const auto label = body->add(make<Label>());
  label->setDimensions({width, 0});
  label->setString(getLang(bonus->text, bonus->value));
  label->setAnchorPoint({0, 0});
  setContentSize(label->getContentSize());
  return true;
}

}  // namespace kingdom
