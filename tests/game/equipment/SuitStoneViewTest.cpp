/*
 * Shows a page of suit stones and checks how two equal stones are joined into the next one. The
 * fixture makes the data and puts the page straight into the scene; a tap on a stone fills the
 * panel, and the button sends the request. Tests then give the answer or a refusal themselves, and
 * item changes arrive through a notification that may come before the answer.
 */
#include "game/equipment/SuitStoneView.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

/// Eleven stones, of which the player has 0 to 10. Each makes the next but the last.
class SuitStoneViewTest : public GameTest {
 protected:
  SuitStoneViewTest() {
    layouts["SuitStoneView"].size = Size{640, 476};
    layouts["SuitStoneCell"].size = Size{640, 125};
    layouts["SuitStoneCellCell"].size = Size{110, 125};
    // Without a size these two areas cannot take a tap.
    for (const char* area : {"m_subArea", "m_addArea"}) layouts["SelectLuaView"].places[area].size = Size{};
    Value items = Value::dictionary();
    Value rows = Value::dictionary();
    for (int i = 0; i <= 10; ++i) {
      const std::string id = std::to_string(430000 + i);
      items.set(id, {{"type", 43}, {"count", i}, {"uuid", "s" + std::to_string(i)}});
      rows.set(id, {{"para", "Tier " + std::to_string(i)}, {"para4", i}});
      // para1 names the stone that two of this one become. The last has none.
      if (i < 10) Value(rows[id]).set("para1", std::to_string(430001 + i));
    }
    game.data.set("items", items).set("rows", rows);
    fire("on_init_preEnterGame_data");
    show();
  }

  // Builds a new page, since the height available to it is handed over on creation.
  void show() {
    engine.scene().removeAllChildren();
    page = fire("on_createSuitStoneView", {{"height", 852}})["stoneView"].object<Node>();
    engine.scene().addChild(page);
  }
  bool canCompose() const { return std::dynamic_pointer_cast<Control>(player.find("m_composeBtn"))->isEnabled(); }
  // Reads as result=first+second, with nothing where a place is empty.
  std::string panel() const {
    return player.text("m_pTitleLabel") + "=" + player.text("m_s1TitleLabel") + "+" + player.text("m_s2TitleLabel");
  }

  Ref<Node> page;
};

TEST_F(SuitStoneViewTest, ThePanelShowsWhatTwoStonesBecome) {
  const struct {
    int stone;
    const char* panel;
    bool possible;
  } cases[] = {
      {0, "=+", false},
      {2, "Tier 3=Tier 2+Tier 2", true},
      {0, "Tier 3=Tier 2+Tier 2", true},
      {1, "Tier 2=Tier 1+", false},
      {10, "=Tier 10+Tier 10", false},
  };
  EXPECT_EQ(panel(), "=+");
  for (const auto& c : cases) {
    // The nodes count from 1 and the stones from 0. The steps build on each other: a stone the
    // player lacks only gives a hint and leaves the panel as it was, a single one fills one place,
    // and the last has no result even with ten at hand.
    player.tap("m_touchNode#" + std::to_string(c.stone + 1));
    EXPECT_EQ(panel(), c.panel) << c.stone;
    EXPECT_EQ(canCompose(), c.possible) << c.stone;
  }
  EXPECT_EQ(game.hints, (std::vector<std::string>{"190219", "190219"}));
  // The page is taken out without being destroyed, so its choice has to survive until it is added
  // again.
  page->removeFromParent(false);
  engine.scene().addChild(page);
  EXPECT_EQ(panel(), "=Tier 10+Tier 10");
  EXPECT_TRUE(player.find("m_markSpr")) << "the mark comes back with the page";
}

TEST_F(SuitStoneViewTest, StonesAreComposedInPairs) {
  player.tap("m_touchNode#8");
  player.tap("m_composeBtn");
  // Seven stones make three pairs, with one left over.
  EXPECT_EQ(player.text("m_numMaxText"), "/3");
  player.type("m_editNode", "2");
  player.tap("m_useBtn");
  EXPECT_EQ(lastSent(), json(R"({"uuid": "s7", "num": 2})"));
  EXPECT_FALSE(canCompose());
  player.tap("m_touchNode#8");
  EXPECT_FALSE(canCompose()) << "while the answer is due";
  refuse("item.compose.suitequipment.store", "E1");
  EXPECT_TRUE(canCompose());

  // Without a typed number all three pairs are used, so 7 - 6 = 1 stone remains.
  player.tap("m_composeBtn");
  player.tap("m_useBtn");
  Value(game.data["items"]["430007"]).set("count", 1);
  game.notifications.post("msg.tool.change");  // before the answer
  reply("item.compose.suitequipment.store");
  // The list follows the data at once, while the panel keeps both stones for a moment after the
  // answer.
  EXPECT_EQ(player.text("m_numLabel#8"), "1");
  EXPECT_EQ(panel(), "Tier 8=Tier 7+Tier 7");
  player.tick(2);
  EXPECT_EQ(panel(), "Tier 8=Tier 7+");
  EXPECT_FALSE(canCompose());

  Value(game.data["items"]["430007"]).set("count", 3);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_numLabel#8"), "3") << "two were in a gift pack";
  EXPECT_TRUE(canCompose());
}

TEST_F(SuitStoneViewTest, GiftPacksTakeTheirRoomFromThePage) {
  EXPECT_EQ(page->getContentSize(), (Size{640, 852}));
  fire("onPush_insertNewLibao", json(R"([{"id": "p1", "type": "3", "show_type": "58", "name": "Stones"}])"));
  // An open page is not expected to shrink. The new one is 852 - 115 = 737 high.
  show();
  EXPECT_EQ(page->getContentSize(), (Size{640, 737}));
}

}  // namespace
}  // namespace kingdom
