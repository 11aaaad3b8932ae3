#include "script/Runtime.h"

#include <filesystem>

#include "GameFixture.h"
#include "game/utility/utilityFunc.h"
#include "host/scripts.h"

namespace kingdom {

class ScriptTest : public GameTest {
 protected:
  ScriptTest()
      : folder(testing::TempDir() + "scripts-" + testing::UnitTest::GetInstance()->current_test_info()->name()) {
    std::filesystem::remove_all(folder);
    engine.files = Files(folder + "/");
  }
  ~ScriptTest() override { std::filesystem::remove_all(folder); }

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

  std::string folder;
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

TEST_F(ScriptTest, ScriptsReachNoFilesLoadersOrProcesses) {
  EXPECT_EQ(run("return tostring(io or os or package or debug or load or dofile or loadfile or require)"),
            Value("nil"));
  EXPECT_NE(failure("\x1bLua"), "");
}

TEST_F(ScriptTest, OnlyAnUnchangedFileWithAPlainNameRuns) {
  run("return 1");
  auto& scripts = ScriptRuntime::getInstance();
  scripts.forget("sample");
  engine.files.write(folder + "/lua/sample.lua", "return 2");
  EXPECT_FALSE(scripts.import("sample"));
  EXPECT_EQ(scriptFile("57057.ActivityViewPlus"), "57057/ActivityViewPlus.lua");
  EXPECT_EQ(scriptFile("a/b"), "");
  EXPECT_EQ(scriptFile("..."), "");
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
