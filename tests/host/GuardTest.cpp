/*
 * Checks what happens when code that the engine calls back goes wrong. Callbacks of dialogs,
 * observers, handlers and guarded blocks throw on purpose, and the tests then read the collected
 * errors to see that the rest of the work went on. The last test also follows the wording of those
 * errors, which name the host call made just before.
 */
#include <thread>

#include "CommonLib/Singleton.h"
#include "GameFixture.h"
#include "screen/Observer.h"

namespace kingdom {
namespace {

class GuardTest : public GameTest {
 protected:
  /// Those since the last time.
  std::vector<std::string> takeErrors() { return std::exchange(errors, {}); }
  using Errors = std::vector<std::string>;
};

TEST_F(GuardTest, WhatTheGameCallsBackFailsInTheLayer) {
  YesNoDialog::show("go?", [] { throw Error("no way"); });
  // This dialog is shown last and is answered first. Its thrown 7 has no message to report, and
  // its close callback still runs after that failure, so two errors arrive in this order.
  const Value dialog = YesNoDialog::show("stay?", [] { throw 7; });
  dialog.call("setCloseCallback", [] { throw Error("can't close"); });
  EXPECT_TRUE(game.dialogs.answer(true));
  EXPECT_EQ(takeErrors(), (Errors{"something that is no std::exception was thrown", "can't close"}));
  EXPECT_TRUE(game.dialogs.answer(true));
  EXPECT_EQ(takeErrors(), Errors{"no way"});
}

TEST_F(GuardTest, AnObserverThatFailsKeepsNobodyFromTheNews) {
  std::string heard;
  const auto observe = [&](std::function<void(const Value&)> hear) {
    engine.scene().addChild(make<Observer>("news", std::move(hear)));
  };
  // The failing observer is added first, so the second one hears "peace" only if the exception
  // stops at the first.
  observe([](const Value&) { throw Error("deaf"); });
  observe([&](const Value& object) { heard = object.text(); });
  CCSafeNotificationCenter::postNotification("news", "peace");
  EXPECT_EQ(heard, "peace");
  EXPECT_EQ(takeErrors(), Errors{"deaf"});
}

struct Diary : Singleton<Diary> {
  // The text is too long for the usual small-string buffer and lives in its own heap block, so
  // reading it after an early destruction would touch freed memory.
  std::string page = "what the player did today, in more than a few words";
};
const HostEvent playerLeaves{"test_player_leaves", [](Value&, const std::string&) { Diary::purge(); }};

TEST_F(GuardTest, AManagerStaysUntilItsFunctionHasReturned) {
  std::string read;
  const int handler = luaRegisterHandler([&] {
    const Diary& diary = Diary::getInstance();
    // The event purges Diary in the middle of the handler. The instance is no longer registered at
    // once, yet the reference above must stay readable until the handler returns.
    layer->onFireEvent("test_player_leaves");
    EXPECT_FALSE(Diary::exists());
    read = diary.page;
  });
  callHandler(handler, {});
  luaUnregisterHandler(handler);
  EXPECT_EQ(read, Diary().page);
}

TEST_F(GuardTest, ErrorsTellWhereTheyComeFrom) {
  const int handler = luaRegisterHandler([] { host("GlobalData").call("getTimeStamp").call("update"); });
  callHandler(handler, {});
  // The join comes before the handler is unregistered, so the other thread still finds it.
  std::thread([&] { callHandler(handler, {}); }).join();
  luaUnregisterHandler(handler);
  game.data.set("player", {{"harbour", Value{{"ships", 2}}}});
  engine.guarded([] { host("GlobalData").call("shared").getProperty("harbour").call("update"); });
  engine.guarded([&] { engine.scene().addChild(host("CCLoadSprite").call("getSF", ".png").object<Node>()); });
  EXPECT_EQ(takeErrors(), (Errors{"\"update\" called on no object; the game was asked last for GlobalData getTimeStamp",
                                  "called from another thread than the engine's",
                                  "\"update\" called on no object; the game was asked last for GlobalData harbour",
                                  "no child to add; the game was asked last for CCLoadSprite getSF"}));
  fire("open_sesame");
  push("push.sesame");
  EXPECT_EQ(printedText, "nobody hears the event \"open_sesame\"\nnobody hears the push \"push.sesame\"\n");
}

}  // namespace
}  // namespace kingdom
