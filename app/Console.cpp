#include "Console.h"

#include <cstdlib>
#include <filesystem>
#include <ostream>

#include "SampleAccount.h"
#include "SceneText.h"
#include "game/controller/UiCompoentControoller.h"
#include "game/utility/gameConst.h"
#include "host/scripts.h"
#include "screen/screens.h"
#include "value/Json.h"

namespace kingdom {

namespace {

std::string_view trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(" \t\r");
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

/// Takes the first word, or what stands between quotes, off a line.
std::string word(std::string_view& line) {
  line = trimmed(line);
  if (line.starts_with('"')) {
    const auto end = line.find('"', 1);
    std::string quoted(line.substr(1, end == std::string_view::npos ? end : end - 1));
    line = end == std::string_view::npos ? std::string_view() : trimmed(line.substr(end + 1));
    return quoted;
  }
  const auto end = line.find(' ');
  std::string first(line.substr(0, end));
  line = end == std::string_view::npos ? std::string_view() : trimmed(line.substr(end));
  return first;
}

/// The JSON at the end of a line; an empty dictionary when there is none.
Value dataFrom(std::string_view rest) { return rest.empty() ? Value::dictionary() : json(rest); }

}  // namespace

const char* Console::help() {
  return "open PATH [JSON]      a screen as a panel       window PATH [JSON]  as a window\n"
         "fire EVENT [JSON]     an event of the game      push NAME [JSON]    a push of the server\n"
         "event ID              a downloaded event screen call NAME [JSON]    a function, its arguments a list\n"
         "scene home|world      the game's main screen, with its icons\n"
         "reply COMMAND [JSON]  an answer of the server   sent                the commands sent so far\n"
         "tap NAME              a node or a text          drag NAME X Y       by so many points\n"
         "type NAME TEXT        into a field              answer yes|no       the question on the screen\n"
         "tick SECONDS          lets time pass            tree                what is on the screen\n"
         "screens               what can be opened        expect TEXT         fails unless shown or answered\n"
         "close                 the screen in front       quit\n"
         "A name with blanks stands in quotes; NAME#2 is the second of that name.\n";
}

Console::Console(const std::string& account, std::ostream& out)
    : out(out), engine(folder.path), layer(game), player(engine) {
  engine.frames.assumeAll(Size{100, 100});
  engine.onError = [&](const std::string& message) { this->out << "error: " << message << "\n"; };
  game.data = readSampleAccount(account);
  for (const auto& [command, params] : game.data["replies"].entries()) game.server.script(command, params);
  if (const auto layouts = std::dynamic_pointer_cast<DeclaredLayouts>(engine.layouts)) {
    layouts->configure(game.data["layouts"]);
  }
  unpackModules(std::filesystem::path(account) / "lua");
}

void Console::unpackModules(const std::string& modules) {
  for (const auto& entry : std::filesystem::recursive_directory_iterator(modules)) {
    if (!entry.is_regular_file()) continue;
    const auto text = engine.files.read(entry.path());
    if (text) unpackScript(game, std::filesystem::relative(entry.path(), modules), *text);
  }
}

void Console::showMainScreen(int sceneId) {
  if (!UiCompoentControoller::getInstance().getCompoentLayer()) {
    leaveMainScreen();
    Value screen = Value::dictionary();
    screen.set("type", 1);
    for (const char* name : {"node", "m_UIQuestNode", "m_chapterBaseNode"}) {
      const auto node = engine.scene().add(make<Node>());
      node->setContentSize(engine.getScreenSize());
      screen.set(name, node);
      mainScreen.push_back(node);
    }
    layer.onFireEvent("onPush_ComponentEvent", screen);
  }
  game.data.set("scene", sceneId);
  layer.onFireEvent("onPush_ComponentEvent", {{"type", 2}, {"sceneId", sceneId}});
}

void Console::leaveMainScreen() {
  for (const auto& node : std::exchange(mainScreen, {})) node->removeFromParent();
}

Console::~Console() {
  game.popups.removeAll();
  leaveMainScreen();
}

bool Console::run(const std::string& line) {
  std::string_view rest = trimmed(line);
  if (rest.empty() || rest.starts_with('#')) return true;
  const std::string verb = word(rest);
  try {
    carryOut(verb, rest);
    deliverReplies();
    return true;
  } catch (const std::exception& error) {
    out << error.what() << "\n";
    return false;
  }
}

void Console::deliverReplies() {
  // A screen that asks again with every answer would never come to an end.
  for (int i = 0; i < 100 && game.server.hasReply(); ++i) {
    const Value reply = game.server.nextReply();
    layer.onFireEvent("lua_cmd_back", reply);
    // Downloaded screens hear of answers by name.
    layer.call("backCMD", reply["params"], reply["cmd"], engine.files.getWritablePath() + "lua");
  }
}

void Console::showScene() {
  if (const auto dialog = game.dialogs.waiting()) out << "question: " << dialog->content << "\n";
  out << sceneText(*player.front());
}

void Console::carryOut(std::string_view verb, std::string_view rest) {
  if (verb == "help") {
    out << help();
  } else if (verb == "open" || verb == "window") {
    const std::string path = word(rest);
    const auto view = verb == "open" ? openPanel(path, dataFrom(rest)) : openWindow(path, dataFrom(rest));
    if (!view) throw Error("no screen \"" + path + "\" opened");
    showScene();
  } else if (verb == "fire") {
    const std::string event = word(rest);
    const Value data = dataFrom(rest);
    layer.onFireEvent(event, data);
    lastAnswer = toJson(data);
    out << lastAnswer << "\n";
  } else if (verb == "call") {
    const std::string name = word(rest);
    lastAnswer = toJson(layer.call(name, Arguments(dataFrom(rest).items())));
    out << lastAnswer << "\n";
  } else if (verb == "scene") {
    const std::string where = word(rest);
    if (where != "home" && where != "world") throw Error("the scenes are home and world");
    showMainScreen(where == "home" ? SCENE_ID_MAIN : SCENE_ID_WORLD);
    showScene();
  } else if (verb == "event") {
    const std::string id = word(rest);
    const auto before = game.popups.size();
    layer.onFireEvent("open_act_popup", {{"path", engine.files.getWritablePath() + "lua"}, {"actId", id}});
    if (game.popups.size() == before) throw Error("no downloaded screen for event " + id);
    showScene();
  } else if (verb == "push") {
    const std::string name = word(rest);
    layer.onPushBaseEvent(name, dataFrom(rest));
  } else if (verb == "reply") {
    const std::string command = word(rest);
    game.server.queue(command, dataFrom(rest));
  } else if (verb == "sent") {
    for (const auto& command : game.server.sent) out << command.name << " " << command.params << "\n";
  } else if (verb == "tap") {
    if (!player.tap(word(rest))) throw Error("nothing there takes a touch");
    showScene();
  } else if (verb == "drag") {
    const std::string name = word(rest);
    const double x = toNumber(word(rest));
    player.drag(name, {x, toNumber(word(rest))});
    showScene();
  } else if (verb == "type") {
    const std::string name = word(rest);
    player.type(name, word(rest));
    showScene();
  } else if (verb == "answer") {
    if (!game.dialogs.answer(word(rest) == "yes")) throw Error("no question waits for an answer");
  } else if (verb == "tick") {
    player.tick(std::clamp(toNumber(word(rest), 1), 0.0, 86400.0));
  } else if (verb == "tree") {
    showScene();
  } else if (verb == "screens") {
    for (const auto& path : screenPaths()) out << path << "\n";
  } else if (verb == "close") {
    game.popups.removeLast();
  } else if (verb == "expect") {
    const std::string wanted(rest);
    std::string shown = sceneText(*player.front()) + lastAnswer + "\n";
    for (const auto& hint : game.hints) shown += hint + "\n";
    if (const auto dialog = game.dialogs.waiting()) shown += dialog->content;
    if (shown.find(wanted) == std::string::npos) throw Error("expected \"" + wanted + "\", but there is\n" + shown);
  } else {
    throw Error("\"" + std::string(verb) + "\" is no verb; `help` lists them");
  }
}

}  // namespace kingdom
