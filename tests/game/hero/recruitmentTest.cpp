#include "game/hero/recruitment.h"

#include "HeroFixture.h"

namespace kingdom {
namespace {

struct Civilization {
  bool isOpen = false;
  int type = 2;
  int prestige = 3;
};
Civilization player;

const StandInFunction isOpen{"CivilizationController.getFunOpen", [] { return player.isOpen; }};
const StandInFunction type{"CivilizationController.getCivilizationType", [] { return player.type; }};
const StandInFunction prestige{"CivilizationController.getCurCivilizationPrestigeLevel",
                               [] { return player.prestige; }};
const StandInFunction levels{"CivilizationController.getReputationLevelDatabyLevel", [](const Value& level) -> Value {
                               return {{"dialog", "level " + level.text()}, {"icon", "prestige"}};
                             }};
const StandInFunction names{"CivilizationController.getCivilizationXMLData",
                            [] { return json(R"({"2": {"name": "North"}})"); }};
std::string opened;
const StandInFunction screens{"CivilizationController.fireCommonEvent",
                              [](const Value& event) { opened = event.text(); }};

template <int number>
struct Shown : PopupView {
  explicit Shown(const Value& given) { arguments = given; }
  bool build() override { return init(); }
  static inline Value arguments;
};
const StandInScreen<Shown<1>> sources{"game.CommonPopup.ItemGetMethodView"};
const StandInScreen<Shown<2>> sale{"game.hero.HeroBuyFragmentView"};

class RecruitmentTest : public HeroTest {
 protected:
  RecruitmentTest() { kingdom::player = {}; }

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

  kingdom::player.isOpen = true;
  need = recruitNeed(*hero);
  EXPECT_EQ(need.kind, RecruitNeed::Prestige);
  EXPECT_TRUE(need.isMet);
  EXPECT_EQ(need.civilization + ", " + need.prestige, "North, level 3");
  kingdom::player.prestige = 2;
  EXPECT_FALSE(recruitNeed(*hero).isMet);
  kingdom::player = {.isOpen = true, .type = 1, .prestige = 9};
  EXPECT_EQ(recruitNeed(*hero).kind, RecruitNeed::OtherCivilization);
  EXPECT_FALSE(recruitNeed(*hero).isMet);

  EXPECT_EQ(recruitNeed(*make<Hero>(json(R"({"id": "1"})"))).kind, RecruitNeed::Nothing);
}

TEST_F(RecruitmentTest, WhatThePlayerLacksIsShownTheWayTo) {
  game.data.set("items", json(R"({"211127": {"count": 20}})"));
  game.data.set("switches", json(R"({"hero_get": true})"));
  recruitOrSeek(*hero);
  EXPECT_EQ(asked("LuaController", "openBagView"), json("[1]"));
  game.data.set("switches", json(R"({"hero_get": true, "general_sale": true})"));
  recruitOrSeek(*hero);
  EXPECT_EQ(Shown<1>::arguments["itemId"], "211127");
  EXPECT_EQ(Shown<1>::arguments["param"], "53501");
  game.data.set("switches", json(R"({"general_sale": true})"));
  recruitOrSeek(*hero);
  EXPECT_EQ(Shown<2>::arguments["heroId"], "53501");
  kingdom::player = {.isOpen = true, .type = 1};
  recruitOrSeek(*hero);
  EXPECT_EQ(opened, "openPrestigeMainView");
  EXPECT_EQ(sent(), "");
  kingdom::player = {.isOpen = true};
  recruitOrSeek(*hero);
  EXPECT_EQ(sent(), "newgeneral.recruit");
}

}  // namespace
}  // namespace kingdom
