#pragma once

#include <array>

#include "game/civilization/prestige/CivilizationCellLayout.h"
#include "game/civilization/prestige/RoundPortrait.h"

namespace kingdom {

/// The player's own civilization: how far its prestige has come, and what that brings.
class OwnCivilization {
 public:
  explicit OwnCivilization(const CivilizationCellLayout& ui);
  void show();
  /// How much of the civilization's pictures has been downloaded.
  void showDownload() const;

 private:
  void showProgress(std::int64_t prestige);
  void showLevel(std::int64_t civilization);

  const CivilizationCellLayout& ui;
  Ref<RoundPortrait> head;
  const Ref<SpriteFrame> plainIcon;    ///< of the layout, for a level without one
  std::array<Ref<Label>, 5> progress;  ///< a white text in front of its outline
};

}  // namespace kingdom
