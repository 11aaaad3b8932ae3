/*
 * Holds the state, the centre and the remaining treasures of the resource battle, and turns them
 * into stages and countdown texts. parse takes the event's data and empties the treasures;
 * requestActivityDetail sends the command that brings them, and a successful answer goes through
 * update. The command finds the battle again when the answer arrives, so an answer for one that
 * has gone is dropped.
 */
#include "game/resBattleNew/NewResBattleObj.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/ActivityController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

namespace {

class NewResBattleDetailCmd : public LuaCommandBase {
 public:
  NewResBattleDetailCmd() : LuaCommandBase("newResourcebattle.activity.show") {}

 private:
  void succeeded(const Value& params) override {
    if (const auto battle = NewResBattleObj::current()) battle->update(params);
  }
  /// The player hasn't asked for anything.
  void showError(const std::string&) override {}
};

const RegisterActivityType<NewResBattleObj> type{ActivityType::NewResourceBattle};

// Answers the host by writing the centre as text into the dictionary that came with the event.
// Without a battle, or with other data, nothing is written.
const HostEvent centrePoint{"on_get_res_new_battle_point", [](Value& data, const std::string&) {
                              const auto battle = NewResBattleObj::current();
                              if (data.isDictionary() && battle) data.set("point", std::to_string(battle->getCentre()));
                            }};

}  // namespace

Ref<NewResBattleObj> NewResBattleObj::current() { return ActivityController::getActObj(id).object<NewResBattleObj>(); }

void NewResBattleObj::parse(const Value& params) {
  ActivityEventObjForLua::parse(params);
  // The number is taken as the enumerator's position: 0 NotStarted, 1 Preparing, 2 Collecting.
  // Reordering State would change what the server's numbers mean.
  state = static_cast<State>(params["state"].integer());
  centre = params["centerPoint"].integer();
  // Empty again after each parse, which makes the activity page ask for the details anew.
  treasures.clear();
}

bool NewResBattleObj::isRelatedSwitchOpen() const { return isFunOpenByKey("new_spr_open"); }

std::int64_t NewResBattleObj::secondsLeft() const {
  // Once the end time has passed this stays at 0 instead of turning negative.
  return std::max<std::int64_t>(getProperty("endTime").integer() - getWorldTime(), 0);
}

StageAndTime NewResBattleObj::getCurActivityStageAndLeftTime() const {
  // Preparing still counts as coming; only collecting is running.
  return {state == State::Collecting ? ActivityStage::Running : ActivityStage::Coming, secondsLeft()};
}

std::string NewResBattleObj::getGameTickStr() const {
  const std::string time = format_time(static_cast<double>(secondsLeft()));
  switch (state) {
    case State::NotStarted: return getLang("149644", time);
    case State::Preparing: return getLang("149645", time);
    case State::Collecting: return getLang("149646", time);
  }
  // Reached when state holds a number other than the three, which the cast in parse lets through.
  return {};
}

void NewResBattleObj::requestActivityDetail() {
  const auto question = make<NewResBattleDetailCmd>();
  // Set before sending, so that the end cannot be missed. The news carries no data; listeners read
  // it from the battle.
  question->ended = [] { CCSafeNotificationCenter::postNotification(detailNews); };
  question->send();
}

void NewResBattleObj::update(const Value& detail) {
  for (const char* time : {"startTime", "endTime"}) {
    // The server's times are in milliseconds: 5000 becomes 5 before changeTime gets it. A time
    // missing from the answer keeps its earlier value, and so does the centre below.
    if (detail.has(time)) setProperty(time, GlobalDataCtr::changeTime(detail[time].integer() / 1000));
  }
  if (detail.has("centerPoint")) centre = detail["centerPoint"].integer();
  treasures = detail["remainResInfo"].text();
}

}  // namespace kingdom
