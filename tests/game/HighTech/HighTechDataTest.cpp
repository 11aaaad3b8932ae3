/*
 * Checks how table rows become research levels and what a level then costs, lasts and gives.
 * readHighTechLevel parses a row, and offerResearch applies the current effects and the player's
 * stock to it. HighTechData keeps such rows by level, each with the effects of its level and the
 * price of the next.
 */
#include "game/HighTech/HighTechData.h"

#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class HighTechDataTest : public GameTest {
 protected:
  HighTechOffer offer(const char* row, const char* effects = "{}") {
    // offerResearch reads the effects from game.data, so they are replaced before each offer and
    // don't add up between calls.
    game.data.set("effects", json(effects));
    return offerResearch(readHighTechLevel(json(row)));
  }
};

TEST_F(HighTechDataTest, EffectsMakeResearchCheaper) {
  const struct {
    const char* wood;
    const char* effects;
    double cost;
    // Effect 522 lowers the cost but not the usual cost, whereas 521, 768 and 2095 lower both.
    // Their sum of 110 percent still leaves one percent, 10 of 1000, and 769 doesn't touch wood.
    double usualCost;
  } cases[] = {{"1000", R"({"522": 50})", 500, 1000},
               {"1000", R"({"521": 60, "768": 30, "2095": 20})", 10, 10},
               {"1000", R"({"521": 10, "769": 50})", 900, 900},
               {"2", R"({"521": 50})", 1, 1}};
  for (const auto& c : cases) {
    const auto made = offer((R"({"wood": ")" + std::string(c.wood) + R"("})").c_str(), c.effects);
    ASSERT_EQ(made.cost.size(), 1u);
    EXPECT_EQ(made.cost[0].amount, c.cost) << c.effects;
    EXPECT_EQ(made.usualCost[0].amount, c.usualCost) << c.effects;
  }
  EXPECT_TRUE(offer(R"({"wood": "1", "food": ""})").cost.empty()) << "one stands for none";
}

TEST_F(HighTechDataTest, EffectsMakeResearchShorterAndSpareStones) {
  EXPECT_EQ(offer(R"({"time_research": "7200"})").seconds, 7200);
  // The percentages are added and divide the time: 7200 / (1 + 0.2) = 6000.
  EXPECT_EQ(offer(R"({"time_research": "7200"})", R"({"520": 50, "2094": 50})").seconds, 3600);
  EXPECT_EQ(offer(R"({"time_research": "7200"})", R"({"520": 10, "2094": 10})").seconds, 6000);
  EXPECT_EQ(offer(R"({"time_research": "7200"})", R"({"520": 100, "775": 1})").seconds, 3);
  const char* stones = R"({"767": 3})";
  EXPECT_TRUE(offer(R"({"item": "210090;2"})", stones).items.empty());
  // Effect 767 takes 3 off item 210090 only, 5 becoming 2, and item 71 keeps its 4. The entry 72
  // has no count and is dropped.
  const auto items = offer(R"({"item": "210090;5|71;4|72"})", stones).items;
  ASSERT_EQ(items.size(), 2u);
  EXPECT_EQ(items[0].count, 2);
  EXPECT_EQ(items[1].count, 4);
}

TEST_F(HighTechDataTest, WhatIsMissingIsPaidInGold) {
  game.data.set("player", json(R"({"resourceInfo": {"lWood": 400}})"));
  const auto made = offer(R"({"wood": "1000", "time_research": "120"})");
  EXPECT_EQ(made.lacks.lackOf(WorldResourceType::Wood), 600);
  EXPECT_EQ(made.gold, 2 + 6);
  EXPECT_EQ(made.usualGold, 4 + 6);
}

TEST_F(HighTechDataTest, BuildingsStandInOneNumberEach) {
  // The last digits are the level: 400012 is building 400000 at level 12. The two entries for
  // 436000 become one with level 7, and the closing semicolon adds none.
  const auto level = readHighTechLevel(json(R"({"building_condition": "436005;400012;436007;"})"));
  ASSERT_EQ(level.buildings.size(), 2u);
  EXPECT_EQ(level.buildings[0].id + " " + std::to_string(level.buildings[0].level), "400000 12");
  EXPECT_EQ(level.buildings[1].id + " " + std::to_string(level.buildings[1].level), "436000 7");
}

TEST_F(HighTechDataTest, ALevelGivesWhatBothListsName) {
  HighTechData science = readHighTech("1", json(R"({"max_lv": "2", "show": "1", "position": ";2", "icon": "plough"})"));
  EXPECT_EQ(science.line, 1);
  EXPECT_EQ(science.row, 2);
  science.levels = {{0, readHighTechLevel(json(R"({"wood": "5", "effect": "68", "value": "1"})"))},
                    {1, readHighTechLevel(json(R"({"effect": "68;69", "value": "2.5"})"))},
                    {2, readHighTechLevel(json(R"({"wood": "5", "effect": "68;69;", "value": "5;7;"})"))}};
  // Level 0 gives nothing although its row names an effect. At level 1 two effects face one value,
  // so neither counts.
  EXPECT_TRUE(science.effectsAt(0).empty());
  EXPECT_EQ(science.effectText(1), "0%") << "lists of different lengths";
  EXPECT_EQ(science.effectsAt(2), (std::map<std::int64_t, double>{{68, 5}, {69, 7}}));
  EXPECT_EQ(science.effectText(2), "5%");
  science.level = 2;
  EXPECT_TRUE(science.next().resources.empty()) << "there is no research above the highest level";
}

}  // namespace
}  // namespace kingdom
