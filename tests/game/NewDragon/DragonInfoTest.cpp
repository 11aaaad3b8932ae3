/*
 * Checks the information panel: what the next level takes, the sale of experience, and the preview
 * of values and skills. The fixture gives the first level a price in items and wood, and the
 * second level slightly higher values so that differences can be shown. Tests change the dragon or
 * the player while the panel is open and read labels, hints and the state of the buttons, which
 * must follow each change.
 */
#include "DragonFixture.h"
#include "engine/Control.h"
#include "game/NewDragon/dragonLevelUp.h"

namespace kingdom {
namespace {

class DragonInfoTest : public DragonTest {
 protected:
  DragonInfoTest() {
    // Items are separated by bars and counts by semicolons. The middle entry, "502", has no count
    // and does not appear among the needs checked below.
    row("levels", "fire1").set("level_item", "501;7|502|503;1").set("exp_resource", "0;1500");
    row("levels", "fire2").set("attack", "20").set("crit_rate", "5").set("crit_damage", "12.51");
    game.data.set("rows", json(R"({"claw": {"name": "Claw"}, "bite": {"name": "Bite", "desc": "d7", "base": "1;4"}})"));
    Value(game.data["player"]).set("resourceInfo", {{"lWood", 1500}});
    layouts["DragonInfo_New"].places["m_skillName"].parent = "m_skillNode";
    setCount("501", 5);
    setCount("503", 1);
  }
  void open() { openPanel("game.NewDragon.DragonInfo_New", {{"uuid", "d1"}, {"baseId", "fire"}}); }
  // Earlier hints are cleared first, so the result belongs to this tap alone. An empty text means
  // that the tap was accepted without complaint.
  std::string hintOf(const char* button) {
    game.hints.clear();
    player.tap(button);
    return game.hints.empty() ? "" : game.hints.front();
  }
};

TEST_F(DragonInfoTest, ABonusReducesTheItemsThatALevelTakes) {
  // Writes each need as id and amount, with a plus if it is met. The last one has no id: it is the
  // 50 experience.
  const auto needs = [] {
    std::string all;
    for (const auto& need : levelUpNeeds(*DragonController::getDragonInfoByUuid("d1")))
      all += need.itemId + ":" + numberText(need.needed()) + (need.isMet() ? "+ " : "- ");
    return all;
  };
  EXPECT_EQ(needs(), "501:7- 503:1+ :50- ");
  game.data.set("effects", json(R"({"2381": 20})"));
  // The bonus of 20 lowers items and rounds down: seven become five, and one becomes zero, which
  // counts as met. Experience is not reduced.
  EXPECT_EQ(needs(), "501:5+ 503:0+ :50- ");
  Value(game.data["items"]).set("501", nullptr);
  // An item that the game no longer knows still counts as a need, and as one that is not met.
  EXPECT_EQ(needs(), "501:5- 503:0+ :50- ");
}

TEST_F(DragonInfoTest, ADragonRisesWithExperienceAndItemsUpToItsLastLevel) {
  open();
  // Experience is checked before items: at 49 of 50 the first hint appears, and at 50 the one
  // about the items, since five of seven are held.
  change("d1", "exp", 49);
  EXPECT_EQ(hintOf("m_upgradeBtn"), "164456");
  change("d1", "exp", 50);
  EXPECT_EQ(hintOf("m_upgradeBtn"), "164457");
  setCount("501", 7);
  EXPECT_EQ(hintOf("m_upgradeBtn"), "");
  // hintOf has already tapped the button once, so this second tap must not raise the dragon twice.
  player.tap("m_upgradeBtn");
  player.tick(1);
  EXPECT_EQ(game.callsOf("DragonController", "upgradeDragon").size(), 1u);
  EXPECT_EQ(game.popups.top()->getName(), "Fire:Lv.2");
  EXPECT_FALSE(shows("164433"));
  EXPECT_EQ(hintOf("m_upgradeBtn"), "164504");
}

TEST_F(DragonInfoTest, ExperienceIsSoldWhileItIsOfUseAndCanBePaid) {
  open();
  EXPECT_FALSE(game.popups.top()->find("m_blackNode")->isVisible());
  player.tap("m_getEXPBtn");
  EXPECT_EQ(player.text("m_resLabel"), "139095(1.5K)");
  EXPECT_TRUE(player.isEnabled("m_resBtn"));
  // Sets gold and experience, then returns the tip with a plus or minus for the button. Only the
  // dragon notification is posted, so the panel must read the gold again on that one too.
  const auto offer = [&](int gold, int exp) {
    Value(game.data["player"]).set("gold", gold);
    change("d1", "exp", exp);
    return player.text("m_goldTipLabel") + (player.isEnabled("m_goldBtn") ? "+" : "-");
  };
  EXPECT_EQ(offer(9, 0), "139096(9)-");
  Value(game.data["player"]).set("gold", 10);
  // Here only the player's gold has changed, from 9 to the price of 10, and the news about
  // resources must be enough to enable the button.
  game.notifications.post("city_resources_update");
  EXPECT_TRUE(player.isEnabled("m_goldBtn"));
  EXPECT_EQ(offer(30, 0), "+");
  player.tap("m_goldBtn");
  // This refresh arrives between the purchase and its answer. It must not free the button for a
  // second payment: 30 gold less one price of 10 leaves 20.
  change("d1", "friendly", 55);  // the answer to a greeting
  player.tick(0.05);
  player.tap("m_goldBtn");
  player.tick(1);
  EXPECT_EQ(game.data["player"]["gold"], 20) << "paid once";
  EXPECT_EQ(player.text("m_processLable"), "30/50");
  EXPECT_EQ(asked("DragonController", "addDragonExp"), json(R"(["d1", true, 1])"));
  // At 50 of 50 no more experience is of use, so both ways of buying it are closed although the
  // gold would do.
  EXPECT_EQ(offer(10, 50), "139098-");
  EXPECT_FALSE(player.isEnabled("m_resBtn"));
  change("d1", "itemId", "fire2");
  EXPECT_FALSE(player.isEnabled("m_goldBtn")) << "the last level needs no experience";
}

TEST_F(DragonInfoTest, ATapBesideTheSaleEndsItAndNothingElse) {
  // The touch layer covers the whole panel but belongs to the sale's node, so it catches taps only
  // while the sale is open.
  layouts["DragonInfo_New"].places["m_touchLayer"] = {Point{}, Size{640, 852}, "m_blackNode"};
  open();
  // The position is kept because both taps must hit the same point: the first reaches the button,
  // the second the layer above it.
  const auto begin = player.find("m_getEXPBtn")->convertToWorldSpace({5, 5});
  const auto sale = game.popups.top()->find("m_blackNode");
  player.tapAt(begin);
  EXPECT_TRUE(sale->isVisible());
  player.tapAt(begin);
  EXPECT_FALSE(sale->isVisible()) << "the button lies behind it";
}

TEST_F(DragonInfoTest, TheNextLevelAndItsSkillAreShown) {
  game.data.set("effects", json(R"({"487": 50, "488": 2})"));
  game.data.set("luckyDayTypes", json(R"({"10": true})")).set("luckyDayEffect", "Half price");
  open();
  // The bonus of 50 percent turns attack 10 into 15 and the next level's 20 into 30, a gain of 15.
  EXPECT_TRUE(shows("164433(15)+15")) << sceneText(*player.front());
  // Here the bonus is added: 12.5 + 2 = 14.5, and the next level's 12.51 brings 0.01 more.
  EXPECT_TRUE(shows("164436(14.5%)+0.01%"));
  // The quotation marks make the match cover the whole label: the rate is the same on both levels,
  // so no gain may follow it.
  EXPECT_TRUE(shows("\"164437(5%)\""));
  EXPECT_EQ(player.text("m_luckyDayReduceLbl"), "Half price");
  EXPECT_EQ(player.text("m_skillName"), "164449(Bite)");
  EXPECT_TRUE(shows("d7(+4)"));
  // Replaces the unlock levels and returns the tip, followed by the skill's name only if that is
  // on show.
  const auto coming = [&](const char* unlockLevels) {
    row("dragon_base", "fire").set("skill_unlock_lv", unlockLevels);
    change("d1", "exp", 0);
    return player.text("m_skillAllTIps") + (shows("m_skillName") ? player.text("m_skillName") : "");
  };
  // From level 1, claw would come at level 4 and bite at 3. The nearer one is named, with the two
  // levels still to go. With "1|1" nothing is left to unlock.
  EXPECT_EQ(coming("4|3"), "164479(Bite, 2)");
  EXPECT_EQ(coming("1|1"), "164604");
}

}  // namespace
}  // namespace kingdom
