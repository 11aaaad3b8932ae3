/*
 * Builds the popup where honour is spent, with a page of items and a page of skills behind two
 * tabs. Each page asks the server for its list on entering and builds its cells from the answer.
 * Buying or learning hands the same handler to the request, so its reply rebuilds the page. The
 * popup itself only switches the pages and keeps the shown honour up to date.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/MilitaryRank/ArmedItemCell.h"
#include "game/MilitaryRank/ArmedSkillCell.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

constexpr double gap = 10;

/// Items that honour buys, in two columns. The first stands lowest, and has a row to itself when their number is odd.
class ArmedItemShopView : public Node {
 public:
  ArmedItemShopView() { CustomUtility::LoadUi(ui, *this); }

 protected:
  void onEnter() override {
    if (ui.list) askForHonourItems(answered());
  }

 private:
  std::function<void(const Value&)> answered() {
    // An answer may come after the page has closed, and whileAlive then keeps it from touching the
    // page.
    return whileAlive(*this, [this](const Value& list) { show(readHonourItems(list)); });
  }

  void show(const std::vector<HonourItem>& items) {
    double height = 0;
    std::vector<Ref<Node>> rows;
    for (std::size_t i = 0; i < items.size(); ++i) {
      // The id is copied into the callback, since the list of items is gone by the time the player
      // taps.
      const auto buy = whileAlive(*this, [this, id = items[i].shopId] { buyHonourItem(id, answered()); });
      const auto cell = make<ArmedItemCell>(items[i], buy);
      const bool isLeft = i % 2 == 0;
      // With cells 300 wide the left one spans 5 to 305 and the right one starts at 315, which
      // leaves 10 between them.
      cell->setPositionX(isLeft ? 5 : cell->getContentSize().width + 15);
      height = cell->getContentSize().height + gap;
      // An even number starts a row at each left cell, an odd one at each right cell after the
      // first: four items give {0, 1} and {2, 3}, five give {0}, {1, 2} and {3, 4}. The first item
      // always opens a row, so rows.back() below has something to return.
      if (i == 0 || isLeft == (items.size() % 2 == 0)) rows.push_back(make<Node>());
      rows.back()->addChild(cell);
    }
    // Rows were gathered from the first item on, and turning them round puts the first one lowest.
    std::ranges::reverse(rows);
    stackRows(*ui.list, rows, height, TableView::Offset::Keep);
  }

  HonourPage ui;
};

/// Skills whose levels honour buys, the last on top.
class ArmedSkillShopView : public Node {
 public:
  ArmedSkillShopView() { CustomUtility::LoadUi(ui, *this); }

 protected:
  void onEnter() override {
    if (ui.list) askForArmedSkills(answered());
  }

 private:
  std::function<void(const Value&)> answered() {
    return whileAlive(*this, [this](const Value& ids) { show(ids); });
  }

  void show(const Value& ids) {
    double height = 0;
    std::vector<Ref<Node>> cells;
    for (const auto& told : ids.items()) {
      const auto learn = whileAlive(*this, [this, id = told.text()] { learnArmedSkill(id, answered()); });
      cells.push_back(make<ArmedSkillCell>(told.text(), learn));
      cells.back()->setPositionX(5);
      // One height serves for all rows, that of the last cell made plus the gap. An empty list
      // leaves it at 0.
      height = cells.back()->getContentSize().height + gap;
    }
    std::ranges::reverse(cells);
    stackRows(*ui.list, cells, height, TableView::Offset::Keep);
  }

  HonourPage ui;
};

/// Where the player spends the honour of the military rank, on items or on skills.
class ArmedItemsShopEnterView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("171049"));
    ui.m_leftBtn->setTitle(getLang("171176"));
    ui.m_rightBtn->setTitle(getLang("171026"));
    tabs.add(ui.m_leftBtn);
    tabs.add(ui.m_rightBtn);
    // Both pages stay in the popup from the start and are only shown or hidden, so changing tabs
    // builds nothing anew.
    const auto skills = ui.m_listNode->add(make<ArmedSkillShopView>());
    const auto items = ui.m_listNode->add(make<ArmedItemShopView>());
    // Tabs count in the order they were added, so 0 is the left button with the items. This must
    // be set before onEnter chooses the first tab.
    tabs.changed = [skills, items](int tab) {
      items->setVisible(tab == 0);
      skills->setVisible(tab == 1);
    };
    refreshOn({armedPointsNews}, [this] { ui.m_armedPoint->setString(CC_CMDITOA(getArmedRankInfo().armedHonor)); });
  }

 protected:
  void onEnter() override { tabs.choose(0); }

 private:
  struct Ui : Layout {
    Ui() : Layout("ArmedItemsShopEnterView", {.groups = {513, 4, 518}}) {}
    OUTLET(ControlButton, m_leftBtn, "onClickLeftBtn");
    OUTLET(ControlButton, m_rightBtn, "onClickRightBtn");
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_armedPoint);
  } ui;
  TabBar tabs;
};

const RegisterScreen<ArmedItemsShopEnterView> screen{"game.MilitaryRank.ArmedItemsShopEnterView"};
// Has to stand below the screen, as it reads its path and objects of one source file are
// initialised in the order they are written.
const OpenEvent opener{"on_open_armed_item_shop_enter_view", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
