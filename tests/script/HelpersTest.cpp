/*
 * Runs small Lua modules through the script fixture and checks the helper functions they can call:
 * formatting, timers, notifications, layouts and lists. A module often returns a table of
 * functions or a screen, which the C++ side then calls or puts on the stage, so that it can look
 * between the steps. Globals that one run sets are read by later runs of the same test. Time
 * passes for timers when a test runs the engine.
 */
#include "Editor/CCBReaderLoad.h"
#include "ScriptFixture.h"
#include "engine/Label.h"
#include "engine/TableView.h"
#include "value/Json.h"

namespace kingdom {

using HelpersTest = ScriptTest;

TEST_F(HelpersTest, ModulesHaveWhatAllScreensAreWrittenWith) {
  // The clock stands at 5000 and a day has 86400 seconds, hence the 91400 expected from
  // getTimeStamp() + SEC_OF_DAY.
  game.clocks.setServer(5000);
  game.data.set("switches", {{"trail", true}});
  // Some rows join several results without a gap: format_time(90000) gives 1d 01:00:00, as 90000
  // is 86400 and 3600, and CC_SECTOA(59.9) drops the fraction and gives 00:00:59.
  const std::pair<const char*, Value> cases[]{
      {"format_time(90000) .. CC_SECTOA(59.9)", "1d 01:00:0000:00:59"},
      {"CC_CMDITOA('1234567') .. ' ' .. CC_ITOA_K(1999) .. ' ' .. CC_ITOA_1(2.26) .. ' ' .. CC_ITOA(3.0)",
       "1,234,567 1.9K 2.3 3"},
      {"getTimeStamp() + SEC_OF_DAY", 91400},
      {"isFunOpenByKey('trail')", true},
      {"isIOS()", false},
      {"#splitString('a;;b;', ';') .. splitString('abc', '')", "3abc"},
      {"math.round(-2.5) .. math.int(-2.7) .. atoi('x') .. math.tonumber(true)", "-2-200"},
      {"luaToDict({}) == nil", true},
      {"table_is_empty({}) and sizen({5, x = 6})", 2},
      {"table.concat(tableReverse({1, 2, 3}))", "321"},
      {"(function() local t = {a = print} swapTableKey(t, 'a', 'b') return t.b == print and t.a == nil end)()", true},
      {"(function() local s = '' for k, v in ipairs4ScatteredT({[10] = 1, [9] = 2, x = 3, ['5'] = 4}) do s = s .. v "
       "end "
       "return s end)()",
       "2143"},
      {"isTouchTriggered(118, 118, {x = 100, y = 100}) and isTouchTriggered(500, 118, 100)", true},
      {"isTouchTriggered(118.5, 100, {x = 100, y = 100}) or isTouchTriggered(100, 106, 100, 5) or isTouchTriggered(1, "
       "1)",
       false},
      {"ccpDistance({x = 0, y = 0}, {x = 3, y = 4})", 5},
      {"touchInside(nil, 1, 1)", false},
      {"checkAndRequireLuaFile('not.there') == nil", true},
      {"scheduleUpdate(nil, print) or unscheduleUpdate() or true", true},
  };
  for (const auto& [call, expected] : cases) EXPECT_EQ(run("return " + std::string(call)), expected) << call;
}

TEST_F(HelpersTest, TimersEndWithTheirNodeTheirModuleOrAFailure) {
  // One timer is stopped at once, one fails in its first call, one runs a single time, and of the
  // two from scheduleScriptFunc only the second has a node and is given it.
  const Value made = run(R"(
local node, log = create('Node'), {}
local function note(name) return function() log[#log + 1] = name end end
schedule(node, note('a'), 1)
performWithDelay(node, note('b'), 1.5)
node:stopAction(schedule(node, note('stopped'), 1))
schedule(node, function() log[#log + 1] = 'fails' error('once') end, 1)
local every = scheduleScriptFunc(nil, function(passed) log[#log + 1] = passed end, 2)
scheduleScriptFunc(node, function(given) log[#log + 1] = given == node end, 2)
local frames = 0
scheduleUpdate(node, function() frames = frames + 1 end)
return {
  node = function() return node end,
  log = function()
    for i = 1, #log do log[i] = tostring(log[i]) end
    return table.concat(log, ' ') .. (frames > 10 and ' frames' or '')
  end,
  stop = function() unscheduleScriptFunc(every) end,
})");
  std::string errors;
  engine.onError = [&](const std::string& message) { errors += message; };
  const auto node = made.call("node").object<Node>();
  engine.scene().addChild(node);
  engine.run(2.1);
  // At 1 second a and fails are logged, at 1.5 b, at 2 the two scheduled functions and then a
  // again. What has failed isn't called a second time, and stopped never appears.
  EXPECT_EQ(made.call("log"), Value("a fails b 2.0 true a frames"));
  EXPECT_EQ(errors, "sample:7: once");

  engine.scheduler.every(100, [](double) {});
  const auto running = engine.scheduler.size();
  // Another module goes through the numbers up to 1000 and so ends two timers of the first one,
  // but not the engine's own from above. A number that stands for no timer is passed over.
  run("for id = 1, 1000 do unscheduleScriptFunc(id) end unscheduleScriptFunc()", "other");
  EXPECT_EQ(engine.scheduler.size(), running - 2) << "modules end the timers of modules only";
  run("scheduleScriptFunc(nil, function() end)");
  ScriptRuntime::getInstance().restart();
  EXPECT_EQ(engine.scheduler.size(), running - 2);
}

/// They would act for whoever plays next.
TEST_F(HelpersTest, TimersAndObserversEndWithTheirPlayerAndTheirModule) {
  const std::string listen = R"(
local screen, heard = create('Node'), 0
local function hear() heard = heard + 1 end
registerScriptObserver(screen, hear, 'msg_trail')
scheduleScriptFunc(screen, hear, 1)
return {heard = function() return heard end})";
  const auto timers = engine.scheduler.size();
  const auto observers = game.notifications.size();
  // Runs the module, lets it hear one message, ends it in the given way, then posts again and
  // waits the second after which its timer would have been due.
  const auto heardAfter = [&](const std::function<void()>& end) {
    const Value module = run(listen);
    CCSafeNotificationCenter::postNotification("msg_trail");
    EXPECT_EQ(module.call("heard"), Value(1));
    end();
    CCSafeNotificationCenter::postNotification("msg_trail");
    engine.run(1);
    EXPECT_EQ(engine.scheduler.size(), timers);
    EXPECT_EQ(game.notifications.size(), observers);
    return module;
  };
  // The module's function can still be asked after this event and still says 1: neither the second
  // message nor the timer has reached it.
  EXPECT_EQ(heardAfter([&] { fire("purge_controller"); }).call("heard"), Value(1));
  heardAfter([] { ScriptRuntime::getInstance().restart(); });
}

TEST_F(HelpersTest, AScreenHearsNotificationsWhileItIsThere) {
  // Here screen.hear is handed over without its object, so the observer has to pass the screen
  // first and the posted object second; otherwise heard wouldn't be set on the screen.
  const Value view = run(R"(
local Screen = class('Screen', function() return create('Node') end)
function Screen:hear(object) self.heard = (self.heard or '') .. object end
local screen = Screen.new()
registerScriptObserver(screen, screen.hear, 'msg_trail')
return {heard = function() return screen.heard end, leave = function() unregisterScriptObserver(screen, 'msg_trail') end})");
  CCSafeNotificationCenter::postNotification("msg_trail", "a");
  view.call("leave");
  CCSafeNotificationCenter::postNotification("msg_trail", "b");
  EXPECT_EQ(view.call("heard"), Value("a"));
}

/// A layout with a label and a button, as the game's files have them.
struct TrailLayout : LayoutReader {
  // A file of another name gives an empty layout, which CCBLoadFile turns into nil. The label
  // comes before the button, and the test below finds them by those places.
  LoadedLayout load(const LayoutRequest& request) override {
    if (request.file != "Trail.ccbi") return {};
    LoadedLayout layout{.root = make<Node>()};
    layout.root->setContentSize({600, 400});
    const auto label = layout.root->add(make<Label>("trail"));
    const auto button = layout.root->add(make<ControlButton>());
    // Outlets become fields of the screen that loads the layout and callbacks call its method of
    // that name, here self.m_title and onGoClick.
    layout.outlets.push_back({"m_title", label});
    layout.callbacks.push_back({"onGoClick", button, static_cast<int>(ControlEvent::TouchUpInside)});
    return layout;
  }
};

TEST_F(HelpersTest, ALayoutFillsAModulesScreen) {
  engine.layouts = make<TrailLayout>();
  const Value view = run(R"(
local Screen = class('Screen', function() return create('Node') end)
function Screen:onGoClick() self.m_title:setString('gone') end
local screen = Screen.new()
assert(CCBLoadFile('Nowhere.ccbi', screen) == nil)
assert(CCBLoadFile('Trail.ccbi', screen) == screen.ccbNode)
return screen)");
  const auto root = view.object<Node>()->getChildren().front();
  EXPECT_EQ(view.object<Node>()->getContentSize(), (Size{600, 400}));
  std::dynamic_pointer_cast<Control>(root->getChildren()[1])->send(ControlEvent::TouchUpInside);
  EXPECT_EQ(std::dynamic_pointer_cast<Label>(root->getChildren()[0])->getString(), "gone");
}

TEST_F(HelpersTest, AListAsksItsOwnerForTheRowsInView) {
  // The page claims 1e12 rows, far too many to build, and the list then jumps a long way at once.
  // The first row that is given back leaves its name in recycled, later ones don't change it.
  const Value view = run(R"(
local Page = class('Page', function() return create('Node') end)
function Page:numberOfCellsInTableView() return 1e12 end
function Page:cellSizeForTable(list, index) return 600, 100 end
function Page:tableCellAtIndex(list, index)
  made = (made or 0) + 1
  local row = create('Label', 'row ' .. index)
  row:setName('row ' .. index)
  return row
end
function Page:tableCellTouched(list, row) touched = row end
function Page:tableCellWillRecycle(list, row) recycled = recycled or row:getName() end
function Page:scrollViewDidScroll() scrolled = true end
local page, list = Page.new(), create('TableView', 600, 300)
list:setName('list')
page:addChild(list)
registerTableViewHandler(page, list)
list:reloadData()
list:setContentOffset(0, 1e6)
checkTableViewOffsetRange(list)
return page)");
  engine.scene().addChild(view.object<Node>());
  // Building the rows on the way to the new place would give thousands here; only those in view
  // may be asked for.
  EXPECT_LT(run("return made").integer(), 10);
  player.tap("row 9998");
  EXPECT_TRUE(run("return scrolled and touched"));
  EXPECT_EQ(run("return recycled"), Value("row 0"));
  view.object<Node>()->removeFromParent();
}

/// A list that lies in its own row would never be given back.
TEST_F(HelpersTest, ARowThatHoldsItsOwnListIsLetGo) {
  const Value made = run(R"(
local Page = class('Page', function() return create('Node') end)
function Page:numberOfCellsInTableView() return 1 end
function Page:cellSizeForTable() return 600, 100 end
function Page:tableCellAtIndex() return self end
local page, list = Page.new(), create('TableView', 600, 300)
page:addChild(list)
registerTableViewHandler(page, list)
return {list = function() return list end, reload = function() list:reloadData() end})");
  const auto list = made.call("list").object<TableView>();
  // The row that is returned is the page around the list. Reloading has to fail, and the list is
  // left with no shown row.
  EXPECT_THROW(made.call("reload"), Error);
  EXPECT_TRUE(list->getShownCells().empty());
}

/// What the layer makes for a module counts like what the module makes itself.
TEST_F(HelpersTest, HelpersKeepTheModulesLimits) {
  engine.defaults.setIntegerForKey("script.memory", 4 << 20);
  engine.layouts = make<TrailLayout>();
  // These loops never end by themselves and keep little in variables of their own. What fills up
  // is the layers, sprites, loaded layouts and timers made for them, which have to count until the
  // limit of 4 << 20 is met.
  for (const char* text : {"local n = create('Node') while true do addTestLayerColor(n) end",
                           "local n = create('Node') while true do addWrapSprite(n, 'paper.png', 2000) end",
                           "local n = class('N', function() return create('Node') end).new() "
                           "while true do CCBLoadFile('Trail.ccbi', n) end",
                           "while true do scheduleScriptFunc(nil, function() end) end"}) {
    EXPECT_NE(failure(text).find("memory"), std::string::npos) << text;
    EXPECT_EQ(run("return 1"), Value(1)) << text;
  }
  // Each of these has to end in a message: paths that start at the root or climb upwards, a text
  // where a function belongs, nil where a node does, a point without y, and names or numbers that
  // are too long.
  for (const char* text :
       {"loadLuaResource('/etc/passwd')", "releaseLuaResource('/etc/passwd')",
        "releaseLuaResourceForAndroid('/etc/', 'passwd')", "checkModule('/etc', 'passwd')",
        "checkAndRequireLuaFile('passwd', '/etc')", "CCBLoadFile('/etc/Trail.ccbi', create('Node'))",
        "CCBLoadFile('../Trail.ccbi', create('Node'))", "createDynamicResSpr('trail', '../../trail.plist', 'a.png')",
        "setMaxScaleXByWidth(nil, 5)", "schedule(nil, print, 1)", "schedule(create('Node'), 'text', 1)",
        "scheduleUpdate(create('Node'), 'text')", "scheduleScriptFunc(nil, 'text')",
        "scheduleScriptFunc('text', print)", "registerScriptObserver(create('Node'), 'text', 'msg')",
        "registerScriptObserver(create('Node'), print, ('msg'):rep(100))", "create('TableView', 9, 9):setRows('text')",
        "local price = create('Label') create('Node'):addChild(price) setLabelReduce(price, 1, ('9'):rep(200))",
        "ccpDistance({x = 1, y = 1})"}) {
    EXPECT_NE(failure(text), "") << text;
  }
}

}  // namespace kingdom
