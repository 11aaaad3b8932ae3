/*
 * Draws one boss of the alliance as a table row and passes its taps on. The constructor sets up
 * once what lasts: the layout, the tap area, the countdown and the rewards. Each refresh then
 * stores a new row and redraws it, with lookOf turning the boss's state into text, frame and
 * covers. The countdown and the place of a fighting boss come from AllianceBossController, not
 * from the row, so they follow the latest news.
 */
#include "game/allianceBoss/AllianceBossCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Color green{0, 193, 19};
constexpr Color gold{235, 199, 140};

/// How a row shows a state.
struct Look {
  const char* text;
  int frame;  ///< 1 to 3
  bool hasCost = true;
  bool isCovered = true;
  bool isLocked = false;
  bool isGray = false;
};

// Covered and with a cost is the default, so a case names only where it differs. Closed leaves the
// switch and shares the return at the end with a value that no case names.
Look lookOf(BossState state) {
  switch (state) {
    case BossState::Fighting: return {.text = "2910512", .frame = 1, .hasCost = false, .isCovered = false};
    case BossState::LevelLocked: return {.text = "2910511", .frame = 3, .isLocked = true, .isGray = true};
    case BossState::StockShort: return {.text = "2910510", .frame = 2};
    case BossState::RankTooLow:
      return {.text = "2910513", .frame = 1, .hasCost = false, .isLocked = true, .isGray = true};
    case BossState::UsedUp: return {.text = "2910518", .frame = 2};
    case BossState::Ready: return {.text = "2910509", .frame = 1, .isCovered = false};
    case BossState::Closed: break;
  }
  return {.text = "2910508", .frame = 3, .isLocked = true, .isGray = true};
}

std::string stateText(BossState state) {
  const char* const text = lookOf(state).text;
  const AllianceBosses& bosses = AllianceBossController::bosses();
  if (state == BossState::RankTooLow) return getLang(text, "R" + std::to_string(bosses.lowestRank));
  // The boss can run out between the judging of the row and this call, as bosses() drops it then;
  // the text goes without a place in that case. A lowest rank of 4 reads "R4" in the line above.
  if (state != BossState::Fighting || !bosses.alive) return getLang(text);
  const TilePoint point = pointOf(bosses.alive->tile);
  return getLang(text) + " X:" + std::to_string(point.x) + " Y:" + std::to_string(point.y);
}

/// The row shrinks below a finger.
class RowTaps : public TapTracker {
 public:
  RowTaps(const Ref<Node>& row, std::function<void()> tapped) : TapTracker({tapSlip()}), row(row) {
    addArea(row, std::move(tapped));
    // The plain pointer stays valid because the member `row` holds the node for as long as this
    // tracker lives.
    held = [row = row.get()](bool isDown) { row->setScale(isDown ? 0.9 : 1); };
  }
  void onTouchMoved(Point point) override {
    TapTracker::onTouchMoved(point);
    // A finger that slides off the row gives it back its full size at once, without waiting for
    // the release.
    if (!row->containsWorldPoint(point)) row->setScale(1);
  }

 private:
  const Ref<Node> row;
};

}  // namespace

AllianceBossCell::AllianceBossCell() {
  CustomUtility::LoadUi(ui, *this);
  showIcon(*ui.m_numIconNode, {{itemPicture(AllianceBossController::bosses().item), 30}});
  // Behind the button
  addChild(make<RowTaps>(ui.m_mainNode,
                         [this] {
                           // The copy keeps the function alive while it runs, since an answer may
                           // lead to refresh, which overwrites `row` and the function in it.
                           const auto answer = row.tapped;
                           answer();
                         }),
           -1);
  // Counts to the moment the summoned boss leaves, and stands at 0 when there is none.
  countdown = add(make<Countdown>(
      [] {
        const auto& alive = AllianceBossController::bosses().alive;
        return static_cast<double>(alive ? alive->leaves - getTimeStamp() : 0);
      },
      [this](const TimeLeft& left) { ui.m_timeLabel->setString(left.text()); }));
  rewards = add(make<RewardDetails>([](const Value& list) {
    openWindow("game.CommonPopup.RewardShowView", {{"data", list}, {"title", getLang("138108")}});
  }));
  ui.m_awardButton.on([this] { rewards->ask(row.boss.rewardId); });
}

void AllianceBossCell::refresh(const AllianceBossRow& shown) {
  // Has to come before `row` is overwritten, as it compares the old boss with the new one. A cell
  // can pass from one boss to another, and what was asked for the former boss's rewards must not
  // carry over; a refresh of the same boss leaves it alone.
  if (shown.boss.id != row.boss.id) rewards->ask("");
  row = shown;
  showState();
  showLevel();
  ui.m_timeNode->setVisible(row.state == BossState::Fighting);
  countdown->refresh();
}

void AllianceBossCell::showState() {
  const Look look = lookOf(row.state);
  const bool isGood = row.state == BossState::Fighting || row.state == BossState::Ready;
  Node* const frames[] = {&*ui.m_Node1, &*ui.m_Node2, &*ui.m_Node3};
  Node* const corners[] = {&*ui.m_cornerNode1, &*ui.m_cornerNode2, &*ui.m_cornerNode3};
  for (int i = 0; i < 3; ++i) {
    // Frames count from 1 and the arrays from 0: frame 2 shows m_Node2 and m_cornerNode2 and hides
    // the other pairs, which an earlier row may have left visible.
    frames[i]->setVisible(look.frame == i + 1);
    corners[i]->setVisible(look.frame == i + 1);
  }
  ui.m_lockSprite->setVisible(look.isLocked);
  ui.m_coverSprite->setVisible(look.isCovered);
  showIcon(*ui.m_picNode, {{row.boss.picture}});
  // Comes after showIcon, since it reaches only the pictures that are in the node by then.
  for (const auto& picture : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, look.isGray);

  ui.m_desLabel->setString(stateText(row.state));
  ui.m_desLabel->setColor(isGood ? green : colors::red);
  ui.m_numNode->setVisible(look.hasCost);
  // The cost follows the text at a gap of 25, so the text must be set first: one that ends at 140
  // puts the cost at 165.
  ui.m_numNode->setPositionX(ui.m_desLabel->getBoundingBox().right() + 25);
  ui.m_numLabel->setString(row.isFree ? getLang("152557") : CC_CMDITOA(row.boss.cost));
  ui.m_numLabel->setColor(isGood ? gold : colors::red);
}

void AllianceBossCell::showLevel() {
  const std::string color = row.boss.color.empty() ? "" : "<c " + row.boss.color + ">";
  // The level is a new rich text at each refresh; without this the old one would stay below it.
  // Level 3 without a colour becomes "<s 16>Lv.3".
  ui.m_levelNode->removeAllChildren();
  const auto line = ui.m_levelNode->add(make<RichText>("<s 16>" + color + bossLevelText(row.boss.level), 500));
  line->setAnchorPoint({0, 0.5});
}

}  // namespace kingdom
