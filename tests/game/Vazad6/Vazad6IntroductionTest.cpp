/*
 * Walks through the pages of the introduction by their buttons and compares text ids, which appear
 * as they are while no texts are loaded. The constructor opens the popup and goes past its first
 * page, so a test starts at the list of topics.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class Vazad6IntroductionTest : public GameTest {
 protected:
  Vazad6IntroductionTest() {
    fire("openVazad6IntroductionView");
    player.tap("m_nextBtn");
  }
};

TEST_F(Vazad6IntroductionTest, EachTopicHasItsTextsAndLeadsBack) {
  const struct {
    std::vector<const char*> way;
    const char* title;
    const char* text;
  } cases[] = {
      {{"m_nameButton1"}, "149901", "149909"},
      {{"m_nameButton3", "m_armyBtn2", "m_introBtn"}, "149919", "149920"},
      {{"m_nameButton3", "m_armyBtn4", "m_introBtn"}, "149923", "149924"},
      {{"m_nameButton4", "m_introBtn1"}, "149925", "149927"},
      {{"m_nameButton4", "m_introBtn2"}, "149925", "149928"},
      {{"m_nameButton5", "m_introBtn2"}, "149905", "149930"},
  };
  for (const auto& [way, title, text] : cases) {
    for (const auto* button : way) player.tap(button);
    EXPECT_EQ(player.text("m_titleLabel"), title);
    EXPECT_EQ(player.text("m_desLabel2"), text);
    // One return for each step taken: the list of topics, known by its label 149905, has to be
    // back before the next way begins.
    for (std::size_t i = 0; i < way.size(); ++i) player.tap("m_returnBtn");
    EXPECT_EQ(player.text("m_nameLabel5"), "149905");
  }
}

TEST_F(Vazad6IntroductionTest, ALongTextScrollsFromItsFirstLine) {
  std::string text;
  for (int i = 0; i < 40; ++i) text += "line\n";
  game.data.set("texts", {{"149909", text}});
  layouts["Vazad6Introduce6"].places["m_desLabel2"].size = Size{500, 0};
  player.tap("m_nameButton1");
  const auto label = player.find("m_desLabel2");
  const auto box = player.find("m_scrollNode");
  const auto top = [](const Ref<Node>& node) {
    // y grows upward, so the upper edge lies at the node's height above its origin.
    return node->convertToWorldSpace({0, node->getContentSize().height}).y;
  };
  EXPECT_NEAR(top(label), top(box), 1);
  // Forty lines are more than the box holds, so dragging up by 100 moves the text by the full 100.
  player.drag("m_scrollNode", {0, 100});
  player.tick(1);
  EXPECT_NEAR(top(label), top(box) + 100, 1);
}

}  // namespace
}  // namespace kingdom
