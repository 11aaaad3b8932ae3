/*
 * Checks what a hero demands before it can be recruited and where the player is sent when that is
 * missing. recruitNeed() judges a hero by items, civilization and prestige, and recruitOrSeek()
 * either sends the command or opens a way to get the missing part. Tests change switches, items
 * and player data between calls on the same hero, so each call has to read them afresh.
 */
#include "game/hero/recruitment.h"

#include "HeroFixture.h"
#include "Noted.h"

namespace kingdom {
namespace {

// Each number makes a type of its own, so the arguments of one screen do not overwrite those of
// another.
const StandInScreen<Noted<1>> sources{"game.CommonPopup.ItemGetMethodView"};
const StandInScreen<Noted<2>> sale{"game.hero.HeroBuyFragmentView"};
const StandInScreen<Noted<3>> prestige{"game.civilization.prestige.CivilizationView"};

class RecruitmentTest : public HeroTest {
 protected:
  RecruitmentTest() {
    Value(game.data["groups"])
        .set("civilization", json(R"({"2": {"type": "2", "name": "North"}})"))
        .set("reputation_level", json(R"({
          "1": {"reputation_level": "2", "reputation_point": "0;100"},
          "2": {"reputation_level": "3", "reputation_point": "100", "dialog": "level 3", "icon": "prestige"}})"));
  }

  void belongTo(int civilization, int prestige) {
    // This replaces all switches, so hero_get and general_sale are gone after a call.
    game.data.set("switches", json(R"({"civilization": true})"));
    game.data.set("player", {{"civilizationType", civilization}, {"civilizationPrestige", prestige}});
  }

  Ref<Hero> hero =
      make<Hero>(json(R"({"id": "53501", "faction": "2", "reputation_level": "3", "need_pieces": "211127;6000"})"));
};

TEST_F(RecruitmentTest, AHeroTakesFragmentsOrPrestige) {
  game.data.set("items", json(R"({"211127": {"count": 6000}})"));
  RecruitNeed need = recruitNeed(*hero);
  EXPECT_EQ(need.kind, RecruitNeed::Fragments);
  EXPECT_EQ(need.held, 6000);
  EXPECT_TRUE(need.isMet);
  game.data.set("items", json(R"({"211127": {"count": 5999}})"));
  EXPECT_FALSE(recruitNeed(*hero).isMet);

  belongTo(2, 100);
  need = recruitNeed(*hero);
  EXPECT_EQ(need.kind, RecruitNeed::Prestige);
  EXPECT_TRUE(need.isMet);
  EXPECT_EQ(need.civilization + ", " + need.prestige, "North, level 3");
  belongTo(2, 99);
  EXPECT_FALSE(recruitNeed(*hero).isMet);
  // Plenty of prestige does not help in a different civilization.
  belongTo(1, 900);
  EXPECT_EQ(recruitNeed(*hero).kind, RecruitNeed::OtherCivilization);
  EXPECT_FALSE(recruitNeed(*hero).isMet);

  EXPECT_EQ(recruitNeed(*make<Hero>(json(R"({"id": "1"})"))).kind, RecruitNeed::Nothing);
}

TEST_F(RecruitmentTest, WhatThePlayerLacksIsShownTheWayTo) {
  game.data.set("items", json(R"({"211127": {"count": 20}})"));
  // The switches choose the way: hero_get alone leads to the bag, both to the sources of the item,
  // and general_sale alone to the sale.
  game.data.set("switches", json(R"({"hero_get": true})"));
  recruitOrSeek(*hero);
  EXPECT_EQ(asked("LuaController", "openBagView"), json("[1]"));
  game.data.set("switches", json(R"({"hero_get": true, "general_sale": true})"));
  recruitOrSeek(*hero);
  EXPECT_EQ(Noted<1>::arguments["itemId"], "211127");
  EXPECT_EQ(Noted<1>::arguments["param"], "53501");
  game.data.set("switches", json(R"({"general_sale": true})"));
  recruitOrSeek(*hero);
  EXPECT_EQ(Noted<2>::arguments["heroId"], "53501");
  belongTo(1, 900);
  // Clears the popups of the earlier steps, so that the one counted below is new.
  game.popups.removeAll();
  recruitOrSeek(*hero);
  EXPECT_EQ(game.popups.size(), 1u) << "the civilizations";
  EXPECT_EQ(sent(), "");
  belongTo(2, 900);
  recruitOrSeek(*hero);
  EXPECT_EQ(sent(), "newgeneral.recruit");
}

}  // namespace
}  // namespace kingdom
