/*
 * Follows the window that thanks the player for a purchase, in its plain form and in the one with
 * an animated figure. Which form appears depends on the resources that are present, so the tests
 * remove or supply them before they call buy. buy announces a finished purchase with rewards
 * counted 1, 2, 3 and so on, which lets a test find each as X1, X2, X3. After the window closes,
 * the next step is posted a moment later.
 */
#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

class PurchaseWindowTest : public GameTest {
 protected:
  PurchaseWindowTest() {
    game.data = json(R"({"rows": {"11": {"name": "Log", "description": "Burns"}}, "items": {"11": {"name": "Log"}}})");
    layouts["RechargeFeedBackView"].size = Size{640, 426};
    layouts["RechargeFeedBackCell"].size = Size{500, 80};
    // Puts the count inside m_baseNode, so that its parent's scale tells how far the reward has
    // grown.
    layouts["RechargeFeedBackCell"].places["m_numLabel"].parent = "m_baseNode";
    layouts["Lua_GoldMoreInfoCell"].size = Size{514, 74};
    place("RechargeFeedBackView", "m_listTableView", {60, 100}, {500, 700});
    place("RechargeFeedBackDefaultView", "m_pTableView1", {60, 100}, {520, 700});
    fire("onPush_insertNewLibao", json(R"([{"id": "gold_4", "type": "1"}])"));
  }
  void buy(const char* product, std::size_t rewards = 1, int next = 0) {
    Value list = Value::list();
    for (std::size_t i = 0; i < rewards; ++i)
      list.add({{"type", "7"}, {"value", {{"itemId", "11"}, {"rewardAdd", i + 1}}}});
    // The amount has a leading zero to show that it is displayed as the text it came as.
    fire("onShowRechargeFeedBack",
         {{"gold_doller", "0500"}, {"product_id", product}, {"rewards", list}, {"toward_type", next}});
  }
};

TEST_F(PurchaseWindowTest, ThePlainWindowListsEverythingAtOnce) {
  game.data.set("missingResources", {{"RechargeFeedBack_face", true}});
  buy("gold_4", 2, 1);
  EXPECT_EQ(player.text("m_goldNumText") + player.text("X1") + player.text("X2"), "0500X1X2");
  player.tapAt({5, 5});
  EXPECT_EQ(game.popups.size(), 1u) << "only its button closes it";
  // Nothing is posted while the window is open, nor at once on closing; the tick below lets the
  // delay pass.
  EXPECT_EQ(posted("toward_after_giftReward").size(), 0u);
  player.tap("m_okBtn");
  EXPECT_EQ(game.popups.size(), 0u);
  player.tick(0.1);
  EXPECT_EQ(posted("toward_after_giftReward"), json("[1]"));
  buy("gold_4", 2, 1);
  game.popups.removeAll();
  // The purge falls between closing and the delayed post, which must then be dropped, so the count
  // stays at 1.
  fire("purge_controller");
  player.tick(1);
  EXPECT_EQ(posted("toward_after_giftReward").size(), 1u) << "the player has left";
}

TEST_F(PurchaseWindowTest, TheRewardsFollowTheFigure) {
  const TemporaryFolder folder;
  // The figure is used only if its files exist, so they are written to a temporary folder that
  // serves as the resource root.
  engine.files.setResourceRootPath(folder.path);
  engine.files.write(folder.path + "/skinparticle/RechargeFeedBack.json", "{}");
  engine.files.write(folder.path + "/sk_RechargeFeedBack.atlas", "a");
  const struct {
    const char* product;
    const char* animation;
    bool hasFire;
  } cases[] = {{"gold_5", "xl_gaoji", true}, {"gold_2", "xl_zhongji", true}, {"gold_1", "xl_diji", false}};
  for (const auto& [product, animation, hasFire] : cases) {
    buy(product, 7);
    EXPECT_EQ(player.sees("m_fireSprite"), hasFire) << product;
    const auto figure = player.front()->find("m_flagBGNode")->getChildren().back();
    EXPECT_EQ(std::dynamic_pointer_cast<SkeletonAnimation>(figure)->getAnimation(), animation);
    EXPECT_FALSE(player.sees("X1"));
    player.tick(1.05);
    const auto sizeOf = [&](const char* count) { return player.find(count)->getParent()->getScale(); };
    EXPECT_LT(sizeOf("X2"), 0.1) << "it pops up in its turn";
    // The seventh reward has its full size already while the second is still waiting to grow.
    EXPECT_EQ(sizeOf("X7"), 1);
    player.tick(1.5);
    EXPECT_EQ(sizeOf("X2"), 1);
    player.tap("X3");
    EXPECT_EQ(game.hints.back(), "Log\nBurns");
    player.tap("m_okButton");
  }
}

TEST_F(PurchaseWindowTest, WithoutTheFigureTheRewardsComeAtOnce) {
  buy("gold_5");
  EXPECT_TRUE(player.sees("X1"));
}

}  // namespace
}  // namespace kingdom
