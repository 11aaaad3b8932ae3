/*
 * Keeps the player's weak soldiers up to date and answers questions about them and their cure.
 * Log-in fills one shared state; then a tick applies the hunger rules to it, while pushes and
 * answers from the server correct it. A soldier goes from free to weakNum, on to heal when a cure
 * begins, and back to free when it ends. Until readWeakness() has set the interval, the rate and
 * the hunger clock, the ticks change nothing.
 */
#include "game/Vazad6/weakSoldiers.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/city/buildings.h"
#include "game/command/NewArmyCmd.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom::Vazad6Manager {

namespace {

struct Weakness : Singleton<Weakness> {
  WeakArmies armies;
  std::int64_t interval = 0;  ///< seconds without food from one round to the next; nobody weakens without one
  double perThousand = 0;     ///< who weaken in a round
  // Empty until log-in brings a weaknessTime; without it the client counts no hunger.
  std::optional<Hunger> hunger;
};
Weakness& state() { return Weakness::getInstance(); }

bool hasFood() {
  const Value resources = sharedData().getProperty("resourceInfo");
  return resources.getProperty("lFood").number() > 0 || resources.getProperty("lFood_bind").number() > 0;
}

WeakArmy readWeakArmy(const Value& told) {
  return {.id = told["id"].text(),
          .weakNum = told["weakness"].integer(),
          .weakNumOutside = told["marchWeakness"].integer(),
          .heal = told["heal"].integer(),
          .finishTime = told["finish"].integer()};
}

/// Lets a rule loose on the new army, and tells the game who is left.
template <class Rule>
void apply(Rule rule) {
  // The rule works on a list fetched for this call, so its changes to free reach the game only
  // through the records below.
  auto armies = getNewArmysInfo();
  const std::int64_t lost = rule(armies, state().armies, getCureCapacity());
  // This comes before the early return because free can fall while the lost power rounds down to
  // 0, as with one soldier of power 0.5.
  for (const auto& army : armies) army.record.setProperty("free", army.free);
  if (lost <= 0) return;
  lowerArmyPower(lost);
  CCSafeNotificationCenter::postNotification(MSG_COLLECT_SOLDIER_ADD_POWER);
  CCSafeNotificationCenter::postNotification(MSG_UPDATE_ARMY_DATA);
}

/// The game calls this each second.
void updateWeakInClient() {
  auto& now = state();
  if (now.interval <= 0 || now.perThousand <= 0 || !now.hunger) return;
  if (!isNewArmyBuildUnlock() || !isFunOpenByKey("p6_weak")) return;
  // Pausing moves lastTick along, or the first tick without food would count all the time that
  // there was some.
  if (hasFood()) return now.hunger->pause(getWorldTime());
  // This runs on each tick without food, not just when a round is due, so that soldiers who are
  // back from a march are taken soon. It also comes before the round, which then sees the room
  // that is left.
  apply(takeFromHome);
  if (!now.hunger->grow(getWorldTime(), now.interval)) return;
  apply([&](std::vector<Army>& armies, WeakArmies& weak, std::int64_t capacity) {
    return weaken(armies, weak, capacity, now.perThousand);
  });
}

/// The server has counted anew. Who is in the cure is not in question.
void syncWeakArmy(const Value& data) {
  if (data["weakling"].items().empty()) return;
  for (const auto& told : data["weakling"].items()) {
    const WeakArmy counted = readWeakArmy(told);
    // An army not yet known is taken over whole, with its heal and finishTime. A known one keeps
    // those two and gets just the two weak counts.
    const auto [entry, isNew] = state().armies.try_emplace(counted.id, counted);
    if (isNew) continue;
    entry->second.setWeak(counted.weakNum);
    entry->second.weakNumOutside = counted.weakNumOutside;
  }
  CCSafeNotificationCenter::postNotification(MSG_UPDATE_ARMY_DATA);
}

void cancelCure() {
  // heal is emptied as it is added to those who wait, so cancelling twice does not count anybody
  // twice.
  for (auto& [id, army] : state().armies) army.setWeak(army.weakNum + std::exchange(army.heal, 0));
}

void endCure(WeakArmy& army) {
  army.heal = 0;
  army.prepareToCure = 0;
}

void finishCureNewArmy() {
  for (auto& [id, weak] : state().armies) {
    const auto army = findArmy(id);
    // Without its army there is nobody to add the cured to, so the record keeps its heal.
    if (!army) continue;
    // The client adds the cured itself here, whereas weakCureComplete() sets the number that the
    // server names. The free count has to be raised before endCure() clears heal.
    setFree(id, army->free + weak.heal);
    endCure(weak);
  }
}

const PushEvent push{"push.weakness.receive", syncWeakArmy};
const HostEvent tick{"Vazad6UpdateWeakInClient", [](Value&, const std::string&) { updateWeakInClient(); }};
const HostEvent cancel{"Vazad6CancelCure", [](Value&, const std::string&) { cancelCure(); }};
const HostEvent finish{"Vazad6FinishCureNewArmy", [](Value&, const std::string&) { finishCureNewArmy(); }};
const HostEvent collect{"Vazad6CureComplete", [](Value& data, const std::string&) {
                          if (data) make<Vazad6CureCompleteCmd>(data["uuid"].text())->send();
                        }};

}  // namespace

void readWeakness(const Value& login) {
  auto& now = state();
  if (const Value rules = login["dataConfig"]["week_info"]) {
    now.interval = rules["k1"].integer();
    now.perThousand = rules["k2"].number();
  }
  // Records are written over by id and others stay; forgetWeakness() is what empties the map.
  for (const auto& told : login["weakling"].items()) now.armies[told["id"].text()] = readWeakArmy(told);
  // The time comes in thousandths and is rounded up: 1500 becomes 2 seconds. The clock starts at
  // the present time, so the first tick adds just what has passed since log-in.
  if (login.has("weaknessTime"))
    now.hunger = Hunger{toInteger(std::ceil(login["weaknessTime"].number() / 1000)), getWorldTime()};
}

void forgetWeakness() { Weakness::purge(); }

std::vector<WeakArmy> getWeakListData() {
  std::vector<WeakArmy> waiting;
  for (const auto& [id, army] : state().armies) {
    if (army.weakNum > 0) waiting.push_back(army);
  }
  return waiting;
}

WeakArmy getWeakArmy(const std::string& armyId) {
  const auto army = state().armies.find(armyId);
  // The answer is a copy, and asking for an unknown army adds no record to the map.
  return army == state().armies.end() ? WeakArmy{.id = armyId} : army->second;
}

std::int64_t chooseForCure(const std::string& armyId, std::int64_t count) {
  const auto army = state().armies.find(armyId);
  if (army == state().armies.end()) return 0;
  army->second.choose(count);
  // This can be less than was asked for: choosing 50 while 30 wait answers 30.
  return army->second.prepareToCure;
}

std::int64_t chooseAllForCure(bool all) {
  std::int64_t sum = 0;
  for (auto& [id, army] : state().armies) sum += chooseForCure(id, all ? army.weakNum : 0);
  return sum;
}

std::int64_t countInCureBuilding() { return countInBuilding(state().armies); }

std::int64_t getCureCapacity() {
  const auto building = findBuilding(highestBuilding(FUN_BUILD_NEWARMY_CURE));
  // Without the building the capacity is 0, so a hunger round weakens nobody.
  return building ? wholeNumber(building->field("para1")) : 0;
}

std::int64_t getTotalCure() {
  std::int64_t sum = 0;
  for (const auto& [id, army] : state().armies) sum += std::max<std::int64_t>(army.heal, 0);
  return sum;
}

CureCost getCureCost(const std::string& armyId, std::int64_t count) {
  const auto army = findArmy(armyId);
  if (!army) return {};
  const auto soldiers = static_cast<double>(count);
  const double share = army->number("weak_res") / 100;
  // Rounding comes after the multiplication by the count, so fractions add up over the soldiers: a
  // cost of 5 at a share of 0.5 is 7 for three soldiers, not 6. Resources and time are rounded
  // down, but fine iron is rounded up: 150 for the army at that share comes to 2.25 for three, so
  // 3 items.
  const auto part = [&](double cost) { return toInteger(std::floor(cost * share * soldiers)); };
  return {.wood = part(army->wood),
          .stone = part(army->stone),
          .iron = part(army->iron),
          .food = part(army->food),
          .items = toInteger(std::ceil(static_cast<double>(army->fineIron) / 100 * share * soldiers)),
          .seconds = toInteger(std::floor(army->time * (army->number("weak_time") / 100) * soldiers))};
}

std::string getArmyWeakMsg() {
  if (!isFunOpenByKey("p6_weak")) return "";
  std::string line = getLang("5000075") + CC_CMDITOA(countInCureBuilding()) + "/" + CC_CMDITOA(getCureCapacity());
  // Colons are replaced in the whole line, including any in the translated words.
  std::ranges::replace(line, ':', ' ');
  return line;
}

void syncWeakArmyByCure(const std::string& cured) {
  for (const auto& entry : fields(cured)) {
    const auto army = state().armies.find(entry[0]);
    if (army == state().armies.end() || entry.size() < 2) continue;
    const std::int64_t count = wholeNumber(entry[1]);
    // The count replaces heal and is not added to it. The same number leaves those who wait: with
    // 50 waiting, "107408;20" puts 20 in the cure and leaves 30, and setWeak() cuts the chosen
    // ones to 30 if there were more.
    army->second.heal = count;
    army->second.setWeak(army->second.weakNum - count);
  }
}

void weakCureComplete(const Value& params) {
  for (const auto& told : params["army"].items()) {
    const std::string id = told["id"].text();
    // The free count is set even for an army without a record here.
    setFree(id, told["free"].integer());
    const auto army = state().armies.find(id);
    if (army != state().armies.end()) endCure(army->second);
  }
}

}  // namespace kingdom::Vazad6Manager
