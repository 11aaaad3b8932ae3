/*
 * Shows unit cards in a horizontal row, of which one is in view. The row's own scrolling is off:
 * UnitCards takes the touches, works out the next index from where they begin and end, and moves
 * the row to it. The index `shown` is the shared state from which the row's offset, the golden dot
 * and the report to `turned` are derived, so it has to change before these are brought up to date.
 */
#include "game/soldier/UnitCards.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/city/buildings.h"
#include "game/soldier/UnitValueLabels.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

constexpr Size cardSize{580, 300};

class Card : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    setContentSize(cardSize);
  }

  // A unit that the game doesn't know leaves the card as it was. For the others the stars are set
  // in both cases, shown or hidden, so that nothing remains from a card shown before. A building
  // that isn't found counts as having none.
  void refresh(const UnitCard& card) {
    const Value unit = host("GlobalData").call("getArmyInfoById", card.unit);
    if (!unit) return;
    ui.values.show(unit);
    ui.m_soldierName->setString(unit.call("getName").text());
    const auto building = findBuilding(card.building);
    const std::int64_t stars = building ? building->stars : 0;
    ui.m_starlvNode->setVisible(stars > 0);
    ui.m_starlvbel->setString(std::to_string(stars));
    changePicture(*ui.m_iconSp, unit.call("getBodyIcon").text());
    ui.m_iconSp->setScale(unit.call("isNewArms").flag() ? 0.48 : 1);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SoldierScrollHCell1_lua.ccbi") {}
    UnitValueLabels values{*this};
    OUTLET(Label, m_soldierName);
    OUTLET(Node, m_starlvNode);
    OUTLET(Label, m_starlvbel);
    OUTLET(Sprite, m_iconSp);
  } ui;
};

}  // namespace

class UnitCards::Row : public ListView<Card, UnitCard> {
  using ListView::ListView;
};

// The row gets its cards before its offset, so that it can start at the card asked for. Without
// swiping there are no dots and `dots` stays empty, so showDots may run only when canSwipe is
// true.
UnitCards::UnitCards(std::vector<UnitCard> cards, int shown, bool canSwipe)
    : row(add(make<Row>(cardSize, cardSize, Direction::Horizontal))), shown(shown) {
  setContentSize(cardSize);
  setTouchEnabled(canSwipe);
  row->setTouchEnabled(false);
  row->show(std::move(cards));
  row->setContentOffset(offset());
  if (!canSwipe) return;
  dots = add(make<BatchNode>());
  dots->setPosition(cardSize.width / 2, -10);
  showDots();
}

// Defined here because Row is only declared in the header, and releasing the row needs its full
// type.
UnitCards::~UnitCards() = default;

// The content moves left by one card's width for each card before the shown one: index 2 gives
// -1160.
Point UnitCards::offset() const { return {-shown * cardSize.width, 0}; }

void UnitCards::showDots() {
  constexpr double distance = 20;
  dots->removeAllChildren();
  const int count = row->getCellCount();
  for (int i = 0; i < count; ++i) {
    // Centres the dots around 0: three stand at -20, 0 and 20, four at -30, -10, 10 and 30.
    const auto dot = CCLoadSprite::createSprite(i == shown ? "Gold_01_gold_new.png" : "Gold_02_gold_new.png");
    if (dot) dots->add(dot)->setPositionX((i - (count - 1) / 2.0) * distance);
  }
}

bool UnitCards::onTouchBegan(Point point) {
  press = point;
  return containsWorldPoint(point);
}

// A move to the left turns forward, one to the right turns back. It must be longer than 20: from
// 300 to 250 is 50 and turns, exactly 20 doesn't. At either end the clamp keeps the index, so
// neither the dots nor `turned` are bothered.
void UnitCards::onTouchEnded(Point point) {
  constexpr double shortest = 20;
  constexpr double secondsToTurn = 0.17;
  const double way = press.x - point.x;
  const int step = way > shortest ? 1 : way < -shortest ? -1 : 0;
  const int next = std::clamp(shown + step, 0, row->getCellCount() - 1);
  if (std::exchange(shown, next) != next) {
    showDots();
    // The delay lets the card come in first. The index is read when the call is made, so after two
    // quick swipes the listener hears the newest card and not the one in between.
    performWithDelay(
        *this,
        [this] {
          if (turned) turned(this->shown);
        },
        secondsToTurn);
  }
  row->setContentOffset(offset(), true);
}

}  // namespace kingdom
