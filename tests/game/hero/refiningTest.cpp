/*
 * Checks the rules behind the refining panel without opening it: prices, the conditions for
 * opening rows, the coloured text of a value and the effects a hero has apart from refining. The
 * constructor gives one hero its price and unlock tables and two attributes. The tests replace the
 * attributes through readRefining() or a push and compute again from the changed hero.
 */
#include "game/hero/refining.h"

#include "HeroFixture.h"

namespace kingdom {
namespace {

/// Wulf has a full attribute that is locked, and one that can grow.
class RefiningTest : public HeroTest {
 protected:
  RefiningTest() {
    // The lists pair a number with a value. In refine_effect the number is how many loose
    // attributes there are, in refine_effect_lock how many are locked, and in the unlock fields it
    // is the row, counted from 1.
    Value(game.data["groups"]["general_base"]["53501"])
        .set("need_pieces", "71;10")
        .set("goods_id", "72")
        .set("refine_num", "1;1|2;1|3|4;1")
        .set("refine_card", "3")
        .set("refine_effect", "1;20|2;40")
        .set("refine_effect_lock", "1;30")
        .set("unlock_level", "1;1|2;5|3;9")
        .set("unlock_star", "1;0|2;1")
        .set("unlock_goods_num", "1;1|2;2");
    Value(game.data["switches"]).set("star_up", true);
    game.data.set("items", json(R"({"72": {"count": 2}})"));
    logIn(R"({"dataConfig": {"general_random_effect": {"k7": "30|60|90"}}, "generallist": [
        {"id": 53501, "level": 5, "refinepropertylist": [{"id": 1, "value": 20, "maxvalue": 20, "lock": true},
                                                         {"id": 2, "value": 3, "maxvalue": 10}]}]})");
  }
  const Hero& wulf() { return *heroes().hero("53501"); }
};

TEST_F(RefiningTest, PricesFollowWhatIsLockedAndWhatCanGrow) {
  const RefineOffer offer(wulf());
  EXPECT_EQ(offer.rows, 3u);
  EXPECT_EQ(offer.fragments, 3);
  // One loose attribute costs 20 and one locked adds 30. Fragments are paid only for the one that
  // can grow, 3 * 1.
  EXPECT_EQ(offer.gold, 20 + 30);

  heroes().readRefining("53501", json(R"({"refinepropertylist": [{"id": 1, "value": 2, "maxvalue": 20},
      {"id": 1, "value": 3, "maxvalue": 10}, {"id": 3, "value": 0, "maxvalue": 10}]})"));
  // Three attributes can grow now, so the fragments are 3 * 3. The gold table ends at two.
  EXPECT_EQ(RefineOffer(wulf()).fragments, 9);
  EXPECT_EQ(RefineOffer(wulf()).gold, 0) << "no price for three";
  EXPECT_TRUE(hasLooseTwins(wulf()));

  heroes().readRefining("53501", json(R"({"canbackrefinepropertylist": [{"id": 1, "value": 20, "maxvalue": 20}]})"));
  EXPECT_EQ(RefineOffer(wulf()).fragments, 0) << "nothing can get better than what the player can have back";
}

TEST_F(RefiningTest, RowsOpenWithLevelAndItems) {
  EXPECT_TRUE(rowNeed(wulf(), 0).isMet);
  // The second row asks for level 5 and 2 items, exactly what the hero and the player have. Rows
  // are counted from 0 here and from 1 in the tables.
  EXPECT_TRUE(rowNeed(wulf(), 1).isMet);
  EXPECT_FALSE(rowNeed(wulf(), 2).isMet) << "a higher level";
  // An index past the last row gives an empty text.
  EXPECT_EQ(rowNeed(wulf(), 3).text, "");
  game.data.set("texts", json(R"({"169777": "Level {0}", "169868": "{0} stars"})"));
  EXPECT_EQ(rowNeed(wulf(), 0).text, "Level 1");
  // A demand for stars takes the place of the level in the text. The first row asks for 0 stars,
  // so its level is shown.
  EXPECT_EQ(rowNeed(wulf(), 1).text, "1 stars");
}

TEST_F(RefiningTest, ValuesTellTheirGradeAndWhatTheyWere) {
  game.data.set("texts", json(R"({"169814": " max"})"));
  const EffectFormat percent{"+", "%"};
  // These lie at 30, 65 and 100 percent of their maximum and get a different colour each.
  const RefinedAttribute low{.value = 3, .max = 10}, middle{.value = 6.5, .max = 10}, full{.value = 10, .max = 10};
  const struct {
    const RefinedAttribute& now;
    const RefinedAttribute* former;
    RefineNews news;
    const char* text;
  } cases[] = {
      {low, nullptr, RefineNews::Other, "<c 159ff6ff>+3.00%"},
      {low, &middle, RefineNews::Values, "<c 159ff6ff>+3.00%<c 00ff00ff>(+3.50%)"},
      {middle, &low, RefineNews::Values, "<c f5720cff>+6.50%<c ff0000ff>(-3.50%)"},
      {low, &low, RefineNews::Lock, "<c 159ff6ff>+3.00%<c 00ff00ff>+0.00%"},
      {full, &full, RefineNews::Other, "<c fff600ff>+10.00% max"},
      {full, nullptr, RefineNews::TakenBack, "<c fff600ff>+10.00% max"},
      {full, nullptr, RefineNews::Opened, "<c fff600ff>+10.00%"},
  };
  for (const auto& [now, former, news, text] : cases) EXPECT_EQ(refinedValueText(now, former, percent, news), text);
}

TEST_F(RefiningTest, OtherEffectsLeaveOutWhatRefiningGives) {
  Value groups = game.data["groups"];
  // Attributes and effects have different ids and are matched by name: attribute 1 gives Attack,
  // which is effect 66.
  groups.set("general_random_effect", json(R"({"1": {"general_id": "53501", "name": "Attack"},
                                               "2": {"general_id": "53501", "name": "Speed"}})"));
  groups.set("general_detail", json(R"({"1": {"name": "Attack", "effect": "66", "order": "1"},
                                        "2": {"name": "Speed", "effect": "67", "order": "2"},
                                        "3": {"name": "Might", "effect": "68", "order": "3"}})"));
  // Might is displayed as Attack, so matching by the displayed text would subtract refining from
  // the wrong effect.
  game.data.set("texts", {{"Might", "Attack"}});
  push("push.general.info", R"({"generallist": [{"id": 53501, "level": 5,
      "refinepropertylist": [{"id": 1, "value": 20, "maxvalue": 20}, {"id": 2, "value": 3, "maxvalue": 10}],
      "buff": [{"effectid": 66, "effectvalue": 25, "endtime": 2000000000000},
               {"effectid": 67, "effectvalue": 2, "endtime": 2000000000000},
               {"effectid": 68, "effectvalue": 30, "endtime": 2000000000000}]}]})");
  const auto effects = unrefinedEffects(wulf());
  // The sum of 25 contains the 20 from refining, which leaves 5.
  EXPECT_EQ(effects.at(0).sum, 5);
  // Subtracting would give 2 - 3 = -1, so the sum is left whole.
  EXPECT_EQ(effects.at(1).sum, 2) << "less than refining claims to give";
  EXPECT_EQ(effects.at(2).sum, 30) << "reads like another one, and isn't it";

  push("push.general.info", R"({"generallist": [{"id": 53501, "level": 5,
      "refinepropertylist": [{"id": 1, "value": 0.1, "maxvalue": 20}, {"id": 1, "value": 0.2, "maxvalue": 20}],
      "buff": [{"effectid": 66, "effectvalue": 0.3, "endtime": 2000000000000}]}]})");
  // In floating point 0.1 + 0.2 is slightly more than 0.3. A strict comparison would take this for
  // the case above and show 0.3 instead of 0.
  EXPECT_EQ(unrefinedEffects(wulf()).at(0).sum, 0) << "two rows of one kind give all of it";
}

}  // namespace
}  // namespace kingdom
