/*
 * Shows the node that matches the multiple, and m_mutiNode too from 5 up, then plays "Coin" on
 * entering and removes itself when that ends.
 */
#include "game/animation/FBOpenBoxAni.h"

#include "Editor/CustomUtility.h"

namespace kingdom {

FBOpenBoxAni::FBOpenBoxAni(int multiple) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_oneNode->setVisible(multiple == 1);
  ui.m_twoNode->setVisible(multiple == 2);
  ui.m_fiveNode->setVisible(multiple == 5);
  ui.m_tenNode->setVisible(multiple == 10);
  ui.m_mutiNode->setVisible(multiple >= 5);
}

void FBOpenBoxAni::onEnter() {
  ui.playThen("Coin", [this] { removeFromParent(); });
}

}  // namespace kingdom
