/*
 * Lets the player turn a VIP level's turntable and lists those who have won there. Entering the
 * screen asks the server for the table, and the answer fills the plate, the price and the winners.
 * A turn starts the light at once and sends the request beside it; the reply changes the table,
 * but the plate shows the new state when the light has stopped. The resting flag ties this
 * together: while it is false no further turn begins and news of the turntable is not followed by
 * a question.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/generalTreasureBox/VipTreasureBoxNode.h"
#include "game/generalTreasureBox/treasureBox.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/PeriodEnd.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Color red{236, 39, 0};

/// A line about somebody who has won something, as high as its text.
struct WinnerRow {
  std::string text;
  Size size;
};

// The height of 0 leaves the label free to grow with its lines, so its content size tells how high
// the wrapped text is.
Ref<Label> createLine(const std::string& text, double width) {
  const auto line = make<Label>(text, 22);
  line->setDimensions({width, 0});
  line->setAlignment(Align::Left);
  return line;
}

class RewardRecordCell : public TableViewCell {
 public:
  static Size sizeOf(const WinnerRow& row) { return row.size; }
  void refresh(const WinnerRow& row) {
    // The cell may have shown another row before, whose line must go.
    removeAllChildren();
    add(createLine(row.text, row.size.width))->setAnchorPoint({0, 0});
  }
};

/// What the opener tells.
struct TurntableVisit {
  explicit TurntableVisit(const Value& told) : vip(told["vipIndex"].integer()), title(told["vipDes"].text()) {}
  std::int64_t vip;  ///< whose turntable it is
  std::string title;
};

/// The turntable of a VIP level, with what players have won there lately.
class VipTreasureBoxView : public PopupView {
 public:
  explicit VipTreasureBoxView(const Value& arguments) : visit(arguments) {}

  void build() override {
    load(ui);
    // Remembered before placeCost moves the label for the first time.
    besideIcon = ui.m_costGoldTxt->getPositionX();
    beginPanel(getLang(visit.title.empty() ? "164535" : visit.title));
    ui.m_rewardRecordTxt->setString(getLang("164538"));
    // Creates the plate and the winners' list, so it has to run before anything below uses them.
    fit();
    plate->stopped = [this](bool isKnown) { stop(isKnown); };
    countdown = add(make<Countdown>([this] { return TimeLeft(static_cast<double>(dayEnd - getWorldTime())); },
                                    [this](const TimeLeft& time) {
                                      ui.m_remainTime->setVisible(table.isTimed);
                                      ui.m_remainTime->setString(getLang("164056", time.text()));
                                    }));
    // A new day may bring new turns.
    add(make<PeriodEnd>([this] { return dayEnd; }, [this] { ask(); }, getWorldTime));
    // Each call moves the list by 10 * 0.1, which is one unit.
    every(0.1, [this] { creep(0.1); });
    ui.m_btnCost.on([this] { turn(); });
    refreshOn({MSG_TOOL_CHANGE, askedNews}, [this] { showCost(); });
    observe(turntableNews, [this](const Value&) {
      // The news also follows the player's own turn. An answer to a question would then replace
      // the table while the light still runs.
      if (isResting) ask();
    });
  }

 protected:
  void onEnter() override { ask(); }

 private:
  using Winners = ListView<RewardRecordCell, WinnerRow>;

  /// The plate is as large as the screen allows; the winners have what is left below it.
  void fit() {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const Size room = ui.m_nodeReward->getContentSize();
    plate = ui.m_nodeReward->add(make<VipTreasureBoxNode>());
    plate->setAnchorPoint({0.5, 1});
    plate->setPosition(room.width / 2, room.height);
    if (isTablet) ui.m_nodeReward->setScale(0.65);
    // On a tablet the scale must be set before this, as the bounding box includes it. On a phone
    // with the top at 900 and a room 700 high, the edge is 900 - 730 = 170.
    const double below = ui.m_nodeReward->getBoundingBox().top() - (isTablet ? 0.64 * room.height : room.height + 30);
    for (const auto& node : {ui.m_wallNode.get(), ui.m_middleNode.get()}) node->setPositionY(below);
    ui.m_buttomNode->setPositionY(-hangLayout(*this, *ui.nodeccb));
    // Needs the bottom node in its final position. With the edge at 170 and that node at -400 the
    // list is 170 - 100 + 400 - 90 = 380 high; where no room is left it is 0 and not negative.
    const Size list{600, std::max(below - 100 - ui.m_buttomNode->getPositionY() - 90, 0.0)};
    ui.m_infoList->setContentSize(list);
    ui.m_infoListBg->setContentSize(list);
    ui.m_infoListBg->setPosition(0, 0);
    // Leaves a margin of 2% on each side: 576 of 600 wide, beginning at 12.
    winners = ui.m_infoList->add(make<Winners>(Size{list.width * 0.96, list.height * 0.96}));
    winners->setPosition(list.width * 0.02, list.height * 0.02);
  }

  void ask() {
    askForTurntable(visit.vip, whileAlive([this](const Turntable& told) {
                      // The table and the end of the day are set before the refresh, because the
                      // countdown reads both.
                      table = told;
                      dayEnd = GlobalDataCtr::getNextReset(getWorldTime());
                      countdown->refresh();
                      show();
                    }));
  }

  // Show

  void show() {
    plate->show(table.prizes);
    showCost();
    showWinners();
  }

  void showCost() {
    if (table.prizes.empty()) return;  // nothing is known yet
    const std::int64_t held = itemCount(table.currency);
    const bool isOwn = table.vip == table.playerVip;
    const bool isPaid = isOwn && !table.isWonOut() && !table.isFree;
    std::string text = std::to_string(held) + "/" + std::to_string(table.price());
    // The later text wins: another VIP level's table goes before one that is won out, that before
    // a free turn, and the price stands when none applies.
    if (table.isFree) text = getLang("164536");
    if (table.isWonOut()) text = getLang("164540");
    if (!isOwn) text = getLang(table.vip < table.playerVip ? "164595" : "164594");
    const bool isOffered = isOwn && !table.isWonOut();
    ui.m_btnCost->setVisible(isOffered);
    // Stays disabled after the light has stopped, until the rewards have had their time, and as
    // long as a request for a turn is open.
    ui.m_btnCost->setEnabled(isResting && !isAsked(turntableTurn));
    ui.m_costGoldTxt->setString(text);
    ui.m_costGoldTxt->setColor(isOffered && (table.isFree || held >= table.price()) ? colors::white : red);
    ui.m_costGoldSign->setVisible(isPaid);
    if (isPaid) showIcon(*ui.m_costGoldSign, {{itemPicture(table.currency), 60}});
    placeCost(isPaid);
  }

  /// Beside the icon, as the layout has it; without one in the middle of the button.
  void placeCost(bool hasIcon) {
    Label& cost = *ui.m_costGoldTxt;
    // Going back to the remembered place first keeps repeated calls from drifting. The text must
    // already be set, since its width decides where the centre is.
    cost.setPositionX(besideIcon);
    if (hasIcon) return;
    const Point middle = ui.m_btnCost->convertToWorldSpace({ui.m_btnCost->getContentSize().width / 2, 0});
    // Shifts the label by the distance between the two centres: if it stands at 80 with its centre
    // at 100 and the button's middle is 120, it goes to 100.
    cost.setPositionX(besideIcon + cost.getParent()->convertToNodeSpace(middle).x - cost.getBoundingBox().center().x);
  }

  void showWinners() {
    const double width = winners->getViewSize().width;
    std::vector<WinnerRow> rows;
    for (const auto& winner : table.winners) {
      const std::string what = itemText(winner.itemId, "name") + " X" + std::to_string(winner.count);
      const std::string text = getLang("164539", winner.name, what);
      // A label made only for measuring, with the text and width the cell will use, so that row
      // and line agree. The 6 is the gap between rows: a line of 50 gives a row of 56.
      rows.push_back({text, {width, createLine(text, width)->getContentSize().height + 6}});
    }
    winners->show(std::move(rows), Winners::Offset::Keep);
  }

  /// The list moves on by itself until its last row is seen.
  void creep(double seconds) {
    constexpr double speed = 10;
    const double end = winners->maxContainerOffset().y;
    const Point at = winners->getContentOffset();
    // Waits while the player drags, and the minimum keeps the last step from going past the end.
    if (!winners->isDragging() && at.y < end) winners->setContentOffset({at.x, std::min(at.y + speed * seconds, end)});
  }

  // Turn

  static void tell(const char* reason) {
    constexpr int seconds = 6;
    LuaController::flyHint("", "", getLang(reason), {}, {}, seconds);
  }

  void turn() {
    if (table.prizes.empty() || !isResting) return;
    if (getWorldTime() > playerRecord().getProperty("vipEndTime").integer()) return tell("103053");
    if (!table.isFree && itemCount(table.currency) < table.price()) return void(openItemSource(table.currency));
    // Set before the request, so that a second tap or news in the meantime does nothing.
    isResting = false;
    plate->start();
    turnTurntable(whileAlive([this](const Value& reply) {
      reward = turntableReward(reply);
      const std::size_t won = table.take(reply);
      // When the light has already ended without a result, a late answer still counts: the prize
      // is shown at once, without another run.
      plate->isTurning() ? plate->stopAt(won) : stop(true);
    }));
    showCost();
  }

  void stop(bool isKnown) {
    // Must be set before show, which reads it for the button. Without a result the player may try
    // again at once; with one, the next turn waits for the three seconds below.
    isResting = !isKnown;
    show();
    if (!isKnown) return tell("E100168");
    flyBoxRewards(reward);
    after(3, [this] {
      isResting = true;
      showCost();
    });
  }

  struct Ui : Layout {
    Ui() : Layout("VipTreasureBoxView.ccbi", {.groups = {7, 11, 100, 310}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_nodeReward);
    OUTLET(Node, m_wallNode);
    OUTLET(Node, m_middleNode);
    OUTLET(Node, m_buttomNode);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_infoListBg);
    OUTLET(Label, m_rewardRecordTxt);
    OUTLET(Label, m_remainTime);
    OUTLET(ControlButton, m_btnCost, "onCostClick");
    OUTLET(Label, m_costGoldTxt);
    OUTLET(Node, m_costGoldSign);
  } ui;
  const TurntableVisit visit;
  Ref<VipTreasureBoxNode> plate;
  Ref<Winners> winners;
  Ref<Countdown> countdown;
  Turntable table;
  std::int64_t dayEnd = 0;  ///< of the day of which the turntable was told, by the world's clock
  Value reward;             ///< of the last turn
  double besideIcon = 0;    ///< where the price stands
  bool isResting = true;
};

const RegisterScreen<VipTreasureBoxView> screen{"game.generalTreasureBox.VipTreasureBoxView"};
const OpenEvent opener{"open_VipTreasureBoxView", screen.path, OpenEvent::PanelWithoutLayout};

}  // namespace

}  // namespace kingdom
