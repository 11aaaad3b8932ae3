#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/generalTreasureBox/TreasureBoxUi.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/OpenEvent.h"
#include "screen/PressTip.h"
#include "screen/TapTracker.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The main city's level from which the player may open a box.
std::int64_t neededLevel(const std::string& boxId) {
  const Value box = toolRecord(boxId);
  return box ? box.getProperty("limitUseLv").integer() : 0;
}

/// Opens boxes of one kind on a wheel, one by one or in a row, with keys or, for some, with gold.
class GeneralTreasureBoxView : public PopupView {
 public:
  /// {"itemId"}: the box.
  explicit GeneralTreasureBoxView(const Value& arguments) : boxId(arguments["itemId"].text()) {}

  void build() override {
    load(ui);
    beginPanel(getLang("164518"));
    addBlackGround(*this, 0);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - hangLayout(*this, *ui.nodeccb));
    ui.fit();
    wheel = add(make<PrizeWheel>(ui.m_turnNode, ui.m_turnCenterNode));
    wheel->stopped = [this](bool isKnown) { isKnown ? showResult() : stopWaiting(); };
    wheel->flung = [this] { draw(wheel->getDirection()); };
    ui.m_clickBtn_Once.on([this] { draw(1); });
    ui.m_clickBtn_serial.on([this] { setSerial(!isSerial && draw(1)); });
    addAreas();
    refreshOn({MSG_TOOL_CHANGE, MSG_CITY_RESOURCES_UPDATE, askedNews}, [this] { show(); });
  }

 protected:
  void onEnter() override {
    if (box.prizes.empty()) ask();  // each draw tells what comes next
  }

 private:
  void ask() {
    askForTreasureBox(boxId, whileAlive([this](const TreasureBox& told) { take(told); }));
  }

  void take(const TreasureBox& told) {
    const bool isFirst = box.prizes.empty();
    next = told;
    if (isFirst || isResting) rest();
    if (!isFirst) return;
    // The server remembers gold from the last time, and would take it unasked.
    if (hasGoldMode()) sendTreasurePayment(paysGold);
    remindToday();
  }

  void addAreas() {
    const auto taps = add(make<TapTracker>(TapLimit{.distance = 30}));
    taps->addButton(ui.m_clickBtn_Quick, [this] { wheel->skip(); });
    taps->addButton(ui.m_changeTypeBtn, [this] { setGold(!paysGold); });
    taps->addButton(ui.m_getMoreBtn, [this] { openItemSource(keyId); });
    const auto bubble = [this] { return box.sureItem.empty() ? nullptr : createItemBubble(box.sureItem); };
    add(make<PressTip>(ui.m_finalRewardTouchNode, bubble, nullptr, PressTip::Place::AboveFinger));
  }

  bool hasGoldMode() const { return box.price > 0 && isFunOpenByKey("box_ordinary_money"); }
  bool lacksKey() const { return !paysGold && !keyId.empty() && itemCount(keyId) <= 0; }

  // Show

  void show() {
    if (box.prizes.empty()) return;  // nothing is known yet
    ui.showBox(boxId, box);
    ui.showMode(hasGoldMode(), paysGold);
    paysGold ? ui.showGold({GlobalDataCtr::getPlayerGold(), box.price}) : ui.showKeys(keyId, {itemCount(keyId), 1});
    ui.m_clickBtn_Once->setEnabled(isResting && !isAsked(boxId));
  }

  /// Ready for the next draw, with what that may bring.
  void rest() {
    box = next;
    isResting = true;
    wheel->reset();
    wheel->show(box.prizes);
    show();
  }

  /// From now on the player pays so, and the server is told.
  void setGold(bool isGold) {
    if (isGold == paysGold || !hasGoldMode()) return;
    paysGold = isGold;
    ui.m_titleParNode->removeAllChildren();
    addParticles(*ui.m_titleParNode, "Capacity_", 1, 6)->setScale(0.4);
    sendTreasurePayment(paysGold);
    show();
  }

  // Draw

  /// One after another, until the player stops it or something is missing.
  void setSerial(bool value) {
    isSerial = value;
    ui.m_clickBtn_serial->setTitle(getLang(isSerial ? "108532" : "164516"));
  }

  /// False when nothing has begun; the player learns what is missing.
  bool draw(int direction) {
    if (!isResting || isAsked(boxId) || box.prizes.empty()) return false;
    if (!isAllowed()) {
      setSerial(false);
      return false;
    }
    isResting = false;
    wheel->start(direction);
    openTreasureBox(boxId, whileAlive([this](const Value& effect) {
                      const TreasureDraw result = readDraw(box, effect);
                      next = result.next;
                      rewards = result.rewards;
                      ui.m_clickBtn_Quick->setVisible(true);
                      wheel->stopAt(result.plate);
                    }),
                    whileAlive([this] { ask(); }));
    return true;
  }

  bool isAllowed() {
    const auto refuse = [](const std::string& reason) {
      hint(reason);
      return false;
    };
    if (itemCount(boxId) <= 0) return refuse(getLang("164371"));
    const std::int64_t level = neededLevel(boxId);
    if (level > cityLevel()) return refuse(getLang("104917", level, getLang("164518")));
    if (paysGold) return GlobalDataCtr::getPlayerGold() >= box.price || refuse(getLang("104912"));
    if (!lacksKey()) return true;
    if (!hasGoldMode()) return refuse(getLang("164607"));
    offerGold();
    return false;
  }

  void showResult() {
    isResting = false;
    ui.m_clickBtn_Quick->setVisible(false);
    ui.shine();
    flyBoxRewards(rewards);
    after(2.7, [this] {
      if (box.sureItem.empty()) return;
      ui.m_finalParticleNode->removeAllChildren();
      addParticles(*ui.m_finalParticleNode, "particle/Capacity_", 1, 6);
    });
    after(3, [this] {
      rest();
      remind();
      if (isSerial) draw(1);
    });
  }

  /// No answer has come in time.
  void stopWaiting() {
    setSerial(false);
    rest();
    hint(getLang("E100168"));
  }

  // What else there is for who has run out of something

  void offerGold() {
    YesNoDialog::showCancelButton(YesNoDialog::show(getLang("E100270"), whileAlive([this] { setGold(true); })));
  }

  void remind() {
    constexpr const char* luckyBox = "210920";
    constexpr int luckyBoxes = 8;
    if (itemCount(boxId) > 0) {
      if (!isSerial && hasGoldMode() && lacksKey()) offerGold();  // the next draw of a series does so itself
    } else if (boxId == luckyBox) {
      const Value luckyDay = host("CLuckdayController").call("getInstance");
      if (luckyDay.call("checkLuckyDayType", luckyBoxes).flag()) openItemSource(boxId);
    }
  }

  /// Once a day, who has boxes and no key learns at once that gold opens them, too.
  void remindToday() {
    constexpr const char* remindedKey = "GeneralTreasureFirstBoxNeedTip";
    const std::int64_t reminded = wholeNumber(engine().defaults.getStringForKey(remindedKey));
    const std::int64_t tomorrow = GlobalDataCtr::getNextReset();
    if (itemCount(boxId) <= 0 || !hasGoldMode() || !lacksKey() || reminded >= tomorrow) return;
    engine().defaults.setStringForKey(remindedKey, std::to_string(tomorrow + 1));
    offerGold();
  }

  const std::string boxId;
  const std::string keyId = keyOf(boxId);
  TreasureBoxUi ui;
  Ref<PrizeWheel> wheel;
  TreasureBox box;   ///< as the wheel shows it
  TreasureBox next;  ///< as it is for the next draw
  Value rewards;     ///< of the last draw
  bool paysGold = false;
  bool isSerial = false;
  bool isResting = false;  ///< and may be spun
};

const RegisterScreen<GeneralTreasureBoxView> screen{"game.generalTreasureBox.GeneralTreasureBoxView"};
const OpenEvent opener{"open_GeneralTreasureBoxView", screen.path, OpenEvent::PanelWithoutLayout};

/// From the news of a lucky day. Who has none of the boxes learns where to get them.
const HostEvent luckyDay{"open_GeneralTreasureBoxView_from_luckyday", [](Value& data, const std::string&) {
                           const auto box = getToolInfo(data["itemId"].text());
                           if (!box) return;
                           if (box->count <= 0) {
                             openItemSource(data["itemId"].text());
                           } else {
                             onFireEvent("open_GeneralTreasureBoxView", data);
                           }
                         }};

}  // namespace

}  // namespace kingdom
