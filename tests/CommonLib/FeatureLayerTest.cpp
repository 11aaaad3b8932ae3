/*
 * Exercises the feature layer from the game's side: events, commands and their replies, screens,
 * and its start and end. Handlers registered at file scope leave marks in the event's dictionary
 * or throw, and the tests read the result. `Ask` writes what it hears into a log, which shows
 * which command got which reply. The `StartUp` tests build engine and layer by hand, while those
 * with a fixture find them ready.
 */
#include "CommonLib/FeatureLayer.h"

#include "CommonLib/LuaCmdController.h"
#include "CommonLib/LuaCommand.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/modules.h"
#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

// Each handler appends its own digit to "order", so the final text shows who ran and when. "1k2"
// means that this one came first and was given "k" as the key.
const HostEvent sharedMain{"test_shared", [](Value& data, const std::string& newKey) {
                             data.set("order", data["order"].text() + "1" + newKey);
                           }};
const DynamicEvent sharedLast{"test_shared", [](Value& data) { data.set("order", data["order"].text() + "2"); }};
// Writes before it throws: the mark shows that earlier changes stay, and a missing "after" that
// later handlers were skipped.
const HostEvent failing{"test_failing", [](Value& data, const std::string&) {
                          data.set("before", 1);
                          throw Error("broken handler");
                        }};
const DynamicEvent afterFailing{"test_failing", [](Value& data) { data.set("after", 1); }};
const StandInFunction twice{"test_twice", [](const Value& number) { return number.integer() * 2; }};

using FeatureLayerTest = GameTest;

TEST_F(FeatureLayerTest, DownloadedModulesHearOfAnEventLast) {
  EXPECT_EQ(fire("test_shared", Value::dictionary(), "k")["order"].text(), "1k2");
  // An event without handlers has to pass quietly.
  fire("nobody knows this");
  EXPECT_EQ(layer->call("test_twice", 21).integer(), 42);
}

TEST_F(FeatureLayerTest, AnErrorEndsOnlyItsCall) {
  const Value data = fire("test_failing");
  EXPECT_TRUE(data.has("before"));
  EXPECT_FALSE(data.has("after"));
  EXPECT_EQ(errors, std::vector<std::string>{"broken handler"});
  errors.clear();
  EXPECT_TRUE(fire("test_shared").has("order"));
}

TEST_F(FeatureLayerTest, PicturesInTextsAreAsWideAsTheGameHasThem) {
  game.pictures.add("coin.png", {40, 30});
  EXPECT_EQ(make<RichText>("<p coin.png>", 200)->getRuns().front().place.size, (Size{40, 30}));
}

TEST(StartUp, SeedIsTheSevenLowestDigitsInReverse) {
  // The last seven digits are 4712345, which read backwards give 5432174. Below, they are all
  // zero.
  EXPECT_EQ(randomSeed(1734712345), 5432174u);
  EXPECT_EQ(randomSeed(1730000000), 0u);
}

TEST_F(FeatureLayerTest, AFileInTheWritablePathTurnsDebuggingOn) {
  const TemporaryFolder folder;
  EXPECT_EQ(LUA_DEBUG, 0);
  // Debugging is decided while a layer is built, and a second layer beside the first is refused.
  // So the old one goes first and the file is in place before the new one starts.
  layer.reset();
  engine.files = Files(folder.path);
  ASSERT_TRUE(engine.files.write(folder.path + "/lua_debug_file_sign", ""));
  layer = std::make_unique<FeatureLayer>(game);
  EXPECT_EQ(LUA_DEBUG, 1);
}

TEST(StartUp, AFailedOneLeavesNothingBehind) {
  // Fails in the middle of the start, after the controller has been created. The layer's
  // destructor does not run after a failed constructor, so the start itself has to undo what it
  // did.
  struct Broken : Host {
    Value handle(const HostCall&) override {
      LuaCmdController::getInstance();
      throw Error("no game");
    }
    bool provides(std::string_view, std::string_view) const override { return false; }
  };
  printSink = [](const std::string&) {};
  Engine engine;
  {
    Broken game;
    EXPECT_THROW(FeatureLayer layer(game), Error);
  }
  printSink = nullptr;
  EXPECT_FALSE(LuaCmdController::exists());
  EXPECT_THROW(theHost(), Error);
  EXPECT_FALSE(engine.textById);
}

TEST_F(FeatureLayerTest, ASecondOneLeavesTheFirstAtWork) {
  EXPECT_THROW(FeatureLayer second(game), Error);
  EXPECT_TRUE(fire("test_shared").has("order"));
}

TEST(StartUp, NeedsAnEngine) {
  ReferenceHost game;
  EXPECT_THROW(FeatureLayer layer(game), Error);
}

TEST(Print, DumpsTablesEvenWhenTheyHoldThemselves) {
  std::string out;
  printSink = [&](const std::string& text) { out += text; };
  print_dump({{"a", 1}});
  EXPECT_EQ(out, "{\n\t\"a\" = 1,\n}\n");
  Value loop = Value::dictionary();
  // The dictionary now holds itself; the dump has to write "(itself)" instead of following it for
  // ever.
  loop.set("me", loop);
  print_dump(loop);
  print_dump({});
  // Debugging is off, so this adds nothing to the output, whereas `MyPrint` prints regardless of
  // the flag.
  Dprint("hidden");
  MyPrint("a", 1, Value());
  EXPECT_TRUE(out.ends_with("\"me\" = (itself),\n}\nnil\na\t1\tnil\n")) << out;
  // Breaks the circle, without which the dictionary would count itself as a user and never be
  // freed.
  loop.clear();
  printSink = nullptr;
}

// Commands of one name differ only by their mark, which goes into the log before the "n" of the
// reply or the word "refused".
class Ask : public LuaCommandBase {
 public:
  Ask(std::string name, std::string& log, std::string mark, bool inTurn = false)
      : LuaCommandBase(std::move(name)), log(log), mark(std::move(mark)), inTurn(inTurn) {}
  bool isSentInTurn() const override { return inTurn; }

 private:
  void succeeded(const Value& params) override { log += mark + params["n"].text() + " "; }
  void refused(const Value&) override { log += mark + "refused "; }
  std::string& log;
  std::string mark;
  bool inTurn;
};

class CommandTest : public GameTest {
 protected:
  // The reference made here ends with the statement, so the controller has to keep the command
  // until it is answered.
  void ask(const std::string& mark, bool inTurn = false) { make<Ask>("ask", log, mark, inTurn)->send(); }
  std::size_t pending() { return LuaCmdController::getInstance().getPendingCount(); }
  std::string log;
};

TEST_F(CommandTest, RepliesGoToTheNewestFirst) {
  // A command without a name is not sent at all.
  EXPECT_FALSE(make<Ask>("", log, "x")->send());
  ask("old");
  ask("new");
  fire("lua_cmd_back", {{"cmd", "other"}});
  reply("ask", {{"n", 1}});
  refuse("ask", "E17");
  // "new" took the first reply and "old" the refusal, so nobody is left for this one.
  fire("lua_cmd_back", {{"cmd", "ask"}, {"params", {{"n", 3}}}});
  EXPECT_EQ(log, "new1 oldrefused ");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E17"});
  EXPECT_EQ(pending(), 0u);
}

// Neither `succeeded` nor `refused` is called, as the empty log shows, yet the command no longer
// counts as pending.
TEST_F(CommandTest, AReplyWithoutParamsOnlyEndsTheCommand) {
  ask("x");
  fire("lua_cmd_back", {{"cmd", "ask"}});
  EXPECT_EQ(log, "");
  EXPECT_EQ(pending(), 0u);
}

TEST_F(CommandTest, WhoeverWaitsHearsOfEachEndingOnce) {
  const std::pair<const char*, Value> answers[] = {
      {"good", {{"n", 1}}}, {"refused", {{"errorCode", "E17"}}}, {"without parameters", {}}};
  for (const auto& [name, params] : answers) {
    const auto command = make<Ask>("ask", log, "x");
    int endings = 0;
    command->ended = [&] { ++endings; };
    command->send();
    reply("ask", params);
    // Long enough for the time limit to pass, which must not report a second ending after the
    // answer.
    player.tick(20);
    EXPECT_EQ(endings, 1) << name;
  }

  const auto lost = make<Ask>("ask", log, "late");
  int endings = 0;
  lost->ended = [&] { ++endings; };
  lost->send();
  // The limit lies between 14 and 16 seconds. When it passes, the waiting ends, but the command
  // still hears its late reply without ending again.
  player.tick(14);
  EXPECT_EQ(endings, 0);
  player.tick(2);
  EXPECT_EQ(endings, 1);
  reply("ask", {{"n", 7}});
  EXPECT_TRUE(log.ends_with("late7 "));
  EXPECT_EQ(endings, 1);

  // Sending that fails passes the error on and counts as an ending too, so whoever waits is not
  // left hanging.
  game.server.receiving = [](const auto&) { throw Error("no connection"); };
  EXPECT_THROW(lost->send(), Error);
  EXPECT_EQ(endings, 2);
  // The reply arrives inside `send()`, so the command must be known as pending before the game is
  // called.
  game.server.receiving = [&](const auto&) { reply("ask", {{"n", 8}}); };
  lost->send();
  EXPECT_TRUE(log.ends_with("late8 ")) << "an answer may come while the game still sends";
  EXPECT_EQ(endings, 3);
}

TEST_F(CommandTest, TheGameMayLogOutWhileACommandIsBeingSent) {
  // The purge empties the controller's list while `send()` is still at work on it, for both ways
  // of sending.
  game.server.receiving = [](const auto&) { LuaCmdController::purge(); };
  for (const bool inTurn : {false, true}) ask("x", inTurn);
  player.tick(2);
  EXPECT_EQ(pending(), 0u);
}

TEST_F(CommandTest, AHandlerMaySendAgainAndAPurgeForgets) {
  int answers = 0;
  const std::function<void(const Value&)> again = [&](const Value&) {
    // Sends a second command of the same name while the first reply is being handled. Ending the
    // first must not take the new one along, so one stays pending.
    if (++answers == 1) LuaCommand::create("list", again)->send();
  };
  LuaCommand::create("list", again)->send();
  reply("list");
  EXPECT_EQ(pending(), 1u);
  reply("list");
  EXPECT_EQ(answers, 2);
  ask("x");
  LuaCmdController::purge();
  fire("lua_cmd_back", {{"cmd", "ask"}});
  EXPECT_EQ(log, "");
}

/// Asks for page after page with the same command.
class Pages : public LuaCommandBase {
 public:
  // The parameter is set only once, so it has to outlast each sending.
  explicit Pages(bool inTurn) : LuaCommandBase("pages"), inTurn(inTurn) { putParam("list", "rank"); }
  bool isSentInTurn() const override { return inTurn; }
  int pages = 0;

 private:
  void succeeded(const Value&) override {
    // Pages 1 and 2 ask for the next one and page 3 stops, which makes three replies for one
    // command.
    if (++pages < 3) send();
  }
  bool inTurn;
};

TEST_F(CommandTest, ACommandMaySendItselfAgain) {
  for (const bool inTurn : {false, true}) {
    const auto command = make<Pages>(inTurn);
    command->send();
    for (int i = 0; i < 3; ++i) {
      EXPECT_EQ(asked("LuaController", "sendCMD")[1]["list"], Value("rank"));
      reply("pages");
    }
    EXPECT_EQ(command->pages, 3);
    EXPECT_EQ(pending(), 0u);
    // Once the command is not sent again, its parameters are let go.
    EXPECT_TRUE(command->getData().empty());
  }
}

TEST_F(CommandTest, WhatAHandlerSendsAfterAPurgeStaysPending) {
  LuaCommand::create("login", [&](const Value&) {
    // The purge runs inside the handling of a reply. What is sent after it belongs to the new
    // state and must not be swept away when that handling finishes.
    LuaCmdController::purge();
    ask("x");
  })->send();
  reply("login");
  EXPECT_EQ(pending(), 1u);
  reply("ask", {{"n", 1}});
  EXPECT_EQ(log, "x1 ");
}

TEST_F(CommandTest, WhatWaitedForItsTurnGoesWithThePlayerWhoLeaves) {
  const auto first = make<Ask>("ask", log, "x", true);
  bool hasEnded = false;
  // Runs when the first command ends, while "y" still waits for its turn. The purge has to drop
  // "y" before it is sent, so only one "ask" reaches the game.
  first->ended = [&] {
    hasEnded = true;
    fire("purge_controller");
  };
  first->send();
  ask("y", true);
  reply("ask");
  player.tick(20);
  EXPECT_TRUE(hasEnded);
  EXPECT_EQ(sent(), "ask");
}

TEST_F(CommandTest, ACallbackThatFailedHearsTheNextReply) {
  int calls = 0;
  LuaCommand::create("list", [&](const Value&) {
    // A callback that throws has not dealt with its reply, so the command stays pending and the
    // next reply calls it again.
    if (++calls == 1) throw Error("broken callback");
  })->send();
  reply("list");
  EXPECT_EQ(errors, std::vector<std::string>{"broken callback"});
  errors.clear();
  EXPECT_EQ(pending(), 1u);
  reply("list");
  EXPECT_EQ(calls, 2);
  EXPECT_EQ(pending(), 0u);
}

TEST_F(CommandTest, CommandsInTurnWaitForTheirForerunner) {
  ask("a", true);
  ask("b", true);
  ask("c", true);
  EXPECT_EQ(sent(), "ask");
  reply("ask", {{"n", 1}});
  EXPECT_EQ(sent(), "ask ask");
  // Its time limit frees the turn for "c". The next reply then goes to "c" as the newest, although
  // "b" is still open to a late one.
  engine.run(16);  // b is never answered
  EXPECT_EQ(sent(), "ask ask ask");
  reply("ask", {{"n", 3}});
  EXPECT_EQ(log, "a1 c3 ");
}

TEST_F(CommandTest, EveryAnswerCountsHoweverLateItComes) {
  ask("a", true);
  engine.run(16);
  // The limit of "a" has passed, so "b" is sent at once. Both are open now, and the newest is
  // answered first.
  ask("b", true);
  reply("ask", {{"n", 1}});
  reply("ask", {{"n", 2}});
  EXPECT_EQ(log, "b1 a2 ");
  EXPECT_EQ(pending(), 0u);
}

TEST_F(CommandTest, GenericCommandsOfOneNameAreEachAnswered) {
  const auto send = [&](const std::string& mark) {
    LuaCommand::create("list", [this, mark](const Value& params) { log += mark + params["n"].text() + " "; })->send();
  };
  send("a");
  send("b");
  // An empty error code is no refusal; the callback gets these parameters like any others.
  reply("list", {{"n", 1}, {"errorCode", ""}});
  reply("list", {{"n", 2}});
  EXPECT_EQ(log, "b1 a2 ");
}

struct Sample : PopupView {
  explicit Sample(const Value& order) : order(order) {}
  // Without "fails" the order reads as false and the view is set up. Giving up makes `openPanel`
  // return null.
  void build() override { order["fails"].flag() ? giveUp() : void(init()); }
  Value order;
};
const RegisterScreen<Sample> sample{"test.Sample"};

TEST_F(FeatureLayerTest, ScreensOpenByPath) {
  EXPECT_TRUE(isModuleLoaded("test.Sample"));
  const auto first = openWindow("test.Sample", {{"id", 7}});
  ASSERT_TRUE(first);
  EXPECT_TRUE(first->isRunning());
  EXPECT_NE(openPanel("test.Sample"), first);
  EXPECT_FALSE(openPanel("test.Sample", {{"fails", true}}));
  EXPECT_FALSE(openPanel("test.Missing"));
  // The view that gave up and the unknown path have left no popup behind.
  EXPECT_EQ(game.popups.size(), 2u);
}

/// A manager with a function during which the game logs out.
struct Traveller : Singleton<Traveller> {
  // With 23 characters it is longer than what common string types store in place, so it has memory
  // of its own that would go with the manager.
  std::string home = "a far and quiet village";
  std::string leave() {
    // Purges the manager while its own function is running. It must live on until `leave()` has
    // returned, because `home` is read after this.
    engine().guarded(&Traveller::purge);
    return home;
  }
};

TEST_F(FeatureLayerTest, AManagerEndsWhatItDoesWhenTheGameLogsOutMeanwhile) {
  std::string home;
  engine.guarded([&] { home = Traveller::getInstance().leave(); });
  EXPECT_EQ(home, "a far and quiet village");
  EXPECT_FALSE(Traveller::exists());
}

}  // namespace
}  // namespace kingdom
