/*
 * Covers the halls of heroes, the dead and prisoners: first the functions hallPlaces and
 * hallOrder, then the list as the onOpen_NewHeroListView event opens it. logIn or a push fills the
 * hero records, msg.tool.change or hero_info_refresh makes the list read its data again, and taps
 * lead on to the two screens registered below, which keep the arguments they were opened with. The
 * size of popups tells whether a tap has opened something, the list itself counting as one.
 */
#include "Noted.h"
#include "game/hero/HeroFixture.h"
#include "game/hero/NewUI/HeroHeadCell.h"

namespace kingdom {
namespace {

// Different template numbers make different types, so the arguments of the two screens do not
// overwrite each other.
const StandInScreen<Noted<1>> details{"game.hero.NewUI.NewHeroMainView"};
const StandInScreen<Noted<2>> prison{"game.hero.NewUI.NewHeroPrisonView"};

class NewHeroListViewTest : public HeroTest {
 protected:
  NewHeroListViewTest() {
    auto& head = layouts["HeroHeadCell"];
    head.size = HeroHeadCell::size;
    head.places["m_getBtn"] = {.position = Point{100, 300}, .parent = "m_getNode"};
    for (const char* label : {"m_nowLabel", "m_totalLabel"}) head.places[label].parent = "m_getNode";
  }

  /// "aa.." for two heroes or prisoners and two free places; "x" is a locked one.
  static std::string placesOf(HeroHall hall, std::size_t rowsInView) {
    std::string all;
    for (const auto& place : hallPlaces(hall, rowsInView))
      all += place == lockedPlace ? 'x' : place == freePlace ? '.' : 'a';
    return all;
  }
  void open(HeroHall hall) { fire("onOpen_NewHeroListView", {{"entrance", static_cast<int>(hall)}}); }
};

TEST_F(NewHeroListViewTest, PlacesFillWholeRows) {
  logIn(R"({"generallist": [{"id": 53502, "state": 5}], "prisonlist": [{"owneruid": 9, "generalid": 53503}]})");
  EXPECT_EQ(placesOf(HeroHall::Heroes, 1), "aaa");
  EXPECT_EQ(placesOf(HeroHall::Heroes, 2), "aaaxxx");
  EXPECT_EQ(placesOf(HeroHall::Graveyard, 2), "a.....");
  EXPECT_EQ(placesOf(HeroHall::Prison, 1), "axx") << "without a prison there is room for one";
  game.data.set("highestBuildings", json(R"({"434000": 434003})"));
  game.data.set("buildings", json(R"({"434003": {"para1": 4}})"));
  // Three rows are nine places: one prisoner, three free ones up to the para1 of 4, and five
  // locked.
  EXPECT_EQ(placesOf(HeroHall::Prison, 3), "a...xxxxx");
  EXPECT_EQ(placesOf(HeroHall::Prison, 1), "a..") << "free places make no rows";
}

TEST_F(NewHeroListViewTest, HeroesThatAreNearComeFirst) {
  game.data.set("items", json(R"({"71": {"count": 5}})"));
  const auto hero = [](const char* row, bool isOwned = false) {
    const auto made = make<Hero>(json(row));
    made->isOwned = isOwned;
    return made;
  };
  const std::vector<HeroRef> heroes{
      hero(R"({"id": "1", "faction": "3"})"),
      hero(R"({"id": "2", "faction": "2", "reputation_level": "9"})"),
      hero(R"({"id": "3", "faction": "2", "reputation_level": "8"})"),
      hero(R"({"id": "4", "need_pieces": "71;6"})"),
      hero(R"({"id": "5", "need_pieces": "71;5"})"),
      hero(R"({"id": "6", "faction": "2", "reputation_level": "7", "type": "1"})"),
      hero(R"({"id": "7", "type": "0"})", true),
      hero(R"({"id": "8", "type": "1"})", true),
      hero(R"({"id": "10", "faction": "1"})"),
  };
  using Ids = std::vector<std::string>;
  // Owned heroes lead. Hero 6 can come now, as its level 7 equals the prestige; 5 has all of its 5
  // pieces and 4 has 5 of 6; 3 and 2 are 1 and 2 levels short; heroes of factions other than 2 end
  // the list.
  EXPECT_EQ(hallOrder(heroes, {.isOpen = true, .type = 2, .prestige = 7}),
            (Ids{"8", "7", "6", "5", "4", "3", "2", "10", "1"}));
  // Heroes with a faction drop out here, and the lower id goes first among the owned and among the
  // rest.
  EXPECT_EQ(hallOrder(heroes, {}), (Ids{"7", "8", "4", "5"})) << "without civilizations";
}

TEST_F(NewHeroListViewTest, ThePlayerOpensAndRecruitsHeroes) {
  game.data.set("items", json(R"({"71": {"count": 4}})"));
  // The Value shares its data with the game, so set() changes the table itself.
  Value ida = game.data["groups"]["general_base"]["53502"];
  ida.set("need_pieces", "71;5");
  logIn(R"({"generallist": [{"id": 53501, "level": 12, "state": 2}]})");
  open(HeroHall::Heroes);
  EXPECT_EQ(player.text("m_nowLabel") + player.text("m_totalLabel"), "4/5");
  Value(game.data["items"]["71"]).set("count", 5);
  // The count was changed behind the list's back; this notice makes it read the items again.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_nowLabel") + player.text("m_totalLabel"), "5/5");
  player.tap("m_getBtn");
  player.tap("m_getBtn");
  EXPECT_EQ(sent(), "newgeneral.recruit") << "once";
  EXPECT_EQ(game.popups.size(), 1u) << "the button is no way to the hero";
  reply("newgeneral.recruit", json(R"({"generallist": [{"id": 53502, "level": 1, "state": 1}]})"));
  EXPECT_THROW(player.find("m_getBtn"), Error);

  EXPECT_EQ(player.text("m_lvLabel"), "Lv12");
  EXPECT_EQ(player.text("m_stateLabel"), "169607");
  player.tap("Wulf");
  EXPECT_EQ(Noted<1>::arguments["heroId"], "53501");
  EXPECT_EQ(Noted<1>::arguments["heroList"][0], "53501");
}

TEST_F(NewHeroListViewTest, ScrollingOpensNobody) {
  logIn();
  open(HeroHall::Heroes);
  // A vertical drag scrolls and cancels the tap; a sideways one of the same length does not.
  player.drag("Wulf", {0, 40});
  EXPECT_EQ(game.popups.size(), 1u);
  player.drag("Wulf", {40, 0});
  EXPECT_EQ(game.popups.size(), 2u) << "the finger has only slipped on the head";
}

TEST_F(NewHeroListViewTest, AFingerOnAHeroOutlastsNewsOfItems) {
  logIn();
  open(HeroHall::Heroes);
  const Point head = player.find("Wulf")->convertToWorldSpace({});
  engine.touch(TouchPhase::Began, head);
  // The refresh falls between press and release and must not drop the touch, or the tap would be
  // lost.
  game.notifications.post("msg.tool.change");
  engine.touch(TouchPhase::Ended, head);
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(NewHeroListViewTest, APrisonerIsLookedAtInThePrison) {
  logIn();
  open(HeroHall::Prison);
  open(HeroHall::Graveyard);
  EXPECT_EQ(game.hints, (std::vector<std::string>{"164933", "164934"}));
  EXPECT_EQ(game.popups.size(), 0u);

  push("push.general.prison", R"({"prisonlist": [{"owneruid": 9, "generalid": 53503}]})");
  open(HeroHall::Prison);
  player.tap("103073");
  EXPECT_EQ(game.hints.back(), "169745");
  player.tap("164885");
  // The key is the owner's id followed by the hero's: 9 and 53503 give 953503, which keeps the
  // same hero of two owners apart.
  EXPECT_EQ(Noted<2>::arguments["prisoner"], "953503");
}

TEST_F(NewHeroListViewTest, TheListWaitsForTheOffices) {
  game.data.set("switches", json(R"({"general_official": true})"));
  logIn();
  open(HeroHall::Heroes);
  EXPECT_EQ(sent(), "heroOffice.refreshExp");
  EXPECT_THROW(player.find("Wulf"), Error);
  // A refusal ends the waiting just as an answer would, or the list would stay empty.
  refuse("heroOffice.refreshExp", "E1");
  EXPECT_TRUE(player.find("Wulf"));
  game.popups.removeAll();
  open(HeroHall::Heroes);
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_TRUE(player.find("Wulf")) << "and not longer than for other news";
}

}  // namespace
}  // namespace kingdom
