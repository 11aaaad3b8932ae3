/*
 * Shows a board of eggs that the player breaks with a tap and can have laid anew, for nothing or
 * for gold. The board is held by the controller; taps only send requests through
 * TriggerEventUtils, and the page redraws from the controller when "msg_egg_data_back" is heard.
 * It keeps the arrival stamp of the board it drew last, so that it can tell on entering whether
 * another has come in since. Between boards a ticker keeps the button's price and countdown up to
 * date.
 */
#include <set>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/ActivityShowCellView.h"
#include "game/command/TriggerActivityCmd.h"
#include "game/controller/LuaActivityController.h"
#include "game/controller/TriggerEventUtils.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/PeriodEnd.h"
#include "screen/TapTracker.h"
#include "screen/Ticker.h"
#include "screen/buyDialog.h"
#include "screen/game.h"

namespace kingdom {

namespace {

LuaActivityController& controller() { return LuaActivityController::getInstance(); }

/// An egg of the board. A tap breaks it.
class EggCell : public ActivityShowCellModel {
 public:
  EggCell(const Value& quality, std::int64_t place, const Ref<Node>& list)
      : ActivityShowCellModel({.icon = controller().getEggInfoById(quality)["icon"].text() + ".png"}) {
    // The cell doesn't change itself. It asks for the board again right after the break, and the
    // egg goes once a board is drawn that lists its place as received.
    const auto breakIt = [place] {
      TriggerEventUtils::startBreakEgg(place);
      TriggerEventUtils::startGetEggData();
    };
    add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_touchNode, breakIt, list);
  }
};

/// The page of the lucky eggs: a board of eggs to break, which can be laid anew for nothing or for gold.
class ActivityEggView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  void build() override {
    if (!getObj()) return giveUp();
    load(ui);
    setContentSize(size);
    ui.m_btn.on([this] { askToPay(*this, otherEggs, [](auto&) { TriggerEventUtils::startRefreshEggData(); }); });
    add(make<Observer>("msg_egg_data_back", [this](const Value&) { showBoard(); }));
    add(make<Observer>(askedNews, [this](const Value&) { showPrice(); }));
    add(make<Ticker>(1, [this] { showPrice(); }));
    add(make<PeriodEnd>(nextFree, TriggerEventUtils::startGetEggData));
    // Draws what the controller already holds, so the page isn't bare while the request is on its
    // way. The observers are added before that request, so that its answer finds them.
    showBoard();
    TriggerEventUtils::startGetEggData();
  }

 protected:
  /// A board may have arrived while another screen covered this one.
  void onEnter() override {
    if (controller().getEggBoard().arrived != shown) showBoard();
  }

 private:
  void showBoard() {
    constexpr std::size_t inRow = 5;
    const auto& board = controller().getEggBoard();
    shown = board.arrived;
    std::set<std::int64_t> broken;
    for (const auto& place : board.receive_list.items()) broken.insert(place.integer());
    std::vector<Ref<Node>> cells;
    for (const auto& quality : board.quality_list.items()) {
      const auto place = static_cast<std::int64_t>(cells.size());
      // The index in quality_list is the egg's place, and the size of cells stands for it. A
      // broken egg must still push a null: with place 3 in receive_list, the fourth entry is null
      // and the next egg keeps place 4.
      cells.push_back(broken.contains(place) ? nullptr : make<EggCell>(quality, place, ui.m_listNode));
    }
    ui.m_listNode->removeAllChildren();
    const auto column =
        ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize(), ScrollColumn::InTheMiddle));
    column->write(getLang(getObj().getProperty("story")), activityText);
    column->hangRows(cells, inRow, ActivityShowCellModel::cellWidth);
    showPrice();
  }

  // Zero while free ones are left, else the same free_time that showPrice counts down to.
  static std::int64_t nextFree() {
    const auto& board = controller().getEggBoard();
    return board.free_num > 0 ? 0 : board.free_time;
  }

  // The showPrice method enables the button only while there is a deal here: not before the first
  // board, nor while a refresh is already asked for. A free refresh is a Deal with neither
  // question nor gold.
  static std::optional<Deal> otherEggs() {
    const auto& board = controller().getEggBoard();
    if (board.arrived == 0 || isAsked(TriggerRefreshEggsDataCmd::cause)) return std::nullopt;
    if (board.free_num > 0 || board.need_gold <= 0) return Deal();
    return Deal{.question = getLang("175429", board.need_gold), .gold = board.need_gold};
  }

  /// While there are no free ones left, also how long it takes until the next.
  void showPrice() {
    const auto& board = controller().getEggBoard();
    ui.m_btn->setEnabled(otherEggs().has_value());
    if (board.arrived == 0) return;
    std::string title = getLang("102324") + ":" + std::to_string(board.free_num);
    if (board.free_num <= 0) {
      // Once free_time has passed, left is zero or less and the title is the price alone until
      // another board brings a free one.
      const std::int64_t left = board.free_time - getTimeStamp();
      title = CC_CMDITOA(board.need_gold) + (left > 0 ? "\n" + format_time(static_cast<double>(left)) : "");
    }
    CCCommonUtilsForLua::setButtonTitle(ui.m_btn, title);
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityEggView.ccbi") {}
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_btn, "onClickBtn");
  } ui;
  std::int64_t shown = 0;  ///< when the board that is shown arrived
};
const RegisterActivityPage<ActivityEggView> page{"57127"};

}  // namespace

}  // namespace kingdom
