/*
 * Shows the city's wall with its fire, and sends the two requests that change them: a repair, and
 * putting the fire out for gold. The state lives in the shared game data: the commands write the
 * server's answer there and then post a notification, and the view reads it anew at each refresh,
 * at least once a second. For a throne's fire the view also holds a defence and a rate that
 * CrossThroneManager's news brings, and counts that defence down itself. Both commands return the
 * same paidFor text, by which isFree knows that one is under way.
 */
#include <cmath>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/cityDefense/wallDefence.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/OpenEvent.h"
#include "screen/Sale.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

std::int64_t now() { return host("WorldController").call("getInstance").call("getTime").integer(); }

/// What a fire has left of the wall by now.
double defenceLeft() { return readWall().defence(now(), readFire().perHour()); }

std::string rule(const char* name) { return sharedData().getProperty("worldConfig").getProperty(name).text(); }

/// Takes over what the server tells, and leaves the rest as it is.
void book(const char* property, const Value& told) {
  if (told) sharedData().setProperty(property, told.number());
}

/// One thing at a time: what the player does for the wall is off until the server has answered.
constexpr const char* cityWall = "city wall";

/// Lets the wall be repaired.
class AddDefenseCommand : public LuaCommandBase {
 public:
  AddDefenseCommand() : LuaCommandBase("world.user.rcd") {}
  std::string paidFor() const override { return cityWall; }

 private:
  void succeeded(const Value& params) override {
    book("cityDefenseVal", params["cityDefValue"]);
    book("cityLastUpdateDefenseStamp", params["lastCityDefTime"]);
    // CityWall::defence takes the loss since this stamp from the stored value. With a new stored
    // value the stamp has to move too, or the burning before the repair would be taken off again.
    if (params.has("lastCityDefTime")) sharedData().setProperty("cityStartFireStamp", now());
    if (params["recover"].text() == "isBlackLand")
      host("QueueController").call("getInstance").setProperty("autoRepairWall_isBlackLand", true);
    // Comes after the writes above, because readWall names this notification as one that it reads
    // by.
    CCSafeNotificationCenter::postNotification("add_defense_callback", params);
  }
  void showError(const std::string& code) override { flyErrorHint(code); }
};

/// Puts the fire out for gold. The wall keeps what `defence` tells that it still has then.
class BuyCityDefCommand : public LuaCommandBase {
 public:
  explicit BuyCityDefCommand(std::function<double()> defence)
      : LuaCommandBase("buy.citydef"), defence(std::move(defence)) {}
  std::string paidFor() const override { return cityWall; }

 private:
  void succeeded(const Value& params) override {
    // When the server tells no value, defence() has to run before the stamps below change: with
    // the fire's end set to now the wall no longer burns, and the full stored value would come
    // back. With 1000 stored and 200 burnt, 800 is kept.
    book("cityDefenseVal", params.has("cityDef") ? params["cityDef"] : defence());
    book("cityLastUpdateDefenseStamp", params["lastCityDefTime"]);
    sharedData().setProperty("cityStartFireStamp", now());
    // A wall burns while now is before this stamp, so setting it to now ends the fire.
    sharedData().setProperty("cityFireStamp", now());
    CCSafeNotificationCenter::postNotification("buy_defense_callback", params);
    CCSafeNotificationCenter::postNotification("msg_show_city_fire");
  }
  void showError(const std::string& code) override { flyErrorHint(code); }

  // A function rather than a number, so that it is asked when the answer arrives and what burnt in
  // the meantime counts.
  const std::function<double()> defence;
};

/// What the city's wall withstands, and the fire that eats it.
class LuaCityDefenseView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("102206"));
    registerTouchFuncs();
    fitScreen();
    ui.m_fuFeiBtnTxt->setString(getLang("102340"));
    ui.m_fuFeiValue->setString(rule("fire1_3"));
    fitMarqueeStyle(ui.m_fireLabel);
    describeFire(readFire());
    ui.m_timeTxt->setString(getLang("102336"));
    ui.m_timeDesc->setString(getLang("102338", ""));

    ui.m_helpBtn.on([] { openTips(getLang("102333")); });
    ui.m_defBtn.on([] {
      make<AddDefenseCommand>()->send();
      sendAdjustStatistic("RecoverCityDef");
    });
    sellThrough(*ui.m_fufeiBtn)->offer([this] { return puttingOut(); }, [this](const Deal&) { putOut(); });

    isThrone = CrossThroneManager::isDespotServer();
    isThroneBattle = isThrone && CrossThroneManager::isInBattleZone();
    if (isThrone) CrossThroneManager::requestDefenseData();
    observe(CrossThroneManager::defenseNews, [this](const Value& told) { takeThroneFire(told); });
    every(1, [this] { pass(); });
    // Fills the screen at once instead of after the first second.
    pass();
    // Goes to refresh and not to pass, so that a mere redraw takes nothing from the throne's
    // count.
    refreshOn({}, [this] { refresh(); });
  }

  bool onTouchBegan(Point) override { return true; }

 private:
  void fitScreen() {
    const double extra = getExtendHeight();
    const Size ground = ui.m_buildBG->getContentSize();
    ui.m_buildBG->setPositionY(ui.m_buildBG->getPositionY() - extra);
    ui.m_buildBG->setContentSize({ground.width, ground.height + extra});
    ui.m_mainNode->setPositionY(ui.m_mainNode->getPositionY() + extra);
    ui.m_bNode->setPositionY(ui.m_bNode->getPositionY() - extra);
    // The order of -999 puts the black ground behind the rest of the panel.
    add(make<ColorLayer>(colors::black, 255, engine().getScreenSize()), -999)->setPositionY(-extra);
  }

  void takeThroneFire(const Value& told) {
    if (!told) return;
    // Set before the defence, and throneDefence is filled nowhere else, so whenever there is a
    // defence there is a rate too. pass relies on this when it reads the rate without a test.
    throneRate = std::floor(math::tonumber(told["fireRate"]));
    // News without a defence clears the view's own count, and getDefence goes back to reckoning by
    // the clock.
    throneDefence = told.has("cityDefenseVal") ? std::optional(told["cityDefenseVal"].number()) : std::nullopt;
    book("cityDefenseVal", told["cityDefenseVal"]);
    book("cityFireStamp", told["cityFireStamp"]);
    pass();
    CCSafeNotificationCenter::postNotification("msg_show_city_fire");
  }

  /// The throne's fire takes its share each time; every other fire is reckoned by the clock.
  void pass() {
    // The timer calls this once a second, so the rate acts as points a second: 500 at a rate of 3
    // becomes 497, then 494. The count may fall below 0 here; getDefence cuts it off when it is
    // read.
    if (throneDefence && readWall().burns(now())) *throneDefence -= *throneRate;
    refresh();
  }

  void refresh() {
    const std::int64_t time = now();
    const CityWall wall = readWall();
    const double defence = getDefence();
    const bool isFull = defence >= wall.most;
    // A full wall is shown as not burning even if the fire's end still lies ahead. That leaves
    // three cases below: full, burning, and damaged without a fire.
    const bool isBurning = !isFull && wall.burns(time);

    // A wall whose most is 0 would divide by zero; its bar is drawn whole instead.
    ui.m_defbar->setScaleX(wall.most > 0 ? std::clamp(defence / wall.most, 0.0, 1.0) : 1);
    ui.m_defbarLabel->setString(getLang("102170", CC_CMDITOA(defence), CC_CMDITOA(wall.most)));
    ui.m_fullbar->setVisible(isFull);
    ui.m_fullTip->setString(isFull ? getLang("102331") : "");
    ui.m_middleNode->setVisible(!isFull);
    ui.m_defMsgLabel->setString(isFull ? "" : getLang(isBurning ? "102332" : "102341"));
    if (isBurning) {
      describeFire(readFire());
      ui.m_timeDesc->setString(getLang("102338", fireTimeText(wall.fireEnd - time)));
    } else if (!isFull) {
      ui.m_statusTxt->setString(getLang("102342"));
      ui.m_statusDesc->setString(getLang("102343"));
      ui.m_timeDesc->setString(getLang("102344"));
    }
    showRepair(wall.untilRepair(time), isFull);
    showFlames(isBurning);
  }

  void describeFire(const CityFire& fire) {
    const auto server = serverType();
    const auto loss = fireLoss(fire, server == ServerType::Despot || server == ServerType::Empire, throneRate);
    ui.m_statusTxt->setString(getLang("102335"));
    // There may be no loss to tell, for instance before the throne's rate has arrived; the line
    // then stays empty.
    ui.m_statusDesc->setString(loss ? getLang("102337", loss->points, loss->seconds) : "");
  }

  void showRepair(std::int64_t wait, bool isFull) {
    // A wait of exactly 0 still counts as waiting, since untilRepair promises a repair only below
    // 0.
    const bool isReady = wait < 0;
    ui.m_defBtn->setVisible(!isFull);
    ui.m_defBtn->setEnabled(isReady && !isFull && isFree());
    // The wait is in milliseconds and is cut to whole seconds: 90500 shows as 90.
    ui.m_defBtn->setTitle(isReady ? "" : format_time(static_cast<double>(wait / 1000)));
    ui.m_fireLabel->setString(isReady ? getLang("102339") : "");
    ui.m_defLabel->setString(isReady ? rule("fire1_2") : "");
  }

  void showFlames(bool isBurning) {
    Node& place = *ui.m_smokeNode;
    // Returns when the picture already fits: burning with flames in place, or not burning with
    // none. refresh comes here every second, and without this test it would add another set of
    // flames each time.
    if (isBurning != place.getChildren().empty()) return;
    if (!isBurning) return place.removeAllChildren();
    // The kind of flames is chosen when they are lit and stays until they are removed.
    if (readFire().neutral) {
      addBatchedParticles(place, "BrokenCityUIFire_", 1, 1, {-260, 0});
      addBatchedParticles(place, "BrokenCityUIFire_", 1, 1, {260, 0});
      addBatchedParticles(place, "BrokenCityUIFire_", 2, 4, {});
      return;
    }
    for (const Point at : {Point{0, -10}, {90, 100}, {-150, 50}, {-50, 160}})
      addBatchedParticles(place, "WarFire_", 1, 5, at);
  }

  // Holds for both buttons: no repair or purchase may be under way, and the city must not be in
  // the throne's battle zone.
  bool isFree() const { return !isAsked(cityWall) && !isThroneBattle; }

  /// What the wall still has, as it is shown.
  double getDefence() const {
    // The view's own count holds only while the fire burns; after that the value comes from the
    // shared data again.
    const bool isThroneFire = isThrone && throneDefence && readWall().burns(now());
    return isThroneFire ? std::max(*throneDefence, 0.0) : defenceLeft();
  }

  // There is a deal only while the wall burns, is not full and nothing else is under way. The
  // price is read from the same rule that build shows beside the button.
  std::optional<Deal> puttingOut() const {
    const CityWall wall = readWall();
    if (!isFree() || !wall.burns(now()) || getDefence() >= wall.most) return std::nullopt;
    return Deal{.question = getLang("102334"), .gold = wholeNumber(rule("fire1_3")), .button = getLang("102340")};
  }

  void putOut() {
    // The view may be closed before the server answers, so it is held weakly. Without it the
    // defence is reckoned by the clock, which knows nothing of the throne's count.
    const auto left = [self = weakTo(*this)] {
      const auto there = self.lock();
      return there ? there->getDefence() : defenceLeft();
    };
    make<BuyCityDefCommand>(left)->send();
  }

  struct Ui : Layout {
    Ui() : Layout("CityDefenseViewForLua.ccbi", {.groups = {8}}) {}
    OUTLET(Node, m_buildBG);
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_bNode);
    OUTLET(Node, m_defbar);
    OUTLET(Label, m_defbarLabel);
    OUTLET(Node, m_fullbar);
    OUTLET(Label, m_fullTip);
    OUTLET(Label, m_defMsgLabel);
    OUTLET(Label, m_statusTxt);
    OUTLET(Label, m_statusDesc);
    OUTLET(Label, m_timeTxt);
    OUTLET(Label, m_timeDesc);
    OUTLET(Label, m_fireLabel);
    OUTLET(Label, m_defLabel);
    OUTLET(ControlButton, m_defBtn, "onClickAddDefense");
    OUTLET(ControlButton, m_fufeiBtn, "onFuFeiClick");
    OUTLET(Label, m_fuFeiBtnTxt);
    OUTLET(Label, m_fuFeiValue);
    OUTLET(Node, m_middleNode);
    OUTLET(Node, m_smokeNode);
    OUTLET(ControlButton, m_helpBtn, "onHelpClick");
  } ui;
  bool isThrone = false;        ///< on a server where the throne is fought for
  bool isThroneBattle = false;  ///< and inside its battle zone, where nobody repairs
  // Points that the throne's fire takes at each pass; empty until its news has come.
  std::optional<double> throneRate;
  // The defence that pass counts down; empty as long as the clock alone decides.
  std::optional<double> throneDefence;
};

const RegisterScreen<LuaCityDefenseView> screen{"game.cityDefense.LuaCityDefenseView"};
// Has to stay below screen, whose path it reads: objects in one source file are initialized in the
// order of their definitions.
const OpenEvent opener{"open_LuaCityDefenseView", screen.path, OpenEvent::PanelWithoutLayout};

}  // namespace

}  // namespace kingdom
