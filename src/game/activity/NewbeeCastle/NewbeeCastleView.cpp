/*
 * Shows the castle's reward ladder twice, as a strip of chests and as a list of detailed rows,
 * both filled from the same vector. Entering asks the server for the next level, and the level and
 * reward notifications rebuild all rows and scroll both lists to it. Buttons in the rows lead back
 * to claim, which lets only the next level through to the controller.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/activity/NewbeeCastle/NewbeeCastleRewardCell.h"
#include "game/activity/consumePoint/ConsumeActivityPointCell_ui.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/scrollToRow.h"

namespace kingdom {

namespace {

/// A level as a chest, which is empty when its reward has been claimed.
class NewbeeCastleViewBoxCell : public TableViewCell {
 public:
  static constexpr Size size{100, 140};

  NewbeeCastleViewBoxCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() - 10);
  }

  void refresh(const CastleRow& row) {
    ui.m_curPointLbl->setString(getLang("9401200", row.level.level));
    ui.m_rewardEmptySp->setVisible(row.isTaken());
    ui.m_progress->setVisible(row.isTaken());
    ui.m_rewardSp->setVisible(!row.isTaken());
  }

 private:
  ConsumeActivityPointCell_ui ui;
};

/// The levels of the castle with their rewards, up to those that come next.
class NewbeeCastleView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("9401199"));
    for (const char* pack : {"huodong_1", "manual"}) loadPack(pack);
    auto ground = CCLoadSprite::createSprite("daily_activity_10.png");
    // The second picture stands in when the first can't be made; without either, the window has no
    // ground.
    if (!ground) ground = CCLoadSprite::createSprite("daily_activity_1.png");
    if (ground) ui.m_BGNode->add(ground)->setPositionY(50);
    ui.m_tipsLbl->setString(getLang("9440049"));
    boxes = ui.m_boxListTableView->add(make<ListView<NewbeeCastleViewBoxCell, CastleRow>>(
        ui.m_boxListTableView->getContentSize(), NewbeeCastleViewBoxCell::size, Direction::Horizontal));
    // A tap on a chest claims nothing; it only brings the list to that level.
    boxes->touched = [this](const CastleRow& row) { scrollTo(row.level.level); };
    // No cell size is given, unlike for the strip, as a row's height depends on its items and on
    // whether it is taken.
    rewards = ui.m_listNode->add(make<ListView<NewbeeCastleRewardCell, CastleRow>>(ui.m_listNode->getContentSize()));
    for (const char* news : {NewbeeCastleController::getLevelNotifyKey, NewbeeCastleController::getRewardNotifyKey})
      observe(news, [this](const Value&) { show(); });
  }

 protected:
  void onEnter() override { NewbeeCastleController::getCurRewardLevel(); }

 private:
  void show() {
    constexpr std::int64_t ahead = 2;  // levels that can be seen before they are reached
    auto& controller = NewbeeCastleController::getInstance();
    const std::int64_t castle = NewbeeCastleController::castleLevel();
    // While no level has been told, 0 makes every positive level count as not taken.
    const std::int64_t next = controller.getCurLevel().value_or(0);
    std::vector<CastleRow> rows;
    for (const auto& level : controller.getXMLData()) {
      // The ladder is sorted upwards, so the first level too far ahead ends the loop. A castle at
      // 10 shows levels up to 12.
      if (level.level > castle + ahead) break;
      // Castle and next level are copied into the row, which is why each notification must build
      // the rows anew. The claim captures this window, so it is wrapped to act only while the
      // window lives.
      rows.push_back({level, castle, next, whileAlive([this, chosen = level.level] { claim(chosen); })});
    }
    boxes->show(rows);
    rewards->show(rows);
    // Must follow the filling of the rewards list, as placeOf searches the rows held there.
    scrollTo(next);
    const auto place = placeOf(next);
    // The next level may lie beyond the rows: with a castle at 10 and 13 next, the place equals
    // the row count and nothing scrolls. The place comes from the rewards list but fits the strip,
    // since both hold the same rows.
    if (place < rows.size()) scrollToColumn(*boxes, place);
  }

  // Returns the row count when no row has the level, so callers must compare before using the
  // result as an index.
  std::size_t placeOf(std::int64_t level) const {
    const auto& rows = rewards->getRows();
    const auto found = std::ranges::find(rows, level, [](const CastleRow& row) { return row.level.level; });
    return static_cast<std::size_t>(found - rows.begin());
  }

  void scrollTo(std::int64_t level) {
    if (placeOf(level) < rewards->getRows().size()) scrollToRow(*rewards, placeOf(level));
  }

  /// The levels are claimed in their order.
  void claim(std::int64_t level) {
    const auto next = NewbeeCastleController::getInstance().getCurLevel();
    // Before the server has told, or for a level already claimed, a tap does nothing.
    if (!next || level < *next) return;
    if (level == *next) return NewbeeCastleController::getInstance().getLevelReward();
    // A later level can't be claimed yet: with 5 next, a tap on 7 names level 5 in the hint and
    // scrolls the list there.
    hint(getLang("9440048", *next));
    scrollTo(*next);
  }

  struct Ui : Layout {
    Ui() : Layout("NewbeeCastleView.ccbi", {.viewType = 8, .groups = {500, 7}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_BGNode);
    OUTLET(Label, m_tipsLbl);
    OUTLET(Node, m_boxListTableView);
    OUTLET(Node, m_listNode);
  } ui;
  Ref<ListView<NewbeeCastleViewBoxCell, CastleRow>> boxes;
  Ref<ListView<NewbeeCastleRewardCell, CastleRow>> rewards;
};

const RegisterScreen<NewbeeCastleView> screen{"game.activity.NewbeeCastle.NewbeeCastleView"};

}  // namespace

}  // namespace kingdom
