#pragma once

#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "screen/PopupView.h"

namespace kingdom {

/// What the list of presets and that of who is in one have in common: their layout, with a line of text and a list.
class PresetPanel : public PopupView {
 protected:
  void open(const std::string& title);

  struct Ui : Layout {
    using Layout::Layout;
    OUTLET(Node, m_wallNode);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_descLabel);
  };
  explicit PresetPanel(std::vector<int> groups);

  Ui ui;
  Ref<ScrollView> list;
};

}  // namespace kingdom
