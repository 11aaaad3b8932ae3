/*
 * Opens the social page for pairs of language and shop and looks for its pages in the text of the
 * whole window, then follows two links to the address handed to the game.
 */
#include "GameFixture.h"
#include "SceneText.h"

namespace kingdom {
namespace {

class SocialPopUpViewTest : public GameTest {
 protected:
  SocialPopUpViewTest() { place("SocialView", "m_infoList", {0, 0}, {640, 800}); }

  void open(const char* language, const char* channel) {
    // Closes the window of the case before, so the new one stands alone in front.
    game.popups.removeAll();
    game.data.set("language", language).set("player", {{"analyticID", channel}});
    fire("open_SocialActivityPage");
  }
};

TEST_F(SocialPopUpViewTest, LanguageAndShopDecideWhichPagesThereAre) {
  const struct {
    const char* language;
    const char* channel;
    std::vector<const char*> shown;
    std::vector<const char*> hidden;
  } cases[] = {
      {"en", "market", {"101265", "101297", "101268", "101269", "icon_vk_general.png"}, {"fans_ko_icon.png"}},
      {"ru", "amazon", {"101265", "101266", "101267", "icon_vk_ru.png"}, {"101268", "101269"}},
      {"ko", "tstore", {"101297", "한국 유저 팬까페에 가입하세요！"}, {"101268"}},
  };
  for (const auto& c : cases) {
    open(c.language, c.channel);
    // Image files can be looked for as well, since sceneText gives them by name.
    const std::string seen = sceneText(*player.front());
    for (const char* text : c.shown) EXPECT_NE(seen.find(text), seen.npos) << c.language << " " << text;
    for (const char* text : c.hidden) EXPECT_EQ(seen.find(text), seen.npos) << c.language << " " << text;
  }
}

TEST_F(SocialPopUpViewTest, LinksLeadToWhatTheInstallationNames) {
  // Addresses come from the stored settings. This link has one; the link tapped later has none,
  // and an empty address is passed on.
  engine.defaults.setStringForKey("community.twitter", "https://twitter.example/game");
  open("en", "cn1");
  player.tap("赞#2");
  EXPECT_EQ(asked("GameController", "goTurntoUrl"), json(R"(["https://twitter.example/game"])"));
  open("ja", "market");
  player.tap("101270#2");
  EXPECT_EQ(asked("GameController", "goTurntoUrl"), json(R"([""])"));
  EXPECT_EQ(posted("msg_popup_remove"), json(R"(["3"])"));
}

}  // namespace
}  // namespace kingdom
