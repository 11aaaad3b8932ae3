/*
 * Answers the game's calls about events with downloaded script modules: it opens their popups,
 * builds list cells and icons, decorates the home city and passes server replies on. Calls come in
 * by name through functions or as events through rows, and several lead to the same code. The
 * usual path is to find the module's file, import it, take its entry class from the globals and
 * call create. Popups and decorations pass checkNoPart before they are shown. An event whose
 * archive still lies in the writable folder is mostly held back.
 */
#include "CommonLib/actMainPlus.h"

#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/modules.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "script/nodes.h"

namespace kingdom {

// May be null; what needs it checks that first and otherwise skips its part.
KingRightsDoor* kingRights = nullptr;

namespace {

std::string downloads() { return engine().files.getWritablePath() + "lua"; }

bool hasFile(const std::string& module) {
  const std::string file = scriptFile(module);
  // A module without a file name is refused, since the path would then be the folder itself.
  return !file.empty() && engine().files.isFileExist(downloads() + "/" + file);
}

std::optional<Value> import(const std::string& module) { return ScriptRuntime::getInstance().import(module); }

/// A class that a loaded module has to define.
Ref<ScriptObject> entryClass(const std::string& name, const std::string& module = {}) {
  auto found = ScriptRuntime::getInstance().global(name, module);
  // Throws where there is none, so callers may chain a call on the result. Where a missing class
  // is no error, global() is asked directly.
  if (!found) throw Error("no downloaded module defines \"" + name + "\"");
  return found;
}

// How the popup of one event is made: the module to load, the global class in it, what its create
// is given and which way the node goes onto the screen.
struct EventScreen {
  std::string module;  ///< one that begins with a point lies in the event's own folder
  std::string entry;
  enum { PathAndId, Path, None } arguments = None;
  bool isPanel = false;
  // Not opened while the event's archive is pending; showActPopup answers true all the same.
  bool waitsForArchive = false;
};

// An id that isn't listed gets shared, so an event needs a row only when it differs from that.
// Fields that a row leaves out keep their defaults: 57083 passes no arguments, is no panel and
// doesn't wait.
const EventScreen& eventScreen(const std::string& id) {
  static const EventScreen plain{".ActivityViewPlus", "ActivityView", EventScreen::PathAndId, true};
  static const EventScreen shared{"ActivityViewPopup", "ActivityView", EventScreen::PathAndId, true};
  static const std::map<std::string, EventScreen> screens{
      {"57034", plain},
      {"57057", plain},
      {"57058", plain},
      {"57059", plain},
      {"57060", plain},
      {"57061", plain},
      {"57063", plain},
      {"57065", plain},
      {"57066", plain},
      {"57090", {".EasterEggView_plus", "EasterEggView", EventScreen::Path, true}},
      {"57077",
       {".ActivityMainView_EuropeanCup_plus", "ActivityMainView_EuropeanCup_plus", EventScreen::None, false, true}},
      {"57089", {".ActivityMainView_57089_plus", "ActivityMainView_57089_plus", EventScreen::None, false, true}},
      {"57083", {".ActivityMainView_PlayerBack_plus", "ActivityMainView_PlayerBack_plus"}},
      {"57092", {".ActivityMainView_Olympic_plus", "ActivityMainView_Olympic_plus", EventScreen::None, false, true}},
      {"knight_title", {"knight.KnightTitleViewPlus", "KnightTitleView", EventScreen::Path, true}},
  };
  const auto found = screens.find(id);
  return found == screens.end() ? shared : found->second;
}

void show(const EventScreen& screen, const std::string& module, const std::string& path, const std::string& id) {
  const auto made = entryClass(screen.entry, module);
  const Value view = screen.arguments == EventScreen::PathAndId ? made->call("create", Arguments::of(path, id))
                     : screen.arguments == EventScreen::Path    ? made->call("create", Arguments::of(path))
                                                                : made->call("create", Arguments());
  const auto node = view.object<Node>();
  if (!node) return;
  checkNoPart(*node);
  if (screen.isPanel) {
    PopupViewController::addPopupInView(node);
  } else {
    PopupViewController::addPopupView(node);
  }
}

void showActivityIcon(const std::string& path, const std::string& id) {
  const Value icon = host("LuaController").comFunc("getActivityIcon", 0);
  if (isLibExist(path, "activityIconPlus") && icon) {
    entryClass("activityIconPlus")->call("create", Arguments::of(icon, path, id));
  }
}

/// What a module has made for the game, which shows no part of another's screen elsewhere.
Value handOver(const Value& made) {
  if (const auto node = made.object<Node>()) checkNoPart(*node);
  return made;
}

/// The shared module's value is the cell class; the one of an activity defines it under a global name.
Value createCell(const std::string& shared, const std::string& own, const std::string& id) {
  // The shared module goes first. When its file is missing or the import yields nothing, the
  // event's own is tried: for id 57057 and ActivityAdCellPlus that is 57057.ActivityAdCellPlus,
  // whose last part is also the name of the class. Without either, nothing is returned.
  if (hasFile(shared)) {
    if (const auto made = import(shared)) return handOver(made->call("create", id));
  }
  const std::string module = id + "." + own;
  if (!hasFile(module) || !import(module)) return {};
  return handOver(entryClass(own, module)->call("create", Arguments::of(id)));
}

constexpr const char* knightModule = "knight.KnightTitleControllerPlus";

template <class... A>
Value knightTitles(const std::string& method, A&&... arguments) {
  // The module must have been imported by now, or entryClass may throw; both callers see to that.
  const Value controller = entryClass("KnightTitleController", knightModule)->call("getInstance", Arguments());
  return controller.call(method, std::forward<A>(arguments)...);
}

Value checkLoginDataState(const std::string& path, const std::string& name) {
  // The answer is 0 for names other than init_knight and for a module that isn't there.
  if (name != "init_knight" || !engine().files.isFileExist(path + "/" + scriptFile(knightModule)) ||
      !import(knightModule))
    return 0;
  return knightTitles("isInit");
}

// Replies to commands that were sent without a command class

Ref<Node> currentScriptView() {
  const auto view = host("PopupViewController").comFunc("getCurrentPopupView", 0).object<Node>();
  if (!view) Dprint("no popup is open");
  // A null view gives null here as well, so this also ends the case in which no popup is open.
  if (!dynamic_cast<LegacyListener*>(view.get())) return nullptr;
  const Value isLua = view->comFunc("getIsLua", 0);
  return isLua.isNothing() || isLua.flag() ? view : nullptr;
}

void offer(const std::string& command, const Value& params) {
  // The reference cast cannot throw: currentScriptView returns only views that have passed the
  // same cast.
  if (const auto view = currentScriptView()) dynamic_cast<LegacyListener&>(*view).CMDCallbackForLua(command, params);
}

void backCMD(const Value& params, const std::string& command, const std::string& path) {
  static const std::map<std::string, std::string> knightReplies{{"init_knight", "retInitData"},
                                                                {"knight_puton", "retPutOnKnightTitle"},
                                                                {"knight_unlock", "retUnlockKnightTitle"},
                                                                {"knight_update", "UpdateUnlockKnight"},
                                                                {"knight_bedge", "setBedges"}};
  Dprint("backCMD", command);
  // The branches exclude each other: a knight reply whose module is missing doesn't go to
  // kingRights. The open popup is offered the reply afterwards, whichever branch was taken.
  if (const auto reply = knightReplies.find(command); reply != knightReplies.end()) {
    if (isLibExist(path, knightModule)) knightTitles(reply->second, params);
  } else if (command == "push.lua.postMail") {
    CCSafeNotificationCenter::postNotification("push.lua.postMail.newMail");
  } else if (kingRights) {
    kingRights->backKingRightsCMD(command, params, false);
  }
  offer(command, params);
}

void backCMDError(const std::string& command, const Value& params) {
  if (kingRights) kingRights->backKingRightsCMD(command, params, true);
  offer(command, params);
}

void notify(const char* operation, const std::string& name) {
  if (const auto view = currentScriptView()) callItSelfCallFunc(*view, operation, name);
}

// The home city

struct Decoration {
  std::string id;
  std::string module;  ///< after the event id
  std::string entry;
  int order;
  std::string name;
};

const std::vector<Decoration>& decorations() {
  static const std::vector<Decoration> rows{
      {"57057", ".ActivityImperialBgPlus", "ActivityImperialBg", 91, "57057ImperialBg"},
      {"57065", ".ActivityImperial_elephantPlus", "ActivityImperial_elephant", 20460, "ActivityImperialElephant"},
      {"57066", ".ActivityImperial_yinghuaPlus", "ActivityImperial_yinghua", 150, "ActivityImperialYingHua"},
      {"57067", ".ActivityImperial_postPlus", "ActivityImperial_post", 300, "ActivityImperialPost"},
      {"57069", ".ActivityImperial_57069Plus", "ActivityImperial_57069", 300, "ActivityImperial57069"},
      {"57074", ".ActivityImperial_japanPlus", "ActivityImperial_japan", 2050, "ActivityImperialJapan"},
      {"57079", ".ActivityImperial_beefPlus", "ActivityImperial_beefPlus", 2050, "ActivityImperialBeefPlus"},
      {"57087", ".ActivityImperial_HeroPlus", "ActivityImperial_HeroPlus", 2050, "ActivityImperialHeroPlus"},
  };
  return rows;
}

bool isEventRunning(const std::string& id) {
  return !callItSelfCallFunc(host("ActivityController"), "getActObj", id).isNothing();
}

bool isInOwnKingdom() { return playerRecord().getProperty("crossFightSrcServerId").text() == "-1"; }

// True only when the node stands in the layer. The module is imported after the tests of the
// event, so nothing is loaded for one that isn't running.
bool decorate(const Decoration& row, const Ref<Node>& layer) {
  if (!isEventRunning(row.id)) return false;
  if (row.id == "57067" && !isInOwnKingdom()) return false;
  // 57057 is placed even while its archive is pending; the other rows wait.
  if (row.id != "57057" && isArchivePending(row.id)) return false;
  // The parts join to a module name: 57065 and .ActivityImperial_elephantPlus give
  // 57065.ActivityImperial_elephantPlus.
  if (!hasFile(row.id + row.module) || !import(row.id + row.module)) return false;
  const auto node = entryClass(row.entry)->call("create", Arguments()).object<Node>();
  if (!node || !layer) return false;
  checkNoPart(*node);
  layer->addChild(node, row.order);
  node->setName(row.name);
  return true;
}

/// A broken module of one event leaves the others alone.
void wake(const std::string& id, const std::string& module, const std::string& controller, const char* method) {
  engine().guarded([&] {
    if (!isEventRunning(id) || isArchivePending(id) || !hasFile(module) || !import(module)) return;
    const auto found = ScriptRuntime::getInstance().global(controller);
    if (found) found->call("getInstance", Arguments()).call(method);
  });
}

void initRefConfig() {
  // It leaves the events alone when it fails.
  if (kingRights) engine().guarded([] { kingRights->initRefConfig(); });
}

Value onImperialEnter() {
  Dprint("onImperialEnter");
  initRefConfig();
  const auto layer = LuaController::getImperialTouchLayer().object<Node>();
  for (const auto& row : decorations()) {
    // One broken module leaves the others their place.
    bool placed = false;
    engine().guarded([&] { placed = decorate(row, layer); });
    // Keeps the sheet on the preload list just as long as the decoration gets placed. placed is
    // false also when decorate() has thrown, so a failure takes the sheet off.
    if (row.id == "57057") setResToCache("lua/57057/resources/activity_57057_new_res.plist", placed);
  }
  wake("57112", "57112.KestraNpc", "KestraNpcController", "onImperialEnter");
  if (checkVersion("2.24.0")) wake("57139", "57139.ActivityDMW", "DmwController", "onImperialEnter");
  return true;
}

void useKingRightsSkill(const std::string& id, const Value& value) {
  if (kingRights) kingRights->useKingRightsSkill(id, value.text());
}

void purgeControllers() {
  if (!ScriptRuntime::exists()) return;
  // The class need not define purge. It runs before logOut(), and guarded, so that a failure in it
  // doesn't keep the runtime from logging out.
  engine().guarded([] {
    const auto controller = ScriptRuntime::getInstance().global("DmwController");
    if (controller && controller->defines("purge")) controller->call("purge", Arguments());
  });
  ScriptRuntime::getInstance().logOut();
}

void onDataInitEnd() {
  Dprint("data_init_end");
  initRefConfig();
  wake("57112", "57112.KestraNpc", "KestraNpcController", "onImperialEnter");
  wake("57139", "57139.ActivityDMW", "DmwController", "onDataInitEnd");
}

using Data = const Value&;
// Must stay above rows, whose initializer reads it: these objects are built in the order of their
// definition. An event with an empty handler still counts as known, and onFireDynamicEvent answers
// true for it.
const std::map<std::string, std::function<void(Data)>> dynamicEvents{
    {"purge_controller", [](Data) { purgeControllers(); }},
    {"data_init_end", [](Data) { onDataInitEnd(); }},
    {"on_Imperial_enter", [](Data) { onImperialEnter(); }},
    {"on_Imperial_exit", [](Data) {}},
    {"use_KingRightsSkill", [](Data data) { useKingRightsSkill(data["id"].text(), data["index"]); }},
    {"open_act_popup", [](Data data) { showActPopup(data["path"].text(), data["actId"].text()); }},
    {"show_act_popup_with_config",
     [](Data data) { showActPopupWithConfig(data["path"].text(), data["actId"].text(), data["config"]); }},
    {"show_act_icon", [](Data data) { showActivityIcon(data["path"].text(), data["actId"].text()); }},
};

bool onFireDynamicEvent(const std::string& eventID, const Value& data) {
  const auto row = dynamicEvents.find(eventID);
  if (row == dynamicEvents.end()) return false;
  if (LUA_DEBUG == 1) print_dump(data);
  row->second(data);
  return true;
}

const std::vector<DynamicEvent> rows = [] {
  std::vector<DynamicEvent> all;
  for (const auto& [name, handler] : dynamicEvents) {
    // Goes through onFireDynamicEvent, so an event takes the same path as when the game calls that
    // function by name. eventID is a copy, since the handler outlives the loop.
    all.emplace_back(name, [eventID = name](Value& data) { onFireDynamicEvent(eventID, data); });
  }
  return all;
}();

const HostEvent avatarGround{"on_show_avatar_ground", [](Value& data, const std::string&) {
                               if (!data.isDictionary()) return;
                               // The answer stands even when the ground's module fails.
                               data.set("ret", false);
                               data.set("ret", showAvatarGround(data["name"].text()).flag());
                             }};

using A = const Arguments&;
// Arguments come by position, and the order differs between entries: backCMD gets the parameters
// first and the command second, backCMDError the command first and the parameters third.
// setResToCache adds when its second argument is nothing.
const HostFunction functions[]{
    {"isLibExist", [](A a) -> Value { return isLibExist(a[0].text(), a[1].text()); }},
    {"showActPopup", [](A a) { return showActPopup(a[0].text(), a[1].text()); }},
    {"showActPopupWithConfig", [](A a) { showActPopupWithConfig(a[0].text(), a[1].text(), a[2]); }},
    {"showActivityIcon", [](A a) { showActivityIcon(a[0].text(), a[1].text()); }},
    {"createActivityAdCellByActMain",
     [](A a) { return createCell("ActivityListCellSprite", "ActivityAdCellPlus", a[0].text()); }},
    {"createActivityListCellSpriteByActMain",
     [](A a) { return createCell("ActivityListCellIcon", "ActivityListCellSpritePlus", a[0].text()); }},
    {"showAvatarGround", [](A a) { return showAvatarGround(a[0].text()); }},
    {"checkLoginDataState", [](A a) { return checkLoginDataState(a[0].text(), a[1].text()); }},
    {"onFireDynamicEvent", [](A a) -> Value { return onFireDynamicEvent(a[0].text(), a[1]); }},
    {"purgeActData", [](A) {}},
    {"backCMD", [](A a) { backCMD(a[0], a[1].text(), a[2].text()); }},
    {"backCMDError", [](A a) { backCMDError(a[0].text(), a[2]); }},
    {"backNotification", [](A a) { notify("NotificationCallbackForLua", a[0].text()); }},
    {"backNotificationWithParams", [](A a) { notify("NotificationCallbackForLuaWithParams", a[0].text()); }},
    {"onImperialEnter", [](A) { return onImperialEnter(); }},
    {"initRefConfig", [](A) { initRefConfig(); }},
    {"setResToCache", [](A a) { setResToCache(a[0].text(), a[1].isNothing() || a[1].flag()); }},
    {"useKingRightsSkill", [](A a) { useKingRightsSkill(a[0].text(), a[1]); }},
    {"checkKingRightsSkill",
     [](A a) -> Value { return kingRights && kingRights->checkKingRightsSkill(a[1].integer()) ? 1 : 0; }},
    {"createLoadingUi", [](A a) { return createLoadingUi(a[0], a[1].text()); }},
    {"createDynamicLoadingUi", [](A a) { return createLoadingUi(a[0], a[1].text()); }},
};

}  // namespace

bool isLibExist(const std::string& path, const std::string& module) {
  Dprint("isLibExist", path, module);
  // Does more than look: a module that isn't loaded yet is imported, so after true its classes can
  // be looked up. One already loaded is accepted without a look at the path.
  return ScriptRuntime::getInstance().isLoaded(module) || (checkModule(path, module) && import(module).has_value());
}

bool isArchivePending(const std::string& id) {
  const auto& files = engine().files;
  // For 57065 these are tmpZR_57065.zip and tmpZR_57065_a.zip in the writable folder; either one
  // is enough.
  const std::string archive = files.getWritablePath() + "tmpZR_" + id;
  return files.isFileExist(archive + ".zip") || files.isFileExist(archive + "_a.zip");
}

Value showActPopup(const std::string& path, const std::string& id) {
  // This id is opened by its own object and never reaches the table; nothing is returned when it
  // didn't open.
  if (id == "kingrights") return kingRights && kingRights->open() ? Value(true) : Value();
  const EventScreen& screen = eventScreen(id);
  // A leading point puts the id in front: 57090 gives 57090.EasterEggView_plus, while
  // knight.KnightTitleViewPlus stays as it is.
  const std::string module = (screen.module.starts_with('.') ? id : "") + screen.module;
  // These parts are forgotten so that they are loaded anew at each opening; otherwise isLibExist
  // would find the main one loaded and be done.
  if (id == "57092") {
    for (const char* part : {"ActivityMainView_Olympic_plus", "ActivityMainView_OlympicCell_plus",
                             "ActivityInfoView_Olympic_plus", "ActivityInfoView_OlympicCell_plus"}) {
      ScriptRuntime::getInstance().forget(id + "." + part);
    }
  }
  const bool isInDownloads = id == "57083";
  const std::string folder = isInDownloads ? downloads() : path;
  if (!checkModule(folder, module)) MyPrint("there is no " + folder + "/" + scriptFile(module));
  const bool present = isInDownloads ? hasFile(module) && import(module) : isLibExist(path, module);
  if (present && !(screen.waitsForArchive && isArchivePending(id))) show(screen, module, path, id);
  return true;
}

void showActPopupWithConfig(const std::string& path, const std::string& id, const Value& config) {
  if (id == "kingrights" && kingRights) kingRights->open(path, config.integer());
}

Value showAvatarGround(const std::string& name) {
  if (callItSelfCallFunc(host("CCCommonUtilsForLua"), "isTmpZipFileExist", name).flag()) return false;
  const std::string module = name + ".avatarGroundPlus";
  if (!hasFile(module) || !import(module)) return false;
  // The grounds share one global, avatarGround, in which each stands under its name. Without that
  // global, or without an object under the name, the answer is false.
  const auto grounds = ScriptRuntime::getInstance().global("avatarGround");
  const Value ground = grounds ? grounds->getProperty(name) : Value();
  return ground.isObject() ? handOver(ground.call("create")) : Value(false);
}

// False when the file is missing, its archive is pending or the import yields nothing. A loaded
// module that doesn't define loadingui is an error and throws.
Value createLoadingUi(const Value& parent, const std::string& id) {
  const std::string module = id + ".loadinguiPlus";
  const auto& files = engine().files;
  if (!hasFile(module) || files.isFileExist(files.getWritablePath() + "tmpZR_" + id + ".zip")) return false;
  if (!import(module)) return false;
  return entryClass("loadingui", module)->call("create", Arguments::of(parent, id));
}

// Keeps a list of sheets in the defaults, joined by semicolons. From a;b, adding b changes
// nothing, adding c gives a;b;c and removing a gives b.
void setResToCache(const std::string& sheet, bool add) {
  constexpr auto key = "dynamic.preload.res";
  auto sheets = CCCommonUtilsForLua::splitString(engine().defaults.getStringForKey(key), ";");
  const auto known = std::find(sheets.begin(), sheets.end(), sheet);
  if (add && known == sheets.end()) sheets.push_back(sheet);
  // add is tested first: after the push_back above, known may no longer be valid, and then it
  // isn't read.
  if (!add && known != sheets.end()) sheets.erase(known);
  std::string list;
  for (const auto& entry : sheets) {
    // Splitting an empty setting may yield an empty entry, which would otherwise leave a stray
    // semicolon in the list.
    if (!entry.empty()) list += (list.empty() ? "" : ";") + entry;
  }
  engine().defaults.setStringForKey(key, list);
}

}  // namespace kingdom
