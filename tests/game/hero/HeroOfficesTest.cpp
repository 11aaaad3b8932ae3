/*
 * Checks how offices turn the effects of their holders into bonuses, and how garrison data is
 * read. The constructor configures three offices and logs in with Wulf as master of office 2.
 * bonus() looks for an office that gives the effect and has enough holders, and scales what they
 * have by their post. Further pushes and replaceHolders() then move heroes between posts.
 */
#include "game/hero/HeroOffices.h"

#include "HeroFixture.h"
#include "game/hero/heroEffects.h"

namespace kingdom {
namespace {

class HeroOfficesTest : public HeroTest {
 protected:
  HeroOfficesTest() {
    Value groups = game.data["groups"];
    // Office 2 has order 10 and must come before order 5, which a comparison as text would turn
    // round. Its effect 66 needs three holders, its 131 only one.
    groups.set("general_official", json(R"({
      "1": {"id": "1", "order": "1", "effect_show": "66", "effect_dec": "a", "unlock_person_num": "1",
            "effect_sign": "1", "effect_percent": "1"},
      "2": {"id": "2", "order": "10", "pos_num": "3", "effect_show": "761;131|66", "effect_dec": "a|b",
            "unlock_person_num": "1|3", "effect_sign": "1|1", "effect_percent": "1|1"},
      "3": {"id": "3", "order": "5", "effect_show": "5|131", "effect_dec": "a|b", "unlock_person_num": "1",
            "effect_sign": "1|1", "effect_percent": "1|1"}})"));
    logIn(R"({"dataConfig": {"general_official": {"k2": 2, "k3": 0.5}}, "generallist": [
      {"id": 53501, "heroOffice": {"officeId": 2, "position": 1},
       "buff": [{"effectid": 131, "effectvalue": 3, "endtime": 9000000000000}, {"effectid": 131, "effectvalue": 4, "endtime": 1}]},
      {"id": 53502, "buff": [{"effectid": 66, "effectvalue": 8, "endtime": 9000000000000}]}]})");
  }
  static HeroOffices& offices() { return heroes().offices; }
  static std::string holders(const char* office) {
    std::string text;
    for (const auto& holder : offices().office(office)->holders) text += holder + ",";
    return text;
  }
};

TEST_F(HeroOfficesTest, GiveWhatTheirHoldersHaveOnceEnoughPostsAreFilled) {
  EXPECT_EQ(offices().all().front().id, "2") << "the most important";
  // Wulf's 3 doubled by k2 for the master; his 4 ended long ago.
  EXPECT_DOUBLE_EQ(offices().bonus("131"), 6) << "what has ended counts no more";
  EXPECT_DOUBLE_EQ(offices().bonus("66"), 0);
  // Ida is adjutant of office 1 and master of office 2. With one of three posts filled, office 2
  // can't give 66 yet, so office 1 does: 8 * 0.5 = 4. Wulf is out, and 131 goes with him.
  offices().replaceHolders(json(R"([{"id": 1, "adjutant": "53502"}, {"id": 2, "master": "53502"}])"));
  EXPECT_DOUBLE_EQ(offices().bonus("66"), 4) << "of the next office, since the first is still locked";
  EXPECT_DOUBLE_EQ(offices().bonus("131"), 0);
}

TEST_F(HeroOfficesTest, WhatAnOfficeGivesNeedsNoText) {
  heroes().forgetPlayer();
  // Without effect_dec and the other display columns there is nothing to show, but the bonus still
  // counts. One holder is enough for 131, though the first effect would need three.
  Value(game.data["groups"])
      .set("general_official", json(R"({"4": {"id": "4", "effect_show": "9|131", "unlock_person_num": "3|1"}})"));
  logIn(R"({"generallist": [{"id": 53501, "heroOffice": {"officeId": 4, "position": 1},
                             "buff": [{"effectid": 131, "effectvalue": 3, "endtime": 9000000000000}]}]})");
  EXPECT_TRUE(offices().office("4")->bonuses.empty()) << "nothing says how to show them";
  EXPECT_DOUBLE_EQ(offices().bonus("131"), 6);
}

TEST_F(HeroOfficesTest, ManyBonusesTakeMoreRoom) {
  // The heights fit 22 * n - 55, held at 0 or above: 3 bonuses give 11, 5 give 55, and 2 would
  // give -11.
  const auto heightFor = [](const char* effects) { return HeroOffice({{"effect_show", effects}}).extraHeight(); };
  EXPECT_DOUBLE_EQ(heightFor(""), 0);
  EXPECT_DOUBLE_EQ(heightFor("1|1"), 0);
  EXPECT_DOUBLE_EQ(heightFor("1|1|1"), 11);
  EXPECT_DOUBLE_EQ(heightFor("1|1|1|1|1"), 55);
}

TEST_F(HeroOfficesTest, AHeroHoldsOnePost) {
  push("push.general.info", R"({"generallist": [{"id": 53501, "heroOffice": {"officeId": 3, "position": 2}}]})");
  // Taking the new post empties the old one. An office without pos_num, like 3, has three posts
  // too.
  EXPECT_EQ(holders("2"), ",,,");
  EXPECT_EQ(holders("3"), ",53501,,");
  // Office 2 has only three posts, so the fourth doesn't exist and the hero stays in office 3.
  push("push.general.info", R"({"generallist": [{"id": 53501, "heroOffice": {"officeId": 2, "position": 4}}]})");
  EXPECT_EQ(offices().office("3")->holderCount(), 1);
}

TEST_F(HeroOfficesTest, BuildingsTellWhatAGarrisonGives) {
  Value groups = game.data["groups"];
  groups.set("general_station",
             json(R"({"1": {"build": "400", "title": "t", "dialog": "a|b", "show": "66|67;68", "sign": "1|2"}})"));
  const HeroGarrison garrison = garrisonOf("400");
  EXPECT_EQ(garrison.title, "t");
  ASSERT_EQ(garrison.bonuses.size(), 2u);
  EXPECT_EQ(garrison.bonuses[0].effects, std::vector<std::string>{"66"});
  // The second sign, 2, means minus; without a percent column no percent mark follows.
  EXPECT_EQ(garrison.bonuses[1].format("3"), "-3");
  EXPECT_TRUE(garrisonOf("401").bonuses.empty());
}

}  // namespace
}  // namespace kingdom
