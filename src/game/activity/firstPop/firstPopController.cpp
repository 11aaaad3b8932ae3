#include "game/activity/firstPop/firstPopController.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/LiBao/MonthCard/monthCardWindows.h"
#include "game/activity/firstPop/enterPopups.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const HostEvent show{"activityShowEnterView",
                     [](Value&, const std::string&) { firstPopController::getInstance().activityShowEnterView(); }};
const HostFunction purgeAll{"firstPopController.purge", firstPopController::purge};

/// How often each popup has come up today, by name. The player's settings keep it, as "gift_pop;2|event_pop;1|".
using Counts = std::map<std::string, std::int64_t>;
constexpr const char* dayKey = "show.enter.view.popup.time";
constexpr const char* countsKey = "show.enter.view.popup.sign";

Counts getShowEnterViewData() {
  const std::string player = GlobalDataCtr::getPlayerName();
  const std::int64_t endOfDay = GlobalDataCtr::getNextReset();
  UserDefault& settings = engine().defaults;
  if (settings.getIntegerForKey(dayKey + player) != endOfDay) {
    settings.setStringForKey(dayKey + player, std::to_string(endOfDay));
    settings.setStringForKey(countsKey + player, "");
  }
  Counts counts;
  for (const auto& row : fields(settings.getStringForKey(countsKey + player))) {
    if (row.size() >= 2) counts[row[0]] = wholeNumber(row[1]);
  }
  return counts;
}

void setShowEnterViewData(Counts counts, const std::string& name) {
  ++counts[name];
  std::string text;
  for (const auto& [popup, count] : counts) text += popup + ";" + std::to_string(count) + "|";
  engine().defaults.setStringForKey(countsKey + GlobalDataCtr::getPlayerName(), text);
}

std::string configuration(const char* field) { return CCCommonUtilsForLua::getPropById("99033", field); }

struct Chance {
  std::int64_t count = 0;  ///< how often in a day; no limit when it is 0 or less
  std::int64_t rate = 0;   ///< against the rates of the others
};

std::map<std::string, Chance> getShowEnterViewConfig() {
  std::map<std::string, Chance> chances;
  for (const auto& row : fields(configuration("k2"))) {
    if (row.size() >= 3) chances[row[0]] = {wholeNumber(row[1]), wholeNumber(row[2])};
  }
  return chances;
}

/// One name of the list for the first popup of a day; "" when that one cannot come up. An empty place has its chance
/// too.
std::string drawFirstOfDay() {
  const auto names = CCCommonUtilsForLua::splitString(configuration("k1"), ";");
  const auto& name = names[static_cast<std::size_t>(engine().random.integer(0, std::ssize(names) - 1))];
  const auto popup = enterPopups().find(name);
  return popup != enterPopups().end() && popup->second.isAvailable() ? name : "";
}

/// One of those that can come up and have not done so too often today, by their rates; "" when there is none. The
/// counts list all of them afterwards.
std::string drawByRate(Counts& counts) {
  std::int64_t total = 0;
  std::vector<std::pair<std::string, std::int64_t>> candidates;
  for (const auto& [name, chance] : getShowEnterViewConfig()) {
    const std::int64_t shown = counts[name];
    const bool isUsedUp = chance.count > 0 && shown >= chance.count;
    if (isUsedUp || chance.rate <= 0 || !enterPopup(name).isAvailable()) continue;
    total += chance.rate;
    candidates.emplace_back(name, total);
  }
  const std::int64_t drawn = engine().random.integer(1, total);
  const auto winner = std::ranges::find_if(candidates, [&](const auto& entry) { return entry.second >= drawn; });
  return winner == candidates.end() ? "" : winner->first;
}

}  // namespace

firstPopController::firstPopController() : pushTime(wholeNumber(CCCommonUtilsForLua::getPropById("99018", "k2"))) {}

firstPopController::~firstPopController() {
  if (packsArrived) packsArrived->removeFromParent();
}

void firstPopController::activityShowEnterView() {
  if (DragonWorldCupManager::isDragonGlobalServer()) return;
  const std::int64_t now = getWorldTime();
  if (popTime && now - *popTime < pushTime) return;
  popTime = now;

  Counts counts = getShowEnterViewData();
  std::string name = counts.empty() ? drawFirstOfDay() : "";
  if (name.empty()) name = drawByRate(counts);
  if (name.empty()) return;
  setShowEnterViewData(std::move(counts), name);
  enterPopup(name).open();
}

void firstPopController::month_pop_open() {
  if (packsArrived) std::exchange(packsArrived, nullptr)->removeFromParent();
  if (!LiBaoController::getInstance().hasPacks()) {
    packsArrived =
        engine().scene().add(make<Observer>(MSG_OLD_EXCHANGE_INIT, [this](const Value&) { month_pop_open(); }));
    return;
  }
  constexpr int atLogin = 3;
  openMonthCards(atLogin);
}

}  // namespace kingdom
