/*
 * Tests which pieces the equipment list offers and what a tap on one leads to. show() builds a
 * panel from an EquipChoice whose putOn callback writes the accepted piece into chosen, so a
 * refusal shows as a hint or as an unchanged chosen. Wearers come from ownEquipment unless the
 * choice brings a plan, which then takes its place. The last case follows the button that leads to
 * the forge.
 */
#include "game/hero/NewUI/NewHeroEquipPanel.h"

#include "../HeroFixture.h"
#include "game/hero/heroEquipment.h"

namespace kingdom {
namespace {

/// Wulf, of level 5, chooses a weapon: he wears one, Ida has another, and a third is too heavy for him.
class NewHeroEquipPanelTest : public HeroTest {
 protected:
  NewHeroEquipPanelTest() {
    Value(game.data["groups"]["general_base"]["53502"]).set("title", "the Bold");
    auto& layout = layouts["HeroEquipCell"];
    layout.places["m_nameLabel"].parent = "m_equipNode";
    game.data.set("ownEquipment", json(R"({
      "a": {"name": "Axe", "site": 0, "level": 1, "wearer": "53501"},
      "b": {"name": "Bow", "site": 0, "level": 2, "wearer": "53502", "showDias": {"2": "Range"}, "buffs": {"2": "+9"}},
      "c": {"name": "Club", "site": 0, "level": 3, "suit": "1", "showType": "no"},
      "d": {"name": "Dagger", "site": 0, "level": 4, "suit": "1"},
      "e": {"name": "Everblade", "site": 0, "universal": 1},
      "f": {"name": "Flail", "site": 0, "level": 6, "wearer": "53502"},
      "g": {"name": "Gauntlet", "site": 1, "forHeroes": true}})"));
    logIn(R"({"generallist": [{"id": 53501, "level": 5, "state": 1}, {"id": 53502, "level": 9, "state": 2}]})");
  }

  void show(EquipChoice choice) {
    // Cells of an earlier panel would otherwise be found under the same names. chosen is not
    // cleared, which a test that calls show() twice has to allow for.
    engine.scene().removeAllChildren();
    choice.putOn = [this](const std::string& uuid) { chosen.push_back(uuid); };
    panel = NewHeroEquipPanel::create({640, 2000}, std::move(choice));
    engine.scene().addChild(panel);
    panel->setScale(0.4);  // all of it on the screen
  }
  /// The names of the pieces from the top.
  std::string names() const {
    std::string all;
    for (int i = 1; i <= 10; ++i) {
      // The number picks the nth label of that name; one past the last throws, which ends the
      // list.
      try {
        all += player.text("m_nameLabel#" + std::to_string(i)) + " ";
      } catch (const Error&) {
        break;
      }
    }
    return all;
  }

  std::vector<std::string> chosen;
  Ref<NewHeroEquipPanel> panel;
};

TEST_F(NewHeroEquipPanelTest, WhatOthersWearIsTakenOnlyWithConsent) {
  show({.heroId = "53501", .place = 0});
  // Axe is missing because Wulf wears it, Gauntlet because its site is 1. Flail needs level 6 and
  // Wulf has 5, so it is listed but cannot be put on.
  EXPECT_EQ(names(), "Bow Club Dagger Flail ");
  EXPECT_EQ(player.text("m_descLabel"), "the Bold");
  EXPECT_TRUE(player.find("Range"));
  EXPECT_EQ(player.text("m_descLabel#4"), "169705") << "too heavy";
  player.tap("m_putOnBtn#4");
  EXPECT_TRUE(chosen.empty());

  player.tap("m_putOnBtn#2");
  EXPECT_EQ(chosen, std::vector<std::string>{"c"});
  player.tap("m_putOnBtn");
  EXPECT_EQ(game.hints.back(), "169736") << "Ida is stationed";
  // The switch allows taking from a stationed hero, but the player is still asked first, and putOn
  // runs after the yes.
  Value(game.data["switches"]).set("general_station_equip", true);
  player.tap("m_putOnBtn");
  EXPECT_EQ(question(), "169703(the Bold)");
  game.dialogs.answer(true);
  EXPECT_EQ(chosen.back(), "b");
}

TEST_F(NewHeroEquipPanelTest, AStationedHeroKeepsItsEquipment) {
  push("push.general.info", R"({"generallist": [{"id": 53501, "level": 5, "state": 2}]})");
  show({.heroId = "53501", .place = 0});
  player.tap("m_putOnBtn#2");
  EXPECT_EQ(game.hints.back(), "169735");
  EXPECT_TRUE(chosen.empty());
}

TEST_F(NewHeroEquipPanelTest, APlanCountsInsteadOfWhatIsWorn) {
  // An empty string marks a piece that the plan leaves free. Dagger is not offered to Wulf because
  // the plan gives it to him, nor Flail because the plan does not name it.
  const EquipmentPlan plan{{"a", ""}, {"b", EquipChoice::lord}, {"c", ""}, {"d", "53501"}, {"g", ""}};
  show({.heroId = "53501", .place = 0, .plan = [&] { return plan; }});
  EXPECT_EQ(names(), "Club Bow Axe Gauntlet ") << "suits first";
  EXPECT_EQ(player.text("m_descLabel#2"), "169702");
  player.tap("m_putOnBtn#2");
  EXPECT_EQ(chosen, std::vector<std::string>{"b"}) << "the plan's keeper asks";

  Value(game.data["player"]).set("level", 3);
  show({.heroId = EquipChoice::lord, .place = 0, .plan = [&] { return plan; }});
  EXPECT_EQ(names(), "Dagger Club Axe Gauntlet ");
  player.tap("m_putOnBtn");
  player.tap("m_putOnBtn#4");
  // The one entry is b from the first panel, so neither tap was accepted: Dagger needs level 4
  // against the lord's 3.
  EXPECT_EQ(chosen.size(), 1u) << "too heavy, and for heroes only";
}

TEST_F(NewHeroEquipPanelTest, MoreComesFromTheForge) {
  show({.heroId = "53501", .place = 5});
  EXPECT_EQ(player.text("m_labelGetMore"), "119058(119019)");
  player.tap("m_getMoreBtn");
  EXPECT_EQ(game.hints.back(), "106225") << "there is no forge";
  game.data.set("highestBuildings", {{"429000", 429001}});
  // The queue holds the forge's own key, so the forge is busy and the tap asks a question instead
  // of opening the list.
  game.data.set("buildQueues", json(R"({"3": {"key": "429001"}})"));
  player.tap("m_getMoreBtn");
  EXPECT_EQ(question(), "119975");
  game.data.set("buildQueues", {});
  player.tap("m_getMoreBtn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "EquipmentListView", "site": "5"})"));

  game.data.set("highestBuildings", {});
  // The forge is gone again, yet the tap opens a screen: dragon jade has its own and needs no
  // forge.
  show({.heroId = "53501", .place = EquipPlace::DragonJade});
  player.tap("m_getMoreBtn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["name"], "EquipLongjingView");
}

}  // namespace
}  // namespace kingdom
