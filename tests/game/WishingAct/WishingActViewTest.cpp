/*
 * Makes a wish through its window and checks that it is sent once and that the item count follows
 * the data.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

using WishingActViewTest = GameTest;

TEST_F(WishingActViewTest, AWishTakesItemsAndIsMadeOnce) {
  game.data = json(R"({"items": {"11": {"name": "Ribbon", "count": 4}}, "rows": {"11": {"name": "Ribbon"}},
                       "groups": {"wishing_tree": {"7": {"item": "11", "num": "3"}}}})");
  place("WishingActView", "m_listNode", {40, 100}, {560, 600});
  layouts["WishingActCell"].size = Size{560, 100};
  fire("open_wish_act_view");
  EXPECT_EQ(player.text("m_nameLabel") + player.text("m_numLabel"), "Ribbon4/3");
  player.tap("m_wishButton");
  // The first wish is still unanswered, so this tap must send nothing.
  player.tap("m_wishButton");
  EXPECT_EQ(sent(), "trigger.activity");
  EXPECT_EQ(lastSent(), json(R"({"tableId": "7", "type": 46})"));
  reply("trigger.activity", json(R"({"type": 46})"));
  // The new count shows only after the push; 1 of 3 is too few for another wish.
  game.data["items"]["11"].set("count", 1);
  push("push.server.action", json(R"({"type": 8})"));
  EXPECT_EQ(player.text("m_numLabel"), "1/3");
  player.tap("m_wishButton");
  EXPECT_EQ(sent(), "trigger.activity");
}

}  // namespace
}  // namespace kingdom
