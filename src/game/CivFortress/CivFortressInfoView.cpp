/*
 * Shows the fortress on one tile and lets the player act on it. The panel is built from the map's
 * record of the tile, then each entry asks the server, and until the answer comes the parts that
 * depend on the player's relation to the owner stay hidden. An answer replaces the fortress, sets
 * the relation and redraws everything; a tick each second renews times, buttons and stored
 * crystals. For the owner, the controller's record replaces the panel's copy whenever isSite is
 * called, so results of his commands show without another question.
 */
#include "CommonLib/LuaCommandBase.h"
#include "game/CivFortress/CivFortressController.h"
#include "game/CivFortress/CivFortressInfoCell.h"
#include "game/CivFortress/fortressTroops.h"
#include "game/CommonPopup/toolPurposes.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "game/utility/utilityFunc.h"
#include "game/world/marches.h"
#include "screen/ListView.h"
#include "screen/PeriodEnd.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivFortressController& controller() { return CivFortressController::getInstance(); }

std::string countText(std::int64_t count, std::int64_t most) {
  return std::to_string(count) + "/" + std::to_string(most);
}

// Wraps the configured product and its count, written as text, into a list with a single goods
// reward, the form in which it is handed to the host's flyReward.
void flyCrystals(std::int64_t count) {
  const Value crystals{{"itemId", controller().getConfig().m_productId}, {"num", std::to_string(count)}};
  const Value rewards = Value::list({Value{{"type", std::to_string(R_GOODS)}, {"value", crystals}}});
  host("PortActController").call("flyReward", luaToArray(rewards), false);
}

/// How a fortress stands, and who is in it. Its owner speeds it up, collects its crystals and commands its garrison;
/// friends help, others plunder.
class CivFortressInfoView : public PopupView {
 public:
  /// {"index"}: its tile.
  explicit CivFortressInfoView(const Value& arguments) : index(arguments["index"].integer()) {}

  void build() override {
    const auto tile = findTile(index);
    // The panel needs the tile with its data, the map and, further down, a configured level. It
    // gives up before the layout is loaded if one is missing, so later methods can rely on
    // fortress.uid and level.
    if (!tile || !tile->data || !mapView()) return giveUp();
    fortress = readFortress(tile->data);
    const auto* known = controller().findLevel(fortress.level);
    if (!known) return giveUp();
    load(ui);
    // A copy, so the panel keeps no pointer into the controller's table.
    level = *known;
    const FortressOwner owner = ownerOfTile(index);
    allianceId = owner.allianceId;
    beginPanel(getLang("310033", owner.name));
    ui.m_picNode->add(getCivFortressFigure())->setPositionY(-100);
    ui.m_levelLabel->setString("Lv." + std::to_string(fortress.level));
    ui.m_minuteLabel1->setString(getLang("310002", controller().getConfig().m_productOffTime));
    // Whose fortress it is counts only once the server has answered, so these stay hidden until
    // refreshView and tick decide.
    for (Node* part : {&*ui.m_getBaseNode, &*ui.m_buttonNode2, &*ui.m_listNode, static_cast<Node*>(&*ui.m_enterButton)})
      part->setVisible(false);
    list = ui.m_listTableView->add(make<Garrison>(ui.m_listTableView->getContentSize()));
    ui.m_upButton.on([this] { speedUp(); });
    ui.m_getBtn.on([this] { collect(); });
    // The relation is read at the press, not here, where it still has its starting value.
    ui.m_enterButton.on([this] { relation == Relation::Stranger ? plunder() : moveTroops(); });
    ui.m_cancelButton.on([this] {
      YesNoDialog::show(getLang("310040"), whileAlive([this] {
                          // Building may end while the question is open, so the state is checked
                          // again. A finished fortress is not removed from here, but the panel
                          // closes all the same.
                          if (isSite()) controller().removeCivFortress();
                          closeSelf();
                        }));
    });
    // Keeps touches off the map below.
    addChild(make<OutsideTouch>(nullptr, OutsideTouch::Rule{}, nullptr), -1);
    every(1, [this] { tick(); });
    add(make<PeriodEnd>([this] { return nextQuestion(); }, [this] { askAgain(); }));
  }

 protected:
  void onEnter() override {
    // Each entry starts over: tick does nothing until a new answer, and the pause before the next
    // question counts from now. Entered at 1000, the panel has 1015 as the time to ask again.
    hasInit = false;
    enteredAt = getTimeStamp();
    askForFortress();
  }

 private:
  using Garrison = ListView<CivFortressInfoCell, FortressGarrisonRow>;

  // What the server tells

  void askForFortress() {
    controller().getOtherCivFortressInfo(fortress.uid, whileAlive([this](const CivFortress& told) {
                                           fortress = told;
                                           // The relation must be set before refreshView, which
                                           // hides numbers and the garrison from strangers.
                                           relation = relationTo(fortress.uid, allianceId);
                                           hasInit = true;
                                           refreshView();
                                         }));
  }

  /// Quietly, as long as the question of `onEnter` has no good answer.
  void askAgain() {
    hasInit ? askForFortress() : askQuietly([this] { askForFortress(); });
  }

  /// When no answer has come, when it is built, and when it brings forth crystals again.
  std::int64_t nextQuestion() {
    constexpr std::int64_t pause = 15;
    if (!hasInit) return enteredAt + pause;
    // isSite comes first because it may replace fortress, whose times are read afterwards. The
    // lower bound of 1 keeps a site from giving 0, which nextOutput uses for a time that is not
    // known.
    return isSite() ? std::max<std::int64_t>(fortress.buildTime, 1) : nextOutput();
  }

  /// 0 while none is known.
  std::int64_t nextOutput() const {
    if (fortress.lastOutputTime <= 0) return 0;
    // The interval is in minutes, the time stamps in seconds: with a last output at 5000 and 10
    // minutes between outputs, the next one is due at 5600.
    return fortress.lastOutputTime + controller().getConfig().m_productOffTime * SEC_OF_MIN;
  }

  /// Whether it is still being built. The player's own may have changed since the server has told of it.
  bool isSite() {
    // More than a question: for the owner it overwrites fortress with the controller's record.
    // Code that needs the newest values has to call it before reading them. While the controller
    // has no record, the last answer stays.
    const auto& own = controller().getCivFortressInfo();
    if (relation == Relation::Owner && own) fortress = *own;
    return fortress.status == CivFortress::Building;
  }

  // What it shows

  void refreshView() {
    ui.m_minuteLabel2->setString(std::to_string(fortress.output));
    ui.m_defenseLabel2->setString(countText(fortress.def, level.value_f));
    // The count shown never exceeds the limit: 1200 soldiers with a limit of 1000 read 1000/1000.
    // Strangers see asterisks instead of the count, but still the limit.
    const auto gathering = std::min(toInteger(fortress.ownTroops()), level.soldier_max);
    ui.m_peopleLabel2->setString(relation == Relation::Stranger ? "******/" + std::to_string(level.soldier_max)
                                                                : countText(gathering, level.soldier_max));
    ui.m_listNode->setVisible(relation != Relation::Stranger);
    showGarrison();
    tick();
  }

  // The two sets of buttons exclude each other. The owner of a site gets speeding up and
  // cancelling; everybody else, and the owner once it is built, gets the enter button. A stranger
  // has it on a site too, where plunder only answers with a hint.
  void showButtons() {
    const bool isOwnSite = relation == Relation::Owner && isSite();
    ui.m_buttonNode2->setVisible(isOwnSite);
    ui.m_enterButton->setVisible(!isOwnSite);
    const char* const title = relation == Relation::Stranger ? "310009" : hasTroopsAt(index) ? "108572" : "115333";
    ui.m_enterButton->setTitle(getLang(title));
  }

  // Builds all rows anew: the summary first, then one per troop, and none for strangers. Which
  // troops are folded out is kept in open by uid, not in the rows, so it outlasts both this and
  // new answers from the server.
  void showGarrison() {
    std::vector<FortressGarrisonRow> rows;
    if (relation != Relation::Stranger) {
      rows.push_back({.summary = garrisonSummary(fortress, controller().findLevel(fortress.level))});
      for (const auto& troop : fortress.army)
        rows.push_back({.troop = troop, .isOpen = open.contains(troop.uid), .fold = whileAlive([this, uid = troop.uid] {
                                                                              fold(uid);
                                                                            })});
    }
    list->show(std::move(rows), TableView::Offset::Keep);
  }

  void fold(const std::string& uid) {
    // erase returns 0 when the uid was not in the set, so one call closes an open troop and opens
    // a closed one.
    if (open.erase(uid) == 0) open.insert(uid);
    showGarrison();
  }

  void tick() {
    if (!hasInit) return;
    // Asked before anything is drawn, since it may bring in the controller's record, and the
    // stored amount below has to come from that.
    const bool isBuilt = !isSite();
    ui.m_allLabel2->setString(countText(fortress.resourceNum, level.storage_ceiling));
    ui.m_ingNode->setVisible(!isBuilt);
    ui.m_stateLabel->setVisible(isBuilt);
    ui.m_stateLabel->setString(getLang(fortress.hasGarrison ? "310011" : "310012"));
    showButtons();
    isBuilt ? showOutput() : showSite();
    showCollection();
  }

  void showSite() {
    const std::int64_t left = fortress.buildTime - getTimeStamp();
    // When the time is over, the last time and price stay as they are until the status changes;
    // canSpeedUp then refuses by itself.
    if (left <= 0) return;
    // The price follows the remaining seconds, so it is asked anew at each tick. needGold is empty
    // until this has run once, and speedUp does nothing before that.
    needGold = host("CCCommonUtilsForLua").call("getGoldByTime", left).integer();
    ui.m_ingLabel2->setString(format_time(static_cast<double>(left)));
    ui.m_goldNumLabel1->setString(std::to_string(*needGold));
  }

  void showOutput() {
    const std::int64_t left = nextOutput() - getTimeStamp();
    if (left > 0) ui.m_timeLabel2->setString(format_time(static_cast<double>(left)));
  }

  /// Crystals are collected once in a while.
  void showCollection() {
    ui.m_getBaseNode->setVisible(relation == Relation::Owner && !isSite());
    const std::int64_t next = fortress.lastSettleTime + controller().getConfig().m_productRewardTime;
    // With a last collection at 1000 and 600 seconds between two, 400 are left at 1200 and none
    // from 1600 on. Without an earlier collection there is no wait.
    const std::int64_t left = fortress.lastSettleTime > 0 ? std::max<std::int64_t>(next - getTimeStamp(), 0) : 0;
    ui.m_getTimeLabel->setVisible(left > 0);
    ui.m_getTimeLabel->setString(format_time(static_cast<double>(left)));
    // tick comes here every second and would enable the button again while the settling is still
    // under way, hence the last condition.
    ui.m_getBtn->setEnabled(left == 0 && fortress.resourceNum > 0 && !isAsked("civilizationCastle.settle"));
  }

  // What the player does

  /// Until the time is over, when it is built for nothing.
  bool canSpeedUp() { return isSite() && fortress.buildTime > getTimeStamp(); }

  void speedUp() {
    if (!needGold || !canSpeedUp()) return;
    // Too little gold ends it with a hint, before the player is asked to confirm.
    if (*needGold > GlobalDataCtr::getPlayerGold()) return hint(getLang("104912"));
    YesNoDialog::show(getLang("150657"), whileAlive([this] {
                        // Time runs on while the dialog is open, so the check is made a second
                        // time before the command goes out. The panel closes either way.
                        if (canSpeedUp()) controller().speedUpCivFortress(true);
                        closeSelf();
                      }));
  }

  void collect() {
    // Disabled at once, not at the next tick, so that a second press finds no active button.
    ui.m_getBtn->setEnabled(false);
    // Only the redrawing is bound to the panel's life. The crystals fly even if it was closed
    // before the answer came.
    controller().settleCivFortress([refresh = whileAlive([this] { tick(); })](std::int64_t gained) {
      flyCrystals(gained);
      refresh();
    });
  }

  void plunder() {
    if (isSite()) return hint(getLang("310008"));
    plunderFortress(index);
  }

  void moveTroops() {
    // Troops standing in the fortress come first, then a march on its way there, and only with
    // neither are new ones sent. The march id is captured by value because it is used after the
    // panel has closed.
    if (const std::string there = ownMarchAt(index); !there.empty()) return closeThen([there] { recallMarch(there); });
    const std::string onTheWay = ownMarchTo(index);
    if (onTheWay.empty()) return sendGarrison(index, relation);
    // Some players still have the game's own screen for that.
    const Value purpose{{"type", USE_TOOL_MARCH_CANCEL}, {"dict", {{"marchId", onTheWay}}}};
    if (isTestPlatformAndServer("use_tool_ui")) {
      openPanel("game.CommonPopup.UseToolView", purpose.copy().set("title", "104039"));
    } else {
      openHostScreen("UseToolView", purpose);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("CivFortressInfoView.ccbi", {.groups = {500, 504, 7}, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_tipsLabel->setString(getLang("310017"));
      m_allLabel1->setString(getLang("310013"));
      m_timeLabel1->setString(getLang("310014"));
      m_defenseLabel1->setString(getLang("310015"));
      m_peopleLabel1->setString(getLang("310032"));
      m_upLabel->setString(getLang("building_clickbtn_speedup"));
      m_ingLabel1->setString(getLang("115305"));
      m_getBtn->setTitle(getLang("138029"));
      m_cancelButton->setTitle(getLang("135002"));
      for (Node* fire : {&*m_fireNode1, &*m_fireNode2})
        if (const auto flames = host("ParticleFireAni").call("create").object<Node>()) fire->addChild(flames);
    }
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_fireNode1);
    OUTLET(Node, m_fireNode2);
    OUTLET(Label, m_levelLabel);
    OUTLET(Label, m_tipsLabel);
    OUTLET(Label, m_minuteLabel1);
    OUTLET(Label, m_minuteLabel2);
    OUTLET(Label, m_allLabel1);
    OUTLET(Label, m_allLabel2);
    OUTLET(Label, m_timeLabel1);
    OUTLET(Label, m_timeLabel2);
    OUTLET(Label, m_defenseLabel1);
    OUTLET(Label, m_defenseLabel2);
    OUTLET(Label, m_peopleLabel1);
    OUTLET(Label, m_peopleLabel2);
    OUTLET(Label, m_stateLabel);
    // While it is built
    OUTLET(Node, m_ingNode);
    OUTLET(Label, m_ingLabel1, m_ingNode);
    OUTLET(Label, m_ingLabel2, m_ingNode);
    OUTLET(Node, m_buttonNode2);
    OUTLET(Label, m_upLabel, m_buttonNode2);
    OUTLET(Label, m_goldNumLabel1, m_buttonNode2);
    OUTLET(ControlButton, m_upButton, m_buttonNode2, "onUpButtonClick");
    OUTLET(ControlButton, m_cancelButton, m_buttonNode2, "onCancelButtonClick");
    // Afterwards
    OUTLET(Node, m_getBaseNode);
    OUTLET(Label, m_getTimeLabel, m_getBaseNode);
    OUTLET(ControlButton, m_getBtn, m_getBaseNode, "onGetButtonClick");
    OUTLET(ControlButton, m_enterButton, "onEnterButtonClick");
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_listTableView, m_listNode);
  } ui;

  const std::int64_t index;
  CivFortress fortress;
  CivFortressLevel level;
  std::string allianceId;  ///< of the owner; "" for none
  Relation relation = Relation::Stranger;
  std::int64_t enteredAt = 0;
  bool hasInit = false;                  ///< the server has told since then how it stands
  std::optional<std::int64_t> needGold;  ///< that builds it at once
  std::set<std::string> open;            ///< the players whose troops are folded out
  Ref<Garrison> list;
};

// The tile popup opens the panel by this very name, so both have to change together.
const RegisterScreen<CivFortressInfoView> screen{"game.CivFortress.CivFortressInfoView"};

}  // namespace

}  // namespace kingdom
