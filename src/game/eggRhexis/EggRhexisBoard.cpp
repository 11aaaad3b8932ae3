/*
 * Lays out the eggs that EggController holds in a scrolling grid and replaces them when the told
 * set differs from the shown one. refresh() does the comparing and building; clear() and
 * breakAll() hold the board, let the eggs roll off, then release it, refresh and call `settled`.
 * While the board is held, refresh() does nothing and taps are dropped, so news that arrives in
 * mid-animation shows only at its end.
 */
#include "game/eggRhexis/EggRhexisBoard.h"

#include <map>

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// The ground below five eggs.
class EggRhexisCell : public Node {
 public:
  EggRhexisCell() { CustomUtility::LoadUi(ui, *this); }

 private:
  struct Ui : Layout {
    Ui() : Layout("EggRhexisCell.ccbi", {.groups = {11}}) {}
  } ui;
};

/// Those of each type, by its number.
std::map<std::int64_t, Value> eggPictures() {
  std::map<std::int64_t, Value> pictures;
  const Value rows = CCCommonUtilsForLua::getGroupByKey("golden_egg_pic");
  // A row with index 1 is stored under 0, the number that an egg's type is looked up by.
  for (const auto& [id, row] : rows.entries()) pictures.emplace(row["index"].integer() - 1, row);
  return pictures;
}

}  // namespace

void EggRhexisBoard::refresh() {
  constexpr double rowHeight = 160;
  if (isHeld) return;
  const EggBoard& board = EggController::getInstance().getBoard();
  const auto& told = board.eggs;
  const auto isShown = [](const Ref<EggRhexisEggCell>& laid, const GoldenEgg& egg) { return laid->shows(egg); };
  // The exchange stores the new end even if the next line returns. A new day rebuilds the grid
  // although its eggs may look alike.
  const bool isSameDay = std::exchange(end, board.end) == board.end;
  if (isSameDay && !eggs.empty() && std::ranges::equal(eggs, told, isShown)) return;
  const double pitch = getViewSize().width / EggBoard::inRow;
  auto pictures = eggPictures();
  std::vector<Ref<EggRhexisEggCell>> laid;
  std::vector<Ref<Node>> rows;
  for (std::size_t place = 0; place < EggBoard::size; ++place) {
    if (place % EggBoard::inRow == 0) rows.push_back(make<EggRhexisCell>());
    if (place >= told.size()) continue;
    // An unknown type gets an empty Value from the map, which makes the cell an empty place.
    const auto egg = make<EggRhexisEggCell>(told[place], pictures[told[place].type], [this, place] {
      if (!isHeld) chosen(place);
    });
    rows.back()->add(egg)->setPositionX(static_cast<double>(place % EggBoard::inRow) * pitch);
    laid.push_back(egg);
  }
  stackRows(*this, rows, rowHeight, TableView::Offset::Keep);
  eggs = std::move(laid);  // those that the player sees, also when the game has failed to give a picture
}

Ref<EggRhexisEggCell> EggRhexisBoard::eggAt(std::size_t place) const {
  return place < eggs.size() ? eggs[place] : nullptr;
}

void EggRhexisBoard::removeBuffs() const {
  for (const auto& egg : eggs) egg->removeBuff();
}

void EggRhexisBoard::breakAll() {
  for (const auto& egg : eggs) egg->showBroken();
  clear(0.5);
}

void EggRhexisBoard::clear(double seconds) {
  constexpr double rolling = 0.5;
  isHeld = true;
  // Drops a clearing that is still running, so that it can't finish a second time.
  stopAllActions();
  // The hold must fall before refresh(), which would return at once otherwise; `settled` comes
  // last, when isSettled() is true again.
  runAction(sequence({delay(seconds), callFunc([this] { rollAway(); }), delay(rolling), callFunc([this] {
                        isHeld = false;
                        eggs.clear();
                        refresh();
                        settled();
                      })}));
}

void EggRhexisBoard::rollAway() const {
  const Size size = getViewSize();
  for (const auto& egg : eggs) {
    // moveTo() works in the coordinates of the egg's row, so the common point below the board is
    // converted for each egg.
    const Point below = egg->getParent()->convertToNodeSpace(convertToWorldSpace({size.width / 2, -size.height / 2}));
    egg->runAction(moveTo(0.5, below));
  }
}

}  // namespace kingdom
