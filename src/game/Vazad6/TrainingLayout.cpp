/*
 * Sets the training screen's fixed captions once its nodes are loaded, and empties the soldier and
 * particle places so that nothing from the layout file remains in them.
 */
#include "game/Vazad6/TrainingLayout.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

void TrainingLayout::loaded() {
  m_numTxt->setString(getLang("104907", ""));
  m_txtAttack->setString(getLang("103600") + ": ");
  m_txtDefence->setString(getLang("103601") + ": ");
  m_txtHP->setString(getLang("103605") + ": ");
  m_btnTitle1->setString(getLang("102132"));
  m_cdBtnTxt->setString(getLang("104903"));
  m_effTxt->setString("");
  CCCommonUtilsForLua::setButtonTitle(m_trainBtn, getLang("102131"));
  m_soldierBg->setVisible(false);
  m_soldierIconNode->removeAllChildren();
  m_particleNode->removeAllChildren();
  // The shade is optional: without that node nothing happens.
  if (const auto shade = node("m_nodeBlack")) shade->removeFromParent();
}

}  // namespace kingdom
