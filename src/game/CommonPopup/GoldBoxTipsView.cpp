/*
 * Fills a page of tips with one section for each reward list of the gold box table, followed by a
 * text with the three scores that the activity controller holds.
 */
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/RewardTipsView.h"
#include "game/CommonPopup/goldBox.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Explains what the gold box brings and how its rankings count spins.
class GoldBoxTipsView : public RewardTipsView {
  void fill(ScrollColumn& page) override {
    const GoldBoxTable table = readGoldBoxTable();
    // Without rewards the page stays empty, and the text on scores is left out as well.
    if (table.rewards.empty()) return;
    // Taken by the index of the reward list, so a further list in the table needs a further title
    // here.
    constexpr const char* titles[] = {"140461", "140462", "140479"};
    for (std::size_t i = 0; i < table.rewards.size(); ++i) addSection(page, {titles[i], table.rewards[i]}, 80);
    const Value event = host("ActivityController").call("getInstance");
    page.write(getLang("140502", event.getProperty("goldBoxScoreQingtong"), event.getProperty("goldBoxScoreBaiyin"),
                       event.getProperty("goldBoxScoreHuangjin")),
               {.color = {50, 30, 2}, .width = 540});
  }
};

const RegisterScreen<GoldBoxTipsView> screen{"game.CommonPopup.GoldBoxTipsView"};

}  // namespace

}  // namespace kingdom
