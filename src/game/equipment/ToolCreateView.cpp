/*
 * Runs the workshop screen, where a finger takes a material from the shelf and drops it. press()
 * starts the drag, moveDrag() previews the target, and lift() hands the material to drop(), which
 * begins it if the making place is free and otherwise sends it to the waiting cells. Answers lead
 * back to showQueue(), which draws the queue as it really is. A request from another screen is
 * kept as an errand, which offers the material for gold and reopens that screen when this one is
 * cleaned up.
 */
#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/equipment/WorkshopDrag.h"
#include "game/equipment/WorkshopErrand.h"
#include "game/equipment/WorkshopOrders.h"
#include "game/equipment/WorkshopPlace.h"
#include "game/equipment/WorkshopRow.h"
#include "game/equipment/WorkshopShelf.h"
#include "screen/AnimatedLayout.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

bool isOn(const Node& node, Point point) { return node.containsWorldPoint(point); }

/// The workshop, where the player drags materials onto the making place or into the cells that wait for it.
class ToolCreateView : public PopupView {
 public:
  void build() override {
    if (workshopBuilding() == 0) return giveUp();
    load(ui);
    beginPanel();
    call("setModelLayerOpacity", Arguments::of(0));
    setContentSize(engine().getScreenSize());
    addBackground();
    // Only an errand has something to buy. run() shows this node again, and tap() takes a touch on
    // it as buying, while the button itself stays hidden.
    ui.m_buyTouchNode->setVisible(false);
    ui.m_buyBtn->setVisible(false);
    ui.drag.hide();
    addRow();
    addColorSwitch();
    ui.m_boxBtn.on([this] { openBag(); });
    ui.m_buyBtn.on([this] { buy(); });
    // Creates the order book, whose observer books the payment for an unlocked cell, even if no
    // order has been given yet.
    hearWorkshopAnswers();
    observe("mateTool.create.end", [this](const Value&) { showQueue(); });
    observe("updateLockCell", [this](const Value&) { row->show(readWorkshopQueue()); });
    observe("setViewByMate", [this](const Value& id) {
      if (const auto material = findWorkshopMaterial(id.text())) run(errandForMaterial(*material));
    });
    observe("setViewByEquip", [this](const Value& asked) {
      const auto material = findWorkshopMaterial(asked["itemId"].text());
      if (material) run(errandForEquipment(*material, std::to_string(asked["equipId"].integer())));
    });
    every(1, [this] { ui.making.tick(); });
    addFingers();
  }

 protected:
  /// The queue may have changed while the screen was covered.
  void onEnter() override {
    if (isClosing) return;  // the end of that has only been put off
    showQueue();
    ui.playThen("FadeIn", [this] { ui.making.invite(); });
    auto& defaults = engine().defaults;
    constexpr const char* opened = "firstOpenToolCreateView";
    constexpr const char* guide = "3120100";
    if (!defaults.getStringForKey(opened).empty()) return;
    // Set before the guide starts, so that every later entry returns at the check above.
    defaults.setStringForKey(opened, guide);
    host("GuideController").call("share").call("setGuide", guide);
  }

  void onCleanup() override {
    sharedData().setProperty("isBind", false);
    // Going back waits for the cleanup, so it happens whichever way the screen was closed.
    if (errand) errand->goBack();
  }

 private:
  // The look

  void addBackground() {
    const auto ground = CCLoadSprite::createSprite("arcdlg.png");
    if (!ground) return;
    const Size screen = engine().getScreenSize();
    ground->setRotation(90);
    // Grows with the height of the screen: 960 gives a scale of 6, 1280 gives 8.
    ground->setScale(6 * screen.height / 960);
    ground->setPosition(screen.width / 2, screen.height / 2);
    addChild(ground, -1);
  }

  void addRow() {
    constexpr double lowest = 70;
    // Moves the row down by a quarter of the extra height, but by 70 at most: 200 extra give 50,
    // 400 give 70 and not 100.
    ui.m_queueNode->setPositionY(ui.m_queueNode->getPositionY() - std::min(getExtendHeight() / 4, lowest));
    const int cells = countWorkshopCells();
    row = ui.m_waitScrollNode->add(
        make<WorkshopRow>(ui.m_waitScrollNode->getContentSize(), cells, readWorkshopQueue().isVip));
    row->cancelled = takeOutMaterial;
    row->setScrollHandler([this] { moveSlideBar(); });
    if (cells == ordinaryCells) ui.m_SlideNode->setVisible(false);
  }

  void moveSlideBar() {
    constexpr double margin = 3;
    const double window = row->getViewSize().width;
    // The offset runs from 0 to minus the hidden width, so part goes from 0 to 1. A window of 500,
    // a content of 800 and an offset of -150 give 0.5. With a bar of 97 the room is 400, and the
    // bar stands at 203.
    const double part = ratio(-row->getContentOffset().x, row->getScrollSize().width - window);
    const double room = window - ui.m_SprSlideBar->getContentSize().width - margin;
    ui.m_SprSlideBar->setPositionX(room * part + margin);
  }

  void addColorSwitch() {
    const bool isOpen = isFunOpenByKey("Material_workshop");
    ui.m_tipBtn->setVisible(isOpen);
    ui.shelf.getSign()->setVisible(isOpen);
    isOpen ? ui.shelf.open() : ui.shelf.show(0);
    ui.m_tipBtn.on([this] {
      // The button rests this long, so that a second tap can't turn the shelf again meanwhile.
      constexpr double pause = 1.9;
      ui.shelf.turn();
      ui.m_tipBtn->setEnabled(false);
      after(pause, [this] { ui.m_tipBtn->setEnabled(true); });
    });
  }

  // The queue

  void showQueue() {
    ui.making.refresh();
    // The redraw wipes the previewed cell. If the note of it stayed, preview() would take the same
    // cell for already drawn and skip it.
    previewed.reset();
    row->show(readWorkshopQueue());
  }

  // Fingers

  void addFingers() {
    const auto fingers = add(make<FingerLayer>(), 1);
    fingers->pressed = [this](Point point) { return press(point); };
    fingers->moved = [this](Point point) { moveDrag(point); };
    fingers->lifted = [this](Point point) { lift(point); };
    fingers->lost = [this] {
      // A lost touch is no drop, so the empty target takes the preview away before the drag ends.
      if (ui.drag.isOn()) preview({});
      endDrag();
    };
  }

  bool press(Point point) {
    // A second finger is refused while the first one drags a material.
    if (ui.drag.isOn()) return false;
    pressed = point;
    if (const auto place = ui.shelf.at(point)) {
      previewed.reset();  // its cell may still show the last drop
      using Side = WorkshopDrag::TipSide;
      // The tip opens away from the near edge: to the right for the first half of the shelf, else
      // to the left.
      ui.drag.start(place->slot, place->material, place->isInFirstHalf ? Side::Right : Side::Left);
      return true;
    }
    // A refused touch sends no further moves and no lift, so a finger on these buttons can't reach
    // tap() and close the screen.
    return !isOn(*ui.shelf.getSign(), point) && !isOn(*ui.m_tipBtn, point) && !row->isOnButton(point);
  }

  /// What lies below a finger that drags a material: the making place, or a cell of the row.
  struct Target {
    bool isHit = false;
    std::optional<int> cell;
  };
  Target targetAt(Point point) const {
    // The area of the queue goes first. Inside it only a cell is a hit, and a gap between cells is
    // not. A hit without a cell therefore means the making place, unless cellAt() found one.
    if (!isOn(*ui.m_queueNode, point)) return {isOn(*ui.m_make2Node, point), {}};
    const auto cell = row->cellAt(point);
    return {cell.has_value(), cell};
  }

  void moveDrag(Point point) {
    if (!ui.drag.isOn()) return;
    ui.drag.moveTo(point);
    preview(targetAt(point));
  }

  void lift(Point point) {
    if (!ui.drag.isOn()) {
      ui.making.stopShadow();
      return tap(point);
    }
    // The finger may be lifted somewhere other than at its last move, so the preview is brought up
    // to date, and a lift beside all targets clears it.
    moveDrag(point);
    const WorkshopMaterial material = ui.drag.getMaterial();
    // The drag is over before drop(), because an order that ends at once redraws the row within
    // that call.
    endDrag();
    if (const Target target = targetAt(point); target.isHit) drop(material, target.cell);
  }

  void endDrag() {
    ui.drag.end();
    ui.making.stopShadow();
  }

  // The tests go from the making place over the button and the buying area to the cells, and the
  // first match wins. The screen closes only if none matches and the finger neither began nor
  // ended on the row.
  void tap(Point point) {
    if (isOn(*ui.m_makeNode, pressed) && isOn(*ui.m_makeNode, point)) return ui.making.askToHurry();
    if (isOn(*ui.making.getArea(), point)) {
      if (isOn(*ui.m_makeNode, point)) ui.making.askToHurry();
      return;
    }
    if (isOn(*ui.m_boxBtn, point)) return;
    if (ui.m_buyTouchNode->isVisible() && isOn(*ui.m_buyTouchNode, point)) return buy();
    if (const auto cell = row->cellAt(point)) {
      constexpr double slip = 10;
      const Point way = point - pressed;
      // Scrolling the row also ends on a cell, so only a short way is a tap: (6, 7) is about 9.2
      // long and passes, (6, 8) is exactly 10 and doesn't.
      if (std::hypot(way.x, way.y) < slip) tapCell(*cell);
      return;
    }
    if (!isOn(*ui.m_waitScrollNode, point) && !isOn(*ui.m_waitScrollNode, pressed)) close();
  }

  void close(std::function<void()> next = [] {}) {
    // Only the first call gets through. Later ones are dropped together with their next, so the
    // screen fades and closes once.
    if (std::exchange(isClosing, true)) return;
    ui.playThen("FadeOut", [this, next = std::move(next)] { closeThen(next); });
  }

  void openBag() {
    close([] { openHostScreen("EquipmentBagView", {{"isFromWorkshop", true}}); });
  }

  // What a dropped material does

  void preview(const Target& target) {
    // With a free making place the preview appears there. Otherwise it appears in the row, which
    // is redrawn only when the cell changes, since each move of the finger comes through here.
    if (!ui.making.isBusy()) return ui.making.preview(target.isHit ? &ui.drag.getMaterial() : nullptr);
    const WorkshopQueue queue = readWorkshopQueue();
    const auto cell = target.isHit ? queue.previewCell(target.cell) : std::nullopt;
    if (cell == previewed) return;
    previewed = cell;
    row->show(queue);
    if (cell) row->preview(*cell, ui.drag.getMaterial());
  }

  /// What the game refuses, or never answers, doesn't stay on the screen as if it were made.
  void drop(const WorkshopMaterial& material, std::optional<int> cell) {
    // The answer may come after the screen has gone, and then nothing is redrawn.
    const auto ended = whileAlive([this] { showQueue(); });
    ui.making.isBusy() ? addMaterial(material, cell, ended) : ui.making.begin(material, ended);
  }

  void tapCell(int cell) {
    const WorkshopQueue queue = readWorkshopQueue();
    // Cells count from 0, so those from openCells() on are locked. They open in order: with 4
    // open, a tap on cell 6 offers cell 4.
    if (cell >= queue.openCells()) return sellCell(*this, queue.openCells());
    if (cell >= ordinaryCells && !queue.isVip) YesNoDialog::show(getLang("137604"));
  }

  // A material that another screen lacks

  void run(WorkshopErrand wanted) {
    // A newer request replaces the older one, so the screen that asked last is the one to return
    // to.
    errand = std::move(wanted);
    ui.m_boxBtn->setVisible(false);
    ui.m_buyTouchNode->setVisible(true);
    constexpr double side = 80;
    const auto& material = errand->material;
    showIcon(*ui.m_buySprNode, {{qualityFrame(material.color), side}, {itemPicture(material.id), side}});
    ui.m_price->setString(std::to_string(errand->price));
    ui.shelf.show(material.color);
  }

  void buy() {
    if (errand) errand->buy(ui.m_buyBg->convertToWorldSpace({}));
  }

  struct Ui : AnimatedLayout {
    Ui() : AnimatedLayout("ToolCreateView_lua.ccbi", {.groups = {4, 11}, .controller = "ToolCreateViewOwner"}) {}
    WorkshopShelf shelf{*this};
    WorkshopDrag drag{*this};
    WorkshopPlace making{*this};
    OUTLET(Node, m_make2Node);
    OUTLET(Node, m_makeNode);
    OUTLET(Node, m_queueNode);
    OUTLET(Node, m_waitScrollNode);
    OUTLET(Node, m_SlideNode);
    OUTLET(Node, m_SprSlideBar);
    OUTLET(ControlButton, m_tipBtn, "OnTipBtnClick");
    OUTLET(ControlButton, m_boxBtn, "onBoxBtnClick");
    OUTLET(ControlButton, m_buyBtn, "onBuyBtnClick");
    OUTLET(Node, m_buyBg);
    OUTLET(Node, m_buySprNode);
    OUTLET(Label, m_price);
    OUTLET(Node, m_buyTouchNode);
  } ui;
  Ref<WorkshopRow> row;
  std::optional<int> previewed;  ///< the waiting cell that shows what a drop would do
  bool isClosing = false;
  // Where the finger went down. tap() needs it to tell a tap from a swipe and to see where a touch
  // began.
  Point pressed;
  std::optional<WorkshopErrand> errand;
};

const RegisterScreen<ToolCreateView> screen{"game.equipment.ToolCreateView"};
const OpenEvent opener{"open_ToolCreateView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
