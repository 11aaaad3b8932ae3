/*
 * Sells a pack and lists its days with a claim button for each, on a page of the welfare centre.
 * The view keeps no copy of the week: show() reads UserRewardController and rebuilds the rows
 * whenever one of the notices comes. Entering the page, a returned payment and a new day ask the
 * controller for the data again. The page object at the end answers for the tab and needs no view
 * for it.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/WelfareIntegrate/DayRow.h"
#include "game/WelfareIntegrate/WelfarePage.h"
#include "game/activity/UserReward/UserRewardController.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/Observer.h"
#include "screen/Payment.h"
#include "screen/cellSize.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

constexpr const char* pageKey = "integrateDragonGift";

const UserRewardController& week() { return UserRewardController::getInstance(); }

// The claim call is given no day, so what keeps the other rows from claiming is their disabled
// buttons.
struct integrateDragonGiftCell : DayCell {
  integrateDragonGiftCell()
      : DayCell("integrateDragonGiftCell.ccbi", "m_getButton", "onGetButtonClick", UserRewardController::getReward) {}
};

/// A pack that gives a reward on each of seven days, if it is claimed on that day.
class integrateDragonGiftView : public Node {
 public:
  explicit integrateDragonGiftView(Size room) : ui(room) {
    CustomUtility::LoadUi(ui, *this);
    loadPack("yueka");
    if (const auto picture = CCLoadSprite::createSprite("UserDragonReward.png")) ui.m_pNodePic->addChild(picture);
    ui.m_pLabelBuyInfo->setString(getLang("9401211"));
    payment = ui.m_buyButton->add(make<Payment>());
    // The tap names no pack; show() hands the id to the payment whenever there is an offer.
    ui.m_buyButton.on([this] { payment->start(UserRewardController::buy); });
    list = ui.m_listTableView->add(make<ListView<integrateDragonGiftCell, DayRow>>(
        ui.m_listTableView->getContentSize(), cellSize<integrateDragonGiftCell>()));
    refreshOn(*this,
              {UserRewardController::getDataInfoKey, UserRewardController::getRewardInfoKey, GOLDEXCHANGE_LIST_CHANGE},
              [this] { show(); });
    // This and the new day below just ask for data; drawing is left to the notices that show()
    // listens to.
    add(make<Observer>(PAYMENT_COMMAND_RETURN, [](const Value&) { UserRewardController::getDataInfo(); }));
    add(make<NewDay>(UserRewardController::getDataInfo));
  }

 protected:
  void onEnter() override { UserRewardController::getDataInfo(); }

 private:
  void show() {
    const auto pack = week().getOffer();
    ui.m_pNodeBuyParent->setVisible(pack != nullptr);
    ui.m_buyButton->setVisible(pack != nullptr);
    if (pack) {
      ui.m_buyButton->setTitle(priceText(pack->dollars, pack->productId));
      payment->offer(pack->id);
    }
    // The offer above doesn't depend on the week. Until the week is known, the list stays as it
    // was and the tab gets no notice.
    if (!week().isKnown()) return;
    std::vector<DayRow> rows;
    for (int day = 0; day < UserRewardController::daysOfWeek; ++day) {
      const auto state = week().getState(day);
      // Days count from 0 here, so day 0 has the text 9401204 and day 3 has 9401207. A button
      // needs a bought pack, a due day and no claim on its way, which keeps a second tap from
      // sending the claim twice.
      rows.push_back({.name = getLang(std::to_string(9401204 + day)),
                      .rewards = readRewards(week().getBox(day).rewards),
                      .button = titleOf(state),
                      .canClaim = week().isBought() && state == UserRewardController::BoxState::Due &&
                                  !isAsked(UserRewardController::claimCommand)});
    }
    list->show(std::move(rows), TableView::Offset::Keep);
    // The tab reads its count from the page object, so it must be told when the week has changed.
    updateTipCount(pageKey);
  }

  struct Ui : Layout {
    explicit Ui(Size room) : Layout("integrateDragonGiftView.ccbi", {.groups = {8}, .viewSize = room}) {}
    OUTLET(Node, m_pNodePic);
    OUTLET(Node, m_pNodeBuyParent);
    OUTLET(Label, m_pLabelBuyInfo);
    OUTLET(ControlButton, m_buyButton, m_pNodeBuyParent, "onBuyButtonClick");
    OUTLET(Node, m_listTableView);
  } ui;
  Ref<Payment> payment;
  Ref<ListView<integrateDragonGiftCell, DayRow>> list;
};

struct integrateDragonGiftController : WelfarePage {
  std::int64_t getTipsCount() const override { return week().canGetReward() ? 1 : 0; }
  Ref<Node> createView(Size room) const override { return make<integrateDragonGiftView>(room); }
  std::string getObjName() const override { return getLang("9401203"); }
  std::string getObjIcon() const override { return "daily_dragon.png"; }
};
const RegisterWelfarePage<integrateDragonGiftController> page{2, pageKey};

}  // namespace

}  // namespace kingdom
