/*
 * Shows the armies that one building trains in a carousel and starts training for the one in
 * front. Turning the carousel calls select, which sets the army, its count and its bars and then
 * runs refresh. That decides between the list of unmet needs and the training controls, and ends
 * in showOffer, which prices the chosen count. Both ways of training price the count again before
 * sending, so that the player does not pay more than was shown. The commands report back through
 * notifications, which move the player to the queue or play the welcome in the city.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Vazad6/AttributeBars.h"
#include "game/Vazad6/TrainingLayout.h"
#include "game/Vazad6/TrainingNeedCell.h"
#include "game/Vazad6/TrainingQueuePanel.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/Vazad6/armyCarousel.h"
#include "game/Vazad6/training.h"
#include "game/city/buildQueues.h"
#include "game/command/NewArmyCmd.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/soldier/SoldierMoreInfoView.h"
#include "game/utility/gameConst.h"
#include "game/utility/guide.h"
#include "game/utility/utilityFunc.h"
#include "screen/ArcPopupView.h"
#include "screen/CountPicker.h"
#include "screen/OpenEvent.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using namespace Vazad6Manager;

constexpr const char* attributes[] = {"attack", "defence", "health"};

/// A slot in the middle of a place, whatever size the layout gives that.
Ref<Node> addSlot(Node& place, Size size) {
  // The anchor in the centre makes the position the middle of the slot: in a place of 200 by 40 it
  // sits at 100, 20, whatever its own size.
  const auto slot = place.add(make<Node>());
  slot->setContentSize(size);
  slot->setAnchorPoint({0.5, 0.5});
  slot->setPosition(place.getContentSize().width / 2, place.getContentSize().height / 2);
  return slot;
}

void postGuideStep() { finishGuideStep("SO_train"); }

void ask(const std::string& question, const std::string& button, const std::function<void()>& agreed) {
  // The dialog may be missing, so the title of its button is set only when there is one.
  const Value dialog = YesNoDialog::show(question, agreed, 0);
  if (dialog) dialog.call("setYesButtonTitle", button);
}

/// The player leafs through the armies of a building and trains soldiers of one: for resources and time, or for gold.
class Vazad6NewArmyTrainView : public ArcPopupView {
 public:
  explicit Vazad6NewArmyTrainView(const Value& arguments)
      : building(findBuilding(arguments["buildingKey"].integer())) {}

  void build() override {
    // The other methods use the building without testing it, so a missing one has to end the
    // set-up here.
    if (!building) return giveUp();
    load(ui);
    fitScreen();
    addPicker();
    wireButtons();
    armyIds = trainedArmies(*building);
    queue.watch(trainingQueueType(*building));
    // The carousel reports its choice to select, which draws on the bars and the list of armies.
    // Both therefore have to exist before addCarousel runs.
    bars = add(make<AttributeBars>(std::array<Ref<Node>, 3>{ui.m_barAttack, ui.m_barDefence, ui.m_barHP},
                                   std::array<Ref<Node>, 3>{ui.m_barAttackBack, ui.m_barDefenceBack, ui.m_barHPBack},
                                   ui.m_nodeProgress->getContentSize().width));
    loadPack("vazad6");
    addCarousel();
    refreshOn({MSG_UPDATE_ARMY_DATA, MSG_CITY_RESOURCES_UPDATE, MSG_TOOL_CHANGE, MSG_QUEUE_REMOVE},
              [this] { refresh(); });
    // When a request is sent or answered only the price and the buttons need another look, not the
    // needs or the army.
    observe(askedNews, [this](const Value&) { showOffer(); });
    observe(MSG_QUICK_TROOPS_HARVEST, [this](const Value&) { wait.end(); });
    observe("glory.train.success", [this](const Value&) { goToQueue(); });
    observe("glory.train.success.immediate", [this](const Value&) { welcome(); });
    // The remaining time of the queue is shown by the second; onEnter adds a tick at once, so that
    // it is not out of date until the next second.
    every(1, [this] { queue.tick(); });
  }

 protected:
  void onEnter() override {
    host("UIComponent").call("showResourceBar", true);
    queue.tick();
  }

 private:
  // Set up

  void fitScreen() {
    call("setModelLayerOpacity", Arguments::of(0));
    const Size screen = engine().getScreenSize();
    const double scale = phoneLayoutScale();
    setContentSize(screen);
    ui.nodeccb->setScale(scale);
    // The position counts in units of the scaled layout, so the height is divided by the scale: a
    // screen of 1600 at a scale of 2 puts the top at 800.
    ui.m_topNode->setPositionY(screen.height / scale);
  }

  void addPicker() {
    picker.showOnTrack(ui.m_sliderNode, 300, "huadongtiao2.png");
    // Slider, field and step buttons all work on this one picker, so a single handler keeps the
    // price in step with the count.
    picker.changed = [this] { showOffer(); };
    const auto field =
        picker.showInField(addSlot(*ui.m_useEditNode, {120, 30}), {.isGrouped = true, .emptyIsLeast = true});
    field->setMaxLength(12);
  }

  void wireButtons() {
    ui.m_addBtn.on([this] { picker.step(1); });
    ui.m_reduceBtn.on([this] { picker.step(-1); });
    ui.m_leftArrow.on([this] { turn(-1); });
    ui.m_rightArrow.on([this] { turn(1); });
    ui.m_trainBtn.on([this] { train(); });
    ui.m_immediateBtn.on([this] { trainAtOnce(); });
    ui.m_cdBtn.on([this] { queue.hurry(); });
    ui.m_infoBtn.on([this] { showDetails(); });
  }

  void addCarousel() {
    // A building without armies leaves both carousel and army empty. The methods that can still be
    // reached from buttons or notifications test for that.
    if (armyIds.empty()) return hideControls();
    carousel =
        ui.m_arcNode->add(makeArmyCarousel(armyIds, [this](int place) { select(static_cast<std::size_t>(place)); }));
  }

  void turn(int step) {
    // With a single army there is nothing to turn to.
    if (carousel && armyIds.size() > 1) carousel->turn(step);
  }

  // Show

  void hideControls() {
    const Ref<Node> controls[] = {ui.m_nodeShortInfo, ui.m_makeResNode, ui.m_bottomNode, ui.m_sliderNode};
    for (const auto& node : controls) node->setVisible(false);
    ui.m_numValueTxt->setString("0");
  }

  void select(std::size_t place) {
    // Read before the army is replaced below; afterwards the first choice could not be told from
    // later ones.
    const bool isFirst = !army;
    army = findArmy(armyIds[place]);
    // Places count from 0 but the nodes from 1: place 0 looks for "m_soilderTabNode1". Without
    // such a node the mark stays where it was.
    if (const auto mark = ui.node("m_soilderTabNode" + std::to_string(place + 1)))
      ui.m_soilderTabSprite->setPosition(mark->getPositionX(), mark->getPositionY());
    if (!army) return hideControls();
    // The range goes first, so that the default count is set within the limits of this army and
    // not of the one before.
    limitCount();
    picker.setValue(getDefaultTrainNum(building->key, *army));
    ui.m_nodeShortInfo->setVisible(true);
    ui.m_armyNameLabel->setString(army->record.call("getName").text());
    showDescription();
    // On the first choice there is no earlier value to move from, so the bars are set directly;
    // after that they glide.
    isFirst ? bars->show(strength()) : bars->glideTo(strength());
    refresh();
  }

  /// Beside the strongest of the building's armies.
  AttributeBars::Parts strength() const {
    AttributeBars::Parts parts{};
    for (std::size_t i = 0; i < parts.size(); ++i) {
      // Starting at 10 keeps the divisor above zero and weak values from filling the bar. Attacks
      // of 20 and 50 give the weaker army 20 / 50 = 0.4, and if the best is 4 it is measured
      // against 10. This local hides the member of the same name, which holds a number of
      // soldiers.
      double most = 10;
      for (const auto& id : armyIds) {
        if (const auto other = findArmy(id)) most = std::max(most, other->number(attributes[i]));
      }
      parts[i] = ratio(army->number(attributes[i]), most);
    }
    return parts;
  }

  /// The building may have grown, and research may have ended.
  void refresh() {
    // Building and army are held as copies, so they are fetched anew here. A building that is not
    // found keeps its last copy, while an army that is not found hides the controls.
    if (auto now = findBuilding(building->key)) building = std::move(now);
    if (army) army = findArmy(army->id);
    if (!army) return hideControls();
    auto needs = trainingNeeds(*building, *army);
    // One unmet need locks the army; an army without needs is open.
    const bool isLocked = !std::ranges::all_of(needs, &TrainingNeed::isMet);
    ui.m_makeResNode->setVisible(!isLocked);
    ui.m_sliderNode->setVisible(!isLocked);
    // The controls for a new training give way to the queue panel while that is watching a
    // training.
    ui.m_bottomNode->setVisible(!isLocked && !queue.isWatching());
    ui.m_lockTxt->setVisible(isLocked);
    ui.m_newIcon->setVisible(!isLocked && engine().defaults.getStringForKey(army->id) == "1");
    // The list is rebuilt only when the needs differ from those shown, as this method runs on
    // every change of resources or items. Both start out empty, so an army without needs adds
    // nothing.
    if (needs != shownNeeds) {
      ui.m_unlockInfoList->removeAllChildren();
      if (isLocked) showTrainingNeeds(*ui.m_unlockInfoList, *building, needs);
      shownNeeds = std::move(needs);
    }
    ui.m_numValueTxt->setString(isLocked ? "0" : CC_CMDITOA(army->total()));
    // Comes before showOffer, which reads the limit to enable the buttons.
    limitCount();
    showOffer();
  }

  /// What one soldier takes is shown also when none can be trained.
  void limitCount() {
    // A limit of 0 still gives the picker the range 1 to 1, so the cost of one soldier can be
    // priced. The member keeps the true 0, and that is what turns the buttons off.
    most = getTrainMax(building->key, *army);
    picker.setRange(1, std::max<std::int64_t>(most, 1));
  }

  /// It scrolls when it is long.
  void showDescription() {
    constexpr double room = 400;
    const std::string id = army->record.call("getRealItemId").text();
    ui.m_tipsNode->removeAllChildren();
    const auto text =
        middleOf(ui.m_tipsNode)->add(make<Marquee>(getLang(CCCommonUtilsForLua::getPropById(id, "description2"))));
    text->setColor({186, 155, 123});
    text->setAnchorPoint({0.5, 0.5});
    // A text wider than 400 gets a box of that width and one line of height; a shorter one keeps
    // its own size and stays centred.
    if (text->getContentSize().width > room) text->setDimensions({room, text->getFontSize()});
  }

  void showOffer() {
    // The picker and the notifications can call this while no army is chosen.
    if (!army) return;
    using namespace WorldResourceType;
    offer = offerTraining(*building, *army, picker.getValue());
    const struct {
      Label& owned;
      Label& needed;
    } labels[] = {{*ui.m_woodTxt, *ui.m_useWoodTxt},
                  {*ui.m_stoneTxt, *ui.m_useStoneTxt},
                  {*ui.m_ironTxt, *ui.m_useIronTxt},
                  {*ui.m_foodTxt, *ui.m_useFoodTxt}};
    // Costs and labels are matched by place alone. The offer has to list wood, stone, iron and
    // food in this order and no more than these four, or amounts land under the wrong label.
    for (std::size_t i = 0; i < offer.cost.size(); ++i) {
      const auto& [type, amount] = offer.cost[i];
      labels[i].owned.setString(std::to_string(ownedResource(type)));
      showNeed(labels[i].needed, amount, offer.lacks.lackOf(type) > 0);
    }
    ui.m_itemTxt->setString(std::to_string(itemCount(fineIronItem)));
    showNeed(*ui.m_useItemTxt, static_cast<double>(offer.items), offer.lacksItems);
    ui.m_timeTxt->setString(format_time(offer.seconds));
    ui.m_btnUseGoldTxt->setString(std::to_string(offer.gold));
    // Missing resources or fine iron do not turn the buttons off; a press then explains what is
    // lacking or offers to cover it.
    const bool canTrain = most > 0 && isTrainable(*building, *army) && !isAsked(soldierTraining);
    ui.m_trainBtn->setEnabled(canTrain);
    ui.m_immediateBtn->setEnabled(canTrain);
  }

  static void showNeed(Label& label, double amount, bool isShort) {
    label.setString(CC_ITOA_K(amount));
    label.setColor(isShort ? colors::red : Color{254, 251, 0});
  }

  // Train

  /// Tells the player what stands in the way, if anything does.
  bool hasFineIron() {
    if (offer.lacksItems) ask(getLang("5000088"), getLang("105086"), [] { openItemSource(fineIronItem); });
    return !offer.lacksItems;
  }
  bool isQueueFree() {
    if (!isTrainingRunning()) return true;
    // Agreeing leads to the running queue and closes this view, so training is not taken up again
    // afterwards.
    ask(getLang("102106"), getLang("101507"), whileAlive([this] { goToQueue(); }));
    return false;
  }

  void train() {
    showOffer();
    // The order decides which message the player gets: a busy queue comes before missing fine
    // iron, and only one dialog opens at a time.
    if (!army || isAsked(soldierTraining) || !isQueueFree() || !hasFineIron()) return;
    if (offer.lacks.isCovered()) return begin(false);
    // What the player agrees to is kept as a copy with the army's id, since the carousel or the
    // stock may change before the answer. The answer counts for the same army and count at no
    // higher price: agreed at 50 gold, it goes through at 40, but at 60 train starts over with the
    // new figure.
    askToCover(offer.lacks, "", "", whileAlive([this, agreed = offer, id = army->id] {
                 showOffer();
                 const bool stands =
                     army && army->id == id && offer.count == agreed.count && offer.lacks.gold <= agreed.lacks.gold;
                 if (!stands) return train();
                 // If enough resources have come in meanwhile, the flag is false and the training
                 // goes out without gold.
                 if (!isAsked(soldierTraining) && isQueueFree() && hasFineIron()) begin(!offer.lacks.isCovered());
               }));
  }

  void begin(bool useGold) {
    // The army is noted even if the gold turns out to be short, so the choice outlasts a failed
    // attempt.
    remember();
    if (offer.lacks.gold > GlobalDataCtr::getPlayerGold()) {
      host("YesNoDialog").call("showYesDialog", getLang("E100001"));
      return;
    }
    send(make<TrainSoldierCmd>(army->id, offer.count, useGold));
  }

  void trainAtOnce() {
    // The shown price is saved before showOffer replaces it. If the new one is higher, this press
    // stops there with the new price already in view. A running queue is no obstacle here, unlike
    // in train.
    const std::int64_t agreed = offer.gold;
    showOffer();
    if (!army || isAsked(soldierTraining) || offer.gold > agreed || !hasFineIron()) return;
    remember();
    if (!canPay(offer.gold)) return;
    // Begins only after payment has been cleared, because the earlier returns send no command that
    // would end the wait.
    wait.begin(*ui.m_immediateBtn);
    send(make<TrainSoldierImmediatelyCmd>(army->id, offer.count));
  }

  void send(const Ref<LuaCommandBase>& command) {
    // Set before sending, so that the end of the command cannot come before there is a handler for
    // it. It also ends the wait when no harvest notification follows.
    command->ended = whileAlive([this] { wait.end(); });
    command->send();
    playSound("city_train");
  }

  /// The game keeps the army that was trained last in each building.
  void remember() const {
    const std::string player = playerRecord().getProperty("uid").text();
    // The key is the player's id followed directly by the building's type: id 77 and type 439 give
    // "77439". Players sharing a device thus keep separate choices.
    engine().defaults.setStringForKey(player + std::to_string(building->type), army->id);
    engine().defaults.save();
  }

  /// Back in the city the game shows the building's queue.
  void goToQueue() {
    postGuideStep();
    // The key is copied out, as the callback is meant for the time after this view has closed. For
    // the key 439000 the message reads "439000;0".
    closeThen([key = building->key] {
      CCSafeNotificationCenter::postNotification(MSG_QUICK_TROOPS, std::to_string(key) + ";0");
    });
  }

  void welcome() {
    postGuideStep();
    host("ImperialScene").call("onPlayMoveTroops", building->key);
  }

  // Details

  void showDetails() {
    if (!army) return;
    // Both detail screens get the armies in the reverse of the carousel's order.
    const std::vector<std::string> ids(armyIds.rbegin(), armyIds.rend());
    if (!isTestPlatformAndServer("troop_ui")) {
      openHostScreen("SoldierMoreInfoView", {{"ArmyInfo", army->record},
                                             {"buildId", std::to_string(building->key)},
                                             {"arr", Value::list({ids.begin(), ids.end()})}});
      return;
    }
    openUnitDetails(army->record, highestBuilding(army->record.call("getBuildId").integer()), ids, true);
  }

  TrainingLayout ui;
  std::optional<Building> building;
  std::vector<std::string> armyIds;
  std::optional<Army> army;  ///< the one in view
  std::vector<TrainingNeed> shownNeeds;
  Ref<TableViewCircle> carousel;
  Ref<AttributeBars> bars;
  CountPicker picker;
  std::int64_t most = 0;  ///< that can be trained at a time
  TrainingOffer offer;    ///< as it is shown
  // Takes a reference to the layout, so ui has to stay declared above it: members are constructed
  // in the order of their declaration.
  TrainingQueuePanel queue{ui};
  WaitGuard wait;
};

const RegisterScreen<Vazad6NewArmyTrainView> screen{"game.Vazad6.Vazad6NewArmyTrainView"};
const OpenEvent opener{"openVazad6NewArmyTrainView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
