/*
 * Shows the stages of an event twice, as rows with rewards and as a line of boxes, and lets the
 * player claim completed ones. Entering the popup asks the server for the state, which is kept in
 * barter; show() turns it into rows for both lists. A row's claim sends the stage's number, and
 * once rewards have come back markClaimed() changes barter and shows it again. Rewards that reach
 * the cache and news of pending claims redraw the lists as well.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/activity/ResExchangeRes/ResExchangeResCells.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"
#include "screen/scrollToRow.h"

namespace kingdom {

namespace {

// Also the first part of the key in claimOf(), where it sets these claims apart from those of
// other features.
constexpr const char* activityId = "57195";

/// Rewards players for using up speed-ups or items.
class ResExchangeResView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    ActivityEventObj::showAdvert(*ui.m_picNode, ActivityController::getActObj(activityId), {0, -30});
    stages = ui.m_listTableView->add(make<Stages>(ui.m_listTableView->getContentSize()));
    boxes = ui.m_boxListTableView->add(
        make<Boxes>(ui.m_boxListTableView->getContentSize(), ResExchangeResBoxCell::size, Direction::Horizontal));
    // Both lists are filled from the same rows in the same order, so the index of a touched box is
    // also that of its stage in the other list.
    boxes->touched = [this](const BarterRow& row) { scrollToRow(*stages, row.index); };
    ui.m_tipBtn.on([] { YesNoDialog::show(getLang("9440559")); });
    // askedNews is needed because canClaim depends on isAsked: the claim button has to change when
    // a request starts or ends, even if barter stays the same.
    refreshOn({MSG_GET_REWARD_DETAIL_BACK, askedNews}, [this] { show(); });
  }

 protected:
  void onEnter() override {
    send({.name = "goodsExchangeGoods.openUi",
          .succeeded = whileAlive([this](const Value& reply) {
            barter = readBarter(reply);
            // Requests what the cache lacks. The stages are shown without waiting for it, and
            // show() runs again when the rewards arrive.
            for (const auto& stage : barter.stages) {
              if (getCachedRewardData(stage.rewardId).empty()) requestRewardData(stage.rewardId);
            }
            // The layout set this text without values when it was loaded; the amount used and the
            // name of the goods are known only now.
            ui.m_desLabel->setString(getLang("9440181", barter.goods.usedText(), barter.goods.name));
            show();
          }),
          .showError = flyShownError});
  }

 private:
  using Stages = ListView<ResExchangeResCell, BarterRow>;
  using Boxes = ListView<ResExchangeResBoxCell, BarterRow>;

  /// By which the server's answer to a claim is awaited.
  static std::string claimOf(std::int64_t stage) { return std::string(activityId) + "." + std::to_string(stage); }

  void show() {
    std::vector<BarterRow> rows;
    for (const auto& stage : barter.stages) {
      // The index is read before the row is added, so it equals the row's place: 0 for the first.
      rows.push_back({.goods = barter.goods,
                      .stage = stage,
                      .rewards = readRewards(getCachedRewardData(stage.rewardId)),
                      .canClaim = stage.state == BarterStage::Completed && !isAsked(claimOf(stage.number)),
                      .claim = [this, number = stage.number] { claim(number); },
                      .list = ui.m_listNode.get(),
                      .index = rows.size()});
    }
    // The boxes come first because they copy the rows; the stages then take them over by the move,
    // after which rows must not be used.
    boxes->show(rows, Boxes::Offset::Keep);
    stages->show(std::move(rows), Stages::Offset::Keep);
  }

  void claim(std::int64_t number) {
    send({.name = "goodsExchangeGoods.getAward",
          .params = {{"stage", number}},
          .succeeded =
              [claimed = whileAlive([this, number] { markClaimed(number); })](const Value& reply) {
                // A reply without rewards changes nothing, so the stage stays open to another
                // claim.
                if (!reply["rewardData"]) return;
                // Granted outside the whileAlive guard, so the player gets the rewards even if the
                // popup has been closed meanwhile; only the redraw depends on it.
                grantRewards(reply["rewardData"]);
                claimed();
              },
          .paidFor = claimOf(number),
          .showError = flyShownError});
  }

  // Updates the state on this side without asking the server again. An unknown number changes no
  // stage.
  void markClaimed(std::int64_t number) {
    for (auto& stage : barter.stages) {
      if (stage.number == number) stage.state = BarterStage::Claimed;
    }
    show();
  }

  struct Ui : Layout {
    Ui() : Layout("ResExchangeResView.ccbi", {.enlargeOnTablet = true}) {}
    // Sets the texts that need no answer from the server, so the popup isn't blank until the reply
    // comes.
    void loaded() override {
      m_titleTxt->setString(getLang("9440180"));
      m_desLabel->setString(getLang("9440181"));
    }
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_listTableView);
    OUTLET(Node, m_boxListTableView);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  // Empty until the first reply, so a show() before that gives both lists no rows.
  Barter barter;
  Ref<Stages> stages;
  Ref<Boxes> boxes;
};

const RegisterScreen<ResExchangeResView> screen{"game.activity.ResExchangeRes.ResExchangeResView"};

}  // namespace

}  // namespace kingdom
