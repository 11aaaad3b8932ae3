/*
 * Reports a player through a window with a list of reasons and a field for the name. A consent of
 * the server closes the window with a hint, whereas a refusal is written into it and leaves it
 * open for another try. The fixture opens the window as its last step, since sizes and places must
 * be known by then, so tests begin with it on the screen.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class ReportCheatingViewTest : public GameTest {
 protected:
  ReportCheatingViewTest() {
    layouts["ReportCheatingCell"].size = Size{450, 60};
    place("ReportCheatingView", "m_touchNode", {50, 100}, {540, 700});
    place("ReportCheatingView", "m_listNode", {95, 300}, {450, 300});
    place("ReportCheatingView", "m_nameNode", {95, 650}, {300, 40});
    place("ReportCheatingView", "m_okBtn", {300, 150}, {100, 40});
    fire("on_open_jubaoview", {{"uid", "7"}, {"name", "Bo"}});
  }
  // Looks for the mark beside the reason's label, because the mark has the same name in each cell.
  bool isMarked(const char* reason) { return player.find(reason)->getParent()->find("m_spr")->isVisible(); }
};

TEST_F(ReportCheatingViewTest, SendsTheChosenReason) {
  EXPECT_TRUE(isMarked("173008"));
  player.tap("173007");
  EXPECT_TRUE(isMarked("173007"));
  EXPECT_FALSE(isMarked("173008"));
  // A second tap on the marked reason takes the mark away without giving it to another.
  player.tap("173007");
  EXPECT_FALSE(isMarked("173007"));
  player.drag("173009", {0, 30});
  player.tap("m_okBtn");
  // The first request is still open, so this tap must not send another.
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "user.report.target");
  EXPECT_EQ(lastSent(), json(R"({"targetUid": "7", "name": "Bo", "type": 4})"));
  reply("user.report.target", {{"done", 1}});
  EXPECT_EQ(game.hints, std::vector<std::string>{"173010"});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ReportCheatingViewTest, ARefusalStandsInTheWindow) {
  // An empty name brings its error at once, without an answer from the server.
  player.type("m_nameNode", "");
  player.tap("m_okBtn");
  EXPECT_EQ(player.text("m_errorLabel"), "173001");
  player.type("m_nameNode", "Bob");
  player.tap("m_okBtn");
  refuse("user.report.target", "173002");
  EXPECT_EQ(player.text("m_errorLabel"), "173002");
  EXPECT_EQ(game.hints.size(), 0u);
  EXPECT_TRUE(player.isEnabled("m_okBtn"));
  // The touch node reaches from 50 to 590 and from 100 to 800, so this point is outside and closes
  // the window.
  player.tapAt({20, 50});
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
