/*
 * Checks the adverts that leaf through packs on sale, along with the card, the strip, the badge
 * and the popup built around them. The fixture sells three packs, and most tests put a view on the
 * stage, move time or tap, and read which pack is shown from the log. Several tests cover the view
 * with another panel, change the data below it and uncover it again, since the view has to catch
 * up at that moment. Turning needs two steps of time: the wait of ten seconds and then the slide.
 */
#include "PackFixture.h"
#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class AdvertsTest : public PackScreensTest {
 protected:
  AdvertsTest() {
    sell(R"([{"id": "a", "type": "3", "name": "One"}, {"id": "b", "type": "3", "name": "Two"},
             {"id": "c", "type": "3", "name": "Three"}])");
  }
  std::string shown() const { return log("itemId"); }
};

TEST_F(AdvertsTest, TheyTurnByThemselvesAndWithTheArrows) {
  onStage(make<LuaGoldExchangeAdView>())->setPositionX(320);
  for (const char* next : {"b", "c", "a"}) {
    player.tick(10);
    // The slide gets its own tick; the new pack is read after it has finished.
    player.tick(0.3);
    EXPECT_EQ(shown(), next);
  }
  player.tap("previousPack");
  player.tick(0.3);
  EXPECT_EQ(shown(), "c");
  player.tap("nextPack");
  // From c one step leads to a; had both taps counted, b would be shown.
  player.tap("nextPack");
  player.tick(0.3);
  EXPECT_EQ(shown(), "a") << "the second tap came while the first was under way";
}

TEST_F(AdvertsTest, TheyStandStillUnderTheDetails) {
  onStage(make<LuaGoldExchangeAdView>());
  player.tapAt({320, 500});
  ASSERT_EQ(game.popups.size(), 2u);
  const std::string before = shown();
  // Thirty seconds would be enough for three turns if the wait went on under the details.
  player.tick(30);
  EXPECT_EQ(shown(), before);
  game.popups.removeLast();  // by the game's back key
  // After the details close a wait of ten seconds and the slide fit into 10.5, so exactly one turn
  // is made.
  player.tick(10.5);
  EXPECT_EQ(shown(), "b");
}

TEST_F(AdvertsTest, ABoughtPackLeavesThemWithTheNews) {
  const auto adverts = onStage(make<LuaGoldExchangeAdView>());
  LiBaoController::callPayment("a");
  player.tick(0.2);
  // The bought pack is still shown until the packs are asked for anew. The two ticks add up to 0.4
  // seconds, far too short for a turn by time.
  LiBaoController::requestPacks();
  player.tick(0.2);
  EXPECT_EQ(shown(), "b");
  sell("[]");
  game.notifications.post(GOLDEXCHANGE_LIST_CHANGE);
  EXPECT_FALSE(player.sees("m_baseInfoNode"));
  // With no pack left the button must not pay; the one payment counted is the earlier one for a.
  player.tap("m_costBtn");
  EXPECT_EQ(payments(), 1u);
}

TEST_F(AdvertsTest, TheyChangeUnderAnotherScreenOnlyWithThePacks) {
  onStage(make<LuaGoldExchangeAdView>());
  player.tap("nextPack");
  player.tick(0.3);
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  EXPECT_EQ(shown(), "b") << "where the player was";
  EXPECT_EQ(player.text("Two"), "Two");
  openPanel("game.sample.SampleMainView");
  // The shown pack goes while the view is covered. On return the view starts again at the first
  // pack left, a, and not at the neighbour c.
  fire("onDelete_LibaoItemData", {{"itemId", "b"}});
  game.popups.removeLast();
  EXPECT_FALSE(player.sees("Two"));
  EXPECT_EQ(player.text("One"), "One");
  // This time the view is uncovered when its pack goes, so it has to change without being shown
  // anew.
  fire("onDelete_LibaoItemData", {{"itemId", "a"}});
  player.tick(1);
  EXPECT_EQ(player.text("Three"), "Three");
}

TEST_F(AdvertsTest, PacksThatAreStillToComeAreAskedForOnce) {
  game.data.set("switches", {{"loading_show_type", true}});
  fire("showLiBaoView", {{"showType", "0"}, {"showTypeList", Value::list({"57"})}}, "onRefreshGroupExchangeData");
  onStage(make<LuaGoldExchangeAdView>("57"));
  // The time that passes here would give a repeated request the chance to appear.
  player.tick(0.2);
  EXPECT_EQ(game.callsOf("LiBaoController", "getGroupExchangeData").size(), 1u);
}

TEST_F(AdvertsTest, APictureThatArrivedUnderAnotherScreenIsShown) {
  // No picture is at hand at first, so the card is filled without one and has to look again once
  // it is uncovered.
  game.pictures.assumeAll(std::nullopt);
  sell(R"([{"id": "a", "type": "3", "popup_image": "feast"}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Banner, {640, 570}));
  card->refresh(LiBaoController::getInstance().pack("a"));
  openPanel("game.sample.SampleMainView");
  game.pictures.add("feast.png", {640, 570});
  game.popups.removeLast();
  EXPECT_EQ(std::dynamic_pointer_cast<Sprite>(player.find("m_titleSpr"))->getFrameName(), "feast.png");
}

TEST_F(AdvertsTest, AStripLeadsToTheDetails) {
  sell(R"([{"id": "a", "type": "3", "name": "One", "stamp": "0|chest", "gold_doller": 5}])");
  onStage(fire("onCreateGoldExchangeAdView", {{"show_type", 0}, {"isSmall", true}})["advNode"].object<Node>());
  EXPECT_EQ(player.text("m_getGoldNumText"), "Gold+5");
  EXPECT_EQ(std::dynamic_pointer_cast<Sprite>(player.find("m_iconSpr"))->getFrameName(), "chest.png");
  player.tap("m_costBtn");
  EXPECT_EQ(log("is_smallType"), "true");
  // The details now lie on top, so the same name finds their button, and the logged place changes
  // to 4.
  player.tap("m_costBtn");
  EXPECT_EQ(log("pos"), "4");
}

TEST_F(AdvertsTest, ABadgePromisesTheRewardOfTheFirstPurchase) {
  game.data.set("switches", {{"daily_pay_first", true}});
  fire("showLiBaoView", "1", "setFirstPaySign");
  onStage(make<LuaGoldExchangeAdView>());
  const Point badge = player.find("m_touchNode")->convertToWorldSpace({5, 5});
  engine.touch(TouchPhase::Began, badge);
  EXPECT_TRUE(player.sees("m_infoNode"));
  EXPECT_EQ(player.text("Log") + player.text("X2"), "LogX2");
  // A slip of 15 units ends the press, so the info goes before the finger is lifted.
  engine.touch(TouchPhase::Moved, badge + Point{15, 0});
  EXPECT_FALSE(player.sees("m_infoNode"));
  engine.touch(TouchPhase::Ended, badge);
  fire("showLiBaoView", "0", "setFirstPaySign");  // the shop stays open when gold is bought
  player.tick(1);
  EXPECT_FALSE(player.sees("m_touchNode"));
}

TEST_F(AdvertsTest, ThePopupLeafsThroughTheFirstTab) {
  fire("showLiBaoView", {}, "showExchangePopup");
  EXPECT_EQ(game.popups.size(), 0u) << "no pack is on the first tab";
  sell(R"([{"id": "a", "type": "3", "para4": 1, "name": "One", "item": "11;5"},
           {"id": "b", "type": "3", "para4": 1, "name": "Two"}])");
  fire("showLiBaoView", {}, "showExchangePopup");
  EXPECT_EQ(player.text("One"), "One");
  // The drag is long enough to leaf, but it starts on an item of the list and must be left to the
  // list.
  player.drag("X5", {-250, 60});
  player.tick(0.3);
  EXPECT_EQ(player.text("One"), "One") << "the finger is on the list of what the pack holds";
  player.tap("nextPack");
  player.tick(0.3);
  EXPECT_EQ(player.text("Two"), "Two");
  game.popups.removeLast();
  // Opened for one given pack, the popup has nothing to leaf through and shows no arrows.
  openWindow("game.LiBao.LibaoCommonPopupView", {{"packId", "b"}});
  EXPECT_FALSE(player.sees("nextPack"));
}

}  // namespace
}  // namespace kingdom
