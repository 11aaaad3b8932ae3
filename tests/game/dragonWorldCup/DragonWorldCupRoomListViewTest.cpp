/*
 * Drives the screen on which an alliance picks the time of its battle from a list of rooms.
 * Picking a room enables the button, the button asks, and agreeing sends the choice. Both tests
 * start with openRooms, which passes the arguments of the opener and then answers the request for
 * the rooms.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class DragonWorldCupRoomListViewTest : public GameTest {
 protected:
  DragonWorldCupRoomListViewTest() {
    place("DragonWorldCupRoomListView", "m_infoList", {0, 100}, {640, 700});
    layouts["DragonWorldCupCell"].size = Size{640, 130};
    layouts["DragonWorldCupCell"].places["m_clickNode"].size = Size{640, 130};
  }
  void openRooms(Value arguments) {
    openPanel("game.dragonWorldCup.DragonWorldCupRoomListView", arguments);
    // Indexes count from 0 but are shown from 1, so room 0 appears as 140168(1). Numbers come both
    // as texts and as numbers and have to be read alike.
    reply("worldcup.battleTimeInfo", json(R"({"rooms": [
      {"index": "0", "state": "0", "beginTime": "1700000000", "endTime": 1700007200, "num": 1499},
      {"index": 1, "state": "1", "num": 3}]})"));
  }
};

TEST_F(DragonWorldCupRoomListViewTest, OneOfTheTimesIsChosenOnce) {
  openRooms({{"enabled", true}, {"timeIndex", 2}});
  EXPECT_TRUE(player.sees("2023-11-14 22:13:20"));
  // With no room picked the button gives a hint and asks nothing.
  player.tap("m_sureBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"140273"});
  player.tap("140168(2)");
  EXPECT_FALSE(player.isEnabled("m_sureBtn")) << "it is the alliance's already";
  player.tap("140168(1)");
  player.tap("m_sureBtn");
  EXPECT_EQ(question(), "140019(1)");
  game.dialogs.answer(true);
  // The index goes back counted from 0, next to the timeIndex that the opener passed in.
  EXPECT_EQ(lastSent(), json(R"({"index": 0, "timeIndex": 2})"));
  refuse("worldcup.battleTimeConfirm", "E1");
  // The refusal keeps the picked room, so the button works again without another tap on the list.
  player.tap("m_sureBtn");
  game.dialogs.answer(true);
  reply("worldcup.battleTimeConfirm");
  EXPECT_FALSE(player.isEnabled("m_sureBtn"));
  // After the success, picking rooms can't bring the button back to life.
  player.tap("140168(2)");
  player.tap("140168(1)");
  EXPECT_FALSE(player.isEnabled("m_sureBtn"));
}

TEST_F(DragonWorldCupRoomListViewTest, AnAllianceThatHasChosenOnlyLooks) {
  openRooms({{"enabled", false}});
  player.tap("140168(1)");
  EXPECT_FALSE(player.isEnabled("m_sureBtn"));
  EXPECT_FALSE(player.sees("140017(1,499)")) << "only in the group stage";
}

}  // namespace
}  // namespace kingdom
