/*
 * Turns the armies of a garrison into list rows, plus a last row for joining while there is room.
 * Any change, even folding, rebuilds all rows from the stored armies.
 */
#include "game/KingdomMiracle/GarrisonList.h"

#include "game/KingdomMiracle/KingdomMiracleManager.h"
#include "game/world/marches.h"
#include "screen/PopupView.h"

namespace kingdom {

GarrisonList::GarrisonList(Size size, std::int64_t tile, GarrisonTexts texts)
    : ListView(size), texts(std::make_shared<const GarrisonTexts>(std::move(texts))) {
  // A row without an army is the one for joining.
  touched = [this, tile](const GarrisonRow& row) { row.army ? fold(row.place) : deployMarch(tile); };
}

void GarrisonList::show(std::vector<GarrisonArmy> garrison, bool isJoinable) {
  armies = std::move(garrison);
  hasRoom = isJoinable;
  // A place kept from the old garrison could now point to a different army.
  open.reset();
  showRows();
}

void GarrisonList::fold(std::size_t place) {
  open = open == place ? std::nullopt : std::optional(place);
  showRows();
}

void GarrisonList::showRows() {
  const double width = getViewSize().width;
  std::vector<GarrisonRow> rows;
  for (const auto& army : armies) {
    const auto sendHome = whileAlive(*this, [this, uuid = army.uuid] {
      KingdomMiracleManager::retreatMiracleMember(uuid);
      sentHome();
    });
    // Before the push, rows.size() is the new row's own index, the number that fold() gets back.
    rows.push_back({width, rows.size(), army, open == rows.size(), texts, arrived, sendHome});
  }
  if (hasRoom) rows.push_back({.width = width, .place = rows.size(), .texts = texts});
  ListView::show(std::move(rows), Offset::Keep);
}

}  // namespace kingdom
