#pragma once

#include "engine/TableView.h"
#include "game/civilization/prestige/OwnCivilization.h"

namespace kingdom {

/// A civilization and the prestige that the player has in it.
struct CivilizationStanding {
  std::int64_t type = 0;
  std::int64_t prestige = 0;
};

class CivilizationCell : public TableViewCell {
 public:
  using Row = std::optional<CivilizationStanding>;  ///< nothing for the player's own civilization
  static Size sizeOf(const Row& row) { return {640, row ? 150.0 : 490.0}; }

  void build();
  void refresh(const Row& shown);
  /// What the guide points at; from then on a tap on it is the step that the guide waits for.
  Ref<Node> getGuideNode(const std::string& key);

  bool onTouchBegan(Point point) override { return isGuided(point); }
  void onTouchEnded(Point point) override;

 private:
  void draw();
  void drawOther() const;
  bool isGuided(Point point) const;
  Ref<Node> describe() const;

  CivilizationCellLayout ui;
  std::optional<OwnCivilization> own;
  Row row;
  std::string guideKey;  ///< "" while the guide waits for nothing here
};

}  // namespace kingdom
