/*
 * Lists the prizes of each round, for the knockout stage or the play-offs. The playOff argument
 * settles which at construction, and then selects the title, the request, the data and the
 * headings, so these have to change together. onEnter() sends the request behind a wait, and the
 * news of the prizes starts show().
 */
#include "CommonLib/externPlus.h"
#include "game/LiBao/prizeBoxes.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/prizes.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What each round of the knockout stage pays, or of the play-offs.
class DragonWorldCupKnockRewardView : public PopupView {
 public:
  explicit DragonWorldCupKnockRewardView(const Value& arguments) : playOff(arguments["playOff"].flag()) {}

  void build() override {
    load(ui);
    beginPanel(getLang("5200016"));
    enlargeOnTablet({ui.m_topNode});
    growDown(*ui.m_infoList);
    list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    ui.m_playoffTitle->setString(getLang(playOff ? "140327" : "5200128"));
    refreshOn({WorldCupNews::knockoutPrizes}, [this] { show(); });
  }

 protected:
  void onEnter() override {
    wait.begin(*this);
    // The view listens to the knockoutPrizes news alone, so the play-off request has to announce
    // its answer by it too.
    const auto ask = playOff ? WorldCupRequests::playOffPrizes : WorldCupRequests::knockoutPrizes;
    ask(whileAlive([this] { wait.end(); }));
  }

 private:
  // The first two play-off rounds have texts of their own. Round 3 of the play-offs, like each
  // knockout round, gets its number in text 140268.
  std::string heading(std::int64_t round) const {
    if (playOff && round == 1) return getLang("140254");
    if (playOff && round == 2) return getLang("140255");
    return getLang("140268", std::to_string(round));
  }

  void show() {
    std::vector<PrizeBox> boxes;
    for (const auto& prize :
         playOff ? DragonWorldCupManager::getPlayOffRewardData() : DragonWorldCupManager::getChampionRewardData())
      boxes.push_back({heading(prize.round), prize.reward});
    showPrizeBoxes(*list, boxes);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupKnockRewardView.ccbi", {.groups = {512}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_playoffTitle);
  } ui;
  const bool playOff;
  Ref<ScrollView> list;
  WaitGuard wait;
};

const RegisterScreen<DragonWorldCupKnockRewardView> screen{"game.dragonWorldCup.DragonWorldCupKnockRewardView"};

}  // namespace

}  // namespace kingdom
