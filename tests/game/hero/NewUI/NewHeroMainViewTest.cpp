/*
 * Follows the screen of a single hero through levels, dragging, equipment, recruiting, capture,
 * death and stars. open() logs in with a record for Wulf and opens the screen on one hero of a
 * fixed list; a test then changes the records by push or reply, or writes to game.data, and checks
 * what the screen shows and sends. A push alters the record, and hero_info_refresh makes the
 * screen draw it again; without that notice outdated buttons stay in view until a tap looks at the
 * record.
 */
#include "../HeroFixture.h"

namespace kingdom {
namespace {

/// Wulf and Ida belong to the player, Rurik has yet to be recruited.
class NewHeroMainViewTest : public HeroTest {
 protected:
  NewHeroMainViewTest() {
    Value(game.data["groups"]["general_base"]["53503"]).set("need_pieces", "73;60");
    auto& layout = layouts["HeroMainView"];
    // The screen hides whole nodes, and a button vanishes with the node that holds it, so sees()
    // needs this nesting to give the right result.
    for (const char* name : {"m_expBtn", "m_tupoBtn", "m_expTxt"}) layout.places[name].parent = "m_expNode";
    for (const char* name : {"m_itemName", "m_btnKill"}) layout.places[name].parent = "m_heroTimeNode";
    layout.places["m_labelTime"].parent = "node_countdown";
    layout.places["m_equipCloseBtn"].parent = "m_equipBagNode";
    layout.places["btn_newFragment"].parent = "node_heroLockShow";
    layout.places["m_equipListNode"] = {Point{0, 450}, Size{640, 400}, "m_equipBagNode"};
  }
  /// With more of Wulf than his id and that he is free.
  void open(const std::string& more, const char* heroId = "53501") {
    // The text of more lands inside the JSON object after a comma, so it must hold at least one
    // field. Where it repeats "state" the later value counts, which is how tests make Wulf a
    // captive.
    logIn((R"({"generallist": [{"id": 53502, "level": 9, "state": 1}, {"id": 53501, "state": 1, )" + more + "}]}")
              .c_str());
    // "lock" is a place without a hero; dragging has to stop at Rurik, just before it.
    openPanel("game.hero.NewUI.NewHeroMainView",
              {{"heroId", heroId}, {"heroList", Value::list({"53501", "53502", "53503", "lock"})}});
  }
  std::string title() const { return player.text("m_labelTitle"); }
};

TEST_F(NewHeroMainViewTest, ButtonsFollowTheLevel) {
  // At level 20 with "10" the breakthrough of 20 is due and takes the place of feeding. At 60 with
  // no breakthrough left the feeding button stays, but a tap on it gives a hint.
  const struct {
    const char* wulf;
    const char* experience;
    bool canBeFed;
    bool mustBreakThrough;
  } cases[] = {
      {R"("level": 5, "exp": 30)", "30/1000", true, false},
      {R"("level": 20, "breach": "10")", "169828", false, true},
      {R"("level": 60, "breach": "10;20;30")", "169828", true, false},
  };
  for (const auto& c : cases) {
    open(c.wulf);
    EXPECT_EQ(player.text("m_expTxt"), c.experience);
    EXPECT_EQ(player.sees("m_expBtn"), c.canBeFed) << c.wulf;
    EXPECT_EQ(player.sees("m_tupoBtn"), c.mustBreakThrough) << c.wulf;
  }
  player.tap("m_expBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"169679"}) << "at the highest level";
}

TEST_F(NewHeroMainViewTest, ALongDragShowsTheNextHero) {
  open(R"("level": 5)");
  const double quarter = engine.getScreenSize().width / 4;
  const auto strip = player.find("img_heroBody");
  const double middle = strip->getPositionX();
  const Point start{300, 600};
  const auto drag = [&](double way) {
    engine.touch(TouchPhase::Began, start);
    engine.touch(TouchPhase::Moved, start + Point{way, 0});
    engine.touch(TouchPhase::Ended, start + Point{way, 0});
  };
  engine.touch(TouchPhase::Began, start);
  engine.touch(TouchPhase::Moved, start + Point{10, 0});
  EXPECT_DOUBLE_EQ(strip->getPositionX(), middle) << "a hand trembles";
  engine.touch(TouchPhase::Moved, start + Point{21, 0});
  // The first 10 points are slack and the rest moves the strip by a fifth: (21 - 10) / 5 = 2.2.
  EXPECT_DOUBLE_EQ(strip->getPositionX(), middle + 2.2);
  engine.touch(TouchPhase::Ended, start + Point{21, 0});
  EXPECT_DOUBLE_EQ(strip->getPositionX(), middle);

  // Exactly a quarter of the screen is not enough, one point more is. The finger's way is
  // measured, not the strip's, which moves far less.
  drag(-quarter);
  EXPECT_EQ(title(), "Wulf");
  drag(quarter + 1);
  EXPECT_EQ(title(), "Wulf") << "the first";
  drag(-quarter - 1);
  EXPECT_EQ(title(), "Ida");
  drag(-quarter - 1);
  drag(-quarter - 1);
  EXPECT_EQ(title(), "Rurik") << "the last before free places";
  EXPECT_FALSE(player.sees("m_expBtn"));
}

TEST_F(NewHeroMainViewTest, EquipmentIsChangedInPlace) {
  game.data.set("ownEquipment", json(R"({
      "a": {"name": "Axe", "site": 1, "level": 1, "wearer": "53501", "showDias": {"1": "Rage"}, "buffs": {"1": "+3"}},
      "b": {"name": "Bow", "site": 1, "level": 2}})"));
  game.data.set("wornEquipment", json(R"({"53501": {"1": "a"}})"));
  open(R"("level": 5)");
  // Sites count from 0 and the buttons from 1, so the Axe on site 1 belongs to m_btnEquip2.
  EXPECT_EQ(player.text("m_equipLabel2"), "Lv.1");
  player.tap("m_btnEquip2");
  EXPECT_EQ(game.hints.back(), "119023") << "not open yet";
  Value(game.data["switches"]).set("general_equipment", true);
  player.tap("m_btnEquip2");
  EXPECT_EQ(player.text("m_labelEquipName"), "119015");
  EXPECT_TRUE(player.find("Rage"));
  EXPECT_FALSE(player.sees("m_expBtn")) << "the list lies there";

  // Bow is the one piece on offer, as Wulf wears the Axe himself; the swap frees the Axe, which
  // then appears in the list.
  player.tap("m_putOnBtn");
  engine.run(1);
  EXPECT_EQ(player.text("m_equipLabel2"), "Lv.2");
  EXPECT_EQ(player.text("m_nameLabel"), "Axe") << "can be had again";
  player.tap("m_btnTakeOff2");
  engine.run(1);
  EXPECT_EQ(player.text("m_equipLabel2"), "");
  EXPECT_FALSE(player.sees("m_btnTakeOff2"));

  player.tap("m_equipCloseBtn");
  EXPECT_TRUE(player.sees("m_expBtn"));
  EXPECT_TRUE(player.sees("node_bottomButtons"));
}

TEST_F(NewHeroMainViewTest, HeroesOnTheMarchKeepTheirEquipment) {
  Value(game.data["switches"]).set("general_equipment", true);
  open(R"("level": 5)");
  for (const auto& [state, reason] : std::map<int, const char*>{{2, "169735"}, {3, "169706"}}) {
    push("push.general.info", (R"({"generallist": [{"id": 53501, "state": )" + std::to_string(state) + "}]}").c_str());
    CCSafeNotificationCenter::postNotification("hero_info_refresh");
    player.tap("m_btnEquip1");
    EXPECT_EQ(game.hints.back(), reason);
    // The close button sits inside m_equipBagNode, so its absence shows that the bag stayed shut.
    EXPECT_FALSE(player.sees("m_equipCloseBtn"));
  }
}

TEST_F(NewHeroMainViewTest, AHeroIsRecruitedWithEnoughFragments) {
  game.data.set("items", json(R"({"73": {"name": "Rune", "count": 20}})"));
  open(R"("level": 5)", "53503");
  EXPECT_EQ(player.text("txt_heroFragment"), "169733");
  // 20 of 60 fragments are too few, so the tap leads to the bag instead of sending a request.
  player.tap("btn_newFragment");
  EXPECT_EQ(asked("LuaController", "openBagView"), Value::list({1}));
  Value(game.data["items"]["73"]).set("count", 60);
  game.notifications.post("msg.tool.change");
  player.tap("btn_newFragment");
  player.tap("btn_newFragment");
  EXPECT_EQ(sent(), "newgeneral.recruit") << "once";
  reply("newgeneral.recruit", json(R"({"generallist": [{"id": 53503, "level": 1, "state": 1}]})"));
  EXPECT_FALSE(player.sees("btn_newFragment"));
  EXPECT_TRUE(player.sees("m_expBtn"));
}

TEST_F(NewHeroMainViewTest, WhatHasChangedSilentlyCostsNothing) {
  game.data.set("items", json(R"({"73": {"count": 60}, "211185": {"count": 1}})"));
  open(R"("level": 5)", "53503");
  push("push.general.info", R"({"generallist": [{"id": 53503, "level": 1, "state": 1}]})");
  // No notice followed the push, so the old button is still there; the tap has to look at the
  // record before it asks to recruit him.
  player.tap("btn_newFragment");
  EXPECT_TRUE(player.sees("m_expBtn")) << "he has joined already";

  open(R"("level": 5, "state": 4)");
  player.tap("m_btnKill");
  push("push.general.info", R"({"generallist": [{"id": 53501, "state": 1}]})");
  // The question was put while he was a captive and the yes comes after his release, so his state
  // must be checked once more before anything is sent.
  game.dialogs.answer(true);
  player.tap("m_btnKill");
  EXPECT_FALSE(player.sees("m_btnKill")) << "he has come free";
  EXPECT_EQ(sent(), "");
}

TEST_F(NewHeroMainViewTest, AnotherLogInBringsItsOwnHero) {
  open(R"("level": 5)");
  // This drops the records and the next logIn makes new ones; a screen that held on to the old
  // hero would go on showing level 5.
  fire("purge_controller");
  logIn(R"({"generallist": [{"id": 53501, "state": 1, "level": 7}]})");
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_EQ(player.text("m_labelHeroLevel"), "Lv.7");
}

TEST_F(NewHeroMainViewTest, ACapturedHeroCanEndIt) {
  game.data.set("items", json(R"({"211185": {"name": "Poison", "count": 1}})"));
  open(R"("level": 5, "state": 4, "predatoruid": "9", "ownername": "Bo", "alliancename": "", "pointid": 500)");
  EXPECT_TRUE(player.find("169753Bo")) << "without an alliance";
  EXPECT_FALSE(player.sees("164881")) << "free";
  player.tap("m_btnKill");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "robgeneral.suicide");
  const auto now = static_cast<std::int64_t>(game.clocks.serverSeconds());
  // relivetime is in milliseconds and serverSeconds() in seconds, hence the factor. The 90 seconds
  // read as 00:01:30 behind the text 164917.
  reply("robgeneral.suicide",
        {{"generallist", Value::list({{{"id", 53501}, {"state", 5}, {"relivetime", (now + 90) * 1000}}})}});
  EXPECT_FALSE(player.sees("m_btnKill"));
  EXPECT_EQ(player.text("m_labelTime"), "16491700:01:30");
  engine.run(100);
  EXPECT_EQ(player.text("m_labelTime"), "");
  // The appended 000 turns seconds into milliseconds. About 100 of the 200 seconds have passed, so
  // a countdown that had run out has to start again.
  push("push.general.info",
       (R"({"generallist": [{"id": 53501, "state": 5, "relivetime": )" + std::to_string(now + 200) + "000}]}").c_str());
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  engine.run(1);
  EXPECT_NE(player.text("m_labelTime"), "") << "counts for the next death too";
}

TEST_F(NewHeroMainViewTest, AStationedHeroIsSoughtInItsBuilding) {
  // The hero's buildinguuid matches this uuid, and the key 411001 is what the city scene is then
  // asked to move to.
  game.data.set("buildings", {{"411001", {{"uuid", "b1"}}}});
  game.data.set("missingResources", {{"newHero", true}});
  open(R"("level": 5, "buildinguuid": "b1")");
  player.tap("m_infoBtn");
  EXPECT_EQ(game.hints.back(), "169633") << "its pictures are still to come";
  game.data.set("missingResources", {});
  player.tap("m_infoBtn");
  EXPECT_EQ(asked("ImperialScene", "onMoveToBuildAndOpen"), Value::list({411001}));
  EXPECT_EQ(game.popups.size(), 1u) << "the other screens have made room";
  EXPECT_TRUE(player.find("m_btnGarrison"));
}

TEST_F(NewHeroMainViewTest, StarsAreRaisedForItems) {
  Value(game.data["switches"]).set("star_up", true);
  game.data.set("items", json(R"({"72": {"count": 5}})"));
  open(R"("level": 5)");
  player.tap("m_labelTitle");
  EXPECT_EQ(player.text("m_costLabel"), "5/5");
  player.tap("m_upBtn");
  EXPECT_EQ(sent(), "newgeneral.star");
  // The answer carries the new count, 0, and not the amount spent. The next star costs 10, so the
  // following tap sends nothing.
  reply("newgeneral.star", {{"star", 2}, {"goods", {{"itemId", 72}, {"count", 0}}}});
  EXPECT_EQ(player.text("m_costLabel"), "0/10");
  player.tap("m_upBtn");
  EXPECT_EQ(sent(), "newgeneral.star") << "too little";
  Value(game.data["items"]["72"]).set("count", 10);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_costLabel"), "10/10");
  EXPECT_FALSE(player.find("m_starNode#3")->getChildren().empty()) << "the second star shines on";
}

}  // namespace
}  // namespace kingdom
