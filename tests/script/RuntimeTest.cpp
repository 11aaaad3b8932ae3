/*
 * Runs downloaded modules against the game's popups, lists and data, and checks how long things
 * live and who may move them. A node that a module has made can be put up, taken off and shown
 * again with its fields. A part of one of the game's screens can be found but not moved elsewhere,
 * and holding it keeps the whole screen alive. Two tests therefore drop their own reference, let a
 * frame pass and make Lua collect before they look whether a screen has gone.
 */
#include "CommonLib/PopupBaseView.h"
#include "ScriptFixture.h"
#include "engine/TableView.h"
#include "game/utility/GridView.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

TEST_F(ScriptTest, ADownloadedModuleRunsOnceItHasArrived) {
  // Before it arrives, asking for a module gives an empty value rather than a failure, as does a
  // name that leads out of the folder.
  EXPECT_FALSE(checkAndRequireLuaFile("spring.rules"));
  EXPECT_FALSE(checkAndRequireLuaFile("../secret"));
  unpackScript(game, "spring/rules.lua", "runs = (runs or 0) + 1 return runs");
  checkAndRequireLuaFile("spring.rules");
  // Still 1 after a second request: the module runs once and its result is kept.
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

TEST_F(ScriptTest, ChanceInAScriptComesFromTheGamesOwn) {
  const auto drawn = [&] {
    ScriptRuntime::purge();
    engine.random.seed(7);
    // With 1 << 40 numbers to draw from, about 1.1 million million, two draws won't agree by
    // accident.
    return run("return math.random(1 << 40)");
  };
  EXPECT_EQ(drawn(), drawn());
}

TEST_F(ScriptTest, OnlyAnUnchangedFileWithAPlainNameRuns) {
  run("return 1");
  auto& scripts = ScriptRuntime::getInstance();
  // Forgetting comes first, so that import has to go back to the file, whose text is no longer the
  // one that arrived.
  scripts.forget("sample");
  engine.files.write(folder.path + "/lua/sample.lua", "return 2");
  EXPECT_FALSE(scripts.import("sample"));
  EXPECT_EQ(scriptFile("57057.ActivityViewPlus"), "57057/ActivityViewPlus.lua");
  EXPECT_EQ(scriptFile("a/b"), "");
  EXPECT_EQ(scriptFile("..."), "");
}

TEST_F(ScriptTest, APageThatAScriptPutsAsideCanBeShownAgain) {
  // The text is a field of the Lua object and the label a child of the node, so both sides of the
  // page have to last through the second in which it hangs nowhere.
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

TEST_F(ScriptTest, APageOutlivesTheScreenThatAScriptClosesAndTakesItFrom) {
  // The order matters: the view is closed with the page still in it, and the page is taken off
  // only afterwards.
  run(R"(
local view = create('PopupBaseView')
page = class('Page', function() return create('Node') end).new()
page.text = 'kept'
view:addChild(page)
PopupViewController:call('addPopupInView', view)
PopupViewController:call('removePopupView', view)
page:removeFromParent())");
  engine.run(1);
  EXPECT_EQ(run("return page.text"), Value("kept"));
}

/// A screen counts on what it has built.
TEST_F(ScriptTest, AModuleTakesOnlyWhatModulesHaveMade) {
  const auto screen = make<PopupBaseView>();
  const auto list = screen->add(make<TableView>(Size{600, 300}, Direction::Vertical));
  list->setName("list");
  // Nine rows of 100 stand against a view of 300: four of them reach into it at an offset of -550,
  // three at -500, so one is set free between the two.
  list->setSource({.count = [] { return 9; },
                   .cell =
                       [&](int) {
                         const auto free = list->dequeueCell();
                         return free ? free : make<TableViewCell>();
                       },
                   .size = {600, 100}});
  list->reloadData();
  game.popups.push(screen, false);
  const auto parts = screen->getChildren();
  run("top = PopupViewController:call('getCurrentPopupView')");
  run("local own = create('Node') top:addChild(own) own:addChild(CCLoadSprite:call('createSprite', 'a.png')) "
      "own:find(''):removeFromParent() own:removeFromParent()");
  const auto refuses = [&](const char* harm) {
    EXPECT_NE(failure(harm).find("modules have made"), std::string::npos) << harm;
  };
  refuses("top:removeFromParent()");
  refuses("top:removeAllChildren()");
  refuses("top:find('list'):removeFromParent()");
  refuses("top:find('list'):setRows(function() return 0 end, print, print, print)");
  // The fourth row that was in sight hangs nowhere then.
  refuses(
      "local list = top:find('list') local row = list:find(''):find('') "
      "list:setContentOffset(0, -550) list:setContentOffset(0, -500) create('Node'):addChild(row)");
  game.popups.push(make<Node>(), true);
  refuses("create('Node'):addChild(top)");  // which hangs nowhere while it is covered
  EXPECT_EQ(screen->getChildren(), parts);
}

/// What runs in a part counts on the screen, and a module may put the part on the stage after the screen has closed.
TEST_F(ScriptTest, AScreenLivesAsLongAsAModuleHoldsAPartOfIt) {
  auto screen = make<PopupBaseView>();
  screen->add(make<Node>())->add(make<Node>())->setName("part");
  game.popups.push(screen, false);
  run("part = PopupViewController:call('getCurrentPopupView'):find('part')");
  const WeakRef<Node> closed = std::exchange(screen, nullptr);
  // Takes away other holders, such as the popup list and the recorded calls, then makes enough
  // garbage that Lua collects what it no longer needs.
  const auto isGivenBack = [&] {
    game.popups.removeAll();
    game.calls.clear();
    engine.run(0.1);
    run("for i = 1, 100000 do local t = {i} end");
    return closed.expired();
  };
  EXPECT_FALSE(isGivenBack());
  run("part = nil");
  EXPECT_TRUE(isGivenBack());
}

/// An event's cell that leads away from the list.
TEST_F(ScriptTest, AScreenThatAModuleClosesIsGivenBackWithTheModulesNodesInIt) {
  auto screen = make<PopupBaseView>();
  screen->add(make<Node>())->setName("part");
  game.popups.push(screen, false);
  // This makes a ring: the screen holds the cell, the cell's field holds the part, and a held part
  // keeps its screen alive. Closing the screen has to break it.
  run(R"(
local top = PopupViewController:call('getCurrentPopupView')
local cell = class('Cell', function() return create('Node') end).new()
cell.part = top:find('part')
top:addChild(cell)
PopupViewController:call('removePopupView', top))");
  const WeakRef<Node> closed = std::exchange(screen, nullptr);
  game.calls.clear();
  engine.run(0.1);
  run("for i = 1, 100000 do local t = {i} end");
  EXPECT_TRUE(closed.expired());
}

/// What the screen has taken off may count on it all the same.
TEST_F(ScriptTest, APartOfAScreenStandsNowhereElse) {
  const auto screen = make<PopupBaseView>();
  const auto part = screen->add(make<Node>());
  part->setName("part");
  const auto inner = part->add(make<Node>());
  inner->setName("inner");
  inner->add(make<Node>())->setName("late");
  game.popups.push(screen, false);
  run("top = PopupViewController:call('getCurrentPopupView')");
  game.popups.push(make<Node>(), true);
  // Both are found while they still lie in the screen; that they belong to it has to be remembered
  // once they are taken off.
  run("part = top:find('part') inner = part:find('inner')");  // also while the screen is covered
  game.popups.removeLast();
  run("icon = CCLoadSprite:call('createSprite', 'a.png') icon:setName('icon') top:addChild(icon) top:find('icon')");
  part->removeAllChildren();
  screen->removeAllChildren();
  // The node named late is looked up only now, through inner, and is refused although no module
  // had asked for it while it lay in the screen.
  for (const char* harm : {"create('Node'):addChild(part)", "create('Node'):addChild(inner)",
                           "PopupViewController:call('addPopupInView', part)",
                           "PopupViewController:call('addPopupInView', inner:find('late'))",
                           "PopupViewController:comFunc('addPopupView', {['1'] = part})"})
    EXPECT_NE(failure(harm).find("modules have made"), std::string::npos) << harm;
  EXPECT_EQ(run("create('Node'):addChild(icon) return 1"), Value(1)) << "which the game has made for the module";
}

TEST_F(ScriptTest, WhatAModulePutsBetweenTheTilesOfAGridDoesNoHarm) {
  struct Tile : TableViewCell {
    void refresh(int) {}
  };
  const auto screen = make<PopupBaseView>();
  const auto grid = screen->add(make<GridView<Tile, int>>(Size{600, 300}, Size{100, 100}, 4));
  grid->setName("grid");
  grid->show({1, 2, 3});
  game.popups.push(screen, false);
  // The order -5 puts the node ahead of the tiles, so code that takes the children by number would
  // meet it first.
  run("local line = PopupViewController:call('getCurrentPopupView'):find('grid'):find(''):find(''):find('') "
      "line:addChild(create('Node'), -5)");
  const auto& tiles = grid->getContainer()->getChildren().front()->getChildren();
  EXPECT_EQ(tiles.size(), 4u);
  // Since tiles refers to the children themselves, it shows that the second filling has put the
  // module's node out.
  grid->show({4, 5, 6});
  EXPECT_EQ(tiles.size(), 3u);
}

TEST_F(ScriptTest, NoModuleSendsWhatIsForThePlayerAlone) {
  // The last name ends in a zero byte, which mustn't make it pass as another name.
  for (const char* name : {"transfer.go", "associate.request", "associate.request\\0"}) {
    EXPECT_NE(failure("LuaController:call('sendCMD', '" + std::string(name) + "', {})"), "") << name;
  }
  EXPECT_EQ(sent(), "");
}

TEST_F(ScriptTest, ADownloadedScreenTellsTheGuideWhereToPoint) {
  const Value view = run(R"(
local Screen = class('Screen', function() return create('PopupBaseView') end)
function Screen:getGuideNode(key) if key == 'start' then return self end end
return Screen.new())");
  game.popups.push(view.object<Node>(), false);
  // The very object that the module returned comes back, and a nil from its method becomes an
  // empty value.
  EXPECT_EQ(layer->call("getGuideNodeByKey", "start"), view);
  EXPECT_FALSE(layer->call("getGuideNodeByKey", "other"));
}

TEST_F(ScriptTest, ValuesAndObjectsCrossBothWays) {
  game.data.set("texts", {{"7", "Hello {0}"}});
  EXPECT_EQ(run("CCSafeNotificationCenter:call('postNotification', 'n', {a = {1, 2.5, 'x'}, b = true}) return "
                "getLang('7', 'you')"),
            Value("Hello you"));
  // Lua counts from 1 and the value from 0, so the third entry is at 2.
  EXPECT_EQ(posted("n")[0]["a"][2], Value("x"));
  EXPECT_EQ(posted("n")[0]["b"], Value(true));
  EXPECT_EQ(
      run("local n = create('Node') n:addChild(create('Label', 'hi')) n:setPosition(3, 4) return n:getPositionX()"),
      Value(3));
  EXPECT_NE(failure("local t = {} t.t = t CCSafeNotificationCenter:call('postNotification', 'n', t)").find("itself"),
            std::string::npos);
}

/// A table with weak keys shows them a while longer than they last.
TEST_F(ScriptTest, AnObjectThatHasGoneIsNoLongerUsed) {
  // In 300 rounds of 20 nodes some are still listed though they have already gone, and meeting one
  // is enough. The uses are wrapped in pcall, since they have to fail as an ordinary Lua error and
  // let the loop go on.
  EXPECT_EQ(run(R"(
local weak, last = setmetatable({}, {__mode = "k"}), create("Node")
local gone = 0
for round = 1, 300 do
  for i = 1, 20 do weak[create("Node")] = {("x"):rep(100)} end
  for node in pairs(weak) do
    if not pcall(node.getName, node) then gone = gone + 1 end
    local same = node == last
    pcall(last.addChild, last, node)
    pcall(function() node.field = 1 end)
  end
end
return gone > 0)"),
            Value(true));
}

}  // namespace kingdom
