/*
 * Drives the dialogs that ask for a count through the simulated player and checks what they send
 * once confirmed. Each test opens a dialog with an order in JSON, types or steps a count, taps the
 * use button and reads either the message posted under the order's own name or the last server
 * request. An open popup stands for a choice that was not accepted, so the tests check the popup
 * count along with the messages.
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

/// The windows that ask how many of an item.
class CountViewTest : public GameTest {
 protected:
  // Item 77 is owned nine times and has the uuid u77. Its name, Sword, is itself a key in the
  // texts and yields "Sword {0}", so a title can go through two rounds of filling in.
  CountViewTest() {
    game.data = json(R"({
      "items": {"77": {"uuid": "u77", "count": 9}},
      "rows": {"77": {"name": "Sword", "para": "sharp", "description": "Cuts", "icon": "sword.png"}},
      "texts": {"190401": "{0} of {1}", "104955": "Use {0}", "221006": "Draw {0}", "Sword": "Sword {0}"}})");
  }
  // A failed ASSERT_TRUE ends only this helper, not the test that called it.
  void open(const std::string& name, const char* arguments) {
    window = openWindow("game.CommonPopup." + name, json(arguments));
    ASSERT_TRUE(window);
  }
  // Counts whatever popups are open, so a test that opens several dialogs in turn must close each
  // before the next.
  bool isOpen() const { return game.popups.size() > 0; }

  Ref<PopupView> window;
};

TEST_F(CountViewTest, TheBuyDialogPostsTheChosenCountOnce) {
  auto& layout = layouts["StoreBuyConfirmDialogForLua"];
  layout.places["m_costNode"].missing = true;  // only the currency's picture is left out
  open("StoreBuyConfirmDialogForLua",
       R"({"itemId": 77, "id": 5, "maxNum": 20, "singlePoint": 150, "moneyIcon": "coin.png", "messagePosted": "buy"})");
  EXPECT_EQ(player.text("m_titleLabel"), "Cuts");
  EXPECT_FALSE(window->find("node_originCost")->isVisible());
  EXPECT_EQ(window->find("m_nodeIcon")->getChildren().size(), 1u);
  EXPECT_EQ(player.text("m_costNum"), "150");
  // The typed 11 and one step up make 12, and 12 times the single price of 150 gives the 1,800
  // expected below.
  player.type("m_editNode", "11");
  player.tap("m_addBtn");
  EXPECT_EQ(player.text("m_costNum"), "1,800");
  player.tap("m_useBtn");
  // The whole list of messages is compared, so a second posting would fail here. The numeric id 5
  // of the order comes back as text.
  EXPECT_EQ(posted("buy"), json(R"([{"count": 12, "shopId": "5"}])"));
  EXPECT_FALSE(isOpen());
}

TEST_F(CountViewTest, WithNothingToChooseNothingIsConfirmed) {
  for (const char* name : {"StoreBuyConfirmDialogForLua", "UseItemSelectView", "ToolNumSelectView"}) {
    // A maximum of -1 leaves no valid count, so neither typing nor stepping may make the use
    // button work.
    open(name, R"({"itemId": "77", "maxNum": -1, "singlePoint": 150, "useType": 4, "messagePosted": "sent"})");
    player.type("m_editNode", "3");
    player.tap("m_addBtn");
    player.tap("m_useBtn");
    EXPECT_TRUE(isOpen()) << name;
    EXPECT_EQ(posted("sent").size(), 0u) << name;
    // Each round must leave no popup behind, or isOpen would be true in the next one because of an
    // old dialog.
    window->closeSelf();
  }
}

TEST_F(CountViewTest, ATouchBesideThePanelGivesUp) {
  for (const char* name : {"StoreBuyConfirmDialogForLua", "UseItemSelectView", "ToolNumSelectForLua"}) {
    auto& layout = layouts[name];
    // All three nodes get a height of 500, so the tap at 450 falls on the panel and the one at 600
    // beside it, whichever of them a dialog measures.
    for (const char* node : {"m_touchNode", "m_editNode", "m_barNode"}) layout.places[node].size = Size{640, 500};
    // Here the layout and the screen have different names: the layout is set up as
    // ToolNumSelectForLua, but the window is opened as ToolNumSelectView.
    const std::string screen = std::string(name) == "ToolNumSelectForLua" ? "ToolNumSelectView" : name;
    open(screen, R"({"itemId": "77", "maxNum": 7, "useType": 4, "messagePosted": "sent"})");
    player.tapAt({300, 450});
    EXPECT_TRUE(isOpen()) << name;
    player.tapAt({300, 600});
    EXPECT_FALSE(isOpen()) << name;
  }
  EXPECT_EQ(posted("sent").size(), 0u);
}

TEST_F(CountViewTest, AGiftItemIsUsedSeveralTimes) {
  open("UseItemSelectView", R"({"itemId": 77, "maxNum": 7, "messagePosted": "use"})");
  // The name is put into "Use {0}" with its own placeholder still unfilled, hence the "{0}" left
  // at the end.
  EXPECT_EQ(player.text("m_infoLabel"), "Use Sword {0}");
  EXPECT_EQ(player.text("m_numMaxText"), "/7");
  EXPECT_EQ(player.text("m_useBtn"), "169631");
  // The typed 9 is cut to the maximum of 7, and one step down gives the 6 that is posted.
  player.type("m_editNode", "9");
  player.tap("m_subBtn");
  player.tap("m_useBtn");
  EXPECT_EQ(posted("use"), json(R"([{"id": "77", "num": 6}])"));
  EXPECT_FALSE(isOpen());
}

TEST_F(CountViewTest, TitlesFollowThePurpose) {
  // In the first case the item's para fills the placeholder in its name. In the third the title
  // counts along: 1 times 10 of 300 at first, then 4 times 10. The last title has no text and
  // appears as its bare key.
  const struct {
    const char* order;
    const char* title;
    const char* afterTyping4;
  } cases[] = {
      {R"({"useType": 1})", "Use Sword sharp", "Use Sword sharp"},
      {R"({"useType": 4, "useTitle": "221006", "showChanges": 300})", "Draw Sword {0}", "Draw Sword {0}"},
      {R"({"useType": 3, "useTitle": "190401", "showChanges": 300, "singlePoint": 10})", "10 of 300", "40 of 300"},
      {R"({"useType": 3, "useTitle": "190369"})", "190369", "190369"},
  };
  for (const auto& c : cases) {
    const Value order = json(c.order).set("itemId", "77").set("maxNum", 9);
    window = openWindow("game.CommonPopup.ToolNumSelectView", order);
    EXPECT_EQ(player.text("m_infoLabel"), c.title);
    player.type("m_editNode", "4");
    EXPECT_EQ(player.text("m_infoLabel"), c.afterTyping4);
    window->closeSelf();
  }
}

TEST_F(CountViewTest, HeroesAreFedWithItems) {
  open("ToolNumSelectView", R"({"itemId": "77", "maxNum": 9, "target": "12", "useType": 1})");
  player.type("m_editNode", "4");
  player.tap("m_useBtn");
  // The target arrives as text and is sent as a number, and the goods are named by uuid instead of
  // item id.
  EXPECT_EQ(lastSent(), json(R"({"id": 12, "goods": "u77", "count": 4})"));
  EXPECT_FALSE(isOpen());
}

TEST_F(CountViewTest, DonationsNeedTheItemAtThatMoment) {
  open("ToolNumSelectView", R"({"itemId": 77, "maxNum": 9, "useType": 3, "messagePosted": "give"})");
  const Value item = game.data["items"]["77"];
  // This shares its contents with the game's data, so the two set calls below take the item away
  // from the game and give it back. The item itself is kept in a separate value first.
  Value items = game.data["items"];
  items.set("77", Value());
  player.tap("m_useBtn");
  EXPECT_TRUE(isOpen());
  items.set("77", item);
  player.tap("m_useBtn");
  EXPECT_EQ(posted("give"), json(R"([{"count": 1, "itemUUid": "u77"}])"));
}

TEST_F(CountViewTest, DrawingsAreChosenFromALowestCount) {
  open("NewToolNumSelectView",
       R"({"itemId": 78, "minNum": 5, "maxNum": 8, "useType": 4, "messagePosted": "change.paper.sel"})");
  // Item 78 has no data. That is only logged, and the dialog still opens and can be confirmed.
  EXPECT_NE(printedText.find("NewToolNumSelectView getToolInfo fail with itemId 78"), std::string::npos);
  // At the lowest count of 5 the step down changes nothing, so the step up gives 6.
  player.tap("m_subBtn");
  player.tap("m_addBtn");
  player.tap("m_useBtn");
  EXPECT_EQ(posted("change.paper.sel"), json(R"([{"id": "78", "num": 6}])"));
}

TEST_F(CountViewTest, FragmentsAreNotSpentHere) {
  open("ToolNumSelectView", R"({"itemId": 77, "maxNum": 9, "useType": 2, "messagePosted": "sent"})");
  player.tap("m_useBtn");
  EXPECT_TRUE(isOpen());
  EXPECT_EQ(posted("sent").size(), 0u);
}

}  // namespace
}  // namespace kingdom
