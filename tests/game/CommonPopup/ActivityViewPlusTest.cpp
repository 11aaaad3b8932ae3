/*
 * Checks the window that frames an activity's page, the strips of cells that such pages show, and
 * the rules for their layout and data. RulesPage is registered under 90001 before the tests run,
 * so the opening event finds it by the activity's id and build() fills it. The page can steer its
 * window: it asks for the help button, answers it through callHelp(), or gives up, in which case
 * nothing opens.
 */
#include "GameFixture.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/ActivityShowCellView.h"
#include "game/CommonPopup/activityPageRules.h"

namespace kingdom {
namespace {

/// A page that explains itself to whoever asks.
class RulesPage : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;
  void build() override {
    setShowHelpBtn(getObj().getProperty("hasHelp").flag());
    add(make<Label>("page " + m_id));
    if (getObj().getProperty("over").flag()) giveUp();
  }
  void callHelp() override { add(make<Label>("Be kind")); }
};
// The registration happens when this object is constructed; 90002 has none, which one test relies
// on.
const RegisterActivityPage<RulesPage> page{"90001"};

class ActivityViewPlusTest : public GameTest {
 protected:
  ActivityViewPlusTest() {
    auto& places = layouts["ActivityViewPlus"].places;
    places["m_touchNode"] = {.position = Point{0, 200}, .size = Size{640, 600}};
    places["m_iconNode"] = {.size = Size{640, 140}};
    game.data.set("activities", {{"90001", {{"name", "Harvest"}, {"type", 28}, {"Advertise_pic", "harvest"}}}});
  }
  Value activity() { return game.data["activities"]["90001"]; }
  void open() { fire("open_ActivityViewPlus", {{"id", 90001}}); }
  // Touches down at one point and lifts beside it with no move between, to find how far a finger
  // may slip and still tap.
  void slip(Point from, double way) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Ended, from + Point{way, 0});
  }
};

TEST_F(ActivityViewPlusTest, ShowsThePageOfTheActivityBelowItsAdvert) {
  game.pictures.add("harvest.png", {320, 300});
  game.data.set("rows", {{"90001", {{"anchorY", "0.9"}}}});
  activity().set("hasHelp", true);
  open();
  EXPECT_EQ(player.text("m_titleLabel"), "Harvest");
  EXPECT_EQ(player.text("page 90001"), "page 90001");
  const auto advert = player.find("m_iconNode")->getChildren().front()->getChildren().front();
  // The area is 140 high, so 70 of the picture must lie on either side of the anchor. 0.9 would
  // leave just 30 of 300 above it and is lowered to 1 - 70/300.
  EXPECT_NEAR(advert->getAnchorPoint().y, 1 - 70 / 300.0, 1e-9);
  EXPECT_EQ(advert->getBoundingBox().size, (Size{640, 140}));
  player.tap("m_helpBtn");
  EXPECT_EQ(player.text("Be kind"), "Be kind");
  player.tap("m_closeBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityViewPlusTest, OpensNothingWithoutActivityOrPage) {
  fire("open_ActivityViewPlus", {{"id", "90002"}});
  activity().set("over", true);
  open();
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityViewPlusTest, ATapBesideTheWindowClosesIt) {
  open();
  EXPECT_FALSE(player.front()->find("m_helpBtn")->isVisible());
  // Slipping 11 is no longer a tap, and the next touch lies within the window, so neither closes
  // it.
  slip({100, 100}, 11);
  slip({100, 300}, 0);
  EXPECT_EQ(game.popups.size(), 1u);
  // On a phone 10 still counts as a tap; on a tablet even 20 does.
  slip({100, 100}, 10);
  EXPECT_EQ(game.popups.size(), 0u);
  game.data.set("tablet", true);
  open();
  slip({100, 20}, 20);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityViewPlusTest, StripsShowTheirCellsAroundTheMiddle) {
  auto& places = layouts["ActivityShowCellView"].places;
  places["m_title"] = {.position = Point{0, 100}, .size = Size{50, 20}};
  places["m_mountNode"] = {.position = Point{0, 45}};
  places["m_rightSpr"] = {.size = Size{100, 10}};
  const auto strip = engine.scene().add(make<ActivityShowCellView>());
  strip->setTitle("Prize");
  // Half the title's width, 25, and a gap of 10 make 35. From there to the edge of the 538 wide
  // strip are 269 - 35 = 234, so the 100 wide line is stretched by 2.34.
  EXPECT_EQ(strip->find("m_leftSpr")->getPositionX(), -35);
  EXPECT_EQ(strip->find("m_rightSpr")->getScaleX(), 2.34);

  // The null cell takes no place: two cells remain, 178 apart and centred, at -89 and 89.
  const std::vector<Ref<Node>> cells{make<Node>(), nullptr, make<ActivityShowCellModel>(ActivityShowCellModel::Face{})};
  strip->show(cells);
  EXPECT_EQ(strip->getContentSize(), (Size{538, 115}));
  EXPECT_EQ(cells[0]->getPositionX(), -89);
  EXPECT_EQ(cells[2]->getPositionX(), 89);

  // Cells of 178 are 89 higher than the default: the strip grows from 115 to 204, the title rises
  // from 100 to 189 and the mount by half, from 45 to 89.5. The old cells are removed.
  strip->show({}, 178);
  EXPECT_EQ(strip->getContentSize(), (Size{538, 204}));
  EXPECT_EQ(strip->find("m_mountNode")->getPositionY(), 89.5);
  EXPECT_EQ(strip->find("m_title")->getPositionY(), 189);
  EXPECT_TRUE(strip->find("m_mountNode")->getChildren().empty());
}

TEST(ActivityPageRules, AdvertsCoverTheirArea) {
  const struct {
    const char* configured;
    // For a picture of 100, lower than the area, the two limits cross and the upper one wins: 1 -
    // 70/100 = 0.3. Without a configured anchor or a height it is the middle.
    double height, anchor;
  } cases[] = {{"", 100, 0.5},           {"0.4", 300, 0.4}, {"0.9", 300, 1 - 70 / 300.0},
               {"0.1", 300, 70 / 300.0}, {"0.5", 100, 0.3}, {"0.2", 0, 0.5}};
  for (const auto& c : cases) EXPECT_NEAR(advertAnchor(c.configured, c.height, 140), c.anchor, 1e-9) << c.configured;
}

TEST(ActivityPageRules, BubblesStayOnThePage) {
  // A bubble 300 wide at 178 reaches 328, 59 beyond the page's half width of 269, and is moved
  // back by that much.
  const struct { double cellX, width, shift; } cases[] = {{0, 200, 0}, {178, 300, -59}, {-178, 300, 59}};
  for (const auto& c : cases) EXPECT_EQ(bubbleShift(c.cellX, c.width), c.shift) << c.cellX;
}

TEST(ActivityPageRules, JumpsNeedListsOfOneLength) {
  const auto jumps = activityJumps("a;b", "go;run", "1;8", "401000;57103");
  ASSERT_EQ(jumps.size(), 2u);
  EXPECT_EQ(jumps[1].goType, 8);
  EXPECT_EQ(jumps[1].target, "57103");
  EXPECT_TRUE(activityJumps("a;b;c", "go;run;fly", "1;1;1", "4;5").empty());
  EXPECT_TRUE(activityJumps("", "", "", "").empty());
  // A type too large for an integer must not break the parsing; the jump is still listed.
  EXPECT_EQ(activityJumps("a", "go", "1e30", "4").size(), 1u);
}

TEST(ActivityPageRules, TheHospitalGrowsWithTheCastle) {
  // Level 31 stands twice, and the later entry, which is also the larger, is taken.
  EXPECT_EQ(hospitalBonus("30;100|31;200|31;250", 31), 250);
  EXPECT_EQ(hospitalBonus("30;100", 29), 0);
  EXPECT_EQ(hospitalBonus("", 0), 0);
}

}  // namespace
}  // namespace kingdom
