/*
 * Checks the window of a single troop or trap: the values it shows, its abilities and the panel in
 * which units are dismissed. A dismissal runs from a chosen number through a question to
 * army.fire, and the server's answer tells how many are left. Until that answer comes no further
 * dismissal can be confirmed. The tests change the army's free count in between, because the
 * window must follow it.
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "engine/Label.h"

namespace kingdom {
namespace {

class SoldierInfoViewTest : public GameTest {
 protected:
  SoldierInfoViewTest() {
    game.data = json(R"({
      "armies": {"107000": {"armyId": "107000", "name": "Swordsmen", "free": 1200, "isArmy": true, "power": 12.34,
        "attack": 12345, "range": 25, "upkeep": 0.5, "load": 7,
        "abilities": [{"icon": "shield", "title": "Shield wall", "text": "Holds."}, {}, {"icon": "march"}]}},
      "traps": {"107900": {"armyId": "107900", "free": 0, "range": 5}}
    })");
    // The positions matter for taps beside things. The window covers y from 200 to 700 and the
    // panel x from 100 to 500 and y from 300 to 600, so a tap at 600, 250 misses the panel alone
    // and one at 600, 100 misses both.
    auto& layout = layouts["SoldierInfoView_lua"];
    layout.places["m_touchNode"] = {Point{0, 200}, Size{640, 500}};
    layout.places["m_jieguNode"] = {Point{}, Size{640, 960}};
    layout.places["m_jieguSp"] = {Point{0, 210}, Size{60, 60}};
    layout.places["m_bgColorLayerS"] = {Point{100, 300}, Size{400, 300}};
    layout.places["m_editBoxNode"] = {Point{110, 310}, Size{100, 30}};
    layout.places["m_sliderContainer"] = {Point{110, 350}, Size{300, 30}};
  }
  void open(const char* id, std::int64_t building) {
    fire("onOpen_SoldierInfoView",
         {{"m_info", host("GlobalData").call("getArmyInfoById", id)}, {"m_buildingId", building}});
  }
  bool isShown(const char* node) { return player.front()->find(node)->isVisible(); }
  bool isOn(const char* button) {
    return std::dynamic_pointer_cast<Control>(player.front()->find(button))->isEnabled();
  }
  // Finds the middle of the picture on the screen and taps there, as a finger would, instead of
  // tapping a control by name.
  void press(const char* picture) {
    const auto node = player.find(picture);
    player.tapAt(node->convertToWorldSpace({node->getContentSize().width / 2, node->getContentSize().height / 2}));
  }
};

TEST_F(SoldierInfoViewTest, TheValuesOfATroopAndItsAbilities) {
  open("107000", 423000001);
  // Values are shortened in different ways: power keeps one decimal, upkeep two, and a range of 25
  // reads 2. A trap's range of 5 reads 1 and not 0.
  const std::pair<const char*, const char*> shown[] = {{"m_fightValue", "12.3"}, {"m_attackValue", "12,345"},
                                                       {"m_rangeValue", "2"},    {"m_upkeepValue", "0.50"},
                                                       {"m_weihtValue", "7"},    {"m_numValue", "1,200"}};
  for (const auto& [label, text] : shown) EXPECT_EQ(player.text(label), text) << label;
  EXPECT_TRUE(isShown("m_infoBtn0"));
  // The second ability is empty, so its button stays hidden.
  EXPECT_FALSE(isShown("m_infoBtn1"));
  player.tap("m_infoBtn0");
  EXPECT_EQ(player.text("m_msgLabel"), "Holds.");
  EXPECT_FALSE(isShown("m_msgnext"));
}

TEST_F(SoldierInfoViewTest, ThePlayerDismissesAsManyAsWereAgreedTo) {
  open("107000", 423000001);
  press("m_jieguSp");
  EXPECT_TRUE(isShown("m_jieguNode"));
  EXPECT_FALSE(isOn("m_infoBtn0"));
  EXPECT_FALSE(isOn("m_okBtn"));
  // The letter is dropped, which leaves 1100, and m_addBtn makes it 1101, within the 1200 that are
  // free.
  player.type("m_editBoxNode", "1a100");
  EXPECT_EQ(player.text("m_editBoxNode"), "");
  player.tap("m_addBtn");
  player.tap("m_okBtn");
  EXPECT_FALSE(isShown("m_jieguNode"));
  // Closing the panel sends nothing yet; the command waits for the player's answer to the
  // question.
  EXPECT_EQ(sent(), "");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "107000", "num": 1101})"));
  press("m_jieguSp");
  player.tap("m_addBtn");
  EXPECT_FALSE(isOn("m_okBtn")) << "nobody knows yet how many are left";
  player.tap("m_subBtn");
  reply("army.fire", json(R"({"id": "107000", "free": 99})"));
  EXPECT_EQ(player.text("m_numValue"), "99");
  EXPECT_FALSE(isOn("m_okBtn"));

  press("m_jieguSp");
  player.type("m_editBoxNode", "99");
  player.tap("m_okBtn");
  // The number is held against the free count again after the player agrees: 99 were chosen, 40
  // are left, so 40 are sent.
  Value(game.data["armies"]["107000"]).set("free", 40);  // the others march
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "107000", "num": 40})"));
}

TEST_F(SoldierInfoViewTest, ThoseWhoLeftWhileAPanelCoveredTheWindowAreGone) {
  open("107000", 423000001);
  openPanel("game.sample.SampleMainView");
  Value(game.data["armies"]["107000"]).set("free", 5);
  // Posted while the window is covered, so the new count has to be seen when the window comes
  // back.
  game.notifications.post("armyNumChange");
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_numValue"), "5");
}

TEST_F(SoldierInfoViewTest, ATrapHasFewerValuesAndNoneCanBeDismissedWhenThereAreNone) {
  open("107900", 416000001);
  EXPECT_FALSE(isShown("m_upkeepNode"));
  EXPECT_EQ(player.text("m_rangeValue"), "1");
  press("m_jieguSp");
  player.tap("m_addBtn");
  // With a free count of 0 the button cannot raise the number, and there is nothing to confirm.
  EXPECT_FALSE(isOn("m_okBtn"));
  player.tapAt({600, 250});  // beside the panel
  EXPECT_FALSE(isShown("m_jieguNode"));
  player.tapAt({600, 100});  // beside the window
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("CCLoadSprite", "doResourceByCommonIndex"), json("[510, false, false]")) << "its pictures";
}

}  // namespace
}  // namespace kingdom
