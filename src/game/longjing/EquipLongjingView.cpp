/*
 * Shows the player's dragon jade one colour at a time and handles its purchase and sale. Choosing
 * a tab leads to showPage, which reads the jade of that colour, picks the piece that a sale would
 * take and builds the cells anew. A tap on a cell opens either the details of an owned piece or
 * the buying window. Results come back as notifications: a sale rebuilds the page, while a
 * purchase or a change of what is worn refreshes the cells in place. The uuid in current links
 * these paths, since showPage and takePurchase set it and the selling steps check it again.
 */
#include <algorithm>

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "engine/ScrollView.h"
#include "game/hero/heroEquipment.h"
#include "game/longjing/EquipLongjingCell.h"
#include "game/longjing/LongJingBuyView.h"
#include "game/utility/guide.h"
#include "game/utility/utilityFunc.h"
#include "screen/TabBar.h"
#include "screen/WaitGuard.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/tintedTile.h"

namespace kingdom {

namespace {

constexpr const char* sellStep = "Longjing_Reset";
constexpr const char* soldNews = "equip.bag.show.des";

/// The way on which the jade of a colour stands winds down between two columns.
namespace path {
constexpr double pitch = 204;
constexpr double margin = 120;

// Place 0 has a row to itself, 1 too, and from 2 on two pieces share one: places 2 and 3 are in
// row 2, 4 and 5 in row 3.
double row(std::size_t place) { return place == 0 ? 0 : static_cast<double>(1 + place / 2); }

// An even count ends exactly one margin above the bottom: 4 pieces give 240 + 204 * 2 = 648, and
// the last, in row 2, stands at 648 - 120 - 408 = 120. An odd count keeps half a pitch more below
// its last piece: 3 give 750, with the last at 222.
double height(std::size_t count) {
  const double half = static_cast<double>(count) / 2;
  return 2 * margin + pitch * (count % 2 == 0 ? half : half + 1);
}

// The first piece stands in the middle, then the sides change after every second one: 1 and 2
// left, 3 and 4 right, 5 and 6 left.
double column(std::size_t place) {
  if (place == 0) return 320;
  return place % 4 == 0 || place % 4 == 3 ? 524 : 116;
}
}  // namespace path

/// The player's dragon jade, a page for each colour: {"enterPage"}. It is bought for crystals and sold for them again.
class EquipLongjingView : public PopupView {
 public:
  // Pages count from 1 here and from 0 in the tab bar. A number out of range opens the nearest
  // page, so 0 leads to the first.
  explicit EquipLongjingView(const Value& arguments)
      : firstPage(std::clamp<std::int64_t>(arguments["enterPage"].integer(), 1, jadeColors)) {}

  void build() override {
    loadPack("goods_ext");
    load(ui);
    beginPanel(getLang("111652"));
    // Has to come before the list is made, which takes its size from the node that is stretched
    // here.
    fit();
    list = ui.m_infoNode->add(make<ScrollView>(ui.m_infoNode->getContentSize()));
    taps = add(make<TapTracker>(liftInside()));
    buildPages();
    ui.m_btn->setTitle(getLang("111732"));
    ui.m_btn.on([this] { askToSell(); });
    ui.m_helpBtn.on([] { host("FaqHelper").call("showSingleFAQ", "45214"); });
    // A sale changes which pieces are owned and which one comes next, so the whole page is built
    // again, and the list returns to its top.
    observe(soldNews, [this](const Value&) { showPage(); });
    observe("msg.buy.longjing", [this](const Value& equipId) { takePurchase(equipId.integer()); });
    for (const char* news : {MSG_EQUIP_PUT_ON, MSG_EQUIP_TAKE_OFF})
      observe(news, [this](const Value&) { refreshCells(); });
  }

  // Asking for the button has an effect: the next tap on it finishes the guide's step and sells
  // nothing.
  Ref<Node> getGuideNode(const std::string& key) override {
    if (key != sellStep) return nullptr;
    isGuided = true;
    return ui.m_btn;
  }

 protected:
  /// Who has looked at a piece comes back to where it stands.
  void onEnter() override {
    // On the first entry no tab is chosen yet. Choosing one draws the page through pages.changed,
    // so there is no offset to keep.
    if (pages.getChosen() < 0) return pages.choose(static_cast<int>(firstPage - 1));
    // Read before showPage, because placeCells scrolls back to the top.
    const Point place = list->getContentOffset();
    showPage();
    list->setContentOffset(place);
  }
  void onExit() override { host("UIComponent").call("showEquipOrBagBtn", 0); }

 private:
  void fit() {
    const double extra = getExtendHeight();
    changeBGHeight(ui.m_buildBG);
    growDown(*ui.m_infoNode);
    ui.m_parNode->setPositionY(ui.m_parNode->getPositionY() + extra / 2);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
  }

  void buildPages() {
    // The titles have consecutive text ids, 111734 for the first colour, 111735 for the second and
    // so on.
    constexpr int firstTitle = 111734;
    for (std::size_t i = 0; i < jadeColors; ++i) {
      ui.pages[i]->setTitle(getLang(std::to_string(firstTitle + i)));
      pages.add(ui.pages[i]);
    }
    pages.changed = [this](int) { showPage(); };
    // In a mirrored layout the outer tabs trade places, first with last and second with last but
    // one. Only the positions change: a button keeps its index, from which color() is reckoned.
    if (!isMirrored()) return;
    for (const std::size_t i : {0, 1}) {
      Node& left = *ui.pages[i]->getParent();
      Node& right = *ui.pages[jadeColors - 1 - i]->getParent();
      const Point place = left.getPosition();
      left.setPosition(right.getPosition());
      right.setPosition(place);
    }
  }

  // The page of a colour

  int color() const { return pages.getChosen() + 1; }

  void showPage() {
    auto jade = jadeOfColor(color());
    current.clear();
    // Runs before the sorting, so the piece to sell is the first owned one in the order of
    // jadeOfColor, not the one with the lowest level. When none is owned, current stays empty and
    // the button is off.
    for (const auto& each : jade) {
      if (current.empty()) current = each.uuid();
    }
    ui.m_btn->setEnabled(!current.empty());
    // Stable, so pieces with the same level keep the order in which they were found.
    std::ranges::stable_sort(jade, {}, &DragonJade::limitLevel);
    showGround();
    placeCells(jade);
  }

  void showGround() {
    // The strip begins 500 below the node's origin and is longer by as much: on a screen 1000 high
    // it is 1500 long and still ends at 1000.
    constexpr double start = -500;
    const JadeLook& look = jadeLook(color());
    ui.m_bgNode->removeAllChildren();
    ui.m_bgNode->add(createTintedStrip(look.hue, engine().getScreenSize().height - start, look.saturation))
        ->setPositionY(start);
    ui.m_parNode->removeAllChildren();
    const double extra = getExtendHeight();
    for (const int spark : {1, 2})
      addParticles(*ui.m_parNode, "SkillBG_G_", spark, spark, {.start = ParticleSystem::Tint{look.sparks}})
          ->setPositionY(spark == 1 ? -extra / 2 : extra / 2);
  }

  void placeCells(const std::vector<DragonJade>& jade) {
    const double height = path::height(jade.size());
    // The tap handlers hold plain pointers to the cells, so the areas must be dropped whenever the
    // cells are.
    cells.clear();
    taps->clearAreas();
    list->getContainer()->removeAllChildren();
    for (std::size_t i = 0; i < jade.size(); ++i) {
      const auto cell = make<EquipLongjingCell>(jade[i], i, i + 1 == jade.size());
      // A cell without a touch area is left out, but its place stays counted: the pieces after it
      // don't move up, and the way has a gap there.
      if (!cell->getTouchArea()) continue;
      // Heights count upwards, so the first piece gets the greatest: with 3 pieces, 750 high, the
      // places stand at 630, 426 and 222.
      cell->setPosition(path::column(i), height - path::margin - path::pitch * path::row(i));
      list->getContainer()->addChild(cell);
      cells.push_back(cell);
      taps->addArea(
          cell->getTouchArea(), [this, cell = cell.get()] { open(*cell); }, ui.m_infoNode);
    }
    list->setScrollSize({list->getViewSize().width, height});
    // The smallest offset shows the upper end of the container, where the way begins.
    list->setContentOffset(list->minContainerOffset());
  }

  void refreshCells() {
    for (const auto& cell : cells) cell->refresh();
  }

  // Buying and looking at it

  void open(EquipLongjingCell& cell) {
    const DragonJade& jade = cell.getJade();
    // Asked at the moment of the tap, so a cell drawn before the purchase leads to the details
    // afterwards.
    const std::string uuid = jade.uuid();
    if (uuid.empty()) return offer(cell);
    cell.setNew(false);
    openHostScreen("EquipInfoView", {{"equipUUid", uuid}});
  }

  // A locked piece is offered as well; the window then names what is needed and switches its
  // button off.
  static void offer(const EquipLongjingCell& cell) {
    const DragonJade& jade = cell.getJade();
    const auto tool = getToolInfo(jade.toolId);
    if (!tool) return;
    openBuyWindow({.id = jade.toolId,
                   .icon = itemPicture(jade.itemId).name,
                   .title = tool->name + "   " + getLang("102203") + " " + std::to_string(jade.limitLevel),
                   .description = tool->des,
                   .color = jade.color,
                   .price = {WorldResourceType::LongJing, jade.price},
                   .from = cell.getPicturePlace(),
                   .equipId = jade.equipId},
                  [toolId = jade.toolId] {
                    // The id is captured by value, because the cell may be gone by the time the
                    // player agrees.
                    host("ToolController")
                        .call("getInstance")
                        .call("buyLongJingEquip", wholeNumber(toolId), 1, Value(), 0, false, true, "");
                    sendAdjustStatistic("BuyDragonShard", {{"itemId", toolId}, {"amount", 1}});
                  });
  }

  // Comes with the equipId of what was bought. The "buy.confirm.ok" posted here is what the buying
  // window waits for, and it goes out when a cell of the page shown has that equipId.
  void takePurchase(std::int64_t equipId) {
    refreshCells();
    for (const auto& cell : cells) {
      if (cell->getJade().equipId != equipId) continue;
      current = cell->getJade().uuid();
      ui.m_btn->setEnabled(true);
      cell->setNew(true);
      CCSafeNotificationCenter::postNotification("buy.confirm.ok");
    }
  }

  // Selling

  void askToSell() {
    if (std::exchange(isGuided, false)) return finishGuideStep(sellStep);
    if (current.empty() || isAsked(current)) return;
    // Selling stops with a hint while the player wears a piece of this page's colour. One of
    // another colour doesn't matter.
    if (const std::string worn = wornJade(); !worn.empty()) {
      const Value piece = host("EquipmentController").call("getInstance").call("getMyEquipInfoByUuid", worn);
      if (!piece) return;
      if (piece.call("getColor").integer() == color()) {
        const std::string name = host("CCCommonUtilsForLua").call("getColorName", color()).text();
        return hint(getLang("111741", name, getLang(piece.call("getName"))));
      }
    }
    // Each kind counts with its price times the number owned: two at 100 and one at 300 make 500.
    // Kinds the player lacks add nothing.
    std::int64_t total = 0;
    for (const auto& cell : cells) total += cell->getJade().countOwned() * cell->getJade().price;
    // A piece that has come while the player was asked would be sold instead.
    YesNoDialog::show(getLang("111733", total),
                      whileAlive([this, asked = current] { asked == current ? sell() : askToSell(); }));
  }

  void sell() {
    // Asked again, since a sale of the same piece may have begun while the dialog was open.
    if (isAsked(current)) return;
    wait.begin(*ui.m_btn);
    askGame(
        {.thing = current, .news = {soldNews}},
        [sold = current] { host("EquipmentController").call("getInstance").call("startSellLongEquipment", sold); },
        whileAlive([this] { wait.end(); }));
    // Counted when the sale is requested, without waiting for its outcome.
    sendAdjustStatistic("SellDragonShard", {{"dsId", current}, {"page", color()}});
  }

  struct Ui : Layout {
    Ui() : Layout("EquipLongjingView_Lua.ccbi", {.viewType = 10, .groups = {11}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_parNode);
    OUTLET(Node, m_infoNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_buildBG);
    OUTLET(ControlButton, m_btn, m_bottomNode, "onOkBtnClick");
    Outlet<ControlButton> pages[jadeColors] = {{*this, "m_color1Btn", "onClickSite1Btn"},
                                               {*this, "m_color2Btn", "onClickSite2Btn"},
                                               {*this, "m_color3Btn", "onClickSite3Btn"},
                                               {*this, "m_color4Btn", "onClickSite4Btn"},
                                               {*this, "m_color5Btn", "onClickSite5Btn"}};
    OUTLET(ControlButton, m_helpBtn, "onClickHelpBtn");
  } ui;
  const std::int64_t firstPage;
  TabBar pages;
  Ref<ScrollView> list;
  Ref<TapTracker> taps;
  // The cells of the page shown, in the order of their places. placeCells replaces them together
  // with the list's children and the tap areas.
  std::vector<Ref<EquipLongjingCell>> cells;
  std::string current;    ///< the uuid of what a sale takes: the first that the player has, or what was just bought
  bool isGuided = false;  ///< the game's guide points at the button that sells
  WaitGuard wait;
};

const RegisterScreen<EquipLongjingView> screen{"game.longjing.EquipLongjingView"};

// Lets the host open the page by an event, with the event's data as the screen's arguments. It is
// enough that "useAnim" is present; its value isn't read.
const HostEvent opener{"open_EquipLongjingView", [](Value& data, const std::string&) {
                         const auto view = createScreen(screen.path, data);
                         if (!view) return;
                         if (data.has("useAnim")) {
                           PopupViewController::addPopupInView(view, true, true);
                         } else {
                           PopupViewController::addPopupInView(view);
                         }
                       }};

}  // namespace

}  // namespace kingdom
