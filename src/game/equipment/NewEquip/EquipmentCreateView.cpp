/*
 * Runs the forge screen for one piece. A ForgeOrder holds what is put in, while picker, qualities
 * and progress each draw their part on the shared layout. A tap opens a slot in the picker; the
 * choice comes back as a notification, goes into the order and makes showOrder() redraw from it.
 * draw() opens the panel that takes the request. "equip.create.end", or a return to this screen,
 * leads through progress.follow() to begin(), and progress.ended leads to end(), which fills the
 * slots anew.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/controller/EquipmentController.h"
#include "game/equipment/NewEquip/ForgeLayout.h"
#include "game/equipment/NewEquip/ForgeOrder.h"
#include "game/equipment/NewEquip/ForgePicker.h"
#include "game/equipment/NewEquip/ForgeProgress.h"
#include "game/equipment/NewEquip/ForgeQualities.h"
#include "game/hero/heroEquipment.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/soundConst.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/placing.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Forges one piece of equipment: {"itemId"}, in any of its qualities. The player chooses what goes into it, sees what
/// may come out, and draws it. While the forge works on the piece, the screen tells how long that takes.
class EquipmentCreateView : public PopupView {
 public:
  explicit EquipmentCreateView(const Value& arguments) : wanted(arguments["itemId"].integer()) {}

  void build() override {
    const auto bonus = readForgeBonus();
    auto piece = bonus ? readForgePiece(wanted, *bonus) : std::nullopt;
    // Without a bonus or a piece build() ends before the layout loads, so the code below can count
    // on a real piece in the order.
    if (!piece) return giveUp();
    load(ui);
    order = ForgeOrder(std::move(*piece));
    registerTouchFuncs();
    beginPanel();
    enlargeOnTablet({ui.nodeccb});
    for (const int kind : {CCLoadSpriteType_GOODS, CCLoadSpriteType_EQUIP})
      host("CCLoadSprite").call("loadDynamicResourceByType", kind);
    // Taken from the layout before any slot turns red, so that a count can get its first colour
    // back.
    plainCount = ui.materials[0].count->getColor();
    picker.build();
    qualities.build(order.getPiece());
    showPiece();
    wire();

    // The slots stay empty while the forge works on what was put in before.
    const bool isBusy = progress.follow(order.getPiece().group());
    const Value used = host("EquipmentController").call("getInstance").getProperty("m_curCreateCost");
    // Only a busy forge with a cost text leaves the slots empty; if it is busy but that text is
    // empty, they are filled as usual.
    if (!isBusy || used.text().empty()) order.chooseMaterials();
    showOrder();
    progress.tick();
  }

  /// Closes what is open beside the finger.
  bool onTouchBegan(Point point) override {
    // With the picker open the touch goes no further: beside the list it closes the picker through
    // showOrder(), and false means that no onTouchEnded() follows, so the same tap can't open
    // another slot.
    if (picker.isOpen()) {
      if (!ui.m_infoList->containsWorldPoint(point)) showOrder();
      return false;
    }
    if (!ui.m_degBg->containsWorldPoint(point) && !ui.m_multTouchSprite->containsWorldPoint(point))
      qualities.hideAttributes();
    return true;
  }

  void onTouchEnded(Point point) override {
    const auto isOn = [&](const Node& area) { return area.containsWorldPoint(point); };
    // Zero until chooseMaterials() has run, as when the screen opens on a working forge; the
    // material slots, the stone and the rate then don't react.
    const std::size_t materials = order.getMaterials().getSlots().size();
    if (isOn(*ui.m_resEquipBG) && order.getPiece().takesEquipment()) return openSlot(ForgeOrder::equipmentSlot);
    for (std::size_t i = 0; i < materials; ++i) {
      if (isOn(*ui.materials[i].area)) return openSlot(static_cast<int>(i));
    }
    if (isOn(*ui.m_addBlackSprite) && materials > 0) return openStones();
    if (isOn(*ui.m_multTouchSprite) && materials > 0 && !order.getPiece().hasFixedRate) return changeRate();
    const auto quality = qualities.at(point);
    if (!quality || !ui.m_percentNode->isVisible()) return;
    playSound("ui_jewel");
    qualities.choose(*quality);
    // The bar is in view without a ready order only while the forge works; the choice then stands,
    // but its attributes are hidden.
    if (!order.isReady()) qualities.hideAttributes();
  }

 protected:
  void onEnter() override {
    host("UIComponent").call("showEquipOrBagBtn", 1);
    // onExit() took the stone out of its slot, so it goes back first, if the player still has one
    // to spare.
    order.keepStone();
    showStone();
    // The forge may have started while this screen was away. If so, begin() takes over; if not,
    // whatever was lost or put on meanwhile leaves its slot.
    if (!progress.isRunning()) {
      if (progress.follow(order.getPiece().group())) {
        begin();
      } else {
        order.keepOwned();
        showOrder();
      }
    }
    showCost();
  }

  /// Other screens find no stone in the slot; this one puts it back when it returns.
  void onExit() override {
    host("UIComponent").call("showEquipOrBagBtn", 0);
    EquipmentController::getInstance().stones.empty(order.getPiece().group());
  }

 private:
  void wire() {
    ui.m_addResBtn.on([] { openPanel("game.CommonPopup.UseResToolView", {{"resType", WorldResourceType::Silver}}); });
    ui.m_equipCrtBtn.on([this] { draw(); });
    for (const char* news : {"msg_suit_stone_put_on", "msg_suit_stone_take_off"})
      observe(news, [this](const Value&) { changeStone(); });
    observe("change.mate.sel", [this](const Value& chosen) {
      if (order.put(opened, chosen.text())) showChoice();
    });
    observe("change.paper.sel", [this](const Value& chosen) {
      if (order.putDrawings(opened, chosen["id"].text(), chosen["num"].integer())) showChoice();
    });
    for (const char* news : {MSG_TOOL_CHANGE, MSG_EQUIP_PUT_ON, MSG_EQUIP_TAKE_OFF})
      observe(news, [this](const Value&) { keepOwned(); });
    observe(MSG_CITY_RESOURCES_UPDATE, [this](const Value&) { showCost(); });
    // The button is off while a forge request awaits its answer, so that no second order starts
    // meanwhile.
    refreshOn({askedNews}, [this] { ui.m_equipCrtBtn->setEnabled(!isAsked(forgeRequest)); });
    observe("equip.create.end", [this](const Value&) {
      // follow() comes first, as begin() asks isRunning() to choose between a forge at work and
      // one with nothing to wait for.
      progress.follow(order.getPiece().group());
      begin();
    });
    every(1, [this] { progress.tick(); });
    progress.ended = [this] { end(); };
  }

  // What is made

  void showPiece() {
    const ForgePiece& piece = order.getPiece();
    setTitleName(getLang(piece.isReform ? "221028" : "119012"));
    ui.m_nameLabel->setString(piece.name + " " + getLang("102203") + " " + std::to_string(piece.level));
    const std::string icon = iconById(std::to_string(piece.id));
    showIcon(*ui.m_newEIconNode, {{Picture(icon, CCLoadSpriteType_EQUIP), 130}});
    ui.m_timeLabel->setString(CC_SECTOA(static_cast<double>(piece.seconds)));
    ui.m_errorLabel->setString(getLang("119020"));
    ui.m_speedMsgLabel->setString(getLang("104903"));
    ui.m_forgeInnerNode1->setVisible(false);
    if (!piece.resource) return;
    const std::string resource = resourceIcon(*piece.resource);
    showIcon(*ui.m_resIconNode, {{Picture(resource, CCLoadSpriteType_RESOURCE), 48}});
  }

  bool isAffordable() const {
    const ForgePiece& piece = order.getPiece();
    return !piece.resource || static_cast<double>(ownedResource(*piece.resource)) >= piece.cost;
  }

  void showCost() {
    const ForgePiece& piece = order.getPiece();
    if (!piece.resource) return;
    ui.m_resNumLabel->setString(CC_CMDITOA(ownedResource(*piece.resource)));
    ui.m_resNumLabel->setColor(isAffordable() ? Color{193, 162, 110} : colors::red);
    ui.m_costLabel->setString("/" + CC_CMDITOA(piece.cost));
    // The cost is placed by the amount and the add button by the cost, so the texts must be set
    // first and this order kept.
    putBehind(*ui.m_costLabel, *ui.m_resNumLabel);
    putBehind(*ui.m_addResNode, *ui.m_costLabel);
  }

  // What goes into it

  void showOrder() {
    // Closes the picker even after a choice in it; callers that want it to stay refresh it
    // afterwards.
    picker.close();
    for (std::size_t i = 0; i < order.getMaterials().getSlots().size(); ++i) showSlot(i);
    ui.m_doubleLabel->setString(std::to_string(order.getMaterials().getRate()) + "x");
    ui.m_noEquip->setVisible(!order.getPiece().takesEquipment());
    ui.m_equipAddSpr->setVisible(order.getPiece().takesEquipment());
    ui.m_resEIconNode->removeAllChildren();
    if (const auto equipment = getEquipment(order.getEquipment()))
      showEquipmentIcon(*ui.m_resEIconNode, *equipment, 75);
    qualities.show(order.isReady() ? std::optional(order.chances()) : std::nullopt, order.getMaterials().getRate());
    showState();
  }

  void showSlot(std::size_t index) {
    constexpr double side = 60;
    const auto& place = ui.materials[index];
    const auto& slot = order.getMaterials().getSlots()[index];
    place.empty->setVisible(false);
    place.count->setString(std::to_string(slot.count) + "/" + std::to_string(order.getMaterials().need(index)));
    // Item 0 marks a slot without a material: its count turns red, and the needed material shows
    // grey at opacity 180 of 255.
    place.count->setColor(slot.item != 0 ? plainCount : colors::red);
    if (slot.item != 0) return showMaterial(*place.icon, std::to_string(slot.item), side);
    showIcon(*place.icon, {{itemPicture(std::to_string(slot.material.id)), side}});
    for (const auto& picture : place.icon->getChildren()) {
      CCCommonUtilsForLua::setSpriteGray(picture, true);
      picture->setOpacity(180);
    }
    if (const auto hint = isForgeBeginner() ? CCLoadSprite::createSprite("icon_hospital.png") : nullptr)
      place.icon->addChild(hint);
  }

  void showState() {
    // Work wins over readiness: a running forge shows its bar and hides the cost even if the slots
    // are full. An idle one shows the button when the order is ready, and the error text while
    // something is missing.
    const bool isRunning = progress.isRunning();
    const bool isReady = order.isReady();
    ui.m_costNode->setVisible(isReady && !isRunning && order.getPiece().resource);
    ui.m_percentNode->setVisible(isReady || isRunning);
    ui.m_equipCrtBtn->setVisible(isReady || isRunning);
    ui.m_equipCrtBtn->setTitle(isRunning ? "" : getLang("119006"));
    ui.m_btnMsgLabel->setString(isRunning ? getLang("104903") : "");
    ui.m_errorLabel->setVisible(!isReady && !isRunning);
    for (const auto* node : {&ui.m_infoNode, &ui.m_speedNode, &ui.m_barNode}) (*node)->setVisible(isRunning);
  }

  void showStone() {
    ui.m_iconBlackNode->removeAllChildren();
    if (!order.getStone().empty()) showIcon(*ui.m_iconBlackNode, {{itemPicture(order.getStone()), 75}});
  }

  // The player's choices

  /// What he no longer has, or wears now, leaves its slot.
  void keepOwned() {
    if (progress.isRunning()) return;
    // Must be read first, because showOrder() closes the picker. One that was open then gets the
    // new candidates for the same slot.
    const bool isChoosing = picker.isOpen();
    if (order.keepOwned()) showOrder();
    if (isChoosing) picker.refresh(order.offer(opened).candidates);
  }

  void openSlot(int slot) {
    playSound(Music_Sfx_click_button);
    if (progress.isRunning()) return;
    // Remembered for the news that brings the choice, which doesn't name its slot.
    opened = slot;
    const bool isEquipment = slot == ForgeOrder::equipmentSlot;
    picker.open(isEquipment ? *ui.m_resEquipBG : *ui.materials[static_cast<std::size_t>(slot)].area, order.offer(slot));
  }

  /// The panel stays open while something is missing.
  void showChoice() {
    playSound("ui_putonequipment");
    fly();
    showOrder();
    if (!order.isReady()) picker.refresh(order.offer(opened).candidates);
  }

  /// What was chosen flies to its slot; tablets do without.
  void fly() {
    constexpr double side = 80;
    if (CCCommonUtilsForLua::isIosAndroidPad()) return;
    Node& flight = *ui.m_flyNode;
    if (opened == ForgeOrder::equipmentSlot) {
      const auto piece = getEquipment(order.getEquipment());
      if (!piece) return;
      showEquipmentIcon(flight, *piece, side);
    } else {
      const auto& slot = order.getMaterials().getSlots()[static_cast<std::size_t>(opened)];
      showMaterial(flight, std::to_string(slot.item), side);
    }
    // Without this, a second choice within 0.3 seconds would lose its picture when the first
    // flight's last step empties the node.
    flight.stopAllActions();
    flight.setPosition({});
    flight.runAction(sequence({moveTo(0.3, ui.m_arrowSpr->getPosition() + Point{0, 40}),
                               callFunc([&flight] { flight.removeAllChildren(); })}));
  }

  void changeRate() {
    // This also chooses the materials anew for the new rate, so what the player had picked by hand
    // is replaced.
    order.changeRate();
    showOrder();
  }

  void openStones() {
    // The window takes its height from this node: at y 299.6 it gets 299 + 40 = 339.
    const double height = std::floor(ui.m_pNode4->convertToWorldSpace({}).y) + 40;
    openWindow("game.equipment.StoneSelectView", {{"groupId", order.getPiece().group()}, {"posy", height}});
  }

  void changeStone() {
    order.readStone();
    playSound("ui_putonequipment");
    showStone();
    showOrder();
  }

  // The forge

  void draw() {
    // Drops what the player has lost or put on, so that the checks below and the request speak of
    // things that he can still use.
    keepOwned();
    if (!progress.isRunning() && order.isReady() && isAffordable())
      openPanel("game.equipment.NewEquip.NewEquipDrawView", order.request());
  }

  /// What the player put in stays in view until the piece is done.
  void begin() {
    progress.showSparks();
    playSound("ui_blacksmith");
    showCost();
    // A running forge keeps showing what went in. If nothing runs, the slots lose at once what the
    // player no longer has.
    if (progress.isRunning()) {
      picker.close();
      showState();
      progress.tick();
    } else {
      order.keepOwned();
      showOrder();
    }
  }

  void end() {
    // Spent materials are replaced from what is left, and the stone goes back only if the player
    // has another one like it; otherwise its slot empties.
    order.chooseMaterials();
    order.keepStone();
    showStone();
    showOrder();
    progress.showBurst();
  }

  ForgeLayout ui;
  const std::int64_t wanted;
  ForgeOrder order;
  int opened = ForgeOrder::equipmentSlot;  ///< the slot that the player chooses for
  ForgePicker picker{ui};
  ForgeQualities qualities{ui};
  ForgeProgress progress{ui};
  Color plainCount;
};

const RegisterScreen<EquipmentCreateView> screen{"game.equipment.NewEquip.EquipmentCreateView"};

}  // namespace

}  // namespace kingdom
