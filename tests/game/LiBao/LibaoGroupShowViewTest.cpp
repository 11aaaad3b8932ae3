/*
 * Checks the lines that show a pack's items and the framed group that stacks them. told() plays a
 * whole touch on a fresh line and returns the hint it caused, while glowOf() finds the stretched
 * frame among a node's direct children. The remaining tests build a line, a group or a button and
 * read positions, sizes and pictures from it. Lines are refreshed more than once, so what one item
 * adds must go when the next does not need it.
 */
#include "game/LiBao/LibaoGroupShowView.h"

#include "GameFixture.h"
#include "screen/icons.h"

namespace kingdom {
namespace {

using ShowType = LuaGoldExchangeCommonCell::ShowType;

class LibaoGroupShowViewTest : public GameTest {
 protected:
  LibaoGroupShowViewTest() {
    game.data = json(R"({"items": {"200101": {}}, "equipments": {"301": {"name": "Sword"}},
                         "rows": {"200101": {"name": "Wood", "description": "Burns"}}})");
  }
  /// What a finger that slips so far learns of an item.
  std::string told(const ItemData& item, double slip = 0) {
    const auto line = engine.scene().add(make<LuaGoldExchangeCommonCell>(ShowType::Details));
    line->refresh(item);
    game.hints.clear();
    engine.touch(TouchPhase::Began, {100, 30});
    engine.touch(TouchPhase::Moved, {100 + slip, 30});
    // The finger ends where it began, so it is the slip in between that decides: 14 units still
    // count as a tap, 15 do not.
    engine.touch(TouchPhase::Ended, {100, 30});
    // The line is taken off the scene so that it cannot answer the touch of the next call.
    line->removeFromParent();
    return game.hints.empty() ? "" : game.hints.back();
  }
  static Ref<Scale9Sprite> glowOf(const Node& node) {
    for (const auto& child : node.getChildren()) {
      if (const auto sprite = std::dynamic_pointer_cast<Scale9Sprite>(child)) return sprite;
    }
    return nullptr;
  }
};

TEST_F(LibaoGroupShowViewTest, ATapOnALineSaysWhatTheItemIs) {
  EXPECT_EQ(told({.itemId = "200101"}), "Wood\nBurns");
  EXPECT_EQ(told({.itemId = "200101"}, 14), "Wood\nBurns");
  EXPECT_EQ(told({.itemId = "200101"}, 15), "");
  EXPECT_EQ(told({.itemId = "4"}), "Resource 4");
  // Equipment gives no hint, although its name is known.
  EXPECT_EQ(told({.type = ItemData::Equipment, .itemId = "301"}), "");
}

TEST_F(LibaoGroupShowViewTest, ALineShinesOnlyForTheItemsThatDo) {
  const auto line = engine.scene().add(make<LuaGoldExchangeCommonCell>());
  line->refresh({.itemId = "200101", .shine = 3});
  EXPECT_EQ(glowOf(*line)->getColor(), qualityColor(3));
  EXPECT_TRUE(line->find("PackageSuperValue_2"));
  // The same line is used again for an item without shine; both the coloured frame and the effect
  // have to be removed. Unlike player.find(), a node's find() gives null for an absent name.
  line->refresh({.itemId = "200101"});
  EXPECT_FALSE(glowOf(*line));
  EXPECT_FALSE(line->find("PackageSuperValue_2"));
}

TEST_F(LibaoGroupShowViewTest, TheFirstItemStandsOnTop) {
  const ItemData group{.type = ItemData::Group, .groupItemList = {{.itemId = "1"}, {.itemId = "2"}, {.itemId = "3"}}};
  const auto view = engine.scene().add(make<LibaoGroupShowView>(group, 70, ShowType::Details));
  // Three lines of 70 are placed from the bottom up at 8, 78 and 148, so the first item gets 8 + 2
  // * 70. The x of -257 is half the width of 514, which centres the lines on the view.
  EXPECT_EQ(view->getChildren()[0]->getPosition(), (Point{-257, 148}));
  EXPECT_EQ(view->getChildren()[2]->getPosition(), (Point{-257, 8}));
  EXPECT_EQ(glowOf(*view)->getContentSize(), (Size{514, 226}));
  // 3 * 70 plus 16 for the edges is 226. An empty group keeps just those 16.
  EXPECT_EQ(LibaoGroupShowView::getCellHeight(group, 70), 226);
  EXPECT_EQ(glowOf(*make<LibaoGroupShowView>(ItemData{}, 70, ShowType::Card, 580))->getContentSize(), (Size{580, 16}));
}

TEST_F(LibaoGroupShowViewTest, TheChosenOptionsButtonLooksPressed) {
  const auto button = LibaoGroupShowView::createGetMoreGroupBtn(LibaoGroupShowView::GroupButton::Choose);
  const auto face = [&](ControlState state) { return button->getBackgroundForState(state)->getFrameName(); };
  EXPECT_NE(face(ControlState::Normal), face(ControlState::Disabled));
  // The chosen option is shown by disabling its button, so the disabled face must match the
  // pressed one.
  EXPECT_EQ(face(ControlState::Highlighted), face(ControlState::Disabled));
}

}  // namespace
}  // namespace kingdom
