#pragma once

#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "screen/PopupView.h"

namespace kingdom {

/// What the list of presets and that of who is in one have in common: their layout, with a line of text and a list.
class PresetPanel : public PopupView {
 protected:
  /// False when the layout can't be read.
  bool open(const std::string& title);

  struct Ui : Layout {
    using Layout::Layout;
    SPARE_OUTLET(Node, m_wallNode);
    SPARE_OUTLET(Node, m_listNode);
    SPARE_OUTLET(Label, m_descLabel);
  };
  explicit PresetPanel(std::vector<int> groups);

  Ui ui;
  Ref<ScrollView> list;
};

}  // namespace kingdom
