/*
 * Keeps the pages of the sale in a map and exchanges them with the server; callers count pages
 * from 1, the requests from 0. An info reply replaces a whole page, while a successful claim or
 * draw edits the stored one through `change`. Both ways end in a notice whose name carries the
 * page number, upon which a listener reads the page again with `getGoldList`. Replies that touch
 * the map are wrapped in `whileAlive`, because the controller can go before they arrive.
 */
#include "game/LiBao/SevenDayPay/SevenDayPayController.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "screen/PopupView.h"
#include "screen/Reward.h"
#include "screen/grantedRewards.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// A line of the game's list of what a chest holds; nothing for kinds that it has no picture for.
Value chestLine(const Reward& reward) {
  static const std::map<int, std::pair<const char*, const char*>> resources{
      {R_WOOD, {"150827", "ui_wood.png"}}, {R_STONE, {"150829", "ui_stone.png"}}, {R_IRON, {"150828", "ui_iron.png"}},
      {R_FOOD, {"150826", "ui_food.png"}}, {R_GOLD, {"101134", "ui_gold.png"}},
  };
  Value line{{"count", reward.amount.value_or(0)}};
  if (reward.type == R_GOODS) {
    line.set("desStr", itemText(reward.id, "name"));
    return line.set("iconStr", CCCommonUtilsForLua::getPropById(reward.id, "icon") + ".png");
  }
  const auto known = resources.find(reward.type);
  if (known == resources.end()) return {};
  return line.set("desStr", getLang(known->second.first)).set("iconStr", known->second.second);
}

void showChest(const Value& reply) {
  Value lines = Value::list();
  for (const auto& reward : readRewards(reply["reward_arr"])) {
    if (const Value line = chestLine(reward)) lines.add(line);
  }
  const auto view = host("ShowItemListView").call("create", lines, "180150").object<Node>();
  if (view) PopupViewController::addPopupView(view, false, false);
}

}  // namespace

void SevenDayPayController::get7DayInfoByPage(int page, bool needInit) {
  if (needInit || !goldList.contains(page)) ask(page);
}

void SevenDayPayController::ask(int page) {
  send({.name = "sevenday.info",
        .params = {{"page", page - 1}},
        .succeeded = whileAlive(*this,
                                [this, page](const Value& reply) {
                                  goldList[page] = readSevenDayPage(reply);
                                  tell(page);
                                }),
        .isSentInTurn = true,
        .showError = flyShownError,
        .tries = 4});
}

void SevenDayPayController::renew(int page) {
  // The notice goes out while the map is empty, so listeners find null and can take the old page
  // off the screen before the reply comes. The other pages go too, which is why
  // `get7DayInfoByPage` asks for them again.
  goldList.clear();
  tell(page);
  ask(page);
}

void SevenDayPayController::tell(int page) {
  CCSafeNotificationCenter::postNotification(pageNoticeKey + std::to_string(page));
}

const SevenDayPage* SevenDayPayController::getGoldList(int page) const {
  const auto found = goldList.find(page);
  return found == goldList.end() ? nullptr : &found->second;
}

void SevenDayPayController::change(int page, const std::function<void(SevenDayPage&)>& change) {
  const auto found = goldList.find(page);
  // `renew` may have emptied the map while a claim or draw was on its way; the edit is then
  // dropped without a notice.
  if (found == goldList.end()) return;
  change(found->second);
  tell(page);
}

void SevenDayPayController::loodReward(const std::string& tierId) {
  send(
      {.name = "sevenday.look.reward", .params = {{"id", tierId}}, .succeeded = showChest, .showError = flyShownError});
}

void SevenDayPayController::RwdCommand(int page, const std::string& tierId) {
  // Only the marking depends on the controller. The rewards are granted outside this guard, so the
  // player gets them even if the screen has been closed meanwhile.
  const auto mark = whileAlive(
      *this, [this, page, tierId] { change(page, [&](SevenDayPage& changed) { changed.claimed.push_back(tierId); }); });
  send({.name = "sevenday.reward",
        .params = {{"page", page - 1}, {"id", tierId}},
        .succeeded =
            [mark](const Value& reply) {
              grantRewards(reply["reward"]);
              mark();
            },
        .paidFor = tierId,
        .showError = flyShownError});
}

void SevenDayPayController::DrawCommand(int page, std::function<void(const LuckyWin&)> drawn) {
  const auto take = whileAlive(*this, [this, page, drawn = std::move(drawn)](const Value& reply) {
    const LuckyWin win{reply["id"].text(), reply["drawcount"].integer(), reply["reward"]};
    // The caller learns of its win before `change` posts the notice that makes the screen redraw.
    drawn(win);
    change(page, [&](SevenDayPage& changed) {
      changed.drawCount = win.drawsLeft;
      const Value& end = reply["buff"]["endTime"];
      // The number of draws is already stored here, so a win without an effect still updates it.
      if (!changed.ring || !end) return;
      for (auto& slot : *changed.ring) {
        // The reply gives thousandths of a second and the slot holds seconds: 5999 becomes 5
        // before it is converted to the world's time.
        if (slot.isTimed && slot.prize == win.prize) slot.end = GlobalDataCtr::changeTime(end.integer() / 1000);
      }
    });
  });
  // If the request is reported lost, the page is asked for again, so the draws left come from the
  // server.
  send({.name = drawing,
        .params = {{"page", page - 1}},
        .succeeded =
            [take](const Value& reply) {
              bookRewards(reply["reward"]);
              take(reply);
            },
        .paidFor = drawing,
        .showError = flyShownError,
        .lost = whileAlive(*this, [this, page] { ask(page); })});
}

}  // namespace kingdom
