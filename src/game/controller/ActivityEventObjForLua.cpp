/*
 * Maps configured type numbers to factories, builds activity objects from the server's dictionary
 * and answers what the game asks of them by name. Registration objects fill the map during static
 * initialisation; createActivityObject later looks the type up, makes an object and hands it out
 * only if init accepts it. Each object owns a record on the game's side. An operation found in the
 * local table runs here, and the rest go on to that record.
 */
#include "game/controller/ActivityEventObjForLua.h"

#include <algorithm>
#include <map>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"
#include "host/border.h"

namespace kingdom {

namespace {

// The map is a local static, so it is built on first use. Registration objects in other source
// files may run before this file's own statics, and a plain global might not exist yet at that
// point.
std::map<int, std::function<Ref<ActivityEventObjForLua>()>>& types() {
  static std::map<int, std::function<Ref<ActivityEventObjForLua>()>> all;
  return all;
}

/// The game answers "no" with false; an answer left out is no refusal.
bool isRefused(const Value& answer) { return answer && !answer.flag(); }

/// The stage in the form in which the game tells it.
struct ActivityStageInfo : Object {
  explicit ActivityStageInfo(StageAndTime now) : now(now) {}
  std::string_view kind() const override { return "ActivityStageInfo"; }
  Value getProperty(std::string_view name) const override {
    if (name == "curStage") return static_cast<int>(now.stage);
    if (name == "curStageLeftTime") return now.left;
    return {};
  }
  const StageAndTime now;
};

/// What the game asks by name of an object that it keeps.
const std::map<std::string, Value (*)(ActivityEventObjForLua&), std::less<>>& operations() {
  static const std::map<std::string, Value (*)(ActivityEventObjForLua&), std::less<>> all{
      {"getCurActivityStageAndLeftTime",
       [](ActivityEventObjForLua& activity) -> Value {
         return make<ActivityStageInfo>(activity.getCurActivityStageAndLeftTime());
       }},
      {"getGameTickStr", [](ActivityEventObjForLua& activity) -> Value { return activity.getGameTickStr(); }},
      // Whether it is for the player's server was settled when it was made.
      {"isServerValid", [](ActivityEventObjForLua&) -> Value { return true; }},
      {"requestActivityDetail",
       [](ActivityEventObjForLua& activity) -> Value {
         activity.requestActivityDetail();
         return {};
       }},
  };
  return all;
}

/// The game shows the stage in its own lists. It takes texts.
const HostEvent stage{"on_objForLua_getCurActivityStageAndLeftTime", [](Value& data, const std::string&) {
                        const auto activity = data["obj"].object<ActivityEventObjForLua>();
                        if (!activity) return;
                        const auto now = activity->getCurActivityStageAndLeftTime();
                        data.set("stage", std::to_string(static_cast<int>(now.stage)));
                        data.set("left", std::to_string(now.left));
                      }};
const HostEvent countdown{"on_objForLua_getGameTickStr", [](Value& data, const std::string&) {
                            const auto activity = data["obj"].object<ActivityEventObjForLua>();
                            if (activity) data.set("str", activity->getGameTickStr());
                          }};

/// A plain event, for trying things out.
const RegisterActivityType<ActivityEventObjForLua> sample{8888};

}  // namespace

ActivityEventObjForLua::ActivityEventObjForLua() : record(host("ActivityEventObjForLua").call("create")) {}

void ActivityEventObjForLua::parse(const Value& params) { record.call("parse", params); }

bool ActivityEventObjForLua::init(const Value& params) {
  // The dictionary has to be parsed before the id is read, because getProperty takes the id from
  // the record. The tests then run from left to right and stop at the first that refuses. An id
  // that finds no "id" of its own in the configuration is refused before the record is asked
  // anything.
  if (!params) return false;
  parse(params);
  const std::string id = getProperty("id").text();
  return !CCCommonUtilsForLua::getPropById(id, "id").empty() && !isRefused(record.call("isCountryValid")) &&
         !isRefused(record.call("isServerValid")) && isAnalyticIDOk(id) && isRelatedSwitchOpen();
}

bool ActivityEventObjForLua::isAnalyticIDOk(const std::string& id) const {
  const std::string platforms = CCCommonUtilsForLua::getPropById(id, "pf");
  const std::string own = GlobalDataCtr::getAnalyticID();
  // A list or an own id that is empty restricts nothing. Otherwise a whole entry must match: with
  // "a;b", the id "b" passes and "ab" does not.
  if (platforms.empty() || own.empty()) return true;
  const auto all = splitString(platforms, ";");
  return std::find(all.begin(), all.end(), own) != all.end();
}

StageAndTime ActivityEventObjForLua::getNormalCurActivityStageAndLeftTime() const {
  return stageAt(getWorldTime(), getProperty("startTime").integer(), getProperty("endTime").integer());
}

bool ActivityEventObjForLua::can(std::string_view operation) const {
  // This looks in the same two places as call, so an operation added to the table is announced and
  // answered alike.
  return operations().contains(operation) || record.object()->can(operation);
}

Value ActivityEventObjForLua::call(std::string_view operation, const Arguments& arguments) {
  const auto own = operations().find(operation);
  // The local table comes first, so a record's operation of the same name is not reached through
  // here.
  if (own == operations().end()) return record.object()->call(operation, arguments);
  return answerHost([&] { return own->second(*this); });
}

void registerActivityType(int type, std::function<Ref<ActivityEventObjForLua>()> factory) {
  // emplace leaves an existing entry as it is and reports false. A second registration from a
  // static object therefore throws during start-up, where nothing can catch it, and the program
  // ends.
  if (!types().emplace(type, std::move(factory)).second) {
    throw Error("the activity type " + std::to_string(type) + " is registered twice");
  }
}

Ref<ActivityEventObjForLua> createActivityObject(int type, const Value& params) {
  const auto found = types().find(type);
  if (found == types().end()) return nullptr;
  const auto object = found->second();
  // init runs on the finished object and not in the constructor, where virtual calls would not
  // reach a derived class's parse or isRelatedSwitchOpen.
  return object->init(params) ? object : nullptr;
}

}  // namespace kingdom
