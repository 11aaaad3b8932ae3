/*
 * Shows each VIP level as a page with a scrollable list of what that level gives. Page indices in
 * LeafedPages start at 0, while levels and their table rows count from 1, so the lambdas add 1
 * both when a cell is filled and when a page change is reported. A page cell empties and refills
 * itself in refresh, which lets it serve another level later.
 */
#include "game/Vip/VipPages.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/Vip/VipDetailCell_store.h"
#include "game/Vip/vipStanding.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

constexpr double lineHeight = 110;

/// A privilege of a level. The game's tables may tell of it under its key.
class VipDetailCell : public Node {
 public:
  // The key is used in two ways: as the row that holds the privilege's icon and name, and as the
  // field of the level's row itemID that holds its value. A key without a name is shown as it
  // stands.
  VipDetailCell(const std::string& itemID, const std::string& key, double width) {
    setContentSize({width, lineHeight});
    const auto picture = add(make<Node>());
    picture->setPosition(lineHeight / 2, lineHeight / 2);
    if (const std::string icon = CCCommonUtilsForLua::getPropById(key, "icon"); !icon.empty())
      showIcon(*picture, {{icon + ".png", 80}});
    const std::string name = CCCommonUtilsForLua::getPropById(key, "name");
    write(name.empty() ? key : getLang(name), 70);
    write(CCCommonUtilsForLua::getPropById(itemID, key), 35);
  }

 private:
  void write(const std::string& text, double y) {
    const auto label = add(make<Label>(text, 20));
    label->setAnchorPoint({0, 0.5});
    label->setPosition(lineHeight, y);
  }
};

/// What one level brings.
class VipPageCell : public TableViewCell {
 public:
  explicit VipPageCell(Size size) : scroll(add(make<PageScroll<ScrollView>>(size))) { setContentSize(size); }

  void refresh(int page) {
    scroll->getContainer()->removeAllChildren();
    const bool hasStore = isFunOpenByKey("svip_shop");
    const std::string row = vipRow(page);
    const Size size = getContentSize();
    double height = 0;
    double line = 0;  // the lower edge of the cells side by side
    bool isLeft = true;
    // Places are collected from the top down because the height of the whole, which turns them
    // into upward coordinates, is known only after the loop.
    std::vector<std::pair<Ref<Node>, Point>> cells;  // with how far their lower edges are below the top
    for (const auto& key : vipPrivilegeKeys(page)) {
      if (key == vipStoreKey) {
        if (!hasStore) continue;
        const auto store = make<VipDetailCell_store>();
        height += store->getContentSize().height;
        cells.emplace_back(store, Point{0, height});
        continue;
      }
      // A left cell opens a line and the next one shares it: three cells get the lower edges 110,
      // 110 and 220. A store cell changes neither line nor isLeft, so a right cell after it still
      // joins its left partner above the store.
      if (isLeft) line = height += lineHeight;
      const auto cell = make<VipDetailCell>(row, key, size.width / 2);
      cells.emplace_back(cell, Point{isLeft ? 10 : size.width / 2, line});
      isLeft = !isLeft;
    }
    // Never less than the view, so that a short list hangs from the top: one line in a view 500
    // high goes to 500 - 110 = 390.
    const double whole = std::max(height, size.height);
    scroll->setScrollSize({size.width, whole});
    for (const auto& [cell, place] : cells) scroll->getContainer()->add(cell)->setPosition(place.x, whole - place.y);
    // Brings the top into view: 800 of content in a view of 500 gives an offset of -300.
    scroll->setContentOffset({0, size.height - whole});
    scroll->setTouchEnabled(height > size.height);
  }

 private:
  const Ref<ScrollView> scroll;
};

}  // namespace

VipPages::VipPages(Size size, int count, std::function<void(int page)> shown)
    : LeafedPages(
          {.size = size,
           .createFunc =
               [size](int index) {
                 const auto page = make<VipPageCell>(size);
                 page->refresh(index + 1);
                 return page;
               },
           .refreshFunc = [](TableViewCell& cell, int index) { static_cast<VipPageCell&>(cell).refresh(index + 1); },
           .cellSize = size,
           .cellNum = count},
          {.cellMoveEvent = [shown = std::move(shown)](const Ref<TableViewCell>&, int index) { shown(index + 1); }}) {}

}  // namespace kingdom
