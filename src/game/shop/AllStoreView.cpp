/*
 * Shows a hub of stores: a row of icons, and below it a content area for the chosen one.
 * listedStores() reads the stores from the game's table, build() shows them and chooses the first,
 * and choose() marks an icon and fills the content area again. Which store is chosen is held only
 * in the rows of the icon list, as beSelect. The screen opens by its event, which the host
 * function fires as well.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/shop/storeCells.h"
#include "game/shop/testShopView.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The stores that have a page in the hub, in the order in which the game's table wants them.
std::vector<StoreEntry> listedStores() {
  std::vector<StoreEntry> stores;
  const Value rows = CCCommonUtilsForLua::getGroupByKey("mall_integration");
  for (const auto& row : rows.entries()) {
    const Value& told = row.second;
    const auto type = static_cast<StoreType>(told["type"].integer());
    if (type != StoreType::Bag && type != StoreType::Alliance && type != StoreType::Dragons) continue;
    stores.push_back({.type = static_cast<int>(type), .dialog = told["dialog"].text(), .show = told["show"].number()});
  }
  // The greatest show comes first, so 10, 30, 20 become 30, 20, 10. Equal ones stay in the order
  // in which they were read.
  std::ranges::stable_sort(stores, std::greater(), &StoreEntry::show);
  return stores;
}

/// All stores in one place: their icons in a row, and below it the page of the chosen one with the way into it.
class AllStoreView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("104900"));
    registerTouchFuncs();
    icons = ui.m_iconListTableView->add(
        make<Icons>(ui.m_iconListTableView->getContentSize(), Size{120, 120}, Direction::Horizontal));
    icons->touched = [this](const StoreEntry& store) {
      // A tap on the icon that is already chosen would only build the same content again.
      if (!store.beSelect) choose(store.type);
    };
    icons->show(listedStores());
    // choose() needs a type that is among the rows, as it dereferences what it finds. With no
    // stores it is not called, and the content stays empty.
    if (!icons->getRows().empty()) choose(icons->getRows().front().type);
  }

  /// Nothing behind the hub is reached.
  bool onTouchBegan(Point) override { return true; }

 private:
  using Icons = ListView<AllStoreIconCell, StoreEntry>;

  void choose(int type) {
    auto stores = icons->getRows();
    for (auto& store : stores) store.beSelect = store.type == type;
    // A copy, because the rows are moved away in the next step.
    const StoreEntry chosen = *std::ranges::find(stores, type, &StoreEntry::type);
    icons->show(std::move(stores), Icons::Offset::Keep);

    ui.m_contentNode->removeAllChildren();
    const auto door = make<AllStoreCell>(chosen);
    const Size size = ui.m_contentNode->getContentSize();
    // With 800 in height and a door of 200, the page gets the lower 600 and the door stands on top
    // of it at y = 600.
    const double below = size.height - door->getContentSize().height;
    const auto page = createTestShopView({size.width, below});
    // The old content is gone by now and the icon is marked, so without a page the area stays
    // empty and only the hint appears.
    if (!page) return hint(getLang("146337"));
    ui.m_contentNode->addChild(page);
    ui.m_contentNode->add(door)->setPositionY(below);
  }

  struct Ui : Layout {
    Ui() : Layout("AllStoreView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_iconListTableView);
    OUTLET(Node, m_contentNode);
  } ui;
  Ref<Icons> icons;
};

const RegisterScreen<AllStoreView> screen{"game.shop.AllStoreView"};
const OpenEvent opener{"open_AllStoreView", screen.path, OpenEvent::Panel};
const HostFunction byName{"openAllStoreView", [] { onFireEvent("open_AllStoreView"); }};

}  // namespace

}  // namespace kingdom
