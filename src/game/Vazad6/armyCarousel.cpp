/*
 * Builds a ring of army pictures and reports which one has come to the front. Cells are made and
 * refilled through one shared function, which turns a place in the ring into an army id and the id
 * into a picture.
 */
#include "game/Vazad6/armyCarousel.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/soldier/armies.h"

namespace kingdom {

namespace {

/// An army as large as the carousel.
class NewArmyCell : public TableViewCell {
 public:
  static constexpr Size size{900, 626};

  NewArmyCell() {
    setContentSize(size);
    picture->setPosition(size.width / 2, size.height / 2);
    // The cell keeps its full size on tablets; only the picture shrinks.
    if (CCCommonUtilsForLua::isIosAndroidPad()) picture->setScale(0.8);
  }
  void refresh(const std::string& armyId) {
    const auto army = findArmy(armyId);
    // An army that isn't found leaves the former picture in place.
    if (army) picture->setFrame(CCLoadSprite::loadResource(army->record.call("getBodyIcon").text()));
  }

 private:
  Ref<Sprite> picture = add(make<Sprite>());
};

}  // namespace

Ref<TableViewCircle> makeArmyCarousel(const std::vector<std::string>& armyIds, std::function<void(int place)> chosen) {
  // Keeps its own copy of the ids, because the carousel calls this long after the caller's list
  // may be gone. The copy also matches cellNum, which is fixed below, so a place from 0 to cellNum
  // - 1 stays within it.
  const auto refreshCell = [armyIds](TableViewCell& cell, int place) {
    // The cast holds because createFunc makes no other kind of cell.
    static_cast<NewArmyCell&>(cell).refresh(armyIds[static_cast<std::size_t>(place)]);
  };
  return make<TableViewCircle>(
      TableViewExt::Params{.size = NewArmyCell::size,
                           .createFunc = [refreshCell](int place) -> Ref<TableViewCell> {
                             const auto cell = make<NewArmyCell>();
                             refreshCell(*cell, place);
                             return cell;
                           },
                           .refreshFunc = refreshCell,
                           .cellSize = NewArmyCell::size,
                           .cellNum = static_cast<int>(armyIds.size())},
      TableViewCircle::Events{
          .cellMoveEvent = [chosen = std::move(chosen)](const Ref<TableViewCell>&, int place) { chosen(place); },
          .cellTouchedEvent = {}});
}

}  // namespace kingdom
