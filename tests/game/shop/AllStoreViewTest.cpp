/*
 * Opens the window of all stores from a small table of groups and checks the order of the icons,
 * the page of the chosen store and the way into it. The last two tests cover a page whose layout
 * can't be loaded and a store that is not open. The groups are set in the fixture before the
 * window is opened, because icons and first page depend on them.
 */
#include "GameFixture.h"
#include "game/shop/storeCells.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class AllStoreViewTest : public GameTest {
 protected:
  AllStoreViewTest() {
    // Icons go by show from high to low: Dragons with 5, Alliance with 3, Bag with 1. Svip has the
    // highest number, 9, but is left out for this player.
    game.data = json(R"({"groups": {"mall_integration": {
      "1": {"type": "10", "dialog": "Bag", "show": "1", "function_on": "0"},
      "2": {"type": "13", "dialog": "Svip", "show": "9"},
      "3": {"type": "18", "dialog": "Dragons", "show": "5"},
      "4": {"type": "12", "dialog": "Alliance", "show": "3"}}}})");
    layouts["AllStoreIconCell"].size = Size{120, 120};
    layouts["AllStoreCell"].size = Size{600, 100};
    place("AllStoreView", "m_iconListTableView", {0, 700}, {640, 120});
    place("AllStoreView", "m_contentNode", {0, 100}, {640, 500});
    place("AllStoreIconCell", "m_objName", {10, 10}, {});
  }
};

TEST_F(AllStoreViewTest, APageLeadsIntoTheChosenStore) {
  fire("open_AllStoreView");
  // The suffixes pick the second and third node of the same name, so the joined text proves the
  // order.
  EXPECT_EQ(player.text("m_objName") + player.text("m_objName#2") + player.text("m_objName#3"), "DragonsAllianceBag");
  EXPECT_FALSE(player.sees("Svip"));
  EXPECT_EQ(player.text("m_nameLabel"), "Dragons");
  EXPECT_TRUE(player.sees("5"));
  player.tap("Bag");
  EXPECT_EQ(player.text("m_nameLabel"), "Bag");
  player.tap("105850");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "StoreView"}])"));
}

TEST_F(AllStoreViewTest, WithoutAPageThePlayerIsToldSo) {
  // With this layout failing, the store chosen at the start has no page, so a hint takes the place
  // of its name and content.
  layouts["integrateMonthCardView"].fails = true;
  fire("open_AllStoreView");
  EXPECT_EQ(game.hints, std::vector<std::string>{"146337"});
  EXPECT_FALSE(player.sees("m_nameLabel"));
}

TEST_F(AllStoreViewTest, AStoreThatIsNotOpenCantBeEntered) {
  // Any window will do here; it is just there to hold the cell.
  openWindow("game.sample.SampleMainView");
  game.popups.top()->add(make<AllStoreCell>(StoreEntry{.type = 10, .dialog = "Bag", .show = -1}));
  EXPECT_FALSE(player.isEnabled("146337"));
}

}  // namespace
}  // namespace kingdom
