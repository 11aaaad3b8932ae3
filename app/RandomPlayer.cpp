/*
 * Drives a sample game with random steps, all drawn from one seeded generator, and gathers what
 * goes wrong. The account is read once: its scripts become roads, and these feed the vocabulary
 * together with its data. Each step of play() does one deed from a table of shares, then collects
 * the server's replies for a later deed to deliver. Errors come in through hear(), where isHonest
 * decides how strictly they are judged: it holds during the first and the last log-in, not in
 * between. finish() comes last, since it logs in once more and looks for what stays behind.
 */
#include "RandomPlayer.h"

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "CommonLib/hostEvents.h"
#include "SampleAccount.h"
#include "SceneText.h"
#include "game/utility/gameConst.h"
#include "host/scripts.h"
#include "screen/screens.h"
#include "value/Json.h"

namespace kingdom {

namespace {

// The paths go through a sorted set, because a directory is listed in no fixed order and the same
// seed has to find the same roads at the same places.
std::vector<RandomAccount::Road> readRoads(const std::string& folder) {
  std::set<std::filesystem::path> scripts;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    if (entry.path().extension() == ".txt") scripts.insert(entry.path());
  }
  static const std::set<std::string> left{"login", "expect", "absent", "sent", "asked", "tree", "#", ""};
  std::vector<RandomAccount::Road> roads;
  for (const auto& script : scripts) {
    auto& road = roads.emplace_back();
    std::ifstream lines(script);
    for (std::string line; std::getline(lines, line);) {
      // Without a space find() gives npos, and substr() then takes the whole line as the verb.
      const std::string verb = line.substr(0, line.find(' '));
      // A wait becomes three seconds, which pass() still runs through as play in the foreground;
      // only more than 3 counts as background.
      if (!left.contains(verb)) road.push_back(verb == "wait" ? "tick 3" : line);
    }
  }
  return roads;
}

/// The data that the lines of all roads hand over.
Value dataOf(const std::vector<RandomAccount::Road>& roads) {
  Value all = Value::list();
  for (const auto& road : roads) {
    for (const auto& line : road) {
      // The data begins at the brace and reaches to the end of the line: of `fire x {"a":1}` the
      // part ` {"a":1}` is parsed. Lines without a brace after a space add nothing.
      if (const auto begin = line.find(" {"); begin != std::string::npos) all.add(json(line.substr(begin)));
    }
  }
  return all;
}

}  // namespace

// Members are initialised in the order of their declaration: the folder before the data and roads
// that are read from it, and both of these before the vocabulary that is made from them.
RandomAccount::RandomAccount(const std::string& sources, std::string files)
    : folder(std::move(files)),
      data(readSampleAccount(folder)),
      roads(readRoads(folder)),
      words(sources, Value::list({dataOf(roads), data})) {
  const std::filesystem::path lua = std::filesystem::path(folder) / "lua";
  for (const auto& entry : std::filesystem::recursive_directory_iterator(lua)) {
    if (!entry.is_regular_file()) continue;
    // The key is the path below "lua", which openModule() later takes apart to get an activity
    // from it.
    modules[std::filesystem::relative(entry.path(), lua)] = Files("").read(entry.path()).value_or("");
  }
}

// The shares add up to 1, and step() takes them off in this order. A new deed needs its share from
// the others: with a sum above 1 the last ones would come up less often or not at all.
const RandomPlayer::Deed RandomPlayer::deeds[] = {
    {0.07, &RandomPlayer::followRoad},   {0.33, &RandomPlayer::touch},        {0.08, &RandomPlayer::wait},
    {0.09, &RandomPlayer::fireEvent},    {0.04, &RandomPlayer::push},         {0.02, &RandomPlayer::callFunction},
    {0.07, &RandomPlayer::open},         {0.01, &RandomPlayer::openModule},   {0.03, &RandomPlayer::post},
    {0.04, &RandomPlayer::answerDialog}, {0.05, &RandomPlayer::close},        {0.005, &RandomPlayer::changeScene},
    {0.005, &RandomPlayer::logOut},      {0.005, &RandomPlayer::logInAgain},  {0.005, &RandomPlayer::turnClocks},
    {0.10, &RandomPlayer::answerServer}, {0.05, &RandomPlayer::inventAnswer},
};

// The generator has to be seeded before disorder and unreliability are drawn from it, which the
// order of the declarations ensures. Two zeros among four values make half of all games reliable.
// The host given to the sample must be an UnreliableHost, since the member `game` is cast to that.
RandomPlayer::RandomPlayer(const RandomAccount& account, std::uint64_t seed, std::ostream& journal)
    : account(account),
      journal(journal),
      random([&] {
        Random seeded;
        seeded.seed(seed);
        return seeded;
      }()),
      disorder(one(std::vector{0.0, 0.01, 0.1})),
      unreliability(one(std::vector{0.0, 0.0, 0.0005, 0.01})),
      sample(account.folder, account.data.copy(), std::make_unique<UnreliableHost>()) {
  sample.engine.onError = [this](const std::string& message) { hear(message); };
  // Taken before the first log-in, so that finish() can tell timers left behind from those that
  // the sample starts with.
  timersAtRest = sample.engine.scheduler.size();
  game.mood = [this] { return mood(); };
  game.nonsense = [this] { return nonsense(); };
  game.isSwitchedOn = [this] { return chance(0.9); };
  game.meanwhile = [this] { disturb(); };
  if (const auto layouts = std::dynamic_pointer_cast<DeclaredLayouts>(sample.engine.layouts))
    layouts->setSparing(chance(0.5));
  note("login");
  // isHonest is still true here, so the host neither refuses nor lies, and an error of this log-in
  // counts as a fault.
  sample.logIn();
}

void RandomPlayer::play(int steps) {
  isHonest = false;
  for (int i = 0; i < steps; ++i) sample.engine.guarded([this] { step(); });
}

void RandomPlayer::step() {
  // A draw of 0.45 becomes 0.38 after the first share, 0.05 after the second and negative after
  // the third, so wait() is done. If rounding keeps it from falling below zero, the step does no
  // deed.
  double drawn = random.real();
  for (const auto& deed : deeds) {
    drawn -= deed.share;
    if (drawn >= 0) continue;
    (this->*deed.act)();
    break;
  }
  while (game.server.hasReply()) replies.push_back(game.server.nextReply());
  // A long game must not fill the memory with what has been.
  if (game.calls.size() > 10'000) game.calls.clear();
  game.notifications.posts.clear();
  game.hints.clear();
  // Enough open screens for anybody.
  while (game.popups.size() > 8) game.popups.removeLast();
}

// The journal gets every message, the list of faults only some. The first match returns, so that a
// message is not listed twice.
void RandomPlayer::hear(const std::string& error) {
  journal << "error: " << error << std::endl;
  // Nonsense may well be refused. What the game does not know is a mistake of ours, and so is what the library throws.
  static constexpr std::string_view mistakes[] = {"has no operation", "binds no object", "::", "bad_", "vector"};
  for (const auto mistake : mistakes) {
    if (error.find(mistake) != std::string::npos) return faults.push_back(error);
  }
  if (isHonest) faults.push_back("at an ordinary log-in: " + error);
}

void RandomPlayer::note(const std::string& step, const Value& data) {
  // lastSteps() finds the steps by this "> " at the start of a line, so the two have to change
  // together.
  journal << "> " << step;
  if (data) journal << " " << toJson(data).substr(0, 400);
  // std::endl flushes, so a step that brings the program down is already in the journal.
  journal << std::endl;
}

UnreliableHost::Mood RandomPlayer::mood() {
  using enum UnreliableHost::Mood;
  // With an unreliability of 0.01, one question in 200 is refused and one in 200 gets a lie.
  if (isHonest || !chance(unreliability)) return Honest;
  return chance(0.5) ? Refuses : Lies;
}

void RandomPlayer::disturb() {
  if (isHonest || isDisturbed || !chance(0.01)) return;
  // Logging out or closing can lead back here through game.meanwhile; the flag keeps one
  // disturbance from starting another inside it.
  isDisturbed = true;
  if (chance(0.5)) {
    logOut();
  } else {
    close();
  }
  isDisturbed = false;
}

Value RandomPlayer::nonsense(int depth) {
  static const std::vector<std::string> texts{"",          "1",          "-7",       "57159",  "a;b|c",
                                              "../../etc", "<n>",        "\xff\xfe", "0.5",    "nan",
                                              "1e999",     "9999999999", "1;2;3|",   "{0}{9}", "%s"};
  // Below depth 3 the draw reaches 9, with one chance in ten for a list and two for a dictionary.
  // From depth 3 on it ends at 6, which leaves plain values only and so ends the recursion.
  switch (random.integer(0, depth < 3 ? 9 : 6)) {
    case 0: return {};
    case 1:
    case 2: return random.integer(-2, 3);
    case 3: return random.integer(INT64_MIN, INT64_MAX);
    case 4: return random.real() * 1e18 - 5e17;
    case 5: return chance(0.5);
    case 6: return one(texts);
    case 7: {
      Value list = Value::list();
      for (auto left = random.integer(0, 4); left > 0; --left) list.add(nonsense(depth + 1));
      return list;
    }
    default: {
      Value dictionary = Value::dictionary();
      for (auto left = random.integer(0, 6); left > 0; --left) {
        // The vocabulary must know at least one key, since one() cannot choose from an empty list.
        dictionary.set(one(account.words.keys), nonsense(depth + 1));
      }
      return dictionary;
    }
  }
}

Value RandomPlayer::valueOf(const std::string& key) {
  const auto& known = account.words.valuesOf(key);
  // A key without known values gets nonsense, and so does one known key in five.
  if (known.empty() || chance(0.2)) return nonsense();
  return distorted(one(known), disorder);
}

Value RandomPlayer::dataFor(const std::string& name) {
  if (chance(0.1)) return nonsense();
  constexpr double enough = 20;
  const auto& keys = account.words.keysNear(name);
  // Aims at about 20 entries: of 100 keys each is taken with a chance of 0.2, of 10 keys with 0.7.
  // Without keys the division gives infinity, the share stays 0.7, and the dictionary stays empty.
  const double share = std::min(0.7, enough / static_cast<double>(keys.size()));
  Value data = Value::dictionary();
  for (const auto& key : keys) {
    if (chance(share)) data.set(key, valueOf(key));
  }
  return data;
}

// Lists and dictionaries are built anew at each level, so a game can change what it gets without
// touching the account that other games start from. A part of 0 gives a plain copy and draws no
// random numbers.
Value RandomPlayer::distorted(const Value& value, double part) {
  if (part > 0 && chance(part)) return nonsense();
  if (value.isDictionary()) {
    Value copy = Value::dictionary();
    for (const auto& [key, entry] : value.entries()) copy.set(key, distorted(entry, part));
    return copy;
  }
  if (!value.isList()) return value;
  Value copy = Value::list();
  for (const auto& item : value.items()) {
    // An item that is doubled is distorted separately each time, so the two may differ.
    for (int times = part > 0 && chance(part) ? 2 : 1; times > 0; --times) copy.add(distorted(item, part));
  }
  return copy;
}

Point RandomPlayer::point() {
  const Size screen = sample.engine.getScreenSize();
  // Braces make sure that x is drawn before y. As arguments of an ordinary call they could be
  // drawn in either order, and a seed would not fix the game.
  return {random.real() * screen.width, random.real() * screen.height};
}

void RandomPlayer::followRoad() {
  // What is left of a road waits in the member until this deed is drawn again, so a script goes on
  // with other deeds in between. One time in ten it is given up for another.
  if (road.empty() || chance(0.1)) road = one(account.roads);
  const auto lines = std::min<std::size_t>(road.size(), static_cast<std::size_t>(random.integer(1, 30)));
  for (std::size_t i = 0; i < lines; ++i) {
    const std::string line = road.front();
    // Taken off before it is carried out, so that a line that fails is not tried again.
    road.erase(road.begin());
    note(line);
    if (line.starts_with("tick ")) {
      pass(toNumber(line.substr(5)));
    } else {
      sample.engine.guarded([&] { console.carryOut(line); });
    }
  }
}

void RandomPlayer::touch() {
  std::vector<Ref<Node>> reachable;
  const bool wantsButton = chance(0.6);
  const std::function<void(const Ref<Node>&)> gather = [&](const Ref<Node>& node) {
    // An invisible node hides its whole branch, whatever its children say of themselves.
    if (!node->isVisible()) return;
    if (node->isTouchEnabled() && (!wantsButton || dynamic_cast<Control*>(node.get()))) reachable.push_back(node);
    for (const auto& child : node->getChildren()) gather(child);
  };
  // Mostly where a player would, on the screen in front.
  const auto top = game.popups.top();
  gather(top && chance(0.8) ? top : refTo(sample.engine.scene()));
  // This point stands when nothing can be reached, and one time in ten although something can.
  Point at = point();
  std::string name;
  if (!reachable.empty() && chance(0.9)) {
    const auto node = one(reachable);
    if (const auto field = std::dynamic_pointer_cast<EditBox>(node)) return type(*field);
    const Size size = node->getContentSize();
    // Any spot of the node will do, so it is drawn in the node's own coordinates and then
    // converted. The engine learns only the point; the name is for the journal.
    at = node->convertToWorldSpace({size.width * random.real(), size.height * random.real()});
    name = node->getName() + " " + textOf(*node);
  }
  note("touch " + name, Value::list({at.x, at.y}));
  auto& engine = sample.engine;
  engine.touch(TouchPhase::Began, at);
  if (chance(0.1)) engine.run(random.real());
  // The new point is kept in `at`, so the finger is lifted where it has moved to.
  if (chance(0.2)) engine.touch(TouchPhase::Moved, at = point());
  engine.touch(chance(0.95) ? TouchPhase::Ended : TouchPhase::Cancelled, at);
}

void RandomPlayer::type(EditBox& field) {
  // Depth 9 is past the limit for nesting, so the text comes from a plain value.
  const std::string text = nonsense(9).text();
  note("type " + field.getName(), text);
  field.type(text);
}

void RandomPlayer::wait() {
  const double seconds = chance(0.02) ? 86400 * random.real() : 3 * random.real();
  note("tick", seconds);
  pass(seconds);
}

/// A long time passes with the game in the background.
void RandomPlayer::pass(double seconds) { seconds > 3 ? sample.engine.frame(seconds) : sample.engine.run(seconds); }

void RandomPlayer::turnClocks() {
  // Mostly within 100,000 seconds, a little over a day, of the server's time; otherwise anywhere
  // from 0 to 4,000,000,000.
  const std::int64_t second =
      chance(0.7) ? game.clocks.serverSeconds() + random.integer(-100'000, 100'000) : random.integer(0, 4'000'000'000);
  note("clocks at", second);
  const auto time = static_cast<double>(second);
  if (chance(0.5)) return game.clocks.set(time);
  chance(0.5) ? game.clocks.setServer(time) : game.clocks.setWorld(time);
}

void RandomPlayer::fireEvent() {
  const std::string& event = one(account.words.events);
  const std::string key = chance(0.3) ? one(account.words.keysNear(event)) : "";
  const Value data = dataFor(event);
  note("fire " + event + "/" + key, data);
  sample.layer.onFireEvent(event, data, key);
}

void RandomPlayer::push() {
  const std::string& name = one(account.words.pushes);
  const Value data = dataFor(name);
  note("push " + name, data);
  sample.layer.onPushBaseEvent(name, data);
}

void RandomPlayer::callFunction() {
  const std::string& name = one(account.words.functions);
  Value::List arguments;
  for (auto left = random.integer(0, 3); left > 0; --left) arguments.push_back(dataFor(name));
  // Has to come before the next line, which moves the arguments away.
  note("call " + name, Value::list(arguments));
  sample.layer.call(name, Arguments(std::move(arguments)));
}

void RandomPlayer::open() {
  const std::string& screen = one(account.words.screens);
  const Value data = dataFor(screen);
  const bool isPanel = chance(0.5);
  note((isPanel ? "open " : "window ") + screen, data);
  isPanel ? openPanel(screen, data) : openWindow(screen, data);
}

void RandomPlayer::openModule() {
  if (account.modules.empty()) return;
  auto module = account.modules.begin();
  std::advance(module, random.integer(0, static_cast<std::int64_t>(account.modules.size()) - 1));
  // A copy, since the text may be cut short below while the account keeps the whole one.
  std::string text = module->second;
  // The download broke off.
  if (chance(disorder))
    text.resize(static_cast<std::size_t>(random.integer(0, static_cast<std::int64_t>(text.size()))));
  unpackScript(game, module->first, text);
  // Half the time the activity is named after the module: "act12/view.lua" and "act12.lua" both
  // give "act12".
  const Value activity =
      chance(0.5) ? Value(module->first.substr(0, module->first.find_first_of("/."))) : valueOf("actId");
  note("module " + module->first, activity);
  sample.layer.onFireEvent("open_act_popup",
                           {{"path", sample.engine.files.getWritablePath() + "lua"}, {"actId", activity}});
}

void RandomPlayer::post() {
  // A list of its own, so `name` stays valid when observers come or go during the post.
  const auto names = game.notifications.names();
  if (names.empty()) return;
  const std::string& name = one(names);
  const Value data = chance(0.3) ? Value() : dataFor(name);
  note("post " + name, data);
  game.notifications.post(name, data);
}

void RandomPlayer::answerDialog() {
  const auto dialog = game.dialogs.waiting();
  if (!dialog) return;
  const bool isYes = chance(0.7);
  if (chance(0.5)) dialog->count = random.integer(1, dialog->most);
  note(isYes ? "answer yes" : "answer no", dialog->count);
  game.dialogs.answer(isYes);
}

void RandomPlayer::close() {
  note("close");
  game.popups.removeLast();
}

void RandomPlayer::changeScene() {
  note("scene");
  sample.showMainScreen(chance(0.5) ? SCENE_ID_MAIN : SCENE_ID_WORLD);
}

// Tells only the layer. Popups, dialogs and the main screen stay, unlike with
// SampleGame::logOut().
void RandomPlayer::logOut() {
  note("log out");
  sample.layer.onFireEvent("purge_controller");
}

void RandomPlayer::logInAgain() {
  logOut();
  note("login");
  // Starts from the account's data and not from the game's, so distortions do not pile up from one
  // log-in to the next.
  const auto part = [&](const char* name) { game.data.set(name, distorted(account.data[name], disorder)); };
  part("login");
  part("loginConfig");
  sample.logIn();
}

void RandomPlayer::answerServer() {
  if (replies.empty()) return inventAnswer();
  // Mostly the oldest, at times one that has overtaken others.
  const std::int64_t last = static_cast<std::int64_t>(replies.size()) - 1;
  const auto place = replies.begin() + (chance(0.8) ? 0 : random.integer(0, last));
  // Copied first, because erasing the place would take the reply with it.
  Value reply = *place;
  const bool isDoubled = chance(0.05);
  // A doubled reply stays in the queue and can be delivered again.
  if (!isDoubled) replies.erase(place);
  const bool isLost = chance(0.05);
  if (isLost) return;
  if (chance(0.05)) reply = {{"cmd", reply["cmd"]}, {"params", {{"errorCode", "E100"}}}};
  // The command stays as it was, so that the distorted parameters still reach the one who asked.
  reply = {{"cmd", reply["cmd"]}, {"params", distorted(reply["params"], disorder)}};
  note("reply", reply);
  sample.deliver(reply);
}

void RandomPlayer::inventAnswer() {
  const auto& sent = game.server.sent;
  if (sent.empty()) return;
  // Mostly answers the latest command, otherwise any that is still in the list of those sent.
  const std::string name = chance(0.7) ? sent.back().name : one(sent).name;
  const Value reply{{"cmd", name}, {"params", dataFor(name)}};
  note("reply", reply);
  sample.deliver(reply);
}

std::vector<std::string> RandomPlayer::finish() {
  const auto leave = [&] {
    // Refusing a dialog may bring up the next one; the limit ends this even if it would go on
    // forever.
    for (int asked = 0; asked < 100 && game.dialogs.answer(false);) ++asked;
    game.popups.removeAll();
    sample.layer.onFireEvent("purge_controller");
  };
  leave();
  sample.leaveMainScreen();
  note("login for the last time");
  // Set only after the played game is cleared away: from here each error is a fault, and the host
  // behaves.
  isHonest = true;
  // Play may have changed the data and the clocks, so both are put back before the log-in that is
  // to be an ordinary one.
  game.data = account.data.copy();
  game.clocks = {};
  sample.logIn();
  sample.engine.run(1);
  leave();
  sample.leaveMainScreen();
  sample.engine.run(20);  // until all waits are over
  for (const auto& node : sample.engine.scene().getChildren()) {
    if (node->kind() == "Node" && node->getChildren().empty()) continue;  // an empty layer of the game's own
    faults.push_back("a node stayed on the stage: " + std::string(node->kind()) + " " + node->getName());
  }
  for (const auto& name : game.notifications.namesOfNodes()) faults.push_back("an observer stayed registered: " + name);
  // Fewer timers than at the start are no fault, only more.
  if (sample.engine.scheduler.size() > timersAtRest) faults.emplace_back("a timer kept running");
  return faults;
}

void playRandomGame(const RandomAccount& account, std::uint64_t seed, std::ostream& out) {
  constexpr int steps = 400;
  std::vector<std::string> faults;
  {
    RandomPlayer player(account, seed, out);
    player.play(steps);
    // Taken out of the block, so the player and its game are gone before the faults are written,
    // and these end the output.
    faults = player.finish();
  }
  for (const auto& fault : faults) out << fault << "\n";
  if (!faults.empty()) throw Error("seed " + std::to_string(seed) + " found a fault");
}

std::string lastSteps(const std::string& said) {
  constexpr int shown = 12;
  std::size_t begin = said.size();
  // Goes back one step each round. With fewer than twelve steps rfind() ends at npos, as the first
  // step has no line break before it, and the whole text is taken.
  for (int step = 0; step < shown && begin != std::string::npos && begin > 0; ++step) {
    begin = said.rfind("\n> ", begin - 1);
  }
  std::istringstream lines(begin == std::string::npos ? said : said.substr(begin + 1));
  std::string text;
  int left = 80;
  for (std::string line; left > 0 && std::getline(lines, line);) {
    // Of a stack only what is ours: neither the libraries nor the player itself.
    if (line.starts_with("    #") && line.find("/src/") == std::string::npos) continue;
    text += line.substr(0, 300) + "\n";
    // Stack lines that were skipped above do not count towards the 80.
    --left;
  }
  return text;
}

}  // namespace kingdom
