/*
 * Answers what the main screen asks of the game's controllers, icons and panels. Most answers come
 * from three small makers: one that only accepts the call, one that gives a new record of a kind,
 * and one that reads an entry of the sample data. The few that depend on their arguments look them
 * up in the sample data at the time of the call. Icons and panels are real nodes that can be put
 * on the screen, and the activity panel sends its operations back to the host, which finds them in
 * the table next to it.
 */
#include "engine/Engine.h"
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

// For operations that the screen calls without needing an answer: the arguments are ignored and
// nothing changes.
Value heard(ReferenceHost&, const HostCall&) { return {}; }

// Makes a new record at each call, so a property set on one instance is not on the next. Only the
// pointer to the name is kept, so the name must outlive the table, as a string literal does.
HostOperation instance(const char* kind) {
  return [kind](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>(kind); };
}

/// Answers with an entry of the sample data.
HostOperation entry(const char* name) {
  // The data are read when the operation is called, not when the table is built. The name is kept
  // as a pointer here too.
  return [name](ReferenceHost& host, const HostCall&) { return host.data[name]; };
}

/// A picture of the game's own with the size of an icon.
Value iconNode(ReferenceHost&, const HostCall&) {
  const auto node = make<Node>();
  node->setContentSize({90, 95});
  // With the anchor in the middle, the position is the icon's centre: at (100, 100) it reaches
  // from 55 to 145 across and from 52.5 to 147.5 upwards.
  node->setAnchorPoint({0.5, 0.5});
  return node;
}

const HostOperations entrances{"ActivityBox", {{"create", iconNode}}};
const HostOperations popupManager{
    "CActivityPopupUIManager", {{"getInstance", instance("CActivityPopupUIManager")}, {"luckDayTipCallBack", heard}}};
const HostOperations luckyDay{
    "CLuckdayController", {{"getInstance", instance("CLuckdayController")}, {"getRemainTimes", entry("luckyDays")}}};
const HostOperations buildings{"FunBuildController",
                               {
                                   {"checkSpeBuildLock", entry("exchangeLocked")},
                                   {"getInstance", instance("FunBuildController")},
                                   {"getMainCityLv", entry("cityLevel")},
                               }};
const HostOperations player{"GlobalData", {{"checkModelAllow", [](ReferenceHost& host, const HostCall& call) -> Value {
                                              // The data list what is forbidden, so a module that
                                              // is not named there is allowed.
                                              return !host.data["forbiddenModules"][call[0].text()].flag();
                                            }}}};
const HostOperations activities{
    "ActivityController",
    {
        {"getActObj",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // An unknown id gets nothing rather than an empty record, so the caller can tell
           // whether the activity exists.
           const Value& event = host.data["activities"][call[0].text()];
           return event ? Value(make<HostRecord>("ActivityEventObj", event)) : Value();
         }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // The state is read at each call, so an instance fetched earlier may keep an older one.
           return make<HostRecord>("ActivityController", Value{{"m_neutralState", host.data["neutralState"]}});
         }},
        {"getSortedActivityPageIds", entry("activityPages")},
        {"openActivityView", heard},
    }};
const HostOperations activity{"ActivityEventObj",
                              {
                                  {"getIconFrame",
                                   [](ReferenceHost&, const HostCall& call) -> Value {
                                     // An activity without an icon gets nothing, and the frames
                                     // are not searched at all.
                                     const Value icon = call.self->getProperty("icon");
                                     return icon ? Value(engine().frames.find(icon.text())) : Value();
                                   }},
                                  {"requestActivityDetail", heard},
                              }};
const HostOperations mainScreen{"UIComponent", {{"getInstance", instance("UIComponent")}, {"guideFunc", heard}}};
const HostOperations logs{"LogController", {{"getInstance", instance("LogController")}, {"postEventLog", heard}}};
const HostOperations popups{"PopupViewController", {{"getInstance", instance("PopupViewController")}}};
const HostOperations attribution{"AppLibHelper", {{"triggerEventPromotionForAdwords1", heard}}};
const HostOperations sheets{"CCLoadSprite", {{"doLoadResource", heard}}};
const HostOperations world{
    "WorldController",
    {{"getInstance", instance("WorldController")}, {"getKingActivityStateByType", entry("kingWar")}}};

/// The game's panel of running activities, which answers its own tap.
class ActivityPanel : public Node {
 public:
  // Sends each operation to the host under the panel's kind, with the panel itself as the object,
  // instead of to Node. That is how a tap reaches "onTouchFunc" in the table below.
  Value call(std::string_view operation, const Arguments& arguments) override {
    return theHost().handle({"ActivityBox_v2", operation, arguments, this});
  }
};
const HostOperations panel{"ActivityBox_v2",
                           {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<ActivityPanel>(); }},
                            {"onTouchFunc", heard}}};
const HostOperations kingReward{"KingRewardPopUpView",
                                {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<Node>(); }}}};

}  // namespace

}  // namespace kingdom
