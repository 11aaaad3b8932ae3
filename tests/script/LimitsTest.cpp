/*
 * Checks that scripts are held by three limits, read from the engine's defaults: steps, seconds
 * and memory. A typical test sets a low limit, runs a script that would pass it, and looks for a
 * word such as "too long" or "memory" in the message that failure returns. What follows matters as
 * much: a plain script has to work right after. Other tests let modules keep or drop things from
 * call to call, or share one frame, to see what is counted and what is given back.
 */
#include "ScriptFixture.h"

namespace kingdom {

using LimitsTest = ScriptTest;

TEST_F(LimitsTest, AFailedScriptEndsItsCallAndTheNextOneWorks) {
  engine.defaults.setIntegerForKey("script.steps", 1'000'000);
  engine.defaults.setIntegerForKey("script.memory", 4 << 20);
  // The second entry catches the end of its inner loop with pcall, in a loop of its own, so the
  // limit has to end the whole call. In others no line of Lua repeats, and the work lies within
  // one search or one joining. A table that holds the one before it twice, sixty times over, is
  // small in memory but has 2^60 ends for whoever walks through it.
  const std::pair<std::string, std::string> cases[]{
      {"while true do end", "too long"},
      {"while true do pcall(function() while true do end end) end", "too long"},
      {"local t = {} for i = 1, 1e9 do t[i] = {i} end", "memory"},
      {"return ('x'):rep(1 << 30)", "memory"},
      {"local = 3", "expected"},
      {"setmetatable({}, {__gc = print})", "not available"},
      {"error = print type = print setmetatable({}, {__gc = print})", "not available"},
      {"return ('a'):rep(60):find(('a*'):rep(30) .. 'b')", "too long"},
      {"return ('a'):rep(1 << 20):find(('a'):rep(1 << 19) .. 'b', 1, true)", "too long"},
      {"table.insert(setmetatable({}, {__len = function() return 1 << 60 end}), 1, 1)", "too long"},
      {"local t = setmetatable({}, {__index = getmetatable, __metatable = ''}) table.concat(t, '', 1, 1 << 60)", "m"},
      {"local t = {1} for i = 1, 60 do t = {t, t} end CCSafeNotificationCenter:call('postNotification', 'n', t)",
       "too long"},
      {"while true do create('Node') end", "too long"},
      {"local top = create('Node') local n = top while true do local c = create('Node') n:addChild(c) n = c end",
       "deeply"},
      {"local n = create('Node') while true do local p = create('Node') p:addChild(n) n = p end", "deeply"},
      {"local n = create('Node') while true do addTestLayerColor(n) n = n:find('') end", "deeply"},
      {"local n = create('Node') while true do addWrapSprite(n, 'a.png', 1) n = n:find('') end", "deeply"},
      {"return splitString(('a'):rep(1 << 20), ('a'):rep(1 << 19) .. 'b')", "too long"},
      {"local function f() return 1 + f() end f()", "memory"},
      {"xImport('nowhere')", "no module"},
      {"LuaController:call('noSuchThing')", "noSuchThing"},
  };
  for (const auto& [text, message] : cases) {
    const std::string said = failure(text);
    EXPECT_NE(said.find(message), std::string::npos) << text << ": " << said;
    EXPECT_EQ(run("return 1 + 1"), Value(2)) << text;
  }
}

/// Each of these would run for a minute or for ever.
TEST_F(LimitsTest, WorkInsideTheLibraryCountsAsWell) {
  std::string branches = "if t == 0 then ";
  for (int i = 0; i < 100'000; ++i) branches += "elseif t == 2 then ";
  // The texts compared here are about a million bytes long and equal, or equal up to the last
  // byte, so a single comparison goes through all of them.
  const std::string texts[]{
      branches + "end",
      "xpcall(function() while true do end end, function() while true do end end)",
      "local a, b = ('\\0'):rep(1e6), ('\\0'):rep(1e6 - 1) .. 'x' local t = {} "
      "for i = 1, 1e4 do t[i] = i % 2 == 0 and a or b end table.sort(t)",
      "local a, b = ('\\0'):rep(1e6), ('\\0'):rep(1e6 - 1) .. 'x' while a < b do end",
      "local a = ('x'):rep(1 << 20) local b = a:sub(2) .. 'x' while a == b do end",
      "local t = {} for i = 1, 6e4 do t[i] = i end for i = 1, 6e4 do t[i] = nil end "
      "while true do table.unpack(setmetatable(t, {__index = next}), 1, 6e4) end",
      "local rows, all = {}, {} for i = 1, 5e4 do rows[i] = i end rows.f = print "
      "for i = 1, 5e4 do all[i] = rows end CCSafeNotificationCenter:call('postNotification', 'n', all)",
      "local label = create('Label', ('x'):rep(3e5)) while true do label:setContentSize(300, 0) end",
  };
  for (const auto& text : texts) {
    // The short time is for the case alone; the check after it gets 60 seconds, so that it doesn't
    // run out as well.
    engine.defaults.setDoubleForKey("script.seconds", 0.1);
    EXPECT_NE(failure(text).find("too long"), std::string::npos) << text.substr(0, 200);
    engine.defaults.setDoubleForKey("script.seconds", 60);
    EXPECT_EQ(run("return 1"), Value(1));
  }
  // The table is its own __call, so calling it leads to itself again and never to a function.
  const char* calledByItself = "local meta = {} local t = setmetatable({}, meta) meta.__call = t t()";
  EXPECT_NE(failure(calledByItself), "");
  // Keys that lie apart in a table of this size all meet in the next one.
  run("local t = {x = 1} pcall(function() for i = 1, (1 << 17) - 1 do t[i * ((1 << 18) - 1)] = i end t.y = 1 end)");
}

/// Where many entries have been, looking for one takes long and no step.
TEST_F(LimitsTest, EmptiedTablesAreReadWithinTheTimeToo) {
  engine.defaults.setDoubleForKey("script.seconds", 1);
  const auto start = std::chrono::steady_clock::now();
  // The outermost list holds all ten times, and all holds the emptied table 50,000 times: half a
  // million visits, each past 60,000 places without an entry.
  failure(R"(
local emptied, all, more = {}, {}, {}
for i = 1, 6e4 do emptied[i] = i end
for i = 1, 6e4 do emptied[i] = nil end
for i = 1, 5e4 do all[i] = emptied end
for i = 1, 10 do more[i] = all end
CCSafeNotificationCenter:call('postNotification', 'n', more))");
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
}

/// Each call keeps a little more, in Lua or outside of it.
TEST_F(LimitsTest, WhatModulesHoldIsBoundedFromCallToCall) {
  engine.defaults.setIntegerForKey("script.memory", 4 << 20);
  // Each getLang fills in another number, so each result is a new text of half a million
  // characters, and about eight of them reach the limit.
  game.data.set("texts", {{"7", std::string(500'000, 'x') + "{0}"}});
  unpackScript(game, "other.lua", "return {ask = function() return 5 end}");
  for (const char* keeps : {
           "local t = {} for i = 1, 2e4 do t[i] = i end kept[#kept + 1] = t",
           "kept[#kept + 1] = getLang('7', #kept)",
           "kept[1] = kept[1] or create('Node') for i = 1, 200 do kept[1]:addChild(create('Node')) end",
           "kept[1] = kept[1] or create('Node') kept[1]:addChild(create('Label', ('x '):rep(5000)))",
           "for i = 1, 500 do luaRegisterHandler(function() end) end",
           "for i = 1, 200 do kept[#kept + 1] = CCLoadSprite:call('createSprite', 'a.png') end",
           "for i = 1, 50 do local n = create('Node') addWrapSprite(n, 'a.png', 500) "
           "local ground = n:find('') kept[#kept + 1] = ground:find('') ground:removeAllChildren() end",
           "kept[1] = kept[1] or create('Node') for i = 1, 50 do local price = create('Label', '9') "
           "kept[1]:addChild(price) setLabelReduce(price, 1, '5') price:removeFromParent() end",
           "local sprite = CCLoadSprite:call('createSprite', 'a.png') sprite:setName(('x'):rep(1e4)) "
           "kept[#kept + 1] = sprite",
       }) {
    run("kept = {}");
    std::string said;
    int calls = 0;
    while (said.empty() && ++calls < 1000) said = failure(keeps);
    EXPECT_NE(said.find("memory"), std::string::npos) << keeps << ": " << said;
    // More than three calls show that the sum was too much, not a single call.
    EXPECT_GT(calls, 3) << keeps;
    EXPECT_EQ(ScriptRuntime::getInstance().import("other")->call("ask"), Value(5)) << keeps;
  }
}

/// Each part keeps alive all that it lies in.
TEST_F(LimitsTest, WhatLiesAroundAPartOfAScreenCountsAsWell) {
  engine.defaults.setIntegerForKey("script.memory", 4 << 20);
  const auto screen = make<PopupBaseView>();
  Ref<Node> part = screen;
  for (int depth = 0; depth < 100; ++depth) part = part->add(make<Node>());
  part->setName("part");
  game.popups.push(screen, false);
  const std::string look = "local top, kept = PopupViewController:call('getCurrentPopupView'), {} ";
  // Finding the part 5000 times is allowed while each find is dropped; keeping them in a table is
  // what meets the limit.
  EXPECT_EQ(run(look + "for i = 1, 5000 do local part = top:find('part') end return 1"), Value(1));
  EXPECT_NE(failure(look + "for i = 1, 5000 do kept[i] = top:find('part') end").find("memory"), std::string::npos);
}

/// Lua cannot tell that an object has been let go when it collects its garbage with no stack left.
TEST_F(LimitsTest, WhatIsLetGoAtTheEndOfTheStackIsGivenBackWhenModulesStartAnew) {
  engine.defaults.setIntegerForKey("script.memory", 2 << 20);
  // The function calls itself until pcall has no stack left, and makes its nodes there.
  run("local function deep() if not pcall(deep) then for i = 1, 5000 do create('Node') end end end deep()");
  ScriptRuntime::getInstance().restart();
  // This takes about a quarter of the limit, which has to be free again.
  EXPECT_EQ(run("return #('x'):rep(500000)"), Value(500'000));
}

TEST_F(LimitsTest, GarbageLeavesRoomForAModule) {
  engine.defaults.setIntegerForKey("script.memory", 4 << 20);
  // The memory failure is caught with kept still full. Only the last step makes garbage of it, and
  // the next module, 2000 lines long, needs the room.
  run("kept = {} pcall(function() for i = 1, 1e6 do kept[i] = create('Node') end end) kept = nil");
  std::string large;
  for (int i = 0; i < 2000; ++i) large += "a = 1\n";
  EXPECT_EQ(run(large + "return 1"), Value(1));
}

TEST_F(LimitsTest, AnotherFolderIsSearchedAfterACallThatTookTooLong) {
  engine.defaults.setIntegerForKey("script.steps", 100'000);
  run("Rules = {n = 7}");
  failure("while true do end");
  // The lookup comes from C++ after a call that has used up its 100,000 steps, and must not fail
  // on what that call has spent.
  EXPECT_EQ(ScriptRuntime::getInstance().global("Rules", "summer.view")->getProperty("n"), Value(7));
}

/// Each node would take all steps or all time of a call.
TEST_F(LimitsTest, AFrameIsBoundedWhateverItCalls) {
  engine.defaults.setIntegerForKey("script.steps", 100'000);
  // The first loop uses up steps; the second compares two texts of a million characters that
  // differ in the last one, and uses up time instead.
  for (const std::string busy : {"while true do end", "while a < b do end"}) {
    const Value made = run(R"(
local entered, top, a = 0, create('Node'), ('x'):rep(1 << 20)
local b, Busy = a:sub(2) .. 'y', class('Busy', function() return create('Node') end)
function Busy:onEnter() entered = entered + 1 )" +
                           busy + R"( end
for i = 1, 50 do top:addChild(Busy.new()) end
return {top = function() return top end, entered = function() return entered end})");
    const auto top = made.call("top").object<Node>();
    // A frame goes by, so that making the nodes doesn't count towards the one that is measured.
    engine.run(0.1);
    engine.defaults.setDoubleForKey("script.seconds", 0.1);
    engine.scene().addChild(top);
    // Fifty nodes report an error, though fewer than fifteen have run their first line: once the
    // frame's share is spent, the others are refused before they begin.
    EXPECT_EQ(errors.size(), 50u) << busy;
    errors.clear();
    engine.defaults.deleteValueForKey("script.seconds");
    engine.run(0.1);
    EXPECT_GT(made.call("entered").integer(), 0) << busy;
    EXPECT_LT(made.call("entered").integer(), 15) << busy;
  }
}

TEST_F(LimitsTest, TimersWaitWhileOthersUseUpTheFramesTime) {
  engine.defaults.setIntegerForKey("script.steps", 100'000);
  const Value made = run(R"(
local node, log = create('Node'), {}
for i = 1, 10 do scheduleScriptFunc(nil, function() while true do end end, 1) end
scheduleScriptFunc(nil, function() log[#log + 1] = 'entry' end, 1)
schedule(node, function() log[#log + 1] = 'again' end, 1)
performWithDelay(node, function() log[#log + 1] = 'once' end, 1)
return {node = function() return node end, log = function() return table.concat(log, ' ') end})");
  engine.scene().addChild(made.call("node").object<Node>());
  player.tick(1.5);
  EXPECT_EQ(errors.size(), 10u);
  errors.clear();
  // After the ten that never end, entry has to wait, while the node's own timers still get their
  // turn.
  EXPECT_EQ(made.call("log"), Value("again once"));
  player.tick(1);
  // The timer that waited comes a tick later and isn't lost; again repeats, and once is over.
  EXPECT_EQ(made.call("log"), Value("again once entry again"));
  EXPECT_EQ(failure("local node = create('Node') for i = 1, 501 do schedule(node, print) end"),
            "sample:1: a node takes 500 timers");
}

TEST_F(LimitsTest, WhatModulesLetGoOfMakesRoom) {
  engine.defaults.setIntegerForKey("script.memory", 2 << 20);
  // Thousands of labels are made, but the first loop drops each at once and the second has at most
  // fifty in the list, so what was let go must stop counting.
  EXPECT_EQ(run("for i = 1, 6000 do create('Label', ('x'):rep(100)):setString('y') end "
                "local list = create('Node') for i = 1, 100 do list:removeAllChildren() "
                "for k = 1, 50 do list:addChild(create('Label', ('x'):rep(100))) end end return 1"),
            Value(1));
}

}  // namespace kingdom
