#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/Layout.h"
#include "screen/WaitGuard.h"
#include "screen/items.h"

namespace kingdom {

/// An item of the list, by its id.
struct ResTool {
  std::string id;
  ToolInfo info;
  const char* screen = "UseResToolView";  ///< that lists it: what is bought there is told apart
  // In place of the game's way
  std::function<void(const std::string& itemId)> use = {};                      ///< one of them
  std::function<void(const std::string& itemId, std::int64_t count)> buy = {};  ///< and use them at once
};

/// An item of such a list: to be used while the player has some, to be bought otherwise.
class UseResToolCell : public TableViewCell {
 public:
  static Size size();

  void build();
  void refresh(const ResTool& shown);

 private:
  void showCount(std::int64_t owned);
  /// Uses the one that the player has, or lets the game ask how many.
  void use(const std::string& itemId);
  void askToBuy();
  void buy(const std::string& itemId, std::int64_t count);
  /// The row may show another item by the time that the player has decided.
  void waitFor(const std::string& itemId);

  struct Ui : Layout {
    Ui() : Layout("UseToolCell_lua.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_des2Label);
    OUTLET(Label, m_numLabel);
    OUTLET(ControlButton, m_useBtn);
    OUTLET(Node, m_buyNode);
    OUTLET(ControlButton, m_buyBtn, m_buyNode);
    OUTLET(Label, m_btnMsgLabel, m_buyNode);
    OUTLET(Label, m_inBtnGoldNum, m_buyNode);
  } ui;
  ResTool tool;
  WaitGuard wait;
};

}  // namespace kingdom
