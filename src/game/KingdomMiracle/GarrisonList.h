#pragma once

#include "game/KingdomMiracle/MiracleDetailCell.h"
#include "screen/ListView.h"

namespace kingdom {

/// The armies in a building that kingdoms fight for. The player folds out one at a time, and joins them while there is
/// room.
class GarrisonList : public ListView<MiracleDetailCell, GarrisonRow> {
 public:
  GarrisonList(Size size, std::int64_t tile, GarrisonTexts texts);

  /// All folded in.
  void show(std::vector<GarrisonArmy> garrison, bool isJoinable);

  /// An army that was on its way has arrived.
  std::function<void()> arrived;
  /// The player has sent one home.
  std::function<void()> sentHome;

 private:
  void showRows();
  void fold(std::size_t place);

  const std::shared_ptr<const GarrisonTexts> texts;
  std::vector<GarrisonArmy> armies;
  bool hasRoom = false;
  std::optional<std::size_t> open;
};

}  // namespace kingdom
