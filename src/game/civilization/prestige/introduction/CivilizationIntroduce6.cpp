/*
 * Fills a page with the title, heading and body that introductionText() gives for a topic, and
 * lets the body scroll.
 */
#include "game/civilization/prestige/introduction/CivilizationIntroduce6.h"

#include "CommonLib/externPlus.h"
#include "game/utility/IntroductionPage.h"
#include "screen/icons.h"
#include "screen/loadPack.h"

namespace kingdom {

CivilizationIntroduce6::CivilizationIntroduce6(TextPageNumber page, TextKind kind, bool isDragon) {
  load(ui);
  if (!isLoaded()) return;
  for (const char* pack : {"vazad6", "vazad6_ext"}) loadPack(pack);
  ui.m_returnBtn.on([this] { leave(); });
  const IntroductionText text = introductionText(page, kind, isDragon);
  ui.m_titleLabel->setString(getLang(text.title));
  ui.m_desLabel1->setString(getLang(text.heading));
  ui.m_desLabel2->setString(getLang(text.body));
  // An empty picture name is skipped. The scale and the faint opacity are set only when the
  // picture was really changed, so otherwise the layout's background keeps its look.
  if (*text.picture && changePicture(*ui.m_subSprBg, text.picture)) {
    ui.m_subSprBg->setScale(0.7);
    ui.m_subSprBg->setOpacity(100);
  }
  letScroll(ui.m_desLabel2, *ui.m_scrollNode);
}

}  // namespace kingdom
