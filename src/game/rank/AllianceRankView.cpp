/*
 * Shows the alliances ranked by power or by kills, depending on the type it is opened with.
 * Entering the screen asks for the ranking and shows a wait sign over the list. The answer arrives
 * in RankStore and is announced as allianceRankNews, upon which show() turns the stored alliances
 * into rows.
 */
#include "CommonLib/externPlus.h"
#include "game/rank/AllianceRankListCell.h"
#include "game/rank/RankLayout.h"
#include "game/rank/rankings.h"
#include "screen/ListView.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// How alliances stand, by their power or by what they have killed.
class AllianceRankView : public PopupView {
 public:
  /// {"type"}: of AllianceRank.
  explicit AllianceRankView(const Value& arguments) : ranking(static_cast<AllianceRank>(arguments["type"].integer())) {}

  void build() override {
    // A type of 0 stands for no ranking, so the screen gives up before it loads anything.
    if (ranking == AllianceRank{}) return giveUp();
    load(ui);
    const RankingTexts texts = textsOf(ranking);
    beginPanel(texts.title);
    ui.m_textTitle2->setString(texts.value);
    growDown(*ui.m_infoList, heightBeyondPhone());
    rows = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), Size{625, 130}));
    ui.m_tipBtn.on([] { openTips(getLang("108106")); });
    observe(allianceRankNews, [this](const Value&) {
      // News of another ranking is passed over, or its alliances would appear under this title.
      if (!isOfAnother(ranking)) show();
    });
  }

 protected:
  /// Another ranking may have taken the place of this one in the store.
  void onEnter() override {
    wait.begin(*ui.m_infoList);
    // The callback uses this view, so it is tied to the view's life in case the answer comes after
    // closing.
    askForRanking(ranking, whileAlive([this] { wait.end(); }));
  }

 private:
  using Rows = ListView<AllianceRankListCell, AllianceRankRow>;

  void show() {
    // A local object, because its alliances are moved out below.
    AllianceRanking told = RankStore::alliances();
    const bool isMember = playerRecord().call("isInAlliance").flag();
    ui.m_rankTitle->setString(getLang(isMember ? "108104" : "108105", ""));
    ui.m_rankText->setString(isMember ? std::to_string(told.ownPlace) : "");
    if (!isMember) {
      ui.m_rankTitle->setAnchorPoint({0.5, 0.5});
      ui.m_rankTitle->setPositionX(0);
    }
    std::vector<AllianceRankRow> lines;
    for (auto& alliance : told.alliances) {
      // Has to be read before the alliance is moved into its row.
      const std::int64_t value = ranking == AllianceRank::Power ? alliance.power : alliance.armyKill;
      const auto place = static_cast<std::int64_t>(lines.size()) + 1;
      // The own alliance is recognised by its place, not by an id: with ownPlace 3 the third row
      // is marked.
      lines.push_back({place, std::move(alliance), value, isMember && place == told.ownPlace});
    }
    rows->show(std::move(lines), Rows::Offset::Keep);
  }

  struct Ui : RankLayout {
    Ui() : RankLayout("AllianceRank_Lua.ccbi", {.groups = {7, 205}}) {}
  } ui;
  const AllianceRank ranking;
  Ref<Rows> rows;
  WaitGuard wait;
};

const RegisterScreen<AllianceRankView> screen{"game.rank.AllianceRankView"};

}  // namespace

}  // namespace kingdom
