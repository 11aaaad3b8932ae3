/*
 * Shows the sign-in days as rows with one claimable at most, and decides whether the welfare
 * centre offers the page. The view draws from a snapshot of the state, which it compares with the
 * game's every second and renews when the two differ. The game's notice also redraws the rows and
 * has the tab count again. The page object reads the state itself, so the tab's count doesn't wait
 * for the view.
 */
#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/WelfareIntegrate/DayRow.h"
#include "game/WelfareIntegrate/WelfarePage.h"
#include "game/WelfareIntegrate/newPlayerSignin/newPlayerSignin.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/Observer.h"
#include "screen/Ticker.h"
#include "screen/cellSize.h"

namespace kingdom {

namespace {

constexpr const char* pageKey = "integrateNewPlayerSignin";

/// Once there was nothing to sign in for, the page stays away until the player logs out.
struct SigninEnd : Singleton<SigninEnd> {
  bool isReached = false;
};

struct integrateNewPlayerSigninCell : DayCell {
  integrateNewPlayerSigninCell()
      : DayCell("integrateNewPlayerSigninCell.ccbi", "m_rwdBtn", "onClickRwdBtn", newPlayerSignin::claim) {}
};

/// The days of the sign-in below each other.
class integrateNewPlayerSigninView : public Node {
 public:
  explicit integrateNewPlayerSigninView(Size room) : ui(room) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_tipBtn.on(newPlayerSignin::showRules);
    list = ui.m_listTableView->add(make<ListView<integrateNewPlayerSigninCell, DayRow>>(
        ui.m_listTableView->getContentSize(), cellSize<integrateNewPlayerSigninCell>()));
    refreshOn(*this, {newPlayerSignin::news}, [this] { show(); });
    // The game begins a new day without a word.
    add(make<Ticker>(1, [this] {
      // show() stores the state that it draws, so a change leads to one redraw and not to one
      // every second.
      if (newPlayerSignin::state() != now) show();
    }));
    add(make<Observer>(newPlayerSignin::news, [](const Value&) { updateTipCount(pageKey); }));
  }

 private:
  void show() {
    now = newPlayerSignin::state();
    std::vector<DayRow> rows;
    for (std::int64_t day = 1; day <= newPlayerSignin::days; ++day) {
      // With 2 days claimed and none today, day 3 is due, days 1 and 2 count as past, and 4 to 7
      // are still to come. Once day 3 is claimed, nextDay() is 4 but isClaimedToday holds it back,
      // so no button is enabled until the next day.
      const bool isDue = day == now.nextDay() && !now.isClaimedToday;
      rows.push_back({.name = getLang("106036", CC_CMDITOA(day)),
                      .rewards = newPlayerSignin::rewardsOf(day),
                      .button = getLang(isDue                 ? "111052"
                                        : day < now.nextDay() ? "140238"
                                                              : "9401347"),
                      .canClaim = isDue});
    }
    list->show(std::move(rows), TableView::Offset::Keep);
  }

  struct Ui : Layout {
    explicit Ui(Size room) : Layout("integrateNewPlayerSigninView.ccbi", {.groups = {11, 8}, .viewSize = room}) {}
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_tipBtn, "onClickTipBtn");
  } ui;
  newPlayerSignin::State now;  ///< as it is shown
  Ref<ListView<integrateNewPlayerSigninCell, DayRow>> list;
};

struct integrateNewPlayerSigninController : WelfarePage {
  bool checkOpen() const override {
    bool& isOver = SigninEnd::getInstance().isReached;
    // A reference, so the answer is kept beyond this call. Once it is true, the game isn't asked
    // again, even if it has rewards later in the session.
    isOver = isOver || !newPlayerSignin::hasRewards() || newPlayerSignin::state().claimed >= newPlayerSignin::days;
    return !isOver;
  }
  std::int64_t getTipsCount() const override { return newPlayerSignin::state().isClaimedToday ? 0 : 1; }
  Ref<Node> createView(Size room) const override { return make<integrateNewPlayerSigninView>(room); }
  std::string getObjName() const override { return getLang("106035"); }
  std::string getObjIcon() const override { return "newSignIn.png"; }
};
const RegisterWelfarePage<integrateNewPlayerSigninController> page{1, pageKey};

}  // namespace

}  // namespace kingdom
