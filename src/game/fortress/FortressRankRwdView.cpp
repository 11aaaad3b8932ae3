/*
 * Lists what the places in the ranking earn, one box for each readable band, below the player's
 * own rank. showRewards() reads the bands of the current stage, closes their open ends, takes each
 * reward from the cache and replaces the boxes. It runs again when reward details come in, so that
 * contents cached later are shown too.
 */
#include "engine/ScrollView.h"
#include "game/LiBao/prizeBoxes.h"
#include "game/fortress/FortressController.h"
#include "game/utility/gameConst.h"
#include "screen/screens.h"
#include "screen/scrollDown.h"

namespace kingdom {

namespace {

FortressController& expedition() { return FortressController::getInstance(); }

// Gives "1" for 1 to 1, "2-5" for 2 to 5 and "6+" for a band without an end. showRewards() passes
// only bands that have a bottomRank, so the 0 is not shown.
std::string placesText(const FortressStageRankRwdData& band) {
  const std::string first = std::to_string(band.bottomRank.value_or(0));
  if (!band.topRank) return first + "+";
  return band.topRank == band.bottomRank ? first : first + "-" + std::to_string(*band.topRank);
}

/// One without an end goes on to where the next one begins.
std::vector<FortressStageRankRwdData> endingBands(std::vector<FortressStageRankRwdData> bands) {
  // Open bands that begin at 1, 4 and 10 become 1-3, 4-9 and 10+. The last stays open, as nothing
  // follows it. A band before an unreadable one stays open as well.
  for (std::size_t i = 1; i < bands.size(); ++i) {
    if (!bands[i - 1].topRank && bands[i].bottomRank) bands[i - 1].topRank = *bands[i].bottomRank - 1;
  }
  return bands;
}

/// What places in the ranking of the current stage earn. It leads to the results of the past stages, too.
class FortressRankRwdView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("140041"));
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    ui.m_historyBtn->setTitle(getLang("150314"));
    ui.m_historyBtn.on([] { openPanel("game.fortress.FortressHistoryView"); });
    refreshOn({FortressController::pointNews, MSG_GET_REWARD_DETAIL_BACK}, [this] { showRewards(); });
  }

 private:
  void showRewards() {
    const std::int64_t own = expedition().getMyCurRank();
    ui.m_rankLabel->setString(getLang("170902") + " " + (own > 0 ? std::to_string(own) : "-"));
    std::vector<PrizeBox> boxes;
    if (const auto* stage = expedition().getCurStageData()) {
      // AndBeyond leaves a lone number without an end, so that endingBands() can close it. With
      // Alone, "4" would mean the fourth place only, even if the next band began at 10.
      for (const auto& band : endingBands(readRankRewards(stage->rankreward, LonePlace::AndBeyond))) {
        if (band.bottomRank) boxes.push_back({placesText(band), readRewards(getCachedRewardData(band.rwdId))});
      }
    }
    // Read before the boxes are replaced and set again afterwards, so that a refresh does not take
    // the player back to the top.
    const double fromTop = scrolledDown(*list);
    showPrizeBoxes(*list, boxes);
    scrollDown(*list, fromTop);
  }

  struct Ui : Layout {
    Ui() : Layout("FortressRankRwdView", {.groups = {7, 500}}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_rankLabel);
    OUTLET(ControlButton, m_historyBtn, "onHistoryClick");
  } ui;
  Ref<ScrollView> list;
};

const RegisterScreen<FortressRankRwdView> screen{"game.fortress.FortressRankRwdView"};

}  // namespace

}  // namespace kingdom
