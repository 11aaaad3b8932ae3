/*
 * Plays a sample game from typed lines, each a verb with its arguments. carryOut() splits off the
 * first word, finds it in the table from verbs() and hands that entry the rest of the line. Then
 * the server's replies are delivered, news may be posted to see that the screen stays as it is,
 * and time passes. run() wraps this, turns exceptions into printed reasons and lets tellChanges()
 * print what is new, judged by counters and the scene told last. The checking verbs throw an Error
 * when they don't find what they want.
 */
#include "Console.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <ostream>
#include <set>

#include "CommonLib/LuaCmdController.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "SampleAccount.h"
#include "SceneText.h"
#include "engine/LayoutReader.h"
#include "game/utility/gameConst.h"
#include "screen/layoutUses.h"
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
  // Shortens the caller's view as it reads, so calls one after another yield the words in order.
  // From "Buy all" 3 it returns Buy all and leaves 3. A quote that is never closed takes all the
  // rest, and an empty line gives an empty word.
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

/// Puts what the game answers in the place of {"$ask": ["GlobalData", "getArmyInfoById", "107000"]}.
Value answered(const Value& data) {
  if (data.has("$ask")) {
    const Value::List words = data["$ask"].items();
    if (words.size() < 2) throw Error("\"$ask\" needs an object and its operation");
    return host(words[0].text()).call(words[1].text(), Arguments({words.begin() + 2, words.end()}));
  }
  // Only dictionaries are searched for further questions; a list comes back as it stands.
  if (!data.isDictionary()) return data;
  Value all = Value::dictionary();
  for (const auto& [key, entry] : data.entries()) all.set(key, answered(entry));
  return all;
}

/// The JSON at the end of a line; an empty dictionary when there is none.
Value dataFrom(std::string_view rest) { return rest.empty() ? Value::dictionary() : answered(json(rest)); }

double secondsFrom(std::string_view rest) { return std::clamp(toNumber(rest, 1), 0.0, 86400.0); }

/// Whether what was given has all that is wanted; it may have more.
bool holds(const Value& given, const Value& wanted) {
  // Goes down both values together. A list is compared place by place from its front, so [1, 2] is
  // found in [1, 2, 3] but not in [2, 1]. An empty dictionary or list wants nothing and matches
  // whatever was given, which is why `sent` and `asked` can leave out their JSON.
  if (wanted.isDictionary()) {
    const auto& entries = wanted.entries();
    return std::all_of(entries.begin(), entries.end(),
                       [&](const auto& entry) { return holds(given[entry.first], entry.second); });
  }
  if (!wanted.isList()) return given == wanted;
  for (std::size_t i = 0; i < wanted.size(); ++i) {
    if (!holds(given[i], wanted[i])) return false;
  }
  return true;
}

/// Writes an entry below others: "player.gold".
void setEntry(Value data, std::string_view path, const Value& value) {
  // Each round goes one name deeper: for player.gold it takes the entry player and leaves gold as
  // the path, which the last line then sets. A path without a dot skips the loop.
  for (auto dot = path.find('.'); dot != std::string_view::npos; dot = path.find('.')) {
    const auto name = path.substr(0, dot);
    path.remove_prefix(dot + 1);
    // An object gets the remaining path in one piece: a.b.c, with an object at a, sets its
    // property b.c.
    if (data[name].isObject()) return data[name].setProperty(path, value);
    if (!data[name].isDictionary()) data.set(name, Value::dictionary());
    data = Value(data[name]);
  }
  data.set(path, value);
}

/// Whether that leads the player to a screen or a place of the game's own, which isn't there to be seen.
bool leadsAway(std::string_view operation) {
  constexpr std::array<std::string_view, 8> beginnings{"open",          "go",       "moveTo",    "onMove", "showFAQ",
                                                       "showSingleFAQ", "showTips", "showDetail"};
  return std::ranges::any_of(beginnings, [&](std::string_view beginning) { return operation.starts_with(beginning); });
}

/// The nodes and callbacks that screens use of a layout; what the layout lacks stands in brackets.
std::string listed(const std::map<std::string, LayoutUse>& uses) {
  std::string text;
  for (const auto& [name, use] : uses) {
    const std::string whole = name + (use.callback.empty() ? "" : "/" + use.callback);
    text += use.isThere ? " " + whole : " [" + whole + "]";
  }
  return text;
}

}  // namespace

PrintLog::PrintLog() {
  // The sink keeps this object's address, so the object can't be copied and the destructor has to
  // unhook it; a later print would otherwise write into text that is gone.
  printSink = [this](const std::string& line) { text += line; };
}

PrintLog::~PrintLog() { printSink = nullptr; }

Console::Console(SampleGame& sample, std::ostream& out) : out(out), sample(sample), player(engine) {}

// Members are built in the order of their declaration: log before own, to catch what is printed
// while the game is made, and own before sample, from which the references engine, game and layer
// are then taken.
Console::Console(const std::string& account, std::ostream& out)
    : out(out),
      account(account),
      log(std::make_unique<PrintLog>()),
      own(std::make_unique<SampleGame>(account, readSampleAccount(account))),
      sample(*own),
      player(engine) {
  // Counts and prints the error but throws nothing; run() learns of it by comparing the count.
  // Plain `out` would be the constructor's parameter here, not the member.
  engine.onError = [&](const std::string& message) {
    ++errors;
    this->out << "error: " << message << "\n";
  };
}

void Console::carryOut(const std::string& line) {
  std::string_view rest = trimmed(line);
  if (rest.empty() || rest.starts_with('#')) return;
  const std::string name = word(rest);
  const auto& all = verbs();
  const auto verb = std::find_if(all.begin(), all.end(), [&](const Verb& known) { return known.name == name; });
  if (verb == all.end()) throw Error("\"" + name + "\" is no verb; `help` lists them");
  verb->carryOut(*this, rest);
  // Replies come before the disturbance, so that what the verb's own requests bring isn't blamed
  // on the news. They are delivered once more at the end, as the pause may have led to new
  // requests.
  deliverReplies();
  if (isDisturbed) disturb(name != "tap");  // what a script sets may show only now
  player.tick(pause);
  deliverReplies();
}

bool Console::run(const std::string& line) {
  // A line can fail by an exception or by a raised error count, so both are looked at. When
  // carryOut() throws, tellChanges() is skipped and its counters stay put, so the next line that
  // succeeds tells what was missed.
  const int errorsBefore = errors;
  try {
    carryOut(line);
    tellChanges();
  } catch (const std::exception& error) {
    out << error.what() << "\n";
    return false;
  }
  return errors == errorsBefore;
}

void Console::deliverReplies() {
  // A screen that asks again with every answer would never come to an end.
  for (int i = 0; i < 100 && game.server.hasReply(); ++i) {
    // What is left after a hundred rounds stays in the queue until the next call.
    sample.deliver(game.server.nextReply());
  }
}

void Console::tellNews() {
  for (const char* news : {MSG_CITY_RESOURCES_UPDATE, MSG_TOOL_CHANGE, askedNews}) game.notifications.post(news);
}

// Posts the news in any case; mayChange only decides whether a difference is an error. carryOut()
// passes false just for `tap`, and requests that are still pending turn that into true.
void Console::disturb(bool mayChange) {
  engine.frame(1e-6);  // refreshes run so many times a frame; no countdown notices this one
  // What the game has been asked for it answers by such news.
  mayChange |= LuaCmdController::exists() && LuaCmdController::getInstance().getPendingCount() > 0;
  // Taken after the short frame, so that refreshes which were already due don't count as the work
  // of the news.
  const std::string before = placedText(*player.front());
  tellNews();
  engine.frame(0);
  const std::string now = placedText(*player.front());
  if (!mayChange && now != before)
    throw Error("news that change nothing have changed this:\n" + before + "to this:\n" + now);
}

void Console::tellChanges() {
  for (; hintsTold < game.hints.size(); ++hintsTold) out << "hint: " << game.hints[hintsTold] << "\n";
  // `expect` takes hints out, so there may be fewer than were told. With 3 told and one taken out
  // the count falls to 2, and the next hint, at place 2, is printed instead of passed over.
  hintsTold = game.hints.size();
  for (; callsTold < game.calls.size(); ++callsTold) {
    const auto& call = game.calls[callsTold];
    if (leadsAway(call.operation))
      out << "the game's own: " << call.object << " " << call.operation << " " << toJson(call.arguments()) << "\n";
  }
  std::string scene = sceneText(*player.front());
  if (const auto dialog = game.dialogs.waiting()) scene += "question: " + dialog->content + "\n";
  // Prints and remembers in one step. `tree` only empties sceneTold, which makes the scene count
  // as changed here.
  if (scene != sceneTold) out << (sceneTold = std::move(scene));
}

std::string Console::shown() const {
  // lastAnswer stays until the next `fire` or `call`, so later lines with `expect` or `wait` can
  // still find it.
  std::string text = sceneText(*player.front()) + lastAnswer + "\n";
  for (const auto& hint : game.hints) text += hint + "\n";
  if (const auto dialog = game.dialogs.waiting()) text += dialog->content;
  return text;
}

void Console::failToOpen(const std::string& path) const {
  const auto known = screenPaths();
  if (std::ranges::find(known, path) == known.end()) {
    throw Error("there is no screen \"" + path + "\"; `screens` lists them");
  }
  // A directory is read in no certain order; the set sorts the scripts by path, so the message
  // lists them the same way each time.
  std::set<std::filesystem::path> scripts;
  // A game that was handed in has no folder, and iterating over an empty path would throw a
  // different error.
  if (!account.empty()) {
    for (const auto& entry : std::filesystem::directory_iterator(account)) {
      if (entry.path().extension() == ".txt") scripts.insert(entry.path());
    }
  }
  // Scripts may name a screen by its last part alone: for a.b.Shop this looks for Shop. Without a
  // dot, npos + 1 is 0 and the whole path stays.
  const std::string name = path.substr(path.rfind('.') + 1);
  std::string ways;
  for (const auto& script : scripts) {
    std::ifstream lines(script);
    for (std::string line; std::getline(lines, line);) {
      const bool opens = line.starts_with("fire ") || line.starts_with("open ") || line.starts_with("window ");
      if (!opens || line.find(name) == std::string::npos) continue;
      ways += "\n" + script.filename().string() + ": " + line;
      break;
    }
  }
  throw Error("\"" + path + "\" did not open. It needs data, or another screen that leads to it" +
              (ways.empty() ? "" : ", as in" + ways));
}

// Searches from sentSeen on, so that commands are checked in the order in which they went out.
// With a, b, a sent, finding b moves sentSeen to 2, and a search for a then finds the last one.
// Commands passed over can't be found later; a failed search leaves sentSeen alone.
void Console::expectSent(const std::string& command, const Value& params) {
  const auto& sent = game.server.sent;
  std::string others;
  for (std::size_t i = sentSeen; i < sent.size(); ++i) {
    if (sent[i].name == command && holds(sent[i].params, params)) {
      sentSeen = i + 1;
      return;
    }
    others += "\n" + sent[i].name + " " + toJson(sent[i].params);
  }
  throw Error("expected " + command + " " + toJson(params) + ", but sent was" + (others.empty() ? " nothing" : others));
}

// Looks through the calls from the first on and keeps no place, so one call can satisfy several
// lines, unlike in expectSent().
void Console::expectAsked(const std::string& object, const std::string& operation, const Value& arguments) {
  std::string others;
  for (const auto& given : game.callsOf(object, operation)) {
    if (holds(given, arguments)) return;
    others += "\n" + toJson(given);
  }
  throw Error("expected " + object + " " + operation + " " + toJson(arguments) + ", but it was asked " +
              (others.empty() ? "nothing" : "with" + others));
}

// Built on first use; carryOut() searches the table and `help` prints it in this order. The
// entries hold plain function pointers, so the lambdas capture nothing and get the console as
// self.
const std::vector<Console::Verb>& Console::verbs() {
  static const std::vector<Verb> all{
      {"login", "", "what the sample account has reaches the features, and the home city opens",
       [](Console& self, std::string_view) { self.sample.logIn(); }},
      {"logout", "", "the player leaves, and may log in again",
       [](Console& self, std::string_view) { self.sample.logOut(); }},
      {"tablet", "", "the device is a tablet; say so before `login`",
       [](Console& self, std::string_view) { self.sample.becomeTablet(); }},
      {"tall", "[HEIGHT]", "the screen is 1385 points high, or as high as you say; before `login`",
       [](Console& self, std::string_view rest) {
         const double height = rest.empty() ? 1385 : toNumber(word(rest));
         self.engine.setScreenSize({self.engine.getScreenSize().width, height});
       }},
      {"sparing", "", "layouts hold nothing but buttons and what the sample account has placed; before `login`",
       [](Console& self, std::string_view) {
         if (const auto declared = std::dynamic_pointer_cast<DeclaredLayouts>(self.engine.layouts))
           declared->setSparing(true);
       }},
      {"disturbed", "", "during and after each tap come news that change nothing, and the screen has to stay as it is",
       [](Console& self, std::string_view) {
         self.isDisturbed = true;
         // Player::tap() calls this while the finger is down, so the news arrive between press and
         // release. No verb switches it off again.
         self.player.pressing = [&self] {
           self.engine.frame(1e-6);
           self.tellNews();
         };
       }},
      {"open", "PATH [JSON]", "a screen as a panel",
       [](Console& self, std::string_view rest) {
         // word() shortens rest, so the path has to be taken in a statement of its own before
         // dataFrom() reads what remains. The other verbs with several arguments keep to this as
         // well.
         const std::string path = word(rest);
         if (!openPanel(path, dataFrom(rest))) self.failToOpen(path);
       }},
      {"window", "PATH [JSON]", "a screen as a window",
       [](Console& self, std::string_view rest) {
         const std::string path = word(rest);
         if (!openWindow(path, dataFrom(rest))) self.failToOpen(path);
       }},
      {"event", "ID", "a downloaded event screen",
       [](Console& self, std::string_view rest) {
         const std::string id = word(rest);
         // Whether a screen came is judged by the popups: their number has to differ from what it
         // was before the event.
         const auto before = self.game.popups.size();
         self.layer.onFireEvent("open_act_popup",
                                {{"path", self.engine.files.getWritablePath() + "lua"}, {"actId", id}});
         if (self.game.popups.size() == before) throw Error("no downloaded screen for event " + id);
       }},
      {"scene", "home|world", "the game's main screen, with its icons",
       [](Console& self, std::string_view rest) {
         const std::string where = word(rest);
         if (where != "home" && where != "world") throw Error("the scenes are home and world");
         self.sample.showMainScreen(where == "home" ? SCENE_ID_MAIN : SCENE_ID_WORLD);
       }},
      {"close", "", "the screen in front", [](Console& self, std::string_view) { self.game.popups.removeLast(); }},

      {"fire", "EVENT[/KEY] [JSON]", "an event of the game, some with a key that says what about",
       [](Console& self, std::string_view rest) {
         const std::string event = word(rest);
         // Without a slash, min() turns npos into the length. From abc/de the slash is at 3, the
         // event is abc and the key de starts at 4; abc alone gives 3 too, and its key, cut at
         // min(4, 3), is empty.
         const auto slash = std::min(event.find('/'), event.size());
         const auto known = eventNames();
         if (std::find(known.begin(), known.end(), event.substr(0, slash)) == known.end())
           throw Error("nobody hears \"" + event.substr(0, slash) + "\"; `events` lists what can be fired");
         const Value data = dataFrom(rest);
         self.layer.onFireEvent(event.substr(0, slash), data, event.substr(std::min(slash + 1, event.size())));
         self.out << (self.lastAnswer = toJson(data)) << "\n";
       }},
      {"call", "NAME [JSON]", "a function of the layer, its arguments a list",
       [](Console& self, std::string_view rest) {
         const std::string name = word(rest);
         self.lastAnswer = toJson(self.layer.call(name, Arguments(dataFrom(rest).items())));
         self.out << self.lastAnswer << "\n";
       }},
      {"post", "NAME [JSON]", "a notification of the game",
       [](Console& self, std::string_view rest) {
         const std::string name = word(rest);
         self.game.notifications.post(name, rest.empty() ? Value() : json(rest));
       }},
      {"set", "NAME JSON", "what the game knows: set player.gold 900",
       [](Console& self, std::string_view rest) {
         const std::string path = word(rest);
         setEntry(self.game.data, path, json(rest));
       }},

      {"push", "NAME [JSON]", "what the server tells without being asked",
       [](Console& self, std::string_view rest) {
         const std::string name = word(rest);
         self.layer.onPushBaseEvent(name, dataFrom(rest));
       }},
      {"reply", "COMMAND [JSON]", "an answer of the server, now",
       [](Console& self, std::string_view rest) {
         const std::string command = word(rest);
         // Only queues the answer; carryOut() delivers it right after the verb.
         self.game.server.queue(command, dataFrom(rest));
       }},
      {"when", "COMMAND JSON", "its answer from now on, as in the sample account's \"replies\"",
       [](Console& self, std::string_view rest) {
         const std::string command = word(rest);
         self.game.server.script(command, json(rest));
       }},

      {"tap", "NAME", "a node, or the text that it shows",
       [](Console& self, std::string_view rest) {
         if (!self.player.tap(word(rest))) throw Error("nothing there takes a touch");
       }},
      {"hold", "NAME SECONDS", "a finger that stays",
       [](Console& self, std::string_view rest) {
         const std::string name = word(rest);
         if (!self.player.hold(name, secondsFrom(rest))) throw Error("nothing there takes a touch");
       }},
      {"drag", "NAME X Y", "by so many points of a phone",
       [](Console& self, std::string_view rest) {
         const std::string name = word(rest);
         const double x = toNumber(word(rest));
         // The way is given for a screen 640 wide and scaled to the one in use: at a width of
         // 1280, 100 points become 200.
         self.player.drag(name, Point{x, toNumber(word(rest))} * (self.engine.getScreenSize().width / 640));
       }},
      {"type", "NAME TEXT", "into a field",
       [](Console& self, std::string_view rest) {
         const std::string name = word(rest);
         self.player.type(name, word(rest));
       }},
      {"answer", "yes|no [COUNT]", "the question on the screen, its slider at a count",
       [](Console& self, std::string_view rest) {
         const std::string answer = word(rest);
         if (answer != "yes" && answer != "no") throw Error("the answers are yes and no");
         const auto dialog = self.game.dialogs.waiting();
         if (!dialog) throw Error("no question waits for an answer");
         // The count has to be set before the question is answered, and is held within the slider:
         // with a most of 10, 25 becomes 10 and 0 becomes 1.
         if (!rest.empty()) dialog->count = std::clamp<std::int64_t>(Value(rest).integer(), 1, dialog->most);
         self.game.dialogs.answer(answer == "yes");
       }},
      {"tick", "SECONDS", "lets time pass",
       [](Console& self, std::string_view rest) { self.player.tick(secondsFrom(rest)); }},

      {"expect", "TEXT", "fails unless it is shown, hinted at or answered",
       [](Console& self, std::string_view rest) {
         // The text is the whole rest of the line, blanks included, so quotes around it would be
         // searched for too.
         if (const std::string shown = self.shown(); shown.find(rest) == std::string::npos) {
           throw Error("expected \"" + std::string(rest) + "\", but there is\n" + shown);
         }
         // A hint is gone once it has been read, so that the next one has to come.
         std::erase_if(self.game.hints, [&](const std::string& hint) { return hint.find(rest) != std::string::npos; });
       }},
      {"absent", "TEXT", "fails when the screen in front shows it",
       [](Console& self, std::string_view rest) {
         // Looks at the scene alone; a hint, the question or the last answer with this text
         // doesn't make it fail.
         if (const std::string scene = sceneText(*self.player.front()); scene.find(rest) != std::string::npos) {
           throw Error("\"" + std::string(rest) + "\" is there:\n" + scene);
         }
       }},
      {"wait", "TEXT", "lets time pass until it is shown, a minute at most",
       [](Console& self, std::string_view rest) {
         // Looks before it waits, so text that is there already costs no time. Six hundred rounds
         // of a tenth of a second make the minute, and replies are delivered in each, since one of
         // them may bring the text.
         for (int tenth = 0; self.shown().find(rest) == std::string::npos; ++tenth) {
           if (tenth == 600) throw Error("\"" + std::string(rest) + "\" never came; there is\n" + self.shown());
           self.player.tick(0.1);
           self.deliverReplies();
         }
       }},
      {"sent", "[COMMAND [JSON]]", "the commands so far; fails unless this one went out, after those found before",
       [](Console& self, std::string_view rest) {
         // Without a command it lists all that was sent and leaves sentSeen where it is.
         if (!rest.empty()) {
           const std::string command = word(rest);
           return self.expectSent(command, dataFrom(rest));
         }
         for (const auto& command : self.game.server.sent) self.out << command.name << " " << command.params << "\n";
       }},
      {"asked", "OBJECT OPERATION [JSON]", "fails unless the game was asked for it, with that list of arguments",
       [](Console& self, std::string_view rest) {
         const std::string object = word(rest);
         const std::string operation = word(rest);
         self.expectAsked(object, operation, rest.empty() ? Value::list() : json(rest));
       }},

      {"tree", "", "what is on the screen", [](Console& self, std::string_view) { self.sceneTold.clear(); }},
      {"log", "", "what the layer has printed since the last time",
       [](Console& self, std::string_view) { self.out << (self.log ? self.log->take() : ""); }},
      {"screens", "", "what can be opened",
       [](Console& self, std::string_view) {
         for (const auto& path : screenPaths()) self.out << path << "\n";
       }},
      {"layouts", "", "what the screens so far use of each layout file, with what it lacks in brackets",
       [](Console& self, std::string_view) {
         for (const auto& [file, uses] : layoutUses()) self.out << file << ":" << listed(uses) << "\n";
       }},
      {"events", "", "what can be fired",
       [](Console& self, std::string_view) {
         for (const auto& event : eventNames()) self.out << event << "\n";
       }},
      {"help", "", "this list", [](Console& self, std::string_view) { self.out << help(); }},
  };
  return all;
}

std::string Console::help() {
  std::string text;
  for (const auto& verb : verbs()) {
    std::string usage = std::string(verb.name) + " " + verb.arguments;
    // Pads to 32 letters so that the descriptions line up: `close` with its blank is 6 long and
    // gets 26 more. A usage of 32 or more still gets one blank.
    usage.resize(std::max<std::size_t>(usage.size() + 1, 32), ' ');
    text += usage + verb.does + "\n";
  }
  return text +
         "A name with blanks stands in quotes; NAME#2 is the second of that name. `quit` leaves.\n"
         "Buttons that can be pressed say [press].\n"
         "In the JSON, {\"$ask\": [OBJECT, OPERATION, ARGUMENTS...]} is what the game answers to that.\n"
         "The screen is shown whenever a line has changed it.\n";
}

}  // namespace kingdom
