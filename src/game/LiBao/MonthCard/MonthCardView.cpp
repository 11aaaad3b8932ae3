/*
 * Fills a popup with month and week cards and leads on from the row that is touched. `build` first
 * loads the layout, then stretches it, and only then makes the list, as the list takes its size
 * from a node that the stretching has changed. The rows come from MonthCardController at each
 * refresh, grouped or single. A touched row goes on to the window of its group or to the rewards
 * of its first card.
 */
#include "CommonLib/externPlus.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/LiBao/MonthCard/MonthCardRow.h"
#include "game/LiBao/MonthCard/monthCardWindows.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/PopupView.h"
#include "screen/centred.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// All month and week cards, to claim what they pay today and to buy others.
class MonthCardView : public PopupView {
 public:
  void build() override {
    loadPack("yueka");
    load(ui);
    beginPanel(getLang("101281"));
    fitScreen();
    ui.m_descLabel->setString(getLang("101021"));
    ui.m_tipsLabel->setString(getLang("180089"));
    list = ui.m_listNode->add(make<Rows>(ui.m_listNode->getContentSize(), MonthCardRow::size));
    // A row without a window must hold at least one card, since `front` has nothing to give from
    // an empty list.
    list->touched = [](const MonthCardGroup& row) {
      if (row.hasWindow) return openMonthCardGroup(row);
      constexpr int fromList = 1;
      openMonthCardRewards(*row.cards.front(), true, fromList);
    };
    refreshOn({PAYMENT_COMMAND_RETURN, MSG_PAY_FAILED, GOLDEXCHANGE_SHOW_COMMAND}, [this] { showCards(); });
  }

 private:
  using Rows = ListView<MonthCardRow, MonthCardGroup>;

  /// The list has the room of the reward for a first purchase, too, which this screen does without.
  void fitScreen() {
    // The list gains both the room of the hidden reward node and the extra height of the screen.
    // With 120 extra, 200 unused and a layout scale of 1, the content moves up by 200 and the list
    // grows by 320.
    setContentSize(engine().getScreenSize());
    const double extra = getExtendHeight();
    const double unused = ui.m_rewardNode ? ui.m_rewardNode->getContentSize().height : 0;
    enlargeOnTablet({ui.nodeccb});
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + extra);
    ui.m_rewardNode->setVisible(false);
    ui.m_contentNode->setPositionY(ui.m_contentNode->getPositionY() + unused);
    growDown(*ui.m_listNode, extra / phoneLayoutScale() + unused);
    ui.m_wallNode->setScaleX(1.2);
    addWrapSprite(ui.m_wallNode, "activity1_wall.png", ui.m_listNode->getContentSize().height);
  }

  // `passDay` comes before the lists are read, so that the rows show the state after it.
  void showCards() {
    auto& cards = MonthCardController::getInstance();
    cards.passDay();
    list->show(isShared ? cards.getGroupMonthCardList() : cards.getSingleMonthCardList(), TableView::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("MonthCardView_new.ccbi", {.groups = {6, 7, 8, 500}}) {}
    OUTLET(Node, m_rewardNode);
    OUTLET(Node, m_contentNode);
    OUTLET(Node, m_listNode, m_contentNode);
    OUTLET(Node, m_wallNode);
    OUTLET(Label, m_descLabel);
    OUTLET(Label, m_tipsLabel);
  } ui;
  // Read once when the view is made, so the rows keep one form while it is open, even if the
  // switch changes.
  const bool isShared = isFunOpenByKey("new_weeklycard");  ///< the cards of a group have one row
  Ref<Rows> list;
};

const RegisterScreen<MonthCardView> screen{"game.LiBao.MonthCard.MonthCardView"};

}  // namespace

}  // namespace kingdom
