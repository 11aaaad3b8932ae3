/*
 * Drives the popup that lists the members of an event group, and checks their sorting on its own.
 * Group g names an event with data, one without, which is left out, and the top-up event, whose
 * data comes through onFireRepayEvent. Tests tell the data first and then call show(), with the
 * clock at 1000.
 */
#include "GameFixture.h"
#include "engine/Sprite.h"
#include "game/activity/groupAct/groupMembers.h"

namespace kingdom {
namespace {

TEST(GroupMembersTest, TheMostUrgentComesFirst) {
  using enum ActivityStage;
  std::vector<GroupMember> members{{"over", {Preparing, 0}},
                                   {"coming", {Coming, 10}},
                                   {"long", {Running, 100}},
                                   {"short", {Running, 50}},
                                   {"endless", {Running, -1}}};
  // Running members come first, then coming ones, then the rest. Among the running the smaller
  // number leads, so the -1 of the endless one stands before 50 and 100.
  sortMembers(members);
  std::string order;
  for (const auto& member : members) order += member.id + " ";
  EXPECT_EQ(order, "endless short long coming over ");
}

class groupActCellTest : public GameTest {
 protected:
  groupActCellTest() {
    place("ActivityGroupActView", "m_touchNode", {40, 200}, {540, 560});
    place("ActivityGroupActView", "m_contentNode", {40, 200}, {540, 540});
    layouts["ActivityGroupActCell"].size = Size{538, 180};
    game.clocks.set(1000);
    // At 1000 this leaves 62 seconds, shown as 00:01:02, while the other event starts in 10.
    tellTopUp({{"endTime", 1062}, {"giftType", 4}});
    game.data.set("rows", json(R"({"g": {"gear1": "57001;gone;9012501"}})"));
    game.data.set("activities",
                  json(R"({"57001": {"id": "57001", "name": "Spring", "startTime": 1010, "endTime": 2000}})"));
  }
  void tellTopUp(const Value& event) { fire("onFireRepayEvent", event, "news"); }
  void show() { fire("open_GroupActivityView", {{"id", "g"}}); }
};

TEST_F(groupActCellTest, ListsItsMembersWithTheirCountdowns) {
  show();
  EXPECT_EQ(player.text("m_nameTTF") + player.text("m_nameTTF#2"), "152254Spring");
  EXPECT_EQ(player.text("m_timeLabel"), "00:01:02");
  EXPECT_EQ(player.text("m_timeLabel#2"), "105804(00:00:10)");
  EXPECT_EQ(player.find("m_timeLabel#2")->getColor(), stageColor(ActivityStage::Coming));
  // find throws when there is no such node: the member without data got no row.
  EXPECT_THROW(player.find("m_nameTTF#3"), Error);
  // At 1061 one second is left for the first, and the second, due at 1010, has changed its colour
  // without the list being opened again.
  player.tick(61);
  EXPECT_EQ(player.text("m_timeLabel"), "00:00:01");
  EXPECT_EQ(player.find("m_timeLabel#2")->getColor(), stageColor(ActivityStage::Running));
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel"), "");
}

TEST_F(groupActCellTest, TheTopUpEventIsAMemberWhileItGivesThoseGifts) {
  // It ended a second ago, so it moves behind the coming event and loses its countdown but stays
  // listed; gift type 3 below takes it out.
  tellTopUp({{"endTime", 999}});
  show();
  EXPECT_EQ(player.text("m_nameTTF") + player.text("m_nameTTF#2"), "Spring152254");
  EXPECT_EQ(player.text("m_timeLabel#2"), "");
  tellTopUp({{"giftType", 3}});
  show();
  EXPECT_THROW(player.find("m_nameTTF#2"), Error);
}

TEST_F(groupActCellTest, ATapOnAMemberClosesTheListAndOpensIt) {
  show();
  player.tap("Spring");
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), json(R"(["57001"])"));
  EXPECT_EQ(game.popups.size(), 0u);
  show();
  player.tap("152254");
  EXPECT_TRUE(player.sees("m_hasBuyNum"));
}

TEST_F(groupActCellTest, ATouchBesideItClosesUnlessItDrags) {
  // Touches at (20, 20), outside the nodes placed from x = 40 on, lets go slip further right and
  // returns how many popups are left.
  const auto touchBeside = [&](double slip) {
    engine.touch(TouchPhase::Began, {20, 20});
    engine.touch(TouchPhase::Ended, {20 + slip, 20});
    return game.popups.size();
  };
  show();
  // 15 is a drag and keeps the list open, 10 still counts as a tap. On a tablet, below, 15 is a
  // tap as well.
  EXPECT_EQ(touchBeside(15), 1u);
  EXPECT_EQ(touchBeside(10), 0u);
  game.data.set("tablet", true);
  show();
  EXPECT_EQ(touchBeside(15), 0u);
}

TEST_F(groupActCellTest, TheHeadPictureAppearsOnceItHasArrived) {
  game.pictures.remove("activity_merge_head.png");
  show();
  // The same sprite is read before and after the picture arrives, so it has to be filled in place.
  const auto& head = dynamic_cast<Sprite&>(*player.find("m_headIcon"));
  player.tick(3);
  EXPECT_EQ(head.getFrameName(), "");
  game.pictures.add("activity_merge_head.png", {100, 100});
  player.tick(3);
  EXPECT_EQ(head.getFrameName(), "activity_merge_head.png");
}

TEST_F(groupActCellTest, AMemberWithoutAnAdvertShowsTheDefaultPicture) {
  // Without pictures of its own, the event 57001 falls back to the default; the top-up event still
  // has its own.
  for (const char* advert : {".png", "57001_ad1_new.png", "57001_pic.png"}) game.pictures.remove(advert);
  show();
  EXPECT_EQ(dynamic_cast<Sprite&>(*player.find("m_icon")).getFrameName(), "9012501_pic.png");
  EXPECT_EQ(dynamic_cast<Sprite&>(*player.find("m_icon#2")).getFrameName(), "activity_ad_beiyong.png");
}

}  // namespace
}  // namespace kingdom
