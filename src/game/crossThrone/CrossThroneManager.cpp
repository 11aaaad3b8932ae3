/*
 * Keeps the configuration of the throne war and the state of its castles, and answers the windows'
 * questions about them. Both live in one shared object: the log-in data replaces it whole, and an
 * answer to requestCrossThroneData() replaces the states and then posts dataNews. A castle's id is
 * its place in the configured list, counted from 1, and the states are matched to the ids by the
 * same order. Stages are worked out from the clock when they are asked for, so a window can follow
 * a battle without a new request.
 */
#include "game/crossThrone/CrossThroneManager.h"

#include <cstdlib>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/activityStage.h"
#include "game/crossThrone/territory.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// How a castle stands.
struct CastleState {
  ThroneHolder holder;
  // Of the battle, in seconds of the server's time; 0 while none is planned
  std::int64_t start = 0;
  std::int64_t end = 0;
};

// `config` and `states` are filled at different times and may differ in length, so a castle can be
// configured while its state is still unknown. Code that reads `states` has to check the range, as
// stateOf() does.
struct Known : Singleton<Known> {
  /// The log-in data of the war:
  ///
  ///     {"castles": [{"name": "id of a text", "icon": "castle_1", "coordinate": "-300;120", "open": 1,
  ///                   "serverId": 9001, "condition": "0;30|1;25", "area": "1-3;7", "reward_show": "item;count|...",
  ///                   "award_reward": "id|id", "award_num": "5|1", ...}],
  ///      "item": "what it takes to enter", "protectType": 60, "zone": "x;y;tiles to each side",
  ///      "stateIcons": "running|coming|over",
  ///      "despot": {"icon": "throne_1", "buffs": [{"icon", "name", "desc", "param"}]}, "empire": {the same}}
  Value config;
  std::vector<CastleState> states;
  std::int64_t nextChange = 0;
  bool canEnter = false;  ///< the battle for the player's castle
};

Known& known() { return Known::getInstance(); }

const HostFunction init{"CrossThroneManager.initConfig", [](const Value& login) {
                          // The old object goes first, so that states from an earlier log-in don't
                          // stand beside the new configuration. Until the next answer no battle
                          // counts as planned.
                          Known::purge();
                          known().config = login["crossThrone"];
                          // Who has watched a battle may come home in any way.
                          if (!CrossThroneManager::isInCrossThrone())
                            sharedData().setProperty("crossThroneObTag", false);
                        }};
const HostFunction purge{"CrossThroneManager.purge", [] { Known::purge(); }};

/// From 1; an unknown one is nothing.
Value castle(std::int64_t id) { return id > 0 ? known().config["castles"][static_cast<std::size_t>(id - 1)] : Value(); }

// The lowest id that fits wins. 0 says that none did, and castle() and stateOf() take 0 as no
// castle.
template <class F>
std::int64_t findCastle(F isIt) {
  const std::int64_t count = CrossThroneManager::getDespotNum();
  for (std::int64_t id = 1; id <= count; ++id) {
    if (isIt(id)) return id;
  }
  return 0;
}

/// Whose battle server the player is on.
std::int64_t castleHere() {
  // A server on which no castle is fought for gives 0, the sign for getDespotPropertyByKey() to
  // turn to the player's own castle.
  const std::int64_t server = GlobalDataCtr::getCurServerId();
  return findCastle([&](std::int64_t id) { return CrossThroneManager::getDespotBattleServerId(id) == server; });
}

// An empty name stays empty instead of becoming ".png".
std::string picture(const Value& icon) { return icon.text().empty() ? "" : icon.text() + ".png"; }

// Before the first answer, or for an id outside the list, this is a default state with times of 0,
// which stageOf() reads as no battle planned.
CastleState stateOf(std::int64_t id) {
  return id > 0 && id <= std::ssize(known().states) ? known().states[static_cast<std::size_t>(id - 1)] : CastleState();
}

// An end of 0 means that no battle is planned. The -1 for the time left then makes
// getDespotStateTime() give nothing.
StageAndTime stageOf(std::int64_t id) {
  const CastleState state = stateOf(id);
  return state.end == 0 ? StageAndTime{ActivityStage::Preparing, -1} : stageAt(getTimeStamp(), state.start, state.end);
}

// The earliest start or end that is later than `time`, or 0 if there is none. With moments at 100,
// 250 and 400 and a time of 200 it is 250. The zeros of castles without a battle drop out because
// they aren't later.
std::int64_t nextChangeAfter(std::int64_t time) {
  std::int64_t next = 0;
  for (const auto& castle : known().states) {
    for (const std::int64_t change : {castle.start, castle.end}) {
      if (change > time && (next == 0 || change < next)) next = change;
    }
  }
  return next;
}

/// The server may tell a moment late what has changed within so many seconds, so it is asked once more.
constexpr std::int64_t justHappened = 15;

/// {"castles": [{"startTime", "endTime", "uid", "name", "pic", "picVer"}], "canEnter": 1}, in the order of the log-in
/// data, with times in milliseconds.
void keepStates(const Value& reply) {
  // The states belong to castles by their place alone, so the old ones must go before the new ones
  // are added.
  known().states.clear();
  for (const auto& told : reply["castles"].items()) {
    known().states.push_back(
        {readThroneHolder(told), told["startTime"].integer() / 1000, told["endTime"].integer() / 1000});
  }
  known().canEnter = reply["canEnter"].flag();
  // Counting from 15 seconds back keeps a moment that has just passed. At 1010 an end at 1000 is
  // still later than 995 and is given as the next change; from 1015 on it no longer is.
  known().nextChange = nextChangeAfter(getTimeStamp() - justHappened);
}

std::vector<ThroneBuff> readBuffs(const Value& battle) {
  std::vector<ThroneBuff> buffs;
  for (const auto& buff : battle["buffs"].items())
    buffs.push_back({picture(buff["icon"]), getLang(buff["name"]), getLang(buff["desc"], buff["param"].text())});
  return buffs;
}

}  // namespace

ThroneHolder readThroneHolder(const Value& record) { return {record["name"].text(), readPortrait(record)}; }

namespace CrossThroneManager {

CrossThroneBattle battleOf(const Value& number) {
  return number.integer() == EMPIRE_BATTLE ? EMPIRE_BATTLE : DESPOT_BATTLE;
}

bool isDespotServer() { return serverType() == ServerType::Despot; }
bool isEmpireServer() { return serverType() == ServerType::Empire; }
bool isInCrossThrone() { return isDespotServer() || isEmpireServer(); }

bool isInBattleZone() {
  // The zone is a square with its edges included: "600;600;10" holds a city at 610;590 but not one
  // at 611;600. A text without exactly three parts, or a server outside the war, means that the
  // city isn't in it.
  const auto zone = listOf(known().config["zone"].text());
  if (zone.size() != 3 || !isInCrossThrone()) return false;
  const TilePoint city = pointOf(homeTile());
  const std::int64_t reach = wholeNumber(zone[2]);
  return std::abs(city.x - wholeNumber(zone[0])) <= reach && std::abs(city.y - wholeNumber(zone[1])) <= reach;
}

std::optional<std::int64_t> useCrossThroneProtect() {
  // A type of 0 or less counts as not configured, and the caller gets nothing just as it does
  // outside the war.
  const std::int64_t type = known().config["protectType"].integer();
  return type > 0 && isInCrossThrone() ? std::optional(type) : std::nullopt;
}

ThroneContext throneContext() {
  // A server of neither kind gives EMPIRE_BATTLE too, so the battle type alone doesn't tell that
  // the player is in the war; isInCrossThrone() does.
  return {isDespotServer() ? DESPOT_BATTLE : EMPIRE_BATTLE, GlobalDataCtr::getCurServerId()};
}

std::int64_t getDespotNum() { return std::ssize(known().config["castles"].items()); }
std::string getDespotCastleName(std::int64_t id) { return castle(id) ? getLang(castle(id)["name"]) : ""; }
std::string getDespotCastlePic(std::int64_t id) { return picture(castle(id)["icon"]); }
Point getDespotCoordinate(std::int64_t id) {
  const auto place = listOf(castle(id)["coordinate"].text());
  return place.size() == 2 ? Point{toNumber(place[0]), toNumber(place[1])} : Point{};
}
bool isDespotEnable(std::int64_t id) { return castle(id)["open"].flag(); }
// This goes by the home server, not by the one that the player is on now, so a visit to a battle
// server doesn't change whose castle it is.
bool isUserDespot(std::int64_t id) { return isRuled(homeServer(), castle(id)["area"].text()); }
std::int64_t getDespotBattleServerId(std::int64_t id) { return castle(id)["serverId"].integer(); }
std::string getDespotCondition(std::int64_t id) { return castle(id)["condition"].text(); }
ThroneHolder getDespotHolder(std::int64_t id) { return stateOf(id).holder; }

bool isDespotCanEnter(std::int64_t id) {
  // The server sends one flag for the whole war, not one for each castle. That is why the castle
  // and its stage are checked as well.
  return known().canEnter && isUserDespot(id) && stageOf(id).stage == ActivityStage::Running;
}

std::string getDespotStatePic(std::int64_t id) {
  const auto icons = listOf(known().config["stateIcons"].text(), "|");
  // The list begins with the stage numbered 1. A stage of 0 would wrap round to the largest
  // size_t, fail the test below and so give no picture.
  const auto place = static_cast<std::size_t>(stageOf(id).stage) - 1;
  return place < icons.size() ? picture(icons[place]) : "";
}

ColoredText getDespotStateText(std::int64_t id) {
  const auto now = stageOf(id);
  return {stageText(now), stageColor(now.stage)};
}

std::optional<ColoredText> getDespotStateTime(std::int64_t id) {
  return stageOf(id).left >= 0 ? std::optional(getDespotStateText(id)) : std::nullopt;
}

std::int64_t getDespotId() { return findCastle(isUserDespot); }
std::string getMyDespotArea() { return castle(getDespotId())["area"].text(); }
std::string getDespotCastleNameByServerId() { return getDespotCastleName(castleHere()); }

std::string getDespotPropertyByKey(const std::string& key) {
  const std::int64_t here = castleHere();
  // The castle fought for on this server goes before the player's own, so that somebody from
  // elsewhere sees the prizes and gifts of the battle at hand.
  return castle(here > 0 ? here : getDespotId())[key].text();
}

std::string getDespotItemId() { return known().config["item"].text(); }
std::string getThroneTypePic(CrossThroneBattle battleType) {
  return picture(known().config[battleType == DESPOT_BATTLE ? "despot" : "empire"]["icon"]);
}
std::vector<ThroneBuff> getDespotBuffData() { return readBuffs(known().config["despot"]); }
std::vector<ThroneBuff> getEmpireBuffData() { return readBuffs(known().config["empire"]); }

// Worked out when an answer is stored, not on this call, so it stays the same until the next
// answer even after that moment has passed.
std::int64_t getNextChange() { return known().nextChange; }

void requestCrossThroneData() {
  send({.name = "crossthrone.info", .succeeded = [](const Value& reply) {
          // The states must be stored before the news goes out, because those who hear it read
          // them back through the functions above.
          keepStates(reply);
          CCSafeNotificationCenter::postNotification(dataNews, reply);
        }});
}

}  // namespace CrossThroneManager

}  // namespace kingdom
