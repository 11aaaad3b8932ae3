/*
 * Checks packs that are sold by VIP level, from the bare rule up to the screens. Two functions
 * judge and sort packs without a game; the other tests put packs on sale, take their records from
 * the controller and show them on a card or in a tabbed panel. The screens are expected to follow
 * changes of the records and of the player's points while they are open.
 */
#include "PackFixture.h"
#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/vipPacks.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

using VipPackScreensTest = PackScreensTest;

TEST(VipPacksTest, SomePacksAreForVipLevels) {
  const struct {
    const char* showType;
    const char* rule;
    int bought;
    // The rule reads levels;title;limit and is tried with level 3. "3-5" lets the player in, "4"
    // does not, and two bought of two allowed is too many. A rule without a title, such as "9",
    // bars nobody, nor does any rule under show type 58.
    VipBar bar;
  } cases[] = {
      {"59", "3-5;title;2", 0, VipBar::None},    {"59", "4;title;2", 0, VipBar::Level},
      {"59", "3;title;2", 2, VipBar::BoughtOut}, {"59", "9", 0, VipBar::None},
      {"58", "9;title;2", 2, VipBar::None},      {"59", "", 0, VipBar::None},
  };
  for (const auto& c : cases) {
    Pack pack;
    pack.showType = c.showType;
    pack.vipRule = c.rule;
    pack.bought = c.bought;
    EXPECT_EQ(vipBar(pack, 3), c.bar) << c.rule;
  }
}

TEST_F(VipPackScreensTest, ACardTellsWhyAPackForVipsIsNotSold) {
  Value(game.data["player"]).set("vipPoints", 300);
  // With 300 points the player is below level 4, which bars pack a. Pack b has the level but has
  // been bought twice, its limit.
  sell(R"([{"id": "a", "type": "3", "show_type": "59", "para7": "4;t;2"},
           {"id": "b", "type": "3", "show_type": "59", "para7": "1;t;2", "buyTimes": 2}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Whole, {640, 852}));
  card->refresh(LiBaoController::getInstance().pack("b"));
  EXPECT_TRUE(player.sees("m_lblAlreadyBuy"));
  EXPECT_FALSE(player.sees("m_nodeBuy"));
  card->refresh(LiBaoController::getInstance().pack("a"));
  EXPECT_FALSE(player.sees("m_lblAlreadyBuy"));
  player.tap("m_commonCostBtn");
  EXPECT_EQ(question(), "9440305");
  game.dialogs.answer(true);
  EXPECT_EQ(game.popups.size(), 2u);
  EXPECT_EQ(payments(), 0u);
  const auto button = std::dynamic_pointer_cast<Sprite>(card->find("m_btnSprite"));
  EXPECT_TRUE(button->isGray());
  // The points change while another popup covers the card; the button must lose its gray once that
  // popup is gone.
  Value(game.data["player"]).set("vipPoints", 400);
  game.popups.removeLast();
  EXPECT_FALSE(button->isGray());
}

TEST_F(VipPackScreensTest, ACardFollowsTheNewRecordOfItsPack) {
  sell(R"([{"id": "a", "type": "3", "show_type": "59", "para7": "0;t;1", "buyTimes": 0}])");
  onStage(LibaoCommonView::create(LibaoCommonView::Whole, {640, 852}))
      ->refresh(LiBaoController::getInstance().pack("a"));
  EXPECT_TRUE(player.sees("m_nodeBuy"));
  // The card was given the old record. It has to take the new one with the same id, in which the
  // single purchase allowed is used up.
  sell(R"([{"id": "a", "type": "3", "show_type": "59", "para7": "0;t;1", "buyTimes": 1}])");
  player.tick(1);
  EXPECT_TRUE(player.sees("m_lblAlreadyBuy"));
  EXPECT_FALSE(player.sees("m_nodeBuy"));
}

TEST(VipPacksTest, PacksForLowLevelsComeFirst) {
  Packs packs;
  for (const char* rule : {"3;t", "1-5;t", "2-4;t"}) {
    Pack pack;
    pack.vipRule = rule;
    packs.push_back(make<Pack>(pack));
  }
  sortByVip(packs);
  // Lower ends would put "1-5" first. The order follows the upper ends, 4 before 5, and "3", which
  // names none, comes last.
  EXPECT_EQ(packs[0]->vipRule + packs[1]->vipRule + packs[2]->vipRule, "2-4;t1-5;t3;t");
}

TEST_F(VipPackScreensTest, TabsLeadToThePacksForVips) {
  game.data.set("packs", json(R"([{"id": "b", "type": "3", "show_type": "59", "name": "Two", "para7": "2;Gold"},
                                  {"id": "a", "type": "3", "show_type": "59", "name": "One", "para7": "1;Silver"}])"));
  place("CommonPopupActivityView", "m_tagListNode", {0, 800}, {640, 56});
  place("CommonPopupActivityView", "m_contentNode", {0, 0}, {640, 780});
  game.data.set("switches", {{"loading_show_type", true}});
  fire("onPush_insertNewLibao", json(R"([{"id": "c", "type": "3"}])"));
  openPanel("game.LiBao.LibaoCommonActivityView");
  EXPECT_FALSE(player.sees("m_titleLabel"));
  player.tick(0.2);
  // Pack a was sent second but is shown first, since its level 1 is below 2.
  EXPECT_EQ(player.text("m_titleLabel"), "One");
  player.tap("Gold");
  EXPECT_EQ(player.text("Two"), "Two");
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  player.tick(0.2);
  EXPECT_EQ(player.text("Two"), "Two") << "where the player was";
  player.tap("nextPack");
  // The list changes in the middle of the turn. The panel must settle on the pack it was turning
  // to, not on the one it was leaving.
  player.tick(0.1);
  game.notifications.post(GOLDEXCHANGE_GROUP_LIST_CHANGE, 59);
  player.tick(0.3);
  EXPECT_EQ(player.text("One"), "One") << "where the player was going";
  // With pack a gone, one pack for VIPs is left and there is nothing to turn to; pack c has no
  // such show type.
  fire("onDelete_LibaoItemData", {{"itemId", "a"}});
  game.notifications.post(GOLDEXCHANGE_SHOW_COMMAND);
  EXPECT_EQ(player.text("Two"), "Two");
  EXPECT_FALSE(player.sees("nextPack"));
}

}  // namespace
}  // namespace kingdom
