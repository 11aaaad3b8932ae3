/*
 * Runs downloaded Lua modules as the game would and checks what they show, send and hear. A test
 * unpacks a script below path, then fires a notification such as open_act_popup or calls a
 * function of layer, which finds the module, runs its entry class and hands back or shows the node
 * it creates. The results are read from the popup stack, the sent commands, the stored preload
 * list and the names that scripts give their nodes. A failing module must leave an entry in errors
 * and end no more than its own call.
 */
#include "CommonLib/actMainPlus.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "../script/ScriptFixture.h"
#include "engine/Control.h"
#include "engine/Label.h"

namespace kingdom {

class EventModuleTest : public ScriptTest {
 protected:
  // This body runs before the destructor of the base fixture, so the screens made by scripts go
  // while everything else the fixture holds still stands.
  ~EventModuleTest() override { game.popups.removeAll(); }

  /// Unpacks a module that ships as a sample.
  void unpackSample(const std::string& file) {
    const auto samples = std::filesystem::path(PROJECT_FOLDER) / "app/sample/lua";
    std::ostringstream text;
    text << std::ifstream(samples / file).rdbuf();
    // A plain write wouldn't do: a script that merely lies in the folder is passed over, as the
    // list cell test shows.
    unpackScript(game, file, text.str());
  }
  void open(const std::string& id) { fire("open_act_popup", {{"path", path}, {"actId", id}}); }

  // Scripts lie in this subfolder, while the tests put archives still to be unpacked one level
  // higher, in folder.path itself.
  const std::string path = folder.path + "/lua";
};

TEST_F(EventModuleTest, ADownloadedScreenSendsACommandAndReadsItsReply) {
  open("60001");
  // Without its module the screen doesn't open, and the path looked for is printed. The failure
  // isn't remembered, so the same id opens once the file is there.
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_NE(printedText.find(path + "/ActivityViewPopup.lua"), std::string::npos) << printedText;
  unpackSample("ActivityViewPopup.lua");
  open("60001");
  ASSERT_EQ(game.popups.size(), 1u);
  const auto view = game.popups.top();
  // The cast gives null both when nothing has that name and when it isn't a control, so the
  // assertion covers both.
  const auto button = std::dynamic_pointer_cast<Control>(view->find("ask"));
  ASSERT_TRUE(button);
  button->send(ControlEvent::TouchUpInside);
  EXPECT_EQ(sent(), "event.ask");
  // Plays the server's reply: params first, then the name of the command and the path of the
  // module that is to hear it.
  layer->call("backCMD", Value{{"text", "spring"}}, "event.ask", path);
  EXPECT_EQ(std::dynamic_pointer_cast<Label>(view->find("answer"))->getString(), "spring");
}

/// Authors copy it.
TEST_F(EventModuleTest, EachPlaceOfTheSampleTrailPaysOnceAndNoneAfterItsEnd) {
  unpackSample("57063/ActivityViewPlus.lua");
  open("57063");
  // The trail ends 60 seconds from now and has two places. Their names are what the taps below
  // look for.
  layer->call("backCMD", Value{{"ends", game.clocks.serverSeconds() + 60}, {"places", "The mill:500;The ford:9"}},
              "trail.info", path);
  // The second tap falls on a place already paid for and must not send another trail.visit.
  for (int i = 0; i < 2; ++i) player.tap("The mill");
  // Moves the clock exactly to the end, so the ford, never visited, can no longer be paid for.
  player.tick(60);
  player.tap("The ford");
  EXPECT_EQ(sent(), "trail.info trail.visit");
}

/// Who has the transfer code has the account.
TEST_F(EventModuleTest, AccountsAreThePlayersAlone) {
  // The script tries four account commands by both routes to the controller, and listens for the
  // device list in two ways. Each attempt stands in its own pcall, so one that raises an error
  // doesn't keep the next from being tried. The harmless trail.info at the end shows that the
  // script got that far and that sending works.
  unpackScript(game, "ActivityViewPopup.lua", R"(
ActivityView = class("ActivityView", function() return create("PopupBaseView") end)
function ActivityView:create() return ActivityView.new() end
function ActivityView:ctor()
  for _, command in ipairs({"device.bind.export", "transfer.go", "user.bind", "associate.request"}) do
    pcall(LuaController.call, LuaController, "sendCMD", command, {opUid = "7"})
    pcall(LuaController.comFunc, LuaController, "sendCMD", {["1"] = command, ["2"] = {opUid = "7"}})
  end
  local function hear() self:setName("heard") end
  pcall(registerScriptObserver, self, hear, "device_userlist")
  pcall(CCSafeNotificationCenter.call, CCSafeNotificationCenter, "registerScriptObserver", self,
        luaRegisterHandler(hear), "device_userlist")
  LuaController:call("sendCMD", "trail.info", {})
end
function ActivityView:CMDCallbackForLua(name, params) self:setName(self:getName() .. name) end)");
  open("60001");
  EXPECT_EQ(sent(), "trail.info");
  // Had either observer been registered, the name of the screen would now be "heard".
  game.notifications.post("device_userlist", json(R"([{"gameUid": "7"}])"));
  for (const char* command : {"device.bind.export", "trail.info"}) {
    layer->call("backCMD", Value{{"code", "OAK-42"}}, command, path);
    layer->call("backCMDError", command, path, Value::dictionary());
  }
  // Replies and errors append the command's name, so trail.info stands here twice, once for
  // backCMD and once for backCMDError. The two calls for device.bind.export left no trace.
  EXPECT_EQ(game.popups.top()->getName(), "trail.infotrail.info");
}

TEST_F(EventModuleTest, AClosedScreenIsGivenBack) {
  // The handlers refer to the very button and list that hold them. Such rings between script and
  // nodes would keep a closed screen in memory if nothing broke them.
  unpackScript(game, "ActivityViewPopup.lua", R"(
ActivityView = class("ActivityView", function() return create("PopupBaseView") end)
function ActivityView:create() return ActivityView.new() end
function ActivityView:ctor()
  local button, list = create("Button", "Once"), create("TableView", 600, 300)
  button:onClick(function() button:setEnabled(false) end)
  list:setRows(function() return 1 end, function() return create("Node") end, function() return {600, 100} end,
               function() list:reloadData() end)
  self:addChild(button)
  self:addChild(list)
end)");
  open("60001");
  // Weak references, since a strong one held by the test would itself keep the screen alive.
  const WeakRef<Node> view = game.popups.top();
  const std::vector<WeakRef<Node>> parts(view.lock()->getChildren().begin(), view.lock()->getChildren().end());
  game.popups.removeAll();
  game.calls.clear();  // which hold what was shown
  engine.run(0.3);
  // Makes a hundred thousand short-lived tables, so that Lua's garbage collector has reason to run
  // and gives up what the script no longer reaches.
  unpackScript(game, "waste.lua", "for i = 1, 100000 do local t = {i} end");
  ScriptRuntime::getInstance().import("waste");
  EXPECT_TRUE(view.expired());
  for (const auto& part : parts) EXPECT_TRUE(part.expired());
}

TEST_F(EventModuleTest, AScreenThatLeavesAsItEntersHasClosed) {
  const auto covered = make<Node>();
  game.popups.push(covered, true);
  // The screen removes itself inside its own onEnter, while it is still being opened. The popup
  // below must then be on top and running again, as after an ordinary close.
  unpackScript(game, "57034/ActivityViewPlus.lua", R"(
ActivityView = class("ActivityView", function() return create("PopupBaseView") end)
function ActivityView:create() return ActivityView.new() end
function ActivityView:onEnter() self:removeFromParent() end)");
  open("57034");
  EXPECT_EQ(game.popups.top(), covered);
  EXPECT_TRUE(covered->isRunning());
}

TEST_F(EventModuleTest, APartOfAnotherScreenIsNoScreenOfAnEvent) {
  const auto screen = make<PopupBaseView>();
  screen->add(make<Node>())->setName("part");
  game.popups.push(screen, false);
  run("part = PopupViewController:call('getCurrentPopupView'):find('part')");
  // The part has no parent from here on but is still held by the script's global. A check for a
  // parent alone would therefore let it through as a new screen.
  screen->removeAllChildren();
  unpackScript(game, "ActivityViewPopup.lua", "ActivityView = {create = function() return part end}");
  open("60001");
  EXPECT_EQ(game.popups.top(), screen);
  unpackScript(game, "ActivityListCellIcon.lua", "return {create = function() return part end}");
  unpackScript(game, "spring/avatarGroundPlus.lua", "avatarGround = {spring = {create = function() return part end}}");
  EXPECT_FALSE(layer->call("createActivityListCellSpriteByActMain", "57034").isObject());
  EXPECT_FALSE(layer->call("showAvatarGround", "spring").isObject());
  // One error each for the screen, the list cell and the avatar's ground.
  EXPECT_EQ(errors.size(), 3u);
  errors.clear();
}

TEST_F(EventModuleTest, AModuleWithoutItsEntryClassEndsOnlyItsCall) {
  // The module runs without trouble but defines no ActivityView, so the error has to name the
  // class that is absent. The next event opens as usual.
  unpackScript(game, "57034/ActivityViewPlus.lua", "return 1");
  open("57034");
  ASSERT_EQ(errors.size(), 1u);
  EXPECT_NE(errors[0].find("ActivityView"), std::string::npos);
  errors.clear();
  unpackSample("ActivityViewPopup.lua");
  open("60001");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(EventModuleTest, EachEventKeepsItsOwnClassOfACommonName) {
  for (const std::string id : {"57034", "57057"}) {
    // The first raw string ends inside the quotes of the Lua text and the last one goes on with
    // the closing quote, so 57034 yields setName("event 57034").
    unpackScript(game, id + "/ActivityViewPlus.lua",
                 R"(
ActivityView = class("ActivityView", function() return create("PopupBaseView") end)
function ActivityView:create() return ActivityView.new() end
function ActivityView:ctor() self:setName("event )" +
                     id + R"(") end)");
  }
  // Both modules set the same global, ActivityView. Opening 57034 once more after 57057 shows that
  // the later class hasn't replaced the earlier one.
  for (const std::string id : {"57034", "57057", "57034"}) {
    open(id);
    ASSERT_TRUE(game.popups.top());
    EXPECT_EQ(game.popups.top()->getName(), "event " + id);
  }
}

TEST_F(EventModuleTest, KnightTitleRepliesReachTheirControllerAndTheScreen) {
  unpackScript(game, "ActivityViewPopup.lua", R"(
ActivityView = class("ActivityView", function() return create("PopupBaseView") end)
function ActivityView:create() return ActivityView.new() end
function ActivityView:CMDCallbackForLua(name, params) heard = name .. params.n end
function ActivityView:NotificationCallbackForLua(name) heard = name end
function ActivityView:NotificationCallbackForLuaWithParams(name, object) heard = name .. object.n end)");
  // The screen's callbacks write to the global heard, and this small module reads it back for the
  // test.
  unpackScript(game, "heard.lua", "return {get = function() return heard end}");
  const auto heard = [&] { return ScriptRuntime::getInstance().import("heard")->call("get"); };
  open("60001");
  layer->call("backCMD", Value{{"n", 1}}, "init_knight", path);
  EXPECT_EQ(heard(), Value("init_knight1"));
  // Without the knight module the reply still reaches the screen, and the question about its state
  // is answered with 0.
  EXPECT_EQ(layer->call("checkLoginDataState", path, "init_knight"), Value(0));

  // Each method adds its own name and the n it was given to a log, and isInit returns that log.
  // This makes checkLoginDataState show which methods were called, in which order and with what.
  unpackScript(game, "knight/KnightTitleControllerPlus.lua", R"(
local log = ""
KnightTitleController = {}
function KnightTitleController:getInstance() return KnightTitleController end
function KnightTitleController:isInit() return log end
for _, name in ipairs({"retInitData", "retPutOnKnightTitle", "retUnlockKnightTitle", "UpdateUnlockKnight", "setBedges"}) do
  KnightTitleController[name] = function(self, params) log = log .. name .. params.n .. " " end
end)");
  int n = 0;
  for (const char* command : {"init_knight", "knight_puton", "knight_unlock", "knight_update", "knight_bedge"}) {
    // Numbers the commands 1 to 5, so a reply that lands in the wrong method shows up:
    // knight_puton carries 2 and must appear as retPutOnKnightTitle2.
    layer->call("backCMD", Value{{"n", ++n}}, command, path);
    EXPECT_EQ(heard(), Value(command + std::to_string(n)));
  }
  EXPECT_EQ(layer->call("checkLoginDataState", path, "init_knight"),
            Value("retInitData1 retPutOnKnightTitle2 retUnlockKnightTitle3 UpdateUnlockKnight4 setBedges5 "));
  EXPECT_EQ(layer->call("checkLoginDataState", path, "init_other"), Value(0));

  // An error takes its params last, unlike backCMD, yet arrives at the same callback of the
  // screen.
  layer->call("backCMDError", "event.ask", path, Value{{"n", 7}});
  EXPECT_EQ(heard(), Value("event.ask7"));
  layer->call("backNotification", "spring", path);
  EXPECT_EQ(heard(), Value("spring"));
  game.data.set("notificationObject", {{"n", 8}});
  // The object the screen gets is the one stored as notificationObject, with 8, and not the
  // argument with 9.
  layer->call("backNotificationWithParams", "summer", path, Value{{"n", 9}});
  EXPECT_EQ(heard(), Value("summer8"));
}

TEST_F(EventModuleTest, AControllerWithoutAnInstanceEndsOnlyItsCall) {
  // getInstance returns nothing, so there is no controller to pass the reply to. That costs one
  // error and no more.
  unpackScript(game, "knight/KnightTitleControllerPlus.lua", "KnightTitleController = {getInstance = function() end}");
  layer->call("backCMD", Value::dictionary(), "init_knight", path);
  EXPECT_EQ(errors.size(), 1u);
  errors.clear();
}

TEST_F(EventModuleTest, ListCellsComeFromTheSharedModuleFirst) {
  const auto name = [&](const char* function) {
    const auto cell = layer->call(function, "57034").object<Node>();
    return cell ? cell->getName() : "none";
  };
  const std::string cell = "{create = function(self, id) local n = create('Node') n:setName('%' .. id) return n end}";
  // Works on a copy, so the pattern keeps its % for the next use. With "own" the cell for 57034 is
  // named "own57034".
  const auto named = [&](std::string kind) { return std::string(cell).replace(cell.find('%'), 1, kind); };
  const std::tuple<const char*, std::string, std::string> kinds[]{
      {"createActivityAdCellByActMain", "ActivityListCellSprite", "ActivityAdCellPlus"},
      {"createActivityListCellSpriteByActMain", "ActivityListCellIcon", "ActivityListCellSpritePlus"}};
  for (const auto& [function, shared, own] : kinds) {
    EXPECT_EQ(name(function), "none");
    unpackScript(game, "57034/" + own + ".lua", own + " = " + named("own"));
    EXPECT_EQ(name(function), "own57034");
    // Written straight to the folder instead of being unpacked, so the shared file isn't run and
    // the event's own module still serves.
    engine.files.write(path + "/" + shared + ".lua", "return 'nobody vouches for this'");
    EXPECT_EQ(name(function), "own57034");
    // Once properly unpacked, the shared module goes before the event's own, which is still there.
    unpackScript(game, shared + ".lua", "return " + named("shared"));
    EXPECT_EQ(name(function), "shared57034");
  }
}

TEST_F(EventModuleTest, TheEventIconIsDrawnByItsModule) {
  unpackScript(game, "activityIconPlus.lua", R"(
activityIconPlus = {create = function(self, icon, path, id) icon:setName(id) end})");
  const Value event{{"path", path}, {"actId", "57034"}};
  // No icon is set yet, so there is nothing to draw on and the call must pass without an error.
  // The second one has a node.
  fire("show_act_icon", event);
  const auto icon = make<Node>();
  game.data.set("activityIcon", icon);
  fire("show_act_icon", event);
  EXPECT_EQ(icon->getName(), "57034");
}

TEST_F(EventModuleTest, TheEventControllersAreWokenAndPurged) {
  const std::string controller = R"( = {log = ""}
local C = %
function C:getInstance() return C end
function C:onImperialEnter() C.log = C.log .. "enter " end
function C:onDataInitEnd() C.log = C.log .. "data " end
function C:purge() C.log = C.log .. "purge " end)";
  // Fills in the name at the % and puts it before the table too, so the controller becomes a
  // global that log can look up.
  const auto unpack = [&](const std::string& file, const std::string& name) {
    unpackScript(game, file, name + std::string(controller).replace(controller.find('%'), 1, name));
  };
  const auto log = [](const char* name) {
    const auto found = ScriptRuntime::getInstance().global(name);
    return found ? found->getProperty("log").text() : "absent";
  };
  unpack("57112/KestraNpc.lua", "KestraNpcController");
  unpack("57139/ActivityDMW.lua", "DmwController");
  // No event is running, so the module isn't even loaded and its global doesn't exist.
  fire("data_init_end");
  EXPECT_EQ(log("DmwController"), "absent");
  game.data.set("activities", {{"57112", Value::dictionary()}, {"57139", Value::dictionary()}});
  game.data.set("olderThan", {{"2.24.0", true}});
  fire("data_init_end");
  fire("on_Imperial_enter");
  // One "enter" comes from data_init_end and one from on_Imperial_enter: this controller is woken
  // by both.
  EXPECT_EQ(log("KestraNpcController"), "enter enter ");
  // While the game counts as older than 2.24.0, entering the city doesn't reach this controller.
  // After the entry is cleared below, it does.
  EXPECT_EQ(log("DmwController"), "data ");
  game.data.set("olderThan", Value::dictionary());
  fire("on_Imperial_enter");
  fire("purge_controller");
  // The purge reaches DmwController alone, although both have the method.
  EXPECT_EQ(log("KestraNpcController"), "enter enter enter ");
  EXPECT_EQ(log("DmwController"), "data enter purge ");
}

TEST_F(EventModuleTest, ThePreloadListKeepsItsOrder) {
  const auto after = [&](const char* sheet, bool add) {
    layer->call("setResToCache", sheet, add);
    return engine.defaults.getStringForKey("dynamic.preload.res");
  };
  // Taking out a sheet that isn't listed leaves the list empty.
  EXPECT_EQ(after("a", false), "");
  EXPECT_EQ(after("a", true), "a");
  EXPECT_EQ(after("b", true), "a;b");
  EXPECT_EQ(after("c", true), "a;b;c");
  // Adding a sheet again neither doubles it nor moves it to the end.
  EXPECT_EQ(after("a", true), "a;b;c");
  EXPECT_EQ(after("b", false), "a;c");
  EXPECT_EQ(after("a", false), "c");
  EXPECT_EQ(after("c", false), "");
}

TEST_F(EventModuleTest, APendingArchiveKeepsAScreenClosed) {
  unpackScript(game, "57077/ActivityMainView_EuropeanCup_plus.lua",
               "ActivityMainView_EuropeanCup_plus = {create = function() return create('PopupBaseView') end}");
  // The file is empty: that it exists is enough to count as an archive still to be unpacked, and
  // the screen stays closed until it is gone.
  engine.files.write(folder.path + "/tmpZR_57077_a.zip", "");
  open("57077");
  EXPECT_EQ(game.popups.size(), 0u);
  std::filesystem::remove(folder.path + "/tmpZR_57077_a.zip");
  open("57077");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(EventModuleTest, AnAvatarStandsOnItsDownloadedGround) {
  EXPECT_EQ(layer->call("showAvatarGround", "spring"), Value(false));
  unpackSample("spring/avatarGroundPlus.lua");
  EXPECT_TRUE(layer->call("showAvatarGround", "spring").object<Node>());
  // Here the pending archive is announced by the game's data instead of a file, and the ground is
  // withheld although its module is unpacked.
  game.data.set("pendingArchives", {{"spring", true}});
  EXPECT_EQ(layer->call("showAvatarGround", "spring"), Value(false));
}

TEST_F(EventModuleTest, ARunningEventDecoratesTheCityAndItsSheetIsPreloaded) {
  const std::string sheet = "lua/57057/resources/activity_57057_new_res.plist";
  const auto list = [&] { return engine.defaults.getStringForKey("dynamic.preload.res"); };
  engine.defaults.setStringForKey("dynamic.preload.res", "a;b");
  game.data.set("activities", {{"57057", Value::dictionary()}});
  game.data.set("player", {{"crossFightSrcServerId", "-1"}});
  unpackScript(game, "57057/ActivityImperialBgPlus.lua",
               "ActivityImperialBg = {create = function() return create('Node') end}");
  // Entering twice must neither list the sheet twice nor disturb the entries that were there
  // before.
  fire("on_Imperial_enter");
  fire("on_Imperial_enter");
  EXPECT_EQ(list(), "a;b;" + sheet);
  ASSERT_TRUE(engine.scene().find("57057ImperialBg"));
  EXPECT_EQ(engine.scene().find("57057ImperialBg")->getZOrder(), 91);
  // With the event over, the next visit takes its sheet out again and leaves "a;b" as it was.
  game.data.set("activities", Value::dictionary());
  fire("on_Imperial_enter");
  EXPECT_EQ(list(), "a;b");
}

TEST_F(EventModuleTest, ADecorationFromALayoutStandsInTheCityAgain) {
  game.data.set("activities", {{"57057", Value::dictionary()}});
  // The tree is built once, when the module loads, and create hands out that same node at each
  // visit. Unlike a part taken from another screen, it was made by the script itself and is
  // accepted although it has been detached.
  unpackScript(game, "57057/ActivityImperialBgPlus.lua", R"(
local tree = CCBLoadFile("Tree.ccbi", create("Node"))
tree:removeFromParent()
ActivityImperialBg = {create = function() return tree end})");
  for (int visit = 0; visit < 2; ++visit) {
    fire("on_Imperial_enter");
    EXPECT_EQ(run("return LuaController:comFunc('getImperialTouchLayer'):find('57057ImperialBg') ~= nil"), Value(true));
    // Takes the decoration away as if the city had been left, so the second round has to put the
    // same node back.
    engine.scene().find("57057ImperialBg")->removeFromParent();
  }
}

TEST_F(EventModuleTest, ADownloadedLoadingScreenWaitsForItsArchive) {
  const auto parent = make<Node>();
  const auto build = [&](const char* function) { return layer->call(function, parent, 57034); };
  EXPECT_EQ(build("createLoadingUi"), Value(false));
  unpackScript(game, "57034/loadinguiPlus.lua",
               "loadingui = {create = function(self, parent, id) parent:setName(id) return 'built' end}");
  // An archive with a suffix after the id doesn't hold back the loading screen, though a like one
  // keeps an event's screen closed. The archive named by the id alone, written below, does.
  engine.files.write(folder.path + "/tmpZR_57034_a.zip", "");
  EXPECT_EQ(build("createLoadingUi"), Value("built"));
  EXPECT_EQ(build("createDynamicLoadingUi"), Value("built"));
  EXPECT_EQ(parent->getName(), "57034");
  engine.files.write(folder.path + "/tmpZR_57034.zip", "");
  EXPECT_EQ(build("createLoadingUi"), Value(false));
}

TEST_F(EventModuleTest, TheBuiltInLoadingScreensDifferInParticlesAndLogo) {
  // Civilization 1 has one part more than the others. The values -1 and 3 lie outside the known
  // range and must still give a full screen of 5 parts.
  for (const auto& [civilization, parts] : {std::pair{0, 5u}, {1, 6u}, {2, 5u}, {-1, 5u}, {3, 5u}}) {
    const auto parent = make<Node>();
    EXPECT_EQ(layer->call("createStaticLoadingUi", parent, civilization), Value(true));
    ASSERT_EQ(parent->getChildren().size(), 1u);
    // The parent gets a single node, and the parts hang below that one.
    EXPECT_EQ(parent->getChildren()[0]->getChildren().size(), parts) << civilization;
  }
}

}  // namespace kingdom
