/*
 * Checks the page on which the player picks a language. Picking another one asks a question;
 * agreeing stores the choice, clears the cached version, reloads the game and closes the popups,
 * while declining changes nothing. The languages on offer come from the game's data, less the one
 * that a certain shop leaves out.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class LanguageSettingViewTest : public GameTest {
 protected:
  LanguageSettingViewTest() {
    place("LanguageSettingView", "m_listContainer", {0, 0}, {640, 800});
    place("LanguageTranslationCell", "m_listNode", {20, 200}, {600, 100});
    game.data.set("languages", {{"1", "zh_CN"}, {"2", "fa"}}).set("language", "zh_CN");
    game.data.set("pictures", json(R"({"UI_Sub_Tab_Selected.png": [150, 100]})"));
  }
};

TEST_F(LanguageSettingViewTest, TheGameStartsAnewInTheChosenLanguage) {
  fire("open_LanguageChoosePage");
  player.tap("简体中文");
  // Neither the language in use nor a swipe that ends 31 points away counts as a choice, so no
  // question appears.
  player.drag("ไทย", {0, 31});
  EXPECT_EQ(question(), "");
  player.tap("ไทย");
  EXPECT_EQ(question(), "113996(102935)");
  game.dialogs.answer(false);
  EXPECT_EQ(game.callsOf("GameController", "reloadGame").size(), 0u);

  player.tap("ไทย");
  game.dialogs.answer(true);
  EXPECT_EQ(engine.defaults.getStringForKey("preferred-language"), "fa");
  EXPECT_TRUE(engine.defaults.has("current-version-code"));
  EXPECT_EQ(asked("DynamicResourceController2", "setCache"), json(R"(["CLIENT_VERSION_FOR_LANG", ""])"));
  EXPECT_EQ(game.callsOf("GameController", "reloadGame").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(LanguageSettingViewTest, OneShopLacksPersian) {
  game.data.set("player", {{"analyticID", "market_global"}});
  fire("open_LanguageChoosePage");
  EXPECT_TRUE(player.sees("简体中文"));
  EXPECT_FALSE(player.sees("ไทย"));
}

}  // namespace
}  // namespace kingdom
