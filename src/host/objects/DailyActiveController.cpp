// The sample data's "dailyActivity": {"isLoaded": true, "items": {"5000001": {"name": "Train", "point": 5}},
// "chests": {"1": {"point": 20, "state": 1}}}. The points stand in "dailyPoints": {"points", "seen", "total",
// "hasReward"}.

#include "engine/Label.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// Wraps every entry of a map in a record of the given kind and keeps the keys, so scripts find an
// item or chest under the same id as in the sample data.
Value records(const char* kind, const Value& all) {
  Value map = Value::dictionary();
  for (const auto& [key, properties] : all.entries()) map.set(key, make<HostRecord>(kind, properties));
  return map;
}

/// The day's data, which the server sends after a moment.
Value load(ReferenceHost& host, const HostCall&) {
  // The answer comes after this call has returned, so a script can still register for the
  // notification after asking.
  answerLater([&host] {
    // The flag is set before the notification, because an observer may ask getHasInit at once.
    Value(host.data["dailyActivity"]).set("isLoaded", true);
    host.notifications.post("DAILYQEUST_INIT");
  });
  return {};
}

Value openChest(ReferenceHost& host, const HostCall& call) {
  // The key is taken out as text now, since the call's arguments need not last until the answer.
  answerLater([&host, key = call[0].text()] {
    Value chest = host.data["dailyActivity"]["chests"][key];
    // The chest is marked before the reward is handed out and the news posted, so whoever hears of
    // it already counts it as opened.
    chest.set("state", int{BOX_GET_REWARD});
    // The namespace is spelled out because the parameter named host hides the function of that
    // name.
    kingdom::host("RewardController").call("retReward", chest["reward"]);
    host.notifications.post("DAILYQEUST_BOX_INIT");
  });
  return {};
}

const HostOperations dailyActiveController{
    "DailyActiveController",
    {
        {"canGetReward", entry("dailyPoints", "hasReward")},
        {"getActivePoints", entry("dailyPoints", "points")},
        {"getBoxReward", openChest},
        {"getDataFormServer", load},
        {"getHasInit", entry("dailyActivity", "isLoaded")},
        {"getHaveGetBoxNum",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // Counted afresh from the states at each call, so a chest counts as soon as openChest
           // has marked it.
           return std::ranges::count_if(host.data["dailyActivity"]["chests"].entries(), [](const auto& chest) {
             return chest.second["state"].integer() == BOX_GET_REWARD;
           });
         }},
        {"getPreActPoint", entry("dailyPoints", "seen")},
        {"getSortItemArr",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // The ids stand in the order in which the data list them; no sorting takes place here.
           Value ids = Value::list();
           for (const auto& item : host.data["dailyActivity"]["items"].entries()) ids.add(item.first);
           return ids;
         }},
        {"getTomorrowTime", entry("player", "tomorrow_time")},
        {"getTotalPoint", entry("dailyPoints", "total")},
        {"goActTarget", heard},
        {"m_boxInfo",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return records("DailyActiveBox", host.data["dailyActivity"]["chests"]);
         }},
        {"resetAllData", load},
        {"setPreActPoint",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // getPreActPoint reads this value back, so a script can tell how many points it has
           // already shown.
           Value(host.data["dailyPoints"]).set("seen", call[0]);
           return {};
         }},
        {"shared",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // The items hang on the object as the property "m_itemInfo", while the chests are
           // fetched by the operation "m_boxInfo". Both are wrapped at the time of the call.
           const Value items = records("DailyActiveItem", host.data["dailyActivity"]["items"]);
           return make<HostRecord>("DailyActiveController", Value{{"m_itemInfo", items}});
         }},
    }};

/// The lock of an item, which bursts within a second.
class BurstingLock : public Node {
 public:
  // Only setSpineState is handled here; its fourth argument is the function to run at the end.
  Value call(std::string_view operation, const Arguments& arguments) override {
    if (operation != "setSpineState") return Node::call(operation, arguments);
    // The wait is an action of the node itself. The function is copied into it, as the arguments
    // are gone by the time the second has passed.
    runAction(sequence({delay(1), callFunc([ended = arguments[3]] { ended(); })}));
    return {};
  }
};
const HostOperations lock{"VEMODailyActiveNode",
                          {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<BurstingLock>(); }}}};

/// A number in letters of its own.
class PictureNumber : public Label {
 public:
  // Takes setString itself and turns the argument into text first, so a script may pass a number;
  // all else is left to Label.
  Value call(std::string_view operation, const Arguments& arguments) override {
    if (operation != "setString") return Label::call(operation, arguments);
    setString(arguments[0].text());
    return {};
  }
};
const HostOperations number{
    "CCLabelQZBMFont", {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<PictureNumber>(); }}}};

}  // namespace

}  // namespace kingdom
