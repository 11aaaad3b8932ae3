/*
 * Checks which settings a player gets, in which order, and what turning one does to the stored
 * defaults, the server and the rest of the game. The fixture prepares clock, player and cell
 * layout; open() shows the window, turn() taps the switch in the row with a given title and isOn()
 * reads its knob. Switches backed by the server move at once and go back if the server refuses.
 * Data that decides about the rows has to be set before open().
 */
#include "GameFixture.h"
#include "game/setting/innerSettings.h"

namespace kingdom {
namespace {

class InnerSettingViewTest : public GameTest {
 protected:
  InnerSettingViewTest() {
    // The SVIP test relies on this time: its vipEndTime of 1001 is still ahead at the start.
    game.clocks.set(1000);
    game.data.set("player", {{"uid", "7"}});
    // Rows are 200 high, so even the longest list of 20 settings needs 4000 and fits into 5000
    // without scrolling.
    place("InnerSettingView_lua", "m_listContainer", {0, 0}, {640, 5000});
    auto& cell = layouts["InnerSettingCell_lua"];
    cell.size = Size{640, 200};
    for (const char* name :
         {"m_11touchBtnBg", "m_12touchBtnBg", "m_soundOnSpr", "m_soundOffSpr", "m_musicOnSpr", "m_musicOffSpr"})
      cell.places[name].parent = "m_nodeType1";
    for (const char* name : {"m_2desText", "m_2touchBtnBg"}) cell.places[name].parent = "m_nodeType2";
    for (const char* name : {"m_3desText", "m_dbCleanBtn"}) cell.places[name].parent = "m_nodeType3";
    place("InnerSettingCell_lua", "m_11touchBtnBg", {300, 100}, {100, 40});
    place("InnerSettingCell_lua", "m_12touchBtnBg", {300, 20}, {100, 40});
    place("InnerSettingCell_lua", "m_2touchBtnBg", {300, 20}, {100, 40});
  }
  /// All rows are on the screen.
  void open() {
    fire("onOpen_InnerSettingView");
    // Shrinks the 5000 high list to 850, so that turn() can reach the far rows without a drag.
    game.popups.top()->setScale(0.17);
  }
  // Finds the row through its title, so the title must be on the screen. Grounds and knobs have
  // the same names in every row and are therefore searched for below this parent.
  Ref<Node> row(const char* title) { return refTo(*player.find(title)->getParent()); }
  void turn(const char* title, const char* ground = "m_2touchBtnBg") {
    // The point is the middle of a ground of 100 by 40, and converting it to world space takes the
    // scale set in open() into account.
    player.tapAt(row(title)->find(ground)->convertToWorldSpace({50, 20}));
  }
  // A knob stands right of zero when its switch is on.
  bool isOn(const char* title, const char* knob = "m_2touchBtn") { return row(title)->find(knob)->getPositionX() > 0; }
  // Asks for the settings anew at each call and needs no window, so a test can change the game's
  // data between two calls.
  std::string types() {
    std::string all;
    for (const auto& setting : innerSettings()) all += (all.empty() ? "" : " ") + std::to_string(setting.type);
    return all;
  }
};

TEST_F(InnerSettingViewTest, ThePlayerSeesWhatAppliesToHim) {
  EXPECT_EQ(types(), "0 1 2 4 9 5 6 10 7 15 16 19 20");
  game.data = json(R"({
    "player": {"analyticID": "cn1", "officer": "216000", "SVIPLevel": 3},
    "choices": {"sharesTasks": true},
    "testFeatures": {"Npc_princess": true, "DailyBoxTip": true},
    "rows": {"7012": {"automatic": "1"}},
    "switches": {"setting_3d": true}
  })");
  EXPECT_EQ(types(), "0 1 2 4 9 5 6 10 3 7 8 12 13 14 15 16 17 18 19 20");
  // 216000 brings setting 18, while the number just below it and 216009 do not.
  for (const char* officer : {"215999", "216009"}) {
    Value(game.data["player"]).set("officer", officer);
    // The blanks make 18 match as a whole entry; this works because 19 and 20 follow it in the
    // list.
    EXPECT_EQ(types().find(" 18 "), std::string::npos) << officer;
  }
}

TEST_F(InnerSettingViewTest, SoundsAndMusicAreSwitchedApart) {
  engine.platform = Platform::Android;
  open();
  turn("101341", "m_12touchBtnBg");
  EXPECT_TRUE(isOn("101341", "m_11touchBtn"));
  EXPECT_FALSE(isOn("101341", "m_12touchBtn"));
  EXPECT_EQ(game.callsOf("SoundController", "stopAllMusic").size(), 1u);
  EXPECT_EQ(asked("CCCommonUtilsForLua", "callChatServericeFunByID"), json("[1]"));
  // Turning the music on again has to start it as well, here with the city's tune, and not just
  // store the choice.
  turn("101341", "m_12touchBtnBg");
  EXPECT_EQ(asked("SoundController", "playBGMusic"), json(R"(["city"])"));
  turn("101341", "m_11touchBtnBg");
  EXPECT_FALSE(engine.defaults.getBoolForKey("isEffectOn", true));
  EXPECT_TRUE(engine.defaults.getBoolForKey("isBGMusicOn"));
  // One hint for each of the three turns, in their order: music off, music on, sounds off.
  EXPECT_EQ(game.hints, (std::vector<std::string>{"101345", "101348", "101346"}));
}

TEST_F(InnerSettingViewTest, TheServerHasTheLastWord) {
  open();
  turn("113852");
  EXPECT_EQ(lastSent(), json(R"({"set": 1})"));
  // The knob has moved although no answer has come yet.
  EXPECT_TRUE(isOn("113852"));
  refuse("colorblind.set", "E7");
  EXPECT_FALSE(isOn("113852"));
  turn("113852");
  // The answer decides, not the wish: a show of 2 leaves the record off although the switch was
  // turned on.
  reply("colorblind.set", {{"show", 2}});
  EXPECT_FALSE(game.data["player"]["isDaltonOn"].flag());
  turn("200000");
  // An answer without show tells no new state, so the chat is not informed. The later one with
  // show as the text 1 does inform it.
  reply("banner.set", {{"done", 1}});
  EXPECT_EQ(game.callsOf("CCCommonUtilsForLua", "callChatServericeFunByID").size(), 0u);
  turn("200000");
  reply("banner.set", {{"show", "1"}});
  EXPECT_EQ(asked("CCCommonUtilsForLua", "callChatServericeFunByID"), json("[3]"));
  game.popups.removeAll();
  // A new window takes its knobs from the game's record, which shows that the answers were stored
  // and not just drawn.
  open();
  EXPECT_FALSE(isOn("113852"));
  EXPECT_TRUE(isOn("200000"));
}

TEST_F(InnerSettingViewTest, OnlyWhatIsRefusedTurnsBack) {
  open();
  for (const char* setting : {"113800", "200000", "113852"}) turn(setting);
  // Three requests are open at the same time. An empty answer counts as consent, and the refusal
  // of one must not touch the knobs of the other two.
  reply("equip.show");
  refuse("colorblind.set", "E7");
  EXPECT_FALSE(isOn("113852"));
  EXPECT_TRUE(isOn("113800")) << "accepted, though the game's record doesn't tell";
  EXPECT_TRUE(isOn("200000")) << "not answered yet";
}

TEST_F(InnerSettingViewTest, OnlyASvipReceivesByItself) {
  game.data.set("rows", json(R"({"7010": {"automatic": "1"}})"));
  game.data.set("player", {{"SVIPLevel", 1}, {"vipEndTime", 1001}}).set("toolController", Value::dictionary());
  open();
  turn("137617");
  EXPECT_EQ(asked("ToolController", "startSetSvipReceiveRes"), json("[1]"));
  // Two seconds take the clock from 1000 past the end at 1001. The next turn then changes nothing:
  // the knob stays on and no second call is made.
  player.tick(2);
  turn("137617");
  EXPECT_TRUE(isOn("137617"));
  EXPECT_EQ(game.callsOf("ToolController", "startSetSvipReceiveRes").size(), 1u);
}

TEST_F(InnerSettingViewTest, TenTurnsOpenAHiddenDoor) {
  game.data.set("testFeatures", {{"Npc_princess", true}});
  open();
  const auto isCounting = [&] { return engine.defaults.getBoolForKey("DISPLAYSTATS"); };
  // Nineteen turns contain ten odd ones (1, 3 to 19), and the twenty that follow end at turn 39
  // with ten more. The numbers fit a count of every second turn, which switches the display at ten
  // and starts over.
  for (int i = 1; i < 20; ++i) turn("101461");
  EXPECT_TRUE(isCounting());
  for (int i = 0; i < 20; ++i) turn("101461");
  EXPECT_FALSE(isCounting());
  for (int i = 0; i < 20; ++i) turn("106214");
  EXPECT_EQ(game.callsOf("UIComponent", "UIHide").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(InnerSettingViewTest, TheChatForgetsWhenThePlayerAgrees) {
  open();
  player.tap("132127");
  EXPECT_EQ(question(), "132129");
  game.dialogs.answer(false);
  player.tap("132127");
  game.dialogs.answer(true);
  // A single call in the whole list shows that the first dialog, answered with no, had no effect.
  EXPECT_EQ(game.callsOf("CCCommonUtilsForLua", "callChatServericeFunByID"), std::vector<Value>{json("[2]")});
}

TEST_F(InnerSettingViewTest, TheGameAsksForWhatIsWrittenAboutACelebrity) {
  layer->call("supermanDesGetCommand.send", 12, 3);
  // The uid is given as a number but goes out as text, while the server's id stays a number.
  EXPECT_EQ(lastSent(), json(R"({"uid": "12", "serverId": 3})"));
  reply("celebrity.desc.get", {{"description", "Brave"}});
  EXPECT_EQ(posted("msg_change_superman_tip"), json(R"(["Brave"])"));
  layer->call("supermanDesSaveCommand.send", "Kind");
  EXPECT_EQ(lastSent(), json(R"({"description": "Kind"})"));
}

}  // namespace
}  // namespace kingdom
