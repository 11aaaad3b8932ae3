/*
 * Tests the window that explains a kind of tile with texts and pictures in a scrolling list. The
 * window is opened either by its event with a type or directly through openTileGuide. The layout
 * is built in the fixture and altered by single tests, which has to happen before the window
 * opens. The checks cover the chosen texts, the stacking of the blocks, parts the layout does not
 * have, and the touches that close the window.
 */
#include "game/WorldMapView/TipsWithPicView.h"

#include "GameFixture.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"

namespace kingdom {
namespace {

class TipsWithPicViewTest : public GameTest {
 protected:
  TipsWithPicViewTest() {
    auto& places = layouts["TipsWithPicView_lua"].places;
    places["m_infoList"] = {.position = Point{20, 100}, .size = Size{600, 500}};
    const char* parts[][2] = {
        {"m_infoLabel1", "m_infoNode1"}, {"m_infoLabel2", "m_infoNode1"},  {"m_infoLabel3", "m_infoNode1"},
        {"m_infoLabel4", "m_infoNode2"}, {"m_infoLabel5", "m_infoNode2"},  {"m_infoLabel6", "m_infoNode3"},
        {"m_infoLabel7", "m_infoNode3"}, {"m_spriteNode1", "m_infoNode1"}, {"m_spriteNode2", "m_infoNode2"}};
    for (const auto& [node, parent] : parts) places[node].parent = parent;
  }
  // Joins the texts of the seven labels, each followed by a bar. An empty label still leaves its
  // bar, while one that is not found leaves nothing, so the result also shows how many labels the
  // window has.
  std::string texts() const {
    std::string all;
    for (int i = 1; i <= 7; ++i) {
      const auto label = std::dynamic_pointer_cast<Label>(player.front()->find("m_infoLabel" + std::to_string(i)));
      if (label) all += label->getString() + "|";
    }
    return all;
  }
};

TEST_F(TipsWithPicViewTest, EachKindOfTileIsExplained) {
  const struct {
    // Numbers and numeric strings are both accepted as a type. An unknown one, such as 16 or
    // "tower", still opens a window, with five empty labels.
    Value kind;
    const char* texts;
  } cases[] = {
      {0, "108880|108909|108889\n108890|"},
      {"6", "108765|108765|108780|"},
      {1, "108764(102013)|108766(102013)|108769|108767(102013)|108770|"},
      {14, "108764(153008)|108766(153008)|153032|108767(153008)|153033|"},
      {5, "108764(108581)|108768|108777|108766(108581)|108778|108767(108581)|108779|"},
      {"15", "149613||149614||149615|"},
      {16, "|||||"},
      {"tower", "|||||"},
  };
  for (const auto& c : cases) {
    fire("onOpen_TipsWithPicView", {{"type", c.kind}});
    EXPECT_EQ(texts(), c.texts) << c.kind.text();
    player.tap("m_closeBtn");
  }
  fire("onOpen_TipsWithPicView", {});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(TipsWithPicViewTest, LongTextsMakeTheListLonger) {
  game.data.set("texts", {{"108769", "one\ntwo\nthree\nfour"}});
  auto& places = layouts["TipsWithPicView_lua"].places;
  for (const char* text : {"m_infoLabel3", "m_infoLabel5"}) places[text].size = Size{500, 0};
  openTileGuide(WorldGuideType::FoodGuide);
  const auto list = player.find("m_infoList")->getChildren().front();
  // Each block is 290 high plus its measured label, and positions count up from the bottom of the
  // content. With labels of 80 and 20 the blocks are 370 and 310 high, so the first node stands at
  // 680, the second at 310, and the offset is 500 - 680 = -180.
  const double first = 290 + player.find("m_infoLabel3")->getContentSize().height;
  const double second = 290 + player.find("m_infoLabel5")->getContentSize().height;
  EXPECT_GT(first, second);
  EXPECT_EQ(player.find("m_infoNode1")->getPositionY(), first + second);
  EXPECT_EQ(player.find("m_infoNode2")->getPositionY(), second);
  EXPECT_EQ(dynamic_cast<ScrollView&>(*list).getContentOffset().y, 500 - first - second) << "its top is shown first";
}

TEST_F(TipsWithPicViewTest, WhatTheLayoutLacksStandsInTheList) {
  // Only the list keeps its place, so the window has to put the other parts into it by itself.
  for (auto& [name, place] : layouts["TipsWithPicView_lua"].places) place.missing = name != "m_infoList";
  for (const auto kind : {WorldGuideType::CityGuide, WorldGuideType::FoodGuide}) {
    openTileGuide(kind);
    for (const char* part : {"m_infoLabel1", "m_infoLabel3", "m_spriteNode1"})
      EXPECT_TRUE(player.find("m_infoList")->containsWorldPoint(player.find(part)->convertToWorldSpace({}))) << part;
  }
}

TEST_F(TipsWithPicViewTest, OnlyATouchThatStaysOutsideCloses) {
  openTileGuide(WorldGuideType::CityGuide);
  const Point inside{300, 300}, outside{300, 50};
  const auto touch = [&](Point from, Point to) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Ended, to);
    return game.popups.size();
  };
  // The order matters: the first two touches must leave the window open for the third. The list
  // covers y 100 to 600, so y 50 is outside.
  EXPECT_EQ(touch(outside, inside), 1u);
  EXPECT_EQ(touch(inside, outside), 1u);
  EXPECT_EQ(touch(outside, outside), 0u);
}

}  // namespace
}  // namespace kingdom
