/*
 * Compares where parts of the game's windows stand on a tablet of usual height and on a higher
 * one. Each measurement starts a new game, sets the screen size, logs in and then opens the
 * windows one after another by console lines. The tests differ in what they expect of the extra
 * height: it may leave the lower edge alone, lengthen a list upwards, or be shared out above and
 * below.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "Console.h"
#include "SampleAccount.h"

namespace kingdom {
namespace {

constexpr double usualHeight = 2048;
constexpr double extraHeight = 410;

// The lines run in order and the last one should bring up the window that holds the part.
struct Panel {
  std::vector<std::string> lines;  ///< that lead to it
  const char* part;                ///< its list, or what stands lowest
};

struct Edges {
  double lower;
  double upper;
};

/// Where the parts stand on the screen of a tablet of that height.
std::vector<Edges> edges(const std::vector<Panel>& panels, double height) {
  const std::string account = PROJECT_FOLDER "/app/sample";
  const PrintLog log;
  SampleGame game(account, readSampleAccount(account));
  game.engine.onError = [](const std::string& error) { ADD_FAILURE() << error; };
  game.becomeTablet();
  // The size is set before the login, so that everything opened later is laid out for it.
  game.engine.setScreenSize({1536, height});
  std::ostringstream said;
  Console console(game, said);
  console.run("login");
  std::vector<Edges> found;
  for (const auto& [lines, name] : panels) {
    // A line that fails is reported with its text, and the remaining ones still run.
    for (const auto& line : lines) EXPECT_TRUE(console.run(line)) << line;
    const auto part = Player(game.engine).front()->find(name);
    // A missing part ends the test here, because the callers compare the results by index and need
    // one for every panel.
    if (!part) throw Error(lines.back() + " shows no " + name);
    // Both edges are taken in world coordinates, so scaled or nested parts can be compared between
    // the two heights.
    found.push_back({part->convertToWorldSpace({}).y, part->convertToWorldSpace({0, part->getContentSize().height}).y});
    // The next panel starts without the windows of this one, so that the window in front is its
    // own.
    game.game.popups.removeAll();
  }
  return found;
}

// Lower edges are measured from the bottom of the screen, so equal numbers on both heights mean
// that the part hasn't moved up out of the thumb's reach.
TEST(TabletTest, WhatStandsLowestIsWithinReachOnAHighOneToo) {
  // The first line asks for the activity's details, and time has to pass before the window can be
  // opened with them.
  const std::vector<std::string> toExpedition{
      R"(fire on_objForLua_requestActivityDetail {"$ask": ["ActivityController", "getActObj", "57155"]})", "tick 1",
      R"(fire on_open_ActivityUI {"id": "57155"})"};
  const std::vector<Panel> panels{
      {{"fire open_ActivityGoldBox"}, "m_bottomNode"},
      {{"fire open_PlayerFlowerView"}, "m_bottomNode"},
      {{"fire openVazad6StrengthenView"}, "m_listNode"},
      {{"fire openVazad6StrengthenView", "tick 1", "tap btn_armyInfo"}, "node_armyPropertyList"},
      {{"fire open_HighTechBookView"}, "m_listNode"},
      {{"fire onOpen_WorldMineRankView"}, "m_scoreList"},
      {toExpedition, "m_gotoNode"},
      {toExpedition, "m_listNode"},
      {{R"(open game.hero.HeroTalentView {"heroId": "53501"})"}, "m_container"},
      {{"fire get_libao_data", "fire monthCardOrders/MonthCardView"}, "m_listNode"},
  };
  const auto usual = edges(panels, usualHeight);
  const auto high = edges(panels, usualHeight + extraHeight);
  // A deviation of up to 3 is allowed, against an extra height of 410.
  for (std::size_t i = 0; i < panels.size(); ++i)
    EXPECT_NEAR(high[i].lower, usual[i].lower, 3) << panels[i].lines.back() << " " << panels[i].part;
}

// The lower edge must stay where it was while the upper one rises by the full 410. The list thus
// takes all the extra height, and the head above it keeps its distance from the top of the screen.
TEST(TabletTest, AnEnlargedListGrowsDownAndNotOverTheHead) {
  const std::vector<Panel> panels{
      {{R"(fire openCrossThroneBuffView {"battleType": 1})"}, "m_listNode"},
      {{"open game.dragonWorldCup.DragonWorldCupObListView"}, "m_listNode"},
  };
  const auto usual = edges(panels, usualHeight);
  const auto high = edges(panels, usualHeight + extraHeight);
  for (std::size_t i = 0; i < panels.size(); ++i) {
    EXPECT_NEAR(high[i].lower, usual[i].lower, 1) << panels[i].lines.back();
    EXPECT_NEAR(high[i].upper, usual[i].upper + extraHeight, 1) << panels[i].lines.back();
  }
}

// A centred window has half of the extra height below it, so its parts stand 205 higher than on
// the usual screen.
TEST(TabletTest, AWindowStandsInTheMiddleOfAHighOneAlsoWhenItCoversTheScreen) {
  const std::vector<Panel> windows{
      {{R"(fire onOpen_UpdateAnnounceView {"announceType": 1})"}, "m_infoList"},
      {{R"(fire onOpen_TipsWithPicView {"type": 1})"}, "m_infoList"},
  };
  const auto usual = edges(windows, usualHeight);
  const auto high = edges(windows, usualHeight + extraHeight);
  for (std::size_t i = 0; i < windows.size(); ++i)
    EXPECT_NEAR(high[i].lower, usual[i].lower + extraHeight / 2, 1) << windows[i].lines.back();
}

}  // namespace
}  // namespace kingdom
