/*
 * Fills the fixed texts of the layout once it is loaded and offers the two changes that others
 * share, the bar and the box.
 */
#include "game/brotherhood/TreasureUi.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

void TreasureUi::loaded() {
  m_newtips1->setString(getLang("132271"));
  m_newtips2->setString(getLang("132272"));
  m_btnCallHelp->setTitle(getLang("107057"));
  m_btnRecord->setTitle(getLang("107065"));
  m_loginDesc->setString(getLang("107051"));
  m_cdDesc->setString(getLang("107063"));
  m_btnCallHelp->setVisible(false);
  showBox(false);
}

// The part runs from 0 to 1 of a bar 408 wide, so a half is 204.
void TreasureUi::showProgress(double part, const std::string& text) const {
  m_progress->setContentSize({408 * part, 22});
  m_lvTxt->setString(text);
}

void TreasureUi::showBox(bool isOpen) const {
  m_boxOpen->setVisible(isOpen);
  m_boxClose->setVisible(!isOpen);
}

}  // namespace kingdom
