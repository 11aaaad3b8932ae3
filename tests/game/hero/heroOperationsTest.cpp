#include "game/hero/heroOperations.h"

#include "HeroFixture.h"
#include "TemporaryFolder.h"
#include "game/hero/heroFigures.h"

namespace kingdom {
namespace {

class HeroOperationsTest : public HeroTest {
 protected:
  HeroOperationsTest() {
    // Each item 77 is worth para2, 500 experience. Item 200040 has a uuid but a count of 0, so it
    // is known and yet not held.
    game.data.set("items", json(R"({"77": {"count": 10, "para2": 500}, "200040": {"uuid": "u40", "count": 0}})"));
    game.data.set("texts", json(R"({"169730": "{0} +{1}", "169731": "{0} +{1}, level {2}"})"));
    logIn(R"({"generallist": [{"id": 53501, "level": 12, "state": 1}]})");
  }
  HeroRef wulf() const { return heroes().hero("53501"); }
  std::int64_t held(const char* item) const { return game.data["items"][item]["count"].integer(); }
};

TEST_F(HeroOperationsTest, FeedingTellsWhatItBrought) {
  // Counts how often the callback runs, whatever the outcome.
  int ended = 0;
  const auto feed = [&] { feedHero("53501", "u77", 3, [&] { ++ended; }); };
  feed();
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "goods": "u77", "count": 3})"));
  reply("newgeneral.addexp",
        json(R"({"generallist": [{"id": 53501, "level": 12}], "expitem": {"itemId": 77, "count": 7}})"));
  // The gain comes from the items really used, the old count minus the new one: 10 - 7 = 3, times
  // 500.
  EXPECT_EQ(game.hints.back(), "Wulf +1,500");
  feed();
  reply("newgeneral.addexp",
        json(R"({"generallist": [{"id": 53501, "level": 13}], "expitem": {"itemId": 77, "count": 6}})"));
  // Three items were asked for but the count fell by one, from 7 to 6, so 500 is told and not
  // 1,500.
  EXPECT_EQ(game.hints.back(), "Wulf +500, level 13");
  EXPECT_EQ(held("77"), 6);
  feed();
  refuse("newgeneral.addexp", "E1");
  EXPECT_EQ(game.hints.back(), "E1");
  feedHero("53501", "", 3, [&] { ++ended; });
  // Two successes, a refusal and a call without an item each end once, so a caller that waits for
  // the callback cannot hang.
  EXPECT_EQ(ended, 4);
  // The refusal and the call without an item changed nothing, so they post no refresh.
  EXPECT_EQ(posted("hero_info_refresh").size(), 2u);
}

TEST_F(HeroOperationsTest, AnswersThatNameNoHeroGoToTheOneThatWasAskedFor) {
  breakThrough("53501");
  // Replies of this command carry no hero id. Keeping one request under way at a time is what lets
  // each answer find its hero.
  breakThrough("53502");
  EXPECT_EQ(lastSent()["id"], 53501) << "the other waits for its turn";
  reply("newgeneral.breach", {{"breach", "10"}});
  // The waiting request goes out as time moves on, not within the reply itself.
  engine.run(1);
  EXPECT_EQ(lastSent()["id"], 53502);
  // This answer has no breach value, so the second hero keeps 0 and no further message is posted.
  reply("newgeneral.breach", {{"errorCode", ""}});
  EXPECT_EQ(wulf()->lastBreakthrough(), 10);
  EXPECT_EQ(heroes().hero("53502")->lastBreakthrough(), 0);
  EXPECT_EQ(posted("hero_info_back_breach").size(), 1u);

  raiseHeroStar("53501");
  reply("newgeneral.star", json(R"({"star": 3, "gold": 40, "goods": {"itemId": 77, "count": 1}})"));
  EXPECT_EQ(wulf()->star(), 3);
  EXPECT_EQ(game.data["player"]["gold"], 40);
  EXPECT_EQ(held("77"), 1);
  EXPECT_EQ(posted("hero_info_back_upstar"), json(R"(["53501"])"));

  // The caller names only the skill, and its row tells which hero it belongs to.
  game.data.set("rows", json(R"({"803": {"general": "53501"}})"));
  raiseExclusiveSkill("803");
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "baseskillid": 803})"));
  reply("newgeneral.baseskillup", json(R"({"id": "803", "level": 2})"));
  EXPECT_EQ(wulf()->skillLevel("803"), 2);
}

TEST_F(HeroOperationsTest, RefiningChangesTheHeroThatTheReplyNames) {
  lockAttribute("53501", 2, true);
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "index": 2, "lock": 1})"));
  // The list of attributes that can be had back fills formerAttributes and sets canTakeBack, and
  // growvalue sets hasGrown.
  reply("newgeneral.refinelock", json(R"({"errorCode": "", "infoDic": {"id": 53501}, "growvalue": 1,
    "refinepropertylist": [{"id": 5, "lock": true}], "canbackrefinepropertylist": [{"id": 4}]})"));
  EXPECT_TRUE(wulf()->attributes.at(0).isLocked);
  EXPECT_EQ(wulf()->formerAttributes.at(0).id, "4");
  EXPECT_TRUE(wulf()->canTakeBack && wulf()->hasGrown);
  takeBackRefining("53501");
  // The reply has no attribute list, so the present attributes stay, but both flags are cleared
  // because nothing is left to take back.
  reply("newgeneral.refinerollback", json(R"({"infoDic": {"id": 53501}})"));
  EXPECT_EQ(wulf()->attributes.size(), 1u);
  EXPECT_FALSE(wulf()->canTakeBack || wulf()->hasGrown);
  EXPECT_EQ(posted("hero_info_lock_refresh").size() + posted("hero_info_back_refresh").size(), 2u);

  // No panel is open, so the free refinings must be counted by the operation and not by a view.
  heroes().setFreeRefines(5);
  refineValues("53501", 1);
  reply("newgeneral.refinevalue", json(R"({"infoDic": {"id": 53501}})"));
  EXPECT_EQ(heroes().freeRefines(), 4) << "whatever screen the player sees by now";
}

TEST_F(HeroOperationsTest, FragmentsAreBoughtAndSpent) {
  buyHeroFragments("53502", 1, 5);
  reply("newgeneral.buy",
        json(R"({"generalBuyList": [{"generalId": 53502, "buyCountType1": 5}], "itemId": "77", "count": 5,
                                   "gold": 20})"));
  // In this reply count is the number bought and is added: 10 + 5 = 15.
  EXPECT_EQ(held("77"), 15);
  EXPECT_EQ(game.data["player"]["gold"], 20);
  EXPECT_EQ(heroes().hero("53502")->bought[0], 5);
  recruitHero("53502");
  reply("newgeneral.recruit", json(R"({"generallist": [{"id": 53502}], "itemId": 77, "count": 0})"));
  // Here count is what is left, so it replaces the old number.
  EXPECT_EQ(held("77"), 0);
  EXPECT_TRUE(heroes().hero("53502")->isOwned);
}

TEST_F(HeroOperationsTest, ASkillForResourcesWaitsForATileAndIsUsedOnce) {
  game.data.set("world", {{"selfPoint", Value::list({500, 0})}});
  // This skill needs a tile first: the operation notes the resource type, moves to the world map
  // at the player's own point and sends nothing yet.
  useHeroSkill("53501", "86221");
  EXPECT_EQ(sent(), "");
  EXPECT_EQ(game.data["world"]["openAddResourceType"], 6);
  EXPECT_EQ(GameTest::asked("SceneController", "gotoScene"), json("[11, false, true, 500]"));
  fire("onUseHeroSkill", {{"points", 731}});
  // The single point is sent as a list.
  EXPECT_EQ(lastSent()["points"], json("[731]"));
  // Either type is accepted, so the test does not depend on which one is picked.
  EXPECT_TRUE(lastSent()["resType"] == 1 || lastSent()["resType"] == 3);
  // The first tile used up the wait, and another event must not spend the skill again.
  fire("onUseHeroSkill", {{"points", 732}});
  EXPECT_EQ(sent(), "newgeneral.skilluse");
  reply("newgeneral.skilluse");
  EXPECT_EQ(posted("msg_post_use_skill_result").size(), 1u);

  useHeroSkill("53501", "86101");
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "skillId": "86101"})"));
  reply("newgeneral.skilluse");
  // A skill without a tile is sent at once and posts no result message, so the count stays at 1.
  EXPECT_EQ(posted("msg_post_use_skill_result").size(), 1u);
}

TEST_F(HeroOperationsTest, PrisonersAreInsultedAndLetGo) {
  // Two owners can hold the same hero, so a prisoner is known by owner and hero together.
  push("push.general.prison",
       R"({"prisonlist": [{"owneruid": "1", "generalid": "53502"}, {"owneruid": "2", "generalid": "53502"}]})");
  insultPrisoner("1", "53502", HeroInsult::Abuse);
  EXPECT_EQ(lastSent(), json(R"({"owneruid": "1", "generalid": "53502", "type": "3"})"));
  reply("robgeneral.insult",
        json(R"({"prisonlist": [{"owneruid": "1", "generalid": "53502", "oplist": [{"type": 3, "time": 5000}]}]})"));
  // The key is the owner's uid followed by the hero id, "1" and "53502". The reply has
  // milliseconds and the model seconds, hence 5000 becomes 5.
  EXPECT_DOUBLE_EQ(heroes().prisoner("153502")->insultedUntil.at(HeroInsult::Abuse), 5);
  releasePrisoner("1", "53502");
  executePrisoner("2", "53502");
  reply("robgeneral.free", json(R"({"owneruid": "1", "generalid": "53502"})"));
  // Both requests are under way at once, and each answer removes just the prisoner it names.
  EXPECT_EQ(heroes().prisoners().size(), 1u);
  reply("robgeneral.kill", json(R"({"owneruid": "2", "generalid": "53502"})"));
  EXPECT_TRUE(heroes().prisoners().empty());
  EXPECT_EQ(game.hints, (std::vector<std::string>{"164923", "164924"}));
}

TEST_F(HeroOperationsTest, AStationedHeroIsTold) {
  std::string told;
  stationHero("53501", "b1", [&] { told += "in "; });
  withdrawHero("53501", "b1", [&] { told += "out "; });
  refuse("newgeneral.garrison", "E1");
  reply("newgeneral.canclegarrison", json(R"({"generallist": [{"id": 53501, "state": 1}]})"));
  // Unlike the callback of feedHero, these run only on success, so the refused stationing leaves
  // no trace.
  EXPECT_EQ(told, "out ");
}

TEST_F(HeroOperationsTest, TalentsAreResetWithAnItemOrForGold) {
  resetHeroTalents("53501");
  // The item has a uuid but none is held, so no item is named and gold pays.
  EXPECT_EQ(lastSent()["goods"], "");
  reply("newgeneral.resettalent", json(R"({"gold": 60})"));
  EXPECT_EQ(game.data["player"]["gold"], 60);
  Value(game.data["items"]["200040"]).set("count", 2);
  resetHeroTalents("53501");
  EXPECT_EQ(lastSent()["goods"], "u40");
  push("push.general.info", R"({"generallist": [{"id": 53501, "skillInfo": [{"skillId": 91}, {"skillId": 92}]},
                                                {"id": 53502, "skillInfo": [{"skillId": 93}]}]})");
  // The hero's new skill list lacks 91, which removes it. Skill 93 belongs to a hero the reply
  // does not mention and must stay.
  reply("newgeneral.resettalent", json(R"({"talentitem": {"itemId": 200040, "count": 1},
                                           "generallist": [{"id": 53501, "skillInfo": [{"skillId": 92}]}]})"));
  EXPECT_EQ(held("200040"), 1);
  EXPECT_FALSE(heroes().activeSkill("91")) << "it went with its talent";
  EXPECT_TRUE(heroes().activeSkill("92") && heroes().activeSkill("93"));
}

// The list is shared by the screens below, so it keeps the order in which they open. It outlives a
// test, which is why the test clears it first.
struct Noted : PopupView {
  explicit Noted(const Value& arguments) { opened.push_back(arguments); }
  static inline std::vector<Value> opened;
};
const StandInScreen<Noted> hero{"game.hero.NewUI.NewHeroMainView"};
const StandInScreen<Noted> refining{"game.hero.NewUI.NewHeroXLView"};
const StandInScreen<Noted> hall{"game.hero.NewUI.NewHeroListView"};

TEST_F(HeroOperationsTest, TheLastHeroThatCanIsRefined) {
  Noted::opened.clear();
  push("push.general.info", R"({"generallist": [{"id": 53503, "state": 5}]})");
  openRefiningOfAnyHero();
  ASSERT_EQ(Noted::opened.size(), 2u);
  // The hero's main panel opens first, with the list to leaf through, and refining opens on top of
  // it.
  EXPECT_EQ(Noted::opened[0], json(R"({"heroId": "53501", "heroList": ["53501", "53503", "53502", "lock"]})"));
  EXPECT_EQ(Noted::opened[1], json(R"({"heroId": "53501"})"));
  // With Wulf captured no hero can be refined, so the arguments name an entrance and no hero.
  push("push.general.info", R"({"generallist": [{"id": 53501, "state": 4}]})");
  openRefiningOfAnyHero();
  EXPECT_EQ(Noted::opened.back(), json(R"({"entrance": 1})"));
}

TEST_F(HeroOperationsTest, FiguresFallBackOnCommonPictures) {
  game.data.set("rows", json(R"({"53501": {"body": "wulf_body", "pic": "wulf"}})"));
  // Without its own picture the head falls back on the common one, while the body has a separate
  // picture and is not affected.
  game.pictures.remove("wulf.png");
  const auto body = std::dynamic_pointer_cast<Sprite>(createHeroBody("53501", 350));
  ASSERT_TRUE(body);
  EXPECT_EQ(body->getFrameName(), "wulf_body.png");
  EXPECT_DOUBLE_EQ(body->getScaleX(), 0.5);
  EXPECT_EQ(createHeroHead("53501")->getFrameName(), "hero_head_1.png");

  const TemporaryFolder root;
  engine.files.setResourceRootPath(root.path);
  // The animated figure is used when both files are there, the skeleton and its atlas with the sk_
  // prefix.
  for (const char* file : {"/hero_spine_53501.json", "/sk_hero_spine_53501.atlas"})
    engine.files.write(root.path + file, "{}");
  EXPECT_EQ(createHeroBody("53501")->kind(), "Skeleton");
  // The last argument asks for the still picture even though the animation exists.
  EXPECT_EQ(createHeroBody("53501", {}, true)->kind(), "Sprite");
}

}  // namespace
}  // namespace kingdom
