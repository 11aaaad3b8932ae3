/*
 * Gives modules the game's C++ functions as Lua globals, through small adapters that turn script
 * values into the types the game expects. Adapters check such things as paths, nodes, functions
 * and text lengths, and throw an Error for what they refuse. Timers and observers are noted in the
 * ScriptState, so that a script can end them later by number, or by node and name. Loaded layouts,
 * stacked pictures and grey layers go through weighAdded, which takes them out of the scene again
 * if they are too much. A second set of helpers is Lua text, which openLibrary compiles and hands
 * to the prelude.
 */
#include "script/helpers.h"

#include "CommonLib/commonPlus.h"
#include "Editor/CCBReaderLoad.h"
#include "engine/Engine.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "script/nodes.h"
#include "script/values.h"

namespace kingdom {

namespace {

using A = const Arguments&;

Point pointIn(const Value& point) { return {point["x"].number(), point["y"].number()}; }

/// A module names files that the game has downloaded, and no others.
std::string downloaded(const Value& path) {
  const std::string file = path.text();
  // The prefix alone isn't enough, since a path may begin in the folder and climb out with "..".
  // Any ".." is refused, even inside a plain file name.
  const bool isBelow = file.starts_with(engine().files.getWritablePath()) && file.find("..") == std::string::npos;
  // An empty path passes and is returned as it is.
  if (!isBelow && !file.empty()) throw Error("\"" + file + "\" isn't among the downloaded files");
  return file;
}

/// The game's own files go by plain names.
std::string named(const Value& path) {
  const std::string file = path.text();
  // A relative name without ".." goes through untouched. One with ".." is sent to downloaded()
  // only to be refused there, so an absolute path below the writable folder is what can still
  // pass.
  return file.starts_with('/') || file.find("..") != std::string::npos ? downloaded(path) : file;
}

/// What is shown or looked for, and doesn't count as the scripts' memory.
std::string shortText(const Value& text) {
  constexpr std::size_t most = 100;
  // Counts bytes, not characters: 100 pass, 101 are an Error.
  if (text.textRef().size() > most) throw Error("a text is too long");
  return text.text();
}

/// Gives a module's screen the nodes of a layout as fields, and runs its methods when a button is pressed. It stands in
/// the layout and ends with it.
class ScriptLayout : public Node, public LayoutOwner {
 public:
  explicit ScriptLayout(const Ref<Node>& view) : view(view) {}
  void setOutlet(const std::string& name, const Ref<Node>& node) override {
    // The fields are null once release() has let a closed screen go; the node is then dropped
    // silently.
    if (const auto fields = screen()->fields) fields->setProperty(name, node);
  }
  bool hasFunction(const std::string& name) const override {
    return screen()->fields && screen()->fields->defines(name);
  }
  void callFunction(const std::string& name, Node& sender, ControlEvent) override {
    // Holds the view until the method returns, because the method may close the very screen that
    // it belongs to.
    const auto alive = view.lock();
    screen()->toScript(name, refTo(sender));
  }

 private:
  // The pointer holds nothing by itself, so it is good only while somebody else keeps the view. A
  // view that has ended gives the same Error as one that isn't a ScriptFields.
  ScriptFields* screen() const {
    auto* found = dynamic_cast<ScriptFields*>(view.lock().get());
    if (!found) throw Error("a layout is loaded into a node of a class");
    return found;
  }

  // Weak, because this node lives inside the layout: a strong reference from there to the view
  // that shows it would keep both forever.
  WeakRef<Node> view;
};

Value loadLayout(A a) {
  const auto view = nodeIn(a[1]);
  // The owner must exist before the file is read, since loading reports nodes and buttons to it.
  // Until it becomes a child of the root, only this variable keeps it.
  const auto owner = make<ScriptLayout>(view);
  const auto root = CCBLoadFile(named(a[0]), *view, owner.get());
  if (!root) return {};
  root->addChild(owner);
  // Comes before "ccbNode" is set: if the layout is too deep or too heavy, it is removed and the
  // Error goes on, and the script never gets that field.
  weighAdded(*root);
  owner->setOutlet("ccbNode", root);
  return root;
}

/// A function that has failed isn't called again: one that takes too long would hold up the game each time. While
/// others have used up the frame's time it isn't called either, since it would fail through no fault of its own.
auto untilItFails(const Value& given) {
  // The flag is shared, so all copies of the returned function stop together after one failure.
  return [function = functionIn(given), failed = std::make_shared<bool>(false)](const auto&... arguments) {
    if (*failed || !ScriptRuntime::getInstance().hasTurn()) return;
    *failed = true;
    // The flag is already set here and is cleared only if the call returns. An Error therefore
    // leaves it set without being caught, and a call from within the function itself is skipped.
    function(arguments...);
    *failed = false;
  };
}

// A missing value means one second. Otherwise -3 gives 0 and 5e9 gives 1e9. The order of the
// arguments to std::max matters: with 0.0 first, a NaN becomes 0 as well.
double secondsIn(const Value& given) { return given ? std::min(std::max(0.0, given.number()), 1e9) : 1; }

/// Waits for a frame that has time left.
class Turn : public Action {
 public:
  // There is no state to set back, so repeatForever can run the same Turn in every round.
  void restart() override {}
  Microseconds step(Node&, Microseconds time) override {
    // Once there is time, all of the step's time is handed back, so the wait itself uses up none.
    return ScriptRuntime::getInstance().hasTurn() ? time : unfinished;
  }
};

// The Turn stands before the function because untilItFails drops a call when the frame has no time
// left. With it the call is put off to a later frame instead of lost.
Ref<Action> delayed(A a) { return sequence({delay(secondsIn(a[2])), make<Turn>(), callFunc(untilItFails(a[1]))}); }

/// Each frame looks through all timers of a node for every single one.
Value start(const Value& on, const Ref<Action>& timer) {
  const auto node = nodeIn(on);
  // All actions of the node count. With 499 running one more is accepted, with 500 it is refused.
  if (node->getActionCount() >= 500) throw Error("a node takes 500 timers");
  // The script gets the action itself, which it can give to stopAction.
  return node->runAction(timer);
}

Value callLater(A a) { return start(a[0], delayed(a)); }

Value callEachFrame(A a) {
  const auto node = a[0].object<Node>();
  if (!node) return {};
  // The node keeps this function, so the function refers to it weakly; a strong reference would
  // close a circle. Without a node nothing happens, whereas start() throws.
  node->scheduleUpdate([node = weakTo(*node), call = untilItFails(a[1])](double passed) { call(node.lock(), passed); },
                       static_cast<int>(a[2].integer()));
  return {};
}

Value startTimer(ScriptState& state, A a) {
  if (a[0] && !a[0].isObject()) throw Error("a timer is for an object");
  // Without a target the function gets the elapsed time as its argument, otherwise the target
  // alone. There is no Turn here: a tick that falls into a used-up frame is skipped, not put off.
  const auto tick = [target = a[0], call = untilItFails(a[1])](double passed) { call(target ? target : passed); };
  // The number is noted so that unscheduleScriptFunc can tell the timers of scripts from others.
  return *state.timers.insert(scheduleScriptFunc(tick, secondsIn(a[2]), a[3].flag())).first;
}

void endObserver(ScriptState& state, const Node& node, const std::string& name) {
  // The length of the list is charged before it is searched, so that many calls over many
  // observers count against the limits.
  state.limits->work(state.observers.size());
  state.endObservers(&node, name);
}

void observe(ScriptState& state, A a) {
  const auto node = nodeIn(a[0]);
  const std::string name = a[2].text();
  if (name.size() > 200) throw Error("the name of a notification is too long");
  checkNames(a);
  // The weak reference keeps the observer from holding its node; once that has ended, a
  // notification does nothing.
  const auto hear = [node = weakTo(*node), method = functionIn(a[1])](const Value& object) {
    if (const auto alive = node.lock()) method(alive, object);
  };
  // Replaces an earlier observer of the same node and name. It stands after the checks, so a
  // refused call leaves the earlier one in place.
  endObserver(state, *node, name);
  const int handler = luaRegisterHandler(hear);
  state.observers.push_back({node, name, handler});
  CCSafeNotificationCenter::registerScriptObserver(*node, handler, name);
}

Value isTap(A a) {
  const Point release{a[0].number(), a[1].number()};
  const double slip = a[3] ? a[3].number() : tapDistance;
  // The third argument is either a number or a point with x and y; the number is asked for first.
  // If it is missing, the answer is false.
  return a[2].isNumber() ? isTouchTriggered(release, a[2].number(), slip)
                         : a[2] && isTouchTriggered(release, pointIn(a[2]), slip);
}

double squareDistance(A a) {
  // ccpDistance takes the root of this result, so both refuse a missing point in the same way.
  if (!a[0] || !a[1]) throw Error("p1 or p2 can't be nil");
  return ccpSquareDistance(pointIn(a[0]), pointIn(a[1]));
}

Value pieces(A a) {
  // Without a separator the answer is the text itself, not a list with one piece.
  if (a[1].text().empty()) return a[0].text();
  Value list = Value::list();
  for (auto& piece : splitString(a[0].text(), shortText(a[1]))) list.add(std::move(piece));
  return list;
}

void stackPictures(A a) {
  // A node of their own for the pictures lets weighAdded count them together, and remove them
  // together if they are too much.
  const auto ground = nodeIn(a[0])->add(make<Node>());
  addWrapSprite(ground, a[1].text(), a[2].number());
  weighAdded(*ground);
}

void addGreyLayer(A a) {
  const auto node = nodeIn(a[0]);
  weighAdded(*addTestLayerColor(node, a[1] ? static_cast<int>(a[1].integer()) : 127));
}

/// The mark stands beside the label, and stays when that goes.
void markPrice(A a) {
  const auto label = a[0].object<Label>();
  if (!label || !label->getParent()) return;
  // A copy, to compare with the list after the call, as setLabelReduce doesn't say what it added.
  // From [a, b] to [a, m, b] the first difference is m.
  const auto before = label->getParent()->getChildren();
  setLabelReduce(label, static_cast<int>(a[1].integer()), shortText(a[2]), a[3].flag());
  const auto& now = label->getParent()->getChildren();
  // The mark is looked for only if the list has grown; otherwise the first difference could be the
  // end of the list, which must not be read.
  if (now.size() > before.size()) weighAdded(**std::ranges::mismatch(before, now).in2);
}

/// Looks for the file in a folder, if one is named. All modules are read from the same one.
Value importFrom(A a) {
  // A module that isn't in the named folder gives nil, not an Error. The folder serves for this
  // check alone.
  if (a[1] && !checkModule(downloaded(a[1]), a[0].text())) return {};
  return checkAndRequireLuaFile(a[0].text());
}

}  // namespace

void defineHelpers(lua_State* L) {
  // The functions below keep a reference to this state, so it must outlive them.
  ScriptState& state = stateOf(L);
  const auto duration = [](const Value& seconds) { return format_time(seconds.number()); };
  const std::pair<const char*, Value> helpers[]{
      // Layouts and pictures
      {"CCBLoadFile", loadLayout},
      {"loadLuaResource", [](A a) { loadLuaResource(downloaded(a[0])); }},
      {"releaseLuaResource", [](A a) { releaseLuaResource(downloaded(a[0])); }},
      {"releaseLuaResourceForAndroid", [](A a) { releaseLuaResourceForAndroid(downloaded(a[0]), named(a[1])); }},
      {"loadCommonResource", [](A a) { loadCommonResource(static_cast<int>(a[0].integer()), a[1].flag()); }},
      {"shouldForceChangePic", [](A a) { return shouldForceChangePic(a[0].text()); }},
      {"createDynamicResSpr",
       [](A a) { return createDynamicResSpr(named(a[0]), named(a[1]), a[2].text(), named(a[3]), a[4].text()); }},
      {"addWrapSprite", stackPictures},
      {"addTestLayerColor", addGreyLayer},
      // What the game knows
      {"checkModule", [](A a) { return checkModule(downloaded(a[0]), a[1].text()); }},
      {"checkAndRequireLuaFile", importFrom},
      // Not as the layer asks, which remembers each answer.
      {"isFunOpenByKey", [](A a) { return host("CCCommonUtilsForLua").call("isFunOpenByKey", a[0].text()).flag(); }},
      {"isIOS", isIOS},
      {"getWorldTime", getWorldTime},
      {"getTimeStamp", getTimeStamp},
      {"getLangWithTable", [](A a) { return getLangWithTable(a[0], a[1]); }},
      {"createTableFlyReward", [](A a) { grantRewards(a[0]); }},
      {"sendAdjustStatistic", [](A a) { sendAdjustStatistic(a[0], a[1], a[2]); }},
      // Numbers and texts
      {"format_time", duration},
      {"format_Daytime", duration},
      {"CC_SECTOA", duration},
      {"CC_ITOA", [](A a) { return a[0].text(); }},
      {"CC_ITOA_1", [](A a) { return withDecimals(a[0].number(), 1); }},
      {"CC_ITOA_K", [](A a) { return CC_ITOA_K(a[0].number()); }},
      {"CC_CMDITOA", CC_CMDITOA},
      {"CC_CMDITOAL", CC_CMDITOA},
      {"splitString", pieces},
      {"luaToDict", luaToDict},
      {"luaToArray", luaToArray},
      // Touches
      {"touchInside", [](A a) { return touchInside(a[0].object<Node>(), a[1].number(), a[2].number()); }},
      {"isTouchInside", [](A a) { return touchInside(a[0].object<Node>(), a[1].number(), a[2].number()); }},
      {"isTouchTriggered", isTap},
      {"ccpSquareDistance", squareDistance},
      {"ccpDistance", [](A a) { return std::sqrt(squareDistance(a)); }},
      // Time
      {"schedule", [](A a) { return start(a[0], repeatForever(delayed(a))); }},
      {"performWithDelay", callLater},
      {"runTimeDelayFunc", [](A a) { callLater(a); }},
      {"scheduleUpdate", callEachFrame},
      {"unscheduleUpdate",
       [](A a) {
         if (const auto node = a[0].object<Node>()) node->unscheduleUpdate();
       }},
      {"scheduleScriptFunc", [&state](A a) { return startTimer(state, a); }},
      {"unscheduleScriptFunc",
       [&state](const Value& timer) {
         const int id = static_cast<int>(timer.integer());
         // Only a number that a script's timer still holds is passed on, so modules can't end
         // timers of the game, and ending one twice is harmless.
         if (state.timers.erase(id) > 0) unscheduleScriptFunc(id);
       }},
      {"registerScriptObserver", [&state](A a) { observe(state, a); }},
      {"unregisterScriptObserver", [&state](A a) { endObserver(state, *nodeIn(a[0]), a[1].text()); }},
      // Labels and lists
      {"setLabelReduce", markPrice},
      {"setMaxScaleXByWidth", [](A a) { setMaxScaleXByWidth(nodeIn(a[0]), a[1].number()); }},
      {"fitMarqueeStyle", [](A a) { fitMarqueeStyle(a[0].object<Node>()); }},
      {"checkTableViewOffsetRange",
       [](A a) {
         if (const auto list = a[0].object<ScrollView>()) checkTableViewOffsetRange(*list);
       }},
  };
  for (const auto& [name, function] : helpers) {
    push(L, function);
    lua_setglobal(L, name);
  }
}

// The library functions are kept as locals, so a module that redefines a global like pairs doesn't
// change these helpers. Rounding goes up at the half: math.round(-2.5) is -2 and math.round(2.5)
// is 3, while math.int cuts towards zero. The functions given to setRows must stay in this order,
// because nodes.cpp reads them by position; the cell size is wrapped in a table since it arrives
// as two values.
const std::string_view tableHelpers = R"lua(
local pairs, next, type, tostring, tonumber, sort = pairs, next, type, tostring, tonumber, table.sort
local floor, ceil = math.floor, math.ceil

SEC_OF_MIN, SEC_OF_HOUR, SEC_OF_DAY = 60, 3600, 86400
function math.round(x) return floor(x + 0.5) end
function math.int(x) return x < 0 and ceil(x) or floor(x) end
function math.tonumber(value)
  return (type(value) == "number" or type(value) == "string") and tonumber(value) or 0
end
atoi = math.tonumber

function table_is_empty(t) return next(t) == nil end
function sizen(t)
  local count = 0
  for _ in pairs(t) do count = count + 1 end
  return count
end
function tableReverse(list)
  local turned = {}
  for i = #list, 1, -1 do turned[#turned + 1] = list[i] end
  return turned
end
function swapTableKey(t, a, b) t[a], t[b] = t[b], t[a] end
-- Numbers by size, then all other keys by their text.
local function before(a, b)
  local isNumber = type(a) == "number"
  if isNumber ~= (type(b) == "number") then return isNumber end
  if isNumber then return a < b end
  return tostring(a) < tostring(b)
end
function ipairs4ScatteredT(t)
  local keys, at = {}, 0
  for key in pairs(t) do keys[#keys + 1] = key end
  sort(keys, before)
  return function()
    at = at + 1
    if keys[at] ~= nil then return keys[at], t[keys[at]] end
  end
end

function delayDealWithFunc(args) return function() args.target:callbackFunc() end end
function scheduleDealWithFunc(args) return function() args.target:scheduleBack() end end
-- Nodes run the methods of their class without it.
function registerNodeEventHandler() end
function registerTouchHandler() end
function registerTableViewHandler(owner, list)
  list:setRows(
    function() return owner:numberOfCellsInTableView(list) end,
    function(index) return owner:tableCellAtIndex(list, index) end,
    function(index) return {owner:cellSizeForTable(list, index)} end,
    function(cell) if owner.tableCellTouched then owner:tableCellTouched(list, cell) end end,
    owner.scrollViewDidScroll and function() owner:scrollViewDidScroll(list) end,
    owner.tableCellWillRecycle and function(cell) owner:tableCellWillRecycle(list, cell) end)
end
)lua";

}  // namespace kingdom
