/*
 * Opens the list of rankings through its event and checks which rows it shows, which command a tap
 * on a row sends and what the extra button calls. The fixture gives the list, its cells and the
 * button places on the screen, since taps and the order of rows depend on them. After a change of
 * switches or build the tests open the list again before they look at it.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class AllRankListPopUpViewTest : public GameTest {
 protected:
  AllRankListPopUpViewTest() {
    place("AllRankListView_Lua", "m_infoList", {0, 0}, {640, 780});
    layouts["AllRankListSmallCell_Lua"].size = Size{620, 60};
    place("AllRankListSmallCell_Lua", "m_cellBG", {0, 0}, {620, 60});
    place("AllRankListView_Lua", "m_gameCenterBtn", {100, 820}, {200, 60});
  }
  void open() { fire("open_AllRankListPopUpView"); }
  /// The names of the rows, from the top.
  std::string rows() {
    // Labels are numbered as they are found, which need not be their order on the screen, so the
    // map sorts them with the greatest height first. Two labels at one height would share an entry
    // and one name would be lost.
    std::map<double, std::string, std::greater<>> byHeight;
    for (int i = 1; player.sees("m_nameLabel#" + std::to_string(i)); ++i) {
      const auto label = player.find("m_nameLabel#" + std::to_string(i));
      byHeight[label->convertToWorldSpace({}).y] = player.text("m_nameLabel#" + std::to_string(i));
    }
    std::string names;
    for (const auto& row : byHeight) names += row.second + "\n";
    return names;
  }
};

TEST_F(AllRankListPopUpViewTest, SwitchesAddRankings) {
  open();
  const std::string alliances = "108102 102163 108100\n108102 108108\n";
  const std::string players = "108101 108103\n108101 108108\n108101 108110\n108101 108112\n";
  EXPECT_EQ(rows(), alliances + players);
  game.data.set("switches", json(R"({"wr_switch": true, "send_flower": true, "new_rank_recharge": true,
                                     "new_rank_cost": true})"));
  open();
  EXPECT_EQ(rows(), alliances + "164260\n171034\n108101 171028\n" + players + "9450311\n9450310\n");
}

TEST_F(AllRankListPopUpViewTest, RowsLeadToTheirRankings) {
  game.data.set("switches", json(R"({"new_rank_cost": true})"));
  const struct {
    const char* row;
    const char* command;
  } cases[] = {{"108101 108110", "building.rank"},
               {"108102 102163 108100", "alliance.rank"},
               {"9450311", "continuedcost.ranking"}};
  open();
  for (const auto& c : cases) {
    player.tap(c.row);
    EXPECT_EQ(game.server.sent.back().name, c.command);
    // The ranking lies over the list and has to go before the next row can be tapped.
    game.popups.removeLast();
  }
}

TEST_F(AllRankListPopUpViewTest, TheButtonBelongsToThePlatform) {
  const struct {
    const char* build;
    bool hasService;
    const char* object;
    const char* operation;
  } cases[] = {{"market_global", true, "AchievementController", "doOpenGooglePlay"},
               {"AppStore", true, "LuaController", "openPopViewInLua"},
               {"other", false, "LuaController", "openPopViewInLua"}};
  for (const auto& c : cases) {
    // The last two cases end in the same call, so without clearing the third would count 2 instead
    // of 1.
    game.calls.clear();
    game.data.set("player", {{"analyticID", c.build}});
    open();
    EXPECT_EQ(player.sees("m_IOSNode"), c.hasService) << c.build;
    EXPECT_EQ(player.text("m_hintText1"), c.hasService ? "" : "170169") << c.build;
    player.tap("m_gameCenterBtn");
    EXPECT_EQ(game.callsOf(c.object, c.operation).size(), 1u) << c.build;
  }
}

}  // namespace
}  // namespace kingdom
