/*
 * Shows one page of the sale at a time, either as a lucky draw or as a list of tiers with chests
 * and totals. Pressing a tab sets `page` and asks the controller for it; the notice that a page
 * has changed leads back to `showPage`, which reads the record and decides what is visible. The
 * controller, the list and the draw are made once and serve all pages. A finished purchase makes
 * the controller forget everything and ask anew.
 */
#include <set>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/LiBao/SevenDayPay/LuckyDraw.h"
#include "game/LiBao/SevenDayPay/TierCells.h"
#include "game/LiBao/SevenDayPay/TierChests.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/PopupView.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Three pages of packs that are bought day by day, some with a lucky draw. An installation has to switch the event on;
/// the panel is empty otherwise.
class SevenDayPayView : public PopupView {
 public:
  // The order matters: `fitScreen` stretches the nodes before the list takes its size from one of
  // them, and `fitWall` needs the draw for its panel scale. With the event switched off, neither
  // list nor draw is made.
  void build() override {
    if (!engine().defaults.getBoolForKey("sevenDayPay.isOpen")) return void(init());
    load(ui);
    beginPanel(MainBar::Plain);
    fitScreen();
    ui.m_titleTxt->setString(getLang("9000029"));
    ui.m_tuikuanTxt->setString(getLang("180089"));
    ui.m_midTxt->setString(getLang("180147"));
    list = ui.m_listNode1->add(make<Rows>(ui.m_listNode1->getContentSize(), SevenDayPayCell::size));
    draw = add(make<LuckyDraw>(ui, controller, "Lua_SevenDayPayNewCell.ccbi"));
    fitWall();
    for (int number = 1; number <= SevenDayPayController::pages; ++number) {
      if (hasLuckyDraw(number)) withDraw.insert(number);
      const auto& part = ui.pages[number - 1];
      // The titles have consecutive text keys: page 1 takes 9000023, page 3 takes 9000025.
      CCCommonUtilsForLua::setButtonTitle(part.tab, getLang(std::to_string(9000022 + number)));
      part.tab.on([this, number] { choose(number); });
      // The notice of any page redraws the one that is shown, so a late reply for another page
      // does not switch to it.
      observe(SevenDayPayController::pageNoticeKey + std::to_string(number), [this](const Value&) { showPage(); });
    }
    observe("SevenDayPayFinish", [this](const Value&) {
      YesNoDialog::show(getLang("E100076"));
      controller->renew(page);
    });
    showPage();
  }

 protected:
  /// Tiers may have been bought, and others opened, while another screen covered this one.
  void onEnter() override {
    // The list is null when `build` returned early. Building asks for nothing itself, so this is
    // also where the first page is requested.
    if (list) controller->get7DayInfoByPage(page, true);
  }

 private:
  using Rows = ListView<SevenDayPayCell, TierPair>;

  void fitScreen() {
    setContentSize(engine().getScreenSize());
    if (CCCommonUtilsForLua::isIosAndroidPad()) return centrePhoneLayout(*ui.nodeccb);
    const double extra = getExtendHeight();
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + extra);
    for (const auto& part : {ui.m_listNode1.get(), ui.m_rotateNode.get(), ui.m_viewBg.get()}) growDown(*part);
    ui.m_rotateNode->setPositionY(ui.m_rotateNode->getPositionY() + extra);  // what lies in it stays below the head
  }

  /// Below the panel with the prizes, whose upper edge stands on its place.
  void fitWall() {
    // The panel hangs from its upper edge, so the way down to its middle line shrinks with its
    // scale. At height 600, line at 200 and scale 0.8 that way is 400 * 0.8 = 320; a panel at 700
    // puts the middle at 380.
    const Node& panel = *ui.m_panelBaseNode;
    const double fromTop = panel.getContentSize().height - ui.m_panelMidLineNode->getPositionY();
    const double middle = panel.getPositionY() - fromTop * draw->getPanelScale();
    ui.m_midLineNode->setPositionY(middle);
    ui.m_downWallNode->setScale(1.2);
    addWrapSprite(ui.m_downWallNode, "activity1_wall.png", middle + getExtendHeight());
  }

  void choose(int number) {
    // The same draw serves every page, so the page must not change under a running one.
    if (draw->isDrawing()) return;
    page = number;
    controller->get7DayInfoByPage(page);
    // Shown without waiting: a page that is still missing hides both layouts until its notice
    // arrives.
    showPage();
  }

  void showPage() {
    for (int number = 1; number <= SevenDayPayController::pages; ++number)
      ui.pages[number - 1].tab->setEnabled(number != page);
    // Null before the first reply and after `renew`. The configuration alone then decides nothing
    // visible, since both layouts need a record.
    const auto* record = controller->getGoldList(page);
    // A page without prizes is a plain one from then on.
    if (record && !record->ring) withDraw.erase(page);
    const bool hasDraw = withDraw.contains(page);
    ui.m_rotateNode->setVisible(record && hasDraw);
    ui.m_oldPageNode->setVisible(record && !hasDraw);
    ui.m_listNode1->setVisible(record && !hasDraw);
    if (!record) return;
    hasDraw ? draw->show(page) : showTiers(*record);
  }

  void showTiers(const SevenDayPage& record) {
    // Tiers that bring only gold are left out of the sums, as they are from the rows and the
    // chests. Tiers of 100 and 250 gold with items and one of 50 without give 350.
    std::int64_t gold = 0, percent = 0;
    double count = 0;
    for (const auto& tier : record.tiers) {
      if (!tier.hasItems()) continue;
      gold += tier.gold;
      percent += tier.percent;
      ++count;
    }
    for (int number = 1; number <= SevenDayPayController::pages; ++number)
      ui.pages[number - 1].header->setVisible(number == page);
    const auto& header = ui.pages[page - 1];
    header.gold->setString(std::to_string(gold));
    header.worth->setString(getLang("9000027"));
    header.percent->setString(std::to_string(percent) + "%");
    // The count is a double so that the bar gets a fraction, and it covers just the tiers with
    // items.
    ui.m_midProgress->setScaleX(ratio(static_cast<double>(record.progress.bought), count));
    ui.chests.show(page, record, controller);
    // This runs again after every claim, so the list keeps its scroll position instead of jumping
    // to the top.
    list->show(pairTiers(record), TableView::Offset::Keep);
  }

  struct Ui : LuckyDrawUi {
    Ui() : LuckyDrawUi("Lua_SevenDayPayView.ccbi", {.groups = {7, 11, 305, 310, 500, 509, 513}}) {}
    // Has to stay above `pages` and `chests`: members are initialised in the order of their
    // declaration, and both take this node.
    OUTLET(Node, m_oldPageNode);
    /// The tab of a page, and what all of it brings, by its number.
    struct Page {
      Page(Ui& ui, const std::string& number)
          : tab(ui, "m_tabBtn" + number, "onTabBtn" + number + "Click"),
            header(ui, "m_upNode" + number, ui.m_oldPageNode),
            gold(ui, "m_goldLabel" + number, header),
            worth(ui, "m_percentTxt" + number + "1", header),
            percent(ui, "m_percentTxt" + number + "2", header) {}
      Outlet<ControlButton> tab;
      Outlet<Node> header;
      Outlet<Label> gold;
      Outlet<Label> worth;
      Outlet<Label> percent;
    };
    Page pages[SevenDayPayController::pages]{{*this, "1"}, {*this, "2"}, {*this, "3"}};
    TierChests chests{*this, m_oldPageNode};
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_tuikuanTxt);
    OUTLET(Label, m_midTxt);
    OUTLET(Node, m_viewBg);
    OUTLET(Node, m_midProgress, m_oldPageNode);
    OUTLET(Node, m_listNode1, m_oldPageNode);
    OUTLET(Node, m_panelMidLineNode);
    OUTLET(Node, m_midLineNode);
    OUTLET(Node, m_downWallNode);
  } ui;
  const Ref<SevenDayPayController> controller = make<SevenDayPayController>();
  int page = 1;
  std::set<int> withDraw;  ///< pages with a lucky draw
  Ref<Rows> list;
  Ref<LuckyDraw> draw;
};

const RegisterScreen<SevenDayPayView> screen{"game.LiBao.SevenDayPayView"};
const OpenEvent opener{"onOpen_SevenDayPayView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
