#include "game/LiBao/SevenDayPay/SevenDayPayController.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "screen/PopupView.h"
#include "screen/Reward.h"
#include "screen/grantedRewards.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// The replies do not repeat what was asked, so each command waits for the answer to the one before.
class SevenDayCommand : public LuaCommandBase {
 public:
  SevenDayCommand(std::string name, std::function<void(const Value&)> told, std::string cause = {})
      : LuaCommandBase(std::move(name)), told(std::move(told)), cause(std::move(cause)) {}
  SevenDayCommand(std::string name, int page, std::function<void(const Value&)> told, std::string cause = {})
      : SevenDayCommand(std::move(name), std::move(told), std::move(cause)) {
    putParam("page", page - 1);
  }
  bool isSentInTurn() const override { return true; }
  std::string paidFor() const override { return cause; }

 private:
  void succeeded(const Value& params) override { told(params); }
  std::function<void(const Value&)> told;
  const std::string cause;
};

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
  if (!needInit && goldList.contains(page)) return;
  make<SevenDayCommand>("sevenday.info", page,
                        whileAlive(*this,
                                   [this, page](const Value& reply) {
                                     goldList[page] = readSevenDayPage(reply);
                                     change(page, [](SevenDayPage&) {});
                                   }))
      ->send();
}

const SevenDayPage* SevenDayPayController::getGoldList(int page) const {
  const auto found = goldList.find(page);
  return found == goldList.end() ? nullptr : &found->second;
}

void SevenDayPayController::change(int page, const std::function<void(SevenDayPage&)>& change) {
  const auto found = goldList.find(page);
  if (found == goldList.end()) return;
  change(found->second);
  CCSafeNotificationCenter::postNotification(pageNoticeKey + std::to_string(page));
}

void SevenDayPayController::loodReward(const std::string& tierId) {
  const auto command = make<SevenDayCommand>("sevenday.look.reward", showChest);
  command->putParam("id", tierId);
  command->send();
}

void SevenDayPayController::RwdCommand(int page, const std::string& tierId) {
  const auto mark = whileAlive(
      *this, [this, page, tierId] { change(page, [&](SevenDayPage& changed) { changed.claimed.push_back(tierId); }); });
  const auto take = [mark](const Value& reply) {
    grantRewards(reply["reward"]);
    mark();
  };
  const auto command = make<SevenDayCommand>("sevenday.reward", page, take, tierId);
  command->putParam("id", tierId);
  command->send();
}

void SevenDayPayController::DrawCommand(int page, std::function<void(const LuckyWin&)> drawn) {
  const auto take = whileAlive(*this, [this, page, drawn = std::move(drawn)](const Value& reply) {
    const LuckyWin win{reply["id"].text(), reply["drawcount"].integer(), reply["reward"]};
    drawn(win);
    change(page, [&](SevenDayPage& changed) {
      changed.drawCount = win.drawsLeft;
      const Value& end = reply["buff"]["endTime"];
      if (!changed.ring || !end) return;
      for (auto& slot : *changed.ring) {
        if (slot.isTimed && slot.prize == win.prize) slot.end = GlobalDataCtr::changeTime(end.integer() / 1000);
      }
    });
  });
  make<SevenDayCommand>(
      drawing, page,
      [take](const Value& reply) {
        bookRewards(reply["reward"]);
        take(reply);
      },
      drawing)
      ->send();
}

}  // namespace kingdom
