#pragma once

#include <array>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/Layout.h"

namespace kingdom {

/// Something special about a civilization.
struct RaceFeature {
  std::int64_t civilization = 0;
  std::string name;  ///< ids of texts
  std::string special;
  std::string desc;
  std::string icon;
};

/// A row of the list that unfolds below a bar. It is as high as its text needs.
class RaceSettingCell : public TableViewCell {
 public:
  static Size sizeOf(const RaceFeature& feature);
  RaceSettingCell();
  void refresh(const RaceFeature& feature);

 private:
  struct Ground {
    Ref<Node> place;
    Ref<Node> ground;  ///< behind the text
  };
  /// Of the civilizations, in the order of their types.
  std::array<Ground, 3> grounds() const;

  struct Ui : Layout {
    Ui() : Layout("RaceSettingCell.ccbi", {.groups = {310, 520}}) {}
    OUTLET(Node, m_otherPicNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, node_common);
    OUTLET(Node, node_mid);
    OUTLET(Node, node_vik);
    OUTLET(Node, node_jp);
    OUTLET(Node, m_midDesSprite);
    OUTLET(Node, m_vikDesSprite);
    OUTLET(Node, m_jpDesSprite);
  } ui;
  Ref<Node> text;
  std::array<double, 3> usualHeights{};  ///< of the grounds
};

}  // namespace kingdom
