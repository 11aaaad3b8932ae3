/*
 * Shows a ranking of players, for some types with one page for this server and one for all.
 * Entering asks for the data, which arrive in RankStore; the news observed in observeAnswers()
 * then lead to show(), directly or through choose(). `page` holds what was chosen and `shown` what
 * was last drawn. In build() the layout has to reach its final size before the list is made from
 * it.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/rank/PlayerRankListCell.h"
#include "game/rank/RankLayout.h"
#include "game/rank/rankings.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// A ranking of players. Those of flowers and golden eggs have a page for this server and one for all; in that of
/// flowers players may hide their names from all.
class PlayerRankListView : public PopupView {
 public:
  /// {"type"}: of PlayerRank.
  explicit PlayerRankListView(const Value& arguments) : ranking(static_cast<PlayerRank>(arguments["type"].integer())) {}

  void build() override {
    // A type of 0 stands for no ranking, so the screen gives up before it loads anything.
    if (ranking == PlayerRank{}) return giveUp();
    load(ui);
    const RankingTexts texts = textsOf(ranking);
    beginPanel(texts.title);
    showValueTitle(texts.value);
    // Shortens the list node where there are pages, so it has to come before the node grows and
    // the rows are made from its size.
    setUpPages();
    growDown(*ui.m_infoList, heightBeyondPhone());
    rows = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), Size{625, 120}));
    ui.m_tipBtn.on([this] {
      // The cast drops the result of openWindow, so that both ways out of the lambda return
      // nothing.
      if (isOfEggs) return void(openWindow("game.eggRhexis.EggTipsView"));
      openTips(getLang(ranking == PlayerRank::MilitaryRank ? "171123" : "108106"));
    });
    observeAnswers();
  }

 protected:
  /// Another ranking may have taken the place of this one in the store.
  void onEnter() override {
    wait.begin(*ui.m_infoList);
    askForRanking(ranking, whileAlive([this] { wait.end(); }));
    // Golden eggs need a second request for the page of all servers. The wait sign doesn't depend
    // on it; its answer is drawn when eggRankOfAllNews comes.
    if (isOfEggs) askForRanking(PlayerRank::GoldenEggsOfAll, [] {});
  }

 private:
  using Rows = ListView<PlayerRankListCell, PlayerRankRow>;

  void showValueTitle(const std::string& text) {
    constexpr double right = 310, widest = 120;
    ui.m_textTitle2->setString(text);
    // Half the width as it appears on the screen, so the text has to be set first. A half of 150
    // is over 120 and gives x = 160, since 160 + 150 is 310; a half of 100 leaves the title where
    // it is.
    const double half = ui.m_textTitle2->getContentSize().width * ui.m_textTitle2->getScaleX() / 2;
    if (half > widest) ui.m_textTitle2->setPositionX(right - half);
  }

  void setUpPages() {
    ui.node_changePage->setVisible(hasPages);
    ui.btn_Hide->setVisible(hasPages && !isOfEggs);
    ui.node_content->setPositionY(hasPages ? -90 : 0);
    if (!hasPages) return;
    const Size list = ui.m_infoList->getContentSize();
    ui.m_infoList->setContentSize({list.width, list.height - 85});
    ui.m_rankBtn1->setTitle(getLang("140476"));
    ui.m_rankBtn2->setTitle(getLang("140477"));
    ui.m_rankBtn1.on([this] { choose(RankState::Local); });
    ui.m_rankBtn2.on([this] { choose(RankState::Global); });
    // Only sends the wish. The page changes when nameHidingNews arrives.
    ui.btn_Hide.on([] { switchNameHiding(); });
  }

  void observeAnswers() {
    observe(playerRankNews, [this](const Value& time) {
      if (isOfAnother(ranking)) return;
      if (time.integer() > 0) showRefreshTime(time.integer());
      // Falls back to the page of this server without storing it in `page`, so that this default
      // doesn't count as a choice.
      show(page.value_or(RankState::Local));
    });
    if (hasPages && !isOfEggs) {
      // Unlike the news above, this goes through choose(): if no page was chosen yet, the one for
      // all servers opens and stays. A player who has already chosen the local page remains there.
      observe(globalRankNews, [this](const Value&) { choose(page.value_or(RankState::Global)); });
      // Goes to the page for all servers whatever was open, because one's own name is hidden only
      // there.
      observe(nameHidingNews, [this](const Value&) { choose(RankState::Global); });
    }
    if (isOfEggs) observe(eggRankNews, [this](const Value&) { show(page.value_or(RankState::Local)); });
    if (isOfEggs || ranking == PlayerRank::GoldenEggsOfAll)
      observe(eggRankOfAllNews,
              [this](const Value&) { show(page.value_or(isOfEggs ? RankState::Local : RankState::Global)); });
  }

  void choose(RankState chosen) {
    page = chosen;
    show(chosen);
  }

  void show(RankState scope) {
    const bool isOfAll = scope == RankState::Global;
    const bool hidesName = RankStore::isNameHidden();
    // The button of the open page is disabled, so only the other page can be chosen.
    ui.m_rankBtn1->setEnabled(isOfAll);
    ui.m_rankBtn2->setEnabled(!isOfAll);
    ui.btn_Hide->setVisible(hasPages && isOfAll && !isOfEggs);
    ui.btn_Hide->setTitle(getLang(hidesName ? "140495" : "140478"));

    // A local object, because its players are moved into the rows below.
    PlayerRanking told = RankStore::players(scope);
    ui.m_rankText->setString(ownPlaceText(ranking, scope, told.ownPlace));
    const std::string uid = GlobalDataCtr::getUuid();
    std::vector<PlayerRankRow> lines;
    for (auto& player : told.players) {
      // This and isHidden have to be worked out before the player is moved into the row.
      const bool isOwn = player.head.uid == uid;
      // Only the flower ranking hides names. One's own follows the stored setting and only on the
      // page for all servers; those of others follow their own flag on either page.
      const bool isHidden =
          ranking == PlayerRank::Flowers && (isOwn ? hasPages && isOfAll && hidesName : player.hideKing);
      lines.push_back({.ranking = ranking,
                       .place = static_cast<std::int64_t>(lines.size()) + 1,
                       .player = std::move(player),
                       .isOwn = isOwn,
                       .isNameHidden = isHidden});
    }
    // exchange() stores the new scope and returns the former one. The first drawing finds `shown`
    // empty and starts at the beginning, as does a change of page; a redraw of the same page keeps
    // the scroll offset.
    rows->show(std::move(lines), std::exchange(shown, scope) == scope ? Rows::Offset::Keep : Rows::Offset::Start);
  }

  /// When the ranking is made anew.
  void showRefreshTime(std::int64_t time) {
    // Stored first, since the countdown reads this member each time it works out the rest.
    refreshTime = time;
    for (Label* label : {&*ui.m_rankTitle, &*ui.m_rankText}) label->setPositionY(322);
    // One countdown serves the whole life of the screen; later news only make it look at the new
    // time.
    if (countdown) return countdown->refresh();
    countdown =
        add(make<Countdown>([this] { return static_cast<double>(refreshTime - getWorldTime()); },
                            [this](const TimeLeft& left) { ui.m_timeLeftText->setString(left ? left.text() : ""); }));
  }

  struct Ui : RankLayout {
    Ui() : RankLayout("PlayerRank_Lua.ccbi", {.groups = {3, 510}}) {}
    OUTLET(Label, m_timeLeftText);
    OUTLET(Node, node_changePage);
    OUTLET(ControlButton, m_rankBtn1, node_changePage, "onClickRankBtn1");
    OUTLET(ControlButton, m_rankBtn2, node_changePage, "onClickRankBtn2");
    OUTLET(Node, node_content);
    OUTLET(ControlButton, btn_Hide, "onclickHide");
  } ui;
  const PlayerRank ranking;
  const bool isOfEggs = ranking == PlayerRank::GoldenEggs;
  // Built from `ranking` and isOfEggs, so it has to be declared after both. Flowers have two pages
  // only while their feature is open.
  const bool hasPages = isOfEggs || (ranking == PlayerRank::Flowers && isFunOpenByKey("flowers_all_sev"));
  std::optional<RankState> page;  ///< that was chosen, or opened first
  std::optional<RankState> shown;
  std::int64_t refreshTime = 0;
  Ref<Rows> rows;
  Ref<Countdown> countdown;
  WaitGuard wait;
};

const RegisterScreen<PlayerRankListView> screen{"game.rank.PlayerRankListView"};
// Lets the host open the flower ranking by an event, with the same type argument that a row of the
// menu passes.
const HostEvent flowers{"open_FlowerRank", [](Value&, const std::string&) {
                          openPanel(screen.path, {{"type", static_cast<int>(PlayerRank::Flowers)}});
                        }};

}  // namespace

}  // namespace kingdom
