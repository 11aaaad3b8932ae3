/*
 * Runs a prize wheel from the question for its state to the prizes that fly out. ask() brings the
 * free spins and former wins, and rest() then shows them and opens the buttons. spin() closes the
 * buttons, starts the wheel and sends a command; its answer reaches take(), which tells the wheel
 * where to stop, and the stopped wheel calls stop(), which returns to rest() after a pause. The
 * flag isResting follows the buttons, so that news about gold or the free spin can't open them in
 * the middle of a spin.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/NewUI/heroWheel.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/NoticeStrip.h"
#include "screen/OpenEvent.h"
#include "screen/PrizeWheel.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Also what showPrices() gives to isAsked() to see whether a spin is still unanswered; it matches
// the text that paidFor() returns.
constexpr const char* wheelSpin = "generaltrun.openwheel";

/// Spins once or ten times. What it costs and brings is booked with the answer, whoever still looks at the wheel.
class WheelSpinCmd : public LuaCommandBase {
 public:
  WheelSpinCmd(const std::string& wheelId, int spins, std::int64_t cost,
               std::function<void(const std::vector<WheelWin>&)> won, std::function<void()> askAgain)
      : LuaCommandBase(wheelSpin), cost(cost), won(std::move(won)), askAgain(std::move(askAgain)) {
    putParam("id", wheelId);
    putParam("num", spins);
  }
  std::string paidFor() const override { return wheelSpin; }

 private:
  void succeeded(const Value& params) override {
    const auto wins = readSpins(params["list"]);
    // An answer without wins takes no gold and books no items. Otherwise the known gold stops at
    // 0: with 300 held and a cost of 500 it becomes 0, not -200.
    if (!wins.empty()) {
      GlobalDataCtr::setPlayerGold(std::max<std::int64_t>(GlobalDataCtr::getPlayerGold() - cost, 0));
      std::vector<ItemCount> items;
      for (const auto& win : wins) items.push_back({win.itemId, win.count});
      bookItems(items);
    }
    won(wins);
  }
  void lost() override { askAgain(); }
  std::int64_t cost;
  std::function<void(const std::vector<WheelWin>&)> won;
  std::function<void()> askAgain;
};

Color colorOf(std::int64_t quality) {
  constexpr Color colors[] = {{34, 107, 47},  {199, 190, 179}, {86, 229, 120}, {69, 153, 248},
                              {175, 73, 234}, {232, 119, 31},  {237, 213, 56}};
  // The first color serves each quality outside 1 to 6, so 3 gives {69, 153, 248} and 7 gives {34,
  // 107, 47}.
  return colors[quality >= 1 && quality <= 6 ? quality : 0];
}

class WinCell : public TableViewCell {
 public:
  void build() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const WheelWin& win) {
    ui.txt_title->setString(itemText(win.itemId, "name"));
    ui.txt_num->setString("x" + std::to_string(win.count));
    ui.txt_title->setColor(colorOf(win.quality));
    ui.txt_num->setColor(colorOf(win.quality));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("HeroGetRotateCell.ccbi") {}
    OUTLET(Label, txt_title);
    OUTLET(Label, txt_num);
  } ui;
};

/// A wheel that the player spins once a day for nothing, and for gold as often as wanted.
class HeroGetRotateView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("169845"), MainBar::Resources);
    ui.txt_rankTitle->setString(getLang("169846"));
    ui.node_speed_particle->setVisible(false);
    addParticle(*ui.node_speed_particle, "speedBtn");
    addParticles(*ui.m_bigPNode, "Upgradegift3_", 0, 1);
    list = ui.m_tableView->add(make<Wins>(ui.m_tableView->getContentSize(), cellSize<WinCell>()));
    // The buttons stay off until the answer to ask() has brought the free spins, without which the
    // price isn't known.
    block();
    ui.m_clickBtn_Once.on([this] { spin(1); });
    ui.m_clickBtn_serial.on([this] { spin(10); });
    ui.m_quickBtn.on([this] { setQuick(!ui.node_speed_particle->isVisible()); });
    wheel = add(make<PrizeWheel>(ui.m_turnNode, ui.m_turnCenterNode));
    wheel->show(config.plates);
    wheel->stopped = [this](bool isKnown) { stop(isKnown); };
    addCountdown();
    refreshOn({MSG_CITY_RESOURCES_UPDATE, askedNews}, [this] {
      // showPrices() can enable the buttons, so it must not run while the wheel turns.
      if (isResting) showPrices();
    });
    ask();
  }

 protected:
  /// The player may come back with more gold.
  void onExit() override { setQuick(false); }

 private:
  using Wins = ListView<WinCell, WheelWin>;
  static constexpr const char* quickKey = "HEROGETROTATE_ISQUICK";

  // Set up

  void addCountdown() {
    countdown =
        add(make<Countdown>([this] { return TimeLeft(static_cast<double>(freeAt - getTimeStamp())); },
                            [this](const TimeLeft& time) { ui.txt_timeCount1->setString(time ? time.text() : ""); }));
    countdown->ended = [this] {
      freeSpins = 1;
      if (isResting) showPrices();
    };
  }

  /// In turn: the answer to an older question may offer a free spin that is gone.
  void ask() {
    send({.name = "generaltrun.openui",
          .succeeded = whileAlive([this](const Value& info) { showInfo(info); }),
          .isSentInTurn = true,
          .showError = flyShownError});
  }

  // Show

  void showInfo(const Value& info) {
    // Read as a count of free spins: 1 offers one, 0 starts the countdown to the next reset.
    setFreeSpins(info["isTheSameDate"].integer());
    wins = readFormerWins(info["self_show_list"]);
    showNotices(info["show_list"]);
    rest();
  }

  void setFreeSpins(std::int64_t count) {
    freeSpins = count;
    // freeAt is 0 while a free spin is there. The countdown reads it through its own function, so
    // it is refreshed after the change.
    freeAt = count > 0 ? 0 : GlobalDataCtr::getNextReset();
    countdown->refresh();
  }

  /// What others have won runs through a strip, again and again.
  void showNotices(const Value& notices) {
    std::vector<std::string> texts;
    for (const auto& notice : notices.items())
      texts.push_back(getLang("101002", notice["name"], itemText(notice["itemid"].text(), "name")));
    ui.node_flySystem->removeAllChildren();
    ui.node_flySystem->add(make<NoticeStrip>(ui.node_flySystem->getContentSize(), texts));
  }

  /// Back at the start, ready for the next spin.
  void rest() {
    // An answer to ask() may arrive while the wheel turns; its wins are kept, and stop() comes
    // back here later.
    if (wheel->isTurning()) return;
    wheel->reset();
    showPrices();
    // The latest win is at the end of wins but comes first in the list. The copy also takes its
    // quality from the matching plate; a win without one keeps what it had.
    std::vector<WheelWin> shown(wins.rbegin(), wins.rend());
    for (auto& win : shown) {
      if (const auto* plate = config.plateOf(win)) win.quality = plate->quality;
    }
    list->show(std::move(shown));
  }

  void showPrices() {
    const bool isFree = freeSpins >= 1;
    const std::int64_t gold = GlobalDataCtr::getPlayerGold();
    ui.txt_clickOnce->setString(getLang(isFree ? "164536" : "140457"));
    ui.txt_clickOnceGold->setString(std::to_string(config.price));
    ui.node_btnOnceContent->setVisible(!isFree);
    ui.txt_clickTen->setString(getLang("140458"));
    // The free spin is passed on for ten spins as well, so that the price shown here, the check
    // below and the cost in spin() agree.
    ui.txt_clickTenGold->setString(std::to_string(config.cost(10, isFree)));
    const bool isAnswered = !isAsked(wheelSpin);  // one that another visit has begun may still be unanswered
    ui.m_clickBtn_Once->setEnabled(isAnswered && gold >= config.cost(1, isFree));
    ui.m_clickBtn_serial->setEnabled(isAnswered && gold >= config.cost(10, isFree));
    isResting = true;
  }

  /// No spin until the wheel rests.
  void block() {
    ui.m_clickBtn_Once->setEnabled(false);
    ui.m_clickBtn_serial->setEnabled(false);
    isResting = false;
  }

  // Spin

  void spin(int spins) {
    if (config.minLevel > cityLevel()) return hint(getLang("103954", config.minLevel));
    if (wheel->isTurning()) return;
    block();
    wheel->start(wheel->getDirection());
    // The cost is fixed here, before the answer can change freeSpins, and is the sum that the
    // command books later.
    make<WheelSpinCmd>(config.id, spins, config.cost(spins, freeSpins >= 1),
                       whileAlive([this, dayEnd = GlobalDataCtr::getNextReset()](const std::vector<WheelWin>& won) {
                         take(won, dayEnd);
                       }),
                       whileAlive([this] { ask(); }))  // the free spin may be gone
        ->send();
  }

  /// What was spun before midnight leaves the free spin of the new day.
  void take(const std::vector<WheelWin>& won, std::int64_t dayEnd) {
    // dayEnd was taken when the spin was sent. If the next reset is still the same, the free spin
    // is used up; if it has moved on to the following day, freeSpins stays as it is.
    if (dayEnd == GlobalDataCtr::getNextReset()) setFreeSpins(0);
    if (won.empty()) return;
    wins.insert(wins.end(), won.begin(), won.end());
    // Set before the wheel is told to stop, because stop() shows it through flyResult().
    result = won;
    // After ten spins the wheel halts at the plate of the first win; the others are seen among the
    // flying prizes.
    wheel->stopAt(won.front().plate);
    if (engine().defaults.getBoolForKey(quickKey, true)) wheel->skip();
  }

  void stop(bool isKnown) {
    if (!isKnown) {
      rest();
      return hint(getLang("E100168"));
    }
    // The buttons stay off for the 2.7 seconds in which the prizes are seen, until rest() shows
    // the prices again.
    block();
    flyResult();
    after(2.7, [this] { rest(); });
  }

  void flyResult() const {
    std::vector<Prize> prizes;
    for (const auto& win : result) {
      const auto* plate = config.plateOf(win);
      prizes.push_back({.itemId = win.itemId, .count = win.count, .isPrecious = plate && plate->isPrecious});
    }
    flyPrizes(prizes);
  }

  /// In a hurry, the player sees the result as soon as it is known.
  void setQuick(bool isQuick) {
    ui.node_speed_particle->setVisible(isQuick);
    engine().defaults.setBoolForKey(quickKey, isQuick);
    wheel->skip();
  }

  struct Ui : Layout {
    Ui() : Layout("HeroGetRotateView.ccbi", {.groups = {100, 310, 500, 509, 7}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_turnNode);
    OUTLET(Node, m_turnCenterNode);
    OUTLET(Node, m_bigPNode);
    OUTLET(ControlButton, m_quickBtn, "onClickQuick");
    OUTLET(Node, node_speed_particle);
    OUTLET(Node, node_flySystem);
    OUTLET(Label, txt_rankTitle);
    OUTLET(Node, m_tableView);
    OUTLET(Label, txt_timeCount1);
    OUTLET(ControlButton, m_clickBtn_Once, "onClickBtn_Once");
    OUTLET(Label, txt_clickOnce);
    OUTLET(Node, node_btnOnceContent);
    OUTLET(Label, txt_clickOnceGold, node_btnOnceContent);
    OUTLET(ControlButton, m_clickBtn_serial, "onClickBtn_Serial");
    OUTLET(Label, txt_clickTen);
    OUTLET(Label, txt_clickTenGold);
  } ui;
  const HeroWheel config = readHeroWheel();
  Ref<PrizeWheel> wheel;
  bool isResting = false;  ///< and may be spun
  Ref<Countdown> countdown;
  std::int64_t freeSpins = 0;
  std::int64_t freeAt = 0;  ///< when there is a free one again
  std::vector<WheelWin> result;
  std::vector<WheelWin> wins;  ///< all of the player, the latest at the end
  Ref<Wins> list;
};

const RegisterScreen<HeroGetRotateView> screen{"game.hero.NewUI.HeroGetRotateView"};
// Reads screen.path, so it must stay below screen: objects of one file are initialised in the
// order in which they stand.
const OpenEvent opener{"open_HeroGetRotate", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
