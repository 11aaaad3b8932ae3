/*
 * Declares a button that is tied to one resource for life; its constructor sets up the picture and
 * the taps, but amount, price and state appear only with refresh.
 */
#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// The button that prays for one resource.
class SacrificeOneCell : public Node {
 public:
  explicit SacrificeOneCell(int type);
  void refresh();

 private:
  void showPrice(bool isFree);
  void tap();

  struct Ui : Layout {
    Ui() : Layout("SacrificeCell_Lua.ccbi") {}
    OUTLET(Node, m_totalNode);
    OUTLET(Node, m_hintBG);
    OUTLET(Node, m_openNode);
    OUTLET(Node, m_picNode, m_openNode);
    OUTLET(Label, m_closeDesText);
    OUTLET(Label, m_clickText);
    OUTLET(Label, m_getNumText, m_openNode);
    OUTLET(Label, m_costNumText, m_openNode);
    OUTLET(Node, m_goldSpr);
    OUTLET(Label, m_costNumTextFree, m_openNode);
    OUTLET(Node, m_graySpr);
    OUTLET(Node, m_layerColor);
  } ui;
  const int type;  ///< of WorldResourceType
  // Begins when the player agrees to the deal and ends when pray reports back, if the button still
  // exists then.
  WaitGuard wait;
};

}  // namespace kingdom
