/*
 * Checks the hero offices from their rules up to their windows. officeLines works out the bonuses
 * that holders give or a candidate would give, while officeLock and postLock tell why something is
 * still closed. The window tests open the list of offices, unfold one, choose a hero for a post
 * and follow appointment and dismissal through the server's answers. All of them share the tables
 * and the login of the fixture, and the windows learn the holders from the answer to
 * heroOffice.info.
 */
#include "../HeroFixture.h"
#include "game/hero/NewHeroGarrison/officeLines.h"
#include "game/hero/NewHeroGarrison/officeLocks.h"

namespace kingdom {
namespace {

/// Wulf gives 5 of effect 66 and is the marshal; Ida gives 3.5 of it, and 1 of effect 131.
class OfficesTest : public HeroTest {
 protected:
  OfficesTest() {
    // Conditions have a kind and a value: kind 1 asks for a castle level, kind 2 for a prestige
    // level, and "0;0" is always met. In "pos_unlock" the number of the post comes first, so
    // "2;2;9" opens post 2 at prestige level 9.
    Value(game.data["groups"]).set("general_official", json(R"({
      "1": {"id": "1", "order": "2", "name": "Marshal", "pos_num": "3", "unlock": "0;0|1;99",
            "pos_unlock": "2;2;9|3;1;30", "pos_exp": "1;25",
            "effect_show": "66;131|131|5", "effect_dec": "Attack|Speed|Luck", "unlock_person_num": "1|2|3",
            "effect_sign": "1|1|1", "effect_percent": "1|0|0"},
      "53834": {"id": "53834", "order": "1", "name": "Healer", "pos_num": "1", "unlock": "1;30", "effect_show": "1|2|73",
                "effect_dec": "a|b|Beds", "unlock_person_num": "1|1|1", "effect_sign": "1|1|1", "effect_percent": "1|1|1"}})"));
    Value(game.data["groups"]).set("reputation_level", json(R"({
          "1": {"reputation_level": "2", "reputation_point": "0;500"},
          "2": {"reputation_level": "9", "reputation_point": "500", "dialog": "Prince", "value": "II"}})"));
    // 100 points lie between 0 and 500, which is prestige level 2.
    Value(game.data["player"]).set("civilizationType", 1).set("civilizationPrestige", 100);
    game.data.set("cityLevel", 28).set("cityHonour", 1).set("effects", json(R"({"66": 20, "73": 40})"));
    game.data.set("armyLimits", json(R"({"2": 200})"));
    layouts["HeroGarrisonView_new"].places["m_listNode"] = {.size = Size{640, 850}};
    layouts["HeroGarrisonHeadCell"].places["m_heroHeadBg"] = {.size = Size{160, 160}};
    layouts["HeroGarrisonCell_new"].places["m_clickBtn_serial"] = {.size = Size{640, 77}, .parent = "m_Node2"};
    layouts["HeroGarrisonCell_new"].places["m_headListNode"] = {.position = Point{320, 287}, .parent = "m_Node1"};
    layouts["HeroGarrisonCell_new"].places["m_moreBtn"] = {.size = Size{100, 50}, .parent = "m_Node1"};
    layouts["HeroGarrisonEnterView"].places["m_heroListTableView"] = {.size = Size{600, 200}};
    layouts["HeroGarrisonEnterView"].places["m_headListNode"] = {.position = Point{320, 500}};
    place("HeroGarrisonEnterView", "m_buffListTableView", {0, 250}, {600, 200});
    layouts["HeroGarrisonEnterHeadCell"].size = Size{150, 200};
    layouts["HeroGarrisonEnterHeadCell"].places["spr_bg"] = {.size = Size{140, 200}};
    // The end times lie far ahead, so the buffs hold through all the tests.
    logIn(R"({"generallist": [
      {"id": 53501, "level": 5, "state": 6, "heroOffice": {"officeId": 1, "position": 1},
       "buff": [{"effectid": 66, "effectvalue": 5, "endtime": 9000000000000}]},
      {"id": 53502, "level": 9, "state": 1, "buff": [{"effectid": 66, "effectvalue": 3.5, "endtime": 9000000000000},
                                         {"effectid": 131, "effectvalue": 1, "endtime": 9000000000000}]}]})");
  }
  static const HeroOffice& marshal() { return *heroes().offices.office("1"); }
  static std::string text(const std::vector<OfficeLine>& lines) {
    std::string text;
    for (const auto& line : lines)
      text += line.name + " " + line.base + " " + line.extra + (line.isLocked ? " locked" : "") +
              (line.isLoss ? " loss" : "") + "\n";
    return text;
  }

  void openOffices() {
    fire("onHeroGarrisonViewNew");
    reply("heroOffice.info", json(R"({"heroOffice": [{"id": 1, "master": "53501"}]})"));
  }
};

TEST_F(OfficesTest, TellWhatTheirHoldersGiveBesideTheRest) {
  // The total of 20 for effect 66 includes Wulf's 5, so 20 - 5 = 15 remains beside it. Only one
  // post is filled, so the lines that need two and three holders are locked.
  EXPECT_EQ(text(officeLines(marshal())),
            "Attack +15.0% +5.0%\n"
            "Speed(169930(2)) +0.0 +0.0 locked\n"
            "Luck(169930(3)) +0.0 +0.0 locked\n");
  // With a candidate the line shows the holder's 5 and the change. Attack sums effects 66 and 131,
  // so Ida gives 3.5 + 1 = 4.5, which is 0.5 less. Speed counts only effect 131 and gains 1.
  EXPECT_EQ(text(officeLines(marshal(), HeroOffice::Master, "53502")),
            "Attack +5.0% -0.5% loss\n"
            "Speed(169930(2)) +0.0 +1.0 locked\n"
            "Luck(169930(3)) +0.0 +0.0 locked\n");
}

TEST_F(OfficesTest, NothingIsLeftWhenAllComesFromTheHolders) {
  push("push.general.info", R"({"generallist": [{"id": 53501, "level": 5, "state": 6, "buff": [
    {"effectid": 66, "effectvalue": 0.1, "endtime": 9000000000000},
    {"effectid": 66, "effectvalue": 0.2, "endtime": 9000000000000}]}]})");
  // In doubles 0.1 + 0.2 is a little more than 0.3, and the second sum is a little short as well.
  // Either way the remainder is slightly below zero and must not appear as "-0.0%".
  for (const char* sum : {R"({"66": 0.3})", R"({"66": 0.299997})"}) {
    game.data.set("effects", json(sum));
    EXPECT_EQ(officeLines(marshal())[0].base, "+0.0%") << sum;
  }
}

TEST_F(OfficesTest, BedsForTheWoundedAreAPartOfWhatTheHospitalsHold) {
  const auto& healer = *heroes().offices.office("53834");
  // 40 beds out of a limit of 200 make 20%. Without a limit there is nothing to divide by, and the
  // share is 0.
  EXPECT_EQ(officeLines(healer)[2].base, "+20.0%");
  game.data.set("armyLimits", Value::dictionary());
  EXPECT_EQ(officeLines(healer)[2].base, "+0.0%") << "without any hospital";
}

TEST_F(OfficesTest, OpenWithTheCastleAndThePrestigeOfThePlayer) {
  EXPECT_EQ(officeLock(marshal()), "") << "nothing counts after a free pass";
  EXPECT_EQ(officeLock(*heroes().offices.office("53834")), "169900(30)");
  EXPECT_EQ(postLock(marshal(), HeroOffice::Master), "");
  EXPECT_EQ(postLock(marshal(), HeroOffice::Adjutant), "169901(PrinceII)");
  EXPECT_EQ(postLock(marshal(), HeroOffice::Executive), "169900(30)");
  // Honour counts on top of the castle: 28 + 1 is short of the 30 that the post needs, and 28 + 2
  // reaches it.
  game.data.set("cityHonour", 2);
  EXPECT_EQ(postLock(marshal(), HeroOffice::Executive), "");
}

TEST_F(OfficesTest, OneOfficeAtATimeShowsItsPosts) {
  openOffices();
  EXPECT_EQ(player.text("m_unlockNumLabel"), "1/3");
  // The locked Healer comes second although its order is the lower one.
  EXPECT_EQ(player.text("m_desLabel#2"), "Healer(169900(30))");
  player.tap("m_clickBtn_serial");
  EXPECT_EQ(player.text("m_lockLabel"), "169901(PrinceII)");
  // The height of m_Node2 shows how far the office is unfolded; it is back at 0 once the office is
  // shut.
  EXPECT_DOUBLE_EQ(player.find("m_Node2")->getPositionY(), 421) << "three bonuses need some more room";
  player.tap("m_moreBtn");
  EXPECT_DOUBLE_EQ(player.find("m_Node2")->getPositionY(), 410);
  player.tap("m_clickBtn_serial");
  EXPECT_DOUBLE_EQ(player.find("m_Node2")->getPositionY(), 0);
}

TEST_F(OfficesTest, AnAnswerThatNobodyHeardIsAskedForAgain) {
  fire("onHeroGarrisonViewNew");
  fire("onOpen_HeroSkillView");
  // The answer arrives while another screen is on top, so the window must ask again when it comes
  // back instead of waiting for it forever.
  reply("heroOffice.info");
  game.popups.removeLast();
  EXPECT_EQ(sent(), "heroOffice.info heroOffice.info");
  reply("heroOffice.info");
  EXPECT_EQ(player.text("m_unlockNumLabel"), "0/3");
}

TEST_F(OfficesTest, TheChosenHeroIsStillMarkedAfterAScroll) {
  // The list is just one cell wide, so scrolling by 150 puts the other hero in view.
  layouts["HeroGarrisonEnterView"].places["m_heroListTableView"] = {.size = Size{150, 200}};
  openOffices();
  player.tap("m_clickBtn_serial");
  player.tap("m_heroHeadBg");
  const auto scroll = [this](double way) {
    player.drag("m_heroListTableView", {way, 0});
    // The time lets the list come to rest before anything is tapped or searched.
    player.tick(1);
  };
  scroll(-150);
  player.tap("spr_bg");
  scroll(150);
  // Wulf wasn't chosen, so his cell must not show the mark, even if it was Ida's before.
  EXPECT_ANY_THROW(player.find("node_heroSelectParticle"));
  scroll(-150);
  EXPECT_TRUE(player.find("node_heroSelectParticle"));
}

TEST_F(OfficesTest, PostsStandOnTheScreenAlsoWhereTheLayoutHasNoPlaceForThem) {
  // The posts now have to find their own place within the 640 of the screen's width.
  layouts["HeroGarrisonEnterView"].places.erase("m_headListNode");
  layouts.setSparing(true);
  openPanel("game.hero.NewHeroGarrison.HeroGarrisonEnterView", {{"officeId", "1"}, {"post", 1}});
  for (const char* post : {"m_heroHeadBg#1", "m_heroHeadBg#3"}) {
    const double x = player.find(post)->convertToWorldSpace({}).x;
    EXPECT_TRUE(x >= 0 && x < 640) << post << " at " << x;
  }
}

TEST_F(OfficesTest, AnotherHeroIsAppointed) {
  openOffices();
  player.tap("m_clickBtn_serial");
  player.tap("m_heroHeadBg#2");
  EXPECT_EQ(game.popups.size(), 1u) << "that post is locked";
  player.tap("m_heroHeadBg");
  ASSERT_EQ(game.popups.size(), 2u);
  EXPECT_EQ(player.text("m_appointBtn"), "111906") << "the holder can go";
  player.tap("spr_bg#2");
  // This is the loss reckoned above: 4.5 from Ida instead of 5 from Wulf.
  EXPECT_EQ(player.text("m_Label3"), "-0.5%");
  // The news is about a third hero and rebuilds the list, while Ida has to remain the choice.
  push("push.general.info", R"({"generallist": [{"id": 53503, "state": 1}]})");
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_EQ(player.text("m_appointBtn"), "169616") << "news of others don't change the choice";
  player.tap("m_appointBtn");
  player.tap("m_appointBtn");
  EXPECT_EQ(sent(), "heroOffice.info newgeneral.appoint");
  // Ida is the master now, so her cell moves to the front and the button offers dismissal again.
  reply("newgeneral.appoint", json(R"({"heroOffice": [{"id": 1, "master": "53502"}],
    "generallist": [{"id": 53501, "level": 5, "state": 1}, {"id": 53502, "level": 9, "state": 6}]})"));
  EXPECT_EQ(player.text("m_busyLabel"), "Lv.9") << "the holder comes first";
  EXPECT_EQ(player.text("m_appointBtn"), "111906");
  player.tap("m_appointBtn");
  // The dismissal is still unanswered when the window closes, so the list behind it keeps showing
  // 1/3 until the answer empties the post.
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_unlockNumLabel"), "1/3");
  reply("newgeneral.dismiss", json(R"({"heroOffice": [], "generallist": [{"id": 53502, "level": 9, "state": 1}]})"));
  EXPECT_EQ(player.text("m_unlockNumLabel"), "0/3") << "also when the window has closed before";
}

}  // namespace
}  // namespace kingdom
