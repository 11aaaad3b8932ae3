/*
 * Lets the player pick weak soldiers of the new army and cure them, either for resources and time
 * or at once for gold. The list holds one row per weak army. A row stores its choice through the
 * manager and posts CURE_NUM_CHANGE, on which the view asks offerCure for a new offer. The member
 * offer is what ties display and buttons together: the labels are filled from it, and the commands
 * send the armies in it. Since stock and choice can change while a question is open, both ways of
 * curing work out the offer again before they send anything.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/Vazad6/Vazad6NewArmyCureCell.h"
#include "game/Vazad6/cureOffer.h"
#include "game/city/buildQueues.h"
#include "game/city/buildings.h"
#include "game/command/NewArmyCmd.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/buyDialog.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/resources.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

using namespace Vazad6Manager;

/// One of the things that a cure takes: "m_foodText" and its neighbours.
struct CostUi {
  // One word gives all five names: "food" leads to m_foodText, m_foodLabel, m_foodAddNode,
  // m_foodTouchNode and m_foodBtn. Another kind of cost needs nodes named in the same pattern in
  // the layout.
  CostUi(Layout& ui, const std::string& name, const std::string& callback)
      : need(ui, "m_" + name + "Text"),
        owned(ui, "m_" + name + "Label"),
        plus(ui, "m_" + name + "AddNode"),
        area(ui, "m_" + name + "TouchNode"),
        icon(ui, "m_" + name + "Btn", callback) {}

  // Having exactly enough is not short: a cost of 500 with 500 owned stays white, with 499 owned
  // it turns red and the plus appears. leadToSource reads the plus to tell whether the figures
  // react to a tap, so its visibility is more than decoration.
  void show(std::int64_t cost, std::int64_t has) {
    const bool isShort = cost > has;
    need->setString(CC_ITOA_K(static_cast<double>(cost)));
    need->setColor(isShort ? colors::red : colors::white);
    owned->setString("/" + CC_ITOA_K(static_cast<double>(has)));
    plus->setVisible(isShort);
  }

  Outlet<Label> need;
  Outlet<Label> owned;
  Outlet<Node> plus;
  Outlet<Node> area;
  Outlet<ControlButton> icon;
};

/// The weak soldiers of the new army. The player chooses whom to cure, for resources and time or for gold.
class Vazad6NewArmyCureView : public PopupView {
 public:
  explicit Vazad6NewArmyCureView(const Value& arguments) : buildingKey(arguments["buildingKey"].integer()) {}

  void build() override {
    load(ui);
    beginPanel();
    fitScreen();
    if (const auto building = findBuilding(buildingKey))
      setTitleName(building->name + " " + getLang("102272", building->level));
    // The list is built with one fixed row size, so the larger rows for tablets have to be chosen
    // before it is made.
    const Size row = CCCommonUtilsForLua::isIosAndroidPad() ? Size{1410, 245} : Size{610, 140};
    list = ui.m_listContainer->add(
        make<ListView<Vazad6NewArmyCureCell, std::string>>(ui.m_listContainer->getContentSize(), row));
    ui.m_healthBtn.on([this] { cure(); });
    ui.m_instantBtn.on([this] { cureAtOnce(); });
    ui.m_selectBtn.on([this] { chooseAllOrNobody(); });
    ui.m_allBtn.on([this] { chooseAllOrNobody(); });
    ui.m_tipBtn.on([] { openTips(getLang("5000105")); });
    using namespace WorldResourceType;
    leadToSource(ui.food, [] { openItems(Food); });
    leadToSource(ui.wood, [] { openItems(Wood); });
    leadToSource(ui.iron, [] { openItems(Iron); });
    leadToSource(ui.stone, [] { openItems(Stone); });
    leadToSource(ui.item, [] { openItemSource(fineIronItem); });
    // These change which armies are weak or how many soldiers are in the building, so the list
    // itself is filled again.
    refreshOn({ARMY_NUM_CHANGE, MSG_UPDATE_ARMY_DATA, MSG_QUEUE_ADD, MSG_QUEUE_REMOVE}, [this] { refresh(); });
    // These change only the price or what the player can afford. The rows are left alone, which
    // matters for CURE_NUM_CHANGE: a row posts it while the player is still moving its slider.
    for (const char* name : {CURE_NUM_CHANGE, MSG_TOOL_CHANGE, MSG_CITY_RESOURCES_UPDATE, askedNews})
      observe(name, [this](const Value&) { showOffer(); });
    observe("vazad6.close.cure", [this](const Value&) { closeSelf(); });
  }

 private:
  void fitScreen() {
    call("changeBGMaxHeight", Arguments::of(ui.m_buildBG.get()));
    const double extra = getExtendHeight();
    growDown(*ui.m_listContainer);
    growDown(*ui.m_renderBG);
    // The lower part moves down by the whole extra height and the background by half of it: with
    // 100 to spare they move by 100 and by 50.
    ui.m_downNode->setPositionY(ui.m_downNode->getPositionY() - extra);
    ui.m_buildBG->setPositionY(ui.m_buildBG->getPositionY() - extra / 2);
    ui.m_downNode->setVisible(true);
    addWrapSprite(ui.m_bgNode, "technology_09.png", ui.m_buildBG->getContentSize().height);
    if (CCCommonUtilsForLua::isIosAndroidPad()) ui.m_bgNode->setScaleX(CustomUtility::tabletScale);
  }

  static void openItems(int resType) { openPanel("game.CommonPopup.UseResToolView", {{"resType", resType}}); }

  /// The icon leads there at any time, the figures beside it only while they are red.
  void leadToSource(CostUi& cost, std::function<void()> open) {
    cost.icon->addHandler(ControlEvent::TouchUpInside, [open](Node&, ControlEvent) { open(); });
    // The cost is captured by reference, which holds because it is a member of ui and lasts as
    // long as the view. Whether it is short is asked at the moment of the tap, as each new offer
    // can change it.
    taps->addArea(cost.area, [&cost, open] {
      if (cost.plus->isVisible()) open();
    });
  }

  void refresh() {
    const std::int64_t inBuilding = countInCureBuilding();
    ui.m_troopText->setString(getLang("5000078") + CC_CMDITOA(inBuilding) + "/" + CC_CMDITOA(getCureCapacity()));
    std::vector<std::string> armies;
    for (const auto& army : getWeakListData()) armies.push_back(army.id);
    ui.m_noJnjureTxt->setVisible(armies.empty());
    ui.m_allBtn->setEnabled(!armies.empty());
    ui.m_selectBtn->setEnabled(!armies.empty());
    // The scroll position is kept, since this also runs while the player is working in the list,
    // for instance after the button for all.
    list->show(std::move(armies), TableView::Offset::Keep);
    showOffer();
  }

  // Takes a new offer and shows it. Whoever needs the old one for comparison has to copy or test
  // it before calling this.
  void showOffer() {
    using namespace WorldResourceType;
    offer = offerCure();
    ui.food.show(offer.cost.food, ownedResource(Food));
    ui.wood.show(offer.cost.wood, ownedResource(Wood));
    ui.iron.show(offer.cost.iron, ownedResource(Iron));
    ui.stone.show(offer.cost.stone, ownedResource(Stone));
    ui.item.show(offer.cost.items, itemCount(fineIronItem));
    ui.m_timeText->setString(format_time(static_cast<double>(offer.cost.seconds)));
    ui.m_goldText->setString(std::to_string(offer.gold));
    ui.m_yesSprite->setVisible(offer.isForAll);
    // Nothing chosen or a cure request still unanswered turns both buttons off. Missing resources,
    // missing fine iron or a running cure do not: the player may press and is then told the
    // reason.
    const bool canCure = !offer.armies.empty() && !isAsked(soldierCure);
    ui.m_healthBtn->setEnabled(canCure);
    ui.m_instantBtn->setEnabled(canCure);
  }

  void choose(bool all) {
    chooseAllForCure(all);
    refresh();
  }
  // The direction depends on the offer in view: if it already covers everyone, the choice is
  // cleared, otherwise everyone is chosen. A partial choice therefore becomes a full one first.
  void chooseAllOrNobody() { choose(!offer.isForAll); }

  /// Tells the player what stands in the way, if anything does.
  bool canBegin() {
    // A running cure is reported before missing fine iron, so the player is not sent to get items
    // for a cure that could not start yet.
    if (isCureRunning()) {
      flyText(getLang("102152"));
      return false;
    }
    if (offer.lacksItems) {
      const Value dialog = YesNoDialog::show(
          getLang("5000090"), [] { openItemSource(fineIronItem); }, 0);
      if (dialog) dialog.call("setYesButtonTitle", getLang("105086"));
      return false;
    }
    // This case is refused without a message, as the buttons are already off for it.
    return !offer.armies.empty() && !isAsked(soldierCure);
  }

  void cure() {
    showOffer();
    if (!canBegin()) return;
    // With nothing lacking there is no question to ask, and the cure goes out without gold.
    if (offer.lacks.isCovered()) return send(CURE_WITH_NONE);
    // The offer is copied into the callback because showOffer replaces the member. If the copy no
    // longer holds when the player agrees, cure starts over and, if something is still lacking,
    // asks again with the present figures. The obstacles are also checked a second time, as a cure
    // may have begun in the meantime.
    askToCover(offer.lacks, "", getLang("5000077"), whileAlive([this, agreed = offer] {
                 showOffer();
                 if (!agreed.stands()) return cure();
                 if (!canBegin()) return;
                 send(CURE_WITH_RES_GOLD);
                 // Has to follow the send: clearing the choice also replaces the offer, and the
                 // command takes its armies from there.
                 choose(false);
               }));
  }

  /// When it has become dearer than it was shown, the player sees the new price first.
  void cureAtOnce() {
    // Tested before showOffer overwrites the offer that the player saw. If it no longer holds,
    // this press only updates the figures and the next one can buy.
    const bool stands = offer.stands();
    showOffer();
    if (!stands || !canBegin()) return;
    if (canPay(offer.gold)) send(CURE_WITH_TIME_GOLD);
  }

  void send(CureType type) const { make<Vazad6CureWeaknessCmd>(offer.armies, type)->send(); }

  struct Ui : Layout {
    Ui() : Layout("Vazad6NewArmyCureView.ccbi", {.groups = {204}}) {}
    void loaded() override {
      m_healthLabel->setString(getLang("5000077"));
      m_healInstantBtnText->setString(getLang("5000095"));
      setMaxScaleXByWidth(m_healInstantBtnText, 240);
      m_selText->setString(getLang("102145"));
      m_selectLabel->setString(getLang("102145"));
      m_noJnjureTxt->setString(getLang("5000076"));
    }
    OUTLET(Node, m_buildBG);
    OUTLET(Node, m_renderBG);
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_downNode);
    OUTLET(Label, m_troopText);
    OUTLET(Node, m_listContainer);
    CostUi food{*this, "food", "onClickFoodIcon"};
    CostUi wood{*this, "wood", "onClickWoodIcon"};
    CostUi iron{*this, "iron", "onClickIronIcon"};
    CostUi stone{*this, "stone", "onClickStoneIcon"};
    CostUi item{*this, "item", "onClickItemIcon"};
    OUTLET(Label, m_timeText);
    OUTLET(Label, m_goldText);
    OUTLET(ControlButton, m_healthBtn, "onHealthClick");
    OUTLET(Label, m_healthLabel);
    OUTLET(ControlButton, m_instantBtn, "onInstantClick");
    OUTLET(Label, m_healInstantBtnText);
    OUTLET(ControlButton, m_allBtn, "onAllClick");
    OUTLET(Label, m_selText);
    OUTLET(ControlButton, m_selectBtn, "onSelectClick");
    OUTLET(Label, m_selectLabel);
    OUTLET(Node, m_yesSprite);
    OUTLET(Label, m_noJnjureTxt);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  std::int64_t buildingKey;
  // Behind the buttons, which keep their touches to themselves.
  Ref<TapTracker> taps = add(make<TapTracker>(liftInside()), -1);
  Ref<ListView<Vazad6NewArmyCureCell, std::string>> list;
  // Filled by showOffer alone; before its first call it is an empty default.
  CureOffer offer;  ///< as it is shown
};

const RegisterScreen<Vazad6NewArmyCureView> screen{"game.Vazad6.Vazad6NewArmyCureView"};
const OpenEvent opener{"openVazad6NewArmyCureView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
