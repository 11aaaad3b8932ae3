/*
 * Lists the month and week cards in the welfare centre and counts the rows that still have
 * something to claim. Payment and pack notices make the view read the groups again and then notify
 * the tab. The count comes from the page object, which asks the card controller directly and works
 * without a view.
 */
#include "CommonLib/externPlus.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/LiBao/MonthCard/MonthCardRow.h"
#include "game/WelfareIntegrate/WelfarePage.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/Observer.h"
#include "screen/cellSize.h"

namespace kingdom {

namespace {

constexpr const char* pageKey = "integrateMonthCard";

struct integrateMonthCardCell : MonthCardRow {
  integrateMonthCardCell() : MonthCardRow("integrateMonthCardCell.ccbi", {6}) {}
};

/// The month and week cards, to claim what they pay today and to buy others.
class integrateMonthCardView : public Node {
 public:
  explicit integrateMonthCardView(Size room) {
    setContentSize(room);
    list = add(make<ListView<integrateMonthCardCell, MonthCardGroup>>(room, cellSize<integrateMonthCardCell>()));
    refreshOn(*this, {PAYMENT_COMMAND_RETURN, MSG_PAY_FAILED, GOLDEXCHANGE_SHOW_COMMAND, GOLDEXCHANGE_LIST_CHANGE},
              [this] { show(); });
  }

 private:
  void show() {
    list->show(MonthCardController::getInstance().getGroupMonthCardList(), TableView::Offset::Keep);
    updateTipCount(pageKey);
  }

  Ref<ListView<integrateMonthCardCell, MonthCardGroup>> list;
};

struct integrateMonthCardController : WelfarePage {
  std::int64_t getTipsCount() const override {
    auto& cards = MonthCardController::getInstance();
    // Comes before the lists are read, so that the count rests on the cards after the change of
    // day. The tab asks every second while the centre is open, so this runs as often.
    cards.passDay();
    const auto rows = isFunOpenByKey("new_weeklycard") ? cards.getGroupMonthCardList() : cards.getSingleMonthCardList();
    return std::ranges::count_if(rows, [&](const MonthCardGroup& row) {
      // The first card speaks for its row, so a row adds at most 1 and must have a card. Of three
      // rows that can pay, one of them accepted, two are counted.
      const MonthCardInfo card = cards.card(row.cards.front()->id);
      return card.canReward() && !card.isAccepted;
    });
  }
  Ref<Node> createView(Size room) const override { return make<integrateMonthCardView>(room); }
  std::string getObjName() const override { return getLang("101281"); }
  std::string getObjIcon() const override { return "monthcard_icon.png"; }
};
const RegisterWelfarePage<integrateMonthCardController> page{3, pageKey};

}  // namespace

}  // namespace kingdom
