/*
 * Runs the gold box: three wheels, spun once or ten times for gold. The server's answers go
 * through take into the state, from which the total, the badges, the countdown and the offer are
 * drawn. A spin clears isResting, starts the wheel and sends the command; the answer names the
 * plate to stop at, and when the wheel has stopped the prizes fly and rest allows the next spin.
 * Buttons and tabs are open only while the wheel rests and no spin awaits its answer.
 */
#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/CommonPopup/GoldBoxFlySystem.h"
#include "game/CommonPopup/GoldBoxUi.h"
#include "game/controller/ActivityController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/OpenMark.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/TabBar.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const OpenMark openMark{openMarks::goldBox, "GoldBoxView.initData"};

/// Spins once or ten times. What that brings belongs to the player with the answer, whoever still looks at the wheel.
void askForSpins(const std::string& wheelId, int count, std::function<void(const Value& reply)> told,
                 std::function<void()> lost) {
  send({.name = "goldwheel.wheel",
        .params = {{"id", wheelId}, {"num", count}},
        .succeeded =
            [told = std::move(told)](const Value& reply) {
              // Gold and items are booked before told runs, so that whatever it shows can already
              // count them.
              GlobalDataCtr::bookGold(reply);
              std::vector<ItemCount> items;
              for (const auto& item : reply["items"].items())
                items.push_back({item["id"].text(), item["count"].integer()});
              bookItems(items);
              told(reply);
            },
        .paidFor = goldBoxId,
        .lost = std::move(lost)});
}

std::vector<std::string> readNotices(const Value& notices) {
  std::vector<std::string> texts;
  // The second parameter is an id and is turned into a name before it goes into the text.
  for (const auto& notice : notices.items())
    texts.push_back(getLang(notice["msgId"], notice["para"][0], nameById(notice["para"][1].text())));
  return texts;
}

/// Three wheels that are spun for gold. The better ones have to be earned by spins at the first.
class GoldBoxView : public PopupView {
 public:
  /// {"id"}: of the event.
  explicit GoldBoxView(const Value& arguments) : activityId(arguments["id"].text()) {}

  void build() override {
    // An event that is over ends here, before the layout is loaded or the wheel made.
    if (ActivityController::timeLeft(activityId) <= 0) {
      hint(getLang("102517"));
      return giveUp();
    }
    load(ui);
    beginPanel(getLang("140445"), MainBar::Resources);
    fitWheel(*ui.m_turnBaseNode);
    // The extra height is divided by the view's scale to get its own units: 100 at a scale of 0.5
    // becomes 200.
    const double extra = getExtendHeight() / getScaleY();
    addBlackGround(*this, extra);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    // Wheel and countdown must be made before addButtons, which calls showWheel, and that uses
    // both.
    wheel = add(make<PrizeWheel>(ui.m_turnNode, ui.m_turnCenterNode));
    wheel->stopped = [this](bool isKnown) { stop(isKnown); };
    addCountdown();
    addButtons();
    // The offer depends on the player's gold and on whether a spin is still being asked, so it is
    // worked out anew on either message.
    refreshOn({MSG_CITY_RESOURCES_UPDATE, askedNews}, [this] { showOffer(); });
  }

 protected:
  void onEnter() override {
    openMark.set(true);
    ask();
  }
  void onExit() override {
    // Quick mode ends with the visit, and the stored setting is cleared with it.
    setQuick(false);
    openMark.set(false);
  }

 private:
  static constexpr const char* quickKey = "GOLDBOX_ISQUICK";

  void ask() {
    send({.name = "goldwheel.info", .succeeded = whileAlive([this](const Value& reply) { take(reply); })});
  }

  void addButtons() {
    // The tabs are added in the order of the wheels, because the chosen tab's index also picks
    // from table.wheels and state.chances.
    for (const auto& tab : ui.tabs) tabs.add(tab.button);
    tabs.choose(0);
    showWheel();
    // Set after the first choice, which is why showWheel is called by hand above; the wheel's
    // shrinking and growing is kept for later changes.
    tabs.changed = [this](int) {
      showWheel();
      ui.m_turnCenterNode->stopAllActions();
      ui.m_turnCenterNode->runAction(sequence({scaleTo(0.3, 0.1), scaleTo(0.3, 1)}));
    };
    ui.m_clickBtn_Once.on([this] { spin(1); });
    ui.m_clickBtn_serial.on([this] { spin(10); });
    // The particles' visibility serves as the switch's state, so there is no separate flag to keep
    // in step.
    ui.m_clickBtn_Quick.on([this] { setQuick(!ui.node_speed_particle->isVisible()); });
    ui.btn_goldBoxTips.on([] { openWindow("game.CommonPopup.GoldBoxTipsView"); });
    ui.btn_rankList.on([this] {
      if (isLevelReached()) openPanel("game.CommonPopup.GoldBoxRankView");
    });
  }

  void addCountdown() {
    const auto look = [this] { return TimeLeft(static_cast<double>(chances().nextFree - getTimeStamp())); };
    countdown = add(make<Countdown>(look, [this](const TimeLeft& time) {
      const bool isBronze = chosen() == 0;  // which also tells it while there is still a free spin
      // The second and third wheel show the time only when no free spin is left. Below the needed
      // level the text stays empty for all three.
      const bool isShown = time && (isBronze || chances().free == 0) && cityLevel() >= table.minLevel;
      ui.txt_timeCount1->setString(isShown ? time.text() : "");
    }));
    // A free spin may be due at that moment, so the offer is compared with the clock again.
    countdown->ended = [this] { showOffer(); };
  }

  /// Tells the player which level is needed, if it is.
  bool isLevelReached() const {
    if (cityLevel() >= table.minLevel) return true;
    hint(getLang("103954", table.minLevel));
    return false;
  }

  // Show

  std::size_t chosen() const { return static_cast<std::size_t>(std::max(tabs.getChosen(), 0)); }
  const GoldBoxWheel& chosenWheel() const { return table.wheels[chosen()]; }
  const GoldBoxChances& chances() const { return state.chances[chosen()]; }

  void showWheel() {
    ui.showChosen(chosen());
    wheel->show(chosenWheel().prizes);
    countdown->refresh();
    showOffer();
  }

  /// Nothing is offered until the last spin has been seen and answered.
  void showOffer() {
    const bool isReady = isResting && !isAsked(goldBoxId);
    // Taken only at rest: gold, chances and time may change while the wheel turns, but the price
    // and the free mark on the buttons stay.
    if (isResting) offer = offerOf(chosenWheel(), chances(), GlobalDataCtr::getPlayerGold(), getTimeStamp());
    ui.showOffer(offer, chosenWheel().price, percent, isReady);
    // The answer to a spin is read against the chosen wheel, so the player must not change it in
    // between.
    tabs.setBlocked(!isReady);
  }

  void take(const Value& reply) {
    state = readGoldBoxState(state, reply);
    ui.showTotal(state);
    // A number jumps only while the player is at the first wheel, whose spins earn the others.
    ui.showBadges(state, chosen() == 0);
    // The texts are read at once and carried along, so the delayed call does not need the reply.
    if (reply["notices"]) after(2, [this, texts = readNotices(reply["notices"])] { showNotices(texts); });
    countdown->refresh();
    showOffer();
  }

  /// The same ones run on.
  void showNotices(const std::vector<std::string>& texts) {
    // Making the strip anew would fold it and start its texts over with every answer.
    if (texts == notices) return;
    notices = texts;
    ui.node_flySystem->removeAllChildren();
    ui.node_flySystem->add(make<GoldBoxFlySystem>(notices));
  }

  // Spin

  void spin(int count) {
    // The level comes first, so that the player gets the hint even while the wheel turns.
    if (!isLevelReached() || !isResting) return;
    // Cleared before the offer is shown, which thereby disables the buttons before the command is
    // sent.
    isResting = false;
    showOffer();
    wheel->start(wheel->getDirection());
    askForSpins(chosenWheel().id, count, whileAlive([this](const Value& reply) {
                  // The wheel gets a target only if the answer holds prizes that belong to it; the
                  // state is taken over in both cases. If the answer is lost, the whole state is
                  // asked for again.
                  if (const auto won = readWins(chosenWheel(), reply["items"]); !won.empty()) stopAt(won);
                  take(reply);
                }),
                whileAlive([this] { ask(); }));
  }

  void stopAt(const std::vector<Prize>& won) {
    result = won;
    // Ten spins turn the wheel once: it stops at the first prize, while the full result waits for
    // stop to let all of them fly.
    wheel->stopAt(plateOf(chosenWheel(), won.front().itemId));
    if (engine().defaults.getBoolForKey(quickKey, true)) wheel->skip();
  }

  void stop(bool isKnown) {
    // The wheel has stopped without a known result, so there are no prizes to wait for and it is
    // free again at once.
    if (!isKnown) {
      rest();
      return hint(getLang("E100168"));
    }
    isResting = false;
    flyPrizes(result);
    // Buttons and tabs stay closed for another 2.7 seconds while the prizes fly.
    after(2.7, [this] { rest(); });
  }

  void rest() {
    isResting = true;
    wheel->reset();
    showOffer();
  }

  /// In a hurry, the player sees the result as soon as it is known.
  void setQuick(bool isQuick) {
    ui.node_speed_particle->setVisible(isQuick);
    engine().defaults.setBoolForKey(quickKey, isQuick);
    // Applies to a wheel that is already turning as well, not just to the next spin.
    wheel->skip();
  }

  const std::string activityId;
  GoldBoxUi ui;
  const GoldBoxTable table = readGoldBoxTable();
  const std::int64_t percent =
      goldBoxPercent(host("ActivityController").call("getInstance").getProperty("goldBoxCostDiscount").number());
  GoldBoxState state;
  GoldBoxOffer offer;  ///< stays as it was while the wheel turns
  TabBar tabs;
  Ref<PrizeWheel> wheel;
  Ref<Countdown> countdown;
  bool isResting = true;  ///< and may be spun
  std::vector<Prize> result;
  std::vector<std::string> notices;  ///< that are shown
};

const RegisterScreen<GoldBoxView> screen{"game.CommonPopup.GoldBoxView"};

const HostEvent opener{"open_ActivityGoldBox", [](Value& data, const std::string&) {
                         const auto view = openPanel(screen.path, {{"id", goldBoxId}});
                         // Tells the sender of the event whether the window was opened; data that
                         // are no dictionary have no place for it.
                         if (data.isDictionary()) data.set("result", view != nullptr);
                       }};

}  // namespace

}  // namespace kingdom
