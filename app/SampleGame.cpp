/*
 * Builds a game around the layer from the data of an account and plays the game's part towards it.
 * The constructor hands pictures, settings, replies and layouts to the host and the engine, and
 * unpacks the modules. logIn() then fires the events of a log-in in their order and ends with the
 * main screen. From there on showMainScreen() switches between city and world, and deliver()
 * brings answers of the server to the layer and to downloaded screens.
 */
#include "SampleGame.h"

#include <filesystem>

#include "CommonLib/hostEvents.h"
#include "game/controller/UiCompoentControoller.h"
#include "game/utility/gameConst.h"
#include "host/objects/worldMap.h"
#include "host/scripts.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void unpackModules(ReferenceHost& game, const std::filesystem::path& modules) {
  for (const auto& entry : std::filesystem::recursive_directory_iterator(modules)) {
    if (!entry.is_regular_file()) continue;
    const auto text = engine().files.read(entry.path());
    if (text) unpackScript(game, std::filesystem::relative(entry.path(), modules), *text);
  }
}

/// A screen of the game's own, in which it places the layer's board of daily tasks.
class DailyTaskScreen : public PopupView {
 public:
  void build() override {
    if (!init()) return giveUp();
    const Value given = Value::dictionary();
    callGlobal("getDailyTaskNode", Arguments::of(given));
    // The function that was called leaves its board in the dictionary it was given, so it is read
    // from there.
    const auto board = given["dailytask"].object<Node>();
    if (!board) return giveUp();
    addChild(board);
  }
};
const RegisterScreen<DailyTaskScreen> dailyTasks{"sample.DailyTasks"};

}  // namespace

SampleGame::SampleGame(const std::string& files, Value account, std::unique_ptr<ReferenceHost> given)
    : engine(folder.path), host(std::move(given)), game(*host), layer(game) {
  game.data = std::move(account);
  for (const auto& [name, size] : game.data["pictures"].entries())
    game.pictures.add(name, Size{size[0].number(), size[1].number()});
  for (const auto& [name, value] : game.data["settings"].entries()) engine.defaults.setStringForKey(name, value.text());
  for (const auto& [command, params] : game.data["replies"].entries()) game.server.script(command, params);
  readLayouts();
  unpackModules(game, std::filesystem::path(files) / "lua");
  engine.files.setResourceRootPath(folder.path);
  engine.files.write(folder.path + "/activity_music/kestra.ogg", "a song");
}

// Clears the screens while the layer, the host and the engine still exist; the members go only
// after this body.
SampleGame::~SampleGame() {
  game.popups.removeAll();
  leaveMainScreen();
}

void SampleGame::readLayouts() {
  if (const auto layouts = std::dynamic_pointer_cast<DeclaredLayouts>(engine.layouts)) {
    layouts->configure(game.data["layouts"]);
  }
}

void SampleGame::becomeTablet() {
  game.data.set("tablet", true);
  engine.setScreenSize({1536, 2048});
  readLayouts();
}

void SampleGame::logIn() {
  const auto part = [&](const char* name) {
    // The layer gets a copy, so its changes do not reach the data for the next log-in. A missing
    // part counts as empty.
    return game.data.has(name) ? game.data[name].copy() : Value::dictionary();
  };
  layer.onFireEvent("on_init_data", part("login"));
  layer.onFireEvent("onInitConfigData", part("loginConfig"));
  layer.onFireEvent("on_init_preEnterGame_data");
  layer.onFireEvent("data_init_end");
  for (const auto& [event, data] : game.data["loginEvents"].entries()) {
    // "a/b" fires event "a" with key "b". Without a slash both limits stop at the end of the name,
    // and the key is empty.
    const auto slash = std::min(event.find('/'), event.size());
    layer.onFireEvent(event.substr(0, slash), data.copy(), event.substr(std::min(slash + 1, event.size())));
  }
  showMainScreen(SCENE_ID_MAIN);
}

void SampleGame::logOut() {
  game.popups.removeAll();
  while (const auto dialog = game.dialogs.waiting()) dialog->close();
  leaveMainScreen();
  layer.onFireEvent("purge_controller");
}

void SampleGame::showMainScreen(int sceneId) {
  // Without a component layer the nodes of an earlier screen are removed and made anew. Otherwise
  // they stay, and only the scene changes.
  if (!UiCompoentControoller::getInstance().getCompoentLayer()) {
    leaveMainScreen();
    Value screen = Value::dictionary();
    screen.set("type", 1);
    // The game's own bar lies above, and some icons stand over the edge of their node.
    constexpr double bar = 190;
    const Size size = engine.getScreenSize();
    for (const char* name : {"node", "m_UIQuestNode", "m_chapterBaseNode"}) {
      const auto node = engine.scene().add(make<Node>());
      // On the tablet, 2048 high, this leaves 1858.
      node->setContentSize({size.width, size.height - bar});
      screen.set(name, node);
      mainScreen.push_back(node);
    }
    layer.onFireEvent("onPush_ComponentEvent", screen);
  }
  closeTilePopup();
  game.data.set("scene", sceneId);
  showCity(sceneId == SCENE_ID_MAIN);
  layer.onFireEvent("onPush_ComponentEvent", {{"type", 2}, {"sceneId", sceneId}});
}

void SampleGame::leaveMainScreen() {
  closeTilePopup();
  // The member is emptied before the nodes go, so a second call finds nothing to remove.
  for (const auto& node : std::exchange(mainScreen, {})) node->removeFromParent();
  if (const auto left = std::exchange(city, nullptr)) left->removeFromParent();
  if (const auto map = engine.scene().find("worldMap")) map->removeFromParent();
}

void SampleGame::showCity(bool isShown) {
  if (isShown && !city) {
    city = make<HomeCity>();
    layer.onFireEvent("on_ImperialScene_init", city);
  }
  if (!city || isShown == city->isRunning()) return;
  if (isShown) return engine.scene().addChild(city, -1);
  // The member still holds the city, which is added again on the way back.
  city->removeFromParent(false);
}

void SampleGame::deliver(const Value& reply) {
  layer.onFireEvent("lua_cmd_back", reply);
  // Downloaded screens hear of answers by name.
  const std::string modules = engine.files.getWritablePath() + "lua";
  // The two functions take their arguments in different orders: an error has the command first, an
  // answer its parameters.
  if (reply["params"].has("errorCode")) {
    layer.call("backCMDError", reply["cmd"], modules, reply["params"]);
  } else {
    layer.call("backCMD", reply["params"], reply["cmd"], modules);
  }
}

}  // namespace kingdom
