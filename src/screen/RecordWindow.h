#pragma once

#include "engine/Label.h"
#include "screen/PopupView.h"

namespace kingdom {

/// A window with a title above a list of what has happened. A tap beside it closes it.
///
///     begin(getLang("164257"));
///     list = addList(make<Gifts>(listSize(), Size{420, 100}));
class RecordWindow : public PopupView {
 protected:
  void begin(const std::string& title);
  Size listSize() const;
  template <std::derived_from<Node> T>
  Ref<T> addList(Ref<T> list) const {
    list->setPosition(0, 5);
    return ui.m_infoList->add(std::move(list));
  }

  struct Ui : Layout {
    Ui() : Layout("KingdomThroneHistoryView_lua.ccbi", {.groups = {10}}) {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_bg2);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_winIcon);
    OUTLET(Node, m_touchNode);
  } ui;
};

}  // namespace kingdom
