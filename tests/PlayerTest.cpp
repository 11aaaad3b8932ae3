/*
 * Checks how the simulated player finds a button by name or by a text that belongs to it, and when
 * a tap is refused. Labels and buttons are put straight into the scene, and the buttons write
 * their names to a string when pressed.
 */
#include "Player.h"

#include "GameFixture.h"
#include "engine/Label.h"

namespace kingdom {
namespace {

class PlayerTest : public GameTest {
 protected:
  void addText(const char* name, const char* text, Point at) {
    const auto label = engine.scene().add(make<Label>());
    label->setName(name);
    label->setString(text);
    label->setPosition(at);
  }
  Ref<ControlButton> addButton(const char* name, Point at) {
    const auto button = engine.scene().add(make<ControlButton>());
    button->setName(name);
    button->setContentSize({100, 40});
    button->setPosition(at);
    button->addHandler(ControlEvent::TouchUpInside,
                       [&](Node& sender, ControlEvent) { pressed += sender.getName() + " "; });
    return button;
  }
  std::string pressed;
};

// Two labels say "Upgrade". The title stands far from any button; the other, at 110, 105, lies on
// m_upBtn and is the one that counts. "For free" lies on no button but its name, txt_btnFreeTitle,
// matches btn_free. "Which?" has neither.
TEST_F(PlayerTest, ATextPressesTheButtonThatItBelongsTo) {
  addText("m_titleLabel", "Upgrade", {300, 800});
  const auto upgrade = addButton("m_upBtn", {100, 100});
  addText("m_costLabel", "Upgrade", {110, 105});
  addButton("btn_free", {300, 100});
  addText("txt_btnFreeTitle", "For free", {500, 100});
  addText("m_btnLabel", "Which?", {500, 200});
  player.tap("Upgrade");
  player.tap("For free");
  EXPECT_EQ(pressed, "m_upBtn btn_free ");
  EXPECT_FALSE(player.tap("m_titleLabel"));
  // Equal texts are counted from 1, so this is the title, which presses nothing.
  EXPECT_FALSE(player.tap("Upgrade#1"));
  EXPECT_FALSE(player.tap("Which?"));
  EXPECT_TRUE(player.isEnabled("Upgrade"));
  upgrade->setEnabled(false);
  EXPECT_FALSE(player.isEnabled("Upgrade"));
  EXPECT_FALSE(player.tap("Upgrade"));
  EXPECT_TRUE(player.sees("Upgrade#2"));
  EXPECT_FALSE(player.sees("Upgrade#3"));
}

TEST_F(PlayerTest, NobodyTapsWhatIsOutOfReach) {
  addButton("m_buyBtn", {100, 100});
  addButton("m_sellBtn", {120, 100});
  addButton("m_farBtn", {700, 100});
  // Both buttons are 100 wide and 20 apart, so m_sellBtn, added later, covers the middle of
  // m_buyBtn. Nothing covers m_farBtn; its place alone puts it out of reach. Both cases throw,
  // where a text without a button only gives false.
  for (const char* name : {"m_buyBtn", "m_farBtn"}) EXPECT_THROW(player.tap(name), Error) << name;
  engine.scene().removeChild(*player.find("m_sellBtn"));
  player.tap("m_buyBtn");
  EXPECT_EQ(pressed, "m_buyBtn ");
}

}  // namespace
}  // namespace kingdom
