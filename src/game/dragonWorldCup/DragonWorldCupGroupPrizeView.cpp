/*
 * Shows the prizes of the group stage in two tabs, one for winners and one for losers. build()
 * requests the prizes; when their news comes, refreshView() chooses the first tab or redraws the
 * chosen one, and show() turns the prizes of that tab into boxes.
 */
#include "CommonLib/externPlus.h"
#include "game/LiBao/prizeBoxes.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/prizes.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "screen/TabBar.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::string heading(const WorldCupPrize& prize) {
  // Without both ends there is no range to name, and the heading is empty. Ends 1 and 3 give text
  // 140200 with both numbers; an open end gives text 140199 with just the lower one.
  if (!prize.min || !prize.max) return {};
  return *prize.max == WorldCupPrize::withoutEnd ? getLang("140199", *prize.min)
                                                 : getLang("140200", *prize.min, *prize.max);
}

/// What the winners and the losers of the group stage get.
class DragonWorldCupGroupPrizeView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("5200016"));
    enlargeOnTablet({ui.m_topNode});
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()), 1);
    ui.m_winBtn->setTitle(getLang("140197"));
    ui.m_loseBtn->setTitle(getLang("140198"));
    // Added in the order of Tab, as show() compares the chosen index with Win.
    tabs.add(ui.m_winBtn);
    tabs.add(ui.m_loseBtn);
    tabs.changed = [this](int) { show(); };
    refreshOn({WorldCupNews::groupPrizes}, [this] { refreshView(); });
    WorldCupRequests::groupPrizes();
  }

 private:
  enum Tab { Win, Lose };

  void refreshView() {
    const GroupPrizes& prizes = DragonWorldCupManager::getGroupRewardData();
    if (prizes.win.empty() && prizes.lose.empty()) return;
    // A negative index means that no tab is chosen yet. Choosing Win leads to show() through
    // tabs.changed; a later refresh keeps the player's tab.
    tabs.getChosen() < 0 ? tabs.choose(Win) : show();
  }

  void show() {
    const bool isWin = tabs.getChosen() == Win;
    const Color chosen{255, 99, 71};
    ui.m_winBtn->setColor(isWin ? chosen : colors::white);
    ui.m_loseBtn->setColor(isWin ? colors::white : chosen);
    const GroupPrizes& prizes = DragonWorldCupManager::getGroupRewardData();
    std::vector<PrizeBox> boxes;
    for (const auto& prize : isWin ? prizes.win : prizes.lose) boxes.push_back({heading(prize), prize.reward});
    showPrizeBoxes(*list, boxes);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupGroupPrizeView.ccbi", {.groups = {512}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_winBtn, "onClickWin");
    OUTLET(ControlButton, m_loseBtn, "onClickLose");
  } ui;
  TabBar tabs;
  Ref<ScrollView> list;
};

const RegisterScreen<DragonWorldCupGroupPrizeView> screen{"game.dragonWorldCup.DragonWorldCupGroupPrizeView"};

}  // namespace

}  // namespace kingdom
