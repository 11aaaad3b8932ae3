/*
 * Opens three reward windows and checks their rows, their buttons and the touches that close them.
 * The fixture lays them out so that their frames cover the same area, which lets one pair of
 * points serve for inside and outside. What a callback finds is recorded as the number of windows
 * open at that moment, so the order of calling and closing can be compared.
 */
#include "GameFixture.h"
#include "engine/Label.h"

namespace kingdom {
namespace {

class RewardShowViewTest : public GameTest {
 protected:
  RewardShowViewTest() {
    game.data = json(R"({"rows": {"31": {"name": "Sword", "icon": "sword.png", "color": "4"}}})");
    for (const char* window : {"RewardShowView", "RewardShowAndGetView"}) {
      place(window, "m_touchNode", {20, 200}, {600, 500});
      place(window, "m_listNode", {40, 400}, {550, 250});
    }
    // A sprite is placed by its middle, so this covers x 20 to 620 and y 200 to 700, just as
    // m_touchNode does.
    place("RewardListShowView", "m_sprBG", {320, 450}, {600, 500});
    place("RewardListShowView", "m_pTableView1", {40, 400}, {550, 250});
    layouts["NewbeeCastlePopupCell"].size = Size{550, 80};
  }
  Ref<Node> in(const char* name) { return player.front()->find(name); }
  // No movement is reported in between, so what counts is where the finger goes down and where it
  // comes up.
  void press(Point from, Point to) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Ended, to);
  }

  // An item, an amount given as text, a line with words and a line without any.
  const Value rewards = json(R"([{"type": 7, "value": {"id": 31, "num": 1200}}, {"type": 5, "value": "1500"},
                                 {"type": 1000, "label": "More to come"}, {"type": 1000}])");
  const Value notes = Value::list();
  // A copy of a Value shares its list, so adding to the copy fills notes although notes is const.
  const Value note = [this] { Value(notes).add(game.popups.size()); };
};

TEST_F(RewardShowViewTest, ListsRewardsAndLinesOfText) {
  // Without data there is nothing to list, and no window opens.
  EXPECT_FALSE(openWindow("game.CommonPopup.RewardShowView", {{"title", "Box"}}));
  openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", "Box"}});
  EXPECT_EQ(player.text("m_titleLabel"), "Box");
  EXPECT_EQ(player.text("m_nameLabel") + " " + player.text("m_cntLabel"), "Sword 1200");
  EXPECT_EQ(player.text("m_nameLabel#2") + " " + player.text("m_cntLabel#2"), "Reward 5 1,500");
  const auto line = player.find("More to come");
  EXPECT_EQ(std::static_pointer_cast<Label>(line)->getAlignment(), Align::Center);
  EXPECT_FALSE(line->getParent()->find("m_sprChestBg")->isVisible());
  player.tap("m_closeBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(RewardShowViewTest, OnlyATouchThatStaysOutsideCloses) {
  const Point inside{300, 250};
  const Point outside{300, 100};
  for (const char* path :
       {"game.CommonPopup.RewardShowView", "game.CommonPopup.RewardShowAndGetView", "commonView.RewardListShowView"}) {
    openWindow(path, {{"data", Value::list()}});
    // Neither way across the edge closes the window; both ends have to lie outside.
    press(inside, outside);
    press(outside, inside);
    EXPECT_EQ(game.popups.size(), 1u) << path;
    press(outside, outside);
    EXPECT_EQ(game.popups.size(), 0u) << path;
  }
}

TEST_F(RewardShowViewTest, TheOkButtonActsAndCloses) {
  openWindow("game.CommonPopup.RewardShowAndGetView", {{"data", rewards}});
  EXPECT_EQ(player.text("m_nameLabel") + " " + player.text("m_cntLabel"), "Sword 1200");
  EXPECT_EQ(in("m_iconNode")->getChildren().size(), 3u);
  // Type 5 has an amount here but no name, where RewardShowView writes "Reward 5".
  EXPECT_EQ(player.text("m_nameLabel#2") + player.text("m_cntLabel#2"), "1,500");
  EXPECT_FALSE(in("m_btn1")->isVisible());
  player.tap("confirm");
  EXPECT_EQ(game.popups.size(), 0u);

  openWindow("game.CommonPopup.RewardShowAndGetView", {{"data", rewards},
                                                       {"buttonTitle", "Claim"},
                                                       {"callBack", note},
                                                       {"button1Title", "Research"},
                                                       {"button1CallBack", note},
                                                       {"msgLabel1", "900 points"}});
  EXPECT_EQ(player.text("m_msgLabel1"), "900 points");
  player.tap("Research");
  // The extra button leaves the window open, so its callback counts 1; the other one closes the
  // window first, so the next callback counts 0.
  EXPECT_EQ(notes, json("[1]"));
  player.tap("Claim");
  EXPECT_EQ(notes, json("[1, 0]"));
}

TEST_F(RewardShowViewTest, WhatTheButtonOpensStays) {
  const Value next = [this] { openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", "Next"}}); };
  // The callback opens a window of its own, and closing this one must not take that away.
  openWindow("commonView.RewardListShowView", {{"reward", rewards}, {"callBack", next}});
  EXPECT_EQ(player.text("m_titleLabel") + " " + player.text("m_btnOk"), "105114 101274");
  player.tap("m_btnOk");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(player.text("m_titleLabel"), "Next");
}

TEST_F(RewardShowViewTest, APressedItemTellsWhatItIs) {
  Value(game.data["rows"]["31"]).set("description", "Cuts");
  openWindow("commonView.RewardListShowView", {{"reward", rewards}, {"titleName", "Chest"}, {"btnName", "Take"}});
  EXPECT_EQ(player.text("m_numLabel"), "X1,200");
  // The list spans x 40 to 590 and y 400 to 650, so this point is 40 below its top edge, in the
  // first row.
  const Point item{50, 610};
  engine.touch(TouchPhase::Began, item);
  const auto bubble = player.find("Cuts")->getParent();
  EXPECT_EQ(bubble->getParent(), player.front().get());
  EXPECT_EQ(bubble->getPosition(), (Point{110, 660}));  // within the edge of the screen
  // A finger that drifts by 15 keeps the bubble, and one that drifts by 25 loses it.
  engine.touch(TouchPhase::Moved, item + Point{0, 15});
  EXPECT_NO_THROW(player.find("Cuts"));
  engine.touch(TouchPhase::Moved, item + Point{0, 25});
  // find throws where nothing matches, which is how the bubble is known to be gone.
  EXPECT_THROW(player.find("Cuts"), Error);
  engine.touch(TouchPhase::Ended, item);
}

}  // namespace
}  // namespace kingdom
