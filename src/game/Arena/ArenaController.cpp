/*
 * Keeps the player's arena state, fighters, armies and battle in one shared object, fed by the
 * login data, by answers to requests and by pushes. The answers about state and armies replace
 * what is stored and then post a message, so that open windows can draw themselves anew. Scores
 * are stored from the player's own point of view, which is why the fighters have to be known
 * before a score can be used. The host functions and push events at the end lead the game and the
 * server to the same object.
 */
#include "game/Arena/ArenaController.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/world/changeServer.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The same names serve for sending and for isWaiting(), so both places must keep using these
// constants.
constexpr const char* applying = "arena.apply";
constexpr const char* entering = "arena.enter";

// An empty value stays nothing instead of becoming a number, since 0 is a real state, MayApply.
std::optional<std::int64_t> figure(const Value& told) { return told ? std::optional(told.integer()) : std::nullopt; }

std::string ownUid() { return playerRecord().getProperty("uid").text(); }

/// On which side a player fights, as a number; nothing for one who does not.
std::optional<std::int64_t> sideOf(const std::string& uid) {
  const auto side = ArenaController::getInstance().findSide(uid);
  return side ? std::optional(wholeNumber(*side)) : std::nullopt;
}

/// "1;5|2;7", as the game reads the armies.
std::string troopText(const std::vector<ArenaController::Troop>& army) {
  // The bar is put in front of a troop once there is text, so none stands at the end, and no
  // troops give an empty text.
  std::string text;
  for (const auto& troop : army) text += (text.empty() ? "" : "|") + troop.armyId + ";" + std::to_string(troop.count);
  return text;
}

}  // namespace

bool ArenaController::isArenaServer() {
  const auto server = serverType();
  return server == ServerType::Arena || server == ServerType::ArenaTest;
}

void ArenaController::openArenaView() { openWindow("game.Arena.ArenaEnterView"); }

std::optional<std::string> ArenaController::findSide(const std::string& uid) const {
  // Should a uid stand in the list twice, the first entry counts. The side is copied, so the
  // result outlives a later initData().
  const auto fighter = std::ranges::find(side, uid, &Fighter::uid);
  return fighter == side.end() ? std::nullopt : std::optional(fighter->side);
}

void ArenaController::startArenaInfo() {
  // Only the state is guessed: rankScore and time keep their old values, and no message is posted
  // before the answer.
  data.state = MayApply;
  askForState();
}

void ArenaController::askForState() {
  send({.name = "arena.info", .succeeded = [](const Value& reply) { getInstance().endArenaInfo(reply); }});
}

void ArenaController::startArenaApply() {
  // An unknown state is stopped here as well, because an empty optional never equals MayApply.
  if (data.state != MayApply) return;
  send({.name = applying,
        .succeeded = [](const Value& reply) { getInstance().endArenaInfo(reply); },
        .paidFor = applying});
}

void ArenaController::startArenaEnter(std::function<void()> agreed) {
  // The callback runs `agreed` without testing it, so callers must not pass an empty function.
  travel({.name = entering, .succeeded = [agreed = std::move(agreed)](const Value&) { agreed(); }});
}

void ArenaController::startArenaLeave() { travel({.name = "arena.leave"}); }

void ArenaController::getArenaTroop() {
  send({.name = "arena.troop", .succeeded = [](const Value& reply) { getInstance().endArenaTroop(reply); }});
}

bool ArenaController::isWaiting() { return isAsked(applying) || isAsked(entering); }

void ArenaController::endArenaInfo(const Value& reply) {
  // Unlike in pushArenaData(), missing fields are not told apart here: after an answer all three
  // are set.
  data = {reply["state"].integer(), reply["rankScore"].integer(), reply["time"].integer()};
  CCSafeNotificationCenter::postNotification(stateNews);
}

void ArenaController::endArenaTroop(const Value& reply) {
  // The answer brings the whole list; without clearing, the armies would pile up with each
  // request.
  army.clear();
  for (const auto& troop : reply["armyArray"].items()) {
    army.push_back({troop["armyId"].text(), troop["count"].integer()});
  }
  host("TroopsController").call("getInstance").call("setArenaTroopData", troopText(army));
  CCSafeNotificationCenter::postNotification(troopNews);
}

void ArenaController::initData(const Value& login) {
  // Login data without a list leaves the known fighters as they are.
  if (const Value players = login["arenaPlayerArray"]; players.isList()) {
    side.clear();
    for (const auto& player : players.items()) side.push_back({player["uid"].text(), player["side"].text()});
  }
  // The server tells milliseconds, the battle counts seconds: 1700000000000 becomes 1700000000.
  if (login.has("arenaEndTime")) battle.endTime = login["arenaEndTime"].integer() / 1000;
  const Value minutes = login["dataConfig"]["fight_arena"]["k1"];
  if (minutes) battle.totalTime = minutes.integer() * SEC_OF_MIN;
  // Comes last because the scores can only be assigned once the player's side is in the list
  // filled above.
  scroePushHandler(login);
}

void ArenaController::pushArenaData(const Value& push) {
  // What the push leaves out becomes nothing, even if it was known before.
  data = {figure(push["state"]), figure(push["rankScore"]), figure(push["time"])};
  CCSafeNotificationCenter::postNotification(stateNews);
}

void ArenaController::scroePushHandler(const Value& scores) {
  if (!scores.has("fightArenaScore0") || !scores.has("fightArenaScore1")) return;
  const std::int64_t first = scores["fightArenaScore0"].integer();
  const std::int64_t second = scores["fightArenaScore1"].integer();
  const auto own = sideOf(ownUid());
  // A player without a side fails both comparisons, so the old scores stay.
  if (own != 0 && own != 1) return;
  // With scores of 30 and 12, a player on side 1 gets 12 as his own and 30 as the opponent's.
  battle.m_score = own == 0 ? first : second;
  battle.m_opponentScore = own == 0 ? second : first;
}

namespace {

ArenaController& arena() { return ArenaController::getInstance(); }

const HostFunction initial{"ArenaController.initData", [](const Value& login) { arena().initData(login); }};
/// The way home is the game's to offer.
const HostFunction leave{"ArenaController.startArenaLeave", [] { arena().startArenaLeave(); }};
// An empty push is dropped, as it would wipe the known state.
const PushEvent statePush{"push.arena.state", [](const Value& data) {
                            if (data) arena().pushArenaData(data);
                          }};
const PushEvent scorePush{"push.arena.score", [](const Value& data) { arena().scroePushHandler(data); }};

// The game draws friend and foe by these.
const HostFunction sideOfPlayer{"getArenaInfo", [](const Value& params) -> Value {
                                  const std::string uid = params["uid"].text();
                                  MyPrint("getArenaInfo uid is " + uid);
                                  const auto side = arena().findSide(uid);
                                  MyPrint(side ? "found" : "not found");
                                  return {{"side", side.value_or("-1")}};
                                }};
const HostFunction isOnMySide{"getIsMyArenaSide", [](const Value& params) -> Value {
                                const std::string uid = params["uid"].text();
                                MyPrint("getIsMyArenaSide uid is " + uid);
                                const auto side = sideOf(uid);
                                // The side is tested first because two empty optionals are equal:
                                // a stranger would otherwise count as a friend of a player who
                                // does not fight.
                                return {{"result", side && side == sideOf(ownUid()) ? "1" : "0"}};
                              }};

}  // namespace

}  // namespace kingdom
