/*
 * Checks the dialog that renames a dragon (type 1) or a miracle (type 2). A typed name is first
 * judged locally, then after a short pause checked for being taken, and only a name found free
 * enables the OK button. Confirming asks about the price, and the answer starts the renaming,
 * during which no other name can be paid for. Dragons are checked and renamed through
 * DragonController, miracles through server commands that the tests answer themselves.
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class CommonChangeNameViewTest : public GameTest {
 protected:
  CommonChangeNameViewTest() {
    game.data = json(R"({"items": {"200021": {"price": 50}}, "player": {"gold": 50}, "takenNames": {"Smaug": true},
                         "login": {"userPetDragonList": [{"uuid": "d1", "nickName": "Ember"}]}})");
    // The dragon's present name has to be loaded before a dialog opens.
    fire("on_init_data", game.data["login"]);
  }
  void open(int type = 1, Value target = "d1") {
    fire("onOpen_CommonChangeNameView", {{"changeType", type}, {"target", target}, {"targetNowName", "Ember"}});
  }
  bool isReady() { return std::dynamic_pointer_cast<ControlButton>(player.find("m_okBtn"))->isEnabled(); }
  std::string message() {
    const auto label = std::dynamic_pointer_cast<Label>(player.find("m_msgLabel"));
    // The colour is part of the result, as red marks a refused name.
    return label->getString() + (label->getColor() == colors::red ? " red" : "");
  }
  std::size_t checks() { return game.callsOf("DragonController", "checkDragonNickName").size(); }
};

TEST_F(CommonChangeNameViewTest, NamesAreJudged) {
  open();
  const struct {
    const char* name;
    const char* message;
    std::size_t checks;
  } cases[] = {{"ab", "105223 red", 1},          {"Ember", "164584 red", 0}, {"Smaug", "105251 red", 1},
               {"Fafnir", "164571", 1},          {"", "164571", 1},          {"ääääääääää", "113988 red", 1},
               {"sixteen letters.", "164571", 1}};
  for (const auto& [name, expected, expectedChecks] : cases) {
    const std::size_t before = checks();
    player.type("m_nameNode", name);
    player.tick(1.3);
    // The same name is typed again, and the verdict must still hold right after it.
    player.type("m_nameNode", name);
    EXPECT_EQ(message(), expected) << name;
    // The size test merely sorts out the empty name, which shares its message with the good ones;
    // it is no lower limit, since Tower with 5 letters is accepted further down.
    EXPECT_EQ(isReady(), std::string_view(name).size() > 5 && std::string_view(expected) == "164571") << name;
    EXPECT_EQ(checks() - before, expectedChecks) << name;
  }
  player.tick(1);
  EXPECT_EQ(message(), "106058");
  EXPECT_TRUE(isReady());
}

TEST_F(CommonChangeNameViewTest, OnlyTheNameThatWasFoundFreeIsPaidFor) {
  open();
  player.type("m_nameNode", "Fafnir");
  player.tick(1.5);
  ASSERT_TRUE(isReady());
  // Another panel covers the dialog; when it is gone the earlier check no longer counts and the
  // name has to be checked anew.
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  EXPECT_FALSE(isReady()) << "who knows what has become of it";
  player.tick(1.5);
  ASSERT_TRUE(isReady());
  player.type("m_nameNode", "Smaug");
  EXPECT_FALSE(isReady());
  // Fafnir is still remembered as free, so it is ready at once, without a tick.
  player.type("m_nameNode", "Fafnir");
  EXPECT_TRUE(isReady());

  player.tapAt(player.find("m_checkBox")->convertToWorldSpace({5, 5}));
  player.tap("m_okBtn");
  EXPECT_EQ(question(), "105219(50)");
  // The gold drops to 49 between question and answer, so the price of 50 must be compared again on
  // confirming.
  Value(game.data["player"]).set("gold", 49);
  game.dialogs.answer(true);
  EXPECT_EQ(game.callsOf("YesNoDialog", "gotoPayTips").size(), 1u);

  Value(game.data["player"]).set("gold", 50);
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  // Typing even the same name must not enable the button while the renaming runs.
  player.type("m_nameNode", "Fafnir");
  EXPECT_FALSE(isReady()) << "it is being paid for";
  player.tick(1);
  EXPECT_EQ(asked("DragonController", "dragonChangeNickName"), json(R"(["d1", "Fafnir", false])"));
  EXPECT_EQ(game.hints, std::vector<std::string>{"105227"});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(CommonChangeNameViewTest, ALateAnswerIsNotTakenForThatToTheNextDialog) {
  open();
  // This dialog has asked for no renaming, so the notice must neither close it nor bring a hint.
  game.notifications.post("msg_nickname_changed");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_TRUE(game.hints.empty());
}

TEST_F(CommonChangeNameViewTest, AMiracleIsRenamedWithoutSharing) {
  open(2, 7);
  EXPECT_FALSE(game.popups.top()->find("m_finishShareNode")->isVisible());
  player.type("m_nameNode", "Tower");
  // Within 15 seconds one check is sent and awaited; by 17 it is given up and sent again.
  player.tick(15);
  EXPECT_EQ(sent(), "pvp.kingdom.miracle.name.check");
  player.tick(2);
  EXPECT_EQ(sent(), "pvp.kingdom.miracle.name.check pvp.kingdom.miracle.name.check") << "no answer has come";
  reply("pvp.kingdom.miracle.name.check", {{"exist", 0}});
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"nickName": "Tower", "worldid": 7})"));
  EXPECT_FALSE(isReady());
  player.type("m_nameNode", "Fort");
  player.tick(1.5);
  // Fort is free, yet the renaming to Tower is still unanswered and keeps the button disabled.
  reply("pvp.kingdom.miracle.name.check", {{"exist", 0}});
  EXPECT_FALSE(isReady()) << "one name at a time is paid for";
  refuse("pvp.kingdom.miracle.name.set", "E1");
  player.type("m_nameNode", "Castle");
  player.tick(1.5);
  reply("pvp.kingdom.miracle.name.check", {{"exist", 0}});
  EXPECT_TRUE(isReady()) << "another name is free to give";
  const auto kept = game.popups.top();  // as a game may do until the end of the frame
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  reply("pvp.kingdom.miracle.name.set");
  player.tick(1);
  // The held reference keeps the closed dialog alive through another tick, and success must still
  // be announced just once.
  EXPECT_EQ(std::ranges::count(game.hints, "105227"), 1);
}

}  // namespace
}  // namespace kingdom
