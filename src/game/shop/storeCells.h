#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "screen/Layout.h"

namespace kingdom {

/// A store as the hub of all stores lists it.
struct StoreEntry {
  int type = 0;        ///< of StoreType
  std::string dialog;  ///< id of its name
  double show = 0;     ///< the higher, the further in front; below 0 for a store that is not open
  std::string icon;
  bool beSelect = false;
};

/// The icon that leads to a store's page.
class AllStoreIconCell : public TableViewCell {
 public:
  void build();
  void refresh(const StoreEntry& store);

 private:
  struct Ui : Layout {
    Ui() : Layout("AllStoreIconCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_objName);
    OUTLET(Node, m_beSelectSpr);
  } ui;
};

/// A store with the button that enters it.
class AllStoreCell : public Node {
 public:
  explicit AllStoreCell(const StoreEntry& store);

 private:
  struct Ui : Layout {
    Ui() : Layout("AllStoreCell.ccbi", {.groups = {11}}) {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Sprite, m_picSprite);
    OUTLET(ControlButton, m_enterButton, "onEnterClick");
  } ui;
};

}  // namespace kingdom
