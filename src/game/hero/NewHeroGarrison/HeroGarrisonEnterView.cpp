/*
 * Runs a popup in which the player gives a hero a post in one office, or dismisses its holder. The
 * chosen post and the chosen hero drive it: taps on the cells arrive as notifications, change one
 * or both, and redraw the candidates, the bonus lines and the button. Appointing and dismissing
 * only send a command, and the screen follows when news of the heroes comes. The office is looked
 * up by its id each time instead of being kept, so each use has to allow for null.
 */
#include <algorithm>
#include <tuple>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewHeroGarrison/HeroGarrisonEnterHeadCell.h"
#include "game/hero/NewHeroGarrison/HeroGarrisonEnterLabelCell.h"
#include "game/hero/NewHeroGarrison/HeroGarrisonHeadCell.h"
#include "game/hero/NewHeroGarrison/officeOperations.h"
#include "game/hero/heroNews.h"
#include "screen/ListView.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Where the player appoints heroes to the posts of an office. The holder of the chosen post comes first among the
/// candidates, and can be dismissed.
class HeroGarrisonEnterView : public PopupView {
 public:
  /// {"officeId", "post"}: the post to begin with, from 1.
  explicit HeroGarrisonEnterView(const Value& arguments)
      : officeId(arguments["officeId"].text()), post(readPost(arguments["post"])) {}

  void build() override {
    if (!office()) return giveUp();
    const std::string title = getLang(office()->field("name"));
    load(ui);
    heroes = ui.m_heroListTableView->add(make<ListView<HeroGarrisonEnterHeadCell, OfficeCandidate>>(
        ui.m_heroListTableView->getContentSize(), cellSize<HeroGarrisonEnterHeadCell>(), Direction::Horizontal));
    const Size room = ui.m_buffListTableView->getContentSize();
    bonuses = ui.m_buffListTableView->add(make<ListView<HeroGarrisonEnterLabelCell, OfficeLine>>(
        room, Size{room.width, HeroGarrisonEnterLabelCell::height}));
    ui.m_titleTxt->setString(title);
    ui.m_helpBtn.on([] { showHelp("45275"); });
    // The container's offset is 0 at the start of the list and negative further on, so going left
    // adds a width and going right takes one away.
    ui.m_leftBtn.on([this] { turnPage(1); });
    ui.m_rightBtn.on([this] { turnPage(-1); });
    ui.m_appointBtn.on([this] { appoint(); });
    // A new post drops the hero chosen for the earlier one and begins with its own holder. The
    // heads need no redrawing here, as they observe the same news and move the mark themselves.
    observe(HeroGarrisonHeadCell::chosen, [this](const Value& touch) {
      post = readPost(touch["officeLevel"]);
      candidate = holder();
      showCandidates();
    });
    observe(HeroGarrisonEnterHeadCell::chosen, [this](const Value& touch) {
      candidate = touch["heroId"].text();
      showCandidates(TableView::Offset::Keep);  // so that the mark comes back with its hero
    });
    refreshOn({HeroNews::Heroes}, [this] { show(); });
    // The candidates do not depend on what has been asked, so only the lines and the button are
    // renewed.
    refreshOn({askedNews}, [this] { showChange(); });
  }

 private:
  /// Screens count the posts from 1.
  static HeroOffice::Post readPost(const Value& number) {
    // Turns a number from 1 into an index from 0 and brings stray ones to the nearest post: 0
    // gives 0, 2 gives 1 and 7 gives 2.
    return static_cast<HeroOffice::Post>(std::clamp<std::int64_t>(number.integer(), 1, 3) - 1);
  }

  /// Null when the player has left the game.
  const HeroOffice* office() const { return HeroManager::getInstance().offices.office(officeId); }
  std::string holder() const { return office() ? office()->holders[post] : ""; }

  void show() {
    if (!office()) return;
    showPosts(ui.m_headListNode, *office(), post);
    showCandidates(TableView::Offset::Keep);
  }

  /// The player's choice stays for as long as that hero can serve.
  void showCandidates(TableView::Offset offset = TableView::Offset::Start) {
    std::vector<OfficeCandidate> rows;
    for (const auto& hero : HeroManager::getInstance().heroes()) {
      const bool canServe = hero->state == HeroState::Free || hero->state == HeroState::Office;
      if (hero->isOwned && canServe) rows.push_back({.hero = hero});
    }
    const auto isChosen = [this](const OfficeCandidate& row) { return row.hero->id == candidate; };
    // The chosen hero may have taken up other work, or nobody may be chosen yet. The choice then
    // falls back to the holder, or to "" in a free post. This has to happen before the rows are
    // marked, because isChosen reads candidate.
    if (std::ranges::none_of(rows, isChosen)) candidate = holder();
    // The holder, then those who have nothing to do, the best first
    std::ranges::stable_sort(rows, {}, [this](const OfficeCandidate& row) {
      // False sorts before true, and the level is negated to put high ones first. With a holder of
      // level 10, free heroes of 20 and 30 and another office holder of 40, the order is 10, 30,
      // 20, 40.
      return std::tuple(row.hero->id != holder(), row.hero->state != HeroState::Free, -row.hero->level);
    });
    int place = 0;
    for (auto& row : rows) {
      row.place = ++place;
      row.isChosen = isChosen(row);
    }
    heroes->show(std::move(rows), offset);
    showChange();
  }

  // Also true when both are "", that is, a free post with nobody chosen; showChange tells that
  // case apart by the empty candidate.
  bool isDismissal() const { return candidate == holder(); }

  void showChange() {
    if (!office()) return;
    // For the present holder the lines tell what a dismissal would change, so the post is counted
    // as free.
    bonuses->show(officeLines(*office(), post, isDismissal() ? "" : candidate), TableView::Offset::Keep);
    ui.m_appointBtn->setTitle(getLang(isDismissal() && !candidate.empty() ? "111906" : "169616"));
    ui.m_appointBtn->setEnabled(!candidate.empty() && !isAsked(candidate));
  }

  void appoint() { isDismissal() ? dismissHero(candidate) : appointHero(candidate, officeId, post); }

  void turnPage(int way) {
    // Moves by one view's width but stays between least.x and 0. With a view of 600 and a least
    // offset of -1000, going on from -600 asks for -1200 and gets -1000. Should least.x be above
    // 0, the outer min still gives 0.
    const Point least = heroes->minContainerOffset();
    const double x = heroes->getContentOffset().x + way * heroes->getViewSize().width;
    heroes->setContentOffset({std::min(std::max(x, least.x), 0.0), least.y}, true);
  }

  struct Ui : Layout {
    Ui() : Layout("HeroGarrisonEnterView.ccbi", {.viewType = 1, .groups = {11}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_headListNode);
    OUTLET(Node, m_heroListTableView);
    OUTLET(Node, m_buffListTableView);
    OUTLET(ControlButton, m_leftBtn, "onLeftButtonClick");
    OUTLET(ControlButton, m_rightBtn, "onRightButtonClick");
    OUTLET(ControlButton, m_appointBtn, "onAppointButtonClick");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  Ref<ListView<HeroGarrisonEnterHeadCell, OfficeCandidate>> heroes;
  Ref<ListView<HeroGarrisonEnterLabelCell, OfficeLine>> bonuses;
  std::string officeId;
  HeroOffice::Post post;
  std::string candidate;  ///< the id of the chosen hero, or ""
};

const RegisterScreen<HeroGarrisonEnterView> screen{"game.hero.NewHeroGarrison.HeroGarrisonEnterView"};

}  // namespace

}  // namespace kingdom
