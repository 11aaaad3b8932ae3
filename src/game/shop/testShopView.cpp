/*
 * Fills the list of a borrowed layout with five rows that show their numbers. The factory builds
 * the page first and hands it out only if its layout is there.
 */
#include "game/shop/testShopView.h"

#include "Editor/CustomUtility.h"
#include "screen/ListView.h"

namespace kingdom {

namespace {

class PlaceCell : public TableViewCell {
 public:
  PlaceCell() { number->setPosition(40, 40); }
  void refresh(int place) { number->setString(std::to_string(place)); }

 private:
  const Ref<Label> number = add(make<Label>());
};

class TestShopView : public Node {
 public:
  /// It looks like the page of month cards.
  explicit TestShopView(Size size) : ui(size) {
    CustomUtility::LoadUi(ui, *this);
    // Rows are as wide as the list and 80 high, so the layout must be loaded before its size is
    // read.
    const Size place = ui.m_listTable->getContentSize();
    ui.m_listTable->add(make<ListView<PlaceCell, int>>(place, Size{place.width, 80}))->show({1, 2, 3, 4, 5});
  }
  bool isThere() const { return ui.isThere(); }

 private:
  struct Ui : Layout {
    explicit Ui(Size size) : Layout("integrateMonthCardView.ccbi", {.viewSize = size}) {}
    OUTLET(Node, m_listTable);
  } ui;
};

}  // namespace

Ref<Node> createTestShopView(Size size) {
  const auto page = make<TestShopView>(size);
  // Asked after construction, because a constructor has no way to return null.
  return page->isThere() ? page : nullptr;
}

}  // namespace kingdom
