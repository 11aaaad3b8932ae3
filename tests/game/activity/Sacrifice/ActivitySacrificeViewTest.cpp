/*
 * Plays one visit to the wishing pool event: without event data the item's use only gives a hint,
 * with it two taps lead to the item counts and on to the request.
 */
#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

using ActivitySacrificeViewTest = GameTest;

TEST_F(ActivitySacrificeViewTest, TheEventLeadsToTheWishingPoolWhileItRuns) {
  fire("on_toolUseBtnClick", {{"itemId", 211429}});
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100172"});
  game.data = json(R"({"activities": {"57139": {"id": "57139", "type": 6, "story": "Long\nand\nsad"}},
                       "items": {"211430": {"count": 3}}})");
  place("ActivitySacrificeView", "m_listNode", {0, 200}, {600, 150});
  fire("open_ActivityViewPlus", {{"id", "57139"}});
  player.tap("102323");
  EXPECT_TRUE(player.sees("x0") && player.sees("x3"));
  player.drag("m_listNode", {0, 30});
  // Taken after the drag, so the scroll is included; x3 then becomes x4, and equal heights prove
  // the refresh kept the scroll.
  const double place = player.find("x3")->convertToWorldSpace({}).y;
  game.data["items"]["211430"].set("count", 4);
  game.notifications.post(MSG_TOOL_CHANGE);
  EXPECT_EQ(player.find("x4")->convertToWorldSpace({}).y, place) << "the player reads on";
  player.tap("102323");
  EXPECT_EQ(sent(), "user.pray.info");
}

}  // namespace
}  // namespace kingdom
