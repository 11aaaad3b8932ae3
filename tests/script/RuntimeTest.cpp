#include "script/Runtime.h"

#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "game/utility/utilityFunc.h"
#include "host/scripts.h"

namespace kingdom {

class ScriptTest : public GameTest {
 protected:
  ScriptTest() { engine.files = Files(folder.path); }

  Value run(const std::string& text) {
    unpackScript(game, "sample.lua", text);
    auto& scripts = ScriptRuntime::getInstance();
    scripts.forget("sample");
    return scripts.import("sample").value_or("absent");
  }
  std::string failure(const std::string& text) {
    try {
      run(text);
    } catch (const Error& error) {
      return error.what();
    }
    return "";
  }

  const TemporaryFolder folder;
};

TEST_F(ScriptTest, AFailedScriptEndsItsCallAndTheNextOneWorks) {
  engine.defaults.setIntegerForKey("script.steps", 1'000'000);
  engine.defaults.setIntegerForKey("script.memory", 4 << 20);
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

TEST_F(ScriptTest, LongStepsEndACallAsWell) {
  engine.defaults.setIntegerForKey("script.seconds", 0);
  const std::string text = "local a = ('x'):rep(1 << 20) local b = a:sub(2) .. 'x' while a == b do end";
  EXPECT_NE(failure(text).find("too long"), std::string::npos);
  EXPECT_EQ(run("return 1"), Value(1));
}

TEST_F(ScriptTest, ADownloadedModuleRunsOnceItHasArrived) {
  EXPECT_FALSE(checkAndRequireLuaFile("spring.rules"));
  EXPECT_FALSE(checkAndRequireLuaFile("../secret"));
  unpackScript(game, "spring/rules.lua", "runs = (runs or 0) + 1 return runs");
  checkAndRequireLuaFile("spring.rules");
  EXPECT_EQ(checkAndRequireLuaFile("spring.rules"), Value(1));
}

TEST_F(ScriptTest, ScriptsFindTheHelpersOfTheStartUp) {
  EXPECT_EQ(run("MyPrint(__FUNC__())\nlocal line = __LINE__()\nreturn __FILE__() .. line .. LUA_DEBUG"),
            Value("=sample20"));
  EXPECT_EQ(printedText, "\n");
  EXPECT_EQ(run("return arrayToLuaTable(dictToLuaTable({a = {5, 6}}).a)[2]"), Value(6));
  const Value handler = run("return luaRegisterHandler(function(object) return object.n + 1 end)");
  EXPECT_EQ(callHandler(static_cast<int>(handler.integer()), {{"n", 1}}), Value(2));
}

TEST_F(ScriptTest, TextsAreSearchedByPatterns) {
  const std::pair<std::string, std::string> cases[]{
      {"('key = value'):match('^(%w+)%s*=%s*(%w+)$')", "key,value"},
      {"('key = value'):match('%w+', -3)", "lue"},
      {"('key'):match('%d')", "nil"},
      {"('a.b'):find('.', 1, true)", "2,2"},
      {"('a.b'):find('b', 9)", "nil"},
      {"('a]b-c'):find('[]-]+', 3)", "4,4"},
      {"('f(a(b)c)d'):match('%b()')", "(a(b)c)"},
      {"('THE (quick) fox'):find('%f[%a]%a+%f[%A]', 5)", "6,10"},
      {"('say \"hi\" now'):match('([\"])(.-)%1')", "\",hi"},
      {"('abc'):find('()b()')", "2,2,2,3"},
      {"('colour color'):gsub('colou?r', 'hue')", "hue hue,2"},
      {"('abc'):gsub('%w', '%0%0', 2)", "aabbc,2"},
      {"('abc'):gsub('', '-')", "-a-b-c-,4"},
      {"('abc'):gsub('%w*', 'x')", "x,1"},
      {"('a=1 b=2'):gsub('(%w)=(%w)', '%2=%1')", "1=a 2=b,2"},
      {"('$a $b'):gsub('%$(%w)', {a = 5})", "5 $b,2"},
      {"('aaa'):gsub('^a', string.upper)", "Aaa,1"},
      {"(function() local t = {} for k, v in ('a=1, b=2'):gmatch('(%w)=(%w)') do t[#t + 1] = v .. k end "
       "return table.concat(t, ';') end)()",
       "1a;2b"},
  };
  const std::string joined =
      "local all = table.pack(%s) for i = 1, all.n do all[i] = tostring(all[i]) end "
      "return table.concat(all, ',')";
  for (const auto& [call, expected] : cases) {
    EXPECT_EQ(run(std::string(joined).replace(joined.find("%s"), 2, call)), Value(expected)) << call;
  }
  for (const char* pattern : {"[a", "(a", "a)", "%", "%1", "%f", "%b("}) {
    EXPECT_NE(failure("return ('aa'):find('" + std::string(pattern) + "')"), "") << pattern;
  }
}

TEST_F(ScriptTest, ListsAreSortedAndChangedInPlace) {
  EXPECT_EQ(run("local t = {3, 1, 2} table.sort(t) table.insert(t, 1, 0) table.insert(t, 9) "
                "return table.remove(t, 2) .. table.remove(t) .. ':' .. table.concat(t, ' ')"),
            Value("19:0 2 3"));
  EXPECT_NE(failure("table.insert({}, 5, 1)").find("bounds"), std::string::npos);
}

TEST_F(ScriptTest, ScriptsReachNoFilesLoadersOrProcesses) {
  EXPECT_EQ(run("return tostring(io or os or package or debug or load or dofile or loadfile or require)"),
            Value("nil"));
  EXPECT_NE(failure("\x1bLua"), "");
}

TEST_F(ScriptTest, OnlyAnUnchangedFileWithAPlainNameRuns) {
  run("return 1");
  auto& scripts = ScriptRuntime::getInstance();
  scripts.forget("sample");
  engine.files.write(folder.path + "/lua/sample.lua", "return 2");
  EXPECT_FALSE(scripts.import("sample"));
  EXPECT_EQ(scriptFile("57057.ActivityViewPlus"), "57057/ActivityViewPlus.lua");
  EXPECT_EQ(scriptFile("a/b"), "");
  EXPECT_EQ(scriptFile("..."), "");
}

TEST_F(ScriptTest, APageThatAScriptPutsAsideCanBeShownAgain) {
  const Value show = run(R"(
local holder, page = create('Node'), class('Page', function() return create('Node') end).new()
page.text = 'kept'
page:addChild(create('Label', 'hi'))
return {
  holder = function() return holder end,
  show = function() holder:addChild(page) return page.text end,
  hide = function() page:removeFromParent() end,
})");
  engine.scene().addChild(show.call("holder").object<Node>());
  show.call("show");
  show.call("hide");
  engine.run(1);
  EXPECT_EQ(show.call("show"), Value("kept"));
  EXPECT_EQ(engine.scene().getChildren().back()->getChildren()[0]->getChildren().size(), 1u);
}

TEST_F(ScriptTest, ValuesAndObjectsCrossBothWays) {
  game.data.set("texts", {{"7", "Hello {0}"}});
  EXPECT_EQ(run("CCSafeNotificationCenter:call('postNotification', 'n', {a = {1, 2.5, 'x'}, b = true}) return "
                "getLang('7', 'you')"),
            Value("Hello you"));
  EXPECT_EQ(posted("n")[0]["a"][2], Value("x"));
  EXPECT_EQ(posted("n")[0]["b"], Value(true));
  EXPECT_EQ(
      run("local n = create('Node') n:addChild(create('Label', 'hi')) n:setPosition(3, 4) return n:getPositionX()"),
      Value(3));
  EXPECT_NE(failure("local t = {} t.t = t CCSafeNotificationCenter:call('postNotification', 'n', t)").find("itself"),
            std::string::npos);
}

}  // namespace kingdom
